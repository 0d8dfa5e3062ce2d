namespace Highmarch.Client;

/// <summary>The row of a treasure.</summary>
public sealed class TreasureItem : ListItem
{
    public override void SetRowData(object? data) => title?.txt = data is InventoryInfo item ? Datas.getArString("itemName.i" + item.id) : "";
}

/// <summary>An item that helps to defend the city, in the castle's screens.</summary>
public sealed class Item2Defend : UIObject
{
    public Action? OnHelpButtonDelegate { get; set; }

    public void SetItemId(int itemId) { }
}
