/*
 * Fills the game's gear data with made-up pieces and opens gear screens on them, so that a screen
 * can be seen full, crowded or empty. Each method marked with ScreenState names its menu and
 * state, and reaches Settle directly or through Open, Push or OpenSmith. Settle writes the pieces
 * as JSON text and hands it to GearNet's list handler, which fills the shared GearManager. The
 * menu is pushed after that, because it reads the shared data when it opens. Changes to a menu
 * that is already open come last, through getMenuAndCall.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>The gear of knights: some pieces worn, many in the store.</summary>
internal static class GearStates
{
    /// <summary>
    /// 42 is six categories times seven sets, so each pair occurs once.
    /// </summary>
    [ScreenState("GearMenu", "full")]
    private static void Dressed() => Open(42);

    /// <summary>
    /// The 42 pairs repeat here, but the uids stay distinct, from 5000 to 5199. The count goes well
    /// past the capacity of 60 that Settle tells.
    /// </summary>
    [ScreenState("GearMenu", "two hundred pieces")]
    private static void Many() => Open(200);

    [ScreenState("GearMenu", "empty")]
    private static void Bare() => Open(0);

    [ScreenState("GearMenu", "a piece")]
    private static void Piece()
    {
        Open(42);
        // Taken after Open, since Settle replaces the pieces. It relies on the first knight
        // wearing something, which needs more than the twelve pieces of the first two sets.
        var sword = GearManager.Instance.GetKnight(1)!.GetArm(1)!;
        (sword.KnightID, sword.KnightName, sword.CityId) = (1, "1", 1);
        MenuScreens.Menus.getMenuAndCall("GearMenu", menu => ((GearMenu)menu!).equipment.ShowTip(GearItems.Instance!.CreateKnightArmItem(sword)!));
    }

    [ScreenState("GearMenu", "knights")]
    private static void Knights()
    {
        Open(42);
        MenuScreens.Menus.getMenuAndCall("GearMenu", menu => ((GearMenu)menu!).tabControl.toolBar.selectedIndex = 1);
    }

    [ScreenState("GearShareMenu", "full")]
    private static void Picture()
    {
        Push("GearShareMenu", 42, "");
        MenuScreens.Menus.getMenuAndCall("GearShareMenu", menu => GearManager.Instance.SetImage(((GearShareMenu)menu!).sharePhoto, "body"));
    }

    [ScreenState("GearShareMenu", "empty")]
    private static void NoPicture() => Push("GearShareMenu", 0, "");

    [ScreenState("KnightInformationPopMenu", "full")]
    private static void Knight() => Push("KnightInformationPopMenu", 42, "1");

    [ScreenState("KnightInformationPopMenu", "empty")]
    private static void BareKnight() => Push("KnightInformationPopMenu", 0, "3");

    [ScreenState("OtherKnightInfomationPopMenu", "full")]
    private static void Stranger()
    {
        // Push can't serve here: its argument would be worked out before it calls Settle, and this
        // one is calculated from the arms that Settle gives to the knight.
        Settle(42);
        var gear = GearReport.Instance;
        MenuMgr.Instance.PushMenu("OtherKnightInfomationPopMenu",
            new GeneralInfoVO { knightName = "4", cityOrder = 2, knightLevel = 30, gearTroopItemDatas = gear.Format(gear.Calculate(GearManager.Instance.GetKnight(1)!.Arms))! },
            "trans_immediate");
    }

    [ScreenState("OtherKnightInfomationPopMenu", "empty")]
    private static void BareStranger() => Push("OtherKnightInfomationPopMenu", 0, new GeneralInfoVO { knightName = "4", cityOrder = 2, knightLevel = 30 });

    [ScreenState("BlackSmithMenu", "full")]
    private static void Smith() => OpenSmith(42);

    [ScreenState("BlackSmithMenu", "empty")]
    private static void EmptySmith() => OpenSmith(0);

    private static void OpenSmith(int pieces)
    {
        Settle(pieces);
        // Page 1 is the equipment tab of BlackSmithMenu, so the menu opens on the gear and not on
        // the building.
        MenuMgr.Instance.PushMenu("BlackSmithMenu", new BuildingPage(Building.Instance.buildingInfo(5, Constant.Building.BLACKSMITH), 1), "trans_immediate");
    }

    private static void Push(string menu, int pieces, object param)
    {
        Settle(pieces);
        MenuMgr.Instance.PushMenu(menu, param, "trans_immediate");
    }

    private static void Open(int pieces)
    {
        Settle(pieces);
        MenuMgr.Instance.PushMenu("GearMenu", new object[] { 1, "back" }, "trans_immediate");
    }

    /// <summary>A piece of each set and category; the first knight wears the third set and a ring.</summary>
    internal static void Settle(int pieces)
    {
        KnightStates.Settle();
        // Node and Skills look pieces up in GDS_Gear without a null check, so the tables are read
        // before the list is made.
        SampleCity.Read<GDS_Gear>();
        SampleCity.Read<GDS_GearSkill>();
        SampleCity.Read<GDS_GearAdvance>();
        SampleCity.Read<GDS_Troop>();
        // The category changes with each piece, the set after every six. Number 0 is category 1 of
        // set 1, number 8 is category 3 of set 2, and number 42 starts again at category 1 of set
        // 1. With no pieces the text is empty and gearList becomes an empty object.
        var list = string.Join(',', Enumerable.Range(0, pieces).Select(at => Node(at, at % 6 + 1, at / 6 % 7 + 1)));
        GearManager.Instance.GearWeaponry.Clear();
        GearNet.Instance.getArmsListOK(JSONParse.ParseStatic($"{{\"capacity\": 60, \"gearList\": {{{list}}}}}")!);
    }

    private static string Node(int at, int category, int set)
    {
        // Of 42 pieces, numbers 12, 13, 14, 16 and 17 are worn; number 15 has category 4 and stays
        // in the store.
        var worn = set == 3 && category != 4;
        // Three braces insert a value and a fourth stays in the text as JSON. Number 14 becomes
        // uid 5014, gid 3000003, "ls" 4, tier 5 and star 2, worn by knight 1.
        return string.Create(CultureInfo.InvariantCulture, $$$"""
            "g{{{at}}}": {"uid": {{{5000 + at}}}, "gid": {{{category * 1000000 + set}}}, "t": {{{category}}}, "r": {{{set}}}, "ls": {{{at % 5}}}, "cl": {{{set * 3}}}, "te": 40, "ce": {{{GameMain.GdsManager.GetGds<GDS_Gear>()!.GetExperence(category * 1000000 + set, at % 5)}}}, "tier": {{{1 + at % 5}}}, "star": {{{at % 4}}},
             "knight": {{{(worn ? 1 : -1)}}}, "status": {{{(worn ? 1 : 0)}}}, "setid": "{{{(category == 6 ? 0 : set)}}}", "threesetattribute": "1_500:5_300", "fivesetattribute": "1_700",
             "s": {{{{Skills(category * 1000000 + set)}}}} }
            """);
    }

    /// <summary>Four places; those without a skill are told, too.</summary>
    private static string Skills(int kind)
    {
        var skills = GameMain.GdsManager.GetGds<GDS_Gear>()!.GetItemById(kind)!.skill.Split('*');
        // A table entry with two skills fills a0 and a1, while a2 and a3 get 20000000. Skills
        // after the fourth are left out.
        return string.Join(", ", Enumerable.Range(0, 4).Select(at => $$"""  "a{{at}}": {"i": {{(at < skills.Length ? skills[at] : "20000000")}}, "p": {{at + 1}}, "s": 0}"""));
    }
}
