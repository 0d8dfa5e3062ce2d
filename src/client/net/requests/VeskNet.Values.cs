namespace Highmarch.Client;

// What the rows of the tables may name beside their arguments.
public static partial class VeskNet
{
    private static Datas.DeviceInfo Device => Datas.Instance.getDeviceInfo();
    private static string LimitedAds => LimitAd(Device);
    private static string Language => Datas.Instance.getGameLanguageAb();
    private static int World => Datas.Instance.worldid();
    private static int City => GameMain.Instance.getCurCityId();
    /// <summary>The training that runs in the present city, 0 for none.</summary>
    private static int Training => Barracks.Instance.Queue.First()?.id ?? 0;
    private static int User => GameMain.Instance.getUserId();
    private static string ChestsVersion => LocalCacheDataManager.GetString("MystryChestData_version_" + World, "0");
}
