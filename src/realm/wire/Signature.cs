using System.Net;

namespace Highmarch.Realm;

/// <summary>Checks what a client signed. Both sides compute alike, each with code of its own.</summary>
public sealed class Signature(ConnectionKeys keys)
{
    private readonly string formEnd = Cipher.Md5(keys.FormKey);

    /// <summary>The body's last field "gameKey" signs all others, whatever their order and the case of their letters.</summary>
    public bool Signs(string body)
    {
        var at = body.LastIndexOf("gameKey=", StringComparison.Ordinal);
        if (at < 0 || (at > 0 && body[at - 1] != '&')) return false;
        return Same(body[(at + 8)..], OfForm(at == 0 ? "" : body[..(at - 1)]));
    }

    /// <summary>Signs a form. Only the letters A to Z are folded, and before the escapes are read: a capital É stays one.</summary>
    internal string OfForm(string body)
    {
        var small = string.Create(body.Length, body, static (to, from) =>
        {
            for (var i = 0; i < to.Length; i++) to[i] = char.IsAsciiLetterUpper(from[i]) ? (char)(from[i] | 0x20) : from[i];
        });
        var items = small.Replace("%3a", ":", StringComparison.Ordinal).Split('&')
            .OrderBy(item => item.Split('=')[0], ByName.Order)
            .Select(WebUtility.UrlDecode);
        return Cipher.Md5(string.Join('&', items) + formEnd);
    }

    /// <summary>The signature of a message and its header, both as plain Base64.</summary>
    public bool Signs(string signature, string data, string header, string mobileId) =>
        Same(signature, Cipher.Md5(data + header + mobileId + keys.MessageSalt));

    private static bool Same(string a, string b) =>
        System.Security.Cryptography.CryptographicOperations.FixedTimeEquals(
            System.Text.Encoding.UTF8.GetBytes(a), System.Text.Encoding.UTF8.GetBytes(b));

    /// <summary>Signs come before digits, digits before letters, a beginning before the longer name.</summary>
    private sealed class ByName : IComparer<string>
    {
        public static readonly ByName Order = new();

        public int Compare(string? a, string? b)
        {
            for (var i = 0; i < a!.Length && i < b!.Length; i++)
                if (a[i] != b[i]) return Rank(a[i]) - Rank(b[i]);
            return a.Length - b!.Length;
        }

        private static int Rank(char c) => (char.IsAsciiLetter(c) ? 0x20000 : char.IsAsciiDigit(c) ? 0x10000 : 0) + c;
    }
}
