namespace Highmarch.Client;

// A stand-in for what is missing of this class: whoever builds it replaces the file.
/// <summary>What the platform does for the game.</summary>
public static partial class NativeCaller
{
    /// <summary>No store sells on a desktop.</summary>
    public static bool HasStore => false;
    public static void BuyAppProduct(string productId, string userName) { }
    public static void BuyOfferProduct(string productId, string userName, int offerId) { }
    public static bool IsOtherMusicPlaying() => false;
    public static string GetAllOpenFile() => "";
    public static void OpenRaterAlert(string title, string message, string rateNow, string rateLater, string noRate, string clientVersion, string url, string id) { }
    public static void OpenRaterAlertNew(string title, string message, string rateNow, string rateLater, string userVoice, string clientVersion, string url, string id) { }
    public static void OpenUserVoice(int uid, string displayName, int worldId, HashObject? settings) { }
    /// <summary>Nobody shares pictures on a desktop, and who waits for it must hear so.</summary>
    public static void SharePhoto(string path) => GameMain.Instance.ShareSendFBPostFailed("");
    public static string GetUniqueId() => Datas.InstallId;
    public static string GetIFAForIOS() => "";
    public static void UpdateLimitedTracking() { }
    public static void PermanentCacheFiles(string filePath) { }
    public static void SetProductPackages(string products) { }
    public static double GetMemoryUsage() => 0;
    public static void ZornLogin(string userId, string loginType) { }
    public static void RoleLogin(string userId, string worldId, int level) { }
    public static void RoleCreate(string userId, string worldId) { }
    public static void SetRoleLevel(int level, string userId) { }
    public static void TrackAction(string name) { }
    public static void TrackFTEComplete() { }
}
