namespace Highmarch.Rules;

/// <summary>The buffs that items grant.</summary>
public sealed class GDS_BuffItem : GDS_Table<DataTable.BuffItem>;
