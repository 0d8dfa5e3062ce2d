using SkiaSharp;

namespace Highmarch.Client;

/// <summary>What an icon stands on: nothing, a round token, or a square tile. Loose: it lies on whatever is behind, with room around it.</summary>
internal enum Ground { Bare, Round, Tile, Loose }

/// <summary>An icon: a thing on a ground of a colour, made for a square of 96 units.</summary>
internal static class Emblem
{
    const float Size = 96;

    public static Painting Make(string name, Action<Model> thing, Ground ground, SKColor color, bool city = false)
        => new(name, Size, Size, density => Draw(thing, ground, color, density, city)) { Sprite = true, Round = ground == Ground.Round, Group = "icon" };

    static SKImage Draw(Action<Model> thing, Ground ground, SKColor color, float density, bool city)
    {
        var model = new Model();
        thing(model);
        float part = ground == Ground.Round ? 0.7f : ground == Ground.Tile ? 0.8f : 1;
        var shot = new Shot(Size, Size, default) { View = city ? View.City : View.Shelf, Line = 2.2f / part, Shadow = ground == Ground.Bare ? 0.3f : 0 };
        using var image = Render.Draw(model, shot.Fit(model, ground switch { Ground.Bare => 8, Ground.Loose => 11, _ => 3.5f }), density * part);
        if (ground is Ground.Bare or Ground.Loose) return Pixels.Copy(image);
        return Sheet.Draw(Size, Size, density, c =>
        {
            if (ground == Ground.Round) MarkFamily.Coin(c, 48, 47, 44, color); else Tile(c, color);
            c.Save();
            c.ResetMatrix();
            float at = (Size - Size * part) / 2 * density;
            c.DrawImage(image, MathF.Round(at), MathF.Round(at * (ground == Ground.Round ? 0.94f : 1)), SKSamplingOptions.Default);
            c.Restore();
        });
    }

    /// <summary>A square of coloured leather in a thin gold rim, light in its middle.</summary>
    public static void Tile(SKCanvas c, SKColor color, float size = Size)
    {
        var box = Strokes.Round(3, 3, size - 6, size - 6, size * 0.13f);
        c.Line(box, Palette.Ink, 3.4f);
        using var glow = SKShader.CreateRadialGradient(new(size * 0.45f, size * 0.4f), size * 0.72f,
            [Palette.Shade(color, 0.42f), color, Palette.Shade(color, -0.45f)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = glow, IsAntialias = true };
        c.DrawRoundRect(box, paint);
        c.Line(Strokes.Round(5, 5, size - 10, size - 10, size * 0.11f), Palette.Gold, 2.2f);
        c.Line(Strokes.Round(6.6f, 6.6f, size - 13.2f, size - 13.2f, size * 0.1f), Palette.Shade(color, -0.6f).WithAlpha(150), 1.4f);
    }
}
