/*
 * Walks through the quests in the order that the realm itself sends, and reaches each goal with
 * the requests a client would make. For each quest, Reach picks the means by the kind of goal,
 * Order repeats a request until the realm accepts it, and Wait lets the time pass between tries.
 * The claim follows, its payment is compared with the quest's table, and a second claim must be
 * refused. Since time passes only in Wait, the hours counted on the realm's clock tell how long
 * the road is. A second test looks at how the recommended order changes with the castle.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The road of quests, walked in its order by a ruler who does nothing else.</summary>
public sealed class QuestRoadTests : IDisposable
{
    /// <summary>
    /// Patience counts waits, not hours: 400 waits of ten minutes are nearly 67 hours, and 400 of
    /// six hours are 100 days. Far is the castle level from which Wait takes the longer step, and
    /// CastleOfAGrownRuler is a quest's id.
    /// </summary>
    private const int Home = 101, FirstField = 100, FirstPlot = 3, Wall = 19, Castle = 0, Slot = 10101, Patience = 400, CastleOfAGrownRuler = 3013, Far = 14;

    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    private double Hours => test.Clock.GetUtcNow().ToUnixTimeSeconds() / 3600.0;
    /// <summary>
    /// The realm's own state, read directly, so that the checks don't depend on what an answer
    /// happened to tell.
    /// </summary>
    private HashObject Theirs => test.Player.Seed;

    [Fact]
    public async Task WhoFollowsTheRoadReachesEachGoalAndIsPaid()
    {
        var ruler = await test.Ruler();
        var seed = (await ruler.Ask("getSeed.php"))["seed"]!;
        Assert.Equal(200, seed.Int("serverSetting", "recommendQuestMaxLevel"));
        var road = seed.Children("questdisplayorder").Select(quest => quest.Value.Int()).ToList();
        var (start, heroes, young, level) = (Hours, 0, 0.0, 0);
        foreach (var id in road)
        {
            var quest = test.Realm.Tables.Data.At("questlist", QuestRules.Key(id))!;
            Assert.True(QuestRules.IsOpen(Theirs, quest), $"{id} is closed, so nothing would be recommended");
            await Reach(ruler, id, quest["objective"]!);
            // Taken after the goal is reached and right before the claim, so that the difference
            // holds the quest's payment and nothing gained on the way.
            var (gems, items) = (test.Player.Gems(), test.Player.Items(1));
            var reply = await Ask(ruler, "quest.php", $"cid={Home} rcid={Home} qid={id} chrome=1");
            Assert.NotNull(reply.At("updateSeed", "xp"));
            Assert.Equal((Sum(quest, "special", QuestRules.Gems), Sum(quest, "item", 1)), (test.Player.Gems() - gems, test.Player.Items(1) - items));
            // Zero means not noted yet: the castle's level is kept the first time that the player
            // is found at level three or above, and the block is not entered again.
            if (heroes == 0 && test.Player.Level() >= 3)
            {
                heroes = new City(test.Player, Home).CastleLevel;
                Assert.Equal(0, (await Ask(ruler, "quest.php", $"cid={Home} rcid={Home} qid=11002")).Int("popAllianceTips"));     // no embassy yet
            }
            if (id == CastleOfAGrownRuler) (young, level) = (Hours - start, test.Player.Level());
            // The same claim once more: 1701 is the refusal of a quest that has been paid.
            Assert.Equal(1701, (await ruler.Ask("quest.php", ("cid", Home), ("rcid", Home), ("qid", id), ("chrome", 0))).Int("error_code"));
        }
        Assert.Equal(30, new City(test.Player, Home).CastleLevel);
        // The bounds are a measure of the game's pace: a change to costs, times or rewards that
        // makes the road much shorter or longer fails here.
        Assert.InRange(level, 9, 14);       // the second city comes with the tenth
        Assert.InRange(heroes, 1, 4);
        Assert.InRange(young, 10, 80);
        Assert.InRange((Hours - start) / 24, 60, 400);      // for one who uses no hourglass and fetches no goods
        // Who could be in an alliance hears of them with a new level.
        Assert.Equal(1, (await Ask(ruler, "quest.php", $"cid={Home} rcid={Home} qid=11003")).Int("popAllianceTips"));
        Assert.Equal(1, Theirs.Int("quests", "q11003"));
    }

    /// <summary>Without caltrops at the wall he would read of nothing else for months.</summary>
    [Fact]
    public async Task WhatLedToCastlesLongOutgrownIsToldAfterAllElse()
    {
        const int Caltrops = 1093, ToTheFourth = 1004, Embassy = 2024;
        var ruler = await test.Ruler();
        // Fetches the state anew, because the order is made for the castle of that moment.
        async Task<List<int>> Guide() => [.. (await ruler.Ask("getSeed.php"))["seed"]!.Children("questrecommendationorder").Select(quest => quest.Value.Int())];
        // The field a1 of the building at position 0 is the castle's level, set here without
        // building.
        Theirs.Set("4", "buildings", "city101", "pos0", "a1");
        var young = await Guide();
        Assert.True(young.IndexOf(Caltrops) < young.IndexOf(ToTheFourth));
        Theirs.Set("5", "buildings", "city101", "pos0", "a1");
        var grown = await Guide();
        // Sorted, both lists are equal: quests change their place between castle four and five,
        // but none is added or dropped.
        Assert.Equal(young.Order(), grown.Order());
        Assert.True(grown.IndexOf(ToTheFourth) < grown.IndexOf(Embassy));       // its reward is still to be claimed, and opens others
        Assert.True(grown.IndexOf(Caltrops) > grown.IndexOf(CastleOfAGrownRuler));
    }

    /// <summary>
    /// Zero if the quest has no such reward, which is then also the difference expected.
    /// </summary>
    private static long Sum(HashObject quest, string type, int id) => QuestRules.Rewards(quest).Where(reward => reward.Type == type && reward.Id == id).Sum(reward => reward.Count);

    /// <summary>
    /// Reads a goal as kind a0, subject a1 and amount a2, gives the orders for it, and then waits
    /// until the rules call it met. Running out of patience doesn't fail here: the caller's claim,
    /// which must succeed, does that.
    /// </summary>
    private async Task Reach(TestClient ruler, int id, HashObject goal)
    {
        var (type, wanted) = (goal.Int("a1"), goal.Int("a2"));
        switch (goal.Int("a0"))
        {
            // Raises one level at a time: from level 1 to a wanted 3 it builds 2 and then 3, and
            // looks at the city again before each.
            case 1:
                while (new City(test.Player, Home).Level(type) is var level && level < wanted) await Build(ruler, type, level + 1);
                break;
            case 15:
                while (Theirs.Children("buildings", "city101").Count(slot => slot.Value.Int("a0") == type) < wanted) await Build(ruler, type, 1);
                break;
            case 2:
                // Starts above the level already known. Order holds each request back until the
                // realm takes it, and the wait at the end of the method covers the last research.
                for (var level = Theirs.Int("tech", "tch" + type) + 1; level <= wanted; level++) await Order(ruler, "research.php", $"cid={Home} lv={level} tid={type}");
                break;
            case 3: await Train(ruler, type, wanted); break;
            case 4: await Order(ruler, "fortify.php", $"cid={Home} type={type} quant={wanted - Theirs.Int("fortifications", "city101", "fort" + type)} items=0 fid=1"); break;
            case 7: await Conquer(ruler, wanted); break;
            case 999 when id == 999020: break;       // without the tutorial there is no chest to open
            case 999 when id == 999010: await Order(ruler, "changeTax.php", $"cid={Home} rate={wanted}"); break;
            default: Assert.Fail($"Nobody knows how to reach {id}."); break;
        }
        for (var waits = 0; waits < Patience
            && !QuestRules.IsMet(Theirs, id, test.Realm.Tables.Data.At("questlist", QuestRules.Key(id))!, Home, new City(test.Player, Home).Stock); waits++)
            await Wait(ruler);
    }

    private async Task Wait(TestClient ruler)
    {
        // Great works take days, and more than the fields that the quests name: a grown ruler has others, and gathers.
        var isGrown = new City(test.Player, Home).CastleLevel >= Far;
        // Ten minutes keep the early hours exact enough for the bounds checked at the end, while
        // six hours keep the months of a grown ruler to a bearable number of requests.
        test.Clock.Pass(isGrown ? 6 * 3600 : 600);
        if (isGrown) test.Change(player =>
        {
            // Given anew with each wait of six hours, so the income grows with the time that
            // passes.
            foreach (var good in (int[])[City.Gold, City.Food, City.Wood, City.Stone, City.Ore]) player.City(Home).Give(good, 300_000);
            player.City(Home).Give(City.Carmot, 5_000);
        });
        await ruler.Ask("updateSeed.php");
    }

    private async Task Train(TestClient ruler, int type, int wanted)
    {
        // Orders just the difference: with 40 there and 100 wanted, 60 are trained. With enough of
        // them nothing is sent. The training itself is waited for in Reach.
        if (wanted - Theirs.Int("units", "city101", "unt" + type) is > 0 and var missing) await Order(ruler, "train.php", $"cid={Home} type={type} quant={missing} items=0 tid=1");
    }

    /// <summary>All soldiers go: the next land is taken by those who came home.</summary>
    private async Task Conquer(TestClient ruler, int level)
    {
        Spot? found = null;
        // Looks around the point 400, 400 for land of exactly the wanted level that has no ruler
        // and nothing left on it. First throws if there is none.
        test.Realm.Do(turn => found = Land
            .Around(400, 400, 60)
            .Select(place => Land.At(turn, place.X, place.Y))
            .First(spot => spot.Ruler == 0 && spot.Left == 0 && spot.Level == level && spot.Kind is 10 or 20 or 30));
        var knight = Theirs.Children("knights", "city101")[0].Value.Int("knightId");
        // Cuts the first three letters off the key, so that 600 of unt5 are sent as u5=600. Kinds
        // with no soldiers are left out.
        var troops = Theirs.Children("units", "city101").Where(troop => troop.Value.Long() > 0).Select(troop => $"u{troop.Key[3..]}={troop.Value.Long()}");
        await Order(ruler, "march.php",
            $"type=4 xcoord={found!.Value.X} ycoord={found.Value.Y} cid={Home} mid={Slot} kid={knight} gold=0 r1=0 alRequestId=0 {string.Join(' ', troops)}");
        // Looks the march up at each call, so the loops see its present status: 1 while they are
        // under way, 2 when they stand on the land, 0 when they are home.
        HashObject March() => Theirs.At("outgoing_marches", "c101", "m" + Slot)!;
        while (March().Int("marchStatus") == 1) await Wait(ruler);
        Assert.Equal(2, March().Int("marchStatus"));        // they stand on it
        // Calls them back. Without this the next conquest would find no soldiers at home.
        await Order(ruler, "undefend.php", $"cid={Home} mid={Slot}");
        while (March().Int("marchStatus") != 0) await Wait(ruler);
    }

    private async Task Build(TestClient ruler, int type, int level)
    {
        // The highest building of that type, to be raised further. For level 1 the filter lets
        // nothing through, so the result is null and a new place is sought.
        var there = Theirs.Children("buildings", "city101").Where(slot => slot.Value.Int("a0") == type && level > 1).OrderBy(slot => slot.Value.Int("a1")).LastOrDefault().Value;
        Assert.True(there != null || type == Wall || Building.fieldBuildListOrder.Contains(type) || Building.cityBuildListOrder1.Contains(type),
            $"no free place of the first city offers building {type}");
        // Types 1 to 4 are looked for from slot 100 on, the wall from slot 1, others from slot 3.
        // The first slot without a building is taken.
        var free = Enumerable.Range(type is >= 1 and <= 4 ? FirstField : type == Wall ? 1 : FirstPlot, 60).First(slot => new City(test.Player, Home).Building(slot) == null);
        var place = there == null ? $"pos={free}" : $"pos={there.Int("a2")} bid={there.Text("a3")}";
        await Order(ruler, "construct.php", $"cid={Home} type={type} lv={level} {place}");
        while (new City(test.Player, Home).Jobs.HasChildren) await Wait(ruler);
    }

    /// <summary>A ruler who lacks goods, people or free hands waits for them.</summary>
    private async Task Order(TestClient ruler, string endpoint, string fields)
    {
        HashObject reply;
        // Any error counts as a reason to wait. After 400 waits the 401st refusal ends the test
        // with the request and the last answer, which shows what was lacking.
        for (var waits = 0; (reply = await Send(ruler, endpoint, fields)).Int("error_code") != 0; waits++)
        {
            if (waits == Patience) Assert.Fail($"{endpoint} {fields}: {reply}");
            await Wait(ruler);
        }
    }

    /// <summary>
    /// Splits at spaces and then at the equals sign: "cid=101 lv=2" becomes the fields cid and lv.
    /// A value may therefore contain neither.
    /// </summary>
    private static Task<HashObject> Send(TestClient ruler, string endpoint, string fields) =>
        ruler.Ask(endpoint, [.. fields.Split(' ').Select(field => field.Split('=')).Select(field => (field[0], (object)field[1]))]);

    /// <summary>
    /// For requests that must succeed at once, such as claims. Order is the one that tries again.
    /// </summary>
    private static async Task<HashObject> Ask(TestClient ruler, string endpoint, string fields)
    {
        var reply = await Send(ruler, endpoint, fields);
        Assert.True(reply.Int("error_code") == 0, $"{endpoint} {fields}: {reply}");
        return reply;
    }
}
