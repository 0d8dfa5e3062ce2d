namespace Highmarch.Engine;

/// <summary>A request: a form (in order, doubles and empty values kept), raw bytes, or neither for a download.</summary>
public sealed class WebRequest(string url)
{
    public string Url { get; } = url;
    public IReadOnlyList<KeyValuePair<string, string>>? Form { get; init; }
    public byte[]? Bytes { get; init; }
    public string ContentType { get; init; } = "application/octet-stream";
    /// <summary>The program's name, for servers that want to know who asks; null sends none.</summary>
    public string? Agent { get; init; }
    /// <summary>Asks for the part of the file that begins here.</summary>
    public long From { get; init; }
    /// <summary>The last byte of that part, -1 for the end of the file.</summary>
    public long To { get; init; } = -1;
}

/// <summary>An answer whose body streams in. Dispose it to close the connection.</summary>
public sealed class WebReply(int status, IReadOnlyDictionary<string, string> headers, long length, Stream body, IDisposable? owner = null) : IDisposable
{
    public int Status { get; } = status;
    /// <summary>The answer's headers. Their names are found in any letter case.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; } = headers;
    /// <summary>Bytes of the body as told by the server, -1 when it does not tell.</summary>
    public long Length { get; } = length;
    public Stream Body { get; } = body;

    public void Dispose()
    {
        Body.Dispose();
        owner?.Dispose();
    }
}

public interface IWeb
{
    /// <summary>Returns at once. Fails with an HttpRequestException where there is no answer; any status is an answer.</summary>
    Task<WebReply> Send(WebRequest request, CancellationToken cancel);
}
