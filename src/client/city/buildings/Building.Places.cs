using static Highmarch.Rules.Constant.BuildingEffectType;

namespace Highmarch.Client;

// Where buildings stand, and where new ones can.
public sealed partial class Building
{
    private const int FirstCitySlot = 2, LastCitySlot = 32, LoneCitySlot = 35;

    /// <summary>How many fields a castle of that level opens.</summary>
    public static int CountFields(int castleLevel) => GameMain.GdsManager.GetGds<GDS_Building>()?.getBuildingEffect(0, castleLevel, EFFECT_TYPE_UNLOCK_FIELD_COUNT) ?? 0;

    /// <summary>
    /// Closes all screens and shows a kind of building where it belongs: the highest one, or what a new one takes. Without a free
    /// place the player finds himself among those that could make room.
    /// </summary>
    public void GoTo(int type)
    {
        var (menus, fields) = (MenuMgr.Instance, IsFieldBuilding(type));
        menus.SwitchMenu("MainChrom", null);
        Game.loadLevel(fields ? GameMain.FIELD_SCENCE_LEVEL : GameMain.CITY_SCENCE_LEVEL);
        var there = getAll(Game.getCurCityId()).Where(record => record.AsSlot.Type == type).MaxBy(record => record.AsSlot.Level);
        if (there != null || type == Constant.Building.WALL) openStandardBuilding(type, there == null ? WallSlot : there.AsSlot.Slot);
        else if (FreeSlot(fields) is { } free) menus.PushMenu("CreatBuilding", new NewBuilding(free, type));
        else menus.PushMessage(Datas.getArString("ModalBuild.NoPlace"));
    }

    /// <summary>Refuses what takes a building that the city lacks, and leads to where it is built.</summary>
    /// <param name="text">The key of the text that says so.</param>
    public void AskFor(int type, string text)
    {
        // One that is still being built doesn't count yet, but nobody should build another.
        var isUnderWay = getAll(Game.getCurCityId()).Any(record => record.AsSlot is { Level: 0 } slot && slot.Type == type);
        var told = isUnderWay ? Datas.getArStringWithParams("ModalBuild.UnderWay", Datas.getArString("buildingName.b" + Text(type))) : Datas.getArString(text);
        ErrorMgr.Instance.PushError("", told, true, Datas.getArString(isUnderWay ? "Common.View" : "ModalBuild.ManualBuild"), () => GoTo(type));
    }

    private int? FreeSlot(bool fields)
    {
        var plots = fields ? Enumerable.Range(FirstFieldSlot, CountFields(getMaxLevelForType(0, Game.getCurCityId())))
            : Enumerable.Range(FirstCitySlot, LastCitySlot - FirstCitySlot + 1).Append(LoneCitySlot);
        return plots.Where(isEmptySlot).Cast<int?>().FirstOrDefault();
    }
}
