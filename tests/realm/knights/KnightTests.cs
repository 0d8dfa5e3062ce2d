/*
 * Follows knights from their hall through posts, pay and names by sending the realm the client's
 * requests and reading the saved state. Hall builds the quarters and then gathers the knights whom
 * that level allows, so tests call it before they touch a knight. Where an order is refused, the
 * tests look at the state as well as the answer, because nothing may have changed. The last test
 * has a realm of its own and hires by letter up to the limit of 16.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Knights come with their hall, take posts, leave them, and are paid.</summary>
public sealed class KnightTests : ArmyTest
{
    private const string Home = "city101";

    /// <summary>
    /// May be called again with a higher level: Gather adds those who are missing and leaves the
    /// others as they are, as the level of 30 that outlasts the second call shows.
    /// </summary>
    private void Hall(int level)
    {
        Build(20, Constant.Building.GENERALS_QUARTERS, level);
        KnightRealm.Gather(Theirs, 101);
    }

    private HashObject Knight(int id) => Theirs.At("knights", Home, "knt" + id)!;

    [Fact]
    public async Task TheHallBringsThem()
    {
        Hall(2);
        Knight(10102).Set(30, "knightLevel");
        var news = (await Ask("updateSeed.php"))["knights"];
        Assert.Equal(("1", 30, 2), (news.Text(Home, "knt10101", "knightName"), news.Int(Home, "knt10102", "knightLevel"), news.Children(Home).Count));
        // Level 2 brought two knights, but level 20 brings only 16, the most that a hall gathers.
        Hall(20);
        Assert.Equal((16, 30), (Theirs.Children("knights", Home).Count, Knight(10102).Int("knightLevel")));
        await Restart(1);                           // a saved ruler keeps his
        Assert.Equal((16, 30), (Theirs.Children("knights", Home).Count, Knight(10102).Int("knightLevel")));
        Assert.Equal(16, (await Ask("getKnightsStaus.php", "cid=101")).Children("data").Count);
    }

    [Theory]
    [InlineData("kid=10101 pos=12", 0)]
    [InlineData("kid=10101 pos=13", Refusal.NotNow)]         // somebody holds it
    [InlineData("kid=10102 pos=12", Refusal.NotNow)]         // he holds another
    [InlineData("kid=10103 pos=12", Refusal.NotNow)]         // on a march
    [InlineData("kid=10104 pos=12", Refusal.NotNow)]         // locked
    [InlineData("kid=10105 pos=12", Refusal.Gone)]
    [InlineData("kid=10101 pos=16", Refusal.BadRequest)]
    public async Task OnlyWhoIsFreeTakesAFreePost(string order, int refused)
    {
        Hall(4);
        await Ask("assignknight.php", "cid=101 kid=10102 pos=13");
        Knight(10103).Set(10, "knightStatus");
        Knight(10104).Set(1, "knightLocked");
        // Taken after the first post and the changed knights, so that only the order under test
        // can make a difference.
        var before = Theirs.ToString();
        var reply = await Ask("assignknight.php", "cid=101 " + order);
        Assert.Equal(refused, reply.Int("error_code"));
        if (refused != 0) Assert.Equal(before, Theirs.ToString());
        else Assert.Equal((10101, 99), (Theirs.Int("leaders", Home, "politicsKnightId"), Knight(10101).Int("knightEnergy")));
    }

    [Fact]
    public async Task ATiredKnightStillTakesPosts()
    {
        Hall(1);
        // The first post uses up the last point of energy; the second must be granted at 0 and may
        // not take it below.
        Knight(10101).Set(1, "knightEnergy");
        for (var i = 0; i < 2; i++)
        {
            Assert.Equal(0, (await Ask("assignknight.php", "cid=101 kid=10101 pos=12")).Int("error_code"));
            await Ask("unassignKnight.php", "cid=101 kid=10101");
        }
        Assert.Equal(0, Knight(10101).Int("knightEnergy"));
    }

    [Fact]
    public async Task LeadersArePaidUntilTheGoldIsGone()
    {
        Hall(1);
        Knight(10101).Set(50, "knightLevel");
        Theirs.Set(0, "citystats", Home, "gold", "a1");     // no taxes
        Theirs.Set(1500, "citystats", Home, "gold", "a0");
        await Ask("assignknight.php", "cid=101 kid=10101 pos=15");
        // Level 50 at 20 gold a level costs 1000 an hour: 1500 leaves 500, and the second hour
        // takes what is left and stops at 0.
        foreach (var left in new[] { 500, 0 })
        {
            Test.Clock.Pass(3600);
            await Ask("updateSeed.php");
            Assert.Equal(left, Theirs.Int("citystats", Home, "gold", "a0"));
        }
        await Ask("unassignKnight.php", "kid=10101 cid=101");
        // With gold to pay from again, an hour without a leader must cost nothing.
        Theirs.Set(1500, "citystats", Home, "gold", "a0");
        Test.Clock.Pass(3600);
        await Ask("updateSeed.php");
        Assert.Equal((1500, 0), (Theirs.Int("citystats", Home, "gold", "a0"), Theirs.Int("leaders", Home, "defenseKnightId")));
    }

    [Fact]
    public async Task TheRulerGivesThemNames()
    {
        Hall(1);
        Assert.Equal("Hal", (await Ask("changeKnightRemark.php", "knightRemark=Hal kid=10101")).Text("newKnightRemark"));
        // This name has 16 letters and is refused; the one given before must stay.
        Assert.NotEqual(0, (await Ask("changeKnightRemark.php", "knightRemark=SixteenLettersXX kid=10101")).Int("error_code"));
        Assert.Equal("Hal", Knight(10101).Text("knightRemark"));
        // An empty name is allowed and takes the old one away.
        await Ask("changeKnightRemark.php", "knightRemark= kid=10101");
        Assert.Equal("", Knight(10101).Text("knightRemark"));
    }

    [Fact]
    public async Task LettersBringKnightsWhileThereIsRoom()
    {
        using var realm = new TestRealm();
        var ruler = await realm.Ruler();
        var seed = realm.Player.Seed;
        foreach (var letter in (int[])[1, 6001, 6002]) seed.Set(2, "items", "i" + letter);
        // Level 15 brings 15 knights, which leaves room for just one by letter.
        seed.Set(new[] { "7", "15", "5", "id5" }, "buildings", Home, "pos5");
        KnightRealm.Gather(seed, 101);
        // His number follows the 16 that a hall can bring, and his name is the number of the
        // letter.
        Assert.Equal((10117, "6001", 1), await Hire(6001));
        foreach (var refused in (int[])[1, 6001, 6002, 6003]) Assert.Equal(0, (await Hire(refused)).Id);       // no letter, here already, no room
        // Only the successful order used up a letter; the refused ones keep both of theirs.
        Assert.Equal((2, 1, 2), (seed.Int("items", "i1"), seed.Int("items", "i6001"), seed.Int("items", "i6002")));
        seed.Set("16", "buildings", Home, "pos5", "a1");
        // The hired knight counts towards the 16, so a higher hall brings nobody more.
        KnightRealm.Gather(seed, 101);
        Assert.Equal(16, seed.Children("knights", Home).Count);

        async Task<(int Id, string Name, int Level)> Hire(int item)
        {
            var told = (await ruler.Ask("hireknight.php", ("cityId", 101), ("itemId", item)))["info"];
            return (told.Int("knightId"), told.Text("knightName"), told.Int("knightLevel"));
        }
    }
}
