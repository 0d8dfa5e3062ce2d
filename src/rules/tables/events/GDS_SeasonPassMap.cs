namespace Highmarch.Rules;

/// <summary>The locations of the season pass's map.</summary>
public sealed class GDS_SeasonPassMap : GDS_Table<DataTable.SeasonPassMap>
{
    /// <summary>The locations from 1 up to the first gap.</summary>
    public List<DataTable.SeasonPassMap> GetSeasonMaps() => [.. CountFrom1()];
}
