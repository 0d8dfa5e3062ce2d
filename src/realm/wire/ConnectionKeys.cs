namespace Highmarch.Realm;

/// <summary>The secrets that client and realm share, read from their common file.</summary>
public sealed class ConnectionKeys
{
    private readonly Dictionary<string, string> values = [];

    public string FormKey => Need("formKey", 32);
    public string MessageSalt => Need("messageSalt", 24);
    public string PassPhrase => Need("passPhrase", 16);

    /// <summary>Reads "key = value" lines; what a key lacks is told when it is first needed.</summary>
    public static ConnectionKeys Read(string file)
    {
        var keys = new ConnectionKeys();
        foreach (var line in File.ReadLines(file))
        {
            var text = line.Trim();
            if (text.Length == 0 || text[0] == '#') continue;
            var at = text.IndexOf('=', StringComparison.Ordinal);
            if (at > 0) keys.values[text[..at].Trim()] = text[(at + 1)..].Trim();
        }
        return keys;
    }

    private string Need(string key, int length) =>
        values.TryGetValue(key, out var value) && value.Length == length
            ? value
            : throw new InvalidDataException($"connection.txt needs a '{key}' of {length} characters.");
}
