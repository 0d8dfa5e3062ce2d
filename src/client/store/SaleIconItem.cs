namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Its button there.</summary>
public sealed class SaleIconItem : FullClickItem
{
    public void Init(SaleNotice notice) { }
}
