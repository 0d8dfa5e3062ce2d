/*
 * Turns a building's tier and accent colour into the coats of its parts, and holds the shared
 * coats that do not depend on a building. Every coat made here goes through Of, which passes the
 * colour to Palette.Mix before it is stored. An instance works out most of its coats on each read,
 * from the clamped tier and the accent. The static coats are made once and depend on Palette but
 * not on each other.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What a building is made of: it grows richer with its tier, and keeps the roof colour of its kind.</summary>
internal sealed class Look(int tier, SKColor accent)
{
    /// <summary>
    /// Clamped so that the choices below see 1 to 5 only: a tier of 0 acts as 1, and 7 as 5. The
    /// raw number is not kept.
    /// </summary>
    public int Tier { get; } = Math.Clamp(tier, 1, 5);

    static Coat Of(SKColor c, Grain grain = Grain.Plain, float size = 1, float shine = 0) => new(Palette.Mix(c), grain, size, shine);

    public Coat Accent { get; } = Of(accent);
    /// <summary>
    /// Tier 1 is straw thatch and ignores the accent. From tier 2 on the roof has tiles in the
    /// accent colour, shaded by -0.08 at tier 2 and by 0.02 above.
    /// </summary>
    public Coat Roof => Tier == 1 ? Of(Palette.Straw, Grain.Thatch) : Of(Palette.Shade(accent, Tier == 2 ? -0.08f : 0.02f), Grain.Tiles, 1.15f);
    /// <summary>
    /// Gives accent tiles at any tier, even where Roof would be thatch.
    /// </summary>
    public Coat RichRoof => Of(accent, Grain.Tiles, 1.15f);
    /// <summary>
    /// The last case covers tiers 4 and 5, since the clamp lets nothing else through.
    /// </summary>
    public Coat Wall => Tier switch
    {
        1 => Of(Palette.Oak, Grain.Logs),
        2 => Of(Palette.Plaster, Grain.Plaster),
        3 => Of(Palette.Cream, Grain.Plaster),
        _ => Of(Palette.Shade(Palette.Stone, 0.35f), Grain.Blocks, 1.2f),
    };
    public Coat Foot => Of(Palette.Stone, Grain.Blocks, 1.25f);
    public Coat Beam => Tier >= 4 ? Of(Palette.Shade(Palette.Stone, 0.55f)) : Of(Palette.Bark);
    /// <summary>
    /// Tiers 1 to 3 share bark, 4 gets cream and 5 the shared gold.
    /// </summary>
    public Coat Trim => Tier >= 5 ? Gold : Tier == 4 ? Of(Palette.Cream) : Of(Palette.Bark);

    /// <summary>
    /// These coats are shared by all models. To vary one, use a with expression, which makes a
    /// changed copy and leaves the shared coat as it was.
    /// </summary>
    public static Coat Stone { get; } = Of(Palette.Stone, Grain.Blocks, 1.25f);
    public static Coat PaleStone { get; } = Of(Palette.Shade(Palette.Stone, 0.4f), Grain.Blocks, 1.25f);
    public static Coat DarkStone { get; } = Of(Palette.Slate, Grain.Blocks, 1.25f);
    public static Coat Paving { get; } = Of(Palette.Shade(Palette.Sand, 0.25f), Grain.Blocks, 1.5f);
    public static Coat Rock { get; } = Of(Palette.Shade(Palette.Slate, 0.2f), Grain.Rock);
    public static Coat Planks { get; } = Of(Palette.Oak, Grain.Planks);
    public static Coat DarkWood { get; } = Of(Palette.Bark, Grain.Planks);
    public static Coat Wood { get; } = Of(Palette.Oak);
    public static Coat PaleWood { get; } = Of(Palette.Straw, Grain.Planks);
    public static Coat Gold { get; } = Of(Palette.Gold, Grain.Metal, 1, 0.9f);
    public static Coat Iron { get; } = Of(Palette.Iron, Grain.Metal, 1, 0.5f);
    public static Coat Steel { get; } = Of(Palette.Steel, Grain.Metal, 1, 0.8f);
    public static Coat Glass { get; } = Of(new(0x3c, 0x5a, 0x74), Grain.Glass, 1, 0.8f);
    public static Coat Warm { get; } = Of(new(0xff, 0xd0, 0x6a), Grain.Glow);
    public static Coat Fire { get; } = Of(new(0xff, 0x9a, 0x3a), Grain.Glow);
    public static Coat Ember { get; } = Of(new(0xff, 0xe2, 0x8a), Grain.Glow);
    public static Coat Hollow { get; } = Of(new(0x22, 0x18, 0x16));
    public static Coat Grass { get; } = Of(Palette.Shade(Palette.Meadow, -0.13f), Grain.Grass);
    public static Coat Earth { get; } = Of(Palette.Shade(Palette.Sand, -0.12f), Grain.Earth);
    public static Coat Soil { get; } = Of(Palette.Shade(Palette.Oak, -0.1f), Grain.Earth);
    public static Coat Leaf { get; } = Of(Palette.Leaf, Grain.Leaves);
    public static Coat LightLeaf { get; } = Of(Palette.Meadow, Grain.Leaves);
    public static Coat Pine { get; } = Of(Palette.Pine, Grain.Leaves);
    /// <summary>
    /// Same colour and grain as the thatch of tier 1, but at grain size 0.6 in place of 1.
    /// </summary>
    public static Coat Hay { get; } = Of(Palette.Straw, Grain.Thatch, 0.6f);
    public static Coat Sack { get; } = Of(Palette.Shade(Palette.Sand, 0.25f), Grain.Cloth);
    public static Coat White { get; } = Of(Palette.Cream, Grain.Cloth);

    public static Coat Cloth(SKColor c) => Of(c, Grain.Cloth);
    /// <summary>
    /// Yields the same values as RichRoof does for that accent, for tiles without a building.
    /// </summary>
    public static Coat Tiles(SKColor c) => Of(c, Grain.Tiles, 1.15f);
    public static Coat Solid(SKColor c, float shine = 0) => Of(c, Grain.Plain, 1, shine);
}
