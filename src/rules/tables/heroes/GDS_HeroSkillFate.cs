namespace Highmarch.Rules;

/// <summary>The skills and fates of the heroes.</summary>
public sealed class GDS_HeroSkillFate : GDS_Table<DataTable.HeroSkillFate>;
