using System.Runtime.ExceptionServices;
using System.Security.Cryptography;
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A posted form and its answer, which is collected in the background and looked at once a frame. Disposing gives it up.</summary>
internal sealed class WebPost : IDisposable
{
    /// <summary>Far above what any server of the game answers, in bytes, packed or not.</summary>
    private const int Largest = 32 << 20, LargestTable = 16 << 20;
    /// <summary>An answer so small may wait in the memory beside all others.</summary>
    private const int Small = 1 << 20;

    private readonly CancellationTokenSource giveUp = new();
    private readonly Task<(IReadOnlyDictionary<string, string> Headers, byte[] Bytes)> answer;
    private readonly TaskCompletionSource turn = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly NetState state = Stage.Current.One<NetState>();
    private float waited;       // seconds of frame time
    private long arrived;       // bytes so far
    private int holdsPlace;     // 1 while it is one of the few large ones
    private byte[]? unpacked;
    private object? content;
    private Exception? fault;   // over the answer itself, or over reading it
    private bool handedOver;
    private readonly bool isTable;

    /// <param name="read">Makes of the answer what the caller wants to have, on another thread, so that no frame waits for it.</param>
    public WebPost(string url, Form form, Func<WebPost, object?>? read = null)
    {
        isTable = url.EndsWith("gds.php", StringComparison.Ordinal);
        var request = new WebRequest(url) { Form = [.. form] };
        var web = Stage.Current.Services.Web;
        state.UnderWay++;
        answer = Collect(web, request, giveUp.Token);
        _ = ReadInTurn(Stage.Current, read);
    }

    /// <summary>Answers are read one after another, as they came, and handed over with a new frame: none overtakes another that is longer.</summary>
    private async Task ReadInTurn(Stage stage, Func<WebPost, object?>? read)
    {
        try
        {
            await answer.ConfigureAwait(false);
            await Interlocked.Exchange(ref state.LastRead, turn.Task).ConfigureAwait(false);
            if (read != null && Raw.Length > 0 && !giveUp.IsCancellationRequested) content = read(this);
        }
        catch (Exception e)
        {
            fault = e;
        }
        stage.Post(() => handedOver = true);
        turn.SetResult();
    }

    /// <summary>Ends with the answer, with a failure, or when the time is up; never in the frame in which it was posted.</summary>
    public IEnumerator<Wait?> Wait()
    {
        do
        {
            yield return null;
            waited += Stage.Current.Clock.Delta;
        }
        while (!handedOver && waited < VeskNet.TIME_OUT_DURATION);
        while (isTable && handedOver && fault == null && !state.HasTimeForTable()) yield return null;
    }

    /// <summary>Waits for the answer, but the time counts anew whenever something has arrived.</summary>
    public IEnumerator<Wait?> WaitForProgress()
    {
        var seen = 0L;
        do
        {
            yield return null;
            waited += Stage.Current.Clock.Delta;
            if (Interlocked.Read(ref arrived) is var now && now != seen) (seen, waited) = (now, 0);
        }
        while (!answer.IsCompleted && waited < VeskNet.TIME_OUT_DURATION);
    }

    /// <summary>Whether an answer has come, and in time.</summary>
    public bool Answered => answer.IsCompletedSuccessfully && waited <= VeskNet.TIME_OUT_DURATION;

    /// <summary>The answer came in time, was read, and it has a body.</summary>
    public bool Received => handedOver && Answered && Raw.Length > 0;

    /// <summary>What went wrong on the way, null when nothing did or the time was up.</summary>
    public string? Error => answer.Exception?.GetBaseException().Message;

    /// <summary>What went wrong, as an error report names it: here the time that was up counts, too.</summary>
    public string Failure => Error ?? (waited >= VeskNet.TIME_OUT_DURATION ? $"NET_TIMEOUT (Limit:{VeskNet.TIME_OUT_DURATION:0}s)" : "");

    /// <summary>What was made of the answer. Fails with what went wrong over that.</summary>
    public object? Content
    {
        get
        {
            if (fault != null) ExceptionDispatchInfo.Throw(fault);
            return content;
        }
    }

    /// <summary>The body as it came.</summary>
    public byte[] Raw => answer.Result.Bytes;

    /// <summary>The body, unpacked when the server says that it is packed.</summary>
    public byte[] Bytes => unpacked ??= TextureMgr.IsGZip(answer.Result.Headers) ? FileZip.UnZipStream(Raw, Most) : Raw;

    private int Most => isTable ? LargestTable : Largest;

    public string Text => Encoding.UTF8.GetString(Bytes);

    public void Dispose()
    {
        state.UnderWay--;
        giveUp.Cancel();
        turn.Task.ContinueWith(_ =>
        {
            GivePlace();
            giveUp.Dispose();
        }, TaskScheduler.Default);
    }

    private void GivePlace()
    {
        if (Interlocked.Exchange(ref holdsPlace, 0) == 1) state.Tables.Release();
    }

    private async Task<(IReadOnlyDictionary<string, string>, byte[])> Collect(IWeb web, WebRequest request, CancellationToken cancel)
    {
        if (isTable)
        {
            await state.Tables.WaitAsync(cancel).ConfigureAwait(false);
            holdsPlace = 1;
        }
        using var reply = await web.Send(request, cancel).ConfigureAwait(false);
        if (reply.Status >= 400) throw new HttpRequestException($"The server answers with the status {reply.Status}.");
        var bytes = reply.Length < 0 ? await ReadUnmeasured(reply.Body, cancel).ConfigureAwait(false)
            : reply.Length > Most ? throw new HttpRequestException(TooLong)
            : await ReadMeasured(reply.Body, (int)reply.Length, cancel).ConfigureAwait(false);
        if (reply.Headers.TryGetValue("Content-Digest", out var told) && told.StartsWith(Digest, StringComparison.Ordinal) && told != DigestOf(bytes))
            throw new HttpRequestException("The answer was changed on its way.");
        if (bytes.Length <= Small) GivePlace();
        return (reply.Headers, bytes);
    }

    private async Task<byte[]> ReadMeasured(Stream body, int length, CancellationToken cancel)
    {
        var bytes = new byte[length];
        return await Fill(bytes, body, cancel).ConfigureAwait(false) == length ? bytes : throw new HttpRequestException("The answer is cut off.");
    }

    /// <summary>PERF: in pieces, for a buffer that grows leaves three times the answer behind, and many tables come at once.</summary>
    private async Task<byte[]> ReadUnmeasured(Stream body, CancellationToken cancel)
    {
        var whole = new List<byte[]>();
        while (true)
        {
            var piece = new byte[64 << 10];
            var count = await Fill(piece, body, cancel).ConfigureAwait(false);
            if (count < piece.Length)
            {
                var bytes = new byte[whole.Count * piece.Length + count];
                for (var i = 0; i < whole.Count; i++) whole[i].CopyTo(bytes, i * piece.Length);
                piece.AsSpan(0, count).CopyTo(bytes.AsSpan(whole.Count * piece.Length));
                return bytes;
            }
            whole.Add(piece);
            if (whole.Count * piece.Length > Most) throw new HttpRequestException(TooLong);
        }
    }

    /// <summary>Reads until the buffer is full or the answer ends.</summary>
    private async Task<int> Fill(byte[] buffer, Stream body, CancellationToken cancel)
    {
        var at = 0;
        for (int read; at < buffer.Length && (read = await body.ReadAsync(buffer.AsMemory(at), cancel).ConfigureAwait(false)) > 0; at += read)
            Interlocked.Add(ref arrived, read);
        return at;
    }

    private const string TooLong = "The answer is too long.", Digest = "sha-256=:";

    private static string DigestOf(byte[] bytes) => $"{Digest}{Convert.ToBase64String(SHA256.HashData(bytes))}:";
}
