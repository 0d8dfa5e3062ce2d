using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm;

/// <summary>
/// What made an army strong, as a report tells it: in percent, load and room in figures, <see cref="Nothing"/> for what doesn't count there.
/// How it fought is what the fight reckoned with; heroes and gear are told in a place of their own.
/// </summary>
internal readonly record struct ReportBoosts(long Attack, long Life, long FoesAttack, long FoesLife, long Speed, long Load, long Room)
{
    private const int Nothing = -1;
    public static readonly ReportBoosts None = new(Nothing, Nothing, Nothing, Nothing, Nothing, Nothing, Nothing);

    public static ReportBoosts Of(Turn turn, int marchType, Spot target, Fighter fighter)
    {
        var (table, army) = (turn.Realm.Tables.Get<GDS_Troop>(), fighter.Strength);
        var (speed, load, room) = army.AwayFromHome is { } there ? (Percent(there.Faster), Nothing, there.Room) : March(turn, marchType, target, fighter.Party);
        return new(
            Percent(army.Attack - army.ByHeroes.Attack + OfClasses(kind => kind.ATTACK, more => more.Attack)),
            Percent(army.Life - army.ByHeroes.Life + OfClasses(kind => kind.LIFE, more => more.Life)),
            Foes(army.FoesAttack - army.ByHeroes.FoesAttack), Foes(army.FoesLife - army.ByHeroes.FoesLife), speed, load, room);

        static long Foes(double ratio) => Percent(ratio) is > 0 and var weaker ? weaker : Nothing;

        // What helps one class of troops helps the army by as much as that class is of it.
        double OfClasses(Func<DataTable.Troop, int> strength, Func<(double Attack, double Life), double> more)
        {
            var (all, sum) = (0.0, 0.0);
            foreach (var (id, count) in army.Party.Troops)
            {
                if (table.GetItemById(id) is not { } kind) continue;
                all += count * (double)strength(kind);
                sum += count * (double)strength(kind) * more(army.Classes.GetValueOrDefault(kind.Type));
            }
            return all > 0 ? sum / all : 0;
        }
    }

    /// <summary>What its city, and the items that it took along, have done for a march.</summary>
    private static (long Speed, long Load, long Room) March(Turn turn, int marchType, Spot target, Party party)
    {
        var (tables, city) = (turn.Realm.Tables, new City(turn.Player(party.Ruler)!, party.City));
        var (bonuses, items) = (new Bonuses(tables, city, turn.Now), Outgoing.Find(turn, party.March)?.Items.ToList() ?? []);
        var faster = 1 + bonuses.OfArmies.Speed / 100.0;
        if (target.Boss > 0) faster = Math.Pow(faster, WorldBossHost.SpeedPower);
        // A song makes all that is fast already faster. The old road has its own times, whoever walks there.
        faster = Campaign.Is(marchType) ? 1 + bonuses.Boost(BuffTarget.UnitSpeed, Bonuses.AllTroops).Percentage : faster * (1 + items.Sum(item => item.Speed));
        return (
            Percent(faster - 1),
            party.Troops.Sum(troop => troop.Value * (tables.Get<GDS_Troop>().GetItemById(troop.Key)?.LOAD ?? 0)) * bonuses.OfArmies.Load / 100,
            bonuses.MarchRoom - bonuses.BuildingEffect(Constant.Building.RALLY_SPOT, Constant.BuildingEffectType.EFFECT_TYPE_MARCH_TROOP_LIMIT)
                + items.Sum(item => (long)item.Room));
    }

    private static long Percent(double ratio) => (long)Math.Round(100 * ratio);
}
