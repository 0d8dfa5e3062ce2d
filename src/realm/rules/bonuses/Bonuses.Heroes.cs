namespace Highmarch.Realm;

/// <summary>What the heroes in the city's halls add, as ratios. They have nothing to do yet.</summary>
internal readonly partial struct Bonuses
{
    private static float HeroProduction(int resource) => 0;
    private static float HeroBuilding => 0;
    private static float HeroTraining => 0;
}
