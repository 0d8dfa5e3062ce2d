using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The tiles that the map has seen.</summary>
public sealed class MapMemCache
{
    public bool GetBaseTile(int x, int y, out byte land)
    {
        land = 0;
        return false;
    }

    public void ByteToValue(byte land, out int level, out int type) => (level, type) = (0, 0);
    public void SetBaseTileDatas(HashObject reply) { }
    public static MapMemCache instance => Stage.Current.One<MapMemCache>();

    public HashObject? getTileInfoData(int x, int y) => null;
    public void setTileInfoData(int x, int y, HashObject info) { }
    public void updateAdditionInfo(HashObject? allianceNames, HashObject? allianceMights, HashObject? allianceLeagues, HashObject? userInfo, HashObject? activityTiles, HashObject? marchInfo) { }
}
