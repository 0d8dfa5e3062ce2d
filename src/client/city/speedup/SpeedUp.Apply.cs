namespace Highmarch.Client;

// One owned item, used on a running job.
public sealed partial class SpeedUp
{
    /// <summary>Uses an item on the job with that id. The callback comes when the job has its new times.</summary>
    public void apply(int typeId, int itemId, int targetId, QueueItem? targetData, Action? okCallback)
    {
        var city = CityOf(typeId, targetData);
        void Ok(HashObject reply) => Applied(typeId, itemId, targetId, targetData, city, reply, okCallback);
        // Others hurry marches, too: the order tells when the player has seen this one end.
        object?[] fields = typeId != PLAYER_ACTION_PVE && targetData is MarchVO shown ? [city, itemId, targetId, shown.endTime] : [city, itemId, targetId];
        switch (typeId)
        {
            case PLAYER_ACTION_CONSTRUCT: VeskNet.reqConstructionApplySpeedUp(fields, Ok); break;
            case PLAYER_ACTION_RESEARCH: VeskNet.reqResearchApplySpeedUp(fields, Ok); break;
            case PLAYER_ACTION_TRAIN: VeskNet.reqTrainingApplySpeedUp(fields, Ok); break;
            case PLAYER_ACTION_FORTIFY: VeskNet.reqFortifyingApplySpeedUp(fields, Ok); break;
            case PLAYER_ACTION_MARCH or PLAYER_ACTION_PVE: VeskNet.reqMarchApplySpeedUp(fields, Ok); break;
            case PLAYER_ACTION_SCOUT: VeskNet.reqScoutApplySpeedUp(fields, Ok); break;
            case PLAYER_ACTION_WILDER: VeskNet.reqTileApplySpeedUp(fields, Ok); break;
            case PLAYER_ACTION_HEAL when targetData != null: VeskNet.reqHealApplySpeedUp(city, targetData.id, itemId, Ok); break;
            case PLAYER_ACTION_HERO: VeskNet.reqHeroApplySpeedUp([city, itemId, (targetData as HeroSleep)?.heroId ?? targetId], Ok); break;
            case PLAYER_ACTION_SELECTIVE_DEFENSE when targetData != null: VeskNet.ReqSelectiveDefenseSpeedUp(city, targetData.id, itemId, Ok); break;
            case PLAYER_ACTION_TECHNOLOGYTREE: VeskNet.reqTechnologyApplySpeedUp(fields, Ok); break;
            case PLAYER_ACTION_RALLY when targetData is MarchVO march: VeskNet.rallySpeedUp(itemId, march.marchId, march.rallyId, march.endTime, Ok); break;
            case PLAYER_ACTION_WORLDBOSS: VeskNet.worldBossSpeedUp(fields, Ok); break;
            case PLAYER_ACTION_COLLECTMARCH: VeskNet.reqMarchApplyCollectSpeedUp(fields, Ok); break;
            case RLAYER_ACTION_COLLECT_RESOURCE_MARCH: VeskNet.reqMarchApplyCollectResourceSpeedUp(fields, Ok); break;
        }
    }

    /// <summary>Marches and conquered tiles belong to a city of their own, all other jobs to the one that is shown.</summary>
    private static int CityOf(int typeId, QueueItem? job) => (typeId, job) switch
    {
        (PLAYER_ACTION_MARCH or PLAYER_ACTION_PVE or PLAYER_ACTION_COLLECTMARCH or RLAYER_ACTION_COLLECT_RESOURCE_MARCH, MarchVO march) => march.fromCityId,
        (PLAYER_ACTION_WILDER, WildernessVO tile) => tile.tileCityId,
        _ => GameMain.Instance.getCurCityId(),
    };

    private void Applied(int typeId, int itemId, int targetId, QueueItem? job, int city, HashObject reply, Action? okCallback)
    {
        GameMain.adjustUnixtime(reply);
        MyItems.Instance.subtractItem(itemId);
        SoundMgr.Instance.PlayEffect("use_speedup", TextureType.AUDIO);
        var seconds = SpeedUpItems.MinutesOf(itemId) * 60L;
        var end = _Global.INT64(reply["neweta"]);
        switch (typeId)
        {
            case PLAYER_ACTION_CONSTRUCT: Shorten(BuildingQueueMgr.instance.first(city), seconds, end); break;
            case PLAYER_ACTION_RESEARCH: Shorten(Research.Instance.getItemAtQueue(0, city), seconds, end); break;
            case PLAYER_ACTION_TECHNOLOGYTREE: Shorten(Technology.Instance.getFirstQueue(), seconds, end); break;
            case PLAYER_ACTION_TRAIN: MoveOrders(Barracks.Instance.Queue, targetId, seconds, city, reply); break;
            case PLAYER_ACTION_FORTIFY: MoveOrders(Walls.Instance.queue, targetId, seconds, city, reply); break;
            case PLAYER_ACTION_SCOUT or PLAYER_ACTION_HEAL or PLAYER_ACTION_SELECTIVE_DEFENSE: job?.speed2EndTime(end); break;
            case PLAYER_ACTION_MARCH or PLAYER_ACTION_WORLDBOSS or PLAYER_ACTION_COLLECTMARCH or RLAYER_ACTION_COLLECT_RESOURCE_MARCH:
                if (job is MarchVO march) EndMarch(march, targetId, end);
                MenuMgr.Instance?.sendNotification(Constant.Notice.SPEED_MARCH_OK, null);
                break;
            case PLAYER_ACTION_RALLY:
                job?.speed2EndTime(_Global.INT64(reply["newEta"]));
                MenuMgr.Instance?.sendNotification(Constant.Notice.SPEED_MARCH_OK, null);
                break;
            case PLAYER_ACTION_WILDER:
                if (job is WildernessVO tile) EndFreeze(tile, targetId, end);
                MenuMgr.Instance?.sendNotification(Constant.Notice.SPEED_WILDER_OK, targetId);
                break;
            case PLAYER_ACTION_PVE:
                PveController.Instance.SetMarchEndTime(end);
                (job as MarchVO)?.speed2EndTime(end);
                break;
            case PLAYER_ACTION_HERO:
                Shorten(job, seconds);
                if (job is HeroSleep sleep) HeroManager.Instance.SubtractHeroSleepTime(sleep.heroId, seconds);
                MenuMgr.Instance?.sendNotification("hero_info_list_updated", null);
                break;
        }
        MenuMgr.Instance?.sendNotification("speedup_items_updated", null);
        okCallback?.Invoke();
    }

    /// <param name="end">The job's new end, if the server tells it: friends may have shortened it as well, of which only the chat tells, later.</param>
    private static void Shorten(QueueItem? job, long seconds, long end = 0) => job?.speed2EndTime(end > 0 ? end : job.endTime - seconds);

    /// <summary>
    /// The whole queue of that city moves up as the server has moved it. The answer may come late, when the job has ended here or
    /// another city is shown, so only a server that doesn't tell these seconds leaves them to be reckoned: what is left of the job at most.
    /// </summary>
    private static void MoveOrders(ITrainingQueue queue, int id, long most, int city, HashObject reply)
    {
        if (reply["moved"] is { } moved) queue.SpeedUp(id, _Global.INT64(moved), city);
        else if (Array.Find(queue.GetTraiQueue(), job => job.id == id && job.cityId == city) is { } job) queue.SpeedUp(id, Math.Min(most, job.endTime - GameMain.unixtime), city);
    }

    /// <summary>Moves a march, also in the player's state, where it is read from again, and in its row: news may have made it anew since it was chosen.</summary>
    private void EndMarch(MarchVO march, int marchId, long end)
    {
        march.speed2EndTime(end);
        if (March.Instance.getMarchWithCityId(marchId, march.fromCityId) is { } shown && shown != march) shown.speed2EndTime(end);
        if (seed.At("outgoing_marches", "c" + march.fromCityId, "m" + marchId) is not { } record) return;
        record.Make("marchUnixTime").Value = _Global.GetString(march.marchUnixTime);
        record.Make("destinationUnixTime").Value = _Global.GetString(march.destinationUnixTime);
        record.Make("returnUnixTime").Value = _Global.GetString(march.returnUnixTime);
    }

    private void EndFreeze(WildernessVO tile, int tileId, long end)
    {
        tile.speed2EndTime(end);
        if (seed.At("wilderness", "city" + tile.tileCityId, "t" + tileId) is { } record) record.Make("freezeEndTime").Value = end;
    }
}
