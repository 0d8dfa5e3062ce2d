/*
 * Wires the overlay's buttons to the screens they lead to. BindEntries hands the buttons their
 * handlers, and most handlers end in Open, which pushes a named menu onto MenuMgr and, when given
 * a button, passes its centre as the place to grow from. Some handlers first need something else:
 * an answer from the server, a chosen offer type, an unlocked pass or an alliance. In those cases
 * the menu opens from a callback or behind a check, so a click may lead to no screen at all.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The overlay's buttons, and the screens to which they lead.
public sealed partial class MainChrom
{
    private const string Zoom = "trans_zoomComp", Above = "trans_up_not_hide_bottom";

    private void BindEntries()
    {
        // Pairs keep button and handler side by side. The fields are nullable, and the conditional
        // assignment below passes over a button that is not there.
        foreach (var (button, open) in new (Button?, Action)[]
        {
            (btnCities, OpenCities), (btnRes, OpenResourceMenu), (btnHome, OpenPlayerInfo), (btnMoney, OpenPayment), (btnBRIX, OpenBRIX),
            (btnChat, OpenChat), (chatText, OpenChat), (btnSwitchView, SwitchView), (btnPopUp, OnClickPopUp), (btnStatePopup, OpenStatePopupDialog),
            (btnEventCenter, reqEventCenter), (btnDailyLogin, OpenDailyLoginRewardMenu), (btnSeasonPass, OpenPassMissionMenu), (btnBeginner, priv_openBeginnerOffer),
            (btnUniversalOffer, OpenUniversalOffer), (btnMistExpedition, OpenMistExpeditionMenu),
            (btnThirdPartyPayment, OnThirdPartyPaymentBtnClick), (btnNewRecallEvent, OpenNewRecallEventMenu),
        })
            button?.OnClick = open;
        // The wheel's handler takes a parameter, which it passes on to the menu, so it is bound
        // through OnClickWithParam and cannot stand in the list above.
        btnWheelGame?.OnClickWithParam = OpenWheelMenu;
        MarchSearchBtn?.OnClick = OpenMarchSearchMenu;
        worldbossBtn?.OnClick = OpenWorldBossEventMenu;
        btnPopUp?.setNorAndActBG("button_chrome_normal", "button_chrome_down");
    }

    /// <summary>Opens a screen; it may grow out of a button.</summary>
    private static void Open(string menu, object? param = null, string transition = "", UIObject? from = null) =>
        MenuMgr.Instance.PushMenu(menu, param, transition, from == null ? Vector2.Zero : OnCanvas(from.rect.Center));

    /// <summary>Turns a place in units of the layout into one in canvas units.</summary>
    private static Vector2 OnCanvas(Vector2 place) => new(place.X * _Global.gm_logicWidth / _Global.ScreenWidth, place.Y * _Global.gm_logicHeight / _Global.ScreenHeight);

    /// <summary>
    /// The button is handed over so that the menu can grow from its centre. If btnCities is null,
    /// Open falls back to Vector2.Zero.
    /// </summary>
    public void OpenCities() => Open("Cities", null, Zoom, btnCities);
    public void OpenResourceMenu() => Open("ResourceMenu");
    public void OpenPlayerInfo() => Open("PlayerInfo");
    public void OpenPayment() => MenuMgr.Instance.PushPaymentMenu(1);
    public void OpenChat() => Open("ChatMenu");
    public void OnClickPopUp() => Open("MainChromPopUpMenu", null, Above);
    public void OpenStatePopupDialog() => Open("ChromeOrganizerMenu", null, Zoom, btnStatePopup);
    public void OpenShop() => Open("InventoryMenu");
    public void OpenMission() => Open("Mission");
    public void OpenEmail() => Open("EmailMenu");
    public void OpenGamble() => Open("GambleMenu");
    public void OpenLeaderBoard() => Open("LeaderBoardFrontMenu");
    public void OpenSetting() => Open("PlayerSetting", null, Zoom);
    public void OpenShare() => Open("ShareMenu");
    public void OpenWheelMenu(object? param) => Open("WheelGameTurnplate", param);
    public void OpenMistExpeditionMenu() => Open("MistExpeditionMenu");
    public void OpenNewRecallEventMenu() => Open("NewRecallEventMenu", null, Zoom);
    public void OpenMarchSearchMenu() => Open("PveSearchMenu", null, Above);
    public void OpenAvaEvent() => Open("AvAEventMenu");
    public void OpenEventCenterMenu() => Open("EventCenterMenu");
    public void OpenDailyLoginRewardMenu() => DailyLoginRewardMgr.Instance.UpdateDataAndOpenMenu();
    /// <summary>
    /// The pass decides the screen: its missions once GetUnlockPass is true, otherwise the page
    /// that unlocks it. Both receive the same parameter 1.
    /// </summary>
    public void OpenPassMissionMenu() => Open(PassMissionMapManager.Instance.GetUnlockPass() ? "PassMissionMenu" : "PassMissionUnlock", 1, Zoom);

    public void OpenBRIX()
    {
        _GlobalLog.Log("open brix.");
        // Opens no menu; it marks the layout as stale, so the next priv_resetLayout places
        // everything anew even if neither the edge nor the queues have changed.
        m_needResort = true;
    }

    /// <summary>
    /// The menu is passed as the callback of the request, so it opens from there and not at the
    /// click itself.
    /// </summary>
    public void reqEventCenter() => EventCenter.Instance.reqGetEventList(OpenEventCenterMenu);

    private void priv_openBeginnerOffer()
    {
        // The notice type is set before the display data is asked for, in the same order as in
        // OpenUniversalOffer, where it precedes the menu. If there is no data to display, the
        // click opens nothing.
        Payment.Instance.setCurNoticeType(curSlot1Offer);
        if (PaymentOfferManager.Instance.GetDisplayDataByDisplayPosition() != null) Open("OfferMenu", 1, Zoom);
    }

    public void OpenUniversalOffer()
    {
        Payment.Instance.setCurNoticeType(3);
        Open("OfferMenu", 1, Zoom);
    }

    /// <summary>The address comes from a server: only what a browser may open is opened.</summary>
    public void OnThirdPartyPaymentBtnClick()
    {
        // The pattern takes both null and an empty address as "no address", and the click then
        // does nothing.
        if (GameMain.Instance.GetThirdPartyPaymentURL() is { Length: > 0 } address) Stage.Current.Services.Desktop.Open(address);
    }

    public void OpenWorldBossEventMenu()
    {
        // An id of 0 means that no boss event is running, and no request is made. Any other id is
        // bound and sent, with ViewBossEventDetail as the callback that opens the menu.
        if (GameMain.Instance.GetCurBossEventId() is not 0 and var id) EventCenter.Instance.reqGetBossEventDetailInfo(id, ViewBossEventDetail);
    }

    /// <summary>
    /// Serves as the callback of the detail request. The detail may be null: it is then logged as
    /// an empty text and the menu still opens with a null parameter. The rank data is not used
    /// here.
    /// </summary>
    public void ViewBossEventDetail(HashObject? detail, object? rankData)
    {
        _GlobalLog.Log(detail?.ToString() ?? "");
        // Set before the menu is pushed, so that the value is in place when the menu starts.
        _Global.OpenWorldBossEventType = 1;
        Open("WorldBossEventMenu", detail);
    }

    public void OpenServerMerge()
    {
        if (GameMain.Instance.IsServerMergeOpened()) MergeServerManager.Instance.RequestAllServerMergeMsg();
    }

    public void OpenNoticePad()
    {
        // An allianceId of 0 counts as no alliance: the player gets a short message instead of the
        // notice pad.
        if (_Global.INT32(GameMain.Instance.getSeed().At("player", "allianceId")) != 0) PvPToumamentInfoData.Instance.PopUpNoticePad(1);
        else MenuMgr.Instance.PushMessage(Datas.getArString("PVP.Battle_FailToaster"));
    }
}
