namespace Highmarch.Rules;

/// <summary>Which items make something better for a while. Each kind is known by the first of its items.</summary>
public static class BoostItems
{
    public const int Attack = 261, Defence = 271, FoesAttack = 265, FoesLife = 275, MarchSize = 410, Healing = 3300, Rations = 3400;
    /// <summary>Luck in the campaign by clover, for some marches by a grimoire, or for a time by a crystal.</summary>
    public const int Luck = Constant.ItemId.Clover, Grimoire = 3501, Crystal = 3511, LuckOnLand = 3600;

    /// <summary>What makes blows harder: the grindstone for a week, the blessed blade for good, the others for a day.</summary>
    public const int Whetstone = Attack, Grindstone = 262, TemperedSteel = 263, StarSteelBlades = 264, MasterSmithsSteel = 281, BlessedBlade = 291;
    /// <summary>What lets troops endure more; each is the like of the one above it.</summary>
    public const int OakShield = Defence, IronShield = 272, SteelShield = 273, StarSteelShield = 274, TowerShield = 301, BlessedShield = 311;

    private const int FirstHarvest = 101, HarvestItems = 3;
    private const int Carmot = 144, Furnace = 146, Baskets = 148, LastBasket = 149, Family = 100;

    /// <summary>The first of those that let cities yield more of a resource, gold to ore.</summary>
    public static int Harvest(int resource) => FirstHarvest + 10 * resource;
    public static bool IsHarvest(int resource, int id) => id >= Harvest(resource) && id < Harvest(resource) + HarvestItems;

    public static bool IsAttack(int id) => id is >= Attack and < FoesAttack or MasterSmithsSteel or BlessedBlade;
    public static bool IsDefence(int id) => id is >= Defence and < FoesLife or TowerShield or BlessedShield;
    public static bool IsForFights(int id) => IsAttack(id) || IsDefence(id) || id is FoesAttack or FoesLife;
    public static bool IsMarchSize(int id) => id is >= MarchSize and <= MarchSize + 2;
    public static bool IsHealing(int id) => IsOf(Healing, id);
    public static bool IsRations(int id) => IsOf(Rations, id);
    public static bool IsCampaignLuck(int id) => IsOf(Luck, id);
    public static bool IsLuckOnLand(int id) => IsOf(LuckOnLand, id);
    /// <summary>Whether the item's boost lasts for some marches, not for a time.</summary>
    public static bool IsGrimoire(int id) => id is >= Grimoire and <= Grimoire + 3;
    public static bool IsCrystal(int id) => id is >= Crystal and <= Crystal + 2;

    /// <summary>What helps those who gather: sieves and, better, furnaces for carmot, of which one kind works at a time, and baskets for all else.</summary>
    public static bool IsForGatherers(int id) => id is >= Carmot and <= LastBasket;
    public static IEnumerable<int> ForCarmot => Enumerable.Range(Carmot, Baskets - Carmot);
    public static IEnumerable<int> ForOtherGoods => Enumerable.Range(Baskets, LastBasket - Baskets + 1);
    public static bool IsSieve(int id) => id is >= Carmot and < Furnace;
    public static bool IsFurnace(int id) => id is >= Furnace and < Baskets;

    /// <summary>All that can belong to a kind that has a hundred numbers.</summary>
    public static IEnumerable<int> AllOf(int kind) => Enumerable.Range(kind, Family);
    private static bool IsOf(int kind, int id) => id >= kind && id < kind + Family;
}
