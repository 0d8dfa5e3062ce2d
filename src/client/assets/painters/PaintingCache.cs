using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Win32.SafeHandles;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>
/// Paintings that took long, kept as files. Each build of the client has a folder of its own, so a changed painter
/// never shows an old picture; the folders of other builds are removed.
/// </summary>
internal sealed class PaintingCache
{
    /// <summary>Milliseconds: what is painted more quickly is painted again. Icons come in dozens.</summary>
    const int Slow = 5, SlowIcon = 1;
    /// <summary>PERF: icons lie there as plain bytes, after their width, height and checksum. Sixty of them
    /// come at once when a page opens, and unpacking took longer than a frame.</summary>
    const int Small = 200 * 200 * 4, HeadLength = 12;
    readonly string folder;

    public PaintingCache(string root)
    {
        string build = typeof(PaintingCache).Module.ModuleVersionId.ToString("N")[..12];
        folder = Path.Combine(root, build);
        try
        {
            Directory.CreateDirectory(folder);
            foreach (var other in Directory.EnumerateDirectories(root))
                if (Path.GetFileName(other) is { Length: 12 } name && name != build) Directory.Delete(other, true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }   // a second game may be using them
    }

    public SKImage Get(Painting painting, float density, int wide)
    {
        string file = Path.Combine(folder, Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(painting.Name)))[..20] + "-" + wide);
        if (Read(file, wide) is { } kept) return kept;
        long start = Stopwatch.GetTimestamp();
        var image = painting.Draw(density);
        if (Stopwatch.GetElapsedTime(start).TotalMilliseconds >= (image.Info.BytesSize64 <= Small ? SlowIcon : Slow)) Write(file, image);
        return image;
    }

    static SKImage? Read(string file, int wide)
    {
        try
        {
            if (!File.Exists(file)) return null;
            using var opened = File.OpenHandle(file);
            Span<int> head = stackalloc int[3];
            if (RandomAccess.Read(opened, MemoryMarshal.AsBytes(head), 0) == HeadLength && head[0] == wide && RandomAccess.GetLength(opened) == HeadLength + 4L * head[0] * head[1])
                return ReadPlain(opened, head);
            using var data = SKData.Create(file);
            if (Pixels.Decode(data) is not { } image) return null;
            if (image.Width == wide) return image;
            image.Dispose();
            return null;
        }
        catch (IOException) { return null; }
    }

    static SKImage? ReadPlain(SafeFileHandle opened, ReadOnlySpan<int> head)
    {
        using var bitmap = new SKBitmap(Pixels.Info(head[0], head[1]));
        if (RandomAccess.Read(opened, bitmap.GetPixelSpan(), HeadLength) != bitmap.ByteCount || Checksum(bitmap.GetPixelSpan()) != head[2]) return null;
        bitmap.SetImmutable();      // so that the image takes the pixels instead of copying them
        return SKImage.FromBitmap(bitmap);
    }

    static int Checksum(ReadOnlySpan<byte> pixels)
    {
        var sum = 0u;
        foreach (var pixel in MemoryMarshal.Cast<byte, uint>(pixels)) sum = BitOperations.Crc32C(sum, pixel);
        return (int)sum;
    }

    static void Write(string file, SKImage image)
    {
        string beside = file + "." + Environment.CurrentManagedThreadId + ".part";
        try
        {
            using (var pixels = image.PeekPixels())
            using (var stream = File.Create(beside))
                if (pixels.BytesSize <= Small && pixels.RowBytes == 4 * image.Width && pixels.ColorType == SKColorType.Bgra8888)
                {
                    stream.Write(MemoryMarshal.AsBytes<int>([image.Width, image.Height, Checksum(pixels.GetPixelSpan())]));
                    stream.Write(pixels.GetPixelSpan());
                }
                else
                {
                    using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1));
                    data!.SaveTo(stream);
                }
            File.Move(beside, file, true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A full disk costs time, not the picture; half a file would only take room.
            try { File.Delete(beside); }
            catch (Exception again) when (again is IOException or UnauthorizedAccessException) { }
        }
    }
}
