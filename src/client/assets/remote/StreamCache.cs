namespace Highmarch.Client;

/// <summary>
/// The open files of the cache, a few at a time, for any thread. Several may read one file at once; whoever wants a further file
/// waits until another is given back.
/// </summary>
internal sealed class StreamCache(int maxFileCnt)
{
    private sealed class FileStreamInfo
    {
        public FileStream? rdStream, wtStream;
        public int lockedCnt;
    }

    private readonly Dictionary<string, FileStreamInfo> m_vFiles = [];

    /// <summary>The file for writing, made when it is missing. None while somebody reads it (unless told), and where the disk refuses it.</summary>
    public FileStream? LockWriteFile(string path, bool falseWhenFileBeOpendForRead) =>
        Lock(path, falseWhenFileBeOpendForRead, file => file.wtStream,
            file => file.wtStream = new(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.Read | FileShare.Delete, 0));

    /// <summary>The file for reading. None while somebody writes it (unless told), and where it is missing.</summary>
    public FileStream? LockReadFile(string path, bool falseWhenFileBeOpendForWrite) =>
        Lock(path, falseWhenFileBeOpendForWrite, file => file.rdStream,
            file => file.rdStream = new(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, 0));

    /// <summary>Gives a file back; the last one who does closes it.</summary>
    public void ReleaseFile(string path)
    {
        lock (m_vFiles)
        {
            if (!m_vFiles.TryGetValue(path, out var file) || --file.lockedCnt > 0) return;
            m_vFiles.Remove(path);
            file.rdStream?.Dispose();
            file.wtStream?.Dispose();
            Monitor.PulseAll(m_vFiles);
        }
    }

    private FileStream? Lock(string path, bool alone, Func<FileStreamInfo, FileStream?> wanted, Func<FileStreamInfo, FileStream> open)
    {
        lock (m_vFiles)
        {
            FileStreamInfo? file;
            while (!m_vFiles.TryGetValue(path, out file) && m_vFiles.Count >= maxFileCnt) Monitor.Wait(m_vFiles);
            if (file != null && wanted(file) == null && alone) return null;
            file ??= new();
            try
            {
                var stream = wanted(file) ?? open(file);
                file.lockedCnt++;
                m_vFiles[path] = file;
                return stream;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                return null;
            }
        }
    }
}
