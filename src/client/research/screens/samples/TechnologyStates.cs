using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The technology building, with some technologies worked out and one that is being raised.</summary>
internal static class TechnologyStates
{
    private const string Building23 = "TechnologyTreeBuilding";

    private const string Learned = """
        {"buildings": {"city0": {"pos0": ["0", "23", "0", "9001"], "pos37": ["23", "6", "37", "9007"]}},
         "technology": {"tech1019": 5, "tech1020": 4, "tech1022": 2, "tech1021": 3, "tech1046": 0, "tech1026": 0, "tech1023": 1, "tech1041": 3, "tech1027": 0, "tech1039": 0, "tech1040": 0, "tech1048": 0,
            "tech1031": 4, "tech1028": 3, "tech1032": 0, "tech1034": 3, "tech1029": 1, "tech1037": 0, "tech1033": 2, "tech1035": 0, "tech1030": 0, "tech1036": 0}}
        """;

    [ScreenState(Building23, "full")]
    private static void War() => Open(Learned, 1, 1);

    [ScreenState(Building23, "trade")]
    private static void Trade() => Open(Learned, 1, 2);

    [ScreenState(Building23, "building")]
    private static void House() => Open(Learned, 0, 1);

    [ScreenState(Building23, "empty")]
    private static void Nothing() => Open("""{"technology": {}}""", 1, 1);

    /// <summary>The technologies as a ruler might have them; one is being raised.</summary>
    internal static void Learn(string changes)
    {
        var seed = SampleCity.Settle(changes);
        foreach (var table in (NewGDS[])[GameMain.GdsManager.GetGds<GDS_Technology>()!, GameMain.GdsManager.GetGds<GDS_TechnologyShow>()!])
            table.Read(File.ReadAllText(Path.Combine(Folders.Content, "tables", table.FileName + ".tsv")));
        var now = GameMain.unixtime;
        seed.Make("queue_technology").Table = JSONParse.ParseStatic($$"""{"city0":[[1022,3,{{now - 900}},{{now + 4000}},0,4900,0,0,0]]}""")!.Table;
        Technology.Instance.init(seed);
    }

    private static void Open(string changes, int tab, int tree)
    {
        Learn(changes);
        MenuScreens.Menus.PushMenu(Building23, Building.Instance.buildingInfo(37, 23), "trans_immediate");
        MenuScreens.Menus.getMenuAndCall(Building23, menu =>
        {
            if (menu is not TechnologyTreeBuilding building) return;
            building.toolBar.selectedIndex = tab;
            if (tab == 1 && tree > 1) building.technologySkillPanel.updateData(tree);
        });
    }
}
