/*
 * Shows one needed material with the number owned, and below it the chests that can hold it.
 * OnPush takes the material's id, fills the head and the list and then fits the sheet to the
 * number of rows. While the menu is open, notices keep it current: using a chest refreshes head
 * and rows, a change of the top menu only the rows.
 */
namespace Highmarch.Client;

/// <summary>Where a material of the forge comes from: chests to open, or to buy and open.</summary>
public sealed class StrengthenMatMenu : PopMenu
{
    public Label icon = null!, itemName = null!, label1 = null!, label3 = null!, seperateLine = null!;
    public ScrollList scrollList = null!;
    public StrengthenBoostItem boostItem = null!;

    /// <summary>
    /// Kept from OnPush so that ShowHead can count the material again when a chest has been opened.
    /// </summary>
    private int reqItemId;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Gear.UpgradeItemTitle");
        seperateLine.setBackground("between line", TextureType.DECORATION);
        btnClose?.OnClick = close;
        scrollList.Init(boostItem);
    }

    /// <summary>Takes the id of the material that is needed.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        reqItemId = _Global.INT32(param);
        ShowHead();
        // A missing table or a null result gives an empty list rather than a failure.
        scrollList.SetData(GameMain.GdsManager.GetGds<GDS_GearItemChestList>()?.GetCanBuyItemList(reqItemId) ?? []);
        scrollList.MoveToTop();
        // Has to follow SetData, since the sheet's end depends on the length of the list.
        EndSheetBelow(scrollList, scrollList.GetDataLength());
    }

    private void ShowHead()
    {
        itemName.txt = Datas.getArString("itemName.i" + _Global.GetString(reqItemId));
        GearSysHelpUtils.SetMyItemIcon(icon, reqItemId);
        label1.txt = Datas.getArString("itemDesc.i" + _Global.GetString(reqItemId));
        label3.txt = _Global.Owned(MyItems.Instance.countForItem(reqItemId));
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        // An opened chest may have held the material, so the owned count is read again.
        if (type == Constant.Notice.ITEM_USE_CHEST) ShowHead();
        if (type is Constant.Notice.ITEM_USE_CHEST or Constant.Notice.TOP_MENU_CHANGE) scrollList.UpdateData();
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        foreach (var part in (ReadOnlySpan<UIObject>)[icon, itemName, label1, label3, seperateLine, scrollList]) part.Draw();
    }

    public override void OnPopOver()
    {
        // The rows are released before the base class closes the menu.
        scrollList.Clear();
        base.OnPopOver();
    }
}
