using System.Text;

namespace Highmarch.Engine;

/// <summary>Files that are whole at every moment: new content is written beside the old file and then takes its place. Only the user may read them.</summary>
public static class SafeFile
{
    static readonly UTF8Encoding Utf8 = new(false);

    public static void Write(string path, string text) => Write(path, Utf8.GetBytes(text));

    /// <summary>When it fails, on a full disk for instance, the old file stands.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        var beside = path + ".new";
        using (var file = Create(beside, FileShare.None))
            try
            {
                file.Write(bytes);
                file.Flush(true);
            }
            catch
            {
                File.Delete(beside);   // half a file would only take room
                throw;
            }
        File.Move(beside, path, true);
    }

    /// <summary>An empty file that only the user may read, written without delay.</summary>
    internal static FileStream Create(string path, FileShare share)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Share = share, BufferSize = 0 };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new(path, options);
    }

    /// <summary>Whether there is such a file. A folder that stands in its place is set aside, so that the file can be written.</summary>
    public static bool Exists(string path)
    {
        if (Directory.Exists(path)) SetAside(path);
        return File.Exists(path);
    }

    /// <summary>The whole file as text, null when there is none.</summary>
    public static string? Read(string path) => Exists(path) ? File.ReadAllText(path, Utf8) : null;

    /// <summary>Whether a failure means that the disk is full, on Linux or Windows.</summary>
    public static bool IsFull(Exception e) => e is IOException && (e.HResult & 0xFFFF) is (28 or 112);

    /// <summary>Whether a failure means that another program holds the file, on Linux, macOS or Windows.</summary>
    static bool IsHeld(Exception e) => e is IOException && (e.HResult & 0xFFFF) is (11 or 35 or 32 or 33);

    /// <summary>Holds a folder for this program alone until it is disposed: two would overwrite each other's files.</summary>
    public static FileStream Hold(string folder) => Hold(folder, FileOptions.None);

    /// <summary>Fails in plain words when a folder takes no files.</summary>
    public static void Try(string folder) => Hold(folder, FileOptions.DeleteOnClose).Dispose();

    static FileStream Hold(string folder, FileOptions options)
    {
        try
        {
            return new(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, options);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException && !IsFull(e))
        {
            throw new PlainError(IsHeld(e) ? $"Highmarch runs already with the folder {folder}: close it, or name another folder with --data."
                : $"The folder {folder} cannot be written ({e.Message.TrimEnd('.')}): allow that, or name another with --data FOLDER.", e);
        }
    }

    /// <summary>Keeps a damaged file, or a folder in its place, under the name "….damaged", so that a new one can begin without losing what is in it.</summary>
    public static void SetAside(string path)
    {
        if (!Path.Exists(path)) return;
        var aside = path + ".damaged";
        for (var i = 2; Path.Exists(aside); i++) aside = $"{path}.damaged{i}";
        if (Directory.Exists(path)) Directory.Move(path, aside);
        else File.Move(path, aside);
    }
}
