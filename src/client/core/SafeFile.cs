using System.Text;

namespace Highmarch.Client;

/// <summary>Files that are whole at every moment: a new text is written beside the old file and then takes its place.</summary>
public static class SafeFile
{
    private static readonly UTF8Encoding Utf8 = new(false);

    public static void Write(string path, string text) => Write(path, Utf8.GetBytes(text));

    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        var beside = path + ".new";
        using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None, 1))
        {
            file.Write(bytes);
            file.Flush(true);
        }
        File.Move(beside, path, true);
    }

    /// <summary>The whole file as text, null when there is none.</summary>
    public static string? Read(string path) => File.Exists(path) ? File.ReadAllText(path, Utf8) : null;

    /// <summary>Keeps a damaged file under the name "….damaged", so that a new one can begin without losing what is in it.</summary>
    public static void SetAside(string path)
    {
        if (!File.Exists(path)) return;
        var aside = path + ".damaged";
        for (var i = 2; File.Exists(aside); i++) aside = $"{path}.damaged{i}";
        File.Move(path, aside);
    }
}
