namespace Highmarch.Client;

/// <summary>What the alliance's shop sells, and how things of the war are used.</summary>
public sealed partial class AvaInventory(AvaManager avaEntry) : AvaModule(avaEntry)
{
    private Dictionary<int, AvaItem>? m_AvaItems;

    /// <summary>In the order of the table, which has come when the first screen asks.</summary>
    private Dictionary<int, AvaItem> Items
    {
        get
        {
            if (m_AvaItems is { Count: > 0 }) return m_AvaItems;
            return m_AvaItems = (GameMain.GdsManager.GetGds<GDS_AllianceShopItem>()?.GetItems() ?? []).ToDictionary(row => row.ITEMTYPE, row => new AvaItem(row));
        }
    }

    /// <summary>The second shop never opens.</summary>
    public bool MysticShopOpened => false;

    /// <summary>How many things the player could still buy before he has all that he may hold.</summary>
    public int CanBuyBasicCount => GetBasicItems().Sum(item => Math.Max(0, GetItemQuantityLimitUpgradeVer(item.QuantityLimitation, item.Type) - item.Quantity));

    public AvaItem? GetItem(int type) => Items.GetValueOrDefault(type);
    public List<AvaItem> GetInventoryItems() => [.. Items.Values.Where(item => item.Quantity > 0)];

    /// <summary>What is used at once may need a skill of the alliance at just that level.</summary>
    public AvaItem[] GetBasicItems() => [.. Items.Values.Where(item => item.ShowInBasicShop
        && (item.BuyTime != 1 || item.RequireSkill <= 0 || GameMain.Ava.Alliance.GetSkillLevel(item.RequireSkill) == item.RequireSkillLevel))];

    public AvaItem[] GetMysticItems() => [];

    public int GetItemQuantityLimitUpgradeVer(int limit, int itemID) =>
        ShopRules.Limit(GameMain.GdsManager.GetGds<GDS_AllianceUpgrade>()?.GetItemById(GameMain.Ava.Alliance.Level), itemID, limit);

    public enum AvaShopType { Undefined, Basic, Mystic }

    public void BuyItem(AvaShopType shopType, int type, int count)
    {
        ArgumentOutOfRangeException.ThrowIfZero((int)shopType);
        VeskNet.RequestForGPB("allianceShopBuy.php", new PBMsgReqAllianceShopBuy { itemId = type, itemCount = count, location = (int)shopType }, bytes =>
        {
            if (bytes == null) return;
            var bought = PBMessage.FromBytes<PBMsgAllianceShopBuy>(bytes);
            GameMain.Ava.Player.ExpendablePoint = bought.eap;
            if (bought.itemCount < 1) GameMain.Instance.seedUpdate(false);
            else MyItems.Instance.AddItemWithCheckDropGear(bought.itemId, bought.itemCount);
            MenuMgr.Instance.PushMessage(Datas.getArString(bought.itemCount < 1 ? "ToastMsg.UseItem" : "ToastMsg.BuySuccess"));
            Game.Event?.Fire(this, new AvaBuyItem());
            MenuMgr.Instance.SendNotification("UpdateItem", null);
        });
    }
}

/// <summary>The player has got something for his points.</summary>
public sealed class AvaBuyItem : GameEventArgs
{
    public override int Id => (int)EventId.AvaBuyItem;
}
