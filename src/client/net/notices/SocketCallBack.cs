namespace Highmarch.Client;

/// <summary>What to do on a notice of one type; with the notice, when one has come.</summary>
public sealed record SocketCallBack(string Operation, Action<HashObject?> Method, HashObject? Param = null)
{
    public void Do()
    {
        _GlobalLog.Log("socket notice:" + Operation);
        Method(Param);
    }
}
