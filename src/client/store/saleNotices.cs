using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Sales, which the main screen tells of.</summary>
public sealed class saleNotices() : NoticeTurns("chatSalesChrome")
{
    public static saleNotices Instance => Stage.Current.One<saleNotices>();

    public void InitsaleNotices() => Read();
}
