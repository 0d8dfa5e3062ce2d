/*
 * Shows the day's offers one to a page and closes itself when none is left. OnPush and the refresh
 * notice both go through refreshOfferList, which loads the offers and either fills the list or
 * closes. While it is open, Update keeps the title in step with the page, and OnSecond watches for
 * the end of the offers.
 */
namespace Highmarch.Client;

/// <summary>One offer by itself, which comes once a day.</summary>
public sealed class OfferPopMenu : PopMenu
{
    public ScrollList scroll = null!;
    public OfferPopItem offerItem = null!;
    public Label menuTitleBg = null!, menuTitle = null!;
    public Button closeBtn = null!;

    private List<PaymentOfferData> listData = [];
    /// <summary>
    /// The page whose name is in the title, or -1 when the title must be written anew.
    /// </summary>
    private int lastPage;

    public override void Init()
    {
        base.Init();
        scroll.Init(offerItem);
        scroll.btnNextPage?.setNorAndActBG("button_flip_right_normal", "button_flip_right_down");
        scroll.btnPrevPage?.setNorAndActBG("button_flip_left_normal", "button_flip_left_down");
        menuTitle.txt = Datas.getArString("paymentLabel.beginnerOfferTtile");
        DressCloseButton(closeBtn);
        closeBtn.OnClick = close;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        refreshOfferList();
    }

    /// <summary>Shows the day's offer. Without one there is nothing to show, and the pop-up closes.</summary>
    private void refreshOfferList()
    {
        // The new list may start on the same page number with another offer, so the remembered
        // page is forgotten to make Update write the title.
        lastPage = -1;
        // OfType leaves out nulls and anything that isn't an offer, so the code below needs no
        // check for them.
        listData = [.. PaymentOfferManager.Instance.GetPopOfferDatas().OfType<PaymentOfferData>()];
        if (listData.Count == 0) close();
        else ShowList();
    }

    private void ShowList()
    {
        scroll.Clear();
        scroll.SetData(listData);
        scroll.SetToPage(0);
        // The page number appears only if there is a second page to turn to.
        scroll.drawPageNum = listData.Count > 1;
    }

    /// <summary>It closes when its time is over, or it is sold out.</summary>
    protected override void OnSecond()
    {
        // One offer still running keeps the pop-up open. TrueForAll is also true for an empty
        // list, so that closes it as well; a disabled pop-up is left alone.
        if (!disabled && listData.TrueForAll(offer => offer.IsOver)) close();
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Notice.REFRESH_OFFER_PAYMENT_DATA: refreshOfferList(); break;
            case Constant.Notice.PAYMENT_PRODUCTS:
                // Renews the prices in the rows on show without filling the list again, so the
                // page stays.
                foreach (var row in scroll.GetItemLists()) (row as OfferPopItem)?.SetBuyButtonTextWithPrice();
                break;
            case Constant.Notice.PAYMENT_CLOSE:
                _GlobalLog.Log("MonthCard   buy monthCard finished");
                UpdateSeed.Instance.update_seed_ajax_Force();
                break;
        }
    }

    public override void Update()
    {
        // Both switches are set before each Update: the list itself is held still, while its rows
        // go on updating their contents.
        scroll.updateable = false;
        scroll.updateableItem = true;
        scroll.Update();
        // The bounds are checked because the page number comes from the list, not from listData.
        // Turning from page 0 to 1 stores 1 in lastPage and writes the second offer's name; later
        // frames on that page write nothing.
        if (scroll.CurrentPage() is >= 0 and var page && page < listData.Count && page != lastPage) menuTitle.txt = listData[lastPage = page].Name;
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        _GlobalLog.Log("MonthCard   offerMenu OnPopOver");
        scroll.Clear();
        // Closing forces a seed update whether or not something was bought; a purchase has already
        // forced one of its own.
        UpdateSeed.Instance.update_seed_ajax_Force();
    }

    public override void DrawItem() => scroll.Draw();

    public override void DrawLastItem()
    {
        menuTitleBg.Draw();
        menuTitle.Draw();
        closeBtn.Draw();
    }
}
