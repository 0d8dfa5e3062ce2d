using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>A client in a few lines, with wire code of its own, so that a mistake of the realm's shows.</summary>
public sealed class TestClient(string subDomain, string keyFile, string device)
{
    private static readonly HttpClient web = new();
    private readonly string keyFile = keyFile, device = device;
    private readonly Dictionary<string, string> keys = File.ReadLines(keyFile).Where(line => line.Contains(" = ") && line[0] != '#')
        .ToDictionary(line => line[..line.IndexOf(" = ")], line => line[(line.IndexOf(" = ") + 3)..]);

    /// <summary>The same client, which finds the realm at another address.</summary>
    public TestClient(TestClient same, string subDomain) : this(subDomain, same.keyFile, same.device) =>
        (World, Number, Slot, AccountId, AccessToken) = (same.World, same.Number, same.Slot, same.AccountId, same.AccessToken);

    public string World { get; set; } = "";
    public long Number { get; set; }

    /// <summary>The next request's. One that is repeated keeps its own.</summary>
    public long Slot { get; set; }

    /// <summary>What was posted last, to post the same bytes again.</summary>
    public (string Endpoint, Dictionary<string, string> Packet) Sent { get; private set; }

    public string? AccountId { get; set; }
    public string AccessToken { get; set; } = "";

    /// <summary>Spoils what is sent: the body of a form before it is packed, or its signature.</summary>
    public Func<string, string> Spoil { get; set; } = body => body;

    /// <summary>Posts a form and returns the answer's tree, also when it is a refusal.</summary>
    public async Task<HashObject> Ask(string endpoint, params (string Name, object Value)[] fields)
    {
        var reply = JSONParse.ParseStatic(await Fetch(endpoint, fields)) ?? throw new InvalidDataException($"{endpoint} answered no tree.");
        if (endpoint == "getServerTime.php") Number = long.Parse(reply["gameNumber"]!.Value!.ToString()!, CultureInfo.InvariantCulture);
        return reply;
    }

    /// <summary>Posts a form and returns the answer's text in clear.</summary>
    public async Task<string> Fetch(string endpoint, params (string Name, object Value)[] fields)
    {
        var text = Encoding.ASCII.GetString(await Post(endpoint, Form(endpoint, fields)));
        return Plain(endpoint) ? text : Encoding.ASCII.GetString(Decipher(text));
    }

    /// <summary>Posts a message and returns the answer's envelope.</summary>
    public async Task<WireMessage> Send(string endpoint, byte[] message)
    {
        var header = new WireMessage().Add(1, "").Add(2, "").Add(3, "").Add(4, device).Add(5, 203).Add(6, "").Add(7, "").Add(8, 0)
            .Add(9, "1.0").Add(10, Slot++).Add(11, 1).Add(12, "en").Add(13, Number++).Add(14, AccountId ?? "0").Add(15, AccessToken);
        var (data, head) = (Convert.ToBase64String(message), Convert.ToBase64String(header.ToArray()));
        var answer = await Post(endpoint, new()
        {
            ["data"] = data.Length == 0 ? "" : Encipher(data), ["header"] = Encipher(head),
            ["gameTime"] = Spoil(Md5(data + head + device + keys["messageSalt"])), ["vcs"] = "1.0",
        });
        return WireMessage.Read(Decipher(Encoding.ASCII.GetString(answer)));
    }

    /// <summary>A form as it is posted.</summary>
    public FormUrlEncodedContent Packet(string endpoint, params (string Name, object Value)[] fields) => new(Form(endpoint, fields));

    public async Task<byte[]> Post(string endpoint, Dictionary<string, string> outer)
    {
        Sent = (endpoint, outer);
        var reply = await web.PostAsync($"{subDomain}{World}/ajax/{endpoint}", new FormUrlEncodedContent(outer));
        reply.EnsureSuccessStatusCode();
        return await reply.Content.ReadAsByteArrayAsync();
    }

    private Dictionary<string, string> Form(string endpoint, (string Name, object Value)[] own)
    {
        var fields = own.Select(field => (field.Name, string.Create(CultureInfo.InvariantCulture, $"{field.Value}"))).ToList();
        if (AccountId != null) fields.AddRange([("tavik_id", AccountId), ("access_token", AccessToken)]);
        fields.AddRange([
            ("naid", ""), ("gcuid", ""), ("gcunick", ""), ("mobileid", device), ("platformid", "203"), ("become_user_id", ""),
            ("become_password", ""), ("debug", "0"), ("gver", "1.0"), ("gameSlot", $"{Slot++}"), ("theme", "1"), ("newlang", "en"),
            ("ta_device_id", "Ä-é:&=+ x"), ("gameNumber", $"{Number++}"),
        ]);
        // Signed are the fields in small letters, sorted by name. Only A to Z become small, as the escapes are made first.
        var signed = string.Join('&', fields
            .Select(field => (Name: Small(field.Item1), Value: Small(field.Item2)))
            .OrderBy(field => field.Name.Replace('_', ' '), StringComparer.Ordinal)
            .Select(field => $"{field.Name}={field.Value}"));
        fields.Add(("gameKey", Md5(signed + Md5(keys["formKey"]))));
        var body = Spoil(string.Join('&', fields.Select(field => $"{field.Item1}={Uri.EscapeDataString(field.Item2).Replace("%20", "+")}")));
        var data = Convert.ToBase64String(Encoding.UTF8.GetBytes(body));
        return new() { ["data"] = Plain(endpoint) ? data : Encipher(data), ["vcs"] = "1.0" };
    }

    private static string Small(string text) => string.Concat(text.Select(letter => letter is >= 'A' and <= 'Z' ? char.ToLowerInvariant(letter) : letter));

    private static bool Plain(string endpoint) => endpoint is "ota.php" or "otaResourceList.php" or "payments.php" or "getGameTip.php";

    private Aes Aes()
    {
        var aes = System.Security.Cryptography.Aes.Create();
        (aes.Key, aes.IV, aes.Mode, aes.Padding) = (SHA256.HashData(Encoding.ASCII.GetBytes(keys["passPhrase"])), new byte[16], CipherMode.CBC, PaddingMode.PKCS7);
        return aes;
    }

    private string Encipher(string text)
    {
        using var aes = Aes();
        using var step = aes.CreateEncryptor();
        var bytes = Encoding.ASCII.GetBytes(text);
        return Convert.ToBase64String(step.TransformFinalBlock(bytes, 0, bytes.Length));
    }

    private byte[] Decipher(string text)
    {
        using var aes = Aes();
        using var step = aes.CreateDecryptor();
        var bytes = Convert.FromBase64String(text);
        return step.TransformFinalBlock(bytes, 0, bytes.Length);
    }

    private static string Md5(string text) => string.Concat(MD5.HashData(Encoding.UTF8.GetBytes(text)).Select(part => part.ToString("x2")));
}
