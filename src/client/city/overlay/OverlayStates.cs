namespace Highmarch.Client;

/// <summary>The overlay to be looked at alone, with a rich ruler's values.</summary>
internal static class OverlayStates
{
    [ScreenState("MainChrom", "full")]
    private static void Rich()
    {
        var overlay = MenuScreens.Menus.mainChrom!;
        foreach (var (label, text) in new (Label?, string)[]
        {
            (overlay.userName, "Wilhelmina"), (overlay.might, "Might: 12.4m"), (overlay.crown, "128"), (overlay.cityName, "Highmarch"), (overlay.citycoord, "(421, 388)"),
            (overlay.money, "12480"), (overlay.gold, "999k"), (overlay.food, "12.4m"), (overlay.lumber, "8.31m"), (overlay.stone, "742k"), (overlay.steel, "1.02b"), (overlay.roziri, "88.8k"), (overlay.time, "23:59"),
            (overlay.chatText1, "Rowan: the eastern pass is free, who rides with me?"), (overlay.chatText2, "Edda has joined the alliance."),
        })
            label?.txt = text;
        overlay.btnBuildQueue?.txt = Datas.getArString("Common.Building");
        overlay.btnTrain?.txt = Datas.getArString("Common.Troops");
        overlay.btnMarch?.txt = Datas.getArString("Common.March");
        overlay.btnExplore?.txt = Datas.getArString("Common.Wilds");
        overlay.btnChat?.txt = Datas.getArString("Common.Chat");
        overlay.xpBar?.Init(62, 100);
        Empty();
    }

    [ScreenState("MainChrom", "empty")]
    private static void Empty()
    {
        MenuScreens.Menus.mainChrom!.SetView(2);
        MenuScreens.Menus.PushMenu("MainChrom", null, "trans_immediate");
    }
}
