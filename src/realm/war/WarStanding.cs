namespace Highmarch.Realm;

/// <summary>How an alliance fares in the wars.</summary>
internal sealed class WarStanding(int band)
{
    public int Band { get; } = band;

    /// <summary>The war points, which rise and fall with each war. Alliances of like points meet, and leagues follow from their order.</summary>
    public long Points { get; set; }

    // Of the last war: by how much its points have changed, what it has scored, and against whom.
    public long Change { get; set; }
    public long Fight { get; set; }
    public int Enemy { get; set; }

    /// <summary>What it has scored in all wars of the season.</summary>
    public long Score { get; set; }
    public long LastScore { get; set; }

    /// <summary>The place among all, the best is 1; and as it was when the last season ended, 0 for who was not there.</summary>
    public int Place { get; set; }
    public int LastPlace { get; set; }

    public int League { get; set; }
    public int LastLeague { get; set; }

    /// <summary>The place among those of its league, by the season's score.</summary>
    public int LeagueRank { get; set; }
    public int LastLeagueRank { get; set; }
}
