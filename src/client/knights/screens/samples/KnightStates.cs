/*
 * Prepares sample screens of the knights' menus, one method for each pair of menu and state named
 * in a ScreenState attribute. Each of them first runs Settle, directly or through Open or Push,
 * which builds a seed and fills the managers from it, and then pushes its menu. A state differs
 * from the common city by a small JSON tree, whose top-level keys replace those of Knights and
 * Settings. The states of SelectKnight also run March, which relies on Settle having run.
 */
namespace Highmarch.Client;

/// <summary>The knights' hall and all that is done there, in a city with knights of every kind.</summary>
internal static class KnightStates
{
    /// <summary>
    /// The knights differ on purpose-relevant fields: 1 has a promotionTier, 2 has legendKnightType
    /// 1, 3 has another knightStatus, 5 is locked, and 4 has a given name with "&lt;b&gt;" in it,
    /// which must show as plain text. Knights 4 and 1 hold posts, and the id "0" marks a vacant
    /// one.
    /// </summary>
    private const string Hall = "GeneralMenu", Knights = """
        {"knights": {"city0": {
            "knt1": {"knightId": 1, "cityId": 0, "knightName": "1", "knightLevel": 160, "experience": 409000, "knightStatus": 1, "knightLocked": 0, "promotionTier": 150, "legendKnightType": 0, "knightRemark": "", "knightEnergy": 99},
            "knt2": {"knightId": 2, "cityId": 0, "knightName": "2", "knightLevel": 100, "experience": 99400, "knightStatus": 1, "knightLocked": 0, "promotionTier": 0, "legendKnightType": 1, "knightRemark": "", "knightEnergy": 99},
            "knt3": {"knightId": 3, "cityId": 0, "knightName": "3", "knightLevel": 34, "experience": 11800, "knightStatus": 10, "knightLocked": 0, "promotionTier": 0, "legendKnightType": 0, "knightRemark": "", "knightEnergy": 99},
            "knt4": {"knightId": 4, "cityId": 0, "knightName": "4", "knightLevel": 21, "experience": 4321, "knightStatus": 1, "knightLocked": 0, "promotionTier": 0, "legendKnightType": 0, "knightRemark": "Ada the <b>Bold", "knightEnergy": 99},
            "knt5": {"knightId": 5, "cityId": 0, "knightName": "5", "knightLevel": 12, "experience": 1400, "knightStatus": 1, "knightLocked": 1, "promotionTier": 0, "legendKnightType": 0, "knightRemark": "", "knightEnergy": 99},
            "knt6": {"knightId": 6, "cityId": 0, "knightName": "6", "knightLevel": 3, "experience": 90, "knightStatus": 1, "knightLocked": 0, "promotionTier": 0, "legendKnightType": 0, "knightRemark": "", "knightEnergy": 99}}},
         "leaders": {"city0": {"politicsKnightId": "4", "combatKnightId": "0", "intelligenceKnightId": "0", "resourcefulnessKnightId": "1", "defenseKnightId": "0"}},
         "items": {"i361": 12, "i363": 1, "i2201": 3, "i2300": 2, "i6051": 4, "i6052": 70}}
        """;

    /// <summary>
    /// Handed to SampleCity.Settle before the other trees are laid over it, so a change with
    /// "serverSetting" replaces that whole object.
    /// </summary>
    private const string Settings =
        """{"serverSetting": {"limitLevel": 350, "KnightDefaultStartLevel": 100}, "buildings": {"city0": {"pos0": ["0", "9", "0", "9001"], "pos4": ["7", "6", "4", "9005"], "pos5": ["15", "4", "5", "9006"]}}}""";

    [ScreenState(Hall, "full")]
    private static void Company() => Open(1);

    /// <summary>
    /// Replaces only "knights"; the leaders and items of the common city stay.
    /// </summary>
    [ScreenState(Hall, "empty")]
    private static void Nobody() => Open(1, """{"knights": {"city0": {}}}""");

    [ScreenState(Hall, "one knight")]
    private static void Alone() =>
        Open(1,
            """{"knights": {"city0": {"knt6": {"knightId": 6, "cityId": 0, "knightName": "6", "knightLevel": 3, "experience": 90, "knightStatus": 1, "knightLocked": 0, "promotionTier": 0, "knightRemark": ""}}}}""");

    /// <summary>
    /// Knight 5 alone, the one with knightLocked 1.
    /// </summary>
    [ScreenState(Hall, "captive")]
    private static void Captive() =>
        Open(1,
            """{"knights": {"city0": {"knt5": {"knightId": 5, "cityId": 0, "knightName": "5", "knightLevel": 12, "experience": 1400, "knightStatus": 1, "knightLocked": 1, "promotionTier": 0, "knightRemark": ""}}}}""");

    [ScreenState(Hall, "posts")]
    private static void Posts() => Open(2);

    [ScreenState(Hall, "building")]
    private static void House() => Open(0);

    [ScreenState("AssignGeneralMenu", "full")]
    private static void Candidates() => Push("AssignGeneralMenu", new AssignGeneralMenu.Argument("Master of Arms", 13));

    [ScreenState("AssignGeneralMenu", "empty")]
    private static void NoCandidates() => Push("AssignGeneralMenu", new AssignGeneralMenu.Argument("Master of Arms", 13), """{"knights": {"city0": {}}}""");

    /// <summary>
    /// Knight 4 has a given name, so the field begins with it.
    /// </summary>
    [ScreenState("RenameKnightMenu", "full")]
    private static void Renamed() => Push("RenameKnightMenu", 4);

    /// <summary>
    /// Knight 3 has an empty knightRemark, so the field begins empty.
    /// </summary>
    [ScreenState("RenameKnightMenu", "empty")]
    private static void Nameless() => Push("RenameKnightMenu", 3);

    /// <summary>
    /// Gives 20 of i6051 where the common city has 4. As "items" is replaced whole, the other items
    /// are gone.
    /// </summary>
    [ScreenState("KnightPromoteMenu", "full")]
    private static void Ready() => Push("KnightPromoteMenu", 2, """{"items": {"i6051": 20}}""");

    /// <summary>
    /// The same knight with the common stock, so 4 of i6051.
    /// </summary>
    [ScreenState("KnightPromoteMenu", "empty")]
    private static void Unready() => Push("KnightPromoteMenu", 2);

    [ScreenState("GenExpBoostMenu", "full")]
    private static void Lessons() => Push("GenExpBoostMenu", 1);

    /// <summary>
    /// KnightDefaultStartLevel is repeated because the change replaces all of "serverSetting", not
    /// just limitLevel.
    /// </summary>
    [ScreenState("GenExpBoostMenu", "empty")]
    private static void NoLessons() => Push("GenExpBoostMenu", 3, """{"serverSetting": {"limitLevel": 1, "KnightDefaultStartLevel": 100}, "items": {}}""");

    /// <summary>
    /// Item 2300, of which the common city has 2, for knight 1.
    /// </summary>
    [ScreenState("KnightMulitItemExpBoostMenu", "full")]
    private static void OfRank() => Push("KnightMulitItemExpBoostMenu", new KnightMulitItemExpBoostMenu.Argument(1, 2300));

    /// <summary>
    /// Knight id 0 stands for nobody, though there are 12 of item 361.
    /// </summary>
    [ScreenState("KnightMulitItemExpBoostMenu", "empty")]
    private static void OfNobody() => Push("KnightMulitItemExpBoostMenu", new KnightMulitItemExpBoostMenu.Argument(0, 361));

    [ScreenState("KnightLevelMax", "full")]
    private static void Full()
    {
        Settle();
        // This menu takes the Knight itself, not his id. Push would not do, as its argument would
        // be looked up before Settle has filled GearKnights.
        MenuMgr.Instance.PushMenu("KnightLevelMax", GearManager.Instance.GearKnights.GetKnight(2), "trans_immediate");
    }

    [ScreenState("KnightLevelMax", "empty")]
    private static void NobodyIsFull()
    {
        Settle();
        MenuMgr.Instance.PushMenu("KnightLevelMax", null, "trans_immediate");
    }

    [ScreenState("SelectKnight", "full")]
    private static void Choosing()
    {
        Settle();
        March();
    }

    [ScreenState("SelectKnight", "empty")]
    private static void NobodyToChoose()
    {
        Settle("""{"knights": {"city0": {}}}""");
        March();
    }

    private static void March()
    {
        // Settle reads only the knights' tables, so the table of troops is read here, ahead of
        // Barracks.
        SampleCity.Read<GDS_Troop>();
        Barracks.Instance.init(GameMain.Instance.getSeed());
        MarchDataManager.Instance.PrepareData(null);
        // Must follow PrepareData, so that the choice comes from the prepared list. Without
        // knights it is null, and the next line then marks nobody.
        MarchDataManager.Instance.item_general_data = MarchDataManager.Instance.generalList.FirstOrDefault();
        MarchDataManager.Instance.item_general_data?.selected = true;
        MenuMgr.Instance.PushMenu("SelectKnight", null, "trans_immediate");
    }

    /// <summary>
    /// The states use tab 0 for the building, 1 for the knights and 2 for the posts. LastTab is set
    /// before the push, so that the hall can open on it.
    /// </summary>
    private static void Open(int tab, string changes = "{}")
    {
        Settle(changes);
        General.Instance.LastTab = tab;
        MenuMgr.Instance.PushMenu(Hall, Building.Instance.buildingInfo(4, Constant.Building.GENERALS_QUARTERS), "trans_immediate");
    }

    /// <summary>
    /// The caller evaluates param before Settle runs, so it must be an id or a plain argument, not
    /// something looked up in a manager.
    /// </summary>
    private static void Push(string menu, object param, string changes = "{}")
    {
        Settle(changes);
        MenuMgr.Instance.PushMenu(menu, param, "trans_immediate");
    }

    /// <summary>A sample state of the player's. Each change goes over the last.</summary>
    internal static HashObject Settle(string changes = "{}")
    {
        var seed = SampleCity.Settle(Settings);
        // Later trees win, key by key at the top level and without merging below it. A change of
        // {"items": {"i6051": 20}} keeps the knights and leaders but drops i361, and the default
        // "{}" changes nothing.
        foreach (var tree in (string[])[Knights, changes])
            foreach (var (key, node) in JSONParse.ParseStatic(tree)!) seed[key] = node;
        SampleCity.Read<GDS_KnightBasic>();
        SampleCity.Read<GDS_KnightTraining>();
        SampleCity.Read<GDS_KnightLevelUpItems>();
        Knight.SetStarStartLevel(100);
        Building.Instance.init(seed);
        Resource.Instance.init(seed);
        MyItems.Instance.init(seed);
        // Cleared before parsing, so that no knight of an earlier state can stay in the list, as
        // in "empty" after "full".
        GearManager.Instance.GearKnights.Clear();
        GearManager.Instance.GearKnights.Parse(seed);
        return seed;
    }
}
