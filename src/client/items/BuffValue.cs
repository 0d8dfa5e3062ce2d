namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The sum of boosts: a ratio and a plain amount.</summary>
public readonly record struct BuffValue(float Percentage, long Number, long Eta);
