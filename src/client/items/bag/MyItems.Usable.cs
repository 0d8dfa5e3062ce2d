namespace Highmarch.Client;

// What can be used or bought from a list, alone or many at once.
public sealed partial class MyItems
{
    /// <summary>A range of ids, and whether many of them can be used or bought at once.</summary>
    public sealed record BatchUseConfig(int startindex, int endindex, int useflag, int purchaseflag);

    private static readonly int[] unusableItemIds = [9, 361, 362, 363, 401, 402, 1202, 1203, 1204, 1205, 2201];
    private static readonly IntIntervalUnion neverUsable = new(
    [
        new(600, 600), new(2201, 2210), new(2305, 2350), new(4000, 4018), new(4028, 4050), new(4201, 4215), new(4600, 4700), new(5001, 5004), new(5101, 5104),
    ]);

    private BatchUseConfig[]? m_batchitem;

    /// <summary>Reads which items can be used many at a time. When nothing is told, what is known stays.</summary>
    public void SetBatchConfig(HashObject seed)
    {
        if (seed["batchitem"] is not { } ranges) return;
        m_batchitem = [.. _Global.GetObjectValues(ranges).Select(range => new BatchUseConfig(
            _Global.INT32(range["startindex"]), _Global.INT32(range["endindex"]), _Global.INT32(range["useflag"]), _Global.INT32(range["purchaseflag"])))];
    }

    public bool IsCanBatchUse(int itemId) => BatchOf(itemId)?.useflag is not (null or 0);
    public bool IsCanBatchBuy(int itemId) => BatchOf(itemId)?.purchaseflag is not (null or 0);

    private BatchUseConfig? BatchOf(int itemId) => Array.Find(m_batchitem ?? [], range => range.startindex <= itemId && itemId <= range.endindex);

    public static bool IsResourceBoostId(int itemId) => ItemActions.IsResourceBoost(itemId);
    public static bool IsVipItem(int itemId) => ItemActions.IsRank(itemId);

    /// <summary>Whether the item would do anything in the current city now. If not, the player has been told why.</summary>
    public static bool IsOfUse(int itemId)
    {
        if (WhyNoUse(itemId, "city" + Text(GameMain.Instance.getCurCityId())) is not { } why) return true;
        ErrorMgr.Instance.PushError("", why);
        return false;
    }

    /// <summary>Why the item would do nothing now, in the words of the realm's refusal; null when it would.</summary>
    /// <param name="city">The key of the city in which it is used; without it in any of his cities.</param>
    public static string? WhyNoUse(int itemId, string? city = null) =>
        UseRules.WhyNot(Seed, itemId, GameMain.unixtime, GameMain.GdsManager.GetGds<GDS_BuffItem>(), city) is > 0 and var code
            ? Datas.getArString("Error.err_" + Text(code)) : null;

    /// <summary>Whether the item can't be used from the bag: it is used elsewhere, or not at all.</summary>
    public bool infilterUnuseItems(int itemId) => unusableItemIds.Contains(itemId) || neverUsable.Contains(itemId) || unusableItemRanges.Contains(itemId);

    public bool priv_isItemCanUse(int itemId, int category)
    {
        if (infilterUnuseItems(itemId) || itemId is > Constant.ItemId.STAKE_BEGIN_ID and < Constant.ItemId.STAKE_END_ID) return false;
        if ((Category)category is Category.Speed or Category.Piece or Category.Exchange or Category.UnknowItem) return false;
        return !IsVipItem(itemId) || GameMain.Instance.IsVipOpened();
    }
}
