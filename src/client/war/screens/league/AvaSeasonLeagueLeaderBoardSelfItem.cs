/*
 * Shows the own alliance's rank, score and league icon, and a button for a prize that hasn't been
 * fetched. The leaderboard passes the own row of each answer to SetItemUIData, which keeps it in
 * mRank, and ShowRest works from that field. Fetching the prize goes through OnRewardClick, which
 * the leaderboard binds to the button. Whether a prize waits is kept in GameMain and not here.
 */
namespace Highmarch.Client;

/// <summary>The own alliance's place in its league, and the last season's prize while it waits.</summary>
public sealed class AvaSeasonLeagueLeaderBoardSelfItem : OwnWarRank
{
    public Label l_LeagueIcon = null!;
    public Button btnReward = null!;

    private PBMsgAVALeagueLeaderboard.League? mRank;

    public override void Init()
    {
        base.Init();
        btnReward.setNorAndActBG("avareward_icon_item", "avareward_icon_item");
        btnReward.SetVisible(false);
    }

    public void SetItemUIData(PBMsgAVALeagueLeaderboard.League? data)
    {
        // The field is set before Fill, because ShowRest reads it and gets no data of its own.
        mRank = data;
        Fill();
    }

    protected override void ShowRest(bool alone)
    {
        // Both visibilities are settled before the early return, so that an alliance without a row
        // doesn't keep the icon or button of a former answer.
        l_LeagueIcon.SetVisible(!alone && mRank is { leagueLevel: > 0 });
        btnReward.SetVisible(!alone && mRank != null && GameMain.Instance.HasSeasonLeagueReward);
        if (alone || mRank is not { } told) return;
        // A score below 1 is shown as None instead of a number.
        ShowPlace(told.leagueRank, told.score < 1 ? None : _Global.NumSimlify(told.score), told.languageId, 1);
        ShowRuler();
        l_LeagueIcon.setBackground(SeasonLeagueMgr.Instance.GetLeagueIconName(told.leagueLevel), TextureType.DECORATION);
    }

    internal void OnRewardClick() => WarRequests.Post<PBMsgAVALeagueLeaderboardReward>("leagueSeasonReward.php", new PBMsgReqAVALeagueLeaderboardReward(), prize =>
    {
        if (prize == null) return;
        // The things and the flag belong to the game and are changed even if this row has gone by
        // the time the answer comes; only the button needs the row to be alive.
        foreach (var item in prize.leagueRewardItems) MyItems.Instance.AddItem(item.itemId, item.itemNum);
        GameMain.Instance.HasSeasonLeagueReward = false;
        if (Alive) btnReward.SetVisible(false);
        MenuMgr.Instance.PushMessage(Datas.getArString("PVP.Event_Leaderboard_ClaimText"));
    }, once: "league prize");

    protected override void DrawParts()
    {
        base.DrawParts();
        l_LeagueIcon.Draw();
        btnReward.Draw();
    }
}
