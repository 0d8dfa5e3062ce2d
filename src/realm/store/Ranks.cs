namespace Highmarch.Realm;

/// <summary>A ruler's rank rises with points: one for each gem that he buys, and more for each day in a row on which he comes.</summary>
internal sealed class Ranks : IArea
{
    private const int FirstDay = 20, EachDayMore = 10, MostADay = 100, LongestPause = 36 * Hour;
    private const int FirstSeat = Constant.Vip.TempVipItemBegin - 1, LastSeat = Constant.Vip.TempVipItemEnd;

    /// <summary>In a ruler's own things: the rank that he had before his visit, until his client has heard of the new one.</summary>
    private const string Risen = "risen";

    /// <summary>In a ruler's own things: the day and the second of his last visit.</summary>
    private const string Visited = "visited", LastVisit = "lastVisit";

    private static readonly Dictionary<int, int> coins = new() { [21000] = 100, [21001] = 1000, [21002] = 10_000 };

    public void Open(Endpoints at)
    {
        at.AddState((_, seed) => seed.Complete(Tree.Of(("vip", Tree.Of(
            ("vipLevel", 0), ("vipPoint", 0), ("vipBuff", 0), ("vipBuffExpireTime", 0),
            ("nextLoginPoint", FirstDay), ("successionalDays", 0), ("returnTroopLeft", 0),
            ("marchPreset", 1))))));
        // Who plays over midnight is told all anew, and hasn't signed up again.
        at.AddSeed((call, seed) =>
        {
            Visit(call.Turn, call.Player);
            Tell(call.Turn, call.Player);
            seed["vip"] = Tree.Copy(call.Player.Seed["vip"]!);
            if (call.Player.Own[Risen] is { } before) seed["vip"]!["vipLevel"] = new(before.Int());
        });
        at.AddSignUp((call, reply) => Visit(call.Turn, call.Turn.Player(reply.Int("tvuid"))!));
        // Clients celebrate a rank that news bring. A higher seat ends while somebody plays.
        at.AddRefresh((call, _) =>
        {
            Tell(call.Turn, call.Player);
            if (!call.Player.Own.Contains(Risen)) return;
            call.Player.Own.Remove(Risen);
            News.Forget(call.Player, "vip");
        });
        at.Add("useVipItem.php", Use);
    }

    public static void Give(Turn turn, Player player, long points)
    {
        var (vip, ranks) = (player.Seed["vip"]!, turn.Realm.Tables.Get<GDS_Vip>());
        var have = vip.Add(points, "vipPoint");
        var level = vip.Int("vipLevel");
        while (level < ranks.GetVipMaxLevel() && have >= ranks.GetItemById(level)?.POINT) level++;
        vip.Set(level, "vipLevel");
        Tell(turn, player);
    }

    /// <summary>Who comes each evening by his own clock may skip one of the realm's days: his row goes on all the same.</summary>
    private static void Visit(Turn turn, Player player)
    {
        var (vip, today, last) = (player.Seed["vip"]!, turn.Now / Day, player.Own.Long(Visited));
        var goesOn = last == today - 1 || turn.Now - player.Own.Long(LastVisit) < LongestPause;
        player.Own.Set(turn.Now, LastVisit);
        if (last == today) return;
        player.Own.Set(today, Visited);
        var row = goesOn ? vip.Int("successionalDays") + 1 : 1;
        vip.Set(row, "successionalDays");
        vip.Set(Points(row + 1), "nextLoginPoint");
        var before = vip.Int("vipLevel");
        Give(turn, player, Points(row));
        if (last > 0 && vip.Int("vipLevel") > before && !player.Own.Contains(Risen)) player.Own.Set(before, Risen);
        new Pools(turn.Realm.Tables, player, turn.Now).Give(Bonuses.Of(turn.Realm.Tables, player, turn.Now).VisitStrength);
    }

    /// <summary>Writes into the player's state what clients read beside his rank and points.</summary>
    private static void Tell(Turn turn, Player player)
    {
        player.Seed.Set(Bonuses.Of(turn.Realm.Tables, player, turn.Now).Presets, "vip", "marchPreset");
        Revivals.Tell(turn, player);
    }

    private static int Points(int row) => Math.Min(MostADay, FirstDay + EachDayMore * (row - 1));

    private static HashObject? Use(Call call)
    {
        var (player, item, vip) = (call.Player, call.Form.Int("iid"), call.Player.Seed["vip"]!);
        player.City(call.Form);
        if (coins.TryGetValue(item, out var points))
        {
            if (vip.Int("vipLevel") >= call.Realm.Tables.Get<GDS_Vip>().GetVipMaxLevel()) throw new Refusal(Constant.ErrorCode.HasHighestRank, "There is no higher rank.");
            player.SpendItem(item);
            Give(call.Turn, player, points);
        }
        else if (item is > FirstSeat and <= LastSeat)
        {
            var (level, ends) = (item - FirstSeat, vip.Long("vipBuffExpireTime"));
            var runs = ends > call.Now;
            if (vip.Int("vipLevel") >= level || runs && vip.Int("vipBuff") > level)
                throw new Refusal(Constant.ErrorCode.HasRank, "You have this rank already, or a higher one.");
            player.SpendItem(item);
            vip.Set((runs && vip.Int("vipBuff") == level ? ends : call.Now) + Day, "vipBuffExpireTime");
            vip.Set(level, "vipBuff");
            Tell(call.Turn, player);
        }
        else throw new Refusal(Refusal.BadRequest, $"Item {item} raises no rank.");
        return null;
    }
}
