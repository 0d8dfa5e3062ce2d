namespace Highmarch.Rules;

/// <summary>What strengthening a piece by one level takes and gives.</summary>
public sealed class GDS_GearLevelUp : GDS_LevelTable<DataTable.GearLevelUp>
{
    public override string FileName => "gearLevelUp";

    public DataTable.GearLevelUp? GetArmLevelData(int armId, int armLvl) => GetItemById(armId, armLvl);

    public int GetArmMaxLevel(int armId) => TopLevel(armId);

    public int GetStrengthenMight(int armId, int level, bool success) =>
        GetItemById(armId, level) is { } row ? success ? row.mightSucc : row.mightFail : 0;

    /// <summary>The chance shown for a hammer item, in 1/10000.</summary>
    public int GetItemShowRate(int gearId, int gearlevel, int itemId) =>
        GetItemById(gearId, gearlevel) is { } row ? Cells.Partner(row.item, row.showRate, '*', itemId) : 0;
}
