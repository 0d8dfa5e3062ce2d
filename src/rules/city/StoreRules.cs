namespace Highmarch.Rules;

/// <summary>What storehouses keep from robbers. Client and realm reckon with the same function.</summary>
public static class StoreRules
{
    /// <param name="amount">What the storehouse's level tells. All that raises it are ratios.</param>
    /// <param name="more">By heroes and boosts.</param>
    public static long Safe(int amount, float study, float technology, float more, int vipPercent) =>
        (long)(amount * (technology + (study + 1 + more) + vipPercent * 0.01f));
}
