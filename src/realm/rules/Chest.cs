using System.Globalization;

namespace Highmarch.Realm;

/// <summary>A chest as the data file tells it: how it is opened, and the goods in it.</summary>
internal sealed class Chest
{
    private readonly HashObject way;

    private Chest(int id, HashObject way, HashObject goods)
    {
        (Id, this.way) = (id, way);
        Goods = [.. goods.Select(good => (Number(good.Key), good.Value.Int()))];
    }

    public int Id { get; }
    /// <summary>Items and their counts.</summary>
    public IReadOnlyList<(int Item, int Count)> Goods { get; }

    /// <summary>How many of the goods come out, by chance; 0 for all.</summary>
    public int Drawn => way.Int("any");
    /// <summary>How many of the goods the player chooses; 0 when he does not choose.</summary>
    public int Chosen => way.Int("choose");
    /// <summary>The lowest set of the gear that comes out too; 0 for no gear.</summary>
    public int Gear => way.Int("gear");
    /// <summary>The ruler's level from which he may open the chest.</summary>
    public int Level => way.Int("level");
    public int Price => way.Int("price");
    public bool IsExchange => way.Int("exchange") != 0;

    /// <summary>What it costs today, when that is less than usual: each day another of those that have such a price.</summary>
    public int CutPrice(Tables tables, long now)
    {
        var reduced = All(tables).Where(chest => chest.way.Int("cut") > 0).ToList();
        return reduced.Count > 0 && reduced[(int)(now / Day % reduced.Count)].Id == Id ? way.Int("cut") : 0;
    }

    public static Chest? Find(Tables tables, int id)
    {
        var key = "i" + id.ToString(CultureInfo.InvariantCulture);
        return tables.Data.At("chests", key) is { } way && tables.Data.At("chestlist", key) is { } goods ? new(id, way, goods) : null;
    }

    public static IEnumerable<Chest> All(Tables tables) =>
        tables.Data.Children("chests").Select(chest => Find(tables, Number(chest.Key))).OfType<Chest>();

    /// <summary>What comes out of so many chests, by item.</summary>
    public Dictionary<int, long> Open(Player player, int count)
    {
        var found = new Dictionary<int, long>();
        for (var i = 0; i < count; i++)
            foreach (var (item, each) in Drawn == 0 ? Goods : Draw(player)) found[item] = found.GetValueOrDefault(item) + each;
        return found;
    }

    private IEnumerable<(int Item, int Count)> Draw(Player player)
    {
        var draw = player.Id * 1_000_000_000L + player.Own.Add(1, "draws");
        return Goods.OrderBy(good => Chance.Of(draw, good.Item)).Take(Drawn);
    }

    private static int Number(string key) => int.Parse(key.AsSpan(1), NumberStyles.None, CultureInfo.InvariantCulture);
}
