using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A ring that is filled to a part, clockwise from the top.</summary>
public sealed class RingPercentPainter
{
    private const float Step = 0.001f;

    private readonly Material ring = new() { Look = MaterialLook.Pie };
    private float percent;

    public ITexture? Tex { get; set; }

    public float Percent
    {
        get => percent;
        set
        {
            if (MathF.Abs(value - percent) < Step) return;
            percent = Math.Min(1, value);
            ring.Amount = percent * MathF.Tau;
        }
    }

    public void DrawTexture(RectF rect)
    {
        if (percent <= 0 || Tex == null) return;
        // A pie ends at the top, so it is drawn mirrored.
        var (gui, matrix) = (Gui.Current, Gui.Current.Matrix);
        gui.Matrix = Matrix3x2.CreateScale(-1, 1, gui.ToCanvas(rect.Center)) * matrix;
        gui.Picture(rect, Tex, material: ring);
        gui.Matrix = matrix;
    }
}
