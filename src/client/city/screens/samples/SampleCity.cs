/*
 * Builds the made-up city on which the sample screens stand. Settle merges the basic city and a
 * caller's changes into the game's seed, then has the city, its queues, the shop and the managers
 * take their data from it. Read and Work add to that: one fills a data table from a local file,
 * the other queues a construction. Callers settle first and open their screen afterwards.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A city with stores and builders, in which screens can be looked at alone.</summary>
internal static class SampleCity
{
    /// <summary>
    /// A building entry holds type, level and slot, then a number of its own: pos3 is type 13 at
    /// level 2 in slot 3.
    /// </summary>
    private const string Young = """
        {"player": {"userId": 1, "name": "Rowan", "title": 12, "might": 0, "gems": 2480, "shadowGems": 0}, "players": {"u1": {"n": "Rowan"}},
         "cities": [[0, "Highmarch", 400, 400, 1, 0, 1]],
         "buildings": {"city0": {"pos0": ["0", "6", "0", "9001"], "pos1": ["19", "3", "1", "9002"], "pos2": ["5", "4", "2", "9003"], "pos3": ["13", "2", "3", "9004"],
            "pos4": ["9", "3", "4", "9005"], "pos5": ["11", "10", "5", "9006"], "pos100": ["1", "3", "100", "9010"], "pos101": ["2", "10", "101", "9011"], "pos102": ["1", "30", "102", "9012"]}},
         "queue_con": {"city0": {}},
         "resources": {"city0": {"rec1": [90000000, 1800000000, 1000, 0], "rec2": [90000000, 1800000000, 1000, 0], "rec3": [60000000, 1800000000, 500, 0], "rec4": [45000000, 1800000000, 500, 0], "rec7": [0, 1800000000, 0, 0]}},
         "citystats": {"city0": {"gold": [25000, 10], "pop": [900, 1000, 100, 300], "gate": "0"}}, "bonus": {}, "wilderness": {"city0": {}}, "knights": {"city0": {}},
         "items": {"i1": 12, "i3": 2, "i4": 1, "i97": 1}, "config": {}, "gemCostMsgNum": 50, "buyUpgradRateBuilding": 1, "directbuyType": 1, "r7togem": 1, "prestige": 1}
        """;

    /// <summary>Makes it the player's, with changes told as a tree of their own.</summary>
    public static HashObject Settle(string changes = "{}")
    {
        MenuScreens.Prepare();
        // Loaded only when missing, so settling again doesn't repeat the work.
        if (Datas.Instance.itemlist() == null) Datas.Instance.loadDataFromLocal();
        Read<GDS_Building>();
        var seed = GameMain.Instance.getSeed();
        // Young goes first so that the changes win. The merge is one level deep: a change to
        // "buildings" has to list every building that should remain, while "{}" changes nothing.
        foreach (var tree in (string[])[Young, changes])
            foreach (var (key, node) in JSONParse.ParseStatic(tree)!) seed[key] = node;
        // From here on the steps rely on the finished seed, so both trees must be merged by now.
        GameMain.Instance.ChooseCity();
        CityQueue.instance.init(seed);
        SampleShop.Open();
        foreach (var turn in Managers.At(Moment.Seed)) turn();
        WYXPlayer.Instance.SetSeed(seed);
        return seed;
    }

    /// <summary>Fills a table as the server would.</summary>
    public static void Read<T>() where T : NewGDS
    {
        var table = GameMain.GdsManager.GetGds<T>()!;
        // Throws when the table's file isn't in the content folder.
        table.Read(File.ReadAllText(Path.Combine(Folders.Content, "tables", table.FileName + ".tsv")));
    }

    /// <summary>Puts a construction into the queue that has that long to go, and has run as long.</summary>
    public static BuildingQueueMgr.QueueElement Work(int slot, int type, int level, int before, int seconds = 5000)
    {
        // Start and end lie equally far from now, so the job is half done: with 5000 seconds it
        // runs 10000 in all. "level" is the one being built and "before" the one it comes from.
        var now = GameMain.unixtime;
        BuildingQueueMgr.instance.add(0, new System.Collections.Hashtable
        {
            ["a0"] = type, ["a1"] = level, ["a2"] = 9003, ["a3"] = now - seconds, ["a4"] = now + seconds,
            ["a6"] = seconds, ["a7"] = 2, ["a8"] = 10, ["a9"] = slot, ["a10"] = before,
        });
        // Takes the head of queue 0, which is the new job as long as no other stands before it.
        return BuildingQueueMgr.instance.first(0)!;
    }
}
