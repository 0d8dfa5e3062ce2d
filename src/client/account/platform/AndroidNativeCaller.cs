/*
 * Turns the game's typed calls into platform.Call, with the name of an owner, the name of a method
 * and loose arguments. Calls to the plug-in go through Ask and those to the store through
 * AskStore, and both first ask for the object behind the service. Text, Yes and GetCents turn
 * loose results into plain values, so a service that is absent reads as "", false or 0. The
 * compiler checks neither the names nor the order of the arguments, so both must be kept in step
 * with the platform by hand.
 */
namespace Highmarch.Client;

/// <summary>Names each service as the platform knows it, and puts its arguments in the platform's order.</summary>
public sealed class AndroidNativeCaller(IPlatform platform)
{
    /// <summary>
    /// An implementation of IPlatform chooses by these names, as DesktopPlatform does, so a changed
    /// value here sends calls to another branch there.
    /// </summary>
    internal const string Plugin = "AndroidPlugin", Billing = "BillingInApp", Application = "WYXApplication", Player = "Player";

    public static class ShareType
    {
        /// <summary>
        /// Callers pass these numbers as a plain int; SendShareStatus only logs a number that is
        /// not among them.
        /// </summary>
        public const int ShareFaceBook = 2, ShareMail = 3, ShareMessage = 4;
    }

    internal IPlatform Platform => platform;
    /// <summary>
    /// Kept as long as this caller lives. They belong to its one platform, which is why
    /// NativeCaller makes a new caller when the platform changes. A null result is not kept, so the
    /// next use asks again.
    /// </summary>
    private object? mActivity, mNativeObject, mBillingObject, m_application;
    private string mPluginPackageName = "";

    /// <summary>
    /// The name is stored inside the log call. It serves only the message in GetNativeObject and
    /// does not affect which object is made.
    /// </summary>
    public void SetPackageName(string name) => _GlobalLog.Log("The plug-in's package: " + (mPluginPackageName = name));

    // The objects behind the services, each made or found when it is first needed.
    public object? GetActivity() => mActivity ??= platform.Call(Player, "currentActivity");
    public object? GetNativeObject()
    {
        // Logged before the object is made, and again at each use for as long as the platform
        // gives none.
        if (mNativeObject == null) _GlobalLog.Log("The plug-in is needed. Its package: " + mPluginPackageName);
        return mNativeObject ??= platform.Make(Plugin);
    }
    public object? GetBillingObject() => mBillingObject ??= platform.Call(Billing, "Instance");

    /// <summary>Null where it is not found; the next time it is looked for again.</summary>
    public object? GetApplicationObject()
    {
        try
        {
            return m_application ??= platform.Call(Application, "getInstance");
        }
        catch (Exception e)
        {
            _GlobalLog.LogWarning("The application is not found: " + e.Message);
            return null;
        }
    }

    public string GetDeviceInformation() => Text("GetDeviceInfo", GetActivity());
    public string GetUniqueId() => Text("GetUDID");
    public string GetIMEI() => Text("GetIMEI");
    public string GetGCMRegistrationId() => Text("GetGCMRegistrationId");
    /// <summary>When the application was started; 0 where nobody can tell.</summary>
    public long GetApplicationInitTime() => GetApplicationObject() == null ? 0 : _Global.INT64(platform.Call(Application, "getInitTime"));
    public bool IsSMSServiceProvided() => Yes("IsSMSServiceProvided");
    public void SetTargetFrameRate(int frames) => platform.Call(Player, "targetFrameRate", frames);
    public bool OnBackButtonPressed() => Yes("OnBackButtonPressed");

    // The store
    public void BuyAppProduct(string productId)
    {
        // A purchase that throws ends here as an error in the log, so the caller learns nothing of
        // it. SetProductPackages and CheckPackages let their exceptions through.
        try
        {
            AskStore("BuyProduct", productId);
        }
        catch (Exception e)
        {
            _GlobalLog.LogError("The store does not take the purchase: " + e.Message);
        }
    }
    public void SetProductPackages(string json) => AskStore("SetProductPackages", json);
    public void CheckPackages() => AskStore("CheckPackages");
    /// <summary>
    /// Signs, prices and names of products are asked of the plug-in, not of the billing object.
    /// </summary>
    public string GetCurrencySign(string name) => Text("GetCurrencySign", name);
    /// <summary>
    /// Only a double counts. A whole number such as 99 passed back as an int would give 0, as would
    /// null.
    /// </summary>
    public double GetCents(string product) => Ask("GetCents", product) is double cents ? cents : 0;
    public string GetNames(string product) => Text("GetNames", product);

    // Sharing, rating and the help desk
    public void LoginFacebook() => Ask("LoginFacebook");
    /// <summary>
    /// The string is what the platform is asked for, and it need not match the C# name; renaming
    /// this method must leave it alone.
    /// </summary>
    public void LogoutFacebook() => Ask("LoginoutFacebook");
    public bool IsFacebookLogin() => Yes("IsLoginFacebook");
    public void SendFacebookMessage(string message) => Ask("SendFacebookMessage", message);
    public void SharePhoto(string imgPath) => Ask("SharePhoto", imgPath);
    /// <summary>
    /// The activity goes last here and in SendMessage, but first in OpenRaterAlert and the input
    /// box calls.
    /// </summary>
    public void SendMail(string subject, string message) => Ask("SendMail", subject, message, GetActivity());
    public void SendMessage(string message) => Ask("SendMessage", message, GetActivity());

    /// <summary>
    /// Only Facebook gets a text of its own for an empty message: ("", 2) sends the invitation,
    /// while ("", 3) sends a mail with neither subject nor body.
    /// </summary>
    public void SendShareStatus(string message, int type)
    {
        switch (type)
        {
            case ShareType.ShareFaceBook: SendFacebookMessage(message == "" ? "Come and rule beside me!" : message); break;
            case ShareType.ShareMail: SendMail("", message); break;
            case ShareType.ShareMessage: SendMessage(message); break;
            default: _GlobalLog.Log("Do not support share type."); break;
        }
    }

    public void OpenRaterAlert(string title, string msg, string rateNow, string rateLater, string noRate, string clientVer, string url) =>
        Ask("showRateDialog", GetActivity(), title, msg, rateNow, rateLater, noRate, clientVer, url);
    public void OpenUserVoice(string site, string key, string secret) => Ask("OpenUserVoice", site, key, secret);

    // The platform's own field for writing
    public void ShowInputBoxAt(float x, float y, float width, float height, int inputGuid) => Ask("ShowInputBoxAtx", GetActivity(), x, y, width, height, inputGuid);
    public void ChangeInputBoxAt(float x, float y, float width, float height) => Ask("ChangeInputBoxAt", GetActivity(), x, y, width, height);
    public void HideInputBox() => Ask("HideInputBox", GetActivity());
    public string GetInputBoxText() => Text("GetInputBoxText", GetActivity());
    public void SetInputBoxText(string txt) => Ask("SetInputBoxText", GetActivity(), txt);

    // Game services
    public void AuthehticatLocalUser() => Ask("LoginGameServices");
    public void LogoutGameServices() => Ask("LogoutGameServices");
    public bool IsSignInGameServices() => Yes("IsSignInGameServices");
    public void ShowLeaderboard() => Ask("ShowLeaderboard");
    public void ShowAchievements() => Ask("ShowAchievements");
    public void UnlockAchievement(string achievementId)
    {
        // GetNativeObject makes the plug-in if need be, so the log tells whether there is one. The
        // request below goes out either way.
        _GlobalLog.Log($"Unlocks {achievementId}{(GetNativeObject() == null ? ", but there is no plug-in" : "")}.");
        Ask("UnlockAchievement", achievementId);
    }
    public void IncrementAchievement(string achievementId, int steps) => Ask("IncrementAchievement", achievementId, steps);
    public void SubmitScore(string leaderboardId, long score) => Ask("SubmitScore", leaderboardId, score);
    public string GetGoogleAccountName() => Text("GetAccountName");
    public void ResetAchievements() => Ask("ResetAchievements");
    public void ResetAchievement(string acheivementId) => Ask("ResetAchievement", acheivementId);
    public void ResetLeaderboard(string leaderboardId) => Ask("ResetLeaderboard", leaderboardId);

    // Statistics
    public void InitMobileAppTracker(string? signature, string? appID, string? siteId) => Ask("InitMobileAppTracker", signature, appID, siteId, GetActivity());
    public void MobileAppTrackerPaymentEvent() => Ask("MobileAppTrackerPaymentEvent");
    public void TrackFTEComplete() => Ask("TrackFTEComplete");
    public void AdwordsTrackPurchase(string sku, string productName, double price) => Ask("AdwordsTrackPurchase", sku, productName, price);
    public void TrackNanigansInstall(string id) => Ask("TrackNanigansInstall", id, GetActivity());
    public void TrackNanigansVisit(string id) => Ask("TrackNanigansVisit", id, GetActivity());
    public void ShowTapJoyOffers() => Ask("ShowTapJoyOffers");
    public void SetTapJoyTVUID(string tvuid) => Ask("SetTapJoyTVUID", tvuid);
    public void StartNewRelic() => Ask("StartNewRelic");
    public void LinkOtherLevelsTrackingId(string id) => Ask("LinkOtherLevelsTrackingId", id);
    public void UnLinkOtherLevelsTrackingId(string id) => Ask("UnlinkOtherLevelsTrackingId", id);
    /// <summary>Advertisements of others are not shown here.</summary>
    public void Chartboost(string signature, string appID) { }
    public void ChartboostShow() { }
    public void ResetOtherLevelsAppKey(string appKey, string channelKey, string authKey, string userInfoKey) =>
        Ask("ResetOtherLevelsAppKey", appKey, channelKey, authKey, userInfoKey);

    // The publisher's account. Two of these have their arguments in another order there.
    public void ZornLogin(string zornId, string loginType) => Ask("ZornLogin", zornId, loginType);
    public void RoleCreate(string accountId, string serverId) => Ask("RoleCreate", accountId, serverId);
    public void RoleLogin(string accountId, string serverId, int levelId) => Ask("RoleLogin", accountId, serverId, levelId);
    public void RoleLogout(string accountId) => Ask("RoleLogout", accountId);
    /// <summary>
    /// The platform wants the account first: SetRoleLevel(7, "a") is sent as ("a", 7).
    /// </summary>
    public void SetRoleLevel(int level, string accountId) => Ask("SetRoleLevel", accountId, level);
    /// <summary>
    /// goodId moves from fifth place to second, and the three currency and channel texts follow it.
    /// They are all strings, so a wrong order would compile and send the wrong values.
    /// </summary>
    public void RechargeFinished(string transactionId, string currencyAmount, string currencyType, string payChannel, string goodId, int status) =>
        Ask("OnRecharge", transactionId, goodId, currencyAmount, currencyType, payChannel, status);

    /// <summary>Notices that the platform shows while the game is away.</summary>
    public void Notify(string content) => Ask("PushNotification", content, GetActivity());

    /// <summary>
    /// Asks for the object first so that the plug-in exists before its method is called. The object
    /// itself is not passed on, and a null one does not stop the call.
    /// </summary>
    private object? Ask(string method, params object?[] arguments)
    {
        GetNativeObject();
        return platform.Call(Plugin, method, arguments);
    }

    /// <summary>
    /// Does for the store what Ask does for the plug-in, but drops the result, so the store's
    /// answer has to come by another way.
    /// </summary>
    private void AskStore(string method, params object?[] arguments)
    {
        GetBillingObject();
        platform.Call(Billing, method, arguments);
    }
    /// <summary>
    /// Null and any result that is not a text become "", so callers cannot tell a missing service
    /// from an empty answer.
    /// </summary>
    private string Text(string method, params object?[] arguments) => Ask(method, arguments) as string ?? "";
    /// <summary>
    /// Only a true bool is a yes; null, as DesktopPlatform gives for methods it does not know, is a
    /// no.
    /// </summary>
    private bool Yes(string method) => Ask(method) is true;
}
