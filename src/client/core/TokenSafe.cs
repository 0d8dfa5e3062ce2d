using System.Security.Cryptography;
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Enciphers what lets one play a ruler, for the settings. The key lies in a file of its own
/// that only the user may read: a copy of the settings alone opens nothing.</summary>
internal static class TokenSafe
{
    private const string Mark = "sealed:";
    private const int KeyBytes = 32, NonceBytes = 12, TagBytes = 16;

    private static string KeyFile => Path.Combine(GameMain.GetApplicationDataSavePath(), "token.key");

    public static bool IsSealed(string text) => text.StartsWith(Mark, StringComparison.Ordinal);

    /// <summary>The token in a form that can be stored; null when no key can be kept.</summary>
    public static string? Seal(string token)
    {
        try
        {
            if (Key() is not { } key) SafeFile.Write(KeyFile, key = RandomNumberGenerator.GetBytes(KeyBytes));
            var plain = Encoding.UTF8.GetBytes(token);
            var all = new byte[NonceBytes + TagBytes + plain.Length];
            var nonce = all.AsSpan(0, NonceBytes);
            RandomNumberGenerator.Fill(nonce);
            using var cipher = new AesGcm(key, TagBytes);
            cipher.Encrypt(nonce, plain, all.AsSpan(NonceBytes + TagBytes), all.AsSpan(NonceBytes, TagBytes));
            return Mark + Convert.ToBase64String(all);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning($"The sign-in holds for this run only: {KeyFile} can't be used. {e.Message}");
            return null;
        }
    }

    /// <summary>"" for what can't be read: the player signs in again.</summary>
    public static string Open(string text)
    {
        try
        {
            var all = Convert.FromBase64String(text[Mark.Length..]);
            if (Key() is not { } key || all.Length < NonceBytes + TagBytes) return "";
            var plain = new byte[all.Length - NonceBytes - TagBytes];
            using var cipher = new AesGcm(key, TagBytes);
            cipher.Decrypt(all.AsSpan(0, NonceBytes), all.AsSpan(NonceBytes + TagBytes), all.AsSpan(NonceBytes, TagBytes), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception e) when (e is FormatException or CryptographicException or IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning("The stored sign-in can't be read: " + e.Message);
            return "";
        }
    }

    private static byte[]? Key() => File.Exists(KeyFile) && File.ReadAllBytes(KeyFile) is { Length: KeyBytes } key ? key : null;
}
