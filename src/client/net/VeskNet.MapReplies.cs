namespace Highmarch.Client;

// The session's own cipher, which only the map's replies bear.
public static partial class VeskNet
{
    public static bool needRc4(string url) => isItemEndInArray(url, Endpoints.Rc4PHP);

    /// <summary>Enciphers or deciphers; each letter of the result is one byte.</summary>
    public static string rc4Code(string key, byte[] pt) => string.Create(pt.Length, (key, pt), static (to, from) =>
    {
        var (key, pt) = from;
        Span<byte> s = stackalloc byte[256];
        for (var i = 0; i < 256; i++) s[i] = (byte)i;
        for (int i = 0, j = 0; i < 256; i++)
        {
            j = (j + s[i] + (byte)key[i % key.Length]) & 255;
            (s[i], s[j]) = (s[j], s[i]);
        }
        for (int k = 0, i = 0, j = 0; k < pt.Length; k++)
        {
            i = (i + 1) & 255;
            j = (j + s[i]) & 255;
            (s[i], s[j]) = (s[j], s[i]);
            to[k] = (char)(pt[k] ^ s[(s[i] + s[j]) & 255]);
        }
    });
}
