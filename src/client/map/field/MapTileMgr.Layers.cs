using Highmarch.Engine;

namespace Highmarch.Client;

// From the record's names to the pictures that lie over one another.
public sealed partial class MapTileMgr
{
    /// <summary>In units of a tile's picture, from its middle: flags fly at the left, levels stand below.</summary>
    private const float FlagRight = -52, FlagDown = -46, MarkDown = 46, Flag = 76, Mark = 54;
    /// <summary>From the nearest part of a great tile to its middle.</summary>
    private const float GreatDown = -80;
    /// <summary>The left one of its four tiles, which shows all of it: quarters would not meet exactly in the tilted view. The others show nothing.</summary>
    private const string ArenaPart = "tournament_2x2_", GreatArena = ArenaPart + "lt_";

    private readonly Dictionary<string, ITexture?> pictures = [];

    /// <summary>
    /// Land that looks well any way round: some of it is mirrored, a little larger, a little aside, so that woods become woods and not rows.
    /// </summary>
    private static bool Varies(string ground) => ground.StartsWith("w_", StringComparison.Ordinal);

    /// <summary>Bits that look like chance, but are the same for a tile at every look.</summary>
    private static int Dice(int x, int y)
    {
        var n = (uint)x * 0x9E3779B1u ^ (uint)y * 0x85EBCA77u;
        return (int)((n ^ n >> 15) * 0x2C1B3C6Du >> 8);
    }

    private void Dress(TilePrefabData cell)
    {
        var layers = cell.Layers;
        layers.Clear();
        if (!cell.Shown) return;
        var dice = Varies(cell.Ground) ? Dice(cell.X, cell.Y) : 0;
        if (cell.Ground.StartsWith(ArenaPart, StringComparison.Ordinal))
        {
            if (cell.Ground.StartsWith(GreatArena, StringComparison.Ordinal)) Lay(cell.Ground, Diamond / 2, 0, 2 * Diamond);
        }
        else if (dice == 0) Lay(cell.Ground, 0, 0, Diamond);
        else Lay(cell.Ground, (dice >> 1 & 15) - 8, (dice >> 5 & 7) - 4, Diamond * (0.96f + (dice >> 8 & 15) * 0.01f), (dice & 1) == 1);
        Lay(cell.Building, 0, 0, Diamond);
        if (cell.Cover) Lay("protectionCover", 0, 0, Diamond);
        if (cell.GreatCover) Lay("protectionCover", 0, GreatDown, 2.4f * Diamond);
        if (cell.Open) Lay("map_open_gate", -FlagRight, FlagDown, Flag);
        Lay(cell.Flag, FlagRight, FlagDown, Flag);
        if (cell.Marked) Lay(cell.Prestige > 0 ? "map_stars_" + _Global.GetString(cell.Prestige) : "map_level_" + _Global.GetString(cell.Level), 0, MarkDown, Mark);

        void Lay(string name, float right, float down, float width, bool mirrored = false)
        {
            if (Find(name) is { } picture) layers.Add(new(picture, right, down, width, mirrored));
        }
    }

    internal ITexture? Find(string name)
    {
        if (name == "") return null;
        if (!pictures.TryGetValue(name, out var picture)) pictures[name] = picture = TextureMgr.Instance.FindPicture(name);
        return picture;
    }
}
