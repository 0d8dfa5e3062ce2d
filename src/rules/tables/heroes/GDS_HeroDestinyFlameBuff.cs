namespace Highmarch.Rules;

/// <summary>The buffs of the destiny flame.</summary>
public sealed class GDS_HeroDestinyFlameBuff : GDS_Table<DataTable.HeroDestinyFlameBuff>;
