/*
 * Sets up sample situations for the screen of boosts, its sub-pages and two smaller boost screens.
 * Most states go through Open, which settles a city from JSON, refreshes the item and boost
 * managers and then pushes the menu. Page builds on Open and adds a sub-menu to the live screen.
 * Resource has a shorter path of its own, and Info pushes a note without settling a city.
 */
namespace Highmarch.Client;

/// <summary>The screen of all boosts, and the pages of some.</summary>
internal static class BoostStates
{
    private const string Screen = "BuffMenu";

    /// <summary>
    /// A property and not a constant, so the end times are counted from the clock at each read.
    /// With a unixtime of 1000000, SOON becomes 1009000 and LATER becomes 1080000. The replacement
    /// must come before parsing, since a bare SOON is not valid JSON; where the word stands in
    /// quotes, the time ends up as a string.
    /// </summary>
    private static string Running => """
        {"items": {"i261": 2, "i281": 1, "i101": 3, "i411": 1, "i901": 1}, "bonus": {"bC1000": {"bT1001": SOON}, "bC2600": {"bT2601": "LATER", "bT2602": "SOON", "bT2603": "3", "bT2604": "0", "bT2605": "0"},
         "bC410": {"a0": 20, "a1": SOON}, "bC3501": {"bT3511": {"times": 4, "itemId": 3502}}}}
        """.Replace("SOON", Text(GameMain.unixtime + 9000)).Replace("LATER", Text(GameMain.unixtime + 80000));

    [ScreenState(Screen, "full")]
    private static void All() => Open(Running);

    [ScreenState(Screen, "empty")]
    private static void None() => Open("{}");

    /// <summary>
    /// The space after the inserted number parts the closing braces: four in a row would not
    /// compile in a string with two dollar signs.
    /// </summary>
    [ScreenState(Screen, "new ruler")]
    private static void Protected() => Open($$"""{"player": {"beginnerProtectionExpireUnixTime": {{GameMain.unixtime + 80000}} } }""");

    [ScreenState(Screen, "attack")]
    private static void Attack() => Page(Constant.BuffType.BUFF_TYPE_COMBAT, BuffSlot.Attack);

    [ScreenState(Screen, "gold")]
    private static void Gold() => Page(Constant.BuffType.BUFF_TYPE_RESOURCE, 101);

    [ScreenState(Screen, "looks")]
    private static void Looks()
    {
        Dress();
        Open(Running);
    }

    [ScreenState(Screen, "a look")]
    private static void Look()
    {
        Dress();
        Page(Constant.BuffType.BUFF_TYPE_MARCHSKIN, 0);
    }

    /// <summary>
    /// Reads both skin tables before it hands over the skin data. Callers run it before Open, since
    /// Open already pushes the menu in its last step.
    /// </summary>
    private static void Dress()
    {
        SampleCity.Read<GDS_MarchSkin>();
        SampleCity.Read<GDS_CitySkinBuff>();
        MarchSkinDataManager.Instance.RefreshPlayerMarchSkinData(
            JSONParse.ParseStatic("""{"inuse": "1", "skins": {"a": {"skinid": "1", "begintime": "2026-01-01 00:00:00", "endtime": "0000-00-00 00:00:00"}}}""")!);
    }

    [ScreenState("BoostResource", "full")]
    private static void Food() => Resource(1);

    [ScreenState("BoostResource", "empty")]
    private static void GoldAlone() => Resource(0);

    /// <summary>
    /// Initialises only MyItems from the running boosts; unlike Open, it does not reset
    /// BuffAndAlert.
    /// </summary>
    private static void Resource(int type)
    {
        MyItems.Instance.init(SampleCity.Settle(Running));
        MenuScreens.Menus.PushMenu("BoostResource", type, "trans_immediate");
    }

    [ScreenState("SimpleBuffInfo", "full")]
    private static void Luck() => Info(new("buff_icon_luck_PVE2", "No luck runs.", "Luck is with you in the campaign.", RemainCount: 3));

    [ScreenState("SimpleBuffInfo", "empty")]
    private static void NoLuck() => Info(new("buff_icon_luck_PVE", "No luck runs.", ""));

    private static void Info(BuffNote told) => MenuScreens.Menus.PushMenu("SimpleBuffInfo", told, "trans_immediate");

    /// <summary>
    /// Opens the main screen first, both because the sub-menu is pushed onto it and because
    /// getSubMenuInfor asks the BuffAndAlert that Open has just reset.
    /// </summary>
    private static void Page(int type, int id)
    {
        Open(Running);
        MenuScreens.Menus.getMenuAndCall(Screen, menu => (menu as BuffMenu)?.pushSubMenu(BuffAndAlert.Instance.getSubMenuInfor(type, id)!));
    }

    /// <summary>
    /// The order counts: the city and items come first, then the GDS_BuffItem table, then the reset
    /// of BuffAndAlert, and the menu last, so that it opens on the new state and not on that of an
    /// earlier call.
    /// </summary>
    private static void Open(string changes)
    {
        SampleCity.Settle();
        MyItems.Instance.init(SampleCity.Settle(changes));
        SampleCity.Read<GDS_BuffItem>();
        BuffAndAlert.Instance.resetBuffAndAlert();
        MenuScreens.Menus.PushMenu(Screen, null, "trans_immediate");
    }
}
