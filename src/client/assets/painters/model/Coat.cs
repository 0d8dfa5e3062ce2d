using System.Numerics;

namespace Highmarch.Client;

/// <summary>The pattern that a modelled surface is made of.</summary>
internal enum Grain : byte { Plain, Blocks, Planks, Tiles, Thatch, Plaster, Leaves, Metal, Cloth, Earth, Grass, Glow, Glass, Rock, Logs, Water }

/// <summary>A surface: its colour, its pattern, the size of one pattern unit, and how much it shines.</summary>
internal readonly record struct Coat(Vector3 Color, Grain Grain = Grain.Plain, float Size = 1, float Shine = 0)
{
    public Coat Tint(float light) => this with { Color = Color * light };
    public Coat With(Vector3 color) => this with { Color = color };
}
