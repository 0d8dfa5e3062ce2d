/*
 * Builds the two city buildings with a public bustle, an arena and a market square, as further
 * parts of CityBuildings. Both lay the Plot first, then use k.Tier for size and for how many flags
 * or stalls they repeat. Coliseum spaces its pieces round a circle, while Market places copies of
 * Stall on fixed corners.
 */
using SkiaSharp;

namespace Highmarch.Client;

internal static partial class CityBuildings
{
    static void Coliseum(Model m, Look k)
    {
        Plot(m, k);
        float high = 0.5f + 0.08f * k.Tier;
        // The profile climbs the outer wall, crosses the rim and slopes down inside as seating,
        // ending at radius 0.62. The sand reaches 0.66, under the lowest seats, so no gap shows at
        // the edge.
        m.Turned(0, 0.06f, 0, k.Tier >= 3 ? Look.PaleStone : Look.Stone, [(1.08f, 0), (1.06f, high), (0.94f, high), (0.62f, 0.12f)], 24)
            .Turned(0, 0.16f, 0, Look.Earth, [(0.66f, 0), (0, 0.005f)], 24);
        for (int i = 0; i < 14; i++) m.At(0, 0.08f, 0, n => n.Arch(0, 0, 1.0f, 0.26f, high * 0.66f, k.Trim), i * 360f / 14);
        // Spaces 3 + Tier flags evenly, so tier 1 has four, 90 degrees apart. Radius 1.0 is the
        // middle of the rim, which runs from 0.94 to 1.06.
        for (int i = 0; i < 3 + k.Tier; i++) { var (s, c) = MathF.SinCos(i * MathF.Tau / (3 + k.Tier) + 0.5f); m.Flag(c * 1.0f, high, s * 1.0f, 0.4f, k.Accent, 0.24f, 0.16f); }
        m.Person(-0.15f, 0.17f, 0.05f, new(Palette.Crimson, Headgear.Helmet, Weapon.Sword) { Shield = Palette.Gold }, 60, 0.55f)
            .Person(0.2f, 0.17f, -0.08f, new(Palette.Royal, Headgear.GreatHelm, Weapon.Axe) { Armour = true }, -60, 0.55f);
    }

    static void Market(Model m, Look k)
    {
        Plot(m, k);
        SKColor[] cloths = [Palette.Crimson, Palette.Royal, Palette.Gold, Palette.Leaf];
        // Tier 1 has two stalls, tiers 2 and 3 have three, and tier 4 has four. The cap also keeps
        // i inside cloths.
        for (int i = 0; i < Math.Min(4, 2 + k.Tier / 2); i++)
        {
            var (x, z) = i switch { 0 => (-0.55f, -0.55f), 1 => (0.55f, -0.55f), 2 => (-0.55f, 0.5f), _ => (0.55f, 0.5f) };
            // The lambda reads the loop's own i, so it has to run before the next round changes
            // it.
            m.At(x, 0.06f, z, n => Stall(n, cloths[i]), i % 2 == 0 ? 0 : 90);
        }
        m.Barrel(1, 0.06f, 0.95f).Crate(0.05f, 0.06f, 1.02f, 0.24f, 20).Bag(-0.05f, 0.06f, 0.05f, 1.2f).Person(0.1f, 0.06f, 0.3f, new(Palette.Plum, Headgear.Cap), 40, 0.75f);
        if (k.Tier >= 3) m.Turned(0, 0.06f, -0.05f, Look.Stone, [(0.24f, 0), (0.24f, 0.2f), (0.19f, 0.2f), (0.18f, 0.14f), (0, 0.14f)], 14);
    }

    /// <summary>A market stand with an awning and wares.</summary>
    static void Stall(Model m, SKColor cloth)
    {
        // The front posts are shorter because the awning slopes from 0.78 at the back to 0.54 in
        // front; both lengths end close under the cloth.
        foreach (var (x, z) in ((float, float)[])[(0.32f, 0.24f), (-0.32f, 0.24f), (0.32f, -0.24f), (-0.32f, -0.24f)])
            m.Box(x, 0, z, 0.05f, z > 0 ? 0.58f : 0.74f, 0.05f, Look.Wood);
        m.Box(0, 0, 0.2f, 0.72f, 0.26f, 0.24f, Look.Planks);
        for (int i = 0; i < 6; i++)
        {
            float x = -0.4f + i * 0.8f / 6, next = x + 0.8f / 6;
            m.Flat(Look.Cloth(i % 2 == 0 ? cloth : Palette.Cream), new(x, 0.54f, 0.34f), new(next, 0.54f, 0.34f), new(next, 0.78f, -0.28f), new(x, 0.78f, -0.28f));
        }
        SKColor[] wares = [Palette.Crimson, Palette.Amber, Palette.Leaf, Palette.Gold];
        // Two rows of four: i % 4 picks the column and the ware, i / 4 the row. Item 5 lies at x
        // -0.09, z 0.25 and is amber.
        for (int i = 0; i < 8; i++) m.Ball(-0.27f + i % 4 * 0.18f, 0.25f, 0.15f + i / 4 * 0.1f, 0.055f, Look.Solid(wares[i % 4], 0.3f), 1, 7);
    }
}
