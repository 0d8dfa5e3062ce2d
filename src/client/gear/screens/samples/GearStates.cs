using System.Globalization;

namespace Highmarch.Client;

/// <summary>The gear of knights: some pieces worn, many in the store.</summary>
internal static class GearStates
{
    [ScreenState("GearMenu", "full")]
    private static void Dressed() => Open(42);

    [ScreenState("GearMenu", "empty")]
    private static void Bare() => Open(0);

    [ScreenState("GearMenu", "a piece")]
    private static void Piece()
    {
        Open(42);
        MenuScreens.Menus.getMenuAndCall("GearMenu", menu => ((GearMenu)menu!).equipment.ShowTip(GearItems.Instance!.CreateKnightArmItem(GearManager.Instance.GetKnight(1)!.GetArm(1))!));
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
        SampleCity.Read<GDS_Gear>();
        SampleCity.Read<GDS_GearSkill>();
        SampleCity.Read<GDS_GearAdvance>();
        SampleCity.Read<GDS_Troop>();
        var list = string.Join(',', Enumerable.Range(0, pieces).Select(at => Node(at, at % 6 + 1, at / 6 + 1)));
        GearManager.Instance.GearWeaponry.Clear();
        GearNet.Instance.getArmsListOK(JSONParse.ParseStatic($"{{\"capacity\": 60, \"gearList\": {{{list}}}}}")!);
    }

    private static string Node(int at, int category, int set)
    {
        var worn = set == 3 && category != 4;
        return string.Create(CultureInfo.InvariantCulture, $$$"""
            "g{{{at}}}": {"uid": {{{5000 + at}}}, "gid": {{{category * 1000000 + set}}}, "t": {{{category}}}, "r": {{{set}}}, "ls": {{{at % 5}}}, "cl": {{{set * 3}}}, "te": 40, "tier": {{{1 + at % 5}}}, "star": {{{at % 4}}},
             "knight": {{{(worn ? 1 : -1)}}}, "status": {{{(worn ? 1 : 0)}}}, "setid": "{{{(category == 6 ? 0 : set)}}}", "threesetattribute": "1_500:5_300", "fivesetattribute": "1_700",
             "s": {"a0": {"i": {{{GameMain.GdsManager.GetGds<GDS_Gear>()!.GetItemById(category * 1000000 + set)!.skill.Split('*')[0]}}}, "p": 1, "s": 0}, "a1": {"i": 20000000, "p": 2, "s": 0} } }
            """);
    }
}
