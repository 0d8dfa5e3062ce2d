namespace Highmarch.Rules;

/// <summary>The goods of the merchants met on an expedition.</summary>
public sealed class GDS_ExpeditionMerChant : GDS_Table<DataTable.ExpeditionMerChant>;
