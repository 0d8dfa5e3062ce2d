using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

// What the platform tells the game by name, with one text: notices, the store's messages, locks of the screen. And the player's account.
public sealed partial class GameMain
{
    private const int NoPage = -1;

    private int m_showTavikID_BIPosition = NoPage;
    private bool m_isHaveTOSCheck;

    /// <summary>The first scene has come: the game service may sign in.</summary>
    private bool bCanGCAuth;

    private static ISettings Store => Stage.Current.Services.Settings;

    public bool IsLogin() => bLogin;
    public void AccountOk(string result) => bLogin = true;

    /// <summary>The password was changed elsewhere.</summary>
    public void AccountUpdate(string result)
    {
        MenuMgr.Instance.PushMenu("PasswordChange", null, "trans_zoomComp");
        bLogin = false;
        CancelUpdateSeed();
    }

    public void LoginSucess()
    {
        bLogin = true;
        invokeUpdateSeedInTime(30);
    }

    /// <summary>The terms of service were looked at, or did not need to be.</summary>
    public void DoAfterTOSCheck(bool shown)
    {
        m_isHaveTOSCheck = true;
        priv_doShowTavikID();
    }

    /// <summary>Offers an account, as soon as the terms of service are settled.</summary>
    private void priv_showTavikID(int position)
    {
        m_showTavikID_BIPosition = position;
        priv_doShowTavikID();
    }

    private void priv_doShowTavikID()
    {
        if (!m_isHaveTOSCheck || m_showTavikID_BIPosition < 0) return;
        OpenPlayerSetting();
        MenuAccessor.SetTavikIdBIPosition(m_showTavikID_BIPosition);
    }

    public void OpenPlayerSetting() => MenuAccessor.OpenPlayerSetting(GameCenterAuthor);

    /// <summary>Guests are asked once a day, in the week after their tutorial.</summary>
    public bool needPopupTavikId() =>
        Datas.Instance.getTavikId() == 0
        && unixtime - Long("players", "u" + Datas.Instance.tvuid(), "fteFinishTime") <= Week
        && passOneDay(Datas.Instance.getLastTavikIdTime());

    /// <summary>"true" covers the screen with the sign that waits, "false" takes it away.</summary>
    public void LockScreen(string isLock)
    {
        if (bool.TryParse(isLock.Trim(), out var on)) MenuMgr.Instance?.netBlock = on;
    }

    /// <summary>A recharge is through: the publisher's account hears of it.</summary>
    public void paymentOkForGATA(string json)
    {
        if (BuildSetting.DebugMode == 1 || JSONParse.defaultInst().Parse(json) is not { } told) return;
        string Text(string key) => _Global.GetString(told[key]);
        NativeCaller.RechargeFinished(Text("transactionId"), Text("currencyAmount"), Text("currencyType"), Text("payChannel"), Text("goodId"), _Global.INT32(told["status"]));
    }

    /// <summary>What the platform's store has to say.</summary>
    public void ShowMessage(string? flag)
    {
        var key = flag switch
        {
            "not supported" => "Error.Google_play_purchase",
            "already purchased" when MenuMgr.Instance.GetCurMenuName() != "ErrorDialog" => "MessagesModal.GoogleRestartPurchase",
            "already purchased" => "",
            "googlelinkfailed" => "Google.linkfailed",
            _ => null,
        };
        if (key == null) VeskNet.reportErrorToServer("CLIENT_ERROR", null, null, "", false);
        else if (key != "") ErrorMgr.Instance.ForcePushError("", Datas.getArString(key));
        LockScreen("false");    // a purchase that ends in a word, whatever it is, must not keep the screen covered
    }

    private void sendRemotePushToken()
    {
        if (seed.HasChildren) seed.Make("push");
        VeskNet.SendPushToKen(null, null);
    }

    public void sendDeviceToken(string token) => Store.Set("ZVP_DEVICE_TOKEN", token);

    /// <summary>The notice that opened the game: told now, or kept from before the start.</summary>
    public void sendPushBI(string? msg)
    {
        if (msg == null)
        {
            if (!Store.Has("presendBI")) return;
            msg = Store.Get("presendBI", "");
            Store.Delete("presendBI");
        }
        var notice = JSONParse.defaultInst().Parse(msg);
        if (_Global.GetString(notice?["bi"]) is { Length: > 0 } bi) VeskNet.SendPushBI(bi, _Global.INT32(notice!["type"]) is var type && type == 4 ? 3 : type);
    }

    public void sendPushSettings()
    {
        if (seed["push"] is { } push)
            VeskNet.UpdateContentPushSetting(_Global.INT32(push["city_set"]), _Global.INT32(push["march_set"]), _Global.INT32(push["mail_set"]), null, null);
    }

    private static string Today => DateTime.Now.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
}
