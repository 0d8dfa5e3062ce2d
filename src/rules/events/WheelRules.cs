namespace Highmarch.Rules;

/// <summary>What rolls of the wheel of fortune cost.</summary>
public static class WheelRules
{
    /// <summary>The key: it goes into a lock of the great box, never into the bag.</summary>
    public const int Key = Constant.ItemId.WHEELGAME_KEY;
    public const int Batch = 9;

    /// <summary>Nine rolls at once: the tokens that are there pay first, and gems for each one that is missing.</summary>
    public static long NineForGems(int gems, int tokens, long owned) =>
        tokens == 0 ? (long)Batch * gems : gems / tokens * Math.Max(0, (long)Batch * tokens - owned);
}
