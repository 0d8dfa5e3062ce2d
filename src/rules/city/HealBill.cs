namespace Highmarch.Rules;

/// <summary>What healing takes. Add each kind of wounded, then read the costs and the time; one bill can be started anew.</summary>
public sealed class HealBill
{
    private readonly long[] costs = new long[Constant.ResourceType.ROZIRI + 1];
    private float reduction;
    private long time;

    /// <summary>The wounded on the bill.</summary>
    public long Count { get; private set; }

    /// <summary>An empty bill. The reduction is a ratio: at 0.25 four fifths of each cost are left.</summary>
    public HealBill Start(float reduction)
    {
        Array.Clear(costs);
        (this.reduction, time, Count) = (reduction, 0, 0);
        return this;
    }

    /// <summary>Troops that the table does not know cost nothing and take no time.</summary>
    public void Add(DataTable.Troop? troop, long count)
    {
        if (count <= 0) return;
        Count += count;
        if (troop == null) return;
        time += troop.CURE_TIME * count;
        Add(0, troop.CURE_GOLD, count);
        Add(1, troop.CURE_FOOD, count);
        Add(2, troop.CURE_WOOD, count);
        Add(3, troop.CURE_STONE, count);
        Add(4, troop.CURE_IRON, count);
        Add(Constant.ResourceType.ROZIRI, troop.CURE_ROZIRI, count);
    }

    /// <summary>How much of a resource the healing takes.</summary>
    public long this[int resource] => costs[resource];

    /// <summary>How long it takes. The factor is that of <see cref="HealRules.TimeFactor"/>, the speed a ratio.</summary>
    public int Seconds(float factor, float speed) =>
        Count == 0 ? 0 : (int)Math.Min(int.MaxValue, (double)MathF.Ceiling(time * factor / (1 + speed)));

    // Parts are rounded for one soldier, so that the price of two is twice the price of one.
    private void Add(int resource, int cost, long count) => costs[resource] += (long)MathF.Ceiling(cost / (1 + reduction)) * count;
}
