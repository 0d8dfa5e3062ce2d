namespace Highmarch.Rules;

/// <summary>What each level of a hero's skill gives and takes.</summary>
public sealed class GDS_HeroSkillLevel : GDS_LevelTable<DataTable.HeroSkillLevel>;
