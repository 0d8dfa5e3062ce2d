using System.Net.Http.Headers;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A file of the web, or the rest of one of which a part is there already. Its bytes stream in.</summary>
internal sealed class AsyncWebHttpFileLoader : IDisposable
{
    private readonly WebReply? reply;
    private long read;

    private AsyncWebHttpFileLoader(WebReply? reply, long start) => (this.reply, StartPos, Size) = (reply, start, reply?.Length ?? 0);

    /// <summary>The place of the first byte in the file: where it was asked for, or 0 from a server that sends whole files only.</summary>
    public long StartPos { get; }

    /// <summary>Bytes that will come, -1 when the server does not tell.</summary>
    public long Size { get; }

    /// <summary>Asks for the file from a byte on. When nothing follows it, the answer is empty. Any other answer than the file fails.</summary>
    public static async Task<AsyncWebHttpFileLoader> BeginRead(IWeb web, string url, long from, long to, CancellationToken cancel)
    {
        var reply = await web.Send(new(url) { From = from, To = to }, cancel).ConfigureAwait(false);
        try
        {
            ContentRangeHeaderValue.TryParse(reply.Headers.GetValueOrDefault("Content-Range"), out var range);
            switch (reply.Status)
            {
                case 206 when (range?.From ?? from) == from: return new(reply, from);
                case >= 200 and < 300 and not 206: return new(reply, 0);
                case 416 when from > 0:
                    reply.Dispose();
                    // The server may tell how long the file is: what is longer here was begun from another one.
                    return range?.Length is { } length && length != from ? await BeginRead(web, url, 0, to, cancel).ConfigureAwait(false) : new(null, from);
                default: throw new HttpRequestException($"The server answers with the status {reply.Status}.");
            }
        }
        catch
        {
            reply.Dispose();
            throw;
        }
    }

    /// <summary>The next bytes; 0 at the end. It fails when the file is cut off.</summary>
    public async ValueTask<int> Read(Memory<byte> buffer, CancellationToken cancel)
    {
        if (reply == null) return 0;
        var count = await reply.Body.ReadAsync(buffer, cancel).ConfigureAwait(false);
        read += count;
        if (count == 0 && Size >= 0 && read != Size) throw new HttpRequestException($"The file is cut off: {read} of {Size} bytes came.");
        return count;
    }

    public void Dispose() => reply?.Dispose();
}
