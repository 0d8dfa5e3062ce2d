/*
 * Opens the watchtower, embassy, scout and tile troop menus on sample data. Each state but
 * Gatherers ends in a shared helper (Tower, Halls, Look or Tile) that pushes the menu. Data has to
 * be ready before that: the city is settled, incoming marches are written into the seed, and
 * Watchtower or Embassy reads the seed through init. What needs an open menu, such as a tab, an
 * attack's details or the gatherers' march, is done after the push.
 */
namespace Highmarch.Client;

/// <summary>Screens that tell who comes, who stays, and what is seen of others.</summary>
internal static class WatchStates
{
    private const string Zoom = "trans_immediate";

    [ScreenState("WatchTowerMenu", "full")]
    private static void UnderAttack() => Tower(1, true);

    [ScreenState("WatchTowerMenu", "building")]
    private static void TheTower() => Tower(0, true);

    [ScreenState("WatchTowerMenu", "empty")]
    private static void Peace() => Tower(1, false);

    [ScreenState("WatchTowerMenu", "an attack")]
    private static void OneOfThem()
    {
        // Needs the attacked tower, since the first attack of the list is taken. The call below
        // does what a press on that row's details button does.
        Tower(1, true);
        (MenuMgr.Instance.getMenu("WatchTowerMenu") as WatchTowerMenu)?.handleItemAction(AttackItem.View, Watchtower.Instance.GetAttackList()[0]);
    }

    private static void Tower(int page, bool attacked)
    {
        var (now, city) = (GameMain.unixtime, GameMain.Instance.getCurCityId());
        SampleCity.Settle(
            """{"buildings": {"city0": {"pos0": ["0", "9", "0", "9001"], "pos1": ["14", "7", "1", "9002"]}}, "players": {"u2": {"n": "Rowena"}}, "allianceNames": {"a191": "Oak League"}}""");
        // Three dollar signs make triple braces the insertions, so the single and double braces of
        // the JSON stay as they are. The first march tells all, with 350 + 3,000 = 3,350 troops,
        // and aims at tile (0,0), for which AttackItem gives the city's name alone. The second
        // leaves out sender, troops and studies, so the detail page has gaps to show.
        if (attacked) GameMain.Instance.getSeed()["queue_atkinc"] = JSONParse.defaultInst().Parse($$$"""
            {"m20101": {"marchType": 4, "toCityId": {{{city}}}, "score": 7, "arrivalTime": {{{now + 700}}}, "pid": 2, "aid": 191, "cnt": 3350, "unts": {"u4": 350, "u5": 3000}, "knt": {"cbt": 5}, "tech": {"t6": 4}, "toTileX": 0, "toTileY": 0, "toTileType": 51},
             "m20102": {"marchType": 4, "toCityId": {{{city}}}, "score": 3, "arrivalTime": {{{now + 1700}}}, "toTileX": 404, "toTileY": 402, "toTileType": 30}}
            """);
        // Runs in peace too, so that the tower's list comes from the seed just settled. It must
        // follow the writing of the queue.
        Watchtower.Instance.init(GameMain.Instance.getSeed());
        // Static, and read for the next menu that opens: set it before PushMenu.
        StartPage<WatchTowerMenu>.Next.Index = page;
        MenuMgr.Instance.PushMenu("WatchTowerMenu", Building.Instance.buildingInfo(1, 14), Zoom);
    }

    [ScreenState("EmbassyMenu", "full")]
    internal static void Guests()
    {
        // The players u2 and u3 are the senders of the two marches below, by fromPlayerId 2 and 3;
        // the names come from here.
        SampleCity.Settle(
            """{"buildings": {"city0": {"pos0": ["0", "9", "0", "9001"], "pos1": ["8", "7", "1", "9002"]}}, "allianceDiplomacies": {"allianceId": 191}, "players": {"u2": {"n": "Rowena"}, "u3": {"n": "Aldwin of the Far Hills"}}}""");
        SampleCity.Read<GDS_Troop>();
        var city = GameMain.Instance.getCurCityId();
        // Allies share the queue with attackers: these marches have marchType 2, those of the
        // watchtower sample 4. Both go to the current city.
        GameMain.Instance.getSeed()["queue_atkinc"] = JSONParse.defaultInst().Parse($$$"""
            {"m20101": {"marchType": 2, "marchStatus": 2, "toCityId": {{{city}}}, "fromCityId": 201, "fromPlayerId": 2, "fromXCoord": 410, "fromYCoord": 400, "unit4Count": 500},
             "m30101": {"marchType": 2, "marchStatus": 2, "toCityId": {{{city}}}, "fromCityId": 301, "fromPlayerId": 3, "fromXCoord": 388, "fromYCoord": 421, "unit5Count": 12000}}
            """);
        Embassy.Instance.init(GameMain.Instance.getSeed());
        Halls();
    }

    [ScreenState("EmbassyMenu", "empty")]
    private static void Alone()
    {
        SampleCity.Settle("""{"buildings": {"city0": {"pos0": ["0", "9", "0", "9001"], "pos1": ["8", "7", "1", "9002"]}}}""");
        // An empty seed, so that no guests of the state above remain in the embassy.
        Embassy.Instance.init(new());
        Halls();
    }

    /// <summary>
    /// Tab 1 is the second one, the encamped allies. It can be selected only once the menu is
    /// pushed, and nothing is selected if getMenu gives no EmbassyMenu.
    /// </summary>
    private static void Halls()
    {
        MenuMgr.Instance.PushMenu("EmbassyMenu", Building.Instance.buildingInfo(1, 8), Zoom);
        (MenuMgr.Instance.getMenu("EmbassyMenu") as EmbassyMenu)?.toolBar.SelectTab(1);
    }

    [ScreenState("ScoutMenu", "full")]
    private static void Far() => Look(new((444, 402)));

    [ScreenState("ScoutMenu", "empty")]
    private static void Nowhere() => Look(null);

    /// <summary>
    /// With null the ScoutMenu falls back to (0,0), no holder and the normal strategy.
    /// </summary>
    private static void Look(MarchStart? place)
    {
        SampleCity.Settle();
        MenuMgr.Instance.PushMenu("ScoutMenu", place, Zoom);
    }

    /// <summary>
    /// The first troops can be recalled and carry the ids of their march and city; the second
    /// belong to player 2 and have no recall set.
    /// </summary>
    [ScreenState("TileTroopMenu", "full")]
    private static void SomeStandThere() => Tile(
    [
        new() { general = "3", alliance = "Rowan", from = "400,400", fromCitySequence = "1", canRecall = true, marchId = "10101", fromCityId = "101" },
        new() { general = "7", alliance = "Rowena", from = "410,400", fromCitySequence = "1", fromPlayerId = 2 },
    ]);

    [ScreenState("TileTroopMenu", "gatherers")]
    private static void Gatherers()
    {
        MarchStates.Muster();
        // The key "404_402" joins the two coordinates after it, and the menu gets the same tile
        // below. Keep all three alike.
        CollectionResourcesMgr.instance().Take("404_402", 404, 402, new() { { "amount", 42_000 }, { "level", 3 }, { "type", 1 } });
        MenuMgr.Instance.PushMenu("TileTroopMenu", new TileInfoPopUp.TileTroopMenuParam { title = "Grain (404,402)", isRoziri = true, coordX = "404", coordY = "402" }, Zoom);
        MenuMgr.Instance.getMenuAndCall("TileTroopMenu", menu => ((TileTroopMenu)menu!).roziriTroopInfo.UpdateData(JSONParse.ParseStatic(
            """{"march": {"fromCityId": 0, "knightName": "3", "toTileType": 10, "roziriCollectSpeed": "5.556", "heroRoziriSpeed": "400", "unit2Return": 60, "unit5Return": 1200}}""")!));
    }

    [ScreenState("TileTroopMenu", "empty")]
    private static void NobodyStandsThere() => Tile([]);

    /// <summary>
    /// No troops are given as an empty list, not as null. The knights' table is read before the
    /// menu opens, since the rows name generals by number.
    /// </summary>
    private static void Tile(List<Attack.TileTroopInfo> troops)
    {
        SampleCity.Settle();
        SampleCity.Read<GDS_KnightBasic>();
        MenuMgr.Instance.PushMenu("TileTroopMenu", new TileInfoPopUp.TileTroopMenuParam { title = "Rowan (404,402)", troopList = troops, coordX = "404", coordY = "402" }, Zoom);
    }
}
