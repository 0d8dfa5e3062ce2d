namespace Highmarch.Client;

/// <summary>A badge that counts what is new; it shows only when there is something.</summary>
public class NotifyBug : Label
{
    private int notifyCnt;

    public void SetCnt(int n)
    {
        notifyCnt = n;
        txt = _Global.ToString(n);
    }

    public int GetCnt() => notifyCnt;

    public override void Draw()
    {
        if (notifyCnt > 0) base.Draw();
    }
}
