/*
 * Holds the named colours and the arithmetic that mixes them. Shade leans on Between, and Between
 * on Part for each channel; Shade gives cream or ink the colour's own alpha first, so transparency
 * stays as it was.
 */
using System.Numerics;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The colours of the game. Everything painted is mixed from these.</summary>
internal static class Palette
{
    public static readonly SKColor
        Ink = new(0x2b, 0x1a, 0x12), Bark = new(0x5a, 0x3a, 0x22), Oak = new(0x8f, 0x5f, 0x36), Straw = new(0xdc, 0xb3, 0x62),
        Parchment = new(0xf3, 0xe3, 0xbd), Cream = new(0xfb, 0xf3, 0xdf), Plaster = new(0xea, 0xd9, 0xb6), Sand = new(0xc9, 0xa8, 0x72),
        Stone = new(0xb9, 0xb2, 0xa2), Slate = new(0x76, 0x79, 0x80), Iron = new(0x4c, 0x50, 0x5c), Steel = new(0xc3, 0xcc, 0xd6),
        Gold = new(0xf2, 0xb7, 0x38), Amber = new(0xe0, 0x82, 0x22), Brick = new(0xc2, 0x56, 0x38), Crimson = new(0xb3, 0x26, 0x2c),
        Rose = new(0xd8, 0x6a, 0x7e), Plum = new(0x74, 0x48, 0x8e), Royal = new(0x2f, 0x62, 0xa8), Sky = new(0x6c, 0xb4, 0xe0),
        Teal = new(0x2f, 0x8c, 0x8a), Meadow = new(0x7f, 0xae, 0x45), Leaf = new(0x4e, 0x86, 0x34), Pine = new(0x2c, 0x5a, 0x38);

    /// <summary>The colour of light from within.</summary>
    public static SKColor Ember(byte alpha) => new(0xff, 0xe2, 0x8a, alpha);

    /// <summary>
    /// Scales channels to 0 to 1 and drops alpha; a light above 1 can lead beyond 1, as nothing is
    /// clamped here.
    /// </summary>
    public static Vector3 Mix(SKColor c, float light = 1) => new Vector3(c.Red, c.Green, c.Blue) / 255f * light;

    /// <summary>
    /// At t = 0 it gives a, at 1 it gives b; alpha is mixed like the colours.
    /// </summary>
    public static SKColor Between(SKColor a, SKColor b, float t)
        => new(Part(a.Red, b.Red, t), Part(a.Green, b.Green, t), Part(a.Blue, b.Blue, t), Part(a.Alpha, b.Alpha, t));

    /// <summary>Lighter towards cream above 0, darker towards ink below.</summary>
    public static SKColor Shade(SKColor c, float by) => by >= 0 ? Between(c, Cream.WithAlpha(c.Alpha), by) : Between(c, Ink.WithAlpha(c.Alpha), -by);

    /// <summary>
    /// The cast cuts off fractions, so 0.5 is added to round: 0 to 255 at t = 0.5 gives 128. The
    /// clamp keeps a t outside 0 to 1 from wrapping the byte.
    /// </summary>
    static byte Part(byte a, byte b, float t) => (byte)Math.Clamp(a + (b - a) * t + 0.5f, 0, 255);
}
