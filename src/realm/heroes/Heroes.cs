using System.Globalization;

namespace Highmarch.Realm;

/// <summary>The heroes of a ruler. His own state keeps them: clients ask for them apart.</summary>
internal static class Heroes
{
    private const string Kept = "heroes";

    public static IReadOnlyList<KeyValuePair<string, HashObject>> Records(Player player) => player.Own.Children(Kept);

    public static IEnumerable<Hero> All(Tables tables, Player player) =>
        Records(player).Select(record => Find(tables, player, Number(record.Key))).OfType<Hero>();

    /// <summary>Null also for one whom the tables don't know: he waits in his record until they do again.</summary>
    public static Hero? Find(Tables tables, Player player, long id) =>
        player.Own.At(Kept, Text(id)) is { } record && tables.Get<GDS_HeroBasic>().GetItemById(record.Int("type")) != null ? new(tables, player, id, record) : null;

    public static IEnumerable<Hero> In(Tables tables, Player player, int city) =>
        Records(player)
            .Where(record => record.Value.Int("city") == city)
            .OrderBy(record => record.Value.Int("place"))
            .Select(record => Find(tables, player, Number(record.Key)))
            .OfType<Hero>();

    public static bool Knows(Player player, int type) => player.Own.At(Kept, Text(IdOf(player, type))) != null;

    /// <summary>Nobody has a hero twice. A stranger is still to be won with gifts.</summary>
    public static Hero Add(Tables tables, Player player, int type, bool isStranger = false)
    {
        var id = IdOf(player, type);
        player.Own.Set(Tree.Of(("type", type), ("level", 1), ("stranger", isStranger ? 1 : 0)), Kept, Text(id));
        return Find(tables, player, id)!;
    }

    /// <summary>What the skills of all who live in the city add: a ratio. They help also while they march or sleep.</summary>
    public static float Ratio(Tables tables, City city, HeroSkillAffectedProperty property) => Ratio(In(tables, city.Player, city.Id), property);

    /// <summary>What the skills of the heroes with these ids add: a ratio.</summary>
    public static float Ratio(Tables tables, Player player, IEnumerable<long> heroes, HeroSkillAffectedProperty property) =>
        Ratio(heroes.Select(id => Find(tables, player, id)).OfType<Hero>(), property);

    /// <summary>What the skills of these heroes add: a ratio.</summary>
    public static float Ratio(IEnumerable<Hero> heroes, HeroSkillAffectedProperty property)
    {
        var effect = HeroRules.EffectOf(property);
        return heroes.Sum(hero =>
            hero.Skills.Concat(hero.Fates).Where(skill => skill.IsActive && skill.Row.EFFECT == effect).Sum(skill => skill.Value)
            + hero.Dressed(effect));
    }

    private static long IdOf(Player player, int type) => player.Id * 1000L + type;
    private static long Number(string key) => long.Parse(key, CultureInfo.InvariantCulture);
}
