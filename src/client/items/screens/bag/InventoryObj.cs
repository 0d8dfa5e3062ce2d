/*
 * Shows one offer of the shop and buys it. SetRowData keeps the offer's table and id, from which
 * InitContent fills the labels and the sale component. Update follows that component and, when a
 * sale begins or ends, changes the mark and notifies the menus. The buy button takes its price
 * from the same table at the moment of the press.
 */
namespace Highmarch.Client;

/// <summary>Something that the shop sells.</summary>
public sealed class InventoryObj : InventoryObjBase
{
    private const int MystryChests = (int)MyItems.Category.MystryChest;

    public Label sale = null!;
    public SaleComponent saleComponent = null!;

    private HashObject? m_data;
    private bool oldSaleState;

    protected override bool IsInShop => true;
    private int Category => _Global.INT32(m_data?["Category"]);

    public override void Init()
    {
        base.Init();
        saleComponent.Init();
        (sale.useTile, sale.tile) = (true, TextureMgr.Instance.IconSpt.GetTile("sale_king"));
        btnSelect?.OnClick = buyInventory;
        btnSelect?.changeToGreenNew();
    }

    public override void SetRowData(object? data)
    {
        if (data is not HashObject offer) return;
        m_data = offer;
        // Table and id come before InitContent, which reads both.
        ID = _Global.INT32(offer["ID"]);
        InitContent();
        ShowFace();
        btnSelect?.txt = Datas.getArString(MyItems.Instance.IsCanBatchBuy(ID) ? "BatchPurchase.Purchasebutton" : "Common.Buy");
        UpdateData();
    }

    public override void InitContent()
    {
        var isMystery = Category == MystryChests;
        ShowChestFrame(isMystery);
        ShowTitle(MyItems.GetItemName(ID));
        description?.txt = isMystery ? MystryChest.Instance.GetChestDesc(ID) : MyItems.Instance.generateItemDesc(ID);
        btnPeekInside.SetVisible(Category is Shop.CHEST or MystryChests);
        PlaceDescription();
        icon?.tile = TextureMgr.Instance.LoadTileOfItem(ID);
        // Mystery chests keep their sale times under other keys than the rest; the prices have the
        // same keys for both.
        var (start, end) = isMystery ? ("discountStartTime", "discountEndTime") : ("startTime", "endTime");
        saleComponent.setData(_Global.FLOAT(m_data!["price"]), _Global.FLOAT(m_data["salePrice"]),
            _Global.INT64(m_data[start]), _Global.INT64(m_data[end]), _Global.INT32(m_data["isShow"]));
        ShowSale();
    }

    public override void UpdateData() => SetOwnedCnt(MyItems.Instance.countForItem(ID));

    /// <summary>Whether the price is cut now, and the player sees that.</summary>
    public bool getbSale() => saleComponent is { isCutSale: true, isShowSale: true };

    private void ShowSale()
    {
        // Keeping the state shown last lets Update notice a change and tell of it once, not at
        // each tick.
        oldSaleState = saleComponent.isCutSale;
        sale.SetVisible(saleComponent.isShowSale);
    }

    public override void Update()
    {
        saleComponent.Update();
        base.Update();
        if (saleComponent.isCutSale == oldSaleState) return;
        ShowSale();
        // The body is 4 for mystery chests and otherwise the category less one, so 3 is sent as 2.
        // InventoryMenu refreshes its badges whatever the body says.
        MenuMgr.Instance.sendNotification(Constant.Notice.updateDiscountInfo, Category == MystryChests ? 4 : Category - 1);
    }

    protected override void DrawFront() => saleComponent.Draw();
    protected override void DrawMark() => sale.Draw();

    private void buyInventory()
    {
        // Chosen at the press, so a sale that began or ended after the row was filled counts.
        var price = _Global.INT32(m_data?[saleComponent.isCutSale ? "salePrice" : "price"]);
        var mayDropGear = _Global.GetBoolean(m_data?["tMayDropGear"]);
        // Items that can be bought in batches go to a dialog with the price of one; others are
        // bought singly at once.
        if (MyItems.Instance.IsCanBatchBuy(ID))
            MenuMgr.Instance.PushMenu(nameof(BatchUseAndBuyDialog),
                new BatchUseAndBuyDialog.BatchBuyAndUseParam { itemId = ID, isBuy = true, price = price, mayGropGear = mayDropGear },
                "trans_zoomComp");
        else Shop.Instance.BuyInventory(ID, price, 1, mayDropGear);
    }

    protected override void handlePeekInside() =>
        ChestDetail.Show(ID, Category, inShop: true);
}
