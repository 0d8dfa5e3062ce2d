namespace Highmarch.Realm;

/// <summary>What falls by luck, and not by place and time as <see cref="Chance"/> does. A realm may have dice of its own, which fall the same in each run.</summary>
internal static class Dice
{
    [ThreadStatic] private static Random? own;

    /// <summary>Those of the realm for which this thread works.</summary>
    public static Random Roll => own ?? Random.Shared;

    /// <summary>Each time a realm begins to work on this thread.</summary>
    public static void Take(Random? dice) => own = dice;
}
