/*
 * Turns SVG files into PNG files, one after the other. A file that cannot be read as SVG or has no
 * size is reported and counted, and the rest go on; the count is the exit code, so 0 means that
 * none failed this way.
 */
using SkiaSharp;
using Svg.Skia;

// vectors FROM TO: draws each SVG file below one folder into the same place below the other, at one, two and three times its size.
var (from, to) = (Path.GetFullPath(args[0]), Path.GetFullPath(args[1]));
var failed = 0;
// Leaves out what lies in the target, which may be a folder inside the source.
foreach (var file in Directory.EnumerateFiles(from, "*.svg", SearchOption.AllDirectories).Where(file => !file.StartsWith(to, StringComparison.Ordinal)))
{
    using var svg = new SKSvg();
    SKPicture? picture = null;
    try
    {
        picture = svg.Load(file);
    }
    catch (Exception e) when (e is System.Xml.XmlException or ArgumentException or FormatException)
    {
        Console.Error.WriteLine($"{file}: error: {e.Message}");
    }
    if (picture is not { CullRect: { Width: >= 1, Height: >= 1 } area })
    {
        if (picture != null) Console.Error.WriteLine($"{file}: error: it has no size.");
        failed++;
        continue;
    }
    var name = Path.Combine(to, Path.ChangeExtension(Path.GetRelativePath(from, file), null));
    Directory.CreateDirectory(Path.GetDirectoryName(name)!);
    foreach (var detail in (int[])[1, 2, 3])
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(area.Width * detail), (int)MathF.Ceiling(area.Height * detail)));
        surface.Canvas.Scale(detail);
        // Brings the drawing's corner to 0, 0, as its area may begin elsewhere. It follows the
        // scaling, so the offset is in the drawing's own units.
        surface.Canvas.Translate(-area.Left, -area.Top);
        surface.Canvas.DrawPicture(picture);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var written = File.Create(name + (detail == 1 ? "" : $"@{detail}x") + ".png");
        png.SaveTo(written);
    }
}
return failed;
