/*
 * Drives the campaign through a test client against a realm held in memory and checks both the
 * answers and the ruler's stored data. A typical test calls Begin, sends a march built by March
 * through Ask, moves the test clock past the arrival and then asks for the result or the general
 * info. Nothing waits in real time: the clock moves only when a test passes it on, and some tests
 * also call Beat so that the realm handles what has come due. Where no request could bring about a
 * state, or only slowly, the tests write it into the player's data inside Realm.Do. Each test has
 * a realm of its own and disposes of it at the end.
 */
using Highmarch.Client;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests;

/// <summary>The old road, as a client walks it.</summary>
public sealed class CampaignTests
{
    /// <summary>
    /// The level where the tests' road begins. First + 1 is the level that opens once this one is
    /// won, so the tests can count on from it.
    /// </summary>
    private const int First = 101100001;

    /// <summary>
    /// Sets up a ruler who may march. With grown set, the realm's Demo option supplies him;
    /// otherwise he gets experience, the given number of troops of kind 5 in city 101 and a knight,
    /// since March needs a knight to name. The caller owns the realm and must dispose of it.
    /// </summary>
    private static async Task<(TestRealm Test, TestClient Client)> Begin(long troops = 400, bool grown = false)
    {
        var test = new TestRealm(options => options with { Demo = grown });
        var client = await test.Ruler();
        if (!grown)
            test.Realm.Do(turn =>
            {
                var player = turn.Player(1)!;
                player.GiveExperience(1000);
                new Army(turn.Realm.Tables, player.City(101)).Add(5, troops);
                GiveKnight(player);
            });
        return (test, client);
    }

    /// <summary>Heroes have come with some levels since they were won.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]      // a grown ruler begins with levels that he has not won
    public async Task WhoHadWonALevelBeforeAHeroCameWithItGetsHim(int fights, bool comes)
    {
        var (test, _) = await Begin();
        using var _1 = test;
        const int Level = 109102004;
        // Writes the record of a level with two stars straight into his data, so that only the
        // number of fights differs between the two cases. With 1 the level counts as won and hero
        // 205 comes; with 0 the stars alone do not bring him.
        test.Change(player => player.Own.Set(Tree.Of(("star", 2), ("fights", fights)), "campaign", "levels", Text(Level)));
        // The record is written while the realm runs, so the realm is started anew and the ruler
        // signs in again before the hero is looked for.
        test.Restart();
        await test.Ruler();
        Assert.Equal(comes, Heroes.Knows(test.Player, 205));
    }

    /// <summary>He begins with levels that he has not won. The answer may be lost, or he hears of it when he comes back to the road.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AGrownRulerMeetsTheHeroOfALevelWhenHeWinsThereHimself(bool isThere)
    {
        var (test, client) = await Begin(grown: true);
        using var _ = test;
        var tables = test.Realm.Tables;
        // The level must promise a hero who is in the hero table and whom this ruler does not know
        // yet. Otherwise the first win could bring nobody, and the checks on heroInfo would prove
        // nothing.
        var level = tables.Get<GDS_PveLevel>().OfChapter(101).First(one => tables.Get<GDS_HeroBasic>().GetItemById(one.UNLOCK_HERO_ID) != null && !Heroes.Knows(test.Player, one.UNLOCK_HERO_ID));
        var first = await Win();
        Assert.True(first is { star: > 0, isFirstWin: true, heroInfo: not null });
        Assert.True(Heroes.Knows(test.Player, level.UNLOCK_HERO_ID));
        // Asking again after the answer was given yields the same bytes, so a client that lost the
        // first answer misses nothing. It holds for both ways of hearing of the win.
        Assert.Equal(first.ToBytes(), (await Result()).ToBytes());
        // The same level is won a second time. Stars are earned again, but the hero and the mark
        // of a first win come only once.
        Assert.True(await Win() is { star: > 0, isFirstWin: false, heroInfo: null });

        // Fights the level once and returns the result in one of two ways: by asking for it at
        // arrival, or, when he is not there, by letting the realm's beat settle the battle and
        // reading the result out of the general info.
        async Task<PBMsgPveResultInfo> Win()
        {
            var march = (await Ask<PBMsgPveMarchInfo>(client, March(test, level.ID, 5000))).Answer!;
            // Both times come from the realm's answer, so their difference is the length of the
            // way. One more second puts the clock past the arrival and not just on it.
            test.Clock.Pass(march.marchTime - march.curTime + 1);
            if (isThere) return await Result();
            test.Realm.Beat();
            return PBMessage.FromBytes<PBMsgPveResultInfo>((await Ask<PBMsgPveInfo>(client, Of(PVE_REQ_Type.REQ_Type_INFO))).Answer!.resultInfo!);
        }

        async Task<PBMsgPveResultInfo> Result() => (await Ask<PBMsgPveResultInfo>(client, Of(PVE_REQ_Type.REQ_Type_MARCH_RESULT))).Answer!;
    }

    /// <summary>A knight, and a place where his army gathers.</summary>
    private static void GiveKnight(Player player)
    {
        player.Seed.Set(new[] { Constant.Building.RALLY_SPOT, 3, 20, 1 }, "buildings", "city101", "pos20");
        player.Seed.Set(Tree.Of(("knightId", 10150), ("knightName", "3"), ("knightStatus", GeneralStatus.IDLE)), "knights", "city101", "knt10150");
    }

    /// <summary>
    /// Sends a request and unpacks the envelope. A zero in field 1 means refusal, and field 2 then
    /// holds the reason; otherwise Refused is 0 and field 4 holds the answer, or Answer is null
    /// when there is none. Tests that expect an answer use it with "!", so an unexpected refusal
    /// ends them with a null reference.
    /// </summary>
    private static async Task<(T? Answer, int Refused)> Ask<T>(TestClient client, PBMsgReqPve asked, string endpoint = "pve.php") where T : PBMessage, new()
    {
        var envelope = await client.Send(endpoint, asked.ToBytes());
        if (envelope.Number(1) == 0) return (null, (int)envelope.Number(2));
        return (envelope.Has(4) ? PBMessage.FromBytes<T>(envelope.Bytes(4)) : null, 0);
    }

    /// <summary>
    /// Builds a march from city 101 in the place 10101. Tests change the returned request before
    /// sending it when they need a hero, an item or another place.
    /// </summary>
    private static PBMsgReqPve March(TestRealm test, int level, int count, int kind = 5)
    {
        // True sorts before false in descending order, so a free knight is taken first. When all
        // are away a busy one is named, which still lets a test send a second march and see it
        // refused. Without any knight First throws.
        var knight = test.Player.Seed.Children("knights", "city101").OrderByDescending(one => KnightPosts.IsFree(test.Player.Seed, "city101", one.Value)).First();
        var asked = new PBMsgReqPve { type = (int)PVE_REQ_Type.REQ_Type_MARCH, cityId = 101, levelId = level, marchId = 10101, knightId = knight.Value.Int("knightId") };
        // The list holds thirty places, one for each troop kind counted from 1, so kind 5 lands at
        // index 4. The zeros must be sent too, since the position alone tells the kind.
        for (var i = 1; i <= 30; i++) asked.units.Add(i == kind ? count : 0);
        return asked;
    }

    private static PBMsgReqPve Of(PVE_REQ_Type type) => new() { type = (int)type };

    [Fact]
    public async Task AWonLevelOpensTheNextOneAndItsFindsComeWhenTheRulerLooks()
    {
        var (test, client) = await Begin();
        using var _ = test;
        // The second level is still closed, because the first has not been won.
        Assert.Equal(Refusal.NotNow, (await Ask<PBMsgPveMarchInfo>(client, March(test, First + 1, 50))).Refused);
        var goods = test.Player.City(101).Stock(City.Wood);
        var march = (await Ask<PBMsgPveMarchInfo>(client, March(test, First, 300))).Answer!;
        Assert.Equal((First, 10101), (march.levelID, march.marchID));
        Assert.Equal(Refusal.NotNow, (await Ask<PBMsgPveMarchInfo>(client, March(test, First, 20))).Refused);      // one at a time

        // The realm restarts while the army is on its way, so the march has to come back from what
        // was stored. The client is built anew from the old one, with the subdomain of the
        // restarted realm.
        test.Restart();
        client = new(client, test.Realm.SubDomain);
        test.Clock.Pass(march.marchTime - march.curTime + 1);
        var result = (await Ask<PBMsgPveResultInfo>(client, Of(PVE_REQ_Type.REQ_Type_MARCH_RESULT))).Answer!;
        Assert.True(result is { star: > 0, isFirstWin: true, isHighest: true, item.Count: > 0 });
        Assert.All(result.item, item => Assert.True(test.Player.Items(item) > 0));
        Assert.True(test.Player.City(101).Stock(City.Wood) > goods);
        // Those at home and those in the hospital together must come to 400, give or take 30. The
        // fallen are in neither count, so this allows for a few dead among the 300 who marched.
        Assert.Equal(400, test.Player.Seed.Long("units", "city101", "unt5") + test.Player.Seed.Long("hospital_data", "c101", "unit5"), 30.0);
        Assert.Equal(0, test.Player.Seed.Int("outgoing_marches", "c101", "m10101", "marchStatus"));

        var info = (await Ask<PBMsgPveInfo>(client, Of(PVE_REQ_Type.REQ_Type_INFO))).Answer!;
        // The result was fetched above, so the info no longer carries it. When nobody has asked
        // for it yet, the info does, as the test of the lost battle shows.
        Assert.Equal((First, result.star, false), (info.levelInfo.Single().levelID, info.levelInfo[0].highestStar, info.resultInfo != null));
        Assert.Equal(1, (await client.Ask("getSeed.php"))["seed"].Int("campaignBattles"));       // a new visit begins with what the week has seen
        // Full strength is 60, as the test with the potion shows; the march has left 54.
        Assert.Equal(54, PBMessage.FromBytes<PBMsgPveStaminaInfo>(info.staminaInfo!).energy);
        // The win has opened the second level, which was refused at the start of this test.
        Assert.Equal(0, (await Ask<PBMsgPveMarchInfo>(client, March(test, First + 1, 50))).Refused);
    }

    [Fact]
    public async Task ALostBattleGivesNothingAndWaitsForTheNextVisit()
    {
        var (test, client) = await Begin();
        using var _ = test;
        // A single soldier is sent so that the battle is surely lost.
        var march = (await Ask<PBMsgPveMarchInfo>(client, March(test, First, 1))).Answer!;
        test.Clock.Pass(march.marchTime - march.curTime + 1);
        var info = (await Ask<PBMsgPveInfo>(client, Of(PVE_REQ_Type.REQ_Type_INFO))).Answer!;
        var result = PBMessage.FromBytes<PBMsgPveResultInfo>(info.resultInfo!);
        // A defeat is a proper result with no stars, no score and no finds, and it comes with the
        // info although the client never asked for the result itself.
        Assert.True(result is { levelID: First, star: 0, score: 0, item.Count: 0 } && info.marchInfo != null);
        Assert.Equal(Refusal.NotNow, (await Ask<PBMsgPveMarchInfo>(client, March(test, First + 1, 50))).Refused);
    }

    /// <summary>A player may choose fewer troops after the item that makes room for them.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public async Task RoomThatAnArmyDoesNotNeedStaysInTheBag(int beyond, int left)
    {
        var (test, client) = await Begin(60_000);
        using var _ = test;
        // The room is read from the realm and not written down as a number, so the test stands on
        // the exact border whatever the tables say.
        var room = test.Realm.Do(turn => (int)new Bonuses(test.Realm.Tables, turn.Player(1)!.City(101), turn.Now).MarchRoom);
        test.Player.GiveItem(MarchItems.GreatCall, 1);
        var asked = March(test, First, room + beyond);
        // The item is offered in both cases. An army of exactly the room leaves it in the bag and
        // the answer lists no item; one soldier more uses it up and the answer lists one.
        asked.buffItemId.Add(MarchItems.GreatCall);
        var told = (await Ask<PBMsgPveMarchInfo>(client, asked)).Answer!;
        Assert.Equal((left, 1 - left), (test.Player.Items(MarchItems.GreatCall), told.buffItemId.Count));
    }

    [Fact]
    public async Task LuckOutOfTheBagHelps()
    {
        var (test, client) = await Begin();
        using var _ = test;
        (int Campaigns, int Searches) Finds() => (Luck.Finds(test.Player, test.Realm.Now), Luck.Found(test.Player, test.Realm.Now));
        await Use(3500);
        test.Player.Seed.Set(Constant.TileType.PLAIN, "wilderness", "city101", "t1", "tileType");       // there is land to search
        await Use(3601, kind: 2);
        Assert.Equal((1, 2), Finds());
        // A day takes one from each count: 1 and 2 become 0 and 1.
        test.Clock.Pass(Day);       // the clover's place is free again
        await Use(3502);            // strikes 5 in the hundred harder
        await Use(3513);            // endures 10 more
        Assert.Equal((0, 1), Finds());

        // The strengths below are worked out for a march that is under way, so one must set out
        // first.
        await Ask<PBMsgPveMarchInfo>(client, March(test, First, 50));
        test.Realm.Do(turn =>
        {
            var march = Campaign.Current(turn.Player(1)!)!;
            // The same army is reckoned twice, without and with what the march adds. The gaps of
            // 0.05 in attack and 0.10 in life become 5 and 10; rounding keeps small errors of the
            // fractions out of the comparison.
            var (plain, strong) = (Garrison.Strong(turn, march), MarchParty.Strong(turn, march, false));
            Assert.Equal((5, 10), ((int)Math.Round(100 * (strong.Attack - plain.Attack)), (int)Math.Round(100 * (strong.Life - plain.Life))));
        });
        Assert.Equal(4, (await client.Ask("updateSeed.php")).Int("bonus", "bC3501", "bT3511", "times"));

        async Task Use(int item, int kind = 1)
        {
            test.Player.GiveItem(item, 1);
            Assert.Equal(0, (await client.Ask("useItem.php", ("itemId", item), ("itemQty", 1), ("luckType", kind))).Int("error_code"));
        }
    }

    [Theory]
    [InlineData(4, 0, true)]
    [InlineData(5, 4, false)]
    public async Task AHighRankLosesNobodySomeTimesADay(int rank, int left, bool dies)
    {
        var (test, client) = await Begin(troops: 100);
        using var _ = test;
        test.Realm.Do(turn =>
        {
            // The level is written first because Ranks.Give comes after it and works on the player
            // as he then stands.
            turn.Player(1)!.Seed.Set(rank, "vip", "vipLevel");
            Ranks.Give(turn, turn.Player(1)!, 0);
        });
        var march = (await Ask<PBMsgPveMarchInfo>(client, March(test, First, 20))).Answer!;
        test.Clock.Pass(march.marchTime - march.curTime + 1);
        await Ask<PBMsgPveResultInfo>(client, Of(PVE_REQ_Type.REQ_Type_MARCH_RESULT));
        // An hour and a beat bring the army home before the troops are counted. Otherwise the
        // soldiers on the road would be missing from the 100 and look like dead.
        test.Clock.Pass(3600);
        test.Realm.Beat();
        Assert.Equal((left, dies), (test.Player.Seed.Int("vip", "returnTroopLeft"), test.Player.Seed.Long("units", "city101", "unt5") < 100));
        // Reads the fallen of troop kind 5 from his newest report, which must agree with the
        // troops at home: none at rank 5, some at rank 4.
        var fallen = test.Realm.Do(turn => ReportShelf.Newest(turn, turn.Player(1)!, 1).First().At("boxContent", "fght", "s1", "u5")!.Long("a2"));
        Assert.Equal(dies, fallen > 0);         // he reads of no others
        test.Clock.Pass(86400);
        // Rank 5 has five such battles a day. The fight left 4, and a day later there are 5 again;
        // rank 4 has 0 on both days.
        Assert.Equal(rank == 5 ? 5 : 0, (await client.Ask("getSeed.php")).Int("seed", "vip", "returnTroopLeft"));       // who played over midnight
    }

    [Fact]
    public async Task WithoutStrengthNobodyMarchesUntilAPotionOrGemsHelp()
    {
        var (test, client) = await Begin();
        using var _ = test;
        test.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            // Of a full 60 this leaves 3, too little for a march. After 241 seconds the answer
            // below says 5, so two points have come back by themselves.
            new Pools(turn.Realm.Tables, player, turn.Now).Spend(false, 57);
            player.GiveItem(960, 1);
            player.GiveGems(1000);
        });
        Assert.Equal(Refusal.NotNow, (await Ask<PBMsgPveMarchInfo>(client, March(test, First, 50))).Refused);
        test.Clock.Pass(241);
        Assert.Equal(5, (await Ask<PBMsgPveStaminaInfo>(client, Of(PVE_REQ_Type.REQ_Type_REFILL_ENERGY))).Answer!.energy);
        // The gems are noted before the first recovery. That one empties the bag of its potion and
        // leaves the gems alone; only the later one, with no potion left, costs gems.
        var gems = test.Player.Gems();
        Assert.Equal(60, (await Ask<PBMsgPveStaminaInfo>(client, Of(PVE_REQ_Type.REQ_Type_RECOVER_ENERGY))).Answer!.energy);
        Assert.Equal((0, gems), (test.Player.Items(960), test.Player.Gems()));
        Assert.Equal(Constant.ErrorCode.StrengthIsFull, (await Ask<PBMsgPveStaminaInfo>(client, Of(PVE_REQ_Type.REQ_Type_RECOVER_ENERGY))).Refused);
        // At full strength a recovery is refused, so some must be spent before buying can be
        // tried.
        test.Realm.Do(turn => new Pools(turn.Realm.Tables, turn.Player(1)!, turn.Now).Spend(false, 10));
        Assert.Equal(4, (await Ask<PBMsgPveStaminaInfo>(client, Of(PVE_REQ_Type.REQ_Type_RECOVER_ENERGY))).Answer!.leftBuyNum);
        Assert.True(test.Player.Gems() < gems);
    }

    /// <summary>As the march's sheet offers it, whether they join or not.</summary>
    [Fact]
    public async Task FlamesMakeRoomInTheCampaign()
    {
        var (test, client) = await Begin(troops: 100_000);
        using var _ = test;
        // MarchRoom does not contain what the flame gives, so the 3,000 are added by hand. The
        // march below names no hero, yet it may use that room: the border lies at exactly this
        // sum, and one soldier more is too many.
        var room = test.Realm.Do(turn =>
        {
            var city = turn.Player(1)!.City(101);
            var queen = Heroes.Add(turn.Realm.Tables, city.Player, 301);
            queen.Move(city.Id, 1);
            queen.IsAwake = true;
            city.Player.Own.Set("303_0", "heroes", Text(queen.Id), "flame", "flame1");       // 3,000 more troops
            return (int)new Bonuses(turn.Realm.Tables, city, turn.Now).MarchRoom + 3000;
        });
        Assert.Equal(Constant.ErrorCode.TooManyTroops, (await Ask<PBMsgPveMarchInfo>(client, March(test, First, room + 1))).Refused);
        Assert.Equal(0, (await Ask<PBMsgPveMarchInfo>(client, March(test, First, room))).Refused);
    }

    /// <summary>What lets more march together stays in the bag when all fit without it, and the client hears what went along.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public async Task RoomThatIsNotNeededIsNotPaidFor(int tooMany, int left)
    {
        // There are far more troops than room, so that the army with one soldier too many fails or
        // passes by its room and not for want of soldiers.
        var (test, client) = await Begin(troops: 100_000);
        using var _ = test;
        test.Player.GiveItem(MarchItems.GreatCall, 1);
        var asked = March(test, First, tooMany + test.Realm.Do(turn => (int)new Bonuses(turn.Realm.Tables, turn.Player(1)!.City(101), turn.Now).MarchRoom));
        asked.buffItemId.Add(MarchItems.GreatCall);
        var told = (await Ask<PBMsgPveMarchInfo>(client, asked)).Answer!;
        Assert.Equal((left, 1 - left), ((int)test.Player.Items(MarchItems.GreatCall), told.buffItemId.Count));
    }

    /// <summary>The client names the place among the marches; who names none gets the first, and his hero is away with it all the same.</summary>
    [Fact]
    public async Task AHeroLeadsOneArmyAlsoWhenItsPlaceIsNotNamed()
    {
        var (test, client) = await Begin();
        using var _ = test;
        var type = test.Realm.Tables.Get<GDS_HeroBasic>().GetItems().Cast<DataTable.HeroBasic>().First().ID;
        var hero = test.Realm.Do(turn => Heroes.Add(turn.Realm.Tables, turn.Player(1)!, type).Id);
        // The hero must stand in the city that the army leaves, and his number is known only after
        // he was added.
        test.Realm.Do(turn => turn.Player(1)!.Own.Set(101, "heroes", $"{hero}", "city"));
        var asked = March(test, First, 300);
        // A zero names no place. The realm picks 10101 itself, and the hero's own record must show
        // that number too, or he could be sent out a second time.
        asked.marchId = 0;
        asked.heroId.Add((int)hero);
        Assert.Equal(10101, (await Ask<PBMsgPveMarchInfo>(client, asked)).Answer!.marchID);
        Assert.Equal(10101, Heroes.Find(test.Realm.Tables, test.Player, hero)!.March);
    }

    [Fact]
    public async Task ABossKeepsHisWoundsAndMovesOnWhenHeIsBeaten()
    {
        var (test, client) = await Begin(grown: true);
        using var _ = test;
        // A level's number divided by a million gives its leading three digits, so 201100001
        // belongs to 201. The list may hold other bosses, and the test follows just this one.
        var boss = (await Ask<PBMsgPveInfo>(client, Of(PVE_REQ_Type.REQ_Type_INFO))).Answer!.hidenBossInfo.First(one => one.levelID / 1_000_000 == 201);
        Assert.Equal(boss.totalHP, boss.curHP);
        // Too few to beat him but enough to hurt him: his health must end between zero and the
        // whole.
        var weak = await Fight(200);
        Assert.True(weak is { star: 0 } && weak.bossCurHP > 0 && weak.bossCurHP < boss.totalHP, $"{weak.bossCurHP} of {boss.totalHP}");
        var strong = await Fight(5000);
        // A win may bring more than one star, so Min folds any number above zero into 1 for the
        // comparison. The beaten boss has no health left and names the level after his own as the
        // next.
        Assert.Equal((1, 0L, boss.levelID + 1), (Math.Min(1, strong.star), strong.bossCurHP, strong.nextLevelID));

        async Task<PBMsgPveResultInfo> Fight(int count)
        {
            var march = (await Ask<PBMsgPveMarchInfo>(client, March(test, boss.levelID, count))).Answer!;
            test.Clock.Pass(march.marchTime - march.curTime + 1);
            return (await Ask<PBMsgPveResultInfo>(client, Of(PVE_REQ_Type.REQ_Type_MARCH_RESULT))).Answer!;
        }
    }

    /// <summary>An army that was sized for a wounded boss meets him as he is.</summary>
    [Fact]
    public async Task ABossWhoseTimeRunsOutWaitsForTheArmyThatIsOnItsWay()
    {
        var (test, client) = await Begin(grown: true);
        using var _ = test;
        var boss = (await Ask<PBMsgPveInfo>(client, Of(PVE_REQ_Type.REQ_Type_INFO))).Answer!.hidenBossInfo.First(one => one.levelID / 1_000_000 == 201);
        // In the test above 200 soldiers could not beat a fresh boss. Wounded beforehand he falls
        // to the same number, so a win below shows that the wounds still counted at arrival.
        test.Realm.Do(turn => new Monster(turn.Realm.Tables, turn.Player(1)!.Own.Make(Progress.Kept, "bosses", "201")).Wound(boss.totalHP / 100, turn.Now));
        var march = (await Ask<PBMsgPveMarchInfo>(client, March(test, boss.levelID, 200))).Answer!;
        // His time is cut to one second from now, but only after the army has left. It runs out on
        // the way, and the battle must be fought all the same.
        test.Realm.Do(turn => turn.Player(1)!.Own.Set(turn.Now + 1, Progress.Kept, "bosses", "201", "until"));
        test.Clock.Pass(march.marchTime - march.curTime + 1);
        var result = (await Ask<PBMsgPveResultInfo>(client, Of(PVE_REQ_Type.REQ_Type_MARCH_RESULT))).Answer!;
        // A win normally names the next level. Here his time is over, so it is 0, and he is gone
        // from the list afterwards.
        Assert.True(result is { star: > 0, nextLevelID: 0, bossTotalHP: > 0 }, $"{result.star} stars, {result.nextLevelID}");
        Assert.DoesNotContain((await Ask<PBMsgPveInfo>(client, Of(PVE_REQ_Type.REQ_Type_INFO))).Answer!.hidenBossInfo, one => one.levelID == boss.levelID);
    }

    [Fact]
    public async Task WhoFightsVeryOftenSolvesThePictureFirst()
    {
        var (test, client) = await Begin(grown: true);
        using var _ = test;
        // The results of the first two fights are fetched as usual. The third army arrives too,
        // but its result is left for the check below, which meets the refusal.
        for (var i = 0; i < 3; i++)
        {
            var march = (await Ask<PBMsgPveMarchInfo>(client, March(test, First, 3000))).Answer!;
            test.Clock.Pass(march.marchTime - march.curTime + 1);
            if (i < 2) Assert.Equal(0, (await Ask<PBMsgPveResultInfo>(client, Of(PVE_REQ_Type.REQ_Type_MARCH_RESULT))).Refused);
        }
        Assert.Equal(2101, (await Ask<PBMsgPveResultInfo>(client, Of(PVE_REQ_Type.REQ_Type_MARCH_RESULT))).Refused);
        var info = (await Ask<PBMsgPveInfo>(client, Of(PVE_REQ_Type.REQ_Type_INFO))).Answer!;
        // The info must not give away the withheld result by another door. It still shows the
        // march, so the client knows that something waits.
        Assert.True(info.resultInfo == null && PBMessage.FromBytes<PBMsgPveMarchInfo>(info.marchInfo!).levelID == First);
        var hole = await Solve(1, 0);
        Assert.Equal(2, hole.status);
        // A guess 20 beside the hole is wrong. The answer replaces the old one in hole, because
        // the next guess has to aim at the place it names; 5 beside that is near enough and brings
        // status 1.
        hole = await Solve(2, hole.x > 0 ? hole.x - 20 : hole.x + 20);
        Assert.Equal(2, hole.status);
        Assert.Equal(1, (await Solve(2, hole.x + 5)).status);
        // Once the picture is solved the held result is handed out, so the fight was not lost.
        Assert.Equal(First, (await Ask<PBMsgPveResultInfo>(client, Of(PVE_REQ_Type.REQ_Type_MARCH_RESULT))).Answer!.levelID);

        // Type 1 asks for a picture and type 2 sends a guess for x. Both are answered with the
        // state and the place of the hole.
        async Task<PBMsgVerifyPlayerStatus> Solve(int type, int x) =>
            PBMessage.FromBytes<PBMsgVerifyPlayerStatus>((await client.Send("verify.php", new PBMsgReqVerify { type = type, x = x }.ToBytes())).Bytes(4));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(2, 101)]
    [InlineData(3, 601)]
    public async Task EachBoardHasPages(int type, int chapter)
    {
        var (test, client) = await Begin(grown: true);
        using var _ = test;
        var asked = new PBMsgReqPve { type = (int)PVE_REQ_Type.REQ_Type_LEADERBOARD_PVE, leaderboardType = type, chapterId = chapter, page = 1, pageSize = 10 };
        var page = (await Ask<PBMsgPveLeaderboard>(client, asked)).Answer!;
        Assert.True(page.total >= page.data.Count && page.data.Count > 0);
        // The sort keeps rows of equal score in the order of the page, so ties pass and only a row
        // that stands below a lower score fails.
        Assert.Equal(page.data.OrderByDescending(row => row.score).Select(row => row.displayName), page.data.Select(row => row.displayName));
        if (type == 2) Assert.True(page.score > 0 && page.position > 0);
    }

    /// <summary>All rulers are counted. Of the mightiest alone he would be the last for weeks.</summary>
    [Fact]
    public async Task EachChapterBringsARulerForward()
    {
        var (test, client) = await Begin();
        using var _ = test;
        var places = new List<int>();
        // Both rounds are for the same ruler, so the second place is taken with the levels of both
        // chapters. A smaller position is a better one.
        foreach (var chapter in (int[])[101, 102])
        {
            test.Realm.Do(turn =>
            {
                // The results are entered straight into his progress, which spares a march for
                // every level of the chapter.
                foreach (var level in turn.Realm.Tables.Get<GDS_PveLevel>().OfChapter(chapter)) new Progress(turn.Player(1)!, turn.Now).Take(level.ID, new(2, 2500, 4500, 2000));
            });
            var board = new PBMsgReqPve { type = (int)PVE_REQ_Type.REQ_Type_LEADERBOARD_PVE, page = 1, pageSize = 10 };
            places.Add((await Ask<PBMsgPveLeaderboard>(client, board)).Answer!.position);
        }
        Assert.True(places[1] < places[0], string.Join(", ", places));
    }

    [Fact]
    public async Task TheRoadIsClosedToBeginnersAndToNonsense()
    {
        // Begin is not used here, because the ruler must still lack the experience that it gives.
        using var test = new TestRealm();
        var client = await test.Ruler();
        Assert.Equal(Refusal.NotNow, (await Ask<PBMsgPveInfo>(client, Of(PVE_REQ_Type.REQ_Type_INFO))).Refused);
        Assert.NotNull((await Ask<PBMsgPveLeaderboard>(client, Of(PVE_REQ_Type.REQ_Type_LEADERBOARD_PVE_TROOPKILL))).Answer);       // he may look who leads there
        test.Realm.Do(turn =>
        {
            turn.Player(1)!.GiveExperience(1000);
            // March looks up a knight while the requests below are being built, and it would throw
            // before anything was sent if he had none.
            GiveKnight(turn.Player(1)!);
        });
        // Unknown level, negative army, empty army, a level numbered like the bosses' ones, an
        // unknown type, and a request for city 201. Any reason for refusal will do; the test only
        // demands that there is one.
        foreach (var asked in new[] {
            March(test, 5, 1), March(test, First, -1), March(test, First, 0), March(test, 201100001, 5),
            new PBMsgReqPve { type = 77 }, new PBMsgReqPve { type = 4, levelId = First, cityId = 201 } })
            Assert.NotEqual(0, (await Ask<PBMsgPveInfo>(client, asked)).Refused);
    }
}
