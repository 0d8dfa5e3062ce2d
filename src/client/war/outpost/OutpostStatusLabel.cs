/*
 * Draws a strip with the war event's tip on the time left, which OnSecond fetches anew; until then
 * the text is empty.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What comes next in the war, and when.</summary>
public sealed class OutpostStatusLabel : UIObject
{
    public Label lbBg = null!, lbFg = null!;

    public override void Init()
    {
        base.Init();
        lbBg.setBackground("Decorative_strips2", TextureType.DECORATION);
        lbFg.txt = "";
    }

    protected override void OnSecond() => lbFg.txt = GameMain.Ava.Event.GetLeftTimeTips();

    public override void Draw()
    {
        if (!visible) return;
        // Stands after the check for visibility, so a hidden label does not reach it.
        KeepUp();
        Gui.Current.BeginGroup(rect);
        lbBg.Draw();
        lbFg.Draw();
        Gui.Current.EndGroup();
    }
}
