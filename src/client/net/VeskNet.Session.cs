/*
 * Builds the forms for starting a session, refreshing it and downloading its tables, and hands
 * them to the shared request methods. Nothing comes back by return value: results arrive later
 * through the callbacks, and neither may be called, for instance when Start finds no living
 * request host and only logs. Server time, sign-up and loading tips are addressed through
 * State.selectedServerURL, the rest through State.baseUrl, so SetSelectServer must have filled
 * both before. Device details are read afresh for each form that needs them.
 */
namespace Highmarch.Client;

// From the first word to the running game, and the news that are asked for ever after.
public static partial class VeskNet
{
    /// <summary>The first request of all.</summary>
    public static void reqServerTime(OkFunc? okFunc, ErrorFunc? errorFunc, string? gameConfigVersion) =>
        baseRequest(State.selectedServerURL + "getServerTime.php", new() { { "gameConfigVersion", gameConfigVersion } }, okFunc, errorFunc);

    /// <summary>
    /// Passing null for both gc values keeps gcUidAuth and gcNickAuth out of the form altogether.
    /// </summary>
    public static void signup(int worldId, OkFunc? okFunc, ErrorFunc? errorFunc) => signup(worldId, okFunc, errorFunc, null, null);

    /// <summary>Signs this device up, or in again; -1 leaves the choice of the world to the server.</summary>
    public static void signup(int worldId, OkFunc? okFunc, ErrorFunc? errorFunc, string? gcplayerId, string? gcplayerAlias)
    {
        var device = Datas.Instance.getDeviceInfo();
        var form = new Form();
        if (worldId != -1) form.Add("worldid", worldId);
        form.Add("udid", device.udid);
        form.Add("veskDevId", NativeCaller.GetUniqueId());
        form.Add("m_mac", device.macAll);
        form.Add("m_iso", device.osName);
        form.Add("m_osVer", device.osVersion);
        form.Add("m_deviceIFA", device.IFA);
        form.Add("m_deviceIFV", device.IFV);
        _GlobalLog.Log("SignUp IFV : " + Datas.Ending(device.IFV));
        // WithoutSecrets blanks this entry in failure reports by its exact name, so renaming it
        // here means changing that list too.
        form.Add("testData", $"info:deviceinfo.mac0 is {device.mac0} , ifv is {device.IFV}");
        form.Add("limit_ad", LimitAd(device));
        form.Add("m_manufacturer", device.manufactor);
        form.Add("m_model", device.model);
        form.Add("m_language", device.GetAndroidSystemLanguage());
        form.Add("wifi", OverCarrier);
        form.Add("carrierName", device.carrierName);
        form.Add("mnc", device.MNC);
        form.Add("mcc", device.MCC);
        form.Add("openUDID", device.OpenUDID);
        form.Add("client_lang", Datas.Instance.getGameLanguageAb());
        // The two gc values are tested separately, so either can be sent without the other; null
        // and empty count alike as absent.
        if (!string.IsNullOrEmpty(gcplayerId)) form.Add("gcUidAuth", gcplayerId);
        if (!string.IsNullOrEmpty(gcplayerAlias)) form.Add("gcNickAuth", gcplayerAlias);
        form.Add("lang", Datas.Instance.getGameLanguageAb());
        // If the reply carries a serverMergeMsg whose step is 0, TakeReply shows a restart popup
        // and calls neither okFunc nor errorFunc.
        baseRequest(State.selectedServerURL + "signup.php", form, okFunc, errorFunc);
    }

    /// <summary>The whole state of the player.</summary>
    public static void getSeed(int tvuid, OkFunc? okFunc, ErrorFunc? errorFunc)
    {
        var form = DeviceForm();
        form.Add("tvuid", tvuid);
        form.Add("lang", Datas.Instance.getGameLanguageAb());
        form.Add("deviceModel", Datas.Instance.getDeviceInfo().model);
        // Shifting by 20 turns bytes into whole mebibytes: 8589934592 becomes 8192. The figure is
        // what the runtime lets the collector use, which a memory limit can hold below the
        // machine's RAM.
        form.Add("systemMemorySize", GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
        form.Add("graphicsMemorySize", 0);
        form.Add("processorCount", Environment.ProcessorCount);
        shortRequest("getSeed.php", form, okFunc, errorFunc);
    }

    /// <summary>What has changed since the last news.</summary>
    public static void UpdateSeed(int forceUpdate, OkFunc? okFunc, ErrorFunc? errorFunc) =>
        shortRequest("updateSeed.php", RefreshForm(forceUpdate), okFunc, errorFunc);

    /// <summary>
    /// Shares RefreshForm with UpdateSeed, so an entry added there reaches both endpoints.
    /// </summary>
    public static void updatePlayer(int forceUpdate, OkFunc? okFunc, ErrorFunc? errorFunc) =>
        shortRequest("updatePlayer.php", RefreshForm(forceUpdate), okFunc, errorFunc);

    /// <summary>Fetches the texts: "string", the language, the version that is known.</summary>
    public static void checkString(object?[] para, DownloadOk? okFunc, ErrorFunc? errorFunc) =>
        shortDownload("upgrade.php", new()
        {
            { "type", para[0] }, { "language", para[1] }, { "version", para[2] }, { "worldId", Datas.Instance.worldid() }, { "format", "text" },
        }, okFunc, errorFunc);

    /// <summary>Fetches the data file: "data" and the version that is known.</summary>
    public static void checkData(object?[] para, DownloadOk? okFunc, ErrorFunc? errorFunc) =>
        shortDownload("upgrade.php", new() { { "type", para[0] }, { "version", para[1] }, { "worldId", Datas.Instance.worldid() } }, okFunc, errorFunc);

    /// <summary>Fetches a game-data table as a plain file: its name and the version that is known.</summary>
    public static void checkGDS_Building(object?[] para, DownloadOk? okFunc, ErrorFunc? errorFunc) => DownloadTable(para, okFunc, errorFunc);
    /// <inheritdoc cref="checkGDS_Building"/>
    public static void checkGDS_Troop(object?[] para, DownloadOk? okFunc, ErrorFunc? errorFunc) => DownloadTable(para, okFunc, errorFunc);
    /// <inheritdoc cref="checkGDS_Building"/>
    public static void checkGDS_Gear(object?[] para, DownloadOk? okFunc, ErrorFunc? errorFunc) => DownloadTable(para, okFunc, errorFunc);

    /// <summary>
    /// Needs at least two entries in para; a shorter array throws here, before any request is
    /// begun, and not through errorFunc.
    /// </summary>
    private static void DownloadTable(object?[] para, DownloadOk? okFunc, ErrorFunc? errorFunc) =>
        shortDownload("gds.php", new() { { "type", para[0] }, { "version", para[1] }, { "worldId", Datas.Instance.worldid() } }, okFunc, errorFunc);

    /// <summary>
    /// While State.isInLoadingScene is set, TakeFailure drops a failure of this endpoint without
    /// calling errorFunc or offering a retry, so the caller can't rely on hearing of it.
    /// </summary>
    public static void reqLoadingTips(OkFunc? okFunc, ErrorFunc? errorFunc) =>
        baseRequest(State.selectedServerURL + "getGameTip.php", new()
        {
            { "udid", Datas.Instance.getDeviceInfo().udid }, { "tvuid", Datas.Instance.tvuid() }, { "lang", Datas.Instance.getGameLanguageAb() },
        }, okFunc, errorFunc);

    /// <summary>
    /// Sent as "wifi" by signup: 1 when GetNetState gives 1, and 0 for every other state.
    /// </summary>
    private static int OverCarrier => GetNetState() == 1 ? 1 : 0;

    /// <summary>
    /// Only the exact text "false" gives "0"; null, an empty string or "False" all give "1", so an
    /// unknown setting counts as limited.
    /// </summary>
    private static string LimitAd(Datas.DeviceInfo device) => device.LimitAdTracking == "false" ? "0" : "1";

    /// <summary>
    /// Makes a new form on every call, because callers add their own entries and realRequest later
    /// sets Order on it; a shared instance would mix requests. signup fills in its device entries
    /// itself, so a change here doesn't reach it.
    /// </summary>
    private static Form DeviceForm()
    {
        var device = Datas.Instance.getDeviceInfo();
        return new()
        {
            { "udid", device.udid }, { "m_deviceIFA", device.IFA }, { "m_deviceIFV", device.IFV }, { "limit_ad", LimitAd(device) }, { "openUDID", device.OpenUDID },
        };
    }

    private static Form RefreshForm(int forceUpdate)
    {
        var form = DeviceForm();
        form.Add("forceUpdate", forceUpdate);
        // The statistics may be null; each of the four highest ids is then sent as 0, so the
        // entries are present in either case.
        var mails = Message.Instance.MessageStatistics;
        form.Add("maxInboxId", mails?.InboxMaxId ?? 0);
        form.Add("maxReportId", mails?.ReportMaxId ?? 0);
        form.Add("maxAVAReportId", mails?.AvaReportMaxId ?? 0);
        form.Add("maxSendId", mails?.OutboxMaxId ?? 0);
        form.Add("lang", Datas.Instance.getGameLanguageAb());
        return form;
    }
}
