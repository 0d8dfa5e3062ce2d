namespace Highmarch.Client;

// What the server sells, reduced to what the device's store sells too.
public sealed partial class Payment
{
    private readonly List<PaymentElement> itemList = [];
    /// <summary>The products by their number, in the order in which they came.</summary>
    private readonly Dictionary<int, PaymentElement> orderInfoDic = [];
    private Action<object?>? getListOkCallback;
    private HashObject[]? itunesValideProducts;
    private Dictionary<string, string> productsPrice = [], productsCodeType = [], productsCents = [];
    private bool _blocked, tapjoyOpen = true, isAsked;

    public bool isTapjoyOpen() => tapjoyOpen;
    public bool isBlocked() => _blocked;

    /// <summary>With the check the caller gets the products that the device's store sells, without it the reply.</summary>
    public void reqPaymentList(Action<object?>? okCallback, ErrorFunc? errorCallback, bool netBlock, bool itunesCheck)
    {
        MenuMgr.Instance?.netBlock = netBlock;
        VeskNet.reqPaymentList(null, reply =>
        {
            TakeList(reply);
            if (itunesCheck) getListOkCallback += okCallback;
            NativeCaller.ItunesCheckPackages();
            if (!itunesCheck) okCallback?.Invoke(reply);
        }, errorCallback);
    }

    private void TakeList(HashObject reply)
    {
        itemList.Clear();
        _blocked = _Global.GetBoolean(reply["blocked"]);
        if (reply["opentapjoy"] is { } open) tapjoyOpen = _Global.INT32(open) == 1;
        var packages = reply.At("packageData", "packages");
        for (var n = 0; n < (packages?.Table.Count ?? 0); n++)
            if (packages!["a" + _Global.GetString(n)] is { } told) itemList.Add(Product(told));
    }

    /// <summary>
    /// Asks for the list and keeps each product, so that its purchase can begin. However many ask, it is asked for once at a time. The first tutorial
    /// would leave it without an answer: the store asks when it opens.
    /// </summary>
    public void reqPaymentData()
    {
        if (isAsked || VeskNet.checkUsedFTE("payments.php", null)) return;
        isAsked = true;
        reqPaymentList(products =>
        {
            isAsked = false;
            foreach (var product in (PaymentElement[])products!) AddOrderInfo(product);
        }, _ => isAsked = false, MenuMgr.Instance?.netBlock ?? false, true);
    }

    /// <summary>All products; null when they are still to come: ask again.</summary>
    public PaymentElement[]? getPaymentItems()
    {
        if (itemList.Count > 0) return [.. itemList];
        reqPaymentList(null, null, true, true);
        return null;
    }

    /// <summary>The device's store tells what it sells; null when it can't tell.</summary>
    public void setValideProducts(HashObject? products)
    {
        if (products != null) TakeReport(products["Products"] ?? []);
        // Who waited is told once: a later report is not for him.
        var waiting = getListOkCallback;
        getListOkCallback = null;
        waiting?.Invoke(itemList.ToArray());
        MenuMgr.Instance?.netBlock = false;
        MenuMgr.Instance?.sendNotification(Constant.Notice.PAYMENT_PRODUCTS, null);
    }

    private void TakeReport(HashObject told)
    {
        var valid = new List<HashObject>();
        (productsPrice, productsCodeType, productsCents) = ([], [], []);
        foreach (var (key, node) in told)
        {
            if (key.Contains('a')) valid.Add(node);
            else if (key.Contains('p')) Keep(productsPrice);
            else if (key.Contains('c')) Keep(productsCodeType);
            else if (key.Contains('b')) Keep(productsCents);

            void Keep(Dictionary<string, string> values)
            {
                if (told["a" + key[1..]] is { } id) values[_Global.GetString(id)] = _Global.GetString(node);
            }
        }
        itunesValideProducts = [.. valid];
        filterProducts();
        foreach (var product in itemList)
        {
            product.price = Told(productsPrice) ?? product.price;
            product.currencyCode = Told(productsCodeType) ?? product.currencyCode;
            product.cents = Told(productsCents) ?? product.cents;

            string? Told(Dictionary<string, string> values) => values.GetValueOrDefault(product.itunesProductId) is { } value && value.Trim() != "" ? value : null;
        }
    }

    /// <summary>Products that the device's store does not sell go; the others get its prices. It tells each by its id, or by a node with id and price.</summary>
    public void filterProducts()
    {
        if (itunesValideProducts == null) return;
        var sold = itunesValideProducts.DistinctBy(Id).ToDictionary(Id);
        itemList.RemoveAll(product => !sold.ContainsKey(product.itunesProductId));
        foreach (var product in itemList)
        {
            var told = sold[product.itunesProductId];
            if (!told.HasChildren) continue;
            product.price = _Global.GetString(told["price"]);
            if (told["currency_code"] is { } code) product.currencyCode = _Global.GetString(code);
        }

        static string Id(HashObject told) => _Global.GetString(told.HasChildren ? told["itunes_productid"] : told);
    }

    /// <summary>Takes these products as the store's, for a look at it without a server.</summary>
    internal void TakeSample(HashObject products)
    {
        TakeList(new() { ["packageData"] = new() { ["packages"] = products } });
        foreach (var product in itemList)
        {
            product.price = "Test " + _Global.INT32(product.cents) / 100m;
            AddOrderInfo(product);
        }
    }

    public List<PaymentElement> getPaymentListForShow(PaymentElement[]? all) => (all ?? []).Where(product => product.category == PaymentElement.Pack).ToList();
    public PaymentElement? GetPaymentItem(string productId) => itemList.Find(product => product.itunesProductId == productId);
    public PaymentElement? getProductIdByCurrency(int gems) => itemList.Find(product => product.currency == gems && product.category != PaymentElement.Direct);
    public PaymentElement? getDBProductIdByCurrency(int gems) => itemList.Find(product => product.currency == gems && product.category == PaymentElement.Direct);

    /// <summary>A product that is known keeps its record; only the price's amount and currency are new.</summary>
    public void AddOrderInfo(PaymentElement? element)
    {
        if (element == null || orderInfoDic.TryAdd(element.payoutId, element)) return;
        var known = orderInfoDic[element.payoutId];
        (known.currencyCode, known.cents) = (element.currencyCode, element.cents);
    }

    public PaymentElement? GetOrderInfo(int payoutId) => orderInfoDic.GetValueOrDefault(payoutId);

    public PaymentElement? GetOrderByGems(int gems)
    {
        foreach (var (_, product) in orderInfoDic)
            if (product.currency == gems) return product;
        return null;
    }

    public string getPriceByGems(int gems) => GetOrderByGems(gems)?.price ?? "";
}
