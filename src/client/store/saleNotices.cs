using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Sales on the main screen.</summary>
public sealed class saleNotices
{
    public static saleNotices Instance => Stage.Current.One<saleNotices>();

    public void InitsaleNotices() { }
    public List<SaleNotice>? GetNoticesList() => null;
}
