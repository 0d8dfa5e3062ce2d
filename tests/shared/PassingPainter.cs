/*
 * Wraps another painter so that a game can run without the cost of drawing. Matrix, clips and
 * measurements go through in either state, so the layout is the same; pictures, triangles and
 * texts reach the inner painter only while Paints is set.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Tests;

/// <summary>Lays everything out as on the screen, but paints only while somebody looks.</summary>
public sealed class PassingPainter(IPainter painter) : IPainter
{
    /// <summary>
    /// False at first, so nothing is painted until somebody sets it; Begin and End are passed on
    /// even then.
    /// </summary>
    public bool Paints { get; set; }
    /// <summary>Hears of each text, and of the room that it has.</summary>
    public Action<RectF, string, GuiStyle, Color>? Writes { get; set; }

    public Matrix3x2 Matrix { get => painter.Matrix; set => painter.Matrix = value; }

    public void Begin(SKCanvas on) => painter.Begin(on);
    public void End() => painter.End();
    public void PushClip(RectF area) => painter.PushClip(area);
    public void PopClip() => painter.PopClip();

    public void Picture(RectF to, ITexture picture, RectF part, RectOffset border, Color tint, Material? material)
    {
        if (Paints) painter.Picture(to, picture, part, border, tint, material);
    }

    public void Triangles(Mesh mesh, ITexture picture, Color tint)
    {
        if (Paints) painter.Triangles(mesh, picture, tint);
    }

    public void Text(RectF to, string text, GuiStyle style, Color color)
    {
        if (Paints) painter.Text(to, text, style, color);
        // Stands outside the condition, so a listener hears of texts that are not painted, too.
        // The area is as the caller gave it, with Matrix not applied.
        Writes?.Invoke(to, text, style, color);
    }

    public Vector2 Measure(string text, GuiStyle style, float width = 0) => painter.Measure(text, style, width);
    public int Fit(string text, GuiStyle style, float width) => painter.Fit(text, style, width);
    public float LineHeight(GuiStyle style) => painter.LineHeight(style);
    public Vector2 Caret(RectF to, string text, GuiStyle style, int letter) => painter.Caret(to, text, style, letter);
    public int Letter(RectF to, string text, GuiStyle style, Vector2 at) => painter.Letter(to, text, style, at);
}
