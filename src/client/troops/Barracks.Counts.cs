namespace Highmarch.Client;

// How many troops there are, in the player's tree and in the records.
public sealed partial class Barracks
{
    public long getUnitCountForType(int unitId, int cityId) => _Global.INT64(seed.At("units", "city" + Text(cityId), "unt" + Text(unitId)));

    /// <summary>Reads all counts anew, and tells the screens.</summary>
    public void UpadateAllTroop()
    {
        foreach (var troop in troopList) Count(troop, City);
        MenuMgr.Instance?.sendNotification(Constant.Notice.BARRACK_UNITS_CNT_UP, null);
    }

    /// <summary>Reads one count anew. The records are the current city's: those of other cities have none to change.</summary>
    public void UpadateTroopList(int troopId, int cityId)
    {
        if (cityId == City && troopList.Find(troop => troop.typeId == troopId) is { } troop) Count(troop, cityId);
    }

    private void Count(TroopInfo troop, int cityId)
    {
        troop.owned = getUnitCountForType(troop.typeId, cityId);
        troop.selectNum = Math.Min(troop.selectNum, troop.owned);
    }

    public List<TroopInfo> GetTroopListWithOutZero() => GetTroopListWithOutZero(0);

    /// <summary>
    /// The troops that are there. For a load as many carriers as it needs are chosen, those that carry most first; what is chosen
    /// of the others stays.
    /// </summary>
    public List<TroopInfo> GetTroopListWithOutZero(long load)
    {
        UpadateAllTroop();
        var there = troopList.FindAll(troop => troop.owned > 0);
        if (load <= 0) return there;
        foreach (var troop in there.OrderByDescending(troop => troop.load))
        {
            if (troop.owned * troop.load >= load)
            {
                troop.selectNum = (load + troop.load - 1) / troop.load;
                break;
            }
            troop.selectNum = troop.owned;
            load -= troop.owned * troop.load;
        }
        return [.. there.OrderBy(troop => troop.typeId)];
    }

    public void addUnitsToSeed(int unitTypeId, long troopCount) => addUnitsToSeed(unitTypeId, troopCount, City);

    public override void addUnitsToSeed(int unitId, long amount, int cityId)
    {
        var have = getUnitCountForType(unitId, cityId);
        seed.Make("units", "city" + Text(cityId), "unt" + Text(unitId)).Value = have + amount;
        UpadateTroopList(unitId, cityId);
    }

    /// <summary>Takes troops away; nothing for a count below 1.</summary>
    public void subtractUnitsToSeed(int troopId, long troopCount) => subtractUnitsToSeed(troopId, troopCount, City);

    private void subtractUnitsToSeed(int troopId, long troopCount, int cityId)
    {
        if (troopCount >= 1) addUnitsToSeed(troopId, -troopCount, cityId);
    }

    /// <summary>Takes the troops and items that a training uses up.</summary>
    public void subtractTroopsForTrain(int troopId, long trainNum) => subtractTroopsForTrain(troopId, trainNum, City);

    private void subtractTroopsForTrain(int troopId, long trainNum, int cityId)
    {
        foreach (var (id, count) in TroopRules.Troops(Table, seed, troopId)) subtractUnitsToSeed(id, trainNum * count, cityId);
        foreach (var (id, count) in TroopRules.Items(Table, troopId)) MyItems.Instance.AddItem(id, -trainNum * count);
    }

    /// <summary>Gives back some of the troops that a cancelled training has used up. Items are gone.</summary>
    public void refundTroopsFromCancelTrain(int troopId, long trainNum) => refundTroopsFromCancelTrain(troopId, trainNum, City);

    private void refundTroopsFromCancelTrain(int troopId, long trainNum, int cityId)
    {
        foreach (var (id, count) in TroopRules.TroopRefund(Table, seed, troopId, trainNum)) addUnitsToSeed(id, count, cityId);
    }
}
