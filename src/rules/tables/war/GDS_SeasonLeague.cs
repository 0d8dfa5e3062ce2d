namespace Highmarch.Rules;

public sealed class GDS_SeasonLeague : GDS_Template<DataTable.SeasonLeague, GDS_SeasonLeague>
{
    /// <summary>The leagues by level. Each begins at the rank after the last one of the league before.</summary>
    public new List<LeagueReward> GetItems()
    {
        var leagues = Rows.Select(row => new LeagueReward(row)).ToList();
        leagues.Sort();
        var rank = 1;
        foreach (var league in leagues)
        {
            league.MaxRank = rank;
            rank = league.MinRank + 1;
        }
        return leagues;
    }

    public sealed class LeagueReward(DataTable.SeasonLeague row) : IComparable<LeagueReward>
    {
        public int Level { get; } = row.LEAGUE_LEVEL;
        /// <summary>The best rank of the league.</summary>
        public int MaxRank { get; internal set; }
        /// <summary>The worst rank of the league.</summary>
        public int MinRank { get; } = row.BATTLE_RANK;
        public int Buff { get; } = row.TRAINING_BUFF;
        /// <summary>The reward's items: "item:count", joined by "_".</summary>
        public string Items { get; } = row.REWARD_ITEM;
        public string Special { get; } = row.LEAGUE_REWARD_BADGE_ITEM;

        public int CompareTo(LeagueReward? other) => Level.CompareTo(other?.Level);
    }
}
