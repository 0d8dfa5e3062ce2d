using System.Security.Cryptography;
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What client and realm must agree on: address, keys, pass phrase, salts. Read from the file "Data/connection".</summary>
public sealed class Connection : IKept
{
    public const string FileName = "Data/connection";

    private readonly Dictionary<string, string> values = [];
    private byte[]? key;

    /// <summary>The connection file of the home stage; usable from any thread.</summary>
    public static Connection Instance =>
        Stage.Home?.One<Connection>() ?? throw new InvalidOperationException("There is no stage, so no connection file either.");

    /// <summary>Reads the connection's settings from the built-in file.</summary>
    public Connection() : this(_Global.BuiltInText(FileName) ?? throw new FileNotFoundException("The built-in file is missing.", FileName)) { }

    /// <summary>One "key = value" a line; lines that start with # are remarks.</summary>
    public Connection(string text)
    {
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line[0] == '#') continue;
            var equals = line.IndexOf('=');
            if (equals < 0) throw new InvalidDataException($"The connection file has a line without \"=\": {line}");
            values[line[..equals].TrimEnd()] = line[(equals + 1)..].TrimStart();
        }
        SubDomain = Get("subDomain");
        MainDomain = Get("mainDomain");
        Translator = values.GetValueOrDefault("translator", "");
    }

    /// <summary>The file may leave the address empty; then the program that starts its own realm fills it in.</summary>
    public string SubDomain { get; set; }
    public string MainDomain { get; set; }
    /// <summary>The address under which the settings keep who plays here; "" on the player's own realm. See <see cref="Datas.PlayOn"/>.</summary>
    internal string Place { get; set; } = "";
    /// <summary>The key that signs every form.</summary>
    public string FormKey => Get("formKey");
    /// <summary>The salt that signs every message.</summary>
    public string MessageSalt => Get("messageSalt");
    /// <summary>The key of all that is enciphered: made once from the pass phrase.</summary>
    public byte[] CipherKey => key ??= SHA256.HashData(Encoding.ASCII.GetBytes(Get("passPhrase")));
    public string DesKey => Get("desKey");
    public string MobileSalt => Get("mobileSalt");
    public string AccountSalt => Get("accountSalt");

    /// <summary>The address of a service that translates what others write; "" for none.</summary>
    public string Translator { get; set; }

    private string Get(string key) => values.TryGetValue(key, out var value) ? value : throw new InvalidDataException($"The connection file tells no \"{key}\".");
}
