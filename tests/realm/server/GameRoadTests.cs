using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>From the first word to the running game.</summary>
public sealed class GameRoadTests : GameRoad
{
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

        game.Until("the sign-up on the push line", () => realm.Realm.Push.Lines is [{ IsProven: true }] && Asked("successLoginTracking.php") == 1);
        var visits = realm.Realm.Journal.Visits.OrderBy(visit => visit.Number).Select(visit => visit.Endpoint).ToList();
        Assert.All(Order, road => Assert.Equal(road, visits.Where(road.Contains).Distinct()));
        game.Until("all answers", () => game.Stage.One<NetState>().UnderWay == 0);       // a number that is still on its way is no gap
        Assert.Empty(realm.Realm.Journal.CounterFaults());
        Assert.DoesNotContain(realm.Realm.Journal.Visits, visit => visit.Code != 0);
    }

    [Fact]
    public void ABrokenPushLineIsOpenedAgain()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Until("the sign-up on the push line", () => realm.Realm.Push.Lines is [{ IsProven: true }]);

        var signUps = 0;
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
        for (var i = 0; i < 2; i++) game.Restart();
        Assert.NotSame(before, GameMain.Instance);
        Assert.Equal((1, 101), (GameMain.Instance.getUserId(), GameMain.Instance.getCurCityId()));
        Assert.Single(game.Stage.Top, it => it.Name == "GameScene");
        Assert.Empty(game.Faults);
        game.Until("all answers", () => game.Stage.One<NetState>().UnderWay == 0);       // a number that is still on its way is no gap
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
        realm.Realm.Troubles.Make(endpoint, trouble, 2);
        using var game = new RunningGame(realm);
        for (var i = 0; i < 2; i++)
        {
            game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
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
        foreach (var endpoint in (string[])["getServerTime.php", "preLoading.php", "signup.php"]) game.Line.ChangeText(endpoint, _ => answer);
        for (var i = 0; i < 2; i++)     // the time, then the sign-up
        {
            game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
            game.Play(1);
            var dialog = ErrorMgr.Instance.m_errorDialog;
            (dialog.btnOther is { visible: true } again ? again : dialog.btnConfirm!).Click();      // another button leads to the chat of those who wait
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
        game.Line.ChangeText("signup.php", answer => answer.Replace("\"clientData\":{", $"\"clientData\":{{{names},"));
        game.UntilCity();
        game.Restart();
        Assert.Equal((1, 1), (GameMain.Instance.getUserId(), realm.Realm.Players.All.Count()));
    }

    /// <summary>An account that the realm does not take any more.</summary>
    [Fact]
    public void ALostAccountLeadsBackToTheGuest()
    {
        using var game = new RunningGame(realm);
        game.UntilCity();
        Datas.Instance.setTavikId(77);
        Datas.Instance.SetServerMobileId("another-device");
        GameMain.Instance.restartGame();
        game.Until("the question", () => ErrorMgr.Instance.IsShowError());
        Assert.Equal(Datas.getArString("Error.err_1600"), ErrorMgr.Instance.m_errorDialog.errorMsg!.txt);
        game.Play(1);
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        game.Play(1);
        game.UntilCity();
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
            foreach (var part in odd) seed[part] = new("odd");
        });
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Play(3);
        Assert.Empty(game.Faults);
    }

    /// <summary>Which items give a look stands in a table, which may come after the player's state.</summary>
    [Fact]
    public void ItemsForLooksAreCountedWhateverComesFirst()
    {
        realm.Realm.Endpoints.AddSeed((_, seed) => seed.Set(3, "items", "i46011"));
        realm.Realm.Troubles.Make("gds.php", Trouble.Delay, 59, TimeSpan.FromSeconds(1));
        using var game = new RunningGame(realm);
        game.UntilCity();
        Assert.Equal(3, CitySkinDataManager.Instance.GetCitySkinItemDataListBySkinID("2").Find(item => item.id == 46011)?.count);
        Assert.Empty(game.Faults);
    }
}
