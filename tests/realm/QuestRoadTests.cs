/*
 * Walks a new ruler through the quests in the order of the seed's questdisplayorder and checks
 * each reward against the quest tables. Each quest must be open when its turn comes; Reach then
 * fulfils its objective by requests, and the reward is claimed. Orders go through Ask, which fails
 * the test on an error code; the second claim must be refused and so asks the client directly. The
 * realm's clock moves only when told, so Reach and Build pass time themselves after an order.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The road of quests, walked in its order by a ruler who does nothing else.</summary>
public sealed class QuestRoadTests : IDisposable
{
    private const int Home = 101, FirstField = 100, FirstPlot = 3, Wall = 19;

    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    private HashObject Theirs => test.Player.Seed;

    [Fact]
    public async Task WhoFollowsTheRoadReachesEachGoalAndIsPaid()
    {
        var ruler = await test.Ruler();
        var seed = (await ruler.Ask("getSeed.php"))["seed"]!;
        Assert.Equal(200, seed.Int("serverSetting", "recommendQuestMaxLevel"));
        var road = seed.Children("questdisplayorder").Select(quest => quest.Value.Int()).ToList();
        foreach (var id in road)
        {
            var quest = test.Realm.Tables.Data.At("questlist", QuestRules.Key(id))!;
            Assert.True(QuestRules.IsOpen(Theirs, quest), $"{id} is closed, so nothing would be recommended");
            await Reach(ruler, id, quest["objective"]!);
            // Counted after Reach and before the claim, so that the difference is the reward
            // alone, not what the goal cost or gave.
            var (gems, items) = (test.Player.Gems(), test.Player.Items(1));
            var reply = await Ask(ruler, "quest.php", $"cid={Home} rcid={Home} qid={id} chrome=1");
            Assert.NotNull(reply.At("updateSeed", "xp"));
            Assert.Equal((Sum(quest, "special", QuestRules.Gems), Sum(quest, "item", 1)), (test.Player.Gems() - gems, test.Player.Items(1) - items));
            Assert.Equal(1701, (await ruler.Ask("quest.php", ("cid", Home), ("rcid", Home), ("qid", id), ("chrome", 0))).Int("error_code"));
        }
        Assert.InRange(test.Player.Level(), 3, 9);      // heroes come with the third
        await Ask(ruler, "quest.php", $"cid={Home} rcid={Home} qid=11003");
        Assert.Equal(1, Theirs.Int("quests", "q11003"));
    }

    private static long Sum(HashObject quest, string type, int id) => QuestRules.Rewards(quest).Where(reward => reward.Type == type && reward.Id == id).Sum(reward => reward.Count);

    private async Task Reach(TestClient ruler, int id, HashObject goal)
    {
        // a0 is the kind of goal, a1 the type within it, and a2 the level, number or rate wanted.
        var (type, wanted) = (goal.Int("a1"), goal.Int("a2"));
        switch (goal.Int("a0"))
        {
            // One level per order, with the city read anew before each; nothing is built when the
            // level is there already.
            case 1:
                while (new City(test.Player, Home).Level(type) is var level && level < wanted) await Build(ruler, type, level + 1);
                break;
            case 2: await Ask(ruler, "research.php", $"cid={Home} lv={wanted} tid={type}"); break;
            // Only the missing units are trained: with 50 wanted and 20 there, quant is 30.
            case 3: await Ask(ruler, "train.php", $"cid={Home} type={type} quant={wanted - Theirs.Int("units", "city101", "unt" + type)} items=0 tid=1"); break;
            case 4: await Ask(ruler, "fortify.php", $"cid={Home} type={type} quant={wanted} items=0 fid=1"); break;
            case 999 when id == 999010: await Ask(ruler, "changeTax.php", $"cid={Home} rate={wanted}"); break;
            default: Assert.Fail($"Nobody knows how to reach {id}."); break;
        }
        test.Clock.Pass(600);
        await ruler.Ask("updateSeed.php");
    }

    private async Task Build(TestClient ruler, int type, int level)
    {
        var there = Theirs.Children("buildings", "city101").FirstOrDefault(slot => slot.Value.Int("a0") == type).Value;
        // Types 1 to 4 look for a free slot from 100 on, the wall from 1 and others from 3. First
        // throws when none of the 60 slots is free.
        var free = Enumerable.Range(type is >= 1 and <= 4 ? FirstField : type == Wall ? 1 : FirstPlot, 60).First(slot => new City(test.Player, Home).Building(slot) == null);
        var place = there == null ? $"pos={free}" : $"pos={there.Int("a2")} bid={there.Text("a3")}";
        await Ask(ruler, "construct.php", $"cid={Home} type={type} lv={level} {place}");
        test.Clock.Pass(600);
        await ruler.Ask("updateSeed.php");
    }

    private static async Task<HashObject> Ask(TestClient ruler, string endpoint, string fields)
    {
        // "cid=101 type=3" becomes the pairs (cid, 101) and (type, 3), so a value can hold neither
        // a space nor an equals sign.
        var reply = await ruler.Ask(endpoint, [.. fields.Split(' ').Select(field => field.Split('=')).Select(field => (field[0], (object)field[1]))]);
        Assert.True(reply.Int("error_code") == 0, string.Create(CultureInfo.InvariantCulture, $"{endpoint} {fields}: {reply}"));
        return reply;
    }
}
