namespace Highmarch.Realm;

// What he becomes after his awakening: he rises as far as his flame lets him, and strikes critically.
internal sealed partial class Hero
{
    /// <summary>The hero's flame, which burns only once he is awakened.</summary>
    public Flame Flame => new(tables, record);

    /// <summary>Renown since his awakening.</summary>
    public int AwakeRenown { get => record.Int("awakeRenown"); set => record.Set(value, "awakeRenown"); }

    /// <summary>How many levels the flame lets the hero rise after his awakening.</summary>
    public int MostRisen => IsAwake ? FlameRules.Levels(tables.Get<GDS_HeroDestinyFlame>(), Flame.Lit) : 0;

    /// <summary>How likely his critical strikes are, in ten-thousandths, with what relics and flame add.</summary>
    public int Crit => Row.CRIT + RelicGains.Critical + Flame.TenThousandths(FlameBuff.Critical);
    public int CritDamage => Row.CRITDMG + RelicGains.CriticalDamage + Flame.TenThousandths(FlameBuff.CriticalDamage);

    private int Risen => AwakeRenown == 0 ? 0 : FlameRules.Risen(tables.Get<GDS_HeroAwakeLevel>(), AwakeRenown, MostRisen);
}
