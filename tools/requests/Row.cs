/*
 * Turns one line of a table into the C# source of a method that posts a form. Parse matches the
 * line against Parts and hands the groups to the constructor, which splits the fields and
 * arguments; ToMethod then writes the text, and Add chooses the value of each field from the
 * arguments. What can't be understood ends in a FormatException, for the line and its arguments in
 * Parse, for a field only in ToMethod.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Highmarch.Requests;

/// <summary>One row of a table: a method, where it posts to, and the fields of its form. How rows are written, docs/requests.md tells.</summary>
internal sealed partial class Row
{
    private static readonly Dictionary<string, string> shortArguments = new()
    {
        ["ok"] = "OkFunc? okFunc",
        ["error"] = "ErrorFunc? errorFunc",
        ["quiet"] = "bool forceNoConnectMenu",
        ["para"] = "object?[] para",
    };

    private readonly string name, endpoint, remark;
    private readonly string[] fields;
    private readonly List<(string Type, string Name)> arguments = [];

    private Row(Match parts)
    {
        (name, endpoint, remark) = (parts.Groups["name"].Value, parts.Groups["endpoint"].Value, parts.Groups["remark"].Value);
        fields = parts.Groups["fields"].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        foreach (var told in parts.Groups["arguments"].Value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            // A word such as "ok" is swapped for its full declaration, another stands as written.
            // Exactly two words must result: "int id" gives a type and a name, "id" alone throws.
            if (shortArguments.GetValueOrDefault(told, told).Split(' ') is not [var type, var argument]) throw new FormatException($"The argument '{told}' has no type.");
            arguments.Add((type == "string" ? "string?" : type, argument));
        }
    }

    public static Row Parse(string line) => Parts().Match(line) is { Success: true } parts ? new(parts)
        : throw new FormatException("A row is: method(arguments) endpoint.php fields // remark");

    public string ToMethod()
    {
        var method = new StringBuilder($"    /// <summary>Posts \"{endpoint}\". {remark}</summary>\n    public static void {name}({string.Join(", ", Parameters())})\n    {{\n");
        if (!Has("form")) method.Append("        var form = new Form();\n");
        // Counts only the fields filled from the array, so other fields between them leave no gap
        // in its indexes.
        var next = 0;
        foreach (var field in fields) method.Append("        ").Append(Add(field, ref next)).Append('\n');
        return method
            .Append(
                $"        shortRequest(\"{endpoint}\", form, {Argument("okFunc")}, {Argument("errorFunc")}{(Has("forceNoConnectMenu") ? ", forceNoConnectMenu" : "")});\n    }}\n\n")
            .ToString();
    }

    /// <summary>Callbacks at the end may be left out.</summary>
    private IEnumerable<string> Parameters()
    {
        // The index is -1 if there are only callbacks, and each then gets a default. For "ok,
        // string name, error" it is 1, so only error may be left out: C# wants optional parameters
        // last.
        var callbacks = arguments.FindLastIndex(argument => argument.Name is not ("okFunc" or "errorFunc"));
        return arguments.Select((argument, i) => $"{argument.Type} {argument.Name}{(i > callbacks ? " = null" : "")}");
    }

    /// <summary>
    /// The order of the tests decides. "*x" adds the argument x without a key, "a=5" writes the
    /// value as it stands, and a field named like an argument takes that argument. The rest take
    /// the next element of the first array: "a b?" with para gives para[0] for a, and para[1] for b
    /// if para is long enough.
    /// </summary>
    private string Add(string field, ref int next)
    {
        if (field[0] == '*') return Has(field[1..]) ? $"form.Add({field[1..]});" : throw new FormatException($"'{field}' names no argument.");
        if (field.Split('=', 2) is [var told, var value]) return $"form.Add(\"{told}\", {value});";
        if (Has(field)) return $"form.Add(\"{field}\", {field});";
        if (arguments.Find(argument => argument.Type.EndsWith("[]", StringComparison.Ordinal)).Name is not { } array)
            throw new FormatException($"The field '{field}' has no value: no argument bears its name.");
        var element = next++;
        return field[^1] == '?'
            ? $"if ({array}.Length > {element}) form.Add(\"{field[..^1]}\", {array}[{element}]);"
            : $"form.Add(\"{field}\", {array}[{element}]);";
    }

    private bool Has(string argument) => arguments.Exists(known => known.Name == argument);

    private string Argument(string callback) => Has(callback) ? callback : "null";

    [GeneratedRegex(@"^(?<name>\w+)\((?<arguments>[^)]*)\)\s+(?<endpoint>\w+\.php)(?<fields>[^/]*)(//\s*(?<remark>.*))?$")]
    private static partial Regex Parts();
}
