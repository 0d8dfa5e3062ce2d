/*
 * Checks that late answers do no harm once the player has moved on. Game.Prompt delays the realm's
 * answers by a number of frames; meanwhile a test closes the page or leaves the scene, then plays
 * on until the answer must have come. End tells which menu is in front and whether an error is
 * shown, and nearly all checks rest on it. One test walks through the table of pages, while the
 * others follow single roads between city, campaign, dungeon and war.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Pages ask the realm when they open, and on a slow line a player has closed them when the answers come.</summary>
public sealed class ClosedPageTests : IDisposable
{
    /// <summary>Frames that an answer takes, and seconds that a page is open.</summary>
    private const int Slow = 30;
    /// <summary>
    /// Must stay shorter than 30 frames take, or the answer finds its page still open and the test
    /// proves nothing.
    /// </summary>
    private const double Look = 0.2;

    /// <summary>What each page asks, and how it is opened.</summary>
    private static readonly (string Page, string Asks, Func<object?> With)[] pages =
    [
        ("ActivityEventListMenu", "updateSeed.php", Nothing),
        ("AllianceBossLeaderBoardMenu", "pveLeaderboard.php", Nothing),
        ("AllianceInfoPopup", "getUserInformation.php", () => Me),
        ("AllianceMenu", "allianceGetInfo.php", Nothing),
        ("AllianceSkillMenu", "allianceSkillInfo.php", Nothing),
        ("AllianceUserProfile", "getUserGeneralInfo.php", () => new AllianceMemberVO { userId = Me }),
        ("AssignLeaderMenu", "allianceGetMemberNames.php", Nothing),
        ("AvaCoopMenu", "ava.php", Nothing),
        ("AvaLastRankMenu", "ava.php", Nothing),
        ("AvaShopMenu", "allianceSkillInfo.php", Nothing),
        ("AvaStatsMenu", "ava.php", Nothing),
        ("BookmarkMenu", "tileBookmark.php", Nothing),
        ("BoostResource", "showShop.php", () => 1),
        ("BuffMenu", "marchSkin.php", Nothing),
        ("Cities", "showSkill.php", Nothing),
        ("EmailMenu", "getGameTip.php", Nothing),
        ("GambleMenu", "getMagicalBox.php", Nothing),
        ("GenExpBoostMenu", "showShop.php", () => General.Instance.getGenerals()[0]["knightId"]!.Value),
        ("InventoryMenu", "showShop.php", Nothing),
        ("LeaderBoardPveMenu", "pve.php", Nothing),
        ("LeaderboardMenu", "getLeaderboard.php", Nothing),
        ("MarchMenu", "getDesTileInfo.php", () => new MarchStart((410, 410), 4)),
        ("MistExpeditionMenu", "pveTowerMarch.php", Nothing),
        ("Mission", "updateDailyQuests.php", () => "daily"),
        ("NewRecallEventMenu", "newRecallEvent.php", Nothing),
        ("OutpostMenu", "ava.php", Nothing),
        ("PlayerInfo", "showShop.php", Nothing),
        ("PlayerProfile", "getUserInformation.php", MyProfile),
        ("PlayerSetting", "inviteCode.php", Nothing),
        ("UserSettingMenu", "emailBlock.php", Nothing),
        ("MuseumBuilding", "getRoundEventTab.php", () => Built(Constant.Building.MUSEUM)),
        ("WarHallBuilding", "rally.php", () => Built(Constant.Building.WAR_HALL)),
        ("BarrackMenu", "getTroopLimit.php", () => Built(Constant.Building.BARRACKS)),
    ];

    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public ClosedPageTests()
    {
        // The tests set delays through game.Prompt, and they start only when the city is on the
        // screen.
        game = new(realm, isPrompt: true);
        game.UntilCity();
        game.Play(2);
    }

    /// <summary>
    /// The table of pages holds functions because it may be built before a game runs. User,
    /// generals and buildings are read only when a page has its turn.
    /// </summary>
    private static int Me => GameMain.Instance.getUserId();
    private static object? Nothing() => null;
    private static object MyProfile() => new UserDetailInfo { userId = Me.ToString(CultureInfo.InvariantCulture) };
    private static object Built(int kind) => Building.Instance.buildingInfo(Building.Instance.getPositionForType(kind), kind);

    [Fact]
    public void AnAnswerThatComesAfterItsPageWasClosedDoesNoHarm()
    {
        // Problems are collected, not asserted at once, so that one run reports on all the pages.
        var wrong = new List<string>();
        foreach (var (page, asks, with) in pages)
        {
            // Faults and visits add up over the whole run. These counts let the checks below look
            // only at what the current page has caused.
            var (faults, visits) = (game.Faults.Count(), realm.Realm.Journal.Visits.Count);
            Shop.Instance.updateShop = true;        // else only the first page asks for it
            LookInto(page, with());
            // A page that never sent its request would pass without testing anything, so the
            // missing request counts as a failure.
            if (realm.Realm.Journal.Visits.Skip(visits).All(visit => visit.Endpoint != asks)) wrong.Add($"{page} did not ask {asks}");
            if (End != ("MainChrom", false)) wrong.Add($"{page} left {End}");
            wrong.AddRange(game.Faults.Skip(faults).Select(fault => $"{page}: {fault}"));
        }
        Assert.Empty(wrong);
    }

    [Fact]
    public void NobodyIsToldThatAPageFailedWhichHeHasClosed()
    {
        // Here the answer is a failure, and it too must stay unseen once the page is closed.
        foreach (var (page, asks, with) in ((string, string, Func<object?>)[])[("GambleMenu", "getMagicalBox.php", Nothing), ("PlayerProfile", "getUserInformation.php", MyProfile)])
        {
            game.Line.ChangeText(asks, _ => """{"ok":false,"error_code":3001}""");
            LookInto(page, with());
            // The page stands on both sides only so that a failed comparison names it.
            Assert.Equal((page, ("MainChrom", false)), (page, End));
        }
    }

    /// <summary>Nothing covers the screen while he waits for the war's field, so he goes to the campaign. One overlay would lie on the other, also in his city.</summary>
    [Fact]
    public void WhoHasGoneElsewhereIsNotCalledToTheWar()
    {
        // The delay of 300 frames is set around this one request, so that the way to the campaign
        // isn't slowed as well.
        game.Prompt!.Delay = 10 * Slow;
        GameMain.Ava.Seed.RequestAvaSeed();
        game.Prompt.Delay = 0;
        // The limit is 9 here and not 60, because he must reach the campaign before the delayed
        // answer comes.
        GoToCampaign(9);
        // Long enough for the answer to arrive, which must leave him in the campaign.
        game.Play(20);
        Assert.Equal((true, ("PveMainChromMenu", false)), (GameMain.Instance.CheckCampaignLevel(), End));
    }

    /// <summary>He has tapped on the dungeon and gone home before it was there.</summary>
    [Fact]
    public void WhoHasLeftTheCampaignIsNotCalledToTheDungeon()
    {
        GoToCampaign();
        game.Play(3);
        game.Prompt!.Delay = 3 * Slow;
        AllianceBossController.Instance.ReqAllianceBossInfo();
        // Far shorter than the 90 frames of delay, so he goes home while the answer is still on
        // its way.
        game.Play(0.5);
        ((PveMainChromMenu)MenuMgr.Instance.getMenu("PveMainChromMenu")!).handleClick();
        game.Play(12);
        Assert.Equal((GameMain.CITY_SCENCE_LEVEL, ("MainChrom", false)), (GameMain.Instance.curSceneLev(), End));
    }

    /// <summary>He has tapped on the dungeon, gone home, and is on his way to the war when the answer comes: he would find himself in the dungeon after the battle.</summary>
    [Fact]
    public void WhoIsOnHisWayToTheWarIsNotCalledToTheDungeon()
    {
        GoToCampaign();
        game.Play(3);
        // Gives 75 frames. The answer should come after he has got home and asked for the war.
        game.Prompt!.Delay = 5 * Slow / 2;
        AllianceBossController.Instance.ReqAllianceBossInfo();
        // Set back at once, so that the request for the war is answered without delay and can
        // overtake the one for the dungeon.
        game.Prompt.Delay = 0;
        game.Play(0.3);
        ((PveMainChromMenu)MenuMgr.Instance.getMenu("PveMainChromMenu")!).handleClick();
        game.Until("home", () => GameMain.Instance.curSceneLev() == GameMain.CITY_SCENCE_LEVEL && MenuMgr.Instance.GetCurMenuName() == "MainChrom");
        GameMain.Ava.Seed.RequestAvaSeed();
        game.Until("the war", () => MenuMgr.Instance.GetCurMenuName() == "AvaMainChrome");
        game.Play(5);
        // Leaving the battle is the moment that counts: a dungeon remembered from the late answer
        // would open now, instead of the city.
        MenuMgr.Instance.getMenu<AvaMainChrome>()!.OnHomeButton();
        game.Play(5);
        Assert.Equal((GameMain.CITY_SCENCE_LEVEL, ("MainChrom", false)), (GameMain.Instance.curSceneLev(), End));
    }

    /// <summary>His line was broken, and he leaves the dungeon before it has told him what has happened meanwhile.</summary>
    [Fact]
    public void WhoHasLeftTheDungeonIsNotCalledBack()
    {
        AllianceBossController.Instance.ReqAllianceBossInfo();
        // The first request goes without delay, since he must be in the dungeon before he can
        // leave it.
        game.Until("the dungeon", () => MenuMgr.Instance.GetCurMenuName() == "AllianceBossListMenu");
        game.Play(3);
        game.Prompt!.Delay = 3 * Slow;
        // Stands for the line coming back; its request is the one that is delayed.
        AllianceBossController.Instance.OnNetworkConnected();
        game.Play(0.5);
        MenuMgr.Instance.PopMenu("AllianceBossListMenu");
        game.Play(12);
        // Looks through all the open menus and not only the one in front, as the dungeon could
        // also have come back beneath another.
        Assert.Equal((GameMain.CAMPAIGNMAP_SCENE_LEVEL, false), (GameMain.Instance.curSceneLev(), MenuMgr.Instance.hasMenuByName("AllianceBossListMenu")));
    }

    private void GoToCampaign(double seconds = 60)
    {
        // Goes through the main menu first, because the way to the campaign starts from its
        // object.
        MenuMgr.Instance.SwitchMenu("MainChrom", null);
        MenuMgr.Instance.mainChrom!.GotoCampaignScene();
        // Scene and menu are both waited for, as either may be there before the other.
        game.Until("the campaign", () => GameMain.Instance.CheckCampaignLevel() && MenuMgr.Instance.GetCurMenuName() == "PveMainChromMenu", seconds);
    }

    /// <summary>What is in front, and whether an error is told.</summary>
    private static (string, bool) End => (MenuMgr.Instance.GetCurMenuName(), ErrorMgr.Instance.IsShowError());

    /// <summary>
    /// Opens a page under delay, closes it before the answer, and plays on until the answer has
    /// come. The delay is set before the page opens, because pages ask as they open.
    /// </summary>
    private void LookInto(string page, object? with)
    {
        game.Prompt!.Delay = Slow;
        MenuMgr.Instance.PushMenu(page, with, "trans_immediate");
        game.Play(Look);
        // Makes sure that the page was really in front; otherwise closing it would show nothing.
        Assert.Equal(page, MenuMgr.Instance.GetCurMenuName());
        MenuMgr.Instance.SwitchMenu("MainChrom", null);
        // Must outlast the 30 frames of delay, so that the answer arrives here, after the page has
        // gone.
        game.Play(2);
        game.Prompt.Delay = 0;
        game.Play(0.2);
    }

    public void Dispose()
    {
        // The game goes first, as it still talks to the realm.
        game.Dispose();
        realm.Dispose();
    }
}
