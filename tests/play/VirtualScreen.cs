using System.Buffers.Binary;
using System.Diagnostics;
using SkiaSharp;

namespace Highmarch.Play.Tests;

/// <summary>A screen of 640 x 960 that nobody sees, with a pointer and a keyboard.</summary>
public sealed class VirtualScreen : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("screen").FullName;
    readonly Process server;

    public VirtualScreen()
    {
        // The server chooses a free number and tells it; what it shows lies in a file. No key repeats itself while the machine is busy.
        // Without -noreset the server starts anew whenever its last client leaves, and who comes in that moment is refused.
        server = Start("Xvfb", "-displayfd", "1", "-screen", "0", "640x960x24", "-nolisten", "tcp", "-r", "-noreset", "-fbdir", folder);
        Name = ":" + (server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("Xvfb does not start: " + server.StandardError.ReadToEnd()));
        _ = server.StandardError.ReadToEndAsync();
    }

    public string Name { get; }

    /// <summary>Tells the pointer and keyboard what to do, in the words of xdotool, and returns its answer.</summary>
    public string Do(params string[] words)
    {
        using var tool = Start("xdotool", words);
        var answer = tool.StandardOutput.ReadToEnd();
        var fault = tool.StandardError.ReadToEnd();
        tool.WaitForExit();
        if (tool.ExitCode != 0) throw new InvalidOperationException($"xdotool {string.Join(' ', words)}: {fault}");
        return answer;
    }

    /// <summary>What the screen shows now.</summary>
    public SKBitmap Look()
    {
        var file = File.ReadAllBytes(Path.Combine(folder, "Xvfb_screen0"));
        int Head(int word) => BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(word * 4));
        var (width, height, stride, colors) = (Head(4), Head(5), Head(12), Head(19));
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        var pixels = file.AsSpan(Head(0) + colors * 12);
        for (var y = 0; y < height; y++) pixels.Slice(y * stride, width * 4).CopyTo(picture.GetPixelSpan()[(y * picture.RowBytes)..]);
        return picture;
    }

    Process Start(string program, params string[] words)
    {
        var how = new ProcessStartInfo(program, words) { RedirectStandardOutput = true, RedirectStandardError = true };
        if (program != "Xvfb") how.Environment["DISPLAY"] = Name;
        how.Environment["LC_ALL"] = "C.UTF-8";   // else xdotool types no letter beyond ASCII
        return Process.Start(how)!;
    }

    /// <summary>The player logs out, and the screen goes before the game.</summary>
    public void GoAway() => server.Kill();

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
        Directory.Delete(folder, true);
    }
}
