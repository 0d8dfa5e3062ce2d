namespace Highmarch.Rules;

/// <summary>The bonuses that the alliance war's screens list.</summary>
public sealed class GDS_AVABuffList : GDS_Template<DataTable.AVABuffList, GDS_AVABuffList>
{
    public new List<DataTable.AVABuffList> GetItems() => [.. Rows];
}
