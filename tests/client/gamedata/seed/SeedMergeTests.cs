/*
 * Checks where UpdateSeed puts the parts of a server reply in the player's state. Merge installs a
 * starting state, binds UpdateSeed to it and merges a reply marked as successful; At reads single
 * values back for the comparison. Other tests look beyond the state, at the hospital's decoration,
 * the city queue and the monthly card, which change along with it. These live in singletons, so
 * the order of merges within a test matters.
 */
namespace Highmarch.Client.Tests;

/// <summary>News of the server, and what the player's state holds after them.</summary>
public sealed class SeedMergeTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    private static HashObject Merge(string state, string news)
    {
        var seed = JSONParse.ParseStatic(state)!;
        // The table is swapped inside the shared seed object, so whoever holds that object sees
        // the new state. UpdateSeed gets it by init before the reply is merged.
        GameMain.Instance.getSeed().Table = seed.Table;
        UpdateSeed.Instance.init(GameMain.Instance.getSeed());
        var reply = JSONParse.ParseStatic(news)!;
        // Rows leave out "ok", which is added here; without it the reply would not count as a
        // success.
        reply.Add("ok", true);
        Assert.True(UpdateSeed.Instance.autoUpdateResult(reply));
        return GameMain.Instance.getSeed();
    }

    /// <summary>The value at a path; "-" for a missing node.</summary>
    private static string At(HashObject seed, string path) => seed.At(path.Split('/')) is { } node ? _Global.GetString(node) : "-";

    /// <summary>
    /// Some parts are sums: newTradeReports 2 and 3 more give 5, and item 5 goes from 2 to 1 by -1.
    /// Others replace what was there, and upgradeRate, pveAllianceBoss and chatSales vanish when a
    /// successful reply does not name them, while prestige stays. A serverSetting without
    /// gameCenterBindOpen is ignored, so gearMaxLevel stays 9; with it, a gearMaxLevel that is not
    /// told is dropped.
    /// </summary>
    [Theory]
    [InlineData("""{"players":{"u1":{"n":"A"}}}""", """{"players":{"u2":{"n":"B"}}}""", "players/u1/n players/u2/n", "A B")]
    [InlineData("""{"player":{"gems":5,"might":1}}""", """{"gemBalance":7,"shadowGemBalance":"2","updateMight":9007199254740000}""", "player/gems player/shadowGems player/might", "7 2 9007199254740000")]
    [InlineData("{}", """{"player":{"allianceId":3,"truceExpireUnixTime":9,"name":"no"}}""", "player/allianceId player/truceExpireUnixTime player/name", "3 9 -")]
    [InlineData("""{"upgradeRate":2,"pveAllianceBoss":{"a":1},"wheelgame":1,"prestige":4}""", """{"wheelgame":{"x":1}}""", "upgradeRate pveAllianceBoss wheelgame prestige", "- - - 4")]
    [InlineData("""{"chatSales":{"a0":1}}""", """{"upgradeRate":3,"pveAllianceBoss":5}""", "chatSales upgradeRate pveAllianceBoss", "- 3 5")]
    [InlineData("""{"modeAva":{"a0":{"prepareTimeShow":"01:00"}}}""", """{"modeAva":{"a0":{"prepareTimeShow":"13:00"}}}""", "modeAva/a0/prepareTimeShow", "13:00")]
    [InlineData("""{"newTradeReports":2}""", """{"additionalNewTradeReportCnt":3}""", "newTradeReports", "5")]
    [InlineData("""{"items":{"i5":2}}""", """{"updateInventory":{"5":-1,"6":4}}""", "items/i5 items/i6", "1 4")]
    [InlineData("{}", """{"activity":{"offers":{}},"mapSearchTimes":7}""", "activity mapSearchTimes", "- 7")]
    [InlineData("""{"serverSetting_ava":{"minProtectPower":1}}""", """{"serverSetting_ava":{"deployMarchCount":4,"other":5}}""", "serverSetting_ava/minProtectPower serverSetting_ava/deployMarchCount serverSetting_ava/other", "1 4 -")]
    [InlineData("""{"bonus":{"bC3500":{"bT3501":1}}}""", """{"bonus":{"bC3500":{"bT3502":2},"bC3502":{"bT3501":{"time":8,"itemId":3520}},"bC3100":{"x":1},"bC9":1}}""",
        "bonus/bC3500/bT3501 bonus/bC3500/bT3502 bonus/bC3502/bT3501/time bonus/bC3502/bT3501/itemId bonus/bC3100/x bonus/bC9", "1 2 8 3520 1 -")]
    [InlineData("""{"serverSetting":{"gearMaxLevel":9}}""", """{"serverSetting":{"gearMaxLevel":5}}""", "serverSetting/gearMaxLevel", "9")]
    [InlineData("""{"serverSetting":{"gearMaxLevel":9,"x":1}}""", """{"serverSetting":{"gameCenterBindOpen":1}}""", "serverSetting/gearMaxLevel serverSetting/gameCenterBindOpen serverSetting/x", "- 1 1")]
    [InlineData("""{"units":{"city7":{"unt2":9}}}""", """{"updateCityUnits":{"c7":{"u3":4}},"city_defense_count":{"c7":{"u2":5}}}""", "units/city7/unt2 units/city7/unt3 selective_defense/c7/u2", "9 4 5")]
    [InlineData("""{"training_queue":{"c7":{"t1":{"eta":1},"t9":{}}}}""", """{"training_queue":{"c7":{"t1":{"eta":5},"t2":{"eta":6}},"c8":{"t1":{"eta":7}}},"training_bad_queue":{"c7":"t9","c9":"t1"}}""",
        "training_queue/c7/t1/eta training_queue/c7/t2/eta training_queue/c8/t1/eta training_queue/c7/t9", "1 6 7 -")]
    [InlineData("""{"knights":{"city7":{"knt57":{"knightLevel":1,"experience":3,"n":"K"}}}}""", """{"updateKnight":{"city7":{"k57":{"lv":2},"k58":{"lv":9}}},"knights":{"city8":{"knt1":{"n":"L"}}}}""",
        "knights/city7/knt57/knightLevel knights/city7/knt57/experience knights/city7/knt57/n knights/city7/knt58 knights/city8/knt1/n", "2 3 K - L")]
    public void EachPartFindsItsPlace(string state, string news, string paths, string expected)
    {
        // For queues and knights the merge goes by entry: t1 keeps its eta 1 although 5 is told,
        // t2 is added, and t9 goes because training_bad_queue names it. Knight 57 gets level 2 and
        // keeps its other fields; knight 58 is unknown and is not made from an update.
        var seed = Merge(state, news);
        Assert.Equal(expected, string.Join(' ', paths.Split(' ').Select(path => At(seed, path))));
    }

    [Fact]
    public void TheHospitalShowsThatABattleLeftWounded()
    {
        // A count above zero brings the decoration; the second merge tells 0 for the same unit and
        // must take it away again.
        Merge("{}", """{"hospital_data":{"c0":{"unit4":12}}}""");
        Assert.NotNull(BuildingDecMgr.getInstance().needDecration(Constant.Building.HOSPITAL));
        Merge("{}", """{"hospital_data":{"c0":{"unit4":0}}}""");
        Assert.Null(BuildingDecMgr.getInstance().needDecration(Constant.Building.HOSPITAL));
    }

    [Fact]
    public void FiguresOfACityKeepTheirNodes()
    {
        GameMain.Instance.getSeed().Make("resources", "city7", "rec8", "a3").Value = 1;
        // The node is kept from before the merge. Reading 44 through it later shows that the value
        // was written into this node and not into a new one, so that holders of the node see the
        // change.
        var upkeep = GameMain.Instance.getSeed().At("resources", "city7", "rec8", "a3");
        UpdateSeed.Instance.init(GameMain.Instance.getSeed());
        // Names are translated on the way: population goes to pop/a0, taxRate to gold/a1 and
        // resource1x3600 to rec1/a0. The upkeep of resource 9 makes no rec9, and the empty city 8
        // makes no resources entry.
        var news = JSONParse.ParseStatic(
            """{"city":{"7":{"production":{"population":"60","taxRate":15,"resource8Upkeep":44,"resource9Upkeep":1,"resource1x3600":36000000000}},"8":{}},"xp":{"lvl":3}}""");
        Assert.True(UpdateSeed.Instance.update_seed(news));
        Assert.False(UpdateSeed.Instance.update_seed(null));
        var seed = GameMain.Instance.getSeed();
        Assert.Equal(44, _Global.INT32(upkeep));
        Assert.Equal("60 15 36000000000 - 3 -",
            string.Join(' ',
                ((string[])["citystats/city7/pop/a0", "citystats/city7/gold/a1", "resources/city7/rec1/a0", "resources/city7/rec9", "xp/lvl", "resources/city8"]).Select(
                    path => At(seed, path))));
    }

    [Fact]
    public void ARefusalChangesNothing()
    {
        // A successful reply without upgradeRate would remove it, so the 2 that remains shows that
        // a refusal stops before this clearing as well as before gemBalance.
        GameMain.Instance.getSeed()["upgradeRate"] = new(2);
        UpdateSeed.Instance.init(GameMain.Instance.getSeed());
        Assert.False(UpdateSeed.Instance.autoUpdateResult(JSONParse.ParseStatic("""{"ok":false,"gemBalance":7}""")!));
        Assert.Equal("2 -", At(GameMain.Instance.getSeed(), "upgradeRate") + " " + At(GameMain.Instance.getSeed(), "player/gems"));
    }

    [Fact]
    public void CitiesAreOpenedAndClosedByTheServer()
    {
        GameMain.unixtime = 500;
        // The queue has to know its cities before news about them are merged.
        CityQueue.instance.init(GameMain.Instance.getSeed());
        Merge("{}", """{"cityReleaseTime":{"city3":900}}""");
        var cities = CityQueue.instance.Cities;
        // Places count from 0, so city3 is cities[2]. A city without a release time gets the clock
        // minus one, 500 - 1 = 499, which has already passed.
        Assert.Equal((900, true, 499, false), (cities[2].UnblockedTime, cities[2].isOpenedByServer, cities[1].UnblockedTime, cities[1].isOpenedByServer));
        Merge("{}", """{"cityReleaseTime":{}}""");
        Assert.Equal((499, false), (cities[2].UnblockedTime, cities[2].isOpenedByServer));
    }

    [Fact]
    public void AMonthlyCardIsBoughtOnce()
    {
        Merge("{}", """{"monthlyCard":{"isReceive":0}}""");
        Assert.True(Payment.Instance.buyMonthlyCardOk && GameMain.Instance.IsHaveMonthlyCard());
        // The flag is cleared by hand, so that the next merge would have to set it anew. It does
        // not, because the state held a card before.
        Payment.Instance.buyMonthlyCardOk = false;
        Merge("""{"monthlyCard":{"isReceive":0}}""", """{"monthlyCard":{"isReceive":1}}""");
        Assert.False(Payment.Instance.buyMonthlyCardOk);
        // An empty monthlyCard counts as no card, both for the purchase and for IsHaveMonthlyCard.
        Merge("""{"monthlyCard":{}}""", """{"monthlyCard":{}}""");
        Assert.False(Payment.Instance.buyMonthlyCardOk || GameMain.Instance.IsHaveMonthlyCard());
    }
}
