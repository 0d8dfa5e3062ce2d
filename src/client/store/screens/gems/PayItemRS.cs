/*
 * Draws one pack of gems as a tile, where a press buys at once without choosing first. SetRowData
 * fills the tile and decides which parts are visible; Draw then paints them in a group, so their
 * places count from the tile's corner. A product with isTapJoy has no number, price or heap, and
 * its press opens an offer wall instead of a purchase.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A pack of gems as a tile that is bought at once: its number in painted digits, its heap, its price.</summary>
public sealed class PayItemRS : FullClickItem
{
    private const int Gap = 1;

    public Label bgframe = null!, bg_bottom = null!, bg_light = null!, gemTxt = null!, diamond = null!, price = null!, l_TapJoy = null!, l_pop = null!, l_poptxt = null!;
    public ArtNums gemNums = null!;

    private Payment.PaymentElement? m_Data;

    public override void Init()
    {
        base.Init();
        bgframe.setBackground("payment_Backplane", TextureType.DECORATION);
        bg_bottom.setBackground("payment_Backplane2", TextureType.DECORATION);
        // The button is smaller than the tile: a tile of 300 by 200 gets a button of 263 by 173 at
        // (8, 8).
        btnDefault.rect = new(8, 8, rect.Width - 37, rect.Height - 27);
        btnDefault.OnClick = handleBtn;
        gemNums.Init();
        gemTxt.setBackground("gems", TextureType.ICON);
        l_TapJoy.txt = Datas.getArString("Temple_BuyGoldModal.EarnGold_Button");
        l_pop.useTile = true;
    }

    public override void SetRowData(object? data)
    {
        // Data of another type leaves the tile with what it showed before.
        if (data is not Payment.PaymentElement product) return;
        m_Data = product;
        gemNums.clearUIObject();
        l_TapJoy.SetVisible(product.isTapJoy);
        // Set both ways each time, because the same tile can be given another kind of product
        // later.
        foreach (var part in (UIObject[])[gemTxt, price, diamond]) part.SetVisible(!product.isTapJoy);
        // The first arm catches isTapJoy before the sale type is looked at, so such a tile has no
        // badge. Two sale types share the "Best-Value" picture and differ in their text only.
        var (badge, text) = product.saleType switch
        {
            _ when product.isTapJoy => ("", ""),
            Payment.ST_POPULAR => ("Most-Popular", "paymentLabel.Most_Popular"),
            Payment.ST_VALUABLE => ("Best-Value", "paymentLabel.Best_Value"),
            Payment.ST_LIMIT => ("Best-Value", "paymentLabel.Limited_Offer"),
            _ => ("", ""),
        };
        l_pop.SetVisible(badge != "");
        l_poptxt.SetVisible(badge != "");
        if (badge != "") (l_pop.tile, l_poptxt.txt) = (TextureMgr.Instance.IconSpt.GetTile(badge), Datas.getArString(text));
        if (product.isTapJoy) return;

        // The digits are set first, because the lines below read their width.
        gemNums.SetNums(product.currency);
        // Centres digits and word as one group. In a tile 300 wide, digits of 100 and a word of 40
        // give X = (300 - 100 - 40) / 2 - 1 = 79; the digits end at 179 and the word starts at
        // 180.
        gemNums.rect.X = (rect.Width - gemNums.rect.Width - gemTxt.rect.Width) / 2 - Gap;
        gemTxt.rect.X = gemNums.rect.Right + Gap;
        price.txt = product.price ?? "";
        SetDiamond(product.currency);
    }

    private void SetDiamond(int gems)
    {
        // Only these exact amounts have a picture: 240 shows "gems3", while 250 matches nothing
        // and hides the heap.
        var heap = gems switch { 30 or 50 => "gems1", 100 => "gems2", 240 => "gems3", 375 => "gems4", 665 => "gems5", 1600 => "gems6", _ => "" };
        diamond.SetVisible(heap != "");
        if (heap == "") return;
        diamond.setBackground(heap, TextureType.ICON);
        // The heap takes the picture's own size and is centred in the tile; without a loaded
        // picture the old rect stays.
        if (diamond.Background is { Size: var size }) diamond.rect = new((rect.Width - size.X) / 2, (rect.Height - size.Y) / 2, size.X, size.Y);
    }

    private void handleBtn()
    {
        if (m_Data is not { } product) return;
        if (product.isTapJoy)
        {
            // Returns before PopMenu, so this branch neither pops a menu nor buys.
            NativeCaller.ShowTapJoyOffers();
            return;
        }
        MenuMgr.Instance.PopMenu("");
        Payment.Instance.BuyItem(product);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        bgframe.Draw();
        bg_light.Draw();
        bg_bottom.Draw();
        diamond.Draw();
        gemNums.Draw();
        gemTxt.Draw();
        price.Draw();
        l_TapJoy.Draw();
        DrawDefaultBtn();
        l_pop.Draw();
        l_poptxt.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnClear()
    {
        gemNums.clearUIObject();
        base.OnClear();
    }
}
