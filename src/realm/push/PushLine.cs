using System.Buffers.Binary;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Highmarch.Realm;

/// <summary>One client's open push connection: frames of a four-byte length and a packet.</summary>
public sealed class PushLine : IDisposable
{
    private const int LongestFrame = 64 * 1024, MostWaiting = 1000, MostFollowed = 200;
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    private readonly TcpClient socket;
    private readonly Lock gate = new();
    private readonly HashSet<(int Stream, int Id)> follows = [];
    private readonly Channel<byte[]> waiting = Channel.CreateBounded<byte[]>(new BoundedChannelOptions(MostWaiting) { SingleReader = true });

    public PushLine(TcpClient socket)
    {
        this.socket = socket;
        Stream = socket.GetStream();
        _ = Write();
    }

    /// <summary>All at once: between two of them, somebody's private news would go to whoever was here before.</summary>
    private sealed record Signed(int Player, int Alliance, bool IsProven);
    private volatile Signed signed = new(0, 0, false);

    /// <summary>Who signed up on this line; 0 before that.</summary>
    public int PlayerId => signed.Player;
    public int AllianceId => signed.Alliance;

    /// <summary>He has shown the token that his ruler got when he signed up for the game. Anybody else may claim his number.</summary>
    public bool IsProven => signed.IsProven;

    /// <summary>Whether this player's news go here; private ones only where it is proven to be him.</summary>
    internal bool Hears(int player, bool isPrivate) => signed is var who && who.Player == player && (who.IsProven || !isPrivate);

    /// <summary>The tile around which this client last asked for marches; 0, 0 before that.</summary>
    public (int X, int Y) Watches { get; internal set; }

    /// <summary>Packets that nobody understood.</summary>
    internal int Unknown { get; set; }

    internal NetworkStream Stream { get; }

    /// <summary>Whether this client asked to be told of the stream: an alliance's boss, a tile of the war.</summary>
    public bool Follows(int stream, int id) { lock (gate) return follows.Contains((stream, id)); }

    /// <summary>Sends as soon as the client takes it, and never waits for that. A line that does not take what it is told is closed.</summary>
    public void Send(int opcode, byte[] data)
    {
        // The data field is written even when it is empty: the other side requires it.
        var packet = new WireMessage().Add(1, opcode).Add(2, data).ToArray();
        var frame = new byte[packet.Length + 4];
        BinaryPrimitives.WriteInt32BigEndian(frame, packet.Length);
        packet.CopyTo(frame, 4);
        if (!waiting.Writer.TryWrite(frame)) Dispose();
    }

    /// <summary>The next packet, or null when the client has gone or sends what is no frame.</summary>
    internal async Task<(int Opcode, byte[] Data)?> Next(CancellationToken cancel)
    {
        var head = new byte[4];
        if (await Stream.ReadAtLeastAsync(head, 4, false, cancel) < 4) return null;
        var length = BinaryPrimitives.ReadInt32BigEndian(head);
        if (length is < 0 or > LongestFrame) return null;
        var body = new byte[length];
        if (await Stream.ReadAtLeastAsync(body, length, false, cancel) < length) return null;
        var packet = WireMessage.Read(body);
        return ((int)packet.Number(1), packet.Bytes(2));
    }

    internal void SignUp(int player, int alliance, bool isProven) => signed = new(player, alliance, isProven);

    internal void Follow(int stream, int id, bool on)
    {
        lock (gate)
            if (!on) follows.Remove((stream, id));
            else if (follows.Count < MostFollowed) follows.Add((stream, id));
    }

    public void Dispose()
    {
        waiting.Writer.TryComplete();
        socket.Dispose();
    }

    private async Task Write()
    {
        try
        {
            await foreach (var frame in waiting.Reader.ReadAllAsync())
            {
                using var patience = new CancellationTokenSource(Patience);
                await Stream.WriteAsync(frame, patience.Token);
            }
        }
        catch (Exception gone) when (gone is IOException or ObjectDisposedException or OperationCanceledException) { }
        finally { Dispose(); }
    }
}
