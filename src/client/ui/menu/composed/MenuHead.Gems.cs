/*
 * Keeps the gem count in the header current and switches the header to the store's form. In the
 * plain form each draw runs updateGold, which reads the player's gems and rewrites l_gem only if
 * needed. offerGemsDataSet hides that label and shows a title and a balance instead, with a button
 * that splits the balance in two. Drawing does not refresh these, so ShowBalance has to be called
 * when the gems change.
 */
namespace Highmarch.Client;

// The gems in the header, and the store's own way to show them.
public sealed partial class MenuHead
{
    /// <summary>Only the store's header has these.</summary>
    public Label? l_offerGemsTitle, l_offerGems;
    public Button? btn_gemsInfoButton;
    public float gemsInfoButtonLeftMargin = 5;

    /// <summary>
    /// The number last written to l_gem. It starts far below any count of gems, so the first one is
    /// written.
    /// </summary>
    private long shown = long.MinValue;

    public void setGems(int gem) => ShowGems(gem);

    /// <summary>Called in every draw: the text changes only with the number.</summary>
    public void updateGold()
    {
        // A hidden label ends it here, so the store's form skips the check of the back button's
        // picture too.
        if (l_gem is not { visible: true }) return;
        ShowGems(Payment.Instance.DisplayGems);
        updateButtonBackGround();
    }

    private void ShowGems(long gems)
    {
        // An empty label is filled even if the number is the same as before.
        if (gems == shown && l_gem?.txt.Length > 0) return;
        shown = gems;
        l_gem?.txt = _Global.NumFormat(gems);
    }

    public void buttonHandle(object? clickParam) => MenuMgr.Instance.PushPaymentMenu(1);

    public void setPaymentContentsVisible(bool visible)
    {
        btn_getmore?.SetVisible(visible);
        l_gem?.SetVisible(visible);
        SetGemsAnimationVisible(visible);
    }

    public void SetGemsAnimationVisible(bool visible) => gemAnimation?.SetVisible(visible);

    /// <summary>The store shows its own title and balance, and of what the balance is made.</summary>
    public void offerGemsDataSet()
    {
        btn_getmore?.txt = "";
        btn_getmore?.SetVisible(false);
        l_gem?.SetVisible(false);
        l_title?.SetVisible(false);
        if (l_offerGemsTitle == null || l_offerGems == null) return;
        // The text has to be set first, since the balance moves right by this title's width.
        l_offerGemsTitle.txt = Datas.getArString("paymentLabel.MenuTitle");
        l_offerGems.rect.X += l_offerGemsTitle.GetWidth() + 5;
        l_offerGemsTitle.SetVisible(true);
        l_offerGems.SetVisible(true);
        ShowBalance();
    }

    public void ShowBalance()
    {
        l_offerGems?.txt = _Global.NumFormat(Payment.Instance.DisplayGems);
        UpdateGemsInfoButton();
    }

    public void UpdateGemsInfoButton()
    {
        if (btn_gemsInfoButton is not { } button) return;
        button.OnClickWithParam = OnClickGemsInfo;
        var player = GameMain.Instance.getSeed()["player"];
        long gems = _Global.INT64(player?["gems"]), shadow = _Global.INT64(player?["shadowGems"]);
        button.SetVisible(shadow > 0);
        // With 120 gems and 20 shadowGems it reads (100 + 20). The width below is measured from
        // this text, and the place from the balance's text, which ShowBalance therefore writes
        // first.
        button.txt = $"({_Global.NumFormat(gems - shadow)} + {_Global.NumFormat(shadow)})";
        if (l_offerGems != null) button.rect.X = l_offerGems.rect.X + l_offerGems.GetWidth() + gemsInfoButtonLeftMargin;
        button.rect.Width = _Global.GUICalcWidth(button.mystyle, button.txt);
    }

    public void OnClickGemsInfo(object? clickParam) => MenuMgr.Instance.PushMenu("GemsInfoMenu", null, "trans_zoomComp");

    private void HideOffer()
    {
        l_offerGemsTitle?.SetVisible(false);
        l_offerGems?.SetVisible(false);
        btn_gemsInfoButton?.SetVisible(false);
    }

    private void DrawOffer()
    {
        l_offerGemsTitle?.Draw();
        l_offerGems?.Draw();
        btn_gemsInfoButton?.Draw();
    }
}
