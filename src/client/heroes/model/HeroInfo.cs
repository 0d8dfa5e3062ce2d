namespace Highmarch.Client;

/// <summary>A hero as the client knows him. All values are the server's.</summary>
public sealed partial class HeroInfo(long id, int elevate)
{
    /// <summary>The player's own number for him; 0 for a hero whom the player doesn't have.</summary>
    public long Id => id;
    public List<HeroSkill> Skill { get; } = [];
    public List<HeroSkill> Fate { get; } = [];
    /// <summary>All renown that he has ever earned; a level takes none of it away.</summary>
    public int CurTotalRenown { get; set; }
    /// <summary>The renown at which his level ends.</summary>
    public int NextTotalRenown { get; set; }
    /// <summary>How often he has been elevated: each time raises the highest level he can come to.</summary>
    public int Elevate { get; set; } = elevate;
    /// <summary>What lies in his places for relics, 0 for nothing.</summary>
    public List<int> Relic { get; } = [];

    public bool ISOtherHero;
    public HeroStatus Status;
    /// <summary>Which hero he is. Heroes whose types share the hundreds are of one kind.</summary>
    public int Type;
    public int Level, Attack, Health, Load, Crit, CritDmg;
    public bool isAwake;
    /// <summary>The look that he has now; 0 for his own.</summary>
    public int HeroSkinId;
    public int DestinyFlameCount;
    public long DestinyFlameBuffTroopLimitBoostCount;
    /// <summary>Ratios: what his flame adds to the speed of a march that he leads, and to what it carries.</summary>
    public float FlameSpeed, FlameLoad;
    public int CurrentTotalAwakeRenown;
    public int Might;
    public int Explored, MaxExplore;
    /// <summary>Seconds: of the whole sleep, and what is left of it.</summary>
    public int SleepTotal, SleepTime;

    /// <summary>Level, attack, health and load together.</summary>
    public HeroStrength Strength
    {
        get => new(Level, Attack, Health, Load);
        internal set => (Level, Attack, Health, Load) = value;
    }

    private DataTable.HeroBasic? Row => GameMain.GdsManager.GetGds<GDS_HeroBasic>()?.GetItemById(Type);

    /// <summary>
    /// A second record of the same hero, whose values can be changed without him. Skills and skins are the same objects.
    /// It is the player's own, and does not know his renown since the awakening.
    /// </summary>
    public HeroInfo CloneHero()
    {
        CalculateRelicSet();
        var copy = new HeroInfo(Id, Elevate)
        {
            Strength = Strength, Crit = Crit, CritDmg = CritDmg, Might = Might, Status = Status, Type = Type, Explored = Explored, MaxExplore = MaxExplore,
            SleepTime = SleepTime, SleepTotal = SleepTotal, CurTotalRenown = CurTotalRenown, NextTotalRenown = NextTotalRenown, HeroSkinId = HeroSkinId,
            isAwake = isAwake, DestinyFlameCount = DestinyFlameCount,
            DestinyFlameBuffTroopLimitBoostCount = DestinyFlameBuffTroopLimitBoostCount,
            FlameSpeed = FlameSpeed, FlameLoad = FlameLoad,
        };
        copy.Skill.AddRange(Skill);
        copy.Fate.AddRange(Fate);
        copy.Relic.AddRange(Relic);
        copy.skins.AddRange(skins);
        return copy;
    }

    /// <summary>Takes "item_count" joined by ":" out of the inventory.</summary>
    internal static void TakeItems(ReadOnlySpan<char> cost)
    {
        foreach (var item in Cells.Pairs(cost, ':')) MyItems.Instance.subtractItem(Cells.Int(item.Key), item.Number);
    }
}
