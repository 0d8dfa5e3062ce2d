/*
 * Plays the alliance dungeon through the real menus, with ruler 2 acting as a second member or the
 * clock and the push lines being moved from outside. Each test builds its own realm and game,
 * waits for the city and enters either by clicking through the campaign map or by
 * ReqAllianceBossInfo. Progress is read from AllianceBossController, the menu stack and the texts
 * drawn on the screen. Waiting runs through game.Until, whose condition sometimes also clicks and
 * plays on.
 */
using Highmarch.Client;
using Highmarch.Tests;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests;

/// <summary>The dungeon with a mouse, while another member of the alliance fights there too.</summary>
public sealed class DungeonRoadTests
{
    /// <summary>
    /// The head that steps out after the friend's blow. The one before it, Second - 1, is standing
    /// when the tests enter.
    /// </summary>
    private const int Second = 401100007;

    [Fact]
    public void AMembersBlowIsSeenAndTheNextHeadIsFoughtByHand()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        var friend = Done(realm.Ruler("device-two"));
        realm.Realm.Do(turn => Bands.Join(turn, 2, Bands.Of(turn, 1).Band));
        // Shows searches the drawn texts, so recording has to be on before anything is looked for.
        game.Stage.Gui!.Recording = true;
        game.Play(3);
        Press(T("Common.Campaign"));
        game.Until("the map", () => GameMain.Instance.curSceneLev() == GameMain.CAMPAIGNMAP_SCENE_LEVEL);
        game.Play(5);
        // The condition acts as well as checks: it clicks and plays a second until the list opens.
        // It clicks just while the map's menu is on top, so that no stray click lands in the
        // dungeon.
        game.Until("the way down", () =>
        {
            if (MenuMgr.Instance.GetCurMenuName() == "PveMainChromMenu") new Pointer(game.Stage, 1 / 30f).Click(new(158, 490));
            game.Play(1);
            return MenuMgr.Instance.GetCurMenuName() == "AllianceBossListMenu";
        });
        Press(Datas.GetFormattedString("Dungeon.Level", 2));
        game.Until("the den", () => MenuMgr.Instance.GetCurMenuName() == "AllianceBossMenu");
        var dungeon = AllianceBossController.Instance;

        // The friend's march goes straight to the realm, past the screen, so whatever the game
        // shows of it must have reached it as news. A first field other than 0 means that the
        // march was accepted.
        Assert.True(Done(friend.Send("pveAllianceBoss.php", March(realm, 3000).ToBytes())).Number(1) != 0);
        game.Until("the friend's blow", () => Shows("Ruler2"));
        game.Until("the next head", () => dungeon.curLevel == Second && Shows(T("Common.Attack")));
        game.Play(8);

        // Noted before the own attack, as the mark below which the health must fall.
        var health = dungeon.curBossHp;
        Press(T("Common.Attack"));
        // Clicks the spot and then the next button, if it is shown, until the choice of troops
        // exists. Checking for the menu first keeps it from clicking on once it is there.
        game.Until("the choice of troops", () =>
        {
            if (MenuMgr.Instance.getMenu("ChooseTroops") != null) return true;
            new Pointer(game.Stage, 1 / 30f).Click(new(300, 230));
            game.Play(1);
            if (Shows(MarchDataManager.Instance.GetNextBtnTxt())) Press(MarchDataManager.Instance.GetNextBtnTxt());
            return false;
        });
        // The number is written straight into the list, behind the menu's back, so the menu is
        // then told of the selection by hand.
        MarchDataManager.Instance.troopList.First(troop => troop.typeId == 5).selectNum = 1000;
        ((ChooseTroops)MenuMgr.Instance.getMenu("ChooseTroops")!).handleItemAction(Constant.Action.MARCH_TROOP_SELECT, null);
        // Lower health alone could be another member's work, so the attacker's name must be his
        // own as well.
        game.Until("the own blow", () =>
        {
            if (MenuMgr.Instance.GetCurMenuName() != "AllianceBossMenu" && Shows(MarchDataManager.Instance.GetNextBtnTxt())) Press(MarchDataManager.Instance.GetNextBtnTxt());
            return dungeon.curBossHp < health && dungeon.attackerName == GameMain.Instance.getUserName();
        });
        game.Until("what it did", () => Shows(Datas.GetFormattedString("Dungeon.Report_SubTitle", dungeon.curDamage)));
        Press(T("Common.Attack"));      // the same army can leave again
        MenuMgr.Instance.PopMenu("AllianceBossListMenu");
        game.Until("the map again", () => GameMain.Instance.curSceneLev() == GameMain.CAMPAIGNMAP_SCENE_LEVEL);
        Assert.Empty(game.Faults);

        // Finds the text as part of a longer one, too, so a name counts even in the middle of a
        // sentence.
        bool Shows(string text) => game.Stage.Gui!.Drawn.Any(it => it.Text.Contains(text, StringComparison.Ordinal));

        // Plays on for a moment after the click, so that the next step finds the menu that the
        // click has opened.
        void Press(string text)
        {
            new Pointer(game.Stage, 1 / 30f).ClickOn(text);
            game.Play(1.5);
        }
    }

    /// <summary>Or he would see fallen heads, and fight none, until he leaves and comes back.</summary>
    [Fact]
    public void WhoStaysUntilTheNextRoundSeesItsHeads()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Play(3);
        var dungeon = AllianceBossController.Instance;
        dungeon.ReqAllianceBossInfo();
        game.Until("the heads", () => dungeon.curLevel == Second - 1 && GameMain.Instance.curSceneLev() == GameMain.ALLIANCE_BOSS_LEVEL);
        // Stops one minute short of six hours after the round's start. If 100 seconds of it have
        // gone, 21600 - 100 - 60 = 21440 are passed. The change then happens while the game is
        // running, with 180 as the limit for noticing it.
        realm.Clock.Pass(realm.Realm.Do(turn => DungeonRound.Now(turn).Start) + 6 * 3600 - realm.Realm.Now - 60);
        game.Until("those of the next round", () => dungeon is { curLayer: 0, curLevelIndex: 0 }, 180);
        Assert.Empty(game.Faults);
    }

    /// <summary>A new line carries nothing yet: he would see no blow of his friends any more.</summary>
    [Fact]
    public void WhoseLineBreaksInTheDungeonHearsOfTheOthersAgain()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Play(3);
        AllianceBossController.Instance.ReqAllianceBossInfo();
        // Empty during the first wait, so any line counts. Once the old lines are in it, Hears is
        // true just for a line that was opened later.
        var broken = new List<PushLine>();
        game.Until("the dungeon", () => MenuMgr.Instance.GetCurMenuName() == "AllianceBossListMenu" && Hears());
        // Copied before the loop, which disposes the lines without walking the realm's own
        // collection.
        broken.AddRange(realm.Realm.Push.Lines);
        foreach (var line in broken) line.Dispose();
        game.Until("the others again", Hears, 60);

        // An open line is not enough: it must also follow this alliance's dungeon.
        bool Hears() => realm.Realm.Push.Lines.Except(broken).Any(line => line.Follows((int)PushStream.AllianceBoss, Client.Alliance.Instance.MyAllianceId()));
    }

    /// <summary>News of a victory lead him from any page to its report, and that to the place. The dungeon, which he leaves, doesn't lead him back to the old road.</summary>
    [Fact]
    public void APlaceInAReportIsSeenFromTheDungeon()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        game.Play(3);
        AllianceBossController.Instance.ReqAllianceBossInfo();
        game.Until("the dungeon", () => MenuMgr.Instance.GetCurMenuName() == "AllianceBossListMenu");
        game.Play(2);
        // Two pages are laid over the dungeon, so GoTo has to get through both of them and out of
        // the dungeon.
        foreach (var page in (string[])["ResourceMenu", "EmailMenu"])
        {
            MenuMgr.Instance.PushMenu(page, null);
            game.Play(2);
        }
        ReportPlace.GoTo((300, 300));
        // Long enough for a belated return to the campaign map to show itself before the place is
        // checked.
        game.Play(15);
        Assert.Equal((GameMain.WORLD_SCENCE_LEVEL, "MainChrom"), (GameMain.Instance.curSceneLev(), MenuMgr.Instance.GetCurMenuName()));
        Assert.Empty(game.Faults);
    }

    /// <summary>The game stays on its thread.</summary>
    private static T Done<T>(Task<T> task) => task.GetAwaiter().GetResult();

    /// <summary>The friend's army for the head that is nearly beaten.</summary>
    private static PBMsgReqPve March(TestRealm realm, int count)
    {
        var seed = realm.Realm.Players.Find(2)!.Seed;
        // A knight who is already posted elsewhere is passed over; First throws if none is free.
        var knight = seed.Children("knights", "city201").First(one => KnightPosts.IsFree(seed, "city201", one.Value));
        var asked = new PBMsgReqPve {
            type = (int)PVE_REQ_Type.REQ_Type_MARCH_ALLIANCEBOSS, cityId = 201, levelId = Second - 1,
            layerId = 2, marchId = 20101, knightId = knight.Value.Int("knightId") };
        // A soldier's kind is told by place alone: thirty numbers, of which the fifth holds the
        // count and the others are 0.
        for (var i = 1; i <= 30; i++) asked.units.Add(i == 5 ? count : 0);
        return asked;
    }
}
