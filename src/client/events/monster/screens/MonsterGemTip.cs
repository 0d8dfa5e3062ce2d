/*
 * Shows a number of gems over the monster menu until its background is pressed; while it is
 * visible, MonsterMenu throws no spear and its back button closes this first.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Gems have fallen out of a monster's hoard. A press anywhere closes it.</summary>
public sealed class MonsterGemTip : UIObject
{
    public Button bg = null!;
    public Label bg2 = null!, light = null!, tip_title = null!, des = null!, gemsIcon = null!, gemsCount = null!;

    public override void Init()
    {
        (tip_title.txt, des.txt) = (Datas.getArString("Labyrinth.GetRewardTip"), Datas.getArString("Labyrinth.Tips_Text2"));
        bg.OnClick = CloseTip;
        // Hidden from the start, so Draw returns at once until OpenTip has set the number.
        CloseTip();
    }

    public void OpenTip(int gems)
    {
        gemsCount.txt = _Global.NumFormat(gems);
        SetVisible(true);
    }

    public void CloseTip() => SetVisible(false);

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        Gui.Current.Cover(bg.rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[bg, light, bg2, tip_title, des, gemsIcon, gemsCount]) part.Draw();
        Gui.Current.EndGroup();
    }
}
