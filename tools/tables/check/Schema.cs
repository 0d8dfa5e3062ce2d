/*
 * Reads the schema file into the list of tables that TableCheck and Known work from. Read skips
 * comments and blank lines and matches the others with TableLine, and ReadColumn takes each column
 * apart with ColumnText. A line or column that does not fit throws, so a half-read schema is not
 * returned.
 */
using System.Text.RegularExpressions;

namespace Highmarch.Tables;

/// <summary>content/tables/schema.txt: which tables there are, and what their columns hold.</summary>
public sealed partial class Schema
{
    public enum Kind { Number, Text, Date }

    /// <summary>A column; numbers can name a table that they point into, texts a form, and another column with as many entries.</summary>
    public sealed record Column(string Name, Kind Kind, CellForm? Form, string? Beside);

    /// <summary>
    /// Keys are column indexes from 0; with NoGaps the last one is a counter that runs anew for
    /// each value of those before it.
    /// </summary>
    public sealed record Table(int Number, string File, int[] Keys, bool NoGaps, Column[] Columns);

    public List<Table> Tables { get; } = [];

    public static Schema Read(string path)
    {
        var schema = new Schema();
        var number = 0;
        foreach (var line in File.ReadLines(path))
        {
            number++;
            if (line == "" || line[0] == '#') continue;
            var match = TableLine().Match(line);
            if (!match.Success) throw new FormatException($"{path}:{number}: no table begins with \"{line[..Math.Min(20, line.Length)]}\"");
            var keys = match.Groups["keys"].Value;
            // "7 building[0,1+]: id level" gives the number 7, the keys 0 and 1 and NoGaps.
            // Without brackets the first column alone is the key. The order of the lines is kept,
            // and TableCheck compares it with the order of registration.
            schema.Tables.Add(new(
                int.Parse(match.Groups["number"].ValueSpan, System.Globalization.CultureInfo.InvariantCulture), match.Groups["file"].Value,
                keys == "" ? [0] : [.. keys.Split(',').Select(int.Parse)], match.Groups["gapless"].Success,
                [.. match.Groups["columns"].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ReadColumn)]));
        }
        return schema;
    }

    static Column ReadColumn(string text)
    {
        // "gift~item_n:*=count" gives the name gift, the kind Text, the form "item_n:*" and count
        // beside it. With ">" or no sign the kind is Number.
        var match = ColumnText().Match(text);
        if (!match.Success) throw new FormatException($"\"{text}\" is no column");
        var kind = match.Groups["kind"].Value switch { "~" => Kind.Text, "@" => Kind.Date, _ => Kind.Number };
        var form = match.Groups["form"].Value;
        return new(match.Groups["name"].Value, kind, form == "" ? null : new CellForm(form), match.Groups["beside"].Success ? match.Groups["beside"].Value : null);
    }

    [GeneratedRegex(@"^(?<number>\d+) (?<file>\w+)(\[(?<keys>[\d,]+)(?<gapless>\+)?\])?: (?<columns>.+)$")]
    private static partial Regex TableLine();

    [GeneratedRegex(@"^(?<name>\w+)(?<kind>[~@>])?(?<form>[^=]*)(=(?<beside>\w+))?$")]
    private static partial Regex ColumnText();
}
