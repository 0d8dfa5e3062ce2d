/*
 * Sets what the client holds of troops, walls, trainings, marches, posts and land beside what the
 * realm holds, each side as one text. The methods marked Both return the client's text first and
 * the realm's second. Both texts of a pair go through the same helper, so that a difference comes
 * from the data and not from the way it is written.
 */
using System.Globalization;
using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Who lives where, who is being trained, and who is on his way.</summary>
internal static class Armies
{
    [Both]
    private static (string, string) Units(Wanderer game) => Of("units", "city", game);

    [Both]
    private static (string, string) Fortifications(Wanderer game) => Of("fortifications", "city", game);

    /// <summary>
    /// The client's own clock decides for both sides which jobs are still busy, so one that is just
    /// ending cannot count on one side only because the clocks differ.
    /// </summary>
    [Both]
    private static (string, string) Trainings(Wanderer game) => (Jobs(GameMain.Instance.getSeed(), "training_queue"), Jobs(game.Ruler.Seed, "training_queue"));

    [Both]
    private static (string, string) WallTrainings(Wanderer game) => (Jobs(GameMain.Instance.getSeed(), "fortify_queue"), Jobs(game.Ruler.Seed, "fortify_queue"));

    private static (string, string) Of(string node, string prefix, Wanderer game) => (Counts(GameMain.Instance.getSeed(), node, prefix), Counts(game.Ruler.Seed, node, prefix));

    /// <summary>
    /// Entries of 0 are left out, so that a missing entry and an empty one read alike, and the rest
    /// is sorted because the two trees may keep their children in different order. Five of unt1 in
    /// city 7 become "7 unt1 5".
    /// </summary>
    internal static string Counts(HashObject tree, string node, string prefix) => string.Join("; ", from city in Wanderer.Cities
        from entry in tree.Children(node, prefix + city.ToString(CultureInfo.InvariantCulture))
        let count = entry.Value.Long()
        where count != 0
        orderby city, entry.Key
        select string.Create(CultureInfo.InvariantCulture, $"{city} {entry.Key} {count}"));

    /// <summary>
    /// Start and end are part of the text, so a job of the right size that ends a second later is a
    /// difference. Jobs stay in the order in which Busy gives them.
    /// </summary>
    private static string Jobs(HashObject tree, string queue) => string.Join("; ", from city in Wanderer.Cities
        from job in SlotRules.Busy(tree.Children(queue, "c" + city.ToString(CultureInfo.InvariantCulture)).Select(slot => slot.Value), GameMain.unixtime)
        select string.Create(CultureInfo.InvariantCulture, $"{city} {job.Int("id")}: {job.Int("quant")} of {job.Int("type")} {job.Long("ticker")}-{job.Long("eta")}"));

    /// <summary>
    /// The client keeps two counts for a march: who set out, and who returns. The first is taken
    /// only while nobody can have fallen. If 20 of 100 fell, the realm has 80 and only the second
    /// count can agree with it. Marches off the map count 0 on both sides, so that just their id,
    /// type and status are compared.
    /// </summary>
    [Both]
    private static (string, string) Marches(Wanderer game) => (
        Told(March.Instance
            .getMarchListByFilter(march => march.marchStatus > 0 && IsKnown(march.marchType, march.cityId))
            .Select(march => (march.marchId, march.marchType, march.marchStatus, march.OffTheMap ? 0 :
                (Leaves(march.marchType, march.marchStatus) ? march.UnitCountHash : march.unitReturnHash).Sum(troop => (long)troop.Value)))),
        Told(Outgoing.All(game.Ruler).Where(march => IsKnown(march.Type, march.City.Id)).Select(march => (march.Id, march.Type, march.Status, IsOffTheMap(march.Type) ? 0 : march.Troops.Values.Sum()))));

    /// <summary>News of rallies are taken over for the city in front only.</summary>
    private static bool IsKnown(int type, int city) => type is not (MarchType.RALLY_ATTACK or MarchType.JION_RALLY_ATTACK) || city == Wanderer.CityId;

    /// <summary>Whether nobody of them can have fallen. Who searches the land has fought for it before.</summary>
    private static bool Leaves(int type, int status) => type != MarchType.SURVEY && status is MarchStatus.OUTBOUND or MarchStatus.RALLY_WAITING or MarchStatus.RALLYING;

    /// <summary>On the old road and in the dungeon: the client knows only that they are away, and the answer to the march tells who fell.</summary>
    private static bool IsOffTheMap(int type) => type is MarchType.PVE or MarchType.ALLIANCEBOSS;

    /// <summary>
    /// Sorted by id, as the two lists need not have the same order. March 12 with 80 soldiers, type
    /// 4 and status 2 reads "12: 80 4 2".
    /// </summary>
    private static string Told(IEnumerable<(int Id, int Type, int Status, long Troops)> marches) =>
        string.Join("; ", marches
            .OrderBy(march => march.Id)
            .Select(march => string.Create(CultureInfo.InvariantCulture, $"{march.Id}: {march.Troops} {march.Type} {march.Status}")));

    /// <summary>
    /// Through Counts, a post that holds 0 is the same as one that is not named.
    /// </summary>
    [Both]
    private static (string, string) Posts(Wanderer game) =>
        (Counts(GameMain.Instance.getSeed(), "leaders", "city"), Counts(game.Ruler.Seed, "leaders", "city"));

    [Both]
    private static (string, string) Land(Wanderer game) => (Tiles(GameMain.Instance.getSeed()), Tiles(game.Ruler.Seed));

    /// <summary>
    /// Only the keys of the tiles are told, those of all cities in one sorted row; levels and the
    /// city that holds a tile are not compared.
    /// </summary>
    private static string Tiles(HashObject seed) =>
        string.Join(' ', seed.Children("wilderness").SelectMany(city => city.Value.Children()).Select(tile => tile.Key).Order(StringComparer.Ordinal));
}
