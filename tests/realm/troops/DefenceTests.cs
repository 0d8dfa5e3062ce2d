/*
 * Checks, by asking a realm's endpoints directly, what becomes of troops outside the ranks:
 * healing and sending away the wounded, posting defenders, and hiding for a limited time. The
 * tests write a starting state into Theirs, send orders through Ask, move the test clock by hand,
 * and then read the outcome from the reply, from Theirs or from a fresh seed through Seen. The
 * numbers depend on one another, so the order of steps within a test matters: a later count
 * includes what earlier orders moved.
 */
namespace Highmarch.Realm.Tests;

/// <summary>Troops that are not in the ranks: wounded, before the castle, hidden.</summary>
public sealed class DefenceTests : ArmyTest
{
    [Fact]
    public async Task TheWoundedAreHealedInTheirTimeAlsoThroughARestart()
    {
        Theirs.Set(12, "hospital_data", "c101", "unit2");
        var reply = await Ask("hospitalCure.php", "cid=101 u2=8");
        // Eight wounded take 48 seconds, six for each.
        Assert.Equal(48, reply.Long("endTime") - reply.Long("startTime"));
        var seed = await Seen();
        Assert.Equal((4, 8), (seed.Int("hospital_data", "c101", "unit2"), seed.Int("hospital_queue", "c101", "q" + reply.Text("queueId"), "unit2")));
        // Stores are kept as the amount times 3600, hence the division.
        Assert.InRange(seed.Long("resources", "city101", "rec1", "a0") / 3600, 9968, 9970);

        Test.Clock.Pass(46);      // it runs on the device for two seconds yet, so its list must hold it
        Assert.Equal(0, (await Seen()).Int("units", "city101", "unt2"));
        // With the 46 seconds before, 49 have gone by, one more than the healing takes, so it ends
        // across the restart.
        await Restart(3);
        var news = await Ask("updateSeed.php");
        Assert.Equal((8, 24), (news.Int("city_unit_count", "c101", "u2"), news.Int("owned", "counts", "might")));
        Assert.False(news.At("hospital_queue", "c101")!.HasChildren);
    }

    [Fact]
    public async Task HourglassesAndGemsHealFaster()
    {
        // Ten of these need 60 seconds, which is just what item 1 takes off, so they are well
        // without the clock being moved.
        Theirs.Set(20, "hospital_data", "c101", "unit2");
        var first = await Ask("hospitalCure.php", "cid=101 u2=10");
        var faster = await Ask("speedupCure.php", $"cid=101 iid=1 qid={first.Text("queueId")}");
        Assert.Equal(first.Long("endTime") - 60, faster.Long("neweta"));
        Assert.Equal(10, (await Seen()).Int("units", "city101", "unt2"));

        var second = await Ask("hospitalCure.php", "cid=101 u2=5");
        Assert.Equal(0, (await Ask("speedupUseGems.php", $"cid=101 act=14 gems=1 ilist=1 qid={second.Text("queueId")}")).Int("error_code"));
        Assert.Equal(15, Theirs.Int("units", "city101", "unt2"));

        // Ten units of food stay in the store, so the instant healing takes those ten and has to
        // cover the remainder otherwise.
        Theirs.Set(10 * Hour, "resources", "city101", "rec1", "a0");
        var third = await Ask("hospitalCure.php", "cid=101 u2=5 isInstance=1 gems=1 ilist=1");
        Assert.Equal((10, 0), (third.Int("costRs1"), third.Int("costGold")));    // the rest is worth less than a gem
        var seed = await Seen();
        // Fifteen were well and five join them; the 498 gems are counted after two purchases at
        // one gem each.
        Assert.Equal((20, 498), (seed.Int("units", "city101", "unt2"), seed.Int("player", "gems")));
    }

    [Fact]
    public async Task TheWoundedCanBeSentAway()
    {
        Theirs.Set(12, "hospital_data", "c101", "unit2");
        await Ask("hospitalDismiss.php", "cid=101 isDismiss=isDismiss u2=12");
        // When nobody is left the entry itself goes, rather than staying behind as a zero.
        Assert.Null((await Seen()).At("hospital_data", "c101", "unit2"));
    }

    [Fact]
    public async Task DefendersTakeTheirPlacesAndAreCalledBack()
    {
        Theirs.Set(100, "units", "city101", "unt2");
        Assert.Equal(1000, (await Seen()).Int("selective_defense_capacity", "c101"));
        var reply = await Ask("deployCityDefense.php", "cid=101 u2=60");
        var job = (await Seen()).At("selective_defense_queue", "c101", "q" + reply.Text("queueId"));
        // The sixty leave the ranks when the order is given, not when they arrive.
        Assert.Equal((1, 60, 40), (job.Int("status"), job.Int("data", "u2"), Theirs.Int("units", "city101", "unt2")));
        // Calling back is refused as long as the sixty are still taking their places.
        Assert.Equal(Refusal.NotNow, (await Ask("dismissCityDefense.php", "cid=101")).Int("error_code"));

        Test.Clock.Pass(reply.Long("endTime") - reply.Long("startTime"));
        Assert.Equal(60, (await Ask("updateSeed.php")).Int("city_defense_count", "c101", "u2"));
        reply = await Ask("deployCityDefense.php", "cid=101 u2=90");                // those who defend already count, too
        // The order names the total wanted: 90 less the 60 in place takes 30 more from the 40 at
        // home, which leaves 10.
        Assert.Equal(10, Theirs.Int("units", "city101", "unt2"));
        await Ask("speedupDefense.php", $"cid=101 iid=1 qid={reply.Text("queueId")}");
        Assert.Equal(90, (await Seen()).Int("selective_defense", "c101", "u2"));
        await Ask("gate.php", "cid=101 state=1");
        // State 1 of the gate sends the 90 back to the 10 at home, and from then on nobody can be
        // posted.
        Assert.Equal((100, 0), (Theirs.Int("units", "city101", "unt2"), (await Ask("updateSeed.php")).Int("city_defense_count", "c101", "u2")));
        Assert.Equal(Refusal.NotNow, (await Ask("deployCityDefense.php", "cid=101 u2=1")).Int("error_code"));
    }

    [Fact]
    public async Task WhereHidingIsLimitedTroopsHideForATime()
    {
        Theirs.Set(100, "units", "city101", "unt2");
        Assert.Equal(Refusal.NotNow, (await Ask("deployCityHideTroop.php", "cid=101 u2=40 hideTime=1")).Int("error_code"));
        // City 101 may hide 50, and hideTime 1 stands for eight hours. Without this entry the
        // order above was refused; 51 troops or an unlisted hideTime are still refused below.
        Theirs.Set(Tree.Of(("isHideTroopLimitServer", 1), ("limit", Tree.Of(("101", 50))), ("hideTroopLimitTime", Tree.Of(("1", 8)))), "hideTroopQueue");
        Assert.NotEqual(0, (await Ask("deployCityHideTroop.php", "cid=101 u2=51 hideTime=1")).Int("error_code"));
        Assert.NotEqual(0, (await Ask("deployCityHideTroop.php", "cid=101 u2=50 hideTime=2")).Int("error_code"));

        await Ask("deployCityHideTroop.php", "cid=101 u2=40 hideTime=1");
        await Ask("deployCityHideTroop.php", "cid=101 u2=50 hideTime=1");
        // The second order replaces the first, so 50 are hidden and not 90.
        Assert.Equal((50, 50), (Theirs.Int("units", "city101", "unt2"), (await Seen()).Int("hideTroopQueue", "hideUnitQueue", "101", "data", "u2")));
        Test.Clock.Pass(8 * Hour);
        Assert.Null((await Seen()).At("hideTroopQueue", "hideUnitQueue", "101"));
        // A new order is possible once the time is over, and calling these back brings them home
        // without waiting.
        await Ask("deployCityHideTroop.php", "cid=101 u2=50 hideTime=1");
        await Ask("dismissCityHideTroop.php", "cid=101");
        Assert.Equal(100, (await Seen()).Int("units", "city101", "unt2"));
    }
}
