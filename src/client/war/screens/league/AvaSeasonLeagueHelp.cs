/*
 * Explains the season leagues: two texts on the scores that a prize takes, and below them a list
 * with a row for each league in GDS_SeasonLeague. Init fills the head and the texts, OnPush hands
 * the leagues to the list, and a row turns its league into words and a picture in SetRowData. The
 * list is updated and drawn by the menu's own Update and DrawItem, and OnPopOver empties it. The
 * player's score is read from the leaderboard answer kept in SeasonLeagueMgr, so nothing is asked
 * of the server here.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How the leagues go: what it takes for a prize, who belongs to which league, and what each is good for.</summary>
public sealed class AvaSeasonLeagueHelp : HeadedMenu
{
    private const int HeadHeight = 150;

    public Label lbDesc = null!, lbIndividualScore = null!, lbFrame = null!;
    public ScrollList scrollList = null!;
    public AvaSeasonLeagueHelpItem itemTemplate = null!;

    public override void Init()
    {
        base.Init();
        menuHead?.btn_getmore?.SetVisible(false);
        menuHead?.l_gem?.SetVisible(false);
        menuHead?.rect.Height = HeadHeight;
        menuHead?.setTitle(Datas.getArString("AVA.LeagueInfo_HowToPlay_Title"));
        menuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        var bar = GameMain.Instance.SelfSeasonRewardBar();
        lbDesc.txt = Datas.GetFormattedString("AVA.LeagueInfo_HowToPlay_Desc", _Global.NumFormat(GameMain.Instance.AllianceSeasonRewardBar()), _Global.NumFormat(bar));
        // The score comes from the last leaderboard answer and reads 0 while there is none. As the
        // text is made in Init, a later answer doesn't change it until Init runs again.
        lbIndividualScore.txt = Datas.GetFormattedString("AVA.LeagueInfo_HowToPlay_ScoreInfo",
            _Global.NumFormat(SeasonLeagueMgr.Instance.Respose?.individualScore ?? 0), _Global.NumFormat(bar));
        lbFrame.setBackground("square_blackorg", TextureType.DECORATION);
        scrollList.Init(itemTemplate);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // If the table isn't there, the list is given null instead of leagues.
        scrollList.SetData(GameMain.GdsManager.GetGds<GDS_SeasonLeague>()?.GetItems());
        scrollList.ResetPos();
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[lbDesc, lbIndividualScore, lbFrame, scrollList]) part.Draw();
    }

    public override void OnPopOver()
    {
        scrollList.Clear();
        base.OnPopOver();
    }
}

/// <summary>A league: which ranks belong to it, and how much faster its members train their troops.</summary>
public sealed class AvaSeasonLeagueHelpItem : ListItem
{
    public Label lbLogo = null!, lbRank = null!, lbBuff = null!;

    public override void SetRowData(object? data)
    {
        // Other data, null included, leaves the labels as they were.
        if (data is not GDS_SeasonLeague.LeagueReward league) return;
        lbLogo.setBackground(SeasonLeagueMgr.Instance.GetLeagueIconName(league.Level), TextureType.DECORATION);
        var buff = _Global.ToString(league.Buff) + "%";
        try
        {
            // The translated text can use {0} for the league's name, {1} for MaxRank and {2} for
            // MinRank. One that asks for {3} throws, and then both labels get English words, even
            // if just one text was wrong: MaxRank 1, MinRank 10 and Buff 5 give "Battle Rank:
            // 1-10" and "League Buff: Training Speed +5%".
            lbRank.txt = string.Format(System.Globalization.CultureInfo.InvariantCulture,
                Datas.getArString("AVA.LeagueInfo_RankRange"), SeasonLeagueMgr.NameOf(league.Level), league.MaxRank,
                league.MinRank);
            lbBuff.txt = string.Format(System.Globalization.CultureInfo.InvariantCulture, Datas.getArString("AVA.LeagueInfo_Buff_Desc"), buff);
        }
        catch (FormatException)
        {
            // A translation asks for more than there is.
            (lbRank.txt, lbBuff.txt) = ($"Battle Rank: {_Global.ToString(league.MaxRank)}-{_Global.ToString(league.MinRank)}", "League Buff: Training Speed +" + buff);
        }
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var label in (ReadOnlySpan<Label>)[lbLogo, lbRank, lbBuff]) label.Draw();
        Gui.Current.EndGroup();
    }
}
