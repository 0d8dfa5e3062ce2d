/*
 * Listens on a raw TCP line to one push stream of a realm, as one ruler. Of connects, sends the
 * sign-up frame, then the 8008 frame that names the stream, and returns an ear once an 8002 frame
 * comes back. Hear then reads frames through Next until one belongs to the stream. Frame and Next
 * are two halves of one format, so they must change together.
 */
using System.Net.Sockets;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>A bare push line: one ruler who listens to one stream.</summary>
internal sealed class PushEar(NetworkStream line, PushStream stream) : IDisposable
{
    /// <summary>Signs up and follows, say, the dungeon of an alliance.</summary>
    public static async Task<PushEar> Of(TestRealm test, int ruler, PushStream stream, int id)
    {
        var line = await Connect(test);
        await line.WriteAsync(SignUp(test, ruler));
        await line.WriteAsync(Frame(8008, new WireMessage().Add(1, ruler).Add(2, (int)stream).Add(4, 1).Add(7, id).ToArray()));
        await line.WriteAsync(Frame(8002, []));
        // Frames that arrive before the 8002 are read and dropped, so Hear starts behind them.
        for (var heard = 0; heard != 8002;) heard = (await Next(line)).Opcode;
        return new(line, stream);
    }

    /// <summary>The next news of the stream.</summary>
    public async Task<T> Hear<T>() where T : PBMessage, new()
    {
        // News of other streams is dropped here, not kept for a later call.
        while (true)
            if (await Next(line) is (8008, var data) && WireMessage.Read(data) is var news && news.Number(2) == (int)stream) return PBMessage.FromBytes<T>(news.Bytes(8));
    }

    public void Dispose() => line.Dispose();

    public static async Task<NetworkStream> Connect(TestRealm test)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        await socket.ConnectAsync("127.0.0.1", test.Realm.SocketPort);
        return new NetworkStream(socket, ownsSocket: true) { ReadTimeout = 5000 };
    }

    /// <summary>With the token that the ruler got when he signed up.</summary>
    public static byte[] SignUp(TestRealm test, int ruler) =>
        Frame(8001, new WireMessage().Add(1, ruler).Add(20, test.Realm.Players.Find(ruler)?.PushToken ?? "").ToArray());

    public static byte[] Frame(int opcode, byte[] data)
    {
        var packet = new WireMessage().Add(1, opcode).Add(2, data).ToArray();
        // The last two bytes of the head hold the length, high byte first: 300 bytes give 0, 0, 1,
        // 44. A packet must stay under 65536 bytes.
        return [0, 0, (byte)(packet.Length >> 8), (byte)packet.Length, .. packet];
    }

    public static async Task<(int Opcode, byte[] Data)> Next(NetworkStream line)
    {
        var head = new byte[4];
        await line.ReadExactlyAsync(head);
        var body = new byte[(head[2] << 8) + head[3]];
        await line.ReadExactlyAsync(body);
        var packet = WireMessage.Read(body);
        return ((int)packet.Number(1), packet.Bytes(2));
    }
}
