namespace Highmarch.Client;

/// <summary>What all screens of a building do.</summary>
internal static class BuildingScreens
{
    /// <summary>Name, level and stars, in the header.</summary>
    public static void ShowBuilding(this MenuHead head, Building.BuildingInfo? building, string? name = null)
    {
        if (building == null) return;
        var shown = GameMain.GdsManager.GetGds<GDS_Building>()!.getPrestigeDataFromRealLv(building.typeId, building.curLevel);
        head.setTitle(name ?? building.buildName, _Global.INT32(shown["level"]), _Global.INT32(shown["prestige"]));
    }

    /// <summary>Work at some building has ended. One that was pulled down has no screen any more; any other is shown as it is now.</summary>
    public static void FollowWork(this WYXMenu screen, Building.BuildingInfo? building, BuildingQueueMgr.QueueElement? ended, Action<Building.BuildingInfo?> show)
    {
        if (ended == null || building == null) return;
        if (ended.level == 0 && (ended.cityId, ended.slotId) == (building.cityId, building.slotId)) screen.close();
        else show(Building.Instance.buildingInfo(building.slotId, building.typeId));
    }
}
