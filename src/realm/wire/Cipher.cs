using System.Security.Cryptography;
using System.Text;

namespace Highmarch.Realm;

/// <summary>The realm's side of the cipher: AES-256-CBC with a zero start block, carried as Base64. Thread-safe.</summary>
public sealed class Cipher(string passPhrase)
{
    private static readonly byte[] Start = new byte[16];
    private readonly byte[] key = SHA256.HashData(Encoding.ASCII.GetBytes(passPhrase));

    /// <summary>Enciphers a text. An empty one stays empty: the other side knows no padding block for it.</summary>
    public string Encipher(ReadOnlySpan<byte> plain)
    {
        if (plain.IsEmpty) return "";
        using var aes = Aes.Create();
        aes.Key = key;
        return Convert.ToBase64String(aes.EncryptCbc(plain, Start));
    }

    /// <summary>Throws <see cref="FormatException"/> or <see cref="CryptographicException"/> for what the other side did not encipher.</summary>
    public byte[] Decipher(string text)
    {
        if (text.Length == 0) return [];
        using var aes = Aes.Create();
        aes.Key = key;
        return aes.DecryptCbc(Convert.FromBase64String(text), Start);
    }

    /// <summary>The digest of a text's UTF-8 bytes as 32 small hexadecimal digits.</summary>
    public static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
