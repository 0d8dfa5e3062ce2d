using System.Collections;

namespace Highmarch.Client;

/// <summary>The packs of gems on a page, of which one is chosen, and its purchase.</summary>
internal sealed class GemShelf(IEventHandler page, ScrollView list)
{
    private PaymentNewItem? select_item;

    /// <summary>The gems of the pack that the player chose last.</summary>
    public int selectedCurrency { get; set; }

    /// <param name="first">A row that stands on top.</param>
    /// <param name="special">The gems of a pack that comes with an offer; it is chosen until the player chooses.</param>
    public void Fill(UIObject? first, IEnumerable<Payment.PaymentElement> products, Payment.Notice? notice, PaymentNewItem plain, PaymentNewItem? withOffer = null, int special = 0)
    {
        list.clearUIObject();
        select_item = null;
        if (first != null) list.addUIObject(first);
        foreach (var product in products)
        {
            var isSpecial = withOffer != null && product.currency == special;
            var row = Copies.Of(isSpecial ? withOffer! : plain);
            row.Init();
            row.handlerDelegate = page;
            list.SetItemAutoScale(row);
            list.addUIObject(row);
            row.SetRowData(new Hashtable { ["PayItem"] = product, ["Notice"] = notice });
            row.SetSelected(selectedCurrency > 0 ? product.currency == selectedCurrency : special > 0 ? isSpecial : Payment.IsUsualPack(product));
        }
        list.AutoLayout();
        list.MoveToTop();
    }

    public void Clear()
    {
        list.clearUIObject();
        select_item = null;
    }

    /// <summary>Takes what the rows tell.</summary>
    public void Hear(string action, object? row)
    {
        if (action != Constant.Action.PAYMENT_ITEM_SELECT || row is not PaymentNewItem chosen) return;
        if (select_item is { Alive: true } before && before != chosen) before.SetSelected(false);
        select_item = chosen;
        selectedCurrency = chosen.getData()?.currency ?? 0;
    }

    public void Buy(WYXMenu menu)
    {
        if (Payment.Instance.CheckBlockAndPopMessage() || select_item?.getData() is not { } product) return;
        Payment.Instance.AddOrderInfo(product);
        menu.close();
        Payment.Instance.BuyItem(product);
    }
}
