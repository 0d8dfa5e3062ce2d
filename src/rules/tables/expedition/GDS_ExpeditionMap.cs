using System.Globalization;

namespace Highmarch.Rules;

/// <summary>The cells of the expedition's maps. An id is "1", then map, row and column in two digits each.</summary>
public sealed class GDS_ExpeditionMap : GDS_Table<DataTable.ExpeditionMap>
{
    const int LastRow = 15;

    public List<DataTable.ExpeditionMap> GetMapConfigDataByMapID(int mapID) =>
        GetMapConfigDataByMapID(mapID.ToString(CultureInfo.InvariantCulture));

    /// <summary>The cells of a map row by row, left to right; those that the table lacks are left out.</summary>
    public List<DataTable.ExpeditionMap> GetMapConfigDataByMapID(string mapID)
    {
        var prefix = (_Global.INT32(mapID) < 10 ? "10" : "1") + mapID;
        var cells = new List<DataTable.ExpeditionMap>();
        for (var row = 1; row <= LastRow; row++)
            foreach (var column in Columns(row))
                if (GetItemById(string.Create(CultureInfo.InvariantCulture, $"{prefix}{row:00}{column:00}")) is { } cell) cells.Add(cell);
        return cells;
    }

    /// <summary>Rows of three and of two cells take turns; the last row holds one.</summary>
    static ReadOnlySpan<int> Columns(int row) => row == LastRow ? [3] : row % 2 == 1 ? [1, 3, 5] : [2, 4];
}
