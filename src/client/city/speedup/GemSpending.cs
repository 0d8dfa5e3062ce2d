using System.Collections;

namespace Highmarch.Client;

/// <summary>Asks before many gems are spent, unless the player doesn't want to be asked.</summary>
public static class GemSpending
{
    public static void Confirm(long price, Action spend)
    {
        if (price < GameMain.Instance.gemsMaxCost() || SpeedUp.GetSpeedUpIsOpenHint())
        {
            spend();
            return;
        }
        MenuMgr.Instance.PushMenu("SpeedUpDialog", new Hashtable { ["price"] = price }, "trans_zoomComp");
        MenuMgr.Instance.getMenuAndCall("SpeedUpDialog", dialog => (dialog as ISpeedUpDialog)?.setAction(spend));
    }
}
