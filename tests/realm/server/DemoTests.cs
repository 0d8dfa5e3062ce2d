/*
 * Checks what a realm with the Demo option gives its rulers: troops in a running war, a beginning
 * even where every banner is held, and a grown city with work under way. Each test makes its own
 * realm, asks through a client as a game would, and compares the answers with the realm's own
 * state.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

public sealed class DemoTests
{
    [Fact]
    public async Task WhoLeavesHisAllianceDuringTheWarGetsHisTroopsBack()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        var ruler = await realm.Ruler();
        Assert.Equal(2, Deployed.Of(realm.Player).Count());
        Assert.Equal(0, (await ruler.Ask("allianceLeave.php")).Int("error_code"));
        // The clock goes on by 1300 and news are asked for before the look, so the way home may
        // take its time.
        realm.Clock.Pass(1300);
        await ruler.Ask("updateSeed.php");
        Assert.Empty(Deployed.Of(realm.Player));
    }

    /// <summary>Nobody could begin any more as long as that war went on.</summary>
    [Fact]
    public async Task WhoComesWhenAllBannersAreHeldBeginsWithoutOne()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        var (fields, fighters) = (new HashSet<int>(), 0);
        for (var ruler = 1; ruler <= 8; ruler++)
        {
            Assert.Equal(0, (await realm.Client($"device-{ruler}").Ask("signup.php")).Int("error_code"));
            realm.Realm.Do(turn =>
            {
                if (Field.Of(turn, Bands.Of(turn, ruler).Band) is not { } field) return;        // his alliance rests
                // Each fighter takes whatever nobody holds, so the next ruler sent to this field
                // finds nothing free.
                foreach (var tile in WarLand.Specials(field.Number).Where(tile => field.Holder(tile) == 0)) field.Take(tile, ruler);
                // A field counts once however many fight on it: eight fighters on seven fields
                // mean that two have met.
                fields.Add(field.Id);
                fighters++;
            });
        }
        Assert.InRange(fields.Count, 1, fighters - 1);      // somebody has come to one where all were held
    }

    [Fact]
    public async Task ADemoRulerHasAGrownCityThatGoesOnGrowing()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        var ruler = await realm.Ruler();
        var seed = (await ruler.Ask("getSeed.php"))["seed"]!;
        var buildings = seed.Children("buildings", "city101").Select(b => b.Value).ToList();
        Assert.All(buildings, b => Assert.Equal(MarchRules.CastleForCarmot, b.Int("a1")));
        // a3 is what construct.php takes as bid below, so no two buildings may share one.
        Assert.Equal(buildings.Count, buildings.Select(b => b.Text("a3")).Distinct().Count());
        // Each number from 0 to 24 except 21 must occur among the buildings; doubles are allowed.
        Assert.Empty(Enumerable.Range(0, 25).Except([21, .. buildings.Select(b => b.Int("a0"))]));
        Assert.True(seed.Long("units", "city101", "unt1") > 0);
        Assert.True(Economy.Hourly(realm.Realm.Tables, new City(realm.Player, 101), City.Food, realm.Realm.Now) > 0, "The army eats more than grows.");
        // Whoever is at the outpost eats at home as well.
        var troops = realm.Realm.Tables.Get<GDS_Troop>();
        var away = seed.Children("outgoing_marches", "c101").SelectMany(march => troops.OfKind("u").Select(kind => kind.UPKEEP * march.Value.Long($"unit{kind.ID}Count"))).Sum();
        Assert.True(away > 0);
        // With an upkeep of 2, 50 men away and 100 at home must give 300 here.
        Assert.Equal(away + troops.OfKind("u").Sum(kind => kind.UPKEEP * seed.Long("units", "city101", "unt" + kind.ID)), seed.Long("resources", "city101", "rec1", "a3"));
        foreach (var (node, city) in new[]
            { ("training_queue", "c101"), ("fortify_queue", "c101"), ("hospital_data", "c101"), ("queue_tch", "city101"), ("queue_technology", "city101") })
            Assert.True(seed.At(node, city) is { HasChildren: true }, node);
        var castle = buildings.Single(b => b.Int("a0") == 0);
        var reply = await ruler.Ask("construct.php", ("cid", 101), ("pos", 0), ("type", 0), ("lv", MarchRules.CastleForCarmot + 1), ("bid", castle.Text("a3")));
        Assert.Equal(0, reply.Int("error_code"));
    }
}
