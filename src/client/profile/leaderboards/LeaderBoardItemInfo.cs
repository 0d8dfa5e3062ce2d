namespace Highmarch.Client;

/// <summary>A place in a ranking.</summary>
public sealed class LeaderBoardItemInfo(int userID, int rank, long score, string displayName, int allianceId, string allianceName, string? reward)
{
    public int userID { get; } = userID;
    public int rank { get; } = rank;
    public long score { get; } = score;
    public string displayName { get; } = displayName;
    public int allianceId { get; } = allianceId;
    public string allianceName { get; } = allianceName;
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
