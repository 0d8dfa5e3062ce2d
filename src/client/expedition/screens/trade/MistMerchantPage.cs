/*
 * Loads, shows and sells a merchant's offers, with one page for coins and one for gems. SetData
 * uses the offers the expedition already keeps or requests them, and Show puts them into the
 * scroll list and ties each row to the page. The subclasses say where offers are kept, which part
 * of the reply is theirs, what money counts and how to buy. A purchase updates the kept offer and
 * the money first and then refreshes the rows, which look their offers up again through Find.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>One of a merchant's two tabs. What he offers is asked for once a visit, and kept by the expedition.</summary>
public abstract class MistMerchantPage : UIObject
{
    public Label mistExpeditionCoinImgBG = null!, mistExpeditionCoinImg = null!, mistExpeditionCoinLabel = null!;
    public ScrollList scrollList = null!;
    public MistMerchantItem item = null!;

    /// <summary>
    /// The rows use this same set through their page, so it must be emptied along with the list.
    /// </summary>
    internal HashSet<int> Turned { get; } = [];
    protected int eventPointId { get; private set; }

    protected static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    /// <summary>
    /// The offers kept by the expedition, not by the page, so they outlast a change of tab; null is
    /// shown as an empty list.
    /// </summary>
    protected abstract Dictionary<string, HashObject>? Known { get; }
    protected abstract bool IsKnown { get; }
    /// <summary>
    /// The name under "result" in the reply where this page's offers are found.
    /// </summary>
    protected abstract string Part { get; }
    protected abstract long Money { get; }
    internal abstract HashObject? Find(string id);
    /// <summary>
    /// Stores an offer under its KeyOf value and replaces what was there; Find must look in the
    /// same store.
    /// </summary>
    protected abstract void Keep(string id, HashObject offer);
    internal abstract bool CanPay(int price);
    internal abstract void BuyItem(HashObject offer);

    /// <summary>Brings the offers into the order in which the page shows them.</summary>
    protected virtual IEnumerable<HashObject> Sorted(IEnumerable<HashObject> offers) => offers;

    public override void Init()
    {
        base.Init();
        scrollList.Init(item);
    }

    public void SetData(int epId)
    {
        ShowMoney();
        eventPointId = epId;
        // Tells the expedition which merchant is met before its store is asked for offers; the
        // reply below is checked against MerchantPoint too.
        Expedition.MeetMerchant(epId);
        if (IsKnown) Show();
        else VeskNet.reqMistExpeditionEventMerchantGetItemList(epId, reply =>
        {
            // A reply can come after the player has reached another merchant; its offers would
            // then land among the wrong goods, so they are dropped.
            if (epId != Expedition.MerchantPoint) return;
            foreach (var offer in _Global.GetObjectValues(reply.At("result", Part))) Keep(KeyOf(offer), offer);
            Show();
        }, null);
    }

    private void Show()
    {
        // Old marks go before the new rows are filled, since the rows read them while they are
        // being shown.
        Turned.Clear();
        scrollList.SetData(Sorted(Known?.Values ?? Enumerable.Empty<HashObject>()).ToList());
        scrollList.ResetPos();
        // Has to follow SetData, so that the rows now in the list get the page; until then they
        // cannot look up offers or buy.
        foreach (var row in scrollList.GetItemLists()) (row as MistMerchantItem)?.SetPage(this);
    }

    /// <summary>After a purchase: counts, what can still be paid, and the money.</summary>
    protected void RefreshItemBuyBtnClickableState()
    {
        // All rows are refreshed, not just the one bought, because the money left may no longer
        // pay for others: after 150 coins fall to 100, an offer at 120 is switched off.
        foreach (var row in scrollList.GetItemLists()) row.UpdateData();
        ShowMoney();
    }

    private void ShowMoney() => mistExpeditionCoinLabel.txt = _Global.Owned(Money);

    /// <summary>
    /// The number is read first and written the same way in any culture, so an offer from the list
    /// and the one returned by a purchase get the same key.
    /// </summary>
    internal static string KeyOf(HashObject offer) => _Global.INT32(offer["buff"]).ToString(CultureInfo.InvariantCulture);

    public override void Update() => scrollList.Update();

    public override void Draw()
    {
        if (!visible) return;
        foreach (var part in (ReadOnlySpan<UIObject>)[scrollList, mistExpeditionCoinImgBG, mistExpeditionCoinImg, mistExpeditionCoinLabel]) part.Draw();
    }

    public void OnPop()
    {
        Turned.Clear();
        // Only the rows go; the offers stay with the expedition until it clears them.
        scrollList.Clear();
    }
}

/// <summary>Finds for the coins of this expedition.</summary>
public sealed class MistExpeditionSceneMenuMerchantEventCoinShop : MistMerchantPage
{
    protected override bool IsKnown => Expedition.IsMistExpeditionShopCoinDic();
    protected override Dictionary<string, HashObject>? Known => Expedition.GitMistExpeditionShopCoinDic();
    protected override string Part => "coin";
    protected override long Money => Expedition.GetCurrentExpeditionResidueCoinCount();
    internal override HashObject? Find(string id) => Expedition.GitMistExpeditionShopCoinDicItem(id);
    protected override void Keep(string id, HashObject offer) => Expedition.SetMistExpeditionShopCoinDicItem(id, offer);
    /// <summary>
    /// Highest buff number first: 10053, 10023, 10012.
    /// </summary>
    protected override IEnumerable<HashObject> Sorted(IEnumerable<HashObject> offers) => offers.OrderByDescending(offer => _Global.INT32(offer["buff"]));
    /// <summary>
    /// Having exactly the price is enough. The rows use this to switch their buttons.
    /// </summary>
    internal override bool CanPay(int price) => Money >= price;

    internal override void BuyItem(HashObject offer)
    {
        // Checked again at the click, as the money may have changed since the button was set.
        if (!CanPay(_Global.INT32(offer["price"]))) return;
        VeskNet.reqMistExpeditionEventMerchantBuyItemByCoin(eventPointId, _Global.INT32(offer["buff"]), reply =>
        {
            // Without a true status and data the purchase counts as refused: the reply is passed
            // on, and coins, finds and offers stay untouched.
            if (!_Global.GetBoolean(reply.At("result", "status")) || reply.At("result", "data") is not { } data)
            {
                MistExpeditionMenuManager.Refused(reply);
                return;
            }
            Expedition.SetExpeditionBuffInfo(_Global.GetString(data["playerBuffs"]));
            // The returned offer replaces the kept one, which is how the rows learn the new
            // purchased count.
            if (data["buffInfo"] is { } bought) Keep(KeyOf(bought), bought);
            // Must come before the callbacks and the refresh, because the coin label and CanPay
            // read this number.
            Expedition.SetCurrentExpeditionResidueCoinCount(_Global.INT32(data["currentExpeditionResidueCoin"]));
            Expedition.ExecuteExpeditionDataUpdateCallbackDic("RefreshMistExpeditionCoin");
            RefreshItemBuyBtnClickableState();
            MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.BuySuccess"));
        }, null);
    }
}

/// <summary>Items for bought gems.</summary>
public sealed class MistExpeditionSceneMenuMerchantEventGemsShop : MistMerchantPage
{
    protected override bool IsKnown => Expedition.IsMistExpeditionPayDic();
    protected override Dictionary<string, HashObject>? Known => Expedition.GitMistExpeditionShopPayDic();
    protected override string Part => "gems";
    protected override long Money => Payment.Instance.NormalGems;
    internal override HashObject? Find(string id) => Expedition.GitMistExpeditionShopPayDicItem(id);
    protected override void Keep(string id, HashObject offer) => Expedition.SetMistExpeditionShopPayDicItem(id, offer);
    /// <summary>Always true: a player who has too few gems is shown the store.</summary>
    internal override bool CanPay(int price) => true;

    internal override void BuyItem(HashObject offer)
    {
        // The discount field is the price charged here; the offer's price field is only shown as
        // the original.
        var (item, price) = (_Global.INT32(offer["buff"]), _Global.INT32(offer["discount"]));
        // Too few gems open the store and end the attempt; the player has to press the button
        // again afterwards.
        if (Payment.Instance.NormalGems < price)
        {
            Payment.Instance.PushPaymentMenu(0);
            return;
        }
        GemSpending.Confirm(price, () => VeskNet.reqMistExpeditionEventMerchantBuyItemByGems(item, 1, eventPointId, reply =>
        {
            MistExpeditionMenuShop.TakeGoods(reply, item, 1);
            // Raised by hand on the offer the row passed in, since this reply, unlike the one for
            // coins, is not read for a new offer. With 1 bought before, it becomes 2.
            offer["purchased"] = new(_Global.INT32(offer["purchased"]) + 1);
            if (reply["gemsData"] is { } gems) Payment.Instance.SetGames(gems);
            // Comes last, so that the rows and the gem label show the raised count and the balance
            // just set.
            RefreshItemBuyBtnClickableState();
        }, null));
    }
}
