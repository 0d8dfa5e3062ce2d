namespace Highmarch.Realm;

/// <summary>A fight in the mist. Finds help each class of troops in its own way, so every class stands in the field as an army of its own.</summary>
internal static class MistFight
{
    private const int Supply = 1, Riders = 2, Foot = 3, Archers = 4;

    public static Battle Fight(GDS_Troop table, Party army, MistBoosts finds, Party guards)
    {
        var battle = BattleRules.Fight(table, Classes(army, of => new(of.Attack, of.Life)), Classes(guards, of => new(-of.FoesAttack, -of.FoesLife)));
        return battle with { Attackers = [Together(army, battle.Attackers)], Defenders = [Together(guards, battle.Defenders)] };

        List<Contender> Classes(Party all, Func<MistBoost, (double Attack, double Life)> percents) =>
            [.. all.Troops.GroupBy(troop => table.GetItemById(troop.Key)?.Type ?? Supply).Select(kind =>
            {
                var (attack, life) = percents(kind.Key switch { Riders => finds.Riders, Foot => finds.Foot, Archers => finds.Archers, _ => default });
                return new Contender(all with { Troops = kind.ToDictionary() }, Math.Max(attack, -90) / 100, Math.Max(life, -90) / 100);
            })];
    }

    /// <summary>The guards of a point, which the table lists as "5_100;6_40": kinds of troops and their counts.</summary>
    public static Party Guards(DataTable.ExpeditionBattle? battle)
    {
        var troops = new Dictionary<int, long>();
        foreach (var kind in Cells.Pairs(battle?.UNIT, ';')) troops[Cells.Int(kind.Key)] = kind.Number;
        return new(0, 0, 0, 0, troops, 0, []);
    }

    private static Fighter Together(Party army, IReadOnlyList<Fighter> classes) => new(army,
        classes.SelectMany(kind => kind.Troops).ToDictionary(),
        [.. Enumerable.Range(0, classes.Max(kind => (int?)kind.Left.Count) ?? 0).Select(round => classes.Sum(kind => kind.Left[round]))]);
}
