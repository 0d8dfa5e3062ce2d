/*
 * Plays the campaign with a running client against a test realm. Each test opens a TestRealm and a
 * RunningGame, plays until the city shows, and then alternates between an action and game.Until,
 * which waits until a condition holds. The first test goes through the screens by pressing
 * buttons, while the other two send the march themselves with the message that March builds and
 * hand the answer to PveController. The client's state is reached through singletons such as
 * GameMain.Instance and MenuMgr.Instance, so a step must wait for its scene or menu before it
 * touches them.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>The old road with a mouse: from the city to a level, its battle, its result and the next flag.</summary>
public sealed class OldRoadTests
{
    /// <summary>
    /// The level that is fought for. Next + 1 is the one after it, locked before the battle and
    /// open once it is won.
    /// </summary>
    private const int Next = 102101001;

    [Fact]
    public void ALevelIsWonAndTheNextOneOpens()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        var pve = PveController.Instance;
        game.Stage.Gui!.Recording = true;
        game.Play(3);
        Press(T("Common.Campaign"));
        // The scene number and the controller are both waited for, and the unlocked level in a
        // wait of its own, since the steps below need all three.
        game.Until("its map", () => GameMain.Instance.curSceneLev() == GameMain.CAMPAIGNMAP_SCENE_LEVEL && GameMain.Instance.getCampaignMapController() != null);
        game.Until("the road", () => pve.IsLevelUnlock(Next));
        game.Play(3);
        // The chapter is chosen before its scene is loaded, and the scene is then loaded directly
        // instead of by a click on the map.
        GameMain.Instance.SetCurChapterId(102);
        GameMain.Instance.loadLevel(GameMain.CHAPTERMAP_SCENE_LEVEL);
        game.Until("the chapter", () => GameMain.Instance.curSceneLev() == GameMain.CHAPTERMAP_SCENE_LEVEL && GameMain.Instance.getChapterMapController() != null);
        game.Play(3);
        // Without this check the last look at Next + 1 would prove nothing, as the level might
        // have been open from the start.
        Assert.False(pve.IsLevelUnlock(Next + 1));
        PveController.OpenLevel(Next);
        game.Play(1);
        Press(T("Common.Attack"));
        // The condition acts as well as asks: each look presses "Edit" again and lets 1.5 seconds
        // pass, until the menu exists.
        game.Until("the choice of troops", () =>
        {
            Press("Edit");
            return MenuMgr.Instance.getMenu("ChooseTroops") != null;
        });
        // The number is written straight into the troop list, past the menu's own controls, so the
        // menu is then told of it by the action that a selection sends. First throws if the ruler
        // has no troops of type 5.
        MarchDataManager.Instance.troopList.First(troop => troop.typeId == 5).selectNum = 1000;
        ((ChooseTroops)MenuMgr.Instance.getMenu("ChooseTroops")!).handleItemAction(Constant.Action.MARCH_TROOP_SELECT, null);
        Press(MarchDataManager.Instance.GetNextBtnTxt());
        // Either sign will do: the march is known to the client, or its result already shows.
        // Waiting for the march alone could miss one that ends between two looks.
        game.Until("the march", () =>
        {
            if (MenuMgr.Instance.GetCurMenuName() == "MarchDefaultMenu") Press("March");
            return pve.GetPveMarchInfo().levelID == Next || MenuMgr.Instance.GetCurMenuName() == "PveResultMenu";       // it is a short way
        });
        game.Until("the result", () => MenuMgr.Instance.GetCurMenuName() == "PveResultMenu", 300);
        // At least one star means that the battle was won, which the next level depends on.
        Assert.InRange(pve.GetResultInfo().star, 1, 3);
        game.Play(8);
        Press(T("Common.OK_Button"));
        game.Until("the way on", () => MenuMgr.Instance.GetCurMenuName() == "PveMainChromMenu");
        game.Play(5);
        Assert.True(pve.IsLevelUnlock(Next + 1));
        PveController.TellStory(1011, 0);
        var taps = 0;
        game.Until("its end, line by line", () =>
        {
            // The first argument raises taps and the second uses the raised value. The first taps
            // fall on (303, 671) and (356, 702); the remainders keep x within 250 to 439 and y
            // within 640 to 749.
            new Pointer(game.Stage, 1 / 30f).Click(new(250 + ++taps * 53 % 190, 640 + taps * 31 % 110));      // who always taps the same place is taken for a machine
            // The pauses change too, in a round of five: 0.9, 1.3, 0.7, 1.1 and 0.5 seconds.
            game.Play(0.5 + taps * 7 % 5 * 0.2);
            return MenuMgr.Instance.GetCurMenuName() != "StoryMenu";
        });
        MenuMgr.Instance.PushMenu("PveLeaderboardMenu", 0, "trans_immediate");
        game.Until("the best of the chapter", () => LeaderBoardController.instance().GetDataList()?.Count > 0);

        // One battle was fought, so one attack is counted. This is checked before the clock moves,
        // because the count must fall back to 0 after a day.
        Assert.Equal(1, pve.GetPveLevelInfo(Next)!.curAttackTimes);
        realm.Clock.Pass(24 * 3600);
        game.Until("the attacks of another day", () => pve.GetPveLevelInfo(Next)!.curAttackTimes == 0, 60);
        Assert.Empty(game.Faults);

        // The time after the click lets the game react before the next step looks for a menu or a
        // button.
        void Press(string text)
        {
            new Pointer(game.Stage, 1 / 30f).ClickOn(text);
            game.Play(1.5);
        }
    }

    /// <summary>Each screen hands on to the next one, and the last leads out to the other chapters.</summary>
    [Fact]
    public void TheEndOfAChapterIsToldStepByStep()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Stage.Gui!.Recording = true;
        GameMain.Instance.GotoCampaignScene();
        game.Until("the road", () => GameMain.Instance.curSceneLev() == GameMain.CAMPAIGNMAP_SCENE_LEVEL && PveController.Instance.IsLevelUnlock(Next));
        game.Play(3);
        GameMain.Instance.SetCurChapterId(101);
        GameMain.Instance.loadLevel(GameMain.CHAPTERMAP_SCENE_LEVEL);
        game.Until("the chapter", () => GameMain.Instance.curSceneLev() == GameMain.CHAPTERMAP_SCENE_LEVEL && GameMain.Instance.getChapterMapController() != null);
        // 5000 troops go to the last level of chapter 101 without the screens for choosing them,
        // since only what follows the victory matters here.
        VeskNet.RequestForGPB("pve.php", March(realm, PveController.Instance.GetLastLevelID(101), 5000), PveController.Instance.OkMsgPveMarchInfo);
        // The order of the list is what is tested: each menu must become the current one after the
        // button of the menu before it was pressed, or the wait fails.
        foreach (var (menu, button) in new[] { ("PveResultMenu", "Common.OK_Button"), ("StoryMenu", "Campaign.SkipStory"), ("UnlockHeroMenu", "Common.OK_Button"), ("LevelupMenu", "Common.OK_Button") })
        {
            game.Until(menu, () => MenuMgr.Instance.GetCurMenuName() == menu, 300);
            game.Play(8);       // stars and rewards come one by one
            new Pointer(game.Stage, 1 / 30f).ClickOn(T(button));
        }
        game.Until("the other chapters", () => (GameMain.Instance.curSceneLev(), MenuMgr.Instance.GetCurMenuName()) == (GameMain.CAMPAIGNMAP_SCENE_LEVEL, "PveMainChromMenu"));
        game.Play(3);
        Assert.Empty(game.Faults);
    }

    /// <summary>
    /// Builds the march request for city 101 with the first knight who holds no post there. First
    /// throws if none is free.
    /// </summary>
    private static PBMsgReqPve March(TestRealm realm, int level, int count)
    {
        var asked = new PBMsgReqPve
        {
            type = (int)Constant.PVE_REQ_Type.REQ_Type_MARCH, cityId = 101, levelId = level,
            knightId = realm.Player.Seed.Children("knights", "city101").First(one => KnightPosts.IsFree(realm.Player.Seed, "city101", one.Value)).Value.Int("knightId"),
        };
        // The place in the list tells the kind of troops, so all 30 are filled in. A count of 1000
        // gives four zeros, 1000 as the fifth entry, and 25 more zeros.
        for (var kind = 1; kind <= 30; kind++) asked.units.Add(kind == 5 ? count : 0);
        return asked;
    }

    /// <summary>He doesn't ask again. Or each further army would be refused without a word why, until he leaves the road and comes back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AMarchWhoseAnswerWasLostIsFollowedToItsResult(bool isAtOnce)
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        var pve = PveController.Instance;
        // The second case takes the ruler's VIP values away before the march is sent, so both
        // cases must reach the result, with and without them.
        if (!isAtOnce) realm.Change(player => player.Seed.Set(Tree.Of(("vipLevel", 0), ("vipBuff", 0), ("vipBuffExpireTime", 0)), "vip"));
        game.Stage.Gui!.Recording = true;
        game.Play(3);
        new Pointer(game.Stage, 1 / 30f).ClickOn(T("Common.Campaign"));
        game.Until("the road", () => GameMain.Instance.curSceneLev() == GameMain.CAMPAIGNMAP_SCENE_LEVEL && pve.IsLevelUnlock(Next));
        game.Play(3);
        // The client gets a single byte in place of the realm's answer, which brings up the error
        // dialog.
        game.Line.Change("pve.php", _ => [1]);
        VeskNet.RequestForGPB("pve.php", March(realm, Next, 1000), pve.OkMsgPveMarchInfo);
        game.Until("the dialog", () => ErrorMgr.Instance.IsShowError());
        // Closing the dialog instead of confirming it means that the request is not repeated; the
        // result must come from the march already sent.
        ErrorMgr.Instance.m_errorDialog.btnClose!.Click();
        game.Until("the result", () => MenuMgr.Instance.GetCurMenuName() == "PveResultMenu", 300);
        Assert.True(pve.GetLevelStarNumber(Next) > 0);
    }
}
