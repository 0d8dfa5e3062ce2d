/*
 * Carries one file at a time from the web to the disk, going on from the bytes already there. Work
 * picks the file through Next, which sets `fetching`, and starts Fetch. Fetch holds the file for
 * writing while Bring copies into it, then turns the outcome into a state that decides when it is
 * tried again. Errors of the transfer end there as a state, so they do not stop the loop of Work.
 * Only when `fetching` is cleared, near the end, can Work begin the next file.
 */
namespace Highmarch.Client;

public sealed partial class RemoteFileMgr
{
    /// <summary>Larger files are no pictures: they would only fill the disk.</summary>
    private const long Largest = 32 << 20;
    /// <summary>
    /// TimeOut is in milliseconds and holds for each wait on the server, not for the whole file.
    /// </summary>
    private const int PartSize = 65536, TimeOut = 15000;

    /// <summary>
    /// Set by Next and cleared by Fetch, both under `gate`. DownloadFile compares with it so as not
    /// to reset the size of a file that is just being written.
    /// </summary>
    private RemoteFileInfo? fetching;

    private async Task Fetch(RemoteFileInfo file)
    {
        var had = file.fileDownloadSize;
        var state = RemoteFileState.FileLoadLost;
        try
        {
            if (m_streamCache.LockWriteFile(file.fileFullPath, true) is { } to)
            {
                try
                {
                    await Bring(file, to).ConfigureAwait(false);
                }
                finally
                {
                    m_streamCache.ReleaseFile(file.fileFullPath);
                }
                // The size must stand before Become tells the waiters, for AsyncLoadTextureMgr
                // reads that many bytes at once. The file must be given back by then too:
                // AsyncRead gets no stream while it is held for writing only.
                file.fileTotalSize = file.fileDownloadSize;
                state = RemoteFileState.FileDone;
                soon = true;
            }
            else state = RemoteFileState.FileDownloading;
        }
        catch (Exception e)
        {
            // A file that is too large is given up for this run. One that gained bytes becomes
            // FileWaiting, which Next takes without a pause; one that gained none stays
            // FileLoadLost and rests for BetweenTries.
            if (e is InvalidDataException) Settle(file);
            else if (file.fileDownloadSize > had) state = RemoteFileState.FileWaiting;      // cut off on its way: it goes on at once
        }
        file.lastDownloadTime = DateTime.Now;
        // A settled file must not reach ToTheEnd, which would put it back into the queue that
        // Settle took it from.
        if (state == RemoteFileState.FileDone) Settle(file);
        else if (!file.Settled) lock (gate) ToTheEnd(file);
        file.Become(state);
        m_isNeedSaveConfig = true;
        lock (gate) fetching = null;
        Wake();
    }

    /// <summary>Ends the fetching of a file for this run.</summary>
    private void Settle(RemoteFileInfo file)
    {
        lock (gate) _keyForNeedLoad.Remove(file);
        file.Settled = true;
    }

    private async Task Bring(RemoteFileInfo file, FileStream to)
    {
        // Linked to `exit`, so that Dispose also ends a transfer that is waiting for the server.
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(exit.Token);
        patience.CancelAfter(TimeOut);
        using var loader = await AsyncWebHttpFileLoader.BeginRead(web, file.fileURLPath, file.fileDownloadSize, -1, patience.Token).ConfigureAwait(false);
        if (loader.StartPos + loader.Size > Largest) throw new InvalidDataException("The file is too large.");
        // The server may begin elsewhere than asked. With 300000 bytes here and a StartPos of 0,
        // the file is cut to nothing and written anew, so no old bytes stay behind the new ones.
        to.SetLength(to.Position = file.fileDownloadSize = loader.StartPos);
        var part = new byte[PartSize];
        while (true)
        {
            patience.CancelAfter(TimeOut);
            var count = await loader.Read(part, patience.Token).ConfigureAwait(false);
            if (count == 0) return;
            // Checked again before each write, so the limit holds whatever size was announced:
            // 33500000 + 65536 is more than 33554432 and ends the transfer.
            if (to.Position + count > Largest) throw new InvalidDataException("The file is too large.");
            await to.WriteAsync(part.AsMemory(0, count)).ConfigureAwait(false);
            // Counted only after the write, so that a later attempt goes on from bytes that were
            // written.
            file.fileDownloadSize = to.Position;
            file.lastDownloadTime = file.lastUpdateTime = DateTime.Now;
            m_isNeedSaveConfig = true;
        }
    }
}
