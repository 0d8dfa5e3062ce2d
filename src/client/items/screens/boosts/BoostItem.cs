/*
 * Shows an item by its id with one button that uses it if the player has some, and otherwise buys
 * one and then uses it. SetRowData fills in what stays fixed for the id and hands over to
 * UpdateData, which reads the owned count and switches between price and count. That stored count
 * also decides what a tap does, so caption and action agree.
 */
namespace Highmarch.Client;

/// <summary>An item that brings a resource or lets it grow faster: used, or bought and used.</summary>
public class BoostItem : ListItem
{
    public Label back = null!, sale = null!, owned = null!;
    public SaleComponent saleComponent = null!;

    private long ownedNum;

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        icon?.useTile = true;
        saleComponent.Init();
        (sale.useTile, sale.tile) = (true, TextureMgr.Instance.IconSpt.GetTile("sale_king"));
        btnSelect?.OnClick = handleClick;
    }

    public override void SetRowData(object? data)
    {
        if (data is not int item) return;
        ID = item;
        icon?.tile = TextureMgr.Instance.LoadTileOfItem(item);
        title?.txt = Datas.getArString("itemName.i" + Text(item));
        description?.txt = Datas.getArString("itemDesc.i" + Text(item));
        saleComponent.ShowPrice(Price(item));
        UpdateData();
    }

    /// <summary>
    /// A subclass can take the price from elsewhere; SetRowData asks for it on each binding.
    /// </summary>
    protected virtual HashObject Price(int item) => Shop.Instance.getItem(Shop.PRODUCT, item);

    protected override object?[] Now => [MyItems.Instance.countForItem(ID)];

    public override void UpdateData()
    {
        // Read once and kept, because handleClick relies on the same number that chose the
        // caption.
        ownedNum = MyItems.Instance.countForItem(ID);
        var isBought = ownedNum < 1;
        saleComponent.SetVisible(isBought);
        sale.SetVisible(isBought && saleComponent.isShowSale);
        owned.SetVisible(!isBought);
        owned.txt = _Global.Owned(ownedNum);
        btnSelect?.txt = Datas.getArString(isBought ? "Common.BuyAndUse_button" : "Common.Use_button");
        if (isBought) btnSelect?.changeToGreenNew();
        else btnSelect?.changeToBlueNew();
    }

    public override void Update() => saleComponent.Update();

    private void handleClick()
    {
        // The id is copied because the purchase finishes later, and by then this row may be bound
        // to another item. The callback must use the item that was bought.
        var item = ID;
        if (ownedNum > 0) MyItems.Instance.Use(item);
        else Shop.Instance.swiftBuy(item, () =>
        {
            if (Alive) UpdateData();        // it is owned now, even if it can't be used
            MyItems.Instance.Use(item);
        });
    }

    public override void DrawItem()
    {
        back.Draw();
        icon?.Draw();
        sale.Draw();
        title?.Draw();
        description?.Draw();
        owned.Draw();
        saleComponent.Draw();
        btnSelect?.Draw();
    }
}
