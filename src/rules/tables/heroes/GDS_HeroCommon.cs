namespace Highmarch.Rules;

/// <summary>The settings that all heroes share: one row, 1.</summary>
public sealed class GDS_HeroCommon : GDS_Table<DataTable.HeroCommon>;
