using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>The game's tables and its data file, as they are served and as the realm's own rules read them.</summary>
public sealed class Tables(string content)
{
    /// <summary>A text with a number that changes with it.</summary>
    public sealed record Served(int Version, string Text);

    private readonly string tables = Path.Combine(content, "tables");
    private readonly string sections = Path.Combine(content, "data", "game");
    private readonly Dictionary<string, Served> texts = [];
    private readonly Dictionary<Type, NewGDS> read = [];
    private HashObject? data;
    private Served? file;

    /// <summary>A table's text as the client reads it; empty for a table that has no file yet.</summary>
    public Served this[string name]
    {
        get
        {
            lock (texts)
                return texts.TryGetValue(name, out var known) ? known : texts[name] = Load(Path.Combine(tables, Path.GetFileName(name) + ".tsv"));
        }
    }

    /// <summary>A table with the client's own lookups. Only to be read.</summary>
    public T Get<T>() where T : NewGDS, new()
    {
        lock (read)
        {
            if (read.TryGetValue(typeof(T), out var known)) return (T)known;
            var table = new T();
            table.Read(this[table.FileName].Text);
            read[typeof(T)] = table;
            return table;
        }
    }

    /// <summary>What stands outside the tables: items, research, quests. Each file of the folder is one section. Only to be read.</summary>
    public HashObject Data
    {
        get
        {
            lock (texts) return data ??= Join();
        }
    }

    /// <summary>The same as the client fetches it.</summary>
    public Served DataFile
    {
        get
        {
            lock (texts) return file ??= Wrap(ReplyText.Of(Data));
        }
    }

    private static Served Wrap(string data)
    {
        var version = Content.VersionOf(data);
        return new(version, $"{{\"ok\":true,\"version\":\"{version}\",\"restartGame\":0,\"data\":{data}}}");
    }

    private static Served Load(string path)
    {
        if (!File.Exists(path)) return new(1, "");
        var text = File.ReadAllText(path).ReplaceLineEndings("\n");
        if (!text.EndsWith('\n')) text += '\n';   // the client drops what follows the last line end
        return new(Content.VersionOf(text), text);
    }

    private HashObject Join()
    {
        var all = Tree.Of(("itemlist", new HashObject()));
        if (!Directory.Exists(sections)) return all;
        foreach (var file in Directory.EnumerateFiles(sections, "*.json").Order(StringComparer.Ordinal))
            all[Path.GetFileNameWithoutExtension(file)] = JSONParse.ParseStatic(File.ReadAllText(file))
                ?? throw new InvalidDataException(string.Create(CultureInfo.InvariantCulture, $"{file} holds no data."));
        return all;
    }
}
