/*
 * Builds the trade, learning and war buildings of the city out of simple solids added to a Model.
 * A builder lays the Plot first, derives its main height from k.Tier, stacks parts from the ground
 * at 0.06 upwards, and then adds extras behind tier checks. Parts share no fields: they line up
 * only because neighbouring lines repeat the same offsets, so a changed height or depth must be
 * carried through the lines after it. Columns, Dome, Ring, Anvil, Catapult, Horse and Wagon are
 * reusable pieces, and House, Rack and Swords come from the same partial class. Height is y, and
 * the detail faces +x and +z, the two sides that are seen.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

internal static partial class CityBuildings
{
    static void Embassy(Model m, Look k)
    {
        Plot(m, k);
        // Only the wall and columns stretch with the tier: 0.78 at tier 1, 0.9 at tier 3. What
        // lies above is written as an offset plus high, so the slab at 0.28 + high, 0.12 thick,
        // ends exactly where the roof starts at 0.4 + high.
        float high = 0.72f + 0.06f * k.Tier;
        m.Box(0, 0.06f, 0, 1.75f, 0.16f, 1.75f, Look.PaleStone).Box(0, 0.2f, 0, 1.55f, 0.1f, 1.55f, Look.PaleStone);
        m.Box(0, 0.28f, -0.1f, 1.2f, high, 1.1f, k.Wall);
        Columns(m, 0.62f, 0.28f, high, 4);
        m.Box(0, 0.28f + high, 0, 1.5f, 0.12f, 1.5f, Look.PaleStone);
        m.Hip(0, 0.4f + high, 0, 1.45f, 0.62f, 1.45f, k.RichRoof, 0.06f);
        // The dome's foot is 0.26 above the foot of the hip roof, so it grows out of the slope
        // instead of standing on the eaves.
        if (k.Tier >= 3) Dome(m, 0, 0.66f + high, 0, 0.38f, k);
        SKColor[] cloths = [Palette.Crimson, Palette.Royal, Palette.Gold, Palette.Leaf];
        // Tier 1 flies two flags and tier 3 all four. The cap of 4 keeps i inside cloths and must
        // follow its length.
        for (int i = 0; i < Math.Min(4, k.Tier + 1); i++)
        {
            var (x, z) = i switch { 0 => (1f, 1f), 1 => (-0.95f, 1f), 2 => (1f, -0.4f), _ => (0.2f, 1.05f) };
            m.Flag(x, 0.06f, z, 0.95f, Look.Cloth(cloths[i]), 0.36f, 0.24f);
        }
        m.Door(0, 0.28f, 0.46f, k.Trim, 0.3f, 0.48f);
    }

    /// <summary>Columns along the two sides that are seen.</summary>
    static void Columns(Model m, float reach, float foot, float high, int count)
    {
        // Spreads a from -reach to reach: with reach 0.62 and count 4 it is -0.62, -0.21, 0.21,
        // 0.62. The count must be 2 or more, since 1 divides zero by zero and gives NaN positions.
        for (int i = 0; i < count; i++)
        {
            float a = reach * (2f * i / (count - 1) - 1);
            Pillar(a, reach);
            // The last step is left out because the first row already has a pillar on the corner
            // (reach, reach). A count of 4 therefore gives 7 pillars.
            if (i < count - 1) Pillar(reach, a);
        }
        // Profile points are pairs of radius and height above the foot. The last one lies at high,
        // so the capital touches whatever the caller lays at foot + high.
        void Pillar(float x, float z) =>
            m.Turned(x, foot, z, Look.Solid(Palette.Cream), [(0.09f, 0), (0.09f, 0.05f), (0.065f, 0.07f), (0.06f, high - 0.09f), (0.1f, high - 0.04f), (0.1f, high)], 12);
    }

    /// <summary>
    /// Stacks a stone collar, a shell and a gold ball, with y as the foot of the collar. The shell
    /// begins 0.16 higher and rises 1.4 times the radius, so a radius of 0.4 ends at y + 0.72. A
    /// caller that passes no colour gets teal.
    /// </summary>
    static void Dome(Model m, float x, float y, float z, float radius, Look k, SKColor? color = null)
    {
        var shell = Look.Solid(color ?? k.Accent.Grain switch { _ => Palette.Teal }, 0.35f);
        m.Column(x, y, z, radius * 0.95f, 0.16f, Look.PaleStone, 1, 16);
        m.Turned(x, y + 0.16f, z, shell, [
            (radius, 0), (radius * 0.96f, radius * 0.35f), (radius * 0.78f, radius * 0.72f),
            (radius * 0.42f, radius), (radius * 0.1f, radius * 1.16f), (0, radius * 1.4f)], 18, false);
        // Starts a little under the tip of the shell, 0.04 at a radius of 0.4, so that no gap
        // shows between them.
        m.Ball(x, y + 0.14f + radius * 1.35f, z, 0.06f, Look.Gold, 1, 8);
    }

    static void Academy(Model m, Look k)
    {
        Plot(m, k);
        float high = 0.82f + 0.06f * k.Tier;
        // A null roof at tier 1 makes House fall back to the plain k.Roof. With two window slots
        // and a door, the door takes the right slot and one front window is left.
        m.At(-0.3f, 0.06f, 0.1f, n => House(n, k, 1.25f, 0.95f, high, 0.5f, true, k.Tier == 1 ? null : k.RichRoof, 2));
        // Height of the round tower's shaft, 1.39 at tier 1. The dome, windows and telescope below
        // are all placed from it.
        float tall = 1.25f + 0.14f * k.Tier;
        m.Turned(0.62f, 0.06f, -0.55f, k.Foot, [(0.46f, 0), (0.42f, 0.2f), (0.4f, tall), (0.47f, tall + 0.06f), (0.47f, tall + 0.14f), (0, tall + 0.14f)], 20);
        // The tower's cap ends at 0.06 + tall + 0.14, so the dome is sunk 0.04 into it.
        Dome(m, 0.62f, tall + 0.16f, -0.55f, 0.4f, k, Palette.Plum);
        for (int i = 0; i < 3; i++)
        {
            // Turns of 15, 53 and 91 degrees round the tower's axis spread the windows over the
            // seen side. The 0.405 in the next line is the distance from that axis and has to
            // follow the shaft's radius of 0.4 to 0.42.
            float turn = 15 + i * 38;
            m.At(0.62f, tall * 0.62f, -0.55f, n => n.Window(0, 0, 0.405f, k.Trim, 0.14f, 0.26f), turn);
        }
        // The telescope looks out of the dome.
        m.Bar(new(0.75f, tall + 0.42f, -0.4f), new(1.02f, tall + 0.72f, -0.12f), 0.055f, Look.Gold, 1.35f);
        m.At(0.75f, 0.06f, 0.75f, n => n
            .Box(0, 0, 0, 0.42f, 0.08f, 0.34f, Look.Solid(Palette.Crimson))
            .Box(0.02f, 0.08f, 0, 0.38f, 0.08f, 0.3f, Look.Solid(Palette.Cream))
            .Box(0, 0.16f, 0.02f, 0.4f, 0.07f, 0.32f, Look.Solid(Palette.Royal)), 20);
        m.Bush(-0.95f, 0.06f, 0.85f, 1.1f).Bush(-0.65f, 0.06f, 0.98f, 0.9f, Look.Leaf);
        // The house ridge lies at 0.06 + high + 0.5, so the pole's foot is hidden 0.06 inside the
        // roof. Change it together with the roof height given to House.
        if (k.Tier >= 4) m.Flag(-0.85f, high + 0.5f, 0.1f, 0.6f, k.Accent);
    }

    static void RallyPoint(Model m, Look k)
    {
        Plot(m, k);
        // An eight-sided platform in two steps; the closing point at radius 0 covers its top at
        // 0.32, and the flag pole starts 0.02 below that.
        m.Turned(0, 0.06f, 0, Look.Stone, [(0.62f, 0), (0.6f, 0.12f), (0.44f, 0.12f), (0.42f, 0.26f), (0, 0.26f)], 8);
        m.Flag(0, 0.3f, 0, 1.45f + 0.12f * k.Tier, k.Accent, 0.95f, 0.55f);
        m.Tent(-0.55f, 0.06f, -0.6f, 0.75f, Look.Cloth(Palette.Cream), 20);
        if (k.Tier >= 2) m.Tent(0.6f, 0.06f, -0.65f, 0.7f, Look.Cloth(Palette.Shade(Palette.Crimson, 0.15f)), -60);
        if (k.Tier >= 3) m.Tent(-0.85f, 0.06f, 0.25f, 0.62f, Look.Cloth(Palette.Shade(Palette.Royal, 0.2f)), 60);
        m.Campfire(0.72f, 0.06f, 0.45f, 1.1f);
        m.Barrel(-0.3f, 0.06f, 0.95f, 0.9f).Crate(-0.6f, 0.06f, 0.9f, 0.24f, 20);
        Rack(m, 1.0f, -0.05f);
        // The two corner towers get no roof because a flame burns over them: they end at 0.06 +
        // 0.45 = 0.51 and the flame starts at 0.65.
        if (k.Tier >= 4)
            foreach (var (x, z) in ((float, float)[])[(1.05f, 1.05f), (-1.05f, 1.05f)]) m.Tower(x, 0.06f, z, 0.1f, 0.45f, Look.Stone, k.Trim, null).Flame(x, 0.65f, z, 0.7f);
    }

    static void Blacksmith(Model m, Look k)
    {
        Plot(m, k);
        float high = 0.8f + 0.06f * k.Tier;
        // The house never looks poorer than tier 2, so even a tier 1 smithy has the timber band
        // that House draws at tiers 2 and 3. Its height still follows the real tier.
        var forge = new Look(Math.Max(k.Tier, 2), Palette.Slate);
        m.At(-0.25f, 0.06f, -0.4f, n => House(n, forge, 1.3f, 0.95f, high, 0.48f, false, forge.RichRoof.Tint(0.9f), 0));
        // The house centre at z -0.4 plus half its depth of 0.95 puts the front wall at 0.075; the
        // hearth arch stands just before it. House is asked for no door and no front windows to
        // keep that wall free.
        m.At(-0.25f, 0.06f, 0.08f, n => n.Arch(0, 0, 0, 0.62f, 0.58f, Look.Stone, Look.Hollow).Flame(0, 0.02f, 0.03f, 1.25f));
        // The chimney is three boxes. The lower one ends at high + 0.41 and the shaft starts at
        // high + 0.3, an overlap that hides the joint, while the cap sits exactly on the shaft's
        // end at high + 0.85.
        m
            .Box(0.72f, 0.06f, -0.55f, 0.5f, high + 0.35f, 0.5f, Look.DarkStone, null, 0.72f)
            .Box(0.72f, high + 0.3f, -0.55f, 0.34f, 0.55f, 0.34f, Look.DarkStone)
            .Box(0.72f, high + 0.85f, -0.55f, 0.42f, 0.08f, 0.42f, Look.Stone, Look.Fire);
        m.At(0.45f, 0.06f, 0.62f, Anvil);
        m.Barrel(0.98f, 0.06f, 0.25f).Box(-0.75f, 0.06f, 0.75f, 0.5f, 0.16f, 0.34f, Look.DarkWood, Look.Solid(new(0x24, 0x20, 0x22)));
        m.Wheel(-0.98f, 0.06f, 0.38f, 0.2f, 60);
        if (k.Tier >= 3) Rack(m, 1.02f, 0.8f);
        if (k.Tier >= 4) m.Banner(-0.72f, high - 0.12f, 0.08f, Look.Cloth(Palette.Amber), 0.18f, 0.4f);
    }

    /// <summary>
    /// Modelled round its own origin with the foot at y 0, so a caller places it through At. The
    /// block ends at 0.2, the waist at 0.3 and the top at 0.41, and the hammer lies just above
    /// that.
    /// </summary>
    internal static void Anvil(Model m)
        => m.Column(0, 0, 0, 0.17f, 0.2f, Look.DarkWood, 0.95f, 12).Box(0, 0.2f, 0, 0.2f, 0.1f, 0.14f, Look.Iron, null, 0.7f).Box(0, 0.3f, 0, 0.42f, 0.11f, 0.17f, Look.Iron)
            .Bar(new(0.2f, 0.36f, 0), new(0.38f, 0.39f, 0), 0.055f, Look.Iron, 0.25f)
            .Bar(new(-0.05f, 0.43f, 0.02f), new(0.1f, 0.62f, 0.1f), 0.022f, Look.Wood)
            .Box(-0.08f, 0.42f, 0, 0.12f, 0.09f, 0.09f, Look.Steel);

    static void Workshop(Model m, Look k)
    {
        Plot(m, k);
        float high = 0.74f + 0.06f * k.Tier;
        m.At(-0.35f, 0.06f, -0.4f, n => House(n, k, 1.35f, 0.95f, high, 0.55f, false, null, 0));
        // Uses the house's x and height but z 0.08, just before the front wall at 0.075. The broad
        // gate and the window replace the front openings that House was told to omit.
        m.At(-0.35f, 0.06f, 0.08f, n => n.Door(0.2f, 0.04f, 0, k.Trim, 0.58f, 0.5f).Window(-0.4f, 0.3f, 0, k.Trim));
        m.At(0.6f, 0.06f, 0.55f, Catapult, -20, 0.95f);
        // Whole-number division makes the pile grow at every second tier: 2 at tier 1, 3 at tiers
        // 2 and 3, 4 at tier 4.
        m.Pile(-0.7f, 0.06f, 0.75f, 2 + k.Tier / 2, 0.55f, 0.075f, 10).Crate(0.9f, 0.06f, -0.5f, 0.28f, 15).Wheel(0.52f, 0.06f, -0.2f, 0.2f, 90);
        // A hoist: post, slanting arm, rope and load. The rope ends at 1.05, just above the crate,
        // which starts at 0.82 and is 0.2 in size, so move the two together.
        if (k.Tier >= 3)
            m.Box(0.9f, 0.06f, -0.85f, 0.08f, 1.4f, 0.08f, Look.Wood)
                .Bar(new(0.9f, 1.42f, -0.85f), new(0.4f, 1.6f, -0.35f), 0.04f, Look.Wood)
                .Bar(new(0.42f, 1.58f, -0.37f), new(0.42f, 1.05f, -0.37f), 0.012f, Look.Sack, 1, 4).Crate(0.42f, 0.82f, -0.37f, 0.2f);
        if (k.Tier >= 5) m.Flag(-0.9f, high + 0.7f, -0.4f, 0.55f, k.Accent);
    }

    /// <summary>A small siege engine.</summary>
    internal static void Catapult(Model m)
    {
        m
            .Box(0, 0.14f, 0.17f, 0.8f, 0.08f, 0.08f, Look.Wood)
            .Box(0, 0.14f, -0.17f, 0.8f, 0.08f, 0.08f, Look.Wood)
            .Box(0.3f, 0.14f, 0, 0.08f, 0.08f, 0.4f, Look.Wood)
            .Box(-0.3f, 0.14f, 0, 0.08f, 0.08f, 0.4f, Look.Wood);
        // One pass for each long side. The factor 0.7 brings the slanted props in from the wheels
        // at 0.25 to 0.175, over the frame beams at 0.17; both props meet at (0.05, 0.56), where
        // the iron axle is laid across.
        foreach (float z in (ReadOnlySpan<float>)[0.25f, -0.25f])
            m.Wheel(0.28f, 0, z, 0.13f).Wheel(-0.28f, 0, z, 0.13f)
                .Bar(new(-0.15f, 0.2f, z * 0.7f), new(0.05f, 0.56f, z * 0.7f), 0.035f, Look.Wood)
                .Bar(new(0.25f, 0.2f, z * 0.7f), new(0.05f, 0.56f, z * 0.7f), 0.035f, Look.Wood);
        m
            .Bar(new(0.05f, 0.54f, 0.2f), new(0.05f, 0.54f, -0.2f), 0.04f, Look.Iron)
            .Bar(new(0.25f, 0.22f, 0), new(-0.35f, 0.72f, 0), 0.035f, Look.PaleWood)
            .Ball(-0.38f, 0.66f, 0, 0.1f, Look.Rock, 1, 8);
    }

    static void Stable(Model m, Look k)
    {
        Plot(m, k);
        float high = 0.72f + 0.05f * k.Tier;
        m.At(-0.15f, 0.06f, -0.5f, n =>
        {
            House(n, k, 1.8f, 0.85f, high, 0.5f, false, null, 0);
            // Stall openings at x -0.58, 0 and 0.58. Their z of 0.43 is just beyond half the house
            // depth, 0.425, so they show on the wall.
            for (int i = 0; i < 3; i++) n.Arch(-0.58f + i * 0.58f, 0.04f, 0.43f, 0.42f, 0.55f, k.Beam);
        });
        // Three runs that share corners form a pen open towards the stable. The horses below have
        // to stay within x -1.05 to 0.55 and z 0.15 to 1.05.
        m.Fence(-1.05f, 0.15f, -1.05f, 1.05f, 0.06f, 0.26f).Fence(-1.05f, 1.05f, 0.55f, 1.05f, 0.06f, 0.26f).Fence(0.55f, 1.05f, 0.55f, 0.15f, 0.06f, 0.26f);
        m.At(-0.35f, 0.06f, 0.6f, n => Horse(n, Look.Solid(Palette.Oak)), 20, 0.95f);
        if (k.Tier >= 3) m.At(0.18f, 0.06f, 0.45f, n => Horse(n, Look.Solid(Palette.Cream)), -60, 0.85f);
        m.Ball(0.88f, 0.0f, 0.45f, 0.24f, Look.Hay, 0.85f).Ball(0.92f, 0.0f, 0.85f, 0.18f, Look.Hay, 0.85f).Barrel(0.98f, 0.06f, 0.05f);
        if (k.Tier >= 4) m.Flag(-0.9f, high + 0.6f, -0.5f, 0.6f, k.Accent);
    }

    /// <summary>
    /// The head points to +x and the hooves stand at y 0. A step of 0 gives a standing horse; other
    /// values swing the legs, and a negative one swaps which pair goes forward.
    /// </summary>
    internal static void Horse(Model m, Coat hide, float step = 0)
    {
        var mane = Look.Solid(Palette.Ink);
        m.Ball(0, 0.2f, 0, 0.13f, hide, 0.95f, 10).Ball(0.14f, 0.21f, 0, 0.125f, hide, 0.95f, 10).Ball(-0.14f, 0.2f, 0, 0.13f, hide, 0.95f, 10);
        // The sign of x * z is equal for legs on a diagonal, so these move together as in a trot.
        // With step 1 the front leg at z 0.06 and the hind leg at z -0.06 reach 0.11 forward, and
        // the other two 0.11 back.
        foreach (var (x, z) in ((float, float)[])[(0.17f, 0.06f), (0.17f, -0.06f), (-0.19f, 0.06f), (-0.19f, -0.06f)])
            m.Bar(new(x, 0.26f, z), new(x + 0.11f * step * MathF.Sign(x * z), 0, z), 0.036f, hide, 0.85f, 6);
        m.Bar(new(0.2f, 0.36f, 0), new(0.34f, 0.58f, 0), 0.075f, hide, 0.8f).Bar(new(0.32f, 0.58f, 0), new(0.5f, 0.5f, 0), 0.06f, hide, 0.7f);
        m.Bar(new(0.15f, 0.44f, 0), new(0.3f, 0.66f, 0), 0.035f, mane, 1).Bar(new(-0.25f, 0.38f, 0), new(-0.36f, 0.14f, 0), 0.035f, mane, 0.4f);
    }

    static void ReliefStation(Model m, Look k)
    {
        Plot(m, k);
        float high = 0.74f + 0.06f * k.Tier;
        m.At(-0.4f, 0.06f, -0.45f, n => House(n, k, 1.2f, 0.9f, high, 0.5f, true, null, 2));
        m.At(0.55f, 0.06f, 0.5f, n => Wagon(n, Look.Cloth(Palette.Cream)), -25);
        m.Bag(-0.7f, 0.06f, 0.6f, 1.2f).Bag(-0.48f, 0.06f, 0.72f, 1.1f).Crate(-0.85f, 0.06f, 0.9f, 0.26f, 20).Barrel(-0.3f, 0.06f, 0.98f, 0.9f);
        // The boards are shifted to opposite sides of the post and hang at different heights, so
        // that they read as two directions.
        m
            .Box(0.85f, 0.06f, -0.6f, 0.07f, 0.95f, 0.07f, Look.Wood)
            .At(0.85f, 0.72f, -0.6f, n => n.Box(0.2f, 0, 0, 0.42f, 0.14f, 0.05f, Look.PaleWood).Box(-0.12f, -0.2f, 0, 0.4f, 0.14f, 0.05f, Look.PaleWood), 30);
        if (k.Tier >= 3) m.Tent(0.55f, 0.06f, -0.55f, 0.7f, Look.Cloth(Palette.Sky), -30);
        if (k.Tier >= 4) m.Flag(-0.9f, high + 0.55f, -0.45f, 0.6f, k.Accent);
    }

    /// <summary>A covered cart.</summary>
    internal static void Wagon(Model m, Coat cover)
    {
        m.Box(0, 0.18f, 0, 0.85f, 0.16f, 0.45f, Look.Planks);
        foreach (float z in (ReadOnlySpan<float>)[0.26f, -0.26f]) m.Wheel(0.27f, 0, z, 0.16f).Wheel(-0.27f, 0, z, 0.16f);
        // The cover is turned as an upright shape and then laid down: -90 degrees about z sends
        // its height along +x. The rotation must come before the translation in the product, or
        // the offset would be rotated too. Its length of 0.76 then runs from x -0.38 to 0.38, and
        // the dips to 0.25 in the profile mark the hoops.
        m.At(Matrix4x4.CreateRotationZ(-MathF.PI / 2) * Matrix4x4.CreateTranslation(-0.38f, 0.3f, 0),
            n => n.Turned(0, 0, 0, cover, [
                (0, 0), (0.27f, 0), (0.27f, 0.25f), (0.25f, 0.27f), (0.27f, 0.29f), (0.27f, 0.5f),
                (0.25f, 0.52f), (0.27f, 0.54f), (0.27f, 0.76f), (0, 0.76f)], 16));
        m.Bar(new(0.42f, 0.2f, 0), new(0.75f, 0.1f, 0), 0.025f, Look.Wood);
    }

    static void Museum(Model m, Look k)
    {
        Plot(m, k);
        float high = 0.75f + 0.07f * k.Tier;
        // Three steps, each 0.14 narrower than the one below. Their top is 0.06 + 3 * 0.08 = 0.3,
        // the height from which the wall, columns and door start.
        for (int i = 0; i < 3; i++) m.Box(0, 0.06f + i * 0.08f, 0, 2f - i * 0.14f, 0.08f, 1.9f - i * 0.14f, Look.PaleStone with { Grain = Grain.Plain });
        m.Box(0, 0.3f, 0, 1.35f, high, 1.2f, Look.PaleStone);
        Columns(m, 0.74f, 0.3f, high, 5);
        m.Box(0, 0.3f + high, 0, 1.72f, 0.13f, 1.72f, Look.PaleStone with { Grain = Grain.Plain });
        m.At(0, 0.43f + high, 0,
            n => n.Gable(0, 0, 0, 1.66f, 0.5f, 1.66f, k.Tier >= 3 ? Look.Tiles(Palette.Teal) : Look.Tiles(Palette.Slate), Look.PaleStone with { Grain = Grain.Plain }, 0.06f),
            0);
        // Sets a gold disc on the gable end towards +x: 0.83 is half the roof's length of 1.66,
        // and the turn of 90 makes the ball's small z offset point outwards.
        m.At(0.83f, 0.55f + high, 0, n => n.At(0, 0, 0, q => q.Ball(0, 0, 0.02f, 0.13f, Look.Gold, 1, 12)), 90);
        m.Arch(0, 0.3f, 0.6f, 0.36f, 0.55f, k.Trim);
        // Starts 0.13 below the ridge at 0.93 + high, so the collar is rooted in the roof.
        if (k.Tier >= 4) Dome(m, 0, 0.8f + high, 0, 0.34f, k, Palette.Gold);
    }

    static void Hospital(Model m, Look k)
    {
        Plot(m, k);
        // Draws the house one tier richer than the building is, kept within 2 to 5: tier 1 looks
        // like 2, and tier 5 stays 5.
        var white = new Look(Math.Clamp(k.Tier + 1, 2, 5), Palette.Rose);
        float high = 0.82f + 0.06f * k.Tier;
        m.At(-0.1f, 0.06f, -0.3f, n => House(n, white, 1.5f, 1.0f, high, 0.55f, true, white.RichRoof, 3));
        // A block with its own small gable, turned by 90 so that the gable end faces +z. Both bars
        // of the cross are centred at height 0.23, and the crossbar is 0.005 deeper so that their
        // faces do not coincide.
        m.At(-0.1f, high + 0.1f, 0f, n => n
            .Box(0, 0, 0, 0.5f, 0.4f, 0.4f, white.Wall)
            .At(0, 0.4f, -0.03f, r => r.Gable(0, 0, 0, 0.5f, 0.26f, 0.5f, white.RichRoof, white.Wall, 0.05f, 0.05f), 90)
            .Box(0, 0.08f, 0.21f, 0.1f, 0.3f, 0.04f, Look.Solid(Palette.Crimson))
            .Box(0, 0.18f, 0.21f, 0.3f, 0.1f, 0.045f, Look.Solid(Palette.Crimson)));
        m
            .Box(0.7f, 0.06f, 0.75f, 0.5f, 0.12f, 0.3f, Look.Wood, Look.White)
            .Bush(-0.85f, 0.06f, 0.75f, 1.1f)
            .Bush(-0.6f, 0.06f, 0.92f, 0.9f, Look.Cloth(Palette.Rose))
            .Barrel(0.25f, 0.06f, 0.9f, 0.8f);
        if (k.Tier >= 3) m.Tent(0.95f, 0.06f, 0.0f, 0.5f, Look.White, 90);
        if (k.Tier >= 5) m.Flag(-0.75f, high + 0.6f, -0.3f, 0.6f, k.Accent);
    }

    static void Technology(Model m, Look k)
    {
        Plot(m, k);
        float tall = 0.85f + 0.1f * k.Tier;
        m.Turned(0, 0.06f, 0, Look.PaleStone, [(1.02f, 0), (1.0f, 0.16f), (0.8f, 0.16f), (0.78f, 0.3f), (0, 0.3f)], 8);
        m.Turned(0, 0.34f, 0, k.Foot, [(0.62f, 0), (0.55f, tall * 0.7f), (0.62f, tall), (0.62f, tall + 0.08f), (0, tall + 0.08f)], 8);
        // Steps of 45 degrees match the eight sides of the shaft; the turns are -22.5, 22.5, 67.5
        // and 112.5, so arches go only round the seen half. They share the shaft's foot at 0.34.
        for (int i = 0; i < 4; i++) m.At(0, 0.34f, 0, n => n.Arch(0, 0.05f, 0.5f, 0.22f, 0.45f, k.Trim, Look.Solid(Palette.Sky, 0.6f)), i * 45 - 22.5f);
        // A globe of rings turns above the tower.
        float top = tall + 0.95f;
        // Lowered by its own radius of 0.24 so that its middle falls on top, the centre of the
        // rings. Its underside then meets the gold stem, which ends at tall + 0.7.
        m.Ball(0, top - 0.24f, 0, 0.24f, Look.Solid(Palette.Sky, 0.9f), 1, 16);
        Ring(m, top, 0.42f, 20, 0);
        Ring(m, top, 0.42f, -35, 60);
        if (k.Tier >= 3) Ring(m, top, 0.5f, 70, 20);
        m.Column(0, tall + 0.4f, 0, 0.12f, 0.3f, Look.Gold, 0.5f, 10);
        m.Crate(0.9f, 0.06f, 0.8f, 0.22f, 20).Bush(-0.92f, 0.06f, 0.88f, 1).Bush(0.95f, 0.06f, -0.88f, 1);
    }

    /// <summary>
    /// Tilts a flat ring about x, turns it about y and lifts it last, so that the centre stays on
    /// the tower's axis. Both angles are in degrees.
    /// </summary>
    static void Ring(Model m, float y, float radius, float tilt, float turn)
        => m.At(Matrix4x4.CreateRotationX(tilt * MathF.PI / 180) * Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(0, y, 0), n =>
        {
            // Twenty straight bars form the circle. The last one ends at index 20, a full turn,
            // and so closes on the first.
            for (int i = 0; i < 20; i++)
            {
                var (s0, c0) = MathF.SinCos(i * MathF.Tau / 20);
                var (s1, c1) = MathF.SinCos((i + 1) * MathF.Tau / 20);
                n.Bar(new(c0 * radius, 0, s0 * radius), new(c1 * radius, 0, s1 * radius), 0.028f, Look.Gold, 1, 6);
            }
        });

    static void WarHall(Model m, Look k)
    {
        Plot(m, k);
        float high = 0.95f + 0.07f * k.Tier;
        // Each layer starts 0.02 inside the one below, here 0.24 against a plinth that ends at
        // 0.26, so no seam opens. The battlements stand on the upper slab's top at 0.36 + high.
        m.Box(0, 0.06f, 0, 1.7f, 0.2f, 1.6f, Look.DarkStone).Box(0, 0.24f, 0, 1.45f, high, 1.35f, Look.Stone, null, 0.93f);
        m.Box(0, 0.22f + high, 0, 1.5f, 0.14f, 1.4f, Look.DarkStone).Teeth(0, 0.36f + high, 0, 1.5f, 1.4f, Look.DarkStone);
        m.Hip(0, 0.36f + high, 0, 1.0f, 0.55f, 0.9f, Look.Tiles(Palette.Iron), 0.04f);
        m
            .Arch(0, 0.24f, 0.62f, 0.42f, 0.62f, k.Trim)
            .Banner(-0.45f, high + 0.1f, 0.64f, Look.Cloth(Palette.Crimson), 0.22f, 0.62f)
            .Banner(0.45f, high + 0.1f, 0.64f, Look.Cloth(Palette.Crimson), 0.22f, 0.62f);
        m.At(0.67f, 0, 0, n => n.Banner(0, high + 0.1f, 0, Look.Cloth(Palette.Crimson), 0.26f, 0.7f), 90);
        m.At(0.85f, 0.06f, 0.95f, Swords);
        // Towers stand on three corners; the fourth, at (-0.75, -0.7), lies behind the hall, away
        // from both seen sides.
        foreach (var (x, z) in ((float, float)[])[(0.75f, 0.7f), (-0.75f, 0.7f), (0.75f, -0.7f)])
            m.Tower(x, 0.06f, z, 0.2f, high + 0.3f, Look.Stone, k.Trim, k.Tier >= 3 ? Look.Tiles(Palette.Crimson) : null, 0.5f);
        if (k.Tier >= 2) m.Flag(0, high + 0.85f, 0, 0.6f, Look.Cloth(Palette.Crimson));
    }
}
