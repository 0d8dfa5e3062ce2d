/*
 * Plays the event center, the monsters and the wheel through the running game against a test
 * realm, and compares what the game shows with what the realm holds. Try repeats an action and
 * lets the game play on until a condition holds; PressUntil does so with a click on a drawn text.
 * Game and realm have clocks of their own, which Pass moves together. Look and OpenWheel act only
 * from the city's menu, so GoHome or a restart has to come before them if another menu is open. A
 * restart also makes the game take up what was changed in the realm directly.
 */
using System.Collections;
using System.Numerics;
using Highmarch.Client;
using Highmarch.Tests;
using Kind = Highmarch.Rules.Constant.EventCenter.GameEventType;

namespace Highmarch.Realm.Tests;

/// <summary>The event center by mouse, while the clock runs ahead: from the first look at an event to its prize.</summary>
public sealed class EventRoadTests : IDisposable
{
    private const int Pikemen = 5, Pieces = 20410;

    /// <summary>
    /// Has to exist before the game, which is built on it in the constructor.
    /// </summary>
    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public EventRoadTests()
    {
        game = new(realm);
        // Shows reads the recorded texts, so without this no text would ever be found on the
        // screen.
        game.Stage.Gui!.Recording = true;
        game.UntilCity();
    }

    public void Dispose()
    {
        // The game goes first, as it still uses the realm.
        game.Dispose();
        realm.Dispose();
    }

    private static MenuMgr Menus => MenuMgr.Instance;
    /// <summary>
    /// Compares the whole drawn text: a part of a longer line isn't enough.
    /// </summary>
    private bool Shows(string text) => game.Stage.Gui!.Drawn.Any(it => it.Text == text);
    /// <summary>
    /// Gives back a question and not an answer, since Try and Until ask it again after each step.
    /// </summary>
    private static Func<bool> IsOpen(string menu) => () => Menus.GetCurMenuName() == menu;

    /// <summary>He looked at the monsters before midnight, when all free throws were used. The new day's first one costs nothing, for the realm and for him.</summary>
    [Fact]
    public void ANewDaysFreeThrowCostsNoSpear()
    {
        var now = realm.Clock.GetUtcNow().ToUnixTimeSeconds();
        // Ten seconds into the round of monsters that is found two hours ahead.
        realm.Clock.Pass(EventCalendar.Of(EventCalendar.Monsters, now + 7200).Start + 10 - now);
        game.Play(40);
        // All three free throws are used up, and the game has to learn it: the wait below ends
        // when its own cost is above zero.
        Use(3);
        MonsterController.Instance.AttackMonster(0, MonsterEventData.Common);
        game.Until("the monsters", () => MonsterController.Instance.data.GetCurCost(MonsterEventData.Common) > 0);
        // Changes the realm alone. The game still believes that a throw costs something, which is
        // the state this test needs.
        Use(0);
        MonsterController.Instance.AttackMonster(1, MonsterEventData.Common);
        // Two of three free throws are left after the hit, so the game has taken over the new
        // count. The spears must then agree on both sides.
        game.Until("the hit", () => MonsterController.Instance.data.dailyFree == 2);
        Assert.Equal(realm.Player.Items(Constant.ItemId.Spear), MyItems.Instance.countForItem(Constant.ItemId.Spear));
        Assert.Empty(game.Faults);

        void Use(int throws) => realm.Change(player =>
        {
            // The number of used throws is kept with the day it belongs to, so both are written.
            player.Own.Set(realm.Clock.GetUtcNow().ToUnixTimeSeconds() / Day, "monsters", "day", "of");
            player.Own.Set(throws, "monsters", "day", "used");
        });
    }

    /// <summary>A click counts only when the screen has what it waited for.</summary>
    private void PressUntil(string text, string what, Func<bool> holds) => Try(what, () =>
    {
        // While the text isn't there nothing is clicked, and the next attempt looks again.
        if (Shows(text)) new Pointer(game.Stage, 1 / 30f).ClickOn(text);
    }, holds);

    /// <summary>Again and again. What tells of the war and the tournament meanwhile closes.</summary>
    private void Try(string what, Action attempt, Func<bool> holds) => game.Until(what, () =>
    {
        // A menu that comes in between would take the clicks. Closing it uses up this attempt, and
        // the real one follows in the next.
        if (Menus.GetCurMenuName() is "AvaResultMenu" or "TournamentLostTileMenu" or "TournamentBonusMenu") Menus.PopMenu(Menus.GetCurMenuName());
        else attempt();
        game.Play(1);
        return holds();
    });

    private void Pass(double seconds)
    {
        // Both clocks move by the same span. With only one of them the game's countdowns and the
        // realm's rounds would drift apart.
        game.Stage.Clock.Real += seconds;
        realm.Clock.Pass(seconds);
        game.Play(3);
    }

    /// <summary>To that second of the present or next round.</summary>
    private EventRound Reach(Kind kind, Func<EventRound, long> second)
    {
        var round = EventCalendar.Of((int)kind, realm.Realm.Now);
        // A second that has passed is looked for in the next round, and the way there goes through
        // Pass, for both clocks.
        if (second(round) < realm.Realm.Now) round = EventCalendar.Of((int)kind, round.RewardEnd + 1);
        Pass(second(round) - realm.Realm.Now);
        return round;
    }

    private void Look(Kind kind)
    {
        var it = CenterEvent.Of((int)kind);
        Try("the events", () =>
        {
            // Asked for only in the city, so from any other menu this would wait in vain.
            if (Menus.GetCurMenuName() == "MainChrom") Menus.mainChrom!.reqEventCenter();
        }, IsOpen("EventCenterMenu"));
        Try("its row", () =>
        {
            // The row may lie below the visible part of the list. The mouse is put over it and the
            // wheel turned until the name is drawn.
            var hand = new Pointer(game.Stage, 1 / 30f);
            hand.Move(new(320, 600));
            hand.Wheel(2);
        }, () => Shows(it.Name));
        // The name stands in the list already, so the event's description is what proves that its
        // page is open.
        PressUntil(it.Name, "its page", () => Shows(it.About));
    }

    private void GoHome() => Try("the city", () => Menus.pop2Menu("MainChrom"), IsOpen("MainChrom"));

    [Fact]
    public void TrainedTroopsBringARankAndItsPrize()
    {
        Reach(Kind.TrainTroop, it => it.Start + 60);
        Look(Kind.TrainTroop);
        Assert.Equal(0, Score());
        GoHome();

        // The time needed serves only the message of a failed check further down.
        var (ordered, needed) = (false, Barracks.Instance.trainTime(Pikemen, 600));
        Barracks.Instance.trainUnit(Pikemen, 600, 0, () => ordered = true);
        game.Until("the order", () => ordered);
        // Two seconds beyond the last job's end, so that the training is over for certain when the
        // game starts again.
        Pass(Barracks.Instance.Queue.GetTraiQueue().Max(job => job.endTime) - realm.Realm.Now + 2);
        game.Restart();
        Look(Kind.TrainTroop);
        Assert.True(Score() > 0, $"after {needed} s");

        // Late enough after the end for the prize to be ready, and still in the same round.
        Reach(Kind.TrainTroop, it => it.End + 80);
        GoHome();
        Look(Kind.TrainTroop);
        // Counted before the click. Afterwards it must be more, and the same as in the realm, so
        // the game may neither miss the prize nor add it twice.
        var pieces = MyItems.Instance.countForItem(Pieces);
        PressUntil(T("EventCenter.ClaimBtn"), "what was won", IsOpen("EventAwardMenu"));
        Assert.True(MyItems.Instance.countForItem(Pieces) > pieces);
        Assert.Equal(realm.Player.Items(Pieces), MyItems.Instance.countForItem(Pieces));
        PressUntil(T("Common.OK_Button"), "its page again", IsOpen("EventCenterMenu"));
        Assert.False(Shows(T("EventCenter.ClaimBtn")));
        Assert.Empty(game.LoggedFaults);

        // Reads the page that was opened last, so Look has to come before it.
        static long Score() => _Global.INT64(EventCenter.Instance.getCurEventDetailInfo()!.At("ranking", "myScore", "score"));
    }

    /// <summary>Who forgets his prize finds it in his mail.</summary>
    [Fact]
    public void APrizeThatWaitsComesByMail()
    {
        Reach(Kind.UpgradeBuilding, it => it.Start + 60);
        realm.Realm.Do(turn =>
        {
            for (var i = 0; i < 10; i++) Deeds.Done(turn, turn.Player(1)!, Deed.Build, 1, 20);
        });
        Reach(Kind.UpgradeBuilding, it => it.RewardEnd + 60);
        game.Restart();
        Menus.PushMenu("EmailMenu", null);
        game.Until("the letter", () => Shows("Master builders"));
        Assert.Empty(game.LoggedFaults);
    }

    /// <summary>The game ends between payment and prize, the roll waits; then nine at a time, until the fifth key opens the box, and a gift for all those rolls.</summary>
    [Fact]
    public void TheWheelTurnsByHandAndTheFifthKeyOpensTheBox()
    {
        const int Token = 2402;
        // Given in the realm only; the restart lets the game know of them before they are counted.
        realm.Realm.Do(turn => turn.Player(1)!.GiveItem(Token, 600));
        game.Restart();
        OpenWheel();
        var tokens = MyItems.Instance.countForItem(Token);
        PressUntil(T("WheelGame.ButtonSpin"), "the payment", () => MyItems.Instance.countForItem(Token) == tokens - 6);
        // Ends the game when six pieces are paid and the prize is still to come. Afterwards the
        // count must be the same: neither paid back nor taken again.
        game.Restart();
        Assert.Equal(tokens - 6, MyItems.Instance.countForItem(Token));
        OpenWheel();
        Try("the hand", () =>
        {
            // The wheel waits for the hand while this text is shown. The wait ends when the text
            // goes or another menu covers the wheel.
            if (Shows(T("WheelGame.TurnIt"))) Flick();
        }, () => !Shows(T("WheelGame.TurnIt")) || !IsOpen(WheelGameTurnplate.Name)());
        game.Until("the prize", IsOpen("WheelGameChestPopMenu"));
        PressUntil(T("Common.OK_Button"), "the wheel at rest", () => IsAtRest());

        for (var opened = false; !opened;)
        {
            PressUntil(T("WheelGame.button_9draw"), "nine prizes", IsOpen("WheelGameTurnplateRewardChest"));
            // The great prize's menu is open only in passing, so each attempt notes it with |=,
            // and OK closes it like the others.
            PressUntil(T("Common.OK_Button"), "the wheel at rest", () =>
            {
                opened |= Menus.GetCurMenuName() == "WheelGameChestPopMenu";        // of nine prizes only the great one is shown alone
                return IsAtRest();
            });
        }
        PressUntil(T("Campaign.ReportSubTitle"), "the gifts", IsOpen("WheelGameMenu"));
        PressUntil(T("fortuna_gamble.win_claimButton"), "a gift", () => Asked("receiveWheelgameReward.php") > 0);
        // Compares every item the realm holds. Keys have one character before the number, which
        // item[1..] drops; the key stands in both tuples so that a failure names the item.
        foreach (var (item, count) in realm.Player.Seed["items"]!) Assert.Equal((item, _Global.INT64(count)), (item, MyItems.Instance.countForItem(_Global.INT32(item[1..]))));
        Assert.Empty(game.LoggedFaults);
    }

    /// <summary>
    /// Refused requests carry another code and don't count.
    /// </summary>
    private int Asked(string endpoint) => realm.Realm.Journal.Visits.Count(visit => visit.Endpoint == endpoint && visit.Code == 0);

    private void OpenWheel() => Try("the wheel", () =>
    {
        if (Menus.GetCurMenuName() == "MainChrom") Menus.mainChrom!.OpenWheelMenu(Menus.mainChrom.btnWheelGame!.clickParam);
    }, IsOpen(WheelGameTurnplate.Name));

    /// <summary>
    /// The menu's name is checked first, so the button isn't looked for while another menu is in
    /// front. It stays disabled until the wheel can be used again.
    /// </summary>
    private static bool IsAtRest() => Menus.GetCurMenuName() == WheelGameTurnplate.Name && !Menus.getMenu<WheelGameTurnplate>()!.nineBtn.disabled;

    /// <summary>A hand's quick way along the rim.</summary>
    private void Flick()
    {
        var wheel = Menus.getMenu<WheelGameTurnplate>()!.lbWheelPanel.rect;
        var hand = new Pointer(game.Stage, 1 / 30f);
        // Goes from angle 0, straight above the centre, in steps of 0.4 to 1.6 radians, about a
        // quarter of the way round, and lets go there.
        hand.Down(At(0));
        for (var i = 1; i < 5; i++) hand.Move(At(i * 0.4f));
        hand.Up(At(1.6f));

        // Sine and negative cosine start at the top and run clockwise, as y grows downwards. A
        // radius of 0.42 of the width stays just inside the edge at 0.5.
        Vector2 At(float angle) => wheel.Center + new Vector2(MathF.Sin(angle), -MathF.Cos(angle)) * wheel.Width * 0.42f;
    }
}
