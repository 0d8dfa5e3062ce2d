/*
 * Writes a tree of nodes as indented JSON text. Write decides for each node whether it is a value,
 * an array or an object, and WriteArray and WriteObject call it again for their children one level
 * deeper. A false result from any child ends the writing at once and passes up to the caller.
 * Open, Close and Indent lay out the brackets, and WriteText quotes names and texts.
 */
using System.Globalization;

namespace Highmarch.Rules;

public sealed partial class HashObject
{
    /// <summary>The node as JSON text; "" for a leaf and for an empty node.</summary>
    public override string ToString()
    {
        if (!HasChildren) return "";
        using var text = new StringWriter(CultureInfo.InvariantCulture);
        FormatToJson(text, _Global.ap);
        return text.ToString();
    }

    /// <summary>
    /// Writes the node as JSON text. Nodes whose children are the prefix with 0, 1, 2 ... are written as arrays.
    /// False when a node can't be written; what stands before it stays written.
    /// </summary>
    public bool FormatToJson(TextWriter writer, string arrayPrefix) => Write(writer, arrayPrefix, 0, null);

    private bool Write(TextWriter to, string prefix, int depth, string? name)
    {
        // A value is written only under a name and without children. The root has no name, so a
        // root that holds a value gives false, as does a node with both a value and children.
        if (m_MainValue != null) return !string.IsNullOrEmpty(name) && !HasChildren && WriteValue(to, m_MainValue);
        if (!HasChildren) return true;
        return IsArray(prefix) ? WriteArray(to, prefix, depth) : WriteObject(to, prefix, depth);
    }

    private bool IsArray(string prefix)
    {
        // Names are unique, so finding as many element names as there are children proves that
        // there are no others. With a0 and a2 alone, the search for a1 fails and the node is
        // written as an object.
        for (var i = 0; i < Table.Count; i++)
            if (!Table.Contains(ElementName(prefix, i))) return false;
        return true;
    }

    private bool WriteArray(TextWriter to, string prefix, int depth)
    {
        Open(to, depth, '[');
        for (var i = 0; i < Table.Count; i++)
        {
            if (i > 0) to.Write(",\n");
            Indent(to, depth + 1);
            // Elements are fetched by name, so they come out in numeric order even when they were
            // added in another.
            var element = Table[ElementName(prefix, i)];
            // An empty element must still take its place, or the later ones would move down by one
            // when read back.
            if (element.IsBare) to.Write("null");
            else if (!element.Write(to, prefix, depth + 1, ElementName(prefix, i))) return false;
        }
        Close(to, depth, ']', true);
        return true;
    }

    private bool WriteObject(TextWriter to, string prefix, int depth)
    {
        Open(to, depth, '{');
        var some = false;
        foreach (var (key, child) in Table)
        {
            // Empty children are left out with their names. This comes before the comma, so that a
            // skipped child leaves none behind.
            if (child.IsBare) continue;
            if (some) to.Write(",\n");
            some = true;
            Indent(to, depth + 1);
            WriteText(to, key);
            to.Write(child.HasChildren ? ":\n" : ":");
            if (!child.Write(to, prefix, depth + 1, key)) return false;
        }
        Close(to, depth, '}', some);
        return true;
    }

    private bool IsBare => m_MainValue == null && !HasChildren;

    private static bool WriteValue(TextWriter to, object value)
    {
        // A bool is a ValueType too, so it has to be tested first.
        if (value is bool flag) to.Write(flag ? "true" : "false");
        else if (value is ValueType) to.Write(_Global.GetString(value));
        else WriteText(to, value.ToString() ?? "");
        return true;
    }

    private static void WriteText(TextWriter to, string text)
    {
        to.Write('"');
        foreach (var letter in text)
        {
            if (gm_castCharacter(letter) is { } escape) to.Write(escape);
            else to.Write(letter);
        }
        to.Write('"');
    }

    private static string? gm_castCharacter(char letter) => letter switch
    {
        '\\' => @"\\",
        '\n' => @"\n",
        '\r' => @"\r",
        '"' => "\\\"",
        '\0' => @"\u0000",   // raw, it would end the text for the reader
        _ => null,
    };

    private static string ElementName(string prefix, int index) => prefix == _Global.ap ? JSONParse.ElementName(index) : prefix + index;

    private static void Open(TextWriter to, int depth, char bracket)
    {
        Indent(to, depth);
        to.Write(bracket);
        to.Write('\n');
    }

    private static void Close(TextWriter to, int depth, char bracket, bool some)
    {
        // Open has already ended its line, so a further line break is needed only after children.
        if (some) to.Write('\n');
        Indent(to, depth);
        to.Write(bracket);
    }

    private static void Indent(TextWriter to, int depth)
    {
        for (; depth > 0; depth--) to.Write('\t');
    }
}
