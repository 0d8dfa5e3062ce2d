/*
 * Holds the amounts of goods for one gift and converts between goods and alliance points. A type
 * number picks a name from DonateRules.Goods, the name picks the table's row, and DonateRules does
 * the sums with that row. The limit comes instead from the upgrade table's row for the alliance's
 * level.
 */
namespace Highmarch.Client;

/// <summary>Goods that the player is about to give to his alliance.</summary>
public sealed class AvaDonateResource
{
    /// <summary>
    /// These index DonateRules.Goods and must keep its order.
    /// </summary>
    private const int GoldType = 0, FoodType = 1, WoodType = 2, StoneType = 3, OreType = 4;

    public long Food { get; set; }
    public long Ore { get; set; }
    public long Wood { get; set; }
    public long Stone { get; set; }
    public long Glod { get; set; }

    public long GoldToAp() => CountToAp(GoldType, Glod);
    public long FoodToAp() => CountToAp(FoodType, Food);
    public long WoodToAp() => CountToAp(WoodType, Wood);
    public long StoneToAp() => CountToAp(StoneType, Stone);
    public long OreToAp() => CountToAp(OreType, Ore);

    /// <summary>The points that all of it earns.</summary>
    public long ToAp() => FoodToAp() + OreToAp() + WoodToAp() + StoneToAp() + GoldToAp();

    public static long CountToAp(int type, long count) => DonateRules.CountToAp(Row(type), count);
    public static int ApToCount(int type, long ap) => DonateRules.ApToCount(Row(type), ap);
    public static int ApLimit(int allianceLevel, int type) => DonateRules.ApLimit(GameMain.GdsManager.GetGds<GDS_AllianceUpgrade>()?.GetItemById(allianceLevel), type);

    /// <summary>The least amount that earns anything.</summary>
    public static int DonateUnit(int type) => Row(type)?.Donation ?? 0;

    /// <summary>
    /// As unsigned, a negative type becomes huge, so one comparison refuses both ends: -1 turns
    /// into 4294967295 and gives null.
    /// </summary>
    private static DataTable.AllianceDonate? Row(int type) =>
        (uint)type < (uint)DonateRules.Goods.Length ? GameMain.GdsManager.GetGds<GDS_AllianceDonate>()?.GetItemById(DonateRules.Goods[type]) : null;
}
