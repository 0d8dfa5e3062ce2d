/*
 * Tests the queue of healings, one for each city, from the server's report to the announcement of
 * its end. Tell puts a report into the seed and initialises the queue; Seconds moves the clock and
 * updates it. The current city is 4, chosen in the constructor. A plain menu is kept open there so
 * that an end has a screen to be told to, and Ends reads this from the diary.
 */
namespace Highmarch.Client.Tests;

/// <summary>Healings as the server tells of them, and their end.</summary>
public sealed class HealQueueTests : MenuTest
{
    private const long Now = 100_000;

    private static HealQueue Queue => HealQueue.Instance;
    /// <summary>How often the open screens were told of an end since the last look.</summary>
    private static int Ends => Diary.Read().Split(' ').Count(line => line.Contains("heal_complete"));

    public HealQueueTests()
    {
        GameMain.unixtime = Now;
        GameMain.Instance.getSeed().Table = JSONParse.ParseStatic("""{"cities": [[4, "Here", 1, 1, 1, 0, 1], [5, "There", 2, 2, 1, 0, 2]]}""")!.Table;
        GameMain.Instance.ChooseCity();
        Files["Prefabs/menu/MenuA"] = "<MenuA/>";
        Menus.InitMainMenu();
        Menus.PushMenu("MenuA", null, "trans_immediate");
        Settle();
    }

    /// <summary>
    /// Only the report is exchanged; the cities in the seed remain.
    /// </summary>
    private static void Tell(string cities)
    {
        GameMain.Instance.getSeed()["hospital_queue"] = JSONParse.ParseStatic(cities);
        Queue.init(GameMain.Instance.getSeed());
    }

    /// <summary>
    /// Times are counted from the fixed Now and not from the moving clock, so telling the same job
    /// again gives the same end. The troops come as text and as number, and unit3 with 0 and the
    /// key x must not be counted: 8 + 3 = 11.
    /// </summary>
    private static string Job(int id, long left, int status = 1) =>
        $$"""{"q{{id}}": {"status": {{status}}, "startTime": "{{Now - 100}}", "endTime": {{Now + left}}, "unit2": "8", "unit11": 3, "unit3": 0, "x": 5} }""";

    private static void Seconds(int count)
    {
        for (; count > 0; count--)
        {
            GameMain.unixtime++;
            Queue.updateQueue();
        }
    }

    [Fact]
    public void EachCityHasItsOwn()
    {
        // Cities 4 and 5 both have a job with id 7, so an id is unique only within its city. The
        // job with status 0 is not running and is left out.
        Tell($$"""{"c4": {{Job(7, 50)}}, "c5": {{Job(7, 60)}}, "c6": {{Job(8, 60, 0)}} }""");
        var job = Assert.IsType<HealQueue.HealQueueItem>(Assert.Single(Queue.Queue));
        // The whole time is 150: 100 seconds already past and 50 to come.
        Assert.Equal((4, 7, 50L, 150L, QueueType.HealQueue, 11), (job.cityId, job.id, job.timeRemaining, job.needed, job.classType, job.TotalHeal));
        Assert.Equal("2:8 11:3", string.Join(' ', job.UnitData!.Select(troop => $"{troop.Key}:{troop.Value}")));
        Queue.AddQueue(9, 5, Now, Now + 20, [new(1, 30)]);
        // City 5 now heals 11 + 30 = 41 in two jobs.
        Assert.Equal((11, 41, 0, 2),
            (Queue.TotalInHealCountInCurrentCity, Queue.GetTotalInHealCountInCity(5), Queue.GetTotalInHealCountInCity(6), Queue.GetQueueByCityId(5).Count));
        GameMain.Instance.getSeed().Remove("hospital_queue");
        Queue.init(GameMain.Instance.getSeed());
        Assert.True(Queue.IsHaveEmptySlotByHeal);
    }

    /// <summary>An open speed-up screen holds the record: with one that no news reach it would ask the old price.</summary>
    [Fact]
    public void NewsGiveTheKnownRecordItsNewTimes()
    {
        Tell($$"""{"c4": {{Job(7, 5000)}} }""");
        var shown = Queue.First(4)!;
        Tell($$"""{"c4": {{Job(7, 50)}}, "c5": {{Job(7, 60)}} }""");
        Assert.Same(shown, Queue.First(4));
        Assert.Equal((Now + 50, 50L), (shown.endTime, shown.timeRemaining));
        // One second more than the 50 left, so that the job ends and its record is given up.
        Seconds(51);
        Tell($$"""{"c4": {{Job(7, 500)}} }""");                     // another one, after its end
        Assert.NotSame(shown, Queue.First(4));
    }

    [Fact]
    public void AnEndIsToldOnce()
    {
        var told = $$"""{"c4": {{Job(7, 2)}} }""";
        Tell(told);
        // One second before the end the animation is already due.
        Seconds(1);
        Assert.True(Queue.NeedShowAnimation);
        Seconds(4);
        Assert.Equal((false, 1), (Queue.NeedShowAnimation, Ends));
        // The same job with the same end must not be announced again.
        Tell(told);                                     // the server has not settled it yet
        Seconds(4);
        Assert.Equal((false, 0), (Queue.NeedShowAnimation, Ends));
        // Both ends have passed by now. That of city 4 was told before, so the single announcement
        // belongs to city 5.
        Tell($$"""{"c4": {{Job(7, 2)}}, "c5": {{Job(7, 3)}} }""");
        Seconds(4);
        Assert.Equal(1, Ends);
    }

    [Fact]
    public void WhatEndedWhileThePlayerWasAwayWaitsForTheGame()
    {
        Tell($$"""{"c4": {{Job(7, -50)}} }""");
        // Reading the report alone announces nothing; the end is told once updates run.
        Assert.Equal((false, 0), (Queue.NeedShowAnimation, Ends));
        Seconds(4);
        Assert.Equal(1, Ends);
    }
}
