using System.Buffers;
using System.Security.Cryptography;
using System.Text;

namespace Highmarch.Client;

/// <summary>Enciphers what travels and what is cached, with the connection's pass phrase. For any thread.</summary>
public static class DESHelper
{
    private const int Block = 16;
    private static readonly byte[] baseiv = new byte[Block];

    /// <summary>Base64 of the enciphered text. The text is taken as ASCII: any other character becomes "?".</summary>
    public static string DESEnCode_AES(string? plainText)
    {
        if (string.IsNullOrEmpty(plainText)) return "";
        // PERF: replies and tables have up to a million letters, so the buffers between the steps are lent, not made.
        var plain = ArrayPool<byte>.Shared.Rent(plainText.Length);
        var cipher = ArrayPool<byte>.Shared.Rent(plainText.Length + Block);
        try
        {
            var letters = Encoding.ASCII.GetBytes(plainText, plain);
            using var aes = Cipher();
            return Convert.ToBase64String(cipher.AsSpan(0, aes.EncryptCbc(plain.AsSpan(0, letters), baseiv, cipher)));
        }
        catch (CryptographicException e)
        {
            _GlobalLog.LogError($"plainText: {plainText.Length} letters, {e.Message}");   // never the text itself: it may hold passwords
            return "";
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(plain, true);
            ArrayPool<byte>.Shared.Return(cipher);
        }
    }

    /// <summary>Base64 of the enciphered bytes.</summary>
    public static string DESEnCodeBytes_AES(ReadOnlySpan<byte> plain)
    {
        using var aes = Cipher();
        return Convert.ToBase64String(aes.EncryptCbc(plain, baseiv));
    }

    /// <summary>The ASCII text of what <see cref="DESEnCode_AES"/> made; "" for anything else, which is logged with the address it came from.</summary>
    public static string DESDeCode_AES(string? cipherText, string url)
    {
        if (string.IsNullOrEmpty(cipherText)) return "";
        try
        {
            return Decipher(cipherText, static bytes => Encoding.ASCII.GetString(bytes));
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            _GlobalLog.LogError("<color=#ff0000ff>GDS 数据文件解密错误!!!\n可能原因:\n\t1) 文件数据格式问题\n\t2) 文件未加密\n\t3) 文件加密出错</color>\n\n" +
                $"Exception:\n{e.Message}\n\nurl: {url}\n\n cipher Text:\n{cipherText.Length} letters");
            return "";
        }
    }

    /// <summary>Deciphers a text into bytes. Fails for one that can't be deciphered.</summary>
    public static byte[] DESDeCodeBytes_AES(string? cipherText) =>
        string.IsNullOrEmpty(cipherText) ? [] : Decipher(cipherText, static bytes => bytes.ToArray());

    /// <summary>Upper-case hexadecimal digits of the text in the older cipher.</summary>
    public static string DESEnCode(string? pToEncrypt)
    {
        if (string.IsNullOrEmpty(pToEncrypt)) return "";
        using var des = OlderCipher(out var key);
        return Convert.ToHexString(des.EncryptCbc(Encoding.UTF8.GetBytes(pToEncrypt), key));
    }

    public static string DESDeCode(string? pToDecrypt) => Encoding.UTF8.GetString(DESDeCodeByte(pToDecrypt));

    /// <summary>The bytes of what <see cref="DESEnCode"/> made; line feeds are skipped. None when it can't be deciphered.</summary>
    public static byte[] DESDeCodeByte(string? pToDecrypt)
    {
        if (string.IsNullOrEmpty(pToDecrypt)) return [];
        var digits = pToDecrypt.Replace("\n", "");
        try
        {
            using var des = OlderCipher(out var key);
            return des.DecryptCbc(Convert.FromHexString(digits.AsSpan(0, digits.Length & ~1)), key);
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            Console.WriteLine(e.Message);
            return [];
        }
    }

    private static T Decipher<T>(string cipherText, Func<Span<byte>, T> read)
    {
        var bytes = ArrayPool<byte>.Shared.Rent(cipherText.Length / 4 * 3 + 3);
        try
        {
            if (!Convert.TryFromBase64String(cipherText, bytes, out var length)) throw new FormatException("The text is no Base64.");
            using var aes = Cipher();
            var plain = bytes.AsSpan(0, length);
            return read(plain[..aes.DecryptCbc(plain, baseiv, plain)]);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(bytes, true);
        }
    }

    private static Aes Cipher()
    {
        var aes = Aes.Create();
        aes.Key = Connection.Instance.CipherKey;
        return aes;
    }

    private static DES OlderCipher(out byte[] key)
    {
#pragma warning disable CA5351 // a weak cipher; nothing that must stay secret is written with it
        var des = DES.Create();
#pragma warning restore CA5351
        des.Key = key = Encoding.ASCII.GetBytes(Connection.Instance.DesKey);
        return des;
    }
}
