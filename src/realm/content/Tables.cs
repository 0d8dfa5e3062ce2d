using System.Collections.Concurrent;
using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>The game's tables and its data file, as they are served and as the realm's own rules read them.</summary>
public sealed class Tables
{
    private const string GearSwitches = "gearSysUnlock", GearSwitchesKey = "sysConfig";

    private readonly string folder;
    private readonly ConcurrentDictionary<string, Watched<Served>> texts = [];
    private readonly ConcurrentDictionary<Type, (int Version, NewGDS Table)> tables = [];
    private readonly Watched<(HashObject Tree, Served File)> data;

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

    /// <summary>The versions of all tables, by those names.</summary>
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
    public HashObject Data => data.Value.Tree;

    /// <summary>The same as clients fetch it.</summary>
    public Served DataFile => data.Value.File;

    /// <summary>A table with the client's own lookups. Only to be read.</summary>
    public T Get<T>() where T : NewGDS, new()
    {
        var known = tables.GetValueOrDefault(typeof(T));
        var text = this[(known.Table ?? new T()).FileName];
        if (known.Table is T same && known.Version == text.Version) return same;
        var table = new T();
        table.Read(text.Text);
        tables[typeof(T)] = (text.Version, table);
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
            all[Path.GetFileNameWithoutExtension(file)] = JSONParse.ParseStatic(File.ReadAllText(file)) ?? throw new InvalidDataException($"{file} holds no data.");
        return (all, new(version, $"{{\"ok\":true,\"version\":\"{version}\",\"restartGame\":0,\"data\":{ReplyText.Of(all)}}}"));
    }
}
