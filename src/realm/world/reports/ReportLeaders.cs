/*
 * Builds the part of a report that tells of an army's heroes, and sums them up for each side.
 * Heroes makes one record for each leader out of the tables and the player's own state; Boosts
 * reads such records under "assignHero" and adds up their figures. What ties the two together is
 * the names of the parts, such as "levelInfo" and "ATTACK": a name changed in one must change in
 * the other.
 */
namespace Highmarch.Realm;

/// <summary>Heroes as they were when they led their army.</summary>
internal static class ReportLeaders
{
    /// <summary>The party's heroes by their ids.</summary>
    public static HashObject Heroes(Turn turn, Fighter fighter)
    {
        var tables = turn.Realm.Tables;
        // Over all kinds of troops, for the share that is left at the end: 2 survivors of 3 give
        // 66, as whole numbers drop the rest.
        var (fought, survived) = (fighter.Troops.Values.Sum(fate => fate.Fought), fighter.Troops.Values.Sum(fate => fate.Survived));
        var heroes = new HashObject();
        foreach (var id in fighter.Party.Heroes)
        {
            if (tables.Get<GDS_HeroBasic>().GetItemById(TypeOf(id)) is not { } hero) continue;
            var level = Math.Max(1, turn.Player(fighter.Party.Ruler)?.Own.Int("heroes", Text(id), "level") ?? 1);
            // This stands only for a hero who isn't found among the player's own; otherwise his
            // own strength replaces it below, level included.
            var strength = tables.Get<GDS_HeroLevel>().GetItemById(hero.ID, level);
            var awakened = FlameHelp.Awakened(turn, fighter.Party, id);
            var (attack, life, load) = (strength?.ATTACK ?? 0, strength?.LIFE ?? 0, strength?.TROOP_NUM ?? 0);
            // The full name is needed: within this class, Heroes alone means the method.
            var own = turn.Player(fighter.Party.Ruler) is { } player ? global::Highmarch.Realm.Heroes.Find(tables, player, id) : null;
            if (own != null) (level, attack, life, load) = own.Strength;
            heroes[Text(id)] = Tree.Of(
                ("NAME", hero.NAME), ("HEAD_ICON", hero.HEAD_ICON),
                ("HEADBACKGROUND_ICON", hero.HEADBACKGROUND_ICON), ("isAwake", awakened == null ? 0 : 1),
                ("inUseSkin", own?.Skin ?? 0),
                ("levelInfo", Tree.Of(("ATTACK", attack), ("LIFE", life), ("WISE", load), ("SPEED", Pace(own)), ("RENOWN_LEVEL", level))),
                ("flameInfo", Tree.Of(("ATTACK", Flame(FlameBuff.Attack)), ("LIFE", Flame(FlameBuff.Life)), ("SPEED", Flame(FlameBuff.Speed)))),
                ("critInfo", Tree.Of(("CRIT", awakened?.Crit ?? 0), ("CRITDMG", awakened?.CritDamage ?? 0))),
                ("skillInfo", own == null ? Skills(tables, hero.SKILL, level) : Names(Active(own.Skills))), ("fateInfo", Names(own == null ? [] : Active(own.Fates))),
                ("skinSkillInfo", Names((own?.Dresses ?? []).Select(dress => dress.SKIN_SKILL_STRING))),
                ("newDetail", Tree.Of(
                    ("totalMight", own?.Might ?? HeroRules.Might(new(level, attack, life, load))), ("remainMightPercentage", fought == 0 ? 0 : 100 * survived / fought))));

            int Pace(Hero? hero) => hero == null ? 0 : (int)Math.Round(100 * global::Highmarch.Realm.Heroes.Ratio([hero], HeroSkillAffectedProperty.Fast));
            int Flame(FlameBuff buff) => awakened == null ? 0 : (int)Math.Round(100 * awakened.Flame.Total(buff));
        }
        return heroes;
    }

    /// <summary>What the heroes of each side add up to.</summary>
    public static HashObject Boosts(HashObject sides)
    {
        var boosts = new HashObject();
        foreach (var (side, heroes) in sides)
        {
            long Sum(string part, string what) => heroes.Children("assignHero").Sum(hero => hero.Value.Long(part, what));
            // Level figures are summed before they become percents; flames and speed are whole
            // percents already and are added as they are. Crits add up, but of their damage only
            // the highest counts, 0 for a side without heroes.
            boosts[side] = Tree.Of(
                ("attack", MarchHeroes.Percent(Sum("levelInfo", "ATTACK")) + Sum("flameInfo", "ATTACK")),
                ("life", MarchHeroes.Percent(Sum("levelInfo", "LIFE")) + Sum("flameInfo", "LIFE")), ("speed", Sum("levelInfo", "SPEED") + Sum("flameInfo", "SPEED")),
                ("load", Sum("levelInfo", "WISE")),
                ("crit", Sum("critInfo", "CRIT")), ("critdmg", heroes.Children("assignHero").Select(hero => hero.Value.Long("critInfo", "CRITDMG")).DefaultIfEmpty().Max()));
        }
        return boosts;
    }

    /// <summary>
    /// The last three digits of the id: 12007 gives 7.
    /// </summary>
    public static int TypeOf(long hero) => (int)(hero % 1000);

    private static IEnumerable<string> Active(IEnumerable<Hero.Skill> skills) => skills.Where(skill => skill.IsActive).Select(skill => skill.Row.NAME);

    private static HashObject Names(IEnumerable<string> names) => Tree.List(names.Select(name => Tree.Of(("NAME", name))));

    /// <summary>
    /// The ids are joined by "_". Those without a row in the table drop out, as do skills that need
    /// a higher level than the hero has.
    /// </summary>
    private static HashObject Skills(Tables tables, string skills, int level) =>
        Names(skills.Split('_').Select(skill => tables.Get<GDS_HeroSkillFate>().GetItemById(_Global.INT32(skill)))
        .OfType<DataTable.HeroSkillFate>().Where(skill => skill.SKILL_RENOWN <= level).Select(skill => skill.NAME));
}
