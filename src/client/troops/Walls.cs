using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The wall defences of the current city: what each kind can do, how many stand, and those that are being built.</summary>
public sealed partial class Walls
{
    private static readonly int[] AllUnitIds = [53, 54, 55, 56, 57, 52, 58, 59, 60];

    private readonly List<TroopInfo> troopList = [], troopListInCurCity = [];

    public static Walls Instance => Stage.Current.One<Walls>();

    public QueueClass queue { get; } = new();

    private static HashObject seed => GameMain.Instance.getSeed();
    private static int City => GameMain.Instance.getCurCityId();
    private static GDS_Troop? Table => GameMain.GdsManager.GetGds<GDS_Troop>();
    private static GDS_Building? Buildings => GameMain.GdsManager.GetGds<GDS_Building>();

    public void init(HashObject seed) => InitAfterChangeCity();

    public void InitAfterChangeCity()
    {
        InitTroopList();
        queue.SynDataWithSeed();
    }

    /// <summary>Reads all anew, after the whole tree has been replaced.</summary>
    public void Refill()
    {
        InitTroopList();
        queue.Refresh();
        MenuMgr.Instance?.UpdateTrainProgress();
    }

    /// <summary>Passes one second of all work on the walls.</summary>
    public void Update() => queue.UpdateData();

    public void InitTroopList()
    {
        troopList.Clear();
        troopListInCurCity.Clear();
        troopList.AddRange(GetFortList());
        troopListInCurCity.AddRange(troopList.Where(defence => CanTrainInThisCity(defence.needCityOrder, GameMain.Instance.getCurCityOrder())));
    }

    /// <summary>New records of all defences that the table knows, in its order.</summary>
    public TroopInfo[] GetFortList() =>
        [.. (Table?.OfKind(Constant.TroopType.FORT) ?? []).Select(row =>
        {
            var defence = GetTroopInfo(row.ID);
            defence.needCityOrder = row.CITY;
            return defence;
        })];

    /// <summary>The text has a digit for each city in the order of their founding: 1 for yes.</summary>
    public static bool CanTrainInThisCity(string? needCityOrder, int cityOrder) => Barracks.CanTrainInThisCity(needCityOrder, cityOrder);

    /// <summary>A record of its own, without the city's permission.</summary>
    public TroopInfo GetTroopInfo(int typeId)
    {
        var defence = new TroopInfo
        {
            typeId = typeId, owned = getUnitCountForType(typeId), troopTexturePath = "ui_" + Text(typeId),
            troopName = Datas.getArString("fortName.f" + Text(typeId)), description = Datas.getArString("fortDesc.f" + Text(typeId)),
        };
        defence.Read(Table?.GetItemById(typeId));
        return defence;
    }

    /// <summary>All kinds of wall defences, whether the current city can build them or not.</summary>
    public TroopInfo[] GetTroopList() => [.. troopList];

    /// <summary>The kinds that the current city may build.</summary>
    public TroopInfo[] GetTroopListInCurCity() => [.. troopListInCurCity];

    public static bool IsWallUnit(int id) => AllUnitIds.Contains(id);

    /// <summary>Whether there is a defence with that id.</summary>
    public bool isIncludedUnit(int id) => Table?.IsTroop(Constant.TroopType.FORT, id) == true;

    /// <summary>A kind of wall defences.</summary>
    public sealed class TroopInfo : BarracksBase.TroopInfo;
}
