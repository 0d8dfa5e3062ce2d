/*
 * Decides which buttons a member's profile offers and carries out what they ask. info_loaded calls
 * setButtonStatus once gvo is set; each button then starts a request or opens a menu. Answers
 * arrive later, so they change the page only if Shown finds the same member still on it. A smaller
 * office number ranks higher, while members with office 0 can be given neither a position nor the
 * MVP mark.
 */
namespace Highmarch.Client;

// What officers do: another office, the best member, sending away, overthrowing the leader.
public sealed partial class AllianceUserProfile
{
    private void setButtonStatus(bool isself)
    {
        if (gvo == null || Alliance.Instance.myAlliance is not { } alliance) return;
        var own = alliance.userOfficerType;
        btn_send.EnableBlueButton(!isself);
        // The own office must be strictly higher: with office 2 one may remove a member of office
        // 3, but not one of 2.
        btn_remove.EnableBlueButton(alliance.HaveRights(AllianceRights.RightsType.TickingMember) && own < gvo.officerType);
        btn_position.EnableBlueButton(gvo.officerType != 0);
        btn_makeMVP.EnableBlueButton(alliance.HaveRights(AllianceRights.RightsType.MakeMVP) && !gvo.isMVP && gvo.officerType != 0);
        foreach (var button in (Button[])[btn_send, btn_position, btn_makeMVP, btn_remove]) button.SetVisible(!isself);
        lb_mvp.SetVisible(gvo.isMVP);
        l_impeachNotice.SetVisible(false);
        // This runs again whenever the member is loaded, so the ordinary text and handler are
        // restored before the leader's case may replace them.
        btn_remove.txt = Datas.getArString("Common.Remove");
        btn_remove.OnClick = Remove;
        btn_info.SetVisible(!isself && gvo.positionType == Constant.Alliance.Chancellor);     // it tells when a leader can be overthrown
        // The visibility of btn_info doubles as the test: beyond this line another player looks at
        // the leader, and the remove button becomes the one for impeachment.
        if (!btn_info.visible) return;
        btn_remove.txt = Datas.getArString(gvo.impeachTime != 0 ? "Alliance.Impeachingbutton" : "Alliance.Impeachbutton");
        l_impeachNotice.SetVisible(gvo.impeachTime != 0);
        btn_remove.EnableBlueButton(gvo.isCanBeImpeached);
        btn_remove.OnClick = Impeach;
    }

    /// <summary>The member about whom something was asked, while the page still shows him.</summary>
    private GeneralUserInfoVO? Shown(int member) => asked == member && gvo?.userId == member ? gvo : null;

    private void Remove()
    {
        if (gvo is { } member) Alliance.Instance.reqAllianceRemoveMember(member.userId, member.oldOfficerType, member.officerType, () =>
        {
            // Only the page of the removed member is closed; the message appears in either case.
            if (Shown(member.userId) != null) close();
            MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.Alliance_Kicksuccess"));
        });
    }

    private void Impeach()
    {
        if (gvo is { } leader) VeskNet.AddImpeachChancellor(reply =>
        {
            if (Shown(leader.userId) is not { } shown) return;
            btn_remove.changeToGreyNew();
            btn_remove.txt = Datas.getArString("Alliance.Impeachingbutton");
            // Once this is not 0, Update begins to count down to it and writes the notice.
            shown.impeachTime = _Global.INT64(reply["impeachTime"]);
            l_impeachNotice.SetVisible(true);
        }, null);
    }

    private void priv_setMVP()
    {
        if (gvo is { } member) Alliance.Instance.reqAllianceSetMVP(member.userId, _ =>
        {
            // Listeners hear of the new MVP even if another profile is open by now; only the marks
            // below depend on who is shown.
            sendNotification(Constant.Notice.ALLIANCE_INFO_LOADED, null);
            MenuMgr.Instance.PushMessage(Datas.GetFormattedString("Alliance.ToasterMvpIsMade", _Global.Plain(member.name)));
            if (Shown(member.userId) is not { } shown) return;
            shown.isMVP = true;
            lb_mvp.SetVisible(true);
            btn_makeMVP.changeToGreyNew();
        });
    }

    private void priv_setAllianceRights()
    {
        if (gvo == null) return;
        var own = Alliance.Instance.MyOfficerType();
        // The menu can only be read for oneself, for an equal or higher office, or without the
        // right to change positions. Own office 3 against 3 is read-only, against 4 it is not.
        var isReadOnly = gvo.userId == Datas.Instance.tvuid() || own >= gvo.officerType || !Alliance.Instance.IsHaveRights(AllianceRights.RightsType.ChangePosition);
        AllianceMemberRightsMenu.Open(gvo.userId, gvo.officerType, isReadOnly, priv_whenChangedPosition);
    }

    /// <summary>
    /// The rights menu calls this with the chosen office. The present office just closes the menu,
    /// and a full vice chancellorship gives a notice without changing anything. Handing over the
    /// leadership needs a yes, and so does a defence office, but only when somebody holds it
    /// already; the other choices go straight to Change.
    /// </summary>
    private void priv_whenChangedPosition(int userID, int newOfficer)
    {
        if (gvo == null) return;
        var alliance = Alliance.Instance;
        if (newOfficer == gvo.positionType) CloseRights();
        else if (newOfficer == Constant.Alliance.ViceChancellor && !alliance.isAvailablePosForViceChancellor())
            Ask(Datas.getArString("Alliance.PostOccupiedByMembers"), QuestionShape.OfOffice, null);
        else if (newOfficer == Constant.Alliance.Chancellor)
            Ask(Datas.getArString("Alliance.PromotRegentWarning"), QuestionShape.OfOffice, () => Change(userID, newOfficer));
        else if (newOfficer is Constant.Alliance.DefenseMinister or Constant.Alliance.DeputyDefenseMinister && alliance.FindMemberCountByOfficer(newOfficer) > 0)
            Ask(
                Datas.GetFormattedString("Alliance.PostOccupiedByAMember",
                    _Global.Plain(alliance.Members?.FirstOrDefault(member => member.positionType == newOfficer)?.name), _Global.Plain(gvo.name)),
                new(500, 140), () => Change(userID, newOfficer));
        else Change(userID, newOfficer);

        // Without a yes action the window is a mere notice, so IsChoice is false.
        static void Ask(string text, QuestionShape shape, Action? yes) =>
            MenuMgr.Instance.Ask(new(text, yes) { Confirm = "Common.Confirm", IsChoice = yes != null, Shape = shape });
    }

    private void Change(int userID, int newOfficer)
    {
        // Worked out before the request, while gvo is still the member concerned. Going from
        // office 4 to 3 counts as a promotion.
        var rises = newOfficer < gvo?.officerType;
        Alliance.Instance.reqAllianceSetMembersPosition(userID, newOfficer, _ =>
        {
            // Offices numbered below Member belong in the list of leaders; Member itself takes the
            // player out of it.
            if (newOfficer < Constant.Alliance.Member) Alliance.Instance.addLeaderbyId(userID, newOfficer);
            else Alliance.Instance.removeLeaderById(userID);
            sendNotification(Constant.Notice.ALLIANCE_INFO_LOADED, null);
            MenuMgr.Instance.PushMessage(Datas.getArString(rises ? "ToastMsg.Alliance_PromoteSuccess" : "ToastMsg.Alliance_DemoteSuccess"));
            if (Shown(userID) is not { } shown) return;
            shown.changeOfficeType(newOfficer);
            shown.positionType = newOfficer;
            // Filling the whole page again also runs setButtonStatus, so the buttons fit the new
            // office.
            info_loaded(shown);
            CloseRights();
        });
    }

    private static void CloseRights() => MenuMgr.Instance.PopMenu("AllianceMemberRightsMenu");
}
