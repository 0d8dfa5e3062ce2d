namespace Highmarch.Rules;

/// <summary>The bonuses for two and for four relics of a set.</summary>
public sealed class GDS_RelicSet : GDS_Table<DataTable.RelicSet>
{
    /// <summary>What two relics of the set bring, to one decimal place.</summary>
    public float GetTwoSetValue(int setID) => (float)Math.Round((double)((GetItemById(setID)?.TWO_VALUE ?? 0) * 0.01f), 1);

    /// <summary>The bonus for four: a + b × level + c × attack + d × health + e × load.</summary>
    public float GetFourSetValue(int setID, int level, float attack, float health, float load)
    {
        if (GetItemById(setID) is not { } row) return 0;
        var value = Factor(row, 0);
        value += Factor(row, 1) * level;
        value += Factor(row, 2) * attack;
        value += Factor(row, 3) * health;
        return value + Factor(row, 4) * load;
    }

    static float Factor(DataTable.RelicSet row, int index) => Cells.Decimal(Cells.Entry(row.FOUR_VALUE, '_', index));
}
