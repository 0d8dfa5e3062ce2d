namespace Highmarch.Realm.Tests;

/// <summary>Who has no great castle yet when he loses his protection is told, too, where he finds his defence.</summary>
public sealed class PeaceLetterTests : IDisposable
{
    private const string Subject = "Your peace ends";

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
        test.Clock.Pass(6.5 * Day);        // there is time left to look after it
        await ruler.Ask("updateSeed.php");
        await ruler.Ask("updateSeed.php");
        Assert.Equal(letters, test.Letters(Subject).Count);
    }
}
