/*
 * Plays the client against a realm in the same process, from its first request to the city, and on
 * through failures, restarts, minimising and full reloads. Troubles and changes to the state are
 * set on the realm before the game is made, so the start already meets them; RunningGame then
 * moves the client forward with UntilCity, Until and Play. Results are read on both sides: from
 * the client's static instances, such as GameMain.Instance, and from the realm's journal of
 * requests. A restart replaces the instance, so it has to be fetched anew.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>From the first word to the running game, and on through what may happen to it.</summary>
[Collection("clients in real time")]      // each takes all the machine it gets; side by side they would miss each other's moments
public sealed class GameRoadTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new object for each case, so each begins with a new realm, and
    /// the first ruler has id 1 and city 101.
    /// </summary>
    private readonly TestRealm realm = new();

    public void Dispose() => realm.Dispose();

    /// <summary>What must have been answered before what, on a device that has never seen the game.</summary>
    private static readonly string[][] Order =
    [
        ["getServerTime.php", "signup.php", "upgrade.php", "otaResourceList.php", "gdsVersion.php", "getSeed.php", "successLoginTracking.php"],
        ["gdsVersion.php", "gds.php", "successLoginTracking.php"],
    ];

    [Fact]
    public void ANewRulerStandsInHisCity()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();

        var player = GameMain.Instance;
        Assert.Equal((1, 101, 1), (player.getUserId(), player.getCurCityId(), player.getPlayerLevel()));
        Assert.Equal("MainChrom", MenuMgr.Instance.GetCurMenuName());
        Assert.NotNull(game.Stage.Find("0"));       // the castle
        Assert.Empty(game.Faults);

        // The city can stand before these two have arrived, and the journal below is complete only
        // with them.
        game.Until("the sign-up on the push line", () => realm.Realm.Push.Lines.Count == 1 && Asked("successLoginTracking.php") == 1);
        // Sorted by number, so that the order of the requests is judged and not that of the list.
        var visits = realm.Realm.Journal.Visits.OrderBy(visit => visit.Number).Select(visit => visit.Endpoint).ToList();
        // Keeps the requests that belong to one road, and of repeated ones the first: a, b, a, c
        // counts as a, b, c. Each step must have come, and in this order, but nothing is said
        // about how the two roads mix.
        Assert.All(Order, road => Assert.Equal(road, visits.Where(road.Contains).Distinct()));
        Assert.Empty(realm.Realm.Journal.CounterFaults());
        Assert.DoesNotContain(realm.Realm.Journal.Visits, visit => visit.Code != 0);
    }

    [Fact]
    public void ABrokenPushLineIsOpenedAgain()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Until("the sign-up on the push line", () => realm.Realm.Push.Lines.Count == 1);

        var signUps = 0;
        // Listens after the first sign-up, so that the line opened anew is what counts. The
        // increment is atomic because the event may come on another thread.
        realm.Realm.Push.SignedUp += _ => Interlocked.Increment(ref signUps);
        realm.Realm.Push.Drop();
        game.Until("another sign-up", () => signUps > 0, 120);     // the line is opened in real time
    }

    [Fact]
    public void ARestartBringsTheSameRulerBack()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var before = GameMain.Instance;
        // The second restart begins from a game that was itself restarted, so leftovers of the
        // first would show, for instance as another GameScene.
        for (var i = 0; i < 2; i++) game.Restart();
        Assert.NotSame(before, GameMain.Instance);
        Assert.Equal((1, 101), (GameMain.Instance.getUserId(), GameMain.Instance.getCurCityId()));
        Assert.Single(game.Stage.Top, it => it.Name == "GameScene");
        Assert.Empty(game.Faults);
        Assert.Empty(realm.Realm.Journal.CounterFaults());
    }

    /// <summary>Whatever goes wrong on the way, the player can press a button, and the game goes on.</summary>
    [Theory]
    [InlineData("getServerTime.php", Trouble.HangUp)]
    [InlineData("getServerTime.php", Trouble.Nonsense)]
    [InlineData("signup.php", Trouble.Refuse)]
    [InlineData("signup.php", Trouble.CutShort)]
    [InlineData("getSeed.php", Trouble.Refuse)]
    [InlineData("getSeed.php", Trouble.HangUp)]
    [InlineData("getSeed.php", Trouble.Empty)]
    [InlineData("gdsVersion.php", Trouble.Refuse)]
    [InlineData("gdsVersion.php", Trouble.HangUp)]
    public void AFailedStartCanBeTriedAgain(string endpoint, Trouble trouble)
    {
        // Two failures are ordered and two dialogs are answered below, so the third try must
        // succeed.
        realm.Realm.Troubles.Make(endpoint, trouble, 2);
        using var game = new RunningGame(realm);
        for (var i = 0; i < 2; i++)
        {
            game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
            // The dialog gets a second to open before the click and another to close after it, so
            // that the next round does not take the old dialog for a new one.
            game.Play(1);
            ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
            game.Play(1);
        }
        game.UntilCity();
    }

    /// <summary>Also when every answer of the start bears the mark, and none makes sense of it.</summary>
    [Theory]
    [InlineData("""{"maintenance":"5000"}""")]
    [InlineData("""{"maintenance":"soon"}""")]
    [InlineData("""{"banned":"for ever"}""")]
    public void AClosedRealmCanBeAskedAgain(string answer)
    {
        using var game = new RunningGame(realm);
        // Three answers are replaced but two dialogs are confirmed below: the one to
        // preLoading.php must not stop the player with a question of its own.
        foreach (var endpoint in (string[])["getServerTime.php", "preLoading.php", "signup.php"]) game.Line.ChangeText(endpoint, _ => answer);
        for (var i = 0; i < 2; i++)     // the time, then the sign-up
        {
            game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
            game.Play(1);
            ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
            game.Play(1);
        }
        game.UntilCity();
    }

    /// <summary>What a sign-up tells unasked makes nobody another player.</summary>
    [Theory]
    [InlineData("\"tavikid\":\"77\"")]
    [InlineData("\"mobileid\":\"another-device\"")]
    [InlineData("\"naid\":\"5\",\"gcuid\":\"somebody\"")]
    public void ASignUpThatNamesAnotherPlayerChangesNothing(string names)
    {
        using var game = new RunningGame(realm);
        // The names go in front of what the answer holds already: {"clientData":{"a":1}} becomes
        // {"clientData":{"tavikid":"77","a":1}}. The rest of the answer stays as it was.
        game.Line.ChangeText("signup.php", answer => answer.Replace("\"clientData\":{", $"\"clientData\":{{{names},"));
        game.UntilCity();
        // A false identity that was stored at the sign-up would be used by the next run, so one
        // start would not be enough to show it.
        game.Restart();
        Assert.Equal((1, 1), (GameMain.Instance.getUserId(), realm.Realm.Players.All.Count()));
    }

    /// <summary>An account that the realm does not take any more.</summary>
    [Fact]
    public void ALostAccountLeadsBackToTheGuest()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        // Puts an account that the realm does not know in place of the stored one; the restart
        // then signs in with it.
        Datas.Instance.setTavikId(77);
        Datas.Instance.SetServerMobileId("another-device");
        GameMain.Instance.restartGame();
        game.Until("the question", () => ErrorMgr.Instance.IsShowError());
        Assert.Equal(Datas.getArString("Error.err_1600"), ErrorMgr.Instance.m_errorDialog.errorMsg!.txt);
        game.Play(1);
        // This is the other button, which goes on as a guest, and not the one that tries again.
        ErrorMgr.Instance.m_errorDialog.btnOther!.Click();
        game.Play(1);
        game.UntilCity();
        // The guest is the old player 1, and the realm has made no second one on the way.
        Assert.Equal((1, 1), (GameMain.Instance.getUserId(), realm.Realm.Players.All.Count()));
    }

    /// <summary>All tables are asked for at once, and when the line is cut all are lost at once.</summary>
    [Theory]
    [InlineData(Trouble.HangUp)]
    [InlineData(Trouble.Refuse)]
    public void LostTablesAreOneQuestion(Trouble trouble)
    {
        realm.Realm.Troubles.Make("gds.php", trouble, 59);
        using var game = new RunningGame(realm);
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        game.Play(1);
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        // One click has to be enough for all the lost tables: a second dialog would be left
        // unanswered, and the check below would find it.
        game.UntilCity();
        Assert.False(ErrorMgr.Instance.IsShowError());
        Assert.NotEmpty(GameMain.GdsManager.GetGds<GDS_Building>()!.GetItems());
    }

    /// <summary>Texts and data may fail: the game then plays with what the program brings along.</summary>
    [Theory]
    [InlineData("upgrade.php", Trouble.HangUp)]
    [InlineData("upgrade.php", Trouble.Nonsense)]
    [InlineData("otaResourceList.php", Trouble.Refuse)]
    public void TheGameStartsWithoutNewFiles(string endpoint, Trouble trouble)
    {
        realm.Realm.Troubles.Make(endpoint, trouble, 5);
        using var game = new RunningGame(realm);
        // No dialog is answered here, so the start must get past the failures by itself.
        game.UntilCity();
        Assert.NotNull(Datas.Instance.itemlist());
        Assert.True(Datas.IsExistString("FTE.Retry"));
    }

    /// <summary>A part of the state that makes no sense costs what needs it, not the start.</summary>
    [Fact]
    public void AStateWithOddPartsIsPlayed()
    {
        string[] odd =
        [
            "activity", "dailyQuests", "passMission", "rater", "wheelgame", "items", "citySkins", "marchSkins", "alliancePermission", "monsterEvent", "vip",
            "serverMerge", "monthlyCard", "push", "buildings", "resources", "queue_con", "buff", "citystats", "units", "tech", "knights", "newSocket",
        ];
        realm.Realm.Endpoints.AddSeed((_, seed) =>
        {
            // Each of these parts becomes a plain text in place of the structure that the client
            // expects.
            foreach (var part in odd) seed[part] = new("odd");
        });
        using var game = new RunningGame(realm);
        game.UntilCity();
        // Goes on for a while after the start, so that what works on these parts later meets them
        // as well.
        game.Play(3);
        Assert.Empty(game.Faults);
    }

    /// <summary>Which items give a look stands in a table, which may come after the player's state.</summary>
    [Fact]
    public void ItemsForLooksAreCountedWhateverComesFirst()
    {
        realm.Realm.Endpoints.AddSeed((_, seed) => seed.Set(3, "items", "i46011"));
        // Holds the tables back for a second, so that the player's three items come before the
        // table that says what they are for.
        realm.Realm.Troubles.Make("gds.php", Trouble.Delay, 59, TimeSpan.FromSeconds(1));
        using var game = new RunningGame(realm);
        game.UntilCity();
        Assert.Equal(3, CitySkinDataManager.Instance.GetCitySkinItemDataListBySkinID("2").Find(item => item.id == 46011)?.count);
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void CityAndFieldsTakeTurns()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var main = GameMain.Instance;
        main.nextLevel();
        game.Until("the fields", () => main.getScenceLevel() == GameMain.FIELD_SCENCE_LEVEL);
        // Objects on the stage are named by their slots: 100 belongs to the fields and 5 to the
        // city, so each shows which scene stands.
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
        var before = GameMain.unixtime;
        game.Client.Desktop.Minimise();
        // The real clock jumps while the game is minimised, and no frame is played before the
        // check. The client must therefore set its time in the return itself; two seconds are
        // allowed for the work between.
        game.Stage.Clock.Real += 100;
        game.Client.Desktop.ComeBack();
        Assert.InRange(GameMain.unixtime, before + 100, before + 102);
        game.Until("the news", () => Asked("datameerTracking.php") == 1 && Asked("warmStartTracking.php") == 1 && Asked("updateSeed.php") == 1);
        // Coming back counts as a second session.
        Assert.Equal(2, Datas.Instance.getSessionCnt());
        Assert.Equal((1, false), (Asked("getMarchesInfo.php"), ErrorMgr.Instance.IsShowError()));
        Assert.Empty(game.Faults);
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
        // Looks at the clock at each tenth of a second for five seconds, so that a wrong time is
        // caught even if it is soon put right.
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
        // The last login is moved two days back, so that the return falls on another day without
        // waiting for one.
        Datas.Instance.setLoginTime(DateTime.Now.AddDays(-2).Ticks);
        game.Client.Desktop.Minimise();
        game.Client.Desktop.ComeBack();
        // A short step lets the new run begin; otherwise UntilCity could be content with the old
        // city.
        game.Play(0.1);
        game.UntilCity();
        Assert.NotSame(before, GameMain.Instance);
    }

    [Fact]
    public void NewsAreAskedForEveryHalfMinute()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        // At one question each half minute, 65 seconds hold those at 30 and 60, and end well
        // before the one at 90.
        game.Play(65);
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
        // 25 seconds lie beyond both plans and short of the regular half minute, so two plans kept
        // side by side would show as a second question. The single getSeed.php is that of the
        // start.
        game.Play(25);
        Assert.Equal((1, 1), (Asked("updateSeed.php"), Asked("getSeed.php")));
    }

    [Fact]
    public void UnsoundNewsDoNotEndTheNews()
    {
        var sound = false;
        // The flag is read at each answer, so the test can make the news sound again while the
        // game runs. Until then a word stands where a number belongs.
        realm.Realm.Endpoints.AddRefresh((_, reply) => { if (!sound) reply.Set("many", "additionalNewTradeReportCnt"); });
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Until("the first news", () => Asked("updateSeed.php") == 1);
        sound = true;
        // The limit is the half minute between two questions and a little more: the unsound answer
        // must not have stopped the rhythm.
        game.Until("the next news", () => Asked("updateSeed.php") == 2, 35);
    }

    /// <summary>What is told after the whole state was fetched again must reach the state that the game shows.</summary>
    [Fact]
    public void NewsArriveAfterAFullReload()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var now = realm.Realm.Now;
        var ruler = realm.Player;
        // Put straight into the realm, past its endpoints: a job for slot 2 that runs from now for
        // 900 seconds. The client learns of it with the reload.
        new City(ruler, 101).Jobs.Push(new object[] { 11, 2, "101002", now, now + 900, 900, 900, 0, 10, 2, 1 });
        new City(ruler, 101).Give(City.Food, 5000);
        // What the client counts before it has heard of the 5000; the check below builds on this.
        var food = Resource.Instance.getCountForType(City.Food, 101);
        // With this mark updateSeed fetches the whole state by getSeed.php, and not just the news.
        GameMain.isUpdateSeed = true;
        GameMain.Instance.updateSeed();
        game.Until("the state", () => Asked("getSeed.php") == 2);
        game.Until("the construction", () => BuildingQueueMgr.instance.slotBusy(101, 2));
        // The range leaves room for rounding and for what the fields yield meanwhile.
        Assert.InRange(Resource.Instance.getCountForType(City.Food, 101), food + 4990, food + 5100);
        ruler.GiveGems(77);
        // The 77 gems are given after the reload, on top of 500, and must come with the later news
        // into the state that is shown by then.
        game.Until("the gems", () => GameMain.Instance.getPlayerGems() == 577);
        Assert.Empty(game.Faults);
    }

    /// <summary>A fault of what the game can't do without is told once to the server and to the player, who can begin anew.</summary>
    [Fact]
    public void AFatalFaultEndsInANewRun()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        var before = GameMain.Instance;
        for (var i = 0; i < 3; i++) game.Stage.Report(new InvalidOperationException("The menus fail."), fatal: true);
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        game.Until("the report", () => Asked("clientErrLogs.php") == 1);
        // One more second, in which a second report of the three faults would have arrived.
        game.Play(1);
        Assert.Equal(1, Asked("clientErrLogs.php"));
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        game.Play(0.1);
        game.UntilCity();
        Assert.NotSame(before, GameMain.Instance);
        Assert.False(ErrorMgr.Instance.IsShowError());
    }

    /// <summary>
    /// Counts from the beginning of the test and over restarts, so the expected numbers are totals
    /// and include the requests of the start.
    /// </summary>
    private int Asked(string endpoint) => realm.Realm.Journal.Visits.Count(visit => visit.Endpoint == endpoint);
}
