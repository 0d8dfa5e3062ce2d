namespace Highmarch.Client;

// What an answer tells of the cities is taken before its caller hears of it: what he shows is right then, and what he counts is counted already.
public sealed partial class Owned
{
    /// <summary>The number of the newest figures; 0 for a server that gives them none.</summary>
    private long newest;

    /// <summary>What was told by the answer that its caller is just hearing of; null while nobody hears of one.</summary>
    private HashObject? heard;

    /// <summary>
    /// Gives an answer to its caller, between what it tells of the cities and what the player has gained himself: he reads of a new level when all else has
    /// been shown. The first tutorial is played without the server.
    /// </summary>
    public void HandOver(HashObject? figures, Action tell)
    {
        if (FTEMgr.isFTERuning())
        {
            tell();
            return;
        }
        var (outer, seed) = (heard, UpdateSeed.Instance);
        heard = figures ?? [];
        var news = IsNews(heard) ? heard : [];
        try
        {
            seed.Merge(seed.TakeFigures, news);
            tell();
            seed.Merge(seed.TakeGains, news);
        }
        finally
        {
            heard = outer;
        }
    }

    /// <summary>
    /// Whether the server has told this figure of a city, so that the caller of its answer need not count. One that numbers its figures tells of each order that
    /// has changed any, but leaves out what it can't reckon; others tell what they like.
    /// </summary>
    public bool IsTold(int city, string figure) =>
        heard != null && (heard.At("city", Text(city)) is { } told ? told.At("production", figure) != null : newest > 0);

    /// <summary>False for figures that come late: newer ones are known.</summary>
    public bool IsNews(HashObject figures)
    {
        var number = _Global.INT64(figures["number"]);
        if (number > 0 && number < newest) return false;
        newest = Math.Max(newest, number);
        return true;
    }
}
