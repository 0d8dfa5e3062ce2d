/*
 * Shows one teaching item for one knight, and uses it on a click, after buying it if need be.
 * SetRowData keeps the Lesson, and UpdateData sets button and price by how many the player owns. A
 * click goes through handleClick, which decides whether to buy, to useItem, which either opens the
 * menu for knights of rank or asks General to teach him.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An item that teaches a knight. Who has none buys it with the same click.</summary>
public sealed class GenExpBoostItem : ListItem
{
    public Label l_Line = null!, cntLabel = null!, sale = null!;
    public SaleComponent saleComponent = null!;

    private GenExpBoostMenu.Lesson? m_data;

    public override void Init()
    {
        base.Init();
        saleComponent.Init();
        (sale.useTile, sale.tile) = (true, TextureMgr.Instance.IconSpt.GetTile("sale_king"));
        btnSelect!.OnClick = handleClick;
        l_Line.setBackground("between line_list_small", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        if (data is not GenExpBoostMenu.Lesson row) return;
        m_data = row;
        var id = _Global.GetString(row.Item);
        icon.ShowIcon(TextureMgr.Instance.LoadTileNameOfItem(row.Item));
        title?.txt = Datas.getArString("itemName.i" + id);
        description?.txt = Datas.getArString("itemDesc.i" + id);
        saleComponent.ShowPrice(row.Goods);
        UpdateData();
    }

    private long Owned => m_data == null ? 0 : MyItems.Instance.countForItem(m_data.Item);

    protected override object?[] Now => [Owned];

    /// <summary>
    /// With 3 owned the button is blue and only uses, and price and sale mark are hidden. With 0 it
    /// is green and buys as well, the price is shown, and the sale mark too if saleComponent has a
    /// sale to show.
    /// </summary>
    public override void UpdateData()
    {
        var count = Owned;
        var isOwned = count > 0;
        cntLabel.txt = $"{Datas.getArString("Common.Own")}: {_Global.GetString(count)}";
        btnSelect!.txt = Datas.getArString(isOwned ? "Common.Use_button" : "Common.BuyAndUse_button");
        if (isOwned) btnSelect.changeToBlueNew();
        else btnSelect.changeToGreenNew();
        saleComponent.SetVisible(!isOwned);
        sale.SetVisible(!isOwned && saleComponent.isShowSale);
    }

    /// <summary>
    /// The order of the checks matters. An item in hand, or a knight who lacks something more, goes
    /// to useItem without buying. Then a knight who has reached his bound, say level 60 with the
    /// next promotion at 60, gets a refusal before any purchase. Only after that is the item
    /// bought.
    /// </summary>
    private void handleClick()
    {
        if (m_data is not { } row) return;
        // What a knight of rank needs beside it is told before it is bought.
        if (MyItems.Instance.countForItem(row.Item) > 0 || KnightMulitItemExpBoostMenu.LacksMore(row.Knight, row.Item)) useItem(false, row);
        else if (GearManager.Instance.GearKnights.GetKnight(row.Knight)?.NeedsRank == true) KnightViews.ShowRefusal(["", Text(Constant.ErrorCode.NeedsRank), ""]);
        else if (!btnSelect!.Uses) Shop.Instance.swiftBuy(row.Item, () =>
        {
            // The row may be gone when the purchase is answered, so its labels are updated only
            // while it is alive. The use goes on regardless, with the captured row and not m_data,
            // which may hold another item by then.
            if (Alive) UpdateData();
            useItem(true, row);
        });
    }

    private static void useItem(bool isBuyItem, GenExpBoostMenu.Lesson row)
    {
        // A promoted knight is taught in a menu of its own, and nothing is used here. A knight
        // whom GearKnights does not hold gives null and takes the plain way below.
        if (GearManager.Instance.GearKnights.GetKnight(row.Knight)?.IsTier() == true)
        {
            MenuMgr.Instance.PushMenu("KnightMulitItemExpBoostMenu", new KnightMulitItemExpBoostMenu.Argument(row.Knight, row.Item), KnightViews.Zoom);
            return;
        }
        General.Instance.useExpBoost(row.Item, row.Knight, () =>
        {
            MenuMgr.Instance.PopMenu(nameof(GenExpBoostMenu));
            MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.General_AddExpOk").Replace("%1$s", Datas.getArString("itemName.i" + _Global.GetString(row.Item))));
            KnightViews.Refresh(row.Knight, taught: true);
        }, told => KnightViews.ShowRefusal(told, () =>
        {
            MenuMgr.Instance.PopMenu(nameof(GenExpBoostMenu));
            // After a refusal the views are refreshed only if the item was bought with this click;
            // isBuyItem serves for nothing else.
            if (isBuyItem) KnightViews.Refresh(row.Knight);
        }));
    }

    public override void Update()
    {
        base.Update();
        saleComponent.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        l_Line.Draw();
        icon?.Draw();
        title?.Draw();
        description?.Draw();
        btnSelect?.Draw();
        cntLabel.Draw();
        saleComponent.Draw();
        sale.Draw();
        Gui.Current.EndGroup();
    }
}
