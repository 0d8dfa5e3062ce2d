namespace Highmarch.Client;

/// <summary>A march that gathers goods: what it has loaded, and what it leaves, at any second.</summary>
public sealed class GatheringCount(CollectResourcesInfo goods, HashObject march)
{
    /// <summary>Something that makes the march faster for a time.</summary>
    public sealed record Boost(long Begin, long End, double Speed);

    private readonly long begun = _Global.INT64(march["marchUnixTime"]), end = _Global.INT64(march["destinationUnixTime"]), load = _Global.INT64(march["marchLoad"]);

    public int Type => goods.resourcesType;
    public bool IsMine { get; init; }
    public bool IsFriend { get; init; }
    /// <summary>How much is gathered in a second.</summary>
    public double Speed { get; } = _Global.DOULBE64(march["roziriCollectSpeed"]);
    public double HeroSpeed { get; } = _Global.DOULBE64(march["heroRoziriSpeed"]) / 3600;

    private List<Boost> Boosts { get; } = [.. (march["roziriBuffInfo"] ?? new()).Select(one =>
        new Boost(_Global.INT64(one.Value["startTime"]), _Global.INT64(one.Value["endTime"]),
            _Global.DOULBE64(one.Value["bonus"]) * _Global.DOULBE64(march["roziriCollectSpeed"])))];

    public bool Runs(long now) => now >= begun && now <= end;

    /// <summary>The boost that runs now; null for none.</summary>
    public Boost? Running(long now) => Boosts.FindLast(boost => boost.Begin <= now && boost.End > now);

    /// <summary>What lies there still, and what is loaded of how much.</summary>
    public (long Left, long Loaded, long Capacity) At(long now)
    {
        var taken = (Speed + HeroSpeed) * (now - begun);
        // The boosts of others are not known.
        if (IsMine) taken += Boosts.Sum(boost => boost.Speed * Math.Max(0, Math.Min(boost.End, now) - Math.Max(boost.Begin, begun)));
        var left = Math.Max(0, (long)Math.Round(goods.resourcesCount - taken));
        var (loaded, capacity) = (goods.resourcesCount - left, Math.Min(load, goods.resourcesCount));
        return (left, IsMine ? Math.Min(loaded, capacity) : loaded, capacity);
    }
}
