namespace Highmarch.Rules;

/// <summary>Where each boost stands in the "bonus" of the player's state.</summary>
public static class BoostRules
{
    /// <summary>The group and its entry. None for items without a timed boost of their own.</summary>
    public static (string Group, string Entry)? Place(int itemId) => itemId switch
    {
        BoostItems.Whetstone or BoostItems.Grindstone => ("bC2600", "bT2601"),
        BoostItems.MasterSmithsSteel => ("bC2600", "bT2602"),
        BoostItems.BlessedBlade => ("bC2600", "bT2603"),
        BoostItems.TemperedSteel => ("bC2600", "bT2604"),
        BoostItems.StarSteelBlades => ("bC2600", "bT2605"),
        BoostItems.OakShield or BoostItems.IronShield => ("bC2700", "bT2701"),
        BoostItems.TowerShield => ("bC2700", "bT2702"),
        BoostItems.BlessedShield => ("bC2700", "bT2703"),
        BoostItems.SteelShield => ("bC2700", "bT2704"),
        BoostItems.StarSteelShield => ("bC2700", "bT2705"),
        BoostItems.FoesAttack => ("bC2800", "bT2801"),
        BoostItems.FoesLife => ("bC2900", "bT2901"),
        _ when BoostItems.IsHarvest(Constant.ResourceType.GOLD, itemId) => ("bC1000", "bT1001"),
        _ when BoostItems.IsHarvest(Constant.ResourceType.FOOD, itemId) => ("bC1100", "bT1101"),
        _ when BoostItems.IsHarvest(Constant.ResourceType.LUMBER, itemId) => ("bC1200", "bT1201"),
        _ when BoostItems.IsHarvest(Constant.ResourceType.STONE, itemId) => ("bC1300", "bT1301"),
        _ when BoostItems.IsHarvest(Constant.ResourceType.IRON, itemId) => ("bC1400", "bT1401"),
        _ when BoostItems.IsSieve(itemId) => ("bC3000", "bT3001"),
        _ when BoostItems.IsFurnace(itemId) => ("bC3000", "bT3002"),
        _ when BoostItems.IsForGatherers(itemId) => ("bC3000", "bT3003"),
        _ => null,
    };

    /// <summary>How many seconds the item's boost lasts.</summary>
    public static int Seconds(int itemId) => itemId switch
    {
        >= 101 and <= 143 => (itemId % 10) switch { 1 => Day, 2 => Week, _ => 4 * Hour },
        _ when BoostItems.IsForGatherers(itemId) => itemId % 2 == 0 ? Day : Week,
        BoostItems.Grindstone or BoostItems.IronShield or BoostItems.Healing + 2 or BoostItems.Rations + 2 => Week,
        _ when BoostItems.IsMarchSize(itemId) => 4 * Hour,
        _ => Day,
    };

    /// <summary>By how many troops marches are larger, or by how many percent more wounded are healed at once.</summary>
    public static int Size(int itemId) => itemId switch
    {
        BoostItems.MarchSize => 10_000,
        BoostItems.MarchSize + 1 => 20_000,
        BoostItems.MarchSize + 2 => 25_000,
        _ => BoostItems.IsHealing(itemId) ? 20 : 0,
    };

    /// <summary>By how many more wounded can be healed at once, as a ratio.</summary>
    public static float MoreHealed(HashObject seed, long now) =>
        now < _Global.INT64(seed.At("bonus", "bC3300", "a1")) ? _Global.INT32(seed.At("bonus", "bC3300", "a0")) / 100f : 0;

    /// <summary>For how many more troops a running boost makes room in each march.</summary>
    public static long MoreRoom(HashObject seed, long now) =>
        now < _Global.INT64(seed.At("bonus", "bC410", "a1")) ? _Global.INT64(seed.At("bonus", "bC410", "a0")) : 0;

    /// <summary>For how many marches a grimoire helps.</summary>
    public const int GrimoireMarches = 5;

    /// <summary>The entries of the boosts of attack and life, and the percent of each; those in the last one never end.</summary>
    public static readonly (int Entry, int Percent)[] Strengths = [(1, 20), (4, 50), (2, 100), (5, 130)];
    public const int Lasting = 3, AttackGroup = 26, LifeGroup = 27, FoesAttackGroup = 28, FoesLifeGroup = 29;
    /// <summary>By so many percent a boost makes enemies weaker.</summary>
    public const int FoesPercent = 20;

    public static long End(HashObject seed, int group, int entry) => _Global.INT64(seed.At("bonus", $"bC{group}00", $"bT{group}0{entry}"));

    /// <summary>Percent of all that runs, with what lasts for good.</summary>
    public static int Strength(HashObject seed, int group, long now)
    {
        var sum = End(seed, group, Lasting);
        foreach (var (entry, percent) in Strengths)
            if (now < End(seed, group, entry)) sum += percent;
        return (int)sum;
    }

    /// <summary>By how much enemies are weaker in what the group is about, as a ratio.</summary>
    public static double Weakened(HashObject seed, int group, long now) => now < End(seed, group, 1) ? FoesPercent / 100.0 : 0;

    /// <summary>Whether the item's boost never ends, and each further item makes it stronger.</summary>
    public static bool IsCounted(int itemId) => itemId is BoostItems.BlessedBlade or BoostItems.BlessedShield;
}
