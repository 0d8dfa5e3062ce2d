/*
 * Plays the tasks, map and pass of the season, the daily and monthly gifts, letters with gifts,
 * and the renaming and moving of a city. A deed opens its page, waits until it has settled, reads
 * from the drawn texts or the client's data what should be gained or spent, and gives that to
 * game.Order with the button. It returns false when the page, the row or the means are not there.
 * EnterTheSeason is shared by the deeds of the season, and OpenTheMail by whoever needs a tab of
 * the mail.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>The season, the gifts of the month, letters.</summary>
internal static partial class DayDeeds
{
    [Deed]
    private static bool ClaimATaskOfTheSeason(Wanderer game)
    {
        if (!EnterTheSeason(game) || !game.Tap("PassMission.TabQuests") || !game.Comes(() => game.Shows("PassMission.RandomQuest"))) return false;
        if (!game.MaySitThere()) return false;
        // The first two characters of the reward's text stand before the number and are cut off,
        // so "x 30" would be read as 30.
        return game.Pick<PassMissionQuestItem>(row => row.claimBtn) is { } task && game.Order(task.claimBtn, (Point, Wanderer.Amount(task.rewardCount.txt[2..])));
    }

    private static string Point => Wanderer.Name(Constant.PassMission.ApItemId);

    /// <summary>What it brings are pictures only; nothing may be missing.</summary>
    [Deed]
    private static bool ClaimATaskOfTheDay(Wanderer game)
    {
        game.Open("Mission");
        if (!game.Tap("DailyQuest.TabName")) return false;
        // The result is not looked at: if no answer comes in that time, the deed goes on with what
        // is drawn.
        game.Comes(game.IsAnswered, 20);
        game.Scroll();
        if (!game.MaySitThere()) return false;
        return game.Order(game.One(game.Whole("PassMission.Claim")));
    }

    [Deed]
    private static bool ExchangeATaskOfTheSeason(Wanderer game)
    {
        if (!EnterTheSeason(game) || !game.Tap("PassMission.TabQuests") || !game.Comes(() => game.Shows("PassMission.RandomQuest"))) return false;
        if (!game.MaySitThere()) return false;
        game.Comes(game.IsAnswered, 20);
        game.Wait(1.1);         // the page tells it once in a second
        // Whether it is free must be read before the press, for it decides the promise below: 0
        // items if free, otherwise one.
        var isFree = game.Shows("PassMission.FreeRefreshNow");
        // Remembered so that a "7h59m" which stood there already is not taken for a turn that
        // became free during the question. Only if the text is new is one item promised back
        // against the one that was to be spent.
        var wasJustFree = WasJustFree();
        if (!game.Press(game.One(game.Buttons("PassMission.Refresh")))) return false;
        var item = Wanderer.Name(Constant.PassMission.RefreshRandomQuestItemId);
        if (!game.Order("Common.OK_Button", (item, isFree ? 0 : -1))) return false;
        // It has become free while he was asked.
        if (!isFree && !wasJustFree && WasJustFree()) game.PromiseMore([(item, 1)]);
        return true;

        bool WasJustFree() => game.Drawn.Any(it => it.Text.Contains("7h59m", StringComparison.Ordinal));
    }

    [Deed]
    private static bool OpenAPlaceOfTheSeason(Wanderer game)
    {
        if (!EnterTheSeason(game)) return false;
        if (game.Part<PassMissionMap>() is not { } map) return false;
        // Clicks through the copies of the map's item until a claim button is drawn, twenty times
        // at most. If none has come by then, the order below finds no button to press.
        for (var tries = 0; tries < 20 && !game.Whole("PassMission.Claim").Any(); tries++) game.Click(game.CopyOf(map.mapItem));
        game.Rest();
        if (!game.MaySitThere()) return false;
        // He must own at least what the place costs: with a cost of 30 and 25 points in hand the
        // deed ends here, before anything is pressed.
        return game.Told("PassMission.ApCost") is { } cost && Wanderer.Amount(cost) <= game.Ruler.Items(Constant.PassMission.ApItemId)
            && game.Order("PassMission.Claim", (Point, -Wanderer.Amount(cost)));
    }

    /// <summary>
    /// The same call may lead to the page where the pass is unlocked; then this gives false, which
    /// BuyThePassOfTheSeason makes use of.
    /// </summary>
    private static bool EnterTheSeason(Wanderer game)
    {
        MenuMgr.Instance.mainChrom!.OpenPassMissionMenu();
        game.Rest();
        return Wanderer.IsAt("PassMissionMenu");
    }

    [Deed]
    private static bool BuyThePassOfTheSeason(Wanderer game)
    {
        game.Need(Constant.PassMission.OpenPassMissionItemId, 1);
        // EnterTheSeason has to run first, since it is what opens the page. Here its false is the
        // good case: the season is still closed to him and the unlocking page stands in its place.
        return !EnterTheSeason(game) && Wanderer.IsAt("PassMissionUnlock") && game.Order("Common.OK_Button", (Wanderer.Name(Constant.PassMission.OpenPassMissionItemId), -1));
    }

    [Deed]
    private static bool ClaimAGiftOfTheMonth(Wanderer game)
    {
        DailyLoginRewardMgr.Instance.UpdateDataAndOpenMenu();
        game.Comes(() => Wanderer.IsAt("DailyLoginRewardMenu"));
        game.Wait(2);           // who rests puts it away: it also comes by itself
        if (MenuMgr.Instance.getMenu("DailyLoginRewardMenu") is not DailyLoginRewardMenu menu) return false;
        var days = DailyLoginRewardMgr.Instance;
        // Data counts days from 0 and HasClaimedOnDay from 1, hence day + 1. The cast to int? lets
        // an empty choice come out as null; a plain int would give 0, which is the first day.
        if (game.One(Enumerable.Range(0, days.LoginDayCnt).Where(day => days.Data![day].ItemId > 0 && !days.HasClaimedOnDay(day + 1)).Cast<int?>()) is not { } gift) return false;
        var place = menu.GetCellDisplayDataAtIndex(gift).TheRect;
        // The cell's rectangle is measured from the menu's corner, so it is moved by the menu's
        // position before it is clicked.
        game.Click(place.Moved(menu.rect.Position).Center);
        game.Wait(0.5);
        // The last text that fits the pattern is taken. Without one, LastOrDefault gives null and
        // the deed ends.
        var told = game.Drawn.Select(it => Gift.Match(it.Text)).LastOrDefault(found => found.Success);
        return told != null && game.Order("PassMission.Claim", (told.Groups[1].Value, Wanderer.Amount(told.Groups[2].Value)));
    }

    /// <summary>
    /// A name on one line and a count on the next: "Wood\nx 1,000" gives "Wood" and "1,000". The
    /// dot does not match a line break, so the name cannot run over into the second line.
    /// </summary>
    [GeneratedRegex(@"^(.+)\nx ([\d,]+)$")]
    private static partial Regex Gift { get; }

    /// <summary>On the tab of that name, which tells the count of new letters, too.</summary>
    internal static void OpenTheMail(Wanderer game, string tab)
    {
        // If no drawn text begins with the tab's name, nothing is clicked and the page stays on
        // the tab it opened with.
        game.Open("EmailMenu");
        // Something else may have come in that moment.
        if (game.Drawn.LastOrDefault(it => it.Text.StartsWith(Datas.getArString(tab), StringComparison.Ordinal)) is { Widget: not null } there) game.Click(there);
        game.Rest();
    }

    [Deed]
    private static bool TakeWhatCameWithALetter(Wanderer game)
    {
        // When the number drawn is 0 he gets a letter with gifts first, so that the deed does not
        // depend on one having come by itself. The 0 returned is there only because Ask wants a
        // result.
        if (game.Number(3) == 0) game.Ask(turn => { Mail.Send(turn, 0, game.Ruler.Id, "Lost and found", "Is this yours?", new Dictionary<int, long> { [3] = 2, [1] = 1 }); return 0; });
        OpenTheMail(game, "Chat.ExceptionName");
        // A row without a visible gift gives null and so is not chosen.
        if (game.Pick<EmailItem>(row => row.gift.visible ? row.clickBtn : null) is not { } letter) return false;
        game.Click(letter.clickBtn);
        game.Rest();
        if (!game.MaySitThere()) return false;
        // What stands before the title of the rewards is skipped, and empty texts are dropped, so
        // that a name and its count become neighbours.
        var texts = game.Drawn.Select(it => it.Text).SkipWhile(text => text != Datas.getArString("MessageReward.RewardTitle")).Where(text => text != "").ToList();
        // Each text is paired with the next, and pairs whose second begins with "X " are kept:
        // Title, Wood, X 5, Stone, X 2 gives Wood 5 and Stone 2.
        var gifts = texts.Zip(texts.Skip(1)).Where(pair => pair.Second.StartsWith("X ", StringComparison.Ordinal)).Select(pair => (pair.First, Wanderer.Amount(pair.Second[2..]))).ToArray();
        return gifts.Length > 0 && game.Order("PassMission.Claim", gifts);
    }

    [Deed]
    private static bool RenameTheCity(Wanderer game)
    {
        game.Open("PlayerInfo");
        if (game.Tap("Common.Cities") && game.Shows("questObjectives.q999021")) game.Tap("Common.Cities");       // what loads over the page has taken the press
        // If the text of the first page still shows, the list of cities has not come, and writing
        // now would go into the wrong field.
        if (game.Shows("questObjectives.q999021") || game.Drawn.LastOrDefault(it => it.Widget is InputText) is not { Widget: not null } field) return false;
        game.Write(field, "Berg" + game.Number(1000).ToString(CultureInfo.InvariantCulture));
        return game.Order("Common.Use_button", (Wanderer.Name(Constant.ItemId.CityCharter), -1));
    }

    [Deed]
    private static bool MoveTheCity(Wanderer game)
    {
        if (Outgoing.All(game.City).Any()) return false;        // the page says so
        game.Need(Constant.ItemId.GuidingStar, 1);
        // The spot is chosen from what he sees, plain and without a ruler; then the realm itself
        // is asked whether the land is open, before the item is used.
        if (game.Near(spot => spot is { Kind: Constant.TileType.PLAIN, Ruler: 0 }) is not { } spot || !game.Ask(turn => Land.IsOpen(turn, spot.X, spot.Y))) return false;
        game.Open("TeleportLocation", Constant.ItemId.GuidingStar);
        if (Wanderer.At<TeleportLocation>() is not { } page) return false;
        game.Write(page.xField, spot.X.ToString(CultureInfo.InvariantCulture));
        game.Write(page.yField, spot.Y.ToString(CultureInfo.InvariantCulture));
        // The move is submitted only after the loading text has gone; if it stays too long, the
        // star is not spent.
        if (!game.Comes(() => !game.Shows("Common.Loading"), 20) || !game.Press("Common.Submit")) return false;
        return game.Order("Common.OK_Button", (Wanderer.Name(Constant.ItemId.GuidingStar), -1));
    }
}
