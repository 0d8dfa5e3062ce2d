/*
 * Connects a NewNetworkNode to a listener on this machine, sends one good heartbeat and then
 * something broken, and expects the node to deliver the first, report ReceiveError for the second
 * and no longer be connected.
 */
using System.Net;
using System.Net.Sockets;

namespace Highmarch.Client.Tests;

public sealed class NewNetworkNodeTests : IDisposable
{
    private readonly TestStage stage = new();
    /// <summary>
    /// Port 0 lets the system choose a free one, which the test reads from LocalEndpoint.
    /// </summary>
    private readonly TcpListener server = new(IPAddress.Loopback, 0);

    public NewNetworkNodeTests() => server.Start();

    public void Dispose()
    {
        server.Dispose();
        stage.Dispose();
    }

    /// <summary>Nothing that follows can be trusted then, so the owner hears of it and connects anew.</summary>
    [Theory]
    [InlineData(new byte[] { 0, 0, 0, 2, 0x08, 0xC2 }, "Packet bytes: 8 194")]      // a number cut short
    [InlineData(new byte[] { 0xFF, 0, 0, 0 }, null)]                                // a length that can't be
    [InlineData(new byte[0], null)]                                                 // the other side has hung up
    public async Task ALineThatTalksNonsenseIsReported(byte[] said, string? logged)
    {
        // A heartbeat adds 1 and anything else 100, so a total of 1 proves that exactly one
        // heartbeat and nothing else came through.
        var (packets, failure) = (0, new TaskCompletionSource<NetworkErrorCode>(TaskCreationOptions.RunContinuationsAsynchronously));
        var node = new NewNetworkNode();
        node.SetNodeEnable(true);
        node.OnNetworkNodeReceivePacket += (_, opcode, _) => packets += opcode == 8002 ? 1 : 100;
        node.OnNetworkNodeError += (_, code, _) => failure.TrySetResult(code);
        node.Connect(IPAddress.Loopback, ((IPEndPoint)server.LocalEndpoint).Port, null);
        using (var line = await server.AcceptTcpClientAsync())
        {
            await line.GetStream().WriteAsync((byte[])[.. FrameBuffer.Pack(new PBHeartBeat()), .. said]);
            // Nonsense has to be noticed while the line is still open. With nothing said, it is
            // the end of this block that hangs up, so waiting here would only time out.
            if (said.Length > 0) await failure.Task.WaitAsync(TimeSpan.FromSeconds(20));
        }
        Assert.Equal((NetworkErrorCode.ReceiveError, 1, false), (await failure.Task.WaitAsync(TimeSpan.FromSeconds(20)), packets, node.Connected));
        // 8 and 194 are 0x08 and 0xC2: the frame is complete, but the high bit of 0xC2 promises
        // another byte of the number.
        if (logged != null) Assert.Contains(stage.Log.Lines, line => line.Text.Contains(logged));
        node.Close();
    }
}
