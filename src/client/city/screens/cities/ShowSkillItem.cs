/*
 * Shows one name with its value, on a shaded strip where the data asks for it. The data is a tuple
 * that ShowSkillGroupItem passes on as an object.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A name and its value.</summary>
public sealed class ShowSkillItem : ListItem
{
    public Label l_name = null!, l_des = null!, l_bg = null!;

    public override void SetRowData(object? data)
    {
        // Matches by position and type; a null name or value does not match either, and the row
        // then keeps what it showed.
        if (data is not (string name, string value, bool shaded)) return;
        // Two buffs get a wording of their own. They are recognised by their translated name, so
        // the data must carry the text of the same language.
        l_name.txt = name == Datas.getArString("BuffDescription.Pease") ? Datas.getArString("Showskill.Des1")
            : name == Datas.getArString("BuffDescription.AntiScout") ? Datas.getArString("Showskill.Des2") : name;
        l_des.txt = value;
        l_bg.SetVisible(shaded);
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        l_bg.Draw();
        l_name.Draw();
        l_des.Draw();
        Gui.Current.EndGroup();
    }
}
