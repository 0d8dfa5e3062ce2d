/*
 * Plays the monthly season against a test realm, mostly by asking its endpoints as ruler 1 and
 * comparing error codes, and once through the running client. A season is opened with the pass
 * item; done tasks are claimed for points, the points pay for places on a map, and the finished
 * map gives a chest. The tests put items straight into the player's store, enter deeds inside a
 * realm turn and move the test clock instead of waiting. The realm, its clock and its player are
 * shared by a test and its helpers, so the order of calls matters within each test. A seed is
 * asked for or the city awaited before a season is touched.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>The season, from its pass to its chest, and with a mouse from the city.</summary>
public sealed class SeasonTests : IDisposable
{
    /// <summary>
    /// Item numbers: the pass is used up by unlockPass.php, points pay for places on the map, and
    /// an exchange item pays for a swap of type 2.
    /// </summary>
    private const int Pass = 4600, Point = 4601, Exchange = 4602;

    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Walks a whole month in order: refusals before the pass and before the points, then the full
    /// map, the chest, and the reset in the next month. The steps build on each other, since the
    /// refusals can be seen only while pass or points are still missing.
    /// </summary>
    [Fact]
    public async Task AMonthIsPlayedThrough()
    {
        var ruler = await test.Ruler();
        var seed = (await ruler.Ask("getSeed.php"))["seed"]!;
        var end = DateTimeOffset.FromUnixTimeSeconds(seed.Long("seasonPassEvent", "endTime"));
        Assert.Equal((1, 0, 0), (end.Day, end.Hour, seed.Children("passMission").Count));     // the season's button doesn't light up for what only the pass would bring
        test.Player.GiveItem(Pass, 1);
        Assert.Equal(411, await Ask("unlockMapReward.php", "lid", 50));                 // without the pass
        Assert.Equal(0, await Ask("unlockPass.php", "iid", Pass));
        // The pass was used up by the first call, so a second one is refused with 401 and the
        // count stays at 0.
        Assert.Equal((0, 401), (test.Player.Items(Pass), await Ask("unlockPass.php", "iid", Pass)));
        Assert.Equal(12, (await ruler.Ask("updateSeed.php")).Children("passMission").Count);  // without a hospital nobody heals
        Assert.Equal(4, await Ask("unlockMapReward.php", "lid", 50));                   // without points
        test.Player.GiveItem(Point, 10_000);
        Assert.Equal(401, await Ask("unlockMapReward.php", "lid", 1));                  // nobody gets there yet
        Assert.Equal(401, await Ask("getSeasonFinalReward.php", "x", 1));

        // Goes through the map breadth first from place 50. Each reply names the places that have
        // just come into reach, and these join the queue. A place named twice would be asked for
        // twice and fail the check on error_code, so the walk also shows that none is offered
        // again.
        var open = new Queue<int>([50]);
        var taken = 0;
        for (; open.TryDequeue(out var place); taken++)
        {
            var reply = await ruler.Ask("unlockMapReward.php", ("lid", place));
            Assert.Equal(0, reply.Int("error_code"));
            foreach (var (_, next) in reply.Children("locationIds")) open.Enqueue(next.Int());
        }
        // The walk took 99 places, and the starting place cannot be taken a second time.
        Assert.Equal((99, 401), (taken, await Ask("unlockMapReward.php", "lid", 50)));
        // What is left of the 10,000 points must match the sum of COST over the map's rows, so
        // every place was charged at its table price and none twice.
        var points = test.Realm.Tables.Get<GDS_SeasonPassMap>().GetSeasonMaps().Sum(row => row.COST);
        Assert.Equal(10_000 - points, test.Player.Items(Point));
        var chests = test.Player.Items(60003);
        // The two calls run from left to right: the first gives the chest, the second is refused.
        // The count of item 60003 then proves that exactly one was added.
        Assert.Equal((0, 401), (await Ask("getSeasonFinalReward.php", "x", 1), await Ask("getSeasonFinalReward.php", "x", 1)));
        Assert.Equal(chests + 1, test.Player.Items(60003));

        // Must come while the map is complete and before the clock moves on, because it looks at
        // tasks handed out to a ruler with nothing left to take this month.
        await NextTaskBringsLittle(ruler);

        // 31 days reach past the end of any month, so the ruler comes back in a new season. The
        // pass is closed again and place 50 is the one place with a status above 0.
        test.Restart(() => test.Clock.Pass(31 * Day));
        ruler = await test.Ruler();
        seed = (await ruler.Ask("getSeed.php"))["seed"]!;
        Assert.False((bool)seed.At("seasonPassEvent", "unlockPass")!.Value!);
        Assert.Equal([50], seed.Children("seasonMap").Where(place => place.Value.Int("status") > 0).Select(place => place.Value.Int("locationId")));

        async Task<int> Ask(string endpoint, string field, int value) => (await ruler.Ask(endpoint, (field, value))).Int("error_code");
    }

    /// <summary>Tasks that come now are no way to the whole map of the next month.</summary>
    private async Task NextTaskBringsLittle(TestClient ruler)
    {
        // The deed is read from the season's last task and done a million times, more than enough
        // for its target.
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, (Deed)Season.Of(turn, turn.Player(1)!).Tasks.Last().Value.Int("deed"), count: 1_000_000));
        // Value equals targetValue after a million deeds, so counting stops at the target. That
        // equality is how a finished task is found here.
        var last = (await ruler.Ask("getSeasonTaskDetail.php")).Children("tasks").Last(task => task.Value.Int("type") == 1 && task.Value.Int("value") == task.Value.Int("targetValue")).Value;
        // The task that replaces the claimed one may bring at most a third of its points, rounded
        // down: for a claimed task of 30 points, anything from 1 to 10 passes.
        Assert.InRange((await ruler.Ask("claimPassPoint.php", ("taskId", last.Int("id")))).Int("newTask", "point"), 1, last.Int("point") / 3);
    }

    /// <summary>
    /// Here no place is taken, yet the ruler holds 10,000 points, which AMonthIsPlayedThrough shows
    /// to be enough for the whole map. New tasks must already bring little, so it is the points in
    /// hand that count and not the places taken.
    /// </summary>
    [Fact]
    public async Task WhoCouldTakeAllPlacesWinsNothingByLeavingOneOpen()
    {
        var ruler = await test.Ruler();
        await ruler.Ask("getSeed.php");
        test.Player.GiveItem(Pass, 1);
        await ruler.Ask("unlockPass.php", ("iid", Pass));
        test.Player.GiveItem(Point, 10_000);
        await NextTaskBringsLittle(ruler);
    }

    /// <summary>
    /// Does the same deeds with and without the pass, claims nothing, and lets the month run out.
    /// The letter must bring the points to a ruler with the pass, while one without it must stay
    /// below 210.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhatWasNotClaimedIsSentToWhoHadThePass(bool hasPass)
    {
        var ruler = await test.Ruler();
        await ruler.Ask("getSeed.php");
        test.Realm.Do(turn =>
        {
            // Set directly on the season, so neither the item nor unlockPass.php is needed and
            // both cases differ in this flag alone.
            Season.Of(turn, turn.Player(1)!).HasPass = hasPass;
            Deeds.Done(turn, turn.Player(1)!, Deed.Build, count: 1000);
        });
        test.Restart(() => test.Clock.Pass(31 * Day));
        // The ruler has to come back and ask for his seed before the letters are counted.
        await (await test.Ruler()).Ask("getSeed.php");
        var points = test.Letters("The season is over").Sum(letter => letter.Long("itemRewards", $"{Point}"));
        Assert.Equal(hasPass, points >= 210);       // two milestones, and perhaps a task that came by chance
    }

    /// <summary>Rulers whose season began when everybody was asked to heal get something else to do.</summary>
    [Fact]
    public async Task AnOldSeasonAsksForNothingImpossible()
    {
        var ruler = await test.Ruler();
        await ruler.Ask("getSeed.php");
        test.Realm.Do(turn =>
        {
            var season = Season.Of(turn, turn.Player(1)!);
            season.HasPass = true;
            var tasks = season.Tasks;
            // Turns one task of type 0 and one of type 1 into healing, as an older saved season
            // could hold them. This ruler has no hospital and could never finish them.
            foreach (var type in new[] { 0, 1 }) tasks.Last(task => task.Value.Int("type") == type).Value.Set((int)Deed.Heal, "deed");
        });
        var left = (await ruler.Ask("getSeed.php")).Children("seed", "passMission").Select(task => task.Value).ToList();
        // Eight and three make eleven, one fewer than the twelve of a newly opened pass in
        // AMonthIsPlayedThrough. That fits a milestone being dropped while a task by chance is
        // replaced, so that three of those remain.
        Assert.Equal((8, 3), (left.Count(task => task.Int("type") == 0), left.Count(task => task.Int("type") == 1)));
        Assert.DoesNotContain(left, task => task.Int("deed") == (int)Deed.Heal);
    }

    /// <summary>Only what was done brings points, once; those by chance make room for others.</summary>
    [Fact]
    public async Task TasksAreCountedClaimedAndExchanged()
    {
        var ruler = await test.Ruler();
        await ruler.Ask("getSeed.php");
        test.Player.GiveItem(Pass, 1);
        await ruler.Ask("unlockPass.php", ("iid", Pass));
        var random = await Random();
        // Nothing has been done for this task yet, so the claim is refused and the task stays.
        Assert.Equal(401, (await ruler.Ask("claimPassPoint.php", ("taskId", random[0].Int("id")))).Int("error_code"));
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, (Deed)random[0].Int("deed"), count: 1_000_000));
        var claimed = await ruler.Ask("claimPassPoint.php", ("taskId", random[0].Int("id")));
        // A task by chance leaves the list when it is claimed, so its id is unknown the second
        // time and gives 411. The points must be those of the one claim.
        Assert.Equal((random[0].Long("point"), 411), (test.Player.Items(Point), (await ruler.Ask("claimPassPoint.php", ("taskId", random[0].Int("id")))).Int("error_code")));
        Assert.Contains(claimed.Int("newTask", "id"), (await Random()).Select(task => task.Int("id")));
        // First throws if no milestone has reached its target by now. Unlike a task by chance, a
        // claimed milestone answers a second claim with 401.
        var milestone = (await Tasks()).First(task => task.Int("type") == 0 && task.Int("value") == task.Int("targetValue")).Int("id");
        Assert.Equal((0, 401),
            ((await ruler.Ask("claimPassPoint.php", ("taskId", milestone))).Int("error_code"), (await ruler.Ask("claimPassPoint.php", ("taskId", milestone))).Int("error_code")));

        // Type 1 is the swap that costs nothing but time: it works once and is then refused with
        // 401. Type 2 needs an exchange item and gives 4 without one.
        Assert.Equal((0, 401, 4), (await Swap(1), await Swap(1), await Swap(2)));
        test.Player.GiveItem(Exchange, 1);
        Assert.Equal((0, 0), (await Swap(2), (int)test.Player.Items(Exchange)));
        test.Clock.Pass(8 * Hour);
        Assert.Equal(0, await Swap(1));
        // Three different deeds after several swaps: a new task must not repeat a deed that is
        // already asked for.
        Assert.Equal(3, (await Random()).Select(task => task.Int("deed")).Distinct().Count());
        // It was done while he was still asked whether he wants another one.
        test.Clock.Pass(8 * Hour);
        var done = (await Random())[0];
        // The eight hours before this make a free swap possible again, so the 411 that follows
        // comes from the task being done and not from the wait. The refused swap leaves the task
        // claimable.
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, (Deed)done.Int("deed"), count: 1_000_000));
        Assert.Equal((411, 0), (await Swap(1), (await ruler.Ask("claimPassPoint.php", ("taskId", done.Int("id")))).Int("error_code")));

        async Task<List<HashObject>> Tasks() => [.. (await ruler.Ask("getSeasonTaskDetail.php")).Children("tasks").Select(task => task.Value)];
        async Task<List<HashObject>> Random() => [.. (await Tasks()).Where(task => task.Int("type") == 1)];
        // Reads the list anew for each swap, because the id of the first task changes once it has
        // been exchanged.
        async Task<int> Swap(int type) =>
            (await ruler.Ask("refreshSeasonTask.php", ("taskId", (await Random())[0].Int("id")), ("type", type), ("iid", Exchange))).Int("error_code");
    }

    /// <summary>Who looks often has a new task at once. His map lasts for three weeks all the same.</summary>
    [Fact]
    public async Task AfterFiveTasksForEachDayNewOnesBringLittleUntilTomorrow()
    {
        test.Clock.Pass(Season.EndOf(test.Realm.Now) - test.Realm.Now);       // on the first day
        var ruler = await test.Ruler();
        await ruler.Ask("getSeed.php");
        test.Player.GiveItem(Pass, 1);
        await ruler.Ask("unlockPass.php", ("iid", Pass));
        var points = new List<int>();
        // Each turn finishes and claims a task and notes what its successor would bring. The first
        // five successors are good and the next two poor.
        for (var claims = 0; claims < 7; claims++) points.Add(await Next());
        // Who exchanges a task neither loses a good one by it nor wins one.
        test.Player.GiveItem(Exchange, 2);
        foreach (var isGood in (bool[])[true, false])
        {
            // Runs while tasks of both sorts are on the list, which the seven claims have brought
            // about. Each exchange uses one of the two items and must keep a task on its side of
            // the 25 points.
            var task = Tasks().First(task => Season.IsRandom(task) && IsGood(task.Int("point")) == isGood);
            Assert.Equal(isGood, IsGood((await ruler.Ask("refreshSeasonTask.php", ("taskId", task.Int("id")), ("type", 2), ("iid", Exchange))).Int("newTask", "point")));
        }
        test.Clock.Pass(Day);
        points.Add(await Next());
        Assert.Equal([true, true, true, true, true, false, false, true], points.Select(IsGood));

        static bool IsGood(int points) => points >= 25;
        // Reads the season itself and not an endpoint. ToList finishes the query inside the turn,
        // so nothing is read from the season after the turn is over.
        List<HashObject> Tasks() => test.Realm.Do(turn => Season.Of(turn, turn.Player(1)!).Tasks.Select(task => task.Value).ToList());

        async Task<int> Next()
        {
            // Relies on new tasks being added at the end, so that the last one is the successor
            // from the call before.
            var task = Tasks().Last();
            test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, (Deed)task.Int("deed"), count: 1_000_000));
            return (await ruler.Ask("claimPassPoint.php", ("taskId", task.Int("id")))).Int("newTask", "point");
        }
    }

    /// <summary>
    /// Takes the same way with a mouse in the client: open the pass, take the first place, then
    /// claim a task. The game has to reach the city first, since ruler 1 does not exist before
    /// that.
    /// </summary>
    [Fact]
    public void ARulerOpensThePassTakesAPlaceAndClaimsATask()
    {
        using var game = new RunningGame(test);
        game.UntilCity();
        test.Realm.Do(turn =>
        {
            turn.Player(1)!.GiveItem(Pass, 1);
            turn.Player(1)!.GiveItem(Point, 6);
        });
        // The items were put into the realm behind the client's back; after a restart it loads
        // them.
        game.Restart();
        game.Play(2);
        var (menus, map) = (MenuMgr.Instance, PassMissionMapManager.Instance);
        menus.mainChrom!.btnSeasonPass!.Click();
        game.Until("the pop-up", () => menus.getMenu<PassMissionUnlock>() != null);
        game.Play(1);
        Press("OK", () => map.GetUnlockPass());
        game.Until("the season", () => menus.getMenu<PassMissionMenu>() != null);
        game.Play(1);
        Press("Claim", () => map.GetUnlockedCount() == 1);
        // Six points were given and none are left, so place 50 costs six. Taking it makes place 51
        // ready to be unlocked.
        Assert.Equal((0, UnlockedState.Unlockable), (map.GetMyApCount(), map.maps[51].unlockedState));
        Press("Tasks", () => menus.getMenu<PassMissionMenu>()!.toolBar.selectedIndex == 1);
        game.Play(1);
        var task = PassMissionQuestManager.Instance.GetRandomQuests()[0];
        // In the client's quest, taskId is the number of the deed, not the id that
        // claimPassPoint.php takes. The deeds are entered in the realm while the page stays open,
        // so the row must catch up without being opened again.
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, (Deed)task.taskId, count: 1_000_000));
        game.Until("the task that is done, on the open page", () => game.Stage.Gui!.Drawn.Any(drawn =>
            drawn.Text == Datas.getArStringWithParams(task.DesKey, _Global.NumFormat(task.RequestedCount), _Global.NumFormat(task.RequestedCount))), 60);
        // each row has such a button
        new Pointer(game.Stage, 1 / 30f).Click(game.Stage.Gui!.Drawn.SkipWhile(drawn => drawn.Text != "The Season").First(drawn => drawn.Text == "Claim").Area.Center);
        // The balance was 0 before the click, so it must now equal the reward of the finished
        // task. A click on the wrong row's button would not get there.
        game.Until("the points", () => map.GetMyApCount() == task.reward.ItemCount);
        Assert.Equal(test.Player.Items(Point), map.GetMyApCount());
        Assert.Equal(3, PassMissionQuestManager.Instance.GetRandomQuests().Count);
        Assert.Empty(game.Faults);

        // Clicks once and then waits, so the text must already be drawn and at rest. The short
        // plays before the calls see to that.
        void Press(string text, Func<bool> answered)
        {
            new Pointer(game.Stage, 1 / 30f).ClickOn(text);
            game.Until("the answer to " + text, answered);
        }
    }
}
