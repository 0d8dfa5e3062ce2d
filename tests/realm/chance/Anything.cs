/*
 * Sends random requests to a realm's endpoints and returns a line that tells what was sent. One
 * request in three is a binary message with random numbers; the others are forms. A form is sent
 * again with one more field as long as the last line of the log names a field that it lacked. The
 * fields found this way stay in learnt, so later calls for the same endpoint start with them.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Asks a realm for all that it answers, without knowing what that needs: a refusal names the field that was missing, and the next form has it.</summary>
internal sealed partial class Anything(TestRealm test, Random chance)
{
    /// <summary>These make somebody else of who asks.</summary>
    private static readonly HashSet<string> others = ["getServerTime.php", "signup.php", "tavikId.php"];

    /// <summary>
    /// The names are sorted because Value draws from chance for each in turn: the same seed then
    /// gives the same values to the same fields.
    /// </summary>
    private readonly Dictionary<string, SortedSet<string>> learnt = [];
    /// <summary>
    /// Sorted for the same reason, so that a drawn index means the same endpoint in each run.
    /// </summary>
    private readonly List<string> all = [.. test.Realm.Endpoints.Names.Where(name => !others.Contains(name)).Order(StringComparer.Ordinal)];

    public async Task<string> Ask(TestClient client, int ruler)
    {
        var endpoint = all[chance.Next(all.Count)];
        if (chance.Next(3) == 0)
        {
            var message = new WireMessage();
            for (var tag = 1; tag < 6; tag++)
                if (chance.Next(4) > 0) message.Add(tag, long.Parse(Value("", ruler), CultureInfo.InvariantCulture));
            await client.Send(endpoint, message.ToArray());
            return $"{ruler} {endpoint} {Convert.ToHexString(message.ToArray())}";
        }
        if (!learnt.TryGetValue(endpoint, out var fields)) learnt[endpoint] = fields = new(StringComparer.Ordinal) { "type", "action" };
        // Each further round needs a name that was not yet in the form, so a refusal that names a
        // known field ends the loop. If the realm misses 'cid', the next form has action, cid and
        // type, all with newly drawn values.
        while (true)
        {
            var form = fields.Select(name => (Name: name, Value: (object)Value(name, ruler))).ToArray();
            try { await client.Fetch(endpoint, form); }
            catch (FormatException) { }     // a file, which is not enciphered: the realm's log tells whether it has failed
            if (Missing() is not { } named || !fields.Add(named)) return $"{ruler} {endpoint} {string.Join(' ', form.Select(field => $"{field.Name}={field.Value}"))}";
        }

        string? Missing()
        {
            lock (test.Log)
                return test.Log.LastOrDefault() is { } last && last.StartsWith(endpoint, StringComparison.Ordinal) && Refused.Match(last) is { Success: true } named
                    ? named.Groups[1].Value
                    : null;
        }
    }

    /// <summary>
    /// Mixes numbers that fit the ruler with others that don't. For ruler 3 the city is 301, or 302
    /// one time in four; a field with "nid" in its name then gets 30101 to 30103. The conditions on
    /// the name come before the drawn cases, and a city field falls through to those one time in
    /// eight.
    /// </summary>
    private string Value(string field, int ruler)
    {
        var city = ruler * 100 + (chance.Next(4) == 0 ? 2 : 1);
        var number = chance.Next(12) switch
        {
            _ when field is "cid" or "cityId" && chance.Next(8) > 0 => city,
            _ when field.Contains("nid", StringComparison.OrdinalIgnoreCase) || field is "kid" or "mid" => city * 100 + chance.Next(1, 4),
            0 => city,
            1 => city * 100 + 1,
            2 => ruler * 1000 + chance.Next(101, 112),
            3 => chance.Next(1, 7),
            4 => chance.Next(1, 400),
            5 => chance.Next(1000, 60_000),
            6 => chance.Next(5000, 5040),
            _ => chance.Next(0, 12),
        };
        return number.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// The first part is greedy, so the group takes the last quoted word of the line.
    /// </summary>
    [GeneratedRegex(@"refused with \d+: .*'(\w+)'")]
    private static partial Regex Refused { get; }
}
