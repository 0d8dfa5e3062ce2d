namespace Highmarch.Rules;

/// <summary>The bosses of the campaign.</summary>
public sealed class GDS_PveBoss : GDS_PveTable<DataTable.PveBoss>;
