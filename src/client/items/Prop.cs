using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Hourglasses and what helps armies, with all that lists show of them.</summary>
public sealed class Prop
{
    /// <summary>Whatever makes jobs shorter, in the order of lists.</summary>
    public static readonly int[] spedID = [1, 2, 3, 4, 5, 6, 7, 24, 34];

    /// <summary>The boosts whose end is told.</summary>
    private static readonly int[] boosts =
    [
        BoostItems.Whetstone, BoostItems.Grindstone, BoostItems.TemperedSteel, BoostItems.MasterSmithsSteel,
        BoostItems.OakShield, BoostItems.IronShield, BoostItems.SteelShield, BoostItems.TowerShield,
    ];

    private HashObject seed = [];

    public static Prop Instance => Stage.Current.One<Prop>();

    public void init(HashObject seed) => this.seed = seed;

    public int getPropNum(int id) => _Global.INT32(seed.At("items", "i" + Text(id)));

    public PropVO getPropById(int id)
    {
        var (key, row) = ("i" + Text(id), Datas.Instance.itemlist()?["i" + Text(id)]);
        return new(id, Datas.getArString("itemName." + key), Datas.getArString("itemDesc." + key), _Global.INT32(row?["price"]), _Global.INT32(row?["category"]), getPropNum(id));
    }

    public List<PropVO> getSpeedUpPropList() => [.. spedID.Select(getPropById)];

    /// <summary>An item, with the second at which its boost ends if one runs.</summary>
    public PropVO getBoostCombatProp(int id) =>
        boosts.Contains(id) && BoostRules.Place(id) is { } place && seed.At("bonus", place.Group, place.Entry)?.Value is string end
            ? getPropById(id) with { expire = _Global.INT64(end) } : getPropById(id);
}

/// <summary>An item as lists show it.</summary>
public sealed record PropVO(int id, string name, string description, int price, int category, int propNum)
{
    /// <summary>When its boost ends; 0 for no boost.</summary>
    public long expire { get; init; }
}
