/*
 * Follows rulers through several worlds of one realm: signing up, coming back, and being kept out
 * where they have no ruler. Enter moves a client into a world and leaves its number in
 * client.World, which decides where later requests go; Name and Own then ask the realm for its own
 * view of the matter. A test that sets World by hand skips the signup, and that is how the side
 * doors are tried.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>One realm, several worlds: each person has a ruler in each, and is known in all of them.</summary>
public sealed class WorldTests
{
    /// <summary>
    /// Reads the world that a signup reply sends the client to, as text, since TestClient.World is
    /// text too.
    /// </summary>
    private static string Where(HashObject reply) => _Global.GetString(reply.At("worldid", "a0"));

    /// <summary>
    /// World is emptied first, so that the signup isn't sent to the world the client was in before.
    /// Without a "worldid" the realm chooses; the world it names is stored in the client and
    /// returned.
    /// </summary>
    private static async Task<string> Enter(TestClient client, params (string, object)[] world)
    {
        client.World = "";
        await client.Ask("getServerTime.php");
        return client.World = Where(await client.Ask("signup.php", world));
    }

    /// <summary>
    /// Asks the world itself who it is, which shows that requests really arrive where Enter said.
    /// </summary>
    private static async Task<string> Name(TestClient client) => _Global.GetString((await client.Ask("getSeed.php")).At("seed", "player", "worldId"));

    /// <summary>
    /// Joins the numbers of the worlds where the ruler is known, such as "1 2"; a reply without a
    /// list gives an empty text.
    /// </summary>
    private static async Task<string> Own(TestClient client) => string.Join(' ', ((await client.Ask("myServers.php"))["myworlds"] ?? []).Select(world => _Global.GetString(world.Value["worldId"])));

    [Fact]
    public async Task ARulerFindsHisWayBackToTheWorldWhereHePlayedLast()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        Assert.Equal("1", await Own(ruler));
        // Tuple parts run from left to right, so Enter has set the world before Name asks.
        Assert.Equal(("2", "2"), (await Enter(ruler, ("worldid", 2)), await Name(ruler)));
        Assert.Equal("1 2", await Own(ruler));
        test.Restart();
        // A client made from the old one keeps its identity but gets the address of the restarted
        // realm.
        ruler = new(ruler, test.Realm.SubDomain);
        // No world is named here: 2 must come from what was kept across the restart.
        Assert.Equal("2", await Enter(ruler));
        Assert.Equal("1", await Enter(ruler, ("worldid", 1)));
        // Worlds 1 and 2 have a ruler of his by now, so the list offers just the third.
        Assert.Equal("3", string.Join(' ', (await ruler.Ask("worlds.php"))["worlds"]!.Select(world => _Global.GetString(world.Value["worldId"]))));
        Assert.Equal(Refusal.Unknown, (await ruler.Ask("signup.php", ("worldid", 7))).Int("error_code"));
    }

    /// <summary>What one spends in a world, he has in the others; and nobody gets in through a side door.</summary>
    [Fact]
    public async Task WorldsAreApartAndTheirRulersAreSafe()
    {
        using var test = new TestRealm();
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        await Enter(one, ("worldid", 2));
        // The gems go to ruler 1 of world 2 alone; with one purse for both worlds, the two
        // readings below would be equal.
        test.Realm.Worlds.At(2).Do(turn => turn.Player(1)!.GiveGems(7));
        Assert.NotEqual(test.Player.Gems(), test.Realm.Worlds.At(2).Players.Find(1)!.Gems());
        // Set by hand, without Enter: device two has a ruler, but none in world 2.
        two.World = "2";
        Assert.NotEqual(0, (await two.Ask("getSeed.php")).Int("error_code"));        // he never was there
        var stranger = test.Client("device-three");
        stranger.World = "2";
        Assert.NotEqual(0, (await stranger.Ask("getSeed.php")).Int("error_code"));
    }

    [Fact]
    public async Task AnAccountOpensAllWorldsOnAnyMachine()
    {
        using var test = new TestRealm();
        var home = await test.Ruler();
        await Enter(home, ("worldid", 2));
        await home.Ask("tavikId.php", ("act", "signup"), ("email", "ada@example.org"), ("password", "a long word"));
        // Comes from test.Client and has no ruler of its own; what it finds later must come from
        // the account.
        var abroad = test.Client("device-two");
        await abroad.Ask("getServerTime.php");
        var account = await abroad.Ask("tavikId.php", ("act", "login"), ("email", "ada@example.org"), ("password", "a long word"));
        (abroad.AccountId, abroad.AccessToken) = (_Global.GetString(account["tavik_id"]), _Global.GetString(account["access_token"]));
        // Enter names no world, so 2 shows that the last world goes with the account, not with the
        // device.
        Assert.Equal(("2", "2"), (await Enter(abroad), await Name(abroad)));
        Assert.Equal("1 2", await Own(abroad));
    }
}
