/*
 * Shows one offer as a row with its tags, worth, contents, and either a price, a free gift or the
 * days of a monthly card. ShowOffer fills what belongs to the offer itself, while
 * SetBuyButtonTextWithPrice can be called again alone when prices arrive. Whether the offer is
 * free decides both the button's text and what a press does: a gift goes through FreeOffer,
 * anything else through the base class.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>An offer on a page of the store.</summary>
public sealed class OfferItem : OfferRow
{
    public Label? sheet;
    public Label SurplusTimesLabel = null!, monthlyTimmer = null!, offerBanner = null!, recallZeroElementImag = null!, monthlyTagLabel = null!, hotTagLabel = null!, hotTag = null!;
    public Button detailBtn = null!, monthlyTag = null!;
    public OfferSubItemsDetailView chestDetailView = null!;

    /// <summary>Whether the offer is a gift for a ruler who has returned.</summary>
    private bool IsRecallZeroElement => offerData is { IsFree: true };

    public override void Init()
    {
        base.Init();
        // Both presses read offerData when they happen, so they follow the offer the row holds by
        // then and need no renewal.
        detailBtn.OnClick = () => MenuMgr.Instance.PushMenu("PopOfferSubItemsView", offerData, "trans_zoomComp");
        monthlyTag.OnClick = () =>
        {
            if (offerData is { IsMonthlyCard: true }) MenuMgr.Instance.PushMenu("MonthlyCardHelpMenu", null, "trans_zoomComp");
        };
    }

    protected override void ShowOffer(PaymentOfferData offer)
    {
        // The two ranges don't overlap, so at most one tag shows. Label 4 gives the card's tag the
        // text "Offer.label4"; a label outside 1 to 5 hides both.
        var (isHot, isCard) = (offer.offerLabel is 1 or 2, offer.offerLabel is >= 3 and <= 5);
        hotTag.SetVisible(isHot);
        hotTagLabel.SetVisible(isHot);
        monthlyTag.SetVisible(isCard);
        monthlyTagLabel.SetVisible(isCard);
        if (isHot || isCard) (isHot ? hotTagLabel : monthlyTagLabel).txt = Datas.getArString("Offer.label" + _Global.GetString(offer.offerLabel));
        ShowCard(offer);
        chestDetailTitle.txt = offer.IsMonthlyCard ? Datas.getArString("Offer.monthlytest2")
            : offer.offerWorth > 0 ? Datas.GetFormattedString("Offer.test2", _Global.NumFormat(offer.offerWorth)) : Datas.getArString("Offer.unpriced");
        // The two factors give a share that is turned into whole per cent: a bonus of 1.5 and a
        // percentage of 0.5 give "75%". The invariant culture keeps the digits the same in every
        // locale.
        worthLabel.txt = MathF.Round(offer.WorthBonus * offer.RewardChestValuePercentage * 100).ToString(CultureInfo.InvariantCulture) + "%";
        chestDetailView.Init(offer);
        chestDetailView.SetVisible(true);
    }

    /// <summary>
    /// A day other than zero marks a card that is running, and its text takes the place of the buy
    /// button. A positive day is put into the text, a negative one picks a fixed text. Offers that
    /// are no card count as day 0 and keep the button.
    /// </summary>
    private void ShowCard(PaymentOfferData offer)
    {
        var day = offer.IsMonthlyCard ? offer.day : 0;
        monthlyTimmer.SetVisible(day != 0);
        buyButton.SetVisible(day == 0);
        if (day == 0) return;
        monthlyTimmer.txt = day < 0
            ? Datas.getArString("Offer.monthpack3")
            : Datas.GetFormattedString("Offer.monthpack2", $"<color=#{timerColor}><i>{_Global.GetString(day)}</i></color>");
    }

    /// <summary>
    /// The menu calls this for rows already on show when products arrive, so it touches only what
    /// hangs on the price or on the gift's state.
    /// </summary>
    public override void SetBuyButtonTextWithPrice()
    {
        if (offerData is not { } offer) return;
        offerBanner.SetVisible(!IsRecallZeroElement);
        recallZeroElementImag.SetVisible(IsRecallZeroElement);
        if (!IsRecallZeroElement)
        {
            ShowPrice(Payment.Instance.getPriceByGems(offer.PricePoint));
            return;
        }
        buyButton.txt = Datas.getArString("Common.Free");
        // Once the gift has been taken while the event runs, this sets SurplusTimes to 0. IsOpen
        // is false in that case too, so the next line turns the button off.
        FreeOffer.Check(offer);
        Enable(FreeOffer.IsOpen, isFree: true);
    }

    protected override void OnClickBuyButton()
    {
        // The gift's button is turned off only in the callback, after the server has agreed; a
        // refusal leaves it as it was. offerData can't be null in the second branch, as
        // IsRecallZeroElement is true only with an offer.
        if (!IsRecallZeroElement) base.OnClickBuyButton();
        else FreeOffer.Take(offerData!, () => Enable(false));
    }

    /// <summary>
    /// The seconds are not used here: this row tells how many times the offer can still be bought.
    /// </summary>
    protected override void ShowLeft(PaymentOfferData offer, long seconds) => SurplusTimesLabel.txt = Datas.GetFormattedString("Offer.timesLeft", offer.SurplusTimes);

    public override void Update() => chestDetailView.Update();

    public override void DrawItem()
    {
        sheet?.Draw();
        topBgImage.Draw();
        queen.Draw();
        titleBg.Draw();
        titleContent.Draw();
        hotTag.Draw();
        hotTagLabel.Draw();
        monthlyTag.Draw();
        monthlyTagLabel.Draw();
        hugeGems.Draw();
        offerBanner.Draw();
        recallZeroElementImag.Draw();
        worthLabel.Draw();
        gemsCountImage.Draw();
        gemsPlusImage.Draw();
        gemsTextImage.Draw();
        chestDetailTitle.Draw();
        chestDetailView.Draw();
        monthlyTimmer.Draw();
        detailBtn.Draw();
        buyButton.Draw();
        timerHighlightImage.Draw();
        timerLabel.Draw();
        SurplusTimesLabel.Draw();
    }

    public override void OnPopOver()
    {
        chestDetailView.ClearData();
        base.OnPopOver();
    }
}
