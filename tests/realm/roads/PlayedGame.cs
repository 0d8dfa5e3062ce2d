using SkiaSharp;

namespace Highmarch.Tests;

/// <summary>
/// The whole game as a player has it before him: he sees texts and colours, and has a pointer and a keyboard. Points are canvas units with y downwards.
/// The data folder outlives one run, so that a second one finds what the first left.
/// </summary>
public abstract partial class PlayedGame(string data) : IDisposable
{
    private static int pictures;
    private double looked;

    public string Data { get; } = data;
    /// <summary>The log so far.</summary>
    public abstract string Log { get; }
    /// <summary>All texts that stand on the screen, back to front.</summary>
    public abstract IReadOnlyList<Shown> Texts { get; }
    /// <summary>Seconds of play.</summary>
    protected abstract double Time { get; }

    /// <summary>What the screen shows now.</summary>
    public abstract SKBitmap Look();
    /// <summary>Waits until the screen stands still: so many looks, a fifth of a second apart, are equal to the one before.</summary>
    public abstract SKBitmap WaitForStill(int looks = 1);
    /// <summary>Lets the game go on for so many of its seconds.</summary>
    public abstract void Pass(double seconds);
    public abstract void WaitFor(Func<bool> test, string what);

    public abstract void Click(int x, int y);
    public abstract void Drag(int fromX, int fromY, int toX, int toY);
    /// <summary>Turns the wheel so many notches, towards the player or away from him.</summary>
    public abstract void Wheel(int x, int y, int notches);
    public abstract void Type(string text);
    /// <summary>A key by its X name: "Return", "Escape", "ctrl+v".</summary>
    public abstract void Key(string name);

    /// <summary>Closes the game as the desktop would at the end of a session, and returns 0 when nothing was wrong.</summary>
    public abstract int Close();
    public abstract void Dispose();

    public void WaitForLog(string text) => WaitFor(() => Log.Contains(text, StringComparison.Ordinal), $"\"{text}\" in the log");

    /// <summary>Who comes back is greeted, at any moment of his first minute, an officer hears that his leader
    /// stays away, and a tournament can end while a test runs: that closes.</summary>
    protected void ThankForWelcome()
    {
        if (Time - looked < 1) return;
        looked = Time;
        if (Shows("See them")) Click(557, 293);
        if (Shows("The tournament is over") || Shows("Your rank has risen!") || Shows("The chest is yours!") || Shows("Your alliance may choose a new chancellor.")) Key("Escape");
    }

    protected string SavePicture()
    {
        var path = Path.Combine(Path.GetTempPath(), $"highmarch-{Environment.ProcessId}-{Interlocked.Increment(ref pictures)}.png");
        using var picture = Look();
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
        return path;
    }
}
