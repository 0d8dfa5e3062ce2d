namespace Highmarch.Client;

/// <summary>So many items of a kind.</summary>
public sealed class EventCenterGroupRewardItem(int id, int qty)
{
    public int Id { get; set; } = id;
    public int Qty { get; set; } = qty;
}

/// <summary>What some ranks earn, or a score: then both ends hold it.</summary>
public sealed class EventCenterGroupRewardsPerRank
{
    private readonly List<EventCenterGroupRewardItem> rewardList = [];

    public int FromRank { get; set; }
    public int ToRank { get; set; }
    public int Count => rewardList.Count;
    public EventCenterGroupRewardItem this[int index] => rewardList[index];
    public IReadOnlyList<EventCenterGroupRewardItem> Items => rewardList;

    public void AddRewardItem(EventCenterGroupRewardItem item) => rewardList.Add(item);

    public static EventCenterGroupRewardsPerRank CreateFromHashObject(HashObject tree) => Make(tree, "from", "to");
    /// <summary>Reads rewards for bands of scores, as the world boss has them.</summary>
    public static EventCenterGroupRewardsPerRank CreateFromSourceHashObject(HashObject tree) => Make(tree, "score", "score");

    private static EventCenterGroupRewardsPerRank Make(HashObject tree, string from, string to)
    {
        var band = new EventCenterGroupRewardsPerRank { FromRank = _Global.INT32(tree[from]), ToRank = _Global.INT32(tree[to]) };
        foreach (var item in EventCenterUtils.Elements(tree["list"])) band.AddRewardItem(new(_Global.INT32(item["id"]), _Global.INT32(item["qty"])));
        return band;
    }
}

/// <summary>All that an event's ranks or scores earn, in the order in which it was told.</summary>
public sealed class EventCenterGroupRewards
{
    private readonly List<EventCenterGroupRewardsPerRank> rewardPerRankList = [];

    public int Count => rewardPerRankList.Count;
    public EventCenterGroupRewardsPerRank this[int index] => rewardPerRankList[index];
    public IReadOnlyList<EventCenterGroupRewardsPerRank> Bands => rewardPerRankList;

    /// <summary>Sorts the bands of ranks by the first rank of each.</summary>
    public void Sort() => rewardPerRankList.Sort((one, other) => one.FromRank.CompareTo(other.FromRank));

    public static EventCenterGroupRewards CreateFromHashObject(HashObject? tree) => Make(tree, EventCenterGroupRewardsPerRank.CreateFromHashObject);
    public static EventCenterGroupRewards CreateFromSourceHashObject(HashObject? tree) => Make(tree, EventCenterGroupRewardsPerRank.CreateFromSourceHashObject);

    private static EventCenterGroupRewards Make(HashObject? tree, Func<HashObject, EventCenterGroupRewardsPerRank> band)
    {
        var all = new EventCenterGroupRewards();
        all.rewardPerRankList.AddRange(EventCenterUtils.Elements(tree).Select(band));
        return all;
    }
}
