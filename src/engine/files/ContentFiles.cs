namespace Highmarch.Engine;

/// <summary>The built-in files by the names that the game calls them, and the user's folders.</summary>
public sealed class ContentFiles : IFiles
{
    static readonly (string Text, string Folder)[] Roots =
    [
        ("Prefabs/", "objects"), ("Textures/", "art"), ("Audio/", "sounds"), ("Data/", "data"), ("UI/Layout/", "layouts"), ("Texts/", "texts"),
    ];

    // Names are written by hand in code, tables and layouts: their letter case must not matter.
    readonly Dictionary<string, string> files = new(StringComparer.OrdinalIgnoreCase);

    public ContentFiles(string content, string data, string cache)
    {
        Root = content;
        (Data, Cache) = (Made(data), Made(cache));
        foreach (var (text, folder) in Roots)
        {
            var root = Path.Combine(content, folder);
            if (!Directory.Exists(root)) continue;
            foreach (var file in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                files.TryAdd(text + Path.ChangeExtension(Path.GetRelativePath(root, file), null).Replace('\\', '/'), file);
        }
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
