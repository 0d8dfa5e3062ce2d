/*
 * Plays the client's part against a test realm: the list of guides is fetched, a guide is finished
 * twice, and the answers are compared with the player's items. A second realm, set up as a demo,
 * must report its guides as finished from the start.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What the realm keeps of the guides.</summary>
public sealed class GuideTests
{
    private static async Task<HashObject> List(TestClient ruler) => (await ruler.Ask("knightGearFte.php", ("act", "list")))["steps"]!;
    /// <summary>
    /// The number is sent in two halves: 10001 goes out as system 100 and branch 1, and comes back
    /// in the list as g10001.
    /// </summary>
    private static Task<HashObject> Finish(TestClient ruler, int guide) => ruler.Ask("knightGearFte.php", ("act", "finish"), ("system", guide / 100), ("branch", guide % 100));

    [Fact]
    public async Task AFinishedGuideRewardsOnce()
    {
        using var test = new TestRealm(options => options with { Guides = true });
        var ruler = await test.Ruler();
        var list = await List(ruler);
        // All is true of an empty list, so HasChildren must hold too.
        Assert.True(list.HasChildren && list.All(step => _Global.INT32(step.Value) == 0));
        var had = test.Player.Items(3);
        Assert.Equal(1, (await Finish(ruler, 10001)).Int("items", "i3"));
        Assert.Null((await Finish(ruler, 10001))["items"]);
        Assert.Equal(had + 1, test.Player.Items(3));
        list = await List(ruler);
        Assert.Equal((1, 0), (list.Int("g10001"), list.Int("g10002")));
    }

    /// <summary>He has had time to look around.</summary>
    [Fact]
    public async Task AGrownRulerNeedsNone()
    {
        using var test = new TestRealm(options => options with { Guides = true, Demo = true });
        var list = await List(await test.Ruler());
        Assert.True(list.HasChildren && list.All(step => _Global.INT32(step.Value) == 1));
    }
}
