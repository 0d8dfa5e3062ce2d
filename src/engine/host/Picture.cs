using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>Pictures of the game, drawn without the window.</summary>
public static class Picture
{
    /// <summary>Saves what a window of so many pixels would show, as PNG.</summary>
    public static void Save(string path, int width, int height, Action<SKCanvas> draw)
    {
        var info = new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        using var surface = SKSurface.Create(info);
        Fit.Into(info.Width, info.Height).Draw(surface.Canvas, draw);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        try
        {
            SafeFile.Write(path, png.AsSpan());
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new PlainError($"The picture cannot be saved as {path} ({e.Message.TrimEnd('.')}): name another file.", e);
        }
    }
}
