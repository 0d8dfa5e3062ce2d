namespace Highmarch.Rules;

/// <summary>The items that feed heroes.</summary>
public sealed class GDS_HeroLevelUpItems : GDS_Template<DataTable.HeroLevelUpItems, GDS_HeroLevelUpItems>;
