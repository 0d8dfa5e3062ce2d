/*
 * Shows one way to open the chest and turns a click on it into one of three orders for the
 * handler. SetRowData works out what is shown from the row, the bag and Treasure's
 * crestDescription, and keeps the row and the owned count. Choose decides by these two, so the
 * order sent agrees with the button's text. UpdateData puts the same row through again to take in
 * a changed bag.
 */
using System.Collections;

namespace Highmarch.Client;

/// <summary>A way to open a treasure chest: with a key that finds more, or by hand.</summary>
public sealed class StakeItem : ListItem
{
    public Label ownedLabel = null!, line = null!, saleIcon = null!;
    public SaleComponent saleComponent = null!;

    private HashObject row = new();
    private int owned;

    private bool IsCollect => row["type"] != null;
    private int Id => _Global.INT32(row["ID"]);

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        saleComponent.Init();
        line.setBackground("between line_list_small", TextureType.DECORATION);
        (saleIcon.useTile, saleIcon.tile) = (true, TextureMgr.Instance.IconSpt.GetTile("sale_king"));
        icon?.useTile = true;
        btnSelect?.OnClick = Choose;
    }

    public override void SetRowData(object? data)
    {
        // Anything but a HashObject leaves the last row in place, and the display is worked out
        // from that again.
        row = data as HashObject ?? row;
        // The bare hand has ID 0 and so finds the entry "0"; a key finds the entry of its own id.
        var (items, finds) = (MyItems.Instance, Treasure.Instance.crestDescription?[Text(Id)]);
        owned = IsCollect ? 0 : items.GetItemCount(Id);
        icon?.tile = IsCollect ? TextureMgr.Instance.IconSpt.GetTile("thing_openchest") : TextureMgr.Instance.LoadTileOfItem(Id);
        title?.SetVisible(!IsCollect);
        title?.txt = IsCollect ? "" : Datas.getArString("itemName.i" + Text(Id));
        // The bare hand takes the chest's text, a key its own with the number of finds as well.
        // Without an entry the text is emptied, so that none of an earlier row stays.
        description?.txt = finds == null ? "" : IsCollect ? Datas.getArStringWithParams("itemDesc.i" + Text(Treasure.Instance.chestId), NameOf(finds))
            : Datas.getArStringWithParams("itemDesc.i" + Text(Id), _Global.GetString(finds["num"]), NameOf(finds));
        ownedLabel.SetVisible(!IsCollect);
        ownedLabel.txt = _Global.Owned(owned);
        // With 0 of a key owned, the price shows and Choose sends BUY_STAKE; with 3 owned, the
        // price is hidden and it sends USE_STAKE_OPEN_CHEST.
        var isBought = !IsCollect && owned < 1;
        if (isBought) saleComponent.ShowPrice(row);
        saleComponent.SetVisible(isBought);
        // isShowSale is read only for a row that ShowPrice has just been given.
        saleIcon.SetVisible(isBought && saleComponent.isShowSale);
        btnSelect?.txt = Datas.getArString(IsCollect ? "Common.CollectBtn" : isBought ? "Common.BuyAndOpenBtn" : "Common.UseAndOpenBtn");
        if (isBought) btnSelect?.changeToGreenNew();
        else btnSelect?.changeToBlueNew();
    }

    protected override object?[] Now => [MyItems.Instance.countForItem(Id)];

    public override void UpdateData() => SetRowData(row);

    private static string NameOf(HashObject find) => Datas.getArString("itemName.i" + _Global.GetString(find["itemId"]));

    private void Choose()
    {
        if (IsCollect) handlerDelegate?.handleItemAction(TreasurePopmenu.OPEN_CHEST, null);
        else handlerDelegate?.handleItemAction(owned > 0 ? TreasurePopmenu.USE_STAKE_OPEN_CHEST : TreasurePopmenu.BUY_STAKE, new Hashtable { ["itemId"] = Id });
    }

    public override void Update() => saleComponent.Update();

    public override void DrawItem()
    {
        line.Draw();
        ownedLabel.Draw();
        icon?.Draw();
        title?.Draw();
        description?.Draw();
        btnSelect?.Draw();
        saleIcon.Draw();
        saleComponent.Draw();
    }
}
