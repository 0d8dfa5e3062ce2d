namespace Highmarch.Client;

/// <summary>An event has touched the player: the scouts are back.</summary>
public sealed class EventRespHandler : IPacketHandler
{
    public int Opcode => Rules.Opcode.EventReply;

    public void Handle(byte[] bytes)
    {
        NewSocketNet.GetPacket<egs_event_resp.eventresp>(bytes);
        Scout.Instance.closeScoutProgress();
    }
}
