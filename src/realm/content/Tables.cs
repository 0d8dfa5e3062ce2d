using System.Collections.Concurrent;

namespace Highmarch.Realm;

/// <summary>The game's tables and its data file, as they are served and as the realm's own rules read them.</summary>
public sealed class Tables
{
    private const string GearSwitches = "gearSysUnlock", GearSwitchesKey = "sysConfig";

    private readonly string folder;
    private readonly ConcurrentDictionary<string, Watched<Served>> texts = [];
    private readonly ConcurrentDictionary<Type, (long Looked, int Version, NewGDS Table)> tables = [];
    private readonly Watched<(HashObject Tree, Served File)> data;
    private Tuple<long, HashObject>? lastData;
    private long looks = 1;

    internal Tables(string content)
    {
        folder = Path.Combine(content, "tables");
        var sections = Path.Combine(content, "data", "game");
        data = new(() => Sections(sections).Append(sections), version => Join(Sections(sections), version));
    }

    /// <summary>A table's text as the client reads it; empty for a table that has no file yet.</summary>
    public Served this[string name]
    {
        get
        {
            var path = Path.Combine(folder, Path.GetFileName(name) + ".tsv");
            if (!File.Exists(path)) return new(1, "");
            return texts.GetOrAdd(path, _ => new(() => [path], version => new(version, Read(path)))).Value;
        }
    }

    /// <summary>A table by the name that clients use for its version; one of them has a name of its own there.</summary>
    internal Served ByKey(string key) => this[key == GearSwitchesKey ? GearSwitches : key];

    /// <summary>The versions of all tables, by the names that clients know them by.</summary>
    internal HashObject Versions
    {
        get
        {
            var versions = new HashObject();
            foreach (var path in Directory.EnumerateFiles(folder, "*.tsv").Order(StringComparer.Ordinal))
            {
                var name = Path.GetFileNameWithoutExtension(path);
                versions[name == GearSwitches ? GearSwitchesKey : name] = new(this[name].Version);
            }
            return versions;
        }
    }

    /// <summary>What stands outside the tables: items, research, quests. Each file of the folder is one section. Only to be read.</summary>
    public HashObject Data
    {
        get
        {
            var now = Interlocked.Read(ref looks);
            if (lastData is { } known && known.Item1 == now) return known.Item2;
            lastData = new(now, data.Value.Tree);
            return lastData.Item2;
        }
    }

    /// <summary>PERF: one request reads the tables hundreds of times, so their files are looked at once for each, and not at every reading.</summary>
    internal void LookAgain() => Interlocked.Increment(ref looks);

    /// <summary>What stands outside the tables, as the file that clients fetch.</summary>
    public Served DataFile => data.Value.File;

    /// <summary>A table with the client's own lookups. Only to be read.</summary>
    public T Get<T>() where T : NewGDS, new()
    {
        var now = Interlocked.Read(ref looks);
        var known = tables.GetValueOrDefault(typeof(T));
        if (known.Looked == now) return (T)known.Table;
        var text = this[(known.Table ?? new T()).FileName];
        if (known.Table is not T table || known.Version != text.Version)
        {
            table = new T();
            table.Read(text.Text);
        }
        tables[typeof(T)] = (now, text.Version, table);
        return table;
    }

    private static string Read(string path)
    {
        var text = File.ReadAllText(path).ReplaceLineEndings("\n");
        return text.EndsWith('\n') ? text : text + '\n';   // the client drops what follows the last line end
    }

    private static IEnumerable<string> Sections(string folder) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.json").Order(StringComparer.Ordinal) : [];

    private static (HashObject, Served) Join(IEnumerable<string> files, int version)
    {
        var all = Tree.Of(("itemlist", new HashObject()));   // the client asks again and again without one
        foreach (var file in files)
            all[Path.GetFileNameWithoutExtension(file)] = JSONParse.ParseStatic($"[{File.ReadAllText(file)}]")?["a0"] ?? throw new InvalidDataException($"{file} holds no data.");
        return (all, new(version, $"{{\"ok\":true,\"version\":\"{version}\",\"restartGame\":0,\"data\":{ReplyText.Of(all)}}}"));
    }
}
