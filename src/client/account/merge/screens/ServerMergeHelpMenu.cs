/*
 * Explains merging on one tab and lists the announced merges on the other. OnPush builds the rows
 * from the manager's list at that moment, so a list that arrives later appears when the menu is
 * opened again. Both tabs are filled at once, and ShowTab merely switches what is visible.
 */
namespace Highmarch.Client;

/// <summary>What happens when worlds become one, and which ones do.</summary>
public sealed class ServerMergeHelpMenu : PopMenu
{
    public Label l_Desc = null!;
    public Label? l_Line;
    public ToolBar toolBar = null!;
    public ScrollView scrollView = null!;
    public AllMergeServerListItem item = null!;

    public override void Init()
    {
        base.Init();
        l_Line?.setBackground("between line", TextureType.DECORATION);
        scrollView.Init();
        toolBar.Init();
        toolBar.toolbarStrings = [Datas.getArString("Common.Description"), Datas.getArString("MergeServer.Detail_Info_Title")];
        toolBar.indexChangedFunc = ShowTab;
        title?.txt = Datas.getArString("MergeServer.Title");
        l_Desc.txt = Datas.getArString("MergeServer.Detail_Desc_text");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        toolBar.SelectTab(0);
        // Called directly, so that the first tab's content shows without relying on SelectTab to
        // report a change.
        ShowTab(0);
        scrollView.clearUIObject();
        foreach (var group in MergeServerManager.Instance.AllMergerServerList)
        {
            // Each group needs a row of its own, since SetRowData stores texts, positions and
            // height in it.
            var row = Copies.Of(item);
            row.Init();
            row.SetRowData(group);
            scrollView.addUIObject(row);
        }
        // Comes after the loop because the heights of the rows are known only once SetRowData has
        // run.
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    private void ShowTab(int tab)
    {
        l_Desc.SetVisible(tab == 0);
        scrollView.SetVisible(tab == 1);
    }

    public override void Update()
    {
        base.Update();
        scrollView.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[l_Line, l_Desc, toolBar, scrollView]) part?.Draw();
    }

    public override void OnPopOver()
    {
        scrollView.clearUIObject();
        base.OnPopOver();
    }
}
