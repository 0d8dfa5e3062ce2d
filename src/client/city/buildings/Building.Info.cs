using static Highmarch.Rules.Constant.BuildingEffectType;

namespace Highmarch.Client;

// What the building screens show of a slot.
public sealed partial class Building
{
    private static readonly int[] Kept = [0, 7, 12, 19, 20];

    /// <summary>Tells of a slot of the current city; of an empty one (or slot -1), what building this kind there would mean.</summary>
    public BuildingInfo buildingInfo(int slotId, int newBuildingTypeId)
    {
        var record = Slot(CurrentCity, slotId);
        var type = record == null ? newBuildingTypeId : TypeOf(record);
        var level = record == null ? 0 : LevelOf(record);
        var job = BuildingQueueMgr.instance.first(CurrentCity);
        var here = job != null && job.slotId == slotId;
        var top = level == Table.getBuildingTopLevel(newBuildingTypeId);
        var info = new BuildingInfo
        {
            typeId = type,
            curLevel = level,
            cityId = CurrentCity,
            slotId = slotId,
            isTopLevel = top,
            canbeDestoryed = !Kept.Contains(type),
            buildingTexturePath = Table.getBuildingIconName(type, Math.Max(1, level)),
            buildName = Datas.getArString("buildingName.b" + Text(type)),
            description = Datas.getArString("buildingDesc.b" + Text(type)),
            curLevel_description = Datas.getArString(level > 0 ? LevelText(type, Text(level - 1)) : "buildingDescShort.b" + Text(type)),
            nextLevel_description = top ? Datas.getArString("BuildingModal.TopLevel") : getNextLevelDescription(type, level),
            queueStatus = here ? job : null,
            otherQueueStatus = here ? null : job,
            isOtherUpgrade = job != null && !here,
            isDestorying = here && job!.level < level,
            buildtime = getBuildTimeForLevel(type, level + 1),
            requirements = getBuildReqs(type, level + 1),
        };
        info.syncReq();
        return info;
    }

    /// <summary>What the level after this one brings.</summary>
    public string getNextLevelDescription(int buildingTypeId, int curLevel)
    {
        const int firstYield = 8;        // the yield of a kind of fields is the effect that many after its type
        var next = curLevel + 1;
        return buildingTypeId switch
        {
            >= Constant.Building.FARM and <= Constant.Building.MINE => Prestige(EFFECT_TYPE_LABOR_POPULATION, Text(firstYield + buildingTypeId), EFFECT_TYPE_RESOURCE_CAPACITY),
            Constant.Building.VILLA => Prestige(EFFECT_TYPE_POPULATION_LIMIT),
            Constant.Building.STOREHOUSE when next >= Constant.RoziriLimitLevel =>
                Datas.GetFormattedString(LevelText(9, "Roziri"), Amount(EFFECT_TYPE_PROTECT_RESOURCE), Amount(EFFECT_TYPE_ROZIRILIMIT_CAP)),
            Constant.Building.STOREHOUSE => Prestige(EFFECT_TYPE_PROTECT_RESOURCE),
            Constant.Building.RALLY_SPOT => Prestige(EFFECT_TYPE_MARCH_SLOT_COUNT, EFFECT_TYPE_MARCH_TROOP_LIMIT),
            Constant.Building.HOSPITAL => Prestige(EFFECT_TYPE_CURE_UNIT_CAP, EFFECT_TYPE_CURE_UNIT_COUT),
            _ => Datas.getArString(LevelText(buildingTypeId, Text(curLevel))),
        };

        string Amount(string effect) => _Global.NumFormat(Table.getBuildingEffect(buildingTypeId, next, effect));

        string Prestige(params ReadOnlySpan<string> effects)
        {
            var text = Datas.getArString(LevelText(buildingTypeId, "Prestige"));
            for (var i = 0; i < effects.Length; i++) text = text.Replace("{" + Text(i) + "}", Amount(effects[i]));
            return text;
        }
    }

    /// <summary>Seconds, after all that makes building faster.</summary>
    public int getBuildTimeForLevel(int buildingTypeId, int targetLevel) =>
        Table.GetItemById(buildingTypeId, targetLevel) is { Time: >= 1 } row ? BuildRules.Time(row.Time, OwnSources.Here.OfBuilding) : 0;

    /// <summary>The price of not waiting for that level.</summary>
    public int getInstantBuildGem(int buildingTypeId, int level) => SpeedUp.Instance.getTotalGemCost(getBuildTimeForLevel(buildingTypeId, level));

    private static string LevelText(int type, string level) => "buildingLevelDesc." + Text(type) + "_" + level;

    /// <summary>A slot and its next level, as the building screens take it.</summary>
    public sealed class BuildingInfo
    {
        public int typeId, curLevel, buildtime, cityId, slotId;
        public bool canbeDestoryed, isTopLevel, isDestorying, req_ok, isOtherUpgrade;
        public string buildName = "", buildingTexturePath = "", description = "", nextLevel_description = "", curLevel_description = "";
        /// <summary>The job on this slot.</summary>
        public BuildingQueueMgr.QueueElement? queueStatus;
        /// <summary>The city's job on another slot.</summary>
        public BuildingQueueMgr.QueueElement? otherQueueStatus;
        public List<Requirement> requirements = [];
        /// <summary>What a list does when its row of this building is chosen.</summary>
        public Action<BuildingInfo>? callBack;

        public void syncReq() => req_ok = requirements.All(row => row.ok);
    }
}
