using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What a ruler gives to his alliance and gets for it: points of his own, and with time a higher office.</summary>
internal sealed class Gifts : IArea
{
    private const int Welcome = 100, EachDay = 30, OfficerAt = 20, SecondAt = 300, Seconds = 2, LongestMember = 90, LeastEachDay = 5;
    private const string Kept = "gifts";

    /// <summary>The goods in the order of the tables, and under which name each is told.</summary>
    private static readonly string[] told = ["goldAp", "foodAp", "woodAp", "stoneAp", "oreAp"];

    public void Open(Endpoints at)
    {
        at.AddMessage<PBMsgReqAllianceDonate, PBMsgAllianceDonate>("allianceDonate.php", Give);
        at.Add("getAlliancePoint.php", Claim);
        at.AddSeed((call, seed) => seed.Set(Points(call.Player), "avaPlayerInfo", "eap"));
        at.AddStart("alliance points", (turn, player) =>
        {
            if (Bands.Of(turn, player.Id).Band is not (> 0 and var band)) return;
            player.Own.Add(3_000, Kept, "eap");
            Treasury.Earn(turn, band, 4_000);
        }, demo: true);
    }

    /// <summary>
    /// Begins anew when the player has come into another alliance, or into none: his points are gone, but for those that he was left when he was sent away.
    /// Only the first alliance welcomes him with some.
    /// </summary>
    /// <param name="old">His alliance until now.</param>
    public static void Begin(Player player, int old, int band, long now)
    {
        var before = player.Own[Kept];
        if (before != null || band > 0)
            player.Own[Kept] = Tree.Of(("unclaimed", before == null ? Welcome : 0), ("since", now), ("day", before?["day"]), ("today", before?["today"]),
                ("eap", old == 0 ? before?["eap"] : null));
    }

    /// <summary>All that he could spend, also the points of days that he has not claimed yet.</summary>
    public static long Saved(Player player, long now) => Points(player) + Today(player, now).Long("unclaimed");

    /// <summary>Points to spend in the alliance's shop.</summary>
    public static long Points(Player player) => player.Own.Long(Kept, "eap");

    /// <summary>What a member has brought his alliance so far. Who does not play brings some every day.</summary>
    public static long Given(Turn turn, int member)
    {
        if (turn.Realm.Players.Find(member) is { } player) return player.Own.Long(Kept, "given");
        var since = Math.Max(Bands.Since(turn, member), Holdings.Began(turn) - Day * Chance.Below(LongestMember, member, 124));
        return (turn.Now - since) / Day * (LeastEachDay + Chance.Below(EachDay, member, 125));
    }

    /// <summary>The points that the player has brought his alliance and not spent for it.</summary>
    public static long Brought(Player player) => player.Own.Long(Kept, "given") + player.Own.Long(Kept, "bought") - player.Own.Long(Kept, "used");

    /// <summary>He has spent the alliance's points: his own first.</summary>
    public static void Use(Player player, long points) => player.Own.Add(Math.Min(points, Brought(player)), Kept, "used");

    /// <summary>Gives a ruler points that he has earned elsewhere, in a war for instance.</summary>
    public static void Earn(Player player, long points) => player.Own.Add(points, Kept, "eap");

    /// <summary>Whoever buys gems brings his alliance as many points, and has as many for himself. The answer tells how the alliance stands now.</summary>
    public static void Bought(Call call, int gems, HashObject reply)
    {
        if (gems < 1 || Bands.Find(call.Turn, Bands.Of(call.Turn, call.Player.Id).Band) is not { } band) return;
        Earn(call.Player, gems);
        call.Player.Own.Add(gems, Kept, "bought");
        Treasury.Earn(call.Turn, band.Id, gems);
        var members = Bands.Members(call.Turn, band.Id).Count;
        foreach (var (name, value) in (ReadOnlySpan<(string, object)>)
        [
            ("eap", gems),
            ("cap", Treasury.Points(call.Turn, band.Id, members).Earned),
            ("level", Treasury.Level(call.Turn, band.Id, members))
        ])
            reply.Set(value, name);
    }

    public static void Spend(Player player, long points)
    {
        if (Points(player) < points) throw new Refusal(Refusal.NotNow, "You have too few points.");
        player.Own.Add(-points, Kept, "eap");
    }

    /// <summary>What his client is told of it. Items that were not given today are told too: it keeps what it isn't told.</summary>
    public static HashObject Info(Call call)
    {
        var own = Today(call);
        var info = Tree.Of(
            ("unclaimed", own.Long("unclaimed")), ("alliespap", own.Long("claimed")),
            ("selfpap", own.Long("bought")), ("eap", own.Long("eap")), ("count", new HashObject()));
        for (var good = 0; good < told.Length; good++) info.Set(own.Long("today", DonateRules.Goods[good]), told[good]);
        foreach (var row in call.Realm.Tables.Get<GDS_AllianceDonate>().GetItems())
            if (int.TryParse(row.Resource, NumberStyles.None, CultureInfo.InvariantCulture, out _))
                info.Set(own.Long("today", row.Resource), "count", row.Resource);
        return info;
    }

    private static HashObject Today(Call call) => Today(call.Player, call.Now);

    private static HashObject Today(Player player, long now)
    {
        var own = player.Own.Make(Kept);
        if (own.Long("since") == 0) own.Set(now, "since");
        var days = (now - own.Long("since")) / Day;
        own.Add(days * EachDay, "unclaimed");
        own.Add(days * Day, "since");
        if (own.Long("day") != now / Day)
        {
            own.Set(now / Day, "day");
            own.Remove("today");
        }
        return own;
    }

    private static HashObject? Claim(Call call)
    {
        var (_, own) = (Membership.Of(call), Today(call));
        var points = call.Form.Count("point");
        if (points > own.Long("unclaimed")) throw new Refusal(Refusal.NotNow, "There are not so many points.");
        own.Add(-points, "unclaimed");
        own.Add(points, "claimed");
        own.Add(points, "eap");
        return null;
    }

    private static PBMsgAllianceDonate Give(Call call, PBMsgReqAllianceDonate given)
    {
        var (turn, band, _) = Membership.Of(call);
        var city = call.Player.City(given.cid);
        if (city.Level(Recruits.Embassy) == 0) throw new Refusal(Constant.ErrorCode.NoEmbassy, "Gifts leave from an embassy.");
        var reply = new PBMsgAllianceDonate();
        var points = given.type == 1 ? reply.itemAp = GiveItem(call, given.itemid) : GiveGoods(call, city, given, reply);
        call.Player.Own.Add(points, Kept, "eap");
        call.Player.Own.Add(points, Kept, "given");
        Treasury.Earn(turn, band, points);
        Rise(turn, call.Player);
        var members = Bands.Members(turn, band).Count;
        (reply.level, reply.cap) = (Treasury.Level(turn, band, members), Treasury.Points(turn, band, members).Earned);
        return reply;
    }

    private static int GiveItem(Call call, int item)
    {
        var row = call.Realm.Tables.Get<GDS_AllianceDonate>().GetItemById(Text(item)) ?? throw new Refusal(Refusal.BadRequest, "The alliance has no use for that.");
        if (Today(call).Add(1, "today", row.Resource) > row.Count_limit) throw new Refusal(Refusal.NotNow, "That is enough for today.");
        call.Player.SpendItem(item, row.Donation);
        return row.AP;
    }

    private static int GiveGoods(Call call, City city, PBMsgReqAllianceDonate given, PBMsgAllianceDonate reply)
    {
        var level = call.Realm.Tables
            .Get<GDS_AllianceUpgrade>()
            .GetItemById(Treasury.Level(call.Turn, Bands.Of(call.Turn, call.Player.Id).Band, Bands.Members(call.Turn, Bands.Of(call.Turn, call.Player.Id).Band).Count));
        var earned = new int[told.Length];
        foreach (var (good, amount) in ((ReadOnlySpan<long>)[given.gold, given.food, given.wood, given.stone, given.ore]).ToArray().Index())
        {
            if (amount == 0) continue;
            var row = call.Realm.Tables.Get<GDS_AllianceDonate>().GetItemById(DonateRules.Goods[good]);
            if (row == null || amount < 0 || amount % row.Donation != 0) throw new Refusal(Refusal.BadRequest, "Goods are given in whole units.");
            var points = amount / row.Donation * row.AP;
            if (Today(call).Add(points, "today", DonateRules.Goods[good]) > DonateRules.ApLimit(level, good))
                throw new Refusal(Refusal.NotNow, "That is enough for today.");
            city.Spend(good, amount);
            earned[good] = (int)points;
        }
        (reply.goldAp, reply.foodAp, reply.woodAp, reply.stoneAp, reply.oreAp) = (earned[0], earned[1], earned[2], earned[3], earned[4]);
        return earned.Sum() is > 0 and var sum ? sum : throw new Refusal(Refusal.BadRequest, "That is nothing.");
    }

    /// <summary>
    /// Leaders who don't play raise those who give. The second who gave less steps back for a better one. A player raises whom he likes; but where he stays away,
    /// and all whom he has raised, somebody must come to an office in which he can ask for the lead: who has been there for as long, no passing stranger.
    /// </summary>
    private static void Rise(Turn turn, Player player)
    {
        var ((band, post), given) = (Bands.Of(turn, player.Id), player.Own.Long(Kept, "given"));
        var members = Bands.Members(turn, band);
        var isPlayers = members.Any(member => Rulers.IsPlayer(member) && Bands.Of(turn, member).Post == Bands.Leader);
        if (post <= Constant.Alliance.ViceChancellor || isPlayers && (!Offices.AreAway(turn, members) || Bands.Since(turn, player.Id) > turn.Now - Offices.Away)) return;
        if (given >= SecondAt && !isPlayers)
        {
            var seconds = members.Where(member => Bands.Of(turn, member).Post == Constant.Alliance.ViceChancellor).ToList();
            var weaker = seconds.Except(Elders.Here(turn, player.Id)).Where(second => Given(second) < given).OrderBy(Given).ToList();
            if (seconds.Count < Seconds || weaker.Count > 0)
            {
                if (seconds.Count >= Seconds) Offices.Seat(turn, weaker[0], band, Constant.Alliance.Officer);
                Offices.Seat(turn, player.Id, band, Constant.Alliance.ViceChancellor);
                return;
            }
        }
        if (given >= OfficerAt && post > Constant.Alliance.Officer) Offices.Seat(turn, player.Id, band, Constant.Alliance.Officer);

        long Given(int member) => turn.Realm.Players.Find(member)?.Own.Long(Kept, "given") ?? 0;
    }
}
