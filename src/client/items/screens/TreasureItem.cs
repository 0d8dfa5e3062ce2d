namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The row of a treasure.</summary>
public sealed class TreasureItem : ListItem
{
    public override void SetRowData(object? data) => title?.txt = data is InventoryInfo item ? Datas.getArString("itemName.i" + item.id) : "";
}
