using System.Runtime.InteropServices;
using Highmarch.Client;
using SkiaSharp;

namespace Highmarch.Play.Tests;

/// <summary>The castle gets another look, with a real mouse and the realm behind it.</summary>
public sealed class LookTests : IDisposable
{
    /// <summary>How the city lies on the screen when the game begins: units, and the height of the middle.</summary>
    private const float Unit = 28.8f, Middle = 3.5f;

    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void AnItemDressesTheCastle()
    {
        using var game = new PlayedGame(data, "--demo");
        game.WaitForLog("Playing on");
        OpenCastle(game);
        Click(game, 572, 108);                      // the tab of the looks
        Click(game, 585, 535);                      // the items of the newest
        Click(game, 540, 378);
        game.WaitFor(() => Known("\"skinid\":\"4\""), "look");
        Click(game, 58, 272);
        Click(game, 50, 535);
        game.WaitFor(() => Known("\"inuse\":\"4\""), "look in use");
        Click(game, 40, 35);
        game.WaitFor(() => Pixel(game, 325, 240) is { Blue: < 130 } roof && roof.Blue - roof.Red is >= 0 and < 40, "dark roof");
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }

    private static void OpenCastle(PlayedGame game)
    {
        var place = ScenePlan.City[0];
        game.WaitFor(() =>
        {
            game.Click((int)(320 + Unit * place.X), (int)(480 - Unit * (place.Y - Middle)));
            for (var i = 0; i < 15 && !IsOpen(); i++) Thread.Sleep(200);
            return IsOpen();
        }, "castle");

        bool IsOpen() => Pixel(game, 20, 110) is { Red: > 120, Green: < 100 };      // the first tab
    }

    /// <summary>Clicks until the screen answers: a busy machine may still be opening what is to be hit.</summary>
    private static void Click(PlayedGame game, int x, int y)
    {
        using var before = game.WaitForStill();
        game.WaitFor(() =>
        {
            game.Click(x, y);
            for (var i = 0; i < 15; i++)
            {
                Thread.Sleep(200);
                using var now = game.Screen.Look();
                if (Changed(before, now) > 20_000) return true;
            }
            return false;
        }, $"answer to the click at {x}, {y}");
    }

    private static int Changed(SKBitmap before, SKBitmap now)
    {
        var a = MemoryMarshal.Cast<byte, int>(before.GetPixelSpan());
        var b = MemoryMarshal.Cast<byte, int>(now.GetPixelSpan());
        var changed = 0;
        for (var i = 0; i < a.Length; i++) if (a[i] != b[i]) changed++;
        return changed;
    }

    private static SKColor Pixel(PlayedGame game, int x, int y)
    {
        using var picture = game.Screen.Look();
        return picture.GetPixel(x, y);
    }

    private bool Known(string state)
    {
        var file = Path.Combine(data, "realm", "players", "1.json");
        return File.Exists(file) && File.ReadAllText(file).Contains(state, StringComparison.Ordinal);
    }
}
