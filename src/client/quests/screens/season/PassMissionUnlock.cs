/*
 * Asks whether to open the season's pass, and shows how many of the needed items are held and how
 * long the season lasts. OnSecond writes these texts, so they follow the count and the clock while
 * the menu is open. Go then either uses the item or closes the menu and leads to an offer or the
 * shop.
 */
namespace Highmarch.Client;

/// <summary>Opens the season's pass with its item, or leads to where it is sold.</summary>
public sealed class PassMissionUnlock : PopMenu
{
    private const int Shop = 0, Offer = 8, SeasonOffers = 2;

    public Label titleName = null!, content = null!, itemIcon = null!, itemCount = null!;
    public SimpleLabel line = null!;
    public Button btnOk = null!, btnCancel = null!, btnCloseMenu = null!;

    public override void Init()
    {
        base.Init();
        titleName.txt = Datas.getArString("PassMission.Title");
        btnCancel.txt = Datas.getArString("Common.Cancel");
        itemIcon.useTile = true;
        DressCloseButton(btnCloseMenu);
        btnCloseMenu.OnClick = close;
        btnCancel.OnClick = close;
        btnOk.OnClick = Go;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        itemIcon.tile = TextureMgr.Instance.LoadTileOfItem(Constant.PassMission.OpenPassMissionItemId);
    }

    protected override void OnSecond()
    {
        var name = Datas.getArString("itemName.i" + _Global.GetString(Constant.PassMission.OpenPassMissionItemId));
        content.txt = $"{Datas.getArStringWithParams("PassMission.UnlockText3", name)}\n{PassMissionMapManager.Instance.FormatTimeTipText()}.";
        var held = PassMissionMapManager.Instance.GetUnlockPassItemCount();
        itemCount.txt = Datas.getArStringWithParams("PassMission.UnlockText2", held);
        // With 0 held the button offers to buy, and from 1 on it confirms.
        btnOk.txt = Datas.getArString(held < 1 ? "paymentLabel.buyNow" : "Common.OK_Button");
    }

    private void Go()
    {
        // The count is asked for again at the press, so the choice does not rest on what the
        // button last said. On this path nothing here closes the menu.
        if (PassMissionMapManager.Instance.GetUnlockPassItemCount() > 0)
        {
            PassMissionMapManager.Instance.unlockPassSeassion();
            return;
        }
        close();
        Payment.Instance.setCurNoticeType(Offer);
        // The offers open only if there is one to display. Otherwise the inventory menu opens at
        // its shop, with the item that opens the pass.
        if (PaymentOfferManager.Instance.GetDisplayDataByDisplayPosition() != null) MenuMgr.Instance.PushMenu("OfferMenu", SeasonOffers, "trans_zoomComp");
        else InventoryMenu.Open(Shop, 0, Constant.PassMission.OpenPassMissionItemId);
    }

    public override void DrawItem()
    {
        titleName.Draw();
        line.Draw();
        content.Draw();
        itemIcon.Draw();
        itemCount.Draw();
        btnOk.Draw();
        btnCancel.Draw();
        btnCloseMenu.Draw();
    }
}
