using System.Diagnostics;
using System.Net.Sockets;
using static Highmarch.Realm.Tests.PushEar;

namespace Highmarch.Realm.Tests;

public sealed class PushTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task AClientSignsUpKeepsItsLineAliveAndIsToldWhatConcernsIt()
    {
        using var line = await Connect();
        // Two packets in one piece, then one in two pieces.
        var heartbeat = new byte[] { 0, 0, 0, 5, 0x08, 0xC2, 0x3E, 0x12, 0x00 };
        var signUp = Frame(8001, new WireMessage().Add(1, 1).Add(2, "Ruler").Add(3, 1).ToArray());
        await line.WriteAsync((byte[])[.. signUp, .. heartbeat]);
        Assert.Equal(8001, (await Next(line)).Opcode);
        Assert.Equal(8002, (await Next(line)).Opcode);
        await line.WriteAsync(heartbeat.AsMemory(0, 2));
        await Task.Delay(30);
        await line.WriteAsync(heartbeat.AsMemory(2));
        Assert.Equal(8002, (await Next(line)).Opcode);

        test.Realm.Push.Tell(2, PushStream.March, [1]);
        test.Realm.Push.Tell(1, PushStream.Map, [1, 2, 3]);
        var (opcode, data) = await Next(line);
        var news = WireMessage.Read(data);
        Assert.Equal((8008, 6, 3), (opcode, (int)news.Number(2), news.Bytes(8).Length));
    }

    /// <summary>Idle lines would take all that the realm can hold open; heartbeats alone are no reason to stay.</summary>
    [Fact]
    public async Task WhoDoesNotSignUpIsClosed()
    {
        test.Realm.Push.TimeToSignUp = TimeSpan.FromMilliseconds(300);
        using var own = await Connect();
        await own.WriteAsync(Frame(8001, new WireMessage().Add(1, 1).ToArray()));
        Assert.Equal(8001, (await Next(own)).Opcode);
        using var idle = await Connect();
        await idle.WriteAsync(Frame(8002, []));
        Assert.Equal(8002, (await Next(idle)).Opcode);
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(20));
        Assert.Equal(0, await idle.ReadAsync(new byte[1], patience.Token));
        await own.WriteAsync(Frame(8002, []));
        Assert.Equal(8002, (await Next(own)).Opcode);
    }

    /// <summary>Anybody can claim a number. What the map shows all may hear; a ruler's own news only he, also after a restart of the realm.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task OnlyARulersOwnClientHearsHisOwnNews(bool isHe)
    {
        var client = await test.Ruler();
        var token = isHe ? (await client.Ask("getSeed.php"))["seed"].Text("newSocket", "token") : "guessed";
        await client.Ask("signup.php");       // as a playing client does for its game service
        test.Restart();
        using var line = await Connect();
        await line.WriteAsync(Frame(8001, new WireMessage().Add(1, 1).Add(20, token).ToArray()));
        await Next(line);
        test.Realm.Do(turn =>
        {
            turn.Tell(1, PushStream.Rally, [1]);
            turn.TellOpenly(1, PushStream.Map, [2]);
        });
        Assert.Equal((int)(isHe ? PushStream.Rally : PushStream.Map), WireMessage.Read((await Next(line)).Data).Number(2));
    }

    [Fact]
    public async Task ItFollowsStreamsAndListsMarchesWhenAsked()
    {
        test.Realm.Push.MarchesAround = (_, x, y) => [[(byte)x, (byte)y]];
        using var line = await Connect();
        await line.WriteAsync(Frame(8001, new WireMessage().Add(1, 1).ToArray()));
        await line.WriteAsync(Frame(8008, new WireMessage().Add(1, 1).Add(2, 1).Add(4, 1).Add(5, 1).Add(6, 1).Add(7, 55).ToArray()));
        await line.WriteAsync(Frame(8100, "40_41"u8.ToArray()));
        await Next(line);
        var (opcode, data) = await Next(line);
        Assert.Equal((8100, 40), (opcode, (int)WireMessage.Read(data).Bytes(1)[0]));
        Assert.True(Assert.Single(test.Realm.Push.Lines).Follows(1, 55));
    }

    /// <summary>Else one client, who signs up four times in a second, keeps all others from what happens by itself.</summary>
    [Fact]
    public async Task TimePassesHoweverOftenSomebodySignsUp()
    {
        using var own = new TestRealm(options => options with { Beats = true });
        var beats = 0;
        own.Realm.Do(_ => own.Realm.Endpoints.AddBeat(_ => Interlocked.Increment(ref beats)));
        using var line = await PushEar.Connect(own);
        for (var watch = Stopwatch.StartNew(); Volatile.Read(ref beats) < 2 && watch.Elapsed.TotalSeconds < 20; await Task.Delay(50))
        {
            await line.WriteAsync(Frame(8001, new WireMessage().Add(1, 1).ToArray()));
            await Next(line);
        }
        Assert.InRange(beats, 2, int.MaxValue);     // the first may be the one with which the realm begins
    }

    /// <summary>It costs neither memory nor time to follow a million streams, or to talk nonsense.</summary>
    [Fact]
    public async Task WhoAsksForTooMuchGetsNoMore()
    {
        using var line = await Connect();
        await line.WriteAsync(Frame(8001, new WireMessage().Add(1, 1).ToArray()));
        await Next(line);
        for (var i = 0; i < 25; i++) await line.WriteAsync(Frame(4711, []));
        Assert.Equal(0, await line.ReadAsync(new byte[1]));
        Assert.Single(test.Log, told => told.Contains("unknown packet"));
    }

    /// <summary>Clients know the place from their start, and go on knocking there.</summary>
    [Fact]
    public void ARestartedRealmSpeaksAtTheSamePlace()
    {
        var place = test.Realm.SocketPort;
        test.Restart();
        Assert.Equal(place, test.Realm.SocketPort);
        TcpListener? other = null;
        test.Restart(() => (other = new(System.Net.IPAddress.Loopback, place)).Start());
        Assert.NotEqual(place, test.Realm.SocketPort);
        other!.Dispose();
    }

    [Fact]
    public async Task ItCanBeToldToDropEveryLine()
    {
        using var line = await Connect();
        await line.WriteAsync(Frame(8001, new WireMessage().Add(1, 1).ToArray()));
        await Next(line);
        test.Realm.Push.Drop();
        Assert.Equal(0, await line.ReadAsync(new byte[1]));
        using var again = await Connect();
        await again.WriteAsync(Frame(8002, []));
        Assert.Equal(8002, (await Next(again)).Opcode);
    }

    /// <summary>A client that takes nothing more loses its line, and nobody waits for it.</summary>
    [Fact]
    public async Task WhoStandsStillHoldsUpNobody()
    {
        using var still = await Connect();
        await still.WriteAsync(Frame(8001, new WireMessage().Add(1, 1).ToArray()));
        await Next(still);
        var news = new byte[32 * 1024];
        var longest = Enumerable.Range(0, 2000).Max(_ =>
        {
            var start = Stopwatch.GetTimestamp();
            test.Realm.Do(turn => turn.TellOpenly(1, PushStream.March, news));
            return Stopwatch.GetElapsedTime(start);
        });
        Assert.InRange(longest.TotalSeconds, 0, 4);     // the line is given up after five
        for (var watch = Stopwatch.StartNew(); test.Realm.Push.Lines.Count > 0 && watch.Elapsed.TotalSeconds < 60;) await Task.Delay(20);
        Assert.Empty(test.Realm.Push.Lines);
    }

    private Task<NetworkStream> Connect() => PushEar.Connect(test);
}
