using System.Net.NetworkInformation;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The requests to the server. Each ends once, in its ok or its error callback, on the main thread; the player is told of a
/// failure that nobody else handles. Main thread only.
/// </summary>
public static partial class VeskNet
{
    public const int IPHONE_PLATFORM_ID = 201, GOOGLEPLAY_PLATFORM_ID = 203, AMAZON_PLATFORM_ID = 204;
    /// <summary>The code of a failure on the way: no answer, or none in time.</summary>
    public const string NET_ERROR = "NET_ERROR";
    /// <summary>The code of a failure while an answer was being handled.</summary>
    public const string CLIENT_EXCEPTION = "CLIENT_EXCEPTION";
    /// <summary>How long an answer may take, in seconds.</summary>
    public const float TIME_OUT_DURATION = 90;
    /// <summary>The name of the release server.</summary>
    public const string URL_US_OFFICIAL = "product";

    public static int platformId => State.platformId;
    /// <summary>Names this device in every request.</summary>
    public static string? mobileId => State.mobileId;
    /// <summary>The server's address before the world is known.</summary>
    public static string? selectedServerURL => State.selectedServerURL;

    private static NetState State => Stage.Current.One<NetState>();

    /// <summary>Prepares the requests of a start; they run on the host, which must outlive the scenes.</summary>
    public static void init(string? mid, Component host)
    {
        _GlobalLog.Log("[VeskNet init]");
        initPlatform();
        changeMobileId(mid);
        State.requestHost = host;
        State.constMdValue = getMD5Hash(Connection.Instance.FormKey);
        State.baseUrl = State.selectedServerURL ?? "";
        State.onHookResult = null;
    }

    public static void initPlatform()
    {
        var (id, store) = Datas.GetPlatform() switch
        {
            1 => (IPHONE_PLATFORM_ID, "ITunes"),
            2 => (GOOGLEPLAY_PLATFORM_ID, "GooglePlay"),
            3 => (AMAZON_PLATFORM_ID, "Amazon"),
            _ => (GOOGLEPLAY_PLATFORM_ID, "Unknown"),
        };
        State.platformId = id;
        _GlobalLog.Log($"platformId={id}");
        _GlobalLog.Log($"store={store}");
    }

    public static void changeMobileId(string? mid)
    {
        if (string.IsNullOrEmpty(mid)) return;
        State.mobileId = mid;
        InitKeepbook();
    }

    /// <summary>Stores who plays, for the parts of the platform that send requests of their own.</summary>
    public static void InitKeepbook()
    {
        var store = Stage.Current.Services.Settings;
        store.Set("FB_TOKEN", "access_token");
        var version = BuildSetting.ClientVersion;
        var account = Datas.Instance.getTavikId();
        store.Set("AUTH_VAR", $"mobileid={mobileId}&platformid={platformId}&gver={version}&vcs={version}" + (account != 0 ? $"&tavik_id={account}" : ""));
    }

    /// <summary>Switches to the addresses of a world.</summary>
    public static void setWorldId(int id)
    {
        var world = $"{State.subDomain}{id}{State.mainDomain}";
        State.baseUrl = world + "ajax/";
        Stage.Current.Services.Settings.Set("WORLD_URL", world);
    }

    public static string getBaseURL() => State.baseUrl;
    /// <summary>A page for the browser, below the server's own address; "" before one is chosen.</summary>
    public static string PageAddress(string page) => Uri.TryCreate(State.baseUrl, UriKind.Absolute, out var server) ? new Uri(server, "/" + page).ToString() : "";
    public static void initGameNumber(long num) => State.gameNumber = num;
    public static void setReportNormalErrorToServer(bool logSwitcher) => State.reportNormalErrorToServer = logSwitcher;
    public static void setInLoadingScene(bool param) => State.isInLoadingScene = param;

    /// <summary>Drops all requests for a restart; none of their callbacks runs.</summary>
    public static void free()
    {
        State.exceptionOccurred = false;
        if (State.requestHost is { Alive: true } host) host.StopRoutines();
        State.requestHost = null;
        State.Awaited.Clear();
        State.baseUrl = "";
        State.onHookResult = null;
    }

    /// <summary>0: no network, 1: over a carrier, 2: over a local network or on this machine.</summary>
    public static int GetNetState()
    {
        if (Uri.TryCreate(State.baseUrl, UriKind.Absolute, out var server) && server.IsLoopback) return 2;
        var ways = NetworkInterface.GetAllNetworkInterfaces()
            .Where(way => way.OperationalStatus == OperationalStatus.Up && way.NetworkInterfaceType != NetworkInterfaceType.Loopback).ToList();
        if (ways.Count == 0) return 0;
        return ways.TrueForAll(way => way.NetworkInterfaceType is NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2) ? 1 : 2;
    }

    public static void RestartGame() => GameMain.Instance.restartGame();
}
