/*
 * Sets up the war that the sample states of these menus stand on. Begin settles the sample city,
 * reads the tables, names the player and the alliance, and then feeds the war's event and seed
 * through the same handlers that take answers from the server. The whole schedule hangs on one
 * start time derived from its argument. States call Begin first and add their own data afterwards.
 */
namespace Highmarch.Client;

/// <summary>A war that a screen can be shown in: its phase began a while ago, and the player has something of everything.</summary>
internal static class SampleWar
{
    public const string Ours = "The Winter Towers of the Long Water", Theirs = "Black Harbour Company";

    /// <summary>
    /// Read from GameMain on each use, so it follows the current manager rather than keeping an old
    /// one.
    /// </summary>
    private static AvaManager War => GameMain.Ava;

    /// <param name="since">Seconds since the battle began; below 0 it is still to come.</param>
    public static void Begin(int since, bool alone = false)
    {
        // User 1, Rowan, and alliance 7 are the player's own ids in the other samples too; their
        // marches, scores and ranks rely on these numbers.
        SampleCity.Settle("""
            {"player": {"userId": 1, "name": "Rowan", "title": 23, "might": 12400000, "gems": 2480, "allianceId": 7}, "userAvAPower": 1840000, "allianceAvAPower": 26400000, "allianceMight": 98000000,
             "serverSetting_ava": {"deployMarchCount": 10, "minIndividualMight": 100000, "minAllianceMight": 1000000, "minProtectPower": 200000}, "modeAva": 1}
            """);
        SampleCity.Read<GDS_Buff>();
        SampleCity.Read<GDS_AVABuffList>();
        SampleCity.Read<GDS_AllianceShopItem>();
        SampleCity.Read<GDS_HeroBasic>();
        SampleCity.Read<GDS_KnightBasic>();
        SampleCity.Read<GDS_HeroLevel>();
        Datas.Instance.setTvuid(1);
        Alliance.Instance.SetMyAlliance(7, "", 1);
        Alliance.Instance.SetMyAlliance(7, Ours, 1);
        AllianceEmblemMgr.instance.UpdateAllianceEmblem(new() { banner = "205090", style = 1, styleColor = "e0c040", symbol = 5, symbolColor = "ffffff" }, false);
        var now = GameMain.unixtime;
        // A negative since puts the start ahead. With 1200, preparation began 5200 seconds ago,
        // the battle ends in 2400 and rewards come in 3000. Note that the event's startTime lies
        // 300 seconds before this moment, which is its frozenTime.
        var start = now - since;
        War.Event.OnAvaEventOK(new()
        {
            actId = 12, prepareTime = start - 4000, matchTime = start - 500, startTime = start - 300, frozenTime = start,
            endTime = start + 3600, rewardTime = start + 4200, superWonderProtectTime = 900, startTimeEUUnix = start,
            endTimeEUUnix = start + 3600,
            mode = "0", isApply = "1", allianceRegion = "eu",
        });
        var seed = new PBMsgAVASeed
        {
            userId = 1, allianceId = 7, tileId = 80 * 20 + 31, enemyAllianceName = alone ? "" : Theirs, occupyTileLimit = 4, myTileCount = 2, rallyDetailDisplayLimit = 10,
            matchMakingResult = new() {
                myAllianceName = Ours, myAllianceScore = 1480, myAllianceRank = 12,
                enemyAllianceName = alone ? "" : Theirs, enemyAllianceScore = 1510, enemyAllianceRank = 10 },
            wonderCount = new() { superWonder = 1, wonder = 3 }, enemyWonderCount = new() { superWonder = 0, wonder = 4 },
        };
        // An enemy emblem exists only when there is an enemy; alone leaves the field unset.
        if (!alone) seed.enemyEmblemInfo = new() { curBanner = "902020", curStyle = 2, curStyleColor = "e0c040", curSymbol = 3, curSymbolColor = "ffffff" };
        // The own alliance comes first, then the enemy. The scores are 0 before the battle, but a
        // since of exactly 0 already counts as begun; alone keeps the enemy at 0.
        seed.allianceScores.AddRange(since < 0 ? [0, 0] : [128400, alone ? 0 : 97250]);
        seed.scoreIncRates(since < 0 ? 0 : 24.5f, since < 0 || alone ? 0 : 18);
        War.Seed.OnConnectedGetAvaSeedOk(seed);
    }

    /// <summary>
    /// Rates travel as text. The invariant culture writes 24.5 with a point on any machine, where a
    /// local culture could write a comma.
    /// </summary>
    private static void scoreIncRates(this PBMsgAVASeed seed, params float[] rates) =>
        seed.scoreIncRate.AddRange(rates.Select(rate => rate.ToString(System.Globalization.CultureInfo.InvariantCulture)));
}
