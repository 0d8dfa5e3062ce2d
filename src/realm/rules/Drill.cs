namespace Highmarch.Realm;

/// <summary>
/// A city's trainings, or the defences that it builds: one runs, the others wait behind it. Each stands in a place of its own,
/// which keeps what it held until the next order.
/// </summary>
internal sealed class Drill(City city, string queue, string letter)
{
    /// <summary>The places that are taken, in the order in which they end.</summary>
    public List<HashObject> Orders =>
        [.. city.Player.Seed.Children(queue, Key).Select(place => place.Value).Where(place => place.Int("status") == 1).OrderBy(place => place.Long("eta"))];

    public HashObject? Running => Orders.FirstOrDefault();

    /// <summary>The order in a place; refuses the request when there is none any more.</summary>
    public HashObject Order(int place) =>
        Orders.Find(order => order.Int("id") == place) ?? throw new Refusal(Refusal.Over, "This is finished already.");

    /// <summary>
    /// The place for a new order. When something else has taken it, ordered just before on a slow line, it is the next free one. The same order again is
    /// refused: its first answer was lost.
    /// </summary>
    public HashObject FreePlace(int place, int type, long count) => city.Player.Seed.At(queue, Key, letter + Text(place)) switch
    {
        null => throw new Refusal(Refusal.BadRequest, $"There is no place {place}."),
        { } taken when taken.Int("status") == 1 => (taken.Int("type"), taken.Long("quant")) != (type, count) && Next() is { } next ? next
            : throw new Refusal(Refusal.NotNow, "This place is taken."),
        var free => free,
    };

    private HashObject? Next() => city.Player.Seed.Children(queue, Key).Select(place => place.Value).FirstOrDefault(place => place.Int("status") != 1);

    /// <summary>Adds an order, which begins when the last one ends.</summary>
    public void Add(HashObject place, int type, long count, int seconds, long now)
    {
        var start = SlotRules.Next(Orders, now);
        foreach (var (field, value) in new (string, long)[]
            { ("type", type), ("quant", count), ("ticker", start), ("eta", start + seconds), ("needed", seconds), ("progress", 0), ("status", 1), ("canCancel", 1) })
            place.Set(value, field);
    }

    /// <summary>Empties a place. What waits behind it moves up by what was left; returns these seconds.</summary>
    public long Stop(HashObject place, long now)
    {
        var left = SlotRules.Left(place, now);
        SlotRules.Stop(Orders, place, left, now);
        place.Set(0, "status");
        return (long)left;
    }

    /// <summary>All move up, by what is left of the one at most; returns these seconds.</summary>
    public long Hurry(HashObject place, long seconds, long now)
    {
        var moved = Math.Min(seconds, place.Long("eta") - now);
        SlotRules.MoveUp(Orders, moved);
        return moved;
    }

    public static void Free(HashObject place, long now)
    {
        place.Set(0, "status");
        place.Set(Math.Min(place.Long("eta"), now), "eta");
    }

    private string Key => "c" + Text(city.Id);
}
