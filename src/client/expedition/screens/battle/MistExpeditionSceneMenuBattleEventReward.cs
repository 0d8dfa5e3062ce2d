using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>After a victory: one of the finds is the player's. Closed without a choice, it waits on the map.</summary>
public sealed class MistExpeditionSceneMenuBattleEventReward : MistChoiceMenu
{
    public string langKey_menuTitle = "";

    private int eventPointId;

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        title?.txt = Datas.getArString(langKey_menuTitle);
        SetData(param);
    }

    public void SetData(object? param)
    {
        eventPointId = _Global.INT32(param);
        var offers = MistExpeditionSceneMenuChestEvent
            .Known(Expedition.GetRewardDataListByEventPointId(eventPointId).Select(id => MistExpeditionManager.Record(("itemid", id))))
            .ToList();
        OffersNothing = offers.Count == 0 && Expedition.StateOf(MistSlot.Of(eventPointId)).win;
        Offer(offers);
    }

    public override void OnConfirmBtnClick()
    {
        var chosen = GetCurrentSelectedID();
        VeskNet.reqMistExpeditionEventReceiveReward(false, eventPointId, chosen, _ => Expedition.MoveOn(menuName, () => SpecialBuffCheck(chosen)), null);
    }

    /// <summary>Offers a find that improves others for use at once.</summary>
    private static void SpecialBuffCheck(string chosen)
    {
        if (Expedition.GetSelectedBuffById(chosen) is { } find && MistExpeditionManager.IsImproveBuffCheck(find))
            MenuMgr.Instance.PushMenu(MistExpeditionConst.SceneMenu_BuffLevelUp, find, "trans_zoomComp");
    }
}

/// <summary>A find that was won.</summary>
public sealed class MistExpeditionSceneMenuBattleEventRewardItem : MistChoiceItem;
