/*
 * Asks a new realm, plain or demo, for its first ruler's seed and holds it against the schema read
 * from the folder above the content; each entry in Problems fails the test.
 */
using Highmarch.Tables;

namespace Highmarch.Realm.Tests;

/// <summary>The player's tree is as it is written down.</summary>
public sealed class StateFormTests
{
    private static readonly TreeSchema schema = new(Path.GetDirectoryName(TestRealm.Content)!);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task EachNodeOfARulerHasItsLine(bool grown)
    {
        using var realm = new TestRealm(options => options with { Demo = grown });
        var client = await realm.Ruler();
        Assert.Empty(schema.Problems((await client.Ask("getSeed.php"))["seed"]!));
    }
}
