/*
 * Sets up two rulers in two alliances that are friends, and sends their armies to tournament tiles
 * over march.php. Everything rests on the arrival time in each reply: WaitUntil moves the clock to
 * a moment before or after it and lets the realm beat, so that the marches due by then are
 * settled. Afterwards the tests look at the tile's ruler, at both armies and at the letters. Other
 * tests give a tile away directly, without a battle, to see which marches and which offers on the
 * notice board are allowed.
 */
using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests;

/// <summary>The tournament's tiles between two alliances that are friends: they guard them together, and never fight each other for one.</summary>
public sealed class TournamentFriendsTests : IAsyncLifetime
{
    private const int Militia = 5, Blue = 190, Green = 191;

    private readonly TestRealm test = new();
    private TestClient one = null!, two = null!;

    public async Task InitializeAsync()
    {
        (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        // Both rulers are made ready in a single turn, and the friendship is settled last, when
        // each of them is in an alliance.
        test.Realm.Do(turn =>
        {
            foreach (var (ruler, band) in new[] { (1, Blue), (2, Green) })
            {
                // City ids follow from the ruler: 1 has city 101 and 2 has 201. The knight and the
                // first march add 01 to that, as in 10101 and 20101.
                var city = turn.Player(ruler)!.City(ruler * 100 + 1);
                new Army(turn.Realm.Tables, city).Add(Militia, 10_000);
                // A rally spot of level 9 and a knight who is free are put there beforehand, so
                // that the marches below don't depend on building or hiring.
                new Construction(turn.Realm, city).Finish(9, Constant.Building.RALLY_SPOT, 9, "x");
                city.Player.Seed.Set(Tree.Of(("knightId", city.Id * 100 + 1), ("knightName", "3"), ("knightStatus", 1)), "knights", city.Key, $"knt{city.Id}01");
                Bands.Join(turn, ruler, band);
            }
            Bands.Settle(turn, Blue, Green, Bands.Friendly);
        });
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    private static Task<HashObject> Attack(TestClient client, int city, Spot tile, int count) => Send(client, MarchType.ATTACK, city, tile, count);

    /// <summary>
    /// One knight's id is built from the city and sent as both mid and kid, so a city can have only
    /// this one march under way. "u5" is the number of militia.
    /// </summary>
    private static Task<HashObject> Send(TestClient client, int type, int city, Spot tile, int count) => client.Ask("march.php",
        ("type", type), ("xcoord", tile.X), ("ycoord", tile.Y), ("cid", city), ("mid", city * 100 + 1), ("kid", city * 100 + 1), ("rallyTime", 5), ("u5", count));

    /// <summary>
    /// The search runs anew at each reading and gives another tile once the first is taken. Tests
    /// therefore keep the result in a variable.
    /// </summary>
    private Spot Free => test.Realm.Do(turn => Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y)).First(spot => TournamentHost.IsKey(spot) && spot.Ruler == 0));

    /// <summary>
    /// Passing time alone settles nothing here; the beat that follows does. Times are absolute, in
    /// seconds, and should not lie before the present.
    /// </summary>
    private void WaitUntil(long time)
    {
        test.Clock.Pass(time - test.Realm.Now);
        test.Realm.Beat();
    }

    /// <summary>
    /// Gives (0, 0) when there is no such march, so a lost army doesn't throw but fails the
    /// comparison.
    /// </summary>
    private (int Status, long Troops) Army(int id) => test.Realm.Do(turn => Outgoing.Find(turn, id) is { } march ? (march.Status, march.Troops.Values.Sum()) : default);

    /// <summary>Whether the highest tower would see anybody who comes to the first ruler.</summary>
    private bool IsWarned => test.Realm.Players.Find(1)!.Own.Children("coming").Any();

    /// <summary>They set out for the same free tile, or became friends while the second was on his way against the first.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoFindsAFriendThereJoinsHisGuards(bool wereFriends)
    {
        var tile = Free;
        if (!wereFriends) test.Realm.Do(turn => Bands.Settle(turn, Blue, Green, Bands.Neutral));
        var first = await Attack(one, 101, tile, 2000);
        // As friends, the second sets out two seconds before the first arrives, when the tile is
        // still free. As strangers he sets out one second after, against a tile that is already
        // held.
        WaitUntil(first.Long("eta") - (wereFriends ? 2 : -1));
        var second = await Attack(two, 201, tile, 9000);
        Assert.True(second.Int("error_code") == 0, ReplyText.Of(second));
        WaitUntil(first.Long("eta") + 1);
        // What the first has left after beating the tile's own guards. It must be the same after
        // the second arrives, which shows that they didn't fight.
        var guards = Army(10101);
        // Only a march that began as an attack on the first ruler's tile gives a warning.
        Assert.Equal(!wereFriends, IsWarned);
        // In the second case they become friends here, with the march on its way; in the first
        // this changes nothing.
        test.Realm.Do(turn => Bands.Settle(turn, Blue, Green, Bands.Friendly));
        WaitUntil(second.Long("eta") + 1);
        // The tile stays with the first ruler, his guards are unharmed, and all 9000 of the second
        // stand beside them.
        Assert.Equal((1, guards, (MarchStatus.DEFENDING, 9000L)), (test.Realm.Do(turn => Land.At(turn, tile.X, tile.Y).Ruler), Army(10101), Army(20101)));
        Assert.False(IsWarned);
        Assert.Contains("but a friend holds it by now: ", Assert.Single(test.Letters("Your troops stand guard", 2)).Text("boxContent", "messageBody"));
    }

    /// <summary>The notice board offers what the map does, and what the realm takes.</summary>
    [Theory]
    [InlineData(Bands.Friendly, 5, MarchType.ATTACK, Constant.ErrorCode.WrongTarget)]
    [InlineData(Bands.Friendly, 5, MarchType.RALLY_ATTACK, Constant.ErrorCode.WrongTarget)]
    [InlineData(Bands.Neutral, 1, MarchType.ATTACK, 0)]
    [InlineData(Bands.Neutral, 1, MarchType.RALLY_ATTACK, 0)]
    public async Task OnlyStrangersTilesAreToBeAttacked(int stance, int shown, int type, int answer)
    {
        var tile = Free;
        test.Realm.Do(turn =>
        {
            // The first ruler gets the tile without a battle, so only the stance decides what
            // follows.
            Tournament.Of(turn).Take(turn.Realm.Of<Arenas>().At(tile.X, tile.Y)!.Value, 1, 101);
            Bands.Settle(turn, Blue, Green, stance);
        });
        // The tile must be shared with the alliance first, or the list asked for next would have
        // no entry for it.
        await two.Send("worldmap.php", new PBMsgReqWorldMap { cmd = 3, subcmd = 1, tileId = { Terrain.Number(tile.X, tile.Y) } }.ToBytes());
        var list = await two.Send("worldmap.php", new PBMsgReqWorldMap { cmd = 3, subcmd = 3, page = 1, pageSize = 20 }.ToBytes());
        Assert.Equal(shown, Assert.Single(PBMessage.FromBytes<PBMsgWorldMapShare>(list.Bytes(4)).items).status);
        Assert.Equal(answer, (await Send(two, type, 201, tile, 100)).Int("error_code"));
    }

    /// <summary>Only one of a great tile's four places stands for it: who stands on another one guards nothing, and nobody calls him home at the end.</summary>
    [Fact]
    public async Task NobodyGuardsAPartOfAGreatTile()
    {
        var tile = test.Realm.Do(turn =>
        {
            var great = turn.Realm.Of<Arenas>().Near(400, 400, 20).First(arena => arena.IsGreat);
            Tournament.Of(turn).Take(great, 1, 101);
            // One step to the right of the great tile's own place is still the same tile on the
            // map, but not the place that stands for it. Even its ruler can't reinforce there.
            return Land.At(turn, great.X + 1, great.Y);
        });
        Assert.Equal(Constant.ErrorCode.WrongTarget, (await Send(one, MarchType.REINFORCE, 101, tile, 100)).Int("error_code"));
    }
}
