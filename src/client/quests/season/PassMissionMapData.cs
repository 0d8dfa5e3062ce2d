namespace Highmarch.Client;

/// <summary>How far the player is with a place of the season's map.</summary>
public enum UnlockedState { NotUnlocked, Unlockable, Unlocked }

/// <summary>So many of an item, for a place of the season's map.</summary>
public sealed record SeasonPassMapReward(int ItemId, int ItemCount);

/// <summary>A place of the season's map.</summary>
public sealed class PassMissionMapData
{
    public int mapId, costAp;
    public UnlockedState unlockedState;
    public List<SeasonPassMapReward> rewards = [];
}
