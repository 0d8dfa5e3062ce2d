using System.Globalization;

namespace Highmarch.Rules;

/// <summary>How an expedition into the mist goes. Finds are what makes it stronger: counts by id, the leader's skills among them.</summary>
public static class MistRules
{
    public const int Horn = 4700, Feather = 4701, Coin = 4702, Mark = 4710;
    public const int DefaultLeader = 301, Revivals = 2;
    public const int MoreTroops = 7, Improves = 13;
    private const int Strikes = 3, Endures = 4, FoesEndure = 11, FoesStrike = 12;
    private const int LimitRow = 901, FirstFind = 10_000, FirstSkill = 20_000, LastSkill = 29_999;
    private const int Troops = 1, Finds = 4;
    private const int All = 0, Riders = 2, Foot = 3, Archers = 4;
    /// <summary>What an improver is for: any tier, or the two lower ones; other numbers name one tier.</summary>
    private const int AnyTier = 0, LowerTiers = 4;

    public static bool IsFind(int id) => id is >= FirstFind and < FirstSkill;
    public static bool IsSkill(int id) => id is >= FirstSkill and <= LastSkill;

    /// <summary>Whether troops fight at points of that kind.</summary>
    public static bool IsBattle(int type) => type is 1 or 2 or 7;

    /// <summary>The row of a battle: the point's kind and the floor.</summary>
    public static int BattleRow(int type, int floor) => type * 100 + floor;

    /// <summary>So many troops may go into one fight; 0 when the table does not say.</summary>
    public static long TroopLimit(IReadOnlyDictionary<int, int> finds, GDS_ExpeditionBattle battles, GDS_ExpeditionBuff table)
    {
        var common = _Global.INT64(battles.GetItemById(LimitRow)?.SENDTROOP_LIMIT);
        var percent = 0f;
        foreach (var (id, copies) in finds)
            if (table.GetItemById(id) is { EFFECTTYPE: MoreTroops } find) percent += Value(find) * copies;
        return common + (long)MathF.Ceiling(percent / 100 * common);
    }

    /// <summary>From the way in to any point of the first floor; from a point that is passed to its neighbours one floor up.</summary>
    public static bool Reachable(MistSlot from, bool passed, MistSlot to) =>
        from == default ? to.Floor == 1 : passed && to.Floor == from.Floor + 1 && Math.Abs(to.Position - from.Position) == 1;

    public static MistBoosts Boosts(IReadOnlyDictionary<int, int> finds, GDS_ExpeditionBuff table)
    {
        Span<MistBoost> sums = stackalloc MistBoost[Archers + 1];
        foreach (var (id, copies) in finds)
        {
            if (table.GetItemById(id) is not { } find || Target(find) is not (Troops, var kind)) continue;
            var value = (double)Value(find) * copies;
            for (var each = Riders; each <= Archers; each++)
                if (kind == All || kind == each) sums[each] = With(sums[each], find.EFFECTTYPE, value);
        }
        return new(sums[Foot], sums[Riders], sums[Archers]);
    }

    /// <summary>An improver is for finds of some tiers, and never for another improver.</summary>
    public static bool CanImprove(DataTable.ExpeditionBuff improver, DataTable.ExpeditionBuff find) =>
        improver.EFFECTTYPE == Improves && find.EFFECTTYPE != Improves && IsFind(find.ID) && Target(improver) is (Finds, var tier)
        && (tier == AnyTier || (tier == LowerTiers ? find.TIER is 1 or 2 : find.TIER == tier));

    /// <summary>What the boss leaves to a ruler who has beaten so many: "0_2:501;3_5:502" names the item of each band. What can't be read ends the list.</summary>
    public static IEnumerable<int> BossItems(string drops, int bosses)
    {
        foreach (var entry in drops.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            if (entry.Split(':') is not [var band, var item]) break;
            if (band.Length == 0 || item.Length == 0) continue;
            if (band.Split('_') is not [var low, var high] || !Read(low, out var least) || !Read(high, out var most) || !Read(item, out var id))
                break;
            if (bosses >= least && bosses <= most) yield return id;
        }

        static bool Read(string text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
    }

    /// <summary>Percent for most finds, and how often an improver can be used.</summary>
    public static float Value(DataTable.ExpeditionBuff find) => _Global.FLOAT(find.VALUE);

    /// <summary>What a find is for: kind and part, "1_2" for riders. Without two numbers, for nothing.</summary>
    private static (int Kind, int Part) Target(DataTable.ExpeditionBuff find) =>
        find.SUB_TARGET.Split('_') is [var kind, var part] && int.TryParse(kind, CultureInfo.InvariantCulture, out var what)
        && int.TryParse(part, CultureInfo.InvariantCulture, out var which) ? (what, which) : (-1, -1);

    private static MistBoost With(MistBoost sum, int effect, double value) => effect switch
    {
        Strikes => sum with { Attack = sum.Attack + value },
        Endures => sum with { Life = sum.Life + value },
        FoesStrike => sum with { FoesAttack = sum.FoesAttack + value },
        FoesEndure => sum with { FoesLife = sum.FoesLife + value },
        _ => sum,
    };
}
