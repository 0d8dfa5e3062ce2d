namespace Highmarch.Realm;

/// <summary>What the ruler's alliance adds, as ratios. Leagues bring nothing yet.</summary>
internal readonly partial struct Bonuses
{
    private static float LeagueTraining => 0;
}
