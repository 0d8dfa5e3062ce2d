using System.Collections.Concurrent;
using System.Diagnostics;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Many grown rulers on one realm. Each has a client of his own and gives one order after the other, while the realm's time runs ten times as fast.</summary>
public sealed class Crowd : IDisposable
{
    private const int Haste = 10;

    private readonly TestRealm test = new(options => options with { Demo = true });
    private readonly (TestClient Client, OrderBook Orders)[] rulers;
    private readonly ConcurrentBag<double> waits = [];
    private readonly ConcurrentBag<string> lost = [];
    private readonly ConcurrentDictionary<int, long> given = [];

    public Crowd(int size)
    {
        rulers = [.. Enumerable.Range(1, size).Select(number => (Begin(number), new OrderBook(test, number)))];
        test.Realm.Do(turn =>
        {
            foreach (var player in test.Realm.Players.All) OrderBook.Furnish(turn, turn.Player(player.Id)!);
        });
    }

    /// <summary>So many newcomers from one address have to wait until they are let in.</summary>
    private TestClient Begin(int number)
    {
        if (number > Newcomers.MostAnHour) test.Clock.Pass(Hour / Newcomers.MostAnHour);
        return test.Ruler($"device-{number}").Result;
    }

    /// <summary>How long each answer took, in milliseconds, the shortest first.</summary>
    public IReadOnlyList<double> Waits => [.. waits.Order()];

    /// <summary>All rulers play at once, for so long.</summary>
    /// <param name="thought">The longest time that a ruler thinks before his next order.</param>
    public async Task Play(TimeSpan time, TimeSpan thought = default)
    {
        var watch = Stopwatch.StartNew();
        var playing = Task.WhenAll(rulers.Select((_, at) => Task.Run(async () =>
        {
            for (var chance = new Random(at); watch.Elapsed < time; await Order(at)) await Task.Delay(thought * chance.NextDouble());
        })));
        for (var passed = TimeSpan.Zero; !playing.IsCompleted; await Task.Delay(100))
        {
            test.Clock.Pass((watch.Elapsed - passed).TotalSeconds * Haste);
            passed = watch.Elapsed;
            test.Realm.Beat();
        }
        await playing;
    }

    /// <summary>One order of each ruler, all at once.</summary>
    public void Round() => Task.WaitAll([.. rulers.Select((_, at) => Order(at))]);

    /// <summary>What has gone wrong so far: failures, debts, gifts that were not counted, and whatever a restart would change.</summary>
    public IReadOnlyList<string> Faults()
    {
        test.Realm.Beat();
        var faults = lost.Concat(test.Log.Where(line => line.Contains(" failed: "))).ToList();
        foreach (var player in test.Realm.Players.All)
        {
            faults.AddRange(OrderBook.Debts(player.Seed).Select(debt => $"{player.Name}: {debt}"));
            if (player.Own.Long("gifts", "today", "Gold") is var counted && counted != given.GetValueOrDefault(player.Id))
                faults.Add($"{player.Name} has given {given.GetValueOrDefault(player.Id)}, and {counted} are counted");
        }
        var before = State();
        test.Restart();
        return [.. faults, .. State().Where(now => before[now.Key] != now.Value).Select(now => $"ruler {now.Key} is another after a restart")];
    }

    private Dictionary<int, string> State() => test.Realm.Players.All.ToDictionary(player => player.Id, player => ReplyText.Of(player.Seed));

    private async Task Order(int at)
    {
        var (client, orders) = rulers[at];
        var (endpoint, form) = orders.Next(at + 1);
        var began = Stopwatch.GetTimestamp();
        try
        {
            if (endpoint != "allianceDonate.php") await client.Ask(endpoint, form);
            else if ((await client.Send(endpoint, new PBMsgReqAllianceDonate { cid = (at + 1) * 100 + 1, gold = 10_000 }.ToBytes())).Bytes(4) is { Length: > 0 } reply)
                given.AddOrUpdate(at + 1, PBMessage.FromBytes<PBMsgAllianceDonate>(reply).goldAp, (_, before) => before + PBMessage.FromBytes<PBMsgAllianceDonate>(reply).goldAp);
        }
        catch (Exception failure) { lost.Add($"{endpoint}: {failure.Message}"); }
        waits.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
    }

    public void Dispose() => test.Dispose();
}
