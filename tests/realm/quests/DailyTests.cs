/*
 * Checks which tasks a ruler is given each day, how they are counted, and when they are paid. Some
 * tests go the client's way, asking updateDailyQuests.php for the list and
 * claimDailyQuestRewards.php for the reward, and move the clock by whole days in between. Others
 * change a player's state inside a turn and ask the matching entry of DailyRealm.kinds whether he
 * can do it. Tests that need a far developed ruler make their own realm with the Demo option.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The tasks of the day on the realm's side.</summary>
public sealed class DailyTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task WhatWasDoneIsPaidOnceAndTheNextDayBringsOthers()
    {
        // At noon: no day ends within the test.
        test.Clock.Pass(86400 * 1.5 - test.Clock.GetUtcNow().TimeOfDay.TotalSeconds);
        var ruler = await test.Ruler();
        var tasks = (await ruler.Ask("getSeed.php"))["seed"]!.Children("dailyQuests").Select(task => task.Value).ToList();
        Assert.Equal(5, tasks.Count);
        // When the loop ends, tasks is the list of the day on which a farm was found. The
        // comparison with the next day's ids at the end relies on that.
        while (!tasks.Exists(IsFarm))       // not every day
        {
            test.Clock.Pass(86400);
            tasks = [.. (await ruler.Ask("updateDailyQuests.php")).Children("dailyQuests").Select(task => task.Value)];
        }
        var farms = tasks.Find(IsFarm)!;
        // Nothing is built yet, so this claim must be refused; the same claim pays once one farm
        // stands.
        Assert.NotEqual(0, (await Claim(farms)).Int("error_code"));
        await ruler.Ask("construct.php", ("cid", 101), ("pos", 100), ("type", 1), ("lv", 1));
        // Ten minutes are enough for the farm to be finished and counted.
        test.Clock.Pass(600);
        var now = (await ruler.Ask("updateDailyQuests.php")).Children("dailyQuests").Select(task => task.Value).ToList();
        Assert.Equal(1, now.Find(task => task.Int("id") == farms.Int("id")).Int("doneCnt"));
        var glasses = test.Player.Items(1);
        Assert.Equal(0, (await Claim(farms)).Int("error_code"));
        Assert.Equal(glasses + farms.Int("rewards", "a0", "qty"), test.Player.Items(1));
        Assert.NotEqual(0, (await Claim(farms)).Int("error_code"));
        test.Clock.Pass(86400);
        var next = (await ruler.Ask("updateDailyQuests.php")).Children("dailyQuests").Select(task => task.Value.Int("id")).ToList();
        Assert.Equal(5, next.Count);
        Assert.DoesNotContain(next, id => tasks.Exists(task => task.Int("id") == id));

        // The first parameter is the building type, here the same 1 that the construct request
        // raises.
        static bool IsFarm(HashObject task) => task.Text("params", "a0") == "1";
        Task<HashObject> Claim(HashObject task) => ruler.Ask("claimDailyQuestRewards.php", ("questId", task.Int("id")));
    }

    /// <summary>Who was at it until midnight gets his reward the next day; later a letter brings it.</summary>
    [Theory]
    [InlineData(1, 6, 0)]
    [InlineData(2, 5, Refusal.Over)]
    public async Task WhatWasDoneCanBeClaimedTheDayAfter(int days, int tasks, int refused)
    {
        var ruler = await test.Ruler();
        var first = (await ruler.Ask("updateDailyQuests.php")).Int("dailyQuests", "a0", "id");
        // Four barracks at once fulfil the first task of the list without building anything. It
        // stays unclaimed, so that the coming midnights have something to carry over.
        test.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, Deed.Build, Constant.Building.BARRACKS, count: 4));
        for (var day = 0; day < days; day++)
        {
            test.Clock.Pass(86400);
            // The first midnight leaves six tasks, five new ones and the finished one. After the
            // second the old one is gone and five remain.
            Assert.Equal(day == 0 ? 6 : tasks, (await ruler.Ask("updateDailyQuests.php")).Children("dailyQuests").Count());
        }
        Assert.Equal(refused, (await ruler.Ask("claimDailyQuestRewards.php", ("questId", first))).Int("error_code"));
        // After one day the claim itself pays and no letter has come; after two it is refused and
        // one letter is there.
        Assert.Equal(days - 1, test.Letters("Tasks of other days").Count);
    }

    /// <summary>No building outgrows its castle.</summary>
    [Theory, InlineData(9, true, false), InlineData(8, true, true), InlineData(9, false, true)]
    public async Task NobodyIsAskedToRaiseWhatIsAsHighAsTheCastle(int level, bool isFull, bool can)
    {
        await test.Ruler();
        test.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            var construction = new Construction(turn.Realm, player.City(101));
            // The castle stands at 9, which is the limit for the villas below.
            construction.Put(0, Constant.Building.PALACE, 9, "1011");
            // Villas fill the slots up to 35, all at 9 but the one in slot 9, which gets the level
            // under test. A full city with that villa at 8 still has something to raise; with it
            // at 9 it has nothing.
            for (var slot = isFull ? 2 : 3; slot <= 35; slot++) construction.Put(slot, Constant.Building.VILLA, slot == 9 ? level : 9, Text(slot));
            // An empty slot is reason enough for the task: a new villa can be built there even
            // when the others are as high as the castle.
            if (!isFull) player.City(101).Buildings.Remove("pos2");
            Assert.Equal(can, DailyRealm.kinds.Single(kind => kind.Params.Contains(Constant.Building.VILLA)).Can(turn, player));
        });
    }

    /// <summary>The forge opens only when the knights' hall has grown, too.</summary>
    [Theory, InlineData(3, false), InlineData(4, true)]
    public async Task NobodyIsSentToAForgeThatIsShut(int hall, bool can)
    {
        using var grown = new TestRealm(options => options with { Demo = true });
        await grown.Ruler();
        grown.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            // The halls of all his cities are set, since a higher one left in another city could
            // open the forge and spoil the case with level 3.
            foreach (var city in player.Cities)
                foreach (var (_, building) in player.Seed.Children("buildings", $"city{city}"))
                    if (building.Int("a0") == Constant.Building.GENERALS_QUARTERS) building.Set(hall, "a1");
            Assert.Equal(can, DailyRealm.kinds.Single(kind => kind.Deed == Deed.ForgeGear).Can(turn, player));
        });
    }

    /// <summary>The forge draws new skills only for who has opened it with a ring.</summary>
    [Fact]
    public async Task WhoHasNoRingIsNotAskedForItsSkills()
    {
        using var grown = new TestRealm(options => options with { Demo = true });
        await grown.Ruler();
        grown.Realm.Do(turn =>
        {
            var (player, task) = (turn.Player(1)!, DailyRealm.kinds.Single(kind => kind.Deed == Deed.ResetGear));
            Assert.True(task.Can(turn, player));
            var gear = GearStore.Of(turn, player).List;
            // The rings are copied to a list first, because the loop removes them from the
            // collection it would otherwise still be reading.
            foreach (var (key, _) in gear.Children().Where(piece => piece.Value.Int("t") == Constant.ArmType.Ring).ToList()) gear.Remove(key);
            Assert.False(task.Can(turn, player));
        });
    }

    /// <summary>His buildings take days.</summary>
    [Fact]
    public async Task AGrownRulerIsNotAskedToBuildTheWholeDay()
    {
        using var grown = new TestRealm(options => options with { Demo = true });
        var ruler = await grown.Ruler();
        // The clock moves on after each check, so the first list is that of the starting day.
        for (var day = 0; day < 14; day++, grown.Clock.Pass(Day))
            Assert.InRange((await ruler.Ask("updateDailyQuests.php")).Children("dailyQuests").Count(task => task.Value.Int("type") == (int)Deed.Build), 1, 3);
    }

    /// <summary>Each kind counts what really happens, and takes its turn when a ruler can do it.</summary>
    [Fact]
    public async Task AGrownRulerIsAskedForEverythingThatHeCanDo()
    {
        using var grown = new TestRealm(options => options with { Demo = true });
        var ruler = await grown.Ruler();
        var asked = new HashSet<int>();
        for (var day = 0; day < 5; day++, grown.Clock.Pass(86400))
            foreach (var (_, task) in (await ruler.Ask("updateDailyQuests.php")).Children("dailyQuests"))
            {
                asked.Add(task.Int("type"));
                // A task that takes anything is served with 1; the others count only the thing
                // they name.
                var what = task.Int("params", "a0") == Goals.Any ? 1 : task.Int("params", "a0");
                // A million is meant to exceed whatever number the task asks for, so one deed
                // completes it and the claim must succeed.
                grown.Realm.Do(turn => Deeds.Done(turn, turn.Player(1)!, (Deed)task.Int("type"), what, count: 1_000_000));
                Assert.Equal(0, (await ruler.Ask("claimDailyQuestRewards.php", ("questId", task.Int("id")))).Int("error_code"));
            }
        // The set drops repeated types, so these are the kinds met in five days. A kind that is
        // added, or that this ruler can or can't do any more, changes the list.
        Assert.Equal([1, 2, 3, 4, 6, 7, 8, 10, 11, 13], asked.Order());
    }
}
