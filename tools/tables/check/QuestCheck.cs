/*
 * Walks the list of quests from top to bottom and reports what breaks a rule of form, reference or
 * order. Problems collects the lines first, so that the constructor knows all ids before Faults
 * looks at a quest. Faults adds each id to passed as it goes, which is how it tells earlier quests
 * from later ones, so the lines must be checked in their order.
 */
namespace Highmarch.Tables;

/// <summary>Checks the list of quests before anything is written of it.</summary>
public sealed class QuestCheck
{
    const string Nothing = "-";

    /// <summary>The first tutorial claims what is offered first: these.</summary>
    static readonly string[] lessons = ["1111", "1051", "6010", "2011", "999020"];

    readonly HashSet<string> passed = [], all;
    readonly Known known;

    QuestCheck(IEnumerable<string[]> quests, string content)
    {
        all = [.. quests.Select(quest => quest[0])];
        known = new(Schema.Read(Path.Combine(content, "tables", "schema.txt")), content);
    }

    /// <summary>Everything that is wrong, each as "file:line: what".</summary>
    public static List<string> Problems(string list, string content)
    {
        // Places are given before comments and blank lines are dropped, so the numbers are those
        // of the file.
        var lines = File.ReadLines(list).Select((line, i) => (Parts: Quests.Parts(line), Place: $"{list}:{i + 1}")).Where(line => line.Parts[0] is not ("" or ['#', ..])).ToList();
        var check = new QuestCheck(lines.Select(line => line.Parts), content);
        return [.. lines.SelectMany(line => check.Faults(line.Parts).Select(what => $"{line.Place}: {what}"))];
    }

    IEnumerable<string> Faults(string[] parts)
    {
        if (parts is not [var id, var group, var goal, var after, var gives, var name, var what, var why])
        {
            yield return $"{parts.Length} parts, not eight";
            yield break;
        }
        if (!Quests.IsNumber(id)) yield return $"\"{id}\" is no number";
        if (!Quests.IsGroup(group)) yield return $"there is no group \"{group}\"";
        if (Quests.Goal(goal) == null) yield return $"there is no goal \"{goal}\"";
        // The quest's own id enters passed only at the end of this method, so a quest that follows
        // on itself is reported too.
        foreach (var before in after == Nothing ? [] : after.Split(','))
            if (!passed.Contains(before)) yield return all.Contains(before) ? $"quest {before} comes later, or is this one" : $"there is no quest \"{before}\" to follow on";
        foreach (var gift in gives.Split(',', StringSplitOptions.TrimEntries))
            if (Wrong(gift) is { } fault) yield return fault;
        foreach (var (text, role) in new[] { (name, "name"), (what, "objective"), (why, "description") })
            if (text == "") yield return $"it has no {role}";
        // Lessons that the list lacks are ignored, and lessons may stand in any order among
        // themselves. If 1111 is listed further down, a quest 3001 above it is reported with 1111
        // as the late one.
        if (!lessons.Contains(id) && lessons.Except(passed).FirstOrDefault(all.Contains) is { } late) yield return $"the first tutorial's quest {late} has to come before it";
        if (!passed.Add(id)) yield return $"quest {id} stands above already";
    }

    /// <summary>
    /// "i204 3" asks for the item 204, "u12 5" for the troop 12. An empty text has no second word
    /// and falls to the last case, so each quest must give something.
    /// </summary>
    string? Wrong(string gift) => gift.Split(' ') switch
    {
        [_, var count] when !Quests.IsNumber(count) => $"\"{gift}\" is no gift",
        [['i', .. var item], _] => known.Holds("item", item) ? null : $"there is no item \"{item}\"",
        [['u', .. var troop], _] => known.Holds("troop", troop) ? null : $"there is no troop \"{troop}\"",
        [var good, _] when Quests.IsGood(good) => null,
        _ => $"\"{gift}\" is no gift",
    };
}
