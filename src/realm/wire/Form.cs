using System.Collections;
using System.Globalization;
using System.Net;

namespace Highmarch.Realm;

/// <summary>
/// The fields of a request in posting order. Names count with their case: "platformId" and "platformid" are two. Whoever sends
/// a form may write into it what he likes, so there is no way to a field but these, which check it and refuse the request.
/// </summary>
public sealed class Form : IEnumerable<KeyValuePair<string, string>>
{
    private readonly List<KeyValuePair<string, string>> fields = [];

    /// <summary>The fields that the client adds to every form.</summary>
    private static readonly HashSet<string> Common =
    [
        "tavik_id", "access_token", "naid", "gcuid", "gcunick", "mobileid", "platformid", "become_user_id", "become_password",
        "debug", "gver", "gameSlot", "theme", "newlang", "ta_device_id", "gameNumber", "gameKey",
    ];

    /// <summary>The fields that belong to this endpoint alone.</summary>
    internal IEnumerable<KeyValuePair<string, string>> Own => fields.Where(item => !Common.Contains(item.Key));

    public bool Has(string name) => fields.Exists(field => field.Key == name);

    /// <summary>A whole number. "05" is 5, so make keys of the number.</summary>
    public int Int(string name) => Long(name) is >= int.MinValue and <= int.MaxValue and var number
        ? (int)number
        : throw new Refusal(Refusal.BadRequest, $"'{name}' is out of all bounds.");

    /// <summary>A field as a number; the given one where the field is missing or empty.</summary>
    public int Int(string name, int none) => Value(name).Length == 0 ? none : Int(name);

    public long Long(string name) => Given.Long(Value(name), $"'{name}'");

    public long Long(string name, long none) => Value(name).Length == 0 ? none : Long(name);

    /// <summary>A field that tells how many: 1 at least, or the request is refused.</summary>
    public long Count(string name, long most = int.MaxValue) => Given.Count(Long(name), most, $"'{name}'");

    /// <summary>Numbers in one field, "3,3,5" or "[3,3,5]", and no more of them than there can be.</summary>
    public IReadOnlyList<int> List(string name, int most)
    {
        var text = Value(name).Trim('[', ']');
        if (text.AsSpan().Count(',') >= most) throw new Refusal(Refusal.BadRequest, $"'{name}' lists more than {most}.");
        return [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(part =>
            int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
                ? number
                : throw new Refusal(Refusal.BadRequest, $"'{name}' holds what is no number."))];
    }

    /// <summary>Counts of several kinds, each in a field that is named by a letter and its id: "u2=30", "u5=1". Each id comes once, none without a count.</summary>
    public List<(int Id, long Count)> Counts(string letter, int most = 100)
    {
        var counts = new List<(int Id, long Count)>();
        foreach (var (name, value) in Own)
        {
            if (!name.StartsWith(letter, StringComparison.Ordinal) || !int.TryParse(name.AsSpan(letter.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var id))
                continue;
            if (counts.Count == most || counts.Exists(known => known.Id == id)) throw new Refusal(Refusal.BadRequest, $"'{name}' is one too many.");
            counts.Add((id, Given.Count(Given.Long(value, $"'{name}'"), int.MaxValue, $"'{name}'")));
        }
        return counts;
    }

    /// <summary>Counts of several kinds in one field: {"2":30,"5":1}. Each id comes once, none without a count.</summary>
    public List<(int Id, long Count)> Tally(string name, int most)
    {
        var counts = new List<(int Id, long Count)>();
        foreach (var part in Value(name).Trim('{', '}', ' ').Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (part.Split(':', StringSplitOptions.TrimEntries) is not [['"', .. var key, '"'], var value]
                || !int.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out var id)
                || counts.Count == most || counts.Exists(known => known.Id == id)) throw new Refusal(Refusal.BadRequest, $"'{name}' does not count anything.");
            counts.Add((id, Given.Count(Given.Long(value, $"'{name}'"), int.MaxValue, $"'{name}'")));
        }
        return counts;
    }

    /// <summary>An id that is no number, or another word that programs make; "" when it is missing.</summary>
    public string Word(string name) => Given.Word(Value(name), $"'{name}'");

    /// <summary>A field with what the player has typed, of an allowed length.</summary>
    public string Text(string name, int least, int most, bool lines = false) => Given.Text(Value(name), least, most, $"'{name}'", lines);

    /// <summary>A password: taken as it is, and never to be told again.</summary>
    public string Secret(string name) => Value(name) is { Length: <= Identity.Longest } secret ? secret : throw new Refusal(Refusal.BadRequest, $"'{name}' is too long.");

    /// <summary>The first line of whatever stands there, cut where it is too long: for logs.</summary>
    public string Line(string name, int most) => Given.Line(Value(name), most);

    public static Form Parse(string body)
    {
        var form = new Form();
        foreach (var item in body.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var at = item.IndexOf('=', StringComparison.Ordinal);
            var name = at < 0 ? item : item[..at];
            form.fields.Add(new(WebUtility.UrlDecode(name), at < 0 ? "" : WebUtility.UrlDecode(item[(at + 1)..])));
        }
        return form;
    }

    /// <summary>The last field of the name, "" when there is none.</summary>
    private string Value(string name) => fields.FindLast(field => field.Key == name).Value ?? "";

    public IEnumerator<KeyValuePair<string, string>> GetEnumerator() => fields.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
