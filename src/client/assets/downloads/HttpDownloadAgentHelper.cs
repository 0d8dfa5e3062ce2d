/*
 * Streams a file from a worker to the main thread through a bounded channel. Download starts the
 * worker, Bring fills the channel with pieces and their positions, and OnFrame empties it and
 * raises the events. The field pieces names the download that counts at present: once Reset or a
 * new Download changes it, what is left in the old channel is no longer told.
 */
using System.Buffers;
using System.Threading.Channels;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Downloads over HTTP. A worker reads ahead; each frame hands over what has come.</summary>
public sealed class HttpDownloadAgentHelper : Component, IDownloadAgentHelper
{
    /// <summary>
    /// When 32 pieces wait, about 4 MiB, the worker pauses until a frame takes some, which bounds
    /// the memory if the disk is slower than the net.
    /// </summary>
    private const int BufferSize = 131072, Ahead = 32;

    private sealed record Piece(long Position, byte[] Buffer, int Count);

    private Channel<Piece>? pieces;
    private CancellationTokenSource? giveUp;

    public event Action<DownloadAgentHelperUpdateEventArgs>? DownloadAgentHelperUpdate;
    public event Action? DownloadAgentHelperComplete;
    public event Action<string>? DownloadAgentHelperError;

    public void Download(string downloadUri, long fromPosition = 0, long toPosition = -1)
    {
        Reset();
        // The worker gets its own channel and token as locals, because Reset and the next Download
        // replace the fields while it may still run.
        var (web, cancel, into) = (Stage.Current.Services.Web, (giveUp = new()).Token, pieces = Channel.CreateBounded<Piece>(Ahead));
        Task.Run(async () =>
        {
            try
            {
                await Bring(web, downloadUri, fromPosition, toPosition, into.Writer, cancel);
                into.Writer.Complete();
            }
            catch (Exception e)
            {
                // The exception lies behind the pieces already queued, so these are handed over
                // first.
                into.Writer.Complete(e);
            }
        }, cancel);
    }

    public void Reset()
    {
        giveUp?.Cancel();
        (pieces, giveUp) = (null, null);
    }

    protected override void OnFrame()
    {
        // A handler may give the file up, or begin another.
        for (var from = pieces; from != null && from == pieces;)
        {
            if (from.Reader.TryRead(out var piece))
            {
                DownloadAgentHelperUpdate?.Invoke(new(piece.Position, piece.Buffer.AsMemory(0, piece.Count)));
                ArrayPool<byte>.Shared.Return(piece.Buffer);
                continue;
            }
            // Completion ends only when the channel is closed and also empty, so a piece that came
            // just after TryRead is not lost.
            if (!from.Reader.Completion.IsCompleted) return;
            // Cleared before the events, so that a handler can call Download and its new channel
            // stays.
            pieces = null;
            if (from.Reader.Completion.Exception?.GetBaseException() is { } failure) DownloadAgentHelperError?.Invoke(failure.Message);
            else DownloadAgentHelperComplete?.Invoke();
        }
    }

    protected override void OnDestroy() => Reset();

    private static async Task Bring(IWeb web, string url, long from, long to, ChannelWriter<Piece> into, CancellationToken cancel)
    {
        using var part = await AsyncWebHttpFileLoader.BeginRead(web, url, from, to, cancel);
        // Asked from 500, a server that sends whole files gives StartPos 0; this empty piece makes
        // DownloadAgent cut its file back to 0.
        if (part.StartPos != from) await into.WriteAsync(new(part.StartPos, [], 0), cancel);      // also a file of no bytes begins anew
        for (var at = part.StartPos; ;)
        {
            var buffer = ArrayPool<byte>.Shared.Rent(BufferSize);
            var count = await part.Read(buffer, cancel);
            if (count == 0) return;
            await into.WriteAsync(new(at, buffer, count), cancel);
            at += count;
        }
    }
}
