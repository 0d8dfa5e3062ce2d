/*
 * Folds the rows of hidden entries to height 0 and opens them again when something in them shows.
 * FindEntryRows records the rows with their full heights after a layout is read, and the layout
 * code adds the server merge rows to the same list. CloseGaps compares the list with what shows
 * now and marks the layout as stale only when a row has changed.
 */
namespace Highmarch.Client;

// Entries that are away leave no gap in their column.
public sealed partial class MainChrom
{
    private readonly List<(Grid Column, int Row, uint Height, UIObjContainForLayout Place)> entryRows = [];

    private void FindEntryRows(UIFrame root)
    {
        entryRows.Clear();
        foreach (var column in (string[])["LeftEntries", "RightEntries"])
        {
            if (root.FindItem(column) is not Grid grid) continue;
            var row = 0;
            grid.VisitItems((frame, level, _) =>
            {
                // Row(row++) reads the full height while the tuple already holds the old index, so
                // both belong to the same row.
                if (level == 1 && frame is UIObjContainForLayout place) entryRows.Add((grid, row, grid.Row(row++).Value, place));
                return true;
            }, 0, null);
        }
    }

    private void CloseGaps()
    {
        foreach (var (column, row, height, place) in entryRows)
        {
            // The last recorded place is the one lent to the world map, and it gets twice its
            // height when both events show: 104 becomes 208. The comparison is by place, so other
            // rows holding that place grow too.
            var room = !Shows(place) ? 0 : place == entryRows[^1].Place && BothEventsShow ? 2 * height : height;
            if (column.Row(row).Value == room) continue;
            column.Row(row).Value = room;
            column.AddItem(room == 0 ? null : place, 0, (uint)row);
            m_needResort = m_needRevisite = true;
        }
    }

    private static bool Shows(UIObjContainForLayout place)
    {
        for (var i = 0; i < place.Count; i++)
            if (place.GetElement(i).IsShow) return true;
        return false;
    }
}
