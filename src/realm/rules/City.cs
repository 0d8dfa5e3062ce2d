using System.Globalization;

namespace Highmarch.Realm;

/// <summary>One city of a player, as the rules read and change it. Its state stays where the client looks for it.</summary>
public sealed class City(Player player, int id)
{
    public const int Gold = 0, Food = 1, Wood = 2, Stone = 3, Ore = 4, Population = 5, Carmot = 7;

    /// <summary>Stock and cap are kept in parts, so that a second's production is a whole number of them.</summary>
    private const long Parts = 3600;

    public int Id { get; } = id;
    public Player Player { get; } = player;
    public string Key { get; } = "city" + id.ToString(CultureInfo.InvariantCulture);

    /// <summary>The city's entry in the player's list: id, name, x, y, province, unused, order.</summary>
    public HashObject Entry => Player.Seed.Children("cities").First(city => city.Value.Int("a0") == Id).Value;

    /// <summary>1 for the main city, then in the order of their founding.</summary>
    public int Order => Entry.Int("a6");

    /// <summary>What stands on the slots: "pos" and the slot, with type, level, slot and id.</summary>
    public HashObject Buildings => Player.Seed.Make("buildings", Key);

    /// <summary>The running constructions, in the client's order of fields.</summary>
    public HashObject Jobs => Player.Seed.Make("queue_con", Key);

    public HashObject Stats => Player.Seed.Make("citystats", Key);

    public HashObject? Building(int slot) => Buildings["pos" + slot.ToString(CultureInfo.InvariantCulture)];

    /// <summary>The levels of the finished buildings of a type.</summary>
    public IEnumerable<int> Levels(int type) =>
        Buildings.Children().Where(slot => slot.Value.Int("a0") == type).Select(slot => slot.Value.Int("a1")).Where(level => level > 0);

    public int Level(int type) => Levels(type).DefaultIfEmpty().Max();

    public int CastleLevel => Building(0).Int("a1");

    /// <summary>What the city has of a resource; of the population, those without work.</summary>
    public long Stock(int resource) => resource switch
    {
        Gold => Stats.Long("gold", "a0"),
        Population => Stats.Long("pop", "a0") - Stats.Long("pop", "a3"),
        _ => Resource(resource).AsStore.Amount / Parts,
    };

    /// <summary>Gives, or takes when the amount is negative. What is there never falls below nothing.</summary>
    public void Give(int resource, long amount)
    {
        if (resource is Gold or Population)
        {
            Stats.Set(Math.Max(0, Stats.Long(Kept(resource), "a0") + amount), Kept(resource), "a0");
            return;
        }
        var store = Resource(resource).AsStore;
        store.Amount = Math.Max(0, store.Amount + amount * Parts);
    }

    private static string Kept(int resource) => resource == Gold ? "gold" : "pop";

    /// <summary>Spends the amount, or refuses the request.</summary>
    public void Spend(int resource, long amount)
    {
        if (amount <= 0) return;
        if (Stock(resource) < amount)
            throw new Refusal(new Shortage(Shortage.Resource, resource, amount), "There is not enough.");
        Give(resource, -amount);
    }

    /// <summary>Stock and cap in parts, hourly production and upkeep.</summary>
    internal HashObject Resource(int resource) =>
        Player.Seed.Make("resources", Key, "rec" + resource.ToString(CultureInfo.InvariantCulture));

    internal static long InParts(long amount) => amount * Parts;
}
