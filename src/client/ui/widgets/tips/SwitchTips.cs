/*
 * Changes a text in two movements: setting txt sends the old text up through topRiseTips, whose
 * end begins bottomRiseTips, whose end in turn shows curTips. curTips holds the new text from the
 * start but stays hidden meanwhile. Init must come first, as it links these callbacks and lays out
 * the areas.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A text that changes by rising: the old one goes up and away, the new one comes from below.</summary>
public class SwitchTips : UIObject
{
    public SimpleLabel? curTips;
    public RiseTips topRiseTips = null!, bottomRiseTips = null!;

    [Live]
    public string? txt
    {
        get => curTips?.txt;
        set
        {
            if (curTips == null) return;
            bottomRiseTips.txt = value;
            if (string.IsNullOrEmpty(curTips.txt)) bottomRiseTips.Begin();
            else
            {
                topRiseTips.txt = curTips.txt;
                topRiseTips.Begin();
                // A new text still on its way in is halted without its end callback, so curTips
                // stays hidden until the old text has gone and the rise begins anew.
                bottomRiseTips.Stop();
            }
            curTips.SetVisible(false);
            curTips.txt = value ?? "";
        }
    }

    public override void Init()
    {
        base.Init();
        visible = true;
        if (curTips == null) return;
        curTips.txt = topRiseTips.txt = bottomRiseTips.txt = "";
        // With height 100 and text 20, curTips rests at 40. The old text starts there, and the new
        // one goes from 80 to 40, so neither jumps.
        var (half, height) = (rect.Height * 0.5f, curTips.rect.Height);
        curTips.rect.Y = half - height * 0.5f;
        topRiseTips.Init(RiseTips.ALPHA_TYPE.START_WHITH_FULL, bottomRiseTips.Begin);
        bottomRiseTips.Init(RiseTips.ALPHA_TYPE.START_WHITH_ZERO, () => curTips.SetVisible(true));
        topRiseTips.rect = new(0, 0, rect.Width, half + height * 0.5f);
        bottomRiseTips.rect = new(0, half - height * 0.5f, rect.Width, half + height * 0.5f);
        topRiseTips.bottomDesc?.rect.Height = height;
        bottomRiseTips.bottomDesc?.rect.Height = height;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        curTips?.Draw();
        topRiseTips.Draw();
        bottomRiseTips.Draw();
        Gui.Current.EndGroup();
    }
}
