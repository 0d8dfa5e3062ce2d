namespace Highmarch.Client;

// What the train page tells before an order is given. The server decides.
public sealed partial class Barracks
{
    /// <summary>Seconds for so many troops in the current city.</summary>
    public int trainTime(int unitId, int quant) =>
        TroopRules.Time(Table, seed, City, unitId, quant, OwnSources.Here.OfTraining(Table?.GetItemById(unitId)?.Type ?? 0));

    /// <summary>How many of them the current city can pay for.</summary>
    public int trainMax(int unitId)
    {
        if (Table?.GetItemById(unitId) == null) return 0;
        var (most, city) = (long.MaxValue, City);
        var reduction = OwnSources.Here.TrainingSaved;
        foreach (var resource in TroopRules.Resources)
            Limit(TroopRules.CautiousCost(Table, seed, unitId, resource, reduction), Resource.Instance.getCountForTypeInSeed(resource, city));
        Limit(Table.GetTrainCostResource(Constant.TroopType.UNITS, unitId, Constant.ResourceType.POPULATION), Resource.Instance.populationIdle(city));
        foreach (var (id, count) in TroopRules.Troops(Table, seed, unitId)) Limit(count, getUnitCountForType(id, city));
        foreach (var (id, count) in TroopRules.Items(Table, unitId)) Limit(count, MyItems.Instance.countForItem(id));
        return (int)Math.Min(int.MaxValue, most);

        void Limit(long need, long have)
        {
            if (need > 0) most = Math.Min(most, Math.Max(0, have) / need);
        }
    }
}
