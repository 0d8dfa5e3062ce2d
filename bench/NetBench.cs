/*
 * Measures the client's side of the network: signing a request, cutting a received stream into
 * frames, and decoding and parsing a reply. Inputs are made once, outside the returned actions.
 * Frame and Receive serve the two stream benchmarks, while the other two set a new Stage.Current
 * first.
 */
using System.Buffers.Binary;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Bench;

/// <summary>What each request and each packet of the push line costs.</summary>
public static class NetBench
{
    /// <summary>
    /// 7919 leaves 39 when divided by 40, so the names run Field0_0, Field39_1, Field38_2 and so
    /// on: all different, and not in ascending order.
    /// </summary>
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

    /// <summary>What comes while the map is dragged: 25 blocks of tiles.</summary>
    public static Action ReadMapTiles()
    {
        Stage.Current = new();
        Stage.Current.Set(new Connection("subDomain =\nmainDomain =\npassPhrase = 0123456789abcdef"));
        var tiles = string.Join(',',
            Enumerable
                .Range(0, 625)
                .Select(i =>
                    $$"""{"xCoord":"{{i}}","yCoord":"7","tileType":{{i % 60}},"tileLevel":"{{i % 10}}","tileUserId":"{{i * 31}}","tileCityId":0,"tileAllianceId":null,"tileId":{{i * 7}}}"""));
        var reply = VeskNet.rc4Code("0123456789abcdef", System.Text.Encoding.ASCII.GetBytes(DESHelper.DESEnCode_AES($$"""{"ok":true,"data":[{{tiles}}]}""")));
        // Latin-1 turns each character up to 255 into the byte of the same value, so the ciphered
        // text survives the step. RC4 with the same key undoes itself, which is why the action
        // calls rc4Code again before the AES step.
        var bytes = System.Text.Encoding.Latin1.GetBytes(reply);
        var parser = new JSONParse();
        return () => parser.Parse(DESHelper.DESDeCode_AES(VeskNet.rc4Code("0123456789abcdef", bytes), ""));
    }

    private static Action Receive(byte[] stream, int piece)
    {
        // The buffer lives on through all rounds. That works because each stream ends with a whole
        // frame and leaves no remainder for the next round.
        var frames = new FrameBuffer();
        return () =>
        {
            for (var at = 0; at < stream.Length;)
            {
                var free = frames.Free;
                // The smallest of piece, free room and remainder. With room enough, the long frame
                // of 1,048,580 bytes goes in as 128 pieces of 8192 and one of 4.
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
        // The length in front does not count its own four bytes: Frame(100) gives 104 bytes.
        var frame = new byte[4 + length];
        BinaryPrimitives.WriteInt32BigEndian(frame, length);
        return frame;
    }
}
