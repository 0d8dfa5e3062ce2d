/*
 * Maps building numbers to a name, an accent colour and a build method, and holds the pieces that
 * the builders share. A caller looks up a Kind and calls its Build with a Model and a Look; the
 * builder lays the Plot and then adds its parts to that same Model. House is the central piece: it
 * turns one tier into foot, beams, roof trim and openings, and many builders only place it and
 * dress it. The methods keep no state between calls, so the result rests on the Model, the Look
 * and the constants here.
 */
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The buildings of the city, each on a plot of 2.4 by 2.4 units. One table row a building: its roof colour and its builder.</summary>
internal static partial class CityBuildings
{
    /// <summary>
    /// Build adds to the Model it is handed and returns nothing.
    /// </summary>
    internal sealed record Kind(string Name, SKColor Accent, Action<Model, Look> Build);

    /// <summary>
    /// The numbers have gaps, 19 and 21 among them, and reading a missing one through the indexer
    /// throws, so test for the key first. A row that repeats a number would silently replace the
    /// earlier one.
    /// </summary>
    public static IReadOnlyDictionary<int, Kind> Kinds { get; } = new Dictionary<int, Kind>
    {
        [5] = new("Cottages", Palette.Brick, Cottages),
        [6] = new("Coliseum", Palette.Amber, Coliseum),
        [7] = new("Knights' hall", Palette.Crimson, Hall),
        [8] = new("Embassy", Palette.Teal, Embassy),
        [9] = new("Storehouse", Palette.Amber, Storehouse),
        [10] = new("Market", Palette.Crimson, Market),
        [11] = new("Academy", Palette.Plum, Academy),
        [12] = new("Rally point", Palette.Crimson, RallyPoint),
        [13] = new("Barracks", Palette.Royal, Barracks),
        [14] = new("Watch tower", Palette.Brick, WatchTower),
        [15] = new("Blacksmith", Palette.Slate, Blacksmith),
        [16] = new("Workshop", Palette.Amber, Workshop),
        [17] = new("Stable", Palette.Leaf, Stable),
        [18] = new("Relief station", Palette.Sky, ReliefStation),
        [20] = new("Museum", Palette.Gold, Museum),
        [22] = new("Hospital", Palette.Rose, Hospital),
        [23] = new("Technology", Palette.Teal, Technology),
        [24] = new("War hall", Palette.Iron, WarHall),
    };

    /// <summary>The plot under a building: trodden earth, later paving with a kerb, at the end a gold line.</summary>
    internal static void Plot(Model m, Look k, float size = 2.36f)
    {
        // The kerb goes from soil to pale stone at tier 3 and gold at tier 5, while the middle
        // goes from grass to bare earth at tier 2 and paving at tier 3.
        var kerb = k.Tier >= 5 ? Look.Gold : k.Tier >= 3 ? Look.PaleStone : Look.Soil;
        m.Box(0, 0, 0, size, 0.06f, size, kerb, k.Tier >= 3 ? Look.PaleStone with { Grain = Grain.Plain } : Look.Soil);
        // The inner field is 0.07 smaller on every side, which leaves the kerb visible, and ends
        // at 0.075 against the kerb's 0.06. Builders set their parts at 0.06, so these sink
        // slightly into the field and do not seem to float.
        m.Box(0, 0.01f, 0, size - 0.14f, 0.065f, size - 0.14f, Look.Earth, k.Tier >= 3 ? Look.Paving : k.Tier == 2 ? Look.Earth : Look.Grass);
    }

    /// <summary>A house with a stone foot, a wall with windows on both seen sides, and a gable roof along x.</summary>
    internal static void House(Model m, Look k, float wide, float deep, float high, float roofHigh, bool door = true, Coat? roof = null, int windows = 2)
    {
        // The foot is 0.17 at tier 1 and takes its height out of the wall, not on top of it: the
        // eaves stay at high whatever the tier.
        float foot = 0.14f + 0.03f * k.Tier;
        m.Box(0, 0, 0, wide + 0.06f, foot, deep + 0.06f, k.Foot);
        m.Box(0, foot, 0, wide, high - foot, deep, k.Wall);
        float w = wide / 2, d = deep / 2;
        // Corner posts stand on three corners only; the one at (-w, -d) is turned away from both
        // seen sides.
        foreach (var (x, z) in ((float, float)[])[(w, d), (-w, d), (w, -d)]) m.Box(x, 0.02f, z, 0.1f, high, 0.1f, k.Beam);
        // Half-timbering belongs to the middle tiers alone. The bands sit 0.01 beyond the wall so
        // that they stand out from it.
        if (k.Tier is 2 or 3)
        {
            m.Box(0, high * 0.56f, d + 0.01f, wide, 0.055f, 0.04f, k.Beam);
            m.Box(w + 0.01f, high * 0.56f, 0, 0.04f, 0.055f, deep, k.Beam);
        }
        // A null roof means the tier's own k.Roof.
        m.Gable(0, high, 0, wide, roofHigh, deep, roof ?? k.Roof, k.Wall, 0.1f, 0.07f);
        // From tier 4 a trim runs along the ridge and 0.11 past both ends. The 0.07 equals the
        // last value given to Gable, so change both together.
        if (k.Tier >= 4) m.Bar(new(-w - 0.11f, high + roofHigh + 0.07f, 0), new(w + 0.11f, high + roofHigh + 0.07f, 0), 0.045f, k.Trim);
        // Low walls get smaller windows. With high 0.52 at tier 3 the foot is 0.23, so the pane is
        // 0.145 and the sill about 0.31. As the sill is 27 and the pane at most 50 per cent of the
        // wall, the window always ends below the eaves.
        float pane = MathF.Min(0.28f, (high - foot) * 0.5f), sill = foot + (high - foot) * 0.27f;
        for (int i = 0; i < windows; i++)
        {
            // Centre of slot i when the front is cut into equal slots: a width of 1.2 with two
            // slots gives -0.3 and 0.3.
            float x = wide * ((i + 0.5f) / windows - 0.5f);
            // The door takes slot windows / 2, so three slots give a door in the middle with a
            // window on each side, and one slot gives a door alone.
            if (door && i == windows / 2) continue;
            m.Window(x, sill, d, k.Trim, 0.2f, pane);
        }
        // Uses the same slot formula as the loop, so the door fills the gap left there. It needs
        // windows to be at least 1, because 0 would put the door at infinity; callers that pass 0
        // also pass door as false.
        if (door) m.Door(wide * ((windows / 2 + 0.5f) / windows - 0.5f), foot * 0.5f, d, k.Trim, 0.28f, MathF.Min(0.46f, high * 0.72f));
        // The turn of 90 lets the +x side be built as if it were a front. This window is added
        // even when windows is 0.
        m.At(w, 0, 0, n =>
        {
            n.Window(0, sill, 0, k.Trim, 0.2f, pane);
            // Only a roof higher than 0.55 has room for an attic window: the hall at 0.66 gets
            // one, a roof of exactly 0.55 does not.
            if (roofHigh > 0.55f) n.Window(0, high + roofHigh * 0.16f, 0, k.Trim, 0.16f, 0.2f);
        }, 90);
    }

    static void Cottages(Model m, Look k)
    {
        Plot(m, k);
        m.At(-0.35f, 0.06f, -0.35f, n => House(n, k, 1.2f, 0.9f, 0.72f + 0.06f * k.Tier, 0.5f));
        m.Chimney(-0.65f, 0.9f, -0.5f, 0.6f + 0.06f * k.Tier, Look.Stone);
        if (k.Tier >= 2) m.At(0.72f, 0.06f, 0.2f, n => House(n, k, 0.85f, 0.7f, 0.58f, 0.4f, true, k.Roof.Tint(1.08f), 1), 90);
        // The third cottage and the tree stand on nearly the same spot, so one replaces the other.
        if (k.Tier >= 4) m.At(-0.72f, 0.06f, 0.65f, n => House(n, k, 0.7f, 0.6f, 0.55f, 0.36f, true, null, 1));
        else m.Tree(-0.85f, 0.06f, 0.65f, 0.9f);
        m.Fence(-0.2f, 1.08f, 0.35f, 1.08f, 0.06f).Bush(0.95f, 0.06f, 1f, 0.9f).Bush(0.1f, 0.06f, 0.85f, 0.7f, Look.Leaf).Barrel(0.25f, 0.06f, 0.35f, 0.8f);
        if (k.Tier >= 5) m.Flag(-0.2f, 1.5f, -0.35f, 0.6f, k.Accent);
    }

    static void Hall(Model m, Look k)
    {
        Plot(m, k);
        float high = 0.95f + 0.07f * k.Tier;
        m.At(0, 0.06f, -0.2f, n => House(n, k, 1.7f, 1.05f, high, 0.66f, true, k.RichRoof, 3));
        // The house front is at -0.2 + 1.05 / 2 = 0.325, and the banners hang just before it, on
        // either side of the middle door.
        m.Banner(-0.28f, high - 0.16f, 0.33f, k.Accent, 0.2f, 0.5f).Banner(0.28f, high - 0.16f, 0.33f, k.Accent, 0.2f, 0.5f);
        if (k.Tier >= 2) m.Tower(-0.88f, 0.06f, 0.42f, 0.24f, high + 0.25f, k.Foot, k.Trim, k.RichRoof, 0.6f);
        // The second tower mirrors the first from tier 4; below that a tree fills the front
        // corner.
        if (k.Tier >= 4) m.Tower(0.88f, 0.06f, 0.42f, 0.24f, high + 0.25f, k.Foot, k.Trim, k.RichRoof, 0.6f);
        else m.Tree(0.95f, 0.06f, 0.85f, 0.7f);
        m.At(0.45f, 0.06f, 0.95f, n => Swords(n), 0, 0.9f);
        if (k.Tier >= 3) m.Flag(0, high + 0.7f, -0.2f, 0.7f, k.Accent);
    }

    /// <summary>Two crossed swords over a shield on a post.</summary>
    static void Swords(Model m)
    {
        m.Box(0, 0, 0, 0.08f, 0.3f, 0.08f, Look.Wood).Ball(0, 0.16f, 0.05f, 0.15f, Look.Solid(Palette.Crimson, 0.3f), 1, 12).Ball(0, 0.28f, 0.17f, 0.045f, Look.Gold, 1, 8);
        // The blades mirror each other in x and cross at (0, 0.32), 0.08 in front of the post's
        // axis.
        m.Bar(new(-0.2f, 0.12f, 0.08f), new(0.2f, 0.52f, 0.08f), 0.025f, Look.Steel).Bar(new(0.2f, 0.12f, 0.08f), new(-0.2f, 0.52f, 0.08f), 0.025f, Look.Steel);
    }

    static void Storehouse(Model m, Look k)
    {
        Plot(m, k);
        // Above tier 3 the barn keeps the look of tier 3, so it holds its timber bands and never
        // gets the ridge trim. Its height and its roof still come from the real tier.
        var barn = k.Tier == 1 ? k : new Look(Math.Min(k.Tier, 3), Palette.Amber);
        float high = 0.74f + 0.06f * k.Tier;
        m.At(-0.2f, 0.06f, -0.25f, n =>
        {
            House(n, barn, 1.55f, 1.1f, high, 0.62f, false, k.Roof, 0);
            // Half the depth of 1.1 puts the front at 0.55. The thin strip before the gate divides
            // it into two leaves.
            n.Door(0, 0.05f, 0.55f, k.Trim, 0.55f, 0.55f).Box(0, 0.08f, 0.61f, 0.04f, 0.5f, 0.03f, k.Trim);
        });
        m.Crate(0.85f, 0.06f, 0.55f, 0.3f, 12).Crate(0.95f, 0.06f, 0.15f, 0.26f).Crate(0.87f, 0.36f, 0.5f, 0.2f, 30);
        m.Barrel(0.45f, 0.06f, 0.85f).Barrel(0.7f, 0.06f, 0.98f).Bag(-0.65f, 0.06f, 0.72f, 1.3f).Bag(-0.4f, 0.06f, 0.85f, 1.2f).Bag(-0.9f, 0.06f, 0.85f, 1.1f);
        if (k.Tier >= 3) m.At(-0.2f, high + 0.12f, 0.08f, n => Dormer(n, k, k.Roof));
        if (k.Tier >= 4) m.Pile(0.9f, 0.06f, -0.6f, 3, 0.5f, 0.08f, 90);
        if (k.Tier >= 5) m.Flag(-0.9f, high + 0.62f, -0.25f, 0.6f, k.Accent);
    }

    /// <summary>A small gable in a roof, its window towards z; it stands on the slope.</summary>
    internal static void Dormer(Model m, Look k, Coat roof)
        => m
            .Box(0, 0, 0, 0.42f, 0.34f, 0.42f, k.Wall)
            .Window(0, 0.1f, 0.21f, k.Trim, 0.18f, 0.17f)
            .At(0, 0.34f, -0.04f, r => r.Gable(0, 0, 0, 0.5f, 0.22f, 0.42f, roof, k.Wall, 0.05f, 0.05f), 90);

    static void Barracks(Model m, Look k)
    {
        Plot(m, k);
        float high = 0.82f + 0.07f * k.Tier;
        m.At(-0.3f, 0.06f, -0.45f, n => House(n, k, 1.6f, 0.9f, high, 0.55f, true, null, 3));
        // The house stands at x -0.3 with its door in the middle, so the banners at -0.03 and
        // -0.57 hang 0.27 to either side. The front wall is at z -0.45 + 0.45 = 0.
        m.Banner(-0.03f, high - 0.14f, 0.0f, k.Accent, 0.17f, 0.36f).Banner(-0.57f, high - 0.14f, 0.0f, k.Accent, 0.17f, 0.36f);
        // The tower is open at tiers 2 and 3 and gets a roof from tier 4.
        if (k.Tier >= 2) m.Tower(0.85f, 0.06f, -0.6f, 0.28f, high + 0.3f + 0.05f * k.Tier, k.Foot, k.Trim, k.Tier >= 4 ? k.RichRoof : null, 0.6f);
        Dummy(m, 0.2f, 0.72f);
        if (k.Tier >= 3) Dummy(m, -0.6f, 0.75f);
        Rack(m, 0.85f, 0.45f);
        m.Barrel(-1f, 0.06f, 0.45f, 0.9f);
        if (k.Tier >= 5) m.Flag(-0.3f, high + 0.6f, -0.45f, 0.7f, k.Accent);
    }

    /// <summary>A straw figure to train on.</summary>
    static void Dummy(Model m, float x, float z)
        => m.Box(x, 0.06f, z, 0.05f, 0.55f, 0.05f, Look.Wood).Bar(new(x - 0.2f, 0.4f, z), new(x + 0.2f, 0.4f, z), 0.035f, Look.Hay)
            .Column(x, 0.2f, z, 0.1f, 0.26f, Look.Hay, 0.85f, 10).Ball(x, 0.47f, z, 0.08f, Look.Sack, 1, 8);

    /// <summary>Spears and shields on a stand.</summary>
    static void Rack(Model m, float x, float z)
    {
        // The stand runs along z and takes 0.33 on either side of the given point, so leave that
        // room when placing it.
        m.Box(x, 0.06f, z - 0.3f, 0.07f, 0.36f, 0.07f, Look.Wood).Box(x, 0.06f, z + 0.3f, 0.07f, 0.36f, 0.07f, Look.Wood).Box(x, 0.34f, z, 0.06f, 0.05f, 0.66f, Look.Wood);
        // Four spears 0.16 apart, from z - 0.24 to z + 0.24, leaning 0.14 in x against the rail.
        // The steel tip starts 0.02 below the shaft's end to hide the joint.
        for (int i = 0; i < 4; i++)
            m.Bar(new(x + 0.12f, 0.06f, z - 0.24f + i * 0.16f), new(x - 0.02f, 0.68f, z - 0.24f + i * 0.16f), 0.018f, Look.PaleWood, 1, 5)
             .Cone(x - 0.02f, 0.66f, z - 0.24f + i * 0.16f, 0.035f, 0.13f, Look.Steel, 6);
    }

    static void WatchTower(Model m, Look k)
    {
        Plot(m, k);
        float high = 1.08f + 0.08f * k.Tier;
        var wall = k.Tier == 1 ? Look.Planks : k.Foot;
        m.Box(0, 0.06f, 0, 1.05f, 0.3f, 1.05f, Look.Stone, null, 0.9f);
        // The wall narrows to 0.88 at the top, so its half width falls from 0.41 to 0.36. That is
        // why the window further down sits at 0.38 and the door near the foot at 0.4.
        m.Box(0, 0.3f, 0, 0.82f, high - 0.3f, 0.82f, wall, null, 0.88f);
        m.Box(0, high, 0, 1.02f, 0.14f, 1.02f, Look.DarkWood).Teeth(0, high + 0.14f, 0, 1.02f, 1.02f, k.Tier == 1 ? Look.Planks : k.Foot, 0.15f);
        // All four posts are needed here because the platform is open. They end at high + 0.64,
        // just inside the roof that starts at high + 0.62, and the flame burns between them.
        foreach (var (x, z) in ((float, float)[])[(0.38f, 0.38f), (-0.38f, 0.38f), (0.38f, -0.38f), (-0.38f, -0.38f)]) m.Box(x, high + 0.14f, z, 0.07f, 0.5f, 0.07f, k.Beam);
        m.Hip(0, high + 0.62f, 0, 0.92f, 0.6f, 0.92f, k.Roof, 0.12f);
        m.Flame(0, high + 0.2f, 0, 0.9f);
        m
            .Door(0, 0.3f, 0.4f, k.Trim, 0.26f, 0.38f)
            .Window(0, high * 0.62f, 0.38f, k.Trim, 0.16f, 0.24f)
            .At(0.38f, 0, 0, n => n.Window(0, high * 0.62f, 0, k.Trim, 0.16f, 0.24f), 90);
        m.Tree(-0.85f, 0.06f, 0.75f, 0.75f).Boulder(0.85f, 0.06f, 0.75f, 0.16f).Bush(0.6f, 0.06f, 0.95f, 0.8f);
        if (k.Tier >= 3) m.At(0.78f, 0.06f, -0.3f, n => House(n, k, 0.68f, 0.55f, 0.52f, 0.34f, true, null, 1), 90);
        if (k.Tier >= 4) m.Flag(0, high + 1.1f, 0, 0.3f, k.Accent, 0.3f, 0.17f);
    }
}
