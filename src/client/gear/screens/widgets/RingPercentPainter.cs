using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A ring that is filled to a part.</summary>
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
            ring.Amount = percent;
        }
    }

    public void DrawTexture(RectF rect)
    {
        if (percent > 0 && Tex != null) Gui.Current.Picture(rect, Tex, material: ring);
    }
}
