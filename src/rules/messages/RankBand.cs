namespace Highmarch.Rules;

/// <summary>Ranks that earn the same, and what that is: item and count, in the order in which they were told.</summary>
public sealed record RankBand(int Min, int Max, IReadOnlyDictionary<int, int> Items)
{
    /// <summary>The bands, in the order in which they were told. A band's last rank is that of its first reward.</summary>
    public static List<RankBand> Of(IEnumerable<IRankReward> rewards) =>
        rewards.GroupBy(reward => reward.min).Select(band => new RankBand(band.Key, band.First().max, Sum(band))).ToList();

    /// <summary>What one rank earns.</summary>
    public static IReadOnlyDictionary<int, int> At(int rank, IEnumerable<IRankReward> rewards) =>
        Sum(rewards.Where(reward => reward.min <= rank && rank <= reward.max));

    private static OrderedDictionary<int, int> Sum(IEnumerable<IRankReward> rewards)
    {
        var items = new OrderedDictionary<int, int>();
        foreach (var reward in rewards) items[reward.itemId] = items.GetValueOrDefault(reward.itemId) + reward.num;
        return items;
    }
}
