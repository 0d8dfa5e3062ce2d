/*
 * Runs the whole client against a realm in memory, opens a screen, and lets hours pass while it
 * stays open. The tests click as a player would and read the texts that the client has drawn,
 * through Shows. Sleep moves the realm's clock and the client's clock together and clears away
 * menus that come up by themselves. Most tests end by checking that the client has noted no
 * faults, since a screen that holds on to something outdated may fail without showing it.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>What a screen shows ends while it is open, as when the machine has slept: the player can go on with what has come since.</summary>
public sealed class OpenScreenTests : IDisposable
{
    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public OpenScreenTests()
    {
        game = new(realm);
        // Shows and Claims read the list of drawn texts, so recording must be on before the first
        // screen is looked for.
        game.Stage.Gui!.Recording = true;
        game.UntilCity();
        game.Play(40);
    }

    public void Dispose()
    {
        // The game goes first, as it still talks to the realm while it runs.
        game.Dispose();
        realm.Dispose();
    }

    /// <summary>
    /// Part of a text is enough, and upper and lower case count.
    /// </summary>
    private bool Shows(string text) => game.Stage.Gui!.Drawn.Any(it => it.Text.Contains(text, StringComparison.Ordinal));

    private void Sleep(double hours)
    {
        realm.Clock.Pass(hours * Hour);
        // Both clocks must move by the same span; otherwise the client would count down to ends
        // that the realm has long passed.
        game.Stage.Clock.Real += hours * Hour;
        // What tells of the tournament, and of a rank that a new day has brought, lies over the screen.
        for (var i = 0; i < 8; i++, game.Play(5))
            if (MenuMgr.Instance.GetCurMenuName() is var top && (top == "VIPLevelUpMenu" || top.StartsWith("Tournament", StringComparison.Ordinal))) MenuMgr.Instance.PopMenu("");
    }

    /// <summary>While it slept no frame came. What a job has left, and costs, is right before he can pay for the hours that have passed.</summary>
    [Fact]
    public void WhoWakesHisMachineSeesTheTimeAtOnce()
    {
        // The news are asked for right now, so that the next regular request lies some way off and
        // can't be what corrects the time.
        GameMain.Instance.invokeUpdateSeedInTime(0);
        game.Play(2);           // the next news are not due for a while
        realm.Clock.Pass(2 * Hour);
        // The client's last sign of life is put two hours back, to match the realm's clock. One
        // frame later its time must agree with the realm's, give or take two seconds.
        GameMain.Instance.seen = DateTime.UtcNow.AddHours(-2);
        game.Play(1);
        Assert.InRange(GameMain.unixtime, realm.Realm.Now - 2, realm.Realm.Now + 2);
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void TheNextWheelIsTurned()
    {
        MenuMgr.Instance.mainChrom!.btnWheelGame!.Click();
        game.Until("the wheel", () => Shows("Your tokens: 60"));
        // Six and a half hours are enough for the wheel on the screen to end and another to take
        // its place.
        Sleep(6.5);
        new Pointer(game.Stage, 1 / 30f).ClickOn("Turn once");
        // From 60 tokens down to a number that begins with 5: the turn was paid on the new wheel,
        // not refused as belonging to the old one.
        game.Until("the payment", () => Shows("Your tokens: 5"));
        Assert.True(Shows("Time left: "));
        Assert.Empty(game.Faults);
    }

    /// <summary>The roll was paid, and only the answer was lost: he doesn't pay for another one that he can't have, but turns the wheel.</summary>
    [Fact]
    public void WhoHasPaidWithoutAnAnswerTurnsTheWheel()
    {
        MenuMgr.Instance.mainChrom!.btnWheelGame!.Click();
        game.Until("the wheel", () => Shows("Your tokens: 60"));
        game.Play(2);
        // The realm does its work for this one request, but the answer breaks off on its way, so
        // the client learns of the payment only when it asks again.
        realm.Realm.Troubles.Make("wheelGameStart.php", Trouble.CutShort);
        new Pointer(game.Stage, 1 / 30f).ClickOn("Turn once");
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        game.Play(1);
        Assert.True(Shows(Datas.getArString("Error.Network_error")));
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        // Closing the error must lead to the button that turns a wheel already paid for.
        game.Until("the paid wheel", () => Shows(Datas.getArString("WheelGame.TurnIt")));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void TheGiftsOfAWheelThatHasGoneAreNotOffered()
    {
        MenuMgr.Instance.mainChrom!.btnWheelGame!.Click();
        game.Until("the wheel", () => Shows("Your tokens: 60"));
        game.Play(2);
        new Pointer(game.Stage, 1 / 30f).ClickOn("More");
        game.Until("the gifts", () => Shows("Gift 3, turns needed"));
        // At least one gift can be claimed before the wait; without that, the check after it would
        // prove nothing.
        Assert.Contains(true, Claims());
        Sleep(6.5);
        // The list of gifts stays where it is and says that it is over. Only its buttons are dead.
        Assert.True(Shows("Gift 3, turns needed") && Shows("It is over"));
        Assert.DoesNotContain(true, Claims());
        Assert.Empty(game.Faults);
    }

    /// <summary>
    /// One value for each drawn "Claim": true if it belongs to a button that can be pressed, false
    /// for a disabled button or another widget.
    /// </summary>
    private IEnumerable<bool> Claims() => game.Stage.Gui!.Drawn.Where(it => it.Text == "Claim").Select(it => it.Widget is Button { disabled: false });

    [Fact]
    public void AnEventThatHasMadeRoomIsLeft()
    {
        MenuMgr.Instance.mainChrom!.reqEventCenter();
        game.Until("the events", () => Shows("Master builders"));
        game.Play(2);
        new Pointer(game.Stage, 1 / 30f).ClickOn("Master builders");
        game.Until("its page", () => Shows("All prizes"));
        Sleep(24);
        // The page must close by itself. The realm's log then shows that the client didn't go on
        // asking for the event that has ended.
        Assert.False(Shows("All prizes"));
        Assert.DoesNotContain(realm.Log, line => line.Contains("There is no event", StringComparison.Ordinal));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void TheNextEventsAreListed()
    {
        MenuMgr.Instance.mainChrom!.reqEventCenter();
        game.Until("the events", () => Shows("Master builders"));
        Sleep(5);
        Assert.True(Shows("Master builders"));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void TheMuseumTellsWhatItLooksForNow()
    {
        // The demo city gets a museum on place 20. It is written into the realm's record, so the
        // client must start anew to learn of it.
        realm.Change(player => player.Seed.Set(new object[] { Constant.Building.MUSEUM, 1, 20, "id20" }, "buildings", "city101", "pos20"));
        game.Restart();
        MenuMgr.Instance.PushMenu("MuseumBuilding", new BuildingPage(Building.Instance.buildingInfo(20, Constant.Building.MUSEUM), 2), "trans_immediate");
        game.Until("its wishes", () => Museum.Instance.getOrderedEvents?.Count > 0 && Shows(Datas.getArString("Common.End")));
        var wishes = Museum.Instance.getOrderedEvents!.Select(offer => offer.id).ToList();
        // Sleeps until a minute after the first wish ends. Sleep takes hours, so with 7140 seconds
        // left it is (7140 + 60) / 3600 = 2.
        Sleep((Museum.Instance.getOrderedEvents![0].endTime - GameMain.unixtime + 60) / (double)Hour);
        // None of the old ids may remain, not even among new ones.
        Assert.DoesNotContain(Museum.Instance.getOrderedEvents!, offer => wishes.Contains(offer.id));
        Assert.Empty(game.Faults);
    }

    /// <summary>What he gave to his alliance yesterday doesn't count any more.</summary>
    [Fact]
    public void ANewDayAllowsNewGifts()
    {
        realm.Realm.Do(turn => Bands.Join(turn, 1, 1));
        game.Restart();
        MenuMgr.Instance.PushMenu("AllianceMenu", 1);
        game.Until("the alliance", () => Alliance.Instance.hasGetAllianceInfo);
        game.Play(2);
        var item = AvaDonateItem.DonateItemList()[0];
        // Today's gifts of this item are set to the limit on the client, so the menu opens with
        // none left.
        GameMain.Ava.Player.ItemTimes[item.Id] = item.TimeLimit;
        MenuMgr.Instance.PushMenu("ItemDonateMenu", null, "trans_zoomComp");
        // Both texts are made from the client's own language table, once with 0 and once with the
        // full limit.
        var (none, all) = (Left(0), Left(item.TimeLimit));
        game.Until("no more today", () => Shows(none));
        Sleep(24);
        game.Until("new ones", () => !Shows(none) && Shows(all));

        static string Left(int times) => Datas.GetFormattedString("Alliance.info_dummy_endowtimeslimittoday", times);
    }

    [Fact]
    public void TheOldSeasonsMapIsClosed()
    {
        MenuMgr.Instance.mainChrom!.OpenPassMissionMenu();
        game.Until("the season", () => Shows("5/99"));
        // Seventeen days take the clock beyond the season that was on the screen.
        Sleep(17 * 24);
        Assert.False(Shows("5/99"));
        Assert.Empty(game.Faults);
    }
}
