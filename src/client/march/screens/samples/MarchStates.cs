/*
 * Puts the march screens into sample states, each method tied to a screen and a state name by its
 * ScreenState attribute. The usual path is to settle a sample city, read the tables the screen
 * needs, give GameMain a MarchStart and push the menu. That order matters, because the managers
 * are shared and later steps use what earlier ones left there. Attack, NobodyAttacks and Muster
 * also serve as groundwork for other states, so a change to them alters those screens too.
 */
namespace Highmarch.Client;

/// <summary>The screens of marches.</summary>
internal static class MarchStates
{
    [ScreenState("MarchConfirmDialog", "full")]
    private static void Warned() => Warn("March.newUserPict10");

    /// <summary>
    /// Without a key Warn sets no content, and the dialog stays as it was pushed.
    /// </summary>
    [ScreenState("MarchConfirmDialog", "empty")]
    private static void Silent() => Warn(null);

    [ScreenState("MarchDefaultMenu", "full")]
    private static void Attack()
    {
        Muster();
        GameMain.Instance.SetMarchData(new MarchStart((404, 402), Constant.MarchType.ATTACK));
        // Takes half of what is owned but at most 3000: 1200 owned gives 600, and 65000 gives
        // 3000.
        foreach (var troop in MarchDataManager.Instance.troopList.Take(5)) troop.selectNum = Math.Min(3000, troop.owned / 2);
        // The numbers were written straight into the shared list, so the menu has to be told of
        // them.
        MenuMgr.Instance.sendNotification(Constant.Notice.SET_MARCH_TROOP, null);
    }

    [ScreenState("MarchDefaultMenu", "heroes")]
    private static void HeroesLead()
    {
        // Takes the place that Muster has in the other filled states, so the heroes come from
        // SampleHeroes.
        SampleHeroes.Settle();
        SampleCity.Read<GDS_Troop>();
        GameMain.Instance.SetMarchData(new MarchStart((404, 402), Constant.MarchType.ATTACK));
        // JoinHero wants the hero's own Id, so each number is first turned into a sample hero by
        // Of.
        foreach (var hero in (int[])[101, 201, 301]) MarchDataManager.Instance.JoinHero(SampleHeroes.Of(hero).Id);
        MenuMgr.Instance.sendNotification(Constant.Notice.SET_MARCH_TROOP, null);
    }

    [ScreenState("MarchDefaultMenu", "empty")]
    private static void NobodyAttacks()
    {
        // The plain city is used here and not Muster, whose units and knights would fill the menu.
        SampleCity.Settle();
        SampleCity.Read<GDS_Troop>();
        GameMain.Instance.SetMarchData(new MarchStart((404, 402), Constant.MarchType.ATTACK));
    }

    [ScreenState("MarchDefaultMenu", "camping")]
    private static void AllCampElsewhere()
    {
        SampleCity.Settle();
        SampleCity.Read<GDS_Troop>();
        // The march is added before SetMarchData, so that it is known when the new march is set
        // up. It belongs to the current city, stands at 396, 397 as DEFENDING, and holds 78 under
        // unit7Return.
        March.Instance.addSeedMarchObj2Mgr(GameMain.Instance.getCurCityId(), new()
        {
            { "marchId", 1 }, { "fromCityId", GameMain.Instance.getCurCityId() }, { "marchType", Constant.MarchType.ATTACK },
            { "marchStatus", Constant.MarchStatus.DEFENDING }, { "toXCoord", 396 }, { "toYCoord", 397 }, { "unit7Return", 78 },
        });
        GameMain.Instance.SetMarchData(new MarchStart((404, 402), Constant.MarchType.ATTACK));
    }

    [ScreenState("ChooseTroops", "full")]
    private static void Choosing()
    {
        // Brings a march with up to five kinds of troops already picked, so ChooseTroops opens
        // with numbers in it.
        Attack();
        MenuMgr.Instance.PushMenu("ChooseTroops", null, "trans_immediate");
    }

    [ScreenState("ChooseTroops", "heroes")]
    private static void ChoosingHeroes()
    {
        SampleHeroes.Settle();
        SampleCity.Read<GDS_Troop>();
        GameMain.Instance.SetMarchData(new MarchStart((404, 402), Constant.MarchType.ATTACK));
        MenuMgr.Instance.PushMenu("ChooseTroops", null, "trans_immediate");
    }

    [ScreenState("ChooseTroops", "a rally")]
    private static void ChoosingForARally()
    {
        Muster();
        // RallyController must know rally 7 before the march refers to it by RallyId. It is
        // waiting, with 40000 - 35500 = 4500 troops and 4 - 2 = 2 slots still free, far below the
        // 65000 that Muster gives of one kind, so the rally's limit comes into play.
        RallyController.instance.AddRally(new() { rallyId = 7, rallyStatus = 1, maxCount = 40_000, curCount = 35_500, maxSize = 4, curSize = 2 });
        GameMain.Instance.SetMarchData(new((404, 402), Constant.MarchType.JION_RALLY_ATTACK) { RallyId = 7 });
        MenuMgr.Instance.PushMenu("ChooseTroops", null, "trans_immediate");
    }

    [ScreenState("ChooseTroops", "empty")]
    private static void NobodyToChoose()
    {
        NobodyAttacks();
        MenuMgr.Instance.PushMenu("ChooseTroops", null, "trans_immediate");
    }

    [ScreenState("MarchMenu", "full")]
    private static void OnOneSheet()
    {
        Muster();
        // Null gives the menu no MarchStart, unlike the states that go through Onward.
        MenuMgr.Instance.PushMenu("MarchMenu", null, "trans_immediate");
    }

    [ScreenState("MarchMenu", "troops")]
    private static void OnOneSheetTheirTroops() => Onward(Constant.MarchType.REINFORCE, 1);

    [ScreenState("MarchMenu", "boosts")]
    private static void OnOneSheetTheirBoosts() => Onward(Constant.MarchType.ATTACK, 2);

    [ScreenState("MarchMenu", "gathering")]
    private static void OnOneSheetGathering() => Onward(Constant.MarchType.COLLECT_RESOURCE, 1);

    [ScreenState("MarchMenu", "goods")]
    private static void OnOneSheetTheirGoods() => Onward(Constant.MarchType.TRANSPORT, 1);

    /// <summary>
    /// With 0 pages the loop in Onward doesn't run, so the menu stays on its first page.
    /// </summary>
    [ScreenState("MarchMenu", "moving")]
    private static void OnOneSheetMoving() => Onward(Constant.MarchType.REASSIGN, 0);

    /// <summary>
    /// Opens MarchMenu with a march of the given type, then picks troops and presses next as often
    /// as pages says.
    /// </summary>
    private static void Onward(int type, int pages)
    {
        Muster();
        // Puts goods on the target's tile before the menu opens. The key must name the same place
        // as the MarchStart, as x_y. It is done for each type, though gathering is the one that is
        // about such goods.
        CollectionResourcesMgr.instance().Take("404_402", 404, 402, new() { { "amount", 42_000 }, { "level", 3 }, { "type", 1 } });
        MenuMgr.Instance.PushMenu("MarchMenu", new MarchStart((404, 402), type), "trans_immediate");
        // Works only after the push above, since the menu is fetched by name and taken to be
        // there.
        var menu = (MarchMenu)MenuMgr.Instance.getMenu("MarchMenu")!;
        MarchDataManager.Instance.destTilePlayer = 0;
        for (var page = 0; page < pages; page++)
        {
            // Math.Max keeps a higher number that is already chosen, so a second round doesn't
            // lower it. With 400 owned the first round gives 200 and the second leaves it at 200.
            foreach (var troop in MarchDataManager.Instance.troopList.Take(3)) troop.selectNum = Math.Max(troop.selectNum, Math.Min(3000, troop.owned / 2));
            // Tells the menu of the numbers before next is pressed, as they were set in the shared
            // list and not through the menu.
            menu.handleItemAction(Constant.Action.MARCH_TROOP_SELECT, null);
            menu.btn_next.OnClick!();
            // No frames run by themselves between two presses, so 100 steps are made here to let
            // the change of page come to its end.
            for (var i = 0; i < 100; i++) menu.FixedStep();
        }
    }

    [ScreenState("MarchMenu", "empty")]
    private static void NobodyLeads()
    {
        SampleCity.Settle();
        MenuMgr.Instance.PushMenu("MarchMenu", new MarchStart((404, 402), Constant.MarchType.REINFORCE), "trans_immediate");
    }

    /// <summary>
    /// SOON isn't a value of the game; Gatherers replaces it with a time in the future.
    /// </summary>
    [ScreenState("MarchRoziriBuffMenu", "full")]
    private static void FasterGatherers() => Gatherers("""{"items": {"i148": 3, "i149": 1}, "bonus": {"bC3000": {"bT3003": "SOON"}}}""", 1);

    [ScreenState("MarchRoziriBuffMenu", "empty")]
    private static void NothingMakesThemFaster() => Gatherers("{}", CollectionResourcesMgr.Carmot);

    private static void Gatherers(string changes, int goods)
    {
        SampleCity.Settle();
        // SOON becomes now plus 9000 seconds, two and a half hours, so the boost still runs
        // whenever the screen is shown. The city is settled again with the changes, and what
        // Settle returns fills MyItems.
        MyItems.Instance.init(SampleCity.Settle(changes.Replace("SOON", Text(GameMain.unixtime + 9000))));
        SampleCity.Read<GDS_BuffItem>();
        // Comes after the changed city and the table of boosts are in place, so that the reset
        // works from them.
        BuffAndAlert.Instance.resetBuffAndAlert();
        MenuMgr.Instance.PushMenu("MarchRoziriBuff", new CollectResourcesInfo { resourcesType = goods }, "trans_immediate");
    }

    [ScreenState("MarchTypeCon", "full")]
    private static void ToTypedPlace()
    {
        Muster();
        // Null carries no place, so the player has to give one; ToKnownPlace is its counterpart
        // with a fixed target.
        GameMain.Instance.SetMarchData(null);
    }

    [ScreenState("MarchTypeCon", "empty")]
    private static void ToKnownPlace()
    {
        Muster();
        // The place is given, but no single type: the choice is among 1, 2 and 5, with 1 as the
        // default.
        GameMain.Instance.SetMarchData(new MarchStart((404, 402)) { Types = [1, 2, 5], DefaultSelectType = 1 });
    }

    [ScreenState("SelectResource", "full")]
    private static void Loading()
    {
        Muster();
        GameMain.Instance.SetMarchData(new MarchStart((404, 402), Constant.MarchType.TRANSPORT));
        // Needs at least one kind of troops in the list, which Muster provides. SetTroopData
        // follows the change, so that the march takes in the 20000 before the goods are chosen.
        MarchDataManager.Instance.troopList[0].selectNum = 20_000;
        MarchDataManager.Instance.SetTroopData(MarchDataManager.Instance.troopList);
        MenuMgr.Instance.PushMenu("SelectResource", null, "trans_immediate");
    }

    [ScreenState("SelectResource", "empty")]
    private static void NothingToLoad()
    {
        Muster();
        GameMain.Instance.SetMarchData(new MarchStart((404, 402), Constant.MarchType.TRANSPORT));
        // Emptied after SetMarchData, so that nothing set up there can fill it again, and before
        // the menu is pushed.
        MarchDataManager.Instance.resourceList = [];
        MenuMgr.Instance.PushMenu("SelectResource", null, "trans_immediate");
    }

    [ScreenState("MarchBoostComplex", "empty")]
    private static void NoBoosts()
    {
        NobodyAttacks();
        MenuMgr.Instance.PushMenu("MarchBoostComplex", null, "trans_immediate");
    }

    [ScreenState("AddMarchSizePopup", "empty")]
    private static void NoMoreRoom()
    {
        NobodyAttacks();
        MenuMgr.Instance.PushMenu("AddMarchSizePopup", null, "trans_immediate");
    }

    [ScreenState("AddMrachMaxMenu", "empty")]
    private static void NothingMoves()
    {
        SampleCity.Settle();
        MenuMgr.Instance.PushMenu("AddMrachMaxMenu", null, "trans_immediate");
    }

    [ScreenState("MarchSaveMenu", "empty")]
    private static void NothingToKeep()
    {
        SampleCity.Settle();
        MenuMgr.Instance.PushMenu("MarchSaveMenu", null, "trans_immediate");
    }

    [ScreenState("MarchBoostComplex", "full")]
    private static void Boosts()
    {
        Attack();
        MenuMgr.Instance.PushMenu("MarchBoostComplex", null, "trans_immediate");
    }

    /// <summary>What a rank does for the old road; one boost still lasts.</summary>
    [ScreenState("MarchBoostComplex", "campaign")]
    private static void BoostsOfTheRoad()
    {
        Attack();
        SampleCity.Read<GDS_Vip>();
        // The seed is changed after Attack, whose Muster settles the city anew, and before the
        // push, so that the menu meets the rank and the bonus.
        var seed = GameMain.Instance.getSeed();
        seed["vipOpened"] = new(1);
        seed["vip"] = JSONParse.ParseStatic("""{"vipLevel": 5, "returnTroopLeft": 3}""")!;
        // In a string with two dollar signs only doubled braces are filled in. The space between
        // the last two closing braces is needed, because side by side they would be read as the
        // end of a filled part. The bonus ends 4000 seconds from now, so it is still running.
        seed["bonus"] = JSONParse.ParseStatic($$"""{"bC2600": {"bT2601": "{{GameMain.unixtime + 4000}}"} }""")!;
        // Attack has set up an ATTACK march, so the type is changed only now, just before the menu
        // opens.
        MarchDataManager.Instance.march_type = Constant.MarchType.PVE;
        MenuMgr.Instance.PushMenu("MarchBoostComplex", null, "trans_immediate");
    }

    [ScreenState("AddMarchSizePopup", "full")]
    private static void MoreRoom()
    {
        Attack();
        // Passes the list of boosts that the empty state leaves out by giving null.
        MenuMgr.Instance.PushMenu("AddMarchSizePopup", AddMarchSizeData.getInstance().BuffItemList, "trans_immediate");
    }

    [ScreenState("AddMrachMaxMenu", "full")]
    private static void MuchMoreRoom()
    {
        Muster();
        MenuMgr.Instance.PushMenu("AddMrachMaxMenu", new AddMrachMaxMenu.Argument(20_000_000, 0, 35_000_000, "2/3"), "trans_immediate");
    }

    [ScreenState("MarchSaveMenu", "full")]
    private static void Keeping()
    {
        Attack();
        // Attack comes first, so the list to be kept holds chosen numbers.
        MenuMgr.Instance.PushMenu("MarchSaveMenu", new MarchSaveMenu.Argument(2, MarchPreset.Current, MarchDataManager.Instance.troopList), "trans_immediate");
    }

    /// <summary>
    /// The common ground of the filled states: a city with six kinds of troops, two knights and
    /// three buildings. It opens no menu, so callers can still change the data or choose the march.
    /// </summary>
    internal static void Muster()
    {
        SampleCity.Settle("""
            {"vip": {"marchPreset": 3}, "units": {"city0": {"unt2": 400, "unt4": 1200, "unt5": 65000, "unt6": 900, "unt7": 350, "unt8": 20}},
             "knights": {"city0": {"knt1": {"knightId": 1, "knightName": "3", "knightStatus": 1, "knightLevel": 12, "experience": 1400}, "knt2": {"knightId": 2, "knightName": "4", "knightStatus": 1, "knightLevel": 7, "experience": 520}}},
             "buildings": {"city0": {"pos0": ["0", "6", "0", "9001"], "pos1": ["12", "9", "1", "9002"], "pos2": ["7", "4", "2", "9003"]}}}
            """);
        SampleCity.Read<GDS_Troop>();
        SampleCity.Read<GDS_KnightBasic>();
        // Comes last, because it is given the seed that Settle has changed and the troop table
        // should be read by then.
        Barracks.Instance.init(GameMain.Instance.getSeed());
    }

    private static void Warn(string? key)
    {
        SampleCity.Settle();
        MenuMgr.Instance.PushMenu("MarchConfirmDialog", null, "trans_immediate");
        // The dialog must have been pushed already for its content to be set.
        if (key != null) MenuMgr.Instance.getMenuAndCall("MarchConfirmDialog", menu => ((MarchConfirmDialog)menu!).SetContent(Datas.getArString(key), null));
    }
}
