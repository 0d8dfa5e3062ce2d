using System.Numerics;

namespace Highmarch.Engine;

/// <summary>What the GUI draws with. Points are canvas units after the matrix; a test records the calls.</summary>
public interface IPainter
{
    /// <summary>What follows until <see cref="End"/> is painted here.</summary>
    void Begin(SkiaSharp.SKCanvas on) { }
    void End() { }
    /// <summary>Leads from the points that are given to canvas units.</summary>
    Matrix3x2 Matrix { get; set; }
    /// <summary>Cuts what follows, in canvas units, under the matrix of this moment. Clips nest.</summary>
    void PushClip(RectF area);
    void PopClip();
    /// <summary>Draws a part (0 to 1, y downwards) of a picture; edges of border units stay unstretched.</summary>
    void Picture(RectF to, ITexture picture, RectF part, RectOffset border, Color tint, Material? material);
    /// <summary>Draws triangles cut out of a picture.</summary>
    void Triangles(Mesh mesh, ITexture picture, Color tint);
    /// <summary>Draws text into a rectangle as the style tells.</summary>
    void Text(RectF to, string text, GuiStyle style, Color color);
    /// <summary>The size of a text; a width of 0 means one line.</summary>
    Vector2 Measure(string text, GuiStyle style, float width = 0);
    /// <summary>How many letters from the start fit into a width.</summary>
    int Fit(string text, GuiStyle style, float width);
    float LineHeight(GuiStyle style);
    /// <summary>The upper end of a caret before that letter of a text drawn into a rectangle.</summary>
    Vector2 Caret(RectF to, string text, GuiStyle style, int letter);
    /// <summary>Before which letter a caret stands that is put at a point.</summary>
    int Letter(RectF to, string text, GuiStyle style, Vector2 at);
}
