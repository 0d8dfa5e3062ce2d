/*
 * Offers the items that can be donated to the alliance and sends a donation when a row is tapped.
 * OnPush loads the list and gives each row its click function; OnClickItem checks, sends and, once
 * the callback comes, refreshes the rows and gives thanks.
 */
namespace Highmarch.Client;

/// <summary>Items that the alliance can use: each is given in portions, so many a day.</summary>
public sealed class ItemDonateMenu : PopMenu
{
    public Label line = null!;
    public ScrollList itemList = null!;
    public AllianceDonateItem donateItem = null!;

    public override void Init()
    {
        base.Init();
        // The title is optional; without one the assignment is skipped.
        title?.txt = Datas.getArString("Alliance.info_dummy_entrustitemstitle");
        line.setBackground("between line", TextureType.DECORATION);
        itemList.Init(donateItem);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        itemList.SetData(AvaDonateItem.DonateItemList());
        // Follows SetData, because the click function has to go to the rows made for this data.
        foreach (var row in itemList.GetItemLists()) (row as AllianceDonateItem)?.SetClickFunc(OnClickItem);
        itemList.MoveToTop();
        EndSheetBelow(itemList, itemList.GetDataLength());
    }

    private void OnClickItem(AvaDonateItem item)
    {
        if (!AllianceGifts.CanDonate()) return;
        // Fetched before the request is sent, but run only in the callback, so a donation that
        // never calls back brings no thanks.
        var thank = AllianceGifts.Thanks();
        GameMain.Ava.Player.DonateItem(GameMain.Instance.getCurCityId(), item, () =>
        {
            itemList.UpdateData();
            thank();
        });
    }

    public override void Update()
    {
        base.Update();
        itemList.Update();
    }

    public override void DrawItem()
    {
        line.Draw();
        itemList.Draw();
    }

    public override void OnPopOver()
    {
        itemList.Clear();
        base.OnPopOver();
    }
}
