/*
 * Builds the replies to the tutorial's requests from fixed tables, the local clock and the
 * player's seed. doRequest cuts the base address off the url and hands the rest, with the
 * manager's current step, to handlerSeedByStep, which picks the reply by endpoint name. Ok makes
 * the common frame, and Job adds the times to it. setMgr has to be called first, for without a
 * manager every request gets null.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Answers the requests of the tutorial's screens on the device, as the server would. What is neither here nor among the server's own endpoints gets no answer.
/// </summary>
public sealed partial class FTELocalServer
{
    /// <summary>
    /// Endpoints whose whole reply is ok = true.
    /// </summary>
    private static readonly string[] Plain = ["quest.php", "speedupConstruction.php", "speedupResearch.php", "speedupUseGems.php"];

    internal static readonly (int Item, int Count)[] InTheChest = [(1, 2), (2, 1), (111, 1), (121, 1), (131, 1), (141, 1), (922, 1), (923, 1)];

    /// <summary>What the shop sells during the tutorial: items and prices, in the shop's order.</summary>
    private static readonly (int Item, int Price)[] Prices =
    [
        (599, 5), (401, 100), (911, 30), (912, 90), (351, 50), (355, 100), (922, 90), (923, 10), (9, 9), (1, 1), (2, 5), (3, 10), (4, 20), (5, 50), (6, 80), (7, 120),
        (361, 8), (362, 30), (363, 100), (262, 60), (261, 10), (272, 60), (901, 30), (1025, 10), (1035, 10), (1015, 10), (1045, 10), (1005, 10), (1026, 55), (1036, 55),
        (1016, 55), (1046, 55), (1006, 55), (1027, 95), (1037, 95), (1017, 95), (1047, 95), (1007, 95), (121, 8), (122, 50), (131, 8), (132, 50), (111, 8), (112, 50),
        (141, 8), (142, 50), (101, 45), (102, 280), (10003, 350), (10004, 225), (10011, 450), (10009, 400), (10008, 120), (10010, 270), (10001, 305), (10002, 325),
    ];

    /// <summary>
    /// Null until setMgr; its curStep also tells the replay of steps where to stop.
    /// </summary>
    private FTEMgr? fmgr;
    /// <summary>
    /// Empty until firstInitSeed or fillFTEEndData loads the player's seed; ShopOnDevice asks
    /// GameMain instead.
    /// </summary>
    private HashObject seed = [];

    public static FTELocalServer Instance => Stage.Current.One<FTELocalServer>();

    public void setMgr(FTEMgr mgr) => fmgr = mgr;
    public HashObject getSeed() => seed;

    /// <summary>
    /// The base address is cut by length, not compared. Min keeps a url shorter than it from
    /// throwing.
    /// </summary>
    public object? doRequest(string url, Form? form) =>
        fmgr is { curStep: var step } ? handlerSeedByStep(step, url[Math.Min(url.Length, VeskNet.getBaseURL().Length)..]) : null;

    /// <summary>
    /// The step matters for construct.php alone: in the UP_BUILD module, with a version other than
    /// 0, the job takes the upgrade time, otherwise the ordinary one.
    /// </summary>
    public HashObject? handlerSeedByStep(int step, string? name) => name switch
    {
        "construct.php" => Job(step / 100 == FTEConstant.Module.UP_BUILD && FTEConstant.GetFteVersion() != 0 ? FTEConstant.Data.BuildUpgrade_Time : FTEConstant.Data.Build_Time,
            ("buildingId", 0L)),
        "research.php" => Job(FTEConstant.GetResearchTimes(), ("techId", 1), ("help_cur", 0), ("help_max", 0)),
        "itemChest.php" => Ok(("items", Counts(InTheChest))),
        "updateSeed.php" => new() { { "ok", false }, { "error_code", "0" } },        // what the device has made stays
        "showShop.php" => Ok(("data", ShopOnDevice())),
        _ when Plain.Contains(name) => Ok(),
        _ => null,
    };

    private static HashObject Ok(params ReadOnlySpan<(string, object)> more)
    {
        var reply = new HashObject { { "ok", true } };
        // The values arrive as object; the type test lets a nested node be added as a HashObject.
        foreach (var (key, value) in more)
            if (value is HashObject node) reply.Add(key, node);
            else reply.Add(key, value);
        return reply;
    }

    private static HashObject Counts(IEnumerable<(int Item, int Count)> items)
    {
        var counts = new HashObject();
        // The chest's first entry, (1, 2), becomes "i1" with 2.
        foreach (var (item, count) in items) counts.Add("i" + _Global.GetString(item), count);
        return counts;
    }

    private static HashObject Job(int seconds, params ReadOnlySpan<(string, object)> more)
    {
        var reply = Ok(more);
        reply.Add("timeNeeded", seconds);
        // Both stamps come from the device's clock, so the reply shows practically no time on the
        // way.
        reply.Add("reqmicrotime", GameMain.unixtime);
        reply.Add("resmicrotime", GameMain.unixtime);
        return reply;
    }

    private HashObject ShopOnDevice()
    {
        var (shop, player) = (new HashObject(), GameMain.Instance.getSeed());
        // The key comes from the position in Prices, so reordering that table reorders the shop:
        // position 0 is item 599 at 5.
        foreach (var (i, (item, price)) in Prices.Index())
            shop.Make("shopOrder").Add(JSONParse.ElementName(i), new HashObject { { "itemId", item }, { "origPrice", price } });
        shop.Make("featuredOrder").CheckHashTable();
        // Item 599 is listed at 5 in Prices and featured here at 3.
        shop.Make("featureInfo").Add("i599", new HashObject { { "price", 3 }, { "startTime", 1319190711 }, { "endTime", 1319589067 } });
        // Without items in the seed the loop does nothing, and no inventory node is made. Counts
        // and gems go out as text.
        foreach (var (item, count) in player["items"] ?? []) shop.Make("inventory").Add(item, _Global.GetString(count));
        shop.Add("gems", _Global.GetString(player.At("player", "gems")));
        return shop;
    }
}
