using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Answers requests as a test tells it, and keeps what was asked.</summary>
public sealed class FakeServer : IWeb
{
    public const string Hangs = "never", Fails = "fails";

    private readonly List<(string Endpoint, Dictionary<string, string> Fields)> asked = [];

    /// <summary>The plain text of the answer to an endpoint; enciphered on its way, unless the endpoint is a plain one.</summary>
    public Func<string, string> Answer { get; set; } = _ => """{"ok":true}""";
    /// <summary>The answer's bytes as they are, in place of the above.</summary>
    public byte[]? Bytes { get; set; }
    /// <summary>The answers to requests that are messages: null for a plain yes.</summary>
    public Dictionary<string, PBMessage?> Messages { get; } = [];
    /// <summary>The answer's body, which may come bit by bit.</summary>
    public Stream? Body { get; set; }
    /// <summary>On a slow line the answers come when this has ended.</summary>
    public Task Line { get; set; } = Task.CompletedTask;
    public int Status { get; set; } = 200;
    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    public IReadOnlyList<(string Endpoint, Dictionary<string, string> Fields)> Asked { get { lock (asked) return [.. asked]; } }

    /// <summary>The fields of the last request to an endpoint, but for those that every request has: "cid=1 lv=2".</summary>
    public string Own(string endpoint)
    {
        var fields = Asked.Last(request => request.Endpoint == endpoint).Fields;
        return string.Join(' ', fields.TakeWhile(field => field.Key is not ("naid" or "tavik_id")).Select(field => $"{field.Key}={field.Value}"));
    }

    /// <summary>The last message to an endpoint.</summary>
    public T Message<T>(string endpoint) where T : PBMessage, new() =>
        PBMessage.FromBytes<T>(Convert.FromBase64String(DESHelper.DESDeCode_AES(Asked.Last(request => request.Endpoint == endpoint).Fields["data"], "")));

    public async Task<WebReply> Send(WebRequest request, CancellationToken cancel)
    {
        var endpoint = request.Url[(request.Url.LastIndexOf('/') + 1)..];
        lock (asked) asked.Add((endpoint, Read(request)));
        await Line.WaitAsync(cancel);
        var text = Answer(endpoint);
        if (text == Hangs) await Task.Delay(-1, cancel);
        if (text == Fails) throw new HttpRequestException("The cable is cut.");
        if (Body != null) return new(Status, Headers, -1, Body);
        var bytes = Bytes ?? (request.Form!.Any(field => field.Key == "header") && text.StartsWith("""{"ok":true""", StringComparison.Ordinal)
            ? Wrap(endpoint)
            : null) ?? Encoding.ASCII.GetBytes(VeskNet.NeedDecryption(request.Url) ? DESHelper.DESEnCode_AES(text) : text);
        return new(Status, Headers, bytes.Length, new MemoryStream(bytes));
    }

    private byte[] Wrap(string endpoint) =>
        Encoding.ASCII.GetBytes(DESHelper.DESEnCodeBytes_AES(new PBMsgResponse { ok = true, data = Messages.GetValueOrDefault(endpoint)?.ToBytes() }.ToBytes()));

    private static Dictionary<string, string> Read(WebRequest request)
    {
        var outer = request.Form!.ToDictionary(field => field.Key, field => field.Value);
        if (outer.ContainsKey("header") || !outer.TryGetValue("data", out var data)) return outer;
        if (VeskNet.NeedDecryption(request.Url)) data = DESHelper.DESDeCode_AES(data, "");
        return Encoding.UTF8.GetString(Convert.FromBase64String(data)).Split('&').Select(item => item.Split('=', 2))
            .ToDictionary(item => item[0], item => System.Net.WebUtility.UrlDecode(item[1]));
    }
}
