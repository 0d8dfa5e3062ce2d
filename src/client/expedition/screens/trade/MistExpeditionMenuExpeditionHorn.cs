/*
 * Offers a single horn for gems in a pop-up menu and carries on with the caller's action once it
 * is bought. OnPush wraps the horn's id and that action in an Offer and gives it to the scroll
 * list as its only row. The row reads the price, asks for confirmation and sends the purchase; on
 * success it books the horn, closes the menu and runs the action.
 */
namespace Highmarch.Client;

/// <summary>Sells a horn to whoever wants to go into the mist without one, and blows it.</summary>
public sealed class MistExpeditionMenuExpeditionHorn : PopMenu
{
    private readonly int hornid = MistRules.Horn;

    public bool isUpdateScrollView;
    public Label seperateLine = null!;
    public ScrollList scrollList = null!;
    public MistExpeditionMenuExpeditionHornItem expeditionHornItem = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("itemName.i" + _Global.ToString(hornid));
        seperateLine.setBackground("between line", TextureType.DECORATION);
        scrollList.Init(expeditionHornItem);
    }

    /// <summary>Takes what goes on once there is a horn.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // A param that is not an Action becomes null; the horn can still be bought, and nothing
        // follows the purchase.
        scrollList.SetData(new[] { new MistExpeditionMenuExpeditionHornItem.Offer(hornid, param as Action) });
        // Copied at each push, so a change to isUpdateScrollView while the menu is open has no
        // effect until the next one.
        scrollList.updateable = isUpdateScrollView;
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void DrawItem()
    {
        seperateLine.Draw();
        scrollList.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollList.Clear();
    }
}

/// <summary>The horn and its price.</summary>
public sealed class MistExpeditionMenuExpeditionHornItem : ListItem
{
    /// <summary>What is sold, and what goes on once it is.</summary>
    public sealed record Offer(int ItemId, Action? Sold);

    public Label line = null!, priceIcon = null!, priceLabel = null!;

    /// <summary>
    /// Set together by SetRowData and read on the click, so the price checked and confirmed is the
    /// one on the label.
    /// </summary>
    private int itemId, price;
    private Action? buySuccessCallbackFunc;

    public override void Init()
    {
        base.Init();
        btnSelect?.OnClick = OnBtnClick;
        btnSelect?.txt = Datas.getArString("Common.BuyAndUse_button");
        line.setBackground("between line_list_small", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        // Anything but an Offer leaves the row as it was.
        if (data is not Offer offer) return;
        (itemId, buySuccessCallbackFunc, price) = (offer.ItemId, offer.Sold, MistExpeditionManager.GetInstance().GetExpeditionHornHavePrice());
        var id = "i" + _Global.ToString(itemId);
        priceLabel.txt = _Global.ToString(price);
        if (icon != null) (icon.useTile, icon.tile) = (true, TextureMgr.Instance.LoadTileOfItem(itemId));
        title?.txt = Datas.getArString("itemName." + id);
        description?.txt = Datas.getArString("itemDesc." + id);
    }

    public void OnBtnClick()
    {
        // Having exactly the price is enough: 100 gems pay for a price of 100, while 99 lead to
        // the store and end the attempt.
        if (Payment.Instance.NormalGems < price)
        {
            Payment.Instance.PushPaymentMenu(0);
            return;
        }
        // Buys one, and passes 0 where a merchant's gems page passes its event point, since this
        // sale belongs to no merchant.
        GemSpending.Confirm(price, () => VeskNet.reqMistExpeditionEventMerchantBuyItemByGems(itemId, 1, 0, OnBuySucess, null));
    }

    /// <summary>
    /// The order matters: the horn is counted and the menu popped before the callback runs, so what
    /// it starts finds a horn and is not closed by this PopMenu.
    /// </summary>
    private void OnBuySucess(HashObject reply)
    {
        MenuMgr.Instance.OnceIsEnough();
        // The balance is taken from the reply when it has one, and is otherwise left unchanged.
        if (reply["gemsData"] is { } gems) Payment.Instance.SetGames(gems);
        MistExpeditionManager.GetInstance().AddHorns(1);
        MenuMgr.Instance.PopMenu(Constant.MistExpeditionConst.SceneMenu_ExpeditionBuyHorn);
        buySuccessCallbackFunc?.Invoke();
    }

    public override void DrawItem()
    {
        line.Draw();
        priceIcon.Draw();
        priceLabel.Draw();
    }
}
