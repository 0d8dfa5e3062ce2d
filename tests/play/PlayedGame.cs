using System.Diagnostics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Play.Tests;

/// <summary>
/// The real program on a screen of its own, played from outside: points are canvas units with y downwards.
/// The data folder outlives one run, so that a second one finds what the first left.
/// </summary>
public sealed partial class PlayedGame : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    readonly Process game;

    public PlayedGame(string data, params string[] options)
    {
        Data = data;
        var settings = Path.Combine(data, "settings.txt");
        if (!File.Exists(settings)) File.WriteAllText(settings, "worldboss_init\tint\t1\n");        // the map's view doesn't fly to the great beast, away from what is clicked
        // the player has agreed already
        if (!Directory.Exists(Path.Combine(data, "Privacy"))) SafeFile.Write(Path.Combine(data, "Privacy", "PrivacyPolicyMenu.txt"), "PrivacyPolicy");
        File.Delete(Path.Combine(data, "drawn.txt"));       // what the run before has shown
        game = Program(Screen.Name, ["--data", data, "--size", "640x960", "--drawn", Path.Combine(data, "drawn.txt"), "--tutorial", "none", .. options]);
        Told = game.StandardError.ReadToEndAsync();
        _ = game.StandardOutput.ReadToEndAsync();
    }

    public VirtualScreen Screen { get; } = new();
    public string Data { get; }
    /// <summary>What the program wrote to the terminal, once it has ended.</summary>
    public Task<string> Told { get; }

    /// <summary>The program as a player starts it.</summary>
    public static Process Program(string? display, params string[] options)
    {
        var how = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "highmarch.dll"), .. options])
        { RedirectStandardOutput = true, RedirectStandardError = true };
        how.Environment.Remove("WAYLAND_DISPLAY");
        how.Environment.Remove("SDL_VIDEO_DRIVER");
        how.Environment["DISPLAY"] = display ?? "";
        return Process.Start(how)!;
    }

    /// <summary>The log so far.</summary>
    public string Log
    {
        get
        {
            var path = Path.Combine(Data, "highmarch.log");
            if (!File.Exists(path)) return "";
            using var reader = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
            return reader.ReadToEnd();
        }
    }

    /// <summary>Memory in use, in megabytes.</summary>
    public long Memory
    {
        get
        {
            game.Refresh();
            return game.WorkingSet64 >> 20;
        }
    }

    /// <summary>Seconds that all cores together have worked for the program.</summary>
    public double Work
    {
        get
        {
            game.Refresh();
            return game.TotalProcessorTime.TotalSeconds;
        }
    }

    public void WaitForLog(string text) => WaitFor(() => Log.Contains(text, StringComparison.Ordinal), $"\"{text}\" in the log");

    public void WaitFor(Func<bool> test, string what)
    {
        for (var time = Stopwatch.StartNew(); !test(); Thread.Sleep(20))
        {
            ThankForWelcome();
            if (game.HasExited) throw new InvalidOperationException($"The game ended with {game.ExitCode} before {what}.\n{Told.Result}\n{Log}");
            if (time.Elapsed > Patience) throw new TimeoutException($"There was no {what}; {SavePicture()} shows the screen.\n{Log}");
        }
    }

    private readonly Stopwatch sinceLook = Stopwatch.StartNew();

    /// <summary>Who comes back is greeted, at any moment of his first minute, an officer hears that his leader
    /// stays away, and a tournament can end while a test runs: that closes.</summary>
    private void ThankForWelcome()
    {
        if (sinceLook.Elapsed.TotalSeconds < 1) return;
        sinceLook.Restart();
        if (Shows("See them")) Click(557, 293);
        if (Shows("The tournament is over") || Shows("Your rank has risen!") || Shows("The chest is yours!") || Shows("Your alliance may choose a new chancellor.")) Key("Escape");
    }

    private static int pictures;

    private string SavePicture()
    {
        var path = Path.Combine(Path.GetTempPath(), $"highmarch-{Environment.ProcessId}-{Interlocked.Increment(ref pictures)}.png");
        using var picture = Screen.Look();
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
        return path;
    }

    /// <summary>Waits until the screen stands still: so many looks, a fifth of a second apart, are equal to the one before.</summary>
    public SKBitmap WaitForStill(int looks = 1)
    {
        var last = Screen.Look();
        var equal = 0;
        WaitFor(() =>
        {
            Thread.Sleep(200);
            var now = Screen.Look();
            equal = now.GetPixelSpan().SequenceEqual(last.GetPixelSpan()) ? equal + 1 : 0;
            last.Dispose();
            last = now;
            return equal == looks;
        }, "still picture");
        return last;
    }

    public void Point(int x, int y) => Screen.Do("mousemove", $"{x}", $"{y}");
    public void Click(int x, int y) => Screen.Do("mousemove", $"{x}", $"{y}", "sleep", "0.05", "mousedown", "1", "sleep", "0.05", "mouseup", "1", "sleep", "0.05");

    public void Drag(int fromX, int fromY, int toX, int toY)
    {
        var words = new List<string> { "mousemove", $"{fromX}", $"{fromY}", "mousedown", "1" };
        for (var i = 1; i <= 10; i++) words.AddRange(["sleep", "0.02", "mousemove", $"{fromX + (toX - fromX) * i / 10}", $"{fromY + (toY - fromY) * i / 10}"]);
        Screen.Do([.. words, "sleep", "0.05", "mouseup", "1"]);
    }

    /// <summary>Turns the wheel so many notches, towards the player or away from him.</summary>
    public void Wheel(int x, int y, int notches) =>
        Screen.Do("mousemove", $"{x}", $"{y}", "sleep", "0.05", "click", "--repeat", $"{Math.Abs(notches)}", "--delay", "60", notches > 0 ? "5" : "4");

    public void Type(string text) => Screen.Do("type", "--delay", "30", text);
    /// <summary>A key by its X name: "Return", "Escape", "ctrl+v".</summary>
    public void Key(string name) => Screen.Do("key", name);

    public bool HasEnded => game.HasExited;

    /// <summary>Closes the game as the desktop would at the end of a session, and returns its exit code.</summary>
    public int Close()
    {
        if (!game.HasExited) Process.Start("sh", ["-c", $"kill -TERM {game.Id}"])!.WaitForExit();
        return Wait();
    }

    /// <summary>The exit code of a program that ends by itself.</summary>
    public int Wait()
    {
        if (!game.WaitForExit(Patience)) throw new TimeoutException("The game does not end.\n" + Log);
        return game.ExitCode;
    }

    public void Dispose()
    {
        if (!game.HasExited) game.Kill();
        game.WaitForExit();
        game.Dispose();
        Screen.Dispose();
        Assert.DoesNotContain("This realm does not answer", Log);
    }
}
