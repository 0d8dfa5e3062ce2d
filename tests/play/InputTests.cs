/*
 * Sends clicks, drags, keys and pasted text to a sheet of controls and watches one strip of the
 * window that tells their values. Changes does one act, waits until the strip differs from the
 * last picture in told, then takes the new one as the base for the next act.
 */
using SkiaSharp;

namespace Highmarch.Play.Tests;

/// <summary>A real pointer and a real keyboard reach the controls.</summary>
public sealed class InputTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void ClicksDragsAndLettersArrive()
    {
        using var game = new WindowGame(data, "--screen", "SkinSheet");
        game.WaitForText("Controls");
        // The pointer waits in the corner, outside the strip that Told reads (x 60 to 579, y 520
        // to 559).
        game.Point(630, 950);
        var told = Told(game);
        void Changes(string what, Action act)
        {
            act();
            game.WaitFor(() => !Told(game).SequenceEqual(told), what);
            Thread.Sleep(200);
            // Taken after 200 ms, so that a half-drawn change does not become the base.
            told = Told(game);
        }

        Changes("effect of a click", () => game.Click(180, 230));
        Changes("effect of a drag", () => game.Drag(320, 480, 500, 480));
        game.Click(500, 400);
        Changes("effect of letters", () => game.Type("! Wält"));
        Changes("effect of a key", () => game.Key("BackSpace"));
        var shorter = told;
        // Copying all and pasting at the end makes the text longer, so the strip must change.
        Changes("effect of pasting", () =>
        {
            game.Key("ctrl+a");
            game.Key("ctrl+c");
            game.Key("End");
            game.Key("ctrl+v");
        });
        Assert.False(told.SequenceEqual(shorter));
        Assert.Equal(0, game.Close());
    }

    /// <summary>The line that tells name and amount.</summary>
    static SKColor[] Told(WindowGame game)
    {
        using var picture = game.Screen.Look();
        return [.. from y in Enumerable.Range(520, 40) from x in Enumerable.Range(60, 520) select picture.GetPixel(x, y)];
    }
}
