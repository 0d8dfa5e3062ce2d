/*
 * Builds sample states of the outpost menu and of the great wonder popup, before the battle and
 * during it. Each state begins a SampleWar, writes its own knights, marches, units or goods into
 * the seed and the managers, and then shows the menu on the tab it is about. Data goes in before
 * the push, except where a detail page is pushed onto the movement tab that is already open.
 * Marches and rallies come from WarStates and RoomStates, so changes there show here as well.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>The outpost before the battle and in it.</summary>
internal static class OutpostStates
{
    /// <summary>
    /// Seconds since the battle began, as SampleWar.Begin takes them. With -3000 the battle is 3000
    /// seconds away: preparation began 1000 seconds ago and the match time is 2500 seconds ahead.
    /// With 1200 the battle is 20 minutes old.
    /// </summary>
    private const int Prepares = -3000, Fights = 1200;

    [ScreenState("OutpostMenu", "full")]
    private static void Deployed()
    {
        SampleWar.Begin(Prepares);
        // Read after Begin, since Begin settles the sample city that the seed and the current city
        // id are taken from.
        var (seed, city, now) = (GameMain.Instance.getSeed(), GameMain.Instance.getCurCityId(), GameMain.unixtime);
        seed["knights"] =
            JSONParse.ParseStatic("""{"city0": {"knt1": {"knightId": 1, "knightName": "3", "knightLevel": 12}, "knt2": {"knightId": 2, "knightName": "4", "knightLevel": 7}}}""")!;
        seed["buildings"] = JSONParse.ParseStatic("""{"city0": {"pos1": ["12", "30", "1", "9002"]}}""")!;
        for (var knight = 1; knight < 3; knight++)
        {
            // Knight 1 gets march 101 and knight 2 march 102. The knight ids have to match those
            // in the seed above, where both knights stand under city0.
            var record = March.Instance.addToSeed(_Global.GetString(100 + knight), now - 100, now - 10, "404", "402",
                _Global.GetString(MarchType.AVA_SENDTROOP), _Global.GetString(knight), "1", "51", "3", 0, MarchStatus.DEFENDING, 0, 0);
            // addToSeed only returns the record here; this second call passes it on to the march
            // manager under the current city.
            March.Instance.addSeedMarchObj2Mgr(city, record);
        }
        Show();
    }

    [ScreenState("OutpostMenu", "empty")]
    private static void Nobody()
    {
        SampleWar.Begin(Prepares);
        Show();
    }

    [ScreenState("OutpostMenu", "battle")]
    private static void Battle()
    {
        SampleWar.Begin(Fights);
        WarStates.March(5, AvaMarchType.ATTACK, AvaMarchStatus.OUTBOUND);
        WarStates.March(6, AvaMarchType.ATTACK, AvaMarchStatus.DEFENDING);
        WarStates.March(7, AvaMarchType.SCOUT, AvaMarchStatus.RETURNING);
        Show();
    }

    /// <summary>
    /// Rally 33 leaves in 200 seconds, so RoomStates.Rally makes it RALLYING. The detail can be
    /// pushed only after Show, because the tab is looked up in the open menu, and the march is
    /// fetched by the same id 33.
    /// </summary>
    [ScreenState("OutpostMenu", "rally")]
    private static void Rally()
    {
        SampleWar.Begin(Fights);
        RoomStates.Rally(33, "Rowan", 1, 200, 2);
        Show();
        ((OutpostMenu)MenuScreens.Menus.getMenu("OutpostMenu")!).tabControl.Items.OfType<OutpostTabTroopsMovement>().Single().PushMarchDetail(GameMain.Ava.March.GetMarchById(33)!);
    }

    [ScreenState("OutpostMenu", "no march")]
    private static void Quiet()
    {
        SampleWar.Begin(Fights);
        Show();
    }

    [ScreenState("OutpostMenu", "troops")]
    private static void Troops()
    {
        SampleHeroes.Settle();
        SampleWar.Begin(Fights);
        SampleCity.Read<GDS_KnightBasic>();
        // Put into the seed before Units.Init runs, so that it is there if Init looks for it.
        GameMain.Instance.getSeed()["avaHideTroopConfig"] = new("0|10,600|30,1200|50");
        GameMain.Ava.Units.Init();
        var there = new PBMsgAVATroop();
        // Knights 1 to 7 take the names "3" to "9" and the levels 17 to 119. Knight 2 alone is
        // Assigned, so both statuses can be seen.
        for (var knight = 1; knight <= 7; knight++)
            there.knights.Add(new() {
                knightId = knight, knightName = _Global.GetString(knight + 2), cityOrder = 1, knightLevel = knight * 17,
                knightStatus = knight == 2 ? AvaUnits.AvaGeneralStatus.Assigned : AvaUnits.AvaGeneralStatus.Idle });
        // The type id is the user's hero id less 1000, so 1101 becomes 101. Levels climb by 9 from
        // 12 to 39.
        there.heros.AddRange(new[] { 1101, 1201, 1105, 1301 }
            .Select((hero, i) => new PBMsgAVATroop.Hero { userHeroId = hero, heroId = hero - 1000, level = 12 + 9 * i, status = (int)HeroStatus.Assigned }));
        // Counts run from 12500 to 62500 and add up to 187500, the unitNum that Alliance gives
        // Rowan; its 7 knights and 4 heroes match this state too.
        for (var kind = 1; kind <= 5; kind++) there.units.Add(new() { unitId = kind, num = 12500 * kind });
        // The answer is handed in first and Update runs on it, both before the tab is shown.
        GameMain.Ava.Units.OnGetAvaUnitsOk(there);
        GameMain.Ava.Units.Update();
        Show(OutpostTab.Troop);
    }

    /// <summary>
    /// Feeds no units at all and stays in the preparation phase.
    /// </summary>
    [ScreenState("OutpostMenu", "no troops")]
    private static void NoTroops()
    {
        SampleWar.Begin(Prepares);
        Show(OutpostTab.Troop);
    }

    [ScreenState("OutpostMenu", "details")]
    private static void Details()
    {
        SampleWar.Begin(Fights);
        Show(OutpostTab.Detail);
    }

    [ScreenState("OutpostMenu", "no alliance")]
    private static void Alone()
    {
        SampleWar.Begin(Prepares);
        // Has to stay in step with Prepares: 3000 seconds ahead is the same start that
        // Begin(-3000) works out.
        var start = GameMain.unixtime + 3000;
        // Replaces the event that Begin set with one on the same schedule, but with isApply "0"
        // and no region, so the alliance has not joined. It must come after Begin, which would
        // otherwise set isApply back to "1".
        GameMain.Ava.Event.OnAvaEventOK(new() {
            actId = 12, prepareTime = start - 4000, matchTime = start - 500, startTime = start - 300, frozenTime = start,
            endTime = start + 3600, rewardTime = start + 4200, mode = "0", isApply = "0", allianceRegion = AvaEvent.NoRegion });
        Show(OutpostTab.Detail);
    }

    [ScreenState("OutpostGWWonderPopMenu", "full")]
    private static void GreatWonder()
    {
        SampleWar.Begin(Prepares);
        // Begin sets modeAva to 1, so the list has to overwrite it afterwards. The unix time falls
        // on 03:00 UTC and thus agrees with prepareTimeShow; change the two together.
        GameMain.Instance.getSeed()["modeAva"] = JSONParse.ParseStatic("""
            [{"prepareTimeUnix": "1700017200", "prepareTimeShow": "03:00 UTC", "startTimeEUShow": "03:45 UTC", "endTimeEUShow": "04:45 UTC", "startTimeNAShow": "04:15 UTC", "endTimeNAShow": "05:15 UTC"}]
            """)!;
        MenuScreens.Menus.PushMenu("OutpostGWWonderPopMenu", null, "trans_immediate");
    }

    [ScreenState("OutpostGWWonderPopMenu", "empty")]
    private static void NoGreatWonder()
    {
        SampleWar.Begin(Prepares);
        // Removed after Begin, because Begin puts modeAva into the seed each time.
        GameMain.Instance.getSeed().Remove("modeAva");
        MenuScreens.Menus.PushMenu("OutpostGWWonderPopMenu", null, "trans_immediate");
    }

    [ScreenState("OutpostMenu", "goods")]
    private static void Goods()
    {
        SampleWar.Begin(Fights);
        // The tables are read before Inventory.Init, and the items are added before the tab opens.
        SampleCity.Read<GDS_AllianceShopItem>();
        SampleCity.Read<GDS_AllianceUpgrade>();
        GameMain.Ava.Inventory.Init();
        foreach (var (item, count) in ((int, int)[])[(WarItems.Path, 5), (WarItems.Horn, 10), (WarItems.Drum, 2), (WarItems.GreatDrum, 1)]) MyItems.Instance.AddItem(item, count);
        Show(OutpostTab.Inventory);
    }

    [ScreenState("OutpostMenu", "no goods")]
    private static void NoGoods()
    {
        SampleWar.Begin(Prepares);
        Show(OutpostTab.Inventory);
    }

    /// <summary>
    /// Deployments runs before Alliance is parsed, since C# evaluates the receiver before the
    /// arguments; the menu is therefore open when the list is pushed.
    /// </summary>
    [ScreenState("OutpostMenu", "alliance")]
    private static void Members() => Deployments().PushAllianceDeployments(Alliance());

    /// <summary>
    /// Key "a1" picks the second entry, counting from a0: Marwen. The details fit that entry, with
    /// one knight, no heroes and 18000 + 7500 + 120 = 25620 units, so edit both together.
    /// </summary>
    [ScreenState("OutpostMenu", "member")]
    private static void Member() => Deployments().PushMember(JSONParse.ParseStatic("""
        {"knights": [{"knightName": "5", "knightId": 4, "knightLevel": 14, "cityOrder": 1}], "heroes": {}, "units": [{"unitId": 3, "num": 18000}, {"unitId": 5, "num": 7500}, {"unitId": 6, "num": 120}]}
        """)!, new(Alliance()["a1"]!));

    private static HashObject Alliance() => JSONParse.ParseStatic("""
        [{"userId": 1, "displayName": "Rowan", "avatarId": "2_1_3", "unitNum": 187500, "knightNum": 7, "heroNum": 4, "might": 12400000, "power": 1840000, "avatarFrameImg": "img0"},
         {"userId": 2, "displayName": "Marwen of Winter", "avatarId": "2_3_7", "unitNum": 25620, "knightNum": 1, "heroNum": 0, "might": 840000, "power": 128000, "avatarFrameImg": "img0"},
         {"userId": 3, "displayName": "Osric", "avatarId": "2_2_9", "unitNum": 1200, "knightNum": 0, "heroNum": 0, "might": 23000, "power": 4100, "avatarFrameImg": "img0"}]
        """)!;

    /// <summary>
    /// Opens the menu on its default Movement tab and returns that tab's page. Single throws unless
    /// the menu holds exactly one page of this type.
    /// </summary>
    private static OutpostTabTroopsMovement Deployments()
    {
        SampleWar.Begin(Prepares);
        Show();
        return ((OutpostMenu)MenuScreens.Menus.getMenu("OutpostMenu")!).tabControl.Items.OfType<OutpostTabTroopsMovement>().Single();
    }

    /// <summary>
    /// Wraps the tab in an OutpostVisit, the parameter that tells the menu where to open.
    /// </summary>
    private static void Show(OutpostTab tab = OutpostTab.Movement) =>
        MenuScreens.Menus.PushMenu("OutpostMenu", new OutpostVisit(tab), "trans_immediate");
}
