using System.Collections;
using System.Globalization;
using System.Net;

namespace Highmarch.Realm;

/// <summary>The fields of a request in posting order. Names count with their case: "platformId" and "platformid" are two.</summary>
public sealed class Form : IEnumerable<KeyValuePair<string, string>>
{
    private readonly List<KeyValuePair<string, string>> fields = [];

    /// <summary>What the client adds to every form.</summary>
    private static readonly HashSet<string> Common =
    [
        "tavik_id", "access_token", "naid", "gcuid", "gcunick", "mobileid", "platformid", "become_user_id", "become_password",
        "debug", "gver", "gameSlot", "theme", "newlang", "ta_device_id", "gameNumber", "gameKey",
    ];

    /// <summary>The fields of this endpoint alone.</summary>
    public IEnumerable<KeyValuePair<string, string>> Own => fields.Where(item => !Common.Contains(item.Key));

    /// <summary>The last field of the name, "" when there is none.</summary>
    public string this[string name] => fields.FindLast(field => field.Key == name).Value ?? "";

    public bool Has(string name) => fields.Exists(field => field.Key == name);

    /// <summary>A whole number; refuses the request when the field holds none.</summary>
    public int Int(string name) => (int)Math.Clamp(Long(name), int.MinValue, int.MaxValue);

    public int Int(string name, int none) => this[name].Length == 0 ? none : Int(name);

    public long Long(string name) =>
        long.TryParse(this[name], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new Refusal(Refusal.BadRequest, $"The field '{name}' holds no number.");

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

    public IEnumerator<KeyValuePair<string, string>> GetEnumerator() => fields.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
