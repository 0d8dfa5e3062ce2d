namespace Highmarch.Rules;

/// <summary>The buffs that an expedition can gather.</summary>
public sealed class GDS_ExpeditionBuff : GDS_Table<DataTable.ExpeditionBuff>;
