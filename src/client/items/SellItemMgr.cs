using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Sells things of the inventory for gold.</summary>
public sealed class SellItemMgr
{
    public static SellItemMgr instance => Stage.Current.One<SellItemMgr>();

    public bool CanSell(int id) => GameMain.GdsManager.GetGds<GDS_UnSellItem>()?.Names(id) != true;

    /// <summary>Whether the item is a chest that may hold gear, and can be sold.</summary>
    public bool CheckIsGearDrop(int id) => MystryChest.Instance.GetChestItemRawData(id) is { gearDrop.Count: > 0 } && CanSell(id);

    /// <summary>The gold that an item brings; it is the same for all.</summary>
    public int GetSellItemPrice(int id) => _Global.INT32(GameMain.Instance.getSeed()["sellItemPrice"]);

    public void RequestSell(int id, int count) =>
        VeskNet.RequestForGPB("sellItem.php", new PBMsgReqSellItem { itemId = id, itemNum = count, cityId = GameMain.Instance.getCurCityId() }, OnSellOk);

    public void OnSellOk(byte[]? data)
    {
        if (data == null) return;
        var sale = _Global.DeserializePBMsgFromBytes<PBMsgSellItem>(data);
        MyItems.Instance.subtractItem(sale.itemId, sale.itemNum);
        Resource.Instance.addToSeed(Constant.ResourceType.GOLD, sale.totalGold, sale.cityId);
        Resource.Instance.UpdateRecInfo();
        MenuMgr.Instance?.SendNotification("SellItemOK", null);
        MenuMgr.Instance?.PushMessage(Datas.GetFormattedString("ToasterMsg.ItemSold", sale.totalGold));
    }
}
