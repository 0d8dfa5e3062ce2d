/*
 * Collects a whole download in memory on a worker and hands it over in one update, followed by
 * completion. Download makes a Request, and OnFrame polls it: while it runs, only its byte count
 * is looked at, and its bytes are touched after Done has ended. The field m_WWW names the request
 * that counts, and Reset cancels and forgets it.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Downloads into memory and hands all bytes over at the end: for small files. Until then it only tells that more has come.</summary>
public sealed class WWWDownloadAgentHelper : Component, IDownloadAgentHelper
{
    private const int Largest = 256 << 20;

    /// <summary>A download: what has come of it, and where in the file it begins.</summary>
    private sealed class Request : IDisposable
    {
        private readonly CancellationTokenSource giveUp = new();
        private readonly MemoryStream bytes = new();
        private long count;

        public Request(IWeb web, string url, long from, long to) => Done = Task.Run(async () =>
        {
            using var part = await AsyncWebHttpFileLoader.BeginRead(web, url, from, to, giveUp.Token);
            var buffer = new byte[131072];
            // The count goes up after the bytes are stored, and Interlocked lets the main thread
            // read it while the worker goes on.
            for (int read; (read = await part.Read(buffer, giveUp.Token)) > 0; Interlocked.Add(ref count, read))
            {
                if (bytes.Length + read > Largest) throw new InvalidDataException("The file is too large.");
                bytes.Write(buffer, 0, read);
            }
            // The result is where the bytes really begin, which may be 0 although a later place
            // was asked for.
            return part.StartPos;
        });

        public Task<long> Done { get; }
        public long Count => Interlocked.Read(ref count);
        /// <summary>
        /// To be read only after Done, as the stream may swap its buffer while it grows. The buffer
        /// can be longer than its content, hence the cut; Largest keeps the length within an int.
        /// </summary>
        public ReadOnlyMemory<byte> Bytes => bytes.GetBuffer().AsMemory(0, (int)bytes.Length);
        public void Dispose() => giveUp.Cancel();
    }

    private Request? m_WWW;
    private long m_LastDownloadedSize, begin;

    public event Action<DownloadAgentHelperUpdateEventArgs>? DownloadAgentHelperUpdate;
    public event Action? DownloadAgentHelperComplete;
    public event Action<string>? DownloadAgentHelperError;

    public void Download(string downloadUri, long fromPosition = 0, long toPosition = -1)
    {
        Reset();
        (m_WWW, begin) = (new(Stage.Current.Services.Web, downloadUri, fromPosition, toPosition), fromPosition);
    }

    public void Reset()
    {
        m_WWW?.Dispose();
        (m_WWW, m_LastDownloadedSize) = (null, 0);
    }

    protected override void OnFrame()
    {
        if (m_WWW is not { } request) return;
        if (!request.Done.IsCompleted)
        {
            if (request.Count <= m_LastDownloadedSize) return;
            m_LastDownloadedSize = request.Count;
            // Carries no bytes, but makes DownloadAgent set its waiting time back to 0, so a slow
            // download does not time out. The position is the one asked for, where the agent's
            // file still ends; another would make it cut or stretch the file.
            DownloadAgentHelperUpdate?.Invoke(new(begin, default));
            return;
        }
        if (request.Done.Exception?.GetBaseException() is { } failure)
        {
            // Forgotten before the handler runs, so that a download begun in there is not wiped
            // out.
            m_WWW = null;
            DownloadAgentHelperError?.Invoke(failure.Message);
            return;
        }
        DownloadAgentHelperUpdate?.Invoke(new(request.Done.Result, request.Bytes));
        if (m_WWW != request) return;       // the disk refused them, and it was given up
        m_WWW = null;
        DownloadAgentHelperComplete?.Invoke();
    }

    protected override void OnDestroy() => Reset();
}
