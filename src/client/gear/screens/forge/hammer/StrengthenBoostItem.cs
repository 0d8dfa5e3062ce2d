namespace Highmarch.Client;

/// <summary>A chest with a material of the forge: opened, or bought and opened.</summary>
public sealed class StrengthenBoostItem : BoostItem
{
    protected override HashObject Price(int item) => MystryChest.Instance.GetChestItemData(item) ?? Shop.Instance.getItem(Shop.CHEST, item);
}
