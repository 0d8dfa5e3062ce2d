namespace Highmarch.Tables;

/// <summary>Names that the code uses already and nobody has built yet. Who builds one takes it off the list.</summary>
public sealed class NotBuilt
{
    public const string File = "tools/tables/check/code/not-built.txt";

    readonly string path;
    readonly Dictionary<string, int> lines = [];
    readonly HashSet<string> built = [];

    public NotBuilt(string path)
    {
        this.path = path;
        var number = 0;
        foreach (var line in System.IO.File.ReadLines(path))
        {
            number++;
            if (line.Trim() is { Length: > 0 } name && name[0] != '#') lines.TryAdd(name, number);
        }
    }

    public bool Holds(string name) => lines.ContainsKey(name);

    /// <summary>These stand by now.</summary>
    public void Strike(IEnumerable<string> names) => built.UnionWith(names);

    public IEnumerable<string> Problems() => lines.Where(line => built.Contains(line.Key)).Select(line => $"{path}:{line.Value}: {line.Key} is built: take it off this list");
}
