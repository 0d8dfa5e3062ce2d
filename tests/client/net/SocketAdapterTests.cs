/*
 * Runs SocketAdapter against a real listener on this machine. Connect opens the line and sends a
 * subscription with the given data; notices that come back are cut into JSON objects, and those
 * with a registered handler wait in HandlersQueue, from which Next takes them here. Update reopens
 * a broken line, and Clear closes it and forgets the handlers.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Highmarch.Client.Tests;

public sealed class SocketAdapterTests : IDisposable
{
    private readonly TestStage stage = new();
    /// <summary>
    /// Port 0 lets the system pick a free one, which the tests read from LocalEndpoint after Start.
    /// </summary>
    private readonly TcpListener server = new(IPAddress.Loopback, 0);

    public SocketAdapterTests() => server.Start();

    public void Dispose()
    {
        server.Dispose();
        stage.Dispose();
    }

    private static string Next()
    {
        // Notices arrive on another thread, so this looks again every 5 ms, for about 20 seconds
        // at most.
        for (var i = 0; i < 4000; i++, Thread.Sleep(5))
            if (SocketAdapter.HandlersQueue.TryDequeue(out var waiting)) return $"{waiting.Operation} {waiting.Param?["n"]?.Value}";
        return "nothing";
    }

    [Fact]
    public void NoticesArriveHoweverTheyAreCut()
    {
        SocketAdapter.RegisterHandler(new("job_completed", _ => { }));
        SocketAdapter.RegisterHandler(new("job_completed", _ => Assert.Fail("The first one stays.")));
        SocketAdapter.Connect("no address", 1, "");
        Assert.False(SocketAdapter.Ready());
        SocketAdapter.Connect("127.0.0.1", ((IPEndPoint)server.LocalEndpoint).Port, """{"player_id": "7_1234"}""");
        using (var line = server.AcceptTcpClient())
        {
            // 52 is the exact length of the subscription below; ReadExactly would wait for any
            // byte too many.
            var text = new byte[52];
            line.GetStream().ReadExactly(text);
            Assert.Equal("""{"type":"subscribe", "data":{"player_id": "7_1234"}}""", Encoding.UTF8.GetString(text));
            Assert.True(SocketAdapter.Ready());

            void Say(string notice) => line.GetStream().Write(Encoding.UTF8.GetBytes(notice));
            // Two notices in one write, an object without a type whose string holds braces and an
            // escaped quote, and a notice cut in the middle of its type.
            Say("""{"type":"other"}{"type":"job_completed","n":1}{"n":"}\"{"} {"type":"job_""");
            Thread.Sleep(30);
            Say("""completed","n":2,"in":{"a":{}}}{bad}{"type":"job_completed","n":3}""");
            Assert.Equal(("job_completed 1", "job_completed 2", "job_completed 3"), (Next(), Next(), Next()));
        }
        for (var i = 0; i < 4000 && !server.Pending(); i++, Thread.Sleep(5)) SocketAdapter.Update(5);
        Assert.True(server.Pending());      // a broken line is opened again
    }

    /// <summary>Otherwise each restart of the game would leave one more listener at the server.</summary>
    [Fact]
    public void ARestartHangsUp()
    {
        SocketAdapter.RegisterHandler(new("job_completed", _ => { }));
        SocketAdapter.Connect("127.0.0.1", ((IPEndPoint)server.LocalEndpoint).Port, "{}");
        using var line = server.AcceptTcpClient();
        line.GetStream().ReadExactly(new byte["""{"type":"subscribe", "data":{}}""".Length]);
        SocketAdapter.Clear();
        // ReadByte gives -1 once the other side has closed the line.
        Assert.Equal(-1, line.GetStream().ReadByte());
        Assert.Null(SocketAdapter.FindCallback("job_completed"));
    }
}
