/*
 * Moves a test realm's clock to just before and just after an end and checks that buildings, goods
 * and prizes are settled once. Most tests sign up rulers, pick a round from EventCalendar, give
 * out points or start training inside it, then pass its end and let rulers ask for updateSeed.php,
 * after which letters and ranks are compared. Rulers are addressed by the order in which they
 * signed up, and their cities by that number times 100 plus 1. The clock moves by differences, so
 * the seconds given to Until have to rise within a test.
 */
using Highmarch.Client;
using Kind = Highmarch.Rules.Constant.EventCenter.GameEventType;

namespace Highmarch.Realm.Tests;

/// <summary>Somebody asks a second before an end, and again when it is over: it comes once, in its time, and for all.</summary>
public sealed class EndsOnceTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for each case, so every row of a theory begins with its own
    /// realm, and the first ruler is number 1 again.
    /// </summary>
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Takes a point in time, not a span: the way there is worked out from the realm's present
    /// second.
    /// </summary>
    private void Until(long second) => test.Clock.Pass(second - test.Realm.Now);

    [Theory]
    [InlineData(Kind.TrainTroop)]
    [InlineData(Kind.ExpandKingdom)]
    [InlineData(Kind.UpgradeBuilding)]
    [InlineData(Kind.Tournament)]
    [InlineData(Kind.SpendNGet)]
    [InlineData(Kind.RoziriEvent)]
    [InlineData(Kind.BossFight)]
    public async Task APrizeComesOnceAndGoodsGrowOnce(Kind kind)
    {
        // The second ruler gets no points. He is the measure for the first one's food, which must
        // grow no faster for the prize round being settled.
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        var round = EventCalendar.Of((int)kind, test.Realm.Now);
        // A round that has begun may be past its first minute already. The one found at its
        // RewardEnd is taken instead, so that the clock needn't go back.
        if (round.Start < test.Realm.Now) round = EventCalendar.Of((int)kind, round.RewardEnd);
        Until(round.Start + 60);
        test.Realm.Do(turn => Standing.In(turn, turn.Player(1)!, round).Points = 1_000_000);
        // Both ask at the same second on either side of the end. Time counted twice for one of
        // them would show as a difference in food.
        foreach (var second in new[] { round.RewardEnd - 1, round.RewardEnd + 1 })
        {
            Until(second);
            await one.Ask("updateSeed.php");
            await two.Ask("updateSeed.php");
            Assert.Equal(new City(test.Realm.Players.Find(2)!, 201).Stock(City.Food), new City(test.Player, 101).Stock(City.Food));
        }
        // Fails without a letter as well as with two.
        Assert.Single(test.Letters(CenterEvent.Of((int)kind).Name));
    }

    [Fact]
    public async Task ABuildingThatEndsAtMidnightLeavesTheDaysTasksAlone()
    {
        var ruler = await test.Ruler();
        // Whole division drops the part of the day that has passed, and the added one leads to the
        // next midnight, a full day ahead if it is midnight right now.
        var midnight = (test.Realm.Now / Day + 1) * Day;
        Until(midnight - 100);
        await ruler.Ask("construct.php", ("cid", 101), ("pos", 3), ("type", 13), ("lv", 1));
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, Deed.Gamble, count: 5));
        test.Change(player =>
        {
            // The end is put exactly on midnight, where the building and the change of day meet.
            player.Seed.At("queue_con", "city101", "a0")!.Set(midnight, "a4");
            // With all tasks done beforehand, the building's end can't complete one more and so
            // change the list by itself.
            foreach (var (_, task) in player.Own.At("dailyQuests", "tasks")!) task.Set(task.Int("reqCnt"), "doneCnt");
        });
        var done = await Tasks();
        Until(midnight - 1);
        Assert.Equal(done, await Tasks());
        // Level 1 is expected already at midnight - 1, a second before the end that was set.
        Assert.Equal(1, new City(test.Player, 101).Level(13));
        Until(midnight + 60);
        // New tasks may follow after midnight, but the old ones have to stay in front and in their
        // order, and the first of them can still be claimed.
        Assert.Equal(done, (await Tasks()).Take(done.Count));
        Assert.Equal(0, (await ruler.Ask("claimDailyQuestRewards.php", ("questId", done[0]))).Int("error_code"));

        async Task<List<int>> Tasks() => [.. (await ruler.Ask("updateDailyQuests.php")).Children("dailyQuests").Select(task => task.Value.Int("id"))];
    }

    /// <summary>
    /// One turn lies well inside the round and one in its last second. No letter may come before
    /// the end, and just one after it, for both turns together.
    /// </summary>
    [Fact]
    public async Task WhoTurnsTheWheelInItsLastSecondIsPaidOnce()
    {
        var ruler = await test.Ruler();
        var wheel = EventCalendar.Of(EventCalendar.Wheel, test.Realm.Now);
        await Turn();
        Until(wheel.End - 1);
        await Turn();
        Assert.Empty(test.Letters("The wheel of fortune"));
        Until(wheel.End + 1);
        await ruler.Ask("updateSeed.php");
        Assert.Single(test.Letters("The wheel of fortune"));

        async Task Turn()
        {
            // Hands over just the six pieces that the start costs, so gems stay at 0. The reward
            // is asked for after the start, and both have to succeed.
            test.Player.GiveItem(2402, 6);
            Assert.Equal(0, (await ruler.Ask("wheelGameStart.php", ("wheelid", wheel.Id), ("wheeltype", 2), ("wheelprice", 6), ("gems", 0))).Int("error_code"));
            Assert.Equal(0, (await ruler.Ask("wheelGameReward.php", ("wheelid", wheel.Id), ("wheelCount", 1))).Int("error_code"));
        }
    }

    /// <summary>Whoever is paid first doesn't make room for the next, however late that one comes.</summary>
    [Theory]
    [InlineData(Kind.TrainTroop)]
    [InlineData(Kind.Tournament)]
    [InlineData(null)]
    public async Task OnlyOneGetsTheFirstPrize(Kind? kind)
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        // Null stands for the wheel, which has no CenterEvent and keeps its points in WheelPlay.
        // Its running round is used, while the others move on to a fresh one.
        var round = EventCalendar.Of(kind == null ? EventCalendar.Wheel : (int)kind, test.Realm.Now);
        if (kind != null && round.Start < test.Realm.Now) round = EventCalendar.Of((int)kind!, round.RewardEnd);
        // The wheel's round may have begun long ago; Math.Max then leaves the clock where it is.
        Until(Math.Max(round.Start + 60, test.Realm.Now));
        test.Realm.Do(turn =>
        {
            // 2,000,000 points for ruler 1 and 1,000,000 for ruler 2, so the order is beyond
            // doubt.
            foreach (var ruler in (int[])[1, 2])
                if (kind == null) WheelPlay.Of(turn, turn.Player(ruler)!).Points = 2_000_000 / ruler;
                else Standing.In(turn, turn.Player(ruler)!, round).Points = 2_000_000 / ruler;
        });
        Until(round.RewardEnd + 60);
        await one.Ask("updateSeed.php");
        // The second ruler comes nearly a day after the first was paid and must still get the
        // second band's prize, not the first's.
        Until(round.RewardEnd + Day);
        await two.Ask("updateSeed.php");
        var subject = kind == null ? "The wheel of fortune" : CenterEvent.Of((int)kind).Name;
        var ranks = kind == null ? WheelPlay.Ranks : CenterEvent.Of((int)kind).Ranks;
        // The tournament's prizes are taken from group 0 instead of the common list.
        if (kind == Kind.Tournament) ranks = CenterEvent.Of((int)kind).InGroup(0);
        // A prize text may name an item twice, while the letter has one entry for each, so counts
        // are summed by item before they are compared.
        foreach (var (ruler, rank) in ((int, int)[])[(1, 0), (2, 1)])
            Assert.Equal(PrizeText.Read(ranks[rank].Reward).GroupBy(it => it.Item).ToDictionary(it => it.Key, it => it.Sum(prize => prize.Count)),
                Assert.Single(test.Letters(subject, ruler))["itemRewards"].Children().ToDictionary(it => int.Parse(it.Key), it => it.Value.Long()));
        // Nothing may be left of the noted places once both are paid. Kind 3 with id 1,234,567
        // would be kept under 3,234,567.
        Assert.Empty(test.Realm.Do(turn => turn.File("places/" + (round.Kind * 1_000_000 + round.Id % 1_000_000)).Children()));
    }

    /// <summary>One has earned his points in an older realm, which hasn't noted where; the other has come from another world since the end.</summary>
    [Theory]
    [InlineData(null, 2)]
    [InlineData(2, 1)]
    public async Task WhoIsPaidLaterKeepsHisPlace(int? world, int place)
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        var round = EventCalendar.Of((int)Kind.TrainTroop, test.Realm.Now + 3 * Hour);
        Until(round.Start + 60);
        test.Realm.Do(turn =>
        {
            foreach (var ruler in (int[])[1, 2]) Standing.In(turn, turn.Player(ruler)!, round).Points = 2_000_000 / ruler;
        });
        // The first look after the end comes before the second ruler's record is changed, so the
        // change meets a round that has already been looked at.
        Until(round.End + 120);
        await one.Ask("updateSeed.php");
        test.Realm.Do(turn =>
        {
            // Without a world he stays second behind ruler 1's 2,000,000 points; with world 2 he
            // no longer competes with him and is first.
            var kept = turn.Player(2)!.Own.At("events", $"{round.Id}")!;
            kept.Remove("world");
            if (world != null) kept.Set(world, "world");
        });
        Until(round.RewardEnd + 60);
        await one.Ask("updateSeed.php");
        await two.Ask("updateSeed.php");
        // Places count from 1 and the bands from 0. Only the sum of all pieces is compared, not
        // which items they are.
        Assert.Equal(PrizeText.Read(CenterEvent.Of((int)Kind.TrainTroop).Ranks[place - 1].Reward).Sum(prize => prize.Count),
            Assert.Single(test.Letters(CenterEvent.Of((int)Kind.TrainTroop).Name, 2))["itemRewards"].Children().Sum(prize => prize.Value.Long()));
    }

    /// <summary>Their soldiers were ready in time, though nobody has looked at them since. Where they are many, the realm needs some looks for it.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(25)]
    public async Task WhoIsAwayIsCountedToo(int others)
    {
        var one = await test.Ruler();
        for (var i = 0; i < others; i++) await test.Ruler($"device-{i}");
        var round = EventCalendar.Of((int)Kind.TrainTroop, test.Realm.Now + 3 * Hour);
        Until(round.Start + 60);
        test.Realm.Do(turn =>
        {
            Standing.In(turn, turn.Player(1)!, round).Points = 1_000_000;
            for (var ruler = 2; ruler <= others + 1; ruler++)
            {
                // Ruler 2 has city 201. The order goes into his queue and no points are set, so
                // the realm itself has to find out what he earned.
                var city = turn.Player(ruler)!.City(ruler * 100 + 1);
                new Drill(city, "training_queue", "t").Add(city.Player.Seed.Children("training_queue", "c" + city.Id).First().Value, 1, 2_000_000, 600, turn.Now);
            }
        });
        Until(round.End + 120);
        // One other needs no extra look (1 / 10 is 0), 25 need two, with two seconds between them.
        for (var looks = 0; looks < others / 10; looks++, test.Clock.Pass(2)) await one.Ask("updateSeed.php");
        // Of so many players at most ten on either side are his rivals.
        Assert.Equal(Math.Min(others, 10) + 1, (await one.Ask("eventcenter.php", ("type", "detail"), ("eventId", round.Id))).Int("event", "ranking", "myScore", "rank"));
    }

    /// <summary>The realm has slept beyond the prizes. What the last ones did is found out only when the first ones are paid and forgotten.</summary>
    [Fact]
    public async Task WhoIsSettledAfterThePrizesTakesNobodysPlace()
    {
        const int All = 20;
        var rulers = new List<TestClient>();
        for (var i = 1; i <= All; i++) rulers.Add(await test.Ruler($"device-{i}"));
        var round = EventCalendar.Of((int)Kind.TrainTroop, test.Realm.Now + 3 * Hour);
        Until(round.Start + 60);
        test.Realm.Do(turn =>
        {
            for (var ruler = 1; ruler <= All; ruler++)
            {
                var city = turn.Player(ruler)!.City(ruler * 100 + 1);
                // The number falls with each ruler, from 2,000,000 for the first to 100,000 for
                // the twentieth, so a ruler's number is also the rank he should get.
                new Drill(city, "training_queue", "t").Add(city.Player.Seed.Children("training_queue", "c" + city.Id).First().Value, 1, 2_000_000 / ruler, 600, turn.Now);
            }
        });
        Until(round.RewardEnd + Day);
        // Three rounds of looks in the order of rank: the first ones are paid while the later
        // ones' training may still be unsettled.
        for (var looks = 0; looks < 3; looks++, test.Clock.Pass(2))
            foreach (var ruler in rulers) await ruler.Ask("updateSeed.php");
        // Sorted texts make the order of items irrelevant. A missing letter gives an empty text
        // and a second one doubles its entries, so either fails.
        Assert.Equal(Enumerable.Range(1, All).Select(ruler => Prize(rank: ruler)),
            Enumerable.Range(1, All).Select(ruler => string.Join(' ', test.Letters(CenterEvent.Of((int)Kind.TrainTroop).Name, ruler).SelectMany(letter => letter["itemRewards"].Children()).Select(it => $"{it.Key}_{it.Value.Text()}").Order())));

        // From and To both belong to the band, so several ranks can share one prize.
        static string Prize(int rank) => string.Join(' ', PrizeText.Read(Array.Find(CenterEvent.Of((int)Kind.TrainTroop).Ranks, band => rank >= band.From && rank <= band.To)!.Reward).Select(it => $"{it.Item}_{it.Count}").Order());
    }
}
