namespace Highmarch.Client;

/// <summary>A chest on the road: one of the finds in it is the player's.</summary>
public sealed class MistExpeditionSceneMenuChestEvent : MistChoiceMenu
{
    public string langKey_menuTitle = "";

    private int eventPointId;

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        showIphoneXFrame = false;
        title?.txt = Datas.getArString(langKey_menuTitle);
        eventPointId = Expedition.GetExpeditionCurrentEventPointIdBySlotId(_Global.GetString(param));
        OffersNothing = false;
        Offer([]);
        Expedition.GetChestItemCacheData(eventPointId, offers =>
        {
            OffersNothing = Expedition.IsChestEmpty;
            Offer(Known(offers));
        });
    }

    /// <summary>Leaves out offers that the tables don't know: nobody chooses what he can't read.</summary>
    internal static IEnumerable<HashObject> Known(IEnumerable<HashObject> offers) => offers.Where(offer =>
    {
        var isKnown = MistFindView.Row(_Global.GetString(offer["itemid"])) != null;
        if (!isKnown) _GlobalLog.LogWarning($"The table has no find {_Global.GetString(offer["itemid"])}.");
        return isKnown;
    });

    public override void OnConfirmBtnClick() => VeskNet.reqMistExpeditionEventReceiveReward(false, eventPointId, GetCurrentSelectedID(), _ =>
    {
        Expedition.ClearChestItemCacheData();
        Expedition.MoveOn(menuName);
    }, null);
}

/// <summary>A find in the chest.</summary>
public sealed class MistExpeditionSceneMenuChestEventItem : MistChoiceItem;
