/*
 * Gives training and wall orders through the client's own Barracks, Walls and SpeedUp, and checks
 * that client and realm hold the same queues, stores, counts and gems. Begin starts a game in
 * which nobody is being trained; the tests then give orders one by one, waiting for an answer
 * before the next. SameQueues and SameStock compare both sides. Several tests set the client's
 * clock back or cut an answer short, to see that the chain of waiting orders still moves as it did
 * on the realm.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The client trains on a realm: both reckon alike, so that queues, costs and counts are the same on both sides.</summary>
public sealed class TrainRoadTests : IDisposable
{
    /// <summary>
    /// The kinds are written out again in the keys "unt4", "unt5" and "fort52", which must follow
    /// if a number here changes.
    /// </summary>
    private const int Home = 101, Riders = 4, Pikemen = 5, Caltrops = 52, Boulders = 54;

    private readonly TestRealm realm = new(options => options with { Demo = true });

    public void Dispose() => realm.Dispose();

    private HashObject Theirs => realm.Player.Seed;
    private static HashObject Mine => GameMain.Instance.getSeed();

    /// <summary>The busy slots: kind, count, begin and end.</summary>
    private static string Queue(HashObject tree, string queue, long now) => string.Join(", ", SlotRules.Busy(tree.Children(queue, "c101").Select(slot => slot.Value), now)
        .Select(slot => string.Create(CultureInfo.InvariantCulture, $"{slot.Int("id")}: {slot.Int("quant")} of {slot.Int("type")} {slot.Long("ticker")}-{slot.Long("eta")}")));

    /// <summary>
    /// Both sides are read at the client's time, so that a slot about to end counts alike in both.
    /// Begin and end are compared to the second. The number of orders is checked as well, since two
    /// empty queues would also be equal.
    /// </summary>
    private void SameQueues(string queue, int orders)
    {
        Assert.Equal(Queue(Theirs, queue, GameMain.unixtime), Queue(Mine, queue, GameMain.unixtime));
        Assert.Equal(orders, SlotRules.Busy(Mine.Children(queue, "c101").Select(slot => slot.Value), GameMain.unixtime).Count);
    }

    private void SameStock()
    {
        // The stores may differ by 3000, because they grow while news are on their way.
        var city = new City(realm.Player, Home);
        foreach (var resource in (int[])[City.Food, City.Wood, City.Stone, City.Ore])
            Assert.InRange(Resource.Instance.getCountForType(resource, Home) - city.Stock(resource), -3000, 3000);
        // People come back by the second, and the client learns of it with the next news.
        Assert.InRange(city.Stock(City.Population) - Resource.Instance.populationIdle(Home), 0, 500);
    }

    /// <summary>A grown city in which nobody is being trained.</summary>
    private RunningGame Begin()
    {
        // The slots are cleared on the realm, and the client still holds the old ones until the
        // restart makes it read the seed again. Without that restart the two queues would differ
        // before the first order.
        var game = new RunningGame(realm);
        game.UntilCity();
        realm.Change(player =>
        {
            foreach (var queue in (string[])["training_queue", "fortify_queue"])
                foreach (var (_, slot) in player.Seed.Children(queue, "c101"))
                    foreach (var field in (string[])["status", "ticker", "eta"]) slot.Set(0, field);
        });
        game.Restart();
        return game;
    }

    [Fact]
    public void TwoKindsAreTrainedOneAfterTheOther()
    {
        using var game = Begin();
        var (riders, pikemen) = (Barracks.Instance.getUnitCountForType(Riders, Home), Barracks.Instance.getUnitCountForType(Pikemen, Home));
        // Reckoned before anything is ordered, and compared below with what the queue says is
        // needed.
        var times = new[] { Barracks.Instance.trainTime(Riders, 200), Barracks.Instance.trainTime(Pikemen, 300), Barracks.Instance.trainTime(Riders, 50) };
        foreach (var (kind, count) in ((int, int)[])[(Riders, 200), (Pikemen, 300), (Riders, 50)])
        {
            var told = false;
            Barracks.Instance.trainUnit(kind, count, 0, () => told = true);
            // The next order waits for the answer to this one, so the three stand in the queue in
            // the order of the list.
            game.Until("the training", () => told);
        }
        Assert.Equal(times, Barracks.Instance.Queue.GetTraiQueue().Select(job => (int)job.needed));
        SameQueues("training_queue", 3);
        SameStock();

        // The middle order is the one with a neighbour on either side: the first must run on
        // untouched, and the third must move up to the end of the first.
        var second = Barracks.Instance.Queue.GetTraiQueue()[1];
        var cancelled = false;
        Barracks.Instance.removeTraining(second.id, Home, second.itemType, second.quant, second.endTime, second.startTime, second.needed, () => cancelled = true);
        game.Until("the cancellation", () => cancelled);
        SameQueues("training_queue", 2);
        SameStock();

        game.Restart();
        // The 300 pikemen are gone, and the two orders of riders come back from the realm in the
        // same sequence.
        Assert.Equal([200, 50], Barracks.Instance.Queue.GetTraiQueue().Select(job => job.quant));
        SameQueues("training_queue", 2);

        // Only the first and third times are needed, as the second order was cancelled.
        realm.Clock.Pass(times[0] + times[2]);
        game.Until("the end of both trainings", () => Barracks.Instance.Queue.First() == null, times[0] + times[2] + 10);
        // 200 and 50 riders have been trained, while the pikemen stay as many as they were.
        game.Until("the riders", () => Barracks.Instance.getUnitCountForType(Riders, Home) == riders + 250, 5);
        Assert.Equal(pikemen, Barracks.Instance.getUnitCountForType(Pikemen, Home));
        Assert.Equal((riders + 250, pikemen), (Theirs.Long("units", "city101", "unt4"), Theirs.Long("units", "city101", "unt5")));
        Assert.Equal(Theirs.Int("player", "might"), Mine.Int("player", "might"));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void TheWallsAreArmedAndHurriedOn()
    {
        using var game = Begin();
        var before = Walls.Instance.getUnitCountForType(Caltrops);
        var most = Walls.Instance.trainMax(Caltrops);
        // The orders below take room for 90 caltrops, 50 and twice 20, so at least 100 must fit.
        Assert.InRange(most, 100, 100_000);
        foreach (var (kind, count) in ((int, int)[])[(Boulders, 20), (Caltrops, 50)])
        {
            var told = false;
            // Asked before the order, because the queue's last entry is then held against it.
            var expected = Walls.Instance.trainTime(kind, count);
            Walls.Instance.trainDefense(kind, count, 0, () => told = true);
            game.Until("the order", () => told);
            Assert.Equal(expected, Walls.Instance.queue.GetTraiQueue()[^1].needed);
        }
        SameQueues("fortify_queue", 2);
        SameStock();
        // Room is taken as soon as an order stands in the queue, before anything has been built.
        Assert.Equal(most - 50 - 20 * 2, Walls.Instance.trainMax(Caltrops));      // boulders are twice as large

        // The first order is the boulders; cancelling them lets the caltrops begin.
        var first = Walls.Instance.queue.First()!;
        var cancelled = false;
        Walls.Instance.removeFortifications(first.id, Home, first.itemType, first.quant, first.endTime, first.startTime, first.needed, () => cancelled = true);
        game.Until("the cancellation", () => cancelled);
        // The next order begins at once, on both sides in the same second.
        SameQueues("fortify_queue", 1);
        // The times that the client reckoned on its own must also be those that the realm's seed
        // tells.
        game.Restart();
        SameQueues("fortify_queue", 1);

        var gems = GameMain.Instance.getPlayerGems();
        var left = Walls.Instance.queue.First()!;
        // Price and list of items are both made from the same whole seconds that remain, with the
        // fraction cut off.
        SpeedUp.Instance.useInstantSpeedUp(SpeedUp.PLAYER_ACTION_FORTIFY,
            SpeedUp.Instance.getTotalGemCost((int)left.timeRemaining),
            SpeedUp.Instance.getItemListString((int)left.timeRemaining), left.id);
        // The count must rise by 50 and the queue be empty; the 20 boulders were cancelled and do
        // not appear.
        game.Until("the caltrops", () => Walls.Instance.getUnitCountForType(Caltrops) == before + 50 && Walls.Instance.queue.First() == null, 10);
        Assert.Equal(before + 50, Theirs.Int("fortifications", "city101", "fort52"));
        Assert.True(GameMain.Instance.getPlayerGems() < gems);
        Assert.Empty(game.Faults);
    }

    /// <summary>What an hourglass or gems leave of the first order is reckoned on both sides, in the same second.</summary>
    [Fact]
    public void ThoseWhoWaitBeginWhenTheFirstIsDone()
    {
        using var game = Begin();
        // Three different counts make it plain from quant which order stands first.
        foreach (var count in (int[])[6000, 5000, 4000])
        {
            var told = false;
            Barracks.Instance.trainUnit(Riders, count, 0, () => told = true);
            game.Until("the training", () => told);
        }
        SameQueues("training_queue", 3);
        // With the client a second behind, a begin taken from its own clock would differ from the
        // realm's, and SameQueues would show it.
        GameMain.adjustUnixtime(GameMain.unixtime - 1);      // no clock of a player is quite right
        var first = Barracks.Instance.Queue.First()!;
        SpeedUp.Instance.apply(SpeedUp.PLAYER_ACTION_TRAIN, 7, first.id, first, null);
        // Item 7 ends the first order in one go, so the 5000 must move to the front with new
        // times.
        game.Until("the second training", () => Barracks.Instance.Queue.First()!.quant == 5000, 5);
        SameQueues("training_queue", 2);
        GameMain.adjustUnixtime(GameMain.unixtime - 1);
        // The order that was held before has ended, so the running one is fetched again.
        first = Barracks.Instance.Queue.First()!;
        SpeedUp.Instance.useInstantSpeedUp(SpeedUp.PLAYER_ACTION_TRAIN,
            SpeedUp.Instance.getTotalGemCost((int)first.timeRemaining),
            SpeedUp.Instance.getItemListString((int)first.timeRemaining), first.id);
        game.Until("the third training", () => Barracks.Instance.Queue.First()!.quant == 4000, 5);
        SameQueues("training_queue", 1);
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void AnOrderThatIsSentAgainIsCarriedOutOnce()
    {
        using var game = Begin();
        // The realm carries the order out, but its answer does not arrive whole, so the client
        // believes that it failed.
        realm.Realm.Troubles.Make("train.php", Trouble.CutShort);
        Barracks.Instance.trainUnit(Riders, 200, 0, null);
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        game.Play(1);
        // Confirming the dialog sends the same order again. It must neither fill a second slot nor
        // be paid twice, which the queue of one and the equal stores show.
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        game.Until("the training", () => Barracks.Instance.Queue.First() != null);
        SameQueues("training_queue", 1);
        SameStock();
        Assert.Empty(realm.Realm.Journal.CounterFaults());
    }

    /// <summary>The player presses "Retry" only after a while, or looks at his other city by then: the chain has moved as the realm has moved it.</summary>
    [Theory]
    [InlineData("speedupTraining.php", false)]
    [InlineData("speedupUseGems.php", false)]
    [InlineData("cancelTraining.php", false)]
    [InlineData("speedupTraining.php", true)]
    [InlineData("speedupUseGems.php", true)]
    [InlineData("cancelTraining.php", true)]
    public void AnswersThatComeLateMoveTheOrdersAsTheRealmDid(string endpoint, bool away)
    {
        using var game = Begin();
        // A second city, to which the player can turn away; the client knows of it only after the
        // restart.
        realm.Realm.Do(turn => NewPlayer.Found(turn, turn.Player(1)!, 2, "Away", 440, 440));
        game.Restart();
        foreach (var count in (int[])[6000, 5000, 4000])
        {
            var told = false;
            Barracks.Instance.trainUnit(Riders, count, 0, () => told = true);
            game.Until("the training", () => told);
        }
        // Set after the three trainings, just before the one request that is to lose its answer.
        realm.Realm.Troubles.Make(endpoint, Trouble.CutShort);
        var first = Barracks.Instance.Queue.First()!;
        var seconds = (int)first.timeRemaining;
        // Whether by item, gems or cancellation, the first order leaves the queue, so the same
        // checks fit all three.
        switch (endpoint)
        {
            case "speedupTraining.php": SpeedUp.Instance.apply(SpeedUp.PLAYER_ACTION_TRAIN, 7, first.id, first, null); break;
            case "speedupUseGems.php":
                SpeedUp.Instance.useInstantSpeedUp(SpeedUp.PLAYER_ACTION_TRAIN, SpeedUp.Instance.getTotalGemCost(seconds), SpeedUp.Instance.getItemListString(seconds), first.id);
                break;
            default: Barracks.Instance.removeTraining(first.id, Home, first.itemType, first.quant, first.endTime, first.startTime, first.needed, null); break;
        }
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        if (away) GameMain.Instance.changeCity(Home + 1);
        Assert.Equal(away ? Home + 1 : Home, GameMain.Instance.getCurCityId());
        // Twenty seconds lie between the realm's deed and the answer the client finally gets. Were
        // the next order begun at the time of the answer, its times would be off by as much.
        game.Play(20);
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        game.Play(2);
        // The queue is compared for the home city, so the player must return to it first.
        if (away) GameMain.Instance.changeCity(Home);
        SameQueues("training_queue", 2);
        // The answer must have moved the home city's chain, also when another city was on the
        // screen as it came.
        Assert.Equal(5000, Barracks.Instance.Queue.First()!.quant);
        Assert.Equal(realm.Player.Gems(), GameMain.Instance.getPlayerGems());
    }

    [Fact]
    public void AnOrderWhoseAnswerWasLostIsFoundAgain()
    {
        using var game = Begin();
        realm.Realm.Troubles.Make("train.php", Trouble.CutShort);
        Barracks.Instance.trainUnit(Riders, 200, 0, null);
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        // The client has no order, though the realm is training already; the seed asked for below
        // brings it without a retry.
        Assert.Null(Barracks.Instance.Queue.First());
        GameMain.Instance.updateSeed();
        game.Until("the training", () => Barracks.Instance.Queue.First() != null);
        SameQueues("training_queue", 1);
        SameStock();
    }
}
