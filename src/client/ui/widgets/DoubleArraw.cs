using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Two arrows that move apart and together: there is more to scroll to.</summary>
public class DoubleArraw : UIObject
{
    public Label topArraw = null!, bottomArraw = null!;
    /// <summary>How fast the arrows move, in units a second, and how far they go.</summary>
    public float transSpeed, trsDis;
    public float topY, bottomY;

    private float curTrsDis;
    private int flag = 1;

    public override void Init()
    {
        base.Init();
        topArraw.setBackground("button_flip_left_normal", TextureType.BUTTON);
        bottomArraw.setBackground("button_flip_left_normal", TextureType.BUTTON);
        (curTrsDis, flag) = (0, 1);
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        if (IsPaint())
        {
            curTrsDis += transSpeed * Stage.Current.Clock.Delta * flag;
            // By the side that was passed: frames of uneven length may stay outside for more than one step.
            if (curTrsDis > trsDis) flag = -1;
            else if (curTrsDis < 0) flag = 1;
        }
        topArraw.rect.Y = topY + curTrsDis;
        bottomArraw.rect.Y = bottomY - curTrsDis;
        topArraw.Draw();
        bottomArraw.Draw();
        gui.EndGroup();
    }
}
