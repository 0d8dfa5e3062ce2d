using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>
/// Four rulers whose two alliances meet in each war: they send to their outposts, call back, and fight on the field for themselves and together, while some change
/// sides and the realm starts anew. Each soldier is counted, nobody marches who isn't there, and after the battle all are at home.
/// </summary>
internal sealed class Wars : Rivals
{
    private const int Size = 4;

    private readonly WarOrders orders;

    public Wars(int number) : base(number, Size)
    {
        orders = new(chance);
        test.Realm.Do(turn =>
        {
            int[] bands = [.. Enumerable.Range(1, Bands.Count).Where(band => WarCalendar.Region(turn, band) == WarCalendar.East).Take(2)];
            foreach (var (one, other) in new[] { (0, 1), (1, 0) }) turn.File(War.File).Set(bands[other], "forced", string.Create(null, $"{bands[one]}"));
            for (var ruler = 1; ruler <= Size; ruler++) Bands.Join(turn, ruler, bands[ruler % 2], ruler <= 2 ? Bands.Leader + 1 : Bands.Member);
        });
        test.Realm.Do(turn =>
        {
            foreach (var player in test.Realm.Players.All.Select(one => turn.Player(one.Id)!).ToList()) Feud.Settle(turn, player);
        });
        test.Clock.Pass(Hour);
        test.Realm.Beat();
        losses.Read();
    }

    /// <summary>An order, and then time may pass.</summary>
    /// <returns>What was wrong with it.</returns>
    public async Task<List<string>> Step()
    {
        faults.Clear();
        var ruler = 1 + chance.Next(Size);
        var order = test.Realm.Do(turn => orders.Next(turn, turn.Player(ruler)!));
        if (order != null) await Check($"{ruler} {order}", order.Spends, async () => Note(order.What, order.Endpoint, await order.Give(clients[ruler - 1])));
        if (order == null || chance.Next(3) == 0)
        {
            var seconds = test.Realm.Do(Next);
            await Check($"{seconds} s pass", 0, () => Pass(seconds));
        }
        if (chance.Next(80) == 0) await Check("restart", 0, Restart);
        LookRound();
        faults.AddRange(test.Realm.Do(turn => test.Realm.Players.All.SelectMany(player => OnTheField(turn, turn.Player(player.Id)!)).ToList()));
        return faults;
    }

    /// <summary>Until somebody arrives, until the next phase, or a little.</summary>
    private long Next(Turn turn)
    {
        var (times, now) = (War.Times(turn, 1), turn.Now);
        if (now < times.Prepare + 10 || now >= times.End) return Math.Min(290, Math.Max(1, (now >= times.End ? WarCalendar.Of(turn, times.Region, times.ActId + 1).Prepare : times.Prepare) + 10 - now));
        if (now < times.Combat) return chance.Next(4) > 0 ? chance.Next(1, 30) : times.Combat + 1 - now;
        var due = (Field.Of(turn, Bands.Of(turn, 1).Band)?.Armies ?? []).Select(march => march.Due).Where(due => due > now).DefaultIfEmpty(now + 60).Min();
        return chance.Next(3) > 0 ? due + chance.Next(3) - 1 - now is > 0 and var seconds ? seconds : 1 : chance.Next(1, 90);
    }

    /// <summary>Does it, and counts who was there before and is there afterwards. Of all things only one of the named ones may be gone.</summary>
    private async Task Check(string what, int spends, Func<Task> act)
    {
        Tell(what);
        test.Realm.Beat();
        var before = Wealth.Of(test);
        losses.Read();
        await act();
        test.Realm.Beat();
        var (after, changes) = (Wealth.Of(test), losses.Read());
        foreach (var good in before.Keys.Union(after.Keys))
        {
            var (had, has, fallen) = (before.GetValueOrDefault(good), after.GetValueOrDefault(good), changes.GetValueOrDefault(good));
            if (good.StartsWith("troop", StringComparison.Ordinal) ? had + fallen != has : has < had - (good == $"i{spends}" ? 1 : 0))
                faults.Add($"{good}: there were {had}, reports tell of {fallen}, and now there are {has} ({what})");
        }
    }

    /// <summary>Nobody marches on the field who isn't at the outpost, each army is there in time, and in peace all are at home.</summary>
    private static IEnumerable<string> OnTheField(Turn turn, Player player)
    {
        var (times, sent) = (War.Times(turn, player.Id), Deployed.Troops(player));
        // Who has left an alliance of the west may have to wait for the end of its war, also when he has come to another one since.
        var ends = Bands.Of(turn, player.Id).Band > 0 && War.CameInTime(turn, player.Id, times) ? times.End : Math.Max(times.End, WarCalendar.At(turn, WarCalendar.West, turn.Now).End);
        if (sent.Count > 0 && turn.Now > ends + 5) yield return $"ruler {player.Id} has troops at his outpost {turn.Now - times.End} s after the battle";
        if (Field.Of(turn, Bands.Of(turn, player.Id).Band) is not { } field || turn.Now >= field.Times.End) yield break;
        var armies = field.MarchesOf(player.Id).ToList();
        foreach (var kind in armies.SelectMany(march => march.Troops).GroupBy(troop => troop.Key, troop => troop.Value))
            if (kind.Sum() > sent.GetValueOrDefault(kind.Key)) yield return $"ruler {player.Id} has {kind.Sum()} of {kind.Key} on the field, and {sent.GetValueOrDefault(kind.Key)} at his outpost";
        foreach (var march in armies)
            if (march.Due > 0 && march.Due < turn.Now - 5 && field.March(march.Id) != null) yield return $"army {march.Id} has been due for {turn.Now - march.Due} s on the field, with status {march.Status}";
        if (armies.SelectMany(march => march.Heroes).Count() != armies.SelectMany(march => march.Heroes).Distinct().Count()) yield return $"a hero of ruler {player.Id} is with two armies";
        if (armies.Where(march => march.Knight > 0).GroupBy(march => march.Knight).Any(knight => knight.Count() > 1)) yield return $"a knight of ruler {player.Id} leads two armies";
    }
}
