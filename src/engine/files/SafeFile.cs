namespace Highmarch.Engine;

/// <summary>Writes files so that a crash, a full disk or a second program never leaves half of one.</summary>
public static class SafeFile
{
    const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Writes beside the old file and moves the new one over it. Only the user may read it. When it fails the old file stands.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var beside = $"{path}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}.new";
        try
        {
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, BufferSize = 0 };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = Owner;
            using (var file = new FileStream(beside, options))
            {
                file.Write(bytes);
                file.Flush(true);
            }
            File.Move(beside, path, true);
        }
        catch
        {
            try
            {
                File.Delete(beside);
            }
            catch (IOException)
            {
                // The first failure is the one to tell.
            }
            throw;
        }
    }

    /// <summary>Keeps a damaged file under a free name beside it, so that nothing overwrites it, and returns that name.</summary>
    public static string SetAside(string path)
    {
        for (var i = 1; ; i++)
        {
            var aside = $"{path}.damaged{i}";
            if (File.Exists(aside)) continue;
            File.Copy(path, aside);
            return aside;
        }
    }
}
