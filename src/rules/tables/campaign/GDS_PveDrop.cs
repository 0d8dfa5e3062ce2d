namespace Highmarch.Rules;

/// <summary>What the campaign's levels may drop.</summary>
public sealed class GDS_PveDrop : GDS_PveTable<DataTable.PveDrop>;
