using System.Globalization;
using Highmarch.Client;
using MarchStatus = Highmarch.Client.Constant.MarchStatus;
using MarchType = Highmarch.Client.Constant.MarchType;
using TileType = Highmarch.Client.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>A march leaves: all that it takes is there, or nothing is taken.</summary>
internal static class MarchOrder
{
    public const int WrongTarget = 206, Protected = 208;
    private static readonly Dictionary<int, int> RoomOfItems = new() { [3293] = 25_000, [3294] = 50_000 };

    public static HashObject Send(Call call)
    {
        var (form, city) = (call.Form, call.Player.City(call.Form));
        var (type, x, y, id) = (form.Int("type"), form.Int("xcoord"), form.Int("ycoord"), form.Int("mid"));
        if (!Terrain.Has(x, y)) throw new Refusal(Refusal.BadRequest, "There is no such tile.");
        var target = Land.At(call.Turn, x, y);
        var host = call.Realm.Endpoints.Hosts.Find(host => host.Takes(type, target));
        if (host == null && !Errands.Takes(call.Turn, type, city, target) && !Gathering.Takes(call.Turn, type, target) && !Rallies.Takes(call, type, target) && (type != MarchType.ATTACK || !Fights.CanAttack(call.Turn, call.Player.Id, target)))
            throw new Refusal(WrongTarget, "Your troops can't do that there.");
        var hostile = host == null && target.Ruler > 0 && type is MarchType.ATTACK or MarchType.RALLY_ATTACK;
        if (hostile && target.Kind == TileType.CITY && Rulers.IsProtected(call.Turn, target.Ruler)) throw new Refusal(Protected, "This city is under protection.");
        CheckSlot(call, city, id);

        var (troops, items) = (TroopJobs.Chosen(form), form.List("buffItems", RoomOfItems.Count));
        var bonuses = new Bonuses(call.Realm.Tables, city, call.Now);
        if (troops.Sum(troop => troop.Count) > bonuses.MarchRoom + items.Sum(Room)) throw new Refusal(Refusal.NotNow, $"{bonuses.MarchRoom} can march together.");
        foreach (var item in items) call.Player.TakeItem(item);
        var army = new Army(call.Realm.Tables, city);
        foreach (var (kind, count) in troops) army.Send(kind, count);
        var knight = Errands.Carries(type) ? 0 : TakeKnight(city, form.Int("kid", 0));
        var goods = Errands.Carries(type) ? Errands.Load(call, city, troops, bonuses) : [];

        var (fromX, fromY) = (city.Entry.Int("a2"), city.Entry.Int("a3"));
        var seconds = MarchRules.Time(fromX, fromY, x, y, MarchRules.Speed(troops, bonuses.OfMarches(type is MarchType.ATTACK or MarchType.RALLY_ATTACK), call.Realm.Tables.Get<GDS_Troop>()));
        if (host != null) seconds = host.Send(call.Turn, type, new(call.Player.Id, city.Id, fromX, fromY, troops.ToDictionary(troop => troop.Id, troop => troop.Count), knight, [], id), target, seconds);
        Begin(call, city, id, type, target, knight, troops, goods, seconds);
        var march = Outgoing.Of(call.Player, id)!;
        var rally = host == null && Rallies.Is(type) ? Rallies.Begin(call, march, target) : 0;
        if (hostile && rally == 0) Incoming.Tell(call.Turn, type, march.Party, target, march.Arrival);
        return Tree.Of(
            ("marchState", march.Status), ("initTS", call.Now), ("eta", march.Arrival), ("marchId", id), ("tileId", Terrain.Number(x, y)), ("tileType", target.Kind),
            ("tileLevel", target.Level), ("rallyId", rally), ("userHeroIds", Array.Empty<long>()), ("buffItems", string.Join(',', items)), ("needCancelPeace", hostile && EndTruce(call)));
    }

    /// <summary>Who attacks another ruler gives up his own truce.</summary>
    private static bool EndTruce(Call call)
    {
        if (call.Player.Seed.Long("player", "truceExpireUnixTime") <= call.Now) return false;
        call.Player.Seed.Set(0, "player", "truceExpireUnixTime");
        return true;
    }

    private static void CheckSlot(Call call, City city, int id)
    {
        if (city.Player.Seed.At("outgoing_marches", Outgoing.Key(city.Id), "m" + Text(id)) is not { } slot) throw new Refusal(Refusal.BadRequest, "There is no such place for a march.");
        if (slot.Int("marchStatus") != MarchStatus.INACTIVE || Outgoing.All(city).Count() >= new Bonuses(call.Realm.Tables, city, call.Now).Marches)
            throw new Refusal(Refusal.NotNow, "No other march can leave.");
    }

    private static int Room(int item) => RoomOfItems.TryGetValue(item, out var room) ? room : throw new Refusal(Refusal.BadRequest, "This item helps no march.");

    /// <summary>A knight who has nothing else to do leads them.</summary>
    private static int TakeKnight(City city, int id)
    {
        if (city.Player.Seed.At("knights", city.Key, "knt" + Text(id)) is not { } knight || !KnightPosts.IsFree(city.Player.Seed, city.Key, knight))
            throw new Refusal(Refusal.NotNow, "This knight is not here.");
        knight.Set(Constant.GeneralStatus.MARCH, "knightStatus");
        return id;
    }

    private static void Begin(Call call, City city, int id, int type, Spot target, int knight, List<(int Id, long Count)> troops, long[] goods, long seconds)
    {
        var record = Tree.Of(
            ("marchId", id), ("marchType", type), ("marchStatus", MarchStatus.OUTBOUND), ("knightId", knight), ("rallyId", 0), ("worldBossId", 0), ("surveyStatus", 0),
            ("fromPlayerId", city.Player.Id), ("fromCityId", city.Id), ("fromXCoord", city.Entry.Int("a2")), ("fromYCoord", city.Entry.Int("a3")),
            ("toXCoord", target.X), ("toYCoord", target.Y), ("toTileId", Terrain.Number(target.X, target.Y)), ("toTileType", target.Kind), ("toTileLevel", target.Level),
            ("toPlayerId", target.Ruler), ("toCityId", target.City),
            ("marchUnixTime", call.Now), ("destinationUnixTime", call.Now + seconds), ("returnUnixTime", call.Now + 2 * seconds));
        foreach (var (kind, count) in troops)
        {
            record.Set(count, "unit" + Text(kind) + "Count");
            record.Set(count, "unit" + Text(kind) + "Return");
        }
        for (var resource = 0; resource < goods.Length; resource++)
            if (goods[resource] > 0) record.Set(goods[resource], Marches.NameOf(resource));
        Outgoing.Begin(city, id, record);
        Roads.Add(call.Turn, id);
        call.Turn.Plan(Marches.Event, id, call.Now + seconds);
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
