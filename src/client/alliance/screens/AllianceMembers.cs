/*
 * Switches between three views: the paged member list, the officers and the performance ranking.
 * viewIndex decides through View which of them is drawn and updated. showMembers starts over at
 * the first view and loads members and leaders, while the ranking is asked for only when its tab
 * is chosen. Clicks in both lists come to handleItemAction, which opens a profile or a letter.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The members, page by page, and the officers.</summary>
public sealed class AllianceMembers : BaseAllianceTab, IEventHandler
{
    /// <summary>
    /// These must match the order of toolbarStrings; any other index falls back to the member list
    /// in View.
    /// </summary>
    private const int Officers = 1, Performance = 2;

    public Label l_bg1 = null!, tl_1 = null!, tl_3 = null!, tl_4 = null!;
    public Button4Page b4g = null!;
    public ScrollList scroll_list = null!;
    public MemberItem ins_item = null!;
    public ToolBar tab_ = null!;
    public ComposedUIObj memCon = null!;
    public Info2_Leaders leadCon = null!;
    public AllianceLeaderBoard leaderBoard = null!;

    private int viewIndex, curPage = 1;

    public override void Init()
    {
        base.Init();
        memCon.Init();
        leadCon.Init();
        leaderBoard.Init();
        scroll_list.Init(ins_item);
        scroll_list.itemDelegate = leadCon.scroll_list.itemDelegate = this;
        b4g.Init();
        b4g.pageChangedHandler = pageChangedHandler;
        (tl_1.txt, tl_3.txt, tl_4.txt) = (Datas.getArString("Alliance.MemberNameAndPosition"), Datas.getArString("Common.Might"), Datas.getArString("Alliance.MemberLastLogin"));
        tab_.Init();
        tab_.toolbarStrings = [Datas.getArString("Alliance.Regulars"), Datas.getArString("Alliance.Leader"), Datas.getArString("Alliance.members_performancetab")];
        tab_.indexChangedFunc = index =>
        {
            viewIndex = index;
            if (index == Performance) leaderBoard.handleSelectDonation();
        };
        // The parts become children of memCon, so drawing that one object draws the whole member
        // view.
        foreach (var part in (UIObject[])[l_bg1, tl_1, tl_3, tl_4, scroll_list, b4g]) memCon.addUIObject(part);
    }

    public void showMembers()
    {
        tab_.SelectTab(0);
        // Set directly, so the view is right whether or not SelectTab calls indexChangedFunc.
        viewIndex = 0;
        pageChangedHandler(1);
        leadCon.showLeaders();
    }

    /// <summary>
    /// Loads the present page again, so a change of office shows without throwing the player back
    /// to page 1.
    /// </summary>
    public void UpdateMemberItems() => pageChangedHandler(curPage);

    /// <summary>
    /// Pager and curPage are set from the answer, not from the page asked for, so they agree with
    /// the members shown. They change only once the answer is there.
    /// </summary>
    private void pageChangedHandler(int page) => Alliance.Instance.reqAllianceMemberList(page, (cur, total, members) =>
    {
        b4g.setPages(cur, total);
        curPage = cur;
        scroll_list.MoveToTop();
        // Finds the member last clicked by name; if he is not on this page, an open profile is
        // left alone.
        scroll_list.SetData(members);
        // A profile that is open shows the new state, too.
        if (members.Find(member => member.name == Alliance.Instance.clickMemberName) is { } open) MenuMgr.Instance.getMenu<AllianceUserProfile>()?.OnPush(open);
    });

    public void handleItemAction(string action, object? param)
    {
        if (param is not AllianceMemberVO member) return;
        if (action is MemberItem.Name or LeadersItem.Name) MenuMgr.Instance.PushMenu("AllianceUserProfile", member, "trans_zoomComp");
        else if (action == LeadersItem.Mail) AllianceMail.Write("Alliance.MessageLeader", member.userId, member.name);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        tab_.Draw();
        View.Draw();
        Gui.Current.EndGroup();
    }

    public override void Update()
    {
        menuHead?.Update();
        // The member view is only a container here, so its list is updated directly; the other two
        // views look after their own parts.
        if (View == memCon) scroll_list.Update(); else View.Update();
    }

    private UIObject View => viewIndex switch { Officers => leadCon, Performance => leaderBoard, _ => memCon };

    /// <summary>
    /// Passed on whichever view is open; the ranking picks out its own answers.
    /// </summary>
    public void handleNotification(string? type, object? body) => leaderBoard.handleNotification(type, body);

    public void Clear()
    {
        scroll_list.Clear();
        leaderBoard.OnPopOver();
        leadCon.scroll_list.Clear();
        memCon.newComponent?.Clear();
    }
}
