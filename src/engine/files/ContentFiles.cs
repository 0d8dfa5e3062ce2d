namespace Highmarch.Engine;

/// <summary>The built-in files by the names that the game calls them, and the user's folders.</summary>
public sealed class ContentFiles : IFiles
{
    static readonly (string Text, string Folder)[] Roots =
    [
        ("Prefabs/", "objects"), ("Textures/", "art"), ("Audio/", "sounds"), ("Data/", "data"), ("UI/Layout/", "layouts"), ("Texts/", "texts"), ("font/", "fonts"),
    ];

    /// <summary>The build draws SVG files into this folder, which has the same folders as the others.</summary>
    const string Drawn = "made";

    /// <summary>Folders beside the plain ones, for themes and for weak machines; the game puts them before its names.</summary>
    static readonly string[] Variants = ["", "low/", "Reskin/", "Reskin/low/"];

    // Names are written by hand in code, tables and layouts: their letter case must not matter.
    readonly Dictionary<string, string> files = new(StringComparer.OrdinalIgnoreCase);

    public ContentFiles(string content, string data, string cache)
    {
        Root = content;
        (Data, Cache) = (Made(data), Made(cache));
        foreach (var variant in Variants)
            foreach (var (text, folder) in Roots)
                foreach (var place in (string[])[content, Path.Combine(content, Drawn)])
                    Add(variant + text, Path.Combine(place, variant, folder));
    }

    void Add(string text, string root)
    {
        if (!Directory.Exists(root)) return;
        foreach (var file in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories)
            .Where(file => !file.EndsWith(".svg", StringComparison.OrdinalIgnoreCase))
            .Order(StringComparer.Ordinal))
            files.TryAdd(text + Path.ChangeExtension(Path.GetRelativePath(root, file), null).Replace('\\', '/'), file);
    }

    /// <summary>The folder of all built-in files.</summary>
    public string Root { get; }
    public string Data { get; }
    public string Cache { get; }

    public string? Content(string name) => files.GetValueOrDefault(name);

    public IEnumerable<string> ContentNames(string folder)
        => files.Keys.Where(n => n.StartsWith(folder, StringComparison.OrdinalIgnoreCase)).Order(StringComparer.Ordinal);

    static string Made(string folder)
    {
        try
        {
            if (OperatingSystem.IsWindows()) return Directory.CreateDirectory(folder).FullName;
            return Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute).FullName;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new PlainError($"The folder {folder} cannot be made ({e.Message.TrimEnd('.')}): name another with --data FOLDER.", e);
        }
    }
}
