using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One of several of which one is chosen. Its controller must be set before it is drawn.</summary>
public class RadioButton : CheckBox
{
    public RadioButtonController? controller;

    public void SetController(RadioButtonController ctrl) => controller = ctrl;

    public override void Draw()
    {
        if (!visible || controller == null) return;
        if (!string.IsNullOrEmpty(category) && !string.IsNullOrEmpty(content)) txt = Datas.getArString(category + "." + content);
        var chosen = Gui.Current.Toggle(this, rect, controller.choosedBtn == this, prot_getGUIContent(txt, null), mystyle);
        if (chosen == IsSelect) return;
        if (chosen) controller.ChooseButton(this);
        IsSelect = chosen;
    }
}
