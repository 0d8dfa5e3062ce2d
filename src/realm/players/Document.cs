using Highmarch.Engine;

namespace Highmarch.Realm;

/// <summary>A tree that lives in one file, with a copy beside it.</summary>
public sealed class Document
{
    /// <summary>Beyond this a number can't be told from its neighbours, so the realm writes a text instead.</summary>
    private const double LargestNumber = 1L << 53;

    private const string Empty = "{}";

    private string saved = "", kept = "";

    private Document(string path, HashObject tree) => (Path, Tree) = (path, tree);

    internal string Path { get; }

    public HashObject Tree { get; private set; }

    /// <summary>The file was damaged, and this is what its copy held.</summary>
    public bool IsRestored { get; private init; }

    /// <summary>Starts with this tree; the file is written by the first <see cref="Save()"/>.</summary>
    public static Document New(string path, HashObject tree) => new(path, tree);

    /// <summary>Whether there is such a file, whole or not.</summary>
    public static bool Exists(string path) => System.IO.Path.Exists(path) || System.IO.Path.Exists(CopyOf(path));

    /// <summary>
    /// Reads the file, or the copy when it is damaged or has gone. A damaged file is set aside, never overwritten; null when
    /// there is no whole one.
    /// </summary>
    /// <param name="isRight">Whether a tree is what this file should hold; anything else counts as damage.</param>
    /// <param name="works">Whether the rules can reckon with it. When they can't with the copy either, the fault may be theirs, and the file stands.</param>
    public static Document? Read(string path, Action<string> log, Func<HashObject, bool>? isRight = null, Func<HashObject, bool>? works = null)
    {
        var own = Parse(path, isRight);
        if (own != null && works?.Invoke(own.Value.Tree) != false) return Opened();
        var copy = Parse(CopyOf(path), isRight);
        if (own != null && (copy == null || !works!(copy.Value.Tree))) return Opened();
        if (Exists(path))
            log($"{System.IO.Path.GetFileName(path)} is damaged and was set aside; {(copy == null ? "it has no whole copy" : "its copy takes its place")}");
        SafeFile.SetAside(path);
        if (copy is not var (whole, last))
        {
            SafeFile.SetAside(CopyOf(path));
            return null;
        }
        var restored = new Document(path, last) { IsRestored = true, kept = whole };
        restored.Save(whole);
        return restored;

        Document Opened() => new(path, own.Value.Tree) { saved = own.Value.Text, kept = own.Value.Text };
    }

    /// <summary>The tree as it is now, to take back what follows.</summary>
    /// <param name="known">What it may still be.</param>
    internal string Remember(string? known = null) => ReplyText.Of(Tree, known ?? kept);

    internal void TakeBack(string remembered)
    {
        if (!ReferenceEquals(Remember(remembered), remembered)) Tree = JSONParse.ParseStatic(remembered) ?? new();
    }

    /// <summary>Takes the tree back to what was kept last.</summary>
    internal void TakeBack() => TakeBack(kept);

    /// <summary>Takes over the text that will stand in the file from now on, whatever happens.</summary>
    internal void Keep(string text) => kept = text;

    /// <summary>Writes the tree when it has changed.</summary>
    internal void Save() => Save(ReplyText.Of(Tree));

    /// <summary>A tree without anything in it needs no file.</summary>
    internal void Save(string text)
    {
        if (text == saved) return;
        var (isThere, hasCopy) = (SafeFile.Exists(Path), SafeFile.Exists(CopyOf(Path)));
        if (text == Empty)
        {
            if (hasCopy) File.Delete(CopyOf(Path));      // first, for it would take the place of the other
            if (isThere) File.Delete(Path);
            saved = text;
            return;
        }
        SafeFile.Write(Path, text);
        saved = text;
        try
        {
            File.Copy(Path, CopyOf(Path), true);
        }
        catch (IOException) { }     // the file itself is written; its copy follows with the next change
    }

    private static string CopyOf(string path) => path + ".copy";

    private static (string Text, HashObject Tree)? Parse(string path, Func<HashObject, bool>? isRight)
    {
        if (!File.Exists(path)) return null;
        var text = File.ReadAllText(path);
        try
        {
            return JSONParse.ParseStatic(text) is { } tree && (tree.HasChildren || text == Empty) && HasLimits(tree) && isRight?.Invoke(tree) != false
                ? (text, tree)
                : null;
        }
        catch (Exception e) when (e is JSONParseError or OverflowException)
        {
            return null;
        }
    }

    private static bool HasLimits(HashObject tree) => tree.HasChildren
        ? tree.All(child => HasLimits(child.Value))
        : tree.Value is not double number || Math.Abs(number) <= LargestNumber;
}
