/*
 * Fills the shared march page with the player's own marches of the war and offers a button to send
 * another. A click on a row comes in through handleItemAction and goes on to the owner through
 * OnPushMarchDetail.
 */
namespace Highmarch.Client;

/// <summary>The player's marches on the field, and the way to a new one.</summary>
public sealed class OutpostTroopsMovement : OutpostMarchPage
{
    public Action<AvaBaseMarch>? OnPushMarchDetail;

    public override void Init()
    {
        base.Init();
        (btnMarch.txt, btnMarch.OnClick) = (Datas.getArString("OpenRallyPoint.MarchTroops"), OnMarchButtonClick);
    }

    public override void SetUIData(object? data)
    {
        base.SetUIData(data);
        lbDesc.txt = Datas.getArString("AVA.outpost_troopsmovement_marchdesc");
        lbNoMarchesDesc.txt = Datas.getArString("AVA.Outpost_deploytroops_nonetroopsmovementdesc");
        UpdateData();
    }

    /// <summary>
    /// Reads list and army numbers afresh at each call, so a caller only has to say that something
    /// has changed.
    /// </summary>
    public void UpdateData() => Show(GameMain.Ava.March.GetMyMarchList(), GameMain.Ava.March.Armies, GameMain.Ava.March.MostArmies, canSend: true);

    private static void OnMarchButtonClick()
    {
        // The march screen is asked for only if CheckCombat agrees; IsAtWar marks the march as one
        // of the war.
        if (GameMain.Ava.Event.CheckCombat()) GameMain.Instance.SetMarchData(new() { IsAtWar = true });
    }

    public override void handleItemAction(string action, object? param)
    {
        if (action == OutpostTroopsMovementListItem.Chosen && param is AvaBaseMarch march) OnPushMarchDetail?.Invoke(march);
    }
}
