/*
 * Builds the alliance page and keeps its small marks current. Init makes six entries from one
 * template, writes the fixed captions and adds the parts; showAllianceInfo in the other half of
 * the class fills in what depends on the record. Update refreshes the light and the new-page
 * marks, while Now and ShowNow tie the points and level to UpdateAllianceLevelInfo. Taps on the
 * entries are not handled here: Info2_Main_View attaches a handler through Entries. Clear destroys
 * the copies that Init made.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a member sees of his alliance: who it is, its points, and the entries to its other pages.</summary>
public sealed partial class Info2_Main : ComposedUIObj
{
    /// <summary>
    /// LineY is where the dividing line is drawn, BelowEntries the gap used around the entries and
    /// the bottom buttons, and MostSpaces the limit of the gap in the members line.
    /// </summary>
    private const int LineY = 365, BelowEntries = 14, MostSpaces = 60;
    /// <summary>
    /// An ordinary space could let the line wrap inside the gap that is kept free for the position
    /// button.
    /// </summary>
    private const char NoBreakSpace = '\u00a0';

    public AllianceEmblemButton emblem = null!;
    public Label sv_l_name = null!, sv_l_leader = null!, sv_l_members = null!, sv_l_ranking = null!, sv_l_might = null!;
    public Label ld_name = null!, ld_leader = null!, ld_members = null!, ld_ranking = null!, ld_might = null!;
    public Label l_nameIcon = null!, l_leaderIcon = null!, l_membersIcon = null!, l_rankingIcon = null!, l_mightIcon = null!;
    public Label l_leagueIcon = null!, l_leagueTitle = null!, l_leagueName = null!, l_leagueImg = null!;
    public Label language_icon = null!, l_language = null!, l_bg1 = null!, sv_l_Light = null!;
    public Button id_language = null!, btn_position = null!, btn_joinCondition = null!, btn_des = null!,
        btn_MoreAp = null!, btn_Dummy = null!, btn_Donate = null!, btn_message = null!, btn_leave = null!;
    public ProgressBarWithBg apProgressBar = null!;
    public AllianceIcon allianceIcon = null!;
    public VBox sv_box = null!;
    public Info_Button ins_InfoButton = null!;

    private Info_Button sv_b_ib1 = null!, sv_b_ib2 = null!, sv_b_ib3 = null!, sv_b_ib4 = null!, sv_b_ib5 = null!, sv_b_ib6 = null!;
    private ITexture? texture_line;
    /// <summary>
    /// The record last shown, null until showAllianceInfo has run.
    /// </summary>
    private AllianceVO? vo;
    /// <summary>
    /// Settings keys for the skills page at 0 and the shop page at 1; UpdateIcons relies on this
    /// order.
    /// </summary>
    private string[] seen = [];

    /// <summary>The entries with what a tap on each of them asks for.</summary>
    internal (Info_Button Entry, string Action)[] Entries =>
        [(sv_b_ib1, AllianceInfo2.Applicants), (sv_b_ib2, AllianceInfo2.SetDiplomacy),
            (sv_b_ib3, AllianceInfo2.ViewDiplomacy), (sv_b_ib4, AllianceInfo2.Skills), (sv_b_ib5, AllianceInfo2.Shop), (sv_b_ib6, AllianceInfo2.Rallies)];

    /// <summary>
    /// Looked up at each use, so no old object is held.
    /// </summary>
    private static AvaAlliance Points => GameMain.Ava.Alliance;

    public override void Init()
    {
        base.Init();
        sv_box.clearUIObject();
        (sv_b_ib1, sv_b_ib2, sv_b_ib3, sv_b_ib4, sv_b_ib5, sv_b_ib6) = (Entry(), Entry(), Entry(), Entry(), Entry(), Entry());
        // Entries 2, 3 and 6 have fixed texts and get them once; 1, 4 and 5 get theirs in
        // showAllianceInfo.
        sv_b_ib2.setStrings(Datas.getArString("AllianceInfo.SetDiplomacy_Content"), Datas.getArString("AllianceInfo.SetDiplomacy"));
        sv_b_ib3.setStrings(Datas.getArString("AllianceInfo.ViewDiplomacy_Content"), Datas.getArString("AllianceInfo.ViewDiplomacy"));
        sv_b_ib6.setStrings(Datas.getArString("WarHall.Rally"), Datas.getArString("buildingDescShort.b24"));
        foreach (var (icon, picture) in ((Label, string)[])
            [(l_nameIcon, "icon_A_name"), (l_leaderIcon, "icon_A_Chancellor"), (l_membersIcon, "icon_A_Members"), (l_mightIcon, "icon_A_Might"), (l_rankingIcon, "icon_A_Ranking")])
            icon.setBackground(picture, TextureType.ICON);
        l_leagueIcon.setBackground("league_icon", TextureType.DECORATION);
        texture_line = TextureMgr.Instance.LoadTexture("between line", TextureType.DECORATION);
        // Without rich text, tags inside an alliance's or a leader's name show as plain characters
        // and cannot change how it looks.
        ld_name.mystyle.RichText = ld_leader.mystyle.RichText = false;
        (btn_message.txt, btn_leave.txt) = (Datas.getArString("MembersInfo.MsgEveryone"), Datas.getArString("AllianceInfo.LeaveAlliance"));
        emblem.Init();
        apProgressBar.Init();
        apProgressBar.thumb.setBackground("payment_Progressbar_Orange", TextureType.DECORATION);
        apProgressBar.SetBg("progress_bar_bottom", TextureType.DECORATION);
        allianceIcon.Init();
        foreach (var (button, key, screen) in ((Button, string, string)[])
            [(btn_MoreAp, "Alliance.info_moreapbtn", "MyAPMenu"),
                (btn_Dummy, "Alliance.info_dummybtn", "ItemDonateMenu"),
                (btn_Donate, "Alliance.info_donatebtn", "DonateResMenu")])
        {
            button.txt = Datas.getArString(key);
            // The loop makes a fresh screen variable each round, so each button opens its own
            // menu.
            button.OnClick = () => MenuMgr.Instance.PushMenu(screen, null, "trans_zoomComp");
        }
        sv_l_Light.setBackground("RoundTower_icon2", TextureType.DECORATION);
        id_language.OnClick = Setlanguage;
        // Must be filled before UpdateIcons at the end of Init, which would otherwise index an
        // empty array.
        seen = [SeenPages.Key(SeenPages.Skills), SeenPages.Key(SeenPages.Shop)];
        // Entry 6 is added to the page itself, below the box; the other five go into sv_box later,
        // through FillEntries.
        foreach (var part in (UIObject[])
        [
            l_bg1, emblem, sv_l_name, sv_l_leader, sv_l_members, sv_l_ranking, sv_l_might, ld_name, ld_leader, ld_members,
            btn_position, ld_ranking, ld_might, l_nameIcon, l_leaderIcon, l_membersIcon, l_rankingIcon,
            l_mightIcon, l_leagueIcon, l_leagueTitle, l_leagueName, l_leagueImg, language_icon, l_language, id_language,
            btn_joinCondition, btn_des, apProgressBar, allianceIcon, btn_MoreAp, btn_Dummy, btn_Donate,
            sv_l_Light, sv_box, sv_b_ib6, btn_message, btn_leave,
        ]) addUIObject(part);
        UpdateIcons();
    }

    /// <summary>
    /// Each copy needs its own Init, which wires its buttons to its own nextHandler and clickParam.
    /// </summary>
    private Info_Button Entry()
    {
        var made = Copies.Of(ins_InfoButton);
        made.Init();
        return made;
    }

    /// <summary>
    /// The values behind the bar and the level icon; another value shown by UpdateAllianceLevelInfo
    /// that changes by itself would belong here too.
    /// </summary>
    protected override object?[] Now => [Points.CumulatePoint, Points.Level];

    protected override void ShowNow() => UpdateAllianceLevelInfo();

    public override void Update() => UpdateIcons();

    /// <summary>A light while points wait to be claimed, a mark at pages that were never opened.</summary>
    private void UpdateIcons()
    {
        sv_l_Light.SetVisible(GameMain.Ava.Player.UnclaimedPoint > 0);
        var settings = Stage.Current.Services.Settings;
        // A page counts as unopened while its key is absent or 0, since 0 is also the default
        // asked for.
        sv_b_ib4.ShowNewIcon(settings.Get(seen[0], 0) == 0);
        sv_b_ib5.ShowNewIcon(settings.Get(seen[1], 0) == 0);
    }

    private void Setlanguage()
    {
        // The chairman gets the menu in its leader mode, others in member mode. Before a record
        // has been shown, a tap does nothing.
        if (vo != null) MenuMgr.Instance.PushMenu("AllianceLanguageMenu", vo.isChairman() ? AllianceLanguageMenu.Leader : AllianceLanguageMenu.Member, "trans_zoomComp");
    }

    public void Clear()
    {
        // The box is emptied before its entries are destroyed, so it does not hold on to destroyed
        // ones.
        sv_box.newComponent?.Clear();
        foreach (var (entry, _) in Entries) TryDestroy(entry);
        newComponent?.Clear();
    }

    public override void DrawBackGround() => drawTexture(texture_line, 10, LineY, 620, 4);
}
