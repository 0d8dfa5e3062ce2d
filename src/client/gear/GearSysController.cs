using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Which parts of the gear system are open: the server may close each for everybody, and buildings open them for the player.</summary>
public static class GearSysController
{
    private sealed class Switches { public bool Gear = true, Mount = true, Swallow = true, Strengthen = true, Gacha = true; }

    private static Switches Open { get => Stage.Current.One<Switches>(); set => Stage.Current.Set(value); }

    /// <summary>Reads from the server's settings what is open. What they don't tell is closed.</summary>
    public static void UpdateFromSettingSeed(HashObject? settings)
    {
        Open = new() {
            Gear = Is("gearMainControl"), Mount = Is("gearMountControl"),
            Swallow = Is("gearUnlockStarControl"), Strengthen = Is("gearLevelUpControl"),
            Gacha = Is("gearGachaControl") };
        if (settings?["gearFteControl"] is { } guides) NewFteMgr.Instance.IsOpenFte = _Global.INT32(guides) != 0;

        bool Is(string key) => _Global.INT32(settings?[key]) != 0;
    }

    public static bool IsOpenGearSys() => Open.Gear;
    public static bool IsOpenMount() => Open.Mount;
    public static bool IsOpenSwallow() => Open.Swallow;
    public static bool IsOpenStrengthen() => Open.Strengthen;
    public static bool IsOpenGacha() => Open.Gacha;
    /// <summary>Whether any of the forge's works on a piece is open.</summary>
    public static bool IsCanArmOperate() => Open is var open && (open.Mount || open.Swallow || open.Strengthen || open.Gacha);

    public static bool IsGearSysUnlocked() => IsUnlocked("dressRequire");
    public static bool IsMountUnlocked() => IsUnlocked("mountRequire");
    public static bool IsSwallowUnlocked() => IsUnlocked("starUpRequire");
    public static bool IsStrengthenUnlocked() => IsUnlocked("levelUpRequire");
    public static bool IsGachaUnlocked() => IsUnlocked("resetRequire");

    /// <summary>Each runs one of the two at once; the second is told all conditions, met ones too.</summary>
    public static bool CheckIsGearSysUnlocked(Action? yesFunc, Action<SystemCfgCondition[]>? noFunc) => Check("dressRequire", yesFunc, noFunc);
    public static bool CheckIsMountUnlocked(Action? yesFunc, Action<SystemCfgCondition[]>? noFunc) => Check("mountRequire", yesFunc, noFunc);
    public static bool CheckIsSwallowUnlocked(Action? yesFunc, Action<SystemCfgCondition[]>? noFunc) => Check("starUpRequire", yesFunc, noFunc);
    public static bool CheckIsStrengthenUnlocked(Action? yesFunc, Action<SystemCfgCondition[]>? noFunc) => Check("levelUpRequire", yesFunc, noFunc);
    public static bool CheckIsGachaUnlocked(Action? yesFunc, Action<SystemCfgCondition[]>? noFunc) => Check("resetRequire", yesFunc, noFunc);

    /// <summary>Whether all conditions are met. An empty list counts as not met.</summary>
    public static bool IsConditionsReached(SystemCfgCondition[] conditions) => conditions.Length > 0 && Array.TrueForAll(conditions, condition => condition.IsReached());

    /// <summary>Calls the one function when all conditions are met, or there are none; else the other one.</summary>
    public static bool CheckIsConditionsReached(SystemCfgCondition[] conditions, Action? yesFunc, Action<SystemCfgCondition[]>? noFunc)
    {
        var isReached = Array.TrueForAll(conditions, condition => condition.IsReached());
        if (isReached) yesFunc?.Invoke();
        else noFunc?.Invoke(conditions);
        return isReached;
    }

    private static DataTable.GearSysUnlock? Row(string key) => GameMain.GdsManager.GetGds<GDS_GearSysUnlock>()?.GetItemByKey(key);
    private static bool IsUnlocked(string key) => Row(key) is not { } row || IsConditionsReached(SystemCfgCondition.Parse(row));
    private static bool Check(string key, Action? yes, Action<SystemCfgCondition[]>? no) => CheckIsConditionsReached(SystemCfgCondition.Parse(Row(key)), yes, no);
}
