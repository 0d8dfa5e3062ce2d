using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

// How a request is begun. "Short" ones take an endpoint's name, "base" ones a whole address.
public static partial class VeskNet
{
    /// <summary>One request as its caller gave it.</summary>
    private sealed record Request(string Url, Form Form, EventOnReciveFromServer? Decoder, OkFunc? Ok, ErrorFunc? Error, bool NoConnectMenu);

    public static void shortRequest(string url, Form? form, OkFunc? okFunc, ErrorFunc? errorFunc, bool forceNoConnectMenu = false) =>
        baseRequest(State.baseUrl + url, form, okFunc, errorFunc, forceNoConnectMenu);

    public static void DoRequest(string url, Form? form, OkFunc? okFunc, ErrorFunc? errorFunc) => shortRequest(url, form, okFunc, errorFunc);

    public static void baseRequest(string url, Form? form, OkFunc? okFunc, ErrorFunc? errorFunc, bool forceNoConnectMenu = false) =>
        baseRequest(url, form, null, okFunc, errorFunc, false, forceNoConnectMenu);

    /// <summary>Posts a form. With "retry" it is posted as it is: it was completed and signed before.</summary>
    public static void baseRequest(string url, Form? form, OkFunc? okFunc, ErrorFunc? errorFunc, bool retry, bool forceNoConnectMenu) =>
        baseRequest(url, form, null, okFunc, errorFunc, retry, forceNoConnectMenu);

    public static void baseRequest(string url, Form? form, EventOnReciveFromServer? fnOnRecv, OkFunc? okFunc, ErrorFunc? errorFunc, bool retry, bool forceNoConnectMenu) =>
        Start(url, realRequest(new(url, form ?? [], fnOnRecv, okFunc, errorFunc, forceNoConnectMenu), retry));

    /// <summary>The caller reads the reply's text himself; only the result hooks see the tree that he makes of it.</summary>
    public static void DoRequestRaw(string url, Form? form, EventOnReciveFromServer fnOnRecv, ErrorFunc? errorFunc) =>
        baseRequest(State.baseUrl + url, form, fnOnRecv, null, errorFunc, false, false);

    public static void shortRequestRaw(string url, Form? form, EventOnReciveFromServer fnOnRecv, ErrorFunc? errorFunc) =>
        DoRequestRaw(url, form, fnOnRecv, errorFunc);

    /// <summary>Posts the table's entries; those without a value are left out.</summary>
    public static void reqWWW(string url, Hashtable reqVAR, OkFunc? okFunc, ErrorFunc? errorFunc) =>
        shortRequest(url, new Form { reqVAR }, okFunc, errorFunc);

    public static void shortDownload(string url, Form? form, DownloadOk? okFunc, ErrorFunc? errorFunc) =>
        baseDownload(State.baseUrl + url, form, okFunc, errorFunc);

    public static void baseDownload(string url, Form? form, DownloadOk? okFunc, ErrorFunc? errorFunc) =>
        Start(url, download(url, form ?? [], okFunc, errorFunc));

    public static void checkAssetBundles(OkFunc? okFunc, ErrorFunc? errorFunc) =>
        baseRequest(State.selectedServerURL + "upgrade.php", new() { { "type", "ota" } }, okFunc, errorFunc);

    public static void RegisterResultHook(OnHookResult hook) => State.onHookResult += hook;
    public static void UnregisterResultHook(OnHookResult hook) => State.onHookResult -= hook;

    private static void Start(string url, IEnumerator<Wait?> steps)
    {
        if (State.requestHost is { Alive: true } host) host.Run(steps);
        else _GlobalLog.Log($"Between two runs of the game nothing is sent: {url}");
    }
}
