namespace Highmarch.Client;

/// <summary>A place in the tournament's ranking.</summary>
public sealed class ToumamentRankData
{
    /// <summary>The name of the alliance, or of the player.</summary>
    public string r_Name = "";
    /// <summary>The name of the player's alliance. Set only in the ranking of players.</summary>
    public string r_AllianceOfPlayer = "";
    /// <summary>The id of the alliance. Set only in the ranking of alliances.</summary>
    public long r_AllianceIdOfPlayer;
    /// <summary>1 when what the place earns can be taken.</summary>
    public int status;
    public long r_Integration;
    /// <summary>The place in the ranking; the best is 1.</summary>
    public int r_position;
    /// <summary>Items and counts, both as texts.</summary>
    public HashObject m_bonus = [];
}
