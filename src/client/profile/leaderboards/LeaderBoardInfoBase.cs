namespace Highmarch.Client;

/// <summary>One page of a ranking.</summary>
public class LeaderBoardInfoBase
{
    public enum LEADERBOARD_TYPE
    {
        LEADERBOARD_TYPE_PVE,
        LEADERBOARD_TYPE_PVE_ALLIANCE,
        LEADERBOARD_TYPE_CHAPTER,
        LEADERBOARD_TYPE_CHAPTER_ALLIANCE,
        LEADERBOARD_TYPE_ALLIANCEBOSS_DAMAGE_ALLIANCE_CURRENT,
        LEADERBOARD_TYPE_ALLIANCEBOSS_DAMAGE_ALLIANCE_LASTTIME,
        LEADERBOARD_TYPE_ALLIANCEBOSS_DAMAGE_PERSONAL_CURRENT,
        LEADERBOARD_TYPE_ALLIANCEBOSS_DAMAGE_PERSONAL_LASTTIME,
        LEADERBOARD_TYPE_ALLIANCEBOSS_BUFF,
        LEADERBOARD_TYPE_ALLIANCE_DONATION,
        LEADERBOARD_TYPE_ALLIANCE_AVA_SCORE,
    }

    public const int PAGESIZE = 10;

    public LEADERBOARD_TYPE leaderBoardType;
    public int curFirstRank;
    /// <summary>The page that is shown; the first is 1.</summary>
    public int curPage;
    /// <summary>Places of the whole ranking.</summary>
    public int total;
    /// <summary>The player's own place, or his alliance's; below 1 for none.</summary>
    public int position;
    public long score;
    public List<LeaderBoardItemInfo> leaderBoardList { get; } = [];
    public bool hasReward;

    /// <summary>All pages; none when nobody has a place.</summary>
    public int Pages => (total + PAGESIZE - 1) / PAGESIZE;
    /// <summary>How many pages the best hundred fill; at least one.</summary>
    public int PagesOfBest => Math.Clamp(Pages, 1, 100 / PAGESIZE);

    internal void Fill(PBMsgPveLeaderboard page)
    {
        (total, position, score) = (page.total, page.position, page.score);
        leaderBoardList.Clear();
        foreach (var it in page.data) leaderBoardList.Add(new(it.userId, NextRank, it.score, it.displayName, it.allianceId, it.allianceName, null));
    }

    internal void Fill(PBMsgLeaderboard page)
    {
        (total, position, score) = (page.total, page.position, page.score);
        if (page.pageSpecified) curPage = page.page;
        leaderBoardList.Clear();
        foreach (var it in page.data) leaderBoardList.Add(new(it.userId, NextRank, it.score, it.displayName, it.allianceId, it.allianceName, it.reward));
    }

    private int NextRank => PAGESIZE * (curPage - 1) + leaderBoardList.Count + 1;
}
