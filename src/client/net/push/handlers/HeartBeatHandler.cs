namespace Highmarch.Client;

/// <summary>The answer to a heartbeat: that it came is all.</summary>
public sealed class HeartBeatHandler : IPacketHandler
{
    public int Opcode => 8002;
    public void Handle(byte[] bytes) { }
}
