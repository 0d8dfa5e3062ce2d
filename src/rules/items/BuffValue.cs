namespace Highmarch.Rules;

/// <summary>The sum of boosts: a ratio, a plain amount, and when the first of them ends.</summary>
public readonly record struct BuffValue(float Percentage, long Number, long Eta);
