/*
 * Keeps the list of known files across runs, as a count followed by one record for each file. The
 * constructor calls ReadIndex before any other thread knows the manager; Housekeep and the end of
 * Work call WriteIndex. Read and WriteIndex must name the same fields in the same order, since
 * nothing in the index marks where a field begins. Unfinished files go into `leftovers`, which
 * DownloadFile puts into the queue at the first request that needs fetching.
 */
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

// The index of all files, and the one before it. Times are the machine's own, in ticks.
public sealed partial class RemoteFileMgr
{
    private string IndexPath => Path.Combine(m_rootPath, ".fdb");
    private string BackupPath => Path.Combine(m_rootPath, "bak.fdb");

    /// <summary>A damaged index is replaced by the one before it. Where that is damaged too, both are set aside and the cache begins empty.</summary>
    private void ReadIndex()
    {
        // Without an index the cache begins empty, and the backup is not looked at.
        if (!SafeFile.Exists(IndexPath) || Read(IndexPath)) return;
        // The good backup replaces the damaged index at once: WriteIndex copies the index over the
        // backup, and would otherwise destroy the last good one.
        if (Read(BackupPath)) File.Copy(BackupPath, IndexPath, true);
        else
        {
            SafeFile.SetAside(IndexPath);
            SafeFile.SetAside(BackupPath);
        }
    }

    /// <summary>
    /// Fills local lists and hands them over only when the whole index was read, so a damaged one
    /// leaves the fields as they were. False stands for any damage: an early end, a key that occurs
    /// twice, an unknown state or impossible ticks.
    /// </summary>
    private bool Read(string path)
    {
        Dictionary<string, RemoteFileInfo> files = [];
        List<RemoteFileInfo> unfinished = [];
        try
        {
            using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(path)));
            // A negative count does not pass for an empty index: the loop goes on until the bytes
            // run out or do not fit, and Read returns false.
            for (var left = reader.ReadInt32(); left != 0; left--)
            {
                var key = reader.ReadString();
                _ = reader.ReadString();        // the file's name follows from the key: a stored one could lead elsewhere
                var file = new RemoteFileInfo(key, reader.ReadString(), reader.ReadString(), m_rootPath, m_streamCache)
                {
                    fileTotalSize = reader.ReadInt64(),
                    fileDownloadSize = reader.ReadInt64(),
                    fileValidTime = reader.ReadInt64(),
                    remoteLifeType = (RemoteLifeType)reader.ReadByte(),
                };
                var state = (RemoteFileState)reader.ReadByte();
                // Nobody waits for the file yet, so Become only sets the state here.
                file.Become(Enum.IsDefined(state) ? state : throw new InvalidDataException());
                (file.lastDownloadTime, file.lastUseageTime, file.lastUpdateTime) = (Time(), Time(), Time());
                files.Add(key, file);
                // No more than really lies there can be gone on from.
                if (file.fileState != RemoteFileState.FileDone)
                    file.fileDownloadSize = Math.Clamp(file.fileDownloadSize, 0, new FileInfo(file.fileFullPath) is { Exists: true } part ? part.Length : 0);
                // FileLoadLost is left out: such a file is fetched again only when somebody asks
                // for it.
                if (file.fileState is RemoteFileState.FileWaiting or RemoteFileState.FileDownloading) unfinished.Add(file);
            }

            DateTime Time() => new(reader.ReadInt64(), DateTimeKind.Local);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException or ArgumentException or FormatException)
        {
            return false;
        }
        _keyToFileInfo = files;
        leftovers = unfinished;
        m_lastSaveConfigTime = DateTime.Now;
        return true;
    }

    internal void WriteIndex()
    {
        var index = new MemoryStream();
        using var writer = new BinaryWriter(index, Encoding.UTF8);
        // DownloadFile may add files from another thread, which would break the loop or make the
        // count wrong. The disk is written after the lock is given back, so requests need not wait
        // for it.
        lock (gate)
        {
            writer.Write(_keyToFileInfo.Count);
            foreach (var file in _keyToFileInfo.Values)
            {
                foreach (var text in (string[])[file.fileKey, file.fileLocalPath, file.fileURLPath, file.fileMD5]) writer.Write(text);
                foreach (var number in (long[])[file.fileTotalSize, file.fileDownloadSize, file.fileValidTime]) writer.Write(number);
                writer.Write((byte)file.remoteLifeType);
                writer.Write((byte)file.fileState);
                foreach (var time in (DateTime[])[file.lastDownloadTime, file.lastUseageTime, file.lastUpdateTime]) writer.Write(time.Ticks);
            }
        }
        try
        {
            // The last index is put by first, so that ReadIndex has something to fall back on if
            // the new one turns out damaged.
            if (File.Exists(IndexPath)) File.Copy(IndexPath, BackupPath, true);
            // The buffer is usually longer than what was written, so only the first Length bytes
            // may go to the disk.
            SafeFile.Write(IndexPath, index.GetBuffer().AsSpan(0, (int)index.Length));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Housekeep clears this flag before it calls, so setting it here makes it try again
            // once BetweenSaves is over, or sooner when a file is done.
            m_isNeedSaveConfig = true;      // tried again later
        }
    }
}
