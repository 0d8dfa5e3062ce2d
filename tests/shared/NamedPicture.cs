/*
 * Gives tests a texture without loading a file: one brown area of the wanted size, drawn at
 * whatever density is asked for.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Tests;

/// <summary>A plain picture for tests, known by its name.</summary>
public sealed class NamedPicture(string name, float width, float height) : ITexture
{
    readonly DrawnPicture picture = new(width, height, canvas => canvas.Clear(SKColors.SaddleBrown));

    public string Name { get; } = name;
    public Vector2 Size => picture.Size;
    public SKImage Image(float density) => picture.Image(density);
}
