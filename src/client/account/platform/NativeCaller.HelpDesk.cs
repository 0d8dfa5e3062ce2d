using System.Security.Cryptography;
using System.Text;

namespace Highmarch.Client;

// The help desk knows the player by a token: who he is, enciphered with the key that both sides share.
public static partial class NativeCaller
{
    private const int Block = 16;

    /// <param name="userDetails">At least 16 bytes long, as is the vector in the settings.</param>
    public static string createUserVoiceToken(string userDetails, HashObject settings)
    {
        var vector = Encoding.UTF8.GetBytes(Setting(settings, UserVoice.VECTOR) ?? "");
        // The desk's own protocol asks for this digest; nothing else rests on it.
#pragma warning disable CA5350
        var key = SHA1.HashData(Encoding.UTF8.GetBytes(Setting(settings, UserVoice.SSOKEY) + Setting(settings, UserVoice.SUBDOMAIN)))[..Block];
#pragma warning restore CA5350
        var data = Encoding.UTF8.GetBytes(userDetails);
        for (var n = 0; n < Block; n++) data[n] ^= vector[n];
        return Uri.EscapeDataString(Convert.ToBase64String(encryptStringToBytes_AES(data, key, vector)));
    }

    public static byte[] encryptStringToBytes_AES(byte[] textBytes, byte[] Key, byte[] IV)
    {
        using var cipher = Aes.Create();
        cipher.Key = Key;
        return cipher.EncryptCbc(textBytes, IV);
    }
}
