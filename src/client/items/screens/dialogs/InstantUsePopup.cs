/*
 * Sells a fixed amount of one item and uses it with the same tap. OnPush keeps the order, OnSecond
 * works out its price again, and the confirm button buys at the price last worked out. Use and
 * closing wait in the callback that BuyInventory gets.
 */
namespace Highmarch.Client;

/// <summary>Offers to buy what is missing of an item, and to use it at once.</summary>
public sealed class InstantUsePopup : PopMenu
{
    public Label lblDesc = null!, lblConfirm = null!, gemIcon = null!;
    public Button btnConfirm = null!;

    private InstantUsePopupParam? data;
    private int price;

    public override void Init()
    {
        base.Init();
        btnConfirm.changeToGreenNew();
        btnConfirm.OnClick = OnConfirmButton;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        data = param as InstantUsePopupParam;
        lblDesc.txt = data?.description ?? "";
    }

    /// <summary>What is cheap is so until midnight.</summary>
    protected override void OnSecond()
    {
        // A param that is null or of another type has left data null, and there is nothing to
        // price.
        if (data is not { } order) return;
        price = Shop.Instance.PriceInShop(order.itemId);
        // Zero from the shop falls back on the item list, whose key is "i" and the id, such as
        // i42.
        if (price == 0) price = _Global.INT32(Datas.Instance.itemlist()?.At("i" + Text(order.itemId), "price"));
        lblConfirm.txt = $"{_Global.ToString((long)price * order.count)}   {order.buttonText}";
    }

    private void OnConfirmButton()
    {
        if (data is not { } order) return;
        // The cast comes before the product, which can pass the int range: 50,000 times 50,000 is
        // 2,500,000,000.
        Shop.Instance.BuyInventory(order.itemId, (long)price * order.count, order.count, false, () =>
        {
            if (order.OnUseItem is { } use) use();
            else MyItems.Instance.Use(order.itemId, order.count, true);
            MenuMgr.Instance.PopMenu(nameof(InstantUsePopup));
        }, isAgreed: true);
    }

    public override void DrawItem()
    {
        lblDesc.Draw();
        btnConfirm.Draw();
        gemIcon.Draw();
        lblConfirm.Draw();
    }
}
