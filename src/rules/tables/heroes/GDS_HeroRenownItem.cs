namespace Highmarch.Rules;

/// <summary>Ranges of the items that give renown.</summary>
public sealed class GDS_HeroRenownItem : GDS_Table<DataTable.HeroRenownItem>;
