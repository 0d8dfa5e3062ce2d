using System.Globalization;

namespace Highmarch.Client;

// What the hospitals of a city hold, and can do.
public sealed partial class HospitalMenu
{
    private static HashObject Seed => GameMain.Instance.getSeed();
    private static int CurrentCity => GameMain.Instance.getCurCityId();
    private static GDS_Building Buildings => GameMain.GdsManager.GetGds<GDS_Building>()!;

    public static List<WoundedInfo> GetWoundedInHospital() => GetWoundedInHospital(CurrentCity);

    /// <summary>The wounded of a city by kind, the smallest troop id first.</summary>
    public static List<WoundedInfo> GetWoundedInHospital(int cityId) => HealRules.Wounded(Seed, cityId).ConvertAll(one => new WoundedInfo(one.Key, one.Value));

    /// <summary>The beds, without any bonus.</summary>
    public static int GetAllSlotCountForHealth() => GetAllSlotCountForHealthInCity(CurrentCity);
    public static int GetAllSlotCountForHealthInCity(int cityId) => HealRules.BedsOf(Buildings, Seed, cityId);

    /// <summary>How many can be in healing at the same time.</summary>
    public static int GetAllWorkSlotCountForHeal(int cityId) => OwnSources.Of(cityId).HealedAtOnce;

    /// <summary>Takes wounded off the list who are in healing now, or were sent away.</summary>
    public static void DoneHealOK(int cityId, IEnumerable<KeyValuePair<int, int>> heals)
    {
        if (Seed.At("hospital_data", "c" + cityId.ToString(CultureInfo.InvariantCulture)) is not { } wounded) return;
        foreach (var (troop, count) in heals)
            if (wounded["unit" + troop.ToString(CultureInfo.InvariantCulture)] is { } node) node.Value = _Global.INT32(node) - count;
        GameMain.Instance.invokeUpdateSeedInTime(1);
        BuildingDecMgr.getInstance().checkForHospitalHaveWounded();
        SoundMgr.Instance.PlayEffect("Wyx_heal", TextureType.AUDIO);
    }

    private void ShowCapacity()
    {
        var wounded = HealRules.Wounded(Seed, CurrentCity).Sum(one => (long)one.Value);
        m_lbCapacity.txt = Of("Hospital.Capacity", wounded, OwnSources.Here.Beds) + "\n"
            + Of("Hospital.HealingAmount", HealQueue.Instance.TotalInHealCountInCurrentCity, GetAllWorkSlotCountForHeal(CurrentCity));
    }

    private static string Of(string text, long count, long most) => Datas.getArStringWithParams(text, _Global.NumFormat(count), _Global.NumFormat(most));

    public sealed class WoundedInfo(int troopId, int troopCount) : TroopListItem.DisplayData(troopId, troopCount);
}
