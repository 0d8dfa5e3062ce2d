/*
 * Asks a realm's endpoints directly to train, fortify, hurry, cancel and dismiss, and checks the
 * exact numbers. Orders of a city stand in numbered slots and run one after another, so whatever
 * ends, shortens or cancels the first also moves those behind it. The tests put buildings, items
 * or technologies in place, give orders through Train or Ask, and let time pass with the test
 * clock or a restart. Ranges one second wide allow for a second that may turn between the request
 * and the look at the seed.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

public sealed class TrainTests : ArmyTest
{
    /// <summary>
    /// The place is the slot the client would like; the realm may give another, and the reply's
    /// trainingId tells which.
    /// </summary>
    private Task<HashObject> Train(int type, int count, int place) => Ask("train.php", $"cid=101 type={type} quant={count} items=0 tid={place}");

    [Fact]
    public async Task TrainingsRunOneAfterTheOtherAlsoThroughARestart()
    {
        Build(20, 13);
        var first = await Train(2, 10, 1);
        Assert.Equal((50, 1, 1, 1), (first.Int("timeNeeded"), first.Int("status"), first.Int("canCancel"), first.Int("trainingId")));   // two barracks are twice as fast
        Assert.Equal(9900, Food(first));
        var second = await Train(2, 4, 2);
        // The second order begins at the very second in which the first ends.
        Assert.Equal(first.Long("initTS") + 50, second.Long("initTS"));
        Assert.Equal(36, (await Seen()).Int("citystats", "city101", "pop", "a0"));

        // The restart lasts as long as the first order needs, so it ends while the realm is down.
        await Restart(50);
        var seed = await Seen();
        // Ten troops bring 30 might and eat 50, so three and five for each.
        Assert.Equal((10, 30, 50), (seed.Int("units", "city101", "unt2"), seed.Int("player", "might"), seed.Int("resources", "city101", "rec1", "a3")));
        Assert.Equal(4, seed.Int("training_queue", "c101", "t2", "quant"));
        // Four troops at five seconds each.
        Test.Clock.Pass(20);
        Assert.Equal(14, (await Ask("updateSeed.php")).Int("city_unit_count", "c101", "u2"));
    }

    /// <summary>On a slow line both are ordered from a screen that knows of neither. The same order again is one whose answer was lost.</summary>
    [Fact]
    public async Task WhatFindsItsPlaceTakenGetsTheNextOne()
    {
        Build(20, 13);
        Build(21, 13);
        await Train(2, 10, 1);
        // The calls run from left to right. Four troops for the taken slot 1 are a different order
        // and get slot 2; ten for slot 1 repeat the first order exactly and are refused with 401.
        var (second, again) = (await Train(2, 4, 1), await Train(2, 10, 1));
        Assert.Equal((2, 401), (second.Int("trainingId"), again.Int("error_code")));
    }

    [Fact]
    public async Task HalfOfThePriceComesBackAndTheNextOneBegins()
    {
        Build(20, 13);
        await Train(2, 10, 1);
        await Train(2, 10, 2);
        await Ask("sendChat.php", "ctype=1 comment=hello");      // how much he says is kept beside what he has paid
        Test.Clock.Pass(10);
        // The client's own figures, 999 troops and times of zero, must carry no weight: the slot
        // in trainingId decides, and what comes back is reckoned from what was paid.
        var news = await Ask("cancelTraining.php", "requestType=CANCEL_TRAINING cityId=101 typetrn=2 numtrptrn=999 trnETA=0 trnTmp=0 trnNeeded=0 trainingId=1");
        // One order of ten leaves 9900, two leave 9800, and half of one price, 50, comes back. The
        // range leaves a little room above that.
        Assert.InRange(Food(news), 9850, 9854);
        var seed = await Seen();
        // The second order starts now with its full 50 seconds, not at the time first planned.
        Assert.InRange(seed.Long("training_queue", "c101", "t2", "eta") - Test.Realm.Now, 49, 50);
        Assert.Equal((0, 0), (seed.Int("units", "city101", "unt2"), seed.Int("training_queue", "c101", "t1", "status")));
    }

    [Fact]
    public async Task SomeAreMadeOfOthersAndComeBackInPart()
    {
        Theirs.Set(10, "units", "city101", "unt2");
        Theirs.Set(3, "items", "i9");
        await Train(3, 3, 1);
        // Three of kind 3 use up two of kind 2 each, so 10 become 4, and one item each.
        Assert.Equal((4, 0), (Theirs.Int("units", "city101", "unt2"), Theirs.Int("items", "i9")));
        await Ask("cancelTraining.php", "cityId=101 trainingId=1");
        // Half of the six come back, which makes 7; the items are lost.
        Assert.Equal((7, 0), (Theirs.Int("units", "city101", "unt2"), Theirs.Int("items", "i9")));
    }

    [Fact]
    public async Task HourglassesMoveAllAndGemsEndTheFirst()
    {
        Build(20, 13);
        await Train(2, 20, 1);    // 100 seconds
        await Train(2, 20, 2);
        await Ask("speedupTraining.php", "cid=101 iid=1 tid=1");
        var seed = await Seen();
        // The hourglass takes 60 seconds off the first order, 100 to 40, and the waiting one moves
        // along, 200 to 140.
        Assert.InRange(seed.Long("training_queue", "c101", "t1", "eta") - Test.Realm.Now, 39, 40);
        Assert.InRange(seed.Long("training_queue", "c101", "t2", "eta") - Test.Realm.Now, 139, 140);

        // A price other than the realm's own is refused, and nothing is ended by it.
        Assert.Equal(Constant.ErrorCode.OtherPrice, (await Ask("speedupUseGems.php", "cid=101 act=4 gems=0 ilist=1")).Int("error_code"));
        Assert.Equal(0, (await Ask("speedupUseGems.php", "cid=101 act=4 gems=1 ilist=1")).Int("error_code"));
        seed = await Seen();
        Assert.Equal(20, seed.Int("units", "city101", "unt2"));
        // Gems end the first order alone, and the next one then has its whole 100 seconds before
        // it.
        Assert.InRange(seed.Long("training_queue", "c101", "t2", "eta") - Test.Realm.Now, 99, 100);
    }

    [Fact]
    public async Task GemsForTheLastSecondOfAnOrderDoNotEndTheNextOne()
    {
        Build(20, 13);
        await Train(2, 20, 1);    // 100 seconds
        await Train(2, 10, 2);
        // One second remains when the gems are sent. They must count for the order they were meant
        // for, even if it is over by the time they are spent.
        Test.Clock.Pass(99);
        Assert.Equal(0, (await Ask("speedupUseGems.php", "cid=101 act=4 gems=1 ilist=1")).Int("error_code"));
        var seed = await Seen();
        Assert.Equal(20, seed.Int("units", "city101", "unt2"));
        Assert.InRange(seed.Long("training_queue", "c101", "t2", "eta") - Test.Realm.Now, 49, 50);
    }

    /// <summary>His order may arrive when the training that he meant has ended, and a smaller one runs.</summary>
    [Fact]
    public async Task TheDrillSergeantStaysAtHomeWhenTheNextTrainingHasBegun()
    {
        Build(20, 13);
        Theirs.Set(1, "items", "i2501");
        await Train(2, 10, 1);
        await Train(2, 5, 2);
        // One second past the end of the first order, so that the second is running for certain.
        Test.Clock.Pass((await Seen()).Long("training_queue", "c101", "t1", "eta") - Test.Realm.Now + 1);
        // The order names slot 1, which is over. It is refused and the item is kept, instead of
        // doubling the five who train now.
        Assert.Equal(Refusal.Over, (await Ask("trainBonus.php", "iid=2501 cid=101 tid=1")).Int("error_code"));
        Assert.Equal(1, (await Seen()).Int("items", "i2501"));
        Assert.Equal(2, (await Ask("trainBonus.php", "iid=2501 cid=101 tid=2")).Int("ratio"));
    }

    [Fact]
    public async Task AnItemAndATechnologyBringMoreTroopsOnce()
    {
        Theirs.Set(1, "technology", "tech1023");
        Theirs.Set(2, "items", "i2501");
        // With nobody in training the item is refused and not used up.
        Assert.Equal(Constant.ErrorCode.NobodyTrains, (await Ask("trainBonus.php", "iid=2501 cid=101")).Int("error_code"));
        await Train(2, 10, 1);
        Assert.Equal(2, (await Ask("trainBonus.php", "iid=2501 cid=101")).Int("ratio"));
        Assert.Equal(Constant.ErrorCode.TwiceAlready, (await Ask("trainBonus.php", "iid=2501 cid=101")).Int("error_code"));
        Test.Clock.Pass(100);
        var seed = await Seen();
        // Ratio 2 makes twenty of the ten, and the technology brings the two beyond that. The
        // season's count takes all 22, and one item is left because the second try was refused.
        Assert.Equal((22, 22, 1), (seed.Int("units", "city101", "unt2"), Test.Season(Deed.Train), seed.Int("items", "i2501")));
    }

    [Fact]
    public async Task WhoIsSentAwayEatsAndFightsNoMore()
    {
        await Train(2, 10, 1);
        Test.Clock.Pass(100);
        // More than there are cannot be sent away, and nobody leaves: the next order still finds
        // ten, of whom six remain.
        Assert.Equal("3-2-999", (await Ask("dismissUnits.php", "cid=101 type=2 quant=999")).Text("feedback"));
        await Ask("dismissUnits.php", "cid=101 type=2 quant=4");
        var seed = await Seen();
        // Six troops at three might and five food each.
        Assert.Equal((6, 18, 30), (seed.Int("units", "city101", "unt2"), seed.Int("player", "might"), seed.Int("resources", "city101", "rec1", "a3")));
    }

    [Fact]
    public async Task DefencesFillTheWallAndFinerOnesUseThemUp()
    {
        var first = await Ask("fortify.php", "cid=101 type=52 quant=4 items=0 fid=1");
        Assert.Equal((40, 40, 1), (first.Int("timeNeeded"), first.Int("ticksNeeded"), first.Int("fortifyId")));
        // Room is taken by orders still in the queue: two more would need four places where two
        // are free.
        Assert.Equal(Refusal.NotNow, (await Ask("fortify.php", "cid=101 type=52 quant=2 items=0 fid=2")).Int("error_code"));   // room for ten, eight are taken
        Test.Clock.Pass(40);
        Assert.Equal(4, (await Ask("updateSeed.php")).Int("fortifications", "city101", "fort52"));
        await Ask("fortify.php", "cid=101 type=53 quant=1 items=0 fid=2");
        // One of kind 53 uses up two of kind 52 as soon as it is ordered.
        Assert.Equal(2, Theirs.Int("fortifications", "city101", "fort52"));
        await Ask("cancelFortifications.php", "cityId=101 frtid=2");
        // Half of the two come back, so 2 become 3, and the slot is free again.
        Assert.Equal((3, 0), (Theirs.Int("fortifications", "city101", "fort52"), Theirs.Int("fortify_queue", "c101", "f2", "status")));
        await Ask("fortify.php", "cid=101 type=52 quant=1 items=0 fid=1");
        // One piece takes ten seconds, less than the hourglass takes off, so it is finished at
        // once and 3 become 4.
        Assert.Equal(0, (await Ask("speedupFortifying.php", "cid=101 iid=1 fid=1")).Int("error_code"));
        Assert.Equal(4, (await Seen()).Int("fortifications", "city101", "fort52"));
    }
}
