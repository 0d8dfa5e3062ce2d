/*
 * Fills the alliance page from a record and places the parts whose position depends on it.
 * showAllianceInfo writes the texts, then FillEntries stacks the entries this member may use and
 * sets the page height from them. The level and points come from Points and not from the record,
 * so UpdateAllianceLevelInfo can refresh them alone. The widgets and entries must have been made
 * by Init before.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Shows what an alliance's record says.
public sealed partial class Info2_Main
{
    public void showAllianceInfo(AllianceVO avo)
    {
        // Kept for Setlanguage, which needs to know whether the member is the chairman.
        vo = avo;
        l_language.txt = Datas.getArString("Alliance.Language") + ":";
        language_icon.setBackground(AllianceLanguageItem.FlagOf(avo.languageId), TextureType.ICON);
        // A language without a name, null or empty, shows the caption for setting one, since this
        // label is also the button that opens the language menu.
        id_language.txt = AllianceLanguageItem.NameOf(avo.languageId) is { Length: > 0 } name ? name : Datas.getArString("Alliance.Setting");
        emblem.Data = AllianceEmblemMgr.instance.playerAllianceEmblem;
        foreach (var (label, key) in ((Label, string)[])[
            (sv_l_name, "Common.Name"), (sv_l_leader, "allianceTitle.title1"),
            (sv_l_members, "Alliance.Members"), (sv_l_ranking, "Common.Ranking"),
            (sv_l_might, "Common.Might")])
            label.txt = Datas.getArString(key) + ":";
        (ld_name.txt, ld_leader.txt, ld_ranking.txt, ld_might.txt) = (avo.name ?? "", avo.leaderName ?? "", _Global.GetString(avo.ranking), _Global.NumFormat(avo.might));
        priv_setPositionInfo(avo);

        btn_joinCondition.txt = Datas.getArString("Alliance.InfoJoinReqs");
        btn_joinCondition.OnClick = () => MenuMgr.Instance.PushMenu("AllianceConditionPopup", avo, "trans_zoomComp");
        btn_des.txt = Datas.getArString("Alliance.Description_1");
        btn_des.OnClick = () => MenuMgr.Instance.PushMenu("AllianceDesPopup", avo, "trans_zoomComp");
        btn_position.OnClick = () => AllianceMemberRightsMenu.Open(-1, avo.userOfficerType, true, null);

        (l_leagueTitle.txt, l_leagueName.txt) = (Datas.getArString("PVP.TileLeagueTitle"), Datas.getArString("LeagueName.League_" + _Global.GetString(avo.league)));
        l_leagueImg.setBackground(SeasonLeagueMgr.Instance.GetLeagueIconName(avo.league), TextureType.DECORATION);
        // Placed after the league name is written, because its position follows from the width of
        // that text.
        l_leagueImg.rect.X = l_leagueName.rect.X + l_leagueName.GetWidth() + 10;

        // The number of applicants is part of the title, so it is renewed when showAllianceInfo
        // runs; a missing list counts as 0.
        sv_b_ib1.setStrings(
            Datas.GetFormattedString("Alliance.Pending_Member_Content", Alliance.Instance.pendingApprovals?.Length ?? 0),
            Datas.getArString("Alliance.ShowPending"));
        sv_b_ib4.setStrings(Datas.getArString("Alliance.info_viewalliancesbuffs"), Datas.getArString("Alliance.info_buffupgraderule"));
        sv_b_ib5.setStrings(Datas.getArString("Alliance.info_viewalliancesshop"), Datas.getArString("Alliance.info_itemsbuyingrule"));
        FillEntries(avo);
        UpdateAllianceLevelInfo();
    }

    /// <summary>
    /// Rebuilds the box from empty, as rights can differ from one record to the next. A member with
    /// neither right gets entries 4, 5 and 3; the right to accept adds 1, the right to set
    /// diplomacy adds 2.
    /// </summary>
    private void FillEntries(AllianceVO avo)
    {
        sv_box.clearUIObject(false, false);
        sv_box.rect.Y = btn_Donate.rect.Bottom + BelowEntries;
        foreach (var (entry, shown) in ((Info_Button, bool)[])
        [
            (sv_b_ib4, true), (sv_b_ib5, true), (sv_b_ib1, avo.HaveRights(AllianceRights.RightsType.AcceptJoin)),
            (sv_b_ib2, avo.HaveRights(AllianceRights.RightsType.SetDiplomacy)), (sv_b_ib3, true),
        ])
            if (shown) sv_box.addUIObject(entry);
        // Has to come before the lines below, which chain from the bottom of the box: entry 6,
        // then the two buttons 14 lower, then the page height. Info2_Main_View compares that
        // height to decide whether to lay out again.
        sv_box.reLayout();
        sv_b_ib6.rect.Y = sv_box.rect.Bottom;
        btn_message.rect.Y = btn_leave.rect.Y = sv_b_ib6.rect.Bottom + BelowEntries;
        rect.Height = btn_leave.rect.Bottom + BelowEntries;
    }

    /// <summary>"31 (Your position: Officer)", where the position is a button over a gap of the same width.</summary>
    private void priv_setPositionInfo(AllianceVO avo)
    {
        var before = $"{_Global.GetString(avo.membersCount)} ({Datas.getArString("Alliance.YourPosition")} ";
        btn_position.rect = ld_members.rect;
        btn_position.txt = avo.role ?? "";
        // Both fonts are set before any width is measured, since the measuring works from these
        // styles.
        btn_position.SetFont();
        ld_members.SetFont();
        btn_position.rect.X = ld_members.rect.X + MathF.Ceiling(_Global.GUICalcWidth(ld_members.mystyle, before));
        btn_position.rect.Width = _Global.GUICalcWidth(btn_position.mystyle, btn_position.txt);
        var gap = "";
        // Widens the gap until it is at least as wide as the button. Both measured texts end in
        // the bracket, so their difference is the gap alone. With a button of 52 and spaces of 5,
        // ten give 50 and the eleventh ends it at 55. MostSpaces stops the loop at 60 if the width
        // is never reached.
        while (gap.Length < MostSpaces
            && _Global.GUICalcWidth(ld_members.mystyle, before + gap + ")") - _Global.GUICalcWidth(ld_members.mystyle, before + ")") < btn_position.rect.Width)
            gap += NoBreakSpace;
        ld_members.txt = before + gap + ")";
    }

    public void UpdateAllianceLevelInfo()
    {
        UpdateCap();
        UpdateLevel();
    }

    /// <summary>
    /// A record with id 0 counts as no alliance, the same as null; the bar and the level then keep
    /// what they last showed.
    /// </summary>
    private static bool HasAlliance => Alliance.Instance.myAlliance is { allianceId: not 0 };

    private void UpdateCap()
    {
        if (!HasAlliance) return;
        var (points, next) = (Points.CumulatePoint, Points.UpgradeCumulatePoint());
        // A next of 0 would make the division meaningless, so the bar is empty, and the text below
        // then gives the top level for any points from 0 up. The cast keeps the fraction: 500 of
        // 2000 sets the bar to 0.25.
        apProgressBar.SetCurValue(next == 0 ? 0 : (float)points / next);
        apProgressBar.SetTxt(points >= next ? Datas.getArString("Alliance.info_maxlevel") : $"{_Global.NumFormat(points)}/{_Global.NumFormat(next)}");
    }

    private void UpdateLevel()
    {
        if (HasAlliance) allianceIcon.txt = _Global.GetString(Points.Level);
    }
}
