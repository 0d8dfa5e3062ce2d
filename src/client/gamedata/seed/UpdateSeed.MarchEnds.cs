namespace Highmarch.Client;

// Marches that arrive, stay, turn back and come home.
public sealed partial class UpdateSeed
{
    /// <summary>The march has reached its aim and stays there, or has surveyed it.</summary>
    private void TakeStay(MarchNews march)
    {
        if (march.Own is not { } own) return;
        if (_Global.INT32(march.Told["surveyStatus"]) == 1)
        {
            // A march that stays already has had its finds.
            if (March.Instance.getMarchInTotalCitites(march.Id)?.marchStatus == Constant.MarchStatus.DEFENDING) return;
            if (march.Told["rewards"] is not { HasChildren: true } finds) return;
            TakeFinds(own, finds);
            if (march.Told["tiles"] is { } tiles && WildernessMgr.Instance.getWilderness(_Global.INT32(own["toTileId"])) is { } tile) Freeze(tile, tiles["endTime"]);
        }
        own.Make("marchStatus").Value = Constant.MarchStatus.DEFENDING;
        if (!march.Told.Contains("fght")) AllComeHome(own);      // otherwise those who were just told to have survived
        seed.Make("queue_atkinc")["m" + march.Id] = own;
        March.Instance.syncSeedMarch(march.City, march.Id);
    }

    private void TakeFinds(HashObject own, HashObject finds)
    {
        own["rewards"] = finds;
        own.Make("surveyStatus").Value = 1;
        foreach (var (_, find) in finds)
        {
            var item = seed.Make("items", "i" + _Global.INT64(find["itemId"]));
            item.Value = _Global.INT64(item) + _Global.INT64(find["count"]);
        }
    }

    /// <summary>A tile that was surveyed can't be surveyed again before the given second.</summary>
    private void Freeze(WildernessVO tile, HashObject? until)
    {
        Notify(Constant.Notice.WILDSLOTS_UPDATE);
        var record = seed.Make("wilderness", "city" + tile.tileCityId, "t" + tile.tileId);
        record.Make("freezeEndTime").Value = _Global.INT64(until);
        record.Make("inSurvey").Value = 0;
        tile.mergeDataFrom(record);
        tile.calcRemainingTime();
        tile.inSurvey = 0;
        if (tile.tileCityId == GameMain.Instance.getCurCityId()) WildernessMgr.Instance.AddSpeedUpSlot(tile.tileId);
    }

    /// <summary>What comes home is what left: both counts are one from now on.</summary>
    private static void AllComeHome(HashObject own)
    {
        foreach (var (_, count, back) in Units) own[back] = own[count];
    }

    /// <summary>Merges the news of one of the player's own marches. Unsound news cost only what they tell of this march.</summary>
    public void updateMarchWithElse(HashObject curMarch, int cid, int mid)
    {
        if (curMarch.Contains("newArrivalTime") || Own(cid, mid) is not { } own) return;
        try
        {
            if (curMarch["marchStatus"] is { } status) TakeStatus(curMarch, status, own, cid, mid);
            else
            {
                if (Array.Exists(Units, unit => curMarch.Contains(unit.Told)))
                    foreach (var (told, count, _) in Units) own.Make(count).Value = _Global.INT32(curMarch[told]);
                March.Instance.syncSeedMarch(cid, mid);
            }
        }
        catch (Exception e)
        {
            _GlobalLog.LogWarning($"The news of march {mid} are unsound: {e}");
        }
    }

    private static void TakeStatus(HashObject told, HashObject status, HashObject own, int city, int id)
    {
        own["marchStatus"] = status;
        var type = _Global.INT32(own["marchType"]);
        switch (type)
        {
            case Constant.MarchType.TRANSPORT:
                AllComeHome(own);
                break;
            case var _ when MarchKind.Of(type).Stays && _Global.INT32(status) is Constant.MarchStatus.SITUATION_CHANGED or Constant.MarchStatus.RETURNING:
                TurnBack(own, told["returningTime"] is { } time ? _Global.INT64(time) : GameMain.unixtime);
                break;
            case Constant.MarchType.ALLIANCEBOSS when _Global.INT32(status) == Constant.MarchStatus.INACTIVE:
                if (PveController.Instance.GetPveMarchInfo() is { } march && march.levelID == _Global.INT32(own["toTileId"])) PveController.Instance.OnAllianceBossMarchOver(false);
                Notify(Constant.Notice.PVE_UPDATE_MARCH_DATA, "updateAttackBtn");
                break;
        }
        foreach (var (_, _, back) in Units) own.Make(back).Value = _Global.INT32(told[back]);
        if (told["winner"] is { } winner) own["winner"] = winner;
        // The socket tells how rallies fare. It may have been silent while one came home, so its end is taken from here.
        var isRally = type is Constant.MarchType.RALLY_ATTACK or Constant.MarchType.JION_RALLY_ATTACK;
        if (!isRally || _Global.INT32(status) == Constant.MarchStatus.INACTIVE) March.Instance.setMarchReturn(city, id);
    }

    /// <summary>The way home begins then, and takes as long as it was to take; the way there has ended then.</summary>
    private static void TurnBack(HashObject own, long then)
    {
        var way = _Global.INT64(own["returnUnixTime"]) - _Global.INT64(own["destinationUnixTime"]);
        own["returnUnixTime"] = new(then + way);
        own["destinationUnixTime"] = new(then);
        own["marchUnixTime"] = new(then - way);
    }
}
