/*
 * Keeps one client running while the realm's clock crosses midnight or the end of a month, and
 * checks what it then shows and holds. Most steps go through Sleep, which moves the clock and then
 * plays on long enough for the client to hear of it. The game is driven by its own menus, managers
 * and pointer, and the results are read from those managers or from the texts drawn on the stage.
 * Recording is switched on before a test looks for drawn texts.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>Midnight comes while the game is open: what begins anew with each day does so for who plays on, too.</summary>
public sealed class DayChangeTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>The night is over for realm and client. What the client doesn't count itself it hears with the next news.</summary>
    private void Sleep(RunningGame game, double seconds)
    {
        test.Clock.Pass(seconds);
        game.Play(70);
    }

    [Fact]
    public void WhoPlaysOnGetsTheTasksOfTheNewDay()
    {
        using var game = new RunningGame(test);
        game.UntilCity();
        game.Play(5);
        // Realm and client both start from 30, so the 0 found after midnight can only come from
        // the change of day.
        test.Change(player => player.Seed.Set(30, "gearSkillResetCount", "playercount"));
        GameMain.Instance.getSeed().Set(30, "gearSkillResetCount", "playercount");
        game.Stage.Gui!.Recording = true;
        MenuMgr.Instance.PushMenu("Mission", "daily");
        game.Until("the tasks", () => Shows(game, DailyQuestManager.Instance.UnclaimedQuests[1]));
        var before = DailyQuestManager.Instance.UnclaimedQuests.Select(task => task.Id).ToList();
        // Ten seconds past midnight: at 18:00 it sleeps six hours and ten seconds.
        Sleep(game, Day - test.Clock.GetUtcNow().TimeOfDay.TotalSeconds + 10);
        var now = DailyQuestManager.Instance.UnclaimedQuests.Select(task => task.Id).ToList();
        Assert.Equal(5, now.Count);
        Assert.Empty(now.Intersect(before));
        Assert.True(Shows(game, DailyQuestManager.Instance.UnclaimedQuests[1]));
        Assert.Equal(0, GearManager.Instance.PlayerGachaResetCount);
        Assert.Empty(game.Faults);
    }

    /// <summary>He hasn't minimised the window: the first touch of the morning begins his day.</summary>
    [Fact]
    public void WhoComesBackToAnOpenWindowGetsTheDaysGift()
    {
        using var game = new RunningGame(test);
        game.UntilCity();
        game.Play(5);
        var today = test.Clock.GetUtcNow();
        Sleep(game, Day);
        var days = today.Month == test.Clock.GetUtcNow().Month ? 2 : 1;         // a new month counts anew
        // The client's login time is compared with the machine's clock, which the test clock
        // doesn't move, so yesterday's login is written by hand.
        Datas.Instance.setLoginTime(DateTime.Now.AddDays(-1).Ticks);
        var pointer = new Pointer(game.Stage, 1 / 30f);
        pointer.Move(new(320, 5));
        Assert.Equal(days, DailyLoginRewardMgr.Instance.LoginDayCnt);      // he was there all the time, and may take the new day's gift
        MenuMgr.Instance.PushMenu("Mission", "daily");
        game.Play(2);
        // He seems to have touched nothing for eight hours, so the next move of the pointer counts
        // as a return.
        GameMain.Instance.touched = DateTime.UtcNow.AddHours(-8);
        pointer.Move(new(320, 7));
        Assert.Equal("Mission", MenuMgr.Instance.GetCurMenuName());     // what he has begun there stays
        // An offer lay below it.
        for (var i = 0; i < 4 && !MenuMgr.Instance.CanTouchMap(); i++, game.Play(2)) MenuMgr.Instance.PopMenu("");
        GameMain.Instance.touched = DateTime.UtcNow.AddHours(-8);
        pointer.Move(new(320, 9));
        // What the touch has set off gets a moment to begin, or the city still on the screen might
        // already satisfy the wait below.
        game.Play(0.1);
        game.UntilCity();
        Assert.Equal((days, true), (DailyLoginRewardMgr.Instance.LoginDayCnt, DailyLoginRewardMgr.Instance.FirstLoginToday));      // the calendar opens by itself
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void WhoPlaysOverMidnightSeesThatAnotherGiftWaits()
    {
        using var game = new RunningGame(test);
        game.UntilCity();
        game.Play(5);
        game.Stage.Gui!.Recording = true;
        var (calendar, overlay) = (DailyLoginRewardMgr.Instance, MenuMgr.Instance.mainChrom!);
        calendar.ClaimReward(1);
        // The red dot must go out first; otherwise its being there after midnight would prove
        // nothing.
        game.Until("the gift", () => !overlay.dailyLoginRedDot.visible);
        MenuMgr.Instance.PushMenu(nameof(DailyLoginRewardMenu), null, "trans_immediate");
        Sleep(game, Day - test.Clock.GetUtcNow().TimeOfDay.TotalSeconds + 10);
        Assert.True(overlay.dailyLoginRedDot.visible);
        Assert.Contains(game.Stage.Gui!.Drawn, it => it.Text.StartsWith(Datas.GetFormattedString("Dailylogin.Logindesc_1", 2), StringComparison.Ordinal));
    }

    /// <summary>The page with the old month's gifts stood open.</summary>
    [Fact]
    public void WhoTakesAGiftOfTheLastMonthHearsThatItIsOver()
    {
        var now = test.Clock.GetUtcNow();
        // One minute before the month ends: from noon on 15 June the clock goes to 23:59 on 30
        // June. AddMonths also carries December into the next year.
        test.Clock.Pass((new DateTimeOffset(now.Year, now.Month, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(1) - now).TotalSeconds - 60);
        using var game = new RunningGame(test);
        game.UntilCity();
        game.Play(5);
        game.Stage.Gui!.Recording = true;
        var calendar = DailyLoginRewardMgr.Instance;
        MenuMgr.Instance.PushMenu(nameof(DailyLoginRewardMenu), null, "trans_immediate");
        game.Play(1);
        Assert.True(calendar.CanClaimAny);
        // The clock crosses into the new month without the client being told, so its page still
        // offers the old gift.
        test.Clock.Pass(60);
        calendar.ClaimReward(1);
        game.Until("the reason", () => game.Stage.Gui!.Drawn.Any(it => it.Text == Datas.getArString("Error.err_411")), 5);
        game.Until("the new month", () => MenuMgr.Instance.getMenu(nameof(DailyLoginRewardMenu)) == null, 5);
        Assert.False(calendar.CanClaimAny);
    }

    /// <summary>
    /// Only the beginning has to match, so a drawn text may go on after the task's description.
    /// </summary>
    private static bool Shows(RunningGame game, DailyQuestDataAbstract task) =>
        game.Stage.Gui!.Drawn.Any(it => it.Text.StartsWith(task.Desc, StringComparison.Ordinal));

    [Fact]
    public void WhoPlaysOnSeesTheNewMonthsSeason()
    {
        using var game = new RunningGame(test);
        game.UntilCity();
        game.Play(5);
        test.Change(player =>
        {
            player.GiveItem(Constant.PassMission.OpenPassMissionItemId, 1);
            player.GiveItem(Constant.PassMission.ApItemId, 100);
        });
        // The items were given on the realm's side only; the restart brings them to the client,
        // which needs them to open the pass and a place on its map.
        game.Restart();
        game.Play(2);
        var map = PassMissionMapManager.Instance;
        map.unlockPassSeassion();
        game.Until("the pass", map.GetUnlockPass);
        map.unlockMapReward(map.maps[50]);
        game.Until("a place", () => map.GetUnlockedCount() == 1);
        Sleep(game, 17 * Day);
        // The pass and the place unlocked in the old season must both be gone, without another
        // restart.
        Assert.Equal((false, 0), (map.GetUnlockPass(), map.GetUnlockedCount()));
        Assert.Empty(game.Faults);
    }
}
