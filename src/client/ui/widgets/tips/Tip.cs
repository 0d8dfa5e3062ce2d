using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows the tip of what lies under the pointer. To be drawn after all that has tips.</summary>
public class Tip : Label
{
    public override void Draw()
    {
        var gui = Gui.Current;
        if (!IsPaint() || string.IsNullOrEmpty(gui.Tip)) return;
        gui.Label(rect, prot_getGUIContent(gui.Tip, null), mystyle);
        gui.Tip = "";
    }
}
