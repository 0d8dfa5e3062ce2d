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

/// <summary>The settings.</summary>
public sealed class PlayerSetting : PopMenu
{
    public Action? CloseCallback;

    public void OpenTavikId(object? param) { }
    public void SwitchToTavikID() { }
    public void SwitchToHelp() { }
}

/// <summary>The account page of the settings.</summary>
public static class TavikId
{
    /// <summary>From where it was opened, for the statistics.</summary>
    public static int BIPosition { get => 0; set { } }
}

/// <summary>What the help screen shows.</summary>
public sealed class InGameHelpSetting
{
    public string name = "", type = "", key = "";
}

/// <summary>Worlds that become one.</summary>
public sealed class MergeServerManager
{
    public static MergeServerManager Instance => Stage.Current.One<MergeServerManager>();

    public void RequestAllServerMergeMsg() { }
}
