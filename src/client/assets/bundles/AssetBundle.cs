using System.IO.Compression;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Downloaded assets in one file: a ZIP archive with an entry "name.extension" for each.</summary>
public sealed class AssetBundle : IDisposable
{
    /// <summary>No picture or sound of a game is larger. What claims to be would only fill the memory.</summary>
    private const int Largest = 128 << 20;

    private readonly ZipArchive archive;
    private readonly Dictionary<string, List<ZipArchiveEntry>> entries = [];

    private AssetBundle(ZipArchive archive)
    {
        this.archive = archive;
        foreach (var entry in archive.Entries)
        {
            var name = Path.ChangeExtension(entry.FullName, null);
            if (!entries.TryGetValue(name, out var known)) entries.Add(name, known = []);
            known.Add(entry);
        }
    }

    /// <summary>A bundle in memory; none where the bytes are no bundle.</summary>
    public static AssetBundle? Open(Stream content)
    {
        try
        {
            return new(new(content));
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>Opens a bundle; null where the file is missing or no bundle.</summary>
    public static AssetBundle? Open(string path)
    {
        try
        {
            if (!File.Exists(path)) return null;
            // A newer one may take its place meanwhile.
            return new(new(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete)));
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning($"{Path.GetFileName(path)} is no bundle: {e.Message}");
            return null;
        }
    }

    /// <summary>The bytes of an asset, none where the bundle has none of that name and kind. Fails when they are damaged.</summary>
    internal byte[]? Load(string name, AssetKind kind)
    {
        if (entries.GetValueOrDefault(name)?.Find(it => kind.Fits(it.FullName)) is not { } entry) return null;
        if (entry.Length > Largest) throw new InvalidDataException($"{name} is too large.");
        // The archive's own word for the length is no promise: a stream may bring more.
        var bytes = new byte[entry.Length];
        using var stream = entry.Open();
        stream.ReadExactly(bytes);
        if (stream.ReadByte() >= 0) throw new InvalidDataException($"{name} is longer than it tells.");
        return bytes;
    }

    /// <summary>An asset as what it is: a picture, a sound or a text. None for an unknown name, and for what is damaged.</summary>
    public object? Load(string name)
    {
        try
        {
            if (Load(name, AssetKind.Picture) is { } picture) return new FilePicture(new(name, () => picture), 1, static () => { });
            if (Load(name, AssetKind.Sound) is { } sound) return SoundFile.Read(name, sound);
            return Load(name, AssetKind.Text) is { } text ? new TextAsset(name, text) : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    public void Dispose() => archive.Dispose();
}
