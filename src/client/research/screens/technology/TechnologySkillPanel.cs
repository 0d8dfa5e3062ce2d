using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The page with the two technology trees, of which one is shown.</summary>
public sealed class TechnologySkillPanel : UIObject
{
    public TechnologyTreeSkillPanel skillPanelItem = null!;
    public ScrollView scrollView = null!;
    public ToolBar troopSubTab = null!;

    private TechnologyTreeSkillPanel? skillPanelItemClone;

    public TechnologyTreeSkillPanel? GetSkillPanel() => skillPanelItemClone;

    /// <summary>The tree that is shown, 1 or 2.</summary>
    public int GetSkillPanelTabIndex() => troopSubTab.selectedIndex + 1;

    public override void Init()
    {
        base.Init();
        troopSubTab.Init();
        troopSubTab.toolbarStrings = [Datas.getArString("DivinationLab.Mode_Text1"), Datas.getArString("DivinationLab.Mode_Text2")];
        troopSubTab.indexChangedFunc = TroopSubTabChanged;
    }

    private void TroopSubTabChanged(int index) => updateData(index + 1);

    /// <summary>Shows a tree from its top.</summary>
    public void updateData(int sort)
    {
        completeResearch(sort);
        scrollView.MoveToTop();
    }

    /// <summary>Shows a tree as it has become; the player keeps his place in it.</summary>
    public void completeResearch(int sort)
    {
        Clear();
        troopSubTab.SelectTab(sort - 1);
        scrollView.Init();
        skillPanelItemClone = Copies.Of(skillPanelItem);
        skillPanelItemClone.Init();
        skillPanelItemClone.updateData(sort);
        scrollView.addUIObject(skillPanelItemClone);
        scrollView.AutoLayout();
    }

    public void Clear()
    {
        if (skillPanelItemClone == null) return;
        skillPanelItemClone.Clear();
        scrollView.clearUIObject();
        skillPanelItemClone = null;
    }

    public override void Update() => scrollView.Update();

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        scrollView.Draw();
        troopSubTab.Draw();
        Gui.Current.EndGroup();
    }
}
