/*
 * Offers a single product for purchase or refusal. OnPush resolves the text keys and the product
 * id that the server sent and hands them to SetPaymentItem, which other code can also call with
 * ready texts. The product is kept in _PayItem, which OnY buys and Decline reports on.
 */
namespace Highmarch.Client;

/// <summary>Offers one product that the server has named.</summary>
public sealed class DirectPurchaseDlg : PopMenu
{
    public Label contentBg = null!, contentIcon = null!, contentText = null!, contentMoney = null!;
    public SimpleLabel? seperateLine;
    public Button btnY = null!;
    public Button? btnN;

    /// <summary>
    /// Null when the id matched no product; OnY then does nothing, and Decline closes without a
    /// report.
    /// </summary>
    private Payment.PaymentElement? _PayItem;

    public override void Init()
    {
        base.Init();
        contentIcon.useTile = true;
        // The close button and btnN are both optional and count alike as a refusal.
        btnClose?.OnClick = Decline;
        btnN?.OnClick = Decline;
        btnY.OnClick = OnY;
        setDefaultButtonText();
    }

    public void setDefaultButtonText() => setButtonText(Datas.getArString("paymentLabel.purchase"), Datas.getArString("MessagesModal.BegProtectionLaterButton"));
    public void setDefautLayout() => setDefaultButtonText();

    public void setButtonText(string confirm, string cancel)
    {
        btnY.txt = confirm;
        btnN?.txt = cancel;
    }

    public void SetCloseAble(bool b) => btnClose?.SetVisible(b);

    /// <summary>What the server told: the keys of title and name, and the product's id.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        SetCloseAble(true);
        if (param is not HashObject told) return;
        string Named(string key) => Datas.getArString(_Global.GetString(told[key]));
        SetPaymentItem(Named("description"), Named("productname"), Payment.Instance.GetPaymentItem(_Global.GetString(told["productid"])));
    }

    public void SetPaymentItem(string description, string productName, Payment.PaymentElement? product)
    {
        _PayItem = product;
        contentText.txt = productName;
        title?.txt = description;
        contentMoney.txt = product?.price ?? "";
        // A missing product, a null icon name and an empty one all fall back to the "gems" tile.
        contentIcon.tile = TextureMgr.Instance.IconSpt.GetTile(product?.icon is { Length: > 0 } icon ? icon : "gems");
    }

    private void OnY()
    {
        if (_PayItem is not { } product) return;
        // The order info is added before BuyItem starts the purchase.
        Payment.Instance.AddOrderInfo(product);
        close();
        Payment.Instance.BuyItem(product);
    }

    private void Decline()
    {
        close();
        // A refusal is reported as the step just below the product's own: with bi 12 it sends 11.
        if (_PayItem != null) VeskNet.SendPaymentBI(_PayItem.bi - 1);
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // Undoes texts that a caller gave through setButtonText, so the next push starts with the
        // default ones.
        setDefaultButtonText();
    }

    public override void DrawItem()
    {
        contentBg.Draw();
        contentIcon.Draw();
        contentText.Draw();
        contentMoney.Draw();
        btnY.Draw();
    }
}
