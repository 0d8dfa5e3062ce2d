/*
 * Runs the program as a process on a virtual screen and plays it from outside: pointer and keys go
 * through xdotool, pictures come from the screen, and texts and log from files in the data folder.
 * The constructor prepares that folder before it starts the process. WaitFor is the loop behind
 * waiting, and gives up when the process ends or patience runs out. Close and Wait return the exit
 * code; Dispose ends what still runs, then the screen.
 */
using System.Diagnostics;
using System.Globalization;
using Highmarch.Engine;
using Highmarch.Tests;
using SkiaSharp;

namespace Highmarch.Play.Tests;

/// <summary>The real program on a screen of its own, played from outside.</summary>
public sealed class WindowGame : PlayedGame
{
    /// <summary>
    /// Bounds a single wait, not the whole test.
    /// </summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    readonly Process game;
    readonly Stopwatch sinceStart = Stopwatch.StartNew();

    public WindowGame(string data, params string[] options) : this(data, false, options) { }

    /// <param name="isOwnSize">The window opens as it would for a player, not as large as the screen.</param>
    public WindowGame(string data, bool isOwnSize, params string[] options) : base(data)
    {
        var settings = Path.Combine(data, "settings.txt");
        // Settings that exist are kept, so a second run on the same folder finds what the first
        // has saved.
        if (!File.Exists(settings)) File.WriteAllText(settings, "worldboss_init\tint\t1\n");        // the map's view doesn't fly to the great beast, away from what is clicked
        // the player has agreed already
        if (!Directory.Exists(Path.Combine(data, "Privacy"))) SafeFile.Write(Path.Combine(data, "Privacy", "PrivacyPolicyMenu.txt"), "PrivacyPolicy");
        File.Delete(Path.Combine(data, "drawn.txt"));       // what the run before has shown
        game = Program(Screen.Name, ["--data", data, .. isOwnSize ? (string[])[] : ["--size", "640x960"], "--drawn", Path.Combine(data, "drawn.txt"), "--tutorial", "none", .. options]);
        // Both streams are drained in the background, because a full pipe would block the game as
        // it writes. The errors are kept for the message of a failed wait.
        Told = game.StandardError.ReadToEndAsync();
        _ = game.StandardOutput.ReadToEndAsync();
    }

    /// <summary>
    /// Made before the constructor's body runs, so the display has its name when the program is
    /// started.
    /// </summary>
    public VirtualScreen Screen { get; } = new();
    /// <summary>What the program wrote to the terminal, once it has ended.</summary>
    public Task<string> Told { get; }

    /// <summary>The program as a player starts it.</summary>
    public static Process Program(string? display, params string[] options)
    {
        var how = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "highmarch.dll"), .. options])
        { RedirectStandardOutput = true, RedirectStandardError = true };
        // Without these two variables DISPLAY decides where the window opens, not the desktop of
        // whoever runs the tests. A null display becomes an empty name, as for a realm without a
        // window.
        how.Environment.Remove("WAYLAND_DISPLAY");
        how.Environment.Remove("SDL_VIDEO_DRIVER");
        how.Environment["DISPLAY"] = display ?? "";
        return Process.Start(how)!;
    }

    public override string Log
    {
        get
        {
            var path = Path.Combine(Data, "highmarch.log");
            if (!File.Exists(path)) return "";
            // The sharing flags let the game go on writing to the file, or delete it, while it is
            // read here.
            using var reader = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
            return reader.ReadToEnd();
        }
    }

    public override void WaitFor(Func<bool> test, string what)
    {
        // The test comes first: a condition that holds already costs no sleep, and one that is met
        // just as the game ends still counts.
        for (var time = Stopwatch.StartNew(); !test(); Thread.Sleep(20))
        {
            ThankForWelcome();
            if (game.HasExited) throw new InvalidOperationException($"The game ended with {game.ExitCode} before {what}.\n{Told.Result}\n{Log}");
            if (time.Elapsed > Patience) throw new TimeoutException($"There was no {what}; {SavePicture()} shows the screen.\n{Log}");
        }
    }

    private string DrawnFile => Path.Combine(Data, "drawn.txt");

    public override IReadOnlyList<Shown> Texts => File.Exists(DrawnFile) ? [.. File.ReadAllLines(DrawnFile).Select(Read)] : [];

    private static Shown Read(string line)
    {
        // The limit of 6 leaves the spaces of the text alone: "10 20 80 16 on Write a letter"
        // gives four numbers, true and "Write a letter".
        var parts = line.Split(' ', 6);
        return new(Whole(parts[0]), Whole(parts[1]), Whole(parts[2]), Whole(parts[3]), parts[4] == "on", parts[5]);

        static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    }

    protected override double Time => sinceStart.Elapsed.TotalSeconds;
    public override SKBitmap Look() => Screen.Look();

    /// <summary>At least one more frame comes meanwhile: else what slides would seem to stand still on a busy machine.</summary>
    public override void Pass(double seconds)
    {
        // Sleeps at least once, and again for the same time as long as the file of drawn texts is
        // older than the beginning. A missing file, an ended game or lost patience ends this too.
        var (begun, time) = (DateTime.UtcNow, Stopwatch.StartNew());
        do Thread.Sleep(TimeSpan.FromSeconds(seconds));
        while (File.Exists(DrawnFile) && File.GetLastWriteTimeUtc(DrawnFile) < begun && !game.HasExited && time.Elapsed < Patience);
    }

    public override SKBitmap WaitForStill(int looks = 1)
    {
        // Counts pictures that equal the one before, and begins again at 0 after a difference. The
        // older picture is disposed at each step; the last one belongs to the caller.
        var last = Look();
        var equal = 0;
        WaitFor(() =>
        {
            Pass(0.2);
            var now = Look();
            equal = now.GetPixelSpan().SequenceEqual(last.GetPixelSpan()) ? equal + 1 : 0;
            last.Dispose();
            last = now;
            return equal == looks;
        }, "still picture");
        return last;
    }

    public void Point(int x, int y) => Screen.Do("mousemove", $"{x}", $"{y}");
    public override void Click(int x, int y) => Screen.Do("mousemove", $"{x}", $"{y}", "sleep", "0.05", "mousedown", "1", "sleep", "0.05", "mouseup", "1", "sleep", "0.05");

    public override void Drag(int fromX, int fromY, int toX, int toY)
    {
        var words = new List<string> { "mousemove", $"{fromX}", $"{fromY}", "mousedown", "1" };
        // Multiplying before dividing keeps rounding from adding up, so the tenth step meets the
        // target: from 100 to 125 the way goes over 102, 105 and 107 to 125.
        for (var i = 1; i <= 10; i++) words.AddRange(["sleep", "0.02", "mousemove", $"{fromX + (toX - fromX) * i / 10}", $"{fromY + (toY - fromY) * i / 10}"]);
        Screen.Do([.. words, "sleep", "0.05", "mouseup", "1"]);
    }

    /// <summary>
    /// X knows the wheel as buttons: 5 turns down and 4 up, so -3 notches are three clicks of
    /// button 4.
    /// </summary>
    public override void Wheel(int x, int y, int notches) =>
        Screen.Do("mousemove", $"{x}", $"{y}", "sleep", "0.05", "click", "--repeat", $"{Math.Abs(notches)}", "--delay", "60", notches > 0 ? "5" : "4");

    public override void Type(string text) => Screen.Do("type", "--delay", "30", text);
    public override void Key(string name) => Screen.Do("key", name);

    public bool HasEnded => game.HasExited;

    public override int Close()
    {
        // TERM lets the game shut down by itself and choose its exit code, where Kill would cut it
        // off.
        if (!game.HasExited) Process.Start("sh", ["-c", $"kill -TERM {game.Id}"])!.WaitForExit();
        return Wait();
    }

    /// <summary>The exit code of a program that ends by itself.</summary>
    public int Wait()
    {
        if (!game.WaitForExit(Patience)) throw new TimeoutException("The game does not end.\n" + Log);
        return game.ExitCode;
    }

    public override void Dispose()
    {
        if (!game.HasExited) game.Kill();
        game.WaitForExit();
        game.Dispose();
        Screen.Dispose();
        // Checked for each game that is played, after its end, so that the log is whole. The data
        // folder must still exist here, since a missing log reads as empty.
        Assert.DoesNotContain("This realm does not answer", Log);
    }
}
