using System.Globalization;

namespace Highmarch.Realm;

/// <summary>
/// The troops of a city, and the defences of its wall, whose ids begin at 50. Who joins for good raises the ruler's might and
/// eats from then on; who only changes his place does neither.
/// </summary>
internal sealed class Army(Tables tables, City city)
{
    private readonly GDS_Troop table = tables.Get<GDS_Troop>();

    public long this[int id] => Entry(id).Long();

    /// <summary>New troops join the city's ranks.</summary>
    public void Add(int id, long count)
    {
        Move(id, count);
        Count(id, count);
    }

    /// <summary>Troops have fallen while they were not in the ranks.</summary>
    public void Fall(int id, long count) => Count(id, -count);

    /// <summary>Troops are lost to the city, or the request is refused.</summary>
    public void Take(int id, long count)
    {
        Check(id, count);
        Add(id, -count);
    }

    /// <summary>Troops leave the ranks for another place in the city, or the request is refused.</summary>
    public void Send(int id, long count)
    {
        Check(id, count);
        Move(id, -count);
    }

    /// <summary>Troops that were away come back into the ranks.</summary>
    public void Return(int id, long count) => Move(id, count);

    private void Count(int id, long count)
    {
        if (table.GetItemById(id) is not { } row) return;
        Raise(city.Player.Seed.Make("player", "might"), row.MIGHT * count);
        Raise(Rations.Eaten(city), row.UPKEEP * count);
    }

    private void Check(int id, long count)
    {
        if (count < 0) throw new Refusal(Refusal.BadRequest, "A count is never negative.");
        if (this[id] < count) throw new Refusal(new Shortage(Shortage.Troops, id, count), "There are not so many of them.");
    }

    private void Move(int id, long count) => Raise(Entry(id), count);

    private HashObject Entry(int id)
    {
        var number = id.ToString(CultureInfo.InvariantCulture);
        return TroopRules.IsDefence(id)
            ? city.Player.Seed.Make("fortifications", city.Key, "fort" + number)
            : city.Player.Seed.Make("units", city.Key, "unt" + number);
    }

    private static void Raise(HashObject entry, long by) => entry.Value = Math.Max(0, entry.Long() + by);
}
