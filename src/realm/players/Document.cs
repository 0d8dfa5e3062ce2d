using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm;

/// <summary>A tree that lives in one file.</summary>
public sealed class Document
{
    private string saved = "";

    private Document(string path, HashObject tree) => (Path, Tree) = (path, tree);

    internal string Path { get; }

    public HashObject Tree { get; private set; }

    /// <summary>Starts with this tree; the file is written by the first <see cref="Save()"/>.</summary>
    public static Document New(string path, HashObject tree) => new(path, tree);

    /// <summary>Reads the file. A damaged one is set aside, never overwritten, and null returned.</summary>
    public static Document? Read(string path, Action<string> log)
    {
        if (!File.Exists(path)) return null;
        var text = File.ReadAllText(path);
        try
        {
            if (JSONParse.ParseStatic(text) is { } tree && (tree.HasChildren || text == Empty)) return new(path, tree) { saved = text };
        }
        catch (JSONParseError) { }
        log($"{System.IO.Path.GetFileName(path)} is damaged and was set aside");
        SafeFile.SetAside(path);
        return null;
    }

    private const string Empty = "{}";

    /// <summary>The tree as it is now, to take back what follows.</summary>
    internal string Remember() => ReplyText.Of(Tree);

    internal void TakeBack(string remembered) => Tree = JSONParse.ParseStatic(remembered) ?? new();

    /// <summary>Back to what the file holds.</summary>
    internal void TakeBack() => TakeBack(saved);

    /// <summary>Writes the tree when it has changed.</summary>
    internal void Save() => Save(ReplyText.Of(Tree));

    /// <summary>A tree without anything in it needs no file.</summary>
    internal void Save(string text)
    {
        if (text == saved) return;
        if (text != Empty) SafeFile.Write(Path, text);
        else if (File.Exists(Path)) File.Delete(Path);
        saved = text;
    }
}
