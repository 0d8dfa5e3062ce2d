namespace Highmarch.Rules;

/// <summary>The world bosses: their phases, troops and rewards.</summary>
public sealed class GDS_WorldBoss : GDS_Table<DataTable.WorldBoss>;
