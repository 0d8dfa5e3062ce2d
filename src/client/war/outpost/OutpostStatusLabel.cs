using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What comes next in the war, and when.</summary>
public sealed class OutpostStatusLabel : UIObject
{
    private const double Pause = 0.5;

    public Label lbBg = null!, lbFg = null!;

    private double lastUpdateTime;

    public override void Init()
    {
        base.Init();
        lbBg.setBackground("Decorative_strips2", TextureType.DECORATION);
        lbFg.txt = "";
        lastUpdateTime = 0;
    }

    public override void Update()
    {
        var now = Stage.Current.Clock.Real;
        if (lbFg.txt != "" && now - lastUpdateTime < Pause) return;
        lastUpdateTime = now;
        lbFg.txt = GameMain.Ava.Event.GetLeftTimeTips();
    }

    public override void Draw()
    {
        if (!visible) return;
        Update();       // time goes on below a pop-up, too
        Gui.Current.BeginGroup(rect);
        lbBg.Draw();
        lbFg.Draw();
        Gui.Current.EndGroup();
    }
}
