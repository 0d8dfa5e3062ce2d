using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>A text set into lines: shaped once, drawn often. Its pictures of letters are native memory.</summary>
public sealed class TextLayout : IDisposable
{
    /// <summary>Letters of one colour, beginning at the line's left end and base line. Null is the style's colour.</summary>
    public readonly record struct Piece(SKTextBlob Letters, Color? Color);

    /// <summary>A line: letters Start to End, with the base line measured from the text's top.</summary>
    public readonly record struct Line(int Start, int End, float Top, float Height, float Base, float Width, Piece[] Pieces);

    public required RichText Text { get; init; }
    public required Line[] Lines { get; init; }
    /// <summary>Where each letter begins, from the left end of its paragraph; one more than there are letters.</summary>
    public required float[] Edges { get; init; }
    /// <summary>The widest line and all line heights, in whole units, so that a rectangle cut to them holds the text.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>How many characters of the source, from its start, fit into a width: whole letters, whole tags.</summary>
    public int Fit(float width)
    {
        foreach (var line in Lines)
        {
            int low = line.Start, high = line.End;
            while (low < high)
            {
                var middle = (low + high + 1) / 2;
                if (Edges[middle] - Edges[line.Start] <= width) low = middle;
                else high = middle - 1;
            }
            if (low < line.End) return Text.SourceLength(low);
        }
        return Text.SourceLength(Text.Plain.Length);
    }

    /// <summary>Where a text aligned in a rectangle has a line's left end and top.</summary>
    public Vector2 Place(RectF to, Align align, in Line line)
    {
        int column = (int)align % 3, row = (int)align / 3;
        return new(to.X + (to.Width - line.Width) * column / 2f, to.Y + (to.Height - Size.Y) * row / 2f + line.Top);
    }

    public Vector2 Caret(RectF to, Align align, int letter)
    {
        var line = Lines[Math.Max(0, Array.FindLastIndex(Lines, l => l.Start <= letter))];
        return Place(to, align, line) + new Vector2(Edges[Math.Min(letter, line.End)] - Edges[line.Start], 0);
    }

    public int Letter(RectF to, Align align, Vector2 at)
    {
        var line = Lines[Math.Max(0, Array.FindLastIndex(Lines, l => Place(to, align, l).Y <= at.Y))];
        var x = at.X - Place(to, align, line).X + Edges[line.Start];
        var letter = line.Start;
        while (letter < line.End && (Edges[letter] + Edges[letter + 1]) / 2 < x) letter++;
        return letter;
    }

    public void Dispose()
    {
        foreach (var line in Lines)
            foreach (var piece in line.Pieces)
                piece.Letters.Dispose();
    }
}
