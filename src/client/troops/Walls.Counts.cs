namespace Highmarch.Client;

// How many defences stand, and what room, time and costs more of them take.
public sealed partial class Walls
{
    /// <summary>How many defences of that kind the current city has.</summary>
    public int getUnitCountForType(int id) => getUnitCountByTypeAndCity(id, City);

    public int getUnitCountByTypeAndCity(int id, int cityId) => _Global.INT32(seed.At("fortifications", "city" + Text(cityId), "fort" + Text(id)));

    /// <summary>Reads one count of the current city anew.</summary>
    public void UpadateTroopList(int typeId) => troopList.Find(defence => defence.typeId == typeId)?.owned = getUnitCountForType(typeId);

    public void addUnitsToSeed(int id, long amount) => addUnitsToSeed(id, amount, City);

    private void addUnitsToSeed(int id, long amount, int cityId)
    {
        var have = getUnitCountByTypeAndCity(id, cityId);
        seed.Make("fortifications", "city" + Text(cityId), "fort" + Text(id)).Value = have + amount;
        UpadateTroopList(id);
    }

    /// <summary>Takes defences away; nothing for a count below 1.</summary>
    public void subtractFortsToSeed(int id, long count)
    {
        if (count >= 1) addUnitsToSeed(id, -count);
    }

    /// <summary>Takes the defences that building others uses up.</summary>
    public void subtractTroopsForTrain(int id, long n) => subtractTroopsForTrain(id, n, City);

    private void subtractTroopsForTrain(int id, long n, int cityId)
    {
        foreach (var (used, count) in TroopRules.Troops(Table, seed, id)) addUnitsToSeed(used, -n * count, cityId);
    }

    /// <summary>Gives back some of the defences that a cancelled order has used up.</summary>
    public void refundTroopsFromCancelTrain(int id, long n) => refundTroopsFromCancelTrain(id, n, City);

    private void refundTroopsFromCancelTrain(int id, long n, int cityId)
    {
        foreach (var (used, count) in TroopRules.TroopRefund(Table, seed, id, n)) addUnitsToSeed(used, count, cityId);
    }

    /// <summary>A city's room for defences of a tier, whose key is "6_1", "6_2" or "6_3".</summary>
    public int getWallSpace(int cityId, string key) => TroopRules.WallSpace(Buildings, seed, cityId, key);

    /// <summary>How much room one defence of that kind takes.</summary>
    public int spaceUsedForType(int id) => TroopRules.Space(Table, id);

    /// <summary>The room that is taken in the current city, by tier: 1 counts what stands, 2 also what is being built.</summary>
    public int[] spaceCalc(int mode) => TroopRules.SpaceUsed(Table, seed, City, mode == 2 ? GameMain.unixtime : null);

    /// <summary>How many of them the current city can pay for and has room for.</summary>
    public int trainMax(int id)
    {
        if (Table?.GetItemById(id) == null) return 0;
        var (city, now) = (City, GameMain.unixtime);
        long most = TroopRules.RoomFor(Buildings, Table, seed, city, id, now);
        for (var resource = 0; resource <= Constant.ResourceType.IRON; resource++)
            Limit(TroopRules.CautiousDefenceCost(Table, seed, id, resource), Resource.Instance.getCountForTypeInSeed(resource, city));
        Limit(Table.GetTrainCostResource(Constant.TroopType.FORT, id, Constant.ResourceType.POPULATION), Resource.Instance.populationIdle(city));
        foreach (var (used, count) in TroopRules.Troops(Table, seed, id)) Limit(count, getUnitCountByTypeAndCity(used, city));
        foreach (var (item, count) in TroopRules.Items(Table, id)) Limit(count, MyItems.Instance.countForItem(item));
        return (int)Math.Max(0, most);

        void Limit(long need, long have)
        {
            if (need > 0) most = Math.Min(most, have / need);
        }
    }

    /// <summary>How many seconds it takes to build so many in the current city.</summary>
    public int trainTime(int id, int quant) => TroopRules.DefenceTime(Table, seed, City, id, quant);
}
