using System.Text;

namespace Highmarch.Rules;

/// <summary>What the bytes on the push socket are. Both sides say most of them.</summary>
public static class Opcode
{
    public const int SignUp = 8001, HeartBeat = 8002, Error = 8004, EventReply = 8006, Battle = 8008, Marches = 8100, Map = 9000;
}

/// <summary>What the client can say on the push socket.</summary>
public interface IPacket
{
    /// <summary>Tells the other side what the bytes are.</summary>
    int Opcode { get; }
    byte[] ToBytes();
}

/// <summary>Takes what the server says under one opcode; on the main thread.</summary>
public interface IPacketHandler
{
    int Opcode { get; }
    void Handle(byte[] bytes);
}

public static partial class egs_packet
{
#pragma warning disable CS8981 // the server's own name
    public sealed partial class signup : IPacket { public int Opcode => Rules.Opcode.SignUp; }
#pragma warning restore CS8981
}

public sealed partial class PBHeartBeat : IPacket { public int Opcode => Rules.Opcode.HeartBeat; }

public sealed partial class battleInfo : IPacket { public int Opcode => Rules.Opcode.Battle; }

/// <summary>Packets that are no messages but a plain text.</summary>
public abstract class TextPacket(string data) : IPacket
{
    public abstract int Opcode { get; }
    public byte[] ToBytes() => Encoding.UTF8.GetBytes(data);
}

/// <summary>Asks for the marches around a tile: "400_401".</summary>
public sealed class PBMarchList(string data) : TextPacket(data) { public override int Opcode => Rules.Opcode.Marches; }

/// <summary>Asks for tiles. Servers know it, and answer nothing that the client hears.</summary>
public sealed class PBMap(string data) : TextPacket(data) { public override int Opcode => Rules.Opcode.Map; }
