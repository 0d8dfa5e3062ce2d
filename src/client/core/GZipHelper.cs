/*
 * Packs and unpacks gzip bytes in memory and turns the clock into a Unix time stamp. Unpacking
 * goes through FileZip.Unpack, so its default size limit holds here too.
 */
using System.IO.Compression;

namespace Highmarch.Client;

public static class GZipHelper
{
    public static byte[] EncodeRaw(byte[] bytes)
    {
        using var packed = new MemoryStream();
        // Closing the gzip stream writes its last block and trailer, so that must happen before
        // ToArray.
        using (var gzip = new GZipStream(packed, CompressionMode.Compress, true)) gzip.Write(bytes);
        return packed.ToArray();
    }

    /// <summary>Unpacks the bytes; fails when they are damaged.</summary>
    public static byte[] DecodeRaw(byte[] bytes)
    {
        using var unpacked = new MemoryStream();
        FileZip.Unpack(new MemoryStream(bytes), unpacked, 1 << 20);
        return unpacked.ToArray();
    }

    /// <summary>Whole seconds since 1970, or milliseconds.</summary>
    public static long GetTimeStamp(bool bflag) => GetTimeStamp(bflag, DateTime.UtcNow);

    internal static long GetTimeStamp(bool bflag, DateTime now)
    {
        var since = now - DateTime.UnixEpoch;
        // Rounds to the nearest: 1.6 seconds give 2.
        return (long)Math.Round(bflag ? since.TotalSeconds : since.TotalMilliseconds, MidpointRounding.ToEven);
    }
}
