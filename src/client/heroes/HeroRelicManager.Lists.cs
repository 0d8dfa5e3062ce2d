namespace Highmarch.Client;

// What the lists show. Locked relics come first, and the id decides between equals, so that rows never jump.
public sealed partial class HeroRelicManager
{
    public List<HeroRelicInfo> GetAllRelics() => Sorted(heroRelicList.Values, relic => 0, relic => 0);

    /// <summary>What a hero could put into that place, from 1.</summary>
    public List<HeroRelicInfo> GetEquipRelics(int slot) => ByLevel(heroRelicList.Values.Where(relic => !relic.IsWorn && relic.Limit == slot && relic.CanBeWorn));

    /// <summary>What the relic with this id may eat, best food first.</summary>
    public List<HeroRelicInfo> GetUpgradeRelicsNoSelf(int id) => [.. Food(heroRelicList, id).ThenByDescending(relic => relic.Level).ThenBy(relic => relic.RelicId)];

    /// <inheritdoc cref="GetUpgradeRelicsNoSelf"/>
    public List<HeroRelicInfo> GetOneClickUpgradeRelicsNoSelf(int id) => [.. Food(heroRelicOneClickUpgradesList, id).ThenBy(relic => relic.RelicId)];

    public List<HeroRelicInfo> GetLevelSortRelics() => ByLevel(heroRelicList.Values);

    /// <summary>The relics of a level, and the given one whatever its level is.</summary>
    public List<HeroRelicInfo> GetLevelSortRelics(int level, HeroRelicInfo? relicInfo) =>
        ByLevel(heroRelicList.Values.Where(relic => relic.Level == level || relic.RelicId == relicInfo?.RelicId));

    public List<HeroRelicInfo> GetTierSortRelics() => Sorted(heroRelicList.Values, relic => relic.Tier, relic => relic.Level);

    /// <summary>The relics of each tier from 1 up to the given one.</summary>
    public List<HeroRelicInfo[]> GetTierSortRelics(int tier)
    {
        var tiers = GetAllRelics().ToLookup(relic => relic.Tier);
        return [.. Enumerable.Range(1, tier).Select(each => tiers[each].ToArray())];
    }

    private static IOrderedEnumerable<HeroRelicInfo> Food(Dictionary<int, HeroRelicInfo> relics, int id) =>
        relics.Values.Where(relic => !relic.IsWorn && relic.Status == Free && relic.RelicId != id).OrderByDescending(relic => relic.Type).ThenBy(relic => relic.Tier);

    private static List<HeroRelicInfo> ByLevel(IEnumerable<HeroRelicInfo> relics) => Sorted(relics, relic => relic.Level, relic => relic.Tier);

    private static List<HeroRelicInfo> Sorted(IEnumerable<HeroRelicInfo> relics, Func<HeroRelicInfo, int> first, Func<HeroRelicInfo, int> second) =>
        [.. relics.OrderByDescending(relic => relic.Status).ThenByDescending(first).ThenByDescending(second).ThenByDescending(relic => relic.RelicId)];
}
