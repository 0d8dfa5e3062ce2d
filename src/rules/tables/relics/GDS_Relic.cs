namespace Highmarch.Rules;

/// <summary>The relics that heroes wear.</summary>
public sealed class GDS_Relic : GDS_Table<DataTable.Relic>
{
    /// <summary>From the item that stands for a relic to the relic. Later loads add to it; the first relic of an item counts.</summary>
    public Dictionary<int, int> relic_Diction { get; } = [];

    public string getIconName(int relicId) => GetItemById(relicId)?.PICTURE ?? "";

    protected override void AfterLoad()
    {
        foreach (var row in Rows) relic_Diction.TryAdd(row.ITEMID, row.RELIC_ID);
    }
}
