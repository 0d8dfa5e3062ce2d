namespace Highmarch.Client;

// Names and descriptions.
public sealed partial class MyItems
{
    public static string GetItemName(int itemId) =>
        GetItemCategoryByItemId(itemId) == Category.MystryChest ? MystryChest.Instance.GetChestName(itemId) : Datas.getArString("itemName." + Key(itemId));

    /// <summary>An item's name as rows show it: a chest for players of a level says which.</summary>
    public static string GetRowName(int itemId)
    {
        var chests = MystryChest.Instance;
        return !chests.IsMystryChest(itemId) && chests.IsLevelChest(itemId)
            ? Datas.getArStringWithParams("Common.LevelChestName", chests.GetLevelOfChest(itemId))
            : GetItemName(itemId);
    }

    public static string GetItemDesc(int itemId) => GetItemCategoryByItemId(itemId) switch
    {
        Category.Chest => Datas.getArString("Common.LookInside"),
        Category.MystryChest => MystryChest.Instance.GetChestDesc(itemId),
        _ => Datas.getArString("itemDesc." + Key(itemId)),
    };

    /// <summary>The text of the item's row in a list; some items have one of their own for that.</summary>
    public string generateItemDesc(int itemId)
    {
        var key = "itemDesc." + Key(itemId);
        if (itemId == Constant.ItemId.AlliedStar)
            return Seed["serverSetting"] is { } setting ? Datas.getArStringWithParams(key, _Global.INT32(setting["allianceTeleportLevel"])) : "";
        return Datas.getArString(Datas.IsExistString(key + "_1") ? key + "_1" : key);
    }
}
