namespace Highmarch.Client;

/// <summary>Takes the reply of a request that went well.</summary>
public delegate void OkFunc(HashObject reply);

/// <summary>Takes the texts of a failure: message, error code and, mostly, feedback.</summary>
public delegate void ErrorFunc(string[] error);

/// <summary>Takes the message bytes of a protocol-buffer reply; null when it has none.</summary>
public delegate void GpbOk(byte[]? message);

/// <summary>Takes a downloaded file: its bytes, and the same as text.</summary>
public delegate void DownloadOk(byte[] bytes, string text);

/// <summary>Reads the text of a reply in its own way.</summary>
public delegate HashObject? EventOnReciveFromServer(string text);

/// <summary>Sees each reply that went well, before its caller.</summary>
public delegate void OnHookResult(string url, HashObject reply);

/// <summary>Takes both ends of a protocol-buffer request.</summary>
public interface IResponseHandler
{
    void OKHandler(byte[]? data);
    void ErrorHandler(string[] erorrs);
}
