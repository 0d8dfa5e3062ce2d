using SkiaSharp;

namespace Highmarch.Play.Tests;

/// <summary>Ten thousand rows under a real mouse.</summary>
public sealed class ListTests : IDisposable
{
    private static readonly SKRectI List = new(40, 130, 600, 530);

    private readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void AListFollowsTheMouseAndItsButtonsStillClick()
    {
        using var game = new WindowGame(data, "--screen", "RowsSheet", "--state", "full");
        game.WaitForText("Lists");
        var first = Seen(game);
        Assert.True(first.Distinct().Skip(100).Any(), "The list is empty.");
        game.Drag(200, 480, 200, 200);
        var moved = Seen(game);
        Assert.NotEqual(first, moved);
        game.Click(520, 370);
        var clicked = Seen(game);
        Assert.NotEqual(moved, clicked);
        game.Drag(520, 207, 520, 440);   // begins on the button of farm 5, which is in the first picture too and must not click
        game.Drag(200, 200, 200, 520);
        game.Drag(200, 200, 200, 520);
        Assert.Equal(first, Seen(game));
        game.Wheel(200, 300, 3);
        Assert.NotEqual(first, Seen(game));
        game.Wheel(200, 300, -3);
        Assert.Equal(first, Seen(game));
    }

    /// <summary>The list's part of the screen once all stands still, with the mouse elsewhere.</summary>
    private static SKColor[] Seen(WindowGame game)
    {
        game.Point(630, 950);
        using var picture = game.WaitForStill(3);     // its pictures are painted while it shows already
        using var part = new SKBitmap();
        Assert.True(picture.ExtractSubset(part, List));
        return part.Pixels;
    }
}
