/*
 * Works out procedural surface patterns: a coat and a place on it give a factor for the light and
 * a lean. Of chooses the method by grain and usually divides the place by the coat's Size first,
 * so the pattern methods work in units of their own and a larger Size stretches the pattern. They
 * keep no state; they feed row, column or place to Noise to make blocks, tiles and fibres differ.
 */
using System.Numerics;

namespace Highmarch.Client;

/// <summary>The patterns of surfaces: from a place on the surface to how bright it is there and how it leans.</summary>
internal static class Grains
{
    /// <summary>Light is a factor on the colour; Lean tilts the surface along and up its pattern.</summary>
    internal readonly record struct Spot(Vector3 Light, Vector2 Lean);

    /// <summary>
    /// Size must not be 0 for the grains that divide by it. Metal ignores Size. Plain, Glow and
    /// Glass have no case and come out even, with a factor of 1.
    /// </summary>
    public static Spot Of(in Coat f, Vector2 at) => f.Grain switch
    {
        Grain.Blocks => Blocks(at / f.Size, 0.26f, 0.13f, 0.1f, 0.22f),
        Grain.Tiles => Tiles(at / f.Size),
        Grain.Planks => Planks(at / f.Size),
        Grain.Logs => Logs(at / f.Size),
        Grain.Thatch => Thatch(at / f.Size),
        Grain.Plaster => Even(0.9f + 0.2f * Noise.Cloud(at.X * 5 / f.Size, at.Y * 5 / f.Size, 3)),
        Grain.Leaves => Leaves(at / f.Size),
        Grain.Rock => Rock(at / f.Size),
        Grain.Earth => Even(0.8f + 0.4f * Noise.Cloud(at.X * 9 / f.Size, at.Y * 9 / f.Size, 3)),
        Grain.Grass => Even(0.8f + 0.4f * Noise.Cloud(at.X * 7 / f.Size, at.Y * 7 / f.Size, 3, 7)),
        Grain.Cloth => Even(0.94f + 0.12f * Noise.Smooth(at.X * 9 / f.Size, at.Y * 2 / f.Size)),
        Grain.Metal => Even(0.92f + 0.16f * Noise.Smooth(at.X * 8, at.Y * 8)),
        Grain.Water => Water(at / f.Size),
        _ => Even(1),
    };

    static Spot Even(float light) => new(new(light), default);

    static Spot Blocks(Vector2 p, float wide, float high, float joint, float differ)
    {
        int row = Noise.Floor(p.Y / high);
        // Odd rows move by half a block, and noise shifts each row a little more. "row & 1" is
        // also 1 for negative odd rows, where a remainder would be -1.
        float x = p.X / wide + (row & 1) * 0.5f + Noise.Cell(row, 3) * 0.25f;
        int col = Noise.Floor(x);
        float u = x - col, v = p.Y / high - row;
        float tone = 1 - differ / 2 + differ * Noise.Cell(col, row, 5);
        // Joint is a share of the height. Converted to the width, 0.1 becomes 0.05, so upright and
        // level gaps are both 0.013 thick.
        float jx = joint * high / wide;
        bool gap = u < jx || v < joint;
        if (gap) return new(new(tone * 0.66f), default);
        float rough = 0.95f + 0.1f * Noise.Smooth(p.X * 40, p.Y * 40);
        // The rim of each block catches light above and on the left, and loses it below.
        float leanX = u < jx * 2.4f ? -0.5f : u > 1 - jx * 1.6f ? 0.5f : 0;
        float leanY = v > 1 - joint * 1.6f ? 0.5f : v < joint * 2.4f ? -0.5f : 0;
        float warm = (Noise.Cell(col, row, 9) - 0.5f) * 0.06f;
        return new(new Vector3(1 + warm, 1, 1 - warm) * (tone * rough), new(leanX, leanY));
    }

    static Spot Tiles(Vector2 p)
    {
        const float wide = 0.15f, high = 0.17f;
        int row = Noise.Floor(p.Y / high);
        float x = p.X / wide + (row & 1) * 0.5f, v = p.Y / high - row;
        int col = Noise.Floor(x);
        float u = x - col - 0.5f;
        // Round tongues: below the curve of the lower edge the next row shows.
        float edge = 0.34f * u * u * 4;
        // The edge is 0 at the tile's middle and 0.34 at its sides. A point below it belongs to
        // the row beneath, so column and u are found again with that row's shift, and v counts
        // from that row's foot: 0.2 becomes 1.2.
        if (v < edge)
        {
            row--;
            x = p.X / wide + (row & 1) * 0.5f;
            col = Noise.Floor(x);
            u = x - col - 0.5f;
            v += 1;
        }
        float tone = 0.84f + 0.3f * Noise.Cell(col, row, 2);
        // For a point moved down, v ends at 1 + edge, right under the upper tile, so the last 0.08
        // there is darkened as its shadow. The clamp is needed because v can pass 1.
        float shade = v > 0.92f + edge ? 0.62f : 0.84f + 0.2f * (1 - Math.Clamp(v, 0, 1));
        float warm = (Noise.Cell(col, row, 4) - 0.5f) * 0.1f;
        return new(new Vector3(1 + warm, 1, 1 - warm) * (tone * shade), new(u * 0.9f, 0));
    }

    static Spot Planks(Vector2 p)
    {
        const float wide = 0.13f;
        int col = Noise.Floor(p.X / wide);
        float u = p.X / wide - col;
        float tone = 0.84f + 0.28f * Noise.Cell(col, 1, 3);
        // Adding col * 7 gives each plank its own stretch of noise, so the fibres don't run on
        // across a seam.
        float fibre = 0.88f + 0.24f * Noise.Smooth(p.X * 45, p.Y * 5 + col * 7, 2);
        return new(new(u < 0.13f ? tone * 0.55f : tone * fibre), new(u < 0.26f ? -0.4f : u > 0.88f ? 0.4f : 0, 0));
    }

    static Spot Logs(Vector2 p)
    {
        const float high = 0.15f;
        int row = Noise.Floor(p.Y / high);
        float v = p.Y / high - row - 0.5f;
        float tone = 0.86f + 0.24f * Noise.Cell(row, 1, 3);
        float fibre = 0.88f + 0.24f * Noise.Smooth(p.X * 5 + row * 9, p.Y * 50, 2);
        // The sixth power keeps the log's face even and darkens only its rim: the factor is 0.99
        // halfway out and 0.55 at the edge. The lean grows with v and makes the log look round.
        return new(new(tone * fibre * (1 - 0.9f * MathF.Pow(MathF.Abs(v) * 2, 6) * 0.5f)), new(0, v * 1.9f));
    }

    static Spot Thatch(Vector2 p)
    {
        // Layers are 0.3 high. The noise inside Floor makes their borders wavy, and the lowest
        // part of each is darkened.
        float straw = Noise.Smooth(p.X * 42, p.Y * 4, 2), band = p.Y / 0.3f - Noise.Floor(p.Y / 0.3f + 0.1f * Noise.Smooth(p.X * 9, 0));
        return new(new((0.72f + 0.5f * straw) * (band < 0.14f ? 0.74f : 1)), new((straw - 0.5f) * 0.6f, 0));
    }

    static Spot Leaves(Vector2 p)
    {
        // b is the same noise a small way off, so b - a is the slope there. Brightness and lean
        // thus follow the same bumps; Rock does likewise.
        float a = Noise.Smooth(p.X * 13, p.Y * 13, 1), b = Noise.Smooth(p.X * 13 + 0.35f, p.Y * 13 + 0.35f, 1);
        return new(new(0.74f + 0.5f * a), new((b - a) * 2.4f, (b - a) * 2.4f));
    }

    static Spot Rock(Vector2 p)
    {
        float a = Noise.Cloud(p.X * 6, p.Y * 6, 3, 1), b = Noise.Cloud(p.X * 6 + 0.3f, p.Y * 6 + 0.3f, 3, 1);
        return new(new(0.8f + 0.4f * a), new((b - a) * 2.2f, (b - a) * 2.2f));
    }

    static Spot Water(Vector2 p)
    {
        // The noise changes faster along y than along x, which draws the ripples out sideways.
        // Above 0.66 a glint is added: 0.6 gives 1.04, but 0.7 gives 1.37.
        float a = Noise.Cloud(p.X * 3, p.Y * 8, 3, 1);
        return new(new(0.86f + 0.3f * a + (a > 0.66f ? 0.3f : 0)), new(0, (a - 0.5f) * 0.7f));
    }
}
