/*
 * Drives a test realm the way a client would: each test sends requests to the game's endpoints
 * through the ruler, moves the realm's clock by hand, and compares the answers with the figures
 * expected. Some steps reach past the client and change the player or the land directly, to set up
 * what would otherwise take long play. Results are read either from the answer itself, from
 * updateSeed.php, or from the full seed that the helper at the end fetches anew. City 101 is the
 * ruler's first city throughout, and the order of requests within a test matters, since each
 * builds on the state left by the last.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

public sealed class CityTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so this realm and its clock
    /// begin afresh every time. Tests that declare a local of the same name hide this one and work
    /// on a realm made without the round values.
    /// </summary>
    private readonly TestRealm test = TestRealm.OfRoundValues();

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task TheTaxFillsThePurseAndDrivesPeopleAway()
    {
        var ruler = await test.Ruler();
        Assert.Equal(60, (await ruler.Ask("changeTax.php", ("cid", 101), ("rate", 60))).Int("updateSeed", "city", "101", "production", "taxRate"));
        // A rate of 101 and a city numbered 201 must both be turned down. The happiness and
        // population checked below also show that the accepted rate of 60 is still the one in
        // force.
        Assert.NotEqual(0, (await ruler.Ask("changeTax.php", ("cid", 101), ("rate", 101))).Int("error_code"));
        Assert.NotEqual(0, (await ruler.Ask("changeTax.php", ("cid", 201), ("rate", 1))).Int("error_code"));
        // Mood and population follow the tax gradually, so two hours pass before they are compared
        // with the values at which they settle.
        test.Clock.Pass(7200);
        var city = (await ruler.Ask("updateSeed.php")).At("updateSeed", "city", "101", "production")!;
        Assert.Equal((50, 25), (city.Int("happiness"), city.Int("population")));
        Assert.InRange(city.Int("gold"), 5030, 5045);   // fifty people paid at first, twenty-five in the end
    }

    /// <summary>Ten minutes after its end all is as before, however often somebody has looked meanwhile.</summary>
    [Theory]
    [InlineData("hypnotize.php", "iid", 355, 100, 50, 1)]
    [InlineData("hypnotize.php", "iid", 355, 100, 50, 60)]
    [InlineData("fertilizePeople.php", "itemid", 353, 50, 50, 1)]
    [InlineData("fertilizePeople.php", "itemid", 353, 50, 50, 60)]
    public async Task ASongAndAFeastHoldForHours(string endpoint, string field, int item, int happiness, int people, int looks)
    {
        var ruler = await test.Ruler();
        await ruler.Ask("changeTax.php", ("cid", 101), ("rate", 60));
        // After an hour at this tax the city is already at low spirits, which gives the song or
        // feast something to lift.
        test.Clock.Pass(Hour);
        test.Player.GiveItem(item, 1);
        Assert.Equal(0, (await ruler.Ask(endpoint, ("cid", 101), (field, item))).Int("error_code"));
        var (told, place) = item == Constant.ItemId.BardsSong ? ("songEnd", "a4") : ("feastEnd", "a5");
        // The answer to updateSeed.php and the full seed keep the end under different keys, and
        // both have to tell the same eight hours. Five seconds of tolerance allow for the clock
        // moving during the requests.
        Assert.Equal(8 * Hour, (await ruler.Ask("updateSeed.php")).Long("updateSeed", "city", "101", "production", told) - test.Realm.Now, 5.0);
        Assert.Equal(8 * Hour, (await Seed(ruler)).Long("citystats", "city101", "pop", place) - test.Realm.Now, 5.0);
        // One minute before the end the help is still whole: the song gives 100 happiness with 50
        // people, the feast leaves happiness at 50 but keeps the 50 people.
        Assert.Equal((happiness, people), await After(8 * Hour - 60));
        // Thirty minutes more, counted from one minute before the end, lead to 29 minutes after
        // it, where the tax alone decides again.
        Assert.Equal((50, 25), await After(30 * Minute));

        async Task<(int, int)> After(int seconds)
        {
            // The same span is cut into equal steps, and fetching the player in a turn after each
            // counts as a look. With 60 looks the first span of 28740 seconds becomes steps of
            // 479, and the outcome must equal that of a single step.
            for (var i = 0; i < looks; i++)
            {
                test.Clock.Pass((double)seconds / looks);
                test.Realm.Do(turn => turn.Player(1));
            }
            var city = (await ruler.Ask("updateSeed.php")).At("updateSeed", "city", "101", "production")!;
            return (city.Int("happiness"), city.Int("population"));
        }
    }

    /// <summary>Whoever has raised the taxes needs the next song before the first one ends, and must know when that is.</summary>
    [Fact]
    public async Task ASecondSongLetsTheFirstOneLast()
    {
        var ruler = await test.Ruler();
        test.Player.GiveItem(Constant.ItemId.BardsSong, 3);
        async Task<int> Sing() => (await ruler.Ask("hypnotize.php", ("cid", 101))).Int("error_code");
        // With the tax not yet raised the people need no song, so the request is refused with a
        // code of its own.
        Assert.Equal(Constant.ErrorCode.PeopleAreHappy, await Sing());
        await ruler.Ask("changeTax.php", ("cid", 101), ("rate", 60));
        test.Clock.Pass(Hour);
        // A tuple's parts are evaluated from left to right, so the second song is sung only after
        // the first was answered, while that one still holds.
        Assert.Equal((0, 0), (await Sing(), await Sing()));
        var end = (await ruler.Ask("updateSeed.php")).Long("updateSeed", "city", "101", "production", "songEnd");
        // The second song adds its eight hours to the end of the first instead of starting from
        // now, which gives 16 hours in all. Starting from now would leave just eight.
        Assert.InRange(end - test.Realm.Now, 16 * Hour - 5, 16 * Hour);
        Assert.Equal(end, (await Seed(ruler)).Long("citystats", "city101", "pop", "a4"));
        test.Clock.Pass(16 * Hour - 60);
        Assert.Equal(100, (await ruler.Ask("updateSeed.php")).Int("updateSeed", "city", "101", "production", "happiness"));
    }

    [Fact]
    public async Task LevyAndGamesMoveTheMood()
    {
        var ruler = await test.Ruler();
        var levy = (await ruler.Ask("levyGold.php", ("cid", 101))).At("updateSeed", "city", "101", "production")!;
        Assert.Equal((5500, 80), (levy.Int("gold"), levy.Int("happiness")));
        Assert.Equal(Refusal.NotNow, (await ruler.Ask("levyGold.php", ("cid", 101))).Int("error_code"));        // one a day
        var race = (await ruler.Ask("coliseumEvent.php", ("cid", 101), ("eventid", 3))).At("updateSeed", "city", "101", "production")!;
        // The games cost 500 gold and lift the mood from the 80 left by the levy to 100.
        Assert.Equal((5000, 100), (race.Int("gold"), race.Int("happiness")));
        test.Clock.Pass(Day);
        Assert.Equal(0, (await ruler.Ask("levyGold.php", ("cid", 101))).Int("error_code"));
    }

    [Fact]
    public async Task TheGateRestsAfterItWasMoved()
    {
        var ruler = await test.Ruler();
        await ruler.Ask("gate.php", ("cid", 101), ("state", "1"));
        var refused = await ruler.Ask("gate.php", ("cid", 101), ("state", "0"));
        Assert.Equal(Refusal.NotBefore, refused.Int("error_code"));
        // The gate may be moved again after 300 seconds, so 301 is just past the wait.
        test.Clock.Pass(301);
        // The same order in its binary form: field 1 carries the city and field 2 the wanted
        // state. Field 4 of the reply holds a nested message whose field 3 is the time at which
        // the next move is allowed.
        var answer = await ruler.Send("gate_proto.php", new WireMessage().Add(1, 101).Add(2, 0).ToArray());
        Assert.InRange(WireMessage.Read(answer.Bytes(4)).Number(3) - test.Realm.Now, 299, 300);
        Assert.Equal("0", (await Seed(ruler)).Text("citystats", "city101", "gate"));
    }

    [Fact]
    public async Task ASecondCityRisesOnAConqueredPlainAndCanBeNamedAndLeft()
    {
        var ruler = await test.Ruler();
        // Looks for a tile of kind 50 that nobody rules, within 20 of the point 400, 400. First
        // throws if there is none, so the test can't go on with a wrong tile.
        var plain = test.Realm.Do(turn => Land.Around(400, 400, 20).Select(tile => Land.At(turn, tile.X, tile.Y)).First(spot => spot is { Kind: 50, Ruler: 0, Left: 0 }));
        var tile = Terrain.Number(plain.X, plain.Y);
        (string, object)[] form = [("cid", 101), ("tid", tile), ("cname", "Élan"), ("cityType", 2)];
        Assert.Equal("city2", string.Join(' ', (await Seed(ruler)).At("cityReleaseTime")!.Keys));
        // The slice keeps the first three fields and swaps the last, so cityType must stay at the
        // end of the form.
        Assert.Equal(Refusal.NotNow, (await ruler.Ask("buildCity.php", [.. form[..3], ("cityType", 3)])).Int("error_code"));
        Assert.Equal(Refusal.Missing, (await ruler.Ask("buildCity.php", form)).Int("error_code"));   // no plain

        test.Realm.Do(turn => Land.Take(turn, plain, 1, 101));
        // Holding the plain is not enough: the feedback names item 1202 and the amount 1, and the
        // same form is accepted once one has been bought.
        Assert.Equal("8-1202-1", (await ruler.Ask("buildCity.php", form)).Text("feedback"));
        await ruler.Ask("buyItemBatch.php", ("iid", 1202), ("buyitemamount", 1));
        Assert.Equal(0, (await ruler.Ask("buildCity.php", form)).Int("error_code"));
        await ruler.Ask("buyItemBatch.php", ("iid", 923), ("buyitemamount", 1));
        await ruler.Ask("changeCityName.php", ("iid", 923), ("cid", 101), ("cityname", "Old Home"));

        var seed = await Seed(ruler);
        Assert.Equal("Old Home", seed.Text("cities", "a0", "a1"));
        // The new city takes the next number, 102, stands on the coordinates of the conquered
        // plain and keeps the name with its accent and the chosen type.
        Assert.Equal((102, "Élan", plain.X, plain.Y, 2), (
            seed.Int("cities", "a1", "a0"), seed.Text("cities", "a1", "a1"), seed.Int("cities", "a1", "a2"), seed.Int("cities", "a1", "a3"), seed.Int("cities", "a1", "a6")));
        Assert.Equal(1, seed.Int("buildings", "city102", "pos0", "a1"));
        // The plain has become the city's ground, so it must no longer be listed among the lands
        // of city 101.
        Assert.False(seed.At("wilderness", "city101")!.HasChildren);

        Assert.NotEqual(0, (await ruler.Ask("abandonCity.php", ("cid", 101))).Int("error_code"));
        await ruler.Ask("abandonCity.php", ("cid", 102), ("xCoord", plain.X), ("yCoord", plain.Y), ("tid", tile));
        // Once left, the tile is a plain without a ruler again, as it was when it was searched
        // for.
        Assert.Equal((50, 0), test.Realm.Do(turn => (Land.At(turn, plain.X, plain.Y).Kind, Land.At(turn, plain.X, plain.Y).Ruler)));
        seed = await Seed(ruler);
        Assert.Null(seed.At("cities", "a1"));
        Assert.Null(seed.At("resources", "city102"));
    }

    [Fact]
    public async Task TheShopSellsWhatItShowsAndOnlyForGems()
    {
        var ruler = await test.Ruler();
        var offers = (await ruler.Ask("showShop.php")).At("data", "shopOrder")!;
        Assert.Contains(offers, offer => offer.Value.Int("itemId") == 2 && offer.Value.Int("origPrice") == 5);
        // At 5 gems apiece 101 would cost 505, more than he has. The three bought below cost 15
        // and leave 485, so he began with 500 and the refused orders took nothing.
        Assert.Equal(Refusal.NoGems, (await ruler.Ask("buyItemBatch.php", ("iid", 2), ("buyitemamount", 101))).Int("error_code"));
        Assert.Equal(Refusal.BadRequest, (await ruler.Ask("buyItemBatch.php", ("iid", 2), ("buyitemamount", -5))).Int("error_code"));
        await ruler.Ask("buyItemBatch.php", ("iid", 2), ("buyitemamount", 3));
        var seed = await Seed(ruler);
        Assert.Equal((485, 3), (seed.Int("player", "gems"), seed.Int("items", "i2")));
    }

    [Fact]
    public async Task ALookIsWornAsLongAsItsItemLasts()
    {
        var ruler = await test.Ruler();
        test.Player.GiveItem(6001, 1);
        (string, object)[] use = [("type", 3), ("cityId", 101), ("iid", 6001)];
        var result = (await ruler.Ask("cityReplaceSkin.php", use))["result"]!;
        // Using the item (type 3) spends it and adds skin 2 to those he owns, but does not put it
        // on. That takes a request of type 2 with the skin's number.
        Assert.Equal(("2", "0", 0), (Assert.Single(result["skins"]!).Value.Text("skinid"), result.Text("inuse"), result.Int("items", "6001", "count")));
        Assert.Equal(Refusal.Missing, (await ruler.Ask("cityReplaceSkin.php", use)).Int("error_code"));
        Assert.Equal("2", (await ruler.Ask("cityReplaceSkin.php", ("type", 2), ("cityId", 101), ("skinId", 2))).Text("result", "inuse"));
        test.Clock.Pass(Week + 1);
        result = (await ruler.Ask("cityReplaceSkin.php", ("type", 1), ("cityId", 101)))["result"]!;
        // The pattern accepts a missing list as well as an empty one.
        Assert.Equal(("0", false), (result.Text("inuse"), result["skins"] is { HasChildren: true }));
    }

    /// <summary>A castle that looks like harvest time makes more food grow, until its time is over.</summary>
    [Fact]
    public async Task ALookBringsWhatItPromises()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        var player = test.Player;
        player.GiveItem(46011, 1);
        // Reads the stored production each time it is called, without a request, so it shows what
        // the realm last reckoned.
        long Food() => player.Seed.Long("resources", "city101", "rec1", "a2");
        var plain = Food();
        await ruler.Ask("cityReplaceSkin.php", ("type", 3), ("cityId", 101), ("iid", 46011));
        Assert.Equal(plain, Food());                                       // owned, not worn
        await ruler.Ask("cityReplaceSkin.php", ("type", 2), ("cityId", 101), ("skinId", 2));
        // Ten per cent more, multiplied before dividing, so that the whole-number division drops
        // only the final fraction.
        Assert.Equal(plain * 110 / 100, Food());
        await ruler.Ask("updateSeed.php");
        test.Clock.Pass(86400 + 1);
        Assert.Equal("0", (await ruler.Ask("updateSeed.php")).Text("citySkins", "101", "inuse"));     // else the client goes on reckoning with it
        Assert.Equal("0", (await Seed(ruler)).Text("citySkins", "101", "inuse"));
        Assert.Equal(plain, Food());
    }

    /// <summary>Another look is paid for: its bonus doesn't rest until he looks after it.</summary>
    [Fact]
    public async Task WhenALookEndsTheNextOneIsWorn()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        // Skin 2 comes from item 46011 and lasts a day. The other item's skin, 3, outlasts it and
        // is therefore the one left to wear.
        foreach (var item in new[] { 46022, 46011 })
        {
            test.Player.GiveItem(item, 1);
            await ruler.Ask("cityReplaceSkin.php", ("type", 3), ("cityId", 101), ("iid", item));
        }
        await ruler.Ask("cityReplaceSkin.php", ("type", 2), ("cityId", 101), ("skinId", 2));
        test.Clock.Pass(86400 + 1);
        Assert.Equal("3", (await ruler.Ask("updateSeed.php")).Text("citySkins", "101", "inuse"));
    }

    [Fact]
    public async Task MarchesWithALookOfTheirOwnAreFasterAndCarryMore()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        // Builds the bonuses anew on each call, from the player's present state and the realm's
        // present time, so that calls before and after a change can be compared.
        MarchBonus Marches() => new Bonuses(test.Realm.Tables, new City(test.Player, 101), test.Realm.Now).OfMarches(Constant.MarchType.ATTACK);
        var plain = Marches();
        test.Player.GiveItem(46101, 1);
        await ruler.Ask("marchSkin.php", ("type", 3), ("iid", 46101));
        await ruler.Ask("marchSkin.php", ("type", 2), ("skinId", 1));
        // Rounding to three places removes the tiny errors of floating-point subtraction, which
        // would make an exact comparison fail.
        Assert.Equal((0.05, 0.1), (Math.Round(Marches().Speed - plain.Speed, 3), Math.Round(Marches().Load - plain.Load, 3)));
        test.Clock.Pass(86400 + 1);
        Assert.Equal("0", (await ruler.Ask("updateSeed.php")).Text("marchSkin", "inuse"));
    }

    private static async Task<HashObject> Seed(TestClient ruler) => (await ruler.Ask("getSeed.php"))["seed"]!;
}
