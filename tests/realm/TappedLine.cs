using System.Text;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests;

/// <summary>The line between a client and its realm, on which a test can change the answers.</summary>
public sealed class TappedLine(IWeb web) : IWeb
{
    private readonly Dictionary<string, Queue<(Func<byte[], byte[]> Do, bool Seals)>> changes = [];
    private readonly object answers = new();
    private int underWay;

    /// <summary>Returns as soon as the realm works on nothing that the client has asked, or when the time is up; then it says no.</summary>
    public bool Rest(TimeSpan most)
    {
        var end = Environment.TickCount64 + (long)most.TotalMilliseconds;
        lock (answers)
        {
            while (underWay > 0 && end - Environment.TickCount64 is > 0 and var left) Monitor.Wait(answers, (int)left);
            return underWay == 0;
        }
    }

    private void Count(int change)
    {
        lock (answers)
        {
            underWay += change;
            Monitor.PulseAll(answers);
        }
    }

    /// <summary>The endpoint's next answers travel on as these bytes.</summary>
    public void Change(string endpoint, Func<byte[], byte[]> change, int times = 1) => Change(endpoint, change, times, false);

    private void Change(string endpoint, Func<byte[], byte[]> change, int times, bool seals)
    {
        lock (changes)
        {
            if (!changes.TryGetValue(endpoint, out var waiting)) changes[endpoint] = waiting = [];
            for (var i = 0; i < times; i++) waiting.Enqueue((change, seals));
        }
    }

    /// <summary>The realm itself seems to say this: the answer to a form, deciphered.</summary>
    public void ChangeText(string endpoint, Func<string, string> change, int times = 1) =>
        Change(endpoint, bytes => Encoding.ASCII.GetBytes(DESHelper.DESEnCode_AES(change(DESHelper.DESDeCode_AES(Encoding.ASCII.GetString(bytes), endpoint)))), times, true);

    public async Task<WebReply> Send(WebRequest request, CancellationToken cancel)
    {
        Count(1);
        WebReply reply;
        try { reply = await web.Send(request, cancel); }
        finally { Count(-1); }
        (Func<byte[], byte[]> Do, bool Seals) change;
        lock (changes)
            if (!changes.TryGetValue(request.Url[(request.Url.LastIndexOf('/') + 1)..], out var waiting) || !waiting.TryDequeue(out change)) return reply;
        using (reply)
        {
            using var body = new MemoryStream();
            await reply.Body.CopyToAsync(body, cancel);
            var changed = change.Do(body.ToArray());
            var headers = reply.Headers.Where(header => !change.Seals || header.Key != "Content-Digest").ToDictionary(StringComparer.OrdinalIgnoreCase);
            return new(reply.Status, headers, changed.Length, new MemoryStream(changed));
        }
    }
}
