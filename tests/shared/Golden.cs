using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Highmarch.Tests;

/// <summary>
/// Compares a drawing with the picture kept beside the test. UPDATE_GOLDEN=1 writes the pictures anew: look at them then.
/// </summary>
public static class Golden
{
    /// <summary>Null when equal. Machines differ by a shade here and there: a pixel counts from 8 of 255 on, and 20 may differ.</summary>
    public static string? Check(string name, int width, int height, Action<SKCanvas> draw, [CallerFilePath] string test = "")
    {
        var info = new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var now = new SKBitmap(info);
        using (var canvas = new SKCanvas(now))
        {
            canvas.Clear(SKColors.Black);
            draw(canvas);
        }
        var file = Path.Combine(Path.GetDirectoryName(test)!, "pictures", name + ".png");
        if (Environment.GetEnvironmentVariable("UPDATE_GOLDEN") != null)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            Save(now, file);
            return null;
        }
        using var was = SKBitmap.Decode(file, info);
        if (was == null) return $"There is no picture {file}: UPDATE_GOLDEN=1 writes it.";
        var differing = Differing(now.GetPixelSpan(), was.GetPixelSpan(), out var first);
        if (differing <= 20) return null;
        var shown = Path.ChangeExtension(file, ".now.png");
        Save(now, shown);
        return $"{differing} pixels differ, the first at {first % width},{first / width}: see {shown}";
    }

    /// <summary>Texts look like the picture only with the same fonts.</summary>
    public static void NeedFonts()
    {
        foreach (var (family, package) in new[] { ("EB Garamond", "fonts-ebgaramond"), ("Lato", "fonts-lato") })
            if (SKFontManager.Default.MatchFamily(family) == null) throw new InvalidOperationException($"The font {family} is missing: install {package}.");
    }

    static int Differing(ReadOnlySpan<byte> a, ReadOnlySpan<byte> b, out int first)
    {
        var count = first = 0;
        for (var i = 0; i < a.Length; i += 4)
            if ((Math.Abs(a[i] - b[i]) > 8 || Math.Abs(a[i + 1] - b[i + 1]) > 8 || Math.Abs(a[i + 2] - b[i + 2]) > 8) && count++ == 0) first = i / 4;
        return count;
    }

    static void Save(SKBitmap bitmap, string file)
    {
        using var stream = File.Create(file);
        bitmap.Encode(stream, SKEncodedImageFormat.Png, 100);
    }
}
