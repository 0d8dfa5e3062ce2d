using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tells the player once, until the game begins anew, that there is no room for downloads.</summary>
internal sealed class DiskFull
{
    private bool told;

    public static void Tell()
    {
        var state = Stage.Current.One<DiskFull>();
        if (state.told) return;
        state.told = true;
        ErrorMgr.Instance.PushError("", Datas.getArString("Common.DiskFull"), false, Datas.getArString("FTE.Restart"), GameMain.Instance.restartGame);
    }
}
