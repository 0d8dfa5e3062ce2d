namespace Highmarch.Client.Tests;

/// <summary>The outpost tells how many marches can be sent there, and what is missing.</summary>
public sealed class OutpostTests : NetTest
{
    private const int Now = 1_700_000_000;

    /// <summary>Opens the outpost so long after troops could first be sent.</summary>
    private OutpostTabTroopsMovement Open(int second, int levels, string divisor, int alliance, int sent)
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        SampleCity.Settle();
        var seed = GameMain.Instance.getSeed();
        foreach (var (key, node) in JSONParse.ParseStatic($$$"""
            {"player": {"userId": 7, "allianceId": {{{alliance}}}, "might": 5000}, "allianceMight": 0, "cities": [[12, "Home", 4, 4, 1, 0, 1]],
             "buildings": {"city12": {"pos1": ["12", "{{{levels}}}", "1", "9002"]}}, "serverSetting_ava": { {{{divisor}}} "minIndividualMight": 100} }
            """)!) seed[key] = node;
        GameMain.unixtime = Now + second;
        GameMain.Instance.ChooseCity();
        Building.Instance.init(seed);
        for (var id = 1; id <= sent; id++)
            March.Instance.addSeedMarchObj2Mgr(12, March.Instance.addToSeed(_Global.GetString(id), Now - 100, Now - 10, "4", "4", "13", "0", "1", "51", "3", 0, Constant.MarchStatus.DEFENDING, 0, 0));
        Alliance.Instance.SetMyAlliance(alliance, "", 1);
        GameMain.Ava.Event.OnAvaEventOK(new()
        {
            actId = 12, prepareTime = Now, matchTime = Now + 1000, startTime = Now + 1180, frozenTime = Now + 1300, endTime = Now + 4900, rewardTime = Now + 5500, mode = "0", isApply = "0", allianceRegion = "eu",
        });
        MenuMgr.Instance.PushMenu("OutpostMenu", null, "trans_immediate");
        return (OutpostTabTroopsMovement)((OutpostMenu)MenuMgr.Instance.getMenu("OutpostMenu")!).tabControl.Items[0]!;
    }

    [Theory]
    [InlineData(10, 25, "\"deployMarchCount\": 10,", 191, 0, "0/2", true)]
    [InlineData(10, 25, "\"deployMarchCount\": 10,", 191, 2, "2/2", false)]
    [InlineData(10, 9, "", 191, 0, "0/9", true)]
    [InlineData(10, 9, "\"deployMarchCount\": 0,", 191, 0, "0/1", true)]
    [InlineData(10, 25, "\"deployMarchCount\": 10,", 0, 0, "0/2", false)]
    [InlineData(1010, 25, "\"deployMarchCount\": 10,", 191, 1, "1/2", false)]
    public void TroopsAreSentWhileTheAlliancesPrepare(int second, int levels, string divisor, int alliance, int sent, string count, bool canSend)
    {
        var page = Open(second, levels, divisor, alliance, sent).troopsDeploymentInfo;
        Assert.Equal((count, canSend, sent == 0), (page.lbCount.txt, !page.btnMarch.disabled, page.lbNoMarchesDesc.visible));
    }

    [Fact]
    public void InTheBattleItShowsTheMarchesOnTheField() => Assert.Equal("0/1", Open(1400, 25, "", 191, 1).troopsMovementInfo.lbCount.txt);
}
