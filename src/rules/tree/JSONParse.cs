/*
 * Turns JSON text into a tree of nodes in one pass from left to right. Parse resets the state, and
 * ReadValue picks a reader by the current character; ReadObject and ReadArray come back to it for
 * their contents. Containers are returned as nodes, everything else as a leaf value that the
 * caller wraps. The children of unfinished containers lie in one shared list used as a stack:
 * Enter begins a container, and Leave cuts its children off into a table of their own.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace Highmarch.Rules;

/// <summary>Reads JSON text into a tree. One parser serves one thread at a time.</summary>
public sealed class JSONParse
{
    /// <summary>
    /// Current gives this beyond the end of the text, so a zero character inside the text counts as
    /// the end too.
    /// </summary>
    private const char NullChar = '\0';
    private const int DeepestNesting = 512;

    // PERF: names, short texts and whole numbers repeat all over a reply, so one object serves all that are alike.
    private const int Pooled = 1024;
    private const int LongestPooled = 24;
    private static readonly string[] elementNames = Enumerable.Range(0, Pooled).Select(i => _Global.ap + i).ToArray();
    /// <summary>
    /// Boxed as double, the type of every number that the parser gives, so readers of a node's
    /// value must not unbox an int.
    /// </summary>
    private static readonly object[] wholeNumbers = Enumerable.Range(0, Pooled).Select(i => (object)(double)i).ToArray();
    private static readonly object yes = true, no = false;
    /// <summary>
    /// A cache with one slot for each hash: a newer text pushes out an older one. It outlives a
    /// single Parse.
    /// </summary>
    private readonly string?[] texts = new string?[2 * Pooled];

    // PERF: the children of all open objects and arrays, innermost last, so that each table is made once and in its size.
    private readonly List<(string? Key, HashObject Node)> open = [];

    private string text = "";
    private int place;      // of the current character
    private int depth;

    public static JSONParse NewInstance() => new();

    /// <summary>
    /// A fresh parser, which shares neither position nor cached texts with this one.
    /// </summary>
    public JSONParse Clone() => new();

    /// <summary>Reads with a parser of its own, where the shared one may be busy.</summary>
    public static HashObject? ParseStatic(string? text) => new JSONParse().Parse(text);

    /// <summary>The tree, or null when the text is empty or holds only a text, a number or a flag. Fails with <see cref="JSONParseError"/>.</summary>
    public HashObject? Parse(string? text)
    {
        this.text = text ?? "";
        place = depth = 0;
        try
        {
            var value = ReadValue(out var leaf);
            SkipWhite();
            // Only white space may follow the value, so "{} x" fails.
            if (Current != NullChar) throw Error("Syntax error");
            return value;
        }
        finally
        {
            // After a failure the list still holds children of unfinished containers; without this
            // they and the text would stay in memory as long as the parser.
            open.Clear();
            this.text = "";
        }
    }

    public HashObject? StartParse(string? text, object? reviver = null) => Parse(text);

    /// <summary>"a0", "a1" and so on: the names of an array's elements.</summary>
    internal static string ElementName(int index) => index < Pooled ? elementNames[index] : _Global.ap + index;

    private char Current => place < text.Length ? text[place] : NullChar;

    /// <summary>
    /// Positions in errors count from 1.
    /// </summary>
    private JSONParseError Error(string failure, Exception? inner = null) => new(failure, place + 1, text, inner);

    private void Expect(char expected)
    {
        if (Current != expected) throw Error($"Expected '{expected}' instead of '{Current}'");
        place++;
    }

    private void SkipWhite()
    {
        while (place < text.Length && char.IsWhiteSpace(text[place])) place++;
    }

    /// <summary>A node for an object or an array; null and the leaf's value for anything else.</summary>
    private HashObject? ReadValue(out object? leaf)
    {
        SkipWhite();
        leaf = null;
        switch (Current)
        {
            case '{': return ReadObject();
            case '[': return ReadArray();
            case '"': leaf = ReadString(); return null;
            case '-' or (>= '0' and <= '9'): leaf = ReadNumber(); return null;
            default: leaf = ReadWord(); return null;
        }
    }

    private object? ReadWord()
    {
        // The first letter decides which word must follow, and each letter is then checked. At the
        // end of the text the word is empty and the value null, which is how an empty text gives
        // null.
        var (word, value) = Current switch
        {
            't' => ("true", yes),
            'f' => ("false", no),
            'n' => ("null", null),
            NullChar => ("", null),
            var other => throw Error($"Unexpected '{other}'"),
        };
        foreach (var letter in word) Expect(letter);
        return value;
    }

    private object ReadNumber()
    {
        var start = place;
        if (Current == '-') place++;
        SkipDigits();
        // At most nine digits, so the sum stays within an int. Signs, fractions and exponents go
        // to double.Parse. "42" gives the shared object, "5000" a new one.
        if (place - start < 10 && text[start] != '-' && Current is not ('.' or 'e' or 'E'))
        {
            var whole = 0;
            for (var i = start; i < place; i++) whole = whole * 10 + text[i] - '0';
            return whole < Pooled ? wholeNumbers[whole] : (double)whole;
        }
        if (Current == '.')
        {
            place++;
            SkipDigits();
        }
        if (Current is 'e' or 'E')
        {
            place++;
            if (Current is '+' or '-') place++;
            SkipDigits();
        }
        try
        {
            var number = double.Parse(text.AsSpan(start, place - start), NumberStyles.Float, CultureInfo.InvariantCulture);
            // double.Parse gives infinity for a number such as 1e400, so that is turned into a
            // failure here and reported with its position below.
            return double.IsFinite(number) ? number : throw new OverflowException("The number is too large.");
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw Error(e.Message, e);
        }
    }

    private void SkipDigits()
    {
        while (place < text.Length && char.IsAsciiDigit(text[place])) place++;
    }

    private string ReadString()
    {
        if (Current != '"') throw Error("Bad string");
        var rest = text.AsSpan(++place);
        // When the closing quote comes before any escape, the text is one slice and can be shared.
        // Otherwise ReadEscapedString starts again from the same place, just after the opening
        // quote.
        var length = rest.IndexOfAny('"', '\\', NullChar);
        if (length >= 0 && rest[length] == '"')
        {
            place += length + 1;
            return Share(rest[..length]);
        }
        return ReadEscapedString();
    }

    private string ReadEscapedString()
    {
        var sb = new StringBuilder(64);
        while (true)
        {
            var rest = text.AsSpan(place);
            var length = rest.IndexOfAny('"', '\\', NullChar);
            // With no closing quote the rest is taken, Current is then NullChar, and the text
            // fails as a bad string.
            if (length < 0) length = rest.Length;
            sb.Append(rest[..length]);
            place += length;
            switch (Current)
            {
                case '"':
                    place++;
                    return sb.ToString();
                case '\\':
                    place++;
                    sb.Append(ReadEscape());
                    break;
                default:
                    throw Error("Bad string");
            }
        }
    }

    private char ReadEscape()
    {
        var letter = Current;
        if (letter == 'u') return ReadCode();
        var read = letter switch
        {
            '"' or '\\' or '/' => letter,
            'b' => '\b',
            'f' => '\f',
            'n' => '\n',
            'r' => '\r',
            't' => '\t',
            _ => throw Error("Bad string"),
        };
        place++;
        return read;
    }

    private char ReadCode()
    {
        var code = 0;
        place++;
        // Builds the code from four digits, highest first: 0041 gives 4 * 16 + 1 = 65, "A". A
        // character beyond 16 bits comes as two escapes, each adding its half.
        for (var i = 0; i < 4; i++, place++)
            code = char.IsAsciiHexDigit(Current) ? code * 16 + Convert.ToInt32(Current.ToString(), 16) : throw Error($"'{Current}' is no hexadecimal digit");
        return (char)code;
    }

    private HashObject ReadArray()
    {
        Enter();
        // An empty array becomes a node without children, just like an empty object.
        if (Current == ']') return Leave(open.Count, null);
        var first = open.Count;
        while (true)
        {
            if (Current == NullChar) throw Error("Bad array");
            var node = ReadValue(out var leaf) ?? new() { Value = leaf };
            // Nested containers have taken their own children off the list by now, so its length
            // beyond first is this element's index.
            open.Add((ElementName(open.Count - first), node));
            SkipWhite();
            if (Current == ']') return Leave(first, null);
            Expect(',');
            SkipWhite();
        }
    }

    private HashObject ReadObject()
    {
        Enter();
        if (Current == '}') return Leave(open.Count, null);
        var first = open.Count;
        // Stays null while the object is small; PlaceOf makes it, and Leave hands it to the
        // finished table.
        Dictionary<string, int>? places = null;
        while (true)
        {
            if (Current == NullChar) throw Error("Bad object");
            var key = ReadString();
            SkipWhite();
            Expect(':');
            Store(key, first, ref places);
            SkipWhite();
            if (Current == '}') return Leave(first, places);
            Expect(',');
            SkipWhite();
        }
    }

    /// <summary>Of a repeated name the last node counts; a plain value goes into the earlier child, which keeps its own children.</summary>
    private void Store(string key, int first, ref Dictionary<string, int>? places)
    {
        // The value is read first; once it returns, all that stands from first on are this
        // object's earlier children.
        var node = ReadValue(out var leaf);
        var place = PlaceOf(key, first, ref places);
        if (place < 0)
        {
            // Places count from first, not from the start of the list, so that they still hold in
            // the table's own array.
            places?.Add(key, open.Count - first);
            open.Add((key, node ?? new() { Value = leaf }));
        }
        else if (node != null) open[first + place] = (key, node);
        else open[first + place].Node.Value = leaf;
    }

    private int PlaceOf(string key, int first, ref Dictionary<string, int>? places)
    {
        var siblings = CollectionsMarshal.AsSpan(open)[first..];
        // The limit matches ChildTable, which needs an index only beyond 16 children. When the
        // 17th name arrives, the 16 before it are indexed, and Store adds each later one.
        if (siblings.Length < ChildTable.Linear)
        {
            for (var i = 0; i < siblings.Length; i++)
                if (siblings[i].Key == key) return i;
            return -1;
        }
        if (places == null)
        {
            places = new(2 * siblings.Length);
            for (var i = 0; i < siblings.Length; i++) places.Add(siblings[i].Key!, i);
        }
        return places.GetValueOrDefault(key, -1);
    }

    private void Enter()
    {
        // The 513th open bracket fails. Parse sets depth back to zero, since a failed text leaves
        // it raised.
        if (++depth > DeepestNesting) throw Error("Syntax error");   // deeper texts would end the process
        place++;
        SkipWhite();
    }

    private HashObject Leave(int first, Dictionary<string, int>? places)
    {
        depth--;
        place++;
        if (first == open.Count) return new();
        // The copy must come before the list is shortened, for that clears the slots. What remains
        // belongs to the enclosing containers.
        var children = CollectionsMarshal.AsSpan(open)[first..].ToArray();
        CollectionsMarshal.SetCount(open, first);
        return new() { Table = new(children, places) };
    }

    private string Share(ReadOnlySpan<char> part)
    {
        if (part.Length == 0) return "";
        if (part.Length > LongestPooled) return part.ToString();
        var hash = (uint)part.Length;
        foreach (var letter in part) hash = hash * 31 + letter;
        ref var known = ref texts[hash % texts.Length];
        // The slot may hold another text of the same hash, so the letters are compared; a mismatch
        // costs only a new string, which then takes the slot.
        return known != null && part.SequenceEqual(known) ? known : known = part.ToString();
    }
}
