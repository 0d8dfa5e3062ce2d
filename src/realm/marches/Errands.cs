using MarchType = Highmarch.Rules.Constant.MarchType;
using TileType = Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>Marches between friends: goods and troops that change their city, and troops that stand guard. Only goods and guards go to others of the alliance.</summary>
internal sealed class Errands : IHost
{
    /// <summary>Goods travel, with those who carry them, without a knight.</summary>
    public static bool Carries(int type) => type is MarchType.TRANSPORT or MarchType.REASSIGN;

    public bool Takes(Turn turn, int marchType, Party army, Spot target) => marchType switch
    {
        MarchType.REASSIGN => target.Ruler == army.Ruler && target.Kind == TileType.CITY && target.City != army.City,
        MarchType.TRANSPORT => target.Kind == TileType.CITY && target.City != army.City && IsFriend(turn, army.Ruler, target.Ruler),
        MarchType.REINFORCE => target.Kind <= TileType.CITY && (target.Kind != TileType.CITY || target.City != army.City) && IsFriend(turn, army.Ruler, target.Ruler),
        _ => false,
    };

    /// <summary>Whether they would bring goods or guards to the city of somebody who is no friend, or not any more.</summary>
    public static bool MissesFriend(Turn turn, int marchType, Party army, Spot target) => marchType is MarchType.TRANSPORT or MarchType.REINFORCE
        && target is { Kind: TileType.CITY, Ruler: > 0 } && !IsFriend(turn, army.Ruler, target.Ruler);

    public static bool IsFriend(Turn turn, int ruler, int other) =>
        other == ruler || (other > 0 && Bands.Of(turn, ruler).Band is > 0 and var band && Bands.Of(turn, other).Band == band);

    /// <summary>Whether his troops may stand guard there: with friends, and on the tournament's tiles with those of a friendly alliance, too.</summary>
    public static bool MayGuard(Turn turn, int ruler, Spot there) => IsFriend(turn, ruler, there.Ruler)
        || (there.Ruler > 0 && TournamentHost.IsKey(there) && Bands.Stance(turn, Bands.Of(turn, ruler).Band, Bands.Of(turn, there.Ruler).Band) == Bands.Friendly);

    /// <summary>What the march is to carry leaves the stores, or the order is refused.</summary>
    public static long[] Load(Call call, City city, Spot target, IEnumerable<(int Id, long Count)> troops, Bonuses bonuses)
    {
        var goods = new long[City.Carmot + 1];
        foreach (var resource in Marches.Goods) goods[resource] = call.Form.Long(resource == City.Gold ? "gold" : "r" + Text(resource), 0);
        if (Array.Exists(goods, amount => amount < 0)) throw new Refusal(Refusal.BadRequest, "An amount is never negative.");
        // In a young city, his own or a friend's, it would lie for weeks before anybody can use it, or send it back.
        if (goods[City.Carmot] > 0 && target.Level < MarchRules.CastleForCarmot)
            throw new Refusal(Constant.ErrorCode.CastleTooLow, "Carmot is of no use there yet.");
        var room = MarchRules.Load(troops, bonuses.OfMarches(MarchType.TRANSPORT), call.Realm.Tables.Get<GDS_Troop>());
        foreach (var amount in goods)
            if ((room -= Math.Min(amount, room + 1)) < 0) throw new Refusal(Refusal.NotNow, "They can't carry that much.");
        foreach (var resource in Marches.Goods) city.Spend(resource, goods[resource] = Left(call, city, resource, goods[resource]));
        return goods;
    }

    /// <summary>
    /// The client knows what was there at its last news. What the city has eaten or paid since, or could not store though the client's counters
    /// go on, does not spoil the order: all that is left goes.
    /// </summary>
    private static long Left(Call call, City city, int resource, long amount)
    {
        var there = city.Stock(resource);
        if (amount <= there || resource == City.Carmot) return amount;
        var astray = resource switch
        {
            City.Gold => -Economy.HourlyGold(call.Realm.Tables, city, call.Now),
            City.Food => -Economy.Hourly(call.Realm.Tables, city, resource, call.Now),
            _ => Economy.Hourly(call.Realm.Tables, city, resource, call.Now),
        };
        return amount - there <= Math.Max(0, astray) * Minute / Hour + 1 ? there : amount;
    }

    /// <summary>What becomes of an army that has arrived: those who only bring something turn back, those who move stay for good, the others stand guard.</summary>
    public Outcome? Arrive(Turn turn, int marchType, IReadOnlyList<Party> army, Spot target)
    {
        if (marchType == MarchType.REINFORCE) return target.Ruler == army[0].Ruler || IsWelcome(turn, army[0], target) ? new(Stays: true) : new(Vain: InVain.Full);
        var march = Outgoing.Find(turn, army[0].March)!;
        var (there, goods) = (turn.Player(target.Ruler) is { } owner ? new City(owner, target.City) : null, new long[8]);
        foreach (var resource in Marches.Goods)
        {
            goods[resource] = march.Record.Long(Marches.NameOf(resource));
            there?.Give(resource, goods[resource]);
            march.Record.Remove(Marches.NameOf(resource));
        }
        Reports.Brought(turn, march.Type, march.Party, target, new(goods, new Dictionary<int, long>()));
        if (marchType == MarchType.TRANSPORT || there == null) return new();
        var (old, here) = (new Army(turn.Realm.Tables, march.City), new Army(turn.Realm.Tables, there));
        foreach (var (kind, count) in march.Troops)
        {
            old.Fall(kind, count);      // they eat at their new place from now on
            here.Add(kind, count);
        }
        march.End(turn);
        return null;
    }

    /// <summary>Guests stay while the embassy has room for them.</summary>
    private static bool IsWelcome(Turn turn, Party army, Spot target)
    {
        if (!Guests.HaveRoom(turn, target, army.Troops)) return false;
        Guests.Welcome(turn, army, target);
        return true;
    }
}
