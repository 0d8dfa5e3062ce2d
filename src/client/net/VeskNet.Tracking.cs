using System.Globalization;

namespace Highmarch.Client;

// What the server is told of loading and sessions. Nobody waits for an answer.
public static partial class VeskNet
{
    public static void SendPreLoadBI(int type, int firstTimeUser, int step, int slice) =>
        baseRequest(State.selectedServerURL + "preLoading.php",
            new() { { "type", type }, { "firstTimeUser", firstTimeUser }, { "step", step }, { "slice", slice } }, null, null);

    public static void SendBI(int type, int step, int slice) =>
        shortRequest("tracking.php", new() { { "type", type }, { "step", step }, { "slice", slice } }, null, null);

    /// <summary>Times in seconds.</summary>
    public static void SendLoadingTimeBI(LoadingTimeTracker.StartMode startMode, float fullTime, float afterConnectTime, bool interrupted, bool paused)
    {
        var device = Datas.Instance.getDeviceInfo();
        shortRequest("tracking.php", new()
        {
            { "type", 1700 }, { "subType", startMode == LoadingTimeTracker.StartMode.FirstStart ? 1 : 2 },
            { "device", device.model }, { "manufactor", device.manufactor }, { "firstTimeLoading", FTEMgr.Instance is { isFinished: false } ? 1 : 0 },
            { "osName", device.osName }, { "osVersion", device.osVersion }, { "interrupted", interrupted ? "1" : "0" }, { "paused", paused ? "1" : "0" },
            { "fullTime", fullTime.ToString(".0", CultureInfo.InvariantCulture) }, { "afterConnectTime", afterConnectTime.ToString(".0", CultureInfo.InvariantCulture) },
        }, null, null);
    }

    /// <summary>Once, when the first scene stands: log-ins since the last report, seconds of loading, and two flags.</summary>
    public static void loginSuccess(object?[] para, OkFunc? okFunc, ErrorFunc? errorFunc)
    {
        var form = new Form { { "loginCount", para[0] }, { "loadTime", para[1] }, { "firstTimeUser", para[2] }, { "wifi", para[3] } };
        var device = Datas.Instance.getDeviceInfo();
        form.Add("udid", device.udid);
        form.Add("openUDID", device.OpenUDID);
        form.Add("m_deviceIFA", device.IFA);
        form.Add("m_deviceIFV", device.IFV);
        form.Add("limit_ad", LimitAd(device));
        shortRequest("successLoginTracking.php", form, okFunc, errorFunc);
    }

    public static void reqWarmStart(OkFunc? okFunc, ErrorFunc? errorFunc) => shortRequest("warmStartTracking.php", null, okFunc, errorFunc);

    /// <summary>How long the game was in front: the seconds, two flags, and the seconds that the player waited for the server.</summary>
    public static void sessionTime(object?[] para, OkFunc? okFunc, ErrorFunc? errorFunc) =>
        shortRequest("datameerTracking.php", new()
        {
            { "dmType", "gameLiveSession" }, { "liveTimes", para[0] }, { "firstSession", para[1] }, { "coldStart", para[2] }, { "waitingTime", para[3] },
        }, okFunc, errorFunc);
}
