namespace Highmarch.Client;

/// <summary>A tile on which goods lie open, and who gathers there.</summary>
public sealed class CollectResourcesInfo
{
    public string tileKey = "";
    public int tileX, tileY, level, resourcesType;
    public long resourcesCount;
    public bool isHaveMarch;
    /// <summary>1 the player's own march, -1 his alliance's, -2 another's, 0 none.</summary>
    public int resourcesFlag;
    public int marchId, playerId, allianceId, cityId;
    /// <summary>What the server told of the march.</summary>
    public HashObject? tileResourceInfo;
}
