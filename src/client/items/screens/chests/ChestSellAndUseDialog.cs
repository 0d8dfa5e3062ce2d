/*
 * Offers two ways to deal with a chest: use it or sell it. OnPush takes the bare item id and binds
 * both buttons to it; each goes through Close, which removes this dialog before the chosen action
 * runs.
 */
namespace Highmarch.Client;

/// <summary>A chest that may hold gear can be opened or sold.</summary>
public sealed class ChestSellAndUseDialog : PopMenu
{
    public Button btnUse = null!, btnSell = null!;
    public Label back = null!, secondTitle = null!, itemIcon = null!, itemName = null!, itemDesc = null!, line = null!;

    public override void Init()
    {
        base.Init();
        btnUse.txt = Datas.getArString("Common.Use_button");
        btnSell.txt = Datas.getArString("Common.Sell");
        line.setBackground("between line", TextureType.DECORATION);
        title?.txt = Datas.getArString("Sellitem.GearChestSell_Tilte");
        secondTitle.txt = Datas.getArString("Sellitem.GearChestSell_Text");
        itemIcon.useTile = true;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // A local, so that both handlers keep the id of this opening. It also forms the text keys:
        // 1234 gives itemName.i1234.
        var id = _Global.INT32(param);
        btnUse.OnClick = () => Close(() => MyItems.Instance.Use(id));
        btnSell.OnClick = () => Close(() => MenuMgr.Instance.PushMenu("SellItemPopupMenu", id, "trans_zoomComp"));
        itemIcon.tile = TextureMgr.Instance.LoadTileOfItem(id);
        itemName.txt = Datas.getArString("itemName.i" + Text(id));
        itemDesc.txt = Datas.getArString("itemDesc.i" + Text(id));
    }

    /// <summary>
    /// The order matters: selling pushes another menu and using may show something too, so this one
    /// is taken away first, by its name.
    /// </summary>
    private static void Close(Action then)
    {
        MenuMgr.Instance.PopMenu(nameof(ChestSellAndUseDialog));
        then();
    }

    public override void DrawItem()
    {
        btnUse.Draw();
        btnSell.Draw();
        line.Draw();
        secondTitle.Draw();
        back.Draw();
        itemIcon.Draw();
        itemName.Draw();
        itemDesc.Draw();
    }
}
