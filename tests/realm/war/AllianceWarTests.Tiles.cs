/*
 * Plays single scenes of a war of the alliances: who may take, keep, scout or give up a tile,
 * where outposts move, what clients are told, and which war binds a ruler's troops. The tests
 * start from ruler 1 in the alliance Band, with 5000 militia at home; most send 2000 with Deploy
 * and bring the clock to a phase of the war with PassTo. Then they either ask the server as the
 * client or change the Field directly inside a turn. The clock is moved by hand, and Beat carries
 * out what has fallen due, so a step that expects an arrival first passes the time and then beats.
 * FreeTile, Strike, Rally and Join set up the scenes, and Battle watches a longer stretch of
 * fighting.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests;

// Who takes which tile, and what is told of it.
public sealed partial class AllianceWarTests
{
    /// <summary>
    /// Steps of 20 seconds, with a look after each beat, so a state that comes and goes between two
    /// looks stays unseen. The last step may overshoot by up to 19 seconds: with endTime - 30 it
    /// begins at endTime - 31 at the latest and ends at endTime - 11, still within the battle.
    /// </summary>
    private async Task Battle(long until, Action<Field> look)
    {
        while (test.Realm.Now < until)
        {
            test.Clock.Pass(20);
            test.Realm.Beat();
            // The look runs inside the turn, after the beat, and needs a field that still exists.
            // An assertion that fails in it ends the loop at that moment of the battle.
            test.Realm.Do(turn => look(Field.Of(turn, Band)!));
            // Nothing else in the loop awaits. Without this the whole battle would run in one go
            // before the caller got its task back.
            await Task.Yield();
        }
    }

    /// <summary>Allies of a player rally for it as well, so it is his enemy who shows it: an alliance with a greater number.</summary>
    [Fact]
    public async Task EitherSideTakesTheGreatWonder()
    {
        test.Realm.Do(turn =>
        {
            // The range runs from Band + 1 to Bands.Count, so the enemy has the greater number. He
            // must also be of the same region, whose calendar both sides share. First throws if
            // there is no such alliance.
            var enemy = Enumerable.Range(Band + 1, Bands.Count - Band).First(band => WarCalendar.Region(turn, band) == WarCalendar.Region(turn, Band));
            // The pairing is written for both alliances before the draw, so that whichever is
            // looked up finds the other.
            turn.File(War.File).Set(enemy, "forced", $"{Band}");
            turn.File(War.File).Set(Band, "forced", $"{enemy}");
        });
        await Deploy(2000);
        var times = await PassTo(war => war.frozenTime);
        var held = new HashSet<int>();
        // A set of sides, not of rulers: two allies who hold the tile one after the other add one
        // entry. Stopping 30 seconds early keeps the last look before the end of the battle.
        await Battle(times.endTime - 30, field => held.Add(field.SideOf(field.Holder(WarLand.Number(40, 40)))));
        // Entries that are not positive belong to no side and are left out. A count of 2 then
        // means that the tile was seen in the hands of both.
        Assert.Equal(2, held.Count(side => side > 0));
    }

    /// <summary>His army would stand there as a guest, or turn back before a tile under protection.</summary>
    [Fact]
    public async Task NobodyElseTakesWhatAPlayerMarchesFor()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        var wanted = test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            // Tiles that somebody holds already are left out, as the test demands a holder of 0
            // later. ToList fixes the choice before the first march is sent.
            var free = WarLand.Specials(field.Number).Append(WarLand.Number(41, 41)).Where(tile => field.Holder(tile) == 0).ToList();
            // The number is asked for anew in each round, after the march before has been sent.
            // With 9999 seconds on the way, none of these armies arrives within the 1800 that are
            // watched.
            foreach (var tile in free)
                field.Send(WarMarch.New(field.FreeNumber(1), AvaMarchType.ATTACK, field.OutpostOf(1), tile, new Dictionary<int, long> { [Militia] = 10 }, 0, [], turn.Now, 9999));
            return free;
        });
        // Ninety looks, 20 seconds apart. As his own armies are still on the way, a holder other
        // than 0 can only be somebody else who has ignored them.
        await Battle(test.Realm.Now + 1800, field => Assert.All(wanted, tile => Assert.Equal(0, field.Holder(tile))));
    }

    /// <summary>His army was put together for a free plain, or for the few whom an enemy had left on a wonder. By then an outpost has moved there, or the wonder's own guards are back.</summary>
    /// <param name="men">Nobody keeps a wonder by leaving it for a moment before each attack: who is stronger than its guards takes it.</param>
    [Theory]
    [InlineData(TileType.TILE_TYPE_AVA_PLAIN, 400, false)]
    [InlineData(TileType.TILE_TYPE_AVA_WONDER, 40, false)]
    [InlineData(TileType.TILE_TYPE_AVA_WONDER, 1800, true)]
    public async Task NoArmyFallsUponOthersThanThoseWhomItsRulerHasSeen(int kind, int men, bool takesIt)
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        // FreeTile opens a turn of its own, so it is called beside the other turn and not within
        // it.
        var (tile, enemy) = (FreeTile(kind), test.Realm.Do(turn => Field.Of(turn, Band) is { } field ? field.Fighters(field.Enemy(Band)).First() : 0));
        // The holder whom the ruler believes to be there: nobody on the plain, the enemy on the
        // wonder. It goes into the request below, and the rest of the test turns on whether it
        // still holds.
        var seen = kind == TileType.TILE_TYPE_AVA_PLAIN ? 0 : enemy;
        test.Realm.Do(turn => Field.Of(turn, Band)!.Take(tile, seen));
        // Longer than a protection of 300 seconds that the change of holder may have begun.
        // Otherwise the attack could be refused for another reason than the one tested.
        test.Clock.Pass(301);
        // One request for both calls: it is accepted while the tile is as he saw it, and refused
        // once the holder differs from the one named in it.
        void Attack(PBMsgReqAVA request) => request.reqMarchInfo = new()
        {
            marchType = AvaMarchType.ATTACK, toXCoord = WarLand.Place(tile).X, toYCoord = WarLand.Place(tile).Y, unitlist = { new() { unitId = Militia, count = men } }, holder = seen,
        };
        var sent = (await Ask<PBMsgAVAMarch>(3, 1, Attack))!.marchinfo!;
        // The army is already on its way when the tile changes. The plain gets the enemy's
        // outpost, the wonder loses its holder, and so neither matches the request any longer.
        test.Realm.Do(turn =>
        {
            if (seen == 0) Field.Of(turn, Band)!.Move(enemy, tile);
            else Field.Of(turn, Band)!.Abandon(tile);
        });
        // The same request is refused before any army leaves, whereas the one already out has to
        // decide on arrival.
        Assert.Equal(ErrorCode.WrongTarget, await Refused(3, 1, Attack));
        test.Clock.Pass(sent.destinationEta - test.Realm.Now);
        test.Realm.Beat();
        // A march that is gone gives (0, 0), whose size matches none of the three cases with men
        // sent.
        var (status, left) = test.Realm.Do(turn => Field.Of(turn, Band)!.March(sent.marchId) is { } march ? (march.Status, march.Size) : default);
        Assert.Equal(takesIt ? AvaMarchStatus.DEFENDING : AvaMarchStatus.RETURNING, status);
        // Who turns back has not fought and is complete, 400 of 400 or 40 of 40. Of the 1800 who
        // take the wonder from its guards, some must have fallen.
        Assert.Equal(!takesIt, left == men);
    }

    /// <summary>He has taken the tile since his scouts left, or an ally has: nobody reads that he was scouted by his own side.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    public async Task ScoutsTellNothingOfATileOfTheirOwnSide(int holder, int reports)
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        var tile = FreeTile(TileType.TILE_TYPE_AVA_PLAIN);
        test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            // Case 0 gives the tile to ruler 1 himself, case 1 to an ally, and case 2 to an enemy.
            // The last one alone must lead to a report.
            field.Take(tile, holder switch { 0 => 1, 1 => field.Fighters(Band).First(fighter => fighter != 1), _ => field.Fighters(field.Enemy(Band)).First() });
            // Set out 60 seconds ago on a way of 60, the scouts are due now, and Arrive deals with
            // them without a move of the clock. They have no troops with them.
            field.Arrive(field.Send(WarMarch.New(field.FreeNumber(1), AvaMarchType.SCOUT, field.OutpostOf(1), tile, new Dictionary<int, long>(), 0, [], turn.Now - 60, 60)).Id);
        });
        // Counts whatever lies on ruler 1's shelf, so the test must not cause any other report
        // before.
        Assert.Equal(reports, test.Realm.Do(turn => turn.File("reports/1").Children().Count));
    }

    /// <summary>
    /// Goes through the tiles by number and takes the first of that kind with holder 0. Nothing is
    /// reserved: a second call gives the same tile until somebody holds it. Without a field the
    /// result is 0, and with no such tile First throws.
    /// </summary>
    private int FreeTile(int kind) => test.Realm.Do(turn => Field.Of(turn, Band) is { } field
        ? Enumerable.Range(1, WarLand.Tiles).First(tile => field.Kind(tile) == kind && field.Holder(tile) == 0) : 0);

    /// <summary>An army that is at its target already.</summary>
    private int Strike(int tile, int troops, bool own = true, bool withFriend = false) => test.Realm.Do(turn =>
    {
        var field = Field.Of(turn, Band)!;
        // The attacker is ruler 1, or the first fighter on the other side. In both cases he
        // marches from his own outpost.
        var ruler = own ? 1 : field.Fighters(field.Enemy(Band)).First();
        // The start lies 60 seconds back and the way takes 60, so the march is due at this very
        // moment and the clock can stand still.
        var march = field.Send(WarMarch.New(field.FreeNumber(ruler), AvaMarchType.ATTACK, field.OutpostOf(ruler), tile,
            new Dictionary<int, long> { [Militia] = troops }, 0, [], turn.Now - 60, 60));
        // Looked up even if no friend is wanted, so the alliance needs a second fighter in any
        // case.
        var friend = field.Fighters(Band).First(fighter => fighter != 1);
        // The friend joins before Arrive, or the arrival would be settled without him. He brings
        // 10 militia to the leader's army.
        if (withFriend)
            march.Join(new(WarMarch.New(field.FreeNumber(friend), AvaMarchType.RALLYREINFORCE, field.OutpostOf(friend), tile, new Dictionary<int, long> { [Militia] = 10 }, 0, [], turn.Now - 60, 60)));
        field.Arrive(march.Id);
        // The number is returned even if the army has perished on arrival, so a caller has to
        // expect that March finds nothing for it.
        return march.Id;
    });

    /// <summary>He has sent two armies to be sure, and needs one of them elsewhere.</summary>
    [Fact]
    public async Task TheSecondArmyOnATileCanGoHomeWithoutGivingItUp()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        var tile = FreeTile(TileType.TILE_TYPE_AVA_PLAIN);
        // The first strike takes the free plain. The second then arrives at a tile that is his own
        // already, which makes it a reinforcement.
        var armies = new[] { Strike(tile, 300), Strike(tile, 300) };
        // Both are sorted by number, as the expected kinds below are compared in the order in
        // which the armies were sent.
        var told = (await Ask<PBMsgAVAMarchList>(3, 2))!.marchlist.Where(march => armies.Contains(march.marchId)).OrderBy(march => march.marchId);
        // Both were sent as ATTACK. The second must be told as REINFORCE, since the client would
        // otherwise take it for an army on which the tile depends.
        Assert.Equal([AvaMarchType.ATTACK, AvaMarchType.REINFORCE], told.Select(march => march.marchType));
        await Ask<PBMsgAVAMarch>(3, 5, request => request.recallMarchId = armies[1]);
        Assert.Equal(1, await Holder(tile));
    }

    /// <summary>He flees from who has beaten him, and leaves an empty plain behind.</summary>
    [Fact]
    public async Task AnOutpostTakesItsProtectionAlong()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        var (home, to) = (test.Realm.Do(turn => Field.Of(turn, Band)!.OutpostOf(1)), FreeTile(TileType.TILE_TYPE_AVA_PLAIN));
        // A million men make sure that the outpost's defenders lose, which is what starts the
        // protection.
        Strike(home, 1_000_000, own: false);
        test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            field.Move(1, to);
            // The clock has not moved since the strike, so the 300 seconds still count from
            // turn.Now. They must hold for the new tile, and the old one must be left with 0.
            Assert.Equal((turn.Now + 300, 0L), (field.ProtectedUntil(to), field.ProtectedUntil(home)));
        });
    }

    /// <summary>A few men set out for a free plain. An enemy sees them, and moves his outpost there.</summary>
    [Fact]
    public async Task NobodyFallsUponAnOutpostThatHasComeInHisWay()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        var tile = FreeTile(TileType.TILE_TYPE_AVA_PLAIN);
        // The march is on its way for 30 seconds. The pattern and the comparison turn the lambda
        // into one expression with a value, as it needs a name for the field.
        test.Realm.Do(turn => Field.Of(turn, Band) is var field && field!.Send(WarMarch.New(field.FreeNumber(1), AvaMarchType.ATTACK, field.OutpostOf(1), tile,
            new Dictionary<int, long> { [Militia] = 300 }, 0, [], turn.Now, 30)) != null);
        test.Clock.Pass(5);
        // Five seconds after the start the plain gets an enemy outpost, with 25 seconds still to
        // go for the 300 men.
        test.Realm.Do(turn => Field.Of(turn, Band)!.Move(Field.Of(turn, Band)!.Fighters(Field.Of(turn, Band)!.Enemy(Band)).First(), tile));
        // 5 + 26 = 31 seconds, one more than the way takes, so the next beat finds the army
        // arrived.
        test.Clock.Pass(26);
        test.Realm.Beat();
        // The whole 2000 must still be alive. A fight at the outpost would have cost some of the
        // 300.
        Assert.Equal(2000, Deployed.Troops(test.Player).Values.Sum());
    }

    /// <summary>All troops go home with the battle's end.</summary>
    [Theory]
    [InlineData(-2, 1)]
    [InlineData(0, 0)]
    [InlineData(2, 0)]
    public async Task NobodyTakesATileAfterTheBattle(int arrives, int holder)
    {
        await Deploy(2000);
        // Ten seconds before the end, the three cases give ways of 8, 10 and 12 seconds. The
        // middle one arrives exactly at endTime and is too late already.
        var times = await PassTo(war => war.endTime - 10);
        var tile = FreeTile(TileType.TILE_TYPE_AVA_PLAIN);
        test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            field.Send(WarMarch.New(field.FreeNumber(1), AvaMarchType.ATTACK, field.OutpostOf(1), tile,
                new Dictionary<int, long> { [Militia] = 300 }, 0, [], turn.Now, times.endTime + arrives - turn.Now));
        });
        // 13 seconds lead to endTime + 3, past all three arrivals. One beat thus has to settle the
        // arrival and the end of the war in their proper order, whichever comes first.
        test.Clock.Pass(13);
        test.Realm.Beat();
        // The field can still be read after the end, while nothing of ruler 1 is deployed any
        // more, whether his army arrived or not.
        Assert.Equal((holder, 0), test.Realm.Do(turn => (Field.Of(turn, Band)!.Holder(tile), Deployed.Of(turn.Player(1)!).Count())));
    }

    /// <summary>
    /// Of 2000 men 300 stand on a plain, so the outpost must show one army of his with the other
    /// 1700. Counting those who are out as well would give 2000.
    /// </summary>
    [Fact]
    public async Task WhoLooksAtHisOutpostSeesWhoIsThere()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        Strike(FreeTile(TileType.TILE_TYPE_AVA_PLAIN), 300);
        var home = (await Ask<PBMsgAVASeed>(1, 3))!.tileId;
        var there = Assert.Single((await Ask<PBMsgAvaTileTroops>(2, 3, request => request.tileTroops = new() { tileId = home }))!.marchList);
        Assert.Equal((1, 1700), (there.fromPlayerId, there.unitList.Single().count));
    }

    /// <summary>His client hears that his army stands there no more, and the report tells who holds the place now.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]     // an outpost stays his
    public async Task WhoIsBeatenOffHearsOfItAtOnce(bool isTile)
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        // Begins with the case of the outpost: no army of his own has to be named there, so the
        // number stays 0.
        var (tile, army) = (test.Realm.Do(turn => Field.Of(turn, Band)!.OutpostOf(1)), 0);
        // In the other case he takes a plain with 300 men first, and both the tile and the army to
        // look for are replaced.
        if (isTile) army = Strike(tile = FreeTile(TileType.TILE_TYPE_AVA_PLAIN), 300);
        // Past a protection of up to 300 seconds that taking the tile may have brought, so that
        // the enemy's strike is not turned away.
        test.Clock.Pass(301);
        // Opened before the enemy strikes, so that it is listening when the news goes out.
        using var ear = await PushEar.Of(test, 1, PushStream.AllianceWar, Band);
        Strike(tile, 1_000_000, own: false);
        PBMsgAVASocket news;
        // Other news of the same strike may come first and is passed over until the one about
        // marches arrives.
        do news = await ear.Hear<PBMsgAVASocket>();
        while (news.messagetype != AvaSocketMsgType.StateUpdate_Ava_RallyMarch);
        test.Realm.Do(turn =>
        {
            // The beaten army must still exist and be on its way home with Win at 0. A march that
            // is gone would give a status of 0.
            if (isTile) Assert.Equal((AvaMarchStatus.RETURNING, 0), Field.Of(turn, Band)!.March(army) is { } own ? (own.Status, own.Win) : default);
            var report = ReportShelf.Find(turn, 1, (int)ReportShelf.NewestOfWar(turn.Player(1)!))!;
            // He has lost in both cases. The report may speak of a conquest on the plain alone, as
            // an outpost keeps its owner.
            Assert.Equal(isTile ? 1 : 0, report.Int("report", "boxContent", "conquered"));
        });
    }

    /// <summary>No tile changes hands, and both sides have earned points all the same.</summary>
    [Fact]
    public async Task AfterALostAttackBothSidesReadTheNewScores()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        using var ear = await PushEar.Of(test, 1, PushStream.AllianceWar, Band);
        // 300 men against an enemy's outpost lose, and no holder changes. The news of the scores
        // therefore can't come from a change of tiles.
        Strike(test.Realm.Do(turn => Field.Of(turn, Band) is { } field ? field.OutpostOf(field.Fighters(field.Enemy(Band)).First()) : 0), 300);
        // Read right after the strike, with the clock at rest, so the messages must carry the same
        // numbers. The order is side One, then side Two.
        var scores = test.Realm.Do(turn => Field.Of(turn, Band) is { } field ? new[] { field.Score(field.One), field.Score(field.Two) } : []);
        var told = new List<long>();
        // Messages of other kinds are skipped. One score is taken from each message, until there
        // are as many as sides.
        while (told.Count < scores.Length)
            if (await ear.Hear<PBMsgAVASocket>() is { messagetype: AvaSocketMsgType.StateUpdate_Ava_Score } news) told.Add(news.para[2]);
        Assert.Equal(scores, told);
        Assert.All(scores, score => Assert.True(score > 0));
    }

    /// <summary>Nobody has taken it from him.</summary>
    [Fact]
    public async Task WhoGivesTheGreatWonderUpHearsOfNoEnemy()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        using var ear = await PushEar.Of(test, 1, PushStream.AllianceWar, Band);
        // All of it happens within one turn: he takes the wonder, gives it up, takes it again and
        // loses it to an enemy. TellTroops comes last and serves as the mark at which listening
        // ends.
        test.Realm.Do(turn =>
        {
            var (field, tile) = (Field.Of(turn, Band)!, WarLand.Number(40, 40));
            field.Take(tile, 1);
            field.Abandon(tile);
            field.Take(tile, 1);
            field.Take(tile, field.Fighters(field.Enemy(Band)).First());
            field.TellTroops(1);
        });
        var told = new List<PBMsgAVASocket>();
        // Reads up to the mark, so the list is known to be complete. Otherwise a message that must
        // not come could not be told from one that is late.
        do told.Add(await ear.Hear<PBMsgAVASocket>());
        while (told[^1].messagetype != AvaSocketMsgType.StateUpdate_Ava_Troops);
        // Four changes of holder and three messages: 0 for each time he took it, and 1 for the
        // enemy who took it at last. Giving it up must not add a 1.
        Assert.Equal([0L, 0L, 1L], told.Where(news => news.messagetype == AvaSocketMsgType.StateUpdate_Ava_SuperWonderOwnershipChange).Select(news => news.para[0]));
    }

    /// <summary>Of a rally its leader has it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task TheReportNamesWhatACampHad(bool withFriend)
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        // Taken before the strike, for the report is checked against what the items have grown by.
        // An item he did not own yet counts as 0 below.
        var before = test.Player.Seed.Children("items").ToDictionary(item => item.Key, item => item.Value.Long());
        Strike(FreeTile(TileType.TILE_TYPE_AVA_MERCENERY), 1_000_000, withFriend: withFriend);
        var report = test.Realm.Do(turn => ReportShelf.Find(turn, 1, (int)ReportShelf.NewestOfWar(turn.Player(1)!))!);
        // Exactly one kind of item is expected, with its number as key and the count as value.
        var (item, count) = Assert.Single(report.Children("report", "boxContent", "dropItems"));
        // With a friend in the rally the leader, ruler 1, must still receive the full count that
        // the report names, not a share of it.
        Assert.Equal(count.Long(), test.Player.Seed.Long("items", item) - before.GetValueOrDefault(item));
    }

    /// <summary>
    /// The ally calls, and ruler 1 must find the line under the ally's number. What follows the
    /// seventh # of the text is the target, (40, 40), and the 240 seconds for which Rally lets the
    /// army wait.
    /// </summary>
    [Fact]
    public async Task ACallToARallyStandsInTheChatOfTheWar()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        var ally = test.Realm.Do(turn => Field.Of(turn, Band)!.Fighters(Band).First(fighter => fighter != 1));
        Rally(ally);
        var line = (await client.Ask("avaChat.php")).At("data", "newChats", "2")!.Children().Last().Value;
        Assert.Equal((ally, "1", $"{TileType.TILE_TYPE_AVA_SUPER_WONDER1}#40#40#240"),
            (line.Int("a4"), line.Text("a10"), string.Join('#', line.Text("a11").Split('#').Skip(7))));
    }

    /// <summary>
    /// An ally calls once and ruler 1 then twenty times for the same march. The chat must still
    /// hold a line of the ally, so repeated calls may not fill it up.
    /// </summary>
    [Fact]
    public async Task WhoCallsOneRallyAfterTheOtherDrivesNobodysWordsOutOfTheChat()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        Rally(test.Realm.Do(turn => Field.Of(turn, Band)!.Fighters(Band).First(fighter => fighter != 1)));
        Rally(1, 20);
        var lines = (await client.Ask("avaChat.php")).At("data", "newChats", "2")!.Children().Select(line => line.Value.Int("a4")).ToList();
        Assert.Equal((true, true), (lines.Contains(1), lines.Exists(speaker => speaker != 1)));
    }

    private void Rally(int ruler, int times = 1) => test.Realm.Do(turn =>
    {
        var field = Field.Of(turn, Band)!;
        // Sent without troops, as the tests look at the call and not at a fight. The way to the
        // wonder at (40, 40) takes 60 seconds.
        var record = WarMarch.New(field.FreeNumber(ruler), AvaMarchType.RALLYATTACK, field.OutpostOf(ruler), WarLand.Number(40, 40), new Dictionary<int, long>(), 0, [], turn.Now, 60);
        // The waiting time has to be in the record before Send puts it on the field, or the army
        // would be on its way at once.
        WarDeeds.Wait(record, turn.Now + 240);
        var march = field.Send(record);
        // The same march is logged again and again, so twenty calls come from one rally.
        for (var i = 0; i < times; i++) field.LogRally(march);
    });

    /// <summary>Who has not signed up for the great wonder has no war: nobody beats him to it, and his troops may go home.</summary>
    [Theory]
    [InlineData(true, 4447)]
    [InlineData(false, 0)]
    public async Task OnlyWhoWasDrawnWaitsForAGreatWar(bool signsUp, int refusal)
    {
        var great = test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Band, Bands.Leader);
            // Looks at the next three wars for one that is fought for the great wonder. First
            // throws if none of them is.
            var war = Enumerable.Range(War.Times(turn, 1).ActId + 1, 3).First(WarTimes.IsForGreatWonder);
            if (signsUp) War.Apply(turn, Band, war);
            return WarCalendar.Of(turn, WarCalendar.Region(turn, Band), war);
        });
        // Ten seconds into the preparation of that war, so the troops are sent for it and not for
        // an earlier one.
        test.Clock.Pass(great.Prepare + 10 - test.Realm.Now);
        Assert.Equal(0, (await Deploy(2000)).Int("error_code"));
        // Well past the draw. Whether the alliance was drawn is settled by then, and both answers
        // below depend on it.
        test.Clock.Pass(great.Match + 70 - test.Realm.Now);
        test.Realm.Beat();
        // Drawn means a pairing and no staysOut, not drawn means the reverse. The two must never
        // agree.
        Assert.Equal((signsUp, !signsUp), (await Ask<PBMsgAvaMatchMakingResult>(1, 5) != null, (await Ask<PBMsgAVAEvent>(1, 1))!.staysOut));
        Assert.Equal(refusal, (await client.Ask("undefend.php", ("cid", 101), ("mid", Slot))).Int("error_code"));
    }

    /// <summary>Outposts of the west are open for longer. Troops sent for its war fight in the east's if they came before its draw, and stay for the whole battle.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task NobodyGoesRoundADrawByAnotherRegion(bool isLate)
    {
        // Asked while he is still in Band and kept, so that the later steps go by its calendar,
        // whatever alliance he is in by then.
        var times = (await Ask<PBMsgAVAEvent>(1, 1))!;
        // One minute before or after the draw of Band's region decides whether his troops count
        // for that war.
        test.Clock.Pass(times.matchTime + (isLate ? 60 : -60) - test.Realm.Now);
        Join(Enumerable.Range(1, Bands.Count).First(band => test.Realm.Do(turn => WarCalendar.Region(turn, band)) == WarCalendar.West));
        Assert.Equal(0, (await Deploy(2000)).Int("error_code"));
        Join(Band);
        test.Clock.Pass(times.frozenTime + 5 - test.Realm.Now);
        test.Realm.Beat();
        // Troops sent before the draw are still deployed in the battle. Those sent a minute after
        // it, by way of the west, must be gone from there.
        Assert.Equal(!isLate, test.Realm.Do(turn => Deployed.Of(turn.Player(1)!).Any()));
        if (!isLate) Assert.Equal(4447, (await client.Ask("undefend.php", ("cid", 101), ("mid", Slot))).Int("error_code"));
    }

    /// <summary>Until a war is drawn his troops are where he belongs, and are called back while its outposts are open. Afterwards nobody frees them by leaving for a moment.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 4447)]
    public async Task WhoChangesTheRegionIsBoundByHisNewAlliancesDraw(bool toTheEast, int refusal)
    {
        // The times are Band's and are read before he goes anywhere. Both cases are measured by
        // them.
        var (times, west) = ((await Ask<PBMsgAVAEvent>(1, 1))!, Enumerable.Range(1, Bands.Count).First(band => test.Realm.Do(turn => WarCalendar.Region(turn, band)) == WarCalendar.West));
        if (toTheEast) Join(west);
        test.Clock.Pass(times.matchTime - 60 - test.Realm.Now);
        Assert.Equal(0, (await Deploy(2000)).Int("error_code"));
        // He changes in the last minute before the draw, with his troops already at the outpost,
        // so the draw finds him in the new alliance.
        Join(toTheEast ? Band : west);
        test.Clock.Pass(times.frozenTime + 5 - test.Realm.Now);
        test.Realm.Beat();
        // Leaving right before he asks must not free the troops: the refusal stays 4447 though he
        // has no alliance now.
        if (toTheEast) Join(0);
        Assert.Equal(refusal, (await client.Ask("undefend.php", ("cid", 101), ("mid", Slot))).Int("error_code"));
    }

    /// <summary>He leaves a battle, sends a few for another alliance's war, and comes back.</summary>
    [Fact]
    public async Task WhatIsSentForAnotherWarFreesNobodyAndHelpsNobody()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        // He changes in the middle of a battle, and the 2000 remain bound to it while he sends
        // others from the west.
        Join(Enumerable.Range(1, Bands.Count).First(band => test.Realm.Do(turn => WarCalendar.Region(turn, band)) == WarCalendar.West));
        test.Realm.Do(turn =>
        {
            // Deploy with place 1 leads with the knight numbered Knight + 1 and uses the next
            // slot. That knight has to exist first.
            turn.Player(1)!.Seed.Set(Tree.Of(("knightId", Knight + 1), ("knightStatus", 1), ("knightLevel", 4)), "knights", "city101", $"knt{Knight + 1}");
            turn.Player(1)!.Seed.Set(new[] { "12", "10", "9", "x" }, "buildings", "city101", "pos9");       // his outpost has room for two
        });
        Assert.Equal(0, (await Deploy(300, place: 1)).Int("error_code"));
        test.Realm.Beat();
        // The second army must not loosen the first: slot 10101 is still refused.
        Assert.Equal(4447, (await client.Ask("undefend.php", ("cid", 101), ("mid", Slot))).Int("error_code"));
        // In the west both armies count, 2000 + 300. Back in Band below it must be 2000, as the
        // 300 went out for another war.
        Assert.Equal(2300, test.Realm.Do(turn => Deployed.Troops(turn.Player(1)!)[Militia]));
        Join(Band);
        Assert.Equal(2000, test.Realm.Do(turn => Deployed.Troops(turn.Player(1)!)[Militia]));
    }

    /// <summary>
    /// Leaves whatever alliance he has before he joins the next, as a player would. With 0 he ends
    /// up in none.
    /// </summary>
    private void Join(int band) => test.Realm.Do(turn =>
    {
        Bands.Join(turn, 1, 0);
        Bands.Join(turn, 1, band);
    });

    /// <summary>In any other war all may go together.</summary>
    [Theory]
    [InlineData(true, Refusal.NotNow)]
    [InlineData(false, 0)]
    public async Task OnlyToTheGreatWonderNoFourthHeroGoes(bool isGreat, int refusal)
    {
        var times = test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Band, Bands.Leader);
            // Of the next three wars takes the first that is great, or the first that is not. Both
            // kinds must be among the three.
            var war = Enumerable.Range(War.Times(turn, 1).ActId + 1, 3).First(war => WarTimes.IsForGreatWonder(war) == isGreat);
            War.Apply(turn, Band, war);
            return WarCalendar.Of(turn, WarCalendar.Region(turn, Band), war);
        });
        test.Clock.Pass(times.Prepare + 10 - test.Realm.Now);
        Assert.Equal(0, (await Deploy(2000)).Int("error_code"));
        var heroes = test.Realm.Do(turn =>
        {
            var ids = ((int[])[101, 105, 201, 301]).Select(kind => Heroes.Add(turn.Realm.Tables, turn.Player(1)!, kind).Id).ToList();
            // The four heroes are written into the record of the one army he has deployed, under
            // hero0 to hero3. Without that they would not be at the outpost and could not be sent
            // from there.
            for (var i = 0; i < ids.Count; i++) Deployed.Of(turn.Player(1)!).Single().Record.Set(ids[i], $"hero{i}");
            return ids;
        });
        test.Clock.Pass(times.Combat + 10 - test.Realm.Now);
        test.Realm.Beat();
        var (x, y) = WarLand.Place(FreeTile(TileType.TILE_TYPE_AVA_PLAIN));
        // All four go in one request. In the great war that is refused, in another it must pass
        // with 0.
        Assert.Equal(refusal, await Send(heroes));
        // Works after the refusal because that sent nobody: three of the same heroes are still
        // there to go.
        if (isGreat) Assert.Equal(0, await Send(heroes.Take(3)));

        Task<int> Send(IEnumerable<long> led) => Refused(3, 1, request =>
        {
            request.reqMarchInfo = new() { marchType = AvaMarchType.ATTACK, toXCoord = x, toYCoord = y, unitlist = { new() { unitId = Militia, count = 10 } } };
            request.reqMarchInfo.herolist.AddRange(led.Select(hero => (int)hero));
        });
    }

    /// <summary>In the west they can sign up for longer.</summary>
    [Theory]
    [InlineData(WarCalendar.East, false)]
    [InlineData(WarCalendar.West, true)]
    public async Task AGreatWarIsTheNextOneWhileARulersRegionSignsUp(string region, bool stillNext)
    {
        var great = test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Enumerable.Range(1, Bands.Count).First(band => WarCalendar.Region(turn, band) == region));
            // The calendar of the east is used for both cases, so that they are compared at the
            // same moment.
            return WarCalendar.Of(turn, WarCalendar.East, Enumerable.Range(War.Times(turn, 1).ActId + 1, 3).First(WarTimes.IsForGreatWonder));
        });
        // One minute after the east's draw: the next war in the east is a later one by now, while
        // a ruler of the west must still be told of this one.
        test.Clock.Pass(great.Match + 60 - test.Realm.Now);
        Assert.Equal(stillNext, (await client.Ask("getSeed.php")).Long("seed", "modeAva", "a0", "prepareTimeUnix") == great.Prepare);
    }

    /// <summary>When the next great war is, and how mighty the alliance is, is read long after the start.</summary>
    [Fact]
    public async Task NewsTellOfTheNextGreatWarAndTheAlliancesMight()
    {
        var seed = (await client.Ask("getSeed.php")).At("seed")!;
        Assert.NotEqual(0, seed.Long("allianceMight"));
        // Nine hours are three rounds of 10800 seconds, and one war in three successive ones is
        // great. So a later one has become the next by then.
        test.Clock.Pass(9 * Hour);
        // Without an alliance its might must be told as 0. That must come with updateSeed, as a
        // client reads getSeed at its start.
        test.Realm.Do(turn => Bands.Join(turn, 1, 0));
        var news = await client.Ask("updateSeed.php");
        Assert.True(news.Long("modeAva", "a0", "prepareTimeUnix") > seed.Long("modeAva", "a0", "prepareTimeUnix"));
        Assert.Equal("0", news.Text("allianceMight"));
    }
}
