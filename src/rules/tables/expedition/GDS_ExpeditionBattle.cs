namespace Highmarch.Rules;

/// <summary>The battles of the expedition's tower.</summary>
public sealed class GDS_ExpeditionBattle : GDS_Table<DataTable.ExpeditionBattle>;
