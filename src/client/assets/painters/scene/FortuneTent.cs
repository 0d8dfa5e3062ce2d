using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The witch's tent while the great game is closed: curtains drawn, the boxes chained, and a lock as large as a man.</summary>
internal static class FortuneTent
{
    private const int Sides = 16;
    private const float Radius = 1.15f, Eaves = 1.05f, Top = 2.15f;

    public static void Build(Model m)
    {
        Tent(m);
        m.At(1.95f, 0, 0.1f, Boxes, 45, 0.72f).At(0.1f, 0, 1.95f, Boxes, 45, 0.72f);
        m.At(1.75f, 0, 1.75f, Things.All["lock"], 45, 0.86f);
        m.Campfire(-0.5f, 0, 2.7f, 1.2f).Barrel(2.9f, 0, -0.3f).Bag(2.8f, 0, 0.1f, 1.3f);
        Murals.Grove(m, 5);
    }

    /// <summary>Plum and gold in turn; the two sides that the player sees straight on are the drawn curtains.</summary>
    private static void Tent(Model m)
    {
        var (plum, gold, curtain) = (Look.Cloth(Palette.Plum), Look.Cloth(Palette.Gold), Look.Cloth(Palette.Shade(Palette.Crimson, -0.1f)));
        for (var i = 0; i < Sides; i++)
        {
            var (a, b) = (Rim(i, Radius, 0), Rim(i + 1, Radius, 0));
            var (c, d) = (Rim(i + 1, Radius * 1.06f, Eaves), Rim(i, Radius * 1.06f, Eaves));
            m.Flat(i is 13 or 14 ? curtain : i % 2 == 0 ? plum : gold, a, b, c, d);
            m.Flat(i % 2 == 0 ? plum : gold, Rim(i, Radius * 1.16f, Eaves - 0.06f), Rim(i + 1, Radius * 1.16f, Eaves - 0.06f), new(0, Top, 0));
            m.Flat(i % 2 == 0 ? gold : plum, Rim(i, Radius * 1.16f, Eaves - 0.06f), Rim(i + 0.5f, Radius * 1.18f, Eaves - 0.26f), Rim(i + 1, Radius * 1.16f, Eaves - 0.06f));
        }
        m.Ball(0, Top - 0.04f, 0, 0.09f, Look.Gold).Flag(0, Top, 0, 0.62f, Look.Cloth(Palette.Crimson), 0.55f, 0.3f);
    }

    private static Vector3 Rim(float side, float radius, float high)
    {
        var (s, c) = MathF.SinCos(side * MathF.Tau / Sides);
        return new(c * radius, high, -s * radius);
    }

    /// <summary>The three boxes of the fortune game, with a chain around them.</summary>
    private static void Boxes(Model m)
    {
        m.At(-0.52f, 0, 0, Things.All["chest"]).At(0.52f, 0, 0, Things.All["chest"]).At(0, 0.74f, 0, Things.All["chest"]);
        for (var i = 0; i < 18; i++) m.Ball(-0.95f + 1.9f * i / 17, 0.34f - 0.12f * MathF.Sin(MathF.PI * i / 17), 0.4f, 0.055f, Look.Iron, i % 2 == 0 ? 1 : 0.6f, 6);
    }
}
