using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Signs over buildings that draw the player's eye: something new to look at, wounded who wait, a monster that came.</summary>
public sealed class BuildingDecMgr
{
    /// <summary>A sign, shown on one slot or, with slot -1, on every building of its kind in the current city.</summary>
    public sealed record DecrationInfor(int buildingType, string textureName, int slotId, int sceneLevel = GameMain.CITY_SCENCE_LEVEL);

    /// <summary>Features of the gear that the player has not looked at yet.</summary>
    public enum GearDecoType { GearSystem, GearSwallow, GearStrengthen, GearMount }

    private const string gearDecoInforKey = "gearDecoInfor", Waits = "RoundTower_icon2", Wounded = "Hospital_icon1", Seen = "1";
    private const int NoticeBoard = Constant.Building.NOTICEPAD;
    private static readonly int Features = Enum.GetValues<GearDecoType>().Length;
    private static readonly DecrationInfor WorldBoss = new(NoticeBoard, Waits, NoticeBoard);

    private readonly Dictionary<int, DecrationInfor> decDic = [];

    public static BuildingDecMgr getInstance() => Stage.Current.One<BuildingDecMgr>();

    /// <summary>A kind of building has one sign: the first one stays.</summary>
    public void addDecration(DecrationInfor infor)
    {
        if (decDic.TryAdd(infor.buildingType, infor)) chooseController(infor.sceneLevel)?.showDecration(infor, null);
    }

    public void delDecration(int buildingType)
    {
        if (decDic.Remove(buildingType, out var gone)) chooseController(gone.sceneLevel)?.hideDecration(gone, null);
    }

    /// <summary>What scenes put on a building of that kind as they place it.</summary>
    public DecrationInfor? needDecration(int buildingType) => decDic.GetValueOrDefault(buildingType);

    /// <summary>The scene on whose slots signs stand; null while it is absent: the sign then waits until it places its buildings.</summary>
    public static SlotBuildController? chooseController(int sceneLevel) => sceneLevel switch
    {
        GameMain.FIELD_SCENCE_LEVEL => GameMain.Instance.getFieldController(),
        GameMain.CITY_SCENCE_LEVEL => GameMain.Instance.getCityController(),
        _ => null,
    };

    public void checkIsConditionReach(int buildingType)
    {
        if (buildingType is Constant.Building.GENERALS_QUARTERS or Constant.Building.BLACKSMITH) checkForGearSys();
    }

    public void checkForGearSys()
    {
        var seen = getGearDecoInfor();
        Check(GearDecoType.GearSystem, Constant.Building.GENERALS_QUARTERS, GearSysController.IsOpenGearSys() && GearSysController.IsGearSysUnlocked());
        Check(GearDecoType.GearSwallow, Constant.Building.BLACKSMITH, GearSysController.IsOpenSwallow() && GearSysController.IsSwallowUnlocked());
        Check(GearDecoType.GearStrengthen, Constant.Building.BLACKSMITH, GearSysController.IsOpenStrengthen() && GearSysController.IsStrengthenUnlocked());
        Check(GearDecoType.GearMount, Constant.Building.BLACKSMITH, GearSysController.IsOpenMount() && GearSysController.IsMountUnlocked());

        void Check(GearDecoType feature, int building, bool open)
        {
            if (open && seen[(int)feature] != Seen) addDecration(new(building, Waits, Building.Instance.getPositionForType(building)));
        }
    }

    /// <summary>A flag for each feature: "1" when the player has looked at it. They hold for all players of this device.</summary>
    public static string[] getGearDecoInfor()
    {
        var flags = Stage.Current.Services.Settings.Get(gearDecoInforKey, "").Split(',');
        return flags.Length >= Features ? flags : [.. flags, .. Enumerable.Repeat("0", Features - flags.Length)];
    }

    public static void saveGearDecoInfor(string[] flags)
    {
        if (flags.Length == Features) Stage.Current.Services.Settings.Set(gearDecoInforKey, string.Join(',', flags));
    }

    /// <summary>The player has looked at a feature; the sign stays while its building has others to show.</summary>
    public void deleteDecoWithType(int gearDecoType)
    {
        var flags = getGearDecoInfor();
        delDecration(gearDecoType == (int)GearDecoType.GearSystem ? Constant.Building.GENERALS_QUARTERS : Constant.Building.BLACKSMITH);
        flags[Math.Clamp(gearDecoType, 0, flags.Length - 1)] = Seen;
        saveGearDecoInfor(flags);
        checkForGearSys();
    }

    public void resetDecoForGear()
    {
        delDecration(Constant.Building.GENERALS_QUARTERS);
        delDecration(Constant.Building.BLACKSMITH);
    }

    public void addWorldBossDecration() => addDecration(WorldBoss);
    public void delWorldBossDecration() => delDecration(NoticeBoard);

    public void checkForHospitalHaveWounded()
    {
        if (HealRules.Wounded(GameMain.Instance.getSeed(), GameMain.Instance.getCurCityId()).Count > 0) addDecration(new(Constant.Building.HOSPITAL, Wounded, -1));
        else delDecration(Constant.Building.HOSPITAL);
    }
}
