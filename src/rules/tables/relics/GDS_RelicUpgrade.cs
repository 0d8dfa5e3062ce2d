namespace Highmarch.Rules;

/// <summary>What each level of a relic takes and gives.</summary>
public sealed class GDS_RelicUpgrade : GDS_LevelTable<DataTable.RelicUpgrade>
{
    const int LastPlainSkill = 3;

    // PERF: screens preview a level for each of hundreds of relics, and sort by them.
    readonly Dictionary<int, List<int>> sums = [];

    public int getRelicUpgradeMaxLevel(int ID) => getExpList(ID).Count;

    /// <summary>The experience that takes a relic from level 1 through each level. Nobody changes it.</summary>
    public List<int> getExpList(int ID)
    {
        if (sums.TryGetValue(ID, out var known)) return known;
        var sum = 0;
        return sums[ID] = [.. Levels(ID).Select(row => sum += row.EXP)];
    }

    /// <summary>The level that so much experience since the beginning makes.</summary>
    public int LevelOf(int relicId, long experience)
    {
        var levels = getExpList(relicId);
        for (var level = levels.Count; level > 1; level--)
            if (levels[level - 1] <= experience) return level;
        return Math.Min(1, levels.Count);
    }

    protected override void AfterLoad() => sums.Clear();

    public int getCurLevelExp(int ID, int level) => GetItemById(ID, level)?.EXP ?? 0;

    /// <summary>The value of a main skill, from 1. Skills from 4 on are kept in hundredths.</summary>
    public float getMainSkillValue(int relicId, int level, int mainSkill)
    {
        var value = Cells.Decimal(Cells.Entry(GetItemById(relicId, level)?.MAIN_VALUE, '_', mainSkill - 1));
        return mainSkill > LastPlainSkill ? value / 100 : value;
    }
}
