using System.Collections.Concurrent;

namespace Highmarch.Client;

// What is said on the line, and who hears it.
public sealed partial class NewSocketNet
{
    private const int SignedUp = Opcode.SignUp, HeartBeat = Opcode.HeartBeat;
    private const int MostShown = 256;      // bytes of a bad packet in the log

    /// <summary>Packets that may wait, and that are handled in one frame; and those on one line that nobody knows. More is a flood.</summary>
    private const int MostWaiting = 4096, MostAFrame = 64, MostUnknown = 1000;

    private readonly ConcurrentDictionary<int, IPacketHandler> packetHandlers = [];
    private int unknown;
    private readonly ConcurrentQueue<(int Opcode, byte[] Bytes)> packets = new();
    private readonly List<Action> onConnecteds = [];

    /// <summary>Raised before each answer to a sign-up is handled.</summary>
    public event Action? OnNewNetworkNodeSignUp;

    /// <summary>Raised on the worker that has connected: who needs the main thread registers with <see cref="RegisterConnectedHandlers"/>.</summary>
    public event Action? OnNewNetworkNodeConnected;

    public void RegisterNetworkSignUpFunc(Action signedUp) => OnNewNetworkNodeSignUp += signedUp;

    /// <summary>Runs after each new connection, the first one too; once, however often it is registered.</summary>
    public void RegisterConnectedHandlers(Action connected)
    {
        if (!onConnecteds.Contains(connected)) onConnecteds.Add(connected);
    }

    public void UnregisterConnectedHandlers(Action connected) => onConnecteds.Remove(connected);

    public void RegisterHandler(IPacketHandler handler)
    {
        ArgumentNullException.ThrowIfNull(handler);
        if (!packetHandlers.TryAdd(handler.Opcode, handler)) throw new ArgumentException($"NewSocketNet Already exist opcode '{handler.Opcode}'.");
    }

    private void RegisterAllHandlers()
    {
        foreach (var handler in (IPacketHandler[])[
            new HeartBeatHandler(), new SignUpHandler(), new BattleInfoHandler(),
            new MarchListHandler(), new ErrorHandler(), new EventRespHandler()])
            RegisterHandler(handler);
    }

    /// <summary>Sends a packet. Without a connection it is dropped.</summary>
    public void Send(IPacket packet, object? userData = null)
    {
        if (!isEnable) return;
        if (networkNode == null) OnNetworkError(NetworkErrorCode.StatusError, "NewSocketNet You must create network node first.");
        else networkNode.Send(FrameBuffer.Pack(packet), userData);
    }

    public void SignUp() =>
        Send(new egs_packet.signup {
            realmid = serverId, playerid = userId, nick = playerName,
            anllianceid = allianceId, cver = BuildSetting.ClientVersion,
            token = token }, "Signup");

    public void SendHeartBeat() => Send(new PBHeartBeat(), "HeartBeat");

    /// <summary>Asks for the marches around the tile "x_y".</summary>
    public void SendGetMarchList(string center) => Send(new PBMarchList(center), "GetMarchList");

    /// <summary>Asks for tiles.</summary>
    public void SendGetMap(string tiles) => Send(new PBMap(tiles), "GetMap");

    /// <summary>Signs up again, for the news of another alliance.</summary>
    public void AllianceChanged(int allianceId)
    {
        if (!IsSocketConnected()) return;
        this.allianceId = allianceId;
        SignUp();
    }

    /// <summary>Reads a packet's message. One that is none is logged and fails.</summary>
    public static T GetPacket<T>(ReadOnlyMemory<byte> bytes) where T : PBMessage, new()
    {
        try
        {
            return PBMessage.FromBytes<T>(bytes);
        }
        catch (Exception e)
        {
            _GlobalLog.LogError($"Packet bytes:{string.Concat(bytes[..Math.Min(bytes.Length, MostShown)].ToArray().Select(part => " " + part))}\n{e.Message}");
            throw;
        }
    }

    private void Dispatch(int opcode, byte[] bytes)
    {
        if (opcode == SignedUp) OnNewNetworkNodeSignUp?.Invoke();
        packetHandlers[opcode].Handle(bytes);
    }

    private void OnNetworkNodeConnected(NewNetworkNode node, object? userData)
    {
        (missHeartBeatCount, heartBeatElapse) = (0, 0);
        unknown = 0;
        signUpFlag = active = true;
        reconnectSuccess = true;    // last: whoever waits for it comes after the sign-up
        OnNewNetworkNodeConnected?.Invoke();
    }

    private void OnNetworkNodeReceivePacket(NewNetworkNode node, int opcode, byte[] bytes)
    {
        if (!isEnable) return;
        if (!packetHandlers.ContainsKey(opcode))
        {
            if (unknown++ == 0) _GlobalLog.LogWarning($"NewSocketNet Can not found socket handler with opcode '{opcode}'.");
            if (unknown > MostUnknown) throw new InvalidDataException("The server talks of nothing that is known here.");
            return;
        }
        if (opcode == HeartBeat) (missHeartBeatCount, heartBeatElapse) = (0, 0);
        if (packets.Count >= MostWaiting) throw new InvalidDataException("The server talks faster than the game can listen.");
        packets.Enqueue((opcode, bytes));
    }

    private void OnNetworkNodeError(NewNetworkNode node, NetworkErrorCode code, string message) => OnNetworkError(code, message);

    private void OnNetworkError(NetworkErrorCode code, string message)
    {
        if (!isEnable) return;
        _GlobalLog.LogWarning($"NewSocketNet Network Error! Error Code: {code}, Error Message: {message}");
        reconnectFlag = true;
    }
}
