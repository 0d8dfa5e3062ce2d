using System.Buffers.Binary;

namespace Highmarch.Client;

/// <summary>Cuts a stream of bytes into frames: a length of four bytes, highest first, and so many bytes.</summary>
internal sealed class FrameBuffer
{
    /// <summary>The length of the longest frame that an honest server sends.</summary>
    public const int Longest = 4 << 20;

    private const int Head = 4;

    // PERF: one array for the whole connection. It grows to the longest frame, and frames are read where they lie.
    private byte[] bytes = new byte[8192];
    private int start, end;

    /// <summary>Where the next bytes go. What was taken before is gone with it.</summary>
    public Memory<byte> Free
    {
        get
        {
            var needed = Math.Max(end - start + 1, TryLength(out var length) ? Head + length : 0);
            if (start > 0 && (end == bytes.Length || start + needed > bytes.Length))
            {
                bytes.AsSpan(start..end).CopyTo(bytes);
                (start, end) = (0, end - start);
            }
            if (needed > bytes.Length) Array.Resize(ref bytes, Math.Max(needed, 2 * bytes.Length));
            return bytes.AsMemory(end);
        }
    }

    /// <summary>Notes that so many bytes were put there.</summary>
    public void Add(int count) => end += count;

    /// <summary>The next whole frame's bytes. Fails when its length can't be true: the stream is lost then.</summary>
    public bool TryTake(out ReadOnlyMemory<byte> payload)
    {
        payload = default;
        if (!TryLength(out var length) || end - start - Head < length) return false;
        payload = bytes.AsMemory(start + Head, length);
        start += Head + length;
        if (start == end) start = end = 0;
        return true;
    }

    /// <summary>The frame for a packet.</summary>
    public static byte[] Pack(IPacket packet)
    {
        var payload = new PBPacket { Opcode = packet.Opcode, Data = packet.ToBytes() }.ToBytes();
        var frame = new byte[Head + payload.Length];
        BinaryPrimitives.WriteInt32BigEndian(frame, payload.Length);
        payload.CopyTo(frame, Head);
        return frame;
    }

    private bool TryLength(out int length)
    {
        length = 0;
        if (end - start < Head) return false;
        length = BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(start));
        if (length is < 0 or > Longest) throw new InvalidDataException($"A frame of {length} bytes can't be.");
        return true;
    }
}
