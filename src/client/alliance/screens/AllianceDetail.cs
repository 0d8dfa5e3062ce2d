/*
 * Draws a read-only panel with an alliance's figures, description and joining demands. Init comes
 * first: it sets captions and icons and gathers the labels into parts. setAllianceInfo then fills
 * in the values and may be called again for another alliance, while setRectHeight fits the panel
 * to its place. Draw paints the parts and then the scroll view, which alone holds the description.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>All that others may know of an alliance, and what it demands of those who want to join.</summary>
public sealed class AllianceDetail : ComposedUIObj
{
    /// <summary>
    /// Colour parts run from 0 to 1, hence the division: 243 / 255 is about 0.95. setAllianceInfo
    /// picks Missing for a demand the player doesn't reach and Met otherwise.
    /// </summary>
    private static readonly Color Missing = new(243 / 255f, 20 / 255f, 62 / 255f, 1), Met = new(207 / 255f, 169 / 255f, 114 / 255f, 1);

    public Label ald_l_name = null!, ald_l_leader = null!, ald_l_members = null!, ald_l_ranking = null!,
        ald_l_might = null!, ald_l_desc = null!, l_level = null!, l_league = null!, l_language = null!, ld_joinLimit = null!;
    public Label ld_name = null!, ld_leader = null!, ld_members = null!, ld_ranking = null!,
        ld_might = null!, ld_desc = null!, ld_level = null!, ld_leagueName = null!, id_language = null!;
    public Label ald_l_joinLimitLevel = null!, ald_l_joinLimitMight = null!, language_icon = null!,
        language_icon_l = null!, l_leagueIcon = null!, l_leagueImg = null!, l_bg = null!;
    public Label l_nameIcon = null!, l_leaderIcon = null!, l_memberIcon = null!, l_rankingIcon = null!, l_mightIcon = null!, l_levelIcon = null!;
    /// <summary>
    /// Has to be filled before Init, which copies these labels into parts; lines set later would
    /// not be drawn.
    /// </summary>
    public Label[] lines = [];
    public ScrollView scrollView = null!;

    private Label[] parts = [];

    public override void Init()
    {
        base.Init();
        // The third value is what follows the caption: a colon where the value stands beside it as
        // a pair, or nothing.
        foreach (var (label, key, colon) in ((Label, string, string)[])
        [
            (ald_l_name, "Common.Name", ":"), (ald_l_leader, "allianceTitle.title1", ":"),
            (ald_l_members, "Alliance.Members", ":"), (ald_l_ranking, "Common.Ranking", ":"),
            (ald_l_might, "Common.Might", ":"),
            (ald_l_desc, "Common.Description", ":"), (l_level, "Alliance.InviteLevel", ""),
            (l_league, "Alliance.InviteLeague", ""), (l_language, "Alliance.Language", ":"),
            (ld_joinLimit, "Alliance.InfoJoinReqs", ""),
        ]) label.txt = Datas.getArString(key) + colon;
        foreach (var (icon, picture) in ((Label, string)[])
            [(l_nameIcon, "icon_A_name"), (l_leaderIcon, "icon_A_Chancellor"), (l_memberIcon, "icon_A_Members"),
                (l_rankingIcon, "icon_A_Ranking"), (l_mightIcon, "icon_A_Might"), (l_levelIcon, "icon_A_Level")])
            icon.setBackground(picture, TextureType.ICON);
        l_leagueIcon.setBackground("league_icon", TextureType.DECORATION);
        l_bg.setBackground("square_blackorg", TextureType.DECORATION);
        foreach (var line in lines) line.setBackground("between line_list_small", TextureType.DECORATION);
        scrollView.Init();
        // Players wrote these texts, so no markup in them counts.
        foreach (var label in (Label[])[ld_name, ld_leader, ld_desc]) label.mystyle.RichText = false;
        // The order is the order of painting, so the background comes first and the rest lies over
        // it. ld_desc is left out because the scroll view draws it; a new label must be added here
        // to appear.
        parts =
        [
            l_bg, .. lines, ald_l_name, ald_l_leader, ald_l_members, ald_l_ranking, ald_l_might, ald_l_desc, l_level,
            l_league, l_language, ld_joinLimit, ld_name, ld_leader, ld_members, ld_ranking, ld_might, ld_level,
            ld_leagueName, id_language, ald_l_joinLimitLevel, ald_l_joinLimitMight, language_icon, language_icon_l,
            l_leagueIcon, l_leagueImg, l_nameIcon, l_leaderIcon, l_memberIcon, l_rankingIcon, l_mightIcon, l_levelIcon,
        ];
    }

    public void setRectHeight(float h)
    {
        rect.Height = h;
        l_bg.rect.Height = h;
        // The scroll view gets what remains below its own top, less a margin of 12: with h 600 and
        // Y 400 it is 188 high.
        scrollView.rect.Height = h - scrollView.rect.Y - 12;
    }

    public void setAllianceInfo(AllianceVO avo)
    {
        language_icon.setBackground(AllianceLanguageItem.FlagOf(avo.languageId), TextureType.ICON);
        id_language.txt = AllianceLanguageItem.NameOf(avo.languageId);
        (ld_name.txt, ld_leader.txt, ld_members.txt, ld_might.txt) = (avo.name ?? "", avo.leaderName ?? "", _Global.GetString(avo.membersCount), _Global.NumFormat(avo.might));
        // The suffix depends on the kind of ranking now set in Alliance.Instance, not on the
        // record, so the two must belong together when this is called.
        ld_ranking.txt = _Global.GetString(avo.ranking) + Datas.getArString("Alliance.Rank_" + Alliance.Instance.RankType);
        (ld_leagueName.txt, ld_level.txt) = (Datas.getArString("LeagueName.League_" + _Global.GetString(avo.league)), _Global.GetString(avo.level));
        l_leagueImg.setBackground(SeasonLeagueMgr.Instance.GetLeagueIconName(avo.league), TextureType.DECORATION);

        // Set before the text, so that a long description doesn't meet the limit of a shorter one
        // shown earlier. A null or empty description gives 1.
        ld_desc.maxChar = Math.Max(1, avo.description?.Length ?? 0);
        ld_desc.txt = avo.description ?? "";
        // Measured once the text is in place, and before AutoLayout arranges the content by its
        // size.
        ld_desc.rect.Height = ld_desc.GetTxtHeight();
        // Empties the view first, since each call adds the same label again.
        scrollView.clearUIObject(false, false);
        scrollView.addUIObject(ld_desc);
        scrollView.AutoLayout();
        scrollView.MoveToTop();

        var needed = Datas.getArString("Alliance.InfoRequired");
        ald_l_joinLimitLevel.txt = $"{Datas.getArString("Common.Level")} {needed} {_Global.GetString(avo.minLevelCanJoin)}";
        ald_l_joinLimitMight.txt = $"{Datas.getArString("Common.Might")} {needed} {_Global.NumFormat(avo.minMightCanJoin)}";
        // Reaching the demand exactly is enough: with 10 asked, level 10 gets Met and level 9
        // Missing. The might below follows the same rule.
        ald_l_joinLimitLevel.mystyle.Normal.TextColor = GameMain.Instance.getPlayerLevel() < avo.minLevelCanJoin ? Missing : Met;
        ald_l_joinLimitMight.mystyle.Normal.TextColor = GameMain.Instance.getPlayerMight() < avo.minMightCanJoin ? Missing : Met;
    }

    public override void Draw()
    {
        if (!visible) return;
        // Within the group the parts' places count from the panel's corner. The early return
        // stands before it, so each BeginGroup meets its EndGroup.
        Gui.Current.BeginGroup(rect);
        foreach (var part in parts) part.Draw();
        scrollView.Draw();
        Gui.Current.EndGroup();
    }

    public override void Update() => scrollView.Update();
}
