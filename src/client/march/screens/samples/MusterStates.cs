/*
 * Seeds a sample city and opens the rally spot's menu or the war hall's menu in the states named
 * by the ScreenState attributes. The attributed methods pick the variation; RallyPoint and WarHall
 * do the shared work, while the two empty-hall states settle the city themselves. The order
 * counts: the city comes first, then its marches or rally, then the menu, which opens on what the
 * singletons hold by then. Only the detailed rally data follows after the menu is open, as a
 * notification.
 */
namespace Highmarch.Client;

/// <summary>The buildings at which armies gather: the rally spot and the war hall.</summary>
internal static class MusterStates
{
    [ScreenState("RallyPointBuilding", "full")]
    private static void MarchesOfTheCity() => RallyPoint(2, true);

    [ScreenState("RallyPointBuilding", "troops")]
    private static void TroopsOfTheCity() => RallyPoint(1, true);

    [ScreenState("RallyPointBuilding", "building")]
    private static void ThePlace() => RallyPoint(0, true);

    [ScreenState("RallyPointBuilding", "empty")]
    private static void NobodyOut() => RallyPoint(2, false);

    /// <summary>
    /// The page is the tab to start on. With away set, the city comes from MarchStates.Muster and
    /// gets four more marches; otherwise it is only settled.
    /// </summary>
    private static void RallyPoint(int page, bool away)
    {
        if (away) MarchStates.Muster();
        else SampleCity.Settle();
        if (away) SendSome();
        // The start page is static and has to be set before PushMenu, so each call writes it anew.
        StartPage<RallyPointBuilding>.Next.Index = page;
        MenuMgr.Instance.PushMenu("RallyPointBuilding", Building.Instance.buildingInfo(1, 12), "trans_immediate");
    }

    private static void SendSome()
    {
        var (now, marches) = (GameMain.unixtime, March.Instance);
        (int Type, int Status, int Knight, int Way)[] some = [(4, 1, 1, 400), (1, 1, 0, 900), (4, 2, 0, -10), (4, 8, 0, -100)];
        // For i = 3 the id is "103" and the place (407,402); both times are now - 100, so the way
        // is over. For i = 0 the end lies 400 seconds ahead.
        for (var i = 0; i < some.Length; i++)
        {
            var (type, status, knight, way) = some[i];
            var record = marches.addToSeed((100 + i).ToString(), now - 100, now + way,
                (404 + i).ToString(), "402", type.ToString(), knight.ToString(), "1", "50", "3", 0, status, 0,
                0);
            // Only the fourth sample has status 8, so it alone gets a return time, 700 seconds
            // ahead.
            if (status == 8) record["returnUnixTime"] = new(now + 700);
            record["unit5Return"] = new(1200);
            marches.addSeedMarchObj2Mgr(GameMain.Instance.getCurCityId(), record);
        }
    }

    [ScreenState("WarHallBuilding", "empty")]
    private static void NoRally()
    {
        // The first entry of pos1, 24, is the number that buildingInfo gets below along with slot
        // 1; change them together.
        SampleCity.Settle("""{"buildings": {"city0": {"pos0": ["0", "9", "0", "9001"], "pos1": ["24", "7", "1", "9002"]}}}""");
        MenuMgr.Instance.PushMenu("WarHallBuilding", new BuildingPage(Building.Instance.buildingInfo(1, 24), 1), "trans_immediate");
    }

    [ScreenState("WarHallBuilding", "not built")]
    private static void NoHall()
    {
        SampleCity.Settle();
        // No hall stands in the city, so the slot is -1 and the page gets 0 where the built hall
        // gives 1.
        MenuMgr.Instance.PushMenu("WarHallBuilding", new BuildingPage(Building.Instance.buildingInfo(-1, 24), 0), "trans_immediate");
    }

    [ScreenState("WarHallBuilding", "full")]
    private static void AllRallies() => WarHall(false);

    [ScreenState("WarHallBuilding", "a rally")]
    private static void OneRally() => WarHall(true);

    private static void WarHall(bool one)
    {
        SampleCity.Settle("""{"buildings": {"city0": {"pos0": ["0", "9", "0", "9001"], "pos1": ["24", "7", "1", "9002"]}}}""");
        SampleCity.Read<GDS_Troop>();
        var now = (int)GameMain.unixtime;
        // A third of the time is gone: 100 of 300 seconds. The counts agree with the detail below:
        // 35,000 + 8,500 = 43,500 heads in 2 marches.
        var rally = new PBMsgRallySocket
        {
            rallyId = 7, fromUserId = 2, fromName = "Rowena", fromX = 410, fromY = 400, toName = "Black Camp", toX = 404, toY = 402, rallyStatus = 1,
            startTimeStamp = now - 100, endTimeStamp = now + 200, maxCount = 120_000, curCount = 43_500, maxSize = 6, curSize = 2,
        };
        RallyController.instance.AddRally(rally);
        MenuMgr.Instance.PushMenu("WarHallBuilding", new BuildingPage(Building.Instance.buildingInfo(1, 24), 1), "trans_immediate");
        if (!one) return;
        var told = JSONParse.defaultInst().Parse("""
            {"toAllianceName": "Wild Men", "toUserName": "Grim", "marches": [
              {"fromName": "Rowena", "fromUserId": 2, "rallyMarchStatus": 6, "headCount": 35000, "units": {"5": 30000, "4": 5000}},
              {"fromName": "Aldwin", "fromUserId": 3, "rallyMarchStatus": 6, "headCount": 8500, "units": {"6": 8500}}]}
            """);
        var detail = new RallyDetailedData(rally, told!);
        detail.partnerInfos[2].isSelected = true;
        // Sent after PushMenu, so that the war hall is already open to receive it.
        MenuMgr.Instance.sendNotification(Constant.Action.RALLY_DETAILED_INFO_PUSH, detail);
    }
}
