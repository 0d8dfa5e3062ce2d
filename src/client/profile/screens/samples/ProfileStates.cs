/*
 * Sets up sample states of the player's page and the avatar selector, where ScreenState names the
 * screen and the state. A method first settles the sample city with its changes as JSON and then
 * pushes the menu, so that the menu opens on the changed data. Where a state needs more, such as
 * another city or tab, that is called on the menu once it is open.
 */
namespace Highmarch.Client;

/// <summary>The player's own page, and those of his cities.</summary>
internal static class ProfileStates
{
    [ScreenState("PlayerInfo", "full")]
    private static void Details() => Open(0, """{"players": {"u0": {"n": "Rowan"}}, "xp": {"xp": 340, "lvl": 12, "nextlvlxp": 999}, "player": {"title": 12, "might": 12480}}""");

    [ScreenState("PlayerInfo", "empty")]
    private static void Unknown() => Open(0, """{"player": {}, "players": {}, "xp": {}}""");

    [ScreenState("PlayerInfo", "city")]
    private static void City() => Open(1);

    [ScreenState("PlayerInfo", "new city")]
    private static void NewCity() => Open(2, """{"cityReleaseTime": {"city2": -1}}""");

    [ScreenState("AvatarSelector", "full")]
    private static void Faces()
    {
        SampleCity.Settle(
            """{"avatarUnlock": [{"img": "img0", "lockStatus": 1}, {"img": "img47201", "lockStatus": 1}, {"img": "img47202", "lockStatus": 0}], "avatarSet": {"img": "img47201"}, "player": {"portraitname": "1_1003"}, "items": {"i2411": 2}}""");
        // Comes after Settle, so that both managers are given the seed with the pictures and
        // frames named above.
        AvatarMgr.Instance.init(GameMain.Instance.getSeed());
        FrameMgr.Instance.init(GameMain.Instance.getSeed());
        MenuScreens.Menus.PushMenu("AvatarSelector", null, "trans_immediate");
    }

    [ScreenState("AvatarSelector", "frames")]
    private static void Frames()
    {
        Faces();
        MenuScreens.Menus.getMenuAndCall("AvatarSelector", menu => ((AvatarSelector)menu!).toolBar.SelectTab(1));
    }

    [ScreenState("AvatarSelector", "empty")]
    private static void NoFace()
    {
        SampleCity.Settle("{}");
        MenuScreens.Menus.PushMenu("AvatarSelector", null, "trans_immediate");
    }

    private static void Open(int city, string changes = "{}")
    {
        SampleCity.Settle(changes);
        MenuScreens.Menus.PushMenu("PlayerInfo", null, "trans_immediate");
        // City 0 needs no further step. Others are chosen on the open menu, since ViewCity belongs
        // to PlayerInfo.
        if (city > 0) MenuScreens.Menus.getMenuAndCall("PlayerInfo", menu => (menu as PlayerInfo)?.ViewCity(city));
    }
}
