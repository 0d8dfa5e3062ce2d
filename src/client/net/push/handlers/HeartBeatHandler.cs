namespace Highmarch.Client;

/// <summary>The answer to a heartbeat: that it came is all.</summary>
public sealed class HeartBeatHandler : IPacketHandler
{
    public int Opcode => Rules.Opcode.HeartBeat;
    public void Handle(byte[] bytes) { }
}
