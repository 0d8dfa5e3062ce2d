/*
 * Reads the fallen that a tournament keeps in a ruler's record by city and kind, tells them summed
 * over his cities, and puts half back where they came from. GiveBack marks the record and Wait
 * looks for that mark, so a marked record gives nothing more. Whether the tournament is over is
 * for the caller to check.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Who fell in the tournament. Half of them come back when it is over, once.</summary>
internal static class TournamentTroops
{
    internal const string Fallen = "fallen";
    private const string Returned = "returned";

    private static IEnumerable<(int City, int Kind, long Count)> Of(Tournament tournament, int ruler) =>
        tournament.Find(ruler).Children(Fallen).SelectMany(city => city.Value.Children()
            .Select(troop => (Number(city.Key), Number(troop.Key), troop.Value.Long())));

    public static PBMsgWorldMapUserStatus Tell(Tournament tournament, int ruler)
    {
        var told = new PBMsgWorldMapUserStatus();
        told.data.AddRange(Of(tournament, ruler)
            .GroupBy(troop => troop.Kind)
            .Select(same => new PBMsgWorldMapUserStatus.unit { unitId = same.Key, num = (int)Math.Min(int.MaxValue, same.Sum(troop => troop.Count)) }));
        return told;
    }

    /// <summary>Whether his client still has to tell him of them.</summary>
    public static bool Wait(Tournament tournament, int ruler) => tournament.Find(ruler) is { } record && !record.Contains(Returned);

    public static PBMsgWorldMapReturnTroop GiveBack(Turn turn, Tournament tournament, Player player)
    {
        var told = new PBMsgWorldMapReturnTroop();
        if (!Wait(tournament, player.Id)) return told;
        // Set before any troops are added, so a second call stops at Wait with an empty reply.
        tournament.Record(player.Id).Set(1, Returned);
        // The fallen of a city he no longer has are passed over, though the mark covers them too.
        foreach (var city in Of(tournament, player.Id).GroupBy(troop => troop.City).Where(city => player.Cities.Contains(city.Key)))
        {
            var home = new PBMsgWorldMapReturnTroop.city { cityId = city.Key };
            // Each kind in each city is halved by itself and rounded down: of 7 come 3, of 1 none.
            foreach (var (_, kind, count) in city)
                if (count / 2 is > 0 and var half)
                {
                    new Army(turn.Realm.Tables, new City(player, city.Key)).Add(kind, half);
                    home.troop.Add(new() { unitId = kind, num = (int)half });
                }
            told.cityInfo.Add(home);
        }
        return told;
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
