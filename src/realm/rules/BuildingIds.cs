using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What tells a ruler's buildings apart. Clients read these ids as 32 bits, so that of the last ruler must fit.</summary>
internal static class BuildingIds
{
    private const int OfEachRuler = 10_000;

    /// <summary>An id for a new building of this player.</summary>
    public static string New(Player player) => Text(player.Id * OfEachRuler + player.Own.Add(1, "buildings"));

    /// <summary>Older realms gave late rulers ids that no client can read: these become others, also in running jobs.</summary>
    public static void Shorten(HashObject seed)
    {
        foreach (var city in seed.CityIds())
        {
            foreach (var (_, there) in seed.Children("buildings", "city" + Text(city))) Renew(there, "a3", there.AsSlot.Slot);
            foreach (var (_, job) in seed.Children("queue_con", "city" + Text(city))) Renew(job, "a2", job.AsConstruction.Slot);

            // Below all others that he has: 1100 for the first field of his main city.
            void Renew(HashObject record, string place, int slot)
            {
                if (long.TryParse(record.Text(place), NumberStyles.None, CultureInfo.InvariantCulture, out var id) && id > int.MaxValue)
                    record.Set(Text(city % 100 * 1000 + slot), place);
            }
        }
    }
}
