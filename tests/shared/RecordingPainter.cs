/*
 * Stands in for a real painter: each paint call, and each pushed clip, becomes a Painted record in
 * Calls, in call order, with its rectangle taken through the Matrix set at that moment. Measuring,
 * fitting and the caret and letter lookups go through one Layout with fixed character sizes, so
 * their results depend on no font. Clips are only recorded and counted; they cut nothing off what
 * is written down later.
 */
using System.Globalization;
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Tests;

/// <summary>One call of the painter: its rectangle in units of the screen, what was drawn, and in which colour.</summary>
public sealed record Painted(string Kind, RectF Area, string Text, ITexture? Picture, Color Color, Matrix3x2 Matrix)
{
    /// <summary>"text 10,20,200,40 Upgrade", rounded to whole units.</summary>
    public override string ToString() =>
        FormattableString.Invariant($"{Kind} {MathF.Round(Area.X)},{MathF.Round(Area.Y)},{MathF.Round(Area.Width)},{MathF.Round(Area.Height)}{(Text == "" ? "" : " " + Text)}");
}

/// <summary>Writes down what the GUI paints. Each character is 10 units wide and each line 20 high, whatever the style.</summary>
public sealed class RecordingPainter : IPainter
{
    public const int Wide = 10, Row = 20;

    readonly Stack<RectF> clips = new();

    public Matrix3x2 Matrix { get; set; } = Matrix3x2.Identity;
    public List<Painted> Calls { get; } = [];
    public IEnumerable<string> Texts => Calls.Where(c => c.Kind == "text").Select(c => c.Text);
    public int OpenClips => clips.Count;
    /// <summary>How often a text was measured.</summary>
    public int Measured { get; private set; }

    public void PushClip(RectF area)
    {
        // The stack keeps the area as given, while the record below holds it transformed by
        // Matrix.
        clips.Push(area);
        Add("clip", area, "", null, Color.White);
    }

    public void PopClip() => clips.Pop();

    public void Picture(RectF to, ITexture picture, RectF part, RectOffset border, Color tint, Material? material) =>
        Add("picture", to, (picture as NamedPicture)?.Name ?? "", picture, tint);

    /// <summary>
    /// A mesh is recorded by its count, not its bounds: 12 points give a width of 4 under the
    /// identity matrix. Matrix applies here too, so a scale changes that number.
    /// </summary>
    public void Triangles(Mesh mesh, ITexture picture, Color tint) => Add("triangles", new(0, 0, mesh.Points / 3, 0), (picture as NamedPicture)?.Name ?? "", picture, tint);

    public void Text(RectF to, string text, GuiStyle style, Color color) => Add("text", to, text, null, color);

    public Vector2 Measure(string text, GuiStyle style, float width = 0) => Layout(text, style, width).Size;
    public int Fit(string text, GuiStyle style, float width) => Layout(text, style, 0).Fit(width);
    public float LineHeight(GuiStyle style) => Row;
    public Vector2 Caret(RectF to, string text, GuiStyle style, int letter) => Layout(text, style, to.Width).Caret(to, style.Alignment, letter);
    public int Letter(RectF to, string text, GuiStyle style, Vector2 at) => Layout(text, style, to.Width).Letter(to, style.Alignment, at);

    TextLayout Layout(string text, GuiStyle style, float width)
    {
        // Fit, Caret and Letter raise this count as well as Measure, since all of them lay the
        // text out anew.
        Measured++;
        var rich = RichText.Parse(text, style.RichText);
        var edges = new float[rich.Plain.Length + 1];
        for (int i = 0, next; i < rich.Plain.Length; i = next)   // nothing stands inside a letter of several characters
        {
            next = i + StringInfo.GetNextTextElementLength(rich.Plain.AsSpan(i));
            // edges[k] is the distance from the start of the text to character k. Every position
            // inside a letter gets the letter's far edge: a plain letter followed by one of two
            // characters gives 0, 10, 30, 30.
            for (var k = i + 1; k <= next; k++) edges[k] = next * Wide;
        }
        var lines = LineBreaker.Break(rich.Plain, edges, style.WordWrap ? width : 0)
            .Select((l, i) => new TextLayout.Line(l.Start, l.End, i * Row, Row, i * Row + 15, edges[l.End] - edges[l.Start], [])).ToArray();
        return new() { Text = rich, Edges = edges, Lines = lines, Size = new(lines.Max(l => l.Width), lines.Length * Row) };
    }

    void Add(string kind, RectF r, string text, ITexture? picture, Color color)
    {
        // All four corners are transformed because a rotation or a flip can make any of them the
        // lowest. The record holds the upright box around them: x from 0 to 10 under a scale of -1
        // becomes x -10, width 10.
        Vector2[] corners = [new(r.X, r.Y), new(r.Right, r.Y), new(r.X, r.Bottom), new(r.Right, r.Bottom)];
        for (var i = 0; i < 4; i++) corners[i] = Vector2.Transform(corners[i], Matrix);
        var low = corners.Aggregate(Vector2.Min);
        var size = corners.Aggregate(Vector2.Max) - low;
        Calls.Add(new(kind, new(low.X, low.Y, size.X, size.Y), text, picture, color, Matrix));
    }
}
