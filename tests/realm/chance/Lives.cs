/*
 * Plays the days of six rulers and gathers whatever goes wrong. Day gives orders to rulers drawn
 * by chance, lets time pass between them, may restart the realm, and then lets each ruler enter
 * again and checks debts, whereabouts and the log. Order, Give and Pass compare belongings before
 * and after each step and put what breaks the rules into the shared list gained, which Day empties
 * into its result. The ruler at index n of clients is player n + 1 throughout.
 */
using Highmarch.Client;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Some rulers of one realm whose lives chance leads: alliances, cities, friendships and rulers come and go while wars, marches and requests are under way.</summary>
internal sealed class Lives : IDisposable
{
    private const int Size = 6, Other = 2;

    /// <summary>
    /// A log line with any of these words counts as a fault.
    /// </summary>
    private static readonly string[] bad = [" failed", "damaged", "can't be read"];

    private readonly TestRealm test = new(options => options with { Demo = true });
    private readonly TestClient[] clients;
    private readonly OrderBook orders;
    private readonly Anything anything;
    private readonly Ventures ventures;
    /// <summary>
    /// One source of chance serves this class, Anything and Ventures, while the order book gets the
    /// number itself. An additional draw anywhere therefore shifts all later choices of the same
    /// life.
    /// </summary>
    private readonly Random chance;
    private readonly Queue<string> story = new();
    private readonly List<string> gained = [];

    public Lives(int number)
    {
        (chance, orders) = (new(number), new(test, number));
        (anything, ventures) = (new(test, chance), new(test, chance));
        // The rulers sign up one after another, each awaited before the next, which keeps index
        // and player id in step. A constructor cannot await, hence Result.
        clients = [.. Enumerable.Range(1, Size).Select(ruler => test.Ruler($"device-{ruler}").Result)];
        test.Realm.Do(turn =>
        {
            foreach (var player in test.Realm.Players.All) OrderBook.Furnish(turn, turn.Player(player.Id)!);
        });
    }

    /// <summary>The last things that have happened.</summary>
    public string Story => string.Join("\n", story);

    /// <summary>Kinds of ventures on which somebody has been.</summary>
    public int Ventures => ventures.Done.Count;

    /// <summary>What has failed since the last look.</summary>
    public List<string> Faults()
    {
        // The lock spans reading and clearing, so that no line written in between is lost unseen.
        lock (test.Log)
        {
            var faults = test.Log.Where(line => Array.Exists(bad, words => line.Contains(words, StringComparison.Ordinal))).ToList();
            test.Log.Clear();
            return faults;
        }
    }

    /// <summary>Some hours with orders of all rulers; then each of them starts anew.</summary>
    public async Task<List<string>> Day()
    {
        for (var hour = 0; hour < 8; hour++)
        {
            for (var order = 0; order < 12; order++) await Order(chance.Next(Size));
            // One time in three the pause may last up to 39999 seconds, otherwise up to 3999; it
            // is never shorter than 60.
            Pass(chance.Next(60, chance.Next(3) == 0 ? 40_000 : 4000));
        }
        if (chance.Next(4) == 0) Restart();
        var faults = new List<string>();
        for (var at = 0; at < Size; at++)
        {
            // Whoever has gone to another world comes back the next day.
            if (clients[at].World == $"{Other}") test.Realm.Worlds.At(Other).Do(turn => Send(turn.Player(at + 1)!, 1, turn.Now));
            // Merging needs a ruler who is in world 1, and befalls him about once in sixty days.
            // It comes before Enter, which then learns where he belongs now.
            if (clients[at].World == "1" && chance.Next(60) == 0) await Merge(at);
            await Enter(at);
            foreach (var start in new[] { "getSeed.php", "updateSeed.php" })
                if ((await clients[at].Ask(start)).Int("error_code") is not 0 and var code) faults.Add($"ruler {at + 1} gets {code} from {start}");
        }
        foreach (var player in test.Realm.Players.All) faults.AddRange(OrderBook.Debts(player.Seed).Select(debt => $"{player.Name}: {debt}"));
        faults.AddRange(Whereabouts.Faults(test));
        faults.AddRange(gained);
        gained.Clear();
        return [.. Faults(), .. faults];
    }

    /// <summary>Time brings home who was away, but it makes no soldier, and takes neither gems nor things.</summary>
    private void Pass(int seconds)
    {
        // The beat before the first count finishes what is already due, so that the comparison
        // shows what the passing time itself did.
        test.Realm.Beat();
        var before = Wealth.Of(test);
        test.Clock.Pass(seconds);
        test.Realm.Beat();
        var after = Wealth.Of(test);
        // Gained is asked in both directions. Forwards, soldiers are kept as faults, since time
        // must not make any; backwards, everything but soldiers is, since time must not take it.
        // Soldiers who fall and goods that are produced pass unmentioned.
        gained.AddRange(Wealth.Gained(before, after).Where(IsTroop).Concat(Wealth.Gained(after, before).Where(good => !IsTroop(good)).Select(good => $"{good}, but the other way round,")).Select(good => $"{good} in {seconds} s"));

        static bool IsTroop(string good) => good.StartsWith("troop", StringComparison.Ordinal);
    }

    private async Task Enter(int at, params (string, object)[] world)
    {
        // The world is cleared before signing up, and the reply tells which one the client uses
        // from then on. Without a world argument the realm decides.
        clients[at].World = "";
        await clients[at].Ask("getServerTime.php");
        clients[at].World = _Global.GetString((await clients[at].Ask("signup.php", world)).At("worldid", "a0"));
    }

    /// <summary>He rules in both old worlds, and chooses one of his two households.</summary>
    private async Task Merge(int at)
    {
        var chosen = 1 + chance.Next(2);
        Tell($"{at + 1} merges his worlds, and keeps {chosen}");
        // He enters the other world first and world 1 last, so the choice is sent from there. The
        // clock is then moved directly, not through Pass, so wealth is not compared across the
        // merger.
        await Enter(at, ("worldid", Other));
        await Enter(at, ("worldid", 1));
        await clients[at].Send("mergeServerSave.php", new PBMsgReqServerMergeChoice { selectedServerId = chosen, targetServerId = Merges.New }.ToBytes());
        test.Clock.Pass(3700);
    }

    private static void Send(Player player, int world, long now)
    {
        // Both marks belong together: the world he goes to, and a waiting move that begins now.
        // Day uses this to bring rulers back to world 1, Turn to send them away.
        player.Own.Set(world, "moves");
        player.Seed[Moves.Status] = Tree.Of(("status", Moves.Waiting), ("migrateTime", now));
    }

    private void Restart()
    {
        Tell("restart");
        test.Restart();
        // The old clients point at the realm before the restart, so each is made anew from its
        // predecessor with the new subdomain.
        for (var at = 0; at < Size; at++) clients[at] = new(clients[at], test.Realm.SubDomain);
    }

    /// <summary>Whatever one ruler asks for, nobody else has fewer gems or things by it.</summary>
    private async Task Order(int at)
    {
        test.Realm.Beat();
        var before = Belongings();
        await Give(at);
        var after = Belongings();
        // The one who asks may spend his own. For the others a missing entry counts as 0, so if
        // ruler 2 asks and ruler 4's last item vanishes, 1 against 0 is reported, with the latest
        // line of the story as the cause.
        gained.AddRange(from thing in before
            where thing.Key.Ruler != at + 1 && after.GetValueOrDefault(thing.Key) < thing.Value
            select $"{thing.Key} was {thing.Value}, and is {after.GetValueOrDefault(thing.Key)} by {story.LastOrDefault()}");

        Dictionary<(int Ruler, string Thing), long> Belongings() => test.Realm.Players.All
            .SelectMany(player => player.Seed.Children("items").Select(item => ((player.Id, item.Key), item.Value.Long())).Append(((player.Id, "gems"), player.Seed.Long("player", "gems"))))
            .ToDictionary(one => one.Item1, one => one.Item2);
    }

    private async Task Give(int at)
    {
        // In world 1 a quarter of the orders go to Anything, a quarter to Ventures, a third to
        // Turn and a sixth to the order book: of twelve, about 3, 3, 4 and 2.
        if (chance.Next(4) == 0)
        {
            Tell(await anything.Ask(clients[at], at + 1));
            return;
        }
        if (clients[at].World == "1" && chance.Next(3) == 0)
        {
            var (told, faults) = await ventures.Go(clients[at], at + 1);
            gained.AddRange(faults);
            Tell(told);
            return;
        }
        var isTurn = chance.Next(3) > 0;
        // Outside world 1 a ruler merely updates his seed. An empty endpoint means that Turn has
        // already done the deed, and nothing is sent or told.
        var (endpoint, form) = clients[at].World != "1" ? ("updateSeed.php", []) : isTurn ? Turn(at + 1) : orders.Next(at + 1);
        if (endpoint.Length == 0 || endpoint is "tavikId.php") return;
        test.Realm.Beat();
        var before = Wealth.Of(test);
        var reply = await clients[at].Ask(endpoint, form);
        // Turns must not enrich anybody, so any gain is a fault. Orders from the book may rightly
        // bring goods and are not checked for that.
        if (isTurn) gained.AddRange(Wealth.Gained(before, Wealth.Of(test)).Select(good => $"{good} by {endpoint}"));
        Tell($"{at + 1} {endpoint} {string.Join(' ', form.Select(field => $"{field.Name}={field.Value}"))}: {reply.Int("error_code")}");
    }

    /// <summary>Something begins or ends. What needs no order is done at once, and has no endpoint.</summary>
    private (string Endpoint, (string Name, object Value)[] Form) Turn(int ruler) => test.Realm.Do<(string, (string, object)[])>(turn =>
    {
        var (player, other, (band, _)) = (turn.Player(ruler)!, 1 + chance.Next(Size), Bands.Of(turn, ruler));
        var city = player.Cities.Skip(chance.Next(player.Cities.Count())).First();
        // The appended number keeps the list from being empty, so there is an entry to choose even
        // before any alliance is founded.
        var founded = Charters.Founded(turn).Append(191).ToList();
        var home = turn.Player(other)!.City(turn.Player(other)!.Cities.First()).Entry;
        // A case whose condition fails falls to the default, a march, as do 12 to 15. Leaving an
        // alliance thus comes up once in 48 draws.
        switch (chance.Next(16))
        {
            case 0 when chance.Next(3) == 0: return ("allianceLeave.php", []);
            case 1: return ("allianceCreate.php", [("allianceName", $"Band {chance.Next(1000)}"), ("allianceDescription", "x"), ("cityId", city), ("languageId", 0)]);
            case 2: return ("allianceJoinRequest.php", [("requestToAllianceId", founded[chance.Next(founded.Count)])]);
            case 3 or 4 when band > 0: return ("alliancePendingAction.php", [("targetUserIds", string.Join(',', Enumerable.Range(1, Size))), ("actionType", "approve")]);
            case 5: return ("allianceNewChancellor.php", [("newChancellorId", other)]);
            case 6: return ("alliancePosition.php", [("memberId", other), ("newOfficerType", chance.Next(1, 7))]);
            case 7: return ("allianceSetDiplomacies.php",
                [("diplomacyStatus", chance.Next(3)), ("allianceSelected", string.Join(',', founded.Where(one => one != band).TakeLast(5)))]);
            case 8 when chance.Next(3) == 0: return ("allianceRemoveMember.php", [("memberId", other)]);
            // City ids are the ruler's number times 100 plus an order, so this spares the first
            // city: 401 stays, 402 may go.
            case 9 when city % 100 > 1: return ("abandonCity.php", [("cid", city)]);
            case 10 when player.Cities.Count() < 3 && Land.Free(turn, 400 + chance.Next(40), 400 + chance.Next(40), 60) is var (x, y):
                // Orders 2 to 5 are tried and the lowest unused one is taken. With fewer than
                // three cities one is always free: 401 and 402 lead to 403.
                NewPlayer.Found(turn, player, Enumerable.Range(2, 4).First(order => !player.Cities.Contains(ruler * 100 + order)), "New", x, y);
                return ("", []);
            case 11 when chance.Next(8) == 0:
                Send(player, Other, turn.Now);
                return ("", []);
            default:
                var (type, mine) = (
                    new[] { MarchType.REINFORCE, MarchType.TRANSPORT, MarchType.ATTACK, MarchType.RALLY_ATTACK, Deployed.Type }[chance.Next(5)],
                    player.City(city).Entry);
                // Reinforcements and transports go to a band mate's first city if there is one;
                // otherwise they keep the target drawn above, which may be the ruler's own city.
                var friends = Bands.Players(turn, band).Where(friend => friend != ruler).ToList();
                if (type is MarchType.REINFORCE or MarchType.TRANSPORT && friends.Count > 0 && turn.Player(friends[chance.Next(friends.Count)]) is { } friend)
                    home = friend.City(friend.Cities.First()).Entry;
                var to = type == Deployed.Type ? mine : home;
                var knight = player.Seed.Children("knights", player.City(city).Key).Select(one => one.Value)
                    .FirstOrDefault(one => KnightPosts.IsFree(player.Seed, player.City(city).Key, one)).Int("knightId");
                return ("march.php", [("type", type), ("xcoord", to.Int("a2")), ("ycoord", to.Int("a3")), ("cid", city),
                    ("mid", Departure.FreePlace(player.City(city))), ("kid", knight),
                    ("u1", 300), ("u5", 20), ("gold", 0), ("r1", 0), ("rallyTime", 5), ("alRequestId", 0)]);
        }
    });

    private void Tell(string line)
    {
        story.Enqueue(line);
        // The last 60 lines are kept, enough to tell what led to a fault.
        if (story.Count > 60) story.Dequeue();
    }

    public void Dispose() => test.Dispose();
}
