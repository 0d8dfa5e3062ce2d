/*
 * Runs the shop page of the expedition menu, where goods are bought for gems up to a limit each.
 * SetData requests the offers and turns each into a record that goes both to the scroll list and
 * to ShopDic. A row asks for confirmation or opens the batch dialog, then calls priv_buyAndUse on
 * the page, which sends the purchase. After the reply the page takes the gems, hands over the
 * goods and raises the count in ShopDic, from which the rows read it again.
 */
namespace Highmarch.Client;

/// <summary>The expedition's own shop: a few goods for bought gems, cheaper than elsewhere, and others in each round.</summary>
public sealed class MistExpeditionMenuShop : UIObject
{
    public string langKey_Shop_Text1 = "", langKey_Expedition_StayTuned = "", langKey_Shop_RulesTitle = "", langKey_Shop_RulesText = "";
    public ScrollList scrollList = null!;
    public MistExpeditionMenuShopItem expeditionShopItem = null!;
    public Label lael_Detail = null!, comingSoon = null!, mistExpeditionCoinImgBG = null!, mistExpeditionCoinImg = null!, mistExpeditionCoinLabel = null!, expeditionTips = null!;
    public Button infoBtn = null!;

    /// <summary>The offers by item.</summary>
    public Dictionary<int, HashObject> ShopDic { get; } = [];
    /// <summary>
    /// Shared with the rows through their own Turned property, and emptied whenever offers are
    /// requested or the page goes, so no row starts out turned from an earlier showing.
    /// </summary>
    internal HashSet<int> Turned { get; } = [];

    public override void Init()
    {
        base.Init();
        lael_Detail.txt = Datas.getArString(langKey_Shop_Text1);
        comingSoon.txt = Datas.getArString(langKey_Expedition_StayTuned);
        comingSoon.SetVisible(false);
        expeditionTips.txt = "";
        infoBtn.OnClick = OnExpeditionShopBtnClickHandler;
        scrollList.Init(expeditionShopItem);
        ShopDic.Clear();
        Turned.Clear();
    }

    public void SetData()
    {
        ShowGems();
        var isClosed = MistExpeditionManager.GetInstance().IsMistExpeditionContinue();
        expeditionTips.txt = isClosed ? Datas.getArString("Expedition.Tips1") : "";
        // Leaves before the request, so while the tip is shown the earlier rows and offers remain.
        if (isClosed) return;
        Turned.Clear();
        // The reply's field names are changed here to the keys the rows read, such as itemId to
        // Id; a new field has to be added here before a row can see it.
        VeskNet.reqMistExpeditionShop(reply =>
        {
            var offers = _Global.GetObjectValues(reply["data"]).Select(offer => MistExpeditionManager.Record(
                ("Id", _Global.INT32(offer["itemId"])), ("OrigPrice", _Global.INT32(offer["origPrice"])), ("CurPrice", _Global.INT32(offer["curPrice"])),
                ("RewardLimit", _Global.INT32(offer["rewardLimit"])), ("AlreadyCount", _Global.INT32(offer["alreadyCount"])), ("endTime", _Global.INT64(offer["endTime"]))))
                .ToList();
            // An offer replaces the earlier one with the same Id. Entries that are not in this
            // reply stay, as ShopDic is emptied only by Init.
            foreach (var offer in offers) ShopDic[_Global.INT32(offer["Id"])] = offer;
            comingSoon.SetVisible(offers.Count == 0);
            scrollList.SetData(offers);
            scrollList.ResetPos();
        }, null);
    }

    private void ShowGems() => mistExpeditionCoinLabel.txt = _Global.Owned(Payment.Instance.NormalGems);

    /// <summary>
    /// itemcost is the price of the whole purchase, not of one piece: 3 pieces at 40 come in as
    /// 120.
    /// </summary>
    public void priv_buyAndUse(int m_ID, int buyCount, long itemcost)
    {
        // Nothing is sent or spent unless Payment.IsMeant is true.
        if (!Payment.IsMeant) return;
        // Checked again here because the batch dialog gives a total that the row never compared
        // with the balance.
        if (Payment.Instance.NormalGems < itemcost)
        {
            Payment.Instance.PushPaymentMenu(0);
            return;
        }
        VeskNet.reqMistExpeditionShopBuyInventory(m_ID, buyCount, reply =>
        {
            BuySucess(reply, buyCount, itemcost, m_ID);
            // The goods are already booked at this point; an item missing from ShopDic only skips
            // the count.
            if (!ShopDic.TryGetValue(m_ID, out var offer)) return;
            // Changes the stored record, and the refresh after it makes the rows read it: 2 bought
            // before and 3 now show as 5.
            offer["AlreadyCount"] = new(_Global.INT32(offer["AlreadyCount"]) + buyCount);
            UpdateInventoryItemCount();
        }, null);
    }

    public void BuySucess(HashObject result, int itemCnt, long itemcost, int m_ID)
    {
        // The new balance is worked out here, not read from the reply: 500 gems less a cost of 120
        // gives 380. ShowGems has to come after it to show that number.
        Payment.Instance.updateHardCurrency(Payment.Instance.NormalGems - itemcost);
        TakeGoods(result, m_ID, itemCnt);
        MenuMgr.Instance.PopMenu("BatchUseAndBuyDialog");
        ShowGems();
    }

    /// <summary>Gems have bought them. Bags of spears are only a way to buy what is in them.</summary>
    internal static void TakeGoods(HashObject reply, int item, int count)
    {
        // Also called by the merchant's gems page, so it must not rely on anything of this shop.
        MenuMgr.Instance.OnceIsEnough();
        // For a spear bag the reply's amount says how many spears to add, and count plays no part.
        // Horns are kept by the expedition manager, and everything else goes to MyItems by count.
        if (item is >= Constant.ItemId.FirstSpearBag and <= Constant.ItemId.LastSpearBag) MyItems.Instance.AddItem(Constant.ItemId.Spear, _Global.INT64(reply["amount"]));
        else if (item == MistRules.Horn) MistExpeditionManager.GetInstance().AddHorns(count);
        else MyItems.Instance.AddItem(item, count);
        MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.BuySuccess"));
    }

    public void UpdateInventoryItemCount() => scrollList.UpdateData();
    public void OnExpeditionShopBtnClickHandler() => MistExpeditionMenuManager.Help(langKey_Shop_RulesTitle, langKey_Shop_RulesText);
    public override void Update() => scrollList.Update();

    public override void Draw()
    {
        if (!visible) return;
        foreach (var part in (ReadOnlySpan<UIObject>)[
            scrollList, lael_Detail, comingSoon, mistExpeditionCoinImgBG,
            mistExpeditionCoinImg, mistExpeditionCoinLabel, infoBtn, expeditionTips])
            part.Draw();
    }

    public void OnPop()
    {
        // ShopDic is kept here, so a purchase answered after the page has gone can still raise its
        // count.
        Turned.Clear();
        scrollList.Clear();
    }
}

/// <summary>An offer of the shop.</summary>
public sealed class MistExpeditionMenuShopItem : MistOfferItem
{
    private int restrictBuynumber, alreadyCount, curPrice;
    private long endTime;
    private bool isRestrictBuy;

    /// <summary>
    /// Looked up at each use and null when the menu is not found. Turned is then a new empty set
    /// each time, and what is put into it is lost.
    /// </summary>
    private static MistExpeditionMenuShop? Shop => (MenuMgr.Instance.getMenu("MistExpeditionMenu") as MistExpeditionMenu)?.mistExpeditionMenuShop;
    protected override HashSet<int> Turned => Shop?.Turned ?? [];

    public override void Init()
    {
        base.Init();
        btnPeekInside?.txt = Datas.getArString("Common.LookInside");
        btnPeekInside?.OnClick = handlePeek;
    }

    public override void SetRowData(object? data)
    {
        if (data is not HashObject offer) return;
        // Comes first because the batch and peek checks below go by ID.
        ID = _Global.INT32(offer["Id"]);
        (restrictBuynumber, alreadyCount, curPrice, endTime) = (_Global.INT32(offer["RewardLimit"]),
            _Global.INT32(offer["AlreadyCount"]), _Global.INT32(offer["CurPrice"]), _Global.INT64(offer["endTime"]));
        TellItem(curPrice, _Global.INT32(offer["OrigPrice"]));
        btnSelect?.txt = Datas.getArString(MyItems.Instance.IsCanBatchBuy(ID) ? "BatchPurchase.Purchasebutton" : "Common.Buy");
        btnPeekInside?.SetVisible(ItemPeek.Can(ID));
        ShowSide();
        // Sets the button as well as the text, so the row's limit must have been read before.
        SetOwnedCnt(alreadyCount);
    }

    public override void UpdateData()
    {
        // Takes the count from ShopDic, where purchases are booked. An item not found there keeps
        // the count it shows.
        if (Shop?.ShopDic.GetValueOrDefault(ID) is { } offer) SetOwnedCnt(alreadyCount = _Global.INT32(offer["AlreadyCount"]));
    }

    public void SetOwnedCnt(int cnt)
    {
        owned.txt = $"{Datas.getArString("Common.Limit")}: {cnt}/{restrictBuynumber}";
        // True while something is left to buy, whatever the name suggests: a limit of 5 with 4
        // bought gives true, with 5 bought false. A limit of 0 can never be bought.
        isRestrictBuy = restrictBuynumber - cnt > 0;
        btnSelect?.EnableGreenButton(isRestrictBuy);
    }

    public override void Update()
    {
        base.Update();
        var now = GameMain.unixtime;
        // Worked out anew on each update, so the time left counts down without new data.
        timeLabel?.txt = $"{Datas.getArString("Expedition.Shop_End")} {_Global.timeFormatStrPlus(endTime - now)}";
    }

    protected override void Buy()
    {
        if (!isRestrictBuy) return;
        // Another offer may take this one's place while he is asked.
        var (item, price) = (ID, curPrice);
        // A good that cannot be bought in batches is confirmed as one piece at its price.
        // Otherwise the dialog chooses the count, at most what the limit leaves: 10 allowed and 4
        // bought leave 6. Both ways end in priv_buyAndUse with the total cost.
        if (!MyItems.Instance.IsCanBatchBuy(item)) GemSpending.Confirm(price, () => Shop?.priv_buyAndUse(item, 1, price));
        else MenuMgr.Instance.PushMenu("BatchUseAndBuyDialog", new BatchUseAndBuyDialog.BatchBuyAndUseParam
        {
            itemId = item, isBuy = true, price = price, type = "MistExpeditionMenu",
            maxCount = restrictBuynumber - alreadyCount,
            myDelegateOnUse = (count, total) => Shop?.priv_buyAndUse(item, (int)count, total),
        }, "trans_zoomComp");
    }

    public void handlePeek() => ChestDetail.Show(ID, inShop: true);
}
