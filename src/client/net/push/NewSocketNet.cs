using System.Net;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The line on which the server speaks without being asked. It signs up, keeps the line alive, opens it again whenever it breaks,
/// and hands each packet to its handler. The player sees nothing of all that.
/// </summary>
public sealed partial class NewSocketNet
{
    private volatile bool isEnable;
    private string ipAddress = "";
    private int port;
    private float heartBentInterval = 30, reconnectInterval = 10;
    private int heartBeatCount = 3;
    private int serverId, userId, allianceId;
    private string playerName = "", token = "";
    private NewNetworkNode? networkNode;
    private double waitConnectTime;
    private bool waitConnectFlag;

    // Written by the node's threads too.
    private volatile bool active, signUpFlag, reconnectFlag, reconnectSuccess;
    private volatile float heartBeatElapse;
    private volatile int missHeartBeatCount;

    public static NewSocketNet Instance => Stage.Current.One<NewSocketNet>();

    public NewSocketNet() => RegisterAllHandlers();

    public bool GetEnable() => isEnable;
    public bool IsSocketConnected() => networkNode is { Connected: true };

    /// <summary>Off, nothing is sent and what comes is dropped.</summary>
    public void SetEnable(bool enable)
    {
        isEnable = enable;
        if (!enable) Close();
    }

    /// <summary>The address is a number such as 127.0.0.1, never a name.</summary>
    public void SetNewSocketIpAndPort(string address, int port) => (ipAddress, this.port) = (address, port);

    /// <summary>Times in seconds. A broken line is opened again without end, whatever number of attempts the server tells.</summary>
    public void SetOtherData(float heartBeatInterval, int heartBeatCount, float reconnectInterval, int reconnectCount) =>
        (heartBentInterval, this.heartBeatCount, this.reconnectInterval) = (heartBeatInterval, heartBeatCount, reconnectInterval);

    /// <summary>Sets the player who signs up on the line, from the next time on.</summary>
    public void SetSignUpInformation(int serverId, int userId, string playerName, int allianceId) =>
        (this.serverId, this.userId, this.playerName, this.allianceId) = (serverId, userId, playerName, allianceId);

    /// <summary>What proves who signs up, from the next time on; "" with a server that gives none.</summary>
    public void SetToken(string token) => this.token = token;

    /// <summary>Connects. A bad address is logged; the game goes on without the line.</summary>
    public void Creat()
    {
        networkNode ??= new();
        networkNode.SetNodeEnable(isEnable);
        Detach(networkNode);
        networkNode.OnNetworkNodeConnected += OnNetworkNodeConnected;
        networkNode.OnNetworkNodeReceivePacket += OnNetworkNodeReceivePacket;
        networkNode.OnNetworkNodeError += OnNetworkNodeError;
        waitConnectFlag = false;
        if (IPAddress.TryParse(ipAddress, out var address) && port is > 0 and <= ushort.MaxValue) networkNode.Connect(address, port, null);
        else _GlobalLog.LogWarning($"NewSocketNet Connect Error '{ipAddress}:{port} is no address.'.");
    }

    /// <summary>Closes the line and opens it again after a while.</summary>
    public void Reconnect()
    {
        _GlobalLog.Log("NewSocketNet.Reconnnect");
        if (networkNode == null) return;
        Close();
        waitConnectFlag = true;
        waitConnectTime = Stage.Current.Clock.Real + reconnectInterval;
    }

    public void Close()
    {
        if (networkNode == null) return;
        Detach(networkNode);
        networkNode.Close();
        packets.Clear();
    }

    /// <summary>Forgets everything for a restart of the game.</summary>
    public void Clear()
    {
        onConnecteds.Clear();
        SetEnable(false);
        networkNode = null;
    }

    /// <summary>Called once a frame.</summary>
    public void Update()
    {
        if (!isEnable) return;
        if (signUpFlag)
        {
            signUpFlag = false;
            SignUp();
        }
        else if (reconnectFlag)
        {
            reconnectFlag = false;
            Reconnect();
        }
        else if (waitConnectFlag)
        {
            if (Stage.Current.Clock.Real >= waitConnectTime)
            {
                (missHeartBeatCount, heartBeatElapse) = (0, 0);
                Creat();
            }
        }
        else NetTick();
        if (!reconnectSuccess || signUpFlag) return;
        reconnectSuccess = false;
        foreach (var connected in onConnecteds.ToArray()) Run(connected);
    }

    private void NetTick()
    {
        if (active) Beat();
        // Handlers may close the line, which empties the queue.
        for (var i = 0; i < MostAFrame && packets.TryDequeue(out var packet); i++) Handle(packet.Opcode, packet.Bytes);
    }

    // PERF: apart, for its closure would be made in every frame without news too.
    private void Handle(int opcode, byte[] bytes) => Run(() => Dispatch(opcode, bytes));

    private void Beat()
    {
        heartBeatElapse += Stage.Current.Clock.Delta;
        if (heartBeatElapse < heartBentInterval) return;
        heartBeatElapse = 0;
        if (missHeartBeatCount >= 1 && missHeartBeatCount >= heartBeatCount) reconnectFlag = true;
        SendHeartBeat();
        missHeartBeatCount++;
    }

    /// <summary>One packet that fails must not cost the rest of the frame.</summary>
    private static void Run(Action work)
    {
        try
        {
            work();
        }
        catch (Exception e)
        {
            _GlobalLog.LogWarning(e.ToString());
        }
    }

    private void Detach(NewNetworkNode node)
    {
        node.OnNetworkNodeConnected -= OnNetworkNodeConnected;
        node.OnNetworkNodeReceivePacket -= OnNetworkNodeReceivePacket;
        node.OnNetworkNodeError -= OnNetworkNodeError;
    }
}
