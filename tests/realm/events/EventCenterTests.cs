/*
 * Asks the event center as a client would and checks what it lists, scores and pays at chosen
 * moments of a round. Reach brings the clock to such a moment, Deeds.Done reports what a ruler has
 * achieved, and the answers of eventcenter.php or getSeasonInfo.php are then compared with it.
 * Entry fetches one round's row anew at each call, since its prize and status change with time and
 * with claims. Later calls of Reach stay in the same round as long as the wanted second is still
 * ahead.
 */
using Highmarch.Client;
using Kind = Highmarch.Rules.Constant.EventCenter.GameEventType;

namespace Highmarch.Realm.Tests;

/// <summary>The event center, through some rounds.</summary>
public sealed class EventCenterTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    private long Now => test.Realm.Now;

    /// <summary>To that second of the present or next round.</summary>
    private EventRound Reach(Kind kind, Func<EventRound, long> second)
    {
        // The function is applied again if its second has passed: a moment after RewardEnd leads
        // to the next round, and its own second is then taken.
        var round = EventCalendar.Of((int)kind, Now);
        if (second(round) < Now) round = EventCalendar.Of((int)kind, round.RewardEnd + 1);
        test.Clock.Pass(second(round) - Now);
        return round;
    }

    /// <summary>
    /// Single throws if the round is missing from the list or stands there twice, so this checks
    /// the list as well.
    /// </summary>
    private async Task<HashObject> Entry(TestClient ruler, EventRound round) =>
        (await ruler.Ask("eventcenter.php", ("type", "list"))).Children("events").Select(entry => entry.Value).Single(entry => entry.Int("eventId") == round.Id);

    /// <summary>Whenever somebody looks.</summary>
    [Fact]
    public async Task SomethingIsToComeSomethingRunsAndSomethingPays()
    {
        var ruler = await test.Ruler();
        // Seven looks half an hour apart cover three hours, from the first second to 10,800
        // seconds later.
        for (var i = 0; i < 7; i++, test.Clock.Pass(1800))
        {
            // Both kinds of boss are left out, so that neither can stand in for one of the three
            // states.
            var rounds = (await ruler.Ask("eventcenter.php", ("type", "list"))).Children("events").Select(entry => entry.Value)
                .Where(entry => (Constant.EventCenter.GameEventType)entry.Int("eventType") is not (Constant.EventCenter.GameEventType.WorldBoss
                    or Constant.EventCenter.GameEventType.BossFight))
                .ToList();
            // The start belongs to the running time and the end doesn't, so at the very second of
            // its end a round already counts as paying.
            Assert.Contains(rounds, it => Now < it.Long("startTime"));
            Assert.Contains(rounds, it => Now >= it.Long("startTime") && Now < it.Long("endTime"));
            Assert.Contains(rounds, it => Now >= it.Long("endTime"));
        }
    }

    /// <summary>Whoever signs up thirty times would have thirty rivals who do nothing.</summary>
    [Fact]
    public async Task MostRivalsAreNoPlayers()
    {
        // With 25 players, number 13 has twelve on either side, more than are wanted.
        for (var n = 0; n < 25; n++) await test.Ruler($"device-{n}");
        var rivals = test.Realm.Do(turn => Rivals.Near(turn, 13).ToList());
        // Ten players from each side make 20; the other 40 of the 60 have to be rivals who are no
        // players.
        Assert.Equal((60, 20), (rivals.Distinct().Count(), rivals.Count(Rulers.IsPlayer)));
    }

    [Fact]
    public async Task TrainedTroopsBringRanksAndAPrizeOnce()
    {
        var ruler = await test.Ruler();
        var round = Reach(Kind.TrainTroop, it => it.Start + 60);
        // The total must be exactly 200,000, two for each of the 100,000 trained. A single point
        // for the Land deed would break it.
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, Deed.Train, 1, count: 100_000));
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, Deed.Land, level: 1));
        var detail = (await ruler.Ask("eventcenter.php", ("type", "detail"), ("eventId", round.Id)))["event"]!;
        Assert.Equal((1, 200_000), (detail.Int("ranking", "myScore", "rank"), detail.Int("ranking", "myScore", "score")));
        Assert.Equal("0", (await Entry(ruler, round)).Text("prize"));
        // Being first isn't enough while the round still runs: the claim is refused.
        Assert.NotEqual(0, await Claim());

        // Shortly after the end the status has changed, but the prize still reads "0". Forty
        // seconds later, 70 after the end, it reads "1" and can be claimed.
        Reach(Kind.TrainTroop, it => it.End + 30);
        Assert.Equal(("0", "1"), ((await Entry(ruler, round)).Text("prize"), (await Entry(ruler, round)).Text("status")));
        test.Clock.Pass(40);
        Assert.Equal("1", (await Entry(ruler, round)).Text("prize"));
        // Counted before the claims, so that two chests more prove that the refused second claim
        // brought nothing. The prize then reads "2".
        var chests = test.Player.Items(60002);
        Assert.Equal(0, await Claim());
        Assert.NotEqual(0, await Claim());
        Assert.Equal((chests + 2, "2"), (test.Player.Items(60002), (await Entry(ruler, round)).Text("prize")));

        async Task<int> Claim() => (await ruler.Ask("eventcenter.php", ("type", "claim"), ("eventId", round.Id))).Int("error_code");
    }

    [Fact]
    public async Task WhatNobodyClaimsIsSent()
    {
        var ruler = await test.Ruler();
        Reach(Kind.UpgradeBuilding, it => it.Start + 60);
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, Deed.Build, 1, 20));
        // Jumps over the whole time for claiming. The next request has to bring the letter, and
        // the one after it mustn't bring another.
        Reach(Kind.UpgradeBuilding, it => it.RewardEnd + 60);
        await ruler.Ask("updateSeed.php");
        Assert.Equal(1, Assert.Single(test.Letters("Master builders")).Int("itemRewards", "3"));
        await ruler.Ask("updateSeed.php");
        Assert.Single(test.Letters("Master builders"));
    }

    [Fact]
    public async Task SpentGemsBringGiftsAtOnce()
    {
        var ruler = await test.Ruler();
        var round = Reach(Kind.SpendNGet, it => it.Start + 60);
        var shop = test.Realm.Tables.Data;
        // Gems for many purchases. Twenty pieces are bought at a time until the first gift is
        // ready, and a refused purchase fails the test instead of letting the loop go on.
        test.Player.Seed.Set(100_000, "player", "gems");
        while ((await Entry(ruler, round)).Text("prize") != "1") Assert.Equal(0, (await ruler.Ask("buyItemBatch.php", ("iid", 1), ("buyitemamount", 20))).Int("error_code"));
        // A tuple is evaluated from left to right, so the items are counted before the claim adds
        // to them. Unlike a rank's prize, this gift is paid while the round runs.
        var (before, first) = (test.Player.Items(3), await ruler.Ask("eventcenter.php", ("type", "claim"), ("eventId", round.Id), ("milestoneIndex", 0)));
        Assert.Equal((3, 1), (first.At("reward", "a0").Int("itemId"), first.At("reward", "a0").Int("quantity")));
        // The same milestone a second time is refused, and the count below shows that just one
        // piece came.
        Assert.NotEqual(0, (await ruler.Ask("eventcenter.php", ("type", "claim"), ("eventId", round.Id), ("milestoneIndex", 0))).Int("error_code"));
        Assert.Equal(before + 1, test.Player.Items(3));
    }

    /// <summary>Camps, land and other rulers: one great beast would decide it.</summary>
    [Theory]
    [InlineData(Constant.MarchType.ATTACK, 500)]
    [InlineData(Constant.MarchType.COLLECT_RESOURCE, 500)]
    [InlineData(Constant.MarchType.EMAIL_WORLDBOSS, 0)]
    [InlineData(Constant.MarchType.ALLIANCEBOSS, 0)]
    [InlineData(Constant.MarchType.PVE, 0)]
    [InlineData(Constant.MarchType.MistExpedition, 0)]
    public async Task TheTournamentCountsFightsInTheField(int march, int points)
    {
        var ruler = await test.Ruler();
        var round = Reach(Kind.Tournament, it => it.Start + 60);
        // The kind of march alone decides: the same 500 give 500 points for an attack or a
        // gathering march, and none for the other four.
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, Deed.Felled, march, count: 500));
        Assert.Equal(points, (await ruler.Ask("eventcenter.php", ("type", "detail"), ("eventId", round.Id))).Int("event", "ranking", "myScore", "score"));
    }

    [Fact]
    public async Task SeasonsSortRulersIntoClasses()
    {
        var ruler = await test.Ruler();
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, Deed.Felled, count: 10_000_000));
        // The last season in the list is the one in which the deed above is looked for.
        var season = (await ruler.Ask("eventcenter.php", ("type", "list"))).Children("seasons")[^1].Value.Int("seasonId");
        var detail = await ruler.Ask("getSeasonInfo.php", ("type", "detail"), ("seasonId", season));
        // As the ruler with the points he is first both in his own score and in the list. Nine
        // classes are expected here and in the shorter answer below.
        Assert.Equal((9, 1, 1), (detail.Children("classification").Count, detail.Int("ranking", "myScore", "rank"), detail.Int("ranking", "rank", "a0", "rank")));
        Assert.Equal(9, (await ruler.Ask("getSeasonInfo.php", ("type", "class"), ("seasonId", season))).Children("classification").Count);
        // A season number that isn't accepted has to give an error, not an empty page.
        Assert.NotEqual(0, (await ruler.Ask("getSeasonInfo.php", ("type", "detail"), ("seasonId", 7))).Int("error_code"));
    }
}
