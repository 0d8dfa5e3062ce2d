/*
 * Places scenery around the city and the fields and models it from simple solids. The lists City
 * and Fields pair a position on the ground and a radius with a builder, and one builder may serve
 * many places. Builders work around their own origin and know nothing of the place, so whoever
 * reads a list has to move the model to its position. They keep no state, and the scattered herd
 * comes from a fixed seed.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Larger things of the land around the plots: orchard, pasture, ponds, rocks, a shrine. Nothing can be done with them.</summary>
internal static partial class Landmarks
{
    /// <summary>
    /// At holds the ground position, with its second number running along the depth axis and not
    /// up. Build adds the solids to the model it is given and returns nothing.
    /// </summary>
    internal sealed record Place(Vector2 At, float Radius, Action<Model> Build);

    public static IReadOnlyList<Place> City { get; } =
    [
        new(new(-17.2f, 3.2f), 2.6f, Orchard), new(new(17.4f, 2.6f), 2.7f, Pasture), new(new(17.2f, -3.4f), 2.5f, Garden),
        new(new(-14.2f, 6.8f), 1.8f, Camp), new(new(18.3f, 7.6f), 2.4f, Rocks), new(new(-18.8f, 8.8f), 2.4f, Rocks),
        new(new(-3.8f, 13.6f), 1.9f, Rocks), new(new(4.6f, 13.9f), 1.7f, Shrine), new(new(18.6f, -9.2f), 1.6f, Shrine),
        new(new(0, -16.5f), 1.9f, Bridge),
    ];

    public static IReadOnlyList<Place> Fields { get; } =
    [
        new(new(-9.6f, 9.6f), 2.5f, Orchard), new(new(9.8f, 9.4f), 2.6f, Pasture), new(new(-15.6f, 9f), 2.4f, Rocks), new(new(16.2f, 9.2f), 2.4f, Rocks),
        new(new(-5f, -13.6f), 2.4f, Garden), new(new(6.2f, -13.8f), 2.5f, Pasture), new(new(15.8f, -13.4f), 2.2f, Rocks), new(new(-15.2f, -13.6f), 1.9f, Shrine),
    ];

    /// <summary>A plank bridge that leads up the picture.</summary>
    static void Bridge(Model m) => m.At(0, 0, 0, n =>
    {
        // The whole bridge is built straight along the depth axis and turned by 45 once, through
        // the outer At, so the numbers inside stay simple.
        n.Box(0, 0.02f, 0, 1.7f, 0.14f, 6.4f, Look.Wood, Look.Planks with { Size = 1.8f });
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
        {
            // Seven posts stand at depths -3 to 3. They start at 0.1, inside the deck that ends at
            // 0.16, and end at 0.52, just above the rail's top at 0.51.
            for (int i = 0; i <= 6; i++) n.Box(s * 0.82f, 0.1f, -3 + i, 0.11f, 0.42f, 0.11f, Look.Wood);
            n.Box(s * 0.82f, 0.44f, 0, 0.08f, 0.07f, 6.2f, Look.PaleWood);
            n.Box(s * 0.82f, 0.1f, 3.1f, 0.2f, 0.5f, 0.2f, Look.Stone).Box(s * 0.82f, 0.1f, -3.1f, 0.2f, 0.5f, 0.2f, Look.Stone);
        }
    }, 45);

    static void Orchard(Model m)
    {
        for (int i = 0; i < 4; i++)
        for (int j = 0; j < 4; j++)
        {
            // Subtracting 1.5 centres the four rows on the origin: -1.17, -0.39, 0.39 and 1.17.
            float x = (i - 1.5f) * 0.78f, z = (j - 1.5f) * 0.78f;
            m.Tree(x, 0, z, 1.25f, j % 2 == 0 ? Look.Leaf : Look.LightLeaf);
            // Five fruits climb around the crown, each 1.9 radians further and 0.09 higher than
            // the one before, so that none hides straight above another.
            for (int k = 0; k < 5; k++)
                m.Ball(x + MathF.Cos(k * 1.9f) * 0.28f + 0.08f, 0.38f + 0.09f * k, z + MathF.Sin(k * 1.9f) * 0.2f + 0.14f, 0.045f, Look.Solid(Palette.Crimson, 0.5f), 1, 6);
        }
        // Two sides are fenced here, while Pasture closes all four.
        m.Fence(-1.7f, 1.7f, 1.7f, 1.7f).Fence(1.7f, -1.7f, 1.7f, 1.7f);
    }

    static void Pasture(Model m)
    {
        m.Fence(-1.7f, 1.7f, 1.7f, 1.7f).Fence(1.7f, -1.7f, 1.7f, 1.7f).Fence(-1.7f, -1.7f, -1.7f, 1.7f).Fence(-1.7f, -1.7f, 1.7f, -1.7f);
        // The fixed seed gives the same herd in every picture. Each sheep takes three draws in the
        // order x, depth, turn, so a draw added in between would move those after it. The range of
        // 1.3 keeps them inside the fence at 1.7.
        var dice = new Dice(5);
        for (int i = 0; i < 7; i++) m.At(dice.Between(-1.3f, 1.3f), 0, dice.Between(-1.3f, 1.3f), Sheep, dice.Between(0, 360), 1.1f);
        m.Ball(-1.2f, -0.03f, -1.1f, 0.3f, Look.Hay, 0.85f).Tree(1.1f, 0, -1.1f, 1.5f);
    }

    static void Sheep(Model m)
    {
        var wool = Look.Solid(Palette.Cream) with { Grain = Grain.Leaves, Size = 0.8f };
        var dark = Look.Solid(Palette.Bark);
        // The legs reach up to 0.12, past the 0.08 at which the body is set, so they join it
        // without a gap. The head lies towards positive x.
        foreach (var (x, z) in ((float, float)[])[(0.08f, 0.05f), (0.08f, -0.05f), (-0.08f, 0.05f), (-0.08f, -0.05f)]) m.Column(x, 0, z, 0.02f, 0.12f, dark, 1, 5);
        m
            .Ball(0.05f, 0.08f, 0, 0.11f, wool, 0.9f, 10)
            .Ball(-0.06f, 0.08f, 0, 0.115f, wool, 0.9f, 10)
            .Ball(0.18f, 0.17f, 0, 0.055f, dark, 1, 8)
            .Ball(0.15f, 0.23f, 0, 0.05f, wool, 0.8f, 8);
    }

    static void Garden(Model m)
    {
        // One colour for each bed; the loop below runs to 6 and needs as many entries here.
        SKColor[] rows = [Palette.Leaf, Palette.Amber, Palette.Meadow, Palette.Crimson, Palette.Leaf, Palette.Plum];
        m.Box(0, 0, 0, 3.1f, 0.03f, 3.1f, Look.Soil, Look.Soil);
        // The plants span -1.25 to 1.23 across and -1.2 to 1.2 in depth, which keeps them on the
        // soil that ends at 1.55.
        for (int i = 0; i < 6; i++)
        for (int j = 0; j < 9; j++) m.Ball(-1.25f + j * 0.31f, 0, -1.2f + i * 0.48f, 0.115f, Look.Cloth(rows[i]) with { Grain = Grain.Leaves }, 0.85f, 7);
        m.Fence(-1.6f, 1.6f, 1.6f, 1.6f).Fence(1.6f, -1.6f, 1.6f, 1.6f).Person(0.3f, 0, 1.35f, new(Palette.Royal, Headgear.Pointed, Weapon.Spear), 30, 0.8f);
    }

    static void Rocks(Model m)
    {
        var rock = Look.Rock;
        m
            .Boulder(-0.4f, 0, -0.3f, 0.85f, rock)
            .Boulder(0.6f, 0, -0.6f, 0.7f, rock)
            .Boulder(0.1f, 0.45f, -0.7f, 0.6f, rock)
            .Boulder(0.9f, 0, 0.3f, 0.4f, rock)
            .Boulder(-0.9f, 0, 0.6f, 0.35f, rock);
        m.Fir(-1.2f, 0, -0.6f, 1.7f).Fir(1.4f, 0, -0.4f, 1.5f).Fir(0.5f, 0, 1.0f, 1.35f).Bush(0.2f, 0, 0.7f, 1.7f).Bush(-0.5f, 0, 1.1f, 1.4f, Look.Leaf);
    }

    static void Shrine(Model m)
    {
        // Two points at the same height with different radii, such as 0.92 and 0.75 at 0.1, make
        // the flat tread of a step.
        m.Turned(0, 0, 0, Look.PaleStone, [(0.95f, 0), (0.92f, 0.1f), (0.75f, 0.1f), (0.73f, 0.2f), (0, 0.2f)], 12);
        for (int i = 0; i < 6; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 6 + 0.3f);
            // The six columns stand on the top step at 0.2 and end at 0.95, where the roof slab
            // starts. A change of their height must also move slab, cone and ball.
            m.Column(c * 0.56f, 0.2f, s * 0.56f, 0.065f, 0.75f, Look.Solid(Palette.Cream), 0.9f, 10);
        }
        m
            .Turned(0, 0.95f, 0, Look.PaleStone, [(0.7f, 0), (0.7f, 0.1f), (0, 0.1f)], 12)
            .Cone(0, 1.02f, 0, 0.72f, 0.55f, Look.Tiles(Palette.Teal), 12)
            .Ball(0, 1.5f, 0, 0.06f, Look.Gold, 1, 8);
        m.Bush(1.0f, 0, 0.5f, 1.5f).Bush(-0.6f, 0, 1.05f, 1.3f, Look.Leaf);
    }

    static void Camp(Model m)
        => m
            .Tent(-0.5f, 0, -0.5f, 0.95f, Look.Cloth(Palette.Royal), 15)
            .Tent(0.65f, 0, -0.6f, 0.85f, Look.Cloth(Palette.Cream), -50)
            .Campfire(0.1f, 0, 0.5f, 1.3f)
            .Pile(-0.9f, 0, 0.5f, 2, 0.5f, 0.07f, 30)
            .Person(0.65f, 0, 0.55f, new(Palette.Leaf, Headgear.Hood, Weapon.Bow), -20, 0.9f).Person(-0.25f, 0, 0.95f, new(Palette.Amber, Headgear.Hair), 100, 0.85f);
}
