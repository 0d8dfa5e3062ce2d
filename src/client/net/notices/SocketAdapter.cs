using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The second, simpler line of test worlds: the server writes a JSON object for each thing that has happened to the player.</summary>
public static class SocketAdapter
{
    private const int size = 8192;
    private const float PollInterval = 5;

    private static AdapterState State => Stage.Current.One<AdapterState>();

    /// <summary>What waits for the main thread, which does it in this order.</summary>
    public static ConcurrentQueue<SocketCallBack> HandlersQueue => State.Queue;

    /// <summary>Opens the line in the background and tells the server who listens. Anything but a number such as 127.0.0.1 opens nothing.</summary>
    public static void Connect(string? hostAddress, int hostPort, string curPlayer)
    {
        if (!IPAddress.TryParse(hostAddress, out var address)) return;
        var state = State;
        state.Close();
        (state.Address, state.Port, state.Player) = (address, hostPort, curPlayer);
        var client = state.Client = new TcpClient(address.AddressFamily);
        state.Listening = Task.Run(() => Listen(state, client, address, hostPort, curPlayer));
    }

    /// <summary>Hangs up and forgets all callbacks: the next run of the game has its own.</summary>
    public static void Clear()
    {
        State.Close();
        Stage.Current.Set<AdapterState>(null);
    }

    /// <summary>The first callback of an operation stays.</summary>
    public static void RegisterHandler(SocketCallBack callback) => State.Handlers.TryAdd(callback.Operation, callback);

    public static void RemoveHandler(string operation) => State.Handlers.TryRemove(operation, out _);

    public static SocketCallBack? FindCallback(string operation) => State.Handlers.GetValueOrDefault(operation);

    /// <summary>Every frame: opens a broken line again, within a few seconds.</summary>
    public static void Update(float elapsed)
    {
        var state = State;
        if (state.Client == null || (state.UntilCheck -= elapsed) > 0) return;
        state.UntilCheck = PollInterval;
        if (state is { Listening.IsCompleted: true, Address: { } address, Port: > 0 }) Connect(address.ToString(), state.Port, state.Player);
    }

    /// <summary>The server tells by itself what happens, so nobody needs to ask.</summary>
    public static bool Ready() => State.Client is { Connected: true } client && CanWrite(client);

    private static bool CanWrite(TcpClient client)
    {
        try
        {
            return client.Client.Poll(0, SelectMode.SelectWrite);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or NullReferenceException)
        {
            return false;   // closed by the other thread just now
        }
    }

    private static async Task Listen(AdapterState state, TcpClient client, IPAddress address, int port, string player)
    {
        try
        {
            await client.ConnectAsync(address, port).ConfigureAwait(false);
            var stream = client.GetStream();
            await stream.WriteAsync(Encoding.UTF8.GetBytes($$"""{"type":"subscribe", "data":{{player}}}""")).ConfigureAwait(false);
            var (notices, part) = (new NoticeBuffer(size), new byte[size]);
            for (int read; (read = await stream.ReadAsync(part).ConfigureAwait(false)) > 0;)
                foreach (var text in notices.Add(part.AsMemory(0, read))) Take(state, text);
        }
        catch (Exception e) when (e is SocketException or IOException or ObjectDisposedException)
        {
            if (state.Client == client) _GlobalLog.Log(e.Message);
        }
        finally
        {
            client.Dispose();
        }
    }

    private static void Take(AdapterState state, string text)
    {
        _GlobalLog.Log("reading:" + text);
        try
        {
            if (JSONParse.ParseStatic(text) is { } notice && state.Handlers.TryGetValue(_Global.GetString(notice["type"]), out var callback))
                state.Queue.Enqueue(callback with { Param = notice });
        }
        catch (JSONParseError e)
        {
            _GlobalLog.Log(e.Short);
        }
    }

    private sealed class AdapterState
    {
        public readonly ConcurrentDictionary<string, SocketCallBack> Handlers = [];
        public readonly ConcurrentQueue<SocketCallBack> Queue = [];
        public volatile TcpClient? Client;
        public Task? Listening;
        public IPAddress? Address;
        public int Port;
        public string Player = "";
        public float UntilCheck = PollInterval;

        public void Close()
        {
            var old = Client;
            Client = null;
            old?.Dispose();
        }
    }
}
