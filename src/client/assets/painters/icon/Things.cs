/*
 * Turns a name into a small model for an icon: a caller finds an action in All and runs it on a
 * Model, to which the action adds its shapes. Short shapes are chained in the table, larger ones
 * come from methods of this class, and others borrow whole models from IconFamily, CityBuildings
 * and Castles, fitted in with At. Lean does most of the placing: it scales, turns about z, turns
 * about x and then moves, so turning is about the shape's own origin. A positive side tips the top
 * towards -x, and a positive back tips it towards the viewer.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Single things as small models, about one unit wide and high, facing z: what items, rewards and buttons show.</summary>
internal static partial class Things
{
    /// <summary>
    /// Passes on to Look.Solid and adds a default shine, so a call can give a colour alone. Values
    /// in these tables run from 0, for the horses' coats, to 1.6, for the crystals. The default
    /// reaches well beyond one icon: eyes, book covers, boots and painted bands are among the parts
    /// that rely on it, so give a single part its own value instead of changing the 0.2 here.
    /// </summary>
    static Coat Solid(SKColor c, float shine = 0.2f) => Look.Solid(c, shine);

    /// <summary>Lays or leans a thing: degrees about the picture's depth, then about its width, then upright.</summary>
    static Model Lean(this Model m, float side, float back, Action<Model> make, float x = 0, float y = 0, float z = 0, float size = 1)
        => m.At(
            Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationZ(side * MathF.PI / 180) * Matrix4x4.CreateRotationX(back * MathF.PI / 180)
                * Matrix4x4.CreateTranslation(x, y, z),
            make);

    /// <summary>
    /// Built once, when the class is initialised. The pairs from Goods() are copied first and the
    /// entries below are then set by index, so a name found in both tables ends up with the action
    /// written here, without an error. Names are compared exactly, case included, and indexing with
    /// an unknown one throws KeyNotFoundException. Each action runs anew whenever it is called. As
    /// an example of placing, "sword" tilts by 38 degrees about a grip at (0.32, 0.14), which
    /// brings the tip at height 0.99 to about (-0.29, 0.92), so the blade crosses the picture from
    /// lower right to upper left.
    /// </summary>
    public static IReadOnlyDictionary<string, Action<Model>> All { get; } = new Dictionary<string, Action<Model>>(Goods())
    {
        ["sword"] = m => m.Lean(38, 0, Sword, 0.32f, 0.14f),
        ["swords"] = m => m.Lean(38, 0, Sword, 0.33f, 0.14f).Lean(-38, 0, Sword, -0.33f, 0.14f, 0.08f),
        ["shield"] = m => Shield(m, Palette.Royal),
        ["redshield"] = m => Shield(m, Palette.Crimson),
        ["guard"] = m => { m.Lean(38, 0, Sword, 0.36f, 0.1f, -0.05f).Lean(-38, 0, Sword, -0.36f, 0.1f, -0.05f); Shield(m, Palette.Royal); },
        ["bow"] = Bow,
        ["axe"] = m => m.Lean(32, 0,
            n => n.Column(0, 0, 0, 0.045f, 1, Look.DarkWood).Box(0.16f, 0.66f, 0, 0.3f, 0.3f, 0.06f, Look.Steel, null, 0.7f).Box(-0.1f, 0.72f, 0, 0.16f, 0.16f, 0.06f, Look.Steel),
            0.25f, 0.05f),
        ["hammer"] = m => m.Lean(34, 0, n => n
            .Column(0, 0, 0, 0.055f, 0.8f, Look.DarkWood)
            .Box(0, 0.7f, 0, 0.56f, 0.27f, 0.27f, Look.Iron)
            .Box(0.24f, 0.68f, 0, 0.06f, 0.31f, 0.31f, Look.Gold)
            .Box(-0.24f, 0.68f, 0, 0.06f, 0.31f, 0.31f, Look.Gold), 0.25f, 0.05f),
        ["helmet"] = Helmet,
        ["armour"] = m => m
            .Turned(0, 0.12f, 0, Look.Steel, [(0.3f, 0), (0.25f, 0.2f), (0.38f, 0.52f), (0.33f, 0.68f), (0.16f, 0.74f)], 18, false)
            .Turned(0, 0.12f, 0, Look.Gold, [(0.31f, 0), (0.31f, 0.06f)], 18)
            .Ball(-0.38f, 0.55f, 0, 0.16f, Look.Steel, 0.85f)
            .Ball(0.38f, 0.55f, 0, 0.16f, Look.Steel, 0.85f)
            .Box(0, 0.3f, 0.31f, 0.06f, 0.4f, 0.08f, Look.Gold),
        ["boots"] = m =>
        {
            // Makes both boots from the same three parts, so a change to one changes the pair. The
            // toe stands at z 0.14 and the leg at -0.05, which points the boot at the viewer. The
            // gold cuff covers y 0.62 to 0.70, where the leg has a radius of 0.16 to 0.17; at
            // 0.185 the cuff stays just outside it, and a wider leg would swallow it. The legs
            // widen to 0.18 at most, so centres 0.42 apart leave a gap of 0.06 between them.
            foreach (float x in (ReadOnlySpan<float>)[-0.2f, 0.22f])
                m
                    .Turned(x, 0.05f, -0.05f, Solid(Palette.Oak), [(0.13f, 0), (0.14f, 0.4f), (0.18f, 0.7f), (0.14f, 0.7f)], 14, false)
                    .Ball(x, 0, 0.14f, 0.15f, Solid(Palette.Oak), 0.75f)
                    .Turned(x, 0.62f, -0.05f, Look.Gold, [(0.185f, 0), (0.185f, 0.08f)], 14);
        },
        ["glove"] = m =>
        {
            // The cuff narrows upwards to y 0.28, while the palm ball already starts at 0.2, so
            // the two overlap and the wrist shows no gap. The palm is also what hides the lower
            // ends of the fingers and the thumb, so moving or shrinking it means checking where
            // those bars begin.
            m.Turned(0, 0, 0, Look.Steel, [(0.24f, 0), (0.17f, 0.28f)], 14).Ball(0, 0.2f, 0, 0.22f, Solid(Palette.Oak), 0.9f);
            // Fingers start 0.1 apart and end 0.115 apart, which spreads the hand slightly: the
            // roots lie at x -0.15, -0.05, 0.05 and 0.15, the tips at -0.17, -0.055, 0.06 and
            // 0.175. The roots at y 0.5 are still inside the palm ball, so the joins cannot be
            // seen. The tips come 0.02 nearer to the viewer than the roots, which bends the
            // fingers a little forward.
            for (int i = 0; i < 4; i++) m.Bar(new(-0.15f + i * 0.1f, 0.5f, 0.04f), new(-0.17f + i * 0.115f, 0.82f, 0.06f), 0.055f, Solid(Palette.Oak));
            // The thumb leaves the palm on the +x side at 45 degrees, going 0.18 across and 0.18
            // up. It starts below the fingers and ends at y 0.58, well short of their 0.82.
            m.Bar(new(0.18f, 0.4f, 0.04f), new(0.36f, 0.58f, 0.08f), 0.055f, Solid(Palette.Oak));
        },
        ["ring"] = m => Ring(m, 0.3f, 0.4f, Look.Gold, 0.055f).Turned(0, 0.7f, 0, Solid(Palette.Crimson, 1.2f), [(0.07f, 0), (0.16f, 0.12f), (0.1f, 0.22f), (0, 0.24f)], 8),
        ["amulet"] = m => Ring(m, 0.36f, 0.62f, Look.Gold, 0.025f)
            .Turned(0, 0.04f, 0.03f, Solid(Palette.Teal, 1.2f), [(0, 0), (0.16f, 0.13f), (0.12f, 0.27f), (0, 0.3f)], 8)
            .Turned(0, 0.3f, 0.03f, Look.Gold, [(0.09f, 0), (0.05f, 0.06f)], 8),
        ["chest"] = m => Chest(m, false),
        ["armschest"] = m => { Chest(m, false); m.Lean(34, -12, Sword, 0.34f, 0.02f, 0.5f, 0.9f); },
        ["openchest"] = m => Chest(m, true),
        ["gemchest"] = GemChest,
        ["gift"] = m => m
            .Box(0, 0, 0, 0.72f, 0.5f, 0.62f, Solid(Palette.Crimson))
            .Box(0, 0.48f, 0, 0.8f, 0.14f, 0.7f, Solid(Palette.Crimson))
            .Box(0, 0, 0, 0.14f, 0.63f, 0.72f, Look.Gold)
            .Ball(-0.14f, 0.6f, 0, 0.13f, Look.Gold, 0.8f)
            .Ball(0.14f, 0.6f, 0, 0.13f, Look.Gold, 0.8f),
        ["sack"] = m => m
            .Turned(0, 0, 0, Look.Sack, [(0.3f, 0), (0.38f, 0.22f), (0.3f, 0.5f), (0.12f, 0.64f), (0.2f, 0.8f), (0, 0.76f)], 16, false)
            .Turned(0, 0.6f, 0, Solid(Palette.Crimson), [(0.14f, 0), (0.14f, 0.07f)], 14)
            .Lean(0, 90, n => n.Turned(0, 0, 0, Look.Gold, [(0.13f, 0), (0.13f, 0.03f), (0, 0.03f)], 16), 0, 0.28f, 0.36f),
        ["crown"] = Crown,
        ["trophy"] = m => m
            .Turned(0, 0, 0, Look.DarkWood, [(0.24f, 0), (0.24f, 0.12f), (0.2f, 0.12f), (0, 0.12f)], 16)
            .Turned(0, 0.12f, 0, Look.Gold, [(0.18f, 0), (0.06f, 0.08f), (0.06f, 0.22f), (0.2f, 0.34f), (0.32f, 0.6f), (0.34f, 0.8f), (0.29f, 0.8f), (0.2f, 0.5f)], 18, false)
            .Lean(0, 0, n => Ring(n, 0.13f, 0, Look.Gold, 0.03f), -0.38f, 0.68f)
            .Lean(0, 0, n => Ring(n, 0.13f, 0, Look.Gold, 0.03f), 0.38f, 0.68f),
        ["medal"] = m => m
            .Lean(14, 0, n => n.Box(0, 0.45f, 0, 0.18f, 0.5f, 0.03f, Look.Cloth(Palette.Royal)))
            .Lean(-14, 0, n => n.Box(0, 0.45f, 0, 0.18f, 0.5f, 0.03f, Look.Cloth(Palette.Crimson)))
            .Lean(0, 90, n => n.Turned(0, 0, 0, Look.Gold, [(0.3f, 0), (0.3f, 0.06f), (0.24f, 0.08f), (0.22f, 0.05f), (0, 0.05f)], 22), 0, 0.32f, 0.02f),
        ["scroll"] = Scroll,
        ["letter"] = m => Letter(m, false),
        ["openletter"] = m => Letter(m, true),
        ["book"] = m => Book(m, Palette.Crimson),
        ["books"] = m => m
            .Box(0, 0, 0, 0.85f, 0.2f, 0.6f, Solid(Palette.Royal))
            .Box(0.03f, 0.03f, 0.02f, 0.82f, 0.14f, 0.6f, Solid(Palette.Cream))
            .Box(-0.03f, 0.2f, 0.02f, 0.72f, 0.18f, 0.55f, Solid(Palette.Crimson))
            .Box(0, 0.23f, 0.04f, 0.7f, 0.12f, 0.55f, Solid(Palette.Cream))
            .At(0.04f, 0.38f, 0, n => n.Box(0, 0, 0, 0.66f, 0.18f, 0.5f, Solid(Palette.Leaf)).Box(0.03f, 0.03f, 0.02f, 0.63f, 0.12f, 0.5f, Solid(Palette.Cream)), 14),
        ["map"] = Map,
        ["compass"] = m => m.Lean(0, 62, n => n
            .Turned(0, 0, 0, Look.Gold, [(0.46f, 0), (0.46f, 0.1f), (0.4f, 0.13f), (0.38f, 0.09f)], 24)
            .Turned(0, 0.09f, 0, Solid(Palette.Cream), [(0.38f, 0), (0, 0)], 24)
            .Flat(Solid(Palette.Crimson), new(-0.06f, 0.12f, 0), new(0.06f, 0.12f, 0), new(0, 0.12f, -0.32f))
            .Flat(Solid(Palette.Royal), new(0.06f, 0.12f, 0), new(-0.06f, 0.12f, 0), new(0, 0.12f, 0.32f)), 0, 0.48f),
        ["hourglass"] = m => Hourglass(m, Palette.Gold),
        ["tinyglass"] = m => m.Column(0, 0, 0, 0.52f, 0.06f, Look.PaleWood).At(0, 0.06f, 0, n => Hourglass(n, Palette.Cream, Look.Wood), 0, 0.5f),
        ["smallglass"] = m => m.Column(0, 0, 0, 0.46f, 0.05f, Look.PaleWood).At(0, 0.05f, 0, n => Hourglass(n, Palette.Crimson, Look.Wood), 0, 0.74f),
        ["silverglass"] = m => Hourglass(m, SKColors.White, Look.Steel, Look.Steel),
        ["goldenglass"] = m => Hourglass(m, Palette.Gold, Look.Gold, Look.Gold),
        ["greatglass"] = m => { m.At(0, 0.1f, 0, Wings, 0, 1.15f); Hourglass(m, Palette.Crimson, Look.Gold, Look.Gold); },
        ["clock"] = m => m
            .Lean(0, 90, n => n
                .Turned(0, 0, 0, Look.Gold, [(0.46f, 0), (0.46f, 0.1f), (0.4f, 0.13f), (0.37f, 0.1f)], 26)
                .Turned(0, 0.1f, 0, Solid(Palette.Cream), [(0.37f, 0), (0, 0)], 26), 0, 0.5f, -0.05f)
            .Bar(new(0, 0.5f, 0.08f), new(0, 0.78f, 0.08f), 0.028f, Solid(Palette.Ink))
            .Bar(new(0, 0.5f, 0.08f), new(0.2f, 0.42f, 0.08f), 0.028f, Solid(Palette.Ink))
            .Ball(0, 0.46f, 0.08f, 0.045f, Look.Gold)
            .Column(0, 0.94f, 0, 0.07f, 0.1f, Look.Gold),
        ["key"] = m => m.Lean(36, 0, n => Ring(n, 0.17f, 0.78f, Look.Gold, 0.05f)
            .Column(0, 0, 0, 0.045f, 0.62f, Look.Gold)
            .Box(0.11f, 0.02f, 0, 0.2f, 0.08f, 0.06f, Look.Gold)
            .Box(0.09f, 0.16f, 0, 0.15f, 0.08f, 0.06f, Look.Gold), 0.3f, 0.05f),
        ["lock"] = m => Lock(m, true),
        ["openlock"] = m => Lock(m, false),
        ["gear"] = m => Gear(m, Look.Steel),
        ["tools"] = m =>
        {
            // Gear is placed at z -0.05 and its rim is 0.16 deep, so its front reaches z 0.11. The
            // hammer added next takes its own depth from that, and a thicker or nearer gear would
            // cover the handle. Iron here also sets the gear apart from the steel hammer head.
            Gear(m, Look.Iron);
            // The z of 0.16 inside the Lean holds the hammer in front of the gear; a turn about z
            // leaves depth as it is. The head is 0.2 deep and so reaches from z 0.06 to 0.26: its
            // back sinks into the rim while its front stands clear. The tilt of 38 degrees about a
            // foot at the lower right carries the head over the gear's upper left.
            m.Lean(38, 0, n => n.Column(0, 0, 0.16f, 0.05f, 0.8f, Look.Wood).Box(0, 0.72f, 0.16f, 0.4f, 0.2f, 0.2f, Look.Steel), 0.32f, 0.04f);
        },
        ["bell"] = m => m
            .Turned(0, 0.1f, 0, Look.Gold, [(0.42f, 0), (0.4f, 0.06f), (0.27f, 0.24f), (0.24f, 0.56f), (0.1f, 0.72f), (0, 0.74f)], 20, false)
            .Ball(0, 0, 0, 0.11f, Look.Iron)
            .Lean(0, 0, n => Ring(n, 0.08f, 0.06f, Look.Gold, 0.03f), 0, 0.82f),
        ["horn"] = m => Horn(m, Solid(Palette.Cream), Look.Gold),
        ["silverhorn"] = m => Horn(m, Look.Steel, Solid(Palette.Royal)),
        ["goldenhorn"] = m => Horn(m, Look.Gold, Solid(Palette.Crimson)),
        ["greathorn"] = m => { m.At(0, 0.1f, 0, Wings, 0, 1.15f); Horn(m, Look.Gold, Solid(Palette.Crimson)); },
        ["potion"] = m => Potion(m, Palette.Crimson),
        ["greenpotion"] = m => Potion(m, Palette.Leaf),
        ["bluepotion"] = m => Potion(m, Palette.Sky),
        ["torch"] = m => m.Column(0, 0, 0, 0.07f, 0.58f, Look.DarkWood, 1.5f).Turned(0, 0.5f, 0, Look.Iron, [(0.14f, 0), (0.17f, 0.14f)], 12).Flame(0, 0.6f, 0, 1.4f),
        ["flag"] = m => Flag(m, Palette.Crimson),
        ["blueflag"] = m => Flag(m, Palette.Royal),
        ["yellowflag"] = m => Flag(m, Palette.Gold),
        ["heart"] = m => Heart(m, Palette.Crimson),
        ["star"] = m => Star(m, Palette.Gold),
        ["bluestar"] = m => Star(m, Palette.Sky),
        ["bolt"] = Bolt,
        ["clover"] = m =>
        {
            // Two nested Leans are needed because a Lean moves its shape after turning it. The
            // inner one shrinks the heart to 0.46 and shifts it 0.02 from the pivot; the outer one
            // turns that shift along with the heart and then puts the pivot at y 0.56. In a single
            // Lean the 0.02 would go the same way for all four leaves instead of outwards. The
            // angles are 45, 135, 225 and 315 degrees; for i = 0 the heart's origin lands at about
            // (-0.014, 0.574).
            for (int i = 0; i < 4; i++) m.Lean(i * 90 + 45, 0, n => n.Lean(0, 0, q => Heart(q, Palette.Leaf), 0, 0.02f, 0, 0.46f), 0, 0.56f);
            // The stalk begins at y 0.52, just under the pivot of the leaves, and at z -0.02, so
            // its upper end passes behind them. It bends away to x 0.16 at the foot, where it
            // comes level with z 0.
            m.Bar(new(0, 0.52f, -0.02f), new(0.16f, 0.05f, 0), 0.03f, Look.Leaf);
        },
        ["gem"] = m => Gem(m, Palette.Sky),
        ["redgem"] = m => Gem(m, Palette.Crimson),
        ["greengem"] = m => Gem(m, Palette.Leaf),
        ["whitegem"] = m => Gem(m, Palette.Cream),
        ["violetgem"] = m => Gem(m, Palette.Plum),
        ["ruby"] = m => IconFamily.Ruby(m),
        ["coin"] = m => m
            .Lean(0, 78, n => n.Turned(0, 0, 0, Look.Gold, [(0.42f, 0), (0.44f, 0.04f), (0.42f, 0.1f), (0.34f, 0.1f), (0.32f, 0.06f), (0, 0.06f)], 26), 0, 0.5f, -0.05f)
            .Lean(0, -12, n => n.Lean(0, 0, Crown, 0, 0, 0, 0.4f), 0, 0.36f, 0.02f),
        ["coins"] = m => m.At(0, 0, 0, IconFamily.Coins, 20, 1.1f),
        ["wheat"] = m => m.At(0, 0, 0, IconFamily.Food, 20, 1.2f),
        ["logs"] = m => m.At(0, 0, 0, IconFamily.Wood, 0, 1.1f),
        ["stones"] = m => m.At(0, 0, 0, IconFamily.StoneBlocks, 0, 1.1f),
        ["ore"] = m => m.At(0, 0, 0, IconFamily.Ore, 0, 1.2f),
        ["ingots"] = m => m.At(0, 0, 0, IconFamily.Ingots, 0, 1.15f),
        ["skull"] = Skull,
        ["skullstaff"] = m => m.Column(0, 0, 0, 0.02f, 0.74f, Look.DarkWood).Column(0, 0.68f, 0, 0.035f, 0.04f, Look.Gold).At(0, 0.7f, 0, Skull, 0, 0.28f),
        ["person"] = m => m.Person(0, -0.08f, 0, new(Palette.Royal, Headgear.Hair), 0, 1.35f),
        ["people"] = m => m
            .Person(-0.26f, 0, -0.2f, new(Palette.Leaf, Headgear.Hair) { Hair = Palette.Amber }, 10, 1.05f)
            .Person(0.28f, 0, -0.2f, new(Palette.Crimson, Headgear.Cap), -10, 1.05f)
            .Person(0, -0.06f, 0.15f, new(Palette.Royal, Headgear.Hair), 0, 1.12f),
        ["knight"] = m => m.Person(0.02f, -0.05f, 0, new(Palette.Crimson, Headgear.GreatHelm, Weapon.Sword) { Armour = true, Shield = Palette.Crimson }, 0, 1.1f),
        ["soldier"] = m => m.Person(0.02f, -0.03f, 0, new(Palette.Royal, Headgear.Helmet, Weapon.Spear) { Shield = Palette.Royal }, 0, 1.08f),
        ["worker"] = m => m.Person(0.05f, -0.03f, 0, new(Palette.Amber, Headgear.Cap, Weapon.Hammer), 0, 1.25f),
        ["scout"] = m => m.Person(0.05f, -0.03f, 0, new(Palette.Leaf, Headgear.Hood, Weapon.Staff), 0, 1.2f),
        ["rider"] = m => m.Rider(0, 0, 0, new(Palette.Royal, Headgear.Helmet, Weapon.Spear) { Shield = Palette.Royal }, Solid(Palette.Oak, 0), -14, 1.05f),
        ["horse"] = m => m.At(0, 0, 0, n => CityBuildings.Horse(n, Solid(Palette.Oak, 0)), -155, 1.45f),
        ["cart"] = m => m.At(0, 0, 0, n => CityBuildings.Wagon(n, Look.White), -25, 1.1f),
        ["catapult"] = m => m.At(0, 0, 0, CityBuildings.Catapult, -25, 1.25f),
        ["tent"] = m => m.Tent(0, 0, 0, 0.95f, Look.Cloth(Palette.Crimson), -60).Flag(-0.05f, 0.6f, 0, 0.4f, Look.Cloth(Palette.Gold), 0.25f, 0.16f),
        ["tower"] = m => m.Tower(0, 0, 0, 0.27f, 0.72f, Look.Stone, Look.Gold, Look.Tiles(Palette.Royal), 0.42f),
        ["house"] = m => m.At(0, 0, 0, n => CityBuildings.House(n, new(2, Palette.Brick), 0.78f, 0.62f, 0.48f, 0.42f, true, null, 1), -35),
        ["castle"] = m => m.At(0, 0, 0, n => Castles.Build(n, 3, 1), -40, 0.26f),
        ["globe"] = m => m
            .Turned(0, 0, 0, Look.DarkWood, [(0.26f, 0), (0.2f, 0.06f), (0.05f, 0.1f), (0.05f, 0.2f)], 16)
            .Ball(0, 0.17f, 0, 0.36f, Solid(Palette.Sky, 0.9f), 1, 22)
            .Ball(-0.1f, 0.5f, 0.16f, 0.2f, Look.LightLeaf, 0.9f, 12)
            .Ball(0.16f, 0.28f, 0.2f, 0.15f, Look.LightLeaf, 0.9f, 12)
            .Lean(20, 0, n => Ring(n, 0.42f, 0, Look.Gold, 0.03f), 0, 0.53f),
        ["glass"] = m => m.Lean(38, 0, n => Ring(n, 0.27f, 0.66f, Look.Gold, 0.05f)
            .Column(0, -0.05f, 0, 0.06f, 0.44f, Look.DarkWood)
            .Lean(0, 90, q => q.Turned(0, 0, 0, Solid(Palette.Shade(Palette.Sky, 0.45f), 1), [(0.26f, 0), (0.2f, 0.05f), (0, 0.07f)], 18, false), 0, 0.66f, -0.03f), 0.3f, 0.08f),
        ["telescope"] = m => m
            .Bar(new(-0.36f, 0.28f, 0), new(-0.05f, 0.5f, 0), 0.1f, Look.Gold)
            .Bar(new(-0.05f, 0.5f, 0), new(0.22f, 0.69f, 0), 0.135f, Solid(Palette.Crimson))
            .Bar(new(0.2f, 0.67f, 0), new(0.42f, 0.83f, 0), 0.17f, Look.Gold)
            .Bar(new(0, 0.5f, -0.02f), new(-0.2f, 0, 0.1f), 0.03f, Look.Wood)
            .Bar(new(0, 0.5f, -0.02f), new(0.22f, 0, 0.1f), 0.03f, Look.Wood),
        ["quill"] = m => m.Turned(0.1f, 0, 0, Solid(Palette.Royal, 0.8f), [(0.25f, 0), (0.24f, 0.2f), (0.12f, 0.3f), (0.14f, 0.36f), (0, 0.34f)], 14).Lean(34, 0, n => n
            .Column(0, 0, 0, 0.02f, 0.85f, Look.White)
            .Flat(Look.White, new(0, 0.3f, 0.01f), new(0.13f, 0.5f, 0.01f), new(0.08f, 0.85f, 0.01f), new(0, 0.95f, 0.01f))
            .Flat(Look.White, new(0, 0.95f, 0.01f), new(-0.09f, 0.8f, 0.01f), new(-0.13f, 0.5f, 0.01f), new(0, 0.3f, 0.01f)), 0.1f, 0.2f),
        ["anvil"] = m => m.At(0, 0, 0, CityBuildings.Anvil, -20, 1.5f),
        ["dice"] = m => m.At(-0.12f, 0, 0, n => Die(n, 0.46f), 20).At(0.3f, 0, 0.2f, n => Die(n, 0.32f), -30),
        ["wheel"] = Fortune,
        ["bubble"] = m => Bubble(m, Palette.Cream),
        ["cards"] = m =>
        {
            // Fans three cards about their lower ends. For i = -1 the angle is 17 and x is -0.16,
            // so the left card tips left, and i = 1 mirrors it. The middle card is crimson and
            // stands at z 0.08, clear of its neighbours, as a card is 0.03 thick. The gem at z
            // 0.03 lies before its card's front at 0.015. The lambda reads the loop's own i, so it
            // has to run before the loop moves on: run later, it would find i at 2 and make all
            // three cards cream.
            for (int i = -1; i <= 1; i++)
                m.Lean(-i * 17, 0,
                    n => n.Box(0, 0.12f, 0, 0.46f, 0.7f, 0.03f, Solid(i == 0 ? Palette.Crimson : Palette.Cream)).Lean(0, 0, q => Gem(q, Palette.Gold), 0, 0.3f, 0.03f, 0.3f),
                    i * 0.16f, 0, i == 0 ? 0.08f : 0);
        },
        ["fire"] = m => m.Flame(0, 0, 0, 2.6f).Flame(-0.2f, 0, 0.05f, 1.6f).Flame(0.22f, 0, 0.05f, 1.5f),
        ["egg"] = m => m
            .Turned(0, 0, 0, Solid(Palette.Plum, 0.6f), [(0.16f, 0), (0.33f, 0.2f), (0.34f, 0.42f), (0.2f, 0.74f), (0, 0.86f)], 20, false)
            .Ball(-0.14f, 0.4f, 0.25f, 0.07f, Look.Gold)
            .Ball(0.12f, 0.22f, 0.27f, 0.06f, Look.Gold)
            .Ball(0.08f, 0.58f, 0.18f, 0.055f, Look.Gold),
        ["wings"] = Wings,
        ["spade"] = m => m.Lean(30, 0,
            n => n.Column(0, 0.3f, 0, 0.045f, 0.62f, Look.Wood).Box(0, 0.9f, 0, 0.24f, 0.07f, 0.07f, Look.Wood).Box(0, 0, 0, 0.34f, 0.36f, 0.05f, Look.Steel, null, 1.05f),
            0.22f, 0.03f),
        ["pick"] = m => m.Lean(32, 0, n => n
            .Column(0, 0, 0, 0.05f, 0.9f, Look.Wood)
            .Bar(new(0, 0.82f, 0), new(0.4f, 0.66f, 0), 0.065f, Look.Steel, 0.2f)
            .Bar(new(0, 0.82f, 0), new(-0.4f, 0.66f, 0), 0.065f, Look.Steel, 0.2f), 0.25f, 0.03f),
        ["seedling"] = m => m
            .Turned(0, 0, 0, Solid(Palette.Brick), [(0.22f, 0), (0.3f, 0.34f), (0.33f, 0.34f), (0.33f, 0.42f), (0, 0.4f)], 16)
            .Bar(new(0, 0.4f, 0), new(0, 0.7f, 0), 0.03f, Look.Leaf)
            .Ball(-0.16f, 0.62f, 0, 0.15f, Look.LightLeaf, 0.7f)
            .Ball(0.16f, 0.68f, 0, 0.15f, Look.LightLeaf, 0.7f),
        ["anchor"] = m => Ring(m, 0.1f, 0.88f, Look.Steel, 0.03f)
            .Column(0, 0.1f, 0, 0.05f, 0.7f, Look.Steel)
            .Box(0, 0.62f, 0, 0.42f, 0.07f, 0.07f, Look.Steel)
            .Bar(new(0, 0.12f, 0), new(0.34f, 0.34f, 0), 0.055f, Look.Steel, 0.5f)
            .Bar(new(0, 0.12f, 0), new(-0.34f, 0.34f, 0), 0.055f, Look.Steel, 0.5f),
        ["dragon"] = m => Beast(m, Palette.Leaf),
        ["lion"] = m => m.Ball(0, 0.08f, -0.1f, 0.42f, Solid(Palette.Amber) with { Grain = Grain.Thatch, Size = 0.5f }, 1, 16)
            .Ball(0, 0.2f, 0.1f, 0.29f, Solid(Palette.Straw), 1, 16).Ball(0, 0.2f, 0.33f, 0.13f, Solid(Palette.Cream), 0.8f)
            .Ball(0, 0.36f, 0.42f, 0.05f, Solid(Palette.Ink), 0.8f).Ball(-0.12f, 0.52f, 0.34f, 0.04f, Solid(Palette.Ink))
            .Ball(0.12f, 0.52f, 0.34f, 0.04f, Solid(Palette.Ink)).Ball(-0.3f, 0.7f, 0, 0.1f, Solid(Palette.Straw))
            .Ball(0.3f, 0.7f, 0, 0.1f, Solid(Palette.Straw)),
    };
}
