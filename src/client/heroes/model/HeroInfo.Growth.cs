namespace Highmarch.Client;

// Levels and elevations.
public sealed partial class HeroInfo
{
    public int MaxLevelOfElevate(int elevate) => Cells.Int(Cells.Entry(Row?.ELEVATELEVEL, '*', elevate));

    /// <summary>Finds the level that his renown has earned; it never sinks, and the elevation bounds it.</summary>
    public void CalculateLevelAndRenown()
    {
        var levels = GameMain.GdsManager.GetGds<GDS_HeroLevel>();
        if (levels == null) return;
        Level = HeroRules.Level(levels, Type, Level, CurTotalRenown, MaxLevelOfElevate(Elevate));
        NextTotalRenown = levels.GetItemById(Type, Level)?.RENOWN ?? 0;
    }

    /// <summary>Takes what that elevation has cost out of the inventory.</summary>
    public void SubtractItemForElevate(int elevate) => TakeItems(Cells.Entry(Row?.REQUIREMENTS, '*', elevate - 1));

    /// <summary>What the next elevation teaches him, if anything.</summary>
    public HeroSkill? ElevateNewSkill() => Learned(Row?.NEWSKILLIDS);

    /// <inheritdoc cref="ElevateNewSkill"/>
    public HeroSkill? ElevateNewFate() => Learned(Row?.NEWFATEIDS);

    private HeroSkill? Learned(ReadOnlySpan<char> skills) => Cells.Entry(skills, '*', Elevate) is { IsEmpty: false } skill ? new(Cells.Int(skill), 1) : null;
}
