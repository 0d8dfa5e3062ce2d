namespace Highmarch.Client;

/// <summary>A place in the tournament's ranking.</summary>
public sealed class ToumamentRankData
{
    /// <summary>Of the alliance, or of the player.</summary>
    public string r_Name = "";
    /// <summary>Among players.</summary>
    public string r_AllianceOfPlayer = "";
    /// <summary>Among alliances.</summary>
    public long r_AllianceIdOfPlayer;
    /// <summary>1: what the place earns can be taken.</summary>
    public int status;
    public long r_Integration;
    /// <summary>From 1.</summary>
    public int r_position;
    /// <summary>Items and counts, both as texts.</summary>
    public HashObject m_bonus = [];
}
