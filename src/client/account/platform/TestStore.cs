using System.Collections;
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The store of a desktop. It sells whatever the realm lists, for nothing: each price begins with "Test", and the player is asked before each purchase, which
/// the realm then books.
/// </summary>
public sealed class TestStore
{
    private const string Currency = "XTS";   // the code that stands for tests

    private HashObject? packages;

    public static TestStore Instance => Stage.Current.One<TestStore>();

    internal object? Call(string method, object?[] arguments)
    {
        switch (method)
        {
            case "SetProductPackages": packages = JSONParse.ParseStatic((string)arguments[0]!)?.At("packageData", "packages"); break;
            case "CheckPackages": GameMain.Instance.valideProducts(Report()); break;
            case "BuyProduct": Ask((string)arguments[0]!); break;
        }
        return true;
    }

    private static string Price(HashObject product) => "Test " + (_Global.INT64(product["cents"]) / 100m).ToString("F2", CultureInfo.InvariantCulture);

    private string Report()
    {
        var sold = new HashObject();
        foreach (var (key, product) in packages ?? [])
            sold[key] = new(new Hashtable { ["itunes_productid"] = _Global.GetString(product["itunes_productid"]), ["price"] = Price(product), ["currency_code"] = Currency });
        var report = new HashObject();
        report["Products"] = sold;
        return report.ToString();
    }

    private void Ask(string productId)
    {
        var product = (packages ?? []).Select(entry => entry.Value).FirstOrDefault(product => _Global.GetString(product["itunes_productid"]) == productId);
        if (product == null)
        {
            GameMain.Instance.paymentError(productId);
            return;
        }
        var payment = Payment.Instance;
        var offerId = payment.IsBuyOffer() ? payment.GetPaymentOfferID() : Payment.NoOffer;
        MenuMgr.Instance.Ask(new(Datas.GetFormattedString("TestStore.Question", Goods(product, offerId), Price(product)), () => Buy(productId, offerId), Leave)
        {
            Title = Datas.getArString("TestStore.Title"), Confirm = "TestStore.Buy", CanClose = false,
        });
    }

    private static string Goods(HashObject product, int offerId)
    {
        var gems = _Global.INT32(product["currency"]);
        var name = PaymentOfferManager.Instance.GetPaymentOfferDataById(offerId)?.Name ?? (gems > 0 ? null : _Global.GetString(product["description"]));
        var count = gems > 0 ? Datas.GetFormattedString("TestStore.Gems", _Global.NumFormat(gems)) : null;
        return string.Join(" + ", new[] { name, count }.Where(part => !string.IsNullOrEmpty(part)));
    }

    private static void Leave() => GameMain.Instance.paymentError("");

    private static void Buy(string productId, int offerId)
    {
        // The order tells the offer from here on: were it refused, nothing of it may cling to the next purchase.
        Payment.Instance.ForgetOffer();
        VeskNet.BuyInTestStore(productId, offerId, GameMain.Instance.TakePurchase);
    }
}
