namespace Highmarch.Rules;

/// <summary>What shortens training beside the city's buildings: ratios, and a VIP level's percents.</summary>
public readonly record struct TrainBonus(float Knight, float Research, float Technology, float Hero, float League, int Vip);
