/*
 * Lists the items that help a lost expedition and lets the player use them, buying one first if he
 * has none. OnPush writes the event point into each record, and the row reads item and point from
 * there. The row's button leads to OnUseBtnClick, directly or after a purchase; both ways are
 * barred while troops still stand. Once the server has answered, the item is subtracted, the
 * expedition moves on and the row is refreshed.
 */
namespace Highmarch.Client;

/// <summary>What helps an expedition on the road: a feather that brings the fallen back.</summary>
public sealed class MistExpeditionSceneMenuBag : PopMenu
{
    public Label divideLine = null!, label_itemEmpty = null!;
    public ScrollList scrollList = null!;
    public MistExpeditionSceneMenuBagItem item = null!;

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = OnBack;
        title?.txt = Datas.getArString("Expedition.Scene_Bag");
        divideLine.setBackground("between line", TextureType.DECORATION);
        scrollList.Init(item);
    }

    public void OnBack() => MenuMgr.Instance.PopMenu(menuName);

    /// <summary>Takes the point at which the expedition was lost; none from the overlay.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var items = MistExpeditionManager.GetInstance().GetBagItemlst();
        label_itemEmpty.SetVisible(items.Count == 0);
        // A row sees only its own record, so the point travels in it and has to be there before
        // SetData.
        foreach (var record in items) record["eventID"] = new(_Global.INT32(param));
        scrollList.SetData(items);
        scrollList.ResetPos();
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void DrawItem()
    {
        divideLine.Draw();
        scrollList.Draw();
        label_itemEmpty.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollList.Clear();
    }
}

/// <summary>An item for the expedition that is used, or bought and used at once.</summary>
public sealed class MistExpeditionSceneMenuBagItem : ListItem
{
    public Label itemIcon = null!, itemDescription = null!, divideline = null!, nameLabel = null!, ownedLabel = null!, costIcon = null!, costLabel = null!;
    public Button buyAndUsedBtn = null!;

    private int itemID = -1, eventID;

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    public override void SetRowData(object? data)
    {
        // Cleared before the type check, so that a row given other data doesn't keep an earlier
        // point.
        eventID = 0;
        if (data is not HashObject record) return;
        (itemID, eventID) = (_Global.INT32(record["id"]), _Global.INT32(record["eventID"]));
        var id = "i" + _Global.ToString(itemID);
        (itemIcon.useTile, itemIcon.tile) = (true, TextureMgr.Instance.ItemSpt.GetTile(id));
        (nameLabel.txt, itemDescription.txt) = (Datas.getArString("itemName." + id), Datas.getArString("itemDesc." + id));
        // Filled in for each item, but visible only while the player owns none.
        costLabel.txt = _Global.ToString(Shop.Instance.getCurPriceOfItem(Shop.GENERAL, itemID));
        UpdateData();
    }

    protected override object?[] Now => [MyItems.Instance.countForItem(itemID)];

    /// <summary>Sets the button, which stays grey for a feather once no further revival is allowed.</summary>
    public override void UpdateData()
    {
        // Comes first because it sets colour and click handler; the grey state below has to
        // overwrite both. With the handler null a tap does nothing.
        UpdateBtnState(MyItems.Instance.countForItem(itemID));
        if (itemID != MistRules.Feather || Expedition.CanRevive) return;
        buyAndUsedBtn.changeToGreyNew();
        buyAndUsedBtn.OnClick = null;
    }

    /// <summary>
    /// With 0 owned the button is green, shows the price and buys before using; with 3 it is blue,
    /// hides the price and uses at once. The handler is assigned on each call, since UpdateData may
    /// have cleared it.
    /// </summary>
    public void UpdateBtnState(long itemCout)
    {
        ownedLabel.txt = _Global.Owned(itemCout);
        costLabel.SetVisible(itemCout < 1);
        costIcon.SetVisible(itemCout < 1);
        if (itemCout < 1) buyAndUsedBtn.changeToGreenNew();
        else buyAndUsedBtn.changeToBlueNew();
        buyAndUsedBtn.txt = Datas.getArString(itemCout < 1 ? "Common.BuyAndUse_button" : "Common.Use_button");
        buyAndUsedBtn.OnClick = itemCout < 1 ? OnBuyItemBtnClick : OnUseBtnClick;
    }

    public void OnBuyItemBtnClick()
    {
        if (IsTooEarly()) return;
        Shop.Instance.swiftBuy(itemID, () =>
        {
            // The button turns to plain use before the use is tried, so a bought item can be used
            // later if this attempt doesn't go through.
            UpdateBtnState(MyItems.Instance.countForItem(itemID));
            OnUseBtnClick();
        });
    }

    /// <summary>Says so while troops still stand: nobody pays for what can't be used yet.</summary>
    private static bool IsTooEarly()
    {
        // True means that the caller must stop; the player has then already been told why.
        if (!Expedition.IsHaveTroop()) return false;
        MistExpeditionMenuManager.PopupConfirmDialogSingleBtn("Common.Info", "Expedition.Scene_Tips6", null);
        return true;
    }

    public void OnUseBtnClick()
    {
        if (IsTooEarly()) return;
        VeskNet.reqMistExpeditionUseRevivalItem(eventID, _ =>
        {
            // The local count drops only in the reply handler. UpdateData waits for MoveOn's
            // callback, so the row shows the new count and the new right to revive together.
            MyItems.Instance.subtractItem(itemID);
            Expedition.MoveOn(Constant.MistExpeditionConst.SceneMenu_Bag, () =>
            {
                UpdateData();
                MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.BlockSuccess"));
            });
        }, null);
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[itemIcon, nameLabel, ownedLabel, itemDescription, buyAndUsedBtn, costIcon, costLabel, divideline]) part.Draw();
    }
}
