using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A row of the settings: a name, a switch, and a line below.</summary>
public sealed class SoundItem : UIObject
{
    public Label? l_text;
    public SwitchButton? b_switch;
    public Label? line;

    public void Init(bool selected)
    {
        b_switch?.SetDefaultInfo();
        b_switch?.SetOn(selected);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        l_text?.Draw();
        b_switch?.Draw();
        line?.Draw();
        Gui.Current.EndGroup();
    }
}
