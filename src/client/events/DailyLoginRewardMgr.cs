using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Gifts for those who come each day.</summary>
public sealed class DailyLoginRewardMgr
{
    public static DailyLoginRewardMgr Instance => Stage.Current.One<DailyLoginRewardMgr>();

    public bool AutoPopup => false;
    public bool FeatureSwitch => false;
    /// <summary>One of the gifts is a chest.</summary>
    public bool HasMystryChest => false;
    public bool CanClaimAny => false;
    public bool HasNotOpenedUI => false;
    public bool FirstLoginToday => false;
    public bool AllClaimed => false;
    public void UpdateDataAndOpenMenu() { }
    public static void MakeInstance() => _ = Instance;
    public static void ClearInstance() => Stage.Current.Set<DailyLoginRewardMgr>(null);
    public void UpdateLogin(int dayInMonth, bool firstTimeToday, bool autoPopup) { }
    public void UpdateBySeed(HashObject seed) { }
    public void InitDataFromGetSeed(HashObject seed) { }
}
