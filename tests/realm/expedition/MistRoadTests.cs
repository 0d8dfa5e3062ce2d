/*
 * Plays the client itself against a TestRealm: clicks on texts that are drawn, waits for menus and
 * compares what the client shows with what the realm has stored. Begin must come first, as it
 * makes both the realm and the game. Open leads from the city to the entrance, Enter on into the
 * mist, and Fight, ChooseFind and TakeFind pass a battle there. Without the demo a test starts on
 * the first floor; with it an expedition already stands before floor 14. Some tests replace an
 * answer on the line to see how the client finds its way back.
 */
using Highmarch.Client;
using Highmarch.Tests;
using static Highmarch.Rules.Constant.MistExpeditionConst;

namespace Highmarch.Realm.Tests;

/// <summary>Expeditions with the mouse: a young ruler's first one, and the end of a grown one's.</summary>
public sealed class MistRoadTests : IDisposable
{
    private const int Militia = 5, Gold = 1003;

    private TestRealm test = null!;
    private RunningGame game = null!;

    /// <summary>
    /// The game goes before the realm that it talks to. Both are made by Begin, so a test has to
    /// call it before anything else.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        test.Dispose();
    }

    private static MistExpeditionManager Expedition => MistExpeditionManager.GetInstance();

    private void Begin(bool demo)
    {
        test = new(options => options with { Demo = demo });
        game = new(test);
        game.UntilCity();
        game.Stage.Gui!.Recording = true;
    }

    /// <summary>From the free ticket over a lost fight to the coins that he brings home.</summary>
    [Fact]
    public void AnExpeditionWaitsWhereItStandsAndComesHomeWithItsCoins()
    {
        Begin(demo: false);
        Enter("Expedition.Menu_BeginFree");
        Until("the choice of a leader", SceneMenu_LeaderSelect);
        // The same text can be drawn for more than one leader, so the first one drawn is clicked.
        new Pointer(game.Stage, 1 / 30f).Click(game.Stage.Gui!.Drawn.First(it => it.Text == Datas.getArString("Common.Select")).Area.Center);
        game.Play(1.5);
        Press("Common.OK_Button");
        Until("the map", SceneMenu_MainMenu);

        Fight("1_3");
        Assert.True(Shows("Expedition.Result_Victory"));
        TakeFind();
        // Kept as text and compared after the restart, which shows that the slot, the find, the
        // coins and the troops come back from the realm.
        var stood = Standing();
        Assert.StartsWith("1_3 True 15", stood);

        game.Restart();
        Enter("Expedition.Menu_Continue");
        Assert.Equal(stood, Standing());

        Until("the map", SceneMenu_MainMenu);
        // Escape goes to the city without ending the expedition, so it can be continued later.
        // Leaving for good is a button of its own, pressed further down.
        new Pointer(game.Stage, 1 / 30f).Play("key Escape frames 10");
        game.Until("the city", () => GameMain.Instance.curSceneLev() == GameMain.CITY_SCENCE_LEVEL);
        // One militiaman is left, so the next fight is lost, and a feather is there to answer it.
        // The game is restarted afterwards so that the client reads the changed player.
        test.Change(player =>
        {
            player.Own.Set(1, "mist", "run", "troops", $"{Militia}");
            player.GiveItem(MistRules.Feather, 1);
        });
        game.Restart();
        Enter("Expedition.Menu_Continue");
        // Either slot of the second floor can hold something other than a battle, so the first
        // that is one is taken.
        Fight(new[] { "2_2", "2_4" }.First(slot => MistRules.IsBattle((int)Expedition.GetCurrentMapSlotEventType(slot))));
        Assert.True(Shows("Expedition.Result_Defeat"));
        Press("Common.OK_Button");
        PressText(Datas.getArStringWithParams("Expedition.PotionUse_Button1", 0, 2));
        Press("Common.Use_button");
        Until("the way back", SceneMenu_MainMenu);
        // Half of the thousand militiamen are back, one revival is counted and the feather is used
        // up.
        Assert.Equal((500, 1, 0), (Expedition.GetTroopInfoByID(Militia)!.owned, Expedition.GetRevivalCount(), MyItems.Instance.countForItem(MistRules.Feather)));

        Press("Expedition.Scene_Leave");
        Press("Common.Yes");
        Until("what it has brought", SceneMenu_BattleEventResult);
        Press("Common.OK_Button");
        game.Until("the city", () => GameMain.Instance.curSceneLev() == GameMain.CITY_SCENCE_LEVEL);
        game.Play(4);
        Open();
        Press("Expedition.Menu_Tab4");
        var gold = Datas.getArString("itemName.i" + Gold) + " x1";
        game.Until("the offers", () => game.Stage.Gui!.Drawn.Any(it => it.Text == gold));
        PressText(gold);
        Press("fortuna_gamble.win_claimButton");
        // Waits until the client has no coins left, as the price takes all that he brought home.
        // Then the realm's own count must agree.
        game.Until("the exchange", () => MyItems.Instance.countForItem(MistRules.Coin) == 0);
        Assert.Equal((0, 1), (test.Player.Items(MistRules.Coin), test.Player.Items(Gold)));
        Assert.Empty(game.Faults);
    }

    /// <summary>He is not sent against guards who have fallen already.</summary>
    [Fact]
    public void AVictoryWhoseNewsWereLostIsSeenOnTheMap()
    {
        Begin(demo: true);
        Enter("Expedition.Menu_Continue");
        // Where the demo's expedition stands and what lies ahead decide which of the two slots
        // will do: it must be reachable from here and hold a battle.
        var slot = new[] { "14_2", "14_4" }.First(slot => MistRules.Reachable(Expedition.Here, true, MistSlot.Parse(slot)) && MistRules.IsBattle((int)Expedition.GetCurrentMapSlotEventType(slot)));
        Fight(slot, losesAnswer: true);
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        // The realm has counted the victory although its answer was lost. After the dialog is
        // confirmed, the client must learn of it by itself, without another march.
        game.Until("the victory", () => Expedition.StateOf(MistSlot.Parse(slot)).win, 20);
        Assert.Empty(game.Faults);
    }

    /// <summary>He doesn't ask again. Or he would be offered the same finds for ever, and no way would lead on.</summary>
    [Fact]
    public void AFindWhoseNewsWereLostIsHisAndTheWayGoesOn()
    {
        Begin(demo: true);
        Enter("Expedition.Menu_Continue");
        var slot = new[] { "14_2", "14_4" }.First(slot => MistRules.Reachable(Expedition.Here, true, MistSlot.Parse(slot)) && MistRules.IsBattle((int)Expedition.GetCurrentMapSlotEventType(slot)));
        Fight(slot);
        ChooseFind();
        // Replaced only after the find is chosen and before it is confirmed. The realm still gives
        // the find, but the client gets a single byte that it can't read as a reply.
        game.Line.Change("receiveReward.php", _ => [1]);
        Press("Common.OK_Button");
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        ErrorMgr.Instance.m_errorDialog.btnClose!.Click();
        game.Until("the way on", () => Expedition.StateOf(MistSlot.Parse(slot)).reward && MenuMgr.Instance.GetCurMenuName() == SceneMenu_MainMenu, 60);
        game.Play(4);
        // The fight on the last floor shows that the way leads on.
        Fight("15_3");
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void TheDragonsHoardComesHomeAndAHornBeginsTheNextExpedition()
    {
        Begin(demo: true);
        Enter("Expedition.Menu_Continue");
        Fight(new[] { "14_2",
            "14_4" }.First(slot => MistRules.Reachable(Expedition.Here, true, MistSlot.Parse(slot)) && MistRules.IsBattle((int)Expedition.GetCurrentMapSlotEventType(slot))));
        TakeFind();
        Fight("15_3");
        Press("Common.OK_Button");
        Until("the hoard", SceneMenu_BattleEventRewardBossChest);
        game.Until("all of it", () => Shows("Common.OK_Button"));
        // Both are read before the button is pressed: the hoard while its menu is open, and the
        // marks before they are added.
        var (hoard, had) = (Expedition.GetBossChestRewardData(), test.Player.Items(MistRules.Mark));
        Press("Common.OK_Button");
        Until("what it has brought", SceneMenu_BattleEventResult);
        new Pointer(game.Stage, 1 / 30f).Play("key Escape frames 10");      // leads on as the button does
        game.Until("the city", () => GameMain.Instance.curSceneLev() == GameMain.CITY_SCENCE_LEVEL);
        // The pairs are crossed. The client must have the old marks and those of the hoard, and
        // the realm one more than before, so the hoard holds exactly one mark.
        Assert.Equal((had + hoard[$"{MistRules.Mark}"], test.Player.Items(MistRules.Mark)), (MyItems.Instance.countForItem(MistRules.Mark), had + 1));

        game.Play(4);
        Open();
        Press("Expedition.Menu_Begin");
        Press("Common.BuyAndUse_button");
        Press("Gear.GearNotUnlockButton");
        Until("the choice of a leader", SceneMenu_LeaderSelect);
        // The horn was bought and blown at once, so none is left, and the new expedition stands
        // before the first floor.
        Assert.Equal((0, "0_0"), (MyItems.Instance.countForItem(MistRules.Horn), Expedition.GetCurrentSlotID()));
        Assert.Empty(game.Faults);
    }

    /// <summary>The city doesn't come: he stays in the mist, and can go on there.</summary>
    [Fact]
    public void WhoLeavesInVainCanGoOn()
    {
        Begin(demo: true);
        Enter("Expedition.Menu_Continue");
        GameMain.Instance.ExitMistExpeditionScene();
        // The city is waited for and doesn't come. The client must then be back in the mist with
        // touches allowed again, or the fight that follows couldn't be clicked.
        game.WaitInVain(GameMain.CITY_SCENCE_LEVEL, isLate: false);
        game.Play(2);
        Assert.Equal((GameMain.MISTEXPEDITION_LEVEL, false), (GameMain.Instance.curSceneLev(), GameMain.Instance.TouchForbidden));
        Fight(new[] { "14_2", "14_4" }.First(slot => MistRules.Reachable(Expedition.Here, true, MistSlot.Parse(slot)) && MistRules.IsBattle((int)Expedition.GetCurrentMapSlotEventType(slot))));
        Assert.Empty(game.Faults);
    }

    /// <summary>Or he would blow a horn although a ticket is there, and be offered what the shop has no more.</summary>
    [Fact]
    public void TheNextRoundBeginsOnAnOpenPage()
    {
        Begin(demo: true);
        // Without a run, and with a ticket number that no round reaches, the page offers a paid
        // beginning. Setting it to 0 while the page is open makes the free one due, but the page
        // has to notice that when the round ends.
        test.Change(player =>
        {
            player.Own["mist"]!.Remove("run");
            player.Own.Set(long.MaxValue / 2, "mist", "ticket");
        });
        Open();
        game.Until("the entrance", () => Shows("Expedition.Menu_Begin"));
        test.Change(player => player.Own.Set(0, "mist", "ticket"));
        PassRound();
        Assert.True(Shows("Expedition.Menu_BeginFree"));
        // A countdown that stays at zero would mean that the page hasn't taken up the new round.
        Assert.DoesNotContain(game.Stage.Gui!.Drawn, it => it.Text == Datas.getArString("Expedition.Menu_Time") + _Global.timeFormatStr(0));
        Press("Expedition.Menu_Tab3");
        game.Until("the shop", () => Shop().GetDataLength() > 0);
        var goods = Goods();
        PassRound();
        Assert.NotEqual(goods, Goods());
        Assert.Empty(game.Faults);

        void PassRound()
        {
            // Passes just the time that the client itself still counts down, so the round ends
            // while the page is open.
            test.Clock.Pass(Expedition.GetExpeditionRefreshTime() - GameMain.unixtime);
            // What else has happened is told over the page.
            for (var i = 0; i < 8; i++, game.Play(5))
                if (MenuMgr.Instance.GetCurMenuName() != "MistExpeditionMenu") MenuMgr.Instance.PopMenu("");
        }

        static ScrollList Shop() => ((MistExpeditionMenu)MenuMgr.Instance.getMenu("MistExpeditionMenu")!).mistExpeditionMenuShop.scrollList;
        static int[] Goods() => [.. Shop().GetItemLists().Cast<MistExpeditionMenuShopItem>().Select(offer => offer.ID)];
    }

    private void TakeFind()
    {
        ChooseFind();
        Press("Common.OK_Button");
        Until("the map", SceneMenu_MainMenu);
    }

    /// <summary>
    /// Stops before the choice is confirmed, so that a caller can change the answer to it. TakeFind
    /// confirms it and waits for the map.
    /// </summary>
    private void ChooseFind()
    {
        Press("Common.OK_Button");
        Until("the finds", SceneMenu_BattleEventReward);
        var rewards = (MistExpeditionSceneMenuBattleEventReward)MenuMgr.Instance.getMenu(SceneMenu_BattleEventReward)!;
        // Takes the first find that doesn't improve others. One that does would ask for a further
        // choice before the way goes on.
        rewards.scrollList
            .GetItemLists()
            .Cast<MistChoiceItem>()
            .First(find => !MistExpeditionManager.IsImproveBuffCheck(GameMain.GdsManager.GetGds<GDS_ExpeditionBuff>()!.GetItemById(_Global.INT32(find.ItemID))!.EFFECTTYPE))
            .handleSelectedClick();
        game.Play(0.5);
    }

    /// <summary>
    /// One line with the slot, whether its reward was taken, the coins, the militiamen and the
    /// finds in their order. Two such lines are equal only if all of these are.
    /// </summary>
    private string Standing() =>
        $"{Expedition.GetCurrentSlotID()} {Expedition.StateOf(Expedition.Here).reward} {Expedition.GetCurrentExpeditionResidueCoinCount()} {Expedition.GetTroopInfoByID(5)?.owned} {string.Join(',', Expedition.GetSelectedBuffLst().Select(find => _Global.GetString(find["id"])))}";

    /// <summary>
    /// The button says which beginning is expected, so waiting for it also checks what the entrance
    /// offers. The level alone isn't enough to go on: the buttons of the mist must be drawn as
    /// well.
    /// </summary>
    private void Enter(string button)
    {
        Open();
        game.Until("the entrance", () => Shows(button));
        Press(button);
        game.Until("the mist", () => GameMain.Instance.curSceneLev() == GameMain.MISTEXPEDITION_LEVEL);
        game.Until("its buttons", () => Shows("Expedition.Scene_Leave"));
        Assert.False(GameMain.Instance.ForceTouchForbidden);        // what is offered can be pressed
        game.Play(4);
    }

    /// <summary>With the compass over the city, when nothing lies before it any more.</summary>
    private void Open()
    {
        game.Play(3);
        // Closes one menu at a time and plays on, because another can come up behind it. The loop
        // ends when the main one is on top or none is left.
        while (MenuMgr.Instance.Top() is { menuName: not "MainChrom" } top)
        {
            MenuMgr.Instance.PopMenu(top.menuName);
            game.Play(1);
        }
        ((MainChrom)MenuMgr.Instance.getMenu("MainChrom")!).btnMistExpedition!.OnClick!();
        Until("the entrance", "MistExpeditionMenu");
    }

    /// <summary>
    /// Goes from the map to the result of the battle, with the march put together by hand. The slot
    /// must be reachable, or no question comes up that Yes could answer.
    /// </summary>
    private void Fight(string slot, bool losesAnswer = false)
    {
        Tap(slot);
        Press("Common.Yes");
        Until("the guards", SceneMenu_BattleEvent);
        Press("Common.Attack");
        Press("Common.Edit");
        // Ticks the kinds of troops in a list whose rows are 124 apart: 176, 300, 424 and so on.
        // At most five are clicked, fewer if the army has fewer kinds.
        for (var kind = 0; kind < Math.Min(5, Expedition.GetTroopInfoList().Count); kind++) new Pointer(game.Stage, 1 / 30f).Play($"click 551,{176 + 124 * kind} frames 10");
        Press("Common.Next_Button");
        if (losesAnswer)
        {
            // The changes are used up in order. The answer to setting out passes as it is, and the
            // next one, with the result, becomes a single byte. No result menu comes then, so it
            // isn't waited for.
            game.Line.Change("pveTowerMarch.php", march => march);
            game.Line.Change("pveTowerMarch.php", _ => [1]);
        }
        Press("ModalTitle.March");
        if (!losesAnswer) Until("the result", SceneMenu_BattleEventResult);
    }

    private void Tap(string slot)
    {
        var map = (MistExpeditionMapController)GameMain.Instance.GetMistExpeditionMapController()!;
        var at = map.sceneCamera!.ToScreen(map.Slot(slot)!.slotTrans!.Position);
        // The camera counts the height from the other edge than the pointer does, so it is turned
        // over: on a screen 960 high, 200 becomes 760.
        new Pointer(game.Stage, 1 / 30f).Click(new(at.X, game.Stage.Screen.Y - at.Y));
        game.Play(1.5);
    }

    private void Until(string what, string menu)
    {
        game.Until(what, () => MenuMgr.Instance.GetCurMenuName() == menu);
        game.Play(1);                                                       // it stands still
    }

    private bool Shows(string key) => game.Stage.Gui!.Drawn.Any(it => it.Text == Datas.getArString(key));

    /// <summary>
    /// Looks the text up by its key, so the tests don't depend on the wording. The text must be
    /// drawn at that moment.
    /// </summary>
    private void Press(string key) => PressText(Datas.getArString(key));

    private void PressText(string text)
    {
        new Pointer(game.Stage, 1 / 30f).ClickOn(text);
        game.Play(1.5);
    }
}
