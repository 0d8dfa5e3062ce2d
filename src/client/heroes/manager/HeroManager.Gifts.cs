namespace Highmarch.Client;

// Which items of the bag make which hero rise. The last digits of a gift's number but one name the hero whom it pleases.
public sealed partial class HeroManager
{
    private const int HeroItems = 24;

    /// <summary>An item that lifts levels and is made for his kind and level.</summary>
    public static bool HeroCanSeeLevelUpItem(HeroInfo heroInfo, InventoryInfo item) =>
        LevelUp(item.id) is { } row && (row.heroType < 1 || row.heroType == GetHeroCategory(heroInfo)) && heroInfo.Level < row.levelLimit;

    /// <summary>Such an item, when his elevation does not keep him below the level to which it lifts.</summary>
    public static bool HeroCanUseLevelUpItem(HeroInfo heroInfo, InventoryInfo item) =>
        HeroCanSeeLevelUpItem(heroInfo, item)
        && (heroInfo.isAwake || heroInfo.MaxLevelOfElevate(heroInfo.Elevate) is var cap && (cap < 1 || cap >= LevelUp(item.id)!.levelLimit));

    /// <summary>What the bag has for him, in its order; with the gifts that please everybody or without.</summary>
    public IEnumerable<InventoryInfo> GetHeroItems(HeroInfo heroInfo, bool includeGenericItems) =>
        MyItems.Instance.GetList(HeroItems).Where(item => IsFor(heroInfo, item, includeGenericItems));

    /// <summary>All that the bag has for him: what lifts levels comes by its kind, the highest first.</summary>
    public List<InventoryInfo> GetHeroItemList(HeroInfo heroInfo)
    {
        var items = GetHeroItems(heroInfo, true).ToList();
        items.Sort((a, b) => Compare(a.id, b.id));
        return items;
    }

    internal static int Compare(int item, int other) =>
        LevelUp(item) is { } one && LevelUp(other) is { } two && one.itemType != two.itemType ? two.itemType.CompareTo(one.itemType) : item.CompareTo(other);

    /// <summary>Whether the bag has a gift or another item that is for this hero alone.</summary>
    public bool GetHeroGiftFlash(HeroInfo heroInfo) => GetHeroItems(heroInfo, false).Any();

    internal static bool IsFor(HeroInfo hero, InventoryInfo item, bool everybodys)
    {
        if (item.id is < Constant.Hero.HeroGiftItemFrom or > Constant.Hero.HeroGiftItemTo) return false;
        var isGift = item.id < Constant.Hero.HeroLevelUpItemFrom;
        var whom = HeroRules.GiftFor(item.id);
        if (isGift && whom != hero.Type && !(everybodys && whom == HeroRules.ForEverybody)) return false;
        var isForAwakened = item.id is >= Constant.Hero.HeroAwakeLevelUpItemFrom and <= Constant.Hero.HeroAwakeLevelUpItemTo;
        return hero.isAwake ? isForAwakened : !isForAwakened && (isGift || HeroCanSeeLevelUpItem(hero, item));
    }

    private static DataTable.HeroLevelUpItems? LevelUp(int item) =>
        item < Constant.Hero.HeroLevelUpItemFrom ? null : GameMain.GdsManager.GetGds<GDS_HeroLevelUpItems>()?.GetItemById(item);
}
