using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The cache: one enciphered file for each table and world, whose name tells the version.</summary>
public sealed partial class TableLoad
{
    const string FILE_SUFFIX = "n.txt";
    const int splitMaxCount = 4;

    static string applicationTxtDir => Path.Combine(GameMain.GetApplicationDataSavePath(), "txt");

    /// <summary>The version of the cache file, which becomes the table's; 0 without one.</summary>
    /// <param name="cached">The files of the cache, where many tables ask.</param>
    public int InitVersion(IEnumerable<string>? cached = null)
    {
        (cacheFile, m_iVer) = CacheFiles(FileName, cached).FirstOrDefault();
        return m_iVer;
    }

    /// <summary>All files of the cache.</summary>
    internal static string[] Cached() => Directory.Exists(applicationTxtDir) ? Directory.GetFiles(applicationTxtDir) : [];

    /// <summary>
    /// Begins to read the rows of the cache file that gave the version, which are taken when the server says that they are the current ones. Calling what is returned,
    /// on any thread, reads them; whoever needs them before that reads them himself. Null without a file.
    /// </summary>
    public Action? ReadAhead()
    {
        if (cacheFile is not { } path) return null;
        var reading = ahead = new(() => RowsOf(path));
        return () => _ = reading.Value;
    }

    /// <summary>Null when something is wrong with the file: then it is read once more, and that is told.</summary>
    DataTable? RowsOf(string path)
    {
        try
        {
            return SealedFile.Read(path) is { } whole && DesDeCode(Encoding.ASCII.GetString(whole)) is { } text ? table.RowsOf(text) : null;
        }
        catch (TableTextException)
        {
            return null;
        }
    }

    /// <summary>Takes the text of the cache file or else of the built-in copy. Returns the cache file that it came from.</summary>
    string? ReadLocal(string filename)
    {
        m_strData = null;
        IsLoaded = true;
        foreach (var (path, _) in CacheFiles(filename))
        {
            m_strData = SealedFile.Read(path) is { } whole ? DesDeCode(Encoding.ASCII.GetString(whole)) : null;
            if (m_strData != null) return path;
            ThrowAway(path);
        }
        if (Stage.Current.Services.Files.Content("Data/" + filename) is { } builtIn) m_strData = DesDeCode(ReadFromFile(builtIn));
        return null;
    }

    /// <summary>Deletes a damaged cache file, or its name would go on telling the current version and the server would not be asked again.</summary>
    void ThrowAway(string path)
    {
        Stage.Current.Services.Log.Write(LogKind.Warning, $"Table {FileName}: the damaged cache file {Path.GetFileName(path)} is thrown away");
        Delete(path);
        m_iVer = 0;
        cacheDamaged = true;
    }

    void WriteToFile(string fileName, string content) => WriteToFile(fileName, m_iVer, content);

    /// <summary>Replaces the table's cache files of this world. When the new one can't be written the old ones stay, and the next start downloads again.</summary>
    void WriteToFile(string fileName, int version, string content)
    {
        ahead = null;
        var name = string.Create(CultureInfo.InvariantCulture, $"{fileName}_{version}_{getWorldId()}_{FILE_SUFFIX}");
        var path = Path.Combine(applicationTxtDir, name);
        try
        {
            SealedFile.Write(path, Encoding.ASCII.GetBytes(DesEncode(content)));
            foreach (var (old, _) in CacheFiles(fileName))
                if (old != path) Delete(old);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Stage.Current.Services.Log.Write(LogKind.Warning, $"Table {fileName}: no cache file, {e.Message}");
            Delete(path);
        }
    }

    /// <summary>The text of a built-in copy; null when it can't be read.</summary>
    static string? ReadFromFile(string fileFullPath)
    {
        try
        {
            return File.ReadAllText(fileFullPath);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    // The cipher's text form knows only ASCII letters; table texts may hold others.
    static string DesEncode(string text) => DESHelper.DESEnCodeBytes_AES(Encoding.UTF8.GetBytes(text));

    /// <summary>The plain text; null when it can't be deciphered.</summary>
    static string? DesDeCode(string? text)
    {
        if (string.IsNullOrEmpty(text)) return null;
        try
        {
            return Encoding.UTF8.GetString(DESHelper.DESDeCodeBytes_AES(text));
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            return null;
        }
    }

    static void Delete(string path)
    {
        try
        {
            SealedFile.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Stage.Current.Services.Log.Write(LogKind.Warning, $"{path} can't be deleted: {e.Message}");
        }
    }

    /// <summary>The table's cache files of this world.</summary>
    List<(string Path, int Version)> CacheFiles(string fileName, IEnumerable<string>? cached = null)
    {
        var found = new List<(string, int)>();
        var world = getWorldId().ToString(CultureInfo.InvariantCulture);
        foreach (var path in cached ?? Cached())
        {
            var name = Path.GetFileName(path.AsSpan());
            if (!name.StartsWith(fileName, StringComparison.Ordinal)) continue;
            var parts = name.ToString().Split('_');
            if (parts.Length >= splitMaxCount && parts[0] == fileName && parts[2] == world && parts[3] == FILE_SUFFIX
                && int.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var version))
                found.Add((path, version));
        }
        return found;
    }
}
