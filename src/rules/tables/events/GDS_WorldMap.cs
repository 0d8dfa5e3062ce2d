namespace Highmarch.Rules;

/// <summary>The tournament's tiles on the world map by kind and level.</summary>
public sealed class GDS_WorldMap : GDS_LevelTable<DataTable.WorldMap>
{
    protected override ReadOnlySpan<int> KeyIndies => [0, 2];
}
