using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What each tile looked like when the player saw it last, kept over runs: it shows at once where the map is asked for anew.</summary>
public sealed partial class GhostMap : IKept
{
    public const byte INVALIDDATA = 255;

    /// <summary>The kinds that can be remembered, by the number that is kept for them.</summary>
    private static readonly int[] s_small2BigTbl = [0, 10, 11, 20, 30, 40, 50, 51, 52, 56, .. Enumerable.Range(60, 30)];

    private readonly DataSet world = new("worldmapcache_w", Constant.Map.WIDTH), war = new("minimapcache_w", Constant.Map.AVA_MINIMAP_WIDTH);

    public GhostMap() => Current = world;

    public static GhostMap getInstance() => Stage.Current.One<GhostMap>();

    public DataSet Current { get; private set; }
    public DataSet Set(bool originalWorldMap) => originalWorldMap ? world : war;
    public void switchDataSet(bool originalWorldMap) => Current = Set(originalWorldMap);

    public static int BigTypeToSmallType(int type) => Array.IndexOf(s_small2BigTbl, type) is >= 0 and var index ? index : INVALIDDATA;
    /// <summary>-1 for what tells nothing, as in a damaged file.</summary>
    public static int SmallTypeToBigType(int index) => index >= 0 && index < s_small2BigTbl.Length ? s_small2BigTbl[index] : -1;

    public void SetData(int x, int y, int motif, int level, int owner) => Current.SetData(x, y, motif, level, owner);
    public int GetTileMotif(int x, int y) => Current.GetTileMotif(x, y);
    public int GetTileLevel(int x, int y) => Current.GetTileLevel(x, y);
    public int GetTileUserID(int x, int y) => Current.GetTileUserID(x, y);
    public void ClearData() => Current.ClearData();
    public bool ReadFromFile() => Current.ReadFromFile();
    public void WriteToFile() => Current.WriteToFile();
}
