using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>A part of an image to be painted at a size in device pixels, its edges unstretched, its colours tinted.</summary>
readonly record struct RasterJob(SKImage Image, SKRect From, SKRectI Border, SKRectI Edges, SKSizeI Size, SKColor Tint)
{
    /// <summary>Whether the picture is mirrored, left to right and top to bottom.</summary>
    public bool Across { get; init; }
    public bool Down { get; init; }

    static readonly SKSamplingOptions Exact = new(SKFilterMode.Nearest), Smooth = new(SKFilterMode.Linear), Small = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>Border and Edges are the unstretched parts (left, top, right, bottom) in pixels of the image and of the target.</summary>
    public static RasterJob Make(SKImage image, SKRect from, RectOffset border, float imageScale, float targetScale, SKSizeI size, SKColor tint)
    {
        if (border.IsEmpty)
        {
            // Rounding made it one pixel larger or smaller: double or drop a line in the middle instead of blurring all.
            float dx = size.Width - from.Width, dy = size.Height - from.Height;
            if (dx == 0 && dy == 0 || Math.Abs(dx) > 1.5f || Math.Abs(dy) > 1.5f)
                return new(image, from, default, default, size, tint);
            int x = (int)from.Width / 2, y = (int)from.Height / 2;
            var half = new SKRectI(x, y, Math.Max(0, (int)from.Width - x - 1), Math.Max(0, (int)from.Height - y - 1));
            return new(image, from, half, half, size, tint);
        }
        return new(image, from, Scaled(border, imageScale, from.Width, from.Height), Scaled(border, targetScale, size.Width, size.Height), size, tint);
    }

    /// <summary>Whether the pixels are only copied: neither scaled nor tinted.</summary>
    public bool IsCopy => From.Width == Size.Width && From.Height == Size.Height && From.Left % 1 == 0 && From.Top % 1 == 0 && Tint == SKColors.White;

    bool IsWhole => From == SKRect.Create(Image.Width, Image.Height);

    public void Draw(SKCanvas canvas, float left, float top, SKPaint paint)
    {
        if (!IsWhole)
        {
            // Smoothing looks beyond the part's edges: what lies there in an atlas must not shine in.
            var area = SKRectI.Intersect(SKRectI.Round(From), new(0, 0, Image.Width, Image.Height));
            if (area.Width <= 0 || area.Height <= 0) return;
            using var part = Image.Subset(area);
            (this with { Image = part, From = SKRect.Create(area.Width, area.Height) }).Draw(canvas, left, top, paint);
            return;
        }
        if (Border == default && Edges == default)
        {
            Piece(canvas, From, SKRect.Create(left, top, Size.Width, Size.Height), paint);
            return;
        }
        Span<float> sx = [From.Left, From.Left + Border.Left, From.Right - Border.Right, From.Right],
            sy = [From.Top, From.Top + Border.Top, From.Bottom - Border.Bottom, From.Bottom];
        Span<float> tx = [left, left + Edges.Left, left + Size.Width - Edges.Right, left + Size.Width],
            ty = [top, top + Edges.Top, top + Size.Height - Edges.Bottom, top + Size.Height];
        for (var j = 0; j < 3; j++)
            for (var i = 0; i < 3; i++)
                if (tx[i + 1] > tx[i] && ty[j + 1] > ty[j])
                    Piece(canvas, new(Math.Min(sx[i], sx[i + 1] - 1), Math.Min(sy[j], sy[j + 1] - 1), sx[i + 1], sy[j + 1]), new(tx[i], ty[j], tx[i + 1], ty[j + 1]), paint);
    }

    // Smaller versions of an image are blurred both ways: they would spoil the middle of a bar that is short, but not low.
    void Piece(SKCanvas canvas, SKRect from, SKRect to, SKPaint paint) => canvas.DrawImage(Image, from, to,
        from.Width == to.Width && from.Height == to.Height ? Exact : to.Width < from.Width * 0.6f && to.Height < from.Height ? Small : Smooth, paint);

    /// <summary>Whole pixels; borders wider than what they frame shrink in proportion.</summary>
    static SKRectI Scaled(RectOffset border, float scale, float width, float height)
    {
        float x = scale * Math.Min(1, width / Math.Max(1, border.Horizontal * scale)), y = scale * Math.Min(1, height / Math.Max(1, border.Vertical * scale));
        return new((int)MathF.Round(border.Left * x), (int)MathF.Round(border.Top * y), (int)(border.Right * x + 0.49f), (int)(border.Bottom * y + 0.49f));
    }
}
