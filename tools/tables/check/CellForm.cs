/*
 * Takes the description of a cell apart once, then checks cells against it. The constructor finds
 * the names of the parts, the joiners between them and the list separators at the end. Problems
 * peels off one separator per level, the outermost first, and hands each single part to Problem,
 * which tests numbers itself and asks Known for rows, items and texts.
 */
using System.Globalization;

namespace Highmarch.Tables;

/// <summary>The form of a cell: "item_n:*" is a list at "*" of lists at ":" of an item and a number joined by "_".</summary>
public sealed class CellForm
{
    readonly string[] parts;
    readonly string joiners = "";
    readonly string separators;

    public CellForm(string form)
    {
        // Walks back over the signs at the end: "item_n:*" leaves ":*" as separators, and the loop
        // below cuts "item_n" into item and n with the joiner "_". There is one joiner fewer than
        // parts.
        var end = form.Length;
        while (end > 0 && !char.IsLetter(form[end - 1])) end--;
        separators = form[end..];
        var names = new List<string> { "" };
        foreach (var letter in form[..end])
        {
            if (char.IsLetter(letter)) names[^1] += letter;
            else
            {
                names.Add("");
                joiners += letter;
            }
        }
        parts = [.. names];
    }

    /// <summary>How many entries the outermost list of a cell has.</summary>
    public int Count(string cell) => separators == "" ? 1 : cell.Split(separators[^1]).Length;

    /// <summary>What is wrong in the cell; nothing for an empty one and for "0".</summary>
    public IEnumerable<string> Problems(string cell, Known known) => Problems(cell, separators.Length, known);

    /// <summary>
    /// With "item_n:*" the text "5_3:7_2*9_1" is split at "*" at depth 2 and at ":" at depth 1, so
    /// "5_3" arrives at depth 0. Empty and "0" pass at each depth, so also as entries within a
    /// list.
    /// </summary>
    IEnumerable<string> Problems(string text, int depth, Known known)
    {
        if (text is "" or "0") return [];
        if (depth > 0) return text.Split(separators[depth - 1]).SelectMany(entry => Problems(entry, depth - 1, known));
        // A lone part gets the whole text uncut, as kinds like reqs and need hold "_" themselves.
        if (parts.Length == 1) return Problem(parts[0], text, known) is { } problem ? [problem] : [];
        var rest = text;
        var found = new List<string>();
        for (var i = 0; i < parts.Length; i++)
        {
            // The last part takes all that remains: for item_n, "5_3_1" is tested as "5" and
            // "3_1", and the latter is no number. If a joiner is missing, only that is reported
            // and earlier findings are dropped.
            var cut = i < joiners.Length ? rest.IndexOf(joiners[i]) : rest.Length;
            if (cut < 0) return [$"\"{text}\" has {i + 1} parts, not {parts.Length}"];
            if (Problem(parts[i], rest[..cut], known) is { } problem) found.Add(problem);
            rest = rest[Math.Min(rest.Length, cut + 1)..];
        }
        return found;
    }

    /// <summary>
    /// A name without a case of its own is the kind that Known looks up; if it is neither item,
    /// text nor a table of the schema, the lookup throws. A story "12" needs the row 12001 in
    /// PveStory.
    /// </summary>
    static string? Problem(string part, string text, Known known) => part switch
    {
        "n" => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out _) ? null : $"\"{text}\" is no whole number",
        "d" => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out _) ? null : $"\"{text}\" is no number",
        "target" => text == "99" ? null : Problem("troop", text, known),
        "effect" => text.LastIndexOf('_') is var cut and > 0 ? Problem("n", text[(cut + 1)..], known) : $"\"{text}\" is no effect",
        "reqs" => text.Split('_') is ["1", var level]
            ? Problem("n", level, known)
            : text.Split('_') is ["2", var skill, _]
            ? Problem("AllianceSkill", skill, known)
            : $"\"{text}\" is no requirement",
        "need" => Need(text, known),
        "story" => Problem("PveStory", text + "001", known),
        _ => known.Holds(part, text) ? null : $"there is no {part} \"{text}\"",
    };

    /// <summary>The academy's studies stand outside the tables.</summary>
    static string? Need(string text, Known known) => text.Split('_') switch
    {
        ["1", var building, var level] => known.Holds("building", building, level) ? null : $"there is no building {building} of level {level}",
        ["2", var study, var level] => Problem("n", study, known) ?? Problem("n", level, known),
        ["8", var item, var count] => Problem("item", item, known) ?? Problem("n", count, known),
        ["11", var level] => Problem("n", level, known),
        ["14", var technology, var level] => known.Holds("technology", technology, level) ? null : $"there is no technology {technology} of level {level}",
        ["20", var troop, var count] => Problem("troop", troop, known) ?? Problem("n", count, known),
        _ => $"\"{text}\" is no requirement",
    };
}
