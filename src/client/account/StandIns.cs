namespace Highmarch.Client;

/// <summary>The game's configuration and languages.</summary>
public sealed class LocaleUtil
{
    private static readonly SysLang English = new();

    public static int defaultID => English.id;
    public static LocaleUtil getInstance() => new();

    public SysLang getLang(int id) => English;
    public int getLangIdByFN(string fn) => defaultID;

    public sealed class SysLang
    {
        public int id = 10;
        public string fileName = "en";
    }
}

/// <summary>What the platform does for the game.</summary>
public static class NativeCaller
{
    public static string GetUniqueId() => Datas.InstallId;
    public static string GetIFAForIOS() => "";
    public static void UpdateLimitedTracking() { }
    public static void PermanentCacheFiles(string filePath) { }
    public static void SetProductPackages(string products) { }
    public static double GetMemoryUsage() => 0;
    public static float GetMainScreenWidth() => 0;
    public static float GetMainScreenHeight() => 0;
}
