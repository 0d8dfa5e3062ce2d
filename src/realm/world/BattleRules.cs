namespace Highmarch.Realm;

/// <summary>One army in a fight, with what makes it stronger than the table says.</summary>
/// <param name="Attack">A ratio: 0.1 for a tenth more.</param>
/// <param name="Beds">So many of its fallen can be nursed at home.</param>
/// <param name="FoesAttack">By what share the enemies strike weaker; <paramref name="FoesLife"/>: by what share they endure less.</param>
/// <param name="Gear">What its knight wears for each kind of troops, his own and the enemy's.</param>
public readonly record struct Contender(Party Party, double Attack = 0, double Life = 0, long Beds = 0, double FoesAttack = 0, double FoesLife = 0, GearSums? Gear = null)
{
    /// <summary>Heroes who bring fallen troops home.</summary>
    public IReadOnlyList<Rescuer> Rescuers { get; init; } = [];

    /// <summary>What a class of troops, as their table has it, has more than all others: ratios.</summary>
    public IReadOnlyDictionary<int, (double Attack, double Life)> Classes { get; init; } = new Dictionary<int, (double, double)>();
    /// <summary>By how much more of the fallen are wounded only: a ratio.</summary>
    public double Healing { get; init; }
    /// <summary>What of its strength its heroes bring: reports tell of them, and of gear, in a place of their own.</summary>
    public (double Attack, double Life, double FoesAttack, double FoesLife) ByHeroes { get; init; }
    /// <summary>By how much faster it marches, and how many more march with it, where that doesn't come from its city.</summary>
    public (double Faster, long Room)? AwayFromHome { get; init; }

    /// <summary>By how much troops of that kind strike harder.</summary>
    public double AttackOf(DataTable.Troop kind) => Attack + Classes.GetValueOrDefault(kind.Type).Attack + Worn(GearBonus.Attack, kind.ID);
    public double LifeOf(DataTable.Troop kind) => Life + Classes.GetValueOrDefault(kind.Type).Life + Worn(GearBonus.Life, kind.ID);
    /// <summary>By how much an enemy of that kind strikes weaker.</summary>
    public double FoesAttackOf(int kind) => FoesAttack + Worn(GearBonus.EnemyAttack, kind);
    public double FoesLifeOf(int kind) => FoesLife + Worn(GearBonus.EnemyLife, kind);

    private double Worn(GearBonus what, int kind) => Gear?[what, kind] ?? 0;
}

/// <summary>A hero who leads an army, and how many of each tier he alone could bring home.</summary>
public readonly record struct Rescuer(long Hero, int Skill, IReadOnlyList<int> Saves);

/// <summary>How armies fight: without luck, so that what a scout tells can be reckoned with.</summary>
public static class BattleRules
{
    private const int MostRounds = 30, Classes = 8, Riders = 2, Foot = 3, Artillery = 4;
    /// <summary>By how much a class strikes harder at the one that it is made for.</summary>
    private const double Edge = 1.5;
    /// <summary>How many rounds it takes to strike down an army of one's own strength.</summary>
    private const double Pace = 4;

    /// <summary>
    /// Both sides strike at once, round after round, until one has nobody left. All kinds of a class lose the same share.
    /// After thirty rounds the attackers give up; when both are gone, the defenders have held.
    /// </summary>
    /// <param name="most">So many rounds at most.</param>
    public static Battle Fight(GDS_Troop table, IReadOnlyList<Contender> attackers, IReadOnlyList<Contender> defenders, int most = MostRounds)
    {
        var (one, other) = (new Side(table, attackers, defenders), new Side(table, defenders, attackers));
        var rounds = new List<Round>();
        while (one.Standing > 0 && other.Standing > 0 && rounds.Count < most)
        {
            var (lost, felled) = (other.Blow(one), one.Blow(other));
            rounds.Add(new(other.Suffer(felled), one.Suffer(lost), []));
        }
        var (won, attacked, defended) = (one.Standing > 0 && other.Standing == 0, one.Result(), other.Result());
        if (rounds.Count > 0) rounds[^1] = rounds[^1] with { Skills = [.. one.Rescued, .. other.Rescued] };
        return new(attacked, defended, won, rounds);
    }

    private static bool Beats(int kind, int target) => (kind, target) is (Riders, Artillery) or (Artillery, Foot) or (Foot, Riders);

    private sealed class Side
    {
        private readonly record struct Kind(int Party, int Id, int Class, int Tier, long Count);

        private readonly IReadOnlyList<Contender> armies;
        private readonly List<Kind> kinds = [];
        private readonly List<long>[] left;
        /// <summary>By class: what all strike and stand with, and the share of them that is left.</summary>
        private readonly double[] strikes = new double[Classes], lives = new double[Classes], alive = [1, 1, 1, 1, 1, 1, 1, 1];

        public Side(GDS_Troop table, IReadOnlyList<Contender> armies, IReadOnlyList<Contender> foes)
        {
            this.armies = armies;
            left = [.. armies.Select(_ => new List<long>())];
            for (var i = 0; i < armies.Count; i++)
                foreach (var (id, count) in armies[i].Party.Troops)
                {
                    if (count <= 0 || table.GetItemById(id) is not { } row) continue;
                    var kind = Math.Clamp(row.Type, 0, Classes - 1);
                    kinds.Add(new(i, id, kind, row.TIER, count));
                    // Gear, relics and boosts together may take more than all: blows below nothing would raise the dead.
                    var weaker = Math.Min(1, foes.Select(foe => foe.FoesAttackOf(id)).DefaultIfEmpty().Max());
                    var frailer = Math.Min(1, foes.Select(foe => foe.FoesLifeOf(id)).DefaultIfEmpty().Max());
                    strikes[kind] += count * row.ATTACK * (1 + armies[i].AttackOf(row)) * (1 - weaker);
                    lives[kind] += count * row.LIFE * (1 + armies[i].LifeOf(row)) * (1 - frailer);
                    Standing += count;
                }
        }

        public long Standing { get; private set; }
        /// <summary>The heroes who brought fallen troops home, and how many.</summary>
        public List<(long Hero, int Skill, long Value)> Rescued { get; } = [];

        /// <summary>The share of each class that the enemy's blows fell.</summary>
        public double[] Blow(Side enemy)
        {
            double life = 0;
            for (var kind = 0; kind < Classes; kind++) life += enemy.lives[kind] * enemy.alive[kind];
            var shares = new double[Classes];
            for (var target = 0; target < Classes; target++)
            {
                double strength = 0;
                for (var kind = 0; kind < Classes; kind++) strength += strikes[kind] * alive[kind] * (Beats(kind, target) ? Edge : 1);
                shares[target] = life > 0 ? Math.Min(1, strength / Pace / life) : 1;
            }
            return shares;
        }

        /// <returns>How many have fallen.</returns>
        public long Suffer(double[] shares)
        {
            for (var kind = 0; kind < Classes; kind++) alive[kind] *= 1 - shares[kind];
            var before = Standing;
            Span<long> each = stackalloc long[armies.Count];
            foreach (var kind in kinds) each[kind.Party] += Left(kind);
            Standing = 0;
            for (var i = 0; i < each.Length; i++)
            {
                left[i].Add(each[i]);
                Standing += each[i];
            }
            return before - Standing;
        }

        public IReadOnlyList<Fighter> Result()
        {
            var fates = armies.Select(_ => new Dictionary<int, Fate>()).ToList();
            var beds = armies.Select(army => army.Beds).ToArray();
            var saved = Rescue();
            // Where there are too few beds, the best troops lie down first.
            foreach (var kind in kinds.OrderByDescending(kind => kind.Tier))
            {
                var survived = Left(kind) + saved.GetValueOrDefault(kind);
                var hurt = (long)((kind.Count - survived) * (1 + armies[kind.Party].Healing) / 2);
                var wounded = TroopRules.IsDefence(kind.Id) ? 0 : Math.Min(hurt, beds[kind.Party]);
                beds[kind.Party] -= wounded;
                fates[kind.Party][kind.Id] = new(kind.Count, survived, wounded);
            }
            return [.. armies.Select((army, i) => new Fighter(army.Party, fates[i], left[i]) { Strength = army })];
        }

        /// <summary>How many of the fallen the heroes bring home: the highest tiers first, and half of each kind at most.</summary>
        private Dictionary<Kind, long> Rescue()
        {
            var saved = new Dictionary<Kind, long>();
            for (var i = 0; i < armies.Count; i++)
                foreach (var (hero, skill, saves) in armies[i].Rescuers)
                {
                    var (strength, all) = (1.0, 0L);
                    foreach (var kind in kinds.Where(kind => kind.Party == i && !TroopRules.IsDefence(kind.Id)).OrderByDescending(kind => kind.Tier))
                    {
                        if (kind.Tier < 1 || kind.Tier > saves.Count || saves[kind.Tier - 1] is not (> 0 and var most)) continue;
                        var count = Math.Min((kind.Count - Left(kind)) / 2 - saved.GetValueOrDefault(kind), (long)(most * strength));
                        if (count <= 0) continue;
                        saved[kind] = saved.GetValueOrDefault(kind) + count;
                        (strength, all) = (strength - (double)count / most, all + count);
                    }
                    if (all == 0) continue;
                    Rescued.Add((hero, skill, all));
                    left[i][^1] += all;
                }
            return saved;
        }

        private long Left(in Kind kind) => (long)Math.Floor(kind.Count * alive[kind.Class] + 0.5);
    }
}
