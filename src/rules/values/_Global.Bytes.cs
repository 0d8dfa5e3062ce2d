using System.Security.Cryptography;
using System.Text;

namespace Highmarch.Rules;

// Digests, and messages as bytes.
public static partial class _Global
{
#pragma warning disable CA5351 // servers and file lists expect this digest; no secret depends on it
    /// <summary>32 lower-case hexadecimal digits of the text's UTF-8 bytes.</summary>
    public static string GetMD5Hash(string text) => GetMD5Hash(Encoding.UTF8.GetBytes(text));

    public static string GetMD5Hash(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    /// <summary>The digest of what is left of the stream.</summary>
    public static string GetMD5Hash(Stream stream) => Convert.ToHexStringLower(MD5.HashData(stream));
#pragma warning restore CA5351

    public static byte[] SerializePBMsg2Bytes(PBMessage message) => message.ToBytes();

    public static string SerializePBMsg2Base64Str(PBMessage message) => Convert.ToBase64String(message.ToBytes());

    /// <summary>Reads a message; bytes that hold none fail, and so does null.</summary>
    public static T DeserializePBMsgFromBytes<T>(byte[] bytes) where T : PBMessage, new()
    {
        ArgumentNullException.ThrowIfNull(bytes);
        return PBMessage.FromBytes<T>(bytes);
    }
}
