namespace Highmarch.Realm;

/// <summary>Levels that are bought instead of waited for.</summary>
internal static class AtOnce
{
    /// <summary>
    /// Takes gems for the time, and the resources; when some of these are missing, gems stand for all
    /// of them. Refuses an offer that is too low now.
    /// </summary>
    /// <param name="rate">A sale's share of the plain price.</param>
    public static void Pay(Call call, City city, IEnumerable<(int Resource, long Amount)> costs, long seconds, double rate, bool technology = false)
    {
        var all = costs.ToList();
        var time = Hourglass.Price(call.Realm.Tables, call.Form, seconds, technology);
        var enough = all.TrueForAll(cost => city.Stock(cost.Resource) >= cost.Amount);
        var price = BuildRules.InstantPrice(rate, enough ? 0 : GemRules.Price(all.Sum(Worth)), time);
        call.PayGems(price);
        if (!enough) return;
        foreach (var (resource, amount) in all) city.Spend(resource, amount);
    }

    private static long Worth((int Resource, long Amount) cost) =>
        cost.Resource == City.Carmot ? cost.Amount * SharedSeed.CarmotWorth : cost.Amount;
}
