/*
 * Runs the technology building's menu, with the building on the first tab and the trees on the
 * second. The trees are built when their tab is chosen and cleared when it is left or the menu
 * closes. A click on a technology comes back here as a notification and opens its sheet, while a
 * start closes this menu and a completion redraws the tree.
 */
namespace Highmarch.Client;

/// <summary>The technology building: the building itself, and the trees of what it works out.</summary>
public sealed class TechnologyTreeBuilding : BuildingMenu
{
    private const int Trees = 1;

    public TechnologySkillPanel technologySkillPanel = null!;

    public override void Init()
    {
        base.Init();
        toolBar.toolbarStrings = [Datas.getArString("DivinationLab.Title_Text1"), Datas.getArString("DivinationLab.Title_Text2")];
        toolBar.indexChangedFunc = toolBarTypes_SelectedIndex_Changed;
        technologySkillPanel.Init();
    }

    public override void UpdateData(object? param)
    {
        base.UpdateData(param);
        buildingContent?.HideDestroyAndDeconstructBtn();
        Technology.Instance.InitTechnologyList();
    }

    /// <summary>
    /// Choosing the trees builds them anew from the current technologies, so nothing has to be kept
    /// up to date while the other tab is shown.
    /// </summary>
    private void toolBarTypes_SelectedIndex_Changed(int index)
    {
        if (index == Trees) technologySkillPanel.updateData(technologySkillPanel.GetSkillPanelTabIndex());
        else technologySkillPanel.Clear();
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        switch (type)
        {
            case Constant.Action.TECHNOLOGY_SKILL_ON_CLICK: MenuMgr.Instance.PushMenu("TechnologyUpgrate", body, "trans_zoomComp"); break;
            case Constant.Action.TECHNOLOGY_START: close(); break;
            // completeResearch keeps the player's place, where updateData would scroll to the top.
            // On the first tab no tree exists, and the next change of tab builds a fresh one.
            case Constant.Action.TECHNOLOGY_COMPLETE when toolBar.selectedIndex == Trees:
                technologySkillPanel.completeResearch(technologySkillPanel.GetSkillPanelTabIndex());
                break;
        }
    }

    protected override void UpdatePage() => technologySkillPanel.Update();
    protected override void DrawPage() => technologySkillPanel.Draw();

    public override void OnPopOver()
    {
        technologySkillPanel.Clear();
        base.OnPopOver();
    }
}
