namespace Highmarch.Rules;

/// <summary>The witch's game, as both sides know it.</summary>
public static class WizardRules
{
    public const int Boxes = 9;

    /// <summary>From this level on a ruler can play the advanced game.</summary>
    public const int AdvancedLevel = 10;

    /// <summary>What "hasAdvanced" says while the first advanced game, a cheaper one, has not been played.</summary>
    public const int Unplayed = 2;
}
