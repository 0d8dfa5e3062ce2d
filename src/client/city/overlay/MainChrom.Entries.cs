using System.Collections;

namespace Highmarch.Client;

// The ways to all screens.
public sealed partial class MainChrom
{
    private const string Zoom = "trans_zoomComp", Above = "trans_up_not_hide_bottom";

    private void BindEntries()
    {
        btnCities?.OnClick = OpenCities;
        btnRes?.OnClick = OpenResourceMenu;
        btnHome?.OnClick = OpenPlayerInfo;
        btnMoney?.OnClick = OpenPayment;
        btnChat?.OnClick = OpenChat;
        chatText?.OnClick = OpenChat;
        btnPopUp?.OnClick = OnClickPopUp;
        btnStatePopup?.OnClick = OpenStatePopupDialog;
        btnEventCenter?.OnClick = () => Open("EventCenterMenu");
        btnDailyLogin?.OnClick = () => Open("DailyLoginRewardMenu");
        btnSeasonPass?.OnClick = () => Open("PassMissionMenu", 1, Zoom);
        btnUniversalOffer?.OnClick = () => Open("OfferMenu", 1, Zoom);
        btnBeginner?.OnClick = () => Open("OfferMenu", 1, Zoom);
        btnWheelGame?.OnClickWithParam = wheel => Open("WheelGameTurnplate", wheel);
        btnMistExpedition?.OnClick = () => Open("MistExpeditionMenu");
        btnNewRecallEvent?.OnClick = () => Open("NewRecallEventMenu", null, Zoom);
        btnThirdPartyPayment?.OnClick = OnThirdPartyPaymentBtnClick;
    }

    /// <summary>Opens a screen; a part of the game that is still to come says so.</summary>
    private static void Open(string menu, object? param = null, string? transition = null)
    {
        if (!MenuMgr.Instance.Knows(menu)) MenuMgr.Instance.PushMessage(Datas.getArString("Common.ComingSoon"));
        else if (transition == null) MenuMgr.Instance.PushMenu(menu, param);
        else MenuMgr.Instance.PushMenu(menu, param, transition);
    }

    public void OpenCities() => Open("Cities", null, Zoom);
    public void OpenResourceMenu() => Open("ResourceMenu");
    public void OpenPlayerInfo() => Open("PlayerInfo");
    public void OpenPayment() => Open("PaymentMenu");
    public void OpenChat() => Open("ChatMenu");
    public void OnClickPopUp() => Open("MainChromPopUpMenu", null, Above);
    public void OpenStatePopupDialog() => Open("ChromeOrganizerMenu", null, Zoom);
    public void OpenShop() => Open("InventoryMenu");
    public void OpenMission() => Open("Mission");
    public void OpenEmail() => Open("EmailMenu", new Hashtable());
    public void OpenGamble() => Open("GambleMenu");
    public void OpenHeroRelic() => Open("HeroRelicWarehouseMenu", null, Zoom);
    public void OpenLeaderBoard() => Open("LeaderBoardFrontMenu");
    public void OpenSetting() => Open("PlayerSetting", null, Zoom);
    public void OpenShare() => Open("ShareMenu");

    public void OpenBarrack() => OpenBuilding(Constant.Building.BARRACKS, "BarrackMenu", "MainChrome.trainWarning", () => MenuAccessor.OpenBarrackWithTab(1));

    public void OpenAcademy() => OpenBuilding(Constant.Building.ACADEMY, "AcademyBuilding", "MainChrome.researchWarning", () => MenuAccessor.SwitchTabIndexInAcademyBuilding(1));

    private static void OpenBuilding(int type, string menu, string none, Action then)
    {
        var slot = Building.Instance.getPositionForType(type);
        if (slot == -1) ErrorMgr.Instance.PushError("", Datas.getArString(none));
        else if (!MenuMgr.Instance.Knows(menu)) Open(menu);
        else
        {
            Building.Instance.openStandardBuilding(type, slot);
            then();
        }
    }

    /// <summary>The castle's page of conquered land.</summary>
    public void OpenTileManager() => Open("NewCastleMenu", new HashObject(new Hashtable { ["toolbarIndex"] = 2, ["infor"] = Building.Instance.buildingInfo(0, 0) }));

    public void openAlliance(object? param)
    {
        var cities = GameMain.Instance.getSeed()["cities"]?.Select(city => _Global.INT32(city.Value["a0"])) ?? [];
        var embassies = cities.Select(city => Building.Instance.getCountForType(Constant.Building.EMBASSY, city)).FirstOrDefault(count => count > 0);
        if (embassies == 0)
        {
            ErrorMgr.Instance.PushError("", Datas.getArString("Alliance.BuildAnEmbassy"));
            return;
        }
        if (param is Hashtable table) table["el"] = embassies;
        Open("AllianceMenu", param as Hashtable ?? (object)embassies);
    }

    public void GotoCampaignScene()
    {
        var game = GameMain.Instance;
        var closed = !game.IsPveOpened() ? "Common.Campaign_ShutDownDesc" : _Global.INT32(game.getSeed().At("xp", "lvl")) < PveController.Instance.GetPveMinLevel() ? "Common.Campaign_UnactiveDesc" : null;
        if (closed != null) ErrorMgr.Instance.PushError("", Datas.getArString(closed), true, "OK", null);
        else game.GotoCampaignScene();
    }

    private static void OnThirdPartyPaymentBtnClick()
    {
        // Only what a browser may open: the address comes from a server.
        if (GameMain.Instance.GetThirdPartyPaymentURL() is { Length: > 0 } address) Engine.Stage.Current.Services.Desktop.Open(address);
    }
}
