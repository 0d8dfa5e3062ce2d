using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// What the client knows of the maps' tiles: blocks of 5 x 5 as they were fetched, with the rulers and alliances on them.
/// Each map has a set of its own. Who holds a set keeps to it; the operations here are for callers that name none.
/// </summary>
public sealed partial class MapMemCache
{
    /// <summary>Seconds for which a fetched block counts as fresh.</summary>
    public static int UPDATE_DUARATION => 180;
    internal const int CACHE_BLOCK_MAX_SIZE = 64;

    public static MapMemCache instance => Stage.Current.One<MapMemCache>();

    public MapMemCache() => m_set = World;

    public DataSet World { get; } = new(true);
    public DataSet War { get; } = new(false);

    private DataSet m_set;

    public DataSet Set(bool originalWorldMap) => originalWorldMap ? World : War;
    public void switchDataSet(bool originalWorldMap) => m_set = Set(originalWorldMap);

    /// <summary>Whether old blocks are dropped when there are too many.</summary>
    public bool EnableBlockCacheSizeLimit { set => World.Limited = War.Limited = value; }

    public static (int X, int Y) BlockOf(int x, int y) =>
        ((x - 1) / Constant.Map.BLOCK_TILE_CNT * Constant.Map.BLOCK_TILE_CNT, (y - 1) / Constant.Map.BLOCK_TILE_CNT * Constant.Map.BLOCK_TILE_CNT);
    public static string BlockName(int startX, int startY) => $"bl_{_Global.GetString(startX)}_bt_{_Global.GetString(startY)}";
    public static string TileName(int x, int y) => $"l_{_Global.GetString(x)}_t_{_Global.GetString(y)}";

    /// <summary>The two numbers in the name of a tile or block.</summary>
    public static bool Parse(string? name, out int x, out int y)
    {
        (x, y) = (0, 0);
        return name?.Split('_') is [_, var first, _, var second]
            && int.TryParse(first, NumberStyles.None, CultureInfo.InvariantCulture, out x)
            && int.TryParse(second, NumberStyles.None, CultureInfo.InvariantCulture, out y);
    }

    public void updateBlock(string blockName, HashObject data) => m_set.updateBlock(blockName, data);
    public BlockData? findBlock(string blockName) => m_set.findBlock(blockName);
    public BlockData? getBlockForTile(int x, int y) => m_set.getBlockForTile(x, y);
    public BlockData? getBlockForTile(string tileName) => Parse(tileName, out var x, out var y) ? getBlockForTile(x, y) : null;
    public HashObject? getTileInfoData(int x, int y) => m_set.getTileInfoData(x, y);
    public HashObject? getTileInfoData(string tileName) => Parse(tileName, out var x, out var y) ? getTileInfoData(x, y) : null;
    public void setTileInfoData(int x, int y, HashObject info) => m_set.setTileInfoData(x, y, info);
    public string? getTileInfoSting(int x, int y) => m_set.getBlockForTile(x, y)?.name;
    public static bool valideBlock(BlockData block) => Math.Abs(GameMain.unixtime - block.lastUpdateTime) < UPDATE_DUARATION;      // clocks are set back, too
    public bool hasData() => m_set.hasData;
    public void clear() => m_set.clear();
    public bool IsCityTile(int x, int y) => m_set.IsCityTile(x, y);
    public HashObject? getUserInfoData(string uName) => m_set.getUserInfoData(uName);
    public HashObject? getAllianceInfoData(string aName) => m_set.getAllianceInfoData(aName);
    public static AdditionInfoData? findAdditionInfo(string additionName, List<AdditionInfoData> additionArray) => additionArray.Find(one => one.name == additionName);
    public void updateAdditionInfo(HashObject? allianceNames, HashObject? allianceMights,
        HashObject? allianceLeagues, HashObject? userInfo, HashObject? activityTiles, HashObject? marchInfo) =>
        m_set.updateAdditionInfo(allianceNames, allianceMights, allianceLeagues, userInfo, activityTiles, marchInfo);
    public void onUserNameChanged(int uid, string newUserName)
    {
        foreach (var set in (DataSet[])[World, War]) set.Rename(set.getUserInfoData("u" + _Global.GetString(uid)), "n", newUserName);
    }

    public void onCityNameChanged(int x, int y, string newCityName) => World.Rename(World.getTileInfoData(x, y), "cityName", newCityName);

    /// <summary>5 x 5 tiles. A place is empty until a reply has brought that tile.</summary>
    public sealed class BlockData
    {
        /// <summary>The second at which the block was last filled.</summary>
        public long lastUpdateTime;
        public string name = "";
        public int startX, startY;
        public HashObject?[,] data { get; } = new HashObject?[Constant.Map.BLOCK_TILE_CNT, Constant.Map.BLOCK_TILE_CNT];
        /// <summary>How many fetches are under way that count on the block.</summary>
        public int visitCnt;
    }

    /// <summary>What came beside the tiles: a ruler, an alliance, a tile of an event.</summary>
    public sealed class AdditionInfoData(string name, HashObject data)
    {
        public long lastUpdateTime = GameMain.unixtime;
        public string name { get; } = name;
        public HashObject data = data;
    }
}
