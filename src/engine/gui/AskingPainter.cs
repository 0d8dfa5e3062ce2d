/*
 * Stands in for a real painter during a pass that only requests textures at the given density.
 * Measuring goes to the wrapped painter, so layout comes out as it would there.
 */
using System.Numerics;

namespace Highmarch.Engine;

/// <summary>Paints nothing: it asks for the pictures, so that they are there when the same is painted.</summary>
sealed class AskingPainter(IPainter painter, float density) : IPainter
{
    /// <summary>
    /// Once false it stays false, so each pass whose answer matters needs a new instance.
    /// </summary>
    public bool IsWhole { get; private set; } = true;

    /// <summary>
    /// Setting this changes the wrapped painter's matrix too.
    /// </summary>
    public Matrix3x2 Matrix { get => painter.Matrix; set => painter.Matrix = value; }

    public void PushClip(RectF area) { }
    public void PopClip() { }
    public void Picture(RectF to, ITexture picture, RectF part, RectOffset border, Color tint, Material? material) => Ask(picture, tint);
    public void Triangles(Mesh mesh, ITexture picture, Color tint) => Ask(picture, tint);
    public void Text(RectF to, string text, GuiStyle style, Color color) { }

    /// <summary>
    /// An invisible tint needs no picture. &amp;= does not short-circuit, so later pictures are
    /// still asked for after one was missing.
    /// </summary>
    void Ask(ITexture picture, Color tint) => IsWhole &= tint.A <= 0 || picture.Ask(density);

    public Vector2 Measure(string text, GuiStyle style, float width = 0) => painter.Measure(text, style, width);
    public int Fit(string text, GuiStyle style, float width) => painter.Fit(text, style, width);
    public float LineHeight(GuiStyle style) => painter.LineHeight(style);
    public Vector2 Caret(RectF to, string text, GuiStyle style, int letter) => painter.Caret(to, text, style, letter);
    public int Letter(RectF to, string text, GuiStyle style, Vector2 at) => painter.Letter(to, text, style, at);
}
