namespace Highmarch.Rules;

/// <summary>What a blow of the hammer costs. Client and realm reckon alike.</summary>
public static class ForgeRules
{
    /// <summary>A thing that a blow takes: how many there are, how many it needs, and what one costs in gems, 0 when it can't be bought.</summary>
    public readonly record struct Need(long Owned, long Needed, int Price)
    {
        public long Missing => Math.Max(0, Needed - Owned);
        /// <summary>How many of the item the forge takes out of the bag.</summary>
        public long Taken => Math.Min(Owned, Needed);
    }

    /// <summary>The gems for what is missing, each part rounded; null when it can't be bought.</summary>
    public static long? Gems(Need hammer, Need material, float hammerRate, float materialRate) =>
        Of(hammer, hammerRate) + Of(material, materialRate);

    /// <summary>The stars that wake while a piece learns, from 1: one for each of its skills.</summary>
    /// <param name="levels">What it must have learned for each star, after nothing at first.</param>
    public static IEnumerable<int> Waking(IReadOnlyList<int> levels, int from, int to, Func<int, bool> hasSkill) =>
        Enumerable.Range(1, Math.Max(0, levels.Count - 1)).Where(star => levels[star] > from && levels[star] <= to && hasSkill(star));

    private static long? Of(Need need, float rate) =>
        need.Missing == 0 ? 0 : need.Price <= 0 ? null : (long)(rate * (need.Price * need.Missing) + 0.5f);
}
