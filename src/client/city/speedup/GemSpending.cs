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
        // The dialog may have to wait for its turn, so the action goes with it.
        MenuMgr.Instance.PushMenu("SpeedUpDialog", new Hashtable { ["price"] = price, ["action"] = spend }, "trans_zoomComp");
    }
}
