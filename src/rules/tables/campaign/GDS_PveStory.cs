namespace Highmarch.Rules;

/// <summary>What the campaign's speakers say.</summary>
public sealed class GDS_PveStory : GDS_PveTable<DataTable.PveStory>
{
    /// <summary>The first line of a story, 0 for none.</summary>
    public int FirstOf(int group) => Rows.FirstOrDefault(row => row.ID / 1000 == group)?.ID ?? 0;
}
