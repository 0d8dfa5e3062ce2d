using System.Globalization;
using System.Text;

namespace Highmarch.Realm;

/// <summary>Writes a tree as JSON of plain ASCII, the only letters that the client reads in a reply.</summary>
internal static class ReplyText
{
    private const long LargestExact = 1L << 53;   // larger numbers would arrive rounded, so they travel as texts

    private const int MostShared = 1 << 18;

    [ThreadStatic] private static StringBuilder? shared;

    /// <param name="known">What it was before: the same text again is not made anew.</param>
    /// <remarks>PERF: each request writes its ruler's whole state several times, 50 KB each, and mostly nothing has changed.</remarks>
    public static string Of(HashObject tree, string known = "")
    {
        var text = shared ?? new StringBuilder(1024);
        shared = null;
        Write(text, tree);
        var told = text.Equals(known.AsSpan()) ? known : text.ToString();
        if (text.Capacity <= MostShared) shared = text.Clear();
        return told;
    }

    private static void Write(StringBuilder to, HashObject node)
    {
        if (node.HasChildren) WriteChildren(to, node.Table);
        else WriteValue(to, node.Value);
    }

    private static void WriteChildren(StringBuilder to, ChildTable children)
    {
        var array = IsArray(children);
        to.Append(array ? '[' : '{');
        var first = true;
        foreach (var (key, child) in children)
        {
            if (!first) to.Append(',');
            first = false;
            if (!array)
            {
                WriteText(to, key);
                to.Append(':');
            }
            Write(to, child);
        }
        to.Append(array ? ']' : '}');
    }

    /// <summary>The elements must also stand in their order; otherwise the names are written, which reads back as the same tree.</summary>
    private static bool IsArray(ChildTable children)
    {
        var i = 0;
        foreach (var (key, _) in children)
            if (key != "a" + i++) return false;
        return true;
    }

    private static void WriteValue(StringBuilder to, object? value)
    {
        switch (value)
        {
            case null: to.Append("{}"); break;
            case bool flag: to.Append(flag ? "true" : "false"); break;
            case string text: WriteText(to, text); break;
            case double or float or decimal: WriteNumber(to, Convert.ToDouble(value, CultureInfo.InvariantCulture)); break;
            case Enum: to.Append(Convert.ToInt64(value, CultureInfo.InvariantCulture)); break;
            default:
                var whole = Convert.ToInt64(value, CultureInfo.InvariantCulture);
                if (Math.Abs(whole) <= LargestExact) to.Append(whole);
                else WriteText(to, whole.ToString(CultureInfo.InvariantCulture));
                break;
        }
    }

    private static void WriteNumber(StringBuilder to, double number)
    {
        if (!double.IsFinite(number)) throw new ArgumentException($"A reply can't hold the number {number}.");
        // Whole numbers have no point: the client's conversion to a whole number fails on one.
        if (number == Math.Floor(number) && Math.Abs(number) <= LargestExact) to.Append((long)number);
        else to.Append(number.ToString("R", CultureInfo.InvariantCulture));
    }

    public static void WriteText(StringBuilder to, string text)
    {
        to.Append('"');
        foreach (var letter in text)
        {
            if (letter is '"' or '\\') to.Append('\\').Append(letter);
            else if (letter is < ' ' or > '~') to.Append("\\u").Append(((int)letter).ToString("x4", CultureInfo.InvariantCulture));
            else to.Append(letter);
        }
        to.Append('"');
    }
}
