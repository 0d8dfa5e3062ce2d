using System.Globalization;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What a ruler's own state tells of places and ways agrees with the land, and nobody is on his way for ever.</summary>
internal static class Whereabouts
{
    private const int Soon = 60;

    public static IEnumerable<string> Faults(TestRealm test) => test.Realm.Do(turn => test.Realm.Players.All.SelectMany(player => Of(turn, player)).ToList());

    private static IEnumerable<string> Of(Turn turn, Player player)
    {
        foreach (var id in player.Cities)
        {
            var (x, y) = (player.City(id).Entry.Int("a2"), player.City(id).Entry.Int("a3"));
            if (Land.At(turn, x, y) is var spot && spot.City != id) yield return Told($"city {id} stands at {x}, {y}, where the land has {spot}");
        }
        foreach (var march in Outgoing.All(player))
            if (march.Status switch { MarchStatus.OUTBOUND => march.Arrival, MarchStatus.RETURNING => march.Home, _ => turn.Now } is var due && due < turn.Now - Soon)
                yield return Told($"march {march.Id} of type {march.Type} has been due for {turn.Now - due} s, with status {march.Status}");
    }

    private static string Told(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
