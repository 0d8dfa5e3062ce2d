namespace Highmarch.Rules;

/// <summary>How much gear adds. Client and realm reckon with the same functions.</summary>
public static class GearRules
{
    /// <summary>The pieces of a set from which its first and its second bonus count.</summary>
    private const int SmallSet = 3, LargeSet = 5;
    /// <summary>Screens show ratios so many times larger, and the table of the stars tells attack and life so.</summary>
    public const int ShownAs = 200;
    /// <summary>No piece is found with a higher tier.</summary>
    public const int BestFound = 3;
    private const int Legend = 1;
    private static readonly double[] threeFactors = [1.05, 1.05, 1.1, 1.1, 1.1, 1.2], fiveFactors = [1.1, 1.1, 1.2, 1.2, 1.2, 1.3];
    private static readonly int[] everybody = [GearSums.All];
    private static readonly float[] legends = [1.1f, 1.15f, 1.2f, 1.25f, 1.3f, 1.35f, 1.4f, 1.45f, 1.5f, 1.55f];

    /// <summary>Legends of rank get more of the skills that they wear.</summary>
    public static float SkillRatio(GDS_KnightBasic? table, string knight, int level, int legend, bool promoted) =>
        legend == Legend && promoted && table != null && Rank(table, knight, level) is >= 0 and var rank && rank < legends.Length ? legends[rank] : 1;

    /// <summary>The rank, from 0, by whose factors the level counts; -1 up to the first bound. Beyond the last bound he keeps the last one.</summary>
    private static int Rank(GDS_KnightBasic table, string knight, int level) =>
        table.GetKnightPromotionTierLvel(knight) is [.., var last] bounds && level > last ? bounds.Count - 1 : table.GetKnightLevelTangeIndexInTiers(knight, level);

    /// <summary>What a knight adds by himself to attack or life, as it is shown. Each level counts, more for legends and with each rank.</summary>
    public static float OfKnight(GDS_KnightBasic? table, string knight, int level, int legend, bool promoted, Func<GDS_KnightBasic, string, List<float>> ofRanks)
    {
        var each = legend == Legend ? 1.02f : 1f;
        if (promoted && table != null && Rank(table, knight, level) is >= 0 and var rank && ofRanks(table, knight) is var ranks && rank < ranks.Count)
            each = ranks[rank];
        return each * level;
    }

    public static bool IsStone(int item) => item is >= Constant.StoneType.Smallest and <= Constant.StoneType.Largetest;

    /// <summary>What a piece of that kind gives by itself.</summary>
    public static void AddPiece(GearSums sums, GDS_Gear table, int kind, int star, int tier)
    {
        var targets = table.Targets(kind);
        sums.Add(GearBonus.Attack, table.GetAttack(kind, star, tier) / (double)GearSums.Whole, targets);
        sums.Add(GearBonus.Life, table.GetLife(kind, star, tier) / (double)GearSums.Whole, targets);
        sums.Add(GearBonus.TroopLimit, table.GetTroop(kind, star), targets);
        sums.Add(GearBonus.Load, table.GetLoad(kind, star) / (double)GearSums.Whole, targets);
        sums.Add(GearBonus.Speed, table.GetSpeed(kind, star) / (double)GearSums.Whole, targets);
    }

    /// <summary>What its stars make of its attack and life. Marches are not told of them: clients reckon speed and room without.</summary>
    public static void AddStars(GearSums sums, GDS_GearAdvance table, int kind, int star)
    {
        sums.Add(GearBonus.Attack, (table.GetGearAtk(kind, star) / ShownAs + table.GetGearSkillAtk(kind, star)) / GearSums.Whole, everybody);
        sums.Add(GearBonus.Life, (table.GetGearHP(kind, star) / ShownAs + table.GetGearSkillLife(kind, star)) / GearSums.Whole, everybody);
    }

    /// <summary>A skill at the piece's strengthen level with the stone in it. Legends get more of it.</summary>
    public static void AddSkill(GearSums sums, GDS_GearSkill table, int skill, int level, int stone, float ratio)
    {
        var what = (GearBonus)table.GetType(skill);
        var value = ratio * Value(table, skill, level, stone);
        sums.Add(what, what == GearBonus.TroopLimit ? value : value / GearSums.Whole, table.Targets(skill));
    }

    public static int Value(GDS_GearSkill table, int skill, int level, int stone) =>
        table.GetLevelData(skill, level) + (IsStone(stone) ? table.GetStoneData(skill, stone) : 0);

    /// <summary>Which set a worn piece belongs to, and what three and five pieces of it bring.</summary>
    public readonly record struct OfSet(string Set, string Three, string Five);

    /// <summary>Adds what the worn sets bring.</summary>
    public static void AddSet(GearSums sums, ReadOnlySpan<OfSet> worn)
    {
        var (best, most) = Largest(worn);
        if (most >= SmallSet) AddAll(sums, best.Three);
        if (most >= LargeSet) AddAll(sums, best.Five);
    }

    /// <summary>Only the largest set counts; of two alike, the one that begins later.</summary>
    private static (OfSet Set, int Count) Largest(ReadOnlySpan<OfSet> worn)
    {
        var (best, most) = (default(OfSet), 0);
        for (var i = 0; i < worn.Length; i++)
        {
            if (worn[i].Three is null or "" || Count(worn[..i], worn[i].Set) > 0) continue;
            if (Count(worn, worn[i].Set) is var count && count >= most) (best, most) = (worn[i], count);
        }
        return (best, most);
    }

    /// <summary>The advance stars of a knight's pieces that count for his set: the lowest among the best three, and among five when there are no more.</summary>
    public static (int Three, int Five) SetStars(IEnumerable<int> stars)
    {
        var all = stars.Where(star => star > 0).OrderDescending().ToArray();
        return (all.Length == 0 ? 0 : all[Math.Min(SmallSet, all.Length) - 1], all.Length == LargeSet ? all[^1] : 0);
    }

    /// <summary>How many times as much three pieces bring with such a star, and five; 0 without.</summary>
    public static double OfThree(int star) => star >= 1 && star <= threeFactors.Length ? threeFactors[star - 1] : 0;
    public static double OfFive(int star) => star >= 1 && star <= fiveFactors.Length ? fiveFactors[star - 1] : 0;

    /// <summary>Adds what the stars make of the set's bonuses in a fight. Clients reckon speed and room without.</summary>
    public static void AddSetStars(GearSums sums, ReadOnlySpan<OfSet> worn, IEnumerable<int> stars)
    {
        var (best, most) = Largest(worn);
        var (three, five) = SetStars(stars);
        if (most >= SmallSet) Add(best.Three, OfThree(three));
        if (most >= LargeSet) Add(best.Five, OfFive(five));

        void Add(string text, double factor)
        {
            foreach (var (what, value) in SetBonuses(text))
                if (factor > 0 && what is (GearBonus.Attack or GearBonus.Life or GearBonus.EnemyAttack or GearBonus.EnemyLife))
                    sums.Add(what, (factor - 1) * value / GearSums.Whole, everybody);
        }
    }

    private static int Count(ReadOnlySpan<OfSet> pieces, string set)
    {
        var count = 0;
        foreach (var piece in pieces)
            if (piece.Three is not (null or "") && piece.Set == set) count++;
        return count;
    }

    private static void AddAll(GearSums sums, string text)
    {
        foreach (var (what, value) in SetBonuses(text)) sums.Add(what, what == GearBonus.TroopLimit ? value : value / GearSums.Whole, everybody);
    }

    /// <summary>Reads one or two bonuses, 1_500:3_200. What can't be read gives nothing.</summary>
    public static IEnumerable<(GearBonus What, double Value)> SetBonuses(string? text)
    {
        foreach (var entry in (text ?? "").Split(':'))
            if (entry.Split('_') is [var what, var value]
                && int.TryParse(what, System.Globalization.CultureInfo.InvariantCulture, out var number)
                && double.TryParse(value, System.Globalization.CultureInfo.InvariantCulture, out var amount))
                yield return ((GearBonus)number, amount);
    }
}
