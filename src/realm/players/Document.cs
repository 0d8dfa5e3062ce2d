using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>A tree that lives in one file.</summary>
public sealed class Document
{
    private readonly string path;
    private string saved = "";

    private Document(string path, HashObject tree) => (this.path, Tree) = (path, tree);

    public HashObject Tree { get; private set; }

    /// <summary>Starts with this tree; the file is written by the first <see cref="Save"/>.</summary>
    public static Document New(string path, HashObject tree) => new(path, tree);

    /// <summary>Reads the file. A damaged one is set aside, never overwritten, and null returned.</summary>
    public static Document? Read(string path, Action<string> log)
    {
        if (!File.Exists(path)) return null;
        var text = File.ReadAllText(path);
        try
        {
            if (JSONParse.ParseStatic(text) is { HasChildren: true } tree) return new(path, tree) { saved = text };
        }
        catch (JSONParseError) { }
        var aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss-fff}";
        File.Move(path, aside);
        log($"{Path.GetFileName(path)} is damaged; it now lies in {aside}");
        return null;
    }

    /// <summary>The tree as it is now, to take back what follows.</summary>
    internal string Remember() => ReplyText.Of(Tree);

    internal void TakeBack(string remembered) => Tree = JSONParse.ParseStatic(remembered) ?? new();

    /// <summary>Writes the tree when it has changed. The old file stays whole until the new one lies on the disk.</summary>
    internal void Save() => Save(ReplyText.Of(Tree));

    internal void Save(string text)
    {
        if (text == saved) return;
        var beside = path + ".new";
        using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            file.Write(System.Text.Encoding.ASCII.GetBytes(text));
            file.Flush(flushToDisk: true);
        }
        File.Move(beside, path, overwrite: true);
        saved = text;
    }
}
