namespace Highmarch.Client;

/// <summary>The server refuses the line, tells the player something, or wants it opened anew.</summary>
public sealed class ErrorHandler : IPacketHandler
{
    public int Opcode => Rules.Opcode.Error;

    public void Handle(byte[] bytes)
    {
        var error = NewSocketNet.GetPacket<egs_nerror.nerror>(bytes);
        if (error.code is 100008 or 100010) NewSocketNet.Instance.Close();
        if (error.popup > 0) ErrorMgr.Instance.PushError("", Datas.getArString($"Error.err_{error.code}"), true, Datas.getArString("Common.OK_Button"), null);
        if (error.restart > 0) NewSocketNet.Instance.Reconnect();
    }
}
