using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The seasons of the alliances' leagues: which one is looked at, and what a league is worth.</summary>
public sealed class SeasonLeagueMgr
{
    public const int ThisSeason = 1, LastSeason = 2;

    public sealed class LeagueListItemData
    {
        public int leagueLevel;
        public bool bSelected;
    }

    public static SeasonLeagueMgr Instance => Stage.Current.One<SeasonLeagueMgr>();

    /// <summary>The ranking that the server has told last; null before the first.</summary>
    public PBMsgAVALeagueLeaderboard? Respose { get; set; }
    public int CurShowLeague { get; set; }
    public int CurSeasonNo { get; set; } = ThisSeason;

    public List<LeagueListItemData> GetLeagueListForShow() =>
        [.. (GameMain.GdsManager.GetGds<GDS_SeasonLeague>()?.GetItems() ?? [])
            .Select(row => new LeagueListItemData { leagueLevel = row.Level, bSelected = row.Level == CurShowLeague })];

    public string GetLeagueIconName(int level) => "league_" + _Global.GetString(level);

    /// <summary>The name of a league; "" below the first.</summary>
    public static string NameOf(int level) => level < 1 ? "" : Datas.getArString("LeagueName.League_" + _Global.ToString(level));

    /// <summary>By how much a league shortens training, as a ratio.</summary>
    public float GetTrainTroopBuff(int level) => (GameMain.GdsManager.GetGds<GDS_SeasonLeague>()?.GetItemById(level)?.TRAINING_BUFF ?? 0) / 100f;
}
