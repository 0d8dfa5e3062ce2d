/*
 * Opens the castle, the storehouse and the list of resources in sample states. Open settles the
 * city, lets Dress load the skins and then pushes the screen. Tab builds on it for the pages of
 * the castle: it selects one and runs an optional further step on the menu. Whatever a state
 * writes into the seed by itself comes after Open, since Open settles the city.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The castle, the storehouse and the list of what the city has.</summary>
internal static class CastleStates
{
    private const string Castle = "NewCastleMenu", Store = "StoreHouseMenu", Resources = "ResourceMenu";

    /// <summary>
    /// Used by the full list of resources and by the states that go through Tab; the plain castle
    /// and storehouse states do without it.
    /// </summary>
    private const string Boosted = """
        {"bonus": {"bC1100": {"bT1101": 99999999999}, "bC1000": {"bT1001": 99999999999}}, "tech": {"tch1": 5, "tch2": 2},
         "resources": {"city0": {"rec1": [90000000, 1800000000, 1000, 2600], "rec2": [90000000, 1800000000, 1000, 0], "rec3": [60000000, 1800000000, 500, 0], "rec4": [45000000, 1800000000, 500, 0]}}}
        """;

    [ScreenState(Resources, "full")]
    private static void All()
    {
        Open(Resources, Boosted, null);
        // Both ends are counted from the present clock, so the time left is the same whenever the
        // state is opened.
        foreach (var (place, left) in new[] { ("a4", 3 * Hour), ("a5", 28_000) })
            GameMain.Instance.getSeed().Make("citystats", "city0", "pop", place).Value = GameMain.unixtime + left;
    }

    [ScreenState(Resources, "empty")]
    private static void Nothing() => Open(Resources, """{"resources": {}, "citystats": {}}""", null);

    [ScreenState(Store, "full")]
    internal static void Storehouse() => Open(Store, "{}", 4);

    [ScreenState(Store, "treasures")]
    private static void Treasures()
    {
        Open(Store, """{"openSurvey": true, "items": {"i3111": 2, "i3113": 1}}""", 4);
        MenuScreens.Menus.getMenuAndCall(Store, menu => (menu as StoreHouseMenu)?.toolBar.selectedIndex = 1);
    }

    /// <summary>
    /// The null slot makes Open push the screen without a building.
    /// </summary>
    [ScreenState(Store, "empty")]
    private static void NoStorehouse() => Open(Store, "{}", null);

    [ScreenState(Castle, "full")]
    internal static void Details() => Open(Castle, "{}", 0);

    [ScreenState(Castle, "empty")]
    private static void NoCastle() => Open(Castle, "{}", null);

    [ScreenState(Castle, "tax")]
    private static void Tax() => Tab(1);

    [ScreenState(Castle, "high tax")]
    private static void HighTax() => Tab(1, menu =>
    {
        // Writing to the seed does not refresh the overview by itself, so setData follows to read
        // the new value.
        GameMain.Instance.getSeed().Make("citystats", "city0", "gold", "a1").Value = 90;
        menu.overviewContent.setData();
    });

    /// <summary>
    /// Two choices in a row: page 1 of the castle, then entry 1 of the tool bar inside that page.
    /// </summary>
    [ScreenState(Castle, "production")]
    private static void Production() => Tab(1, menu => menu.overviewContent.toolBar.selectedIndex = 1);

    [ScreenState(Castle, "conquests")]
    private static void Conquests() => Tab(2);

    /// <summary>
    /// The tiles go straight to the page and not through the seed. Only the first sets
    /// coldDownTime, 5000 after now, so the two rows show both cases.
    /// </summary>
    [ScreenState(Castle, "tiles")]
    private static void Tiles() => Tab(2, menu => menu.conquerContent.Show(
    [
        new() { id = 1, type = 10, xCoor = 401, yCoor = 398, level = 3, tileName = "Grassland", tilePicName = "w_10_1_1", coldDownTime = GameMain.unixtime + 5000 },
        new() { id = 2, type = 40, xCoor = 409, yCoor = 412, level = 7, tileName = "Mountain", tilePicName = "w_40_3_1" },
    ]));

    [ScreenState(Castle, "skins")]
    private static void Skins() => Tab(4);

    /// <summary>
    /// Relies on Dress, which has loaded the tables and given the player skin 2 before the page
    /// asks for it.
    /// </summary>
    [ScreenState(Castle, "skin items")]
    private static void SkinItems() => Tab(4, menu => menu.skinContent.pushCitySkinPropView(CitySkinDataManager.Instance.GetCitySkinDataByID("2")!));

    [ScreenState(Castle, "march skins")]
    private static void MarchSkins() => Tab(4, menu => menu.skinContent.toolBar.selectedIndex = 1);

    private static void Tab(int tab, Action<NewCastleMenu>? then = null)
    {
        Open(Castle, Boosted, 0);
        MenuScreens.Menus.getMenuAndCall(Castle, menu =>
        {
            if (menu is not NewCastleMenu castle) return;
            // The page is selected before the further step, which may then work on the content of
            // that page.
            castle.toolBar.selectedIndex = tab;
            then?.Invoke(castle);
        });
    }

    private static void Open(string screen, string changes, int? slot)
    {
        SampleCity.Settle(changes);
        // Runs before the push, so that the skins are in place when the screen opens.
        Dress();
        // Slot 0 is a real slot, the castle's own; only null means no building.
        MenuScreens.Menus.PushMenu(screen, slot is { } at ? Building.Instance.buildingInfo(at, 0) : null, "trans_immediate");
    }

    /// <summary>Some skins are the player's; one lasts for ever.</summary>
    private static void Dress()
    {
        // The tables are read from the content folder before the managers are refreshed. A missing
        // file throws, and the state does not open.
        foreach (var table in (NewGDS[])[Table<GDS_CitySkin>(), Table<GDS_SkinItem>(), Table<GDS_CitySkinBuff>(), Table<GDS_MarchSkin>(), Table<GDS_MarchSkinItem>()])
            table.Read(File.ReadAllText(Path.Combine(Folders.Content, "tables", table.FileName + ".tsv")));
        CitySkinDataManager.Instance.RefreshPlayerCitySkinItemDatas(JSONParse.ParseStatic("""{"46011": {"count": 2}}""")!);
        // Counted from the common beginning, skin 2 lasts 28.5 days and skin 3 lasts 3.5 days.
        // Skin 3 is worn, as it is named last.
        CitySkinDataManager.Instance.RefreshCitySkinData(0, Owned(("2", "1970-01-29 12:00:00"), ("3", "1970-01-04 12:00:00")));
        MarchSkinDataManager.Instance.RefreshPlayerMarchSkinData(Owned(("1", "0000-00-00 00:00:00")));
    }

    private static T Table<T>() where T : NewGDS => GameMain.GdsManager.GetGds<T>()!;

    /// <summary>The player's skins; he wears the last one.</summary>
    private static HashObject Owned(params (string Skin, string End)[] skins)
    {
        var state = new HashObject();
        foreach (var (skin, end) in skins)
        {
            // One value goes to two places. "inuse" is overwritten on each turn: for 2 and then 3
            // it ends as 3, while both stay under "skins".
            state.Make("inuse").Value = state.Make("skins", "s" + skin, "skinid").Value = skin;
            state.Make("skins", "s" + skin, "begintime").Value = "1970-01-01 00:00:00";
            state.Make("skins", "s" + skin, "endtime").Value = end;
        }
        return state;
    }
}
