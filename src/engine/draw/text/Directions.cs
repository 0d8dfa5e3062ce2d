using System.Text;

namespace Highmarch.Engine;

/// <summary>
/// Which way letters run. Each gets a level: even ones run to the right, odd ones to the left, and a line is put in order
/// by turning round what lies at each level. The common rules without explicit marks.
/// </summary>
static class Directions
{
    enum Kind : byte { Neutral, Right, Left, Digit }

    /// <summary>Null when everything runs to the right, which nearly every text does.</summary>
    public static byte[]? Levels(string text)
    {
        var from = 0;
        while (from < text.Length && text[from] < '\u0590') from++;
        if (from == text.Length || !text.AsSpan(from).ContainsAnyInRange('\u0590', '\uFEFF')) return null;
        var kinds = new Kind[text.Length];
        var any = false;
        for (var i = 0; i < text.Length;)
        {
            Rune.DecodeFromUtf16(text.AsSpan(i), out var letter, out var length);
            var kind = Of(letter);
            any |= kind == Kind.Left;
            while (length-- > 0) kinds[i++] = kind;
        }
        return any ? Levels(text, kinds) : null;
    }

    static byte[] Levels(string text, Kind[] kinds)
    {
        var levels = new byte[text.Length];
        for (int start = 0, end; start < text.Length; start = end + 1)
        {
            end = text.IndexOf('\n', start);
            if (end < 0) end = text.Length;
            var whole = Array.Find(kinds[start..end], k => k is Kind.Right or Kind.Left) == Kind.Left ? Kind.Left : Kind.Right;
            var before = whole;
            for (var i = start; i < end;)
            {
                var next = i;
                while (next < end && kinds[next] == Kind.Neutral) next++;
                // What stands between two of one direction goes with them, else with the paragraph.
                var after = next < end ? kinds[next] == Kind.Digit ? before : kinds[next] : whole;
                for (; i < next; i++) levels[i] = Level(whole, before == after ? before : whole);
                if (next == end) break;
                if (kinds[i] == Kind.Digit) levels[i] = before == Kind.Left ? (byte)2 : Level(whole, Kind.Right);
                else levels[i] = Level(whole, before = kinds[i]);
                i++;
            }
        }
        return levels;
    }

    static byte Level(Kind whole, Kind kind) => kind == Kind.Left ? (byte)1 : whole == Kind.Left ? (byte)2 : (byte)0;

    static Kind Of(Rune letter) => letter.Value switch
    {
        >= 0x0590 and <= 0x08FF or >= 0xFB1D and <= 0xFDFF or >= 0xFE70 and <= 0xFEFE or >= 0x10800 and <= 0x10FFF or >= 0x1E800 and <= 0x1EFFF
            => Rune.IsDigit(letter) ? Kind.Digit : Kind.Left,
        _ => Rune.IsDigit(letter) ? Kind.Digit : Rune.IsLetter(letter) ? Kind.Right : Kind.Neutral,
    };
}
