using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
public sealed class AmazonPayment
{
    public static AmazonPayment Instance => Stage.Current.One<AmazonPayment>();

    public void BuyAppProduct(string productId) { }
}
