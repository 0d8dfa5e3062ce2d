/*
 * Gives a client random orders about troops and walls, and tells how both sides see the outcome.
 * ChanceGame collects the methods marked with [Order] and calls one at random; it returns false,
 * with nothing sent, when the order isn't possible now, and ChanceGame then tries another. The
 * methods marked with [Both] return the same facts as two texts, the client's first and the
 * realm's second, which must be equal once all answers have come.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Troops and defences: trained, hurried, called off, sent home.</summary>
internal static class ArmyOrders
{
    [Order("train.php")]
    private static bool Train(ChanceGame game)
    {
        var kind = game.Number(6) + 1;
        // The pattern gives most a value only when something can be trained, and the added 1 below
        // keeps the number from being zero.
        if (Barracks.Instance.trainMax(kind) is not (> 0 and var most)) return false;
        Barracks.Instance.trainUnit(kind, 1 + game.Number(Math.Min(most, 4000)), 0, null);
        return true;
    }

    [Order("fortify.php")]
    private static bool Fortify(ChanceGame game)
    {
        var kind = game.One([52, 53, 54]);
        if (Walls.Instance.trainMax(kind) is not (> 0 and var most)) return false;
        Walls.Instance.trainDefense(kind, 1 + game.Number(Math.Min(most, 200)), 0, null);
        return true;
    }

    [Order("cancelTraining.php")]
    private static bool CallOff(ChanceGame game)
    {
        // A queue with one or two jobs is left alone, which leaves work for the orders that hurry
        // a job.
        if (Barracks.Instance.Queue.GetTraiQueue().ToList() is not { Count: > 2 } jobs || game.One(jobs) is not { } job) return false;
        Barracks.Instance.removeTraining(job.id, ChanceGame.CityId, job.itemType, job.quant, job.endTime, job.startTime, job.needed, null);
        return true;
    }

    [Order("speedupTraining.php")]
    private static bool Hurry(ChanceGame game)
    {
        // The "is var" always matches and only names the drawn item, so the order is given up when
        // the queue is empty or the bag holds none of that item.
        if (Barracks.Instance.Queue.First() is not { } first || game.One([1, 2, 7]) is var item && MyItems.Instance.GetItemCount(item) == 0) return false;
        SpeedUp.Instance.apply(SpeedUp.PLAYER_ACTION_TRAIN, item, first.id, first, null);
        return true;
    }

    [Order("speedupUseGems.php")]
    private static bool PayForTheEnd(ChanceGame game)
    {
        if (Barracks.Instance.Queue.First() is not { } first) return false;
        // The fraction is cut off once, and price and item list both come from this same number:
        // 90.7 seconds count as 90 in each.
        var seconds = (int)first.timeRemaining;
        SpeedUp.Instance.useInstantSpeedUp(SpeedUp.PLAYER_ACTION_TRAIN, SpeedUp.Instance.getTotalGemCost(seconds), SpeedUp.Instance.getItemListString(seconds), first.id);
        return true;
    }

    [Order("dismissUnits.php")]
    private static bool SendHome(ChanceGame game)
    {
        var kind = game.Number(6) + 1;
        // Few are sent home at a time, at most 50, so the cast to int below loses nothing.
        if (Barracks.Instance.getUnitCountForType(kind, ChanceGame.CityId) is not (> 0 and var there)) return false;
        Barracks.Instance.dismissDo(kind, 1 + game.Number((int)Math.Min(there, 50)));
        return true;
    }

    [Both]
    private static (string, string) Units(RuledGame game) => Of("units", "city", game);

    [Both]
    private static (string, string) Fortifications(RuledGame game) => Of("fortifications", "city", game);

    [Both]
    private static (string, string) Trainings(RuledGame game) => (Jobs(GameMain.Instance.getSeed(), "training_queue"), Jobs(game.Ruler.Seed, "training_queue"));

    [Both]
    private static (string, string) WallTrainings(RuledGame game) => (Jobs(GameMain.Instance.getSeed(), "fortify_queue"), Jobs(game.Ruler.Seed, "fortify_queue"));

    private static (string, string) Of(string node, string prefix, RuledGame game) => (Counts(GameMain.Instance.getSeed(), node, prefix), Counts(game.Ruler.Seed, node, prefix));

    /// <summary>
    /// Entries of zero are left out, so a kind that one side lacks and the other lists with 0
    /// counts as equal. Sorting by city and key keeps the order of the trees from mattering.
    /// </summary>
    internal static string Counts(HashObject tree, string node, string prefix) => string.Join("; ", from city in RuledGame.Cities
        from entry in tree.Children(node, prefix + city.ToString(CultureInfo.InvariantCulture))
        let count = entry.Value.Long()
        where count != 0
        orderby city, entry.Key
        select string.Create(CultureInfo.InvariantCulture, $"{city} {entry.Key} {count}"));

    /// <summary>
    /// Both trees are measured by the client's clock, so a job that has run out drops from both
    /// texts at the same moment. Job 3 with 50 of type 2 in city 101 reads "101 3: 50 of 2",
    /// followed by its start and end.
    /// </summary>
    private static string Jobs(HashObject tree, string queue) => string.Join("; ", from city in RuledGame.Cities
        from job in SlotRules.Busy(tree.Children(queue, "c" + city.ToString(CultureInfo.InvariantCulture)).Select(slot => slot.Value), GameMain.unixtime)
        select string.Create(CultureInfo.InvariantCulture, $"{city} {job.Int("id")}: {job.Int("quant")} of {job.Int("type")} {job.Long("ticker")}-{job.Long("eta")}"));
}
