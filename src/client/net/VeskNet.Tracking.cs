using System.Globalization;

namespace Highmarch.Client;

// What the server is told of loading and sessions. Nobody waits for an answer.
public static partial class VeskNet
{
    public static void SendPreLoadBI(int type, int firstTimeUser, int step, int slice) =>
        baseRequest(State.selectedServerURL + "preLoading.php",
            new() { { "type", type }, { "firstTimeUser", firstTimeUser }, { "step", step }, { "slice", slice } }, null, null);

    /// <summary>Tells the server how many seconds the start of the game has taken.</summary>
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
}
