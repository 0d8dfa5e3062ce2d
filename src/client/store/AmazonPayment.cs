using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The bridge to a store that no desktop has.</summary>
public sealed class AmazonPayment
{
    public static AmazonPayment Instance => Stage.Current.One<AmazonPayment>();

    public void BuyAppProduct(string productId) { }
}
