using System.Buffers.Binary;
using System.Net.Sockets;

namespace Highmarch.Realm;

/// <summary>One client's open push connection: frames of a four-byte length and a packet.</summary>
public sealed class PushLine(TcpClient socket) : IDisposable
{
    private const int LongestFrame = 64 * 1024;
    private readonly Lock gate = new();
    private readonly HashSet<(int Stream, int Id)> follows = [];
    private bool closed;

    /// <summary>Who signed up on this line; 0 before that.</summary>
    public int PlayerId { get; private set; }
    public int AllianceId { get; private set; }
    internal Stream Stream { get; } = socket.GetStream();

    /// <summary>Whether this client asked to be told of the stream: an alliance's boss, a tile of the war.</summary>
    public bool Follows(int stream, int id) { lock (gate) return follows.Contains((stream, id)); }

    /// <summary>Sends at once; on a line that has gone it does nothing.</summary>
    public void Send(int opcode, byte[] data)
    {
        // The data field is written even when it is empty: the other side requires it.
        var packet = new WireMessage().Add(1, opcode).Add(2, data).ToArray();
        var frame = new byte[packet.Length + 4];
        BinaryPrimitives.WriteInt32BigEndian(frame, packet.Length);
        packet.CopyTo(frame, 4);
        lock (gate)
        {
            if (closed) return;
            try { Stream.Write(frame); }
            catch (IOException) { Close(); }
        }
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

    internal void SignUp(int player, int alliance) => (PlayerId, AllianceId) = (player, alliance);

    internal void Follow(int stream, int id, bool on)
    {
        lock (gate)
            if (on) follows.Add((stream, id)); else follows.Remove((stream, id));
    }

    public void Dispose() { lock (gate) Close(); }

    private void Close()
    {
        closed = true;
        socket.Dispose();
    }
}
