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
    public void abandonWilder(int tileId) { }
    /// <summary>There is something to be found on land of that kind.</summary>
    public bool canTileSurvey(int tileType) => ProductionRules.FedBy(tileType) >= 0;
}
