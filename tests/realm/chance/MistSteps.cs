/*
 * Chooses the next request of an expedition from its present state and sends nothing itself. Next
 * goes through the states in a fixed order, and each check relies on those before it; AtPoint
 * takes over when the ruler stands before a point that is still open.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>The next step of a ruler's expedition, as the form that asks for it.</summary>
internal static class MistSteps
{
    public const string End = "settlement.php";
    private const string March = "pveTowerMarch.php", Take = "receiveReward.php";
    /// <summary>
    /// The most troops of the chosen kind that go into a fight at a point.
    /// </summary>
    private const int Most = 1000;

    /// <summary>
    /// The caller's below(n) must give a number from 0 to n - 1, since it also serves as an index.
    /// </summary>
    public static (string Endpoint, (string Name, object Value)[] Form) Next(Expedition mist, int city, Func<int, int> below)
    {
        if (mist.Run == null) return (March, [("type", 1)]);
        // Besides a hoard, chance ends the run in one of twelve steps; with a hoard there is no
        // draw.
        if (mist.Now["hoard"] != null || below(12) == 0) return (End, []);
        if (mist.Leader == 0) return ("checkLeader.php", [("leaderId", MistRules.DefaultLeader), ("type", 0)]);
        if (mist.Now["fight"] is { } fight) return (March, [("type", 3), ("mid", fight.Int("id"))]);
        var (point, (here, passed)) = (mist.Point, mist.Here);
        if (point != 0) return AtPoint(mist, city, point);
        if (here != default && !passed)
        {
            // The slot is reached but not passed, so its find is taken before the road goes on.
            // The first one listed is chosen, and there must be one.
            var won = here.PointId(mist.Map);
            return (Take, [("pointId", won), ("rewardId", mist.Now.Children("road", Text(won), "finds").First().Value.Int())]);
        }
        // Only cells that can be reached from here are drawn from, so there must be at least one.
        var ways = mist.Tables.Get<GDS_ExpeditionMap>().GetMapConfigDataByMapID(mist.Map).Select(cell => cell.ID)
            .Where(to => MistRules.Reachable(here, passed, MistSlot.Of(to))).ToList();
        return (March, [("type", 5), ("lid", ways[below(ways.Count)])]);
    }

    private static (string, (string, object)[]) AtPoint(Expedition mist, int city, int point)
    {
        switch (mist.KindOf(point))
        {
            case MistExpeditionKind.Station: return ("recoveryTroops.php", [("type", 1), ("pointId", point)]);
            case MistExpeditionKind.Merchant: return ("merChant.php", [("type", 4), ("pointId", point)]);
            case MistExpeditionKind.Chest: return (Take, [("pointId", point), ("rewardId", MistRoad.InChest(mist, point)[0])]);
            // Comes after station, merchant and chest, which need no troops: a beaten army can
            // still use those, and only a point that calls for troops ends the run.
            case var _ when !mist.HasTroops: return (End, []);
        }
        // Takes the first kind with anyone left; the check of HasTroops above comes before it. Of
        // 2500 men 1000 are sent, of 40 all 40.
        var (kind, count) = mist.Now.Children("troops").First(troop => troop.Value.Long() > 0);
        return (March, [("type", 2), ("lid", point), ("hid", mist.Leader), ("cid", city), ("units", $"{{\"{kind}\":{Math.Min(Most, count.Long())}}}")]);
    }
}
