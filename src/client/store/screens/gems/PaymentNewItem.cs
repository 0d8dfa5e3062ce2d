/*
 * Shows one pack of gems as a row that can be chosen. Init dresses the widgets, SetRowData fills
 * them from a product, and DrawInternal paints them. A press runs through selectClick to
 * SetSelected, which recolours the row and tells handlerDelegate. The row clears its own mark only
 * when someone calls SetSelected(false), so keeping a single choice in the list is the caller's
 * task.
 */
using System.Collections;

namespace Highmarch.Client;

/// <summary>A pack of gems: as many as there are in it, its heap, its price. One of the list is chosen.</summary>
public class PaymentNewItem : ListItem
{
    private const int Gap = 15;

    public Label l_img = null!, l_gem = null!, l_poptxt = null!, l_price = null!, l_des = null!, l_pop = null!;
    public ToggleButton toggle_button = null!;
    public Button btnDefault = null!;

    private Payment.PaymentElement? _data;
    private bool _selected;

    public PaymentNewItem() => useGroupDraw = false;

    public Payment.PaymentElement? getData() => _data;

    public override void Init()
    {
        base.Init();
        btnDefault.mystyle.Border = new(16, 16, 16, 16);
        btnDefault.setNorAndActBG("listbackground", "square_black2");
        btnDefault.OnClickWithParam = selectClick;
        toggle_button.selected = _selected = false;
        foreach (var label in (Label[])[l_img, l_pop, l_gem]) label.useTile = true;
        l_gem.tile = TextureMgr.Instance.IconSpt.GetTile("gems");
    }

    /// <summary>Takes a table with "PayItem", the product, and "Notice".</summary>
    public override void SetRowData(object? data)
    {
        // Data without a product is ignored whole: the earlier product and its texts stay as they
        // are.
        if ((data as Hashtable)?["PayItem"] is not Payment.PaymentElement product) return;
        _data = product;
        l_img.tile = TextureMgr.Instance.IconSpt.GetTile(product.icon);
        // The gem stands 15 to the right of the picture with their lower edges level, so a picture
        // that ends at x 100 puts it at x 115.
        l_gem.setXY(l_img.rect.Right + Gap, l_img.rect.Bottom - l_gem.rect.Height);
        title?.txt = _Global.NumFormat(product.currency);
        l_des.txt = product.bonusDescription;
        l_price.txt = product.price ?? "";
        // Tile and text key are picked as a pair. Two sale types share one tile and differ only in
        // the text.
        var (badge, text) = product.saleType switch
        {
            Payment.ST_POPULAR => ("Most-Popular_old", "paymentLabel.Most_Popular"),
            Payment.ST_VALUABLE => ("Best-Value_old", "paymentLabel.Best_Value"),
            Payment.ST_LIMIT => ("Best-Value_old", "paymentLabel.Limited_Offer"),
            _ => ("", ""),
        };
        // This comes before the early return, so that a row filled again with a product that has
        // no badge hides the earlier one.
        ShowBadge(badge != "");
        if (badge == "") return;
        l_pop.tile = TextureMgr.Instance.IconSpt.GetTile(badge);
        l_poptxt.txt = Datas.getArString(text);
    }

    protected void ShowBadge(bool show)
    {
        l_pop.SetVisible(show);
        l_poptxt.SetVisible(show);
    }

    public void selectClick(object? param)
    {
        // A press on the row already chosen does nothing, so it neither clears the mark nor
        // reports the choice twice.
        if (!_selected) SetSelected(true);
    }

    public virtual void SetSelected(bool b)
    {
        toggle_button.selected = _selected = b;
        btnDefault.setNorAndActBG(b ? "paymentSelectBack" : "paymentBack", "square_black2");
        l_price.SetNormalTxtColor(b ? FontColor.New_Level_Yellow : FontColor.New_Common_Red);
        l_des.SetNormalTxtColor(b ? FontColor.New_Level_Yellow : FontColor.New_Common_Red);
        l_poptxt.SetNormalTxtColor(b ? FontColor.New_Level_Yellow : FontColor.New_Common_Red);
        title?.SetNormalTxtColor(b ? FontColor.New_Level_Yellow : FontColor.New_Common_Red);
        // Clearing is silent, so a listener can clear other rows in answer to this call without
        // being called again. The row passes itself, and getData then gives its product.
        if (b) handlerDelegate?.handleItemAction(Constant.Action.PAYMENT_ITEM_SELECT, this);
    }

    public override void DrawItem() => DrawInternal();

    protected virtual void DrawInternal()
    {
        btnDefault.Draw();
        toggle_button.Draw();
        l_img.Draw();
        l_gem.Draw();
        title?.Draw();
        l_price.Draw();
        l_des.Draw();
        l_pop.Draw();
        l_poptxt.Draw();
    }
}
