/*
 * Lists what MonsterController offers in its shop and sells it row by row. OnPush fills the list,
 * and each row keeps its own entry, whose id and price buy hands to Shop. The callback given to
 * Shop sends MonsterBuyItem, and on that notice the menu writes its gem count again.
 */
namespace Highmarch.Client;

/// <summary>Spears for the monsters, in bags.</summary>
public sealed class MonsterShopMenu : PopMenu
{
    public Label myItems = null!;
    public Label? line;
    public ScrollList paymentList = null!;
    public MonsterPayItem payItem = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Labyrinth.Shop");
        paymentList.Init(payItem);
        ShowGems();
    }

    private void ShowGems() => myItems.txt = $"{Datas.getArString("Labyrinth.Exchang_Text2")} {_Global.NumFormat(Payment.Instance.DisplayGems)}";

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Filled at each push and not in Init, because OnPopOver clears the list.
        paymentList.SetData(MonsterController.Instance.GetShopList());
        paymentList.ResetPos();
    }

    public override void handleNotification(string? type, object? body)
    {
        // The gem line is plain text that follows no balance by itself, so it is written anew on
        // these two notices.
        if (type is Constant.Notice.MonsterBuyItem or Constant.Notice.GEMS_UPDATED) ShowGems();
    }

    public override void Update() => paymentList.Update();

    public override void DrawItem()
    {
        myItems.Draw();
        line?.Draw();
        paymentList.Draw();
    }

    public override void OnPop()
    {
        base.OnPop();
        MenuMgr.Instance.forceFinishMessage();
    }

    public override void OnPopOver()
    {
        paymentList.Clear();
        // Sent on closing too, whether or not something was bought, so whoever listens for it must
        // not take it as proof of a purchase.
        MenuMgr.Instance.SendNotification(Constant.Notice.MonsterBuyItem, null);
        base.OnPopOver();
    }
}

/// <summary>A bag of spears.</summary>
public sealed class MonsterPayItem : ListItem
{
    public Label l_bg = null!, l_price = null!, l_icon = null!, l_name = null!;
    public Button btnDefault = null!;

    /// <summary>
    /// Kept for buy, which reads the id and price only when the button is pressed.
    /// </summary>
    private HashObject itemData = [];

    public override void SetRowData(object? data)
    {
        // Anything but a HashObject leaves the row with its former entry, texts and button.
        if (data is not HashObject entry) return;
        itemData = entry;
        var (item, price) = (_Global.INT32(entry["id"]), _Global.INT32(entry["price"]));
        (l_icon.useTile, l_icon.tile) = (true, TextureMgr.Instance.LoadTileOfItem(item));
        (l_name.txt, l_price.txt, btnDefault.txt) = (MyItems.GetRowName(item), _Global.NumFormat(price), Datas.getArString("Labyrinth.Buy"));
        btnDefault.OnClick = buy;
    }

    public void buy() =>
        Shop.Instance.BuyInventory(_Global.INT32(itemData["id"]), _Global.INT32(itemData["price"]), 1,
            false, () => MenuMgr.Instance.SendNotification(Constant.Notice.MonsterBuyItem, null));

    public override void DrawItem()
    {
        l_bg.Draw();
        l_icon.Draw();
        l_name.Draw();
        l_price.Draw();
        btnDefault.Draw();
    }
}
