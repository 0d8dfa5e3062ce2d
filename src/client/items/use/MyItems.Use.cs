/*
 * Turns the use of an item into one action and applies what the server answers. The Use overloads
 * end in one that first lets AskWhatEnds settle whether a running boost may be lost, then has
 * ItemActions choose the action and Start carry it out. Most requests get their reply handler from
 * Used, which applies the change, takes the items away and tells the player. Some actions only
 * open a menu or change local counts, and the menu's own code does the rest.
 */
namespace Highmarch.Client;

// Using an item: its id leads to one action. What that changes comes with the realm's answer.
public sealed partial class MyItems : IItemKinds
{
    /// <summary>
    /// The short forms fill in one item, a message shown and no callback wherever the caller leaves
    /// these out.
    /// </summary>
    public void Use(int itemId) => Use(itemId, 1, true, null);
    public void Use(int itemId, bool floatMsg) => Use(itemId, 1, floatMsg, null);
    public void Use(int itemId, int itemCnt, Action<int>? okCallback) => Use(itemId, itemCnt, true, okCallback);
    public void Use(int itemId, int itemCnt, bool floatMsg) => Use(itemId, itemCnt, floatMsg, null);

    /// <param name="itemCnt">Counts for gems, crates, chests, troops, relics and spears; of other items one is used.</param>
    /// <param name="okCallback">Hears 1 as soon as the action has begun; for crates and troops how many were used, when they are. Relics and plans never tell it.</param>
    public void Use(int itemId, int itemCnt, bool floatMsg, Action<int>? okCallback) => AskWhatEnds(itemId, () =>
    {
        var action = ItemActions.Of(itemId, this);
        // The city is read here, after the player has agreed, and kept in the ItemUse, so a reply
        // that comes after a change of city still applies to the city that was asked for.
        Start(action, new(itemId, itemCnt, GameMain.Instance.getCurCityId(), floatMsg, okCallback));
        // UseResource and Join call use.Done themselves with the real count, so calling it here
        // too would tell the caller twice.
        if (action is not (ItemAction.Crate or ItemAction.Troops or ItemAction.Relic or ItemAction.Plan)) okCallback?.Invoke(1);
    });

    /// <summary>The item for which the player gives up what a weaker boost has left: who has agreed when he bought it isn't asked again.</summary>
    private (int Item, long Left) givenUp;

    /// <summary>Goes on at once, unless a weaker boost that still works ends with the item: then only when the player agrees.</summary>
    public void AskWhatEnds(int itemId, Action goOn)
    {
        // The second part is 0 when no boost would end. The pair is compared as a whole: consent
        // for item 12 with 300 covers neither item 13 with 300 nor item 12 with 250.
        var loss = (itemId, UseRules.Ends(Seed, itemId, GameMain.unixtime, GameMain.GdsManager.GetGds<GDS_BuffItem>()));
        if (loss.Item2 == 0 || loss == givenUp) goOn();
        else MenuMgr.Instance.Ask(new(Datas.getArString("Common.EndsWeaker"), () =>
        {
            // Stored before going on, because goOn may lead to Use, which asks again through this
            // method and must find the consent in place.
            givenUp = loss;
            goOn();
        }));
    }

    /// <summary>
    /// Sends the request or opens the menu for an action. Where Used is given no count, or 1, a
    /// single item is taken away whatever use.Count says; a new case for several items must pass
    /// the count to both the request and Used.
    /// </summary>
    private void Start(ItemAction action, ItemUse use)
    {
        var (id, count, city) = (use.Id, use.Count, use.City);
        switch (action)
        {
            case ItemAction.ResourceBoost: VeskNet.BoostProduction(id, city, BoostResource(use)); break;
            case ItemAction.CombatBoost: UseBoostCombat(id, _ => Toast()); break;
            case ItemAction.GatherBoost: VeskNet.BoostCollectRoziri(id, BoostGathering(use), TellWhyNot); break;
            case ItemAction.MarchSize: VeskNet.BoostMarchSize(id, BoostSize(use, "bC410")); break;
            case ItemAction.Healing: VeskNet.UseHealBuffItem(id, BoostSize(use, "bC3300")); break;
            case ItemAction.Rations: VeskNet.UseRationBuffItem(new() { { "itemId", id }, { "itemQty", 1 }, { "cityId", city } }, BoostRations(use)); break;
            // Both kinds of luck share one request and one handler; only luckType tells them
            // apart, 1 for the campaign and 2 for the map.
            case ItemAction.CampaignLuck: VeskNet.UseLuckBuffItem(new() { { "itemId", id }, { "luckType", 1 }, { "itemQty", 1 } }, BoostLuck(use)); break;
            case ItemAction.MapLuck: VeskNet.UseLuckBuffItem(new() { { "itemId", id }, { "luckType", 2 }, { "itemQty", 1 } }, BoostLuck(use)); break;
            // No request is sent: the spears only leave the local count.
            case ItemAction.Spear: subtractItem(id, count); break;
            case ItemAction.Medal: VeskNet.UseRandomChest(id, city, Used(use, 1, take: reply => useChestGain(reply["medals"], id))); break;
            case ItemAction.Chest: UseItemChest(use); break;
            case ItemAction.LevelChest: UseItemLevelChest(use); break;
            // The coins are written to the seed by UnpackFountainPack, so nothing is read from the
            // reply.
            case ItemAction.Purse: VeskNet.UseItemChest(id, Used(use, 1, text: null, take: _ => UnpackFountainPack())); break;
            case ItemAction.Gems: VeskNet.UseItem2AddGems(id, city, count, Used(use, count, take: reply => Payment.Instance.AddGems(_Global.INT64(reply["gems"])))); break;
            case ItemAction.ShadowGems:
                VeskNet.DoRequest("depositShadowGems.php", new() { { "itemId", id }, { "count", count } },
                    Used(use, count, take: reply => Payment.Instance.AddShadowGems(_Global.INT64(reply["addedShadowGems"]))), null);
                break;
            case ItemAction.Crate: UseResource(use); break;
            case ItemAction.Troops: VeskNet.UseTroopItem(id, city, count, Join(use)); break;
            // The troops are not read from this reply; a fresh seed is requested once the item is
            // gone.
            case ItemAction.Volunteers: VeskNet.Volunteer(id, city, Used(use, 1, text: null, after: UpdateSeed.Instance.update_seed_ajax)); break;
            case ItemAction.Plan: UsePlan(use); break;
            case ItemAction.Feast: VeskNet.FertilizePeople(id, city, Used(use)); break;
            case ItemAction.Song: VeskNet.Hypnotize(city, Used(use)); break;
            case ItemAction.Rank: VeskNet.UseVipItem(id, city, Used(use)); break;
            case ItemAction.Map: VeskNet.UseSRMap(id, Used(use)); break;
            // KeepPeace stores the new truce before updateBuff runs, as take comes ahead of after
            // in Used.
            case ItemAction.Dove: VeskNet.UsePeaceDove(id, Used(use, take: KeepPeace, after: () => BuffAndAlert.Instance.updateBuff(Constant.BuffType.BUFF_TYPE_PEASE, id))); break;
            case ItemAction.DrillSergeant: UseItemBonusTroop(id); break;
            case ItemAction.Hero: if (HeroManager.Instance.Check(false)) HeroManager.Instance.RequestAddHero(id); break;
            case ItemAction.Relic: HeroRelicManager.Instance.addRelic(id, count); break;
            case ItemAction.Emblem: VeskNet.reqUnlockAllianceEmblem(id, Used(use, 1, text: null)); break;
            case ItemAction.HeadFrame: FrameMgr.Instance.decorationUnlock("avatar", id, Used(use, 1, text: null), null); break;
            case ItemAction.ChatFrame: FrameMgr.Instance.decorationUnlock("chat", id, Used(use, 1, text: null), null); break;
            case ItemAction.Cities: MenuMgr.Instance.PushMenu("Cities", null, "trans_zoomComp"); break;
            case ItemAction.Wizard: MenuMgr.Instance.PushMenu("GambleMenu", null); break;
            // Opening the menu spends nothing. The item goes only when the reply to
            // useTeleportProvinceDo or useTeleportDo arrives; the latter needs the id, which is
            // why the next case hands it to its menu.
            case ItemAction.Province: MenuMgr.Instance.PushMenu("TeleportProvince", null, "trans_zoomComp"); break;
            case ItemAction.Teleport: MenuMgr.Instance.PushMenu("TeleportLocation", id, "trans_zoomComp"); break;
            case ItemAction.RulerName: OpenPlayerInfo(0); break;
            case ItemAction.CityName: OpenPlayerInfo(1); break;
            case ItemAction.Portrait: OpenPlayerInfo(0, choosesPortrait: true); break;
        }
    }

    /// <summary>What almost every answer does: its own change, the items go, and the player reads that it worked.</summary>
    private OkFunc Used(ItemUse use, int count = 1, string? text = "ToastMsg.UseItem", Action<HashObject>? take = null, Action? after = null) => reply =>
    {
        // The order matters to callers: take sees the reply while the items are still counted,
        // after runs when they are gone, and the message comes last. A null text leaves the
        // message to the caller.
        take?.Invoke(reply);
        subtractItem(use.Id, count);
        after?.Invoke();
        if (text != null) Toast(text);
    };

    private static void Toast(string text = "ToastMsg.UseItem") => MenuMgr.Instance?.PushMessage(Datas.getArString(text));

    /// <summary>
    /// Given to a request as its error handler, it shows the reason in an error window instead of
    /// leaving the failure to VeskNet.
    /// </summary>
    private static void TellWhyNot(string[] errors) => ErrorMgr.Instance.PushError("", VeskNet.Why(errors));

    /// <summary>
    /// Tab 0 serves the ruler's name and the portrait, tab 1 the city's name. The tab is chosen
    /// through the callback after the push, and nothing is selected if the menu isn't a
    /// ComposedMenu.
    /// </summary>
    private static void OpenPlayerInfo(int tab, bool choosesPortrait = false)
    {
        MenuMgr.Instance.PushMenu("PlayerInfo", choosesPortrait);
        MenuMgr.Instance.getMenuAndCall("PlayerInfo", menu => (menu as ComposedMenu)?.titleTab?.SelectTab(tab));
    }

    /// <summary>
    /// Only the expiry time comes from the reply; the war status is set here, so that the seed
    /// shows the truce without being loaded again.
    /// </summary>
    private static void KeepPeace(HashObject reply)
    {
        const int Truce = 3;
        Seed.Make("player", "truceExpireUnixTime").Value = _Global.INT64(reply["truceExpireUnixTime"]);
        Seed.Make("player", "warStatus").Value = Truce;
    }

    /// <summary>
    /// ItemActions.Of receives this object and asks these questions to sort ids that depend on
    /// loaded data. They are explicit, so other code reaches them only through IItemKinds.
    /// </summary>
    bool IItemKinds.IsMystryChest(int id) => MystryChest.Instance.IsMystryChest(id);
    bool IItemKinds.IsLevelChest(int id) => MystryChest.Instance.IsLevelChest(id);
    bool IItemKinds.IsShadowGem(int id) => shadowGemItemRanges.Contains(id);
    bool IItemKinds.IsRelic(int id) => HeroRelicManager.Instance.IsShopProp(id);
    /// <summary>
    /// The same test that SendPlan uses to send an item to the knight request; change both
    /// together.
    /// </summary>
    bool IItemKinds.IsKnight(int id) => General.Instance.IsShopProp(id);
}
