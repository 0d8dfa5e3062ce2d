using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>What the ruler's studies and knights do for a city, in the terms of the rules that client and realm share.</summary>
/// <remarks>Heroes, technologies and the ranks of patrons are not reckoned here yet.</remarks>
internal static class Bonuses
{
    private const int Cranes = 16;

    public static ProductionBonus OfProduction(City city, int resource) => new(0, 0, Study(city, resource), 0);

    public static BuildBonus OfBuilding(City city) =>
        new(0, BuildRules.Politics(city.Player.Seed, city.Key), Study(city, Cranes), 0, 0, 0, 0);

    private static float Study(City city, int line) =>
        ResearchRules.Bonus(line, city.Player.Seed.Int("tech", "tch" + line.ToString(CultureInfo.InvariantCulture)));
}
