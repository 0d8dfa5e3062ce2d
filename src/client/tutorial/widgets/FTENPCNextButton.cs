/*
 * Draws a texture in the lower right of a 320 by 320 area and moves it sideways over time. Update
 * advances a two-second clock, and Draw turns it into the offset.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An arrow that swings at the right edge of a large place to tap: "go on".</summary>
public sealed class FTENPCNextButton : FTEActionButton
{
    private const float Swing = 20;

    private ITexture? texture;
    private float dtime;

    public override void Init()
    {
        (rect.Width, rect.Height) = (320, 320);
        texture = TextureMgr.Instance.LoadTexture("arrow1", TextureType.FTE);
        dtime = 0;
    }

    public override void Update()
    {
        dtime += Stage.Current.Clock.Delta;
        if (dtime > 2) dtime -= 2;
    }

    public override void Draw()
    {
        if (!visible) return;
        base.Draw();
        if (texture is not { Size: var size }) return;
        // At dtime 0 the arrow is 20 left of the right edge, at 1 it touches the edge, and at 2 it
        // is back.
        var x = rect.Width - size.X - Swing * MathF.Abs(dtime - 1);
        drawTexture(texture, rect.X + x, rect.Y + rect.Height - size.Y);
    }
}
