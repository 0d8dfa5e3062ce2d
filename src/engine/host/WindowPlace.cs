using System.Globalization;
using SDL;

namespace Highmarch.Engine;

/// <summary>
/// How a window lies on the desktop: its size and place when it fills nothing, and whether it fills the screen, below its title or whole. Without a place the desktop
/// chooses one.
/// </summary>
internal readonly record struct WindowPlace(int Width, int Height, (int X, int Y)? At = null, bool Maximised = false, bool FullScreen = false)
{
    const int Least = 64, Farthest = 1 << 15, Title = 40;
    const float Comfort = 0.9f;

    /// <summary>The first one, in the middle of a screen's free part: wide, or upright where the screen is.</summary>
    /// <param name="most">How many pixels it may have.</param>
    public static WindowPlace First(SDL_Rect free, float most = float.PositiveInfinity)
    {
        var (wide, high) = free.w >= free.h ? (16, 9) : (Fit.Width, Fit.Height);
        var scale = Math.Min(Math.Min(free.w / (float)wide, free.h / (float)high) * Comfort, MathF.Sqrt(most / (wide * high)));
        var (width, height) = ((int)(wide * scale), (int)(high * scale));
        return new(width, height, (free.x + (free.w - width) / 2, free.y + (free.h - height + Title) / 2));
    }

    /// <summary>Null for a text that tells none.</summary>
    public static WindowPlace? Read(string text)
    {
        var words = text.Split(' ');
        if (!Number(0, out var width) || !Number(1, out var height) || width < Least || height < Least) return null;
        return new(width, height, Number(2, out var x) && Number(3, out var y) ? (x, y) : null, words.Contains("maximised"), words.Contains("full"));

        bool Number(int at, out int number) =>
            int.TryParse(words.ElementAtOrDefault(at), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number) && number is > -Farthest and < Farthest;
    }

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Width} {Height}{(At is var (x, y) ? $" {x} {y}" : "")}{(Maximised ? " maximised" : "")}{(FullScreen ? " full" : "")}");

    /// <summary>The same on a screen that may be another one by now, or smaller: whole within its free part, with its title.</summary>
    public WindowPlace Within(SDL_Rect free)
    {
        var fits = this with { Width = Math.Min(Width, free.w), Height = Math.Min(Height, free.h - Title) };
        if (At is not var (x, y)) return fits;
        var top = y >= free.y && y + Height <= free.y + free.h ? y : Math.Clamp(y, free.y + Title, free.y + free.h - fits.Height);
        return fits with { At = (Math.Clamp(x, free.x, free.x + free.w - fits.Width), top) };
    }

    /// <summary>Whether a window lies off the place that was asked for by no more than its frame: beyond it, or moved back where the screen ends.</summary>
    public static bool IsPushed((int X, int Y) asked, (int X, int Y) lies, (int Left, int Above) frame) =>
        lies != asked && Math.Abs(lies.X - asked.X) <= frame.Left && Math.Abs(lies.Y - asked.Y) <= frame.Above;
}
