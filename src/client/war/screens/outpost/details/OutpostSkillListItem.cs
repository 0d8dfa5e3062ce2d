/*
 * Shows one skill as a row with its icon, name, level and description, and reports a click on it.
 * SetRowData keeps the skill; the detail button and the button of the whole row share one handler,
 * which sends that skill to handlerDelegate under the action Detail. OutpostDetailInfo compares
 * the action with the same constant.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A skill of the war as the outpost lists it. It leads to its page.</summary>
public sealed class OutpostSkillListItem : FullClickItem
{
    public const string Detail = "OnDetailButton";

    public Label lbIcon = null!, lbTitle = null!, lbDesc = null!, lbSeparator = null!;
    public Button btnDetail = null!;

    private AvaPlayerSkillItem? m_Data;

    public override void Init()
    {
        base.Init();
        btnDetail.setNorAndActBG("button_moreinfo_small2_normal", "button_moreinfo_small2_down");
        btnDetail.OnClick = btnDefault.OnClick = OnDetailButton;
        lbSeparator.setBackground("between line_list_small", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        m_Data = data as AvaPlayerSkillItem;
        // Data that is no skill empties the field but leaves the old texts; a click then sends
        // null, which OutpostDetailInfo ignores.
        if (m_Data is not { } skill) return;
        (lbIcon.useTile, lbIcon.tile) = (true, skill.Icon);
        lbTitle.txt = $"{skill.Name} <color=white>({_Global.Level(skill.Level)})</color>";
        lbDesc.txt = skill.Description;
    }

    private void OnDetailButton() => handlerDelegate?.handleItemAction(Detail, m_Data);

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        DrawDefaultBtn();
        foreach (var part in (ReadOnlySpan<UIObject>)[lbIcon, lbTitle, lbDesc, btnDetail, lbSeparator]) part.Draw();
        Gui.Current.EndGroup();
    }
}
