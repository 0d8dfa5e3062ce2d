/*
 * Finds a relic skill's value for a level in its LEVEL_VALUE text, where entries of level and
 * value are joined by semicolons.
 */
namespace Highmarch.Rules;

/// <summary>The secondary skills of relics.</summary>
public sealed class GDS_RelicSkill : GDS_Table<DataTable.RelicSkill>
{
    public float getDeputySkillValue(int skillId, int skillLevel)
    {
        // The first entry of the level wins, and its value is in hundredths: "3_250" gives 2.5 at
        // level 3.
        foreach (var entry in Cells.Entries(GetItemById(skillId)?.LEVEL_VALUE, ';'))
            if (Cells.Int(Cells.Entry(entry, '_', 0)) == skillLevel) return Cells.Decimal(Cells.Entry(entry, '_', 1)) * 0.01f;
        return 0;
    }
}
