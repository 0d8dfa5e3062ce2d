using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Highmarch.Realm;

/// <summary>The realm's own voice: a socket over which it tells clients what happened without being asked.</summary>
/// <remarks>A number alone proves nothing: without its token a line hears only what any client may know. No request is taken.</remarks>
public sealed class Push : IDisposable
{
    private const int SignUp = Opcode.SignUp, HeartBeat = Opcode.HeartBeat, Error = Opcode.Error, Battle = Opcode.Battle, Marches = Opcode.Marches;
    /// <summary>A line that is silent for longer than four heartbeats has gone; one that says more than a client ever does has to wait.</summary>
    private static readonly TimeSpan Silence = TimeSpan.FromSeconds(130), Pause = TimeSpan.FromSeconds(1);
    private const int MostInARow = 50, MostUnknown = 20;
    /// <summary>A question for marches counts as so many packets, for the realm looks at the land for it. So a line gets an answer to a few in a second.</summary>
    private const int WeightOfMarches = 10;

    /// <summary>Clients sign up at once. Who has not done it by then is closed, whatever else he says.</summary>
    internal TimeSpan TimeToSignUp { get; set; } = TimeSpan.FromSeconds(10);

    private readonly TcpListener listener;
    private readonly CancellationTokenSource end = new();
    private readonly List<PushLine> lines = [];
    private readonly Action<string> log;
    private readonly Func<int, string, bool> isOwn;

    /// <param name="isOwn">Whether this token is that player's.</param>
    internal Push(int port, Action<string> log, Func<int, string, bool> isOwn)
    {
        (this.log, this.isOwn) = (log, isOwn);
        listener = new TcpListener(IPAddress.Loopback, port);
        listener.Start();
        _ = Accept();
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    /// <summary>Answers a client that asks for the marches around a tile: its line, and the tile's x and y. Each result is one march.</summary>
    public Func<PushLine, int, int, IEnumerable<byte[]>>? MarchesAround { get; set; }

    /// <summary>Where those questions wait, beside all that clients ask over the other door.</summary>
    internal FairLine Waiting { get; set; } = new(1);

    /// <summary>Told of each sign-up on the socket, also of repeated ones.</summary>
    public event Action<PushLine>? SignedUp;

    /// <summary>The open lines of those that signed up.</summary>
    public IReadOnlyList<PushLine> Lines { get { lock (lines) return [.. lines.Where(line => line.PlayerId != 0)]; } }

    /// <summary>Whether anybody listens who says that he is this player.</summary>
    public bool Hears(int player) { lock (lines) return lines.Exists(line => line.PlayerId == player); }

    /// <param name="isPrivate">Only for lines that have proven to be his.</param>
    /// <param name="owned">What has changed of all that he owns.</param>
    public void Tell(int player, PushStream stream, byte[] message, bool isPrivate = false, string? owned = null) =>
        Tell(line => line.Hears(player, isPrivate), stream, message, owned);

    /// <summary>Tells everybody for whom the test holds.</summary>
    public void Tell(Func<PushLine, bool> who, PushStream stream, byte[] message, string? owned = null)
    {
        var news = new WireMessage().Add(2, (int)stream).Add(8, message);
        if (owned != null) news.Add(10, owned);
        var data = news.ToArray();
        foreach (var line in Lines)
            if (who(line)) line.Send(Battle, data);
    }

    /// <summary>Tells a player of another's march, in the form in which his map asks for them.</summary>
    public void TellMarch(int player, byte[] march) => Each(player, Marches, new WireMessage().Add(1, march));

    /// <summary>Tells a player of an error, with or without a dialog, and with or without a new connection after it.</summary>
    public void TellError(int player, int code, bool popup, bool restart) =>
        Each(player, Error, new WireMessage().Add(1, code).Add(2, popup ? 1 : 0).Add(3, restart ? 1 : 0));

    /// <summary>Closes every line, as a failing network would. Clients connect again by themselves.</summary>
    public void Drop()
    {
        PushLine[] all;
        lock (lines) all = [.. lines];
        foreach (var line in all) line.Dispose();
    }

    /// <summary>Closes the lines that hear a player's private news: who comes back must prove again that it is he.</summary>
    public void Drop(int player)
    {
        foreach (var line in Lines)
            if (line.Hears(player, isPrivate: true)) line.Dispose();
    }

    public void Dispose()
    {
        end.Cancel();
        listener.Dispose();
        Drop();
    }

    private void Each(int player, int opcode, WireMessage message)
    {
        foreach (var line in Lines)
            if (line.PlayerId == player) line.Send(opcode, message.ToArray());
    }

    private bool IsFull { get { lock (lines) return lines.Count >= HttpDoor.MostConnections; } }

    private async Task Accept()
    {
        while (!end.IsCancellationRequested)
        {
            try
            {
                var socket = await listener.AcceptTcpClientAsync(end.Token);
                if (IsFull)
                {
                    socket.Dispose();
                    continue;
                }
                socket.NoDelay = true;
                _ = Serve(new PushLine(socket));
            }
            catch (Exception gone) when (gone is OperationCanceledException or ObjectDisposedException) { return; }
            catch (SocketException failure)
            {
                log($"push: a client could not connect: {failure.Message}");
                await Task.Delay(Pause);        // with too many files open, the next one fails at once
            }
        }
    }

    private async Task Serve(PushLine line)
    {
        lock (lines) lines.Add(line);
        try
        {
            var opened = Environment.TickCount64;
            var (since, count) = (Environment.TickCount64, 0);
            while (await Next(line, opened) is var (opcode, data))
            {
                await Answer(line, opcode, data);
                if (line.Unknown > MostUnknown) break;
                if ((count += opcode == Marches ? WeightOfMarches : 1) < MostInARow) continue;
                if (Environment.TickCount64 - since < Pause.TotalMilliseconds) await Task.Delay(Pause, end.Token);
                (since, count) = (Environment.TickCount64, 0);
            }
        }
        catch (Exception gone) when (gone is IOException or ObjectDisposedException or OperationCanceledException) { }
        catch (Exception failure) { log($"push: player {line.PlayerId} was cut off: {failure.Message}"); }
        finally
        {
            lock (lines) lines.Remove(line);
            line.Dispose();
        }
    }

    private async Task<(int Opcode, byte[] Data)?> Next(PushLine line, long opened)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
        patience.CancelAfter(line.PlayerId != 0 ? Silence : TimeSpan.FromMilliseconds(Math.Max(0, TimeToSignUp.TotalMilliseconds - (Environment.TickCount64 - opened))));
        return await line.Next(patience.Token);
    }

    private async Task Answer(PushLine line, int opcode, byte[] data)
    {
        switch (opcode)
        {
            case SignUp:
                var told = WireMessage.Read(data);
                var player = (int)told.Number(1);
                line.SignUp(player, (int)told.Number(4), isOwn(player, told.Text(20)));
                line.Send(SignUp, []);
                SignedUp?.Invoke(line);
                break;
            case HeartBeat:
                line.Send(HeartBeat, []);
                break;
            case Battle:
                var wish = WireMessage.Read(data);
                line.Follow((int)wish.Number(2), (int)wish.Number(7), wish.Number(4) == 1);
                break;
            case Marches:
                var tile = Encoding.UTF8.GetString(data).Split('_');
                if (tile.Length != 2 || !int.TryParse(tile[0], out var x) || !int.TryParse(tile[1], out var y)) break;
                line.Watches = (x, y);
                var list = new WireMessage();
                // Whoever has not proven who he is may claim any number: all of them together are one who asks.
                var who = line.IsProven ? HttpDoor.NameInLine(line.PlayerId) : "listeners";
                foreach (var march in await Waiting.Answer(who, () => MarchesAround?.Invoke(line, x, y).ToList() ?? [])) list.Add(1, march);
                line.Send(Marches, list.ToArray());
                break;
            default:
                if (++line.Unknown == 1) log($"push: player {line.PlayerId} sent the unknown packet {opcode}");
                break;
        }
    }
}
