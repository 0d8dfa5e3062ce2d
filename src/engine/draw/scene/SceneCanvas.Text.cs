using System.Numerics;

namespace Highmarch.Engine;

public sealed partial class SceneCanvas
{
    /// <summary>Paints a laid-out text; shorter lines stand at the left (0), in the middle (0.5) or at the right (1).</summary>
    public void Text(TextLayout layout, Vector2 at, float column, Color color, bool oneColour = false)
    {
        color = color with { A = color.A * Alpha };
        foreach (var line in layout.Lines)
            foreach (var piece in line.Pieces)
            {
                paint.Color = (piece.Color is { } own && !oneColour ? own.WithAlpha(own.A * color.A) : color).ToSkia();
                paint.IsAntialias = true;
                canvas.DrawText(piece.Letters, at.X + (layout.Size.X - line.Width) * column, at.Y + line.Base, paint);
                paint.IsAntialias = false;
            }
    }
}
