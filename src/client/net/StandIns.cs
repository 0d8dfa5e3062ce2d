using System.Collections;

namespace Highmarch.Client;

/// <summary>The requests to the server.</summary>
public static partial class VeskNet
{
    /// <summary>The name of the release server.</summary>
    public const string URL_US_OFFICIAL = "product";

    public static void InitKeepbook() { }
    public static void changeMobileId(string id) { }
    public static void SendRequestWithOutErrorFunc(string url, object packet, IResponseHandler handler, bool forceNoConnectMenu) { }
    public static void reqWWW(string url, Hashtable fields, OkFunc okFunc, ErrorFunc? errorFunc) { }
    public static void reportErrorToServer(string url, object? form, string? errorCode, string message, bool isException) { }
}

/// <summary>Takes both ends of a protocol-buffer request.</summary>
public interface IResponseHandler
{
    void OKHandler(byte[]? data);
    void ErrorHandler(string[] erorrs);
}
