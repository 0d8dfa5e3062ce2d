using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Highmarch.Client;

/// <summary>
/// One connection to the push server at a time: sends frames, and cuts what comes into packets. Its events are raised on worker
/// threads; those of a connection come one after the other.
/// </summary>
public sealed class NewNetworkNode
{
    private sealed record Line(Socket Socket, CancellationTokenSource End, Channel<(byte[] Frame, object? UserData)> Waiting);

    private volatile Line? line;
    private volatile bool isEnable, isConnected;

    public event Action<NewNetworkNode, object?>? OnNetworkNodeConnected, OnNetworkNodeSendPacket;
    public event Action<NewNetworkNode, int, byte[]>? OnNetworkNodeReceivePacket;
    public event Action<NewNetworkNode, NetworkErrorCode, string>? OnNetworkNodeError;

    public bool Connected => isConnected;
    public int ReceiveBufferSize { get; set; } = 8192;
    public int SendBufferSize { get; set; } = 8192;

    /// <summary>Off, it begins nothing, and what still comes is dropped.</summary>
    public void SetNodeEnable(bool enable) => isEnable = enable;

    /// <summary>Gives up an earlier connection and opens a new one in the background.</summary>
    public void Connect(IPAddress address, int port, object? userData)
    {
        if (!isEnable) return;
        Close();
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp)
        {
            ReceiveBufferSize = ReceiveBufferSize, SendBufferSize = SendBufferSize, NoDelay = true,
        };
        var now = new Line(socket, new(), Channel.CreateUnbounded<(byte[], object?)>(new() { SingleReader = true }));
        line = now;
        _ = Task.Run(() => Guard(now, NetworkErrorCode.ConnectError, async () =>
        {
            await socket.ConnectAsync(address, port, now.End.Token).ConfigureAwait(false);
            if (line != now) return;
            isConnected = true;
            OnNetworkNodeConnected?.Invoke(this, userData);
            _ = Guard(now, NetworkErrorCode.SendError, () => SendAll(now));
            await Guard(now, NetworkErrorCode.ReceiveError, () => ReceiveAll(now)).ConfigureAwait(false);
        }));
    }

    /// <summary>Sends a whole frame after those that wait already; without a connection it is dropped.</summary>
    public void Send(byte[] bytes, object? userData)
    {
        if (isConnected && isEnable) line?.Waiting.Writer.TryWrite((bytes, userData));
    }

    public void Close()
    {
        isConnected = false;
        if (line is not { } old) return;
        line = null;
        old.End.Cancel();
        old.Socket.Dispose();
    }

    private async Task SendAll(Line now)
    {
        await foreach (var (frame, userData) in now.Waiting.Reader.ReadAllAsync(now.End.Token).ConfigureAwait(false))
        {
            for (var sent = 0; sent < frame.Length;)
                sent += await now.Socket.SendAsync(frame.AsMemory(sent), now.End.Token).ConfigureAwait(false);
            if (isEnable) OnNetworkNodeSendPacket?.Invoke(this, userData);
        }
    }

    private async Task ReceiveAll(Line now)
    {
        var frames = new FrameBuffer();
        while (isEnable)
        {
            var read = await now.Socket.ReceiveAsync(frames.Free, now.End.Token).ConfigureAwait(false);
            if (!isEnable || line != now) return;
            if (read <= 0) throw new IOException("Receive bytes size must bigger than 0.");
            frames.Add(read);
            while (frames.TryTake(out var payload))
            {
                var packet = NewSocketNet.GetPacket<PBPacket>(payload);
                OnNetworkNodeReceivePacket?.Invoke(this, packet.Opcode, packet.Data ?? []);
            }
        }
    }

    /// <summary>Reports a failure of the present connection. That of one that was given up is no news.</summary>
    private async Task Guard(Line now, NetworkErrorCode code, Func<Task> work)
    {
        try
        {
            await work().ConfigureAwait(false);
        }
        catch (Exception e)
        {
            if (line != now || !isEnable) return;
            isConnected = false;
            try
            {
                OnNetworkNodeError?.Invoke(this, code, e.Message);
            }
            catch (Exception worse)
            {
                _GlobalLog.LogWarning(worse.ToString());    // nothing stands above this thread
            }
        }
    }
}
