namespace Highmarch.Client;

/// <summary>The header of a building's screen.</summary>
internal static class BuildingTitle
{
    /// <summary>Name, level and stars.</summary>
    public static void ShowBuilding(this MenuHead head, Building.BuildingInfo? building)
    {
        if (building == null) return;
        var shown = GameMain.GdsManager.GetGds<GDS_Building>()!.getPrestigeDataFromRealLv(building.typeId, building.curLevel);
        head.setTitle(building.buildName, _Global.INT32(shown["level"]), _Global.INT32(shown["prestige"]));
    }
}
