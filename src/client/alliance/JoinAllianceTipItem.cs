/*
 * Shows one advantage of an alliance as text above a decorative dividing line. SetWidth derives
 * both rectangles from the item's height and the line's, so those must be set first, and it must
 * run again when either changes.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One thing that an alliance is good for.</summary>
public sealed class JoinAllianceTipItem : UIObject
{
    public Label tip = null!, line = null!;
    public int borderXTip = 30, borderXLine = 60;

    public override void Init()
    {
        tip.Init();
        line.Init();
        line.setBackground("between line_list_small", TextureType.DECORATION);
    }

    public void SetWidth(float width)
    {
        rect.Width = width;
        // The text gets the height that the line leaves. At width 400 it starts at 30 and is 340
        // wide, the line starts at 60 and is 280 wide.
        tip.rect = new(borderXTip, 0, width - 2 * borderXTip, rect.Height - line.rect.Height);
        line.rect = new(borderXLine, rect.Height - line.rect.Height, width - 2 * borderXLine, line.rect.Height);
    }

    public void resetDisplay(string str) => tip.txt = str;
    public void SetNormalTxtColor(FontColor color) => tip.SetNormalTxtColor(color);

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        tip.Draw();
        line.Draw();
        Gui.Current.EndGroup();
    }
}
