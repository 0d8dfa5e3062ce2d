namespace Highmarch.Realm;

/// <summary>What the flames of awakened heroes give the army that they lead: ratios, and so many more troops.</summary>
internal readonly record struct FlameHelp(double Attack, double Life, double Load, double Speed, double FoesAttack, double FoesLife, long Room)
{
    private const double Whole = 10000;

    public static FlameHelp Of(Tables tables, Player player, IEnumerable<long> heroes)
    {
        var help = default(FlameHelp);
        foreach (var id in heroes)
            if (Heroes.Find(tables, player, id) is { IsAwake: true } hero) help += Of(hero);
        return help;
    }

    /// <summary>A hero who leads an army, if he is awakened and a player sent him; else null.</summary>
    public static Hero? Awakened(Turn turn, Party party, long id) =>
        turn.Player(party.Ruler) is { } player && Heroes.Find(turn.Realm.Tables, player, id) is { IsAwake: true } hero ? hero : null;

    public Contender Strengthen(Contender army) =>
        army with { Attack = army.Attack + Attack, Life = army.Life + Life, FoesAttack = army.FoesAttack + FoesAttack, FoesLife = army.FoesLife + FoesLife };

    /// <summary>What a hero's flame does in a fight. His critical strikes, which hurt more, make all strikes stronger on the average.</summary>
    private static FlameHelp Of(Hero hero)
    {
        var flame = hero.Flame;
        return new(
            flame.Total(FlameBuff.Attack) + hero.Crit / Whole * (hero.CritDamage / Whole),
            flame.Total(FlameBuff.Life), flame.Total(FlameBuff.Load), flame.Total(FlameBuff.Speed),
            flame.Total(FlameBuff.EnemyAttack), flame.Total(FlameBuff.EnemyLife), (long)flame.Total(FlameBuff.TroopLimit));
    }

    public static FlameHelp operator +(FlameHelp a, FlameHelp b) =>
        new(a.Attack + b.Attack, a.Life + b.Life, a.Load + b.Load, a.Speed + b.Speed, a.FoesAttack + b.FoesAttack, a.FoesLife + b.FoesLife, a.Room + b.Room);
}
