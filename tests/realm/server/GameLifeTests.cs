/*
 * Plays whole games against a realm of their own and does to them what a desktop, a clock or a bad
 * answer may do. GameRoad owns the realm and counts the visits in its journal. A test starts a
 * RunningGame, waits for the city, and then minimises the window, moves the time or changes the
 * realm's state. It judges by what the game shows, by its faults and by how often the realm was
 * asked.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>A realm for tests of whole games.</summary>
public abstract class GameRoad : IDisposable
{
    private protected readonly TestRealm realm = new();

    public void Dispose() => realm.Dispose();

    /// <summary>
    /// Counts from the realm's beginning, the start of the game included: getSeed.php stands at 1
    /// once the city is there, so one full reload makes it 2.
    /// </summary>
    private protected int Asked(string endpoint) => realm.Realm.Journal.Visits.Count(visit => visit.Endpoint == endpoint);
}

/// <summary>What may happen to a running game.</summary>
public sealed class GameLifeTests : GameRoad
{
    [Fact]
    public void CityAndFieldsTakeTurns()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var main = GameMain.Instance;
        main.nextLevel();
        game.Until("the fields", () => main.getScenceLevel() == GameMain.FIELD_SCENCE_LEVEL);
        // Slot "100" belongs to the fields and "5" to the city, so the two lookups show that the
        // new scene is built and the old one is gone.
        Assert.NotNull(game.Stage.Find("100"));
        Assert.Null(game.Stage.Find("5"));

        main.onHitSlot(5);                                          // no slot of this scene
        main.onHitSlot(FieldsController.CASTLE_SLOT_ID);
        game.Until("the city", () => main.getScenceLevel() == GameMain.CITY_SCENCE_LEVEL);
        Assert.NotNull(game.Stage.Find("5"));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void AMinimisedGameCatchesUp()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var (before, fine) = (GameMain.unixtime, GameMain.DeltaTime);
        game.Client.Desktop.Minimise();
        // Only the real time moves on, and no frame is played before the two clocks are compared.
        // Coming back must therefore add the 100 seconds at once; the other 2 are room for a slow
        // test.
        game.Stage.Clock.Real += 100;
        game.Client.Desktop.ComeBack();
        Assert.InRange(GameMain.unixtime, before + 100, before + 102);
        Assert.InRange(GameMain.DeltaTime, fine + 100, fine + 102);
        game.Until("the news", () => Asked("datameerTracking.php") == 1 && Asked("warmStartTracking.php") == 1 && Asked("updateSeed.php") == 1);
        Assert.Equal(2, Datas.Instance.getSessionCnt());
        Assert.Equal((1, false), (Asked("getMarchesInfo.php"), ErrorMgr.Instance.IsShowError()));
        Assert.Empty(game.Faults);
    }

    /// <summary>Some desktops end the program without a word when the player logs out: only its window has lost the keyboard before.</summary>
    [Fact]
    public void WhatIsHalfWrittenLiesInAFileWhileNobodyWrites()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        EmailMenu.Write("Ada");
        game.Play(1);
        var form = EmailMenu.Instance!.composeObject;
        form.inputMessage.Text.txt = "We meet at";
        game.Client.Desktop.Focus(false);
        Assert.Equal(["We meet at"], Kept());
        game.Client.Desktop.Focus(true);
        Assert.Empty(Kept());       // he may give it another subject now
        (form.inputSubject.txt, form.inputMessage.Text.txt) = ("Tonight", "We meet at the ford");
        game.Client.Desktop.Focus(false);
        // Person, subject and text are the same as in the kept letter, which is how it is found
        // although the window is still without the keyboard.
        UnsentLetters.Forget(new("Ada", "Tonight", "We meet at the ford"));     // the answer comes late: it was sent
        Assert.Empty(Kept());

        static IEnumerable<string> Kept()
        {
            // No file means that nothing is kept, so the list is empty then.
            var file = Path.Combine(RulersFolder.Here, "unsent.json");
            return File.Exists(file) ? SerializationUtils.getInstance.BytesToHashObject(File.ReadAllBytes(file)).Children().Select(letter => _Global.GetString(letter.Value["body"])) : [];
        }
    }

    /// <summary>Nobody sees a minimised game: what goes wrong there must not wait for the player with a dialog, nor turn the clock back.</summary>
    [Theory]
    [InlineData("getMarchesInfo.php", Trouble.Refuse)]
    [InlineData("getMarchesInfo.php", Trouble.HangUp)]
    [InlineData("warmStartTracking.php", Trouble.Refuse)]
    public void FailuresOfAMinimisedGameShowNothing(string endpoint, Trouble trouble)
    {
        realm.Realm.Troubles.Make(endpoint, trouble, 9);
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Client.Desktop.Minimise();
        game.Client.Desktop.ComeBack();
        // The clock is compared about every tenth of a second for five seconds, not just at the
        // end, so that a wrong time which is soon put right is noticed as well.
        for (var end = game.Stage.Clock.Now + 5; game.Stage.Clock.Now < end; game.Play(0.1))
            Assert.True(Math.Abs(GameMain.unixtime - realm.Realm.Now) < 5, "The clock is wrong.");
        Assert.False(ErrorMgr.Instance.IsShowError());
    }

    [Fact]
    public void ANewDayBeginsANewRun()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var before = GameMain.Instance;
        // Two whole days back, so that the day differs at whatever hour the test runs.
        Datas.Instance.setLoginTime(DateTime.Now.AddDays(-2).Ticks);
        game.Client.Desktop.Minimise();
        game.Client.Desktop.ComeBack();
        // This gives the new run a moment to begin; without it, UntilCity could be content with
        // the city of the old one.
        game.Play(0.1);
        game.UntilCity();
        Assert.NotSame(before, GameMain.Instance);
    }

    /// <summary>Whoever looks away for a moment in the middle of a battle finds himself there again.</summary>
    [Fact]
    public void ANewDayWaitsForWhoIsAway()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var before = GameMain.Instance;
        Datas.Instance.setLoginTime(DateTime.Now.AddDays(-2).Ticks);
        before.curScenceLevel = GameMain.MISTEXPEDITION_LEVEL;      // the land itself is not needed
        game.Client.Desktop.Minimise();
        game.Client.Desktop.ComeBack();
        game.Play(5);
        // Five seconds in the other scene must not begin a new run. It has to come only after the
        // scene is the city again and the player has clicked.
        Assert.Same(before, GameMain.Instance);
        before.curScenceLevel = GameMain.CITY_SCENCE_LEVEL;
        new Pointer(game.Stage, 1 / 30f).Click(new(5, 5));
        game.Play(0.1);
        game.UntilCity();
        Assert.NotSame(before, GameMain.Instance);
    }

    [Fact]
    public void NewsAreAskedForEveryHalfMinute()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Play(65);
        // 65 seconds hold the turns at 30 and 60; the next would be at 90.
        Assert.Equal(2, Asked("updateSeed.php"));
    }

    [Fact]
    public void OneQuestionIsPlannedAtATime()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        GameMain.Instance.invokeUpdateSeedInTime(10);
        GameMain.Instance.invokeUpdateSeedInTime(1);
        GameMain.Instance.updateSeed();                              // no request was lost
        // 25 seconds are long enough for both planned questions, at 1 and at 10, to show if they
        // were still alive, and too short for the regular one at 30.
        game.Play(25);
        Assert.Equal((1, 1), (Asked("updateSeed.php"), Asked("getSeed.php")));
    }

    [Fact]
    public void UnsoundNewsDoNotEndTheNews()
    {
        var sound = false;
        // A word stands where the game expects a number, so it can't take these news as they are.
        // The handler reads the flag at each answer, which lets the test switch to sound news
        // while the game runs.
        realm.Realm.Endpoints.AddRefresh((_, reply) => { if (!sound) reply.Set("many", "additionalNewTradeReportCnt"); });
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Until("the first news", () => Asked("updateSeed.php") == 1);
        sound = true;
        // The limit is 35 because the next question comes only after half a minute.
        game.Until("the next news", () => Asked("updateSeed.php") == 2, 35);
    }

    /// <summary>What is told after the whole state was fetched again must reach the state that the game shows.</summary>
    [Fact]
    public void NewsArriveAfterAFullReload()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var now = realm.Realm.Now;
        realm.Change(player =>
        {
            // The job lasts from now to 900 seconds later, so it is still under way when the game
            // looks for it.
            new City(player, 101).Jobs.Push(new object[] { 11, 2, "101002", now, now + 900, 900, 900, 0, 10, 2, 1 });
            new City(player, 101).Give(City.Food, 5000);
        });
        var food = Resource.Instance.getCountForType(City.Food, 101);
        // With this flag the next updateSeed fetches the whole state through getSeed.php; without
        // it, only the news are asked for.
        GameMain.isUpdateSeed = true;
        GameMain.Instance.updateSeed();
        game.Until("the state", () => Asked("getSeed.php") == 2);
        game.Until("the construction", () => BuildingQueueMgr.instance.slotBusy(101, 2));
        // The stock also changes by itself, hence the room of 10 below and 100 above. The gift
        // counted twice would give food + 10000 and fail.
        Assert.InRange(Resource.Instance.getCountForType(City.Food, 101), food + 4990, food + 5100);
        realm.Change(player => player.GiveGems(77));
        game.Until("the gems", () => GameMain.Instance.getPlayerGems() == 577);
        Assert.Empty(game.Faults);
    }

    /// <summary>A lost answer may have told of a better piece of gear.</summary>
    [Fact]
    public void GearComesWithAFullReload()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Until("the pieces", () => GearManager.Instance.GearWeaponry.Count > 0);
        var piece = GearManager.Instance.GearWeaponry.GetArms()[0].PlayerID;
        realm.Realm.Do(turn => GearStore.Of(turn, realm.Player).Need(piece).Set(3, "tier"));
        GameMain.isUpdateSeed = true;
        GameMain.Instance.updateSeed();
        // The piece is looked up by its number each time, so the test holds even if the reload
        // puts a new object in its place.
        game.Until("the better piece", () => GearManager.Instance.GearWeaponry.GetArm(piece)?.TierLevel == 3);
        Assert.Empty(game.Faults);
    }

    /// <summary>A fault of what the game can't do without is told once to the server and to the player, who can begin anew.</summary>
    [Fact]
    public void AFatalFaultEndsInANewRun()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var before = GameMain.Instance;
        // The same fault comes three times, yet one dialog and one report are expected.
        for (var i = 0; i < 3; i++) game.Stage.Report(new InvalidOperationException("The menus fail."), fatal: true);
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        game.Until("the report", () => Asked("clientErrLogs.php") == 1);
        // One more second, in which a second report would still reach the journal.
        game.Play(1);
        Assert.Equal(1, Asked("clientErrLogs.php"));
        // The button of the dialog is what begins the new run, and the dialog must not be there
        // any more when the city is.
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        game.Play(0.1);
        game.UntilCity();
        Assert.NotSame(before, GameMain.Instance);
        Assert.False(ErrorMgr.Instance.IsShowError());
    }
}
