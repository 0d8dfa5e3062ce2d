namespace Highmarch.Client;

/// <summary>Boosts for the battle. One that lasts to its end already can't be used again.</summary>
public sealed class AvaBuffItemRule : AvaUseItemRule
{
    public override int[] GetIdoneousItemTypes() => [6806, 6807, 6808, 6809, 6810, 6811, 6906, 6907, 6908, 6909, 6910, 6911];
    public override bool ShowUse(AvaItem item) => true;
    public override bool CanUse(AvaItem item) => IsCombat
        && GameMain.PlayerBuffs.AvaSelfRunningBuffs.GetRunningBuffEndTimeBy(item.BuffId, BuffSource.Item) < GameMain.Ava.Event.GetCombatEndTime();

    public override void Use(AvaItem item, params object[] args) =>
        WarRequests.Post<PBMsgReqAVAItemUse>("avaBuffItemUse.php", new PBMsgReqAVAItemUse { itemId = item.Type }, used =>
    {
        if (used == null) return;
        MyItems.Instance.subtractItem(used.itemId, 1);
        if (GameMain.Ava.Inventory.GetItem(used.itemId) is not { } told) throw new InvalidOperationException("Ava item is null.");
        GameMain.PlayerBuffs.AddTimeToRunningBuff(told.BuffId, BuffSource.Item, told.Duration);
        Used(used.itemId);
    }, once: BusyWith(item.Type));

    /// <summary>The name of the request that uses one.</summary>
    public static string BusyWith(int item) => "boost " + _Global.GetString(item);
}
