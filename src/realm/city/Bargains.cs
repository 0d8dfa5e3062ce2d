namespace Highmarch.Realm;

/// <summary>Once a week, counted from a ruler's first day, builders ask less for what they finish at once, and three days later scholars do.</summary>
internal sealed class Bargains : IArea
{
    private const int Week = 7, Builders = 1, Scholars = 4;
    /// <summary>Seconds for which a price still counts that a client has not been told to be over.</summary>
    private const int Late = 60;
    private const double Cut = 0.8;

    public void Open(Endpoints at)
    {
        at.AddLasting("upgradeRate", Told);
        at.AddSeed((call, seed) => (seed["buyUpgradRateBuilding"], seed["buyUpgradeRateTech"]) = (new(Rate(call, Builders)), new(Rate(call, Scholars))));
        at.AddNews("buyUpgradRateBuilding", call => Rate(call, Builders));
        at.AddNews("buyUpgradeRateTech", call => Rate(call, Scholars));
    }

    /// <summary>The price of a building at once, as a share of the plain one.</summary>
    public static double OfBuildings(Call call) => Rate(call, Builders, Late);

    /// <summary>The price of a study or a technology at once, as a share of the plain one.</summary>
    public static double OfStudies(Call call) => Rate(call, Scholars, Late);

    private static HashObject? Told(Call call) =>
        Rate(call, Builders) < 1 ? Tree.Of(("building", Today(call))) : Rate(call, Scholars) < 1 ? Tree.Of(("research", Today(call))) : null;

    private static HashObject Today(Call call) =>
        Tree.Of(("isShow", 1), ("startTime", call.Now - Reigned(call) % Day), ("endTime", call.Now - Reigned(call) % Day + Day));

    private static double Rate(Call call, int day, int late = 0)
    {
        return IsOn(Reigned(call)) || IsOn(Reigned(call) - late) ? Cut : 1;

        bool IsOn(long reigned) => reigned / Day % Week == day;
    }

    /// <summary>A grown ruler comes on a day of the builders.</summary>
    private static long Reigned(Call call) =>
        call.Now - call.Player.Seed.Long("player", "datejoinUnixTime") + (call.Realm.IsDemo ? Builders * Day : 0);
}
