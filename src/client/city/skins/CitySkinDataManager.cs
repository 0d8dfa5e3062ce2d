using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How the player's cities look. Each has skins of its own; the records are those of the current city.</summary>
public sealed partial class CitySkinDataManager : SkinModel<CitySkinData, CitySkinItemData, CitySkinBuffData>
{
    private const string BossMarches = "3";

    private Dictionary<int, HashObject> allCitySkinDataDic = [];
    private HashObject? currentCityAllSkinDatas;

    public static CitySkinDataManager Instance => Stage.Current.One<CitySkinDataManager>();
    public static void free() => Stage.Current.Set<CitySkinDataManager>(null);

    protected override HashObject? State => currentCityAllSkinDatas;

    public void Clear()
    {
        (allCitySkinDataDic, currentCityAllSkinDatas) = ([], null);
        Forget();
    }

    public override bool IsOld => State == null || Own.Exists(skin => skin.endtime <= GameMain.unixtime);

    public void RefreshPlayerCitySkinItemDatas(HashObject? items) => TakeItems(items);

    /// <summary>Takes over the skins of the cities of which there is news; the others keep theirs.</summary>
    public void RefreshPlayerCitySkinData(Dictionary<int, HashObject> skins)
    {
        foreach (var (city, state) in skins) allCitySkinDataDic[city] = state;
        RefreshCitySkinData();
    }

    public void RefreshCitySkinData(int cityId, HashObject state)
    {
        allCitySkinDataDic[cityId] = state;
        RefreshCitySkinData();
    }

    /// <summary>Turns to the skins of the current city, which may be another one now.</summary>
    public void RefreshCitySkinData()
    {
        currentCityAllSkinDatas = allCitySkinDataDic.GetValueOrDefault(GameMain.Instance.getCurCityId());
        Rebuild();
    }

    /// <summary>How many more marches may go against the great monster.</summary>
    public int CurrentCitySkinIncreaseWorldBossMarchLimit() =>
        GetOwnSkinEndtimeMax() < 1 ? 0 : Buffs(UsedId).Where(buff => buff is { id: BossMarches, isPercent: false }).Sum(buff => buff.val);
}
