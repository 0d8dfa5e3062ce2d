using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>Nobody may be stuck in the mist: from each cell of a map a way leads on, and to each cell a way leads.</summary>
static class MistPaths
{
    public static IEnumerable<string> Problems(string content)
    {
        var path = Path.Combine(content, "tables", "ExpeditionMap.tsv");
        if (!File.Exists(path)) return [];
        var cells = TableFile
            .Rows(path)
            .Select(row => (row.Line, Id: _Global.INT32(row.Cells[0])))
            .Select(row => (row.Line, Map: MistSlot.MapOf(row.Id), Slot: MistSlot.Of(row.Id)))
            .ToList();
        return cells.Where(cell => !cell.Slot.IsBoss && !Leads(cell, cells, up: true)).Select(cell => $"{path}:{cell.Line}: no way leads on from {cell.Slot}")
            .Concat(cells.Where(cell => cell.Slot.Floor > 1 && !Leads(cell, cells, up: false)).Select(cell => $"{path}:{cell.Line}: no way leads to {cell.Slot}"));
    }

    static bool Leads((int Line, int Map, MistSlot Slot) cell, List<(int Line, int Map, MistSlot Slot)> cells, bool up) =>
        cells.Any(other => other.Map == cell.Map && (up ? MistRules.Reachable(cell.Slot, true, other.Slot) : MistRules.Reachable(other.Slot, true, cell.Slot)));
}
