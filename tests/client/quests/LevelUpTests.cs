namespace Highmarch.Client.Tests;

/// <summary>The gifts for levels are claimed one after the other.</summary>
public sealed class LevelUpTests : NetTest
{
    private const string Refuses = """{"ok":false,"error_code":"401","msg":"no"}""";

    public LevelUpTests()
    {
        var gifts = Enumerable.Range(2, 4).Select(level => $"\"q{11000 + level}\":{{\"objective\":[999,0,{level}],\"reward\":[[],[],[],[0,0,{level}]]}}");
        var data = "{\"itemlist\":{\"i1\":{}},\"recommendquestlist\":[],\"questlist\":{" + string.Join(',', gifts) + "}}";
        Datas.Instance.setData(null, DESHelper.DESEnCode_AES("{\"ok\":true,\"version\":\"2\",\"data\":" + data + "}"), true, false);
        GameMain.Instance.getSeed().Table = JSONParse.ParseStatic("""{"cities":[[0,"Home",1,1,1,0,1]],"player":{"title":2},"xp":{"lvl":4},"quests":{"q11002":1}}""")!.Table;
        TestStage.GiveSeed();
        MystryChest.Instance.Take([]);
    }

    /// <summary>Without an answer nobody knows whether the gift was given: the same is asked for again, and none is passed over.</summary>
    [Theory]
    [InlineData(Refuses, "11003 11004")]
    [InlineData(FakeServer.Fails, "11003")]
    public void ARefusedGiftDoesNotKeepTheOthersBack(string answer, string asked)
    {
        Server.Answer = endpoint => endpoint == "quest.php" ? answer : """{"ok":true}""";
        LevelUp.Instance.check();
        Settle();
        Assert.Equal(asked, Claims);
    }

    /// <summary>While that page comes, and while a pop-up leaves it, nothing opened; a page that never came kept all later gifts back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void GiftsAreToldOverTheMonstersPage(bool isSliding)
    {
        Server.Answer = _ => """{"ok":true}""";
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.PushMenu("MonsterMenu", MonsterController.Instance.data, "trans_up");
        if (!isSliding) Slide();
        LevelUp.Instance.check();
        Slide();
        Assert.Equal("LevelupMenu", MenuMgr.Instance.GetCurMenuName());
        MenuMgr.Instance.getMenu<Client.LevelupMenu>()!.bntClaim.OnClick!();
        Slide();
        Assert.Equal("LevelRewards", MenuMgr.Instance.GetCurMenuName());

        void Slide()
        {
            for (var i = 0; i < 10; i++) Settle();
        }
    }

    private string Claims => string.Join(' ', Server.Asked.Where(request => request.Endpoint == "quest.php").Select(request => request.Fields["qid"]));

    /// <summary>A level brings gems, too.</summary>
    [Fact]
    public void AllThatALevelBringsIsTold()
    {
        Datas.Instance.questlist()!["q11003"] = JSONParse.ParseStatic("""{"objective":[999,0,3],"reward":[[],[],[],[7,0,3]]}""")!;
        LevelUp.Instance.reInit();
        LevelUp.Instance.Tell(3);
        Assert.Contains(LevelUp.Instance.GetRewards(), gift => gift is { texturePath: "resource_icon_gems", quant: 7 });
    }

    [Fact]
    public void AGiftThatWasPassedOverIsAskedForAgain()
    {
        GameMain.Instance.getSeed().Make("quests", "q11004").Value = 1;
        Server.Answer = _ => """{"ok":true}""";
        LevelUp.Instance.check();
        Settle();
        Assert.Equal("11003", Claims);
    }
}
