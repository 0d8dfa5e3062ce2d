/*
 * Grows and shrinks a border around a widget's centre: Update sets the scale, GetTraceRect applies
 * it to the rectangle it is handed, and Draw paints the result.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A frame around a widget, which breathes.</summary>
public sealed class NewFteHighlightBorder : NewFteMark
{
    private const float AnimScaleRatio = 1.1f;
    private static readonly Vector2 AutoExtendRange = new(10, 5);

    public Label border = null!;

    private readonly Swing breathing = new(3);
    private float scale = 1;

    public override void Update() => scale = 1 + (AnimScaleRatio - 1) * breathing.Step();

    public override void GetTraceRect(RectF traceRect)
    {
        // The margin swells too: a 100 by 40 widget gets 110 by 45 at rest and 121 by 49.5 at the
        // widest.
        var size = (traceRect.Size + AutoExtendRange) * scale;
        var corner = traceRect.Center - size / 2;
        border.rect = new(corner.X, corner.Y, size.X, size.Y);
    }

    public override void Draw()
    {
        if (visible) border.Draw();
    }
}
