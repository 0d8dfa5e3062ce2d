/*
 * Finishes a running job for gems. useInstantSpeedUp checks the gems, then picks the request and
 * its fields by the kind of job. The reply runs Ended, which sets the clock, ends the job locally
 * through EndJob, takes off the gems and then refreshes queues and screens. The seed holds copies
 * of some jobs' times, so EndJob has to change those along with the live objects.
 */
namespace Highmarch.Client;

// A running job, ended at once for gems.
public sealed partial class SpeedUp
{
    /// <summary>
    /// Ends the job with that id. The items are those that the price was reckoned with. With the flag the gems have just been
    /// bought for it, at that price in money. Opens the gem store when there are too few.
    /// </summary>
    public void useInstantSpeedUp(int typeId, int gems, string itemList, int targetId, int directBuyflag = 0, string dollar = "", int? currentcityid = null)
    {
        if (!Payment.Instance.CheckGems(gems)) return;
        // Fixed before sending, since another city may be shown by the time the reply comes.
        var city = currentcityid ?? GameMain.Instance.getCurCityId();
        void Ok(HashObject reply) => Ended(typeId, gems, targetId, directBuyflag != 0, city, reply);
        switch (typeId)
        {
            case PLAYER_ACTION_HEAL or PLAYER_ACTION_SELECTIVE_DEFENSE:
                VeskNet.ReqGemsInstantSpeedUp(city, typeId, gems, itemList, targetId, Ok);
                break;
            case PLAYER_ACTION_MARCH or PLAYER_ACTION_COLLECTMARCH or RLAYER_ACTION_COLLECT_RESOURCE_MARCH or PLAYER_ACTION_PVE:
                var kind = typeId == PLAYER_ACTION_PVE ? PLAYER_ACTION_MARCH : typeId;     // a march of the campaign is a march to the server
                // The march's own city is sent, as it may not be the one shown. Only the request
                // uses kind: Ok keeps typeId, so a campaign march still reaches its own case in
                // EndJob.
                VeskNet.reqGemsInstantSpeedUp([March.Instance.getMarchInTotalCitites(targetId)?.fromCityId ?? city, kind, gems, itemList, targetId, directBuyflag, dollar], Ok);
                break;
            case PLAYER_ACTION_WILDER:
                VeskNet.reqGemsInstantSpeedUp([WildernessMgr.Instance.getWilderness(targetId)?.tileCityId ?? city, typeId, gems, itemList, targetId, directBuyflag, dollar], Ok);
                break;
            case PLAYER_ACTION_HERO:
                VeskNet.reqGemsInstantSpeedUp([city, typeId, gems, itemList, HeroManager.Instance.GetLastHeroSpeedUpData()?.heroId ?? targetId, directBuyflag, dollar], Ok);
                break;
            default:
                // These kinds send no target id, so the fields after itemList stand one place
                // earlier than in the cases above.
                VeskNet.reqGemsInstantSpeedUp([city, typeId, gems, itemList, directBuyflag, dollar], Ok);
                break;
        }
    }

    private void Ended(int typeId, int gems, int targetId, bool directBuy, int city, HashObject reply)
    {
        if (directBuy) MenuMgr.Instance?.sendNotification(Constant.Notice.PREVIOUS_PROGRESS_COMPLETE, null);
        // Has to come before EndJob, which writes ends taken from GameMain.unixtime.
        GameMain.adjustUnixtime(reply);
        EndJob(typeId, targetId, city, reply);
        Payment.Instance.SubtractGems(gems, !_Global.GetBoolean(reply["isWorldGem"]));
        // Follows EndJob, so that the queues are updated with the new ends in place.
        GameMain.Instance.update_queue();
        GameMain.Instance.seedUpdateAfterQueue(true);
        MenuMgr.Instance?.sendNotification("speedup_items_updated", null);
    }

    /// <summary>Ends the job that was paid for. One that is gone by now needs no end.</summary>
    private void EndJob(int typeId, int targetId, int city, HashObject reply)
    {
        var now = GameMain.unixtime;
        switch (typeId)
        {
            case PLAYER_ACTION_CONSTRUCT:
                // An end of 0 lies before any present time, so the update that follows finds the
                // construction over.
                if (BuildingQueueMgr.instance.first(city) is { } construction) construction.endTime = 0;
                BuildingQueueMgr.instance.update();
                break;
            case PLAYER_ACTION_RESEARCH:
                // The study's times stand in the seed as well as in the queue item, so both are
                // ended.
                if (seed.At("queue_tch", "city" + city, "a0")?.AsStudy is { } study) (study.Start, study.End, study.Progress) = (0, 0, 0);
                EndStudy(Research.Instance.getItemAtQueue(0, city));
                break;
            case PLAYER_ACTION_TECHNOLOGYTREE: EndStudy(Technology.Instance.getFirstQueue()); break;
            // With long.MaxValue the job's remaining time is the only limit when the reply has no
            // "moved": an order with 90 seconds left moves the queue up by 90, where a one-minute
            // item would move it by 60.
            case PLAYER_ACTION_TRAIN: MoveOrders(Barracks.Instance.Queue, targetId, long.MaxValue, city, reply); break;
            case PLAYER_ACTION_FORTIFY: MoveOrders(Walls.Instance.queue, targetId, long.MaxValue, city, reply); break;
            case PLAYER_ACTION_MARCH or PLAYER_ACTION_COLLECTMARCH or RLAYER_ACTION_COLLECT_RESOURCE_MARCH:
                // Looked up by id in all cities at the time of the reply; EndMarch then writes the
                // new times to the seed too.
                if (March.Instance.getMarchInTotalCitites(targetId) is { } march) EndMarch(march, targetId, now);
                MenuMgr.Instance?.sendNotification(Constant.Notice.SPEED_MARCH_OK, null);
                break;
            case PLAYER_ACTION_PVE:
                // PveController is given the end separately, so it must be told even when the
                // march is no longer found.
                PveController.Instance.SetMarchEndTime(now);
                March.Instance.getMarchInTotalCitites(targetId)?.speed2EndTime(now);
                break;
            case PLAYER_ACTION_SCOUT: Scout.Instance.getScout()?.speed2EndTime(now); break;
            case PLAYER_ACTION_WILDER:
                if (WildernessMgr.Instance.getWilderness(targetId) is { } tile)
                {
                    // Writes the end of the freeze to the tile and the seed; inSurvey is set apart
                    // from it, in the seed alone.
                    EndFreeze(tile, targetId, now);
                    if (seed.At("wilderness", "city" + tile.tileCityId, "t" + targetId) is { } land) land.Make("inSurvey").Value = 1;
                }
                MenuMgr.Instance?.sendNotification(Constant.Notice.SPEED_WILDER_OK, targetId);
                break;
            case PLAYER_ACTION_HEAL:
                HealQueue.Instance.GetQueueByCityId(city).FirstOrDefault()?.speed2EndTime(now);
                foreach (var screen in (string[])["HospitalMenu", "HospitalHealPopMenu"])
                    if (MenuMgr.Instance?.hasMenuByName(screen) == true) (MenuMgr.Instance.getMenu(screen) as IHospitalMenu)?.OnSpeedupOK();
                break;
            case PLAYER_ACTION_SELECTIVE_DEFENSE:
                SelectiveDefenseQueueMgr.Instance.First(city)?.speed2EndTime(now);
                _GlobalLog.Log("[CastleDefenseContent OnSpeedupOK]");
                break;
            case PLAYER_ACTION_HERO:
                // Taken from the same place as the hero id in the request, not from targetId.
                if (HeroManager.Instance.GetLastHeroSpeedUpData() is { } sleep)
                {
                    sleep.endTime = 0;
                    HeroManager.Instance.SetHeroSleepStatus(sleep.heroId, 0, 1);
                }
                MenuMgr.Instance?.sendNotification("hero_info_list_updated", null);
                break;
        }
    }

    private static void EndStudy(QueueItem? job)
    {
        // One second before now, so the study counts as over whether an end is compared with < or
        // <=: at 1000 the end becomes 999.
        if (job != null) (job.startTime, job.endTime) = (0, GameMain.unixtime - 1);
    }
}
