using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lets the picture of its object run through: water, clouds, light.</summary>
public sealed class test_uv : Component
{
    /// <summary>How fast the picture runs, in its own widths and heights a second.</summary>
    public float x1speed, y1speed;

    private Material? own;
    private Vector2 v1;

    protected override void OnStart()
    {
        v1 = Vector2.Zero;
        if (Object.Get<PictureRenderer>() is { } renderer) renderer.Material = own = renderer.Material?.Copy() ?? new();
    }

    protected override void OnFrame()
    {
        v1 += new Vector2(x1speed, y1speed) * Clock.FixedStep * Stage.Current.Clock.Beat;
        own?.Offset = v1;
    }
}
