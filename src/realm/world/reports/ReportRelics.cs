/*
 * Tells what relics a party's heroes wear and what these give. Of looks the heroes up among the
 * player's own, puts the relics of all into one list through Relic, and adds each hero's set
 * bonuses under his id through Set. Both work from the relics as they are at the time of the call.
 */
namespace Highmarch.Realm;

/// <summary>What the heroes of an army wore when they fought.</summary>
internal static class ReportRelics
{
    /// <summary>
    /// Main skills up to this number are told as the table has them, higher ones as percentages.
    /// </summary>
    private const int PlainSkills = 3;
    /// <summary>
    /// Dividing by it turns a ratio into a percentage, 0.05 into 5; multiplying does the reverse.
    /// </summary>
    private const float Percent = 0.01f;

    /// <summary>Null when they wore nothing, or when nobody plays them.</summary>
    public static HashObject? Of(Turn turn, Party party)
    {
        if (turn.Player(party.Ruler) is not { } player) return null;
        var tables = turn.Realm.Tables;
        List<Hero> heroes = [.. party.Heroes.Select(id => Heroes.Find(tables, player, id)).OfType<Hero>().Where(hero => hero.Relics.Count > 0)];
        return heroes.Count == 0 ? null : Tree.Of(
            ("relic", Tree.List(heroes.SelectMany(hero => hero.Relics).Select(relic => Relic(tables, relic)))),
            ("relicSet", Tree.Of([.. heroes.Select(hero => (Text(hero.Id), (object?)Set(hero)))])));
    }

    private static HashObject Relic(Tables tables, HashObject relic)
    {
        var (kind, level, main) = (relic.Int("relicTypeId"), relic.Int("level"), relic.Int("mainSkill"));
        var value = tables.Get<GDS_RelicUpgrade>().getMainSkillValue(kind, level, main);
        var told = Tree.Of(
            ("userHeroId", relic.Long("userHeroId")), ("relicId", relic.Int("relicId")), ("relicTypeId", kind), ("tier", relic.Int("tier")), ("level", level), ("mainSkill", main),
            ("mainSkillInfo", (int)MathF.Round(main > PlainSkills ? value / Percent : value)));
        var skills = tables.Get<GDS_RelicSkill>();
        // Places count from 1, and one whose skill isn't in the table gets no entry.
        for (var place = 1; place <= RelicStore.Skills; place++)
            if (skills.GetItemById(relic.Int(RelicStore.Skill(place))) is { } skill)
                told[RelicStore.Skill(place) + "Info"] = Tree.Of(("desc", skill.DESC),
                    ("val", (int)MathF.Round(skills.getDeputySkillValue(skill.SKILL_ID, relic.Int(RelicStore.SkillLevel(place))) / Percent)));
        return told;
    }

    /// <summary>What a report tells of the sets that a hero's relics form. The bonus for two is told as a ratio.</summary>
    private static HashObject Set(Hero hero)
    {
        var set = hero.RelicSet;
        var two = Value(set.OneSetValue * Percent);
        // The second pair's bonus is taken out of its own "a0", so that it stands beside the first
        // under its set's id.
        if (set.setType == RelicSetType.Two_Two_Effect) two["s" + Text(set.TwoSetId)] = Value(set.TwoSetValue * Percent)["a0"];
        // The bonus for four is told unscaled, and is 0 for other kinds of sets.
        return Tree.Of(("two", two), ("four", Value(set.setType == RelicSetType.One_Foue_Effect ? set.TwoSetValue : 0)));

        static HashObject Value(float value) => Tree.Of(("a0", Tree.Of(("value", value))));
    }
}
