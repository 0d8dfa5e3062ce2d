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
        using (var game = new WindowGame(data))
        {
            game.WaitForLog("Playing on");
            game.OpenSlot(Slot, "New building");
            game.Press("Cottage", () => game.Shows("Needed"));
            game.Press("Build", () => Standing >= 0);
            game.WaitFor(() => Standing == 1, "cottage");
            Assert.Equal(0, game.Close());
            Assert.DoesNotContain("EXCEPTION", game.Log);
        }
        using var again = new WindowGame(data);
        again.WaitForLog("Playing on");
        again.OpenSlot(Slot, "Cottage (Lv.1)");
        Assert.Equal(1, Standing);
    }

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
