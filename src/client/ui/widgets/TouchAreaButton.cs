using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An area that takes clicks and hardly shows.</summary>
public class TouchAreaButton : Button
{
    public override void Init() => alpha = 0.4f;

    public override void Draw()
    {
        var gui = Gui.Current;
        var color = gui.Color;
        gui.Color = Color.Black.WithAlpha(alpha);
        base.Draw();
        gui.Color = color;
    }
}
