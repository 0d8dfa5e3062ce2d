namespace Highmarch.Client;

/// <summary>The positions of the destiny flame.</summary>
public sealed class GDS_HeroDestinyFlame : GDS_Table<DataTable.HeroDestinyFlame>;
