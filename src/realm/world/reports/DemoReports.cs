/*
 * Fills a demo player's reports with samples of many march types. Tell takes spots from the land
 * around his first city, makes up armies and loot, and hands them to Reports: Brought for
 * deliveries and gatherings, Scouted for a scout, Fought for battles. The battles are really
 * fought by BattleRules, so their outcome follows from the troops and isn't written down in
 * advance. The local functions Fight and Strong share the player's city and army.
 */
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm;

/// <summary>Rulers in whose cities everything can be tried have one report of each kind: marches around their city, as they could have been.</summary>
internal sealed class DemoReports : IArea
{
    private const int Reach = 30, EachKind = 400, Edda = 101, Chest = 1, Flower = Constant.ItemId.Wildflowers;
    private const string Level = "Campaign.Level_101100001";

    public void Open(Endpoints at) => at.AddStart("reports", Tell, demo: true, last: true);

    private static void Tell(Turn turn, Player player)
    {
        var city = new City(player, player.Cities.First());
        var (x, y) = (city.Entry.Int("a2"), city.Entry.Int("a3"));
        // The samples are picked from this list: Find takes the first match in its order, so a
        // change of Reach or of that order may change which spots appear.
        var around = Land.Around(x, y, Reach).Select(place => Land.At(turn, place.X, place.Y)).ToList();
        var camp = around.Find(spot => spot is { Kind: Constant.TileType.CITY, Ruler: 0 });
        var land = around.Find(spot => spot is { Kind: Constant.TileType.WOODS or Constant.TileType.HILLS, Ruler: 0, Left: 0 });
        var goods = Deposits.Seen(turn, around.Find(spot => spot.Left > 0));
        var neighbour = around.Find(spot => spot.Kind == Constant.TileType.CITY && spot.Ruler > Rulers.FirstOther);
        var knight = player.Seed.Children("knights", city.Key).Select(knight => knight.Value.Int("knightId")).FirstOrDefault();
        // For player 7 the number in the last list is 7000 + 101 = 7101. Without a knight in the
        // city, knight is 0.
        var army = new Party(player.Id, city.Id, x, y, Troops(turn, 1), knight, [player.Id * 1000L + Edda]);
        var theirs = new Party(neighbour.Ruler, neighbour.City, neighbour.X, neighbour.Y, Troops(turn, 2), 0, []);
        var home = new Spot(x, y, Constant.TileType.CITY, city.CastleLevel, player.Id, city.Id, 0);
        var (nowhere, arena) = (new Spot(0, 0, 0, 1, 0, 0, 0), new Spot(10, 12, 61, 1, 0, 0, 0, 1));
        var loot = new Loot([1200, 900, 700, 500, 300, 0, 0, 40], new Dictionary<int, long> { [Chest] = 1 });
        var found = new Loot([0, 0, 0, 0, 0, 0, 0, 250], new Dictionary<int, long> { [Flower] = 2 });
        // Eight zeros, as long as the other lists of goods. Fight puts this in place of the loot
        // when the attackers lose.
        var nothing = new Loot(new long[8], new Dictionary<int, long>());

        Reports.Brought(turn, MarchType.TRANSPORT, army, neighbour, loot);
        Reports.Brought(turn, MarchType.REASSIGN, army, home, loot);
        Reports.Brought(turn, MarchType.COLLECT, army, goods, found);
        Reports.Brought(turn, MarchType.COLLECT_RESOURCE, army, goods, new([0, 4400, 0, 0, 0, 0, 0, 0], found.Items), Body(("extraResource", 400)));
        // The troops told are those of theirs, the same army that is fought below, so scouting and
        // battle agree.
        Reports.Scouted(turn, army, neighbour, Tree.Of(
            ("unts", ReportForm.Counts("u", theirs.Troops)), ("frt", Tree.Of(("frt52", 30))), ("pop", 800), ("gld", 12000), ("hap", 90),
            ("blds", Tree.Of(("b0", new[] { neighbour.Level }), ("b11", new[] { 3, 1 }))), ("rsc", Tree.Of(("r1", 9000), ("r2", 7000))), ("tch", Tree.Of(("t6", 2)))));
        Fight(MarchType.ATTACK, camp, [army], Guard(camp), loot);
        Fight(MarchType.ATTACK, land, [army], Guard(land), nothing, conquered: true);
        Fight(MarchType.ATTACK, neighbour, [army], theirs, loot with { Items = nothing.Items });
        // Here the sides are turned round: the camp's guard comes and the player's army defends
        // his city.
        Fight(Raid, home, [Guard(camp)], army, nothing);
        Fight(MarchType.PVE, nowhere, [army], Guard(camp), loot, Tree.Of(("side0LevelName", Level)));
        Fight(MarchType.ALLIANCEBOSS, nowhere, [army], Guard(camp), loot, Tree.Of(("side0LevelName", Level)));
        Fight(MarchType.PVP, arena, [army], Guard(camp), loot);
        // Take comes before the filter, so a member who isn't found or has no place isn't
        // replaced, and the rally may have fewer than two friends or none.
        var friends = Bands.Members(turn, Bands.Of(turn, player.Id).Band).Where(member => !Rulers.IsPlayer(member)).Take(2).Select(member => Rulers.Find(turn, member))
            .Where(friend => friend is { Places.Count: > 0 })
            .Select(friend => new Party(friend!.Id, friend.Places[0].City, friend.Places[0].X, friend.Places[0].Y, Troops(turn, 3), 0, []));
        Fight(MarchType.RALLY_ATTACK, neighbour, [army, .. friends], theirs, loot with { Items = nothing.Items });
        Fight(MarchType.EMAIL_WORLDBOSS, camp, [army], Guard(camp), loot, Body(("worldBossScore", 700), ("isFront", 1), ("bossStatus", 2)));
        Fight(MarchType.MistExpedition, nowhere, [army], Guard(camp), nothing, Body(
            ("getCoin", 30), ("mapFloor", 2), ("mapType", 1),
            ("UnitDirectDeathTroop", Tree.Of(("s1", new HashObject()), ("s0", new HashObject()))), ("leaderId", 301),
            ("currentBuffs", Tree.Of(("10012", 2), ("10023", 1), ("20001", 1)))));

        // The player's army may stand on either side, so the party decides and not the side. It
        // alone gets its strength with the help of the city.
        Contender Strong(Party party) => party == army ? Garrison.Strong(turn, city, party) with { Beds = EachKind } : new(party, Beds: EachKind);

        Party Guard(Spot spot) => Guards.Of(turn.Realm.Tables.Get<GDS_Troop>(), spot);

        void Fight(int marchType, Spot target, Party[] came, Party there, Loot taken, HashObject? more = null, bool conquered = false)
        {
            var battle = BattleRules.Fight(turn.Realm.Tables.Get<GDS_Troop>(), [.. came.Select(Strong)], [Strong(there)]);
            // A lost battle brings neither loot nor land, whatever the caller passed.
            Reports.Fought(turn, marchType, target, battle, battle.Won ? taken : nothing, conquered && battle.Won, more);
        }
    }

    private const int Raid = Constant.MarchType.RAID;

    private static HashObject Body(params ReadOnlySpan<(string, object?)> parts) => Tree.Of(("boxContent", Tree.Of(parts)));

    /// <summary>
    /// Whole-number division: with weaker 1 there are 400 of tier 1 and 200 of tier 2, with weaker
    /// 3 it is 133 and 66.
    /// </summary>
    private static Dictionary<int, long> Troops(Turn turn, int weaker) => turn.Realm.Tables.Get<GDS_Troop>().OfKind("u").Where(kind => kind.TRAINABLE == 1 && kind.TIER <= 2)
        .ToDictionary(kind => kind.ID, kind => (long)(EachKind / weaker / kind.TIER));
}
