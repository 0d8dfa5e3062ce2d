namespace Highmarch.Rules;

/// <summary>A table of the campaign, loaded when the campaign is entered.</summary>
public abstract class GDS_PveTable<TRow> : GDS_Table<TRow> where TRow : class, IDataItem, new()
{
    public override GdsCategory Category => GdsCategory.Pve;
}
