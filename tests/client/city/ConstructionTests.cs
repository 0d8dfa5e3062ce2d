/*
 * Follows building jobs from the state to their end without any server. Begin writes city 7 and
 * its jobs into the seed and hands it out; Seconds then moves the clock and updates the queue step
 * by step. When a job ends, the queue itself writes the results into the same seed: levels, gold,
 * people and protection. The tests read them there.
 */
using System.Globalization;

namespace Highmarch.Client.Tests;

/// <summary>Constructions end on the device, and all that follows from them with it.</summary>
public sealed class ConstructionTests : IDisposable
{
    private const long Now = 100_000;

    private readonly TestStage stage = new();
    private readonly HashObject seed = GameMain.Instance.getSeed();

    public ConstructionTests()
    {
        GameMain.unixtime = Now;
        // Gives building types 0, 1 and 5 six levels each. The fifth column is 1000 times the
        // level plus 3, so that a quarter of it is never whole and the rounding shows.
        var rows = new[] { 0, 1, 5 }.SelectMany(type => Enumerable.Range(1, 6).Select(level =>
            string.Create(CultureInfo.InvariantCulture, $"{type}\t{level}\t0\t11111\t{1000 * level + 3}\t0\t0\t0\t0\t0\t60\t1\tx\tx\t0\t0\t0\n")));
        GameMain.GdsManager.GetGds<GDS_Building>()!.Read("ID\n\n\n" + string.Concat(rows));
    }

    public void Dispose() => stage.Dispose();

    private static BuildingQueueMgr Queue => BuildingQueueMgr.instance;

    /// <summary>City 7 with a castle, a farm and a house, all of level 4, and these jobs.</summary>
    private void Begin(string jobs)
    {
        // A building is type, level, slot and id. A job begins with type, target level, building
        // id, start and end, and closes with slot and the level it set out from. JOBS is replaced
        // as plain text, which leaves the braces alone.
        seed.Table = JSONParse.ParseStatic("""
            {"player":{"beginnerProtectionExpireUnixTime":200000},
            "buildings":{"city7":{"pos0":["0","4","0","1"],"pos100":["1","4","100","2"],"pos2":["5","4","2","3"]}},"queue_con":{"city7":[JOBS]},
            "resources":{"city7":{}},"citystats":{"city7":{"gold":[10,0],"pop":[900,1050,100,100]}}}
            """.Replace("JOBS", jobs))!.Table;
        // Must follow the new table, for this is how the queue comes to know the jobs.
        TestStage.GiveSeed();
    }

    private static void Seconds(int count)
    {
        // The clock moves first and by one second at a time, so the first update sees Now + 1.
        for (; count > 0; count--)
        {
            GameMain.unixtime++;
            Queue.update();
        }
    }

    private string Level(int slot) => _Global.GetString(seed.At("buildings", "city7", "pos" + slot, "a1"));

    [Fact]
    public void AJobEndsInTheSecondAfterItsLast()
    {
        Begin("""["1","5","2",100000,100003,3,0,0,0,"100","4"]""");
        // The clock now equals the job's end, 100003: nothing remains, yet the level only rises at
        // 100004.
        Seconds(3);
        Assert.Equal(("4", 0L), (Level(100), Queue.first(7)!.timeRemaining));
        Seconds(1);
        Assert.Equal(("5", null), (Level(100), Queue.first(7)));
    }

    /// <summary>
    /// Of two running jobs the first is kept, but one with start and end at 0 may stand beside it.
    /// An empty slot is looked up by building id, here 2 in slot 100. Id 99 matches no building, so
    /// that job is dropped.
    /// </summary>
    [Theory]
    [InlineData("""["1","5","2",100000,100100,0,0,0,0,"100","4"],["5","5","3",100000,100100,0,0,0,0,"2","4"]""", 1)]
    [InlineData("""["1","5","2",100000,100100,0,0,0,0,"100","4"],["5","5","3",0,0,0,0,0,0,"2","4"]""", 2)]     // one that takes no time
    [InlineData("""["1","5","2",100000,100100,0,0,0,0,"","4"]""", 1)]                                           // its slot is found by its id
    [InlineData("""["1","5","99",100000,100100,0,0,0,0,null,"4"]""", 0)]
    public void ACityHasOneTeamOfBuilders(string jobs, int count)
    {
        Begin(jobs);
        Assert.Equal(count, Queue.getCityQueue(7)?.buildingQueue.Count ?? 0);
        if (count > 0) Assert.Equal(100, Queue.first(7)!.slotId);
    }

    /// <summary>
    /// A target level of 0 is a demolition. 4003 / 4 is rounded down to 1000, and with the 10 in
    /// hand that makes 1010. The farm frees its labor, the house takes 1000 from the room.
    /// </summary>
    [Theory]
    [InlineData("""["1","0","2",100000,100001,0,0,0,0,"100","4"]""", "pos100", 1010, 0, 1050)]      // a quarter of 4,003; four levels of work less
    [InlineData("""["5","0","3",100000,100001,0,0,0,0,"2","4"]""", "pos2", 1010, 100, 50)]
    public void ADemolitionGivesAQuarterBack(string job, string slot, long gold, int labor, int room)
    {
        Begin(job);
        Seconds(2);
        var stats = seed.At("citystats", "city7")!;
        Assert.Equal((false, gold, labor, room),
            (seed.At("buildings", "city7")!.Contains(slot), _Global.INT64(stats.At("gold", "a0")), _Global.INT32(stats.At("pop", "a3")), _Global.INT32(stats.At("pop", "a1"))));
        // People cannot outnumber the room: losing the house cuts 900 to 50, losing the farm
        // leaves them at 900.
        Assert.Equal(Math.Min(900, room), _Global.INT32(stats.At("pop", "a0")));
    }

    [Fact]
    public void ADemolitionOfWhatIsGoneJustEnds()
    {
        Begin("""["1","0","2",100000,100001,0,0,0,0,"100","4"]""");
        // The building vanishes while its job runs. The job must still leave the queue, and no
        // gold is paid: the 10 stay 10.
        seed.At("buildings", "city7")!.Remove("pos100");
        Seconds(2);
        Assert.Equal((null, 10L), (Queue.first(7), _Global.INT64(seed.At("citystats", "city7", "gold", "a0"))));
    }

    /// <summary>
    /// Protection falls to 0 only when the castle rises to level 5. The farm's fifth level does not
    /// touch it, nor does a castle job that already set out from 5.
    /// </summary>
    [Theory]
    [InlineData("""["0","5","1",100000,100001,0,0,0,0,"0","4"]""", 0)]
    [InlineData("""["1","5","2",100000,100001,0,0,0,0,"100","4"]""", 200_000)]
    [InlineData("""["0","5","1",100000,100001,0,0,0,0,"0","5"]""", 200_000)]           // a cancelled upgrade of the fifth level
    public void ACastleOfTheFifthLevelStandsAlone(string job, long protection)
    {
        Begin(job);
        Seconds(2);
        Assert.Equal(protection, _Global.INT64(seed.At("player", "beginnerProtectionExpireUnixTime")));
    }

    /// <summary>
    /// Help counts only for the building at work and only if it brings the end forward. Otherwise
    /// the whole message is passed over, the number of helps included.
    /// </summary>
    [Theory]
    [InlineData(2, 100_050, 100_050, 3)]
    [InlineData(2, 100_200, 100_100, 0)]     // older than what is known
    [InlineData(9, 100_050, 100_100, 0)]     // another building
    public void AlliesMakeItFaster(int building, long end, long then, int helps)
    {
        Begin("""["1","5","2",100000,100100,0,0,0,0,"100","4"]""");
        Queue.updateBuildingQueueWithHelpData(7, JSONParse.ParseStatic($$"""{"bid":{{building}},"beginTime":99000,"endTime":{{end}},"help_cur":3,"help_max":5}""")!);
        Assert.Equal((then, helps), (Queue.first(7)!.endTime, Queue.first(7)!.help_cur));
    }
}
