using System.Globalization;

namespace Highmarch.Engine;

/// <summary>Finds where lines end: at spaces and hyphens, between ideographs, and inside a word that is wider than a line.</summary>
public static class LineBreaker
{
    const string NeverFirst = "!%),.:;?]}>»’”、。，．：；？！）】』」》〉…ー々";
    const string NeverLast = "([{<«‘“（【『「《〈";

    /// <summary>Lines as first letter, end without the spaces that hang over, and first letter of the next line.</summary>
    public static List<(int Start, int End, int Next)> Break(string text, float[] edges, float width)
    {
        var lines = new List<(int, int, int)>();
        for (int start = 0; ;)
        {
            var end = text.IndexOf('\n', start);
            var last = end < 0;
            if (last) end = text.Length;
            var stop = end > start && text[end - 1] == '\r' ? end - 1 : end;
            if (width > 0) Wrap(text, edges, width, ref start, stop, lines);
            lines.Add((start, stop, end));
            if (last) return lines;
            start = end + 1;
        }
    }

    static void Wrap(string text, float[] edges, float width, ref int start, int stop, List<(int, int, int)> lines)
    {
        var possible = start;
        for (var i = start; i < stop; i++)
        {
            if (i > start && MayBreak(text[i - 1], text[i])) possible = i;
            // A hair of tolerance: a text must fit into the width that was measured for it.
            if (edges[i + 1] - edges[start] <= width + 0.01f || char.IsWhiteSpace(text[i])) continue;
            var next = possible > start ? possible : Math.Max(i, start + StringInfo.GetNextTextElementLength(text.AsSpan(start)));
            if (next >= stop) return;
            var end = next;
            while (end > start && text[end - 1] == ' ') end--;
            lines.Add((start, end, next));
            start = possible = next;
            i = start - 1;
        }
    }

    static bool MayBreak(char before, char after)
    {
        if (char.IsWhiteSpace(after) || before == '\u00a0') return false;
        if (before is ' ' or '\t' or '\u200b' or '\u3000' || before is '-' or '–' or '—' && char.IsLetter(after)) return true;
        return (Ideograph(before) || Ideograph(after)) && !NeverFirst.Contains(after) && !NeverLast.Contains(before) && after != '\u00a0';
    }

    static bool Ideograph(char c) => c is >= '\u2e80' and <= '\ud7a3' or >= '\uf900' and <= '\ufaff' or >= '\uff00' and <= '\uffef';
}
