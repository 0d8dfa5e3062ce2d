namespace Highmarch.Realm;

/// <summary>What one army has done to the beast, and where it came from.</summary>
internal readonly record struct Blow(long At, int Ruler, int X, int Y, long Damage);
