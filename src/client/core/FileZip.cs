using System.Buffers.Binary;
using System.IO.Compression;

namespace Highmarch.Client;

/// <summary>Packs and unpacks in the gzip format.</summary>
public static class FileZip
{
    /// <summary>What anything may grow to, unless less is told: no honest server packs more.</summary>
    public const int Largest = 128 << 20;

    /// <summary>The unpacked bytes, or the given ones when they are not packed, damaged or too many.</summary>
    public static byte[] UnZipStream(byte[] inStream, int largest = Largest)
    {
        if (inStream is not [0x1f, 0x8b, _, _, ..]) return inStream;
        using var unpacked = new MemoryStream((int)Math.Min(inStream.Length * 4L, largest));
        var whole = UnZipStreamAndWriteFile(unpacked, new MemoryStream(inStream), largest)
            && unpacked.Length == BinaryPrimitives.ReadUInt32LittleEndian(inStream.AsSpan(^4..));   // the platform takes a stream that was cut off for a whole one
        return whole ? unpacked.ToArray() : inStream;
    }

    public static byte[] ZipFile(byte[] inStream)
    {
        var packed = GZipHelper.EncodeRaw(inStream);
        var text = Convert.ToBase64String(packed);
        _GlobalLog.Log($"{text}  {text.Length}");
        return packed;
    }

    /// <summary>False when the stream is damaged or grows too large; what was unpacked before stays written.</summary>
    public static bool UnZipStreamAndWriteFile(Stream outputFs, Stream inStream, int largest = Largest)
    {
        try
        {
            Unpack(inStream, outputFs, 4096, largest);
            return true;
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            return false;
        }
    }

    internal static void Unpack(Stream from, Stream to, int chunk, int largest = Largest)
    {
        using var gzip = new GZipStream(from, CompressionMode.Decompress, true);
        var part = new byte[chunk];
        var total = 0;
        for (int read; (read = gzip.Read(part)) > 0;)
        {
            if ((total += read) > largest) throw new InvalidDataException("The packed bytes grow too large.");
            to.Write(part.AsSpan(0, read));
        }
    }
}
