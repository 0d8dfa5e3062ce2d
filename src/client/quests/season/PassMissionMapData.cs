namespace Highmarch.Client;

/// <summary>How far the player is with a place of the season's map.</summary>
public enum UnlockedState { NotUnlocked, Unlockable, Unlocked }

/// <summary>So many of an item, for a place of the season's map or a task of an event.</summary>
public sealed record SeasonPassMapReward(int ItemId, int ItemCount)
{
    /// <param name="cell">"item_count", joined by ";".</param>
    public static List<SeasonPassMapReward> Read(string cell)
    {
        var rewards = new List<SeasonPassMapReward>();
        foreach (var reward in Cells.Pairs(cell, ';')) rewards.Add(new(Cells.Int(reward.Key), reward.Number));
        return rewards;
    }
}

/// <summary>A place of the season's map.</summary>
public sealed class PassMissionMapData
{
    public int mapId, costAp;
    public UnlockedState unlockedState;
    public List<SeasonPassMapReward> rewards = [];
}
