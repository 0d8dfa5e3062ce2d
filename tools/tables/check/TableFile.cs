namespace Highmarch.Tables;

/// <summary>The rows of a table file with their line numbers.</summary>
public static class TableFile
{
    public const int HeaderLines = 3;

    public static IEnumerable<(int Line, string[] Cells)> Rows(string path) =>
        !File.Exists(path) ? [] : File.ReadLines(path).Select((text, i) => (Line: i + 1, Cells: text.Split('\t'))).Skip(HeaderLines).Where(row => row.Cells is not [""]);
}
