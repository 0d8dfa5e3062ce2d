namespace Highmarch.Rules;

/// <summary>What opens the features of gear. A missing key means no condition.</summary>
public sealed class GDS_GearSysUnlock : GDS_Table<DataTable.GearSysUnlock>
{
    public override string FileName => "gearSysUnlock";
    public override string KeyForVersionCheck => "sysConfig";

    public DataTable.GearSysUnlock? GetItemByKey(string key) => GetItemById(key);
}
