using Highmarch.Engine;

namespace Highmarch.Client;

// Accounts are asked for before a world is known, so at the selected server. The machine of a desktop has no advertising id to tell.
public static partial class VeskNet
{
    public static void Register(string email, string password, OkFunc? okFunc, ErrorFunc? errorFunc = null) =>
        AskForAccount(new() { { "act", "signup" }, { "email", email }, { "password", password } }, okFunc, errorFunc);

    public static void Login(string email, string password, OkFunc? okFunc, ErrorFunc? errorFunc = null) =>
        AskForAccount(new() { { "act", "login" }, { "email", email }, { "password", password }, { "udid", Device.udid } }, okFunc, errorFunc);

    public static void ResetPassword(string email, OkFunc? okFunc, ErrorFunc? errorFunc = null) =>
        AskForAccount(new() { { "act", "resetpwd" }, { "email", email }, { "udid", Device.udid } }, okFunc, errorFunc);

    /// <summary>Tells where the player's push notifications go, if he has such a place.</summary>
    public static void SendPushToKen(OkFunc? okFunc, ErrorFunc? errorFunc)
    {
        var store = Stage.Current.Services.Settings;
        NativeCaller.UpdateLimitedTracking();
        shortRequest("pushNotification.php", new()
        {
            { "token", store.Get("ZVP_DEVICE_TOKEN", "") }, { "global_set", 0 }, { "m_deviceIFA", Device.IFA }, { "m_deviceIFV", Device.IFV },
            { "limit_ad", store.Get("LIMITADTRACKING", "false") == "false" ? "0" : "1" },
        }, okFunc, errorFunc);
    }

    /// <summary>
    /// Tells an outside service of the installation. It gets nothing but these ids, and not the machine's own one but its digest:
    /// a guest has no other proof of who he is.
    /// </summary>
    public static void SendMATInstallNotify(string remoteURL, string? mac0ParamName, string? ifaParamName, string? openUDIDParamName)
    {
        if (!MayTravel(remoteURL)) return;
        var form = new Form();
        if (!string.IsNullOrEmpty(mac0ParamName)) form.Add(mac0ParamName, getMD5Hash(Device.mac0));
        if (!string.IsNullOrEmpty(ifaParamName)) form.Add(ifaParamName, Device.IFA);
        if (!string.IsNullOrEmpty(openUDIDParamName)) form.Add(openUDIDParamName, Device.OpenUDID);
        baseRequest(remoteURL, form, null, null, retry: true, forceNoConnectMenu: true);
    }

    private static void AskForAccount(Form form, OkFunc? okFunc, ErrorFunc? errorFunc)
    {
        // A password leaves this machine only enciphered.
        if (!MayTravel(State.selectedServerURL ?? ""))
        {
            ErrorMgr.Instance.PushError("", Datas.getArString("Settings.NotSafe"));
            return;
        }
        form.Add("m_iso", Device.osName);
        form.Add("m_osVer", Device.osVersion);
        form.Add("m_manufacturer", Device.manufactor);
        form.Add("m_model", Device.model);
        form.Add("m_language", Device.systemLanguage);
        baseRequest(State.selectedServerURL + "tavikId.php", form, okFunc, errorFunc);
    }
}
