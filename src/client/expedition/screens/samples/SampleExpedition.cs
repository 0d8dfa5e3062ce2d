/*
 * Fills the expedition manager with made-up state, so that its screens have something to show.
 * Settle settles the sample city and reads the tables first, since the map cells come from them,
 * then builds cells and route as HashObjects and hands both to HandleExpeditionInitData in one
 * record. It ends by choosing troops from what the manager made of that record. The state lives in
 * the MistExpeditionManager singleton, from which Here reads the current point back.
 */
namespace Highmarch.Client;

/// <summary>An expedition as a server would tell it, for looking at its screens.</summary>
internal static class SampleExpedition
{
    private const int Map = 1;

    /// <summary>Stands won on a floor, with finds and coins, or before its first step.</summary>
    public static void Settle(int floor, string troops = """{"17":2400,"18":1800,"12":900,"25":310,"5":0}""",
        string finds = """{"10012":2,"10023":1,"10053":1,"10102":1,"10082":1,"10091":1,"20001":1}""", bool rewarded = true,
        int underWay = 0)
    {
        SampleCity.Settle();
        SampleCity.Read<GDS_ExpeditionBattle>();
        SampleCity.Read<GDS_ExpeditionBuff>();
        SampleCity.Read<GDS_ExpeditionLeader>();
        SampleCity.Read<GDS_ExpeditionMap>();
        SampleCity.Read<GDS_ExpeditionMerChant>();
        SampleCity.Read<GDS_ExpeditionRankReward>();
        SampleCity.Read<GDS_Troop>();
        var expedition = MistExpeditionManager.GetInstance();
        var (details, route) = (new HashObject(), new HashObject());
        // Keys are the number of cells added so far, so they run "0", "1", "2" without gaps; a map
        // with no cells leaves details empty.
        foreach (var cell in expedition.GetMapConfigDataByMapID(Map) ?? [])
            details[_Global.ToString(details.Keys.Count())] = Array(cell.ID, cell.RANDOMID, cell.RCORD, cell.CCORD, cell.TYPE, cell.DROP);
        // With floor 0 nothing is added. Floor 3 with rewarded false gives three won entries whose
        // reward flags are 1, 1 and 0, so just the last one still has its finds to take.
        for (var i = 1; i <= floor; i++)
            route[_Global.ToString(i)] = MistExpeditionManager.Record(
                ("pointId", new MistSlot(i, i == MistSlot.Floors ? 3 : i % 2 == 1 ? 3 : 2).PointId(Map)),
                ("win", 1), ("reward", i < floor || rewarded ? 1 : 0),
                ("rewardList", """{"0":"10013","1":"10022","2":"10102"}"""));
        // The three coin counts belong together: 480 in total less 160 consumed leaves 320. Change
        // one and another must follow.
        var data = MistExpeditionManager.Record(("towerMapId", Map), ("checkedPoint", underWay), ("march", 0),
            ("heroId", floor > 0 || underWay > 0 ? 301 : 0), ("resurrectionCount", 0), ("survivedPlayerUnits", troops), ("buffs", finds),
            ("improveBuff", "{}"),
            ("bossChest", """{"4710":1,"4701":1,"5":2,"10002":2}"""), ("currentExpeditionTotalCoin", 480),
            ("currentExpeditionConsumeCoin", 160), ("currentExpeditionResidueCoin", 320));
        (data["mapDetails"], data["towerRoute"]) = (details, route);
        expedition.UpdateUnlockLeaderDataByServer(null);
        expedition.HandleExpeditionInitData(data);
        foreach (var troop in expedition.GetTroopInfoList())
        {
            // Whole-number division: 5 owned selects 2, and 0 owned selects none.
            troop.selectNum = troop.owned / 2;
            expedition.UpdateTroopInfo(troop);
        }
    }

    public static int Here => MistExpeditionManager.GetInstance().GetExpeditionCurrentEventPointId();

    /// <summary>
    /// Keys carry their position after an "a": Array(7, 9) gives a0 = 7 and a1 = 9. No elements
    /// give an empty object.
    /// </summary>
    public static HashObject Array(params object?[] elements)
    {
        var array = new HashObject();
        for (var i = 0; i < elements.Length; i++) array["a" + _Global.ToString(i)] = new(elements[i]);
        return array;
    }
}
