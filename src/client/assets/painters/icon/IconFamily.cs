using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Icons: small models for things that can be held, flat glyphs for the rest.</summary>
internal static partial class IconFamily
{
    static readonly Shot Small = new(96, 96, new(48, 68)) { Zoom = 1, Line = 2.2f, Shadow = 0.35f };

    public static void Enter(PaintingBook book)
    {
        foreach (var (name, make) in (((string, Action<Model>)[])
        [
            ("resource_Gold_icon", Coins), ("resource_Food_icon", Food), ("resource_Wood_icon", Wood),
            ("resource_Stone_icon", StoneBlocks), ("resource_Ore_icon", Ore), ("resource_Steel_icon", Ingots), ("resource_icon_gems", Gems),
        ])) book.Solid(name, Small, make);
        foreach (var (index, make) in (((int, Action<Model>)[])[(0, Coins), (1, Food), (2, Wood), (3, StoneBlocks), (4, Ore), (7, Ingots)])) book.Solid("icon_rec" + index, Small, make);
    }

    internal static void Coins(Model m)
    {
        Stack(-0.2f, -0.15f, 6);
        Stack(0.22f, -0.22f, 4);
        Stack(0.08f, 0.24f, 3);
        m.At(System.Numerics.Matrix4x4.CreateRotationX(1.15f) * System.Numerics.Matrix4x4.CreateRotationY(0.8f) * System.Numerics.Matrix4x4.CreateTranslation(-0.22f, 0.14f, 0.36f), n => n.Turned(0, 0, 0, Look.Gold, [(0, 0), (0.17f, 0), (0.17f, 0.05f), (0.13f, 0.05f), (0.13f, 0.035f), (0, 0.035f)], 18));
        void Stack(float x, float z, int count)
        {
            for (int i = 0; i < count; i++) m.Turned(x + 0.02f * (i % 3 - 1), i * 0.075f, z + 0.015f * (i % 2), Look.Gold, [(0.165f, 0), (0.175f, 0.015f), (0.175f, 0.055f), (0.165f, 0.07f), (0.125f, 0.07f), (0.125f, 0.058f), (0, 0.058f)], 18);
        }
    }

    internal static void Food(Model m)
    {
        var ear = new Coat(Palette.Mix(Palette.Gold), Grain.Thatch, 0.4f);
        for (int i = 0; i < 9; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 8);
            float r = i == 8 ? 0 : 1;
            System.Numerics.Vector3 waist = new(c * 0.07f * r, 0.3f, s * 0.07f * r), top = new(c * 0.24f * r, 0.62f + 0.03f * (i % 3), s * 0.24f * r);
            m.Bar(new(c * 0.17f * r, 0, s * 0.17f * r), waist, 0.035f, Look.Hay, 1, 6).Bar(waist, top, 0.032f, Look.Hay, 1, 6);
            var up = System.Numerics.Vector3.Normalize(top - waist);
            for (int k = 0; k < 4; k++) m.Ball(top.X + up.X * k * 0.055f, top.Y + up.Y * k * 0.055f - 0.05f, top.Z + up.Z * k * 0.055f, 0.058f - k * 0.008f, ear, 1.1f, 7);
        }
        m.Turned(0, 0.26f, 0, Look.Cloth(Palette.Crimson), [(0.12f, 0), (0.125f, 0.03f), (0.12f, 0.08f)], 12);
    }

    internal static void Wood(Model m) => m.Pile(0, 0, 0, 3, 0.72f, 0.125f, -20);

    internal static void StoneBlocks(Model m)
    {
        var stone = Look.Solid(Palette.Shade(Palette.Stone, 0.25f)) with { Grain = Grain.Rock };
        m.Box(-0.2f, 0, 0.12f, 0.36f, 0.3f, 0.5f, stone).Box(0.22f, 0, -0.05f, 0.36f, 0.3f, 0.5f, stone.Tint(0.95f)).Box(0.02f, 0.3f, 0.03f, 0.42f, 0.28f, 0.4f, stone.Tint(1.04f));
    }

    internal static void Ore(Model m)
    {
        var rock = new Coat(Palette.Mix(Palette.Shade(Palette.Slate, 0.1f)), Grain.Rock);
        m.Boulder(-0.12f, 0.04f, 0, 0.3f, rock).Boulder(0.25f, 0, -0.1f, 0.2f, rock).Boulder(0.12f, 0, 0.3f, 0.16f, rock);
        foreach (var (x, y, z) in ((float, float, float)[])[(0.02f, 0.24f, 0.16f), (-0.2f, 0.2f, 0.2f), (0.12f, 0.1f, 0.24f), (-0.05f, 0.34f, 0.02f), (0.3f, 0.12f, 0.04f)]) m.Ball(x, y, z, 0.055f, Look.Solid(Palette.Amber, 0.9f), 1, 6);
    }

    internal static void Ingots(Model m)
    {
        Bar(-0.18f, 0, 0.1f);
        Bar(0.18f, 0, 0.1f);
        Bar(0, 0.2f, 0.1f);
        void Bar(float x, float y, float z) => m.Box(x, y, z, 0.32f, 0.19f, 0.72f, Look.Steel, null, 0.72f);
    }

    internal static void Gems(Model m)
    {
        Crystal(0, 0.05f, 0.24f, 0.72f, Palette.Sky);
        Crystal(-0.27f, 0.12f, 0.15f, 0.46f, Palette.Sky);
        Crystal(0.24f, 0.08f, 0.17f, 0.52f, Palette.Plum);
        void Crystal(float x, float z, float radius, float high, SKColor color)
            => m.Turned(x, 0, z, Look.Solid(Palette.Shade(color, 0.1f), 1.2f), [(radius * 0.55f, 0), (radius, high * 0.35f), (radius * 0.8f, high * 0.68f), (0, high)], 6);
    }
}
