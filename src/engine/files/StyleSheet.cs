using System.Xml.Linq;

namespace Highmarch.Engine;

/// <summary>Named styles: each stands on another, its base, and sets what differs.</summary>
internal sealed class StyleSheet
{
    readonly Dictionary<string, XElement> rows = [];
    readonly Dictionary<string, GuiStyle> made = [];

    public IEnumerable<string> Names => rows.Keys;

    public void Add(XElement file, Action<XElement, string> fault)
    {
        foreach (var row in file.Elements())
        {
            var name = row.Attribute("name")?.Value;
            if (row.Name.LocalName != "style" || name == null) fault(row, "only <style name=\"…\"/> stands in a file of styles.");
            else if (!rows.TryAdd(name, row)) fault(row, $"there is a style \"{name}\" already.");
        }
    }

    /// <summary>Every style is tried once, so that all faults are told together.</summary>
    public void Check(ObjectReader reader)
    {
        foreach (var name in rows.Keys) Apply(new(), name, reader, []);
    }

    /// <summary>A new style from several names with spaces between, applied in order; null when one of them does not exist.</summary>
    public GuiStyle? Make(string names, ObjectReader reader)
    {
        if (made.TryGetValue(names, out var ready)) return ready.Copy();
        var style = new GuiStyle { Name = names };
        foreach (var name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!rows.ContainsKey(name)) return null;
            Apply(style, name, reader, []);
        }
        made[names] = style;
        return style.Copy();
    }

    void Apply(GuiStyle to, string name, ObjectReader reader, HashSet<string> passed)
    {
        var row = rows[name];
        if (!passed.Add(name))
        {
            reader.Fault(row, $"the style \"{name}\" stands on itself.");
            return;
        }
        if (row.Attribute("base")?.Value is { } below)
        {
            if (rows.ContainsKey(below)) Apply(to, below, reader, passed);
            else reader.Fault(row, $"there is no style \"{below}\".{NearNames.Hint(below, rows.Keys)}");
        }
        foreach (var part in row.Attributes())
            if (part.Name.LocalName is not ("name" or "base")) reader.Set(to, part.Name.LocalName, part.Value, row);
    }
}
