/*
 * Lists the applicants page by page and lets an officer tick them. showMemberList loads
 * pendingApprovals, clears the ticks and goes to page 1. Ticks are the selected flags on the
 * applicant records; Tick sets them for the page, and getSelectedIDs and the count below the list
 * read them. A tap in a row arrives through handleItemAction, because this page is the list's
 * itemDelegate.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Who wants to join. Officers tick some and take them in or refuse them.</summary>
public sealed class Info2_Pending : ComposedUIObj, IEventHandler
{
    public NavigatorHead nav_head = null!;
    public ScrollList scroll_list = null!;
    public PendingItem ins_pendingItem = null!;
    public ToggleButton check_all = null!;
    public Label l_bg1 = null!, tb_l1 = null!, tb_l2 = null!, tb_l3 = null!, bottom_l = null!, l_empty = null!;
    public Button4Page b4g = null!;
    public Button btn_accept = null!, btn_refuse = null!;

    private PagedRows<AllianceMemberVO> rows = null!;

    public override void Init()
    {
        base.Init();
        rows = new(scroll_list, b4g);
        nav_head.Init();
        b4g.Init();
        b4g.pageChangedHandler = pageChangedHandler;
        check_all.valueChangedFunc = checkChange;
        scroll_list.Init(ins_pendingItem);
        scroll_list.itemDelegate = this;
        foreach (var (widget, key) in ((SimpleUIObj, string)[])
            [(tb_l1, "Common.Name"), (tb_l2, "Common.Cities"), (tb_l3, "Common.Might"), (btn_accept, "Common.Approve"),
                (btn_refuse, "Common.Reject_button"), (l_empty, "AllianceInfo.NobodyAsks")])
            widget.txt = Datas.getArString(key);
        foreach (var part in (UIObject[])[l_bg1, nav_head, scroll_list, l_empty, check_all, tb_l1, tb_l2, tb_l3, bottom_l, b4g, btn_accept, btn_refuse]) addUIObject(part);
    }

    public void showMemberList()
    {
        nav_head.titleTxt = Datas.getArString("AllianceInfo.PendingRequests");
        nav_head.updateBackButton();
        rows.Set(Alliance.Instance.pendingApprovals);
        check_all.SetSelected(false);
        // Called directly so that the ticks, the list and the count start fresh, whatever page was
        // open before.
        pageChangedHandler(1);
        l_empty.SetVisible(rows.Shown.Count == 0);
    }

    /// <summary>Shows who has asked since, unless the officer has ticked somebody.</summary>
    public void TakeNews()
    {
        // A reload would clear the ticks, so it waits while any applicant on the page is ticked.
        // Otherwise the ids are compared in order, and an unchanged list leaves the officer on his
        // page.
        if (getSelectedIDs().Length == 0 && !rows.All
            .Select(applicant => applicant.userId)
            .SequenceEqual((Alliance.Instance.pendingApprovals ?? []).Select(applicant => applicant.userId)))
            showMemberList();
    }

    /// <summary>Turns to a page and forgets the ticks, which count for one page only.</summary>
    private void pageChangedHandler(int page)
    {
        // The page is turned first, since Tick works on rows.Shown and would otherwise clear the
        // page being left.
        rows.Show(page);
        Tick(false);
    }

    private void checkChange(bool b) => Tick(b);

    private void Tick(bool on)
    {
        foreach (var applicant in rows.Shown) applicant.selected = on;
        scroll_list.MoveToTop();
        // The flags are set before the rows are handed over again, so the list is filled with
        // their new state; the count follows last.
        scroll_list.SetData(rows.Shown);
        calclNums();
    }

    /// <summary>
    /// Ids from the current page only, and an empty array when nobody is ticked.
    /// </summary>
    public int[] getSelectedIDs() => [.. rows.Shown.Where(applicant => applicant.selected).Select(applicant => applicant.userId)];

    private void calclNums() => bottom_l.txt = Datas.GetFormattedString("AllianceInfo.NumSelected", rows.Shown.Count(applicant => applicant.selected), rows.Shown.Count);

    /// <summary>
    /// The action does not matter: whatever a row reports, the flags are simply counted again.
    /// </summary>
    public void handleItemAction(string action, object? param) => calclNums();

    public override void Update() => scroll_list.Update();
}
