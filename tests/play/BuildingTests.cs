namespace Highmarch.Play.Tests;

/// <summary>A new ruler's first house, with a real mouse, the realm behind it and a night between.</summary>
public sealed class BuildingTests : IDisposable
{
    private const int Slot = 3;

    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    [Fact]
    public void ACottageIsBuiltAndStandsOnTheNextDay()
    {
        using (var game = new PlayedGame(data))
        {
            game.WaitForLog("Playing on");
            OpenSlot(game);
            game.BuildFirst();
            game.WaitFor(() => Standing >= 0, "building site");
            game.WaitFor(() => Standing == 1, "cottage");
            Assert.Equal(0, game.Close());
            Assert.DoesNotContain("EXCEPTION", game.Log);
        }
        using var again = new PlayedGame(data);
        again.WaitForLog("Playing on");
        OpenSlot(again);
        again.WaitFor(() => IsPaper(again, 60, 760), "screen of the cottage");
        Assert.Equal(1, Standing);
    }

    /// <summary>Taps the slot until its screen comes: the city takes a while at first.</summary>
    private static void OpenSlot(PlayedGame game) => game.WaitFor(() =>
    {
        if (IsPaper(game, 600, 225)) return true;
        game.TapSlot(Slot);
        for (var i = 0; i < 25 && !IsPaper(game, 600, 225); i++) Thread.Sleep(200);      // a second tap would fall into the screen that comes
        return false;
    }, "screen of the slot");

    private static bool IsPaper(PlayedGame game, int x, int y) => game.Pixel(x, y) is { Red: > 220, Green: > 205, Blue: > 160 and < 225 };

    /// <summary>The level that the realm has written down for the slot; -1 while there is nothing.</summary>
    private int Standing
    {
        get
        {
            var file = Path.Combine(data, "realm", "players", "1.json");
            var text = File.Exists(file) ? File.ReadAllText(file) : "";
            return text.Contains($"\"pos{Slot}\":[\"5\",\"1\"", StringComparison.Ordinal) ? 1 : text.Contains($"\"pos{Slot}\":[\"5\",\"0\"", StringComparison.Ordinal) ? 0 : -1;
        }
    }
}
