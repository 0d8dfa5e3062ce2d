/*
 * Checks how FrameBuffer cuts a stream of bytes into frames, each a length of four bytes, highest
 * first, followed by the payload. The receiver writes into Free, tells Add how much came, and
 * calls TryTake until it returns false.
 */
namespace Highmarch.Client.Tests;

public sealed class FrameBufferTests
{
    /// <summary>
    /// Length 5, then field 1 as a varint: 0xC2 0x3E is 66 + 62 * 128 = 8002, the opcode. Field 2
    /// follows with length 0.
    /// </summary>
    private static readonly byte[] Heartbeat = [0, 0, 0, 5, 0x08, 0xC2, 0x3E, 0x12, 0x00];

    [Fact]
    public void AHeartbeatIsFiveBytesInItsFrame() => Assert.Equal(Heartbeat, FrameBuffer.Pack(new PBHeartBeat()));

    /// <summary>Whatever pieces the network makes of a stream, the same frames come out, in order.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(1000)]
    [InlineData(int.MaxValue)]
    public void FramesAreWholeHoweverTheyArrive(int piece)
    {
        // 70,000 is 0x011170 and needs the third length byte.
        int[] lengths = [0, 5, 1, 70_000, 3, 9000, 0, 8188];
        var stream = new List<byte>();
        for (var i = 0; i < lengths.Length; i++)
            stream.AddRange([0, (byte)(lengths[i] >> 16), (byte)(lengths[i] >> 8), (byte)lengths[i], .. Enumerable.Repeat((byte)i, lengths[i])]);
        var (frames, seen) = (new FrameBuffer(), new List<string>());
        for (var at = 0; at < stream.Count;)
        {
            // Free may be shorter than the piece, and must not be empty here, or the loop would
            // never advance.
            var free = frames.Free;
            var count = Math.Min(Math.Min(piece, free.Length), stream.Count - at);
            stream.Slice(at, count).ToArray().CopyTo(free);
            frames.Add(count);
            at += count;
            while (frames.TryTake(out var payload)) seen.Add($"{payload.Length}:{payload.ToArray().Distinct().Sum(b => b)}");
        }
        Assert.Equal(lengths.Select((length, i) => $"{length}:{(length == 0 ? 0 : i)}"), seen);
    }

    [Theory]
    [InlineData(0xff, 0xff)]
    [InlineData(0x00, 0x41)]
    [InlineData(0x7f, 0xff)]
    public void ALengthThatCantBeTrueEndsTheStream(byte first, byte second)
    {
        // The header alone must be refused, before any payload comes: 0x00410000 already means
        // 4,259,840 bytes.
        var frames = new FrameBuffer();
        new byte[] { first, second, 0, 0 }.CopyTo(frames.Free);
        frames.Add(4);
        Assert.Throws<InvalidDataException>(() => frames.TryTake(out _));
    }
}
