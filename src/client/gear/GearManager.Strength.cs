namespace Highmarch.Client;

// How strong a knight is, with his gear.
public sealed partial class GearManager
{
    private const int Legend = 1, ForEachPoint = 200;

    public double GetShowKnightAttack(Knight? knight) => Strength(knight, GetArmsAttack, (table, name) => table.GetKnightAttackCoefList(name));
    public double GetShowKnightLife(Knight? knight) => Strength(knight, GetArmsLife, (table, name) => table.GetKnightLifeCoefList(name));
    public long GetShowKnightAttackLongVal(Knight? knight) => (long)GetShowKnightAttack(knight);
    public long GetShowKnightLifeLongVal(Knight? knight) => (long)GetShowKnightLife(knight);

    /// <summary>Each level counts, more for legends and with each rank.</summary>
    private static double Strength(Knight? knight, Func<Arm?[], double> ofGear, Func<GDS_KnightBasic, string, List<float>> ofRanks)
    {
        if (knight == null) return 0;
        var each = knight.legendKnightType == Legend ? 1.02f : 1f;
        if (knight.IsTier() && GameMain.GdsManager.GetGds<GDS_KnightBasic>() is { } table
            && table.GetKnightLevelTangeIndexInTiers(knight.Name, knight.Level) is >= 0 and var rank && ofRanks(table, knight.Name) is var ranks && rank < ranks.Count) each = ranks[rank];
        return ofGear(knight.Arms) * ForEachPoint + each * knight.Level;
    }
}
