namespace Highmarch.Rules;

/// <summary>What missing resources cost in gems.</summary>
public static class GemRules
{
    /// <summary>What scouts cost who are there at once, beside the gems for their way.</summary>
    public const int ScoutsAtOnce = 5;

    private const float Gems = 55, Units = 250_000;

    /// <summary>Parts of gems count; who pays rounds them up.</summary>
    public static float Price(long resources) => Math.Max(0, resources * Gems / Units);
}
