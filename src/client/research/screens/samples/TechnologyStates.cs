/*
 * Puts the technology screens into sample states. A method with a ScreenState attribute picks the
 * data and hands it to Open, for the building with its trees, or to Raise, for the sheet of one
 * technology. Both first fill the seed that GameMain holds, then have Technology read it, and push
 * the menu last, because the screens take their values from Technology. Learn supplies the levels,
 * the tables and a running job; Settle builds on it with full stores and further changes.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The technology building, with some technologies worked out and one that is being raised.</summary>
internal static class TechnologyStates
{
    /// <summary>
    /// Free replaces the queue that Learn fills, so that nothing is being raised; a state that
    /// passes "{}" instead keeps technology 1022 running.
    /// </summary>
    private const string Building23 = "TechnologyTreeBuilding", Upgrade = "TechnologyUpgrate", Free = """{"queue_technology": {}}""";

    /// <summary>
    /// Position 37 holds building 23, the same pair that Open asks buildingInfo for, so the two
    /// must change together. Technology 1022 stands at 2 here, which fits the queue entry for 3 in
    /// Learn.
    /// </summary>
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

    /// <summary>
    /// The levels are gone, but Learn still puts 1022 into the queue.
    /// </summary>
    [ScreenState(Building23, "empty")]
    private static void Nothing() => Open("""{"technology": {}}""", 1, 1);

    [ScreenState(Upgrade, "full")]
    private static void Ready() => Raise(Free, 1020);

    /// <summary>
    /// No technology has the id 0, so the menu is pushed without one and shows its empty sheet.
    /// </summary>
    [ScreenState(Upgrade, "empty")]
    private static void NoTechnology() => Raise(Free, 0);

    [ScreenState(Upgrade, "never raised")]
    private static void Unknown() => Raise(Free, 1046, """{"tech1022": 3}""");

    [ScreenState(Upgrade, "being raised")]
    private static void Running() => Raise("{}", 1022);

    /// <summary>
    /// The sheet is about 1020 while the queue still holds 1022.
    /// </summary>
    [ScreenState(Upgrade, "another is being raised")]
    private static void Busy() => Raise("{}", 1020);

    [ScreenState(Upgrade, "time saved")]
    private static void Saved() => Raise(Free, 1020, """{"tech1036": 4}""");

    [ScreenState(Upgrade, "resources missing")]
    private static void Poor() => Raise(Free, 1020, "{}", """{"resources": {"city0": {"rec1": [0, 0, 0, 0], "rec2": [0, 0, 0, 0], "rec3": [0, 0, 0, 0], "rec4": [0, 0, 0, 0]}}}""");

    [ScreenState(Upgrade, "locked")]
    private static void Locked() => Raise(Free, 1048);

    [ScreenState(Upgrade, "highest level")]
    private static void Top() => Raise(Free, 1020, """{"tech1020": 20}""");

    private static void Raise(string queue, int skill, string levels = "{}", string changes = "{}")
    {
        Settle(queue, changes);
        // Levels are merged one by one, because a "technology" change given to Settle would
        // replace the whole table. With {"tech1020": 20} the other levels stay as Learned has
        // them. Technology has read the seed in Settle by then, so it must read it again below.
        foreach (var (key, node) in JSONParse.ParseStatic(levels)!) GameMain.Instance.getSeed()["technology"]![key] = node;
        Technology.Instance.init(GameMain.Instance.getSeed());
        MenuScreens.Menus.PushMenu(Upgrade, Technology.Instance.GetTechnologySkillById(skill), "trans_immediate");
    }

    /// <summary>A sample state with some technologies and full stores; each change goes over the last.</summary>
    internal static void Settle(params ReadOnlySpan<string> changes)
    {
        Learn(Learned);
        Fill();
        var seed = GameMain.Instance.getSeed();
        // A change replaces a whole top-level key and is not merged into it: one with "resources"
        // drops the stores from Fill, and of two with the same key the later wins. The init calls
        // follow the loop so that they read the final seed.
        foreach (var change in changes)
            foreach (var (key, node) in JSONParse.ParseStatic(change)!) seed[key] = node;
        Resource.Instance.init(seed);
        Player.Instance.init(seed);
        Technology.Instance.init(seed);
    }

    private static void Fill()
    {
        var stores = GameMain.Instance.getSeed().Make("resources", "city0");
        for (var resource = 1; resource <= 4; resource++) stores.Make("rec" + resource, "a0").Value = 900_000_000L;
    }

    /// <summary>The technologies as a ruler might have them; one is being raised.</summary>
    internal static void Learn(string changes)
    {
        var seed = SampleCity.Settle(changes);
        // The tables are read from the content folder before Technology.init, so a missing file
        // stops the sample here.
        foreach (var table in (NewGDS[])[GameMain.GdsManager.GetGds<GDS_Technology>()!, GameMain.GdsManager.GetGds<GDS_TechnologyShow>()!])
            table.Read(File.ReadAllText(Path.Combine(Folders.Content, "tables", table.FileName + ".tsv")));
        var now = GameMain.unixtime;
        // The job began 900 seconds ago and ends in 4000, which makes the 4900 in the entry;
        // change the three together.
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
            // Tree 1 is left to the building's own tab handler, which shows the tree that the
            // sub-tab has selected; for tree 2 the page is told directly.
            if (tab == 1 && tree > 1) building.technologySkillPanel.updateData(tree);
        });
    }
}
