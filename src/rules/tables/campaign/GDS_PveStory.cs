namespace Highmarch.Client;

/// <summary>What the campaign's speakers say.</summary>
public sealed class GDS_PveStory : GDS_PveTable<DataTable.PveStory>;
