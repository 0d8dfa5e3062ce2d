/*
 * Follows the tasks of one day: a claim is refused before the work, paid once after it and refused
 * again, and a day later five others have come.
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
        var ruler = await test.Ruler();
        var tasks = (await ruler.Ask("getSeed.php"))["seed"]!.Children("dailyQuests").Select(task => task.Value).ToList();
        Assert.Equal(5, tasks.Count);
        // The task is chosen by its parameter, which matches the type of building constructed
        // below.
        var farms = tasks.Find(task => task.Text("params", "a0") == "1")!;
        Assert.NotEqual(0, (await Claim(farms)).Int("error_code"));
        await ruler.Ask("construct.php", ("cid", 101), ("pos", 100), ("type", 1), ("lv", 1));
        // Moves the test's clock, so the construction ends without real waiting.
        test.Clock.Pass(600);
        var now = (await ruler.Ask("updateDailyQuests.php")).Children("dailyQuests").Select(task => task.Value).ToList();
        Assert.Equal(1, now.Find(task => task.Int("id") == farms.Int("id")).Int("doneCnt"));
        // Read right before the paid claim, so that the difference is the reward alone.
        var glasses = test.Player.Items(1);
        Assert.Equal(0, (await Claim(farms)).Int("error_code"));
        Assert.Equal(glasses + farms.Int("rewards", "a0", "qty"), test.Player.Items(1));
        Assert.NotEqual(0, (await Claim(farms)).Int("error_code"));
        // A full 24 hours reach the next date from whatever time the test began.
        test.Clock.Pass(86400);
        var next = (await ruler.Ask("updateDailyQuests.php")).Children("dailyQuests").Select(task => task.Value.Int("id")).ToList();
        Assert.Equal(5, next.Count);
        Assert.DoesNotContain(next, id => tasks.Exists(task => task.Int("id") == id));

        Task<HashObject> Claim(HashObject task) => ruler.Ask("claimDailyQuestRewards.php", ("questId", task.Int("id")));
    }
}
