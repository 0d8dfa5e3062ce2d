namespace Highmarch.Client;

/// <summary>A place in a ranking.</summary>
public sealed class LeaderBoardItemInfo(int userID, int rank, long score, string displayName, int allianceId, string allianceName, string? reward)
{
    public int userID => userID;
    public int rank => rank;
    public long score => score;
    public string displayName => displayName;
    public int allianceId => allianceId;
    public string allianceName => allianceName;
    /// <summary>Item and count; null for none, and for a text that is no tree.</summary>
    public HashObject? reward { get; } = Read(reward);

    private static HashObject? Read(string? text)
    {
        if (string.IsNullOrEmpty(text)) return null;
        try
        {
            return JSONParse.ParseStatic(text);
        }
        catch (JSONParseError)
        {
            return null;
        }
    }
}
