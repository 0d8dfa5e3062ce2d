namespace Highmarch.Rules;

/// <summary>What troops ("u") and wall defences ("f") take. Client and realm reckon with the same functions.</summary>
public static partial class TroopRules
{
    private const int Percent = 100, Parts = 10_000;

    /// <summary>The resources that training takes, beside people.</summary>
    public static readonly IReadOnlyList<int> Resources = [0, 1, 2, 3, 4, Constant.ResourceType.ROZIRI];

    /// <summary>What the table asks of a resource for one of them, 0 when it does not know them.</summary>
    public static int PlainCost(GDS_Troop? table, int id, int resource) =>
        resource == Constant.ResourceType.ROZIRI ? Math.Max(0, table?.GetItemById(id)?.Roziri ?? 0) : table?.GetTrainCostResource("", id, resource) ?? 0;

    /// <summary>What one of them costs of a resource: the sale's share, then less by the technology's ratio, each rounded up.</summary>
    public static long Cost(GDS_Troop? table, HashObject seed, int id, int resource, float reduction) =>
        Reduced(Share(PlainCost(table, id, resource), ResourceSale(seed, id, resource)), reduction);

    /// <summary>What one of them costs when the greatest possible order is reckoned: with a sale that leaves no whole number it may be 1 more.</summary>
    public static long CautiousCost(GDS_Troop? table, HashObject seed, int id, int resource, float reduction) =>
        CeilingOf(CautiousShare(PlainCost(table, id, resource), ResourceSale(seed, id, resource)) * (Parts / Percent), Parts + InParts(reduction));

    /// <summary>What one defence costs of a resource when the greatest possible order is reckoned. Halves go to the even number.</summary>
    public static long CautiousDefenceCost(GDS_Troop? table, HashObject seed, int id, int resource) =>
        (long)Math.Round(CautiousShare(PlainCost(table, id, resource), ResourceSale(seed, id, resource)) / (decimal)Percent, MidpointRounding.ToEven);

    /// <summary>A sale's share in hundredths, one whole more when it is no whole number.</summary>
    private static long CautiousShare(long amount, int? percent)
    {
        var share = amount * (percent ?? Percent);
        return share + (share % Percent != 0 ? Percent : 0);
    }

    /// <summary>The troops, or for a defence the defences, that one of them uses up.</summary>
    public static IEnumerable<(int Id, long Count)> Troops(GDS_Troop? table, HashObject seed, int id)
    {
        var sale = TroopSale(seed, id);
        foreach (var need in table?.GetResourceRequeire("", id).troopRequire ?? [])
            if (Share(need.troopCnt, sale) is > 0 and var count) yield return (need.troopId, count);
    }

    /// <summary>The items that one of them uses up. No sale lowers them.</summary>
    public static IEnumerable<(int Id, int Count)> Items(GDS_Troop? table, int id)
    {
        foreach (var need in table?.GetResourceRequeire("", id).itemRequire ?? [])
            if (need.itemCnt > 0) yield return (need.itemId, need.itemCnt);
    }

    /// <summary>What a cancelled order gives back of a resource that cost so much.</summary>
    public static long Refund(long cost) => cost / 2;

    /// <summary>The troops that a cancelled order of so many gives back. They are told by what the table asks, without a sale.</summary>
    public static IEnumerable<(int Id, long Count)> TroopRefund(GDS_Troop? table, HashObject seed, int id, long ordered)
    {
        var (some, all) = RefundRate(seed);
        if (all <= 0 || all < some) yield break;
        foreach (var need in table?.GetResourceRequeire("", id).troopRequire ?? [])
            if (ordered * some * need.troopCnt / all is > 0 and var count) yield return (need.troopId, count);
    }

    /// <summary>"3:4" stands for three of four; what is not two numbers is one of two.</summary>
    public static (int Some, int All) RefundRate(HashObject seed) =>
        _Global.GetString(seed["trianRefundTroopRate"]).Split(':') is [var some, var all] && int.TryParse(some, out var of) && int.TryParse(all, out var whole)
            ? (of, whole) : (1, 2);

    /// <summary>The percent to pay of a resource in a sale, none without one.</summary>
    public static int? ResourceSale(HashObject seed, int id, int resource) => Number(Sale(seed, id)?.At("c", "a" + Text(resource)));

    /// <summary>The percent to give of the troops that are used up.</summary>
    public static int? TroopSale(HashObject seed, int id) => Number(Sale(seed, id)?["u"]);

    /// <summary>A sale's share of an amount, rounded up.</summary>
    public static long Share(long amount, int? percent) => percent is { } share ? CeilingOf(amount * share, Percent) : amount;

    /// <summary>Five sixths of an amount at a ratio of 0.2, rounded up.</summary>
    public static long Reduced(long amount, float ratio) => CeilingOf(amount * Parts, Parts + InParts(ratio));

    private static HashObject? Sale(HashObject seed, int id) =>
        IsDefence(id) ? seed.At("gdsAdjustment", "troop", "fort", "f" + Text(id)) : seed.At("gdsAdjustment", "troop", "unit", "u" + Text(id));

    public static bool IsDefence(int id) => id >= GDS_Troop.MAX_UNIT;

    // Ratios of technologies are whole numbers of ten-thousandths; with single precision 115 / 1.15 could count as 101.
    private static long InParts(float ratio) => (long)MathF.Round(ratio * Parts);
    private static long CeilingOf(long amount, long by) => by <= 0 ? 0 : amount / by + (amount % by > 0 ? 1 : 0);
    private static int? Number(HashObject? told) => told == null ? null : _Global.INT32(told);
    private static int Capped(double number) => (int)Math.Clamp(number, 0, int.MaxValue);
}
