using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The knights of both sides and the things dropped, as the report that is being read tells of them; their gear is not read yet.</summary>
public sealed class GearReport
{
    public static GearReport Instance => Stage.Current.One<GearReport>();

    public Knight? Self { get; private set; }
    public Knight? Enemy { get; private set; }
    public List<int> ItemIds { get; set; } = [];
    public List<long> ItemCounts { get; set; } = [];

    public Knight ParseSelf(HashObject? body, int side) => Self = ParseKnightInfo(body, side);
    public Knight ParseEnemy(HashObject? body, int side) => Enemy = ParseKnightInfo(body, side);

    /// <summary>Reads what was dropped, {i101: 2}, up to the first that is no item.</summary>
    public bool ParseChest(HashObject? data)
    {
        (ItemIds, ItemCounts) = ([], []);
        foreach (var (key, count) in data?["dropItems"] ?? [])
        {
            var id = _Global.INT32(key[1..]);
            if (id < 1) return false;
            ItemIds.Add(id);
            ItemCounts.Add(_Global.INT64(count));
        }
        return ItemIds.Count > 0;
    }

    private static Knight ParseKnightInfo(HashObject? body, int side)
    {
        var prefix = "s" + _Global.GetString(side);
        return new()
        {
            KnightID = _Global.INT32(body?[prefix + "Kid"]), Name = _Global.GetString(body?[prefix + "kName"]), CityID = _Global.INT32(body?[prefix + "Order"]),
            Level = _Global.INT32(body?[prefix + "KLv"]), legendKnightType = _Global.INT32(body?[prefix + "kLegendType"]),
        };
    }
}
