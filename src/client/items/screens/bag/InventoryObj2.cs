/*
 * Binds one bag row to an InventoryInfo and decides which single action its main button offers.
 * SetRowData stores the row, fills in the texts and then sets the button's visibility and colour,
 * while UpdateData renews the caption, count and new mark from the same row object. Offered makes
 * the decision and keeps no result: binding, caption and tap each call it again, so a tap acts on
 * the row's state at that moment. The turning over of the row and the drawing order come from the
 * base class, which calls back through DrawFront, DrawMark and handlePeekInside.
 */
namespace Highmarch.Client;

/// <summary>Something that the player has.</summary>
public sealed class InventoryObj2 : InventoryObjBase
{
    /// <summary>
    /// Offered picks one of these, and Caption and Act each switch over it, so a new value has to
    /// be handled in both.
    /// </summary>
    private enum Deed { None, SellOrUse, UseMany, Choose, Use, Sell }

    /// <summary>
    /// Offered tests these ids first, so such an item gets no button even if it could be sold.
    /// </summary>
    private static readonly int[] UsedElsewhere = [MistRules.Feather, MistRules.Coin, MistRules.Mark];

    public Label newItem = null!, countDown = null!;

    private InventoryInfo? m_data;

    protected override bool IsInShop => false;

    public override void Init()
    {
        base.Init();
        btnSelect?.OnClick = Act;
        newItem.txt = Datas.getArString("Bag.New");
    }

    public override void SetRowData(object? data)
    {
        // Data of another type leaves the row as it was bound before. Otherwise m_data and ID must
        // be set before InitContent and ShowFace, which read them.
        if (data is not InventoryInfo row) return;
        m_data = row;
        ID = row.id;
        InitContent();
        ShowFace();
        var deed = Offered(row);
        btnSelect?.SetVisible(deed != Deed.None);
        if (deed == Deed.Sell) btnSelect?.changeToOrange();
        else btnSelect?.changeToBlueNew();
        UpdateData();
        ShowTimeLeft();
    }

    public override void InitContent()
    {
        icon?.tile = TextureMgr.Instance.LoadTileOfItem(ID);
        ShowTitle(MyItems.GetRowName(ID));
        var category = (MyItems.Category)m_data!.category;
        var isTold = category is MyItems.Category.MystryChest or MyItems.Category.LevelChest;
        ShowChestFrame(isTold);
        btnPeekInside.SetVisible(isTold || category == MyItems.Category.Chest || MystryChest.Instance.priv_IsChest(ID));
        // PlaceDescription measures against the peek button if that is visible, so it has to
        // follow the line that shows or hides the button.
        PlaceDescription();
        description?.txt = Description(m_data, category);
    }

    private static string Description(InventoryInfo row, MyItems.Category category) => category switch
    {
        MyItems.Category.MystryChest => MystryChest.Instance.GetChestDesc(row.id),
        MyItems.Category.LevelChest => Datas.getArStringWithParams("Common.LevelChestDesc", MystryChest.Instance.GetLevelOfChest(row.id)),
        MyItems.Category.Chest => Datas.getArString("Common.LookInside"),
        MyItems.Category.Buff when BoostItems.IsGrimoire(row.id) => Datas.getArStringWithParams("itemDesc.Grimoire", Strength(row.id)),
        MyItems.Category.Buff when BoostItems.IsCrystal(row.id) => Datas.getArStringWithParams("itemDesc.BlessingCrystal", Strength(row.id)),
        _ => row.description,
    };

    /// <summary>
    /// A missing table or entry gives 0, so the description is still written, with 0 as its
    /// strength.
    /// </summary>
    private static int Strength(int item) => GameMain.GdsManager.GetGds<GDS_BuffItem>()?.GetItemById(item)?.VALUE ?? 0;

    public override void UpdateData()
    {
        if (m_data == null) return;
        btnSelect?.txt = Caption(Offered(m_data), m_data);
        SetOwnedCnt(m_data.quant);
        newItem.SetVisible(m_data.isNewGet);
    }

    /// <summary>
    /// Before a row is bound the comparison with null is false, so an unbound row does not count as
    /// used up; a quantity of 0 does.
    /// </summary>
    public override bool isUseOutListItem() => m_data?.quant <= 0;

    public override void Update()
    {
        ShowTimeLeft();
        base.Update();
    }

    private void ShowTimeLeft() => countDown.txt = MyItems.Instance.TimeLeftText(ID);

    protected override void DrawFront() => countDown.Draw();
    protected override void DrawMark() => newItem.Draw();

    /// <summary>
    /// The first match wins, so the order of the tests is the rule. A chest that can also be used
    /// in batches gives UseMany and not Choose, and selling is offered only if no way of using the
    /// item was found.
    /// </summary>
    private static Deed Offered(InventoryInfo row)
    {
        if (UsedElsewhere.Contains(row.id)) return Deed.None;
        if (SellItemMgr.instance.CheckIsGearDrop(row.id)) return Deed.SellOrUse;
        // What it belongs to may not be open yet.
        var canUse = row.useInList && ItemActions.Of(row.id, MyItems.Instance) != ItemAction.None;
        if (canUse && MyItems.Instance.IsCanBatchUse(row.id)) return Deed.UseMany;
        if (MystryChest.Instance.priv_IsChest(row.id)) return Deed.Choose;
        if (canUse || row.mayDropGear) return Deed.Use;
        return SellItemMgr.instance.CanSell(row.id) ? Deed.Sell : Deed.None;
    }

    /// <summary>
    /// A batch item with a quantity of 5 that drops no gear gets the batch caption; with a quantity
    /// of 1 it falls through to the plain use caption, though Act opens the batch dialog for both.
    /// </summary>
    private static string Caption(Deed deed, InventoryInfo row) => deed switch
    {
        Deed.SellOrUse => "···",
        Deed.UseMany when !row.mayDropGear && row.quant > 1 => Datas.getArString("BatchPurchase.Usebutton"),
        Deed.Sell => Datas.getArString("Common.Sell"),
        _ => Datas.getArString("Common.Use_button"),
    };

    /// <summary>
    /// Uses the same decision as the caption. When Payment.IsMeant is false, a tap on a Use row
    /// matches no case and does nothing.
    /// </summary>
    private void Act()
    {
        if (m_data is not { } row) return;
        switch (Offered(row))
        {
            case Deed.SellOrUse: Open(nameof(ChestSellAndUseDialog), row.id); break;
            case Deed.UseMany: Open(nameof(BatchUseAndBuyDialog), new BatchUseAndBuyDialog.BatchBuyAndUseParam { itemId = row.id }); break;
            case Deed.Choose: Open(nameof(CustomChestDetail), new CustomChestDetail.Argument(row.id)); break;
            // Whoever taps on after the last one of a pile means no other thing.
            case Deed.Use when Payment.IsMeant: MyItems.Instance.Use(row.id); break;
            case Deed.Sell: Open("SellItemPopupMenu", row.id); break;
        }
    }

    protected override void handlePeekInside()
    {
        if (m_data is not { } row) return;
        if (MystryChest.Instance.priv_IsChest(row.id)) Open(nameof(CustomChestDetail), new CustomChestDetail.Argument(row.id, IsPeekInside: true));
        else ChestDetail.Show(row.id, row.category, inShop: false);
    }

    private static void Open(string menu, object param) => MenuMgr.Instance.PushMenu(menu, param, "trans_zoomComp");
}
