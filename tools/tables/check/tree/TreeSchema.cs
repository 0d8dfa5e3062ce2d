using System.Globalization;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Tables;

/// <summary>The written form of the player's tree: which nodes there are, and what they hold.</summary>
public sealed class TreeSchema
{
    public const string Folder = "src/rules/tree/state";

    static readonly string[] Types = ["n", "d", "t", "b", "{}", "any"], Writers = ["realm", "client", "both"];

    readonly Node root = new("");
    readonly List<string> faults = [];

    /// <summary>A name of the schema: a plain one, one with "#" for a number in it, or "*" for any.</summary>
    sealed class Node(string name)
    {
        public string Name { get; } = name;
        public string Type { get; set; } = "{}";
        public List<Node> Children { get; } = [];

        /// <summary>Whether it stands for a name that is written out, or for one that only begins so.</summary>
        public bool Is(string name, bool whole = true)
        {
            if (Name == "*" || Name == name) return true;
            var hole = Name.IndexOf('#');
            if (!whole) return Name.StartsWith(name, StringComparison.Ordinal) || hole >= 0 && name.StartsWith(Name[..hole], StringComparison.Ordinal);
            return hole >= 0 && name.StartsWith(Name[..hole], StringComparison.Ordinal) && name.EndsWith(Name[(hole + 1)..], StringComparison.Ordinal)
                && name.Length >= Name.Length
                && long.TryParse(name.AsSpan(hole, name.Length - Name.Length + 1), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _);
        }
    }

    public TreeSchema(string checkout)
    {
        var places = new Dictionary<string, string>();
        foreach (var file in Directory.EnumerateFiles(Path.Combine(checkout, Folder), "*.txt").Order(StringComparer.Ordinal))
        {
            var number = 0;
            foreach (var line in File.ReadLines(file))
            {
                var place = $"{file}:{++number}";
                if (line == "" || line[0] == '#') continue;
                if (line.Split(' ', 4, StringSplitOptions.RemoveEmptyEntries) is not [var path, var type, var writer, ..] || !Types.Contains(type) || !Writers.Contains(writer))
                    faults.Add($"{place}: a line tells a path, its type ({string.Join(", ", Types)}) and who writes it ({string.Join(", ", Writers)})");
                else if (!places.TryAdd(path, place)) faults.Add($"{place}: {path} stands in {places[path]} already");
                else Make(path).Type = type;
            }
        }
    }

    /// <summary>What is wrong in the schema itself.</summary>
    public IEnumerable<string> Faults => faults;

    Node Make(string path)
    {
        var node = root;
        foreach (var name in path.Split('.'))
        {
            var next = node.Children.Find(child => child.Name == name);
            if (next == null) node.Children.Add(next = new(name));
            node = next;
        }
        return node;
    }

    /// <summary>Each node of a tree that has no line, or holds something else.</summary>
    public IEnumerable<string> Problems(HashObject tree) => Problems(tree, [root], "");

    static IEnumerable<string> Problems(HashObject tree, List<Node> forms, string path)
    {
        foreach (var (name, child) in tree)
        {
            var place = path == "" ? name : path + "." + name;
            var found = Below(forms, name, true);
            if (found.Count == 0) yield return $"{place} has no line in {Folder}";
            else if (found.Any(static form => form.Type == "any")) continue;
            else if (child.HasChildren)
                foreach (var problem in Problems(child, found, place)) yield return problem;
            else if (!found.Any(form => Holds(form.Type, child.Value))) yield return $"{place} holds \"{child.Value}\", not {found[0].Type}";
        }
    }

    static bool Holds(string type, object? value) => value == null || type switch
    {
        "n" => long.TryParse(_Global.GetString(value), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _),
        "d" => double.TryParse(_Global.GetString(value), NumberStyles.Float, CultureInfo.InvariantCulture, out _),
        "b" => value is bool || _Global.GetString(value) is "0" or "1" or "true" or "false",
        "t" => value is string,
        _ => false,
    };

    /// <summary>
    /// What is wrong with a path that stands in the code, where it is not known before its last step. A step may be known only by its beginning, or not at all.
    /// </summary>
    public string? Problem(IReadOnlyList<(string Name, bool IsWhole)> path)
    {
        List<Node> forms = [root];
        for (var i = 0; i < path.Count; i++)
        {
            if (forms.Any(static form => form.Type == "any")) return null;
            var found = Below(forms, path[i].Name, path[i].IsWhole);
            if (found.Count > 0)
            {
                forms = found;
                continue;
            }
            if (i < path.Count - 1) return null;
            var before = string.Concat(path.Take(i).Select(static step => step.Name + (step.IsWhole ? "." : "#.")));
            return $"the player's tree has no \"{before}{path[i].Name}\".{NearNames.Hint(path[i].Name, forms.SelectMany(static form => form.Children).Select(static child => child.Name))} A new node wants a line in {Folder}";
        }
        return null;
    }

    static List<Node> Below(List<Node> forms, string name, bool whole) => [.. forms.SelectMany(static form => form.Children).Where(child => child.Is(name, whole))];
}
