using Highmarch.Client;
using static Highmarch.Rules.Constant;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests;

/// <summary>What the player meant for one is not done to another who is there by now.</summary>
public sealed class SeenTests : IAsyncLifetime
{
    private const int Militia = 5, Friends = 191, Foes = 190, Others = 189;

    private readonly TestRealm test = new();
    private TestClient one = null!, two = null!;

    public async Task InitializeAsync()
    {
        (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        await test.Ruler("device-three");
        test.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, 2, 3 })
            {
                var city = new City(turn.Player(ruler)!, ruler * 100 + 1);
                new Army(turn.Realm.Tables, city).Add(Militia, 5000);
                foreach (var (slot, type) in new[] { (9, 12), (10, 22) }) new Construction(turn.Realm, city).Finish(slot, type, 9, "x");
                city.Player.Seed.Set(Tree.Of(("knightId", ruler * 10000 + 101), ("knightName", "3"), ("knightStatus", 1)), "knights", city.Key, $"knt{ruler}0101");
                city.Player.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
                Bands.Join(turn, ruler, ruler == 1 ? Friends : ruler == 2 ? Foes : Others);
            }
            Bands.Settle(turn, Foes, Others, Bands.Hostile);
        });
        foreach (var client in new[] { one, two }) await client.Ask("getSeed.php");
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    private HashObject March(int id) => test.Realm.Players.Find(id / 10000)!.Seed.At("outgoing_marches", $"c{id / 100}", $"m{id}")!;

    private async Task<HashObject> Send(int type, int x, int y, params (string, object)[] more)
    {
        var sent = await two.Ask("march.php", [("type", type), ("xcoord", x), ("ycoord", y), ("cid", 201), ("mid", 20101), ("kid", 20101), ("u5", 3000), .. more]);
        Assert.True(sent.Int("error_code") == 0, ReplyText.Of(sent));
        return sent;
    }

    private void Pass(long until)
    {
        test.Clock.Pass(until - test.Realm.Now);
        test.Realm.Beat();
    }

    private Arena Tile(int holder) => test.Realm.Do(turn =>
    {
        var tile = turn.Realm.Of<Arenas>().Near(400, 400, 20).First(arena => Land.At(turn, arena.X, arena.Y) is { Ruler: 0 } spot && TournamentHost.IsKey(spot));
        if (holder > 0) Tournament.Of(turn).Take(tile, holder, holder * 100 + 1);
        return tile;
    });

    /// <summary>
    /// A tile of the tournament that another ruler has by now. He may be far stronger than those whom the army was put together for; but two who take the tile
    /// from each other, each with a few men, turn nobody back.
    /// </summary>
    [Theory]
    [InlineData(MarchType.ATTACK, 0, 9000)]
    [InlineData(MarchType.ATTACK, 3, 9000)]
    [InlineData(MarchType.ATTACK, 3, 9)]
    [InlineData(MarchType.RALLY_ATTACK, 0, 9000)]
    [InlineData(MarchType.RALLY_ATTACK, 3, 9000)]
    [InlineData(MarchType.RALLY_ATTACK, 3, 9)]
    public async Task NoArmyFallsUponAStrongerHolderOfATileThanItWasSentAgainst(int type, int holder, int soldiers)
    {
        var tile = Tile(holder);
        await Send(type, tile.X, tile.Y, ("rallyTime", 1));
        if (type == MarchType.RALLY_ATTACK) Pass(test.Realm.Now + 61);
        Assert.Equal(MarchStatus.OUTBOUND, March(20101).Int("marchStatus"));
        var other = test.Realm.Do(turn =>
        {
            var ruler = Bands.Members(turn, Others).First(ruler => !Rulers.IsPlayer(ruler));
            Tournament.Of(turn).Take(tile, ruler, 0);
            Tournament.Of(turn).Leave(tile, new Dictionary<int, Fate> { [Militia] = new(soldiers, soldiers, 0) });
            return ruler;
        });
        Pass(March(20101).Long("destinationUnixTime"));
        var isStrong = soldiers > 3000;
        Assert.Equal((isStrong ? other : 2, isStrong ? 1 : 0), (test.Realm.Do(turn => Land.At(turn, tile.X, tile.Y).Ruler), test.Letters("Your troops turn back", 2).Count()));
        if (isStrong) Assert.Equal((MarchStatus.RETURNING, 3000), (March(20101).Int("marchStatus"), March(20101).Int("unit5Return")));
    }

    /// <summary>His army was put together for the tile's own guards.</summary>
    [Fact]
    public async Task NobodyAttacksARulerWhomHeHasNotSeenOnATile()
    {
        var tile = Tile(3);
        Assert.Equal(ErrorCode.WrongTarget, (await two.Ask("march.php",
            ("type", MarchType.ATTACK), ("xcoord", tile.X), ("ycoord", tile.Y), ("cid", 201), ("mid", 20101), ("kid", 20101), ("u5", 3000), ("owner", 0))).Int("error_code"));
    }

    /// <summary>While he was asked whether he wants to leave, he was sent away, and another alliance has taken him in.</summary>
    [Theory]
    [InlineData(Others, Refusal.Over, Foes)]
    [InlineData(Foes, 0, 0)]
    public async Task NobodyLeavesAnotherAlliance(int asked, int refusal, int stays)
    {
        Assert.Equal(refusal, (await two.Ask("allianceLeave.php", ("allianceId", asked))).Int("error_code"));
        Assert.Equal(stays, test.Realm.Do(turn => Bands.Of(turn, 2).Band));
    }

    /// <summary>Others hurry a march as well: the order tells when the player has seen it end. An older client doesn't, and has what he asks for.</summary>
    [Theory]
    [InlineData(0, 0, true)]            // as he has seen it
    [InlineData(0, null, true)]
    [InlineData(-1500, 0, false)]       // only a few minutes are left: the half hour would be lost
    [InlineData(-1500, null, true)]
    [InlineData(-1800, 0, false)]      // it is on its way home
    [InlineData(-1800, null, true)]
    public async Task NoHourglassGoesForAnotherWay(int hurried, int? told, bool isTaken)
    {
        const int HalfAnHour = 3;
        var place = test.Realm.Do(turn =>
        {
            turn.Player(2)!.GiveItem(HalfAnHour, 1);
            return Land.Around(400, 400, 200).Select(at => Land.At(turn, at.X, at.Y)).Last(spot => spot is { Ruler: 0, Left: 0, Mark: 0, Level: 1, Kind: 10 or 20 or 30 });
        });
        var end = (await Send(MarchType.ATTACK, place.X, place.Y)).Long("eta");
        Pass(end - 1800);
        var owned = test.Realm.Players.Find(2)!.Items(HalfAnHour);
        test.Realm.Do(turn => MarchRealm.Hurry(turn, Outgoing.Find(turn, 20101)!, -hurried));
        test.Clock.Pass(1);
        test.Realm.Beat();
        if (hurried == -1800) test.Realm.Do(turn => Marches.GoHome(turn, Outgoing.Find(turn, 20101)!));
        var form = new List<(string, object)> { ("cid", 201), ("iid", HalfAnHour), ("mid", 20101) };
        if (told != null) form.Add(("until", end));
        var answer = await two.Ask("speedupMarch.php", [.. form]);
        Assert.Equal((isTaken ? 0 : ErrorCode.MarchIsSooner, isTaken ? owned - 1 : owned), (answer.Int("error_code"), test.Realm.Players.Find(2)!.Items(HalfAnHour)));
    }
}
