/*
 * Gives each known troop or wall defence number an action that adds its figure to the caller's
 * Model. A caller looks the number up in Kinds and runs the action; no figure is built before
 * that. Lone fighters and horsemen mostly go through One and Riding, which fix the pose and leave
 * the clothing to the entry. The engine builders work around their own origin, and the entry turns
 * and scales the result with At. They keep no state between runs, so entries can share one, as 24
 * and 55 share Trebuchet.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The troops by their number, from the militiaman to the thunder battery; the colours of an army grow richer with its rank.</summary>
internal static class Troops
{
    /// <summary>
    /// Entries 1, 7, 8 and 13 vary this dress through with, which changes a copy and leaves this
    /// one as it is. A change here shows in those four unless the entry sets the same property.
    /// </summary>
    static readonly Dress Foot = new(Palette.Royal, Headgear.Helmet, Weapon.Spear) { Shield = Palette.Royal };

    /// <summary>
    /// Numbers run from 1 to 28 and from 52 to 60, so indexing with 29 to 51 throws
    /// KeyNotFoundException. A number written twice would not fail: the later entry silently
    /// replaces the earlier one.
    /// </summary>
    public static IReadOnlyDictionary<int, Action<Model>> Kinds { get; } = new Dictionary<int, Action<Model>>
    {
        [1] = m => One(m, Foot with { Shield = null, Hand = Weapon.Spear, Tunic = Palette.Leaf }),
        [2] = m => m.At(0.05f, 0, -0.05f, n => HandCart(n), -30, 1.05f).Person(-0.32f, 0, 0.2f, new(Palette.Sand, Headgear.Cap), 20, 0.95f),
        [3] = m => m.At(0, 0, 0, n => { HandCart(n); n.Bag(0.05f, 0.5f, 0, 1).Bag(-0.16f, 0.5f, 0.05f, 0.9f); }, -28, 1.2f),
        [4] = m => Riding(m, new(Palette.Leaf, Headgear.Hood, Weapon.Bow), Palette.Oak),
        [5] = m => One(m, new(Palette.Oak, Headgear.Cap, Weapon.Axe)),
        [6] = m => One(m, new(Palette.Leaf, Headgear.Hood, Weapon.Bow)),
        [7] = m => One(m, Foot with { Hand = Weapon.Sword }),
        [8] = m => Riding(m, Foot with { Shield = Palette.Crimson, Tunic = Palette.Crimson }, Palette.Bark),
        [9] = m => m.At(0, 0, 0, n => CityBuildings.Wagon(n, Look.White), -28, 1.15f),
        [10] = m => m.At(0, 0, 0, Ram, -30, 1.1f),
        [11] = m => One(m, new(Palette.Crimson, Headgear.Helmet, Weapon.Bow)),
        [12] = m => m.At(0, 0, 0, CityBuildings.Catapult, -28, 1.25f),
        [13] = m => Riding(m, Foot with { Armour = true, Hand = Weapon.Sword }, Palette.Slate),
        [14] = m => m
            .At(-0.12f, 0, -0.1f, n => CityBuildings.Wagon(n, Look.Cloth(Palette.Amber)), -28, 0.95f)
            .At(0.32f, 0, 0.32f, n => CityBuildings.Horse(n, Look.Solid(Palette.Sand)), -28, 0.9f),
        [15] = m => m.At(0, 0, 0, Ballista, -30, 1.15f),
        [16] = m => m.At(0, 0, 0, n => CityBuildings.Wagon(n, Look.Iron), -28, 1.15f),
        [17] = m => One(m, new(Palette.Crimson, Headgear.Helmet, Weapon.Halberd) { Armour = true }),
        [18] = m => Riding(m, new(Palette.Gold, Headgear.GreatHelm, Weapon.Spear) { Armour = true, Shield = Palette.Gold, Cape = Palette.Crimson }, Palette.Cream),
        [19] = m => One(m, new(Palette.Iron, Headgear.GreatHelm, Weapon.Halberd) { Armour = true, Shield = Palette.Iron }),
        [20] = m => Riding(m, new(Palette.Teal, Headgear.Helmet, Weapon.Spear) { Armour = true, Cape = Palette.Teal }, Palette.Iron),
        [21] = m => One(m, new(Palette.Plum, Headgear.GreatHelm, Weapon.Sword) { Armour = true, Shield = Palette.Plum, Cape = Palette.Plum }),
        [22] = m => m.At(0, 0, 0, n => CityBuildings.Wagon(n, Look.Cloth(Palette.Plum)), -28, 1.15f),
        [23] = m => Riding(m, new(Palette.Amber, Headgear.GreatHelm, Weapon.Halberd) { Armour = true, Cape = Palette.Amber }, Palette.Straw),
        [24] = m => m.At(0, 0, 0, Trebuchet, -28, 1.05f),
        [25] = m => One(m, new(Palette.Gold, Headgear.GreatHelm, Weapon.Spear) { Armour = true, Shield = Palette.Crimson, Cape = Palette.Crimson }),
        [26] = m => m.At(0, 0, 0, n => { CityBuildings.Wagon(n, Look.Cloth(Palette.Crimson)); n.Ball(0, 0.56f, 0, 0.07f, Look.Gold, 1, 10); }, -28, 1.15f),
        [27] = m => Riding(m, new(Palette.Cream, Headgear.Crown, Weapon.Sword) { Armour = true, Shield = Palette.Gold, Cape = Palette.Gold }, Palette.Cream),
        [28] = m => m.At(0, 0, 0, Cannon, -32, 1.2f),
        // Defences of the wall.
        [52] = Caltrops,
        [53] = m => m.Tower(0, 0, 0, 0.27f, 0.58f, Look.Stone, Look.Iron, null).Person(0, 0.68f, 0, new(Palette.Leaf, Headgear.Hood, Weapon.Bow), 8, 0.52f),
        [54] = m => m.Pile(0, 0, 0, 3, 0.9f, 0.13f, -30),
        [55] = m => m.At(0, 0, 0, Trebuchet, -28, 1.05f),
        [56] = m => Cauldron(m, Look.Solid(Palette.Amber, 0.8f)),
        [57] = m => m.At(0, 0, 0, Spikes, -20),
        [58] = m => m.At(0, 0, 0, Cannon, -32).Flame(0.62f, 0.42f, 0.4f, 1.1f),
        [59] = m =>
        {
            // The pairs are radius and height: each pot is widest at 0.21 and closes to radius 0
            // at height 0.38. The flame starts at that same 0.38, so the two must move together.
            foreach (var (x, z) in ((float, float)[])[(-0.26f, 0), (0.26f, 0), (0, 0.3f)])
                m.Turned(x, 0, z, Look.Solid(Palette.Brick), [(0.12f, 0), (0.21f, 0.16f), (0.12f, 0.34f), (0.15f, 0.4f), (0, 0.38f)], 14, false).Flame(x, 0.38f, z, 0.8f);
        },
        [60] = m => { Cauldron(m, Look.Fire); m.Flame(-0.15f, 0.55f, 0, 1.5f).Flame(0.17f, 0.55f, 0, 1.3f); },
    };

    static void One(Model m, Dress d) => m.Person(0.02f, -0.03f, 0, d, 8, 1.2f);

    static void Riding(Model m, Dress d, SKColor hide) => m.Rider(0, -0.02f, 0, d, Look.Solid(hide), -8, 0.92f);

    /// <summary>
    /// The pot's profile climbs the outside to a rim at 0.14 + 0.46 = 0.60, then turns back inward
    /// and down to 0.54. The brew starts at 0.53 with radius 0.36, a little wider than the inner
    /// edge of 0.35, so no gap shows around it. Entry 60 lights its flames at 0.55, on that
    /// surface.
    /// </summary>
    static void Cauldron(Model m, Coat brew)
        => m
            .Turned(0, 0.14f, 0, Look.Iron, [(0.2f, 0), (0.36f, 0.1f), (0.38f, 0.4f), (0.42f, 0.46f), (0.36f, 0.46f), (0.35f, 0.4f)], 20)
            .Turned(0, 0.53f, 0, brew, [(0.36f, 0), (0, 0.03f)], 18)
            .Flame(0, 0, 0.1f, 0.8f)
            .Flame(-0.2f, 0, 0, 0.6f)
            .Flame(0.2f, 0, 0, 0.6f);

    static void HandCart(Model m)
    {
        // The bed has walls on three sides; the end at negative x stays open for the handles. Its
        // top is at 0.22 + 0.06 = 0.28, which is the height the load is set at below.
        m
            .Box(0, 0.22f, 0, 0.62f, 0.06f, 0.44f, Look.Planks)
            .Box(0, 0.26f, 0.21f, 0.62f, 0.2f, 0.04f, Look.Planks)
            .Box(0, 0.26f, -0.21f, 0.62f, 0.2f, 0.04f, Look.Planks)
            .Box(0.3f, 0.26f, 0, 0.04f, 0.2f, 0.44f, Look.Planks);
        foreach (float z in (ReadOnlySpan<float>)[0.27f, -0.27f]) m.Wheel(0.05f, 0, z, 0.2f);
        foreach (float z in (ReadOnlySpan<float>)[0.16f, -0.16f]) m.Bar(new(-0.3f, 0.26f, z), new(-0.62f, 0.34f, z), 0.025f, Look.Wood);
        m.Crate(0.08f, 0.28f, 0, 0.24f, 15).Bag(-0.16f, 0.28f, 0.02f, 1);
    }

    static void Ram(Model m)
    {
        // The posts lean from both sides to z = 0 at height 0.62, under the roof, and the factor
        // 1.1 keeps the wheels just outside their feet.
        foreach (float x in (ReadOnlySpan<float>)[-0.3f, 0.3f])
            foreach (float z in (ReadOnlySpan<float>)[0.24f, -0.24f]) m.Wheel(x, 0, z * 1.1f, 0.13f).Bar(new(x, 0.15f, z), new(x, 0.62f, 0), 0.035f, Look.Wood);
        m
            .At(0, 0.48f, 0, n => n.Gable(0, 0, 0, 0.78f, 0.26f, 0.46f, Look.Planks, Look.Wood, 0.04f, 0.04f))
            .Bar(new(-0.42f, 0.32f, 0), new(0.46f, 0.32f, 0), 0.085f, Look.Wood)
            .Ball(0.5f, 0.22f, 0, 0.11f, Look.Iron, 1, 10)
            .Box(0, 0.12f, 0.2f, 0.8f, 0.06f, 0.06f, Look.Wood)
            .Box(0, 0.12f, -0.2f, 0.8f, 0.06f, 0.06f, Look.Wood);
    }

    static void Ballista(Model m)
    {
        m
            .Box(0, 0.1f, 0, 0.7f, 0.08f, 0.2f, Look.Wood)
            .Wheel(-0.15f, 0, 0.17f, 0.15f)
            .Wheel(-0.15f, 0, -0.17f, 0.15f)
            .Box(0, 0.16f, 0, 0.1f, 0.24f, 0.1f, Look.Wood)
            .Bar(new(-0.4f, 0.42f, 0), new(0.4f, 0.5f, 0), 0.05f, Look.PaleWood);
        // The sign mirrors one arm and its half of the string across z = 0. Both halves end at x =
        // -0.22, so together they form the drawn string behind the bolt.
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
            m
                .Bar(new(0.25f, 0.48f, 0), new(0.18f, 0.54f, 0.42f * s), 0.035f, Look.DarkWood, 0.6f)
                .Bar(new(0.18f, 0.54f, 0.42f * s), new(-0.22f, 0.48f, 0), 0.01f, Look.White, 1, 4);
        m.Bar(new(-0.2f, 0.5f, 0), new(0.52f, 0.57f, 0), 0.02f, Look.Steel);
    }

    static void Trebuchet(Model m)
    {
        foreach (float z in (ReadOnlySpan<float>)[0.2f, -0.2f])
            m
                .Box(0, 0.02f, z, 0.85f, 0.07f, 0.07f, Look.Wood)
                .Bar(new(-0.28f, 0.06f, z), new(0.05f, 0.66f, z), 0.035f, Look.Wood)
                .Bar(new(0.36f, 0.06f, z), new(0.05f, 0.66f, z), 0.035f, Look.Wood);
        // The arm passes x = 0.05 at a height of about 0.69, so it rests on the axle at 0.64. The
        // counterweight's top, 0.24 + 0.26 = 0.5, meets the arm's short end.
        m.Bar(new(0.05f, 0.64f, 0.24f), new(0.05f, 0.64f, -0.24f), 0.035f, Look.Iron)
            .Bar(new(0.32f, 0.5f, 0), new(-0.42f, 1.02f, 0), 0.035f, Look.PaleWood)
            .Box(0.33f, 0.24f, 0, 0.26f, 0.26f, 0.24f, Look.DarkStone).Ball(-0.42f, 0.88f, 0, 0.08f, Look.Rock, 1, 8);
    }

    static void Cannon(Model m)
    {
        // Barrel, muzzle ring and the thin dark disc for the bore follow nearly one slope, so
        // shift them together. Entry 58 places its flame outside the turn of -32 degrees, at x
        // 0.62 and z 0.4, in line with the turned barrel; a new angle there needs a new flame
        // position.
        m
            .Bar(new(-0.25f, 0.34f, 0), new(0.4f, 0.52f, 0), 0.17f, Look.Solid(Palette.Amber, 0.8f), 0.8f, 16)
            .Bar(new(0.36f, 0.51f, 0), new(0.46f, 0.54f, 0), 0.17f, Look.Gold, 1, 16)
            .Bar(new(0.46f, 0.54f, 0), new(0.465f, 0.542f, 0), 0.09f, Look.Hollow, 1, 12)
            .Ball(-0.3f, 0.22f, 0, 0.12f, Look.Gold);
        foreach (float z in (ReadOnlySpan<float>)[0.2f, -0.2f]) m.Wheel(0, 0, z, 0.25f);
        m.Box(-0.3f, 0.12f, 0, 0.5f, 0.08f, 0.26f, Look.Wood).Ball(0.5f, 0, 0.3f, 0.08f, Look.Iron).Ball(0.36f, 0, 0.42f, 0.08f, Look.Iron);
    }

    static void Caltrops(Model m)
    {
        var dice = new Dice(3);
        for (int i = 0; i < 6; i++)
        {
            // Three columns by two rows, with integer division choosing the row: i = 4 gives x =
            // 0, y = 0.12 and z = 0.21.
            var at = new Vector3(-0.36f + i % 3 * 0.36f, 0.12f + 0.03f * (i % 2), -0.15f + i / 3 * 0.36f);
            // The first spike takes a fixed 1.4 upward, so it points up whatever the dice give;
            // the other three mostly point down or sideways. Normalizing before the factor 0.2
            // makes them equally long. An extra draw here would shift the ones after it.
            for (int k = 0; k < 4; k++)
                m.Bar(at, at + Vector3.Normalize(new(dice.Between(-1, 1), k == 0 ? 1.4f : dice.Between(-0.7f, 0.2f), dice.Between(-1, 1))) * 0.2f, 0.03f, Look.Iron, 0.1f, 6);
        }
    }

    static void Spikes(Model m)
    {
        m.Bar(new(-0.5f, 0.2f, 0), new(0.5f, 0.2f, 0), 0.05f, Look.Wood);
        // The factor i % 2 * 2 - 1 is -1 for even i and 1 for odd, so neighbouring stakes lean
        // opposite ways and cross: stake 0 runs from z = 0.22 to -0.26, stake 1 from -0.22 to
        // 0.26.
        for (int i = 0; i < 6; i++)
            m.Bar(new(-0.42f + i * 0.17f, 0.02f, -0.22f * (i % 2 * 2 - 1)), new(-0.42f + i * 0.17f, 0.72f, 0.26f * (i % 2 * 2 - 1)), 0.04f, Look.PaleWood, 0.1f, 7);
    }
}
