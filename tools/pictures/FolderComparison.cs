/*
 * Pairs the PNG files of two folders by file name, measures for each pair which part of the pixels
 * differs, prints those above zero and draws a sheet of the pairs that exist on both sides. A file
 * found in only one folder counts as a difference, but has no partner to be drawn with.
 */
using SkiaSharp;

namespace Highmarch.Pictures;

/// <summary>Two folders of pictures, taken before and after a change that should be seen nowhere.</summary>
internal static class FolderComparison
{
    private const int Most = 24, Gap = 8;

    /// <summary>Lists what differs and draws the first of them side by side; true when all are the same.</summary>
    public static bool Print(string old, string now, string sheet)
    {
        var names = new[] { old, now }.SelectMany(folder => Directory.EnumerateFiles(folder, "*.png")).Select(path => Path.GetFileName(path)!).Distinct().Order().ToList();
        // Decoding and comparing run in parallel; AsOrdered keeps the results in the order of
        // names, so the list and the choice for the sheet stay the same from run to run.
        var pairs = names.AsParallel().AsOrdered().Select(name => (Name: name, Old: Read(old, name), Now: Read(now, name)))
            .Select(pair => (pair.Name, pair.Old, pair.Now, Part: Difference(pair.Old, pair.Now))).Where(pair => pair.Part > 0).ToList();
        foreach (var (name, before, after, part) in pairs)
            Console.WriteLine(before == null ? $"{name} is new" : after == null ? $"{name} is gone" : $"{name}: {part:0.00 %} of the picture");
        Console.WriteLine($"{pairs.Count} of {names.Count} differ");
        // When nothing can be shown in pairs, no sheet is written, though the result may still be
        // false.
        if (pairs.Where(pair => pair is { Old: not null, Now: not null }).Take(Most).ToList() is { Count: > 0 } shown) Draw(shown.ConvertAll(pair => (pair.Old!, pair.Now!)), sheet);
        return pairs.Count == 0;
    }

    private static SKBitmap? Read(string folder, string name) => Path.Combine(folder, name) is var path && File.Exists(path) ? SKBitmap.Decode(path) : null;

    private static double Difference(SKBitmap? old, SKBitmap? now)
    {
        // A missing side or another size counts as wholly different. Past this check both have
        // equally many pixels, which the lookup by index below relies on.
        if (old == null || now == null || old.Width != now.Width || old.Height != now.Height) return 1;
        // Equal bytes settle most of the work without building the colour arrays. Otherwise 50
        // differing pixels of 10000 give 0.005, printed as 0.50 %.
        if (old.GetPixelSpan().SequenceEqual(now.GetPixelSpan())) return 0;
        var (before, after) = (old.Pixels, now.Pixels);
        return before.Where((pixel, at) => pixel != after[at]).Count() / (double)before.Length;
    }

    private static void Draw(List<(SKBitmap Old, SKBitmap Now)> pairs, string file)
    {
        // Three gaps across: left, between and right. Two pictures 100 wide need 224.
        var (wide, high) = (pairs.Max(pair => pair.Old.Width + pair.Now.Width) + 3 * Gap, pairs.Sum(pair => Math.Max(pair.Old.Height, pair.Now.Height) + Gap));
        using var sheet = new SKBitmap(wide, high);
        using var canvas = new SKCanvas(sheet);
        var top = 0;
        foreach (var (old, now) in pairs)
        {
            canvas.DrawBitmap(old, Gap, top, SKSamplingOptions.Default);
            canvas.DrawBitmap(now, old.Width + 2 * Gap, top, SKSamplingOptions.Default);
            top += Math.Max(old.Height, now.Height) + Gap;
        }
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 90);
        Console.WriteLine($"{file} shows them, the old ones on the left");
    }
}
