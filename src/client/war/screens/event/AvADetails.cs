/*
 * Draws the page that explains the war: the time left, the four phases, the two alliances or a
 * description, and the buttons to help, prizes and outpost. Init wires the widgets and builds the
 * phase array, so it has to run before RefreshStatus can light anything. UpdateData loads the
 * match result and the phase, and the owner calls SetMatchData or RefreshStatus when one of them
 * changes. The time and the outpost button's text are renewed in OnSecond.
 */
using Highmarch.Engine;
using static Highmarch.Client.AvaEvent;

namespace Highmarch.Client;

/// <summary>How the war is fought, and how far the current one has come.</summary>
public sealed class AvADetails : UIObject
{
    public Label l_TimeBg1 = null!, l_TimeBg2 = null!, l_Time = null!;
    public Label l_title1 = null!, l_DescBg = null!, l_Desc = null!, l_AvaEventBg = null!;
    public Button btnHelp = null!, btnPrizePreview = null!, btnOutPost = null!;
    public Label l_title2 = null!, l_DescBg2 = null!, l_Desc2 = null!;

    /// <summary>The phases, of which the current one is lit.</summary>
    public ComposedUIObj curStatus = null!;
    public Label l_status1 = null!, l_status2 = null!, l_status3 = null!, l_status4 = null!, l_Deploying = null!,
        l_Matching = null!, l_Combat = null!, l_Reward = null!, l_Line1 = null!, l_Line2 = null!, l_Line3 = null!;

    /// <summary>Both alliances, as soon as it is known who meets whom.</summary>
    public ComposedUIObj matchResult = null!;
    public Label l_myAlliance = null!, l_VS = null!, l_enermyAlliance = null!, l_myRank = null!, l_RankTitle = null!, l_enermyRank = null!;

    public AvAEventItem avaResult = null!;

    /// <summary>
    /// Kept beside the labels because Draw needs to know whether there is a result to show at all.
    /// </summary>
    private PBMsgAvaMatchMakingResult? m_MatchResult;
    /// <summary>
    /// Marker and name of each phase in the order in which the phases run. The position in this
    /// array is the index that RefreshStatus computes, so a change of order must be made in both
    /// places.
    /// </summary>
    private (Label Marker, Label Name)[] phases = [];

    private static AvaEvent War => GameMain.Ava.Event;

    public override void Init()
    {
        base.Init();
        phases = [(l_status1, l_Deploying), (l_status2, l_Matching), (l_status3, l_Combat), (l_status4, l_Reward)];
        // Markers and names are taken from phases, so a phase added to that array becomes part of
        // the composed object without a change here.
        curStatus.component = [l_Line1, l_Line2, l_Line3, .. phases.Select(phase => phase.Marker), .. phases.Select(phase => phase.Name)];
        matchResult.component = [l_myAlliance, l_VS, l_enermyAlliance, l_myRank, l_RankTitle, l_enermyRank];
        (string Picture, Label[] Labels)[] pictures =
        [
            ("Decorative_strips2", [l_TimeBg1, l_TimeBg2]), ("square_black", [l_DescBg, l_DescBg2]),
            ("Black_Gradients", [l_title1]), ("Brown_Gradients", [l_title2]), ("AvaEventBg", [l_AvaEventBg]),
            ("between line_list_small", [l_Line1, l_Line2, l_Line3]),
        ];
        foreach (var (picture, labels) in pictures)
            foreach (var label in labels) label.setBackground(picture, TextureType.DECORATION);
        (string Key, SimpleUIObj Widget)[] texts =
        [
            ("AVA.info_howtoplaydesc", l_Desc), ("AVA.Detail_Title1", l_title1), ("AVA.Detail_Title2", l_title2),
            ("Tournament.Prizebutton", btnPrizePreview), ("AVA.outpost_Deployment", l_Deploying),
            ("AVA.outpost_Travelingtomap", l_Matching), ("AVA.outpost_Battle", l_Combat),
            ("AVA.outpost_Reward", l_Reward), ("AVA.matchmakingresult_VS", l_VS),
            ("AVA.matchmakingresult_AVARank", l_RankTitle),
        ];
        foreach (var (key, widget) in texts) widget.txt = Datas.getArString(key);
        btnOutPost.changeToBlueNew();
        btnPrizePreview.changeToBlueNew();
        btnOutPost.OnClick = OnOutpostBtnClick;
        btnPrizePreview.OnClick = () => MenuMgr.Instance.PushMenu("AvaRewardsPreview", null, "trans_zoomComp");
        btnHelp.OnClick = () => MenuMgr.Instance.PushMenu("InGameHelp",
            new InGameHelpSetting { type = "one_context", key = Datas.getArString("AVA.eventdesc"), name = Datas.getArString("Event.AVA_AVAeventtitle") }, "trans_horiz");
    }

    public void UpdateData(object? param)
    {
        // The parameter goes only to the result row, which doesn't read it; the rest of the page
        // is filled from War.
        avaResult.SetRowData(param);
        SetMatchData(War.MatchResult);
        RefreshStatus();
    }

    internal void SetMatchData(PBMsgAvaMatchMakingResult? matchData)
    {
        m_MatchResult = matchData;
        // With null the labels keep their former texts, but these don't show, since Draw tests
        // m_MatchResult before it draws them.
        if (matchData == null) return;
        // No enemy name means that nobody was matched. The enemy's side then says that there is no
        // alliance, the own rank gives way to the text of the automatic victory, and the enemy's
        // rank is blank.
        var alone = string.IsNullOrEmpty(matchData.enemyAllianceName);
        l_myAlliance.txt = matchData.myAllianceName ?? "";
        l_enermyAlliance.txt = alone ? Datas.getArString("Chrome.match_noAlliance") : matchData.enemyAllianceName!;
        (l_myRank.txt, l_enermyRank.txt) = alone
            ? (Datas.getArString("Chrome.match_automaticVictory"), "")
            : (_Global.ToString(matchData.myAllianceRank), _Global.ToString(matchData.enemyAllianceRank));
        // Called in both cases, because the same labels serve the next result too and must not
        // keep the arrangement of the last one.
        Comparison.Arrange(alone, l_myRank, l_RankTitle, l_enermyRank);
    }

    /// <summary>The lit phase and what is said of it change together.</summary>
    internal void RefreshStatus()
    {
        // Several statuses share one phase: EndFrozen gives 2 just as Combat does, so l_status3
        // and l_Combat are lit. A status that isn't listed gives -1, which matches no index and
        // leaves all phases dark.
        var now = War.CurStatus switch
        {
            AvaStatus.Prepare => 0,
            AvaStatus.Match => 1,
            AvaStatus.Frozen or AvaStatus.Combat or AvaStatus.EndFrozen => 2,
            AvaStatus.ClaimReward or AvaStatus.Rewward => 3,
            _ => -1,
        };
        // The dark phases are written as well as the lit one, otherwise the phase that has just
        // ended would stay lit.
        for (var i = 0; i < phases.Length; i++)
        {
            var color = i == now ? FontColor.Milk_White : FontColor.Description_Dark;
            phases[i].Marker.setBackground(i == now ? "square_blackorg" : "square_little", TextureType.DECORATION);
            phases[i].Marker.SetNormalTxtColor(color);
            phases[i].Name.SetNormalTxtColor(color);
        }
        l_Desc2.txt = War.GetEventDesc();
    }

    /// <summary>Who stands on the field already is led to his outpost.</summary>
    private static bool LeadsToField => War.LeadsToField && GameMain.Instance.curSceneLev() != GameMain.AVA_MINIMAP_LEVEL;

    private static void OnOutpostBtnClick()
    {
        // Tested again at the click, since status or scene may have changed after OnSecond last
        // wrote the button's text.
        if (LeadsToField) GameMain.Ava.Seed.RequestAvaSeed();
        else MenuMgr.Instance.PushMenu("OutpostMenu", new OutpostVisit(BackButton: MenuHead.BACK_BUTTON_MOTIF_ARROW));
    }

    protected override void OnSecond()
    {
        l_Time.txt = War.GetLeftTimeTips();
        // Uses the same test as the click handler, so that the text names the place to which the
        // button leads.
        btnOutPost.txt = Datas.getArString(LeadsToField ? "AVA.battle_intobattlebtn" : "AVA.detailst_intooutpostbtn");
    }

    public override void Draw()
    {
        if (!visible) return;
        KeepUp();
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[l_TimeBg1, l_TimeBg2, l_Time, l_DescBg, l_AvaEventBg, l_Desc, l_title1, btnHelp, l_DescBg2, l_title2, curStatus]) part.Draw();
        // The alliances take the place of the description only in Match and only with a result at
        // hand; Match without a result still shows the description. The status is read at each
        // draw, so the switch needs no call from outside.
        if (War.CurStatus == AvaStatus.Match && m_MatchResult != null) matchResult.Draw();
        else l_Desc2.Draw();
        foreach (var part in (ReadOnlySpan<UIObject>)[btnPrizePreview, btnOutPost, avaResult]) part.Draw();
        Gui.Current.EndGroup();
    }
}
