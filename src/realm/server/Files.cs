using System.Text;
using System.Text.RegularExpressions;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm;

/// <summary>The realm's trees, each in a file of its own, and the way in which several of them change as one.</summary>
internal sealed partial class Files
{
    /// <summary>So many may stay in memory; above that, those that were not asked for the longest are read again when they are needed.</summary>
    private const int MostKept = 400;

    private readonly string folder, turn;
    private readonly Action<string> log;
    private readonly Dictionary<string, (Document File, long Asked)> open = [];
    private readonly Dictionary<Document, string> owed = [];
    private long asked;

    public Files(string folder, Action<string> log)
    {
        (this.folder, this.log, turn) = (Path.GetFullPath(folder), log, Path.Combine(folder, "turn.json"));
        Recover();
    }

    /// <summary>The tree of that name, "alliances" or "reports/7"; an empty one when it has no file yet.</summary>
    public Document this[string name]
    {
        get
        {
            if (open.TryGetValue(name, out var known)) open[name] = known with { Asked = ++asked };
            else
            {
                var path = PathOf(name);
                open[name] = known = (Document.Read(path, log) ?? Document.New(path, new()), ++asked);
            }
            return known.File;
        }
    }

    /// <summary>Forgets what nobody has asked for lately. Only between two turns.</summary>
    public void Tidy()
    {
        if (open.Count <= MostKept) return;
        foreach (var (name, (file, _)) in open.OrderBy(file => file.Value.Asked).Take(open.Count - MostKept / 2).ToList())
            if (!owed.ContainsKey(file)) open.Remove(name);
    }

    /// <summary>Writes all or none of these, and what could not be written earlier. Several are first written together into one file, from which a later start takes what is missing.</summary>
    public void Write(IReadOnlyCollection<(Document File, string Text)> changed)
    {
        if (changed.Count + owed.Count == 0) return;
        if (changed.Count == 1 && owed.Count == 0)
        {
            foreach (var (file, text) in changed) file.Save(text);
            return;
        }
        var all = new Dictionary<Document, string>(owed);
        foreach (var (file, text) in changed) all[file] = text;
        SafeFile.Write(turn, Together(all));
        // From here on they are kept. A file that can't be written now stands in that one until it can.
        foreach (var (file, text) in all) owed[file] = text;
        try
        {
            foreach (var (file, text) in all)
            {
                file.Save(text);
                owed.Remove(file);
            }
            File.Delete(turn);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            log($"{owed.Count} files wait for a better moment: {e.Message}");
        }
    }

    private string Together(Dictionary<Document, string> all)
    {
        var text = new StringBuilder("{");
        foreach (var (file, tree) in all)
        {
            if (text.Length > 1) text.Append(',');
            ReplyText.WriteText(text, Path.ChangeExtension(Path.GetRelativePath(folder, file.Path), null).Replace('\\', '/'));
            text.Append(':').Append(tree);
        }
        return text.Append('}').ToString();
    }

    /// <summary>The last turn was kept, but the realm ended before all its files were written.</summary>
    private void Recover()
    {
        if (Document.Read(turn, log) is not { } last) return;
        foreach (var (name, tree) in last.Tree) Document.New(PathOf(name), tree).Save();
        File.Delete(turn);
    }

    private string PathOf(string name) => Names.IsMatch(name) ? Path.Combine(folder, name + ".json") : throw new ArgumentException($"\"{name}\" names no file of the realm.");

    [GeneratedRegex(@"^\w+(/\w+)*\z", RegexOptions.CultureInvariant)]
    private static partial Regex Names { get; }
}
