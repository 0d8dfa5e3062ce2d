using System.Globalization;

namespace Highmarch.Client;

/// <summary>A row of the speed-up screens: uses the item on the job, or buys one and uses that.</summary>
public sealed class SpeedUpItem : ListItem
{
    /// <summary>The action of which the screen hears before a click counts.</summary>
    public const string Use = "use_speedup_item";

    public Label? l_Line, cntLabel, sale;
    public SaleComponent? saleComponent;

    private SpeedUpRow? contentData;
    private bool ready;

    public override void Init()
    {
        base.Init();
        icon?.useTile = true;
        btnSelect?.OnClickWithParam = handleClick;
        saleComponent?.Init();
        if (sale != null) (sale.useTile, sale.tile) = (true, TextureMgr.Instance.IconSpt.GetTile("sale_king"));
        l_Line?.setBackground("between line_list_small", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        if (data is not SpeedUpRow row) return;
        contentData = row;
        saleComponent?.ShowPrice(row.item);
        UpdateData();
        icon?.tile = TextureMgr.Instance.ItemSpt.GetTile(row.picture);
        title?.SetFont(FontSize.Font_20, FontType.TREBUC);
        title?.txt = row.itemName;
        description?.txt = row.itemDesc;
    }

    public override void Update()
    {
        base.Update();
        saleComponent?.Update();
        if (IsReady() != ready) ShowButton(!ready);
    }

    public override void DrawItem()
    {
        cntLabel?.Draw();
        sale?.Draw();
        saleComponent?.Draw();
        l_Line?.Draw();
    }

    protected override object?[] Now => [contentData?.count];

    public override void UpdateData()
    {
        var owned = contentData!.count >= 1;
        cntLabel?.SetVisible(owned);
        cntLabel?.txt = Datas.getArString("Common.Own") + ": " + contentData.count.ToString(CultureInfo.InvariantCulture);
        saleComponent?.SetVisible(!owned);
        sale?.SetVisible(!owned && saleComponent is { isShowSale: true });
        btnSelect?.txt = Datas.getArString(owned ? "Common.Use_button" : "Common.BuyAndUse_button");
        ShowButton(IsReady());
    }

    /// <summary>Whether the screen takes a click now: not while its bar still runs from the last one.</summary>
    private bool IsReady()
    {
        handlerDelegate?.handleItemAction(Use, contentData);
        return SpeedUp.Instance.CanClickSpeedUpItem;
    }

    private void ShowButton(bool ready)
    {
        this.ready = ready;
        if (contentData is { count: >= 1 }) btnSelect?.EnableBlueButton(ready);
        else btnSelect?.EnableGreenButton(ready);
    }

    private void handleClick(object? param)
    {
        if (contentData is not { } row || !IsReady()) return;
        if (row.count >= 1) useItem(row);
        else if (btnSelect?.Uses != true) Shop.Instance.swiftBuy(row.itemId, () =>
        {
            Refresh(row);
            useItem(row);
        });
    }

    private void useItem(SpeedUpRow row)
    {
        ShowButton(false);      // until the answer is there
        SpeedUp.Instance.apply(row.itemType, row.itemId, row.targetId, row.targetData, () => Refresh(row));
    }

    /// <summary>Writes the count of an item that was used, unless the row shows another one by now.</summary>
    private void Refresh(SpeedUpRow row)
    {
        if (Alive && contentData == row) UpdateData();
    }
}
