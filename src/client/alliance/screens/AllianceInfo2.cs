/*
 * Runs the pages of a member's alliance on the navigator nc, with the main view at the bottom and
 * applicants, diplomacy view and diplomacy settings above it. Init hands buttonHandler to the main
 * view and to the applicants' buttons, and the handler picks a page, a menu or a request by action
 * name. showAllianceInfo supplies the alliance that the handler needs and refreshes an open page.
 * The diplomacy settings take more of the screen than the tab: updateTitle sets this up and
 * menuLeftHandler undoes it.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The first tab of a member: his alliance, and what leads on from there.</summary>
public sealed class AllianceInfo2 : BaseAllianceTab
{
    public const string Applicants = "IB1", SetDiplomacy = "IB2", ViewDiplomacy = "IB3", Skills = "IB4", Shop = "IB5", Rallies = "IB6", Leave = "IM_LEAVE", Message = "IM_MESSAGE";
    private const string Accept = "PM_ACCEPT", Refuse = "PM_REFUSE";

    public Info2_Main_View info2_main = null!;
    public Info2_Pending info2_pend = null!;
    public Info2_DipView info2_dipView = null!;
    public Info2_DipSet info2_dipSet = null!;

    /// <summary>
    /// Null until showAllianceInfo has run; buttonHandler ignores all clicks before that.
    /// </summary>
    private AllianceVO? avo;
    /// <summary>
    /// The tab's normal rectangle, to which TakeScreen returns. A height of 0 means that it has not
    /// been stored yet.
    /// </summary>
    private RectF place;

    private static AllianceMenu? Menu => MenuMgr.Instance.getMenu<AllianceMenu>();

    public override void Init()
    {
        base.Init();
        // Stored once only, since TakeScreen changes rect. A second Init while the settings were
        // open would otherwise take the enlarged area for the normal one.
        if (place.Height == 0) place = rect;
        TakeScreen(false);
        info2_main.Init(buttonHandler);
        info2_pend.Init();
        foreach (var (button, action) in ((Button, string)[])[(info2_pend.btn_accept, Accept), (info2_pend.btn_refuse, Refuse)])
            (button.OnClickWithParam, button.clickParam) = (buttonHandler, action);
        info2_dipView.Init();
        info2_dipSet.Init();
        info2_pend.nav_head.controller = info2_dipView.nav_head.controller = nc;
        nc!.push(info2_main);
    }

    public void showAllianceInfo(AllianceVO avo)
    {
        this.avo = avo;
        info2_main.showAllianceInfo(avo);
        // Only the page on top gets the news; the applicants and the diplomacy view fill their
        // lists when they are opened.
        if (nc?.topUI == info2_pend) info2_pend.TakeNews();
        if (nc?.topUI == info2_dipView) info2_dipView.TakeNews();
    }

    public bool IsDipSetAsTopUI() => nc?.topUI == info2_dipSet;
    public void OnBack(string preMenuName) => info2_main.OnBack(preMenuName);

    public override void updateTitle()
    {
        // Other pages need just the title. For the settings this also hides the menu's common
        // parts, enlarges the tab and takes over the header's left button.
        if (!IsDipSetAsTopUI())
        {
            menuHead?.setTitle(Datas.getArString("Common.Alliance"));
            return;
        }
        Menu?.ShowCommon(false);
        TakeScreen(true);
        menuHead?.setTitle(Datas.getArString("AllianceInfo.SetDiplomacy"));
        menuHead?.leftHandler = menuLeftHandler;
    }

    /// <summary>The page of friends and enemies reaches up to the header.</summary>
    private void TakeScreen(bool whole)
    {
        // The enlarged tab ends at 960: a page 860 high gives a tab from 100 to 960.
        rect = whole ? new(0, 960 - info2_dipSet.rect.Height, rect.Width, info2_dipSet.rect.Height) : place;
        // In the normal place the page is aligned with the tab's lower edge, so Y turns negative
        // if it is higher: 700 for the tab and 860 for the page give -160.
        info2_dipSet.rect.Y = whole ? 0 : place.Height - info2_dipSet.rect.Height;
    }

    /// <summary>Back from friends and enemies, which take the whole screen.</summary>
    internal void menuLeftHandler()
    {
        // The handler, the common parts and the rectangle are all restored before the page is
        // popped.
        menuHead?.leftHandler = null;
        Menu?.ShowCommon(true);
        TakeScreen(false);
        nc?.pop(info2_dipSet);
    }

    public override bool OnBackButton()
    {
        // With only the main view left, false tells the caller that nothing was handled here.
        if (nc is not { uiNumbers: >= 2 }) return false;
        // The settings must leave through menuLeftHandler; a bare pop would leave the tab enlarged
        // and the common parts hidden.
        if (IsDipSetAsTopUI()) menuLeftHandler(); else nc.pop();
        return true;
    }

    private void buttonHandler(object? clickParam)
    {
        if (avo == null) return;
        switch (clickParam as string)
        {
            // The rights are checked at the click, on the latest alliance data; without them the
            // case does not match and nothing happens.
            case Applicants when avo.HaveRights(AllianceRights.RightsType.AcceptJoin):
                nc!.push(info2_pend);
                info2_pend.showMemberList();
                Alliance.Instance.reqAllianceInfo();        // others may have asked since the screen was opened
                break;
            case SetDiplomacy when avo.HaveRights(AllianceRights.RightsType.SetDiplomacy): nc!.push(info2_dipSet); break;
            case ViewDiplomacy:
                nc!.push(info2_dipView);
                info2_dipView.showDipList();
                break;
            case Skills: MenuMgr.Instance.PushMenu("AllianceSkillMenu", null, "trans_horiz"); break;
            case Shop: MenuMgr.Instance.PushMenu("AvaShopMenu", null, "trans_horiz"); break;
            case Rallies:
                var hall = Building.Instance.getPositionForType(Constant.Building.WAR_HALL);        // -1 without one: rallies are open to every member
                MenuMgr.Instance.PushMenu("WarHallBuilding", new BuildingPage(Building.Instance.buildingInfo(hall, Constant.Building.WAR_HALL), 1), "trans_horiz");
                break;
            case Leave: AskToLeave(); break;
            case Message: AllianceMail.Write("MembersInfo.MsgEveryone", avo.allianceId, avo.name, AllianceMail.Everyone); break;
            case Accept: Answer("approve"); break;
            case Refuse: Answer("reject"); break;
        }
    }

    /// <summary>A leader gives the lead away first, unless he is alone.</summary>
    private void AskToLeave()
    {
        // Both values are fixed when the question is put, so the answer acts on what the player
        // was shown. A leader among 2 members resigns first; as the only member he leaves
        // directly.
        var (resigns, left) = (avo!.isChairman() && avo.membersCount > 1, avo.allianceId);
        var text = resigns ? "AllianceInfo.ResignDescription" : avo.isChairman() ? "AllianceInfo.YouAreOnlyPersonDescription" : "Alliance.LeaveAllianceDescription";
        MenuMgr.Instance.Ask(new(Datas.getArString(text), () =>
        {
            if (resigns) MenuMgr.Instance.PushMenu("AssignLeaderMenu", null, "trans_zoomComp");
            else Alliance.Instance.reqLeaveAlliance(IM_leaveResult, left);
        })
        {
            Title = Datas.getArString("AllianceInfo.LeaveAlliance"), Confirm = resigns ? "AllianceInfo.Resign" : "Common.Leave",
            Shape = avo.isChairman() ? QuestionShape.Long : QuestionShape.High,
        });
    }

    private static void IM_leaveResult()
    {
        MenuMgr.Instance.PopMenu("AllianceMenu");
        MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.Alliance_LeaveSucess"));
        // Sets the alliance to 0 in the local player data at once, without a new fetch.
        GameMain.Instance.getSeed().Make("player", "allianceId").Value = 0;
    }

    private void Answer(string actionType)
    {
        var ids = info2_pend.getSelectedIDs();
        // With nobody selected, no request is sent and the page stays open for a choice.
        if (ids.Length == 0)
        {
            ErrorMgr.Instance.PushError("", Datas.getArString("AllianceInfo.SelectAtLeastOne"));
            return;
        }
        Alliance.Instance.reqPendingAction(ids, actionType, () => nc?.pop(info2_pend));
        nc?.pop();
    }

    public void Clear()
    {
        info2_main.Clear();
        info2_pend.scroll_list.Clear();
        info2_dipView.scroll_list.Clear();
        info2_dipSet.scroll_list.Clear();
    }
}
