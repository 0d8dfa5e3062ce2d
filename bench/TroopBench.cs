/*
 * Measures what barracks and walls cost in a city with 60 buildings and 32 trainings in the queue.
 * Each public method first calls Begin, which builds that city from tables and a seed, and then
 * returns the action to be measured. The actions share this state through the singletons, so Begin
 * has to run before any of them.
 */
using Highmarch.Client;
using Highmarch.Client.Tests;

namespace Highmarch.Bench;

/// <summary>Barracks and walls of a large city, as screens and the second's tick ask for them.</summary>
public static class TroopBench
{
    private const int Riders = 4, Caltrops = 52;

    /// <summary>Each step of the train page's slider. Aim: nothing allocated.</summary>
    public static Action Time()
    {
        Begin();
        return () => _ = Barracks.Instance.trainTime(Riders, 300) + Walls.Instance.trainTime(Caltrops, 300);
    }

    /// <summary>Each refresh of that page.</summary>
    public static Action Most()
    {
        Begin();
        return () => _ = Barracks.Instance.trainMax(Riders) + Walls.Instance.trainMax(Caltrops);
    }

    /// <summary>What all troops take, each time a training begins or ends.</summary>
    public static Action Needs()
    {
        Begin();
        return () =>
        {
            // The list of troops is asked for in each run, so its cost is part of the measurement.
            foreach (var troop in Barracks.Instance.GetTroopList()) _ = TroopMgr.Instance.GetTrainAllReqs("u", troop.typeId);
        };
    }

    /// <summary>A second in which nothing ends. Aim: nothing allocated.</summary>
    public static Action Second()
    {
        Begin();
        return () =>
        {
            Barracks.Instance.Update();
            Walls.Instance.Update();
        };
    }

    private static void Begin()
    {
        // The object is dropped at once: what counts is what its constructor sets up.
        _ = new TestStage();
        Datas.Instance.init();
        Datas.Instance.loadStringsFromLocal();
        Datas.Instance.loadDataFromLocal();
        foreach (var table in (NewGDS[])[
            GameMain.GdsManager.GetGds<GDS_Troop>()!, GameMain.GdsManager.GetGds<GDS_Building>()!,
            GameMain.GdsManager.GetGds<GDS_Technology>()!, GameMain.GdsManager.GetGds<GDS_SeasonLeague>()!])
            table.Read(File.ReadAllText(Path.Combine(Engine.Folders.Content, "tables", table.FileName + ".tsv")));
        // A fixed time, on which the tickers and etas below are built.
        GameMain.unixtime = 1_800_000_000;
        // Slots 0 to 19 hold type 13, slots 20 to 39 the types 4 to 23, and the rest type 1. Slot
        // 25 becomes [9,20,25,25].
        var buildings = Enumerable.Range(0, 60).Select(slot => $"[{(slot < 20 ? 13 : slot < 40 ? slot - 16 : 1)},20,{slot},{slot}]");
        // The orders follow one another without a gap, 100 seconds each: the first runs from
        // 1,800,000,100 to 1,800,000,200. At the time set above none of them is due.
        var orders = Enumerable
            .Range(1, 32)
            .Select(slot => $$"""{"id":{{slot}},"type":4,"quant":100,"ticker":{{1_800_000_000 + slot * 100}},"eta":{{1_800_000_100 + slot * 100}}}""");
        var seed = GameMain.Instance.getSeed();
        // Replace heeds upper and lower case, so the key "buildings" stays while the place holder
        // BUILDINGS is filled.
        seed.Table = JSONParse.ParseStatic("""
            {"cities":[[0,"Home",0,0,0,0,1]],"buildings":{"city0":[BUILDINGS]},"training_queue":{"c0":[ORDERS]},"technology":{"tech1020":3,"tech1021":3},
            "resources":{"city0":{"rec1":[360000000,0,0,0],"rec2":[360000000,0,0,0],"rec3":[360000000,0,0,0],"rec4":[360000000,0,0,0]}},
            "citystats":{"city0":{"gold":[500000,0],"pop":[50000,50,100,10]}}}
            """.Replace("BUILDINGS", string.Join(',', buildings)).Replace("ORDERS", string.Join(',', orders)))!.Table;
        TestStage.GiveSeed();
    }
}
