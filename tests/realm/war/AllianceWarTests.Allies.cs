using Highmarch.Client;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests;

// Players who fight side by side, and those who change sides.
public sealed partial class AllianceWarTests
{
    /// <summary>One of the two calls his army back from the tile that both hold; the other goes on alone. Both are paid for what they have done.</summary>
    [Fact]
    public async Task TwoPlayersFightForOneAlliance()
    {
        var (one, two) = (client, await test.Ruler("device-two"));
        test.Realm.Do(turn => Arm(turn, 2, Band));
        await two.Ask("getSeed.php");
        Assert.Equal(0, (await Deploy(2000)).Int("error_code"));
        client = two;
        Assert.Equal(0, (await Deploy(3000, 2)).Int("error_code"));
        var times = await PassTo(war => war.frozenTime);
        test.Realm.Do(turn => turn.Plan(WarLife.Event, Band, times.endTime));      // nobody else fights
        client = one;
        var (own, enemy) = ((await Ask<PBMsgAVASeed>(1, 3))!, test.Realm.Do(turn => Field.Of(turn, Band)!.Enemy(Band)));
        client = two;
        Assert.Equal((own.allianceId, false), ((await Ask<PBMsgAVASeed>(1, 3))!.allianceId, (await Ask<PBMsgAVASeed>(1, 3))!.tileId == own.tileId));

        // The first takes a tile from the enemy, and the second comes to hold it with him.
        var tile = test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            var plain = Enumerable.Range(1, WarLand.Tiles).First(tile => field.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN && field.Holder(tile) == 0);
            field.Take(plain, field.Fighters(enemy).First());
            return plain;
        });
        test.Clock.Pass((await Ask<PBMsgAVATileInfo>(2, 2, request => request.tileInfo = new() { tileId = tile }))!.protectTime - test.Realm.Now + 1);
        client = one;
        var first = await March(AvaMarchType.ATTACK, tile, KnightOf(1), 2000);
        Assert.Equal(1, await Holder(tile));
        client = two;
        Assert.Equal(Constant.ErrorCode.WrongTarget, await Refused(3, 1, Order(AvaMarchType.ATTACK, tile, KnightOf(2), 500)));      // it is their own
        var second = await March(AvaMarchType.REINFORCE, tile, KnightOf(2), 500);
        var there = (await Ask<PBMsgAvaTileTroops>(2, 3, request => request.tileTroops = new() { tileId = tile }))!;
        Assert.Equal([first, second], there.marchList.Select(march => march.marchId).Order());

        // The second retreats: the tile stays with the first. Nobody calls back an army that is not his.
        Assert.NotEqual(0, await Refused(3, 5, request => request.recallMarchId = first));
        var back = (await Ask<PBMsgAVAMarch>(3, 5, request => request.recallMarchId = second))!.marchinfo!;
        Assert.Equal((AvaMarchStatus.RETURNING, 1), (back.marchStatus, await Holder(tile)));
        test.Clock.Pass(back.returnEta - test.Realm.Now + 1);
        test.Realm.Beat();
        Assert.Equal(3000, (await Ask<PBMsgAVATroop>(1, 2))!.units.Single().num);

        // Now he strikes an outpost of the enemy himself.
        await March(AvaMarchType.ATTACK, test.Realm.Do(turn => Field.Of(turn, Band) is { } field ? field.OutpostOf(field.Fighters(enemy).First()) : 0), KnightOf(2), 3000);
        await PassTo(war => war.endTime + 5);
        var results = new List<PBMsgAVAResult>();
        foreach (var (player, ruler, sent) in new[] { (one, 1, 2000L), (two, 2, 3000L) })
        {
            client = player;
            var result = (await Ask<PBMsgAVAResult>(1, 7, request => request.avaResult = new()))!;
            Assert.Equal((sent, true), (result.troops.Single().fight, result.userScore > 0));
            Assert.Equal(5000 - sent + result.troops.Single().survive, test.Realm.Players.Find(ruler)!.Seed.Long("units", $"city{ruler}01", $"unt{Militia}"));
            var before = result.rewards.ToDictionary(prize => prize.itemId, prize => test.Realm.Players.Find(ruler)!.Items(prize.itemId));
            Assert.NotEmpty((await Ask<PBMsgAVAReward>(1, 8))!.items);
            Assert.All(result.rewards, prize => Assert.Equal(before[prize.itemId] + prize.count, test.Realm.Players.Find(ruler)!.Items(prize.itemId)));
            results.Add(result);
        }
        Assert.Equal(results[0].winOrLost, results[1].winOrLost);
        Assert.Equal(results[0].alliances.Select(side => (side.allianceId, side.avaScore)), results[1].alliances.Select(side => (side.allianceId, side.avaScore)));
        Assert.Equal(results.Sum(result => result.userScore), results[0].alliances.Single(side => side.allianceId == Band).avaScore);
    }

    private static Action<PBMsgReqAVA> Order(int type, int tile, int knight, int troops) => request => request.reqMarchInfo = new()
    {
        marchType = type, toXCoord = WarLand.Place(tile).X, toYCoord = WarLand.Place(tile).Y, knightid = knight, unitlist = { new() { unitId = Militia, count = troops } },
    };

    /// <summary>Sends an army and waits until it is there. Returns its number.</summary>
    private async Task<int> March(int type, int tile, int knight, int troops)
    {
        var march = (await Ask<PBMsgAVAMarch>(3, 1, Order(type, tile, knight, troops)))!.marchinfo!;
        test.Clock.Pass(march.destinationEta - test.Realm.Now + 1);
        test.Realm.Beat();
        return march.marchId;
    }

    private async Task<int> Holder(int tile) => (await Ask<PBMsgAVATileInfo>(2, 2, request => request.tileInfo = new() { tileId = tile }))!.userId;

    /// <summary>He has sent his troops, joins another alliance before the draw, and looks at nothing until the war is over.</summary>
    [Theory]
    [InlineData(WarCalendar.East)]
    [InlineData(WarCalendar.West)]
    public async Task WhoGoesToBedAfterChangingHisAllianceHasAResultToo(string region)
    {
        await Deploy(2000);
        var (band, end) = test.Realm.Do(turn =>
        {
            var other = Enumerable.Range(1, Bands.Count).First(band => band != Band && WarCalendar.Region(turn, band) == region);
            Bands.Join(turn, 1, 0);
            Bands.Join(turn, 1, other);
            return (other, War.Times(turn, 1).End);
        });
        test.Clock.Pass(end - test.Realm.Now + 10);
        test.Realm.Beat();
        Assert.Empty(Deployed.Of(test.Player));
        var result = (await Ask<PBMsgAVAResult>(1, 7, request => request.avaResult = new()))!;
        Assert.Equal((band, 2000), (result.alliances[0].allianceId, result.troops.Single().fight));
        Assert.True(PrizeWaits);
    }

    /// <summary>An officer sends him away in the last second before the draw: the outpost would hold his army for an hour, and nobody would pay him for it.</summary>
    [Fact]
    public async Task WhoIsSentAwayBeforeTheDrawHasHisTroopsAtHome()
    {
        var officer = await test.Ruler("device-two");
        test.Realm.Do(turn => Bands.Join(turn, 2, Band, Bands.Leader));
        await Deploy(2000);
        await PassTo(war => war.matchTime - 1);
        Assert.Equal(0, (await officer.Ask("allianceRemoveMember.php", ("memberId", 1))).Int("error_code"));
        await PassTo(war => war.matchTime + 10);
        Assert.Equal((5000, false), (Troops, Deployed.Of(test.Player).Any()));
    }

    /// <summary>They would be locked up for an hour, and fight for nobody. Who finds another alliance before the draw fights for that one.</summary>
    [Theory]
    [InlineData(false, 5000)]
    [InlineData(true, 3000)]
    public async Task WhoHasNoAllianceAtTheDrawHasHisTroopsAtHome(bool joins, int atHome)
    {
        await Deploy(2000);
        Assert.Equal(0, (await client.Ask("allianceLeave.php")).Int("error_code"));
        Assert.Equal(3000, Troops);
        if (joins) test.Realm.Do(turn => Bands.Join(turn, 1, Band));
        await PassTo(war => war.matchTime + 10);
        Assert.Equal(atHome, Troops);
    }

    /// <summary>The west fights on when the east's battle is over. His client has his troops home with the war that it is told.</summary>
    [Theory]
    [InlineData(0, -60)]
    [InlineData(0, 60)]         // the east has peace already
    [InlineData(Band, -60)]     // an alliance of the east, which is at war
    [InlineData(Band, 60)]
    public async Task NobodyHasHisTroopsHomeBeforeTheBattleEndsThatHeHasLeft(int next, int after)
    {
        test.Realm.Do(turn => Bands.Join(turn, 1, Enumerable.Range(1, Bands.Count).First(band => WarCalendar.Region(turn, band) == WarCalendar.West)));
        Assert.Equal(0, (await Deploy(2000)).Int("error_code"));
        var (west, east) = test.Realm.Do(turn => (War.Times(turn, 1), WarCalendar.At(turn, WarCalendar.East, turn.Now)));
        test.Clock.Pass(east.End + after - test.Realm.Now);
        test.Realm.Beat();
        Join(next);
        foreach (var (wait, isThere) in ((long, bool)[])[(2, true), (120, true), (west.End - 5 - east.End - after - 122, true), (10, false)])
        {
            test.Clock.Pass(wait);
            test.Realm.Beat();
            Assert.Equal((wait, isThere), (wait, Deployed.Of(test.Player).Any()));
            if (isThere) Assert.Equal(west.End, (await Ask<PBMsgAVAEvent>(1, 1))!.endTime);
        }
    }

    /// <summary>The west's battle, in which he has no part, goes on for longer than his.</summary>
    [Fact]
    public async Task WhoLeavesForALaterBattleHasHisTroopsHomeWithHisOwn()
    {
        await Deploy(2000);
        var end = (await PassTo(war => war.endTime - 60)).endTime;
        test.Realm.Do(turn => Bands.Join(turn, 1, 0));
        test.Realm.Do(turn => Bands.Join(turn, 1, Enumerable.Range(1, Bands.Count).First(band => WarCalendar.Region(turn, band) == WarCalendar.West)));
        Assert.Equal((end, 3000), ((await Ask<PBMsgAVAEvent>(1, 1))!.endTime, Troops));
        test.Clock.Pass(65);
        test.Realm.Beat();
        Assert.Empty(Deployed.Of(test.Player));
        Assert.True((await Ask<PBMsgAVAEvent>(1, 1))!.staysOut);
    }

    /// <summary>Nobody has looked at his new alliance's war before him.</summary>
    [Fact]
    public async Task WhoJoinsAfterTheDrawHasComeTooLate()
    {
        await Deploy(2000);
        Assert.False((await PassTo(war => war.frozenTime + 5)).staysOut);
        var end = test.Realm.Do(turn =>
        {
            var other = Enumerable.Range(1, Bands.Count).First(band =>
                band != Band && band != Field.Of(turn, Band)!.Enemy(Band) && WarCalendar.Region(turn, band) == WarCalendar.East);
            Bands.Join(turn, 1, 0);
            Bands.Join(turn, 1, other);
            return War.Times(turn, 1).End;
        });
        Assert.Equal((0, true), ((await Ask<PBMsgAVASeed>(1, 3))!.tileId, (await Ask<PBMsgAVAEvent>(1, 1))!.staysOut));
        Assert.Null(await Ask<PBMsgAVAMarch>(3, 3, request => request.updateMarchInfo = new() { marchId = 1 }));         // asked by itself: no reason to complain
        test.Clock.Pass(end - test.Realm.Now + 10);
        test.Realm.Beat();
        Assert.Equal((5000, false), (Troops, PrizeWaits));
    }

    /// <summary>His outpost still stands where he left it, on the other side.</summary>
    [Fact]
    public async Task WhoJoinsTheEnemyInABattleFightsForNobody()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        var (enemy, free) = test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            Bands.Join(turn, 1, 0);
            Bands.Join(turn, 1, field.Enemy(Band));
            return (field.Enemy(Band), Enumerable.Range(1, WarLand.Tiles).First(tile => field.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN && field.Holder(tile) == 0));
        });
        var seed = (await Ask<PBMsgAVASeed>(1, 3))!;
        Assert.Equal((enemy, 0), (seed.allianceId, seed.tileId));
        Assert.NotEqual(0, await Refused(3, 1, Order(AvaMarchType.ATTACK, free, Knight, 400)));
    }

    /// <summary>His troops stay at the outpost until the battle is over, and he can't lead them. One army is on its way there already.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task TheEnemySparesTheOutpostOfWhoLeftHisAlliance(bool leaves)
    {
        await Deploy(2000);
        var times = await PassTo(war => war.frozenTime + 5);
        test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            var foe = field.Fighters(field.Enemy(Band)).First();
            field.Send(WarMarch.New(field.FreeNumber(foe), AvaMarchType.ATTACK, field.OutpostOf(foe), field.OutpostOf(1),
                new Dictionary<int, long> { [Militia] = 5000 }, 0, [], turn.Now, 15));
        });
        if (leaves) Assert.Equal(0, (await client.Ask("allianceLeave.php")).Int("error_code"));
        test.Clock.Pass(16);
        test.Realm.Beat();
        Assert.Equal(leaves, Deployed.Troops(test.Player).Values.Sum() == 2000);
        var attacks = 0;
        while (test.Realm.Now < times.endTime - 30)
        {
            test.Clock.Pass(20);
            test.Realm.Beat();
            attacks += test.Realm.Do(turn => Field.Of(turn, Band)!.Armies.Count(army =>
                army.Tile == Field.Of(turn, Band)!.OutpostOf(1) && army is { Type: AvaMarchType.ATTACK, Status: AvaMarchStatus.OUTBOUND }));
        }
        Assert.Equal(leaves, attacks == 0);
        test.Clock.Pass(60);
        test.Realm.Beat();
        Assert.Equal(leaves, Troops == 5000);
    }

    /// <summary>He could do nothing against them. But he doesn't escape whom he has seen coming, or all would leave for a second.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task NoPlayerSetsOutAgainstTheOutpostOfWhoLeftHisAlliance(bool isOnHisWay)
    {
        var (one, two) = (client, await test.Ruler("device-two"));
        test.Realm.Do(Meet);
        await two.Ask("getSeed.php");
        await Deploy(2000);
        client = two;
        Assert.Equal(0, (await Deploy(4000, 2)).Int("error_code"));
        await PassTo(war => war.frozenTime + 5);
        var attack = Order(AvaMarchType.ATTACK, test.Realm.Do(turn => Field.Of(turn, Band)!.OutpostOf(1)), KnightOf(2), 3000);
        var arrival = isOnHisWay ? (await Ask<PBMsgAVAMarch>(3, 1, attack))!.marchinfo!.destinationEta : 0;
        test.Clock.Pass(1);
        Assert.Equal(0, (await one.Ask("allianceLeave.php")).Int("error_code"));
        Assert.Equal(Constant.ErrorCode.Protected, await Refused(3, 1, attack));
        test.Clock.Pass(Math.Max(0, arrival - test.Realm.Now) + 1);
        test.Realm.Beat();
        Assert.Equal(!isOnHisWay, Deployed.Troops(test.Player).Values.Sum() == 2000);
    }

    /// <summary>He leaves and comes back again and again, the realm starts anew, and at last his alliance ends.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task TroopsComeHomeFromAWarWhateverBecomesOfTheAlliance(bool ends)
    {
        await Deploy(2000);
        for (var i = 0; i < 3; i++) test.Realm.Do(turn => Rejoin(turn));
        var times = await PassTo(war => war.frozenTime + 5);
        for (var i = 0; i < 3; i++) test.Realm.Do(turn => Rejoin(turn));
        test.Restart();
        client = await test.Ruler("device-one");
        Assert.NotEqual(0, (await Ask<PBMsgAVASeed>(1, 3))!.tileId);
        if (ends)
            test.Realm.Do(turn =>
            {
                foreach (var member in Bands.Members(turn, Band).ToList()) Bands.Join(turn, member, 0);
                Assert.False(Charters.Exists(turn, Band));
            });
        while (test.Realm.Now < times.endTime + 5)
        {
            test.Clock.Pass(60);
            test.Realm.Beat();
        }
        Assert.Empty(Deployed.Of(test.Player));
        Assert.Equal(!ends, PrizeWaits);
        Assert.DoesNotContain(test.Log, line => line.Contains(" failed", StringComparison.Ordinal));

        static void Rejoin(Turn turn)
        {
            Bands.Join(turn, 1, 0);
            Bands.Join(turn, 1, Band);
        }
    }

    /// <summary>Who waited at his outpost is at home at once, and who is still on his way there comes to no later rally.</summary>
    [Fact]
    public async Task WhenTheLeaderOfARallyLeavesAllOthersAreFree()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        test.Realm.Do(turn =>
        {
            var (field, player) = (Field.Of(turn, Band)!, turn.Player(1)!);
            var ally = field.Fighters(Band).First(ruler => ruler != 1);
            HashObject New(int ruler, int type) => WarMarch.New(field.FreeNumber(ruler), type, field.OutpostOf(ruler), field.OutpostOf(ally),
                new Dictionary<int, long> { [Militia] = 500 }, 0, [], turn.Now - 300, 300);
            var called = New(ally, AvaMarchType.RALLYATTACK);
            WarDeeds.Wait(called, turn.Now + 600);
            var rally = field.Send(called);
            rally.Join(new(New(1, AvaMarchType.RALLYREINFORCE)));
            Assert.Equal(1500, field.AtOutpost(player)[Militia]);
            field.Leave(ally);
            Assert.Equal((2000, 0), (field.AtOutpost(player)[Militia], field.MarchesOf(1).Count()));
            Assert.NotEqual(rally.Id, field.FreeNumber(ally));
        });
    }

    /// <summary>They go no further than they have gone, and who was nearly home is.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhenTheLeaderOfARallyLeavesOnItsWayAllOthersComeHome(bool goesHome)
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            var ally = field.Fighters(Band).First(ruler => ruler != 1);
            HashObject New(int ruler, int type, long start, long way) => WarMarch.New(field.FreeNumber(ruler), type, field.OutpostOf(ruler), WarLand.Number(40, 40),
                new Dictionary<int, long> { [Militia] = 500 }, 0, [], start, way);
            var rally = field.Send(New(ally, AvaMarchType.RALLYATTACK, turn.Now - (goesHome ? 560 : 40), 300));
            rally.Join(new(New(1, AvaMarchType.RALLYREINFORCE, turn.Now - 900, 20)));
            if (goesHome) (rally.Status, rally.Back) = (AvaMarchStatus.RETURNING, turn.Now + 40);
            field.Leave(ally);
            var march = Assert.Single(field.MarchesOf(1));
            Assert.Equal((AvaMarchStatus.RETURNING, turn.Now + 40), (march.Status, march.Back));
        });
    }

    /// <summary>An ally has taken it before him: his army stays to hold it with him, and the log says so.</summary>
    [Fact]
    public async Task WhoFindsAnAllyOnTheTileReadsThatHeHelpsHim()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        using var ear = await PushEar.Of(test, 1, PushStream.AllianceWar, Band);
        var tile = FreeTile(TileType.TILE_TYPE_AVA_PLAIN);
        var ally = test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            var first = field.Fighters(Band).First(ruler => ruler != 1);
            field.Take(tile, first);
            return first;
        });
        Strike(tile, 300);
        string? line;
        do line = (await ear.Hear<PBMsgAVASocket>()).result.Find(pair => pair.key == "activityLog")?.value;
        while (line?.StartsWith($"{AvaActivityLogType.LOG_TYPE_REINFOCE}#", StringComparison.Ordinal) != true);
        Assert.Contains($"#{ally}#", line, StringComparison.Ordinal);
    }

    /// <summary>He has sent nobody, and wants to know what a war is like, from its beginning or for its last minutes.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoOnlyLooksSeesTheWarThatHisAllianceFights(bool isLate)
    {
        await PassTo(war => isLate ? war.endTime - 90 : war.startTime + 5);
        Assert.NotEqual(0, (await Ask<PBMsgAVASeed>(1, 3))!.tileId);
        var times = await PassTo(war => Math.Max(war.frozenTime, test.Realm.Now));
        await Battle(times.endTime - 30, _ => { });
        var seen = (await Ask<PBMsgAVASeed>(1, 3))!;
        Assert.All(seen.allianceScores, score => Assert.True(score > 10_000));
        await PassTo(war => war.endTime + 5);
        var told = (await Ask<PBMsgAVAResult>(1, 7, request => request.avaResult = new() { previous = 1 }))!;
        Assert.All(told.alliances.Zip(seen.allianceScores), side => Assert.InRange(side.First.avaScore, side.Second, side.Second * 1.1));
    }

    [Fact]
    public async Task NobodyLearnsWhileHisAllianceFights()
    {
        async Task<int> Learn() => (await client.Ask("avaSkillUpgrade.php", ("skillType", 4), ("skillNextLevel", 1), ("cityId", 101))).Int("error_code");
        Assert.NotEqual(Constant.ErrorCode.NoSkillsInWar, await Learn());
        await PassTo(war => war.frozenTime + 5);
        Assert.Equal(Constant.ErrorCode.NoSkillsInWar, await Learn());
    }

    /// <summary>Prizes of older realms hold horns that no page offers.</summary>
    [Fact]
    public async Task HornsThatCannotBeUsedBecomeThoseThatCan()
    {
        test.Realm.Do(turn => turn.Player(1)!.GiveItem(6904, 3));
        test.Restart();
        await test.Ruler("device-two");
        Assert.Equal((0, 3), test.Realm.Do(turn => (turn.Player(1)!.Items(6904), turn.Player(1)!.Items(WarItems.GoldenHorn))));
    }

    /// <summary>Both have reckoned with the same free beds.</summary>
    [Fact]
    public async Task AllWoundedOfTwoArmiesLieInBeds()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        var tile = FreeTile(TileType.TILE_TYPE_AVA_PLAIN);
        Strike(tile, 900);
        Strike(tile, 900);
        test.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            player.Seed.Make("hospital_data", "c101").Set(Deployed.FreeBeds(turn, player) - 100, "unit1");
            turn.File("war/" + Field.Of(turn, Band)!.Id)["tiles"]![$"{tile}"]!.Set(0, "protect");
        });
        Strike(tile, 1_000_000, own: false);
        Assert.Equal((200, 200), test.Realm.Do(turn => (Field.Of(turn, Band)!.Wounded(1, Militia), turn.Player(1)!.Seed.Long("hospital_data", "c101", $"unit{Militia}"))));
    }

    /// <summary>Somebody else has taken the tile a moment ago, and it is protected: no battle tells him why his army comes home.</summary>
    [Fact]
    public async Task WhoseArmyComesInVainReadsIt()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        using var ear = await PushEar.Of(test, 1, PushStream.AllianceWar, Band);
        var tile = FreeTile(TileType.TILE_TYPE_AVA_PLAIN);
        Strike(tile, 300, own: false);
        var march = Strike(tile, 300);
        Assert.Equal(AvaMarchStatus.RETURNING, test.Realm.Do(turn => Field.Of(turn, Band)!.March(march)!.Status));
        PBMsgAVASocket news;
        do news = await ear.Hear<PBMsgAVASocket>();
        while (news.messagetype != AvaSocketMsgType.StateUpdate_Ava_Toast);
        var (x, y) = WarLand.Place(tile);
        Assert.Equal(["AVA.TurnsBack", $"{x}", $"{y}"], news.result.Select(part => part.value));
    }
}
