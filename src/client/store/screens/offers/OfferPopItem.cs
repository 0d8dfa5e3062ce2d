/*
 * Shows a single offer in the pop-up, with its description, its contents and the price it would
 * have without the bonus. ShowOffer fills the fixed parts, and SetBuyButtonTextWithPrice can be
 * repeated when products arrive. ShowLeft hides the countdown while the end is far away.
 */
namespace Highmarch.Client;

/// <summary>An offer that has opened by itself, with all that is in it.</summary>
public sealed class OfferPopItem : OfferRow
{
    private const int ButtonTextShift = 60;
    private const long Soon = 259200;

    public Label hugeGemsBg = null!, descLabel = null!, worthGems = null!, oldPrice = null!, oldPriceImage = null!, chestDetailOutline = null!;
    public Button monthlyCardTag = null!;
    public PaymentOfferChestDetailView chestDetailView = null!;

    public override void Init()
    {
        base.Init();
        hugeGemsBg.setBackground("payment_light", TextureType.DECORATION);
        chestDetailTitle.setBackground("Event_mytiao", TextureType.DECORATION);
        monthlyCardTag.OnClick = () => MenuMgr.Instance.PushMenu("MonthlyCardHelpMenu", null, "trans_zoomComp");
    }

    protected override void ShowOffer(PaymentOfferData offer)
    {
        monthlyCardTag.SetVisible(offer.IsMonthlyCard);
        chestDetailTitle.txt = offer.BannerDesc;
        // A description that is just a dot counts as empty.
        descLabel.txt = offer.Desc == "." ? "" : offer.Desc;
        worthGems.txt = Datas.getArString("PaymentOffer.Worth");
        // The card's view needs the list of items, so a card without one falls back to the common
        // view.
        if (offer is { IsMonthlyCard: true, subItems: not null }) chestDetailView.InitMonthCard(offer.RewardChestId, offer.subItems);
        else chestDetailView.Init(offer.RewardChestId, offer.subItems);
        chestDetailView.SetVisible(true);
    }

    public override void SetBuyButtonTextWithPrice()
    {
        if (offerData is not { } offer) return;
        var price = Payment.Instance.getPriceByGems(offer.PricePoint);
        // Both labels carry the same figure, worked out from the present price and the bonus.
        oldPrice.txt = worthLabel.txt = Payment.getOriginalPrice(price, offer.WorthBonus);
        // An empty price leaves nothing to compare with, so the old price and its picture are
        // hidden together.
        oldPrice.SetVisible(price != "");
        oldPriceImage.SetVisible(price != "");
        // Measured after the text has been set, so that the picture is as wide as the old price it
        // belongs to.
        oldPriceImage.rect.Width = oldPrice.GetWidth();
        ShowPrice(price);
        // Only X is replaced, by 60; the caption keeps its Y.
        buyButton.mystyle.ContentOffset = buyButton.mystyle.ContentOffset with { X = ButtonTextShift };
    }

    protected override void ShowLeft(PaymentOfferData offer, long seconds)
    {
        // The countdown shows only under three days: at 259199 seconds it is seen, at 259200 it is
        // hidden. TimeLeft.Tell draws the line at the same second.
        timerLabel.SetVisible(seconds < Soon);
        timerHighlightImage.SetVisible(seconds < Soon);
    }

    public override void Update() => chestDetailView.Update();

    public override void DrawItem()
    {
        topBgImage.Draw();
        queen.Draw();
        titleBg.Draw();
        titleContent.Draw();
        hugeGemsBg.Draw();
        hugeGems.Draw();
        worthGems.Draw();
        gemsCountImage.Draw();
        gemsPlusImage.Draw();
        gemsTextImage.Draw();
        descLabel.Draw();
        worthLabel.Draw();
        monthlyCardTag.Draw();
        chestDetailOutline.Draw();
        chestDetailTitle.Draw();
        chestDetailView.Draw();
        timerHighlightImage.Draw();
        timerLabel.Draw();
        buyButton.Draw();
        oldPrice.Draw();
        oldPriceImage.Draw();
    }

    public override void OnPopOver()
    {
        // The contents are released before the base class closes the row.
        chestDetailView.OnPopOverOrDestroy();
        base.OnPopOver();
    }
}
