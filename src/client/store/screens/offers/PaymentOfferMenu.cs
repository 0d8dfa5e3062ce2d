/*
 * Presents one offer with its price point, worth, remaining time and chest, and leads to the
 * purchase. OnPush writes the texts at once, but the chest waits for the mystery chest data and
 * the price for the store's product list. Both answers may come late, so their callbacks check
 * that the menu is alive and still shows what they were asked for. The button buys the pack
 * directly when the offer names one exact pack, and otherwise opens the store.
 */
using System.Collections;

namespace Highmarch.Client;

/// <summary>One offer in which a purchase of gems wins a chest.</summary>
public sealed class PaymentOfferMenu : PopMenu
{
    /// <summary>
    /// BeginnerNotice is the notice type that OpenPayment compares with curType; Gap is the space
    /// between the worth and the gem picture after it.
    /// </summary>
    private const int BeginnerNotice = 3, Gap = 4;

    public Label titleLabelBg = null!, titleLabel = null!, timerLabel = null!, topBgImage = null!, descLabel = null!, queen = null!, hugeGemsBg = null!;
    public Label gemsCountImage = null!, gemsPlusImage = null!, gemsTextImage = null!, valueBgLabel = null!,
        valueMainLabel = null!, valueSecondLabel = null!, valueGemsLabel = null!, chestDetailOutline = null!,
        chestDetailTitle = null!;
    public PaymentOfferChestDetailView chestDetailView = null!;
    public Button buyButton = null!;

    private PaymentOfferData? offer;
    private int curType;
    /// <summary>
    /// Asked at each drawing whether the seconds have changed, so that the timer text is not built
    /// anew without need.
    /// </summary>
    private PaymentNotice.TimeLeft left = new();
    /// <summary>Turns until it is known what lies in the chests; nothing is bought before.</summary>
    private LoadingLabelImpl? loadingLabel;

    private bool AtLeast => offer?.PricePointType == Constant.PaymentOffer.PricePointType.GreaterOrEqual;
    /// <summary>
    /// An offer for "at least" so many gems names no single pack, so it leads to the store even
    /// when it is marked as direct.
    /// </summary>
    private bool BuysDirectly => offer is { IsBuyDirect: true } && !AtLeast;

    public override void Init()
    {
        base.Init();
        foreach (var (label, picture) in ((Label, string)[])[
            (titleLabelBg, "title_colour"), (hugeGemsBg, "payment_light"), (chestDetailOutline, "Quest_kuang2"),
            (chestDetailTitle, "Event_mytiao"), (topBgImage, "ui_hero_assign_bg"), (queen, "character_Sorceress")])
            label.setBackground(picture, TextureType.DECORATION);
        foreach (var (label, tile) in ((Label, string)[])[(gemsPlusImage, "plus"), (gemsTextImage, "gems"), (valueGemsLabel, "gems"), (valueBgLabel, "Recommended_box")])
            label.ShowIcon(tile);
        chestDetailTitle.txt = Datas.getArString("PaymentOffer.FreeGift_Title");
        buyButton.changeToBlueNew();
        buyButton.txt = Datas.getArString("PaymentOffer.Button_Buy");
        buyButton.OnClick = OnClickBuyButton;
    }

    /// <summary>An offer, or a table of "data", "curType" and "fromPayment": then closing leads back to the store.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var told = param as Hashtable;
        offer = param as PaymentOfferData ?? told?["data"] as PaymentOfferData;
        // A bare offer carries no type, so the current notice type of Payment stands in.
        curType = told?["curType"] is int type ? type : Payment.currentNoticeType;
        btnClose?.OnClick = told?["fromPayment"] is true ? OpenPayment : close;
        if (offer is not { } shown) return;
        titleLabel.txt = shown.Name;
        // Three cases: an exact price point speaks of the chest; "at least" with a price point
        // below 1 is the beginner text; "at least" 50 puts the 50 into its sentence.
        descLabel.txt =
            !AtLeast ? Datas.getArString("PaymentOffer.WithChest")
            : shown.PricePoint < 1 ? Datas.getArString("PaymentOffer.BeginnerDesc")
            : Datas.GetFormattedString("PaymentOffer.AtLeast", shown.PricePoint);
        // "At least" shows the value of the chest as a number with the gem picture behind it; an
        // exact pack shows a percentage and a second line of words.
        valueMainLabel.txt = AtLeast ? Datas.getArString("PaymentOffer.Worth") : Datas.GetFormattedString("PaymentOffer.Percent", shown.RewardChestValuePercentage);
        valueSecondLabel.txt = AtLeast ? _Global.NumFormat(shown.RewardChestValue) : Datas.getArString("PaymentOffer.Value2");
        valueGemsLabel.SetVisible(AtLeast);
        var text = _Global.GUICalcWidth(valueSecondLabel.mystyle, valueSecondLabel.txt);
        // The text is taken as centred in its label, so its right end is the centre plus half its
        // width. With a centre of 200 and a width of 60 the picture starts at 200 + 30 + 4 = 234.
        valueGemsLabel.rect.X = valueSecondLabel.rect.Center.X + text / 2 + Gap;
        ShowGems(_Global.GetString(shown.PricePoint) + "g");
        // Set before the callback is registered: a callback that ran at once would otherwise be
        // followed by a label that nothing removes.
        loadingLabel = MystryChest.IsMystryChest_Temp(shown.RewardChestId) && !MystryChest.Instance.IsLoadFinish
            ? new(false, chestDetailOutline.rect.Center.X, chestDetailOutline.rect.Center.Y)
            : null;
        MystryChest.Instance.AddLoadMystryChestCallback(() =>
        {
            // By now the menu may be closed or show another offer, whose chest must not be
            // overwritten.
            if (!Alive || offer != shown) return;
            loadingLabel = null;
            chestDetailView.Init(shown.RewardChestId, shown.subItems);
        });
        if (BuysDirectly) WithProduct(product => buyButton.txt = product.price ?? "");
    }

    /// <summary>
    /// Without a tile for this number, heap, plus and word all stay hidden, as a plus or a word
    /// alone would say nothing.
    /// </summary>
    private void ShowGems(string heap)
    {
        var isKnown = TextureMgr.Instance.IconSpt.IsTileExist(heap);
        foreach (var label in (Label[])[gemsCountImage, gemsTextImage]) label.SetVisible(isKnown);
        gemsPlusImage.SetVisible(isKnown && AtLeast);
        if (isKnown) gemsCountImage.ShowIcon(heap);
    }

    private void OnClickBuyButton()
    {
        // Whatever cannot be bought directly goes to the store. A direct purchase needs the
        // consent of Payment.IsMeant first, and without it nothing happens.
        if (!BuysDirectly) OpenPayment();
        else if (Payment.IsMeant)
            WithProduct(product =>
            {
                close();
                Payment.Instance.BuyItem(product);
            });
    }

    /// <summary>The pack of that many gems, as soon as the store has told its list.</summary>
    private void WithProduct(Action<Payment.PaymentElement> use)
    {
        // The number of gems is kept here for comparison when the answer comes. The offer must not
        // be null, which BuysDirectly ensures for both callers.
        var (store, gems) = (Payment.Instance, offer!.PricePoint);
        // With a list at hand the product is used at once, within this call; otherwise Use waits
        // for the answer.
        if (store.getPaymentItems() != null) Use(null);
        else store.reqPaymentList(Use, null, true, true);

        void Use(object? _)
        {
            // A late answer is dropped when the menu is gone, when it shows another number of
            // gems, or when no product matches; the caller is not told.
            if (Alive && offer?.PricePoint == gems && store.getProductIdByCurrency(gems) is { } product) use(product);
        }
    }

    private void OpenPayment()
    {
        close();
        // The store may already lie below this menu; closing is then enough, and a second one is
        // not pushed.
        if (MenuMgr.Instance.hasMenuByName(nameof(PaymentMenu))) return;
        MenuMgr.Instance.PushPaymentMenu(curType == BeginnerNotice && PaymentOfferManager.Instance.PayingStatus == PaymentOfferManager.PayingStatusType.HasNotPaid
            ? Constant.PaymentBI.BegginerOpen
            : Constant.PaymentBI.PayOffer);
    }

    public override void Update()
    {
        loadingLabel?.Update();
        chestDetailView.Update();
    }

    public override void DrawItem()
    {
        // While the chest data loads, the menu is still painted but skips the other passes, so the
        // button gets no input.
        if (loadingLabel != null && !IsPaint()) return;
        // The pattern always matches and merely names the value. With an end at 1000 and the time
        // at 1060 it is -60, which is told as 0.
        if (offer is { } shown && shown.EndTime - GameMain.unixtime is var seconds && left.Changes(seconds))
            timerLabel.txt = PaymentNotice.TimeLeft.Tell(Math.Max(0, seconds), "paymentLabel.beginnerOfferTimerTip");
        // Drawn from back to front: the backgrounds come before the texts that lie on them.
        foreach (var part in (ReadOnlySpan<UIObject>)
            [
                topBgImage, titleLabelBg, titleLabel, queen, hugeGemsBg, gemsCountImage, gemsPlusImage, gemsTextImage, valueBgLabel, valueMainLabel,
                valueSecondLabel, valueGemsLabel, descLabel, timerLabel, chestDetailOutline, chestDetailTitle, chestDetailView, buyButton])
                part.Draw();
        loadingLabel?.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        loadingLabel = null;
        chestDetailView.ClearData();
    }
}
