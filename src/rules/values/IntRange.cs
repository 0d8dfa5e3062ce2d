/*
 * Refuses reversed bounds when built and keeps them fixed, so that IntIntervalUnion can order
 * ranges and search them by halves.
 */
namespace Highmarch.Rules;

/// <summary>All whole numbers from one to another, both included.</summary>
public readonly struct IntRange
{
    private readonly int minValue, maxValue;

    public IntRange(int minValue, int maxValue)
    {
        // Equal bounds pass: 5 to 5 holds just 5. A default IntRange skips this check and holds
        // just 0.
        if (maxValue < minValue) throw new ArgumentException("minValue should be <= maxValue");
        this.minValue = minValue;
        this.maxValue = maxValue;
    }

    public int MinValue => minValue;
    public int MaxValue => maxValue;

    public bool Contains(int value) => minValue <= value && value <= maxValue;

    public override string ToString() => $"IntRange: [{minValue}, {maxValue}]";
}
