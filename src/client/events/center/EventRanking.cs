namespace Highmarch.Client;

/// <summary>The details of the event that is looked at, and the page of its ranking that was fetched last.</summary>
internal sealed class EventRanking
{
    private List<HashObject> rows = [];

    /// <summary>The event that was asked for last: answers for others come too late.</summary>
    public string Asked = "";
    public int Page, Total;

    public HashObject? Detail { get; private set; }
    /// <summary>The rows of the page, ordered by rank; null when it is empty.</summary>
    public HashObject[]? PageList => rows.Count == 0 ? null : [.. rows];

    public void Show(HashObject detail)
    {
        Detail = detail;
        if (detail["ranking"] is { } first) Turn(first);
    }

    public void Turn(HashObject page)
    {
        rows = ByRank(page["ranks"]);
        (Page, Total) = (_Global.INT32(page["page"]), _Global.INT32(page["total"]));
    }

    public void Empty() => rows = [];

    public static List<HashObject> ByRank(HashObject? ranks) => _Global.GetObjectValuesToList(ranks, "rank");
}
