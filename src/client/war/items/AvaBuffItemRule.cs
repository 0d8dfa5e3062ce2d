namespace Highmarch.Client;

/// <summary>Boosts for the battle. One that lasts to its end already can't be used again.</summary>
public sealed class AvaBuffItemRule : AvaUseItemRule
{
    public override int[] GetIdoneousItemTypes() => WarItems.WithTwins(WarItems.Boosts);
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
