using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What a ruler has begun in a world, each for a time of its own: a study, an army, the fallen of a tournament, a welcome week, a letter's gift and a season.</summary>
internal static class Underway
{
    private const int March = 10101;
    private const string Letter = "A gift for ten days";

    /// <summary>A client whose ruler has come into that world and plays there.</summary>
    public static async Task<TestClient> Enter(TestRealm test, int world, string device = "device-one")
    {
        test.Clock.Pass(0.01);      // nobody asks twice in a moment
        var client = test.Client(device);
        await client.Ask("getServerTime.php");
        Assert.Equal(0, (await client.Ask("signup.php", ("worldid", world))).Int("error_code"));
        client.World = Text(world);
        Assert.Equal(0, (await client.Ask("updateSeed.php")).Int("error_code"));
        return client;
    }

    /// <summary>All of it, begun now; his welcome week may run already.</summary>
    public static async Task Begin(Realm world, TestClient ruler)
    {
        var camp = world.Do(turn =>
        {
            var player = turn.Player(1)!;
            new Army(world.Tables, new(player, 101)).Add(5, 1000);
            if (player.City(101).Level(12) == 0) player.Seed.Set(new[] { "12", "5", "9", "x" }, "buildings", "city101", "pos9");
            player.Seed.Set(Tree.Of(("knightId", March), ("knightName", "3"), ("knightStatus", 1)), "knights", "city101", $"knt{March}");
            player.Seed.Make("queue_tch", "city101").Push(StudyRecord.Begin(1, 1, turn.Now, 900, 0, 10));
            player.Own["tournamentLost"] = Tree.Of(("101", Tree.Of(("5", 40))), ("round", turn.Now + 2 * Hour));
            Season.Of(turn, player).HasPass = true;
            Mail.Send(turn, 0, 1, Letter, "", new Dictionary<int, long> { [1] = 1 });
            return Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Kind: 51, Ruler: 0, Left: 0, Level: 1 });
        });
        Assert.Equal(0, (await ruler.Ask("march.php", ("type", Constant.MarchType.ATTACK), ("xcoord", camp.X), ("ycoord", camp.Y), ("cid", 101), ("mid", March),
            ("kid", March), ("gold", 0), ("r1", 0), ("alRequestId", 0), ("u5", 1000))).Int("error_code"));
    }

    /// <summary>In how many seconds each of them ends, in their order; below 0 what is over.</summary>
    public static List<(string What, long Left)> Left(Realm world) => world.Do(turn =>
    {
        var player = turn.Player(1)!;
        var letter = Mail.Box(turn, 1, Mail.Inbox).Children().Select(entry => entry.Value).First(letter => letter.Text("subject") == Letter);
        return new List<(string, long)>
        {
            ("army", Outgoing.Of(player, March)!.Arrival - turn.Now), ("study", player.Seed.At("queue_tch", "city101", "a0").AsStudy.End - turn.Now),
            ("fallen", Fallen.OfTournament.HomeOf(player)!.Value - turn.Now), ("week", ReturnRealm.EndOf(player) - turn.Now),
            ("letter", letter.Long("unixTime") + Limits.GiftsWait - turn.Now), ("season", player.Own.Long("season", "end") - turn.Now),
        };
    });

    /// <summary>What is over.</summary>
    public static List<string> Over(Realm world) => world.Do(turn =>
    {
        var player = turn.Player(1)!;
        var letter = Mail.Box(turn, 1, Mail.Inbox).Children().Select(entry => entry.Value).First(letter => letter.Text("subject") == Letter);
        return new (string What, bool IsOver)[]
        {
            ("army", Outgoing.Of(player, March)?.Status != Constant.MarchStatus.OUTBOUND), ("study", player.Seed.Children("queue_tch", "city101").Count == 0),
            ("fallen", Fallen.OfTournament.HomeOf(player) == null), ("week", player.Seed.Int("RECALL_FLAG") == 0),
            ("letter", !Mail.HoldsGifts(turn, letter)), ("season", !Season.Of(turn, player).HasPass),
        }.Where(thing => thing.IsOver).Select(thing => thing.What).ToList();
    });
}
