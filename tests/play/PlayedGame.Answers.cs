using System.Runtime.InteropServices;
using Highmarch.Client;
using SkiaSharp;

namespace Highmarch.Play.Tests;

// Clicks that wait for what they bring about: a busy machine may still be opening what is to be hit.
public sealed partial class PlayedGame
{
    /// <summary>How the city lies on the screen when the game begins: units, and the height of the middle.</summary>
    private const float Unit = 28.8f, Middle = 3.5f;

    /// <summary>So many pixels change when a screen opens, and fewer while one only counts its seconds.</summary>
    private const int AnotherScreen = 20_000;

    public SKColor Pixel(int x, int y)
    {
        using var picture = Screen.Look();
        return picture.GetPixel(x, y);
    }

    /// <summary>Clicks until the screen answers. Not for the city, which never stands still.</summary>
    public void Press(int x, int y)
    {
        using var before = WaitForStill(2);
        WaitFor(() =>
        {
            Click(x, y);
            for (var i = 0; i < 20; i++)
            {
                Thread.Sleep(200);
                using var now = Screen.Look();
                if (Changed(before, now) > AnotherScreen) return true;
            }
            return false;
        }, $"answer to the click at {x}, {y}");
    }

    /// <summary>Taps what stands on a slot of the city.</summary>
    public void TapSlot(int slot)
    {
        var place = ScenePlan.City[slot];
        Click((int)(320 + Unit * place.X), (int)(480 - Unit * (place.Y - Middle)));
    }

    /// <summary>Taps a building of the city until its screen shows its tabs.</summary>
    public void OpenBuilding(int slot)
    {
        WaitFor(() =>
        {
            TapSlot(slot);
            for (var i = 0; i < 20 && !IsOpen(); i++) Thread.Sleep(200);
            return IsOpen();
        }, $"screen of the building at {slot}");

        bool IsOpen() => Pixel(20, 110) is { Red: > 120, Green: < 100 };      // the first tab
    }

    /// <summary>The realm has written that down for the ruler.</summary>
    public bool RealmKnows(string state)
    {
        var file = Path.Combine(Data, "realm", "players", "1.json");
        return File.Exists(file) && File.ReadAllText(file).Contains(state, StringComparison.Ordinal);
    }

    private static int Changed(SKBitmap before, SKBitmap now)
    {
        var a = MemoryMarshal.Cast<byte, int>(before.GetPixelSpan());
        var b = MemoryMarshal.Cast<byte, int>(now.GetPixelSpan());
        var changed = 0;
        for (var i = 0; i < a.Length; i++) if (a[i] != b[i]) changed++;
        return changed;
    }
}
