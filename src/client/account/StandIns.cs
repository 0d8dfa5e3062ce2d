using Highmarch.Engine;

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

/// <summary>Measures the frames while a menu is open.</summary>
public sealed class UIBIMgr
{
    public static UIBIMgr Instance => Stage.Current.One<UIBIMgr>();

    public void OnMenuPush(string menuName) { }
    public void OnMenuPop(string menuName) { }
}

public sealed class PrivacyPolicyMenu
{
    public static bool IsPrivacyPolicyServiced() => true;
}

public sealed class ShareMenu : WYXMenu;
