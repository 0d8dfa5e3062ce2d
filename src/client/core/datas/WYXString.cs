using System.Globalization;
using System.Text;

namespace Highmarch.Client;

/// <summary>
/// The texts of one language by key: one "key:text" a line, with backslash escapes in the text. What is loaded later is
/// added and replaces equal keys.
/// </summary>
public sealed class WYXString
{
    private readonly Dictionary<string, string> m_StringsDict = [];

    public bool IsStringReady { get; private set; }

    /// <summary>The text; the key itself when there is none, "" for no key.</summary>
    public string this[string? key] => LoadStr(key);

    public string LoadStr(string? key) => string.IsNullOrEmpty(key) ? "" : m_StringsDict.GetValueOrDefault(key, key);

    public bool Contains(string? key) => key != null && m_StringsDict.ContainsKey(key);

    public void Remove(string key) => m_StringsDict.Remove(key);

    /// <summary>Reads a built-in text or one from the server. A last line without a line end does not count.</summary>
    public void Init(ReadOnlySpan<char> text)
    {
        var builder = new StringBuilder();
        for (int length; (length = text.IndexOfAny('\r', '\n')) >= 0; text = text[(length + 1)..]) ReadEntry(text[..length], builder);
        IsStringReady = true;
    }

    /// <summary>Reads a file that was stored on the device. A line that can't be read is logged and left out.</summary>
    public void Init(FileInfo file)
    {
        var builder = new StringBuilder();
        foreach (var line in File.ReadLines(file.FullName, Encoding.UTF8))
        {
            if (line.Length == 0) continue;
            var colon = line.IndexOf(':');
            if (colon >= 0 && Unescape(line.AsSpan(colon + 1), builder) is { } text) m_StringsDict[line[..colon]] = text;
            else _GlobalLog.Log("parse local string data error:" + line);
        }
        IsStringReady = true;
    }

    private void ReadEntry(ReadOnlySpan<char> line, StringBuilder builder)
    {
        var colon = line.IndexOf(':');
        if (colon < 0) return;
        // PERF: nearly all lines have no escape, at most a few in their text.
        if (!line.Contains('\\')) m_StringsDict[line[..colon].ToString()] = line[(colon + 1)..].ToString();
        else m_StringsDict[ReadEscaped(line[..colon], false, builder, out var pending)] = ReadEscaped(line[(colon + 1)..], pending, builder, out _);
    }

    /// <summary>A backslash at the very end of a key escapes the first letter of the text, not the colon between them.</summary>
    private static string ReadEscaped(ReadOnlySpan<char> text, bool escaped, StringBuilder builder, out bool pending)
    {
        builder.Clear();
        for (var i = 0; i < text.Length; i++)
        {
            var letter = text[i];
            if (!escaped)
            {
                if (letter == '\\') escaped = true;
                else builder.Append(letter);
                continue;
            }
            escaped = false;
            if (letter == 'u') i += ReadCode(text[(i + 1)..], builder);
            else builder.Append(Simple(letter) ?? letter);
        }
        pending = escaped;
        return builder.ToString();
    }

    /// <summary>Up to four hexadecimal digits; the first letter that is none ends them and stands for itself. Tells how many letters were read.</summary>
    private static int ReadCode(ReadOnlySpan<char> text, StringBuilder builder)
    {
        var digits = HexDigits(text, 4);
        if (digits == 4) builder.Append(Code(text[..4]));
        else if (digits < text.Length) builder.Append(text[digits++]);
        return digits;
    }

    /// <summary>The text of a stored line; null when one of its escapes is none.</summary>
    private static string? Unescape(ReadOnlySpan<char> text, StringBuilder builder)
    {
        if (!text.Contains('\\')) return text.ToString();
        builder.Clear();
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] != '\\')
            {
                builder.Append(text[i]);
                continue;
            }
            if (++i == text.Length) return null;
            var rest = text[(i + 1)..];
            switch (text[i])
            {
                case 'u':
                    if (HexDigits(rest, 4) < 4) break;
                    builder.Append(Code(rest[..4]));
                    i += 4;
                    break;
                case 'x':
                    if (HexDigits(rest, 2) < 2) return null;
                    builder.Append(Code(rest[..2]));
                    i += 2;
                    break;
                case 'c':
                    if (rest.IsEmpty || rest[0] is < '@' or > '_') return null;
                    builder.Append((char)(rest[0] - '@'));
                    i++;
                    break;
                case '0':
                    var code = 0;
                    for (var digits = 0; digits < 2 && i + 1 < text.Length && text[i + 1] is >= '0' and <= '7'; digits++) code = code * 8 + text[++i] - '0';
                    builder.Append((char)code);
                    break;
                case 'a': builder.Append('\a'); break;
                case 'v': builder.Append('\v'); break;
                case 'e': builder.Append('\e'); break;
                case var letter: builder.Append(Simple(letter) ?? letter); break;
            }
        }
        return builder.ToString();
    }

    private static char? Simple(char letter) => letter switch
    {
        'n' => '\n',
        'r' => '\r',
        't' => '\t',
        'f' => '\f',
        'b' => '\b',
        _ => null,
    };

    private static int HexDigits(ReadOnlySpan<char> text, int most)
    {
        var digits = 0;
        while (digits < most && digits < text.Length && char.IsAsciiHexDigit(text[digits])) digits++;
        return digits;
    }

    private static char Code(ReadOnlySpan<char> digits) => (char)int.Parse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
}
