namespace Highmarch.Client;

/// <summary>What each level of a relic takes and gives.</summary>
public sealed class GDS_RelicUpgrade : GDS_LevelTable<DataTable.RelicUpgrade>
{
    const int LastPlainSkill = 3;

    public int getRelicUpgradeMaxLevel(int ID) => TopLevel(ID);

    /// <summary>The experience that takes a relic from level 1 through each level.</summary>
    public List<int> getExpList(int ID)
    {
        var sum = 0;
        return [.. Levels(ID).Select(row => sum += row.EXP)];
    }

    public int getCurLevelExp(int ID, int level) => GetItemById(ID, level)?.EXP ?? 0;

    /// <summary>The value of a main skill, from 1. Skills from 4 on are kept in hundredths.</summary>
    public float getMainSkillValue(int relicId, int level, int mainSkill)
    {
        var value = Cells.Decimal(Cells.Entry(GetItemById(relicId, level)?.MAIN_VALUE, '_', mainSkill - 1));
        return mainSkill > LastPlainSkill ? value / 100 : value;
    }
}
