namespace Highmarch.Rules;

/// <summary>The leaders of expeditions.</summary>
public sealed class GDS_ExpeditionLeader : GDS_Table<DataTable.ExpeditionLeader>;
