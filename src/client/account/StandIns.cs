/*
 * Answers the client's calls about accounts, languages, stores, statistics and notices on a
 * desktop, mostly with fixed values and empty methods. Callers can therefore call them without
 * first asking which platform they run on. Two members do pass on something real: LocaleUtil.Init
 * hands the server's domains from the connection file to VeskNet, and NativeCaller.GetUniqueId
 * gives the id of the installation. The types with an Instance or getInstance are fetched from the
 * current stage, so a caller should not hold on to one across a change of stage.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The game's configuration and languages.</summary>
public sealed class LocaleUtil
{
    /// <summary>
    /// Null stands for no settings at all, and OpenUserVoice accepts null for them.
    /// </summary>
    public HashObject? UservoiceHash => null;
    /// <summary>
    /// The one language, shared by all stages because it is static. Its fields can be written, so a
    /// change through any caller would show everywhere.
    /// </summary>
    private static readonly SysLang English = new();

    /// <summary>
    /// Read from the language itself, so that the two can't drift apart; it gives 10.
    /// </summary>
    public static int defaultID => English.id;
    public static LocaleUtil getInstance() => Stage.Current.One<LocaleUtil>();

    /// <summary>
    /// The id is not looked at: getLang(99) also returns English, whose own id is 10. Callers never
    /// get null.
    /// </summary>
    public SysLang getLang(int id) => English;
    /// <summary>
    /// An unknown file name gives the default id as well, so the result can always be passed on to
    /// getLang.
    /// </summary>
    public int getLangIdByFN(string fn) => defaultID;

    public sealed class SysLang
    {
        public int id = 10;
        public string fileName = "en";
    }

    public string ConfigFileVersion => "";
    /// <summary>The one server is that of the connection file.</summary>
    public void Init() => VeskNet.initByServerSetting(Connection.Instance.SubDomain, Connection.Instance.MainDomain);
    /// <summary>
    /// Loads nothing and leaves ConfigFileVersion empty, whatever address and version are given.
    /// </summary>
    public void UpdateConfigFileFromURL(string? address, string? version) { }
    /// <summary>
    /// Every key gives an empty text, so a caller can join or draw the result without a check for
    /// null.
    /// </summary>
    public string LoadingInfo(string key) => "";
}

/// <summary>What the platform does for the game.</summary>
public static partial class NativeCaller
{
    /// <summary>No store sells on a desktop.</summary>
    public static bool HasStore => false;
    /// <summary>
    /// The purchases do nothing, in keeping with HasStore, which is false. Callers can ask HasStore
    /// before they offer anything for sale.
    /// </summary>
    public static void BuyAppProduct(string productId, string userName) { }
    public static void BuyOfferProduct(string productId, string userName, int offerId) { }
    /// <summary>
    /// With false as the answer, the game need not hold back its own music for that of another
    /// program.
    /// </summary>
    public static bool IsOtherMusicPlaying() => false;
    public static string GetAllOpenFile() => "";
    public static void OpenRaterAlert(string title, string message, string rateNow, string rateLater, string noRate, string clientVersion, string url, string id) { }
    public static void OpenRaterAlertNew(string title, string message, string rateNow, string rateLater, string userVoice, string clientVersion, string url, string id) { }
    public static void OpenUserVoice(int uid, string displayName, int worldId, HashObject? settings) { }
    public static void SharePhoto(string path) { }
    /// <summary>
    /// Tells installations apart, not players or machines, and leaves it to Datas to keep the id.
    /// </summary>
    public static string GetUniqueId() => Datas.InstallId;
    public static string GetIFAForIOS() => "";
    public static void UpdateLimitedTracking() { }
    public static void PermanentCacheFiles(string filePath) { }
    public static void SetProductPackages(string products) { }
    /// <summary>
    /// Zero here means not measured, so it is no basis for a decision about freeing memory.
    /// </summary>
    public static double GetMemoryUsage() => 0;
    public static void ZornLogin(string userId, string loginType) { }
    public static void RoleLogin(string userId, string worldId, int level) { }
    public static void RoleCreate(string userId, string worldId) { }
    public static void SetRoleLevel(int level, string userId) { }
    public static void TrackAction(string name) { }
    public static void TrackFTEComplete() { }
}

/// <summary>Measures the frames while a menu is open.</summary>
public sealed class UIBIMgr
{
    /// <summary>
    /// Belongs to the stage: a new stage starts with a new instance.
    /// </summary>
    public static UIBIMgr Instance => Stage.Current.One<UIBIMgr>();

    public void OnMenuPush(string menuName) { }
    public void OnMenuPop(string menuName) { }
}

public sealed class PrivacyPolicyMenu
{
    /// <summary>
    /// The answer is yes without looking anything up, so code that waits for the consent goes
    /// straight on.
    /// </summary>
    public static bool IsPrivacyPolicyServiced() => true;
}

/// <summary>
/// Adds nothing to WYXMenu, but gives the share menu a type of its own by which it can be named.
/// </summary>
public sealed class ShareMenu : WYXMenu;

/// <summary>The settings.</summary>
public sealed class PlayerSetting : PopMenu
{
    public Action? CloseCallback;

    /// <summary>
    /// The three ways into a page of the settings accept the call and leave the menu as it is.
    /// </summary>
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
    /// <summary>
    /// The texts start out empty and not null, so a caller may fill in only those it needs.
    /// </summary>
    public string name = "", type = "", key = "";
}

/// <summary>What is counted of the player's ways, where a service for that is set up.</summary>
public sealed class ThinkingAnalyticsManager
{
    public static ThinkingAnalyticsManager Instance => Stage.Current.One<ThinkingAnalyticsManager>();

    public void Init() { }
    public void CalibrateTime(long milliseconds) { }
    public void ClearAccountID() { }
    public void ClearSuperProperties() { }
    public void SetAccountID(string id) { }
    public void SetDistinctID(string id) { }
    /// <summary>
    /// Stays empty even after SetDistinctID, which keeps nothing. Do not use it as a key for a
    /// player.
    /// </summary>
    public string GetDistinctId() => "";
    public void SetSuperProperties(Dictionary<string, object> properties) { }
    /// <summary>
    /// The provider is neither kept nor called, so whatever it would compute is never computed.
    /// </summary>
    public void SetDynamicSuperProperties(object provider) { }
    public void EnableAutoTrack(bool on) { }
    public void SetUserProperty(Dictionary<string, object> properties) { }
    public void SetUserPropertyOnce(Dictionary<string, object> properties) { }
    public void StartTimeTrackEvent(string name) { }
    /// <summary>
    /// The properties may be left out here, while TrackEvent demands them. Without a matching start
    /// nothing goes wrong, as no times are kept.
    /// </summary>
    public void EndTimeTrackEvent(string name, Dictionary<string, object>? properties = null) { }
    public void TrackEvent(string name, Dictionary<string, object> properties) { }
    public void TrackFirstEvent(string name, Dictionary<string, object> properties) { }
    public void TrackFirstEvent(string name, string checkId, Dictionary<string, object> properties) { }
}

/// <summary>Notices of the platform while the game is closed.</summary>
public sealed class PushPlugin
{
    public static PushPlugin getInstance() => Stage.Current.One<PushPlugin>();

    public void ClearLocalNotification() { }
    /// <summary>
    /// Takes the notices as one text, and schedules nothing.
    /// </summary>
    public void ActivatePushNotification(string notices) { }
}

/// <summary>The platform's game service.</summary>
public static class GameCenterHelper
{
    /// <summary>
    /// Nobody is signed in, and the two calls to synchronise below return at once, so their order
    /// does not matter.
    /// </summary>
    public static void Authenticate() { }
    public static void SyncGameCenterAchievement() { }
    public static void SyncGameCenterLeaderBoard() { }
    public static void SetEnable(bool on) { }
}

public sealed class PushNotification
{
    public static PushNotification getInstance() => Stage.Current.One<PushNotification>();

    /// <summary>
    /// Empty and not null, so it can be handed on as a text without a check.
    /// </summary>
    public string noticesStr => "";
}
