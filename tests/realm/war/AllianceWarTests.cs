/*
 * Takes a ruler through a war of the alliances as his client sees it: troops go to the outpost,
 * the draw pairs two alliances, a battle is fought over tiles, and survivors and a prize come
 * home. InitializeAsync gives each test a realm of its own with ruler 1 armed, in the alliance
 * Band, and a new round of wars just begun. Requests run through Ask, which insists on success, or
 * Refused, which returns the error code; both speak as whoever is in the field client, so tests
 * with two players swap it. PassTo moves the clock to a moment of the war and beats once. What no
 * request can bring about is set up directly in the Field, inside a turn of the realm.
 */
using Highmarch.Client;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests;

/// <summary>A war of the alliances from the first troops to the prize, as a client lives through it.</summary>
public sealed partial class AllianceWarTests : IAsyncLifetime
{
    /// <summary>
    /// These numbers belong to ruler 1 and follow the formulas used below: 1 * 10000 + 101 is both
    /// his knight and his first slot. His city is 1 * 100 + 1 = 101, which the requests name as
    /// cid.
    /// </summary>
    private const int Militia = 5, Knight = 10101, Slot = 10101, Band = 191;

    private readonly TestRealm test = new();
    /// <summary>
    /// Set by InitializeAsync and exchanged by tests that restart the realm or play two rulers.
    /// Ask, Refused, PassTo and Deploy use whichever client is here at that moment.
    /// </summary>
    private TestClient client = null!;

    /// <summary>
    /// The order matters: Ruler creates player 1, whom Arm then equips. The client asks for its
    /// seed after that, so it starts with the troops and the alliance already in place.
    /// </summary>
    public async Task InitializeAsync()
    {
        client = await test.Ruler();
        test.Realm.Do(turn =>
        {
            // Taking the remainder off the time leaves a whole number of rounds: at 25000 the
            // shift is 3400, and 21600 is twice 10800. Tests can thus count on the full time
            // before the draw.
            turn.File(War.File).Set(turn.Now % 10800, "shift");      // a round begins now
            Arm(turn, 1, Band);
        });
        await client.Ask("getSeed.php");
    }

    /// <summary>
    /// 10101 for ruler 1, 20101 for ruler 2. Deploy builds the slot in the same way, so an army's
    /// slot and its knight have equal numbers.
    /// </summary>
    private static int KnightOf(int ruler) => ruler * 10000 + 101;

    /// <summary>
    /// Gives a ruler what a war needs: 5000 militia, buildings, a knight and an alliance. The
    /// player and his first city, 101 for ruler 1 and 201 for ruler 2, must exist already.
    /// </summary>
    private static void Arm(Turn turn, int ruler, int band)
    {
        var city = new City(turn.Player(ruler)!, ruler * 100 + 1);
        new Army(turn.Realm.Tables, city).Add(Militia, 5000);
        // The slot stands in the entry as well as in its key, pos9 to pos11, and the two have to
        // agree.
        foreach (var (slot, type) in new[] { (9, 12), (10, 22), (11, 8) }) city.Player.Seed.Set(new[] { $"{type}", "9", $"{slot}", "x" }, "buildings", city.Key, $"pos{slot}");
        city.Player.Seed.Set(Tree.Of(("knightId", KnightOf(ruler)), ("knightName", "3"), ("knightStatus", 1), ("knightLevel", 4)), "knights", city.Key, $"knt{KnightOf(ruler)}");
        Bands.Join(turn, ruler, band);
    }

    /// <summary>The second player comes to the alliance that the first one's will meet. Returns its number.</summary>
    private static int Meet(Turn turn)
    {
        // Any alliance of Band's region will do, except Band itself, so the first one found is
        // taken. Both must share a region, or their wars would not be drawn together.
        var enemy = Enumerable.Range(1, Bands.Count).First(band => band != Band && WarCalendar.Region(turn, band) == WarCalendar.Region(turn, Band));
        // Player 2 has to have been created with test.Ruler before, as Arm looks him up.
        Arm(turn, 2, enemy);
        // Written for both sides and ahead of the draw, so that the two players are sure to face
        // each other.
        turn.File(War.File).Set(enemy, "forced", $"{Band}");
        turn.File(War.File).Set(Band, "forced", $"{enemy}");
        return enemy;
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Asks the realm anew at each use, so it can be checked before and after a step.
    /// </summary>
    private bool PrizeWaits => test.Realm.Do(turn => WarResults.Waits(turn, 1));
    /// <summary>
    /// The militia at home in city 101, without those at the outpost or on the field: after 2000 of
    /// 5000 have been sent it is 3000.
    /// </summary>
    private long Troops => test.Player.Seed.Long("units", "city101", $"unt{Militia}");

    /// <summary>
    /// Sends militia from a ruler's first city to the outpost, which is a march of type 13 to the
    /// city's own place. The request goes out through client, so for ruler 2 that must be his
    /// client. Place 1 takes the next slot and knight, for a second army. Errors are left to the
    /// caller, who reads error_code from the answer.
    /// </summary>
    private Task<HashObject> Deploy(int troops, int ruler = 1, int place = 0)
    {
        // The pattern serves to give the city's entry a name within one expression; a2 and a3 are
        // read as its coordinates.
        var (x, y) = test.Realm.Do(turn => new City(turn.Player(ruler)!, ruler * 100 + 1).Entry is var city ? (city.Int("a2"), city.Int("a3")) : default);
        return client.Ask("march.php", ("type", 13), ("xcoord", x), ("ycoord", y), ("cid", ruler * 100 + 1),
            ("mid", ruler * 10000 + 101 + place), ("kid", KnightOf(ruler) + place), ("gold", 0), ("r1", 0), ("alRequestId", 0),
            ($"u{Militia}", troops));
    }

    /// <summary>The answer; null for one without a message. A refusal is its code.</summary>
    private async Task<T?> Ask<T>(int cmd, int subcmd, Action<PBMsgReqAVA>? fill = null) where T : PBMessage, new()
    {
        var request = new PBMsgReqAVA { cmd = cmd, subcmd = subcmd };
        fill?.Invoke(request);
        var answer = PBMessage.FromBytes<PBMsgResponse>((await client.Send("ava.php", request.ToBytes())).ToArray());
        // Fails here with the command and the server's message, so that a test which did not
        // expect a refusal shows at once which request it was.
        Assert.True(answer.ok, $"{cmd}/{subcmd}: {answer.msg}");
        // An answer may be ok and still carry no message. Tests use this null to check that there
        // is nothing to tell yet.
        return answer.data == null ? null : PBMessage.FromBytes<T>(answer.data);
    }

    /// <summary>
    /// Sends the same request as Ask but accepts any outcome. If the server agrees, the request has
    /// been carried out like any other, and the result is 0.
    /// </summary>
    private async Task<int> Refused(int cmd, int subcmd, Action<PBMsgReqAVA>? fill = null)
    {
        var request = new PBMsgReqAVA { cmd = cmd, subcmd = subcmd };
        fill?.Invoke(request);
        return PBMessage.FromBytes<PBMsgResponse>((await client.Send("ava.php", request.ToBytes())).ToArray()).error_code;
    }

    /// <summary>
    /// Asks for the times of the ruler's current war, moves the clock to the moment chosen from
    /// them and beats once. The moment must lie ahead, as the clock is moved by the difference. The
    /// times returned were read before the move, so they belong to the war that was current then.
    /// </summary>
    private async Task<PBMsgAVAEvent> PassTo(Func<PBMsgAVAEvent, long> when)
    {
        var times = (await Ask<PBMsgAVAEvent>(1, 1))!;
        test.Clock.Pass(when(times) - test.Realm.Now);
        test.Realm.Beat();
        return times;
    }

    /// <summary>
    /// One war from end to end, through requests alone. The steps build on each other: troops are
    /// sent before the draw, an army marches once the battle is open, and the prize is asked for
    /// after the end.
    /// </summary>
    [Fact]
    public async Task TroopsGoToWarTakeATileAndComeHomeWithAPrize()
    {
        var times = (await Ask<PBMsgAVAEvent>(1, 1))!;
        Assert.Equal(("eu", 2400L, 3600L), (times.allianceRegion, times.matchTime - times.prepareTime, times.endTime - times.frozenTime));
        // Nothing has been sent yet, so there is no message about troops.
        Assert.Null(await Ask<PBMsgAVATroop>(1, 2));
        Assert.Equal(0, (await Deploy(2000)).Int("error_code"));
        Assert.Equal(3000, Troops);
        // Sending troops does not bring about a pairing; that has to wait for the draw.
        Assert.Null(await Ask<PBMsgAvaMatchMakingResult>(1, 5));

        await PassTo(war => war.matchTime);
        Assert.Equal(4447, (await client.Ask("undefend.php", ("cid", 101), ("mid", Slot))).Int("error_code"));     // the outpost is shut
        var pairing = (await Ask<PBMsgAvaMatchMakingResult>(1, 5))!;
        Assert.NotEqual("", pairing.enemyAllianceName);

        await PassTo(war => war.startTime + 10);
        var seed = (await Ask<PBMsgAVASeed>(1, 3))!;
        Assert.NotEqual(0, seed.tileId);
        // The field must name the same enemy as the draw did, or the client would show two
        // different ones.
        Assert.Equal((pairing.enemyAllianceName, pairing.enemyAllianceRank), (seed.matchMakingResult?.enemyAllianceName, seed.matchMakingResult?.enemyAllianceRank));
        Assert.Equal((2000, Knight), ((await Ask<PBMsgAVATroop>(1, 2))!.units.Single().num, (await Ask<PBMsgAVATroop>(1, 2))!.knights.Single().knightId));
        var (x, y) = WarLand.Place(seed.tileId);
        // Asks for the block of the outpost and the one five rows further, which are enough to
        // find a free plain in. The limit keeps the second on the map: from row 78 it asks for 80,
        // not 83.
        var around = (await Ask<PBMsgAVAMap>(2, 1, request => request.map = new() { blocks = { WarLand.Block(x, y), WarLand.Block(x, Math.Min(80, y + 5)) } }))!;
        Assert.Equal((1, TileType.TILE_TYPE_AVA_PLAYER),
            (around.tile.Single(tile => tile.tileId == seed.tileId).userId, around.tile.Single(tile => tile.tileId == seed.tileId).tileType));
        var free = around.tile.First(tile => tile is { tileType: TileType.TILE_TYPE_AVA_PLAIN, userId: 0 });
        // Used twice, before and after the field opens, so that nothing but the time can explain
        // the different answers.
        void Attack(PBMsgReqAVA request) => request.reqMarchInfo = new()
        {
            marchType = AvaMarchType.ATTACK, toXCoord = free.xcoord, toYCoord = free.ycoord, knightid = Knight, unitlist = { new() { unitId = Militia, count = 400 } },
        };
        Assert.NotEqual(0, await Refused(3, 1, Attack));       // nobody moves yet

        times = await PassTo(war => war.frozenTime);
        var sent = (await Ask<PBMsgAVAMarch>(3, 1, Attack))!.marchinfo!;
        // 400 of the 2000 have left the outpost, and 1600 are told as being there.
        Assert.Equal((AvaMarchStatus.OUTBOUND, 1600), (sent.marchStatus, (await Ask<PBMsgAVATroop>(1, 2))!.units.Single().num));
        Assert.Contains((await Ask<PBMsgAVAMarchList>(3, 2))!.marchlist, march => march.marchId == sent.marchId);
        // The clock moves exactly to the arrival, and no beat follows. The next request has to
        // find the army at its target all the same.
        test.Clock.Pass(sent.destinationEta - test.Realm.Now);
        var there = (await Ask<PBMsgAVAMarch>(3, 3, request => request.updateMarchInfo = new() { marchId = sent.marchId }))!.marchinfo!;
        Assert.Equal((AvaMarchStatus.DEFENDING, 1, 400), (there.marchStatus, there.isWin, there.returnunit.Single().count));
        var info = (await Ask<PBMsgAVATileInfo>(2, 2, request => request.tileInfo = new() { tileId = free.tileId }))!;
        Assert.Equal((1, 2), (info.userId, info.scorePerSecond));
        // The realm is restarted in the middle of the battle, and the tile, the army and the
        // points must survive that. The old client's state is carried over to a new one, which
        // knows the new address.
        test.Restart();
        client = new(client, test.Realm.SubDomain);
        test.Clock.Pass(100);
        // 100 seconds of holding the tile must give what WarRules reckons for them. Ten points
        // either way are allowed.
        Assert.Equal(WarRules.Score(info, 100), (await Ask<PBMsgAVAScoreRank>(1, 6, request => request.scoreRank = new() { page = 1, pageSize = 10 }))!.userScore, 10.0);

        var back = (await Ask<PBMsgAVAMarch>(3, 5, request => request.recallMarchId = sent.marchId))!.marchinfo!;
        Assert.Equal(AvaMarchStatus.RETURNING, back.marchStatus);
        // After the recall he gives up the tile too, and it must have no holder then.
        await Ask<PBMsgAVAMarch>(7, 8, request => request.giveUp = new() { tileId = free.tileId });
        Assert.Equal(0, (await Ask<PBMsgAVATileInfo>(2, 2, request => request.tileInfo = new() { tileId = free.tileId }))!.userId);

        // Goes through the battle in steps of a minute, so that the armies of the others move and
        // fight as they would with a realm that beats all the time.
        while (test.Realm.Now < times.endTime)
        {
            test.Clock.Pass(60);
            test.Realm.Beat();
        }
        test.Clock.Pass(30);
        var news = await client.Ask("updateSeed.php");
        Assert.True(_Global.GetBoolean(news["hasAvAReward"]));
        var result = (await Ask<PBMsgAVAResult>(1, 7, request => request.avaResult = new()))!;
        // All 2000 are counted as having fought, though 400 went out to the plain.
        Assert.Equal((2, true, 2000), (result.alliances.Count, result.userScore > 0, result.troops.Single().fight));
        // The 3000 who stayed at home, and those of the 2000 who have survived.
        Assert.Equal(3000 + result.troops.Single().survive, Troops);
        var prize = (await Ask<PBMsgAVAReward>(1, 8))!.items[0];
        // Read after the first request for the prize, which has given it already. The second must
        // tell the same count and leave this number as it is.
        var owned = test.Player.Items(prize.itemId);
        Assert.Equal((prize.itemCount, owned), ((await Ask<PBMsgAVAReward>(1, 8))!.items[0].itemCount, test.Player.Items(prize.itemId)));       // told again, given once
        // Looks for the word without its first letter, so it finds Exception as well as exception
        // anywhere in the log of the whole war.
        Assert.DoesNotContain(test.Log, line => line.Contains("xception", StringComparison.Ordinal));
    }

    /// <summary>
    /// Before the draw troops can still be looked at, given a defending knight, and called back.
    /// The test ends with a recall, which must restore everything, including a hero written into
    /// the army.
    /// </summary>
    [Fact]
    public async Task BeforeTheBattleLeadersSeeWhoIsAtTheOutpostsAndADefenderIsNamed()
    {
        await Deploy(2000);
        var units = (await Ask<PBMsgAVATroop>(1, 2))!;
        Assert.Equal((2000, Knight, 0), (units.units.Single().num, units.knights.Single().knightId, units.knights.Single().knightStatus));
        // The knight with the next number is not with the army, so he can't be named.
        Assert.NotEqual(0, await Refused(8, 1, request => request.knightId = Knight + 1));
        await Ask<PBMsgAvaAssignKnight>(8, 1, request => request.knightId = Knight);
        // The status goes from 0 to 1 when the knight is named as defender.
        Assert.Equal(1, (await Ask<PBMsgAVATroop>(1, 2))!.knights.Single().knightStatus);

        Task<HashObject> Look(params (string, object)[] more) => client.Ask("getAllianceAvaTroops.php", [("allianceId", Band), .. more]);
        Assert.NotEqual(0, (await Look(("type", 0))).Int("error_code"));        // his office does not allow it
        // The same question now succeeds, with a new office as the one difference.
        test.Realm.Do(turn => Bands.Join(turn, 1, Band, Bands.Leader));
        var members = (await Look(("type", 0))).At("data")!.Select(entry => entry.Value).ToList();
        // The player's entry must show his 2000 men, and the first entry in the list one knight.
        Assert.Equal((2000L, 1), (members.Single(member => member.Int("userId") == 1).Long("unitNum"), members[0].Int("knightNum")));
        Assert.True(members.Count > 1);
        // For each member the detailed answer must add up to the numbers in the list, or the
        // leader would read two different strengths. Except for ruler 1, the told might must not
        // be less than the power of what he sent.
        foreach (var member in members)
        {
            Assert.True(member.Int("userId") == 1 || member.Long("might") >= member.Long("power"), member.Text("displayName"));
            var all = (await Look(("type", 1), ("userId", member.Int("userId")))).At("data")!;
            Assert.Equal((member.Long("unitNum"), member.Int("knightNum")), (all.At("units")!.Sum(unit => unit.Value.Long("num")), all.At("knights")!.Count()));
        }

        // The hero has to be known in two places: his own March names the slot, and the army's
        // record names him as hero0. The recall has to release him from both.
        var hero = test.Realm.Do(turn =>
        {
            var hero = Heroes.Add(turn.Realm.Tables, turn.Player(1)!, 301);
            hero.Move(101, 1);
            hero.March = Slot;
            Outgoing.Of(turn.Player(1)!, Slot)!.Record.Set(hero.Id, "hero0");
            return hero.Id;
        });
        // Allowed, as the draw has not been held. After it the same request gives 4447.
        Assert.Equal(0, (await client.Ask("undefend.php", ("cid", 101), ("mid", Slot))).Int("error_code"));
        Assert.Null(await Ask<PBMsgAVATroop>(1, 2));
        Assert.Equal(5000, Troops);
        Assert.Equal(HeroStatus.Assigned, test.Realm.Do(turn => Heroes.Find(turn.Realm.Tables, turn.Player(1)!, hero)!.Status(turn.Now)));       // he has not marched, and can go again
    }

    /// <summary>
    /// Needs a realm of its own, since Demo must be set when the realm is made, so the shared one
    /// stays unused here.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheGreatWonderIsOpenForMostOfABattle(bool isQuick)
    {
        using var realm = new TestRealm(options => options with { Demo = isQuick });
        var war = realm.Realm.Do(turn => WarCalendar.Of(turn, WarCalendar.East, 3));
        // Measured from the start of the combat, the wonder must open in less than a quarter of
        // it. In a combat of 3600 seconds that would be less than 900.
        Assert.True(war.Frozen + war.GreatProtection - war.Combat < (war.End - war.Combat) / 4);
    }

    /// <summary>The mightiest player sets the pace, on whichever side he is.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task NobodyLeadsMoreIntoBattleThanIsToldOfHisTroops(int mightiest)
    {
        // Kept, because client is exchanged below for the one whose troops are sent.
        var one = client;
        var two = await test.Ruler("device-two");
        test.Realm.Do(Meet);
        await two.Ask("getSeed.php");
        // 3 - 1 = 2 and 3 - 2 = 1: the other of the two players.
        var other = 3 - mightiest;
        // Only 200 militia are left to him, so the player named by the test is clearly the
        // mightier one.
        test.Realm.Do(turn => turn.Player(other)!.Seed.Set(200, "units", $"city{other}01", $"unt{Militia}"));
        client = mightiest == 1 ? one : two;
        Assert.Equal(0, (await Deploy(4000, mightiest)).Int("error_code"));
        // Back to ruler 1 in both cases, whose calendar PassTo then asks for.
        client = one;
        await PassTo(war => war.frozenTime);
        test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            // The second one has sent no troops and may be missing on the field. Both are joined
            // explicitly, so that the might of each is taken into account.
            foreach (var player in new[] { 1, 2 }) field.Join(player, Bands.Of(turn, player).Band);
            // Tries 180 musters, each with its own number made from the field and the step, and
            // keeps the strongest. For field 7 the numbers run from 7000 to 7179.
            var rally = Enumerable.Range(0, 180).Max(step => field.Might(field.Muster(0.3, (long)field.Number * 1000 + step)));
            // The members of Band who are no players, with what is told of the troops they sent.
            // OfType drops those for whom there is nothing.
            var told = Bands.Members(turn, Band).Where(member => !Rulers.IsPlayer(member)).Select(member => Sent.Of(turn, member)).OfType<Sent>().ToList();
            Assert.NotEmpty(told);
            // What was told of such a member must cover even the strongest rally, otherwise he
            // would lead men whom nobody could have known of.
            Assert.All(told, sent => Assert.True(sent.Power(turn.Realm.Tables) >= rally, $"{sent.Ruler.Name}: {sent.Power(turn.Realm.Tables)} < {rally}"));
            return 0;
        });
    }

    /// <summary>Alliances sign up for a war for the great wonder; the others fight nobody, though their members may have sent troops.</summary>
    [Theory]
    [InlineData(Bands.Leader, true, true)]
    [InlineData(Bands.Leader, false, false)]
    [InlineData(Bands.Leader + 1, false, true)]     // his leader doesn't play, and sees to it himself
    public async Task OnlyWhoWasDrawnIsPaidForAGreatWar(int post, bool signsUp, bool isPaid)
    {
        var great = test.Realm.Do(turn =>
        {
            // The post decides whether he could sign up himself. With the post after the leader's,
            // somebody else leads, and the alliance is drawn without his doing.
            Bands.Join(turn, 1, Band, post);
            var war = Enumerable.Range(War.Times(turn, 1).ActId + 1, 3).First(WarTimes.IsForGreatWonder);
            if (signsUp) War.Apply(turn, Band, war);
            return WarCalendar.Of(turn, WarCalendar.Region(turn, Band), war);
        });
        test.Clock.Pass(great.Prepare + 10 - test.Realm.Now);
        Assert.Equal(0, (await Deploy(2000)).Int("error_code"));
        // From the preparation to ten seconds past the end in one step, so a single beat has to
        // settle the draw, the battle and the prize.
        test.Clock.Pass(great.End + 10 - test.Realm.Now);
        test.Realm.Beat();
        Assert.Equal(isPaid, PrizeWaits);
    }

    /// <summary>
    /// Nobody beats or asks for five hours, which is longer than a round of three. The first
    /// request afterwards must find the war settled, the survivors at home and the prize handed
    /// out.
    /// </summary>
    [Fact]
    public async Task WhoGoesToBedFindsHisTroopsAtHomeAndThePrizeInTheMail()
    {
        await Deploy(2000);
        test.Clock.Pass(5 * Hour);
        await client.Ask("updateSeed.php");
        // At least one of the 2000 has come home, and no more than were sent: 3001 to 5000.
        Assert.InRange(Troops, 3001, 5000);
        // The prize doesn't wait to be fetched any more, as it has gone into the mail.
        Assert.False(PrizeWaits);
        // Looks through all three places where a letter may lie, and for the word prize in its
        // text.
        Assert.Contains(
            test.Realm.Do(turn => turn.File("mail/1").Children("inbox", "mails").Concat(turn.File("mail/1").Children("system")).Concat(turn.File("mail/1").Children()).ToList()),
            entry => ReplyText.Of(entry.Value).Contains("prize", StringComparison.Ordinal));
        // The war told now must be one that is still to end, not the one he slept through.
        var next = (await Ask<PBMsgAVAEvent>(1, 1))!;
        Assert.True(next.endTime > test.Realm.Now);
    }

    /// <summary>
    /// An outpost moves by means of an item, to a free plain and while his armies are at home.
    /// Refused moves must not use up the item, so the count of 6800 is followed through the test.
    /// </summary>
    [Fact]
    public async Task AnOutpostMovesToFreeLandWhileNoArmyIsOut()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        test.Realm.Do(turn => turn.Player(1)!.GiveItem(6800, 2));
        var home = (await Ask<PBMsgAVASeed>(1, 3))!.tileId;
        int Free(int kind) =>
            test.Realm.Do(turn => Enumerable.Range(1, WarLand.Tiles).First(tile => Field.Of(turn, Band)!.Kind(tile) == kind && Field.Of(turn, Band)!.Holder(tile) == 0));
        // Gives back the bare answer and asserts nothing, as both refusals and success are
        // expected from it.
        async Task<PBMsgResponse> Move(int tile)
        {
            var (x, y) = WarLand.Place(tile);
            return PBMessage.FromBytes<PBMsgResponse>(
                (await client.Send("avaRelocate.php", new PBMsgReqAVARelocate { itemId = 6800, xCoord = x, yCoord = y }.ToBytes())).ToArray());
        }
        // Free, but a bog: the kind of land alone must be enough for a refusal.
        Assert.False((await Move(Free(TileType.TILE_TYPE_AVA_BOG))).ok);
        var to = Free(TileType.TILE_TYPE_AVA_PLAIN);
        // An ally's army is placed at the outpost as if it had arrived to help. It must not go
        // along to the new place, nor stay at the old one.
        test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            var friend = field.Fighters(Band).First(ruler => ruler != 1);
            var guests = WarMarch.New(field.FreeNumber(friend), AvaMarchType.REINFORCE, field.OutpostOf(friend), home, new Dictionary<int, long> { [Militia] = 50 }, 0, [], turn.Now, 9999);
            guests.Set(AvaMarchStatus.DEFENDING, "status");
            field.Send(guests);
        });
        var moved = PBMessage.FromBytes<PBMsgAVARelocate>((await Move(to)).data!);
        Assert.Equal((WarLand.Place(to), WarLand.Place(home)), ((moved.xCoord, moved.yCoord), (moved.oldxCoord, moved.oldyCoord)));
        Assert.Equal(AvaMarchStatus.RETURNING, test.Realm.Do(turn => Field.Of(turn, Band)!.Armies.Single(army => army.Tile == home).Status));       // who helped there goes home
        var seed = (await Ask<PBMsgAVASeed>(1, 3))!;
        // One of the two items is left, so the refused move to the bog has cost none.
        Assert.Equal((to, Band, 1), (seed.tileId, seed.allianceId, test.Player.Items(6800)));
        Assert.Equal(0, (await Ask<PBMsgAVATileInfo>(2, 2, request => request.tileInfo = new() { tileId = home }))!.userId);

        // Now he sends an army against his old place. With it on the way, the land there is free,
        // and yet the move must be refused.
        var (x, y) = WarLand.Place(home);
        await Ask<PBMsgAVAMarch>(3, 1,
            request => request.reqMarchInfo = new() {
                marchType = AvaMarchType.ATTACK, toXCoord = x, toYCoord = y,
                knightid = Knight, unitlist = { new() { unitId = Militia, count = 400 } } });
        Assert.False((await Move(home)).ok);
        // Still one: the second refusal has not used up the item either.
        Assert.Equal(1, test.Player.Items(6800));
    }

    /// <summary>
    /// Covers the requests that are answered without a message. Whether they worked is read from
    /// the lists and the tiles afterwards.
    /// </summary>
    [Fact]
    public async Task TilesAreSharedPutInOrderAndGivenUpWithoutAWord()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        // A leader's post, since he also puts the shared tiles in order for his alliance.
        test.Realm.Do(turn => Bands.Join(turn, 1, Band, Bands.Leader));
        var home = (await Ask<PBMsgAVASeed>(1, 3))!.tileId;
        var tiles = test.Realm.Do(turn => Enumerable
            .Range(1, WarLand.Tiles)
            .Where(tile => Field.Of(turn, Band)!.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN && Field.Of(turn, Band)!.Holder(tile) == 0)
            .Take(3)
            .ToArray());
        // Insists on an answer that is ok and empty. The type given to Ask plays no part, as there
        // is nothing to read.
        async Task Order(int cmd, int subcmd, Action<PBMsgReqAVA>? fill = null) => Assert.Null(await Ask<PBMsgAVAShare>(cmd, subcmd, fill));
        // Others may have shared tiles too, so the list is reduced to the three of this test, in
        // the order in which it was told.
        async Task<List<int>> Shared(int list) =>
            [.. (await Ask<PBMsgAVAShare>(7, list, request => request.shareList = new() { page = 1, pageSize = 20 }))!.items.Select(item => item.tileId).Where(tiles.Contains)];

        await Order(3, 8);
        // The first tile is shared once more at the end. It must neither appear twice nor move up
        // to the front.
        foreach (var tile in tiles.Append(tiles[0])) await Order(7, 1, request => request.share = new() { tileId = tile });
        Assert.Equal([tiles[2], tiles[1], tiles[0]], await Shared(3));      // the newest first, none twice
        await Order(7, 5, request => request.shareSetTop = new() { tileId = { tiles[0] } });
        Assert.Equal([tiles[0], tiles[2], tiles[1]], await Shared(3));
        // The second tile goes to the top, ahead of the one put there before, while the remaining
        // order stays: 0, 2, 1 becomes 1, 0, 2.
        await Order(7, 7, request => request.shareSetTop = new() { tileId = { tiles[1] } });
        Assert.Equal([tiles[1], tiles[0], tiles[2]], await Shared(2));

        var (x, y) = WarLand.Place(tiles[0]);
        var march = (await Ask<PBMsgAVAMarch>(3, 1,
            request => request.reqMarchInfo = new() {
                marchType = AvaMarchType.ATTACK, toXCoord = x, toYCoord = y, knightid = Knight,
                unitlist = { new() { unitId = Militia, count = 400 } } }))!.marchinfo!;
        test.Clock.Pass(march.destinationEta - test.Realm.Now + 1);
        test.Realm.Beat();
        async Task<int> Holder(int tile) => (await Ask<PBMsgAVATileInfo>(2, 2, request => request.tileInfo = new() { tileId = tile }))!.userId;
        Assert.Equal(1, await Holder(tiles[0]));
        // Giving up the outpost is answered just like giving up the plain. The difference shows in
        // the holders alone: 0 for the plain, still 1 at home.
        foreach (var tile in new[] { tiles[0], home }) await Order(7, 8, request => request.giveUp = new() { tileId = tile });
        Assert.Equal((0, 1), (await Holder(tiles[0]), await Holder(home)));     // nobody leaves his outpost
    }

    /// <summary>Who doesn't play is as mighty as those who fight for him; where players stand, only their own might is told.</summary>
    [Fact]
    public async Task ATileTellsTheMightOfItsHolderAndHidesArmiesOfPlayers()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        var other = test.Realm.Do(turn => Field.Of(turn, Band)!.Fighters(Band).First(ruler => ruler != 1));
        var tile = test.Realm.Do(turn => Enumerable
            .Range(1, WarLand.Tiles)
            .First(tile => Field.Of(turn, Band)!.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN && Field.Of(turn, Band)!.Holder(tile) == 0));
        async Task<long> Told(int at) => (await Ask<PBMsgAVATileInfo>(2, 2, request => request.tileInfo = new() { tileId = at }))!.might;
        // Puts one more army on the tile as a defender and returns the might that is told then.
        // The tile is taken anew only if the holder changes, so armies from earlier calls stay
        // there.
        async Task<long> Held(int holder, int guest, int troops) => await Told(test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            if (field.Holder(tile) != holder) field.Take(tile, holder);
            var record = WarMarch.New(field.FreeNumber(guest), AvaMarchType.REINFORCE, field.OutpostOf(guest), tile,
                new Dictionary<int, long> { [Militia] = troops }, 0, [], turn.Now, 9999);
            // Marked as already standing there. With the 9999 seconds of its way it would
            // otherwise count as being on the march.
            record.Set(AvaMarchStatus.DEFENDING, "status");
            field.Send(record);
            return tile;
        }));
        var each = test.Realm.Tables.Get<GDS_Troop>().GetItemById(Militia)!.MIGHT;

        // Nobody is there, so there is no might to tell.
        Assert.Equal(0, await Told(tile));
        // The holder is no player, so his million men must show in the number, and it is even
        // higher than what they alone are worth.
        var garrisoned = await Held(other, other, 1_000_000);
        Assert.True(garrisoned > 1_000_000L * each);
        // The 500,000 of ruler 1 stand there as well, but the number must stay the same, or the
        // tile would give away a player's army.
        Assert.Equal(garrisoned, await Held(other, 1, 500_000));
        // Now the player holds it: his own might is told, as everybody can read it, and nothing of
        // the million men of his ally.
        Assert.Equal(test.Player.Seed.Long("player", "might"), await Held(1, other, 1_000_000));
    }

    /// <summary>Its four quarters are one place.</summary>
    [Fact]
    public async Task AGreatWonderTellsOneMightWhereverOneAsks()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        var mights = test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            // Given to the weakest ally through one of its tiles. If the other quarters answered
            // from another holder, or from none, their might would differ.
            field.Take(WarLand.Number(40, 40), field.Fighters(Band).Where(ruler => ruler != 1).MinBy(ruler => Rulers.Find(turn, ruler)!.Might));
            return Enumerable.Range(1, WarLand.Tiles).Where(tile => Field.IsGreatWonder(field.Kind(tile))).Select(field.MightOn).ToArray();
        });
        // Four tiles belong to the wonder, and one distinct value among them means that they
        // agree.
        Assert.Equal((4, 1), (mights.Length, mights.Distinct().Count()));
    }

    /// <summary>Two players on two machines, one on each side: what one does the other sees, and both read the same of it.</summary>
    [Fact]
    public async Task PlayersOfBothSidesFightOnOneField()
    {
        var (one, two) = (client, await test.Ruler("device-two"));
        var enemy = test.Realm.Do(Meet);
        var beds = HealRules.BedsOf(test.Realm.Tables.Get<GDS_Building>(), test.Player.Seed, 101);
        // All but ten beds are taken. The losses of the 400 men later must fill these ten and no
        // more, which is checked against beds below.
        test.Player.Seed.Set(beds - 10, "hospital_data", "c101", $"unit{Militia}");
        await two.Ask("getSeed.php");
        Assert.Equal(0, (await Deploy(2000)).Int("error_code"));
        // Deploy, Attack and Ask speak for whoever is in client, so it is exchanged before each
        // step of the other player.
        client = two;
        Assert.Equal(0, (await Deploy(4000, 2)).Int("error_code"));
        var times = await PassTo(war => war.frozenTime);
        test.Realm.Do(turn =>
        {
            // The next event of both alliances is put off to the end of the battle, so that no
            // other army disturbs what the two players do.
            foreach (var band in new[] { Band, enemy }) turn.Plan(WarLife.Event, band, times.endTime);      // nobody else fights
        });

        async Task<PBMsgAVAMarch.MarchInfo> Attack(int knight, int tile, int troops)
        {
            var (x, y) = WarLand.Place(tile);
            return (await Ask<PBMsgAVAMarch>(3, 1,
                request => request.reqMarchInfo = new() {
                    marchType = AvaMarchType.ATTACK, toXCoord = x, toYCoord = y, knightid = knight,
                    unitlist = { new() { unitId = Militia, count = troops } } }))!.marchinfo!;
        }
        // One second past the arrival, and a beat to carry it out.
        void Pass(PBMsgAVAMarch.MarchInfo march)
        {
            test.Clock.Pass(march.destinationEta - test.Realm.Now + 1);
            test.Realm.Beat();
        }
        client = one;
        var (home, free) = ((await Ask<PBMsgAVASeed>(1, 3))!.tileId, 0);
        // Nearest by its number, not by its distance on the map, so the way may be longer than it
        // seems.
        test.Realm.Do(turn => free = Enumerable
            .Range(1, WarLand.Tiles)
            .Where(tile => Field.Of(turn, Band)!.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN)
            .MinBy(tile => Math.Abs(tile - home)));
        Pass(await Attack(Knight, free, 400));

        client = two;
        var seen = (await Ask<PBMsgAVATileInfo>(2, 2, request => request.tileInfo = new() { tileId = free }))!;
        Assert.Equal((1, Band), (seen.userId, seen.allianceId));
        // The plain is protected after it was taken. The attack has to wait until one second after
        // that ends.
        test.Clock.Pass(seen.protectTime - test.Realm.Now + 1);
        // 4000 against the 400 who hold the plain: ten to one, so the outcome is not in doubt.
        var attack = await Attack(KnightOf(2), free, 4000);
        client = one;
        // The first player is warned while the army is on its way. After its arrival it must be
        // gone from this list.
        var coming = (await Ask<PBMsgAvaIncommingAttackList>(3, 4))!.marchlist.Single(march => march.marchId == attack.marchId);
        Assert.Equal(free, coming.toTileId);
        Pass(attack);
        Assert.Equal(2, (await Ask<PBMsgAVATileInfo>(2, 2, request => request.tileInfo = new() { tileId = free }))!.userId);
        // Exactly full: the beds - 10 from before and ten of the new wounded.
        Assert.Equal(beds, HealRules.Wounded(test.Player.Seed, 101).Sum(troop => troop.Value));
        Assert.DoesNotContain((await Ask<PBMsgAvaIncommingAttackList>(3, 4))!.marchlist, march => march.marchId == attack.marchId);
        var own = (await Ask<PBMsgAVASeed>(1, 3))!;
        client = two;
        var other = (await Ask<PBMsgAVASeed>(1, 3))!;
        // Each side reads its own score first, so the one list is the other in reverse.
        Assert.Equal(own.allianceScores, other.allianceScores.AsEnumerable().Reverse());

        await PassTo(war => war.endTime + 5);
        Assert.Equal(["0", "0"], (await Ask<PBMsgAVASeed>(1, 3))!.scoreIncRate);      // what clients add would stand above the result
        var second = (await Ask<PBMsgAVAResult>(1, 7, request => request.avaResult = new()))!;
        client = one;
        var first = (await Ask<PBMsgAVAResult>(1, 7, request => request.avaResult = new()))!;
        // One has won and the other lost, so a draw told to both would fail here.
        Assert.NotEqual(first.winOrLost, second.winOrLost);
        // Sorted on both sides, because the order of the alliances depends on who asks.
        Assert.Equal(first.alliances.Select(side => side.avaScore).Order(), second.alliances.Select(side => side.avaScore).Order());
    }

    /// <summary>His armies on the field would stand there for ever, as nobody leads them.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]      // into one that still prepares its war
    public async Task WhoLeavesHisAllianceInABattleLeavesTheField(bool joins)
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        var tile = test.Realm.Do(turn => Enumerable.Range(1, WarLand.Tiles)
            .First(tile => Field.Of(turn, Band)!.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN && Field.Of(turn, Band)!.Holder(tile) == 0));
        var (x, y) = WarLand.Place(tile);
        var march = (await Ask<PBMsgAVAMarch>(3, 1, request => request.reqMarchInfo = new()
        {
            marchType = AvaMarchType.ATTACK, toXCoord = x, toYCoord = y, knightid = Knight, unitlist = { new() { unitId = Militia, count = 400 } },
        }))!.marchinfo!;
        test.Clock.Pass(march.destinationEta - test.Realm.Now + 1);
        test.Realm.Beat();
        // Makes sure that he does hold the tile before he leaves. Otherwise the 0 after it would
        // prove nothing.
        Assert.Equal(1, test.Realm.Do(turn => Field.Of(turn, Band)!.Holder(tile)));
        Assert.Equal(0, (await client.Ask("allianceLeave.php")).Int("error_code"));
        // The new alliance belongs to the west, whose war is still being prepared, so he might
        // seem to have a war again.
        if (joins) test.Realm.Do(turn => Bands.Join(turn, 1, Enumerable.Range(1, Bands.Count).First(band => WarCalendar.Region(turn, band) == WarCalendar.West)));
        // Both his armies and his hold on the tile end with his membership, at once and without a
        // beat.
        Assert.Equal((0, 0), test.Realm.Do(turn => (Field.Of(turn, Band)!.MarchesOf(1).Count(), Field.Of(turn, Band)!.Holder(tile))));
        Assert.NotEqual(0, (await client.Ask("undefend.php", ("cid", 101), ("mid", Slot))).Int("error_code"));
        // The 2000 do not come home through this: 3000 is what he had left there after sending
        // them.
        Assert.Equal(3000, Troops);
    }

    /// <summary>He would lose the prize that he has fought for.</summary>
    [Fact]
    public async Task NobodyIsSentAwayFromABattle()
    {
        // A second player leads the alliance, as the request to remove a member needs somebody
        // with that office.
        var leader = await test.Ruler("device-two");
        test.Realm.Do(turn => Bands.Join(turn, 2, Band, Bands.Leader));
        await Deploy(2000);
        Task<HashObject> SendAway() => leader.Ask("allianceRemoveMember.php", ("memberId", 1));
        // Twenty seconds before the end, the last moments in which he could be robbed of his
        // prize.
        await PassTo(war => war.endTime - 20);
        Assert.Equal(ErrorCode.Fights, (await SendAway()).Int("error_code"));
        test.Change(player => player.Own.Set(2, "moves"));
        Assert.Equal(Worlds.First, test.Realm.Worlds.Lead(1, Worlds.First));     // nor does he move to another world
        // Taken back before the time goes on, so that the prize is checked in a realm where he is
        // not about to move.
        test.Change(player => player.Own.Remove("moves"));
        // From 20 seconds before the end to ten after it.
        test.Clock.Pass(30);
        test.Realm.Beat();
        Assert.True(PrizeWaits);
        // The same request passes once the battle is over, so it was the battle that stood in the
        // way.
        Assert.Equal(0, (await SendAway()).Int("error_code"));
    }

    /// <summary>The others are at home at once, or go on without him.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task ARallyGoesOnWithoutWhoLeftHisAlliance(bool leads)
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            var other = field.Fighters(Band).First(ruler => !Rulers.IsPlayer(ruler));
            // The one who leaves is ruler 1 in both cases; what changes is whether he leads the
            // rally or has joined it.
            var (leader, member) = leads ? (1, other) : (other, 1);
            WarMarch New(int ruler, int type) => new(WarMarch.New(field.FreeNumber(ruler), type, field.OutpostOf(ruler), WarLand.Number(40, 40),
                new Dictionary<int, long> { [Militia] = 100 }, 0, [], turn.Now, 60));
            var rally = New(leader, AvaMarchType.RALLYATTACK);
            // The rally waits for 300 seconds, so it is still gathering when he leaves.
            WarDeeds.Wait(rally.Record, turn.Now + 300);
            // Joined before the record is sent, so the field knows the rally with both armies from
            // the start.
            rally.Join(New(member, AvaMarchType.RALLYREINFORCE));
            field.Send(rally.Record);
            Bands.Join(turn, 1, 0);
            Assert.Empty(field.MarchesOf(1));
            var left = field.MarchesOf(other).ToList();
            // Without its leader the rally is over, and the ally has no army out either. Without
            // its member it still gathers, with nobody but the leader.
            if (leads) Assert.Empty(left);
            else Assert.Equal((AvaMarchStatus.RALLYING, 0), (Assert.Single(left).Status, left[0].Members.Count()));
        });
    }

    /// <summary>
    /// Player 1 of the second world is another ruler than player 1 of the first. The field there
    /// must show its own, with that world's number at his tiles.
    /// </summary>
    [Fact]
    public async Task AWarInAnotherWorldIsFoughtByItsOwnRulers()
    {
        // The client has no world until it signs up for the second one, and takes over the name
        // that the answer gives it.
        client.World = "";
        await client.Ask("getServerTime.php");
        client.World = _Global.GetString((await client.Ask("signup.php", ("worldid", 2))).At("worldid", "a0"));
        var world = test.Realm.Worlds.At(2);
        world.Do(turn =>
        {
            Bands.Join(turn, 1, Band);
            // The second world has a war file of its own, so the shift made in InitializeAsync
            // doesn't reach it and a round has to be started here too.
            turn.File(War.File).Set(turn.Now % 10800, "shift");
        });
        test.Clock.Pass(2600);      // the field is open
        var home = WarLand.Place((await Ask<PBMsgAVASeed>(1, 3))!.tileId);
        var around = (await Ask<PBMsgAVAMap>(2, 1, request => request.map = new() { blocks = { WarLand.Block(home.X, home.Y) } }))!;
        Assert.Contains(around.tile, tile => tile.userId == 1);
        // Free tiles carry 0 as their world, held ones carry 2. The number of the first world may
        // not appear.
        Assert.All(around.tile, tile => Assert.Equal(tile.userId == 0 ? 0 : 2, tile.serverId));
    }

    /// <summary>
    /// Follows one army in a rally from its start to the speeding up of the whole. While it marches
    /// it is told twice, as an army of its own and as a member; after its arrival as a member
    /// alone.
    /// </summary>
    [Fact]
    public async Task WhoJoinsARallyIsInItWhileHeStillMarches()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        var (rally, from) = test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            var (ally, target) = (field.Fighters(Band).First(ruler => ruler != 1), WarLand.Specials(field.Number).First(tile => field.Kind(tile) == TileType.TILE_TYPE_AVA_WONDER));
            var record = WarMarch.New(field.FreeNumber(ally), AvaMarchType.RALLYATTACK, field.OutpostOf(ally), target, new Dictionary<int, long> {
                [Militia] = 100 }, 0, [], turn.Now, 60);
            // Ten minutes are enough for ruler 1 to reach the leader's outpost before the rally
            // sets out.
            WarDeeds.Wait(record, turn.Now + 600);
            return (field.Send(record).Id, WarLand.Place(field.OutpostOf(ally)));
        });
        // Who joins marches to the outpost of the leader, not to the target of the rally.
        void Join(PBMsgReqAVA request) => request.reqMarchInfo = new()
        {
            marchType = AvaMarchType.RALLYREINFORCE, toXCoord = from.X, toYCoord = from.Y, knightid = Knight,
            joinRallyAttackMarchId = rally, unitlist = { new() { unitId = Militia, count = 300 } },
        };
        var sent = (await Ask<PBMsgAVAMarch>(3, 1, Join))!.marchinfo!;
        // The same request again is refused: he is in the rally already, though his army has not
        // arrived.
        Assert.NotEqual(0, await Refused(3, 1, Join));
        var listed = (await Ask<PBMsgAVAMarchList>(3, 2))!.marchlist;
        var told = listed.Single(march => march.marchId == rally).rallyAttackInfo!.rallyPlayerList;
        // The leader comes first, with role 1 and no march number; the member has role 2 and the
        // number of his own march.
        Assert.Equal([(1, 0), (2, sent.marchId)], told.Select(member => (member.role, member.marchId)));
        Assert.Equal((1, sent.destinationEta, 300), (told[1].playerId, told[1].arrivalTime, told[1].unitlist.Single().count));
        Assert.Contains(listed, march => march.marchId == sent.marchId);
        test.Clock.Pass(sent.destinationEta - test.Realm.Now + 1);
        test.Realm.Beat();
        listed = (await Ask<PBMsgAVAMarchList>(3, 2))!.marchlist;
        // It has become part of the rally and must not be told as an army on its way any longer.
        Assert.DoesNotContain(listed, march => march.marchId == sent.marchId);
        told = listed.Single(march => march.marchId == rally).rallyAttackInfo!.rallyPlayerList;
        Assert.Equal((2, true), (told.Count, told[1].arrivalTime <= test.Realm.Now - 2));        // in the past for clients whose clock is behind, too

        // Whoever is in it can hurry it.
        test.Clock.Pass(listed.Single(march => march.marchId == rally).rallyAttackInfo!.leaveTime - test.Realm.Now + 1);
        // One item, for one use. The refused request below must leave it to him, or the next would
        // fail.
        test.Realm.Do(turn => turn.Player(1)!.GiveItem(6802, 1));
        var left = (await Ask<PBMsgAVAMarchList>(3, 2))!.marchlist.Single(march => march.marchId == rally);
        // Not who has seen it end by now: it is another way that ends later.
        void Hurry(PBMsgReqAVA request, long until) =>
            request.speedUpData = new() { id = rally, type = AvaSpeedUpType.AvaMarchSpeedUp, itemId = 6802, itemCount = 1, until = (int)until };
        // He names a time of arrival that has passed, as if he had seen the march end. As the
        // rally's way ends later than that, the request is refused.
        Assert.Equal(ErrorCode.MarchIsSooner, await Refused(9, 1, request => Hurry(request, test.Realm.Now - 100)));
        // With 0 no time is named, and the same item now works.
        var hurried = (await Ask<PBMsgAvaSpeedUp>(9, 1, request => Hurry(request, 0)))!.marchInfo!;
        Assert.Equal((AvaMarchStatus.OUTBOUND, true), (left.marchStatus, hurried.endTime < left.destinationEta));
    }

    /// <summary>They may have set out, or be full, before he has chosen his troops, and some are too far away.</summary>
    [Theory]
    [InlineData(20, 1, Constant.ErrorCode.TooLateForRally)]
    [InlineData(500, 0, Constant.ErrorCode.RallyIsGone)]
    [InlineData(500, FieldTold.Places, Constant.ErrorCode.RallyIsFull)]
    [InlineData(500, FieldTold.Places - 1, 0)]
    public async Task WhoCantBeWithARallyInTimeStays(int leaves, int armies, int refusal)
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        var (rally, from) = test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            // The number of armies includes the leader, so Places fills the rally and Places - 1
            // leaves one place. The leader is needed even for 0, as somebody must have called it.
            var allies = field.Fighters(Band).Where(ruler => ruler != 1).Take(Math.Max(armies, 1)).ToList();
            WarMarch New(int ruler, int type) => new(WarMarch.New(field.FreeNumber(ruler), type, field.OutpostOf(ruler), 1, new Dictionary<int, long> { [Militia] = 100 }, 0, [], turn.Now, 60));
            var rally = New(allies[0], AvaMarchType.RALLYATTACK);
            WarDeeds.Wait(rally.Record, turn.Now + leaves);
            foreach (var ally in allies.Skip(1)) rally.Join(New(ally, AvaMarchType.RALLYREINFORCE));
            field.Send(rally.Record);
            // For 0 the rally is sent and then recalled, so its number is known but nobody can
            // join it any more.
            if (armies == 0) field.Recall(rally);
            return (rally.Id, WarLand.Place(field.OutpostOf(allies[0])));
        });
        Assert.Equal(refusal, await Refused(3, 1, request => request.reqMarchInfo = new()
        {
            marchType = AvaMarchType.RALLYREINFORCE, toXCoord = from.X, toYCoord = from.Y, knightid = Knight,
            joinRallyAttackMarchId = rally, unitlist = { new() { unitId = Militia, count = 300 } },
        }));
        // A refused army must not be on the field, and an accepted one must be there once.
        Assert.Equal(refusal == 0 ? 1 : 0, test.Realm.Do(turn => Field.Of(turn, Band)!.MarchesOf(1).Count()));
    }

    /// <summary>
    /// Compares the attack of the same 300 militia under the same knight, first without and then
    /// with a piece of gear. The march is made for the calculation and is not sent.
    /// </summary>
    [Fact]
    public async Task WhatAKnightWearsHelpsHisTroopsOnTheFieldToo()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        double Attack(bool armed) => test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            // The knight keeps on wearing it in the realm, so the unarmed value has to be taken
            // first.
            if (armed) GearStore.Wear(GearStore.Of(turn, turn.Player(1)!).Give(1_000_003), Knight);
            return field
                .Strong(new(WarMarch.New(101, AvaMarchType.ATTACK, field.OutpostOf(1), 1, new Dictionary<int, long> { [Militia] = 300 }, Knight, [], turn.Now, 60)))
                .AttackOf(turn.Realm.Tables.Get<GDS_Troop>().GetItemById(Militia)!);
        });
        // The operands are worked out from left to right, which gives that order.
        Assert.True(Attack(armed: false) < Attack(armed: true));
    }

    /// <summary>
    /// A skill at level 0 leaves the speed as it is, and at level 10 the way takes as long as it
    /// would at 1.3 times the speed.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(10, 1.3)]
    public async Task WhatARulerHasLearnedMakesHisMarchesFaster(int level, double faster)
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        // Set before the march is sent, as the length of its way is read from the answer.
        test.Realm.Do(turn => turn.Player(1)!.Seed.Set(level, "player", WarSkills.Kept, $"{WarRules.PaceSkill}"));
        // Takes the last free plain by number instead of the first, to have a target other than
        // those near the start of the map. Holder 0 keeps enemy resistance out of it.
        var (home, to) = test.Realm.Do(turn => Field.Of(turn, Band) is { } field
            ? (field.OutpostOf(1), Enumerable.Range(1, WarLand.Tiles).Last(tile => field.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN && field.Holder(tile) == 0))
            : default);
        var ((x, y), (toX, toY)) = (WarLand.Place(home), WarLand.Place(to));
        var sent = (await Ask<PBMsgAVAMarch>(3, 1,
            request => request.reqMarchInfo = new() {
                marchType = AvaMarchType.ATTACK, toXCoord = toX, toYCoord = toY, knightid = Knight,
                unitlist = { new() { unitId = Militia, count = 400 } } }))!.marchinfo!;
        // Worked out by the same rule from the two places, with one second allowed for rounding.
        Assert.Equal(MarchRules.Time(x, y, toX, toY, test.Realm.Tables.Get<GDS_Troop>().GetItemById(Militia)!.AVA_SPEED * faster), sent.oneWaySecond, 1.0);
    }

    /// <summary>Otherwise his troops would stay until the end, and nobody would defend the tile with them.</summary>
    [Fact]
    public async Task WhoTookATileWithARallyHoldsItWithAnArmyOfHisOwn()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        var (rally, tile) = test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            // Band's next event is put off to the end, so its other fighters leave the tile alone.
            turn.Plan(WarLife.Event, Band, field.Times.End);       // nobody else fights
            var ally = field.Fighters(Band).First(ruler => ruler != 1);
            var target = Enumerable.Range(1, WarLand.Tiles).First(tile => field.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN && field.Holder(tile) == 0);
            var record = WarMarch.New(field.FreeNumber(ally), AvaMarchType.RALLYATTACK, field.OutpostOf(ally), target, new Dictionary<int, long> {
                [Militia] = 100 }, 0, [], turn.Now, 60);
            WarDeeds.Wait(record, turn.Now + 60);
            var rally = field.Send(record);
            // A way of 0 seconds puts his 300 at the leader's outpost at once, in time for the
            // rally that leaves in a minute.
            rally.Join(new(WarMarch.New(field.FreeNumber(1), AvaMarchType.RALLYREINFORCE, field.OutpostOf(1),
                rally.From, new Dictionary<int, long> { [Militia] = 300 }, Knight, [], turn.Now, 0)));
            return (rally.Id, target);
        });
        // The first step goes past the minute of waiting, the second past the minute on the way.
        // With 61 seconds each, both deadlines have passed by the time of their beat.
        for (var step = 0; step < 2; step++)
        {
            test.Clock.Pass(61);
            test.Realm.Beat();
        }
        var own = (await Ask<PBMsgAVAMarchList>(3, 2))!.marchlist.Single();
        // His part is an army of its own now. It keeps the kind with which it joined, and stands
        // on the target, not at the leader's outpost.
        Assert.Equal((AvaMarchType.RALLYREINFORCE, AvaMarchStatus.DEFENDING, tile, 300), (own.marchType, own.marchStatus, own.toTileId, own.returnunit.Single().count));
        // Both armies stand on the tile. Sorted by number his comes first, as a march number
        // begins with the number of its ruler.
        Assert.Equal([own.marchId, rally],
            (await Ask<PBMsgAvaTileTroops>(2, 3, request => request.tileTroops = new() { tileId = tile }))!.marchList.Select(march => march.marchId).Order());

        var back = (await Ask<PBMsgAVAMarch>(3, 5, request => request.recallMarchId = own.marchId))!.marchinfo!;
        // The way home takes 60 seconds, as long as the rally's way to the tile, though his own
        // way to the leader took none.
        Assert.Equal((AvaMarchStatus.RETURNING, test.Realm.Now + 60), (back.marchStatus, back.returnEta));
        // the ally goes on holding it
        Assert.Equal(rally / WarMarch.OfARuler, (await Ask<PBMsgAVATileInfo>(2, 2, request => request.tileInfo = new() { tileId = tile }))!.userId);
        test.Clock.Pass(61);
        test.Realm.Beat();
        // Nobody has fallen, so the 300 are back among the 2000 at the outpost.
        Assert.Equal(2000, (await Ask<PBMsgAVATroop>(1, 2))!.units.Single().num);
    }

    /// <summary>The enemy fights for a tile that a player helps to hold. Otherwise his army would stay there, and count for nobody.</summary>
    [Fact]
    public async Task NobodyStandsOnATileOfTheEnemy()
    {
        await Deploy(2000);
        var times = await PassTo(war => war.frozenTime);
        test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            var ally = field.Fighters(Band).First(ruler => !Rulers.IsPlayer(ruler));
            // Eight wonders are held by the ally, each with 100 men of his and 100 of ruler 1.
            // That gives the enemy weak targets on which a player stands as a guest.
            foreach (var tile in WarLand.Specials(field.Number).Where(tile => field.Kind(tile) == TileType.TILE_TYPE_AVA_WONDER).Take(8))
            {
                field.Take(tile, ally);
                foreach (var ruler in new[] { ally, 1 })
                {
                    var army = WarMarch.New(field.FreeNumber(ruler), AvaMarchType.REINFORCE, field.OutpostOf(ruler), tile,
                        new Dictionary<int, long> { [Militia] = 100 }, 0, [], turn.Now, 60);
                    army.Set(AvaMarchStatus.DEFENDING, "status");
                    field.Send(army);
                }
            }
        });
        var fought = false;
        // The last step begins more than 30 seconds before the end and takes 20, so the field is
        // looked at while the battle is on.
        while (test.Realm.Now < times.endTime - 30)
        {
            test.Clock.Pass(20);
            test.Realm.Beat();
            test.Realm.Do(turn =>
            {
                var field = Field.Of(turn, Band)!;
                // Remembers whether ruler 1 has earned points at any time. Without that the test
                // could pass though nobody ever came.
                fought |= field.ScoreOf(1) > 0;
                // The rule that must hold after every beat: who defends a tile is on the side of
                // its holder. An army left behind after a defeat would break it.
                Assert.All(field.Armies.Where(army => army.Status == AvaMarchStatus.DEFENDING),
                    army => Assert.Equal(field.SideOf(army.Ruler), field.SideOf(field.Holder(army.Tile))));
            });
        }
        Assert.True(fought);
    }

    /// <summary>The city from which they came is given up: they were lost with it.</summary>
    [Fact]
    public async Task NobodyFightsWhoseCityIsNoMore()
    {
        // Founds a second city, 102, and puts its 1000 militia at the outpost directly. Ruler 1
        // sends nobody from his first city, so his strength on the field depends on the second
        // alone.
        test.Realm.Do(turn =>
        {
            var (x, y) = Land.Free(turn, 400, 400, 60)!.Value;
            var player = turn.Player(1)!;
            NewPlayer.Found(turn, player, 2, "Away", x, y);
            var city = new City(player, 102);
            new Army(turn.Realm.Tables, city).Add(Militia, 1000);
            new Construction(turn.Realm, city).Finish(9, 12, 9, "x");
            Marches.Stay(Outgoing.Find(turn, Marches.Leave(turn, Deployed.Type, new(1, 102, x, y, new Dictionary<int, long> { [Militia] = 1000 }, 0, []), turn.Now))!, null);
        });
        await PassTo(war => war.frozenTime + 5);
        var tile = test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            var free = Enumerable.Range(1, WarLand.Tiles).First(tile => field.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN && field.Holder(tile) == 0);
            // 900 of the 1000 take a plain at once, as the march is due at the time of sending.
            field.Arrive(field.Send(WarMarch.New(field.FreeNumber(1), AvaMarchType.ATTACK, field.OutpostOf(1), free, new Dictionary<int, long> { [Militia] = 900 }, 0, [], turn.Now - 60, 60)).Id);
            return free;
        });
        Assert.Equal(1, test.Realm.Do(turn => Field.Of(turn, Band)!.Holder(tile)));
        // The city is given up by request in the middle of the battle. Its troops must vanish from
        // the field, and the plain must lose its holder with them, without a beat.
        Assert.Equal(0, (await client.Ask("abandonCity.php", ("cid", 102))).Int("error_code"));
        Assert.Empty(test.Realm.Do(turn => Field.Of(turn, Band)!.MarchesOf(1).ToList()));
        Assert.Equal(0, test.Realm.Do(turn => Field.Of(turn, Band)!.Holder(tile)));
    }

    /// <summary>
    /// A march towards ruler 1 is announced to the listeners, while a rally that still gathers is
    /// kept from them, both in the push and in the list.
    /// </summary>
    [Fact]
    public async Task AllOthersSeeAnArmyOnItsWayAndNobodyOneThatWaits()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        using var ear = await PushEar.Of(test, 1, PushStream.AllianceWar, Band);
        var (attack, waits) = test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            var foe = field.Fighters(field.Enemy(Band)).First();
            HashObject March(int type) =>
                WarMarch.New(field.FreeNumber(foe), type, field.OutpostOf(foe), field.OutpostOf(1), new Dictionary<int, long> { [Militia] = 100 }, 0, [], turn.Now, 90);
            var rally = March(AvaMarchType.RALLYATTACK);
            WarDeeds.Wait(rally, turn.Now + 300);
            // The tuple is worked out from left to right, so the waiting rally is sent first. If
            // it were announced, its message would come before the attack's and the number below
            // would be wrong.
            return (Waits: field.Send(rally).Id, Attack: field.Send(March(AvaMarchType.ATTACK)).Id) is var sent ? (sent.Attack, sent.Waits) : default;
        });
        PBMsgAVASocket news;
        do news = await ear.Hear<PBMsgAVASocket>();
        while (news.messagetype != AvaSocketMsgType.StateUpdate_Ava_NewMarchLine);
        // The march is enciphered within the message and has to be deciphered before it can be
        // read.
        var told = PBMessage.FromBytes<PBMsgMarchInfo>(test.Realm.Cipher.Decipher(news.result.Single().value));
        // It ends when the way of 90 seconds does, and names Band as the alliance under attack.
        Assert.Equal((attack, test.Realm.Now + 90, Band), (told.marchId, told.endTimeStamp, told.toAllianceId));
        var listed = (await Ask<PBMsgAVAMarchLineList>(3, 7, request => request.marchLine = new()))!.marchLineList.Select(march => march.marchId).ToList();
        Assert.Equal((true, false), (listed.Contains(attack), listed.Contains(waits)));
    }

    /// <summary>
    /// Lines of the activity log can lead to a report. Taking a free tile has none to offer, and
    /// the defence of an outpost has; the ruler who can read it is named in the line.
    /// </summary>
    [Fact]
    public async Task TheLogLeadsToTheReportOfABattleIfThereWasOne()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        // An older report lies on the shelf before anything happens. The line about the free tile
        // must not lead to it by mistake.
        test.Realm.Do(turn => ReportShelf.Add(turn, 1,
            Tree.Of(("marchType", AvaMarchType.ATTACK), (ReportShelf.War, 5), ("ava", 1), ("side0PlayerId", 1), ("side1PlayerId", 9), ("boxContent", new HashObject()))));
        using var ear = await PushEar.Of(test, 1, PushStream.AllianceWar, Band);
        // A free tile, without a fight; then the enemy comes to the outpost.
        foreach (var (comes, reader) in new[] { (false, 0), (true, 1) })
        {
            test.Realm.Do(turn =>
            {
                var field = Field.Of(turn, Band)!;
                var (ruler, tile) = comes ? (field.Fighters(field.Enemy(Band)).First(), field.OutpostOf(1))
                    : (1, Enumerable.Range(1, WarLand.Tiles).First(tile => field.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN && field.Holder(tile) == 0));
                // Both armies are due at once. The enemy's 100 men are too few for the outpost
                // with its 2000.
                field.Arrive(field.Send(WarMarch.New(field.FreeNumber(ruler), AvaMarchType.ATTACK, field.OutpostOf(ruler), tile, new Dictionary<int, long> {
                    [Militia] = 100 }, 0, [], turn.Now - 60, 60)).Id);
            });
            string? line;
            // Messages without such a line, and lines of another kind, are passed over.
            do line = (await ear.Hear<PBMsgAVASocket>()).result.Find(pair => pair.key == "activityLog")?.value;
            while (line?.StartsWith("4#", StringComparison.Ordinal) != true);
            // Parts 17 and 18 of the line are the reader and his report: 0 and 0 for the free
            // tile, 1 and a number above 0 for the fight.
            Assert.Equal((reader, reader > 0), (int.Parse(line.Split('#')[17]), int.Parse(line.Split('#')[18]) > 0));
            // Counts his victories so far: 0 after the tile without a fight, 1 after the defence.
            Assert.Equal(reader, test.Season(Deed.Victory));        // he has held his outpost
        }
    }

    /// <summary>
    /// A report named in a chat message must turn into a reference with which others can open it.
    /// The report is placed on the shelf directly, with ruler 1 as the defender and winner.
    /// </summary>
    [Fact]
    public async Task ABattleOfTheWarIsShownInItsChatAndCanBeRead()
    {
        test.Realm.Do(turn =>
        {
            ReportShelf.Add(turn, 1,
                Tree.Of(("marchType", AvaMarchType.ATTACK), (ReportShelf.War, 5), ("ava", 1), ("side0PlayerId", 9), ("side1PlayerId", 1), ("boxContent", Tree.Of(("winner", 1)))));
            return 0;
        });
        var number = ReportShelf.NewestOfWar(test.Player);
        await client.Ask("avaChat.php", ("opt", "send"), ("chatType", 1), ("msg", $"Report({number}) well fought"));
        var line = (await client.Ask("avaChat.php")).At("data", "newChats", "1")!.Children().Last().Value;
        // The reference ends with the owner, the number of the report, his world and the 5 that
        // was put under ReportShelf.War. The request below names the same four to read it.
        Assert.EndsWith($":1:{number}:{Worlds.First}:5", line.Text("a3"), StringComparison.Ordinal);
        Assert.Equal("1", line.Text("a16"));
        Assert.Equal(1, (await client.Ask("getShareReport.php", ("sharePlayerId", 1), ("reportId", number), ("ava", 1), ("shareServerId", Worlds.First), ("eventId", 5))).Int(
            "report", "boxContent", "winner"));
    }

    /// <summary>The west fights half an hour longer than the east, to which he had sent his troops at first.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]     // they were at the outpost all the time
    public async Task WhoGoesToWarWithAnotherAllianceStaysUntilItsEnd(bool isSentAnew)
    {
        await Deploy(2000);
        // In one case he recalls the troops before he leaves and sends them again from the new
        // alliance. In the other they stay where they are, and must be bound to the west in the
        // same way.
        if (isSentAnew) Assert.Equal(0, (await client.Ask("undefend.php", ("cid", 101), ("mid", Slot))).Int("error_code"));
        var (east, west) = test.Realm.Do(turn =>
        {
            // Read before he leaves, as War.Times follows his alliance: the same call after the
            // change gives the times of the west.
            var first = War.Times(turn, 1);
            Bands.Join(turn, 1, 0);
            Bands.Join(turn, 1, Enumerable.Range(1, Bands.Count).First(band => WarCalendar.Region(turn, band) == WarCalendar.West));
            return (first, War.Times(turn, 1));
        });
        if (isSentAnew) Assert.Equal(0, (await Deploy(2000)).Int("error_code"));
        // Goes by the west's draw, whatever times PassTo has asked for.
        await PassTo(_ => west.Match + 1);
        Assert.NotNull(await Ask<PBMsgAvaMatchMakingResult>(1, 5));
        // Ten seconds after the east's end his troops must still be there, as his war goes on.
        test.Clock.Pass(east.End - test.Realm.Now + 10);
        test.Realm.Beat();
        Assert.Single(Deployed.Of(test.Player));
        // Ten seconds after the west's end they are home, and the prize is his.
        test.Clock.Pass(west.End - test.Realm.Now + 10);
        test.Realm.Beat();
        Assert.Empty(Deployed.Of(test.Player));
        Assert.True(PrizeWaits);
    }

    /// <summary>
    /// He fights for Band until the battle and then goes over to the other side. His troops come
    /// home at the end, but neither alliance's war may pay him.
    /// </summary>
    [Fact]
    public async Task NobodyIsPaidForAWarThatHeHasNotSeen()
    {
        await test.Ruler("device-two");
        var enemy = test.Realm.Do(Meet);
        await Deploy(2000);
        // The enemy's event is planned for the draw of its own war, before the clock moves on.
        test.Realm.Do(turn => turn.Plan(WarLife.Event, enemy, War.Times(turn, 2).Match));
        var times = await PassTo(war => war.frozenTime + 5);
        test.Realm.Do(turn => Bands.Join(turn, 1, enemy));
        test.Clock.Pass(times.endTime - test.Realm.Now + 10);
        test.Realm.Beat();
        Assert.Empty(Deployed.Of(test.Player));
        Assert.False(PrizeWaits);
    }

    /// <summary>The field is kept by the other alliance, whose player has sent nobody.</summary>
    [Fact]
    public async Task AWarGoesOnWhenOnlyOneSidesPlayerFights()
    {
        // The second player exists and belongs to the enemy's alliance, but sends no troops, so
        // nobody acts for him on the field.
        await test.Ruler("device-two");
        test.Realm.Do(Meet);
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        // 20 steps of 20 seconds, 400 in all, which must be enough for somebody to take a tile.
        for (var i = 0; i < 20; i++)
        {
            test.Clock.Pass(20);
            test.Realm.Beat();
        }
        // It doesn't matter which side holds something. An empty field would mean that the war has
        // come to a halt.
        Assert.NotEmpty(test.Realm.Do(turn => Field.Of(turn, Band) is var field ? field!.Held(field.One).Concat(field.Held(field.Two)).ToList() : []));
    }

    /// <summary>Their armies would never arrive, for nobody knows any more to which field they belong.</summary>
    [Fact]
    public async Task WhoWasSentAwayFightsForNobody()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime + 5);
        var gone = test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            // The first ally stays, so that Band goes on fighting beside ruler 1. The list is
            // completed before anybody leaves, as leaving changes who counts among the fighters.
            var others = field.Fighters(Band).Where(ruler => !Rulers.IsPlayer(ruler)).Skip(1).ToList();
            foreach (var ruler in others) Bands.Join(turn, ruler, 0);
            return others.ToHashSet();
        });
        // 60 steps of 20 seconds are 1200 in all. The check runs after each beat, so an army that
        // is sent for one of them later on is found as well.
        for (var i = 0; i < 60; i++)
        {
            test.Clock.Pass(20);
            test.Realm.Beat();
            test.Realm.Do(turn => Assert.DoesNotContain(Field.Of(turn, Band)!.Armies, army => gone.Contains(army.Ruler)));
        }
    }
}
