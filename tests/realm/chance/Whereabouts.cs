/*
 * Compares what rulers' states say of cities, land, armies and guests with the land and the
 * marches, and puts each contradiction into words. Faults opens one turn, fetches the rulers, then
 * runs four checks on each of them and one on the guests of the whole realm. An empty list means
 * that no check found a contradiction.
 */
using System.Globalization;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What a ruler's own state tells of places and ways agrees with the land, and nobody is on his way for ever.</summary>
internal static class Whereabouts
{
    /// <summary>
    /// Seconds that something may be overdue before it is told: at 1000, a march due at 940 still
    /// passes, and one due at 939 does not.
    /// </summary>
    private const int Soon = 60;

    public static IEnumerable<string> Faults(TestRealm test) => test.Realm.Do(turn =>
    {
        // The list is filled before the first check, because the checks of one ruler also ask for
        // guests whom others may have sent.
        var rulers = test.Realm.Players.All.Select(player => turn.Player(player.Id)!).ToList();       // whoever is looked at has his armies home by then
        // The checks are iterators and run only while this list is being built, so it has to be
        // built before the turn ends.
        return rulers.SelectMany(player => Of(turn, player).Concat(Led(turn, player)).Concat(Held(turn, player)).Concat(News(player))).Concat(Left(turn)).ToList();
    });

    /// <summary>Whoever leads an army is out with it, and nobody else.</summary>
    private static IEnumerable<string> Led(Turn turn, Player player)
    {
        foreach (var city in player.Cities.Select(player.City))
        {
            var leaders = Outgoing.All(city).Select(march => march.Party.Knight).Where(knight => knight > 0).ToHashSet();
            // Both comparisons have the same rank and are read from the left: whether the status
            // is MARCH, against whether he leads an army. A knight is told when just one of the
            // two holds.
            foreach (var (_, knight) in player.Seed.Children("knights", city.Key))
                if (knight.Int("knightStatus") == Constant.GeneralStatus.MARCH != leaders.Contains(knight.Int("knightId")))
                    yield return Told($"knight {knight.Int("knightId")} has status {knight.Int("knightStatus")}, and armies are led by {string.Join(' ', leaders)}");
        }
        // A march that is not found gives null, which differs from true as well, so it is told
        // like an army without the hero.
        foreach (var hero in Heroes.All(turn.Realm.Tables, player))
            if (hero.March != 0 && Outgoing.Of(player, (int)hero.March)?.Party.Heroes.Contains(hero.Id) != true) yield return Told($"hero {hero.Id} leads {hero.March}, which is not out, or without him");
    }

    /// <summary>What a ruler takes for his land is his, and searched only by who is there.</summary>
    private static IEnumerable<string> Held(Turn turn, Player player)
    {
        foreach (var (city, tiles) in player.Seed.Children("wilderness"))
            foreach (var (_, tile) in tiles.Children())
            {
                var (x, y) = (tile.Int("xCoord"), tile.Int("yCoord"));
                // The keys of the wilderness have the form city7, so the land's city number gets
                // the same prefix before ruler and city are compared as a pair.
                if (Land.At(turn, x, y) is var spot && (spot.Ruler, "city" + Text(spot.City)) != (player.Id, city)) yield return Told($"ruler {player.Id} takes {x}, {y} for land of {city}, and it is {spot}");
                // The mark and the march must come together: a marked tile without a searching
                // army is told, and so is a searched tile without the mark.
                if (tile.Int("inSurvey") == 1 != Outgoing.All(player).Any(march => Surveys.IsOn(march) && march.To == (x, y))) yield return Told($"{x}, {y} is searched by nobody, or by who is not told of: {ReplyText.Of(tile)}");
            }
    }

    /// <summary>The last that was told of an army is how it is.</summary>
    private static IEnumerable<string> News(Player player)
    {
        // News with another status belongs to another stage of the march, so its counts need not
        // agree. Kinds that the news does not name are passed over.
        foreach (var march in Outgoing.All(player))
            if (player.Own.At("marchNews", Outgoing.Key(march.City.Id), "m" + Text(march.Id)) is { } news && news.Int("marchStatus") == march.Status)
                foreach (var (kind, count) in march.Troops)
                    if (news.Contains($"unit{kind}Return") && news.Long($"unit{kind}Return") != count) yield return Told($"of march {march.Id} is told {ReplyText.Of(news)}, and it has {count} of {kind}");
    }

    /// <summary>Nobody is a guest who is not there.</summary>
    private static IEnumerable<string> Left(Turn turn)
    {
        foreach (var (tile, guests) in turn.File(Marches.File).Children("guests"))
            foreach (var guest in guests.Keys)
                if (!Guests.IsThere(turn, int.Parse(guest, CultureInfo.InvariantCulture))) yield return Told($"{guest} is a guest on {tile}, and is not there");
    }

    private static IEnumerable<string> Of(Turn turn, Player player)
    {
        foreach (var id in player.Cities)
        {
            // A city's entry keeps its x in a2 and its y in a3.
            var (x, y) = (player.City(id).Entry.Int("a2"), player.City(id).Entry.Int("a3"));
            if (Land.At(turn, x, y) is var spot && spot.City != id) yield return Told($"city {id} stands at {x}, {y}, where the land has {spot}");
        }
        // Due gives 0 for a march that may stay; without the test for it, such a march would count
        // as long overdue.
        foreach (var march in Outgoing.All(player))
            if (Due(march) is var due && due > 0 && due < turn.Now - Soon)
                yield return Told($"march {march.Id} of type {march.Type} has been due for {turn.Now - due} s, with status {march.Status}");
        // Gatherers and troops at an outpost can have this status too, but are no guards. A guard
        // on his ruler's own land must not be listed as a guest, and on a friend's land he must
        // be, so the two answers being equal is the fault.
        foreach (var march in Outgoing.All(player).Where(march => march.Status == MarchStatus.DEFENDING && !Gathering.Is(march.Type) && march.Type != Deployed.Type && Terrain.Has(march.To.X, march.To.Y)))
            if (Land.At(turn, march.To.X, march.To.Y) is var ground && (!Errands.MayGuard(turn, player.Id, ground) || Guests.On(turn, ground.X, ground.Y).Contains(march.Id) == (ground.Ruler == player.Id)))
                yield return Told($"march {march.Id} of type {march.Type} stands guard where it has no friend, or as nobody's guest: {ground}");
        // An entry with an arrival time is stale once that is more than Soon ago; one without it
        // must belong to a guest who is still there. The key's first character is dropped to get
        // the march's id.
        foreach (var (march, seen) in player.Seed.Children("queue_atkinc"))
            if (seen.Contains("arrivalTime") ? seen.Long("arrivalTime") < turn.Now - Soon : !Guests.IsThere(turn, int.Parse(march.AsSpan(1), CultureInfo.InvariantCulture)))
                yield return Told($"ruler {player.Id} still sees {march}, who is not there any more: {ReplyText.Of(seen)}");
    }

    /// <summary>When something must happen to the march; 0 when it may stay for ever.</summary>
    private static long Due(Outgoing march) => march.Status switch
    {
        MarchStatus.RETURNING => march.Home,
        MarchStatus.OUTBOUND or MarchStatus.RALLY_WAITING or MarchStatus.RALLYING => march.Arrival,
        _ => Gathering.IsOn(march) ? march.Arrival : 0,
    };

    /// <summary>
    /// A FormattableString is not turned into text before it arrives here, so numbers look the same
    /// under whatever culture the tests run.
    /// </summary>
    private static string Told(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
