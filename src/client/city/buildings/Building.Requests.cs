namespace Highmarch.Client;

// What the player does with buildings. Each reply changes the player's tree at once; the next refresh confirms it.
public sealed partial class Building
{
    private const int DestroyItem = Constant.ItemId.BatteringRam;

    /// <summary>Begins the next level of a building, or a new one at level 0. Does nothing while the builders are busy or something is missing.</summary>
    public void buildAction(int buildingTypeId, int currentLevel, int cityPos)
    {
        var (next, city) = (currentLevel + 1, CurrentCity);
        if (BuildingQueueMgr.instance.full(city) && getBuildTimeForLevel(buildingTypeId, next) > 0) return;
        if (!getBuildReqs(buildingTypeId, next).TrueForAll(row => row.ok)) return;
        VeskNet.reqBuild(WithId(next > 1, city, cityPos, [city, cityPos, next, buildingTypeId]), reply =>
        {
            SoundMgr.Instance.PlayEffect("start_construction", TextureType.AUDIO);
            for (var resource = 0; resource <= 4; resource++)
                Resource.Instance.addToSeed(resource, -(long)Table.getCostResource(buildingTypeId, next, resource), city);
            subtractBuildingLevleUpItem(buildingTypeId, next);
            Resource.Instance.UpdateRecInfo();
            AddJob(city, cityPos, buildingTypeId, next, currentLevel, reply, _Global.INT64(reply["resmicrotime"]));
            if (currentLevel == 0) Place(city, cityPos, buildingTypeId, 0, reply["buildingId"]?.Value);
        });
    }

    public void upgradeAction(int buildingTypeId, int currentLevel, int cityPos) => buildAction(buildingTypeId, currentLevel, cityPos);

    /// <summary>Ends the construction that runs on the slot. Half of an upgrade's costs come back, nothing of a new building's.</summary>
    public void cancelAction(int currentLevel, int buildingSlotId)
    {
        var city = CurrentCity;
        if (Slot(city, buildingSlotId) is not { } standing) return;
        VeskNet.reqCancelBuild(["CANCEL_CONSTRUCTION", city, buildingSlotId, standing.AsSlot.Id], reply =>
        {
            // The job may have ended while the request ran: then the server knows what stands there now.
            if (Slot(city, buildingSlotId) is not { } record || BuildingQueueMgr.instance.cancelSlot(buildingSlotId, city) is not { } job)
            {
                Game.seedUpdate(false);
                return;
            }
            var (target, level) = (job.level, LevelOf(record));
            job.level = level;
            if (target == 0 || level == 0) return;
            for (var resource = 0; resource <= 4; resource++)
                Resource.Instance.addToSeed(resource, BuildRules.CancelRefund(Table.getCostResource(TypeOf(record), target, resource)), city);
            Resource.Instance.UpdateRecInfo();
        });
    }

    /// <summary>Pulls a building down, which takes its time and gives a quarter of its last level's costs back.</summary>
    public void deleteAction(int buildingTypeId, int currentLevel, int cityPos)
    {
        var city = CurrentCity;
        VeskNet.reqDelete(WithId(currentLevel > 0, city, cityPos, [city, cityPos, currentLevel - 1, buildingTypeId]), reply =>
        {
            AddJob(city, cityPos, buildingTypeId, 0, currentLevel, reply, GameMain.unixtime);
        });
    }

    /// <summary>Destroys a building at once with the item for it. Nothing comes back.</summary>
    public void destructAction(int cityPos)
    {
        var city = CurrentCity;
        if (Slot(city, cityPos) is not { } standing) return;
        VeskNet.reqDestruct(["DESTROY_BUILDING_DRAGON_STOMP_MEDAL", city, standing.AsSlot.Id, cityPos], _ =>
        {
            MyItems.Instance.subtractItem(DestroyItem);
            if (Slot(city, cityPos) is not { } record) return;
            BuildDestroyed(cityPos, city);
            if (city == CurrentCity) Game.onBuildingFinish(cityPos, TypeOf(record), 0, LevelOf(record));
        });
    }

    /// <summary>Requests about a building that stands already name it.</summary>
    private object?[] WithId(bool stands, int city, int slot, object?[] fields) => stands ? [.. fields, Slot(city, slot)?["a3"]?.Value] : fields;

    /// <summary>A reply without a time stands for a job that is done at once.</summary>
    private static void AddJob(int city, int slot, int type, int level, int before, HashObject reply, long start)
    {
        BuildingQueueMgr.instance.add(city, ConstructionRecord.Begin(
            type, level, _Global.GetString(reply["buildingId"]), start, _Global.INT32(reply["timeNeeded"]),
            _Global.INT32(reply["help_cur"]), _Global.INT32(reply["help_max"]), slot, before));
    }
}
