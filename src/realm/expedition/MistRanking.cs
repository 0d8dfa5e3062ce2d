using static Highmarch.Realm.ExpeditionRealm;

namespace Highmarch.Realm;

/// <summary>Who has brought most coins out of the mist in a round. Some of the land's other rulers take part in each.</summary>
internal sealed class MistRanking : IArea
{
    /// <summary>Comes to each ruler whose expeditions have earned something, when the round is over.</summary>
    public const string Event = "mist";
    private const int Others = 74, MostCoins = 5200;

    private readonly record struct Place(int Ruler, long Score);

    public void Open(Endpoints at)
    {
        at.Add("getExpeditionLeaderboard.php", call =>
        {
            var (result, round) = (new HashObject(), call.Now / Expedition.RoundSeconds);
            foreach (var (week, of) in new[] { ("currentWeek", round), ("lastWeek", round - 1) }) Tell(call.Turn, call.Player, result, week, of);
            return Reply(result);
        });
        at.AddEvent(Event, (turn, id) => Reward(turn, (int)id));
    }

    private static void Tell(Turn turn, Player reader, HashObject result, string week, long round)
    {
        var places = Places(turn, round);
        var own = places.FindIndex(place => place.Ruler == reader.Id);
        result[week + "Leaderboard"] = Tree.List(places.Select(place => Tree.List(new object[] { Who(turn, place.Ruler), place.Score })));
        result[week + "UserLeaderboard"] = Tree.Of(("info", Who(turn, reader.Id)), ("score", own < 0 ? 0 : places[own].Score), ("rank", own));
    }

    private static List<Place> Places(Turn turn, long round)
    {
        var since = (double)(turn.Now - round * Expedition.RoundSeconds) / Expedition.RoundSeconds;       // in a running round others are on their way, too
        var others = Enumerable.Range(0, Others * 3)
            .Select(i => Chance.Below(Block.Count, round, i) + 1)
            .Distinct()
            .Where(block => Block.Home(block).City >= 0)
            .Take(Others)
            .Select(block => new Place(Rulers.FirstOther + block, (long)(MostCoins * Math.Pow(Chance.Share(round, block), 3) * Math.Clamp(since, 0.1, 1)) + 15));
        return [.. turn.Realm.Players.All
            .Select(player => new Place(player.Id, player.Own.Long("mist", "scores", Text(round))))
            .Where(place => place.Score > 0)
            .Concat(others)
            .OrderByDescending(place => place.Score)
            .ThenBy(place => place.Ruler)];
    }

    /// <summary>A ruler's names as a tree within a text, which is how clients expect them.</summary>
    private static string Who(Turn turn, int id) => Rulers.Find(turn, id) is not { } ruler
        ? ""
        : ReplyText.Of(Tree.Of(("userId", ruler.Id), ("displayName", ruler.Name), ("allianceName", Bands.Name(turn, ruler.Band))));

    /// <summary>The round in which he came home is over: his coins bring him what their band promises.</summary>
    private static void Reward(Turn turn, int id)
    {
        var score = turn.Realm.Players.Find(id)?.Own.Long("mist", "scores", Text(turn.Now / Expedition.RoundSeconds - 1)) ?? 0;
        Ledger.Send(turn, id, "The mist gives back", $"A round is over. Your expeditions earned {score} coins, and this is your reward.", Won(turn, score));
    }

    private static List<(int Item, long Count)> Won(Turn turn, long score) => score <= 0 ? []
        : PrizeText.Read(turn.Realm.Tables.Get<GDS_ExpeditionRankReward>().GetItems().LastOrDefault(band => score >= band.MinScore)?.Items?.Replace('|', ','));

    /// <summary>Takes the reward that he has earned in the present round: it depends on his coins alone.</summary>
    public static List<(int Item, long Count)> Unpaid(Turn turn, Player player)
    {
        if (!turn.IsPlanned(Event, player.Id)) return [];
        turn.Plan(Event, player.Id, 0);
        return Won(turn, new Expedition(turn, player) is var mist ? mist.Score(mist.Round) : 0);
    }
}
