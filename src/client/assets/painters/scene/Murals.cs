/*
 * Paints the faint pictures that lie behind the writing of a screen. Enter puts a recipe for each
 * into the book through Add; when it is painted, the recipe fills a new Model with one of the
 * scene methods, renders it, lays it over the sky and hills from Land and fades the whole towards
 * the edges. The scenes share the groups Drill, Folk and Grove, which set figures and plants
 * around what the caller has built. No state is kept here between paintings.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>
/// The place that a screen is about, painted on the boards of its lower half: faint enough to be written on. "mural_13" shows a barracks,
/// "mural_0" the castle on its hill.
/// </summary>
internal static class Murals
{
    public const float Wide = 640, High = 460;
    const float Horizon = 190;

    public static void Enter(PaintingBook book)
    {
        // Type and kind are new variables in each round, so a recipe that is painted later still
        // has its own pair. The two lists may not share a type, or two murals would get one name.
        foreach (var (type, kind) in CityBuildings.Kinds.Concat(FieldBuildings.Kinds)) Add(book, "mural_" + type, 1.9f, m => Building(m, type, kind));
        Add(book, "mural_0", 2.5f, m => { m.At(0, 0, 0, n => Castles.Build(n, 5, 1), 0, 0.8f); Folk(m, 2.4f); });
        Add(book, "mural_19", 3,
            m =>
            {
                m.At(0, 0, 0, n => WallPainter.Sample(n, 4), 45);
                foreach (float x in (ReadOnlySpan<float>)[-2.4f, 2.4f]) m.At(x, 0, -x, n => WallPainter.Sample(n, 4, false), 45);
                Drill(m);
            });
        Add(book, "mural_wild", 2.6f, Wild);
        Add(book, "mural_site", 2.1f, Site);
        Add(book, "mural_game", 2.1f, FortuneTent.Build);
    }

    static void Building(Model m, int type, CityBuildings.Kind kind)
    {
        kind.Build(m, new(4, kind.Accent));
        if (type == Constant.Building.BARRACKS) Drill(m); else Folk(m, 1.5f);
        Grove(m, type);
    }

    /// <summary>Two ranks on the drill ground, and an archer before his target.</summary>
    internal static void Drill(Model m)
    {
        // The remainder gives the place in the rank and the whole division the rank: i = 5 stands
        // at x = -1.7 + 0.5 = -1.2 and z = 1.75 + 0.55 = 2.3, among the crimson swords.
        for (int i = 0; i < 8; i++)
            m.Person(-1.7f + i % 4 * 0.5f, 0, 1.75f + i / 4 * 0.55f, new(i / 4 == 0 ? Palette.Royal : Palette.Crimson, Headgear.Helmet, i / 4 == 0 ? Weapon.Spear : Weapon.Sword)
                { Shield = Palette.Royal }, 60, 0.82f);
        m.Person(0.7f, 0, 2.3f, new(Palette.Gold, Headgear.GreatHelm, Weapon.Sword) { Armour = true, Cape = Palette.Crimson }, -110, 0.9f);
        m.Person(1.9f, 0, 1.1f, new(Palette.Leaf, Headgear.Hood, Weapon.Bow), 150, 0.82f);
    }

    /// <summary>
    /// The distance keeps people clear of what stands in the middle: the first two move forward in
    /// z, the guard and the crate sideways in x. With 1.5 the guard stands at x = 1.8, with 2.4 at
    /// 2.7.
    /// </summary>
    internal static void Folk(Model m, float away)
    {
        m
            .Person(-0.5f, 0, away + 0.3f, new(Palette.Amber, Headgear.Hair), 60, 0.8f)
            .Person(0.1f, 0, away + 0.45f, new(Palette.Leaf, Headgear.Hood), -130, 0.8f)
            .Person(away + 0.3f, 0, 0.4f, new(Palette.Royal, Headgear.Helmet, Weapon.Spear), 30, 0.8f);
        m.Crate(away + 0.2f, 0, -0.4f, 0.26f, 20).Pile(-1.2f, 0, away + 0.2f, 2, 0.6f, 0.08f, 30);
    }

    internal static void Grove(Model m, int seed)
    {
        var dice = new Dice(seed + 3);
        // No place stays empty: a draw below 0.55 gives a leaf tree, any other a fir. A tree takes
        // two more draws and a fir one, so a place put in or left out also changes the ones after
        // it.
        foreach (var (x, z) in ((float, float)[])[
            (-2.1f, -1.5f), (-2.6f, -0.4f), (-1.2f, -2.2f), (-3, 0.6f), (0.2f, -2.5f),
            (1.3f, -2.4f), (2.5f, -1.5f), (2.9f, -0.5f), (-3.4f, 1.7f), (3.3f, -2)])
            if (dice.Next() < 0.55f) m.Tree(x, 0, z, dice.Between(1.6f, 2.3f), dice.Next() < 0.5f ? Look.Leaf : Look.LightLeaf); else m.Fir(x, 0, z, dice.Between(1.7f, 2.4f));
        m.Bush(-2, 0, 1.6f, 1.7f).Bush(2.2f, 0, 1.9f, 1.5f, Look.Leaf).Boulder(2.7f, 0, 0.8f, 0.2f);
    }

    /// <summary>Searchers with a cart before mountains and woods.</summary>
    internal static void Wild(Model m)
    {
        // Each mountain is a pair of rocks: for size 1.5 the second has 0.9 and sits 0.45 to the
        // right and 0.825 up, on the shoulder of the first.
        foreach (var (x, z, size) in ((float, float, float)[])[(-2.3f, -1.6f, 1.5f), (-0.9f, -2.4f, 1.9f), (0.9f, -2.7f, 1.6f), (2.6f, -2.1f, 1.2f)])
            m.Boulder(x, 0, z, size, Look.Rock).Boulder(x + size * 0.3f, size * 0.55f, z - 0.1f, size * 0.6f, Look.Rock);
        Grove(m, 11);
        m.Tent(-1.4f, 0, 0.5f, 1, Look.Cloth(Palette.Cream), 20).Campfire(-0.3f, 0, 0.9f, 1.3f).Pile(1.2f, 0, 0.4f, 3, 0.7f, 0.09f, 50);
        m
            .Person(0.3f, 0, 1.5f, new(Palette.Leaf, Headgear.Hood, Weapon.Staff), 50, 0.85f)
            .Person(-0.8f, 0, 1.6f, new(Palette.Amber, Headgear.Cap, Weapon.Axe), 100, 0.85f)
            .Rider(1.9f, 0, 1.2f, new(Palette.Royal, Headgear.Hood), Look.Wood, -40, 0.9f);
    }

    /// <summary>Masons between scaffolds.</summary>
    internal static void Site(Model m)
    {
        m.Box(0, 0, 0, 2.5f, 0.05f, 2.5f, Look.Soil, Look.Earth);
        m.Box(-0.2f, 0.04f, -0.75f, 1.9f, 1.1f, 0.24f, Look.Stone).Box(-1.05f, 0.04f, 0, 0.24f, 0.75f, 1.6f, Look.Stone).Box(0.85f, 0.04f, -0.2f, 0.24f, 0.5f, 1.3f, Look.Stone);
        WallPainter.Scaffold(m, -0.2f, -0.45f, 1.5f, 1.2f);
        WallPainter.Scaffold(m, 0.1f, 0.5f, 1.1f, 0.7f);
        m.Pile(1.5f, 0, 1.3f, 3, 0.9f, 0.09f, 30).Crate(-1.5f, 0, 1.2f, 0.3f, 15).Boulder(1.9f, 0, 0.4f, 0.2f).Boulder(1.6f, 0, 0.2f, 0.16f);
        m
            .Person(0.2f, 0, 1.5f, new(Palette.Amber, Headgear.Cap, Weapon.Hammer), 120, 0.85f)
            .Person(-0.9f, 0, 1.7f, new(Palette.Leaf, Headgear.Hair, Weapon.Hammer), 30, 0.85f)
            .Person(2, 0, 1, new(Palette.Royal, Headgear.Pointed, Weapon.Staff), 60, 0.85f);
        Grove(m, 7);
    }

    /// <summary>Adds a mural. From its middle to its side it shows so many units of the model.</summary>
    static void Add(PaintingBook book, string name, float half, Action<Model> build) => book.Add(new(name, Wide, High, density =>
    {
        var model = new Model();
        model.Box(0, -0.02f, 0, 30, 0.02f, 30, Look.Grass, Look.Grass);
        build(model);
        using var place = Render.Draw(model, new Shot(Wide, High, new(Wide / 2, 285))
            { View = View.From(45, 24), Zoom = Wide / 4 / half / View.Unit, Shadow = 0.35f, Line = 1.2f }, density);
        using var land = Surfaces.Draw(Wide, High, density, Land);
        return Sheet.Draw(Wide, High, density, c =>
        {
            var all = SKRect.Create(0, 0, Wide, High);
            // Filter and alpha work once, when the layer is put down with land and model already
            // joined; on each image by itself, the alpha would let the hills shine through the
            // building. 155 of 255 leaves about 0.61 of the strength.
            using var dark = SKColorFilter.CreateBlendMode(new(0xffcfc4b4), SKBlendMode.Modulate);
            using var faint = new SKPaint { Color = SKColors.White.WithAlpha(155), ColorFilter = dark };
            c.SaveLayer(faint);
            c.DrawImage(land, all, SKSamplingOptions.Default);
            c.DrawImage(place, all, SKSamplingOptions.Default);
            // The paint has worn off towards the edges.
            using var wear = new SKPaint { BlendMode = SKBlendMode.DstIn };
            // DstIn multiplies the alpha of the layer, so the two rounds work together. Downwards
            // the paint is clear at row 0, full from about row 156 to 414 and 160 of 255 at the
            // foot; across it is clear at both sides and full from about 77 to 563. It has to
            // happen before Restore, so that only the layer is worn.
            foreach (var (to, stops) in ((SKPoint, float[])[])[(new(0, High), [0, 0.34f, 0.9f, 1]), (new(Wide, 0), [0, 0.12f, 0.88f, 1])])
            {
                using var shade = SKShader.CreateLinearGradient(default, to,
                    [SKColors.White.WithAlpha(0), SKColors.White, SKColors.White, SKColors.White.WithAlpha((byte)(to.X == 0 ? 160 : 0))],
                    stops, SKShaderTileMode.Clamp);
                wear.Shader = shade;
                c.DrawRect(all, wear);
            }
            c.Restore();
        });
    }) { Detail = 0.64f });

    internal static Vector3 Land(Vector2 p)
    {
        static Vector3 Rgb(int r, int g, int b) => new Vector3(r, g, b) / 255f;
        var c = Vector3.Lerp(Rgb(0x6a, 0x9c, 0xb8), Rgb(0xe8, 0xd4, 0xa6), Math.Clamp(p.Y / Horizon, 0, 1));
        c = Vector3.Lerp(c, Rgb(0xf6, 0xee, 0xdc), Math.Clamp((Noise.Cloud(p.X * 0.008f, p.Y * 0.022f, 4, 31) - 0.52f) * 4, 0, 0.8f));
        for (int layer = 0; layer < 3; layer++)
        {
            // Later ridges start 24 rows lower and paint over the earlier ones, so the layers must
            // run from far to near. With a noise of 0.5 they lie at rows 124, 148 and 172.
            float ridge = Horizon - 46 + layer * 24 - 40 * Noise.Cloud(p.X * 0.009f + layer * 9, 0, 3, 60 + layer);
            if (p.Y > ridge)
                c = (layer switch
                {
                    0 => Rgb(0x86, 0xa0, 0xa6),
                    1 => Rgb(0x78, 0x9c, 0x74),
                    _ => Rgb(0x70, 0x98, 0x4c)
                }) * (0.92f + 0.16f * Noise.Cloud(p.X * 0.03f, p.Y * 0.06f, 3, 70 + layer));
        }
        return c;
    }
}
