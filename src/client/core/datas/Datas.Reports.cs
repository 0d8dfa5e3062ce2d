using System.Text;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

// Error reports that could not be sent yet, and pictures of the screen.
public sealed partial class Datas
{
    private const int ERROR_LOG_MAX_SIZE = 10240;

    private string ErrorLogPath => applicationTxtDir + "/e";

    /// <summary>Keeps a report for a later start. A full store drops it; a failure to write is ignored.</summary>
    public void saveErrorLog(string? entry)
    {
        if (string.IsNullOrEmpty(entry)) return;
        try
        {
            if (new FileInfo(ErrorLogPath) is { Exists: true, Length: >= ERROR_LOG_MAX_SIZE }) return;
            Directory.CreateDirectory(applicationTxtDir);
            File.AppendAllText(ErrorLogPath, JSONParseError.Cut(entry) + "\n");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The report is lost, which is better than a second error on top of the first.
        }
    }

    /// <summary>All kept reports, null when there are none.</summary>
    public string? getErrorLog() => File.Exists(ErrorLogPath) && File.ReadAllText(ErrorLogPath, Encoding.UTF8) is { Length: > 0 } text ? text : null;

    public void delErroLog()
    {
        if (File.Exists(ErrorLogPath)) File.Delete(ErrorLogPath);   // fails by itself where even the folder is gone
    }

    /// <summary>A picture of a part of the screen, told in canvas units with y downwards.</summary>
    public SKImage getScreenTexture(float x, float y, float width, float height)
    {
        var density = Stage.Current.Density;
        using var surface = SKSurface.Create(new SKImageInfo((int)(width * density), (int)(height * density), SKColorType.Rgba8888, SKAlphaType.Opaque));
        surface.Canvas.Scale(density);
        surface.Canvas.Translate(-x, -y);
        Stage.Current.Draw(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>Saves a picture in place of the one saved before, and tells its path.</summary>
    public string saveScreenShort(SKImage picture)
    {
        var folder = Directory.CreateDirectory(Stage.Current.Services.Files.Data + "/imageCache");
        foreach (var file in folder.GetFiles()) file.Delete();
        var path = Path.Combine(folder.FullName, GameMain.unixtime + ".png");
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        SafeFile.Write(path, png.AsSpan());
        return path;
    }
}
