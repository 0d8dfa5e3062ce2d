/*
 * Draws one venture at a time, sends it and judges it by the wealth of the realm before and after.
 * Next reads the state within a turn and builds an Order, whose Kind tells Go what may change:
 * Plain may gain nothing, Gives may gain goods once, and only Fights may cost troops. New troops
 * are a fault for all three. Next may also hand out what an order needs, because Go measures only
 * after it has returned.
 */
using Highmarch.Client;
using static Highmarch.Rules.Constant;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>
/// Where rulers go beyond everyday life: the old road, the dungeon, the mist, the tournament, and another place with a whole city. No such order makes or
/// loses a soldier, and what is given is given once, however often it is asked for.
/// </summary>
internal sealed class Ventures(TestRealm test, Random chance)
{
    private const string Road = "pve.php", Below = "pveAllianceBoss.php", Board = "worldmap.php";
    /// <summary>
    /// Militia is the unit kind by which cities are ranked, and also the last of the kinds 1 to 5
    /// that Compose sends.
    /// </summary>
    private const int Star = Constant.ItemId.GuidingStar, Militia = 5;

    /// <summary>Whether it may make its ruler richer, once; or leads to a fight, to which some are there at once.</summary>
    private enum Kind { Plain, Gives, Fights }

    /// <summary>An order: a form or a message.</summary>
    private sealed record Order(string Endpoint, Kind Kind, (string Name, object Value)[]? Form, byte[]? Message = null)
    {
        /// <summary>
        /// The message is printed as hex, so the account of a game holds the exact bytes that were
        /// sent.
        /// </summary>
        public override string ToString() =>
            $"{Endpoint} {string.Join(' ', (Form ?? []).Select(field => $"{field.Name}={field.Value}"))}{Convert.ToHexString(Message ?? [])}";
    }

    /// <summary>What the realm has allowed at least once.</summary>
    public HashSet<string> Done { get; } = [];

    /// <returns>What was done, and what was wrong with it.</returns>
    public async Task<(string Told, IEnumerable<string> Faults)> Go(TestClient client, int ruler)
    {
        var (what, order) = test.Realm.Do(turn => Next(turn, turn.Player(ruler)!));
        // Whoever asks for a result a little early lets them fight now, and then some fall by that.
        if (test.Realm.Do(turn => Campaign.Current(turn.Player(ruler)!)?.Arrival - turn.Now is > 0 and <= Turn.ClockDifference)) test.Clock.Pass(Turn.ClockDifference);
        // What is due by now has to happen before the first measure, or its gains and losses would
        // be laid to the order.
        test.Realm.Beat();
        var before = Wealth.Of(test);
        var isDone = await Ask();
        var after = Wealth.Of(test);
        // A gain of troops is wrong for any order, a gain of other goods only for a Plain one.
        var faults = Wealth.Gained(before, after).Where(good => order.Kind == Kind.Plain || IsTroop(good)).ToList();
        // With the arguments swapped, Gained yields what there was more of before, that is, the
        // losses.
        if (order.Kind != Kind.Fights) faults.AddRange(Wealth.Gained(after, before).Where(IsTroop).Select(troop => $"{troop} before, now fewer"));
        if (order.Kind == Kind.Gives && isDone)
        {
            // The same order goes out again and its answer is ignored: the realm may obey or
            // refuse, as long as nothing grows beyond the first result.
            await Ask();
            faults.AddRange(Wealth.Gained(after, Wealth.Of(test)).Select(good => $"{good} is given again"));
        }
        if (isDone) Done.Add(what);
        return ($"{ruler} {what}: {isDone}, {order}", faults.Select(fault => $"{fault} by {what}"));

        // The two replies speak in opposite ways: field 1 of a message is nonzero on success,
        // error_code of a form is 0.
        async Task<bool> Ask() => order.Message is { } message
            ? (await client.Send(order.Endpoint, message)).Number(1) != 0
            : (await client.Ask(order.Endpoint, order.Form!)).Int("error_code") == 0;
    }

    private static bool IsTroop(string good) => good.StartsWith("troop", StringComparison.Ordinal);

    private (string What, Order Order) Next(Turn turn, Player player)
    {
        // Three times in four this is the city with the most militia, otherwise one of the first
        // three, so that marches mostly have somebody to send.
        var city = One(player.Cities.Select(city => player.City(city)).OrderByDescending(city => Troops(city, Militia)).Take(chance.Next(4) == 0 ? 3 : 1));
        // A case whose condition fails falls through to the last one: a ruler without a band who
        // draws 4 wanders in the mist, just as with 13 to 15. A move takes the city with the
        // fewest marches out instead of the one chosen above.
        return chance.Next(16) switch
        {
            0 or 1 => ("march on the road", Pve(Road, PVE_REQ_Type.REQ_Type_MARCH, Kind.Fights, march => Compose(march, city, Level(turn, player)))),
            2 => ("result of the road", Pve(Road, PVE_REQ_Type.REQ_Type_MARCH_RESULT, Kind.Gives)),
            3 => ("look at the road", Pve(Road, PVE_REQ_Type.REQ_Type_INFO, Kind.Gives)),
            4 or 5 when Bands.Of(turn, player.Id).Band is > 0 and var band => IntoDungeon(city, Dungeon.Of(turn, band)),
            6 => ("who was lost in the dungeon", Pve(Below, PVE_REQ_Type.ALLIANCE_BOSS_TROOP_RETURN, Kind.Gives)),
            7 => ("the dungeon's boss again", Pve(Below, PVE_REQ_Type.ALLIANCE_BOSS_REQ_TYPE_RESET)),
            8 or 9 => ToTournament(turn, city),
            10 when Tournament.Of(turn).Of(player.Id).Select(hold => hold.Arena.Number).ToList() is { Count: > 0 } tiles =>
                ("a tile given up", Worldmap(2, 2, Kind.Plain, asked => asked.tileId.Add(One(tiles)))),
            11 => One<(string, Order)>([("the fallen of the tournament", Worldmap(2, 9, Kind.Gives)),
                ("the tournament's prize", Worldmap(2, 11, Kind.Gives)), ("the alliance's prize", Worldmap(2, 8, Kind.Gives))]),
            12 => Move(turn, player, player.Cities.Select(city => player.City(city)).MinBy(city => Outgoing.All(city).Count())!),
            _ => Wander(new(turn, player), city),
        };
    }

    /// <summary>
    /// The fill runs before ToBytes, since later changes to the message would not be sent.
    /// </summary>
    private static Order Pve(string endpoint, PVE_REQ_Type type, Kind kind = Kind.Plain, Action<PBMsgReqPve>? fill = null)
    {
        var asked = new PBMsgReqPve { type = (int)type };
        fill?.Invoke(asked);
        return new(endpoint, kind, null, asked.ToBytes());
    }

    private static Order Worldmap(int cmd, int subcmd, Kind kind = Kind.Plain, Action<PBMsgReqWorldMap>? fill = null)
    {
        var asked = new PBMsgReqWorldMap { cmd = cmd, subcmd = subcmd };
        fill?.Invoke(asked);
        return new(Board, kind, null, asked.ToBytes());
    }

    private void Compose(PBMsgReqPve march, City city, int level)
    {
        (march.cityId, march.levelId, march.knightId) = (city.Id, level, Knight(city));
        // The place in the list tells the kind, so zeros are added too. A draw of 1500 where 300
        // stand sends 300.
        for (var kind = 1; kind <= Militia; kind++) march.units.Add((int)Math.Min(chance.Next(2000), Troops(city, kind)));
    }

    private static long Troops(City city, int kind) => city.Player.Seed.Long("units", city.Key, "unt" + Text(kind));

    private static int Knight(City city) => city.Player.Seed.Children("knights", city.Key).Select(one => one.Value)
        .FirstOrDefault(one => KnightPosts.IsFree(city.Player.Seed, city.Key, one)).Int("knightId");

    /// <summary>The first that is not won, one that is, or a boss.</summary>
    private int Level(Turn turn, Player player)
    {
        var (levels, progress) = (turn.Realm.Tables.Get<GDS_PveLevel>(), new Progress(player, turn.Now));
        var road = levels.OfChapter(101).Concat(levels.OfChapter(102)).Select(level => level.ID).ToList();
        // One(road) may hit any level of both chapters, won or not. With two bosses out there are
        // four entries, each with a chance of one in four; when all levels have stars, Find yields
        // 0.
        return One([road.Find(level => progress.Stars(level) == 0), One(road), .. new Monsters(turn, player).Out().Select(it => it.Boss.Level)]);
    }

    private (string, Order) IntoDungeon(City city, Dungeon dungeon) => ("march into the dungeon", Pve(Below, PVE_REQ_Type.REQ_Type_MARCH_ALLIANCEBOSS, Kind.Fights, march =>
    {
        // The message counts layers one higher than Dungeon does: Layer 0 is sent as 1.
        march.layerId = dungeon.Layer + 1;
        Compose(march, city, dungeon.Level);
    }));

    private (string, Order) ToTournament(Turn turn, City city)
    {
        var near = turn.Realm.Of<Arenas>().Near(city.Entry.Int("a2"), city.Entry.Int("a3"), 10);
        // One of the five weakest arenas near the city, by Strength in ascending order.
        var arena = One(near.OrderBy(arena => TournamentFights.Strength(turn, arena)).Take(5));
        var type = Errands.IsFriend(turn, city.Player.Id, Land.At(turn, arena.X, arena.Y).Ruler) ? MarchType.REINFORCE : MarchType.ATTACK;
        // The militia is capped by what the city has, while u1 is drawn without a look at it.
        // Being Plain, the march may not lower the count of troops.
        return ("march to the tournament", new("march.php", Kind.Plain,
            [("type", type), ("xcoord", arena.X), ("ycoord", arena.Y), ("cid", city.Id), ("mid", Departure.FreePlace(city)), ("kid", Knight(city)),
                ("u1", chance.Next(1, 300)), ($"u{Militia}", Math.Min(Troops(city, Militia), chance.Next(1, 6000))), ("gold", 0), ("r1", 0), ("alRequestId", 0)]));
    }

    private (string, Order) Move(Turn turn, Player player, City city)
    {
        // The star is given while the order is drawn, before Go takes its first measure, so it
        // does not count as a gain.
        player.GiveItem(Star, 1);
        // Mostly where there is room, now and then where somebody or nobody lives.
        var (x, y) = (400 + chance.Next(40), 400 + chance.Next(40));
        // Three times in four a free place near the drawn one is used; if Land.Free finds none,
        // the drawn one stays.
        if (chance.Next(4) > 0) (x, y) = Land.Free(turn, x, y, 60) ?? (x, y);
        return ("move of a city", new("relocate.php", Kind.Plain, [("iid", Star), ("cid", city.Id), ("xcoord", x), ("ycoord", y)]));
    }

    private (string, Order) Wander(Expedition mist, City city)
    {
        // Only the step that ends the expedition may bring goods; a gain by any other step is a
        // fault.
        var (endpoint, form) = MistSteps.Next(mist, city.Id, chance.Next);
        return ("step in the mist to " + endpoint, new(endpoint, endpoint == MistSteps.End ? Kind.Gives : Kind.Plain, form));
    }

    /// <summary>
    /// There must be something to choose from: for an empty sequence chance.Next(0) gives 0 and the
    /// index throws.
    /// </summary>
    private T One<T>(IEnumerable<T> all) => all.ToArray() is var some ? some[chance.Next(some.Length)] : default!;
}
