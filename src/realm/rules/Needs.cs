using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What must stand, be known or be reached before something can begin.</summary>
internal static class Needs
{
    /// <summary>Refuses what the city or its ruler is not ready for. Costs are not looked at: they are taken.</summary>
    /// <param name="needs">"r1_6" asks for a level of building 6, "r2_5" for one of study 5, "r14_1019" of a technology, "r11" of the ruler.</param>
    public static void Check(City city, HashObject? needs)
    {
        foreach (var (key, level) in needs.Children())
        {
            var (kind, id) = Split(key);
            Check(city, kind, id, level.Int());
        }
    }

    public static void Check(City city, int kind, int id, int level)
    {
        var have = kind switch
        {
            11 => city.Player.Level(),
            Shortage.Building => city.Level(id),
            2 => ResearchRules.Level(city.Player.Seed, id),
            14 => TechnologyRules.Level(city.Player.Seed, id),
            _ => int.MaxValue,
        };
        if (have < level) throw new Refusal(new Shortage(kind, id, level), "A requirement is not met.");
    }

    /// <summary>Refuses when so many people are not without work.</summary>
    public static void CheckPeople(City city, long people)
    {
        if (people > 0 && city.Stock(City.Population) < people)
            throw new Refusal(new Shortage(Shortage.Resource, City.Population, people), "There are not enough people.");
    }

    /// <summary>The kind and the id that a key names; some kinds have no id.</summary>
    private static (int Kind, int Id) Split(string key)
    {
        var parts = key[1..].Split('_');
        return (Number(parts[0]), parts.Length > 1 ? Number(parts[1]) : 0);
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
