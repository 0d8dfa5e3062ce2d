/*
 * Gives the troop tests a ruler whose tables, seed and clock are small enough to reckon by hand.
 * The constructor loads the tables and calls Begin; a test can call Begin again with orders of its
 * own, which replaces the whole content of the seed and sets the clock back to Now. Seconds then
 * moves time on and updates both lists, and Told writes the orders as text to compare.
 */
using System.Globalization;
using Row = Highmarch.Rules.DataTable.Troop;

namespace Highmarch.Client.Tests;

/// <summary>A ruler with two cities, two barracks and a wall in the first one, and a server that accepts all.</summary>
public abstract class TroopTest : NetTest
{
    /// <summary>
    /// A slot without an order uses -Now as its offset, so its begin and end become 0.
    /// </summary>
    protected const long Now = 100_000;
    protected const int Home = 0, Away = 7;

    protected static HashObject Seed => GameMain.Instance.getSeed();
    protected static Barracks Troops => Barracks.Instance;
    protected static Walls Defences => Walls.Instance;

    protected TroopTest()
    {
        GameMain.unixtime = Now;
        MenuMgr.Instance.InitMainMenu();
        // Lists are expected in the order of these rows. Troop 9 has no costs and no CITY, and 55
        // is built out of 53.
        TableText.Load<GDS_Troop, Row>(GameMain.GdsManager.GetGds<GDS_Troop>()!,
            "ID=2 CITY=11111 TAP=1 TIER=1 Type=3 MIGHT=4 LOAD=50 Food=5 Population=1 Time=60 TRAINABLE=1 LIFE=60 ATTACK_RATE=2",
            "ID=1 CITY=01 TAP=1 TIER=1 Type=1 MIGHT=1 LOAD=200 Food=40 Time=10", "ID=9 TIER=3 Type=1 LOAD=500",
            "ID=5 CITY=11 TAP=2 TIER=2 Type=3 MIGHT=8 Food=100 Gold=10 Population=2 Time=60 REQUIREMENT=11_3*1_13_4*2_5_2*20_2_1*8_901_2",
            "ID=53 CITY=1 TIER=1 Type=5 SPACE=4 MIGHT=2 Stone=10 Time=60", "ID=55 CITY=01 TIER=2 SPACE=2 Stone=3 REQUIREMENT=20_53_1");
        TableText.Load<GDS_Building, DataTable.Building>(GameMain.GdsManager.GetGds<GDS_Building>()!, "ID=19 LEVEL=2 EFFECT=6_1_500*6_2_40");
        Begin();
    }

    /// <summary>Each slot: kind, count, begin and end from now on.</summary>
    protected static void Begin(string home = "", string away = "", string walls = "")
    {
        // Replaces the table inside the seed, so whatever a test changed before is gone, and the
        // queues have to be put in afterwards. Of the 50 people 10 are at work, which leaves 40
        // for training.
        Seed.Table = JSONParse.ParseStatic("""
            {"player":{"title":2,"might":1000},"items":{"i36":3,"i901":10},"cities":[[0,"Home",0,0,0,0,1],[7,"Away",0,0,0,0,2]],
            "buildings":{"city0":[[13,1,1,1],[13,1,2,2],[19,2,3,3]],"city7":[[13,1,1,1]]},
            "units":{"city0":{"unt1":5,"unt2":100},"city7":{"unt2":30}},"fortifications":{"city0":{"fort53":95}},
            "resources":{"city0":{"rec1":[36000000,0,0,0],"rec2":[0,0,0,0],"rec3":[3600000,0,0,0],"rec4":[0,0,0,0],"rec7":[0,0,0,0]},"city7":{"rec1":[3600000,0,0,0]}},
            "citystats":{"city0":{"gold":[500,0],"pop":[50,50,100,10]},"city7":{"gold":[500,0],"pop":[50,50,100,10]}}}
            """)!.Table;
        GameMain.unixtime = Now;
        Seed.Make("training_queue")["c0"] = Slots("t", home);
        Seed.Make("training_queue")["c7"] = Slots("t", away);
        Seed.Make("fortify_queue")["c0"] = Slots("f", walls);
        TestStage.GiveSeed();
    }

    private static HashObject Slots(string letter, string orders)
    {
        var (slots, given) = (new HashObject(), orders.Split(',', StringSplitOptions.RemoveEmptyEntries));
        for (var id = 1; id <= 4; id++)
        {
            // Missing orders still get a slot, with type 0, so a queue has four slots; a fifth
            // order in the text would be ignored.
            var order = id <= given.Length ? given[id - 1].Split(' ').Select(number => long.Parse(number, CultureInfo.InvariantCulture)).ToArray() : [0, 0, -Now, -Now];
            slots[letter + id] = new()
            {
                { "id", id }, { "type", order[0] }, { "quant", order[1] }, { "ticker", Now + order[2] }, { "eta", Now + order[3] }, { "needed", 0 },
                { "progress", 0 }, { "status", 1 }, { "canCancel", 1 }, { "ratio", 0 }, { "techNumRadio", 0 },
            };
        }
        return slots;
    }

    /// <summary>The orders of the list: slot, kind, count, begin and end from the start on.</summary>
    protected static string Told(IEnumerable<QueueItem> orders) => string.Join(", ", orders.Cast<Barracks.TrainInfo>()
        .Select(job => string.Create(CultureInfo.InvariantCulture, $"{job.id}: {job.quant} of {job.itemType} {job.startTime - Now}-{job.endTime - Now}")));

    protected static void Seconds(int count)
    {
        // Goes second by second, so that an order that ends on the way is met by an update at its
        // own time. Zero or less does nothing.
        for (; count > 0; count--)
        {
            GameMain.unixtime++;
            Troops.Update();
            Defences.Update();
        }
    }
}
