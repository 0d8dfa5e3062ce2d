/*
 * Shows one item with the number owned and runs one of two actions that come with the pushed
 * param. Init wires the buttons, OnPush exchanges the param and fills the labels from it, and both
 * buttons leave through Close.
 */
namespace Highmarch.Client;

/// <summary>Asks whether some of an item may be spent.</summary>
public sealed class ItemConfirmPopup : PopMenu
{
    public Label lblDesc = null!, lblItemBg = null!, lblItemIcon = null!, lblItemName = null!, lblItemAmount = null!, lblItemDesc = null!;
    public Button btnCancel = null!, btnConfirm = null!;

    private ItemConfirmPopupParam data = null!;

    public override void Init()
    {
        base.Init();
        lblItemBg.setBackground("square_black2", TextureType.DECORATION);
        lblItemIcon.useTile = true;
        btnCancel.txt = Datas.getArString("Common.Cancel");
        btnConfirm.txt = Datas.getArString("Common.Confirm");
        btnCancel.changeToBlueNew();
        btnConfirm.changeToBlueNew();
        // Both handlers read data on the tap, not here, where no param has come yet; so each push
        // brings its own actions.
        btnCancel.OnClick = () => Close(data.OnCancel);
        btnConfirm.OnClick = () => Close(data.OnConfirm);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // The param has to be an ItemConfirmPopupParam: another type fails in this cast, null at
        // the first use of data.
        data = (ItemConfirmPopupParam)param!;
        var id = Text(data.itemId);
        lblDesc.txt = data.description;
        lblItemIcon.tile = TextureMgr.Instance.ElseIconSpt?.GetTile(Datas.Instance.getImageName(data.itemId));
        lblItemName.txt = Datas.getArString("itemName.i" + id);
        lblItemDesc.txt = Datas.getArString("itemDesc.i" + id);
        lblItemAmount.txt = _Global.Owned(MyItems.Instance.countForItem(data.itemId));
    }

    private static void Close(Action? then)
    {
        // The popup goes first, so whatever the action opens comes after this closing. A null
        // action just closes.
        MenuMgr.Instance.PopMenu(nameof(ItemConfirmPopup));
        then?.Invoke();
    }

    public override void DrawItem()
    {
        lblDesc.Draw();
        lblItemBg.Draw();
        lblItemIcon.Draw();
        lblItemName.Draw();
        lblItemAmount.Draw();
        lblItemDesc.Draw();
        btnCancel.Draw();
        btnConfirm.Draw();
    }
}
