namespace Highmarch.Client;

/// <summary>Screens of the war. Those that are not open yet say so.</summary>
internal static class WarScreens
{
    /// <summary>One that the player has asked for.</summary>
    public static void Open(string menu, object? param, string transition = "trans_zoomComp")
    {
        if (!Show(menu, param, transition)) MenuMgr.Instance?.PushMessage(Datas.getArString("Common.ComingSoon"));
    }

    /// <summary>One that comes by itself, if it can.</summary>
    public static bool Show(string menu, object? param, string transition = "trans_zoomComp")
    {
        if (MenuMgr.Instance is not { } menus || !menus.Knows(menu)) return false;
        menus.PushMenu(menu, param, transition);
        return true;
    }
}
