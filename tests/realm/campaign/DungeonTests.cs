/*
 * Checks the rules of the alliance dungeon on the server side, by requests from one or two test
 * clients and without a running game. Members brings rulers 1 and 2 into one alliance; Look, March
 * and Ask send their requests and split each reply into an answer and a refusal code. Time is
 * moved by the realm's clock, so marches arrive and rounds close at once. Some tests also write
 * straight into the realm's state to reach a rare situation, and then compare seeds, letters or
 * pushed messages before and after.
 */
using Highmarch.Client;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests;

/// <summary>The dungeon of an alliance in which two play.</summary>
public sealed class DungeonTests : IDisposable
{
    /// <summary>
    /// Sixth is the head standing in layer 2 when the tests enter; the heads after it are reached
    /// by adding to it.
    /// </summary>
    private const int Sixth = 401100006, Six = 6 * Hour;
    /// <summary>
    /// xUnit makes a new instance for each case, so no case sees the round or the losses of
    /// another.
    /// </summary>
    private readonly TestRealm test = new(options => options with { Demo = true });

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Ruler 1 has to log in first: the tests below rely on the first client being player 1 and the
    /// second being player 2. Player 2 then joins the alliance that player 1 already has.
    /// </summary>
    private async Task<(TestClient One, TestClient Two, int Band)> Members()
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        var band = 0;
        test.Realm.Do(turn => Bands.Join(turn, 2, band = Bands.Of(turn, 1).Band, post: 3));
        return (one, two, band);
    }

    /// <summary>
    /// Field 1 of the envelope tells success. At 0 the code in field 2 comes back as Refused;
    /// otherwise Refused is 0 and the answer is read from field 4. Accepted without content is
    /// therefore (null, 0), so a test that cares for the difference must look at Refused.
    /// </summary>
    private static async Task<(T? Answer, int Refused)> Ask<T>(TestClient client, PBMessage asked, string endpoint = "pveAllianceBoss.php") where T : PBMessage, new()
    {
        var envelope = await client.Send(endpoint, asked.ToBytes());
        if (envelope.Number(1) == 0) return (null, (int)envelope.Number(2));
        return (envelope.Has(4) ? PBMessage.FromBytes<T>(envelope.Bytes(4)) : null, 0);
    }

    /// <summary>
    /// Expects to be let in: a refusal would give null here and fail at the first use of the
    /// result.
    /// </summary>
    private static async Task<PBMsgAllianceBossInfo> Look(TestClient client) => (await Ask<PBMsgAllianceBossInfo>(client, Of(PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_INFO))).Answer!;

    private static PBMsgReqPve Of(PVE_REQ_Type type) => new() { type = (int)type };

    /// <summary>
    /// City and march numbers follow from the ruler: ruler 2 gives city 201 and march 20101. The
    /// knight must be free, so a ruler whose knights are all posted makes First throw.
    /// </summary>
    private PBMsgReqPve March(int ruler, int level, int layer, int count)
    {
        var seed = test.Realm.Players.Find(ruler)!.Seed;
        var city = ruler * 100 + 1;
        var knight = seed.Children("knights", $"city{city}").First(one => KnightPosts.IsFree(seed, $"city{city}", one.Value));
        var asked = new PBMsgReqPve {
            type = (int)PVE_REQ_Type.REQ_Type_MARCH_ALLIANCEBOSS, cityId = city, levelId = level,
            layerId = layer, marchId = city * 100 + 1, knightId = knight.Value.Int("knightId") };
        // The place in the list tells the kind of soldier, so all thirty numbers are sent and just
        // the fifth is filled.
        for (var i = 1; i <= 30; i++) asked.units.Add(i == 5 ? count : 0);
        return asked;
    }

    [Fact]
    public async Task WhoComesWhenTheDungeonHasClosedHasLostNothing()
    {
        var (one, _, _) = await Members();
        // One second before the end, the march is still accepted but cannot arrive in time.
        test.Clock.Pass(test.Realm.Do(turn => DungeonRound.Now(turn).End) - test.Realm.Now - 1);
        var now = await Look(one);
        var strength = new Pools(test.Realm.Tables, test.Player, test.Realm.Now).Tell().energy;
        // Gives him two things that a march uses up, a bonus with one use left and the healers of
        // his rank, so that the test can see both come back. The rank's time is set before
        // Revivals.Tell, which works from it.
        test.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            player.Seed.Set(Tree.Of(("itemId", 3501), ("times", 1)), "bonus", "bC3501", "bT3511");
            player.Seed.Set(turn.Now + Day, "vip", "vipBuffExpireTime");
            Revivals.Tell(turn, player);
        });
        // The grimoire is the node in the seed itself, not a copy of its number: its times reads 0
        // after the march leaves and 1 after it turns back.
        var (healers, grimoire) = (test.Player.Seed.Int("vip", "returnTroopLeft"), test.Player.Seed.At("bonus", "bC3501", "bT3511")!);
        Assert.True(healers > 0);
        await one.Ask("updateSeed.php");
        var march = (await Ask<PBMsgPveMarchInfo>(one, March(1, now.curLevelId, now.curLayer, 3000))).Answer!;
        Assert.True(new Pools(test.Realm.Tables, test.Player, test.Realm.Now).Tell().energy < strength);
        // The price is taken on departure, not on arrival; without this check the later equality
        // could mean that nothing had been taken.
        Assert.Equal((healers - 1, 0), (test.Player.Seed.Int("vip", "returnTroopLeft"), grimoire.Int("times")));
        // marchTime is the moment of arrival and curTime the realm's present, so their difference
        // is what remains; one more second puts the clock past it.
        test.Clock.Pass(march.marchTime - march.curTime + 1);
        Assert.Single(test.Letters("Your troops turn back"));
        Assert.Equal((healers, 1), (test.Player.Seed.Int("vip", "returnTroopLeft"), grimoire.Int("times")));
        Assert.Equal(healers, (await one.Ask("updateSeed.php")).Int("vip", "returnTroopLeft"));     // his client has taken one off by itself
        Assert.Equal(strength, new Pools(test.Realm.Tables, test.Player, test.Realm.Now).Tell().energy);
    }

    [Fact]
    public async Task MembersSeeEachOthersWordsAndAttacksAndTheNextBossStepsOut()
    {
        var (one, two, band) = await Members();
        // Opened before the first visit, so that nothing said from here on is missed. Messages are
        // heard in the order in which they came.
        using var ear = await PushEar.Of(test, 1, PushStream.AllianceBoss, band);
        var before = await Look(one);
        Assert.Equal((2, Sixth, 3), (before.curLayer, before.curLevelId, before.layerList.Count));
        await Look(two);
        // Two visits have left a single message of this type, for the next one heard is already
        // the written word.
        Assert.Equal(4, (await ear.Hear<PBMsgAllianceBossSocket>()).type);
        await Ask<PBMsgAllianceBossInfo>(two,
            new PBMsgReqPve { type = (int)PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_MSG, levelId = Sixth, layerId = 2, allianceBossMsg = "Mind <color=red>the left head\nreally" });
        // The text is cut at the line break, so "really" is gone, while the markup before it stays
        // as written.
        Assert.Equal("Mind <color=red>the left head", (await ear.Hear<PBMsgAllianceBossSocket>()).leaveMsg);
        // Index 1 is layer 2. The word is kept there for later visitors, not just pushed to those
        // who are listening.
        Assert.Contains("Mind <color=red>the left head", (await Look(one)).layerList[1].leaveMsg);

        // A march must name the head that stands now; the next one in line is refused while Sixth
        // is still up.
        Assert.Equal(Constant.ErrorCode.OtherHead, (await Ask<PBMsgPveMarchInfo>(two, March(2, Sixth + 1, 2, 3000))).Refused);
        var march = (await Ask<PBMsgPveMarchInfo>(two, March(2, Sixth, 2, 3000))).Answer!;
        test.Clock.Pass(march.marchTime - march.curTime + 1);
        await one.Ask("updateSeed.php");
        var news = await ear.Hear<PBMsgAllianceBossSocket>();
        // One message tells both the fall and the successor: isBossDie speaks of Sixth, while
        // levelId and the health belong to the head after it, still in layer 2.
        Assert.True(news.IsWhole && news is { type: 2, isBossDie: 1, levelId: Sixth + 1, layer: 2, increbuff: >= 2 and <= 5 });
        // The fallen head loses just what it had left, so the damage equals its health before,
        // however strong the army. The new head is untouched: its current health is its total.
        Assert.Equal((before.curBossHp, "Ruler2", news.curtotalBossHp), (news.damage, news.attackerName, news.curBossHp));
        Assert.NotEmpty(news.Items().Keys);
        Assert.Equal(news.totalbuff, (await Look(two)).buff);

        // The next one is in a hurry: nobody beats him in time, and he is called back.
        Assert.InRange(news.disappearTime - march.marchTime, 297, 303);
        // A reset is for a head that has gone, so it is refused while this one is still out.
        Assert.Equal(Constant.ErrorCode.HeadIsOut, (await Ask<PBMsgAllianceBossInfo>(two, Of(PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_RESET))).Refused);
        // The clock stands one second past the arrival, so 302 more make 303, the latest moment
        // that the range above allows for the withdrawal.
        test.Clock.Pass(302);
        Assert.Equal(Constant.ErrorCode.HeadHasWithdrawn, (await Ask<PBMsgPveMarchInfo>(two, March(2, Sixth + 1, 2, 3000))).Refused);
        // Counted before the reset, which costs one piece of item 999.
        var chances = test.Player.Items(999);
        Assert.Equal(0, (await Ask<PBMsgAllianceBossInfo>(one, Of(PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_RESET))).Refused);
        PBMsgAllianceBossSocket last;
        // Other messages may lie before the one about the reset, so they are skipped until type 3
        // comes.
        do last = await ear.Hear<PBMsgAllianceBossSocket>(); while (last.type != 3);
        // The head returns with full health and forty attacks, and exactly one item has been
        // spent.
        Assert.Equal((news.curtotalBossHp, 40, chances - 1), (last.curBossHp, last.leftAttackNum, test.Player.Items(999)));
    }

    /// <summary>
    /// A lone soldier costs the alliance no attack and adds nothing to its bonus; 3000 cost one and
    /// raise it.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(3000, 1)]
    public async Task NobodyUsesUpTheAttacksOfAllWithSingleSoldiers(int soldiers, int attacks)
    {
        var (one, two, _) = await Members();
        await Ask<PBMsgPveMarchInfo>(two, March(2, Sixth, 2, 3000));
        // An hour goes by between the two marches. The head may have changed meanwhile, so the
        // second march takes its target from a fresh look.
        test.Clock.Pass(Six / 6);
        var before = await Look(one);
        var march = (await Ask<PBMsgPveMarchInfo>(two, March(2, before.curLevelId, before.curLayer, soldiers))).Answer!;
        test.Clock.Pass(march.marchTime - march.curTime + 1);
        var now = await Look(one);
        Assert.Equal((attacks, attacks > 0), (before.leftAttackNum - now.leftAttackNum, now.buff > before.buff));
    }

    [Fact]
    public async Task AReportTellsHowMuchHarderAllOfThemStrike()
    {
        var (one, _, band) = await Members();
        var now = await Look(one);
        // The boost is stored in tenths: 350 here appears as 35 in the report, on top of what his
        // city gives him anyway.
        test.Realm.Do(turn => turn.File($"dungeon/{band}").Set(350, "boost"));
        // Worked out from the city alone, as the part of the bonus that the dungeon does not
        // touch.
        var plain = test.Realm.Do(turn => new Bonuses(turn.Realm.Tables, turn.Player(1)!.City(101), turn.Now).OfArmies.Attack);
        var march = (await Ask<PBMsgPveMarchInfo>(one, March(1, now.curLevelId, now.curLayer, 3000))).Answer!;
        test.Clock.Pass(march.marchTime - march.curTime + 1);
        await one.Ask("updateSeed.php");
        var report = test.Realm.Do(turn => ReportShelf.Find(turn, 1, turn.File("reports").Long("last")))!["report"]!;
        Assert.Equal(plain + 35, report.Int("boxContent", "playerBoost", "s1", "atkBoost"));
    }

    /// <summary>His screen may still be open, and follow them.</summary>
    [Fact]
    public async Task WhoHasLeftHearsNothingOfTheOthers()
    {
        var (_, two, band) = await Members();
        // He listens while still a member, and the line stays open while he leaves and returns.
        using var ear = await PushEar.Of(test, 1, PushStream.AllianceBoss, band);
        test.Realm.Do(turn => Bands.Join(turn, 1, 0));
        await Write("Among us");
        test.Realm.Do(turn => Bands.Join(turn, 1, band));
        await Write("Welcome back");
        // The first message heard is the second one written, which shows that "Among us" did not
        // reach him while he was outside.
        Assert.Equal("Welcome back", (await ear.Hear<PBMsgAllianceBossSocket>()).leaveMsg);

        Task Write(string text) =>
            Ask<PBMsgAllianceBossInfo>(two, new PBMsgReqPve { type = (int)PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_MSG, levelId = Sixth, layerId = 2, allianceBossMsg = text });
    }

    [Fact]
    public async Task AWeakAttackLeavesItsMarkAndHalfOfTheLostComeHomeWhenTheDungeonCloses()
    {
        var (one, _, band) = await Members();
        // Enough health that 3000 soldiers wound the head without felling it.
        test.Realm.Do(turn =>
        {
            turn.File("dungeon/" + band).Set(9_000_000L, "boss", "left");
            turn.Player(1)!.Seed.Set(0, "vip", "vipBuff");        // a high rank would lose nobody
        });
        var before = await Look(one);
        var march = (await Ask<PBMsgPveMarchInfo>(one, March(1, Sixth, 2, 3000))).Answer!;
        test.Clock.Pass(march.marchTime - march.curTime + 1);
        var after = await Look(one);
        // The lower bound of 1 matters as much as the upper: the head must be hurt and still
        // stand.
        Assert.InRange(after.curBossHp, 1, before.curBossHp - 1);
        Assert.Equal((Sixth, before.leftAttackNum - 1), (after.curLevelId, after.leftAttackNum));
        // The losses are noted while the dungeon is open, since what comes home later is measured
        // against them.
        var lost = (await Ask<PBMsgWorldMapReturnTroop>(one, Of(PVE_REQ_Type.ALLIANCE_BOSS_TROOP_INFO))).Answer!.cityInfo.Single().troop.Single();
        // Asked for too early, the soldiers are not handed over.
        Assert.Null((await Ask<PBMsgWorldMapReturnTroop>(one, Of(PVE_REQ_Type.ALLIANCE_BOSS_TROOP_RETURN))).Answer);
        test.Clock.Pass(4 * Hour);
        Assert.Equal(1, (await one.Ask("updateSeed.php")).Int("pveAllianceBoss", "troopReturn"));
        // Read just before the claim, so that the difference is what the claim itself brings.
        var troops = test.Player.Seed.Long("units", "city101", "unt5");
        var home = (await Ask<PBMsgWorldMapReturnTroop>(one, Of(PVE_REQ_Type.ALLIANCE_BOSS_TROOP_RETURN))).Answer!.cityInfo.Single().troop.Single();
        // Half is rounded down by the whole-number division: of 7 lost, 3 come home. They are in
        // the city at once, without a march.
        Assert.Equal((lost.num / 2, troops + (lost.num / 2)), (home.num, test.Player.Seed.Long("units", "city101", "unt5")));
        Assert.Equal(Constant.ErrorCode.DungeonIsClosed, (await Ask<PBMsgPveMarchInfo>(one, March(1, Sixth, 2, 30))).Refused);
    }

    [Fact]
    public async Task APrizeIsPaidOnceAndTheOwnPageComesFirst()
    {
        var (one, two, _) = await Members();
        // A newcomer has no claim: ruler 2 has joined a moment ago, while ruler 1 has a prize
        // waiting.
        Assert.Equal((1, 0), ((await Look(one)).hasReward, (await Look(two)).hasReward));
        foreach (var type in (int[])[5, 7])
        {
            var board = await Page(type, 0);
            // Page 0 asks for the page on which he stands himself. With ten to a page, position 23
            // gives (23 - 1) / 10 + 1 = 3.
            Assert.True(board.position > 0 && (board.position - 1) / 10 + 1 == board.page, $"{board.position} on page {board.page}");
            Assert.Equal(type == 5 ? [0, 1, 0, 1] : (int[])[0, 0, 0, 1], board.addIntData);
            // Positions count from 1 and the list from 0, so position 23 is found at index 2 of
            // its page.
            var own = board.data[(board.position - 1) % 10];
            // The reward is an object of item number to amount; its first entry is enough to see
            // that the payment arrives.
            var prize = JSONParse.ParseStatic(own.reward)!.First();
            var had = test.Player.Items(int.Parse(prize.Key));
            Assert.Equal(0, (await Claim(type)).Refused);
            Assert.Equal(had + prize.Value.Long(), test.Player.Items(int.Parse(prize.Key)));
            // The second claim is refused, so the prize cannot be drawn twice.
            Assert.Equal(Refusal.Over, (await Claim(type)).Refused);
        }
        Assert.Equal(Refusal.Over, (await Claim(4)).Refused);     // it is still fought for
        Assert.True((await Page(8, 0)) is { total: > 2, position: > 0 });
        test.Clock.Pass(Six);
        Assert.Equal([0, 1, 0, 1], (await Page(6, 1)).addIntData);

        // The page size is fixed at ten, on which the arithmetic above relies.
        async Task<PBMsgLeaderboard> Page(int type, int page) =>
            (await Ask<PBMsgLeaderboard>(one, new PBMsgReqLeaderboard { leaderboardType = type, page = page, pageSize = 10 }, "pveLeaderboard.php")).Answer!;
        Task<(PBMsgLeaderboardReward? Answer, int Refused)> Claim(int type) =>
            Ask<PBMsgLeaderboardReward>(one, new PBMsgReqLeaderboardReward { leaderboardType = type, isGet = 1, userId = 1 }, "pveReward.php");
    }

    /// <summary>He was away, or belongs to his alliance no more.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhatNobodyHasClaimedIsSentOnce(bool leaves)
    {
        await Members();
        // Either he leaves the alliance, or fifteen days go by while the realm is down, so that it
        // has to catch up when it starts.
        if (leaves) test.Realm.Do(turn => Bands.Join(turn, 1, 0));
        else test.Restart(() => test.Clock.Pass(15 * Day));
        await test.Ruler();
        // Leaving once more must not bring a second letter, which the Single below would notice.
        test.Realm.Do(turn => Bands.Join(turn, 1, 0));
        var letter = Assert.Single(test.Letters("The dungeon's prizes"));
        Assert.True(test.Realm.Do(turn => Mail.HoldsGifts(turn, letter)));
    }

    /// <summary>He is sent away while it is open, whoever stays behind: what he has done counts once, also when he comes back.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public async Task WhoLeavesKeepsHisOwnPlaceAndItsPrize(bool isLast, bool comesBack)
    {
        var (_, _, band) = await Members();
        // With ruler 2 gone, the alliance is empty as soon as ruler 1 leaves, too.
        if (isLast) test.Realm.Do(turn => Bands.Join(turn, 2, 0));
        // Place compares number and harm together. It ends in Single, so it also fails if he
        // vanishes from the board or stands on it twice.
        var before = Place();
        Assert.True(before.Harm > 0);
        // Leaves and returns twice if he comes back, because harm that was added on each return
        // would grow with every round. Otherwise he leaves once and stays away.
        for (var times = 0; times < 2; times++)
        {
            test.Realm.Do(turn => Bands.Join(turn, 1, 0));
            Assert.Equal(before, Place());
            if (!comesBack) break;
            test.Realm.Do(turn => Bands.Join(turn, 1, band));
            Assert.Equal(before, Place());
        }
        // Counted before the end, so that just the letter for this round is measured; exactly one
        // more may come, whether he is a member then or not.
        var had = test.Letters("The dungeon's prizes").Count;
        test.Clock.Pass(test.Realm.Do(turn => DungeonRound.Now(turn).End) - test.Realm.Now + (comesBack ? 8 * Hour : 1));
        Assert.Equal(had + 1, test.Letters("The dungeon's prizes").Count);

        (int Id, long Harm) Place() => test.Realm.Do(turn => new DungeonBoard(DungeonRound.Now(turn), false).Places(turn)).Where(place => place.Id == 1).Select(place => (place.Id, place.Harm)).Single();
    }

    /// <summary>Each layer's third boss falls only to those whom a player helps.</summary>
    [Fact]
    public async Task MembersFightOnTheirOwnUntilTheyNeedHelp()
    {
        var (one, _, _) = await Members();
        // A visit before the time passes, so that the progress below is made by the members alone.
        await Look(one);
        test.Clock.Pass(3.9 * Hour);
        var info = await Look(one);
        // Two heads have fallen without any player, and the third holds out.
        Assert.Equal(Sixth + 2, info.curLevelId);
        test.Clock.Pass(2 * Hour);
        info = await Look(one);
        // The last number is 0 when the head is Sixth - 5. With layer 1 and no bonus, that shows a
        // new round begun from the start.
        Assert.Equal((1, 0, 0), (info.curLayer, info.buff, info.curLevelId - Sixth + 5));
    }

    [Fact]
    public async Task ASealStaysInTheBagWhenNobodyCanBeThereInTime()
    {
        var (one, _, band) = await Members();
        test.Clock.Pass(test.Realm.Do(turn => DungeonRound.Now(turn).End) - test.Realm.Now - 1);
        await Look(one);
        // Puts up a head whose time is over at this very moment. A reset is then not refused
        // because a head is out, and the closing dungeon is left as the reason.
        test.Realm.Do(turn => Dungeon.Of(turn, band).Monster.Stand(Sixth, turn.Now - 1, turn.Now));
        var seals = test.Player.Items(999);
        Assert.Equal(Constant.ErrorCode.DungeonIsClosed, (await Ask<PBMsgAllianceBossInfo>(one, Of(PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_RESET))).Refused);
        // The refusal has to come before the payment: the item must still be there.
        Assert.Equal(seals, test.Player.Items(999));
    }

    [Fact]
    public async Task WhoIsInNoAllianceStaysOutside()
    {
        var one = await test.Ruler();
        // He starts out in an alliance, so he has to leave it first.
        test.Realm.Do(turn => Bands.Join(turn, 1, 0));
        foreach (var type in new[] { PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_INFO, PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_MSG, PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_RESET })
            Assert.Equal(Constant.ErrorCode.NoMember, (await Ask<PBMsgAllianceBossInfo>(one, Of(type))).Refused);
        Assert.Equal(Constant.ErrorCode.NoMember, (await Ask<PBMsgPveMarchInfo>(one, March(1, Sixth, 2, 3000))).Refused);
        // Clients ask for this by themselves: a refusal would be a dialog out of nowhere.
        var board = (await Ask<PBMsgLeaderboard>(one, new PBMsgReqLeaderboard { leaderboardType = 4, pageSize = 10 }, "pveLeaderboard.php")).Answer!;
        // The board is answered like any other, with position 0 for having no place and with its
        // four numbers complete.
        Assert.Equal((0, 4), (board.position, board.addIntData.Count));
    }
}
