using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

// What the client tells a server of this machine, and the id by which a guest is known.
public sealed partial class Datas
{
    private DeviceInfo? deviceInfo;

    /// <summary>The texts of one device; what is not known is "UNKNOWN".</summary>
    public sealed class DeviceInfo
    {
        public string osName = "", osVersion = "", mac0 = "", macAll = "", mobileId = "", udid = "", manufactor = "", model = "";
        public string systemLanguage = "", systemCountryCode = "", carrierName = "", MNC = "", MCC = "";
        public string OpenUDID = "", IFA = "", IFV = "", LimitAdTracking = "", ADID = "";

        public string GetAndroidSystemLanguage() => systemLanguage;

        public bool IsSupportGameCenterV6() => GetPlatform() == (int)AppStore.ITunes;
    }

    /// <summary>The store that sold the client, as a number of <see cref="AppStore"/>.</summary>
    public static int GetPlatform() => (int)NativeCaller.Platform.Store;

    /// <summary>Describes the device. The description is built on first use.</summary>
    public DeviceInfo getDeviceInfo()
    {
        if (deviceInfo != null) return deviceInfo;
        TellDesktop();
        var info = new DeviceInfo
        {
            osName = Told("KOSNAME"),
            osVersion = Told("KOSVERSION"),
            mac0 = InstallId,
            macAll = Told("KMACALL"),
            udid = Told("KUDID"),
            manufactor = Told("KMANUFACTOR"),
            model = Told("KMODEL"),
            systemLanguage = Told("KSYSLANGUAGE") switch { "zh-Hans" => "zs", "zh-Hant" => "zt", var other => other },
            carrierName = Told("KCARRIERNAME"),
            MNC = Told("KMNC"),
            MCC = Told("KMCC"),
            OpenUDID = Told("OPENUDID"),
            IFA = Told("KOSIFA"),
            IFV = Told("KOSIFV"),
            LimitAdTracking = Told("LIMITADTRACKING"),
            mobileId = Here(ServerId),
        };
        if (info.mobileId == "") info.mobileId = _Global.GetMD5Hash(Connection.Instance.MobileSalt + info.mac0);
        // A guest has no other proof of who he is than his mobile id, so it never stands in a log.
        _GlobalLog.Log($"Data.getDeviceInfo  mac0:{Ending(info.mac0)} mobileId:{Ending(info.mobileId)} osName:{info.osName} osVersion:{info.osVersion}" +
            $" manufactor:{info.manufactor} model:{info.model} systemLanguage:{info.systemLanguage}");
        return deviceInfo = info;
    }

    /// <summary>Takes over the mobile id that the server gave this player.</summary>
    public void SetServerMobileId(string id)
    {
        getDeviceInfo().mobileId = id;
        KeepHere(ServerId, id);
        VeskNet.changeMobileId(id);
    }

    /// <summary>Tells devices apart in statistics. A guest is whoever knows the device's own id, so that is never told.</summary>
    public string GetTADeviceId() => UtilityTools.ComputeSHA1HexStringFromString("statistics " + NativeCaller.GetUniqueId(), null);

    public void UpdateIFAForIOS() => getDeviceInfo().IFA = NativeCaller.GetIFAForIOS();

    public void updateLimitedTracking()
    {
        if (deviceInfo != null) NativeCaller.UpdateLimitedTracking();
    }

    public string getHashedNaid() => UtilityTools.ComputeSHA1HexStringFromString(getNaid() + Connection.Instance.AccountSalt, null);

    /// <summary>Tells the place of a rating, the player's device and the game time.</summary>
    public string GetUserCode(string place) =>
        place + "@=>@" + getDeviceInfo().mobileId + _Global.GetString(Stage.Current.Clock.Now);

    /// <summary>A random id made once for each installation: two machines are two players.</summary>
    internal static string InstallId
    {
        get
        {
            if (Store.Get("KMAC0", "") is { Length: > 0 } known) return known;
            var made = Guid.NewGuid().ToString("N");
            Store.Set("KMAC0", made);
            Store.Flush();
            return made;
        }
    }

    private static string Told(string key) => Store.Get(key, "UNKNOWN");

    /// <summary>Puts the desktop's own values where the description looks for them.</summary>
    private static void TellDesktop()
    {
        Store.Set("KOSNAME", OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux");
        Store.Set("KOSVERSION", Environment.OSVersion.Version.ToString());
        if (UserLanguage() is { } language) Store.Set("KSYSLANGUAGE", language);
    }

    /// <summary>"de" for "de_DE.UTF-8"; null where nothing is told. The program itself runs without the system's cultures.</summary>
    private static string? UserLanguage()
    {
        foreach (var name in (string[])["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(name) is { Length: > 0 } locale)
                return locale.Split('.')[0].Replace('_', '-') switch
                {
                    "zh-CN" or "zh-SG" => "zh-Hans",
                    var chinese when chinese.StartsWith("zh", StringComparison.Ordinal) => "zh-Hant",
                    "C" or "POSIX" => "en",
                    var other => other.Split('-')[0].ToLower(CultureInfo.InvariantCulture),
                };
        return null;
    }
}
