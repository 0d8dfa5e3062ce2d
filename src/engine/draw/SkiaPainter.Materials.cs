using SkiaSharp;

namespace Highmarch.Engine;

public sealed partial class SkiaPainter
{
    SKPath? pie;
    float pieDegrees;

    /// <summary>Paints with a material: moved, tiled, masked, glowing, or as a bar or pie filled up to its amount.</summary>
    void Shade(SKRect area, SKImage image, SKRect from, Color tint, Material material)
    {
        if (material.Look == MaterialLook.Pie)
        {
            DrawPie(area, image, from, tint * material.Color, material.Amount);
            return;
        }
        using var part = from == SKRect.Create(image.Width, image.Height) ? null : image.Subset(SKRectI.Round(from));
        using var bent = material.Ripple is { } ripple ? Bend(part ?? image, area, ripple) : null;
        if (bent != null && Plain(material) && tint * material.Color is { R: 1, G: 1, B: 1 } whole)
        {
            // PERF: a third of what the same pixels take as a shader.
            paint.Color = whole.ToSkia();
            canvas.DrawImage(bent, area, applied == SKMatrix.Identity ? Exact : Smooth, paint);
            return;
        }
        using var picture = Tile(bent ?? part ?? image, area, material.Offset.X, material.Offset.Y, material.Repeat.X, material.Repeat.Y);
        using var mask = material.Mask?.Image(Density) is { } cut ? Tile(cut, area, 0, 0, 1, 1) : null;
        using var both = mask == null ? null : SKShader.CreateCompose(picture, mask, SKBlendMode.DstIn);
        var colour = tint * material.Color;
        var light = material.Look == MaterialLook.Glow ? 1 + 2 * (material.Amount - 0.5f) : 1;
        using var filter = colour == Color.White && light == 1 ? null : SKColorFilter.CreateColorMatrix([
            colour.R * light, 0, 0, 0, 0,
            0, colour.G * light, 0, 0, 0,
            0, 0, colour.B * light, 0, 0,
            0, 0, 0, colour.A, 0]);
        if (material.Look == MaterialLook.Bar) area.Right = area.Left + area.Width * Math.Clamp(material.Amount, 0, 1);
        using var shading = new SKPaint { Shader = both ?? picture, ColorFilter = filter };
        canvas.DrawRect(area, shading);
    }

    static bool Plain(Material material) => material is { Look: MaterialLook.Plain, Mask: null } && material.Offset == default && material.Repeat == System.Numerics.Vector2.One;

    /// <summary>
    /// The part of a turn that ends upright, about the middle of the whole picture, of which the area shows a part.
    /// PERF: a clipped picture allocates nothing; shaders made anew for the covers of a list took 300 bytes each, in every frame.
    /// </summary>
    void DrawPie(SKRect area, SKImage image, SKRect from, Color tint, float turn)
    {
        var degrees = float.RadiansToDegrees(Math.Clamp(turn, 0, MathF.Tau));
        if (degrees <= 0) return;
        canvas.Save();
        if (degrees < 360)
        {
            float wide = area.Width * image.Width / from.Width, high = area.Height * image.Height / from.Height;
            var middle = new SKPoint(area.Left + wide / 2 - area.Width * from.Left / from.Width, area.Top + high / 2 - area.Height * from.Top / from.Height);
            canvas.Translate(middle);
            canvas.ClipPath(Pie(degrees), SKClipOperation.Intersect, true);
            area.Offset(-middle.X, -middle.Y);
        }
        var colour = tint.ToSkia();
        paint.Color = SKColors.White.WithAlpha(colour.Alpha);
        paint.ColorFilter = Filter(colour.WithAlpha(255));
        canvas.DrawImage(image, from, area, Smooth, paint);
        paint.ColorFilter = null;
        canvas.Restore();
    }

    /// <summary>About the origin, and larger than any picture. The covers of a list share it.</summary>
    SKPath Pie(float degrees)
    {
        const float reach = 8192;
        if (degrees == pieDegrees && pie != null) return pie;
        pie?.Dispose();
        using var path = new SKPathBuilder();
        path.MoveTo(0, 0);
        path.ArcTo(new(-reach, -reach, reach, reach), -90 - degrees, degrees, false);
        path.Close();
        pieDegrees = degrees;
        return pie = path.Detach();
    }

    static SKShader Tile(SKImage image, SKRect area, float x, float y, float across, float down)
    {
        if (across == 0) across = 1;
        if (down == 0) down = 1;
        // Offsets count from the picture's lower left corner.
        float width = area.Width / across, height = area.Height / down;
        var place = SKMatrix.CreateScaleTranslation(width / image.Width, height / image.Height, area.Left - x * width, area.Top - (1 - down - y) * height);
        return image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear), place);
    }
}
