/*
 * Gives the rest of the game static methods for what the device can do. Each call finds the Bridge
 * of the current stage, which picks the platform and keeps an AndroidNativeCaller for it. Members
 * that use android reach whatever platform is there, a desktop included; those that use phone do
 * so only on Android and otherwise do nothing or give a fixed answer. Others have no platform
 * behind them and only log, return a constant or do nothing. When adding a method, the choice
 * between android and phone decides whether a desktop hears of it.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the platform does for the game. Services that only phones have answer as if there were none.</summary>
public static partial class NativeCaller
{
    /// <summary>Names in the game's configuration.</summary>
    public static class UserVoice
    {
        /// <summary>
        /// Keys looked up through Setting. createUserVoiceToken uses the vector, the SSO key and
        /// the subdomain.
        /// </summary>
        public const string nodeName = "UserVoice", VECTOR = "Vector", SECRET = "Secret", SITE = "Site", KEY = "Key", SSOKEY = "SSOKey", SUBDOMAIN = "Subdomain";
    }

    public static class AppTracker
    {
        /// <summary>
        /// InitMobileAppTracker reads ADVERTISERID, APPKEY and SITEID_ANDROID from the settings it
        /// is given.
        /// </summary>
        public const string nodeName = "AppTracker", ADVERTISERID = "AdvertiserId", APPKEY = "AppKey", SITEID = "SiteId", SITEID_ANDROID = "SiteId_Android";
    }

    public static class Facebook
    {
        public const string AppID = "appid";
    }

    /// <summary>Joins the stage to its platform. The signs of currencies are asked for once each.</summary>
    private sealed class Bridge
    {
        /// <summary>
        /// One instance is kept, not made anew at each use, so that the comparison in Caller finds
        /// the same platform again.
        /// </summary>
        private readonly DesktopPlatform desktop = new();
        /// <summary>
        /// Looked up at each use, so a platform that the stage gets later takes over from the
        /// desktop at once.
        /// </summary>
        public IPlatform Platform => Stage.Current.Has<IPlatform>() ?? desktop;
        /// <summary>
        /// Lives with the Bridge, and so apart from the caller, which may be replaced.
        /// </summary>
        public readonly Dictionary<string, string> currencyHash = [];
        private AndroidNativeCaller? caller;
        /// <summary>
        /// With no caller yet, the left side is null and differs from the platform, so one is made.
        /// After that the same caller serves until the platform is another object; this keeps the
        /// activity and plug-in objects it has already found.
        /// </summary>
        public AndroidNativeCaller Caller => caller?.Platform == Platform ? caller : caller = new(Platform);
    }

    /// <summary>
    /// Ask for this anew rather than storing it, since both the stage and its platform can change.
    /// </summary>
    internal static IPlatform Platform => Stage.Current.One<Bridge>().Platform;
    private static AndroidNativeCaller android => Stage.Current.One<Bridge>().Caller;
    /// <summary>The Android phone; null on any other platform.</summary>
    private static AndroidNativeCaller? phone => Platform.IsAndroid ? android : null;

    // The device
    public static string GetDeviceInfo() => android.GetDeviceInformation();
    public static string GetUniqueId() => android.GetUniqueId();
    public static string GetIMEI() => android.GetIMEI();
    public static string GetGCMRegistrationId() => android.GetGCMRegistrationId();
    /// <summary>
    /// Off Android the platform is not asked and the time is 0, the same answer as when the
    /// application is not found.
    /// </summary>
    public static long GetApplicationInitTime() => phone?.GetApplicationInitTime() ?? 0;
    /// <summary>
    /// Without a phone this says yes, unlike IsSignInGameServices, which says no. Only on Android
    /// does the plug-in decide.
    /// </summary>
    public static bool IsSMSServiceProvided() => phone?.IsSMSServiceProvided() ?? true;
    /// <summary>
    /// Goes to any platform; DesktopPlatform has no answer to it, so there the result is false.
    /// </summary>
    public static bool OnBackButtonPressed() => android.OnBackButtonPressed();
    public static void SetAndroidPackageName(string packageName) => phone?.SetPackageName(packageName);
    public static void SetTargetFrameRate(int frames) => phone?.SetTargetFrameRate(frames);
    public static string GetIFAForIOS() => "";
    public static string GetSystemProxyName() => "";
    public static int GetSystemProxyPort() => 0;
    public static double GetMemoryUsage() => 0;
    public static bool IsAllow24FPS()
    {
        _GlobalLog.Log("IsAllow24FPS");
        return false;
    }
    public static bool IsOtherMusicPlaying() => false;
    public static string GetAllOpenFile() => "";
    public static void PermanentCacheFiles(string filePath) => _GlobalLog.Log("PermanentCacheFiles " + filePath);
    public static void UpdateLimitedTracking() => _GlobalLog.Log("UpdateLimitedTracking");

    // The store
    public static void BuyAppProduct(string productId, string userName) => android.BuyAppProduct(productId);
    /// <summary>
    /// The store hears only of the product: userName and offerId are not passed on, and the
    /// purchase runs as in BuyAppProduct.
    /// </summary>
    public static void BuyOfferProduct(string productId, string userName, int offerId) => android.BuyAppProduct(productId);
    public static void SetProductPackages(string jsonStr) => android.SetProductPackages(jsonStr);
    public static void ItunesCheckPackages() => android.CheckPackages();
    /// <summary>
    /// Off Android a price is 0 and a name is "", without a question to the platform, while
    /// GetCurrencySign asks any platform.
    /// </summary>
    public static double GetCents(string product) => phone?.GetCents(product) ?? 0;
    public static string GetNames(string product) => phone?.GetNames(product) ?? "";
    public static void ShowTapJoyOffers() { }
    public static void SetTapJoyTVUID(string tvuid) { }

    /// <summary>Whatever the platform says, it is asked once for each name.</summary>
    public static string GetCurrencySign(string name)
    {
        var known = Stage.Current.One<Bridge>().currencyHash;
        // An empty answer is kept too, so a name without a sign is not asked for again. On a
        // desktop the name comes back as its own sign: "USD" gives "USD".
        if (!known.TryGetValue(name, out var sign)) known[name] = sign = android.GetCurrencySign(name);
        return sign;
    }

    // Sharing, rating and the help desk
    public static bool IsShareLogin(int type) => android.IsFacebookLogin();
    /// <summary>
    /// The type plays no part in logging in, logging out or asking whether one is logged in: all
    /// three go to Facebook. Only SendShareStatus chooses by it.
    /// </summary>
    public static void LoginShare(int type) => android.LoginFacebook();
    public static void LogoutShare(int type) => android.LogoutFacebook();
    public static void SendShareStatus(string status, int type) => android.SendShareStatus(status, type);
    /// <summary>Always null: no platform tells the name of the account.</summary>
    public static string? GetShareLoginName(int type) => null;
    /// <summary>
    /// On a desktop GameMain hears of the failure during this very call, before it returns, so the
    /// caller must be ready for the answer beforehand.
    /// </summary>
    public static void SharePhoto(string path) => android.SharePhoto(path);
    /// <summary>
    /// The id stays here; the dialogue gets the other seven texts, with the activity put before
    /// them.
    /// </summary>
    public static void OpenRaterAlert(string title, string msg, string rateNow, string rateLater, string noRate, string clientVer, string url, string id) =>
        android.OpenRaterAlert(title, msg, rateNow, rateLater, noRate, clientVer, url);
    public static void OpenRaterAlertNew(string title, string msg, string rateNow, string rateLater, string userVoice, string clientVer, string url, string id) { }
    public static void OpenUserVoice(int uid, string displayName, int worldId, HashObject? settings) { }

    // Statistics
    public static void InitMobileAppTracker(HashObject? settings) =>
        android.InitMobileAppTracker(Setting(settings, AppTracker.ADVERTISERID), Setting(settings, AppTracker.APPKEY), Setting(settings, AppTracker.SITEID_ANDROID));
    public static void MobileAppTrackerPaymentEvent() => android.MobileAppTrackerPaymentEvent();
    public static void TrackAction(string action) => _GlobalLog.Log("TrackAction " + action);
    public static void TrackFTEComplete() => phone?.TrackFTEComplete();
    public static void AdwordsTrackPurchase(string sku, string productName, double price) => phone?.AdwordsTrackPurchase(sku, productName, price);
    /// <summary>
    /// AppId is not passed on, here or in TrackNanigansVisit; the platform gets the id and the
    /// activity.
    /// </summary>
    public static void TrackNanigansInstall(string id, string AppId) => android.TrackNanigansInstall(id);
    public static void TrackNanigansVisit(string id, string AppId) => android.TrackNanigansVisit(id);
    public static void StartNewRelic(string id) => phone?.StartNewRelic();

    // Game services
    public static void AuthehticatLocalUser() => android.AuthehticatLocalUser();
    /// <summary>
    /// Reaches any platform, whereas ResetAchievement for a single one, like the calls below that
    /// use phone, is dropped off Android.
    /// </summary>
    public static void ResetAchievements() => android.ResetAchievements();
    public static void LogoutGameServices() => phone?.LogoutGameServices();
    public static void ShowLeaderboard() => phone?.ShowLeaderboard();
    public static void ShowAchievements() => phone?.ShowAchievements();
    public static void UnlockAchievement(string achievementId) => phone?.UnlockAchievement(achievementId);
    public static void IncrementAchievement(string achievementId, int steps) => phone?.IncrementAchievement(achievementId, steps);
    public static void SubmitScore(string leaderboardId, long score) => phone?.SubmitScore(leaderboardId, score);
    public static void ResetAchievement(string acheivementId) => phone?.ResetAchievement(acheivementId);
    public static void ResetLeaderboard(string leaderboardId) => phone?.ResetLeaderboard(leaderboardId);
    public static bool IsSignInGameServices() => phone?.IsSignInGameServices() ?? false;
    public static string GetGoogleAccountName() => phone?.GetGoogleAccountName() ?? "";
    public static void ReportAchievement(string archievementId) => _GlobalLog.Log("ReportAchievement " + archievementId);
    /// <summary>
    /// Only the category is logged; the score goes nowhere from here.
    /// </summary>
    public static void ReportScore(long score, string category) => _GlobalLog.Log("ReportScore " + category);
    public static void ShowGameCenterChallenges() => _GlobalLog.Log("ShowGameCenterChallenges");
    public static void ShowGameCenterLeaderboards() => _GlobalLog.Log("ShowGameCenterLeaderboards");

    // The publisher's account
    public static void ZornLogin(string zornId, string loginType) => android.ZornLogin(zornId, loginType);
    /// <summary>
    /// The account calls go to any platform. DesktopPlatform knows none of them and gives null, so
    /// there they pass without effect.
    /// </summary>
    public static void RoleCreate(string accountId, string serverId) => android.RoleCreate(accountId, serverId);
    public static void RoleLogin(string accountId, string serverId, int levelId) => android.RoleLogin(accountId, serverId, levelId);
    public static void RoleLogout(string accountId) => android.RoleLogout(accountId);
    /// <summary>
    /// Takes the arguments in the game's order; AndroidNativeCaller puts them in the platform's, so
    /// they must not be swapped here as well. The same holds for RechargeFinished.
    /// </summary>
    public static void SetRoleLevel(int level, string accountId) => android.SetRoleLevel(level, accountId);
    public static void RechargeFinished(string transactionId, string currencyAmount, string currencyType, string payChannel, string goodId, int status) =>
        android.RechargeFinished(transactionId, currencyAmount, currencyType, payChannel, goodId, status);

    // Messages from outside the game: this client has no such service.
    public static void DoResetOtherLevelsAppKey(string appKey, string channelKey, string authKey, string userInfoKey) { }
    public static void DoLinkOtherLevelsTrackingId(string trackingID, string worldId) { }
    public static void DoUnlinkOtherLevelsTrackingId(string trackingID, string worldId) { }
    public static void DoRestartOtherLevels() { }

    /// <summary>The setting of that name; null unless it is a text.</summary>
    private static string? Setting(HashObject? settings, string name) => settings?[name]?.Value as string;
}
