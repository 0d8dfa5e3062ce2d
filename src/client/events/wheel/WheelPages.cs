namespace Highmarch.Client;

/// <summary>Opens the gifts and the ranking of a wheel, as far as it has them.</summary>
public sealed record WheelPages(int Wheel, bool HasGifts, bool HasRanking);
