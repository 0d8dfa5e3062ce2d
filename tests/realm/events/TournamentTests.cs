/*
 * Follows tournaments from the first march to the prizes, with two rulers who reach the realm only
 * through their clients. March sends militia and moves the clock to their arrival, but the battle
 * is seen only after a request such as updateSeed.php or a beat of the realm. Ask speaks the
 * binary messages of worldmap.php, and Look reads or changes the realm's state inside a turn. Many
 * tests pass time up to a few seconds before or after a round's end, since that moment decides who
 * has a part in the prizes.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The tournament as two clients see it who fight for the same tile.</summary>
public sealed class TournamentTests : IAsyncLifetime
{
    private const int Militia = 5, North = 190, South = 191;

    private readonly TestRealm test = new();
    /// <summary>
    /// Ruler 1 is at index 0 and ruler 2 at index 1, so the helpers subtract one. Restart replaces
    /// the entries; a client kept in a variable would be outdated.
    /// </summary>
    private readonly TestClient[] clients = new TestClient[2];

    public async Task InitializeAsync()
    {
        for (var i = 0; i < clients.Length; i++)
        {
            clients[i] = await test.Ruler($"device-{i}");
            // Ruler 1 joins North and ruler 2 joins South, so they start as opponents.
            Prepare(i + 1, i == 0 ? North : South);
            await clients[i].Ask("getSeed.php");
        }
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Writes an army, a building of level 9, a free knight and the alliance straight into the
    /// records. It must run after the ruler has been made, since it takes his first city.
    /// </summary>
    private void Prepare(int ruler, int band) => test.Realm.Do(turn =>
    {
        var player = turn.Player(ruler)!;
        var city = player.Cities.First();
        new Army(test.Realm.Tables, new(player, city)).Add(Militia, 10_000);
        player.Seed.Set(new[] { "12", "9", "9", "x" }, "buildings", $"city{city}", "pos9");
        player.Seed.Set(Tree.Of(("knightId", city * 100 + 1), ("knightName", "3"), ("knightStatus", 1)), "knights", $"city{city}", $"knt{city * 100 + 1}");
        Bands.Join(turn, ruler, band);
    });

    /// <summary>
    /// Looked up at each call, so after a restart it gives the player of the new realm, not of the
    /// old one.
    /// </summary>
    private Player Ruler(int id) => test.Realm.Players.Find(id)!;

    /// <summary>
    /// The realm runs an action without a result, so the value is carried out through a variable.
    /// It also serves for changes, and these return 0 just to have something to give back.
    /// </summary>
    private T Look<T>(Func<Turn, T> look)
    {
        T found = default!;
        test.Realm.Do(turn => found = look(turn));
        return found;
    }

    /// <summary>
    /// A spot tells how the tile stood when it was read. This reads it again to see who holds it by
    /// now.
    /// </summary>
    private Spot Now(Spot target) => Look(turn => Land.At(turn, target.X, target.Y));

    [Fact]
    public async Task WhoFellUnderAnOlderRealmComesHome()
    {
        var (round, city) = (EventCalendar.Of(EventCalendar.Tournament, test.Realm.Now), Ruler(1).Cities.First());
        // Files 40 fallen militia under the round, in the form that an older realm left. After the
        // restart they must be found with the ruler, and come home when the round's time for
        // rewards ends.
        test.Realm.Do(turn => turn.File("tournament").Set(40, $"{round.Id}", "rulers", "1", "fallen", $"{city}", $"{Militia}"));
        test.Restart();
        await test.Ruler("device-0");
        Assert.Equal([(city, Militia, 40L)], Fallen.OfTournament.Of(Ruler(1)));
        Assert.Equal(round.RewardEnd, Fallen.OfTournament.HomeOf(Ruler(1)));
    }

    /// <summary>The nearest tile of the tournament that only its guards hold.</summary>
    private Spot Nearest(int kind = Arena.Treasure, int skip = 0) => Look(turn => Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y))
        .Where(spot => spot.Ruler == 0 && spot.Mark == kind && TournamentHost.IsKey(spot)).Skip(skip).First());

    /// <summary>Sends militia, and waits until they are there.</summary>
    private async Task<HashObject> March(int ruler, Spot target, int count, int type = 4, int slot = 1)
    {
        // City 101 and slot 1 give 10101 for both march and knight; slot 2 would give 10102.
        var city = ruler * 100 + 1;
        var reply = await clients[ruler - 1].Ask("march.php", ("type", type), ("xcoord", target.X), ("ycoord", target.Y), ("cid", city),
            ("mid", city * 100 + slot), ("kid", city * 100 + slot), ("gold", 0), ("r1", 0), ("alRequestId", 0), ("u5", count));
        // Only a march that was accepted moves the clock. A refused one leaves it alone and
        // returns the reply for the test to judge.
        if (reply.Long("ok") == 1) test.Clock.Pass(reply.Long("eta") - reply.Long("initTS"));
        return reply;
    }

    private async Task<T?> Ask<T>(int ruler, int cmd, int subcmd, Action<PBMsgReqWorldMap>? more = null) where T : PBMessage, new()
    {
        var asked = new PBMsgReqWorldMap { cmd = cmd, subcmd = subcmd };
        more?.Invoke(asked);
        var answer = await clients[ruler - 1].Send("worldmap.php", asked.ToBytes());
        // The message lies in field 4. If it is missing or empty the realm had nothing to give,
        // and the caller gets null, which many tests check for.
        return answer.Bytes(4) is { Length: > 0 } bytes ? PBMessage.FromBytes<T>(bytes) : null;
    }

    private async Task<List<string[]>> Messages(int ruler)
    {
        // The request comes first so that battles due by now are settled and their messages
        // written.
        await clients[ruler - 1].Ask("updateSeed.php");
        // A message is one text with its parts joined by underscores. The tests read the parts by
        // position: 2 is the kind of news, 4 and 5 are the place.
        return [.. TournamentNews.Of(Ruler(ruler)).Children().Select(message => message.Value.Text().Split('_'))];
    }

    private void Restart(double seconds = 0)
    {
        // The time passes while the realm is down, so it has to catch up when it starts.
        test.Restart(() => test.Clock.Pass(seconds));
        // Each client goes on with what it knew before, but speaks to the new realm.
        for (var i = 0; i < clients.Length; i++) clients[i] = new(clients[i], test.Realm.SubDomain);
    }

    [Fact]
    public async Task TwoRulersFightForATileOverARestart()
    {
        var target = Nearest();
        var reply = await March(1, target, 2000);
        Assert.True(reply.Long("ok") == 1, ReplyText.Of(reply));
        // March has moved the clock to the arrival, and this request has the battle fought.
        var news = (await clients[0].Ask("updateSeed.php")).At("updateMarch", "c101", "m10101")!;
        Assert.Equal((1, 2, 1), (news.Int("conquered"), news.Int("marchStatus"), Now(target).Ruler));
        var won = Assert.Single(await Messages(1));
        Assert.Equal(("0", "1", $"{target.X}", $"{target.Y}", "61", "10005"), (won[1], won[2], won[4], won[5], won[7], won[11]));
        // Ruler 2 serves as the measure: both began alike, so the difference is what the victory
        // brought.
        Assert.Equal(1, Ruler(1).Seed.Int("items", "i10005") - Ruler(2).Seed.Int("items", "i10005"));

        // The other one sees whose it is, and comes with more. In between the realm is started anew.
        var tiles = await clients[1].Ask("fetchMapTiles.php", ("blocks", $"bl_{(target.X - 1) / 5 * 5}_bt_{(target.Y - 1) / 5 * 5}"), ("changed", ""));
        Assert.Contains(tiles.Children("tournament"), tile => tile.Value.Int("tileUserId") == 1 && tile.Value["tileId"]!.Value is string);
        var held = (await Ask<PBMsgWorldMapTileStatus>(2, 2, 7, asked => (asked.xcoord, asked.ycoord) = (target.X, target.Y)))!;
        // A stranger sees whose tile it is and that it isn't shared, with a strength above zero.
        Assert.True(held is { userId: 1, shared: 0, totalMight: > 0 });
        // The tile earns for its holder during these 1000 seconds, which the message about its
        // loss must show further down.
        Restart(1000);
        reply = await March(2, target, 8000);
        Assert.True(reply.Long("ok") == 1, ReplyText.Of(reply));
        // This restart falls between the second army's arrival and the first request, so the
        // battle must survive it.
        Restart();
        var lost = (await Messages(1))[^1];
        Assert.Equal((2, "8"), (Now(target).Ruler, lost[2]));
        Assert.True(int.Parse(lost[3]) > 0, "Holding the tile has earned nothing.");
        // The first ruler's march is over, as his army was beaten.
        Assert.Equal(0, Ruler(1).Seed.Int("outgoing_marches", "c101", "m10101", "marchStatus"));
        Assert.Equal("3", (await Messages(2))[^1][2]);
        // One victory for each in the season, in spite of two restarts: no battle was counted
        // twice.
        Assert.Equal((1, 1), (test.Season(Deed.Victory, 1), test.Season(Deed.Victory, 2)));

        // A message is told until the client has shown it, and each thing is won once.
        await Ask<PBMsgWorldMapReward>(1, 2, 6, asked => asked.msg = string.Join('_', lost));
        // He had two messages, of the victory and of the loss. The one he reported as shown has
        // gone.
        Assert.Single(await Messages(1));
        // Giving up the tile frees it at once and sends the army home, which is status 8.
        await Ask<PBMsgWorldMapReward>(2, 2, 2, asked => asked.tileId.Add(Terrain.Number(target.X, target.Y)));
        Assert.Equal((0, 8), (Now(target).Ruler, Ruler(2).Seed.Int("outgoing_marches", "c201", "m20101", "marchStatus")));
    }

    /// <summary>His partner has beaten the guards, and leaves him the tile.</summary>
    [Theory, InlineData(1, false), InlineData(5000, true)]
    public async Task WhatLayThereIsOnlyForWhoHasFoughtForIt(int left, bool wins)
    {
        var target = Nearest(Arena.Boss);
        await March(1, target, 9000);
        await clients[0].Ask("updateSeed.php");
        Assert.Equal(1, Now(target).Ruler);
        Assert.True(Points(1) > 0);
        // Puts the number of militia left on guard to 1 or 5000, after the tile's own guards have
        // been beaten.
        test.Realm.Do(turn => Outgoing.Find(turn, 10101)!.Leave(Militia, left));
        await March(2, target, 9900);
        await clients[1].Ask("updateSeed.php");
        // The tile changes hands in both cases. Against 5000 the newcomer earns points; against a
        // single man he gets none, since the real fight was another's.
        Assert.Equal((2, wins), (Now(target).Ruler, Points(2) > 0));

        long Points(int ruler) => Look(turn => Tournament.Of(turn).PointsOfRulers.GetValueOrDefault(ruler));
    }

    /// <summary>Clients show with each news how the tile stood at the one before: sparks, a great fire, a blaze, and smoke.</summary>
    [Fact]
    public async Task AStormedTileBurnsDownBeforeThoseWhoLook()
    {
        var target = Nearest();
        using var line = await PushClient.Connect(test, 1);
        // Tells the realm which tile this line watches, and the answer is read before the march,
        // so that the battle's news are the next to come.
        await line.Send(8100, System.Text.Encoding.UTF8.GetBytes($"{target.X}_{target.Y}"));
        await line.Next();
        await March(1, target, 9000);
        await clients[0].Ask("updateSeed.php");
        // The storming is told in steps as time goes on. Twenty seconds in ten beats are enough
        // for the five pieces of news read below.
        for (var i = 0; i < 10; i++)
        {
            test.Realm.Beat();
            test.Clock.Pass(2);
        }
        var (stages, told) = (new List<int>(), 0);
        // Each piece of news brings the stage that clients show with the next one, so the stage is
        // noted before it is replaced. News that carry 1, 2, 3 and 3 after a start at 0 give the
        // list 0, 1, 2, 3, 3.
        for (var stage = 0; told < 5;)
        {
            var (opcode, data) = await line.Next();
            var news = WireMessage.Read(data);
            // Other messages share the line. They are skipped and don't count towards the five.
            if (opcode != Opcode.Battle || news.Number(2) != (int)PushStream.Tournament) continue;
            stages.Add(stage);
            stage = PBMessage.FromBytes<PBMsgWorldMapSocket>(news.Bytes(8)).DamageStage ?? 0;
            told++;
        }
        Assert.Equal([0, 1, 2, 3, 3], stages);
    }

    [Fact]
    public async Task WhoFoughtIsPaidOnceWhenTimeIsUp()
    {
        var (target, boss) = (Nearest(), Nearest(Arena.Boss));
        await March(1, target, 2000);
        await March(2, boss, 5000);
        var before = await Ask<PBMsgLeaderboard>(1, 4, 2, asked => (asked.page, asked.pageSize) = (1, 20));
        // While the round runs the board is full and its status is 0; after the end the same
        // request gives 1.
        Assert.Equal((20, 0), (before!.data.Count, before.status));
        // Prizes and fallen troops can't be fetched before the end: both requests give nothing.
        Assert.Null(await Ask<PBMsgWorldMapReward>(1, 2, 11));      // not yet
        Assert.Null(await Ask<PBMsgWorldMapReturnTroop>(1, 2, 9));
        var info = (await Ask<PBMsgWorldMapEvent>(1, 1, 1))!;
        // Adds up the ranks in each band and compares the sum with the last rank. Bands 1 to 1, 2
        // to 5 and 6 to 20 give 1 + 4 + 15 = 20; a gap would make the sum smaller.
        Assert.Equal(info.rewards.Max(reward => reward.max), RankBand.Of(info.rewards).Sum(band => band.Max - band.Min + 1));     // without gap
        test.Clock.Pass(info.endtime - test.Realm.Now + 10);

        await clients[0].Ask("updateSeed.php");
        var seed = (await clients[0].Ask("getSeed.php")).At("seed", "worldmap")!;
        Assert.Equal((info.actId, 1, 0), (seed.Int("actId"), seed.Int("finished"), seed.Int("pop")));
        // At the end the tile belongs to nobody, and the army that held it is on its way home.
        Assert.Equal((0, 8), (Now(target).Ruler, Ruler(1).Seed.Int("outgoing_marches", "c101", "m10101", "marchStatus")));
        var fallen = (await Ask<PBMsgWorldMapUserStatus>(1, 2, 5))!.data.Single();
        // Read before the troops are fetched, so that the next check can tell what was added.
        var there = Ruler(1).Seed.Long("units", "city101", "unt5");
        var back = (await Ask<PBMsgWorldMapReturnTroop>(1, 2, 9))!.cityInfo.Single().troop.Single();
        // Half of the fallen come back, rounded down: of 25 it would be 12. They are in the city
        // at once.
        Assert.Equal((5, fallen.num / 2, there + back.num), (back.unitId, back.num, Ruler(1).Seed.Long("units", "city101", "unt5")));
        // A second request finds nobody left to bring back.
        Assert.Empty((await Ask<PBMsgWorldMapReturnTroop>(1, 2, 9))?.cityInfo ?? []);

        Assert.Equal(1, (await Ask<PBMsgLeaderboard>(1, 4, 2, asked => (asked.page, asked.pageSize) = (1, 20)))!.status);
        // The ruler's own prize and the alliance's are claimed by different numbers. Each is paid
        // into the bag once, and asking again gives nothing.
        foreach (var claim in (int[])[8, 11])
        {
            var item = (await Ask<PBMsgWorldMapReward>(1, 2, claim))!.itemInfo[0];
            Assert.True(Ruler(1).Seed.Int("items", $"i{item.itemId}") >= item.num);
            Assert.Null(await Ask<PBMsgWorldMapReward>(1, 2, claim));
        }
        // The other one claims nothing: it comes by mail.
        test.Clock.Pass(info.intervalTime + 10);
        // Ruler 2 gets a single letter with his prizes. Ruler 1 gets none, as he has claimed his
        // already.
        Assert.NotEmpty(Assert.Single(test.Letters(TournamentLife.PrizesSubject, 2)).Children("itemRewards"));
        Assert.Empty(test.Letters(TournamentLife.PrizesSubject));
    }

    /// <summary>An alliance's prize is for all its members. Those who have not fought have no end of a battle to read of.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]       // nobody of those who play has
    [InlineData(false, false)]
    public async Task WhoHasNotFoughtHasHisPartOfTheAlliancesPrize(bool hasHelp, bool claims)
    {
        // Ruler 2 changes to the alliance of ruler 1, who alone may earn points for it in this
        // test.
        Look(turn => { Bands.Join(turn, 2, North); return 0; });
        // Goes past the time for rewards, into a round that begins with no deeds of these two. The
        // request after it shows the realm that ruler 2 is still playing.
        test.Clock.Pass(Look(turn => Tournament.Of(turn).Round.RewardEnd) - test.Realm.Now + Minute);
        await clients[1].Ask("updateSeed.php");
        if (hasHelp) Look(turn => { Tournament.Of(turn).Give(1, 1_000_000); return 0; });
        test.Clock.Pass(Look(turn => Tournament.Of(turn).Round.End) - test.Realm.Now + 10);
        if (claims) Assert.NotEmpty((await Ask<PBMsgWorldMapReward>(2, 2, 8))!.itemInfo);
        // He didn't fight, so his client isn't told to show the end of a battle, whether or not
        // there is a prize.
        Assert.Equal(0, (await clients[1].Ask("getSeed.php")).Int("seed", "worldmap", "finished"));
        test.Clock.Pass(Hour);
        // An hour later the time for claims is over. What he hasn't claimed has come as one
        // letter; what he has claimed doesn't come again.
        Assert.Equal(claims ? 0 : 1, test.Letters(TournamentLife.PrizesSubject, 2).Count);
    }

    /// <summary>What he has won before he came was for others.</summary>
    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void WhoJoinsTheWinnersInTheEndHasNoPartOfTheirPrize(bool hasFought, bool fightsForThem, bool isPaid)
    {
        Look(turn =>
        {
            // A million points put North far ahead, so that its members have a prize to share.
            Tournament.Of(turn).Give(1, 1_000_000);
            // These points are earned while he is still with South, and so they don't give him a
            // part in North's prize.
            if (hasFought) Tournament.Of(turn).Give(2, 100);
            return 0;
        });
        // Two seconds before the end he can still join. Four seconds later the round is over, and
        // the beat deals out the prizes.
        test.Clock.Pass(Look(turn => Tournament.Of(turn).Round.End) - test.Realm.Now - 2);
        Look(turn =>
        {
            Bands.Join(turn, 2, North);
            if (fightsForThem) Tournament.Of(turn).Give(2, 100);
            return 0;
        });
        test.Clock.Pass(4);
        test.Realm.Beat();
        // The first value shows that there was a prize at all; the second, whether the newcomer
        // has a part in it.
        Assert.Equal((true, isPaid), Look(turn => (Ledger.Waits(turn, 1, TournamentRanks.PrizeOf(true)), Ledger.Waits(turn, 2, TournamentRanks.PrizeOf(true)))));
    }

    [Fact]
    public void WhoIsTakenInAgainKeepsHisPartOfThePrize()
    {
        Look(turn =>
        {
            Tournament.Of(turn).Give(1, 1_000_000);
            Bands.Join(turn, 2, North);
            // He earns these points as a member of North. They must still count after he has left
            // and returned.
            Tournament.Of(turn).Give(2, 100);
            return 0;
        });
        // He leaves nine seconds before the end and returns at seven. Nine more seconds lead to
        // two after the end, so all of it falls into one round.
        test.Clock.Pass(Look(turn => Tournament.Of(turn).Round.End) - test.Realm.Now - 9);
        Look(turn => { Bands.Join(turn, 2, 0); return 0; });
        test.Clock.Pass(2);
        Look(turn => { Bands.Join(turn, 2, North); return 0; });
        test.Clock.Pass(9);
        test.Realm.Beat();
        Assert.True(Look(turn => Ledger.Waits(turn, 2, TournamentRanks.PrizeOf(true))));
    }

    /// <summary>There is a tournament every four hours: whoever stays away for a month would find two hundred prizes.</summary>
    [Fact]
    public async Task WhoHasLongBeenAwayHasNoPartOfIt()
    {
        Look(turn => { Bands.Join(turn, 2, North); return 0; });
        // Two days without a request from ruler 2, while ruler 1 shows himself. Both are in the
        // same alliance, so only the absence can tell them apart.
        test.Clock.Pass(2 * Day);
        await clients[0].Ask("updateSeed.php");
        Look(turn => { Tournament.Of(turn).Give(1, 1_000_000); return 0; });
        test.Clock.Pass(Look(turn => Tournament.Of(turn).Round.End) - test.Realm.Now + 10);
        test.Realm.Beat();
        Assert.Equal((true, false), Look(turn => (Ledger.Waits(turn, 1, TournamentRanks.PrizeOf(true)), Ledger.Waits(turn, 2, TournamentRanks.PrizeOf(true)))));
    }

    /// <summary>He had not claimed it yet.</summary>
    [Fact]
    public void WhoLeavesAfterTheEndGetsHisPartOfTheAlliancesPrize()
    {
        Look(turn =>
        {
            Tournament.Of(turn).Give(1, 1_000_000);
            return 0;
        });
        test.Clock.Pass(Look(turn => Tournament.Of(turn).Round.End) - test.Realm.Now + 10);
        test.Realm.Beat();
        Look(turn =>
        {
            // He leaves with the prize dealt out but not claimed. It must reach him as a letter,
            // not be lost with his membership.
            Bands.Join(turn, 1, 0);
            return 0;
        });
        Assert.Single(test.Letters(TournamentLife.PrizesSubject));
    }

    [Fact]
    public async Task ARulerHoldsFiveTilesAndNeighboursWantThem()
    {
        // Five tiles can be held. The sixth march is accepted too and wins nothing: its tile stays
        // without a ruler.
        for (var i = 0; i < 6; i++)
        {
            var target = Nearest();
            Assert.Equal(1, (await March(1, target, 900)).Long("ok"));
            await clients[0].Ask("updateSeed.php");
            Assert.Equal(i < 5 ? 1 : 0, Now(target).Ruler);
            // The knight is with those who stay: another one leads the next.
            Look(turn => turn.Player(1)!.Seed.At("knights", "city101", "knt10101")!).Set(1, "knightStatus");
            // Marks the march as ended in its record, so that the next one can use the same slot.
            // The tile remains the ruler's. After the sixth nothing is changed, as its army is not
            // staying.
            if (i < 5) Look(turn => Outgoing.Find(turn, 10101))!.Record.Set(0, "marchStatus");
        }
        // The last message, of kind 6, tells him that he holds too many already.
        Assert.Equal("6", (await Messages(1))[^1][2]);
        // In an hour and a half a neighbour must have taken at least one of his tiles, which kind
        // 8 tells.
        test.Clock.Pass(5400);
        await clients[0].Ask("updateSeed.php");
        Assert.Contains(await Messages(1), message => message[2] == "8");
    }

    [Fact]
    public async Task AnAllianceSharesItsTilesAndOnlyOfficersSortThem()
    {
        Look(turn => { Bands.Join(turn, 2, North); return 0; });
        // The three nearest tiles, by skipping 0, 1 and 2. Nobody marches here, so the search
        // gives the same order each time.
        var tiles = Enumerable.Range(0, 3).Select(i => Nearest(Arena.Treasure, i)).Select(spot => Terrain.Number(spot.X, spot.Y)).ToArray();
        foreach (var (ruler, tile) in new[] { (1, tiles[0]), (2, tiles[1]), (1, tiles[2]), (2, tiles[2]) })
            await Ask<PBMsgWorldMapShare>(ruler, 3, 1, asked => asked.tileId.Add(tile));
        // Both shared the third tile, yet it is listed once. List 3 is the whole alliance's and
        // list 2 holds what the ruler himself has shared.
        Assert.Equal(tiles, await List(2, 3));
        Assert.Equal([tiles[0], tiles[2]], await List(1, 2));
        await Ask<PBMsgWorldMapShare>(2, 3, 5, asked => asked.tileId.Add(tiles[2]));       // a plain member
        await Ask<PBMsgWorldMapShare>(2, 3, 4, asked => asked.tileId.Add(tiles[0]));
        // A plain member may neither remove nor move what another has shared, so the list is as
        // before. The third tile counts as shared by ruler 1, who was first.
        Assert.Equal(tiles, await List(1, 3));
        await Ask<PBMsgWorldMapShare>(1, 3, 7, asked => asked.tileId.Add(tiles[2]));       // his own he may sort
        // Request 7 on the third tile turns the order 0, 1, 2 into 2, 1, 0.
        Assert.Equal([tiles[2], tiles[1], tiles[0]], await List(1, 3));
        // Joining again with rank 2 makes him an officer. The request that was without effect
        // before now removes a tile that isn't his.
        Look(turn => { Bands.Join(turn, 2, North, 2); return 0; });
        await Ask<PBMsgWorldMapShare>(2, 3, 4, asked => asked.tileId.Add(tiles[2]));
        Assert.Equal([tiles[1], tiles[0]], await List(1, 3));
        // Exactly at the end, not a second later: the list must already be empty.
        test.Clock.Pass(Look(turn => Tournament.Of(turn).Round.End) - test.Realm.Now);
        Assert.Empty(await List(1, 3));                     // nobody can fight for them now

        async Task<int[]> List(int ruler, int which) =>
            [.. (await Ask<PBMsgWorldMapShare>(ruler, 3, which, asked => (asked.page, asked.pageSize) = (1, 20)))!.items.Select(item => item.tileId)];
    }
}
