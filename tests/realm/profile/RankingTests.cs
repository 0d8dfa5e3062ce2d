/*
 * Asks for the lists as a client does and compares the answers with the realm's own state. xUnit
 * makes a new object for each test, so the shared realm starts afresh and is disposed of
 * afterwards. The might lists go through Ask and come back as a HashObject, while the hero lists
 * are asked for and read as PBMessage bytes. The weekly feats are read straight from Feats inside
 * a turn, with the test clock moved on by Feats.Week.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The lists of the strongest, with players and others in them.</summary>
public sealed class RankingTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// A keyword turns the request into a search, with action 2 instead of 1. Pages count from 0
    /// here, but from 1 in the hero lists.
    /// </summary>
    private static Task<HashObject> Ask(TestClient ruler, string type = "might", int page = 0, string keyword = "") =>
        ruler.Ask("getLeaderboard.php", ("action", keyword == "" ? "1" : "2"), ("page", page.ToString()), ("keyword", keyword), ("type", type), ("date", "all"));

    [Fact]
    public async Task EverybodyHasAPlaceAndIsFoundByName()
    {
        var ruler = await test.Ruler();
        var first = await Ask(ruler);
        var second = await Ask(ruler, page: 1);
        var places = first.Children("leaderboard").Concat(second.Children("leaderboard")).Select(it => it.Value).ToList();
        // Both pages together must run from 1 to 20, with no gap or repeated rank where they meet.
        Assert.Equal(Enumerable.Range(1, 20), places.Select(it => it.Int("rank")));
        Assert.Equal(places.Select(it => it.Long("might")).OrderDescending(), places.Select(it => it.Long("might")));
        var me = Assert.Single((await Ask(ruler, keyword: test.Player.Name)).Children("leaderboard")).Value;
        Assert.Equal((1, test.Player.Seed.Long("player", "might")), (me.Int("userId"), me.Long("might")));
        // Two billion times any page size above one exceeds the int range, so an offset that
        // wrapped round would show here.
        Assert.Empty((await Ask(ruler, page: 2_000_000_000)).Children("leaderboard"));
        Assert.Equal(0, (await Ask(ruler, keyword: "Nobody at all")).Int("totalPlayer"));
    }

    [Fact]
    public async Task AGrownRulerStandsInTheListWithAllHisMight()
    {
        using var grown = new TestRealm(options => options with { Demo = true });
        var me = (await Ask(await grown.Ruler())).At("leaderboard", "a0")!;
        Assert.Equal((1, grown.Player.Seed.Long("player", "might")), (me.Int("userId"), me.Long("might")));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public async Task ANewHeroStandsBehindThoseOfOtherRulers(int type)
    {
        var ruler = await test.Ruler();
        Heroes.Add(test.Realm.Tables, test.Player, 101);
        var (first, _) = await Page(1);
        Assert.InRange(first.position, 1_000, first.total);
        Assert.InRange(first.data[^1].score, first.score + 1, long.MaxValue);
        // Rounds up to the last page: 1,001 heroes give 1,050 / 50 = 21 pages, the last holding
        // one hero.
        var (last, scores) = await Page((first.total + 49) / 50);
        Assert.True(type == 2 || scores.Min() >= 2000, $"No hero is weaker than a new one: {scores.Min()}");
        // His own place doesn't depend on the page he looks at.
        Assert.Equal(first.position, last.position);

        async Task<(PBMsgPveLeaderboard Told, List<long> Scores)> Page(int number)
        {
            var answer = await ruler.Send("heroLeaderboard.php", new PBMsgReqHeroLeaderboard { leaderboardType = type, page = number, pageSize = 50 }.ToBytes());
            var page = PBMessage.FromBytes<PBMsgPveLeaderboard>(answer.Bytes(4));
            return (page, [.. page.data.Select(place => place.score)]);
        }
    }

    [Fact]
    public async Task AWeekBeginsWithItsFirstVisitOrAsHePlaysOn()
    {
        var client = await test.Ruler();
        await client.Ask("getSeed.php");
        test.Clock.Pass(Feats.Week);
        await client.Ask("getSeed.php");
        // The visit above has begun the new week, so might added from here on belongs to it in
        // full.
        test.Player.Seed.Add(500, "player", "might");
        Assert.Equal(500, test.Realm.Do(turn => Feats.Gained(turn, 1)).ThisWeek);
    }

    [Fact]
    public async Task WhoIsFelledCountsForTheWeekInWhichHeFell()
    {
        var ruler = await test.Ruler();
        test.Realm.Do(turn => Feats.Felled(turn, turn.Player(1)!, true, 5000));
        // The numbers are the total, this week and the week before: 5000 moves from the second to
        // the third and then drops out, while the total stays.
        Assert.Equal(new Feat(5000, 5000, 0), Felled());
        test.Clock.Pass(Feats.Week);
        Assert.Equal(new Feat(5000, 0, 5000), Felled());
        test.Clock.Pass(Feats.Week);
        Assert.Equal(new Feat(5000, 0, 0), Felled());

        Feat Felled()
        {
            Feat feat = default;
            test.Realm.Do(turn => feat = Feats.Felled(turn, 1));
            return feat;
        }
    }
}
