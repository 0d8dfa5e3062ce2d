using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

// The press that decides.
internal sealed partial class Wanderer
{
    private int ordersBefore;
    private bool isClickSent;           // in the very frames of a click, on the war's field or in the campaign, where orders and looks have one name

    /// <summary>The press that decides: now and then it comes in the second in which something else ends, or its answer is lost.</summary>
    /// <param name="text">The key of what the button says. Without such a button the deed was impossible.</param>
    /// <param name="promises">What changes by it, by the names on the screen or their keys: (Gems, -5), ("itemName.i1", 1), ("unitName.u6", -30).
    /// Whatever is not named must not become less.</param>
    public bool Order(string text, params IEnumerable<(string What, long Change)> promises) => Order(() => Buttons(text).FirstOrDefault(), promises);

    /// <summary>The same with a button that was found before, if it is still there and says the same but for its numbers.</summary>
    public bool Order(GuiDrawn button, params IEnumerable<(string What, long Change)> promises) =>
        Order(() => Drawn.LastOrDefault(it => it.Area == button.Area && it.Widget == button.Widget && Digits.Replace(it.Text, "0") == Digits.Replace(button.Text, "0")), promises);

    public bool Order(UIObject? widget, params IEnumerable<(string What, long Change)> promises) => Order(() => Seen(widget), promises);

    /// <summary>The same with whatever that finds, when the time has come. Who knows that it takes gems agrees when he is asked about them.</summary>
    public bool Order(Func<GuiDrawn> find, params IEnumerable<(string What, long Change)> promises) =>
        Act(() => Press(find()) && (!IsAt(nameof(SpeedUpDialog)) || promises.Any(one => one.What == "Common.Gems") && Press("Gear.GearNotUnlockButton")), promises);

    /// <summary>The same for what no button does, such as a piece that is dragged somewhere.</summary>
    /// <param name="act">False when there is nothing to do it with.</param>
    public bool Act(Func<bool> act, params IEnumerable<(string What, long Change)> promises)
    {
        var before = MenuMgr.Instance.GetCurMenuName();
        if (isLastSecond) BeThereAtAnEnd();
        if (before != MenuMgr.Instance.GetCurMenuName() || IsNewsInFront && !IsAt("DailyLoginRewardMenu") || ErrorMgr.Instance.IsShowError()) return false;         // news lie over it now; who opens the calendar claims there
        Promise(promises);
        (ordersBefore, isClickSent) = (game.Prompt!.Orders.Count, false);
        if (folder != null) return DieDuring(act) || Refused();
        if (isLineBad) LoseTheNextAnswer();
        var done = act() && Comes(() => HasOrdered, 2);
        game.Prompt.Ordering = null;
        if (lost != "" && !AskOnceMore()) return Refused();
        // The client has said in words why it can't be, has asked something else first or led to the store, or news have taken the press.
        return (done || lost != "") && !ErrorMgr.Instance.IsShowError() && !IsAt("OfferMenu") || Refused();
    }

    private bool HasOrdered => isClickSent || Sent.Any();

    private IEnumerable<string> Sent => game.Prompt!.Orders.Skip(ordersBefore).Where(order => !IsLook(order));

    /// <summary>What the client asks now and then by itself.</summary>
    private static bool IsLook(string order) => order == "pveAllianceBoss.php" && GameMain.Instance?.curSceneLev() != GameMain.ALLIANCE_BOSS_LEVEL      // troops come home from there by themselves
        || order is "sendRoziriInstructions.php" or "ava.php" or "pve.php" or "worldmap.php" or "pveLeaderboard.php" or "worlds.php" or "myServers.php" or "showShop.php" || Client.Endpoints.Reading.Contains(order);

    /// <summary>What was promised has not begun to come, and the client has only looked at lists meanwhile, as when the page closes in that second, or begun anew with a new day: it was no order.</summary>
    private bool WasNoOrder => promised is var (before, changes, _, city) && changes.Any(one => one.Value != 0)
        && (!isClickSent && Sent.All(IsAboutTheNextRound) || isClickSent && waited > 0 || game.Stage.Has<GameMain>() != run) && IsUnchanged(before, changes.Keys, city);

    /// <summary>When a round ends, the page before the mist asks how things stand there, and lists other goods.</summary>
    private bool IsAboutTheNextRound(string order) => order == "pveTowerMarch.php" && HasJustSeenADayEnd;

    /// <summary>Nothing may have changed.</summary>
    private bool Refused()
    {
        promised = promised is var (before, _, since, city) ? (before, [], since, city) : null;
        return false;
    }

    /// <summary>A gift for what he has done so often: above the button stands how many there are, and of what.</summary>
    public bool ClaimAMilestone()
    {
        if (One(Whole("Claim")) is not { Widget: not null } button) return false;
        var texts = Drawn.TakeWhile(it => it.Area != button.Area).Where(it => it.Text != "").Select(it => it.Text).TakeLast(3).ToList();
        var count = texts[2][(texts[2].IndexOf(':', StringComparison.Ordinal) + 1)..].Trim();
        if (count == "") return false;      // another button of that name
        return Order(() => Drawn.LastOrDefault(it => it.Area == button.Area && it.Text == "Claim"), (texts[0], Amount(count)));
    }
}
