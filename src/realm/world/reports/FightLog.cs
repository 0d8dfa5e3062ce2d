/*
 * Builds the log of a battle for one reader of its report. The rounds are worked out once, when
 * the object is made, and For puts them into each log beside data on the battle and its two sides.
 * AddSide counts the troops of a whole side but takes the heroes from the fighter at its head.
 */
namespace Highmarch.Realm;

/// <summary>A fight told round by round.</summary>
internal sealed class FightLog(Turn turn, Spot target, Battle battle)
{
    /// <summary>How clients know a skill that heals: no other is used in a fight.</summary>
    private const int Rescue = 40008;

    /// <summary>
    /// Rounds is static because a field initializer can't call a method of the instance.
    /// </summary>
    private readonly HashObject rounds = Rounds(turn, battle);

    public HashObject For(HashObject report, Fighter? came, Fighter? stood)
    {
        var log = Tree.Of(
            ("marchType", report["marchType"]), ("ava", 0), ("winner", battle.Won ? 1 : 0), ("s0TileType", report["side0TileType"]), ("s0TileLevel", report["side0TileLevel"]),
            ("tileKind", target.Mark), ("s0LevelName", report["side0LevelName"]), ("roundLog", rounds));
        AddSide(log, "s1", came, came?.Party.Ruler ?? 0, battle.Attackers);
        // If nobody stood there, the side still bears the name of the target's ruler.
        AddSide(log, "s0", stood, stood?.Party.Ruler ?? target.Ruler, battle.Defenders);
        return log;
    }

    private void AddSide(HashObject log, string side, Fighter? leader, int id, IReadOnlyList<Fighter> all)
    {
        var ruler = Rulers.Find(turn, id);
        log.Complete(Tree.Of(
            (side + "PlayerName", ruler?.Name ?? ""), (side + "Title", ruler == null ? "" : "Ruler of level " + Text(ruler.Level)),
            (side + "AllianceName", Bands.Name(turn, ruler?.Band ?? 0)),
            (side + "Unit", all.Sum(fighter => fighter.Troops.Values.Sum(fate => fate.Fought))),
            (side + "UnitRemain", all.Sum(fighter => fighter.Troops.Values.Sum(fate => fate.Survived))), (side + "HeroTroops", new HashObject())));
        if (leader == null) return;
        // Unit adds up the whole side, total just its leader: with 400 and 133 men they are 533
        // and 400.
        var led = leader.Troops.Values.Sum(fate => fate.Fought);
        foreach (var hero in leader.Party.Heroes) log.Set(Tree.Of(("ID", ReportLeaders.TypeOf(hero)), ("total", led)), side + "HeroTroops", Text(hero));
    }

    /// <summary>Each round has the attackers' turn, "1", even if they fell nobody: without it the defenders' isn't shown.</summary>
    private static HashObject Rounds(Turn turn, Battle battle)
    {
        // A skill is told in the attackers' part if its hero came with one of them; the others
        // fall to the defenders.
        var attackers = battle.Attackers.SelectMany(fighter => fighter.Party.Heroes).ToHashSet();
        var told = new HashObject();
        for (var i = 0; i < battle.Rounds.Count; i++)
        {
            var round = battle.Rounds[i];
            told[Text(i + 1)] = Tree.Of(
                ("1", Part(round.ByAttackers, round.Skills.Where(skill => attackers.Contains(skill.Hero)))),
                ("0", Part(round.ByDefenders, round.Skills.Where(skill => !attackers.Contains(skill.Hero)))));
        }
        return told;

        HashObject Part(long felled, IEnumerable<(long Hero, int Skill, long Value)> skills)
        {
            var part = Tree.Of(("kill", felled), ("isCrit", 0), ("crit", 0), ("critDMG", 0));
            // Heroes of one type share an entry, which then lists the skills of them all. In a
            // part without skills, hero isn't set.
            foreach (var hero in skills.GroupBy(skill => ReportLeaders.TypeOf(skill.Hero)))
                part.Set(Tree.List(hero.Select(skill => Tree.Of(
                    ("skillId", skill.Skill), ("value", skill.Value), ("type", Rescue)))), "hero", Text(hero.Key));
            return part;
        }
    }
}
