/*
 * Switches between the alliance's wall and a paged list of battle reports, each shown as the root
 * of the navigator nc, with the detail page pushed above the list. Choosing the reports or a
 * filter leads to alrt_gotoPage, which asks Message for a page; list_loaded2 takes the answer and
 * fills the list and the pager. A clicked row comes back through handleItemAction, which pushes
 * detailCon. Init has to run first, since it connects these handlers and pushes the first root.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The alliance's wall, and the battles of its members: all, those against the alliance, or those that it began.</summary>
public sealed class AllianceReportTab : BaseAllianceTab, IEventHandler
{
    private const int Wall = 0;

    /// <summary>How the server knows the filters, in their order.</summary>
    private static readonly int[] filterTypes = [0, 2, 1];

    public ToolBar tab_ = null!, filter = null!;
    public AllianceWallCon? wallCon;
    public ComposedUIObj reportCon = null!;
    public Label l_bg1 = null!, blankTip = null!, l_time = null!, l1 = null!, l2 = null!, l3 = null!;
    public ScrollList scroll_list = null!;
    public AllianceReportItem ins_ReportItem = null!;
    public Button4Page b4g = null!;
    public AllianceReportDetailCon detailCon = null!;

    /// <summary>
    /// The page last asked for. The pager shows this number, because list_loaded2 takes only the
    /// total from the reply.
    /// </summary>
    private int go2Page = 1;

    /// <summary>
    /// Also true while nc is null, as the pattern then fails to match.
    /// </summary>
    private bool IsRoot => nc is not { uiNumbers: > 1 };

    public override void Init()
    {
        base.Init();
        wallCon?.Init();
        reportCon.Init();
        detailCon.Init();
        detailCon.nav_head.controller = nc;
        scroll_list.Init(ins_ReportItem);
        scroll_list.itemDelegate = this;
        b4g.Init();
        b4g.l_label?.SetNormalTxtColor(FontColor.New_Describe_Grey_1);      // it stands on paper
        b4g.pageChangedHandler = alrt_gotoPage;
        blankTip.txt = Datas.getArString("MessagesModal.No_Reports");
        (l1.txt, l2.txt, l3.txt) = (Datas.getArString("Common.Date"), Datas.getArString("Common.Type"), Datas.getArString("Common.View"));
        tab_.Init();
        tab_.toolbarStrings = [Datas.getArString("Common.AllianceWall"), Datas.getArString("Common.Reports")];
        tab_.indexChangedFunc = idxChgFunc;
        filter.Init();
        filter.toolbarStrings = [Datas.getArString("Alliance.Report_All"), Datas.getArString("Alliance.Report_In"), Datas.getArString("Alliance.Report_Out")];
        // Another filter may have fewer pages, so it starts from the first.
        filter.indexChangedFunc = _ => alrt_gotoPage(1);
        foreach (var part in (UIObject[])[filter, l_bg1, l1, l2, l3, scroll_list, blankTip, b4g, l_time]) reportCon.addUIObject(part);
        // Without a wall the reports are the first root.
        nc!.push(wallCon ?? (UIObject)reportCon);
    }

    public void showWall()
    {
        tab_.SelectTab(Wall);
        showRoot();
        if (wallCon != null) nc?.switchRootUI(wallCon);
    }

    private void idxChgFunc(int idx)
    {
        // Closes the wall's field on every change of tab; this also keeps a changed notice that
        // was not sent.
        wallCon?.InputBoxKeyboard_OnOut();
        if (idx == Wall)
        {
            wallCon?.getWallContext();
            showWall();
            return;
        }
        showRoot();
        nc?.switchRootUI(reportCon);
        // The filter goes back to all before the request, because alrt_gotoPage reads
        // selectedIndex.
        filter.SelectTab(0);
        alrt_gotoPage(1);
    }

    private void alrt_gotoPage(int page)
    {
        go2Page = page;
        Message.Instance.ReportViewingType = ReportViewingType.Default;
        // The index is translated for the server: the second filter, index 1, sends 2, and the
        // third, index 2, sends 1.
        Message.Instance.ShowAllianceMarchReportsList(page, "a", filterTypes[filter.selectedIndex], list_loaded2, false);
    }

    internal void list_loaded2(HashObject reply, HashObject?[] headers)
    {
        var pages = _Global.INT32(reply["totalPages"]);
        blankTip.SetVisible(pages == 0);
        foreach (var caption in (Label[])[l1, l2, l3]) caption.SetVisible(pages > 0);
        b4g.SetVisible(pages > 0);
        // With no pages the pager is hidden but still gets a total of 1, so page 1 of 1 rather
        // than 1 of 0.
        b4g.setPages(go2Page, Math.Max(1, pages));
        scroll_list.MoveToTop();
        scroll_list.SetData(pages == 0 ? Array.Empty<HashObject>() : headers);
    }

    public void handleItemAction(string action, object? param)
    {
        // IsRoot stops a second click from pushing the detail page again while it is open.
        if (action != AllianceReportItem.Next || param is not HashObject header || !IsRoot) return;
        nc?.push(detailCon);
        detailCon.showReportDetail(header);
    }

    public override void Update()
    {
        base.Update();
        // The list stands still while the detail page lies above it.
        if (nc?.topUI == reportCon) scroll_list.Update();
    }

    protected override void OnSecond() => l_time.txt = _Global.HourTime24WithoutSecond(GameMain.unixtime);

    public override void Draw()
    {
        if (!visible) return;
        KeepUp();
        Gui.Current.BeginGroup(rect);
        if (IsRoot) tab_.Draw();
        nc?.DrawItems();
        Gui.Current.EndGroup();
    }

    public void Clear()
    {
        wallCon?.Clear();
        scroll_list.Clear();
        detailCon.Clear();
        reportCon.newComponent?.Clear();
    }
}
