/*
 * Shows one category of the store as a tab. A press doesn't light the tab itself but sends its
 * priority as a notice; OfferMenu turns the page and then lights the tab that matches.
 */
namespace Highmarch.Client;

/// <summary>A tab of the store.</summary>
public sealed class OfferPageItem : ListItem
{
    public Label tabBack = null!, tabName = null!;
    public Button clickButton = null!;
    public bool isSelected;

    public OfferPageItem() => useGroupDraw = false;

    public OfferCategoryData? pageData { get; private set; }

    public override void Init()
    {
        base.Init();
        clickButton.OnClick = () => MenuMgr.Instance.sendNotification(Constant.Notice.PAYMENT_OFFER_CLICK_PAGE, pageData?.priority ?? 0);
    }

    public override void SetRowData(object? data)
    {
        pageData = data as OfferCategoryData;
        tabName.txt = pageData?.categoryName ?? "";
        // A tab filled with new data starts unlit, whatever it showed before, and OfferMenu lights
        // it if its page is in front.
        Light(false);
    }

    public void Light(bool on)
    {
        isSelected = on;
        tabBack.setBackground(on ? "tab_selectedmail" : "tab_normalEmail", TextureType.BUTTON);
    }

    public override void Update() { }

    public override void DrawItem()
    {
        clickButton.Draw();
        tabBack.Draw();
        tabName.Draw();
    }
}
