namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Which parts of the gear system are open.</summary>
public static class GearSysController
{
    public static void UpdateFromSettingSeed(HashObject? settings) { }
    public static bool IsOpenGearSys() => false;
    /// <summary>Runs one of the two at once; the second is told what is still to be done.</summary>
    public static bool CheckIsGearSysUnlocked(Action? yesFunc, Action<HashObject[]>? noFunc)
    {
        yesFunc?.Invoke();
        return true;
    }
    public static bool IsOpenSwallow() => false;
    public static bool IsOpenStrengthen() => false;
    public static bool IsOpenMount() => false;
    public static bool IsGearSysUnlocked() => false;
    public static bool IsSwallowUnlocked() => false;
    public static bool IsStrengthenUnlocked() => false;
    public static bool IsMountUnlocked() => false;
}
