namespace Highmarch.Client;

// An awakened hero rises above the last level of the others; the flame of destiny bounds how far. His renown is counted anew from there.
public sealed partial class HeroInfo
{
    /// <summary>The level from which he can be awakened; 0 for never.</summary>
    public int HeroAwakeLimitLevel => Row?.AWAKELV ?? 0;
    public bool IsCanAwake => HeroAwakeLimitLevel != 0 && Level >= HeroAwakeLimitLevel;

    /// <summary>How many levels the lit places of his flame open.</summary>
    public int DestinyFlamePromoteLevel
    {
        get
        {
            var levels = 0;
            for (var place = 1; place <= DestinyFlameCount; place++) levels += HeroDestinyFlameManager.GetHeroFlamePositionGDSDataByPositionIndex(place).awaleLevel;
            return levels;
        }
    }

    public int PreviousAwakeRenown => GetAwakeRenown(0, AwakeLevel);
    /// <summary>Renown earned on his level.</summary>
    public int ExcessAwakeRenown => CurrentTotalAwakeRenown - PreviousAwakeRenown;
    /// <summary>Renown that his next level takes.</summary>
    public int NextAwakeRenown => GetAwakeRenown(0, AwakeLevel + 1) - PreviousAwakeRenown;

    private int AwakeLevel => Level - HeroAwakeLimitLevel;

    /// <summary>The renown of these levels together, counted from the awakening.</summary>
    public int GetAwakeRenown(int startLevel, int endLevel) =>
        startLevel < 0 || endLevel < startLevel ? 0 : GameMain.GdsManager.GetGds<GDS_HeroAwakeLevel>()?.Renown(startLevel, endLevel) ?? 0;
    public int GetAwakeRenownByLevel(int level) => level < 1 ? 0 : GetAwakeRenown(0, level);
    /// <summary>The renown with which he stands as high as his flame lets him.</summary>
    public int GetRenownForMaxLevelWhenHeroAwaked() => GetAwakeRenown(0, DestinyFlamePromoteLevel);

    /// <summary>What awakening takes: items and their numbers.</summary>
    public Dictionary<int, int> GetAwakeItems()
    {
        var items = new Dictionary<int, int>();
        foreach (var entry in Cells.Entries(Row?.WAWKEITEM, ';'))
        {
            if (!int.TryParse(Cells.Entry(entry, '_', 0), out var item) || !int.TryParse(Cells.Entry(entry, '_', 1), out var count)) break;
            items.TryAdd(item, count);
        }
        return items;
    }
}
