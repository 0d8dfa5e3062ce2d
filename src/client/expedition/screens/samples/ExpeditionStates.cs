/*
 * Puts the expedition into a known sample condition and opens one of its screens on it. Each state
 * method carries attributes that name the screen and the state it stands for. Most go through On,
 * which settles the sample at a floor and then opens the menu; those that need more data do the
 * same steps by hand. The order matters throughout: Settle first, then additions to the manager or
 * the items, then Open, because the screens read those shared objects when they are pushed.
 */
using static Highmarch.Rules.Constant.MistExpeditionConst;

namespace Highmarch.Client;

/// <summary>The expedition's screens, with much to show and with nothing.</summary>
internal static class ExpeditionStates
{
    private static void Open(string menu, object? param = null) => MenuScreens.Menus.PushMenu(menu, param, "trans_immediate");

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    /// <summary>
    /// The parameter is a function because it often reads what Settle has just made, such as the
    /// current point or a find; a plain value would be worked out too early. Without one, the menu
    /// gets null.
    /// </summary>
    private static void On(int floor, string menu, Func<object?>? param = null, string troops = "{}", string finds = "{}")
    {
        // Troops and finds count only at floor 0. On(6, menu) uses the sample's own, while On(0,
        // menu) passes two empty JSON objects and so begins with neither.
        if (floor > 0) SampleExpedition.Settle(floor);
        else SampleExpedition.Settle(0, troops, finds);
        Open(menu, param?.Invoke());
    }

    [ScreenState("MistExpeditionSceneMenu", "full")] private static void Overlay() => On(6, SceneMenu_MainMenu);
    [ScreenState("MistExpeditionSceneMenu", "empty")] private static void Begin() => On(0, SceneMenu_MainMenu);
    /// <summary>
    /// Two attributes on one method: the screen looks the same in both states, so one setup serves
    /// both.
    /// </summary>
    [ScreenState("MistExpeditionSceneEventPoints", "full"), ScreenState("MistExpeditionSceneEventPoints", "empty")] private static void Kinds() => On(6, SceneMenu_EventPoints);

    /// <summary>
    /// The fight lies one floor above the settled one: 14 leads to 15, and likewise 4 to 5 and 0 to
    /// 1 below.
    /// </summary>
    [ScreenState("MistExpeditionSceneMenuBattleEvent", "full")] private static void Dragon() => On(14, SceneMenu_BattleEvent, () => Fight(15, 7));
    [ScreenState("MistExpeditionSceneMenuBattleEvent", "elite")] private static void Elite() => On(4, SceneMenu_BattleEvent, () => Fight(5, 2));
    [ScreenState("MistExpeditionSceneMenuBattleEvent", "empty")] private static void Patrol() => On(0, SceneMenu_BattleEvent, () => Fight(1, 1));

    /// <summary>
    /// Builds the record that the battle menus take. Fight(7, 1) gives layer 7, battleType 1 and
    /// the id of point 1 in slot 3 of floor 7.
    /// </summary>
    private static HashObject Fight(int floor, int kind) =>
        MistExpeditionManager.Record(("eventPointId", new MistSlot(floor, 3).PointId(1)), ("layer", floor), ("battleType", kind));

    /// <summary>
    /// March and Nobody differ in their troops: the sample's own at floor 6, none at floor 0.
    /// </summary>
    [ScreenState("MistExpeditionSceneMenuBattleEventMarch", "full")] private static void March() => On(6, SceneMenu_BattleEventMarch, () => Fight(7, 1));
    [ScreenState("MistExpeditionSceneMenuBattleEventMarch", "empty")] private static void Nobody() => On(0, SceneMenu_BattleEventMarch, () => Fight(1, 1));
    [ScreenState("MistExpeditionSceneMenuBattleEventMarchChooseTroop", "full")] private static void Choose() => On(6, SceneMenu_BattleEventMarchChooseTroop);
    [ScreenState("MistExpeditionSceneMenuBattleEventMarchChooseTroop", "empty")] private static void NoChoice() => On(0, SceneMenu_BattleEventMarchChooseTroop);
    [ScreenState("MistExpeditionSceneMenuTroopInfo", "full")] private static void Troops() => On(6, SceneMenu_TroopInfo);
    [ScreenState("MistExpeditionSceneMenuTroopInfo", "empty")] private static void NoTroops() => On(0, SceneMenu_TroopInfo);

    [ScreenState("MistExpeditionSceneMenuBattleEventResult", "full")]
    private static void Won()
    {
        SampleExpedition.Settle(6);
        // The result is stored for the current point before the screen opens, and the screen
        // itself gets only the text key. Lost passes the same key but stores no result.
        Expedition.SetBattleResultData(SampleExpedition.Here, JSONParse.ParseStatic("""{"win": 1, "Coin": {"getCoin": 40}}"""));
        Open(SceneMenu_BattleEventResult, "0_0_0");
    }

    [ScreenState("MistExpeditionSceneMenuBattleEventResult", "empty")] private static void Lost() => On(6, SceneMenu_BattleEventResult, () => "0_0_0");
    /// <summary>
    /// Differs from Lost in the floor and in the key, "0_1_1" instead of "0_0_0".
    /// </summary>
    [ScreenState("MistExpeditionSceneMenuBattleEventResult", "settled")] private static void Home() => On(15, SceneMenu_BattleEventResult, () => "0_1_1");

    [ScreenState("MistExpeditionSceneMenuBattleEventReward", "full")]
    private static void Reward()
    {
        // The only call that settles with rewarded false. On has no such argument, so the steps
        // are written out here.
        SampleExpedition.Settle(6, rewarded: false);
        Open(SceneMenu_BattleEventReward, SampleExpedition.Here);
    }

    /// <summary>
    /// The function returns point 0 instead of the sample's current point.
    /// </summary>
    [ScreenState("MistExpeditionSceneMenuBattleEventReward", "empty")] private static void NoReward() => On(0, SceneMenu_BattleEventReward, () => 0);
    [ScreenState("MistExpeditionSceneMenuBattleEventRewardBossChest", "full")] private static void Hoard() => On(15, SceneMenu_BattleEventRewardBossChest);

    [ScreenState("MistExpeditionSceneMenuBattleEventRewardBossChest", "empty")]
    private static void NoHoard()
    {
        SampleExpedition.Settle(15);
        // Replaces the settled data with an empty set. It has to come between Settle and Open,
        // which On would run back to back.
        Expedition.HandleExpeditionInitData([]);
        Open(SceneMenu_BattleEventRewardBossChest);
    }

    /// <summary>
    /// The key means floor 7, slot 3, one floor above the settled 6. No chest is stored for it
    /// here.
    /// </summary>
    [ScreenState("MistExpeditionSceneMenuChestEvent", "empty")] private static void NoChest() => On(6, SceneMenu_ChestEvent, () => "7_3");

    [ScreenState("MistExpeditionSceneMenuChestEvent", "full")]
    private static void Chest()
    {
        SampleExpedition.Settle(6);
        // The chest is stored for point 1 of the same slot that "7_3" names when the screen opens.
        // Its three finds are keyed by their place, from "0" to "2".
        Expedition.KeepChest(new MistSlot(7, 3).PointId(1), JSONParse.ParseStatic("""{"0": "10043", "1": "10112", "2": "10103"}""")!);
        Open(SceneMenu_ChestEvent, "7_3");
    }

    /// <summary>
    /// The current point is read inside the function, so it is the one that Settle(6) has set.
    /// </summary>
    [ScreenState("MistExpeditionSceneMenuSupplyStationEvent", "full"), ScreenState("MistExpeditionSceneMenuSupplyStationEvent", "empty")]
    private static void Station() => On(6, SceneMenu_SupplyStationEvent, () => SampleExpedition.Here);

    [ScreenState("MistExpeditionSceneMenuBuff", "full")] private static void Finds() => On(6, SceneMenu_Buff);
    [ScreenState("MistExpeditionSceneMenuBuff", "empty")] private static void NoFinds() => On(0, SceneMenu_Buff);
    /// <summary>
    /// The improver is looked up among the finds of the settled expedition and passed on as its
    /// record, from which the menu takes the id.
    /// </summary>
    [ScreenState("MistExpeditionSceneMenuBuffLevelUp", "full")] private static void Improve() => On(6, SceneMenu_BuffLevelUp, () => Expedition.GetSelectedBuffById("10102"));
    /// <summary>
    /// Without a record the menu has no improver to work with, so the list has nothing to offer.
    /// </summary>
    [ScreenState("MistExpeditionSceneMenuBuffLevelUp", "empty")] private static void NothingToImprove() => On(0, SceneMenu_BuffLevelUp);

    [ScreenState("MistExpeditionSceneMenuBag", "full")]
    private static void Bag()
    {
        SampleExpedition.Settle(6);
        // With feathers in hand the row offers plain use; EmptyBag adds none.
        MyItems.Instance.AddItem(MistRules.Feather, 2);
        Open(SceneMenu_Bag);
    }

    [ScreenState("MistExpeditionSceneMenuBag", "empty")] private static void EmptyBag() => On(6, SceneMenu_Bag);

    [ScreenState("MistExpeditionSceneMenuLeaderSelect", "full")]
    private static void Leaders()
    {
        // Called with the floor alone, so the sample's default troops and finds apply, unlike
        // On(0, ...), which passes empty ones.
        SampleExpedition.Settle(0);
        // The item has to be there before the screen opens. OneLeader leaves this step out.
        MyItems.Instance.AddItem(4711, 1);
        Open(SceneMenu_LeaderSelect);
    }

    [ScreenState("MistExpeditionSceneMenuLeaderSelect", "empty")] private static void OneLeader() => On(0, SceneMenu_LeaderSelect);
    [ScreenState("MistExpeditionSceneMenuLeaderCollect", "full"),
        ScreenState("MistExpeditionSceneMenuLeaderCollect", "empty")]
    private static void Collection() => On(0, SceneMenu_LeaderCollect);
    [ScreenState("MistExpeditionSceneMenuLeaderSkillInfo", "full")] private static void Skills() => On(6, SceneMenu_LeaderSkillInfo, () => Expedition.GetLeaderInfoByID(302));
    /// <summary>
    /// Even here the first skill shows as owned, since the screen counts it so without asking what
    /// is held.
    /// </summary>
    [ScreenState("MistExpeditionSceneMenuLeaderSkillInfo", "empty")] private static void NoSkills() => On(0, SceneMenu_LeaderSkillInfo, () => Expedition.GetLeaderInfoByID(301));
    [ScreenState("MistExpeditionSceneMenuLeaderUnlock", "full"),
        ScreenState("MistExpeditionSceneMenuLeaderUnlock", "empty")]
    private static void Unlocked() => On(0, SceneMenu_LeaderUnlock, () => Expedition.GetLeaderInfoByID(303));

    [ScreenState("MistExpeditionSceneMenuMerchantEvent", "full")]
    private static void Merchant()
    {
        SampleExpedition.Settle(6);
        // The merchant is met at the current point before goods are put in; NoMerchant opens the
        // same screen without either step.
        Expedition.MeetMerchant(SampleExpedition.Here);
        // Each entry is find, price and number bought. With a limit of 1, find 10091 is already
        // sold out, and the other five can still be bought.
        foreach (var (find, price, bought) in ((int, int, int)[])[(20002, 80, 0), (10123, 180, 0), (10062, 80, 0), (10033, 400, 0), (10091, 20, 1), (10012, 80, 0)])
            Expedition.SetMistExpeditionShopCoinDicItem(_Global.ToString(find),
                MistExpeditionManager.Record(("buff", find), ("price", price), ("limit", 1), ("purchased", bought)));
        // Here the third number is the reduced price, stored as "discount": item 4701 costs 105
        // instead of 150. Each may be bought 3 times and none has been.
        foreach (var (item, price, paid) in ((int, int, int)[])[(4701, 150, 105), (4203, 42, 32), (5, 80, 56)])
            Expedition.SetMistExpeditionShopPayDicItem(_Global.ToString(item),
                MistExpeditionManager.Record(("buff", item), ("price", price), ("discount", paid), ("limit", 3), ("purchased", 0)));
        Open(SceneMenu_MerchantEvent, SampleExpedition.Here);
    }

    [ScreenState("MistExpeditionSceneMenuMerchantEvent", "empty")] private static void NoMerchant() => On(6, SceneMenu_MerchantEvent, () => SampleExpedition.Here);

    [ScreenState("MistExpeditionMenu", "full"), ScreenState("MistExpeditionMenu", "empty")] private static void Entrance() => On(0, "MistExpeditionMenu");

    [ScreenState("MistExpeditionMenu", "rests")]
    private static void Resting()
    {
        Entrance();
        // The clock is moved after Entrance has opened the screen, to five minutes past the start
        // of the week, so the open screen meets the new time.
        GameMain.adjustUnixtime(Duration.StartOfWeek(Duration.Week) + 5 * Duration.Minute);
    }

    [ScreenState("MistExpeditionMenuExpeditionHorn", "full"),
        ScreenState("MistExpeditionMenuExpeditionHorn", "empty")]
    private static void Horn() => On(0, SceneMenu_ExpeditionBuyHorn);
    [ScreenState("MistExpeditionMenuLeaderBoardRewardsPerview", "full"),
        ScreenState("MistExpeditionMenuLeaderBoardRewardsPerview", "empty")]
    private static void Rewards() => On(0, "MistExpeditionMenuLeaderBoardRewardsPerview");

    /// <summary>
    /// The text is set into the JSON right behind the exchangings array, so it must be empty or
    /// begin with a comma and a key, as in Either.
    /// </summary>
    private static void Exchange(string more)
    {
        SampleExpedition.Settle(0, "{}", "{}");
        MyItems.Instance.AddItem(MistRules.Coin, 100);
        var offer = new EventEntity();
        // The doubled braces are filled in by the code, single ones belong to the JSON. The offer
        // ends 9000 seconds from now, and its two payments are 30 of item 4702 or 1 of item 4710.
        offer.MistExpeditionMenuInitEvent(JSONParse.ParseStatic($$"""
            {"eventId": 9001, "eventName": "The collector takes either", "rewardItemId": 60002, "rewardItemAmount": 1, "unlockStatus": true, "endUnixtime": {{GameMain.unixtime + 9000}}, "exchangings": [{"crestId": 4702, "amount": 30}, {"crestId": 4710, "amount": 1}]{{more}}}
            """)!);
        Open("MistExpeditionMenuExchangeEventListMenu", offer);
    }

    [ScreenState("MistExpeditionMenuExchangeEventListMenu", "full")]
    private static void Either() => Exchange(""", "type": 1, "batchReward": 1, "rewardLimit": 5, "rewardCount": 2""");
    /// <summary>
    /// Passes no extra keys, so type, batchReward, rewardLimit and rewardCount are missing from the
    /// offer.
    /// </summary>
    [ScreenState("MistExpeditionMenuExchangeEventListMenu", "empty")] private static void TooLittle() => Exchange("");

    /// <summary>
    /// The mail brings its own leader and finds, independent of the settled expedition. Each find
    /// id maps to a number: 2 for 10012, 1 for the others.
    /// </summary>
    [ScreenState("SubEmailExpeditionBlessing", "full")]
    private static void Report() =>
        On(6, "SubEmailExpeditionBlessing",
            () => JSONParse.ParseStatic("""{"leaderId": 302, "currentBuffs": {"10012": 2, "10023": 1, "10053": 1, "10121": 1, "10111": 1, "20011": 1, "20012": 1}}"""));

    /// <summary>
    /// An empty record, so the screen has to do without both leaderId and currentBuffs.
    /// </summary>
    [ScreenState("SubEmailExpeditionBlessing", "empty")] private static void OldReport() => On(0, "SubEmailExpeditionBlessing", () => new HashObject());
}
