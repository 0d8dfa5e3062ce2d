using System.Globalization;

namespace Highmarch.Client;

/// <summary>An item that can be given to the alliance.</summary>
public sealed class AvaDonateItem
{
    private AvaDonateItem(int id, int countPerDonate, int apPerDonate, int timeLimit) =>
        (Id, CountPerDonate, ApPerDonate, TimeLimit) = (id, countPerDonate, apPerDonate, timeLimit);

    public int Id { get; }
    /// <summary>How many pieces go at once, the points for them, and how often it can be done.</summary>
    public int CountPerDonate { get; }
    public int ApPerDonate { get; }
    public int TimeLimit { get; }

    public static List<AvaDonateItem> DonateItemList()
    {
        var made = new List<AvaDonateItem>();
        foreach (var row in GameMain.GdsManager.GetGds<GDS_AllianceDonate>()?.GetItems() ?? [])
            if (int.TryParse(row.Resource, NumberStyles.None, CultureInfo.InvariantCulture, out var id)) made.Add(new(id, row.Donation, row.AP, row.Count_limit));
        return made;
    }
}
