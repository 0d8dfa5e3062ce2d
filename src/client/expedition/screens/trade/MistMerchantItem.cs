/*
 * Rows for a merchant's offers, with one kind for finds and one for items. The base class keeps
 * the offer, shows how many are left and passes a purchase to its page; the two subclasses only
 * fill in picture, texts and price. A row gets its data from the scroll list and its page through
 * SetPage, in either order.
 */
namespace Highmarch.Client;

/// <summary>An offer of a merchant on the road.</summary>
public abstract class MistMerchantItem : MistOfferItem
{
    private HashObject? offer;

    protected MistMerchantPage? Page { get; private set; }
    protected override HashSet<int> Turned => Page?.Turned ?? [];

    public void SetPage(MistMerchantPage page)
    {
        Page = page;
        // The first showing may have run without a page, and whether the price can be paid and
        // which rows are turned depend on it, so the row is shown again.
        if (offer != null) SetRowData(offer);
    }

    public override void SetRowData(object? data)
    {
        if (data is not HashObject told) return;
        offer = told;
        // Set before ShowGood, which looks up the good by ID.
        ID = _Global.INT32(told["buff"]);
        ShowGood(told);
        ShowSide();
        UpdateData();
    }

    protected abstract void ShowGood(HashObject told);

    /// <summary>What is left of it, and whether it can be bought.</summary>
    public override void UpdateData()
    {
        if (offer == null) return;
        // A purchase can put a new object under the same key, so the row fetches the current one
        // and keeps its own if there is none.
        offer = Page?.Find(MistMerchantPage.KeyOf(offer)) ?? offer;
        var (limit, purchased) = (_Global.INT32(offer["limit"]), _Global.INT32(offer["purchased"]));
        ShowLeft(limit, purchased);
        // Without a page only the limit counts, because null is not false. With 2 of 3 bought the
        // button is on if the page can pay; with 3 of 3 it is off in any case.
        btnSelect?.EnableGreenButton(purchased < limit && Page?.CanPay(_Global.INT32(offer["price"])) != false);
    }

    protected override void Buy()
    {
        if (offer != null) Page?.BuyItem(offer);
    }
}

/// <summary>A find, for coins.</summary>
public sealed class MistExpeditionSceneMenuMerchantEventCoinShopItem : MistMerchantItem
{
    public string langKey_itemName = "", langKey_itemDesc = "";

    protected override void ShowGood(HashObject told)
    {
        // Without a table row for the find, the picture, name and description all fall back to
        // keys that end in its id.
        var (row, id) = (MistFindView.Row(ID), _Global.ToString(ID));
        MistFindView.Picture(icon, row?.ICON ?? "i" + id);
        Tell(Datas.getArString(row?.NAME ?? langKey_itemName + id), row == null ? Datas.getArString(langKey_itemDesc + id) : MistFindView.About(row), _Global.INT32(told["price"]));
    }
}

/// <summary>An item, for gems.</summary>
public sealed class MistExpeditionSceneMenuMerchantEventGemsShopItem : MistMerchantItem
{
    /// <summary>
    /// The discount is what the player pays, just as BuyItem on the gems page charges it; price is
    /// passed as the original one.
    /// </summary>
    protected override void ShowGood(HashObject told) => TellItem(_Global.INT32(told["discount"]), _Global.INT32(told["price"]));
}
