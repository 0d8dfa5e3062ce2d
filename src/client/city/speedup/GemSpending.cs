namespace Highmarch.Client;

/// <summary>Asks before many gems are spent, unless the player doesn't want to be asked.</summary>
public static class GemSpending
{
    /// <summary>What the dialog asks, and what is done when the player agrees.</summary>
    public sealed record Question(long Price, Action Spend);

    public static void Confirm(long price, Action spend)
    {
        if (price > 0 && !Payment.IsMeant) return;
        if (price < GameMain.Instance.gemsMaxCost() || SpeedUp.GetSpeedUpIsOpenHint())
        {
            spend();
            return;
        }
        // The dialog may have to wait for its turn, so the action goes with it.
        MenuMgr.Instance.PushMenu("SpeedUpDialog", new Question(price, spend), "trans_zoomComp");
    }
}
