using SkiaSharp;

namespace Highmarch.Engine;

public sealed partial class SkiaPainter
{
    static readonly ushort[] NetCorners = Corners(24);
    SKPath? pie;
    float pieDegrees;
    readonly SKPoint[] netPoints = new SKPoint[25 * 25], netParts = new SKPoint[25 * 25];

    /// <summary>Paints with a material: moved, tiled, masked, glowing, or as a bar or pie filled up to its amount.</summary>
    void Shade(SKRect area, SKImage image, SKRect from, Color tint, Material material)
    {
        if (material.Look == MaterialLook.Pie)
        {
            DrawPie(area, image, from, tint * material.Color, material.Amount);
            return;
        }
        using var part = from == SKRect.Create(image.Width, image.Height) ? null : image.Subset(SKRectI.Round(from));
        using var picture = Tile(part ?? image, area, material.Offset.X, material.Offset.Y, material.Repeat.X, material.Repeat.Y, material.Ripple == null ? SKShaderTileMode.Repeat : SKShaderTileMode.Clamp);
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
        if (material.Ripple is { } ripple) DrawRippled(area, ripple, shading);
        else canvas.DrawRect(area, shading);
    }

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

    static SKShader Tile(SKImage image, SKRect area, float x, float y, float across, float down, SKShaderTileMode beyond = SKShaderTileMode.Repeat)
    {
        if (across == 0) across = 1;
        if (down == 0) down = 1;
        // Offsets count from the picture's lower left corner.
        float width = area.Width / across, height = area.Height / down;
        var place = SKMatrix.CreateScaleTranslation(width / image.Width, height / image.Height, area.Left - x * width, area.Top - (1 - down - y) * height);
        return image.ToShader(beyond, beyond, new SKSamplingOptions(SKFilterMode.Linear), place);
    }

    /// <summary>
    /// PERF: a net of 24 by 24 cells is bent; waves are wide, so nobody sees its edges. Reckoning the push of every pixel took
    /// ten times as long.
    /// </summary>
    void DrawRippled(SKRect area, Ripple ripple, SKPaint shading)
    {
        const int cells = 24, side = cells + 1;
        using var waves = ripple.Picture.Image(Density).PeekPixels();
        using var where = ripple.Where?.Image(Density).PeekPixels();
        var strength = 2 * ripple.Strength * (applied == SKMatrix.Identity ? Density : 1);
        for (var i = 0; i < side * side; i++)
        {
            float x = i % side / (float)cells, y = i / side / (float)cells;
            var push = At(waves, x + ripple.Offset.X, y + ripple.Offset.Y);
            var much = where == null ? strength : strength * At(where, Math.Min(x, 0.999f), Math.Min(y, 0.999f)).Alpha / 255;
            var point = netPoints[i] = new(area.Left + x * area.Width, area.Top + y * area.Height);
            netParts[i] = new(point.X + (push.Red / 255f - 0.5f) * much, point.Y + (push.Green / 255f - 0.5f) * much);
        }
        canvas.DrawVertices(SKVertexMode.Triangles, netPoints, netParts, null, SKBlendMode.Modulate, NetCorners, shading);
    }

    static SKColor At(SKPixmap picture, float x, float y) =>
        picture.GetPixelColor((int)((x - MathF.Floor(x)) * picture.Width), (int)((y - MathF.Floor(y)) * picture.Height));

    static ushort[] Corners(int cells)
    {
        var corners = new List<ushort>();
        for (var i = 0; i < cells * cells; i++)
        {
            var left = i / cells * (cells + 1) + i % cells;
            foreach (var corner in (ReadOnlySpan<int>)[0, 1, cells + 1, 1, cells + 2, cells + 1]) corners.Add((ushort)(left + corner));
        }
        return [.. corners];
    }
}
