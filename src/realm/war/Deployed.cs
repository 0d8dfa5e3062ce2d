using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm;

/// <summary>
/// Troops that a ruler has sent to his outpost. They stand in his state like any march that stays somewhere; the field knows only who
/// of them is out. So whoever survives comes home, whatever becomes of the war's file.
/// </summary>
internal static class Deployed
{
    public const int Type = Constant.MarchType.AVA_SENDTROOP;
    private const string Defence = "warDefender";

    public static IEnumerable<Outgoing> Of(Player player) => Outgoing.All(player).Where(march => march.Type == Type && march.Status == MarchStatus.DEFENDING);

    /// <summary>All who live, also those who march on the field.</summary>
    public static Dictionary<int, long> Troops(Player player) =>
        Of(player).SelectMany(march => march.Troops).GroupBy(troop => troop.Key, troop => troop.Value).ToDictionary(kind => kind.Key, kind => kind.Sum());

    public static IEnumerable<long> Heroes(Player player) => Of(player).SelectMany(march => march.Party.Heroes);

    /// <summary>The knights, with the cities from which they come.</summary>
    public static IEnumerable<(City City, HashObject Knight)> Knights(Player player) =>
        from march in Of(player) where march.Party.Knight > 0
        let knight = player.Seed.At("knights", march.City.Key, "knt" + Text(march.Party.Knight)) where knight != null
        select (march.City, knight);

    /// <summary>The knight who defends the outpost; 0 for nobody.</summary>
    public static int Defender(Player player) => player.Own.Int(Defence) is > 0 and var chosen && Knights(player).Any(at => at.Knight.Int("knightId") == chosen) ? chosen : 0;

    public static void Defend(Player player, int knight) => player.Own.Set(knight, Defence);

    /// <summary>The free beds for wounded in all cities from which the player has sent troops to the field.</summary>
    public static long FreeBeds(Turn turn, Player player) => Homes(player).Sum(city => Garrison.FreeBeds(turn, city));

    private static IEnumerable<City> Homes(Player player) => Of(player).Select(march => march.City).DistinctBy(city => city.Id);

    /// <summary>Takes fallen troops out of the marches that brought them to the field. The wounded lie wherever there is a bed.</summary>
    public static void Fall(Turn turn, Player player, IReadOnlyDictionary<int, Fate> fates)
    {
        foreach (var (kind, fate) in fates)
        {
            var (fallen, wounded, homes) = (fate.Fought - fate.Survived, fate.Wounded, Homes(player).ToList());
            foreach (var city in homes)
            {
                // Two of his armies in one battle may have counted on the same beds: as at home, the last ones lie closer then.
                var room = city == homes[^1] ? wounded : Garrison.FreeBeds(turn, city);
                if (Math.Min(wounded, room) is not (> 0 and var nursed)) continue;
                player.Seed.Make("hospital_data", Outgoing.Key(city.Id)).Add(nursed, "unit" + Text(kind));
                wounded -= nursed;
            }
            foreach (var march in Of(player).ToList())
            {
                if (fallen <= 0 || march.Troops.GetValueOrDefault(kind) is not (> 0 and var there)) continue;
                var lost = Math.Min(there, fallen);
                Marches.Bury(turn, march, new(march.Party, new Dictionary<int, Fate> { [kind] = new(there, there - lost, 0) }, []));
                march.TellLosses();
                fallen -= lost;
            }
        }
    }

    /// <summary>Brings all troops back to their cities at once, with the knights and heroes who led them.</summary>
    public static void Home(Turn turn, Player player)
    {
        Defend(player, 0);
        foreach (var march in Of(player).ToList()) Marches.ComeHome(turn, march);
    }
}
