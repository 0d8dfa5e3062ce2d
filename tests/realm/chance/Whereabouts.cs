using System.Globalization;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What a ruler's own state tells of places and ways agrees with the land, and nobody is on his way for ever.</summary>
internal static class Whereabouts
{
    private const int Soon = 60;

    public static IEnumerable<string> Faults(TestRealm test) => test.Realm.Do(turn =>
    {
        var rulers = test.Realm.Players.All.Select(player => turn.Player(player.Id)!).ToList();       // whoever is looked at has his armies home by then
        return rulers.SelectMany(player => Of(turn, player)).ToList();
    });

    private static IEnumerable<string> Of(Turn turn, Player player)
    {
        foreach (var id in player.Cities)
        {
            var (x, y) = (player.City(id).Entry.Int("a2"), player.City(id).Entry.Int("a3"));
            if (Land.At(turn, x, y) is var spot && spot.City != id) yield return Told($"city {id} stands at {x}, {y}, where the land has {spot}");
        }
        foreach (var march in Outgoing.All(player))
            if (Due(march) is var due && due > 0 && due < turn.Now - Soon)
                yield return Told($"march {march.Id} of type {march.Type} has been due for {turn.Now - due} s, with status {march.Status}");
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

    private static string Told(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
