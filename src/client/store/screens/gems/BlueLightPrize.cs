/*
 * Announces a chest that was won and offers to show it in the inventory. OnPush reads the chest's
 * item id, from which picture, name and the later jump to the inventory all follow.
 */
namespace Highmarch.Client;

/// <summary>A chest has been won by buying gems.</summary>
public sealed class BlueLightPrize : PopMenu
{
    public Label l_title = null!, l_img = null!, l_name = null!;
    public Button btn_view = null!;

    private int chest;

    public override void Init()
    {
        base.Init();
        l_title.txt = Datas.getArString("paymentLabel.blueLightPrize_title");
        l_img.useTile = true;
        btn_view.txt = Datas.getArString("Common.View_Inventory");
        btn_view.OnClick = openMyItem;
    }

    /// <summary>What the store told of the purchase, with the chest.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        chest = _Global.INT32((param as HashObject)?["chest"]);
        l_img.tile = TextureMgr.Instance.LoadTileOfItem(chest);
        // The name's key is built from the id: chest 1234 reads "itemName.i1234".
        l_name.txt = Datas.getArString("itemName.i" + _Global.GetString(chest));
    }

    private void openMyItem()
    {
        close();
        InventoryMenu.Open(1, 4, chest, isRate: true);
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // Called here and not in openMyItem, so it doesn't depend on the player pressing btn_view.
        GameMain.Instance.CheckAndOpenRaterAlert("bluelight");
    }

    public override void DrawItem()
    {
        l_title.Draw();
        l_img.Draw();
        l_name.Draw();
        btn_view.Draw();
    }
}
