/*
 * Layers a back picture, the inherited bar and an optional caption, in that order. SetValue feeds
 * the bar and the caption from one pair of counts.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A progress bar on a picture, with a caption such as 3/10.</summary>
public class ProgressBarWithBg : ProgressBar
{
    public SimpleLabel backImage = new();
    public Label? topTips;

    public void SetBg(string name, string kind) => backImage.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(name, kind);

    public void SetValue(int cur, int max)
    {
        // The bar gets a fraction, which suits the range 0 to 1 set by the parameterless Init: 3
        // of 10 becomes 0.3. A max of zero shows none.
        SetCurValue(max == 0 ? 0 : (float)cur / max);
        SetTxt($"{_Global.NumFormat(cur)}/{_Global.NumFormat(max)}");
    }

    public void SetTxt(string txt)
    {
        if (topTips != null) topTips.txt = txt;
    }

    public void SetColor(FontColor color)
    {
        if (topTips != null) topTips.normalTxtColor = color;
    }

    public void HideTips() => topTips?.SetVisible(false);

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        // Picture and caption are placed relative to the bar; base.Draw uses rect itself and so
        // stays outside the groups.
        gui.BeginGroup(rect);
        backImage.Draw();
        gui.EndGroup();
        base.Draw();
        if (topTips == null) return;
        gui.BeginGroup(rect);
        topTips.Draw();
        gui.EndGroup();
    }
}
