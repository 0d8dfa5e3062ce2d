namespace Highmarch.Realm;

/// <summary>RC4, which hides the map's tiles on top of the cipher when the session has a key of its own.</summary>
internal static class StreamCipher
{
    /// <summary>The session key that both sides make of the text sent with the server time.</summary>
    public static byte[] KeyOf(string seed)
    {
        var digits = Cipher.Md5(seed).ToCharArray();
        Array.Reverse(digits);
        return Array.ConvertAll(digits, digit => (byte)digit);
    }

    public static byte[] Apply(byte[] key, ReadOnlySpan<byte> data)
    {
        var box = new byte[256];
        for (var i = 0; i < 256; i++) box[i] = (byte)i;
        byte a = 0, b = 0;
        for (var i = 0; i < 256; i++)
        {
            b += (byte)(box[i] + key[i % key.Length]);
            (box[i], box[b]) = (box[b], box[i]);
        }
        b = 0;
        var result = new byte[data.Length];
        for (var i = 0; i < data.Length; i++)
        {
            a++;
            b += box[a];
            (box[a], box[b]) = (box[b], box[a]);
            result[i] = (byte)(data[i] ^ box[(byte)(box[a] + box[b])]);
        }
        return result;
    }
}
