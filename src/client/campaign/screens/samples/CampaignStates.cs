namespace Highmarch.Client;

/// <summary>The screens of the campaign, over a ruler who has come some way.</summary>
internal static class CampaignStates
{
    [ScreenState("PveMainChromMenu", "full")]
    private static void Overlay()
    {
        SampleRoad.Settle();
        Open("PveMainChromMenu");
    }

    [ScreenState("PveMainChromMenu", "empty")]
    private static void Quiet()
    {
        SampleCity.Settle();
        Open("PveMainChromMenu");
    }

    private static void Open(string menu, object? param = null) => MenuScreens.Menus.PushMenu(menu, param, "trans_immediate");
}
