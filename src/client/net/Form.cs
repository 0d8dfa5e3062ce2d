using System.Collections;
using System.Text;

namespace Highmarch.Client;

/// <summary>The fields of a request, in the order in which they are posted. A name may come twice.</summary>
public sealed class Form : IEnumerable<KeyValuePair<string, string>>
{
    private readonly List<KeyValuePair<string, string>> fields = [];
    private int common;     // how many of the last fields every request has

    public int Count => fields.Count;

    /// <summary>What its caller asked for, whatever it is wrapped in, and also when it is sent once more.</summary>
    internal string Order { get; set; } = "";

    /// <summary>The first field of that name, null when there is none.</summary>
    public string? this[string name] => fields.Find(field => field.Key == name).Value;

    public void Add(string name, string? value) => fields.Insert(fields.Count - common, new(name, value ?? ""));

    /// <summary>Takes any simple value as its text.</summary>
    public void Add<T>(string name, T value) => Add(name, _Global.GetString(value));

    /// <summary>Takes a table's entries; those without a value are left out.</summary>
    public void Add(IDictionary table)
    {
        foreach (DictionaryEntry entry in table)
            if (entry.Value != null) Add(_Global.GetString(entry.Key), entry.Value);
    }

    /// <summary>The form as it travels: escaped, a space as "+".</summary>
    public string Body
    {
        get
        {
            var text = new StringBuilder(64 * fields.Count);
            foreach (var (name, value) in fields)
            {
                if (text.Length > 0) text.Append('&');
                text.Append(Escape(name)).Append('=').Append(Escape(value));
            }
            return text.ToString();
        }
    }

    /// <summary>Copies the fields into a form of their own.</summary>
    public Form Copy()
    {
        var copy = new Form { common = common };
        copy.fields.AddRange(fields);
        return copy;
    }

    /// <summary>Takes the fields that every request has, in place of those of an earlier sending; they stay the last ones.</summary>
    internal void SetCommon(IEnumerable<KeyValuePair<string, string>> values)
    {
        fields.RemoveRange(fields.Count - common, common);
        var own = fields.Count;
        fields.AddRange(values);
        common = fields.Count - own;
    }

    /// <summary>Adds the field that signs all others.</summary>
    internal void Sign(string name, string signature)
    {
        fields.Add(new(name, signature));
        common++;
    }

    public IEnumerator<KeyValuePair<string, string>> GetEnumerator() => fields.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static string Escape(string text) => Uri.EscapeDataString(text).Replace("%20", "+", StringComparison.Ordinal);
}
