using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Conquered tiles.</summary>
public sealed class WildernessMgr : BaseQueueMgr
{
    public static WildernessMgr Instance => Stage.Current.One<WildernessMgr>();

    public void init(HashObject seed) { }
    public WildernessVO? getWilderness(int tileId) => null;
    public int[]? getWildernessIdArray(int cityId) => null;
    public void addSeedMarchObj2Mgr(int cityId, HashObject record) { }
    public void AddSpeedUpSlot(int tileId) { }
    public bool isConquedWild(int x, int y) => GameMain.Instance.getSeed()["wilderness"] is { } cities && cities.Any(city =>
        city.Value.Any(tile => _Global.INT32(tile.Value["xCoord"]) == x && _Global.INT32(tile.Value["yCoord"]) == y));
    public void abandonWilder(int tileId) { }
    /// <summary>There is something to be found on land of that kind.</summary>
    public bool canTileSurvey(int tileType) => ProductionRules.FedBy(tileType) >= 0;
}
