/*
 * Paints the wide pictures that head the reports. Enter ties each name to a method that sets out
 * the scene and to a colour for the hour of the day. Add wraps these into a recipe: grass first,
 * then the scene, rendered from the front and laid over a strip of the land that Murals paints,
 * and at last the colour over both. The scene methods only fill the Model they are given, and show
 * the two sides by the shared colours Ours and Theirs.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What a march was like, at the head of its report: a wide picture whose lower quarter lies under the title.</summary>
internal static class ReportScenes
{
    /// <summary>
    /// Row 0 of this picture shows row 94 of Murals.Land, which brings the horizon of that land
    /// from 190 to row 96. Ground is the row for the origin of the scene, so figures stand below
    /// the horizon.
    /// </summary>
    private const float Wide = 640, High = 200, Ground = 132, Above = 94;
    private static readonly SKColor Ours = Palette.Royal, Theirs = Palette.Crimson;

    public static void Enter(PaintingBook book)
    {
        // The colour is multiplied into the finished picture: a warm one for the victory, a dim
        // blue one for the defeat. White changes nothing, so the caravan keeps its own colours.
        Add(book, "Attack_Win", Victory, new(0xfffff0d8));
        Add(book, "Attack_Defeat", Defeat, new(0xff9a94b4));
        Add(book, "scout_win_city", Seen, new(0xfffff4e4));
        Add(book, "scout_lose_barbarian", Caught, new(0xff9098c0));
        Add(book, "transport_scene", Caravan, SKColors.White);
        Add(book, "Gather_roziri", Mine, new(0xfff0dcec));
        Add(book, "Collect_Resource", Harvest, new(0xfffff0d0));
        Add(book, "AvaEventBg", TwoArmies, new(0xffffe8d0));
    }

    /// <summary>The winners stand around their flag and the captured tents.</summary>
    private static void Victory(Model m)
    {
        m.Tent(-3.4f, 0, -0.4f, 1.1f, Look.Cloth(Theirs), 20).Tent(3.3f, 0, -0.7f, 1.1f, Look.Cloth(Theirs), -20);
        m.Flag(0, 0, 0.1f, 1.5f, Look.Cloth(Palette.Gold)).Rider(0.75f, 0, 0.5f, new(Ours, Headgear.GreatHelm, Weapon.Sword)
            { Armour = true, Cape = Theirs }, Look.Solid(Palette.Cream), -40, 1.05f);
        // The further out a man stands, the more he turns to the flag: from 20 to 56 on the left
        // and from 4 to -32 on the right. Odd and even men differ in depth and weapon, so that
        // they don't stand in one line.
        for (var i = 0; i < 5; i++)
        {
            m.Person(-0.7f - i * 0.56f, 0, 0.5f + i % 2 * 0.35f, new(Ours, i % 2 == 0 ? Headgear.Helmet : Headgear.Hair, i % 2 == 0 ? Weapon.Sword : Weapon.Spear)
                { Shield = Ours }, 20 + i * 9, 1.05f);
            m.Person(1.7f + i * 0.52f, 0, 0.4f + i % 2 * 0.4f, new(i % 3 == 0 ? Palette.Leaf : Ours, Headgear.Helmet, i % 2 == 0 ? Weapon.Spear : Weapon.Halberd)
                { Shield = Palette.Gold }, 4 - i * 9, 1.05f);
        }
    }

    /// <summary>A lost battle: what was left behind, and who walks away.</summary>
    private static void Defeat(Model m)
    {
        // Each round leaves a slanting shaft and a shield beside it, tipped over by 1.2 radians,
        // about 69 degrees.
        foreach (var (x, z, turn) in ((float, float, float)[])[(-2.6f, 0.4f, 20), (-1.5f, 0.9f, -30), (1.9f, 0.7f, 35), (3.1f, 0.3f, -15)])
            m.At(x, 0, z, n => n
                .Bar(new(0, 0, 0), new(0.22f, 0.75f, 0), 0.022f, Look.Wood)
                .At(0.35f, 0.06f, 0.1f, s => s.At(Matrix4x4.CreateRotationX(-1.2f), b => b.Buckler(Ours))), turn, 1.1f);
        // The first corner of the cloth is the upper end of the pole, (-0.45, 1.1, 0); move one
        // and the other has to follow.
        m.At(0, 0, 0.3f, n => n
            .Bar(new(0, 0, 0), new(-0.45f, 1.1f, 0), 0.03f, Look.DarkWood)
            .Flat(Look.Cloth(Ours), new(-0.45f, 1.1f, 0), new(-0.28f, 0.7f, 0), new(0.1f, 0.55f, 0.1f), new(0, 0.85f, 0.05f)));
        m.Campfire(-0.9f, 0, 0.2f, 1.2f).Boulder(2.4f, 0, -0.4f, 0.3f).Barrel(1, 0, 0.5f, 1.1f);
        // Step comes out as -1, 1, -1, 1, so neighbours are caught in opposite strides. The turn
        // of -150 shows their backs, and the negative z puts them behind what was left on the
        // field.
        for (var i = 0; i < 4; i++)
            m.Person(-3.4f + i * 0.62f, 0, -1.1f - i % 2 * 0.3f, new(Ours, i % 2 == 0 ? Headgear.Hair : Headgear.Hood, i == 2 ? Weapon.Staff : Weapon.None)
                { Step = i % 2 * 2 - 1 }, -150, 0.9f);
        for (var i = 0; i < 4; i++) m.Person(1 + i * 0.62f, 0, -1.2f + i % 2 * 0.2f, new(Theirs, Headgear.Helmet, Weapon.Axe) { Shield = Theirs }, 20, 0.9f);
    }

    /// <summary>A rider on a hill, and the city that he has found.</summary>
    private static void Seen(Model m)
    {
        m.At(2.1f, 0, -1.2f, n => Castles.Build(n, 3, 2), 0, 0.42f);
        m.Ball(-2, -2.3f, 0.4f, 1.5f, Look.Grass, 0.9f, 30);
        // The heights 0.36 and 0.2 are set by hand to match the hill. If the hill moves or changes
        // its size, they must change with it.
        m.Rider(-1.7f, 0.36f, 0.6f, new(Palette.Leaf, Headgear.Hood), Look.Wood, 10, 1.15f).Person(-2.7f, 0.2f, 0.9f, new(Palette.Leaf, Headgear.Hood, Weapon.Bow), 60, 1.05f);
        m.Bush(-1, 0.1f, 1, 1.8f).Tree(-3.9f, 0, 0, 1.9f).Fir(-0.5f, 0, -0.6f, 1.3f);
    }

    /// <summary>A scout who has been caught among the enemy's tents.</summary>
    private static void Caught(Model m)
    {
        m.Tent(-2.6f, 0, -0.6f, 1.3f, Look.Cloth(Theirs), 20).Tent(2.7f, 0, -0.8f, 1.3f, Look.Cloth(Palette.Bark), -25).Campfire(1.1f, 0, 0.6f, 1.6f);
        m.Person(0, 0, 0.7f, new(Palette.Leaf, Headgear.Hood), 20, 1.1f);
        // The sign of the turn makes the guards look inwards: positive for those on the left of
        // the scout at x = 0, negative for those on the right.
        foreach (var (x, z, turn, hand) in ((float, float, float, Weapon)[])[
            (-0.9f, 0.5f, 80, Weapon.Spear), (-1.6f, 0.9f, 70, Weapon.Torch),
            (0.7f, 0.1f, -40, Weapon.Axe), (1.9f, 0.9f, -60, Weapon.Torch),
            (-0.3f, -0.2f, 20, Weapon.Halberd)])
            m.Person(x, 0, z, new(Theirs, Headgear.Helmet, hand) { Beard = true }, turn, 1.1f);
    }

    private static void Caravan(Model m)
    {
        // The wagons stand at x = -2.7, -0.2 and 2.3, the middle one under cream cloth. The inner
        // function reads the loop variable itself, so the colours are right only while At runs it
        // before i moves on.
        for (var i = 0; i < 3; i++) m.At(-2.7f + i * 2.5f, 0, 0.1f + i % 2 * 0.2f, n => CityBuildings.Wagon(n, Look.Cloth(i == 1 ? Palette.Cream : Ours)), 0, 1.05f);
        m.Rider(-3.9f, 0, 0.8f, new(Ours, Headgear.Helmet, Weapon.Spear) { Shield = Ours }, Look.Wood, -60, 0.95f)
            .Person(-1.4f, 0, 1, new(Palette.Amber, Headgear.Cap, Weapon.Staff), -40, 1);
        m.Person(1.1f, 0, 1.1f, new(Palette.Leaf, Headgear.Hair), -50, 1).Person(3.8f, 0, 0.9f, new(Ours, Headgear.Helmet, Weapon.Spear) { Shield = Ours }, -40, 1);
    }

    private static void Mine(Model m)
    {
        foreach (var (x, z, size) in ((float, float, float)[])[(-3.4f, -1, 1.4f), (-1.8f, -1.6f, 1.5f), (0.2f, -1.9f, 1.6f), (2.1f, -1.6f, 1.4f), (3.6f, -1, 1.2f)])
            m.Boulder(x, 0, z, size, Look.Rock);
        // A crystal is a six-sided column up to 0.75 of its height with a cone of 0.3 on it, so
        // one of 0.9 ends at 0.945. The lean is in degrees and is applied around the foot before
        // the outer At moves the crystal, so the foot stays at x and z.
        foreach (var (x, z, high, lean) in ((float, float, float, float)[])[
            (-1.2f, 0, 0.9f, 12), (-0.9f, 0.2f, 0.6f, -14), (-1.5f, 0.2f, 0.5f, 28),
            (1.5f, -0.1f, 1.05f, -10), (1.85f, 0.1f, 0.65f, -26), (1.2f, 0.15f, 0.55f, 18)])
            m.At(x, 0, z,
                n => n.At(Matrix4x4.CreateRotationZ(lean * MathF.PI / 180),
                    c => c
                        .Column(0, 0, 0, high * 0.17f, high * 0.75f, Look.Solid(Palette.Crimson, 1), 1.15f, 6)
                        .Cone(0, high * 0.75f, 0, high * 0.195f, high * 0.3f, Look.Solid(Palette.Rose, 1), 6)));
        m
            .Person(-0.3f, 0, 0.7f, new(Palette.Amber, Headgear.Cap, Weapon.Hammer), -70, 1.1f)
            .Person(0.6f, 0, 0.7f, new(Palette.Leaf, Headgear.Hair, Weapon.Hammer), 70, 1.1f)
            .Person(2.8f, 0, 0.8f, new(Ours, Headgear.Hood, Weapon.Torch), -30, 1.1f);
        m.At(-2.7f, 0, 0.6f, n => IconFamily.Gems(n), 0, 0.7f).Barrel(3.5f, 0, 0.7f, 1.2f);
    }

    private static void Harvest(Model m)
    {
        // Four bags lie below and three on top: i = 5 gives x = -0.66, a height of 0.22 and z =
        // 0.85, right above the second bag and a little further back.
        for (var i = 0; i < 7; i++) m.Bag(-1 + i % 4 * 0.34f, i / 4 * 0.22f, 0.9f - i / 4 * 0.05f, 1.15f);
        m
            .At(1.7f, 0, 0.2f, n => CityBuildings.Wagon(n, Look.Cloth(Palette.Cream)), 0, 1.1f)
            .Pile(-2.7f, 0, 0.6f, 3, 0.9f, 0.11f, 20)
            .Crate(3.2f, 0, 0.8f, 0.34f, 20)
            .Crate(3.6f, 0, 0.5f, 0.28f, 50);
        m
            .Person(-1.7f, 0, 0.9f, new(Palette.Amber, Headgear.Cap, Weapon.Axe), 40, 1.1f)
            .Person(0.6f, 0, 1, new(Palette.Leaf, Headgear.Hair), -60, 1.1f)
            .Person(2.6f, 0, 1, new(Ours, Headgear.Helmet, Weapon.Spear), 0, 1.1f);
        foreach (var (x, size) in ((float, float)[])[(-3.7f, 1.9f), (-2.6f, 1.5f), (3.1f, 1.6f), (4, 2)]) m.Tree(x, 0, -1.2f, size, Look.LightLeaf);
    }

    /// <summary>Two armies that both want the wonder between them.</summary>
    private static void TwoArmies(Model m)
    {
        m.At(0, 0, -1.2f, n => MapFamily.Wonder(n, Palette.Plum, 2), 0, 1.1f);
        // Side mirrors one army into the other: it is the sign of each x, and it picks the turn of
        // 70 or -70 that makes them face each other. A change to one army thus reaches both.
        foreach (var (side, color, other) in ((int, SKColor, SKColor)[])[(-1, Ours, Palette.Gold), (1, Theirs, Palette.Ink)])
        {
            m.Flag(side * 2.5f, 0, -0.5f, 1.35f, Look.Cloth(color)).Rider(side * 1.2f, 0, 0.6f, new(color, Headgear.GreatHelm, Weapon.Sword)
                { Armour = true, Cape = other }, Look.Solid(side < 0 ? Palette.Cream : Palette.Bark), side < 0 ? 70 : -70, 1.1f);
            for (var i = 0; i < 5; i++)
                m.Person(side * (1.95f + i * 0.5f), 0, 0.7f - i % 2 * 0.4f,
                    new(color, i % 3 == 2 ? Headgear.Hood : Headgear.Helmet, i % 2 == 0 ? Weapon.Spear : Weapon.Halberd) { Shield = other },
                    side < 0 ? 70 : -70, 1.1f);
        }
    }

    private static void Add(PaintingBook book, string name, Action<Model> build, SKColor light) => book.Add(new(name, Wide, High, density =>
    {
        var model = new Model();
        // The grass is moved 12.6 towards the viewer, so that of its 30 only 15 - 12.6 = 2.4 lie
        // behind the origin. Beyond that the painted hills show; what a scene puts further back
        // would stand on no ground.
        model.Box(0, -0.02f, 12.6f, 30, 0.02f, 30, Look.Grass, Look.Grass);
        build(model);
        // The zoom is fixed, unlike that of the murals, so the scenes have to fit the picture:
        // they place their things between -4 and 4 in x.
        using var place = Render.Draw(model, new Shot(Wide, High, new(Wide / 2, Ground))
            { View = View.From(0, 14), Zoom = Wide / 8f / View.Unit, Shadow = 0.4f, Line = 1.3f }, density);
        using var land = Surfaces.Draw(Wide, High, density, point => Murals.Land(point + new Vector2(0, Above)));
        return Sheet.Draw(Wide, High, density, c =>
        {
            var all = SKRect.Create(0, 0, Wide, High);
            using var hour = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(light, SKBlendMode.Modulate) };
            // The layer joins land and model before the colour is applied, so both stand in the
            // same light.
            c.SaveLayer(hour);
            c.DrawImage(land, all, SKSamplingOptions.Default);
            c.DrawImage(place, all, SKSamplingOptions.Default);
            c.Restore();
        });
    }) { Detail = 0.8f });
}
