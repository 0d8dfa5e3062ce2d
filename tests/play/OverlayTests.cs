/*
 * Clicks the same spot of a demo game twice and expects the picture there to change and then to
 * come back. Look() turns the pixels within Switch into a hash, so two looks compare as strings;
 * the clicked point 50, 920 is the middle of that rectangle. The city's hash has to be taken
 * before the first click, as both later waits compare with it.
 */
using SkiaSharp;

namespace Highmarch.Play.Tests;

/// <summary>The main overlay in the window, by real clicks.</summary>
public sealed class OverlayTests : IDisposable
{
    private static readonly SKRectI Switch = new(24, 894, 76, 946);

    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void ItsButtonLeadsToTheFieldsAndBack()
    {
        using var game = new PlayedGame(data, "--demo");
        game.WaitForLog("Playing on");
        game.WaitFor(() => IsGreen(game, 600, 46), "the gems");
        // The next look is the reference for the whole test, so it waits for the picture to
        // settle.
        Thread.Sleep(1000);
        var city = Look(game, Switch);
        game.Click(50, 920);
        game.WaitFor(() => Look(game, Switch) != city, "the fields");
        Thread.Sleep(1000);
        game.Click(50, 920);
        game.WaitFor(() => Look(game, Switch) == city, "the city again");
        Assert.Equal(0, game.Close());
        Assert.DoesNotContain("EXCEPTION", game.Log);
    }

    private static bool IsGreen(PlayedGame game, int x, int y)
    {
        using var picture = game.Screen.Look();
        // Green must lead red and blue by more than 30 each, so white and grey fail.
        return picture.GetPixel(x, y) is var color && color.Green > color.Red + 30 && color.Green > color.Blue + 30;
    }

    /// <summary>The mouse stays away from what is looked at.</summary>
    private static string Look(PlayedGame game, SKRectI place)
    {
        game.Point(320, 500);
        using var picture = game.Screen.Look();
        using var part = new SKBitmap();
        Assert.True(picture.ExtractSubset(part, place));
        return Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(part.Encode(SKEncodedImageFormat.Png, 100).ToArray()));
    }
}
