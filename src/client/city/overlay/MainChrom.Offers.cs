using Highmarch.Engine;

namespace Highmarch.Client;

// Offers of the store, sales, and the face of the gems.
public sealed partial class MainChrom
{
    public int topOfferType = 8;
    /// <summary>A sale takes the place of the button of all that has none.</summary>
    public SaleIconItem? btnSaleIcon;

    private const int curSlot1Offer = 8;

    private Notice? saleItem;
    private float offerRefreshTimmer;

    private void InitOffers()
    {
        topOfferType = 8;
        btnBeginner?.SetVisible(false);
        labelBeginnerTimer?.SetVisible(false);
        btnBeginner?.mystyle.Normal.Background = btnBeginner.mystyle.Active.Background = TextureMgr.Instance.LoadTexture("Beginners-Offer_buff1", TextureType.DECORATION);
        labelOfferTimer?.Background = TextureMgr.Instance.LoadTexture("chrome_icon_Countdown", TextureType.BACKGROUND);
        labelOfferTimer?.txt = Datas.getArString("Common.Special");
        ShowOffers(PaymentOfferManager.Instance.GetOfferListCount() > 0);
    }

    private void ShowOffers(bool show)
    {
        btnUniversalOffer?.SetVisible(show);
        labelOfferTimer?.SetVisible(show);
    }

    /// <summary>Offers that have ended stay away for the rest of the run.</summary>
    private void UpdateOffers()
    {
        labelBeginnerTimer?.SetVisible(false);
        if ((offerRefreshTimmer += Stage.Current.Clock.Delta) < 1) return;
        offerRefreshTimmer = 0;
        if (PaymentOfferManager.Instance.GetOfferListCount() < 1) ShowOffers(false);
    }

    [Live] public float StatePopupRotation { get => btnStatePopup?.rotateAngle ?? 0; set => btnStatePopup?.rotateAngle = value; }

    /// <summary>Real gems are green, those of test worlds blue.</summary>
    public void SetBtnMoneyStyle(bool isReal) =>
        btnMoney?.setNorAndActBG(isReal ? "button_gem_60_green_normal" : "button_gem_60_blue_normal", isReal ? "button_gem_60_green_down" : "button_gem_60_blue_down");

    public void updateSalesIcon()
    {
        saleItem = FTEMgr.isFTERuning() ? null : saleNotices.Instance.GetNoticesList() is [var first, ..] ? first : null;
        if (saleItem != null) btnSaleIcon?.Init(saleItem);
        btnSaleIcon?.SetVisible(saleItem != null);
        btnStatePopup?.SetVisible(saleItem == null || btnSaleIcon == null);
        m_needResort = true;
    }
}
