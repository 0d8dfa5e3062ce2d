/*
 * Checks how the realm hands out beginnings: what the registered start, sign-up and seed hooks
 * give to new and existing rulers, how a saved state is completed with what it lacks, and what a
 * restart changes. The tests call a TestRealm directly and compare its replies with the state it
 * keeps for the player.
 */
namespace Highmarch.Realm.Tests;

/// <summary>What areas that came later give to rulers, new ones and those who are here already.</summary>
public sealed class BeginningTests
{
    /// <param name="before">Whether he signed up before the area was there.</param>
    [Theory]
    [InlineData(false, false, "all fresh")]
    [InlineData(false, true, "all")]
    [InlineData(true, false, "all demo")]
    [InlineData(true, true, "all demo")]
    public async Task EachRulerGetsOnceWhatIsForHim(bool demo, bool before, string wanted)
    {
        using var test = new TestRealm(options => options with { Demo = demo });
        // This ruler exists before any start is registered, so he must get "all" but not "fresh".
        if (before) await test.Ruler();
        var given = new List<string>();
        var at = test.Realm.Endpoints;
        at.AddStart("all", (_, player) => given.Add("all"));
        at.AddStart("demo", (_, player) => given.Add("demo"), demo: true);
        at.AddStart("fresh", (_, player) => given.Add("fresh"), fresh: true);
        at.AddSignUp((_, reply) => reply.Set(3, "greeting"));
        at.AddSeed((_, seed) =>
        {
            seed.Set(1, "serverSetting", "gearMainControl");
            seed.Set(1, "player", "notKept");
        });
        // Signing in twice shows that nothing is given a second time: the wanted text names each
        // start once.
        await test.Ruler();
        var client = await test.Ruler();
        Assert.Equal(wanted, string.Join(' ', given));
        Assert.Equal(3, (await client.Ask("signup.php")).Int("greeting"));
        var seed = (await client.Ask("getSeed.php"))["seed"]!;
        // The level of 50 isn't set by this test, so the hook must add to the seed and not replace
        // it. The next check shows that the hook's values go into the reply but not into the saved
        // state.
        Assert.Equal((1, 50, 1), (seed.Int("serverSetting", "gearMainControl"), seed.Int("serverSetting", "gearMaxLevel"), seed.Int("player", "notKept")));
        Assert.Equal(0, test.Player.Seed.Int("player", "notKept"));
    }

    [Fact]
    public async Task SavedRulersGetWhatTheirStateLacksAtAnyDepth()
    {
        using var test = new TestRealm();
        await test.Ruler();
        test.Player.Seed.Set(7, "bonus", "bC1000", "bT1001");
        // Complete must keep the 7 that is there, add only the missing bT1002 beside it, and
        // create the missing branch bC2600.
        test.Player.Seed.Complete(Tree.Of(("bonus", Tree.Of(("bC1000", Tree.Of(("bT1001", 0), ("bT1002", 0))), ("bC2600", Tree.Of(("bT2601", "0")))))));
        Assert.Equal("""{"bT1001":7,"bT1002":0}""", ReplyText.Of(test.Player.Seed.At("bonus", "bC1000")!));
        Assert.Equal("0", test.Player.Seed.Text("bonus", "bC2600", "bT2601"));
    }

    /// <summary>What older realms have left is put right when the first one comes; who comes after him keeps it until the next start.</summary>
    [Fact]
    public async Task AGrownRulerFindsHisThingsAgainAtTheNextStart()
    {
        using var test = new TestRealm(options => options with { Demo = true });
        await test.Ruler();
        await test.Ruler("device-two");
        var before = Bag();
        test.Restart();
        await test.Ruler("device-two");
        Assert.Equal(before, Bag());

        // Lists what player 2 owns, without items at zero and in sorted order, so that neither can
        // make the two lists differ.
        string[] Bag() => [.. test.Realm.Players.Find(2)!.Seed.Children("items").Where(item => item.Value.Long() > 0).Select(item => $"{item.Key}: {item.Value.Long()}").Order()];
    }
}
