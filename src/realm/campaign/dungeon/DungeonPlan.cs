namespace Highmarch.Realm;

/// <summary>How the dungeon is built: three layers of five levels, and how strong each layer makes its bosses.</summary>
internal static class DungeonPlan
{
    public const int Chapter = 401, InLayer = 5;
    /// <summary>How strong the bosses of each layer are, in per cent.</summary>
    private static readonly int[] factors = [100, 150, 220];

    public static int Layers => factors.Length;

    public static int[] Levels(Tables tables) =>
        [.. tables.Get<GDS_PveLevel>().OfChapter(Chapter).Take(InLayer * factors.Length).Select(level => level.ID)];

    /// <param name="layer">The layer's number; the first is 0.</param>
    public static int Factor(int layer) => factors[Math.Clamp(layer, 0, factors.Length - 1)];

    /// <summary>The might of each of the dungeon's monsters, level by level.</summary>
    public static long[] Mights(Tables tables) =>
        [.. Levels(tables).Select((level, i) => CampaignRules.Might(
            level, Factor(i / InLayer), tables.Get<GDS_PveLevel>(), tables.Get<GDS_PveBoss>(), tables.Get<GDS_Troop>()))];
}
