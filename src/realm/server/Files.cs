using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Highmarch.Engine;

namespace Highmarch.Realm;

/// <summary>The realm's trees, each in a file of its own, and the way in which several of them change as one.</summary>
internal sealed partial class Files
{
    /// <summary>How many files may stay in memory. Above that, those that were not asked for the longest are read again when they are needed.</summary>
    private const int MostKept = 400;

    private readonly string folder, turns;
    private readonly Action<string> log;
    private readonly Dictionary<string, (Document File, long Asked)> open = [];
    private readonly Lock sync = new();
    /// <summary>What was kept and does not stand in its own file yet.</summary>
    private readonly Dictionary<Document, string> owed = [];
    private Task writing = Task.CompletedTask;
    private bool isWriting;
    private long asked, kept, written;

    public Files(string folder, Action<string> log)
    {
        (this.folder, this.log, turns) = (Path.GetFullPath(folder), log, Path.Combine(folder, "turns"));
        // Somebody else may own them since a start with other rights: the start says so, or each order would fail.
        foreach (var below in Used(this.folder).Prepend(Directory.CreateDirectory(turns).FullName)) SafeFile.Try(below);
        Recover();
    }

    /// <summary>
    /// The folders in which areas of this world, and of those below it, have kept something: they number their files. One that is closed shows none, but without its
    /// rulers no world opens. What else lies there, a backup or lost+found, is none of the realm's business.
    /// </summary>
    private static IEnumerable<string> Used(string world)
    {
        var others = Path.Combine(world, "worlds");
        return Directory.EnumerateDirectories(world).Where(one => Path.GetFileName(one) is var name && (name == "players" || Names.IsMatch(name) && HasNumbers(one)))
            .SelectMany(one => Directory.EnumerateDirectories(one, "*", SearchOption.AllDirectories).Prepend(one))
            .Concat(Directory.Exists(others) ? Directory.EnumerateDirectories(others).SelectMany(Used) : []);
    }

    private static bool HasNumbers(string folder) =>
        Directory.EnumerateFiles(folder, "*.json", new EnumerationOptions()).Any(file => char.IsAsciiDigit(Path.GetFileName(file)[0]));

    /// <summary>The tree of that name, "alliances" or "reports/7"; an empty one when it has no file yet.</summary>
    public Document this[string name]
    {
        get
        {
            if (open.TryGetValue(name, out var known)) open[name] = known with { Asked = ++asked };
            else
            {
                var path = PathOf(name);
                open[name] = known = (Document.Read(path, log, tree => HasForm(name, tree)) ?? Document.New(path, new()), ++asked);
            }
            return known.File;
        }
    }

    /// <summary>An area reads names from its file, and a list has none. Only a ruler's reports are one.</summary>
    private static bool HasForm(string name, HashObject tree) =>
        !tree.HasChildren || ReportShelf.IsList(name) == tree.All(entry => entry.Key is ['a', >= '0' and <= '9', ..]);

    /// <summary>Forgets what nobody has asked for lately. Only between two turns.</summary>
    public void Tidy()
    {
        if (open.Count <= MostKept) return;
        lock (sync)
            foreach (var (name, (file, _)) in open.OrderBy(file => file.Value.Asked).Take(open.Count - MostKept / 2).ToList())
                if (!owed.ContainsKey(file)) open.Remove(name);
    }

    /// <summary>
    /// Keeps all or none of these: together they are one file in the folder "turns", which is safe on the disk before anybody is answered. Their own files are
    /// written behind it, by another thread, and then the turn's file goes. A start that finds one completes it.
    /// </summary>
    public void Write(IReadOnlyCollection<(Document File, string Text)> changed)
    {
        if (changed.Count > 0) SafeFile.Write(NextTurn, Together(changed));
        lock (sync)
        {
            if (changed.Count > 0) kept++;
            foreach (var (file, text) in changed)
            {
                file.Keep(text);
                owed[file] = text;
            }
            if (isWriting || owed.Count == 0) return;
            isWriting = true;
            writing = Task.Run(WriteOwed);
        }
    }

    /// <summary>Waits until all that was kept stands in its own file, as far as the disk allows.</summary>
    public void Rest()
    {
        Task last;
        lock (sync) last = writing;
        last.Wait();
    }

    /// <summary>PERF: a turn may change a hundred files, and each takes milliseconds until it is safe; so who waits for the answer doesn't wait for them.</summary>
    private void WriteOwed()
    {
        while (true)
        {
            KeyValuePair<Document, string>[] all;
            long last;
            lock (sync)
            {
                (all, last) = ([.. owed], kept);
                isWriting = all.Length > 0;
                if (!isWriting) return;
            }
            Exception? failure = null;
            foreach (var changed in all) failure = Save(changed) ?? failure;
            try
            {
                for (; failure == null && written < last; written++) File.Delete(TurnFile(written + 1));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException) { failure = e; }
            if (failure == null) continue;
            lock (sync) isWriting = false;      // they stand in the turns' files until the next turn tries again
            log($"{owed.Count} files wait for a better moment: {failure.Message}");
            return;
        }
    }

    /// <summary>Writes a file. One that can't be written stays owed, and keeps no other waiting.</summary>
    private Exception? Save(KeyValuePair<Document, string> changed)
    {
        var (file, text) = changed;
        try
        {
            file.Save(text);
            lock (sync)
                if (ReferenceEquals(owed[file], text)) owed.Remove(file);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return e; }
    }

    internal string NextTurn => TurnFile(kept + 1);

    private string TurnFile(long number) => Path.Combine(turns, number.ToString(CultureInfo.InvariantCulture) + ".json");

    private string Together(IEnumerable<(Document File, string Text)> all)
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

    /// <summary>Turns were kept, but the realm ended before all their files were written.</summary>
    private void Recover()
    {
        var numbers = from path in new DirectoryInfo(turns).EnumerateFiles("*.json")
            let number = long.TryParse(Path.GetFileNameWithoutExtension(path.Name), NumberStyles.None, CultureInfo.InvariantCulture, out var it) ? it : 0
            where number > 0
            orderby number
            select path.FullName;
        foreach (var half in Directory.GetFiles(turns, "*.new")) File.Delete(half);      // nobody was told of it
        foreach (var path in numbers.ToList().Prepend(Path.Combine(folder, "turn.json")))      // the name that a single one had once
        {
            if (Document.Read(path, log) is not { } turn) continue;
            foreach (var (name, tree) in turn.Tree) Document.New(PathOf(name), tree).Save();
            File.Delete(path);
        }
    }

    private string PathOf(string name) => Names.IsMatch(name) ? Path.Combine(folder, name + ".json") : throw new ArgumentException($"\"{name}\" names no file of the realm.");

    [GeneratedRegex(@"^\w+(/\w+)*\z", RegexOptions.CultureInvariant)]
    private static partial Regex Names { get; }
}
