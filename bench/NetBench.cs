using System.Buffers.Binary;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Bench;

/// <summary>What each request and each packet of the push line costs.</summary>
public static class NetBench
{
    private static readonly string Body = string.Join('&', Enumerable.Range(0, 40).Select(i => $"Field{i * 7919 % 40}_{i}=Some+value%3A{i}"));

    public static Action Sign40Fields()
    {
        Stage.Current = new();
        return () => VeskNet.Signature(Body);
    }

    /// <summary>One long frame in the network's usual pieces.</summary>
    public static Action Frame1MegabyteIn8KilobytePieces() => Receive(Frame(1 << 20), 8 << 10);

    /// <summary>Many short frames at once.</summary>
    public static Action Frames300In1Piece() => Receive([.. Enumerable.Range(0, 300).SelectMany(_ => Frame(100))], 1 << 20);

    private static Action Receive(byte[] stream, int piece)
    {
        var frames = new FrameBuffer();
        return () =>
        {
            for (var at = 0; at < stream.Length;)
            {
                var free = frames.Free;
                var count = Math.Min(Math.Min(piece, free.Length), stream.Length - at);
                stream.AsSpan(at, count).CopyTo(free.Span);
                frames.Add(count);
                at += count;
                while (frames.TryTake(out _)) { }
            }
        };
    }

    private static byte[] Frame(int length)
    {
        var frame = new byte[4 + length];
        BinaryPrimitives.WriteInt32BigEndian(frame, length);
        return frame;
    }
}
