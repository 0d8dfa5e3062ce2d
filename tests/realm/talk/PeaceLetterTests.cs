namespace Highmarch.Realm.Tests;

/// <summary>Who has no great castle when nobody protects him any more is told, too, where he finds his defence.</summary>
public sealed class PeaceLetterTests : IDisposable
{
    private const string Subject = "Your peace is over";

    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData(1, 1)]
    [InlineData(5, 0)]      // his castle's letter has told him
    public async Task TheEndOfProtectionIsToldOnce(int castle, int letters)
    {
        var ruler = await test.Ruler();
        test.Change(player => player.Seed.Set(castle, "buildings", "city101", "pos0", "a1"));
        await ruler.Ask("updateSeed.php");
        Assert.Empty(test.Letters(Subject));
        test.Clock.Pass(8 * Day);
        await ruler.Ask("updateSeed.php");
        await ruler.Ask("updateSeed.php");
        Assert.Equal(letters, test.Letters(Subject).Count);
    }
}
