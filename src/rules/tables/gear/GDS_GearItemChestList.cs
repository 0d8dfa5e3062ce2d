namespace Highmarch.Rules;

/// <summary>What can be bought to get a material of the forge.</summary>
public sealed class GDS_GearItemChestList : GDS_Table<DataTable.GearItemChest>
{
    public override string FileName => "gearItemChest";

    public List<int> GetCanBuyItemList(int itemId)
    {
        var items = new List<int>();
        foreach (var entry in Cells.Entries(GetItemById(itemId)?.chestList, '/'))
            if (!entry.IsEmpty) items.Add(Cells.Int(entry));
        return items;
    }
}
