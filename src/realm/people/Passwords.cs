using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Highmarch.Realm;

/// <summary>What is kept of a password: a random salt, and a digest that takes long to reckon. Never reckoned while the realm is locked.</summary>
internal static class Passwords
{
    public const int Shortest = 8, Longest = 64;
    private const int Rounds = 210_000, SaltBytes = 16, DigestBytes = 64;

    /// <summary>Compared with when nobody has the address, so that the answer takes as long.</summary>
    private static readonly HashObject nobody = Tree.Of(("salt", Convert.ToHexString(new byte[SaltBytes])), ("rounds", Rounds), ("digest", ""));

    public static HashObject Keep(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltBytes);
        return Tree.Of(("salt", Convert.ToHexString(salt)), ("rounds", Rounds), ("digest", Digest(password, salt, Rounds)));
    }

    public static bool Fits(string password, HashObject? kept)
    {
        kept ??= nobody;
        var digest = Digest(password, Convert.FromHexString(kept.Text("salt")), kept.Int("rounds"));
        return CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(digest), Encoding.ASCII.GetBytes(kept.Text("digest")));
    }

    private static string Digest(string password, byte[] salt, int rounds) =>
        Convert.ToHexString(Rfc2898DeriveBytes.Pbkdf2(password.Normalize(), salt, rounds, HashAlgorithmName.SHA512, DigestBytes));

    /// <summary>Refuses what is too short to keep a ruler safe.</summary>
    public static string Checked(string password) => password.Length is >= Shortest and <= Longest
        ? password
        : throw new Refusal(Constant.ErrorCode.BadPassword, string.Create(CultureInfo.InvariantCulture, $"A password has {Shortest} to {Longest} letters."));

    /// <summary>A new token, too long for anybody to guess.</summary>
    public static string Token() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
}
