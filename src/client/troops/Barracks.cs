using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The troops of the current city: what each kind can do, how many there are, and those in training. Screens share the records,
/// so a new count shows everywhere.
/// </summary>
public sealed partial class Barracks : BarracksBase
{
    private readonly List<TroopInfo> troopList = [], troopListInCurCity = [];

    public static Barracks Instance => Stage.Current.One<Barracks>();

    public QueueClass Queue { get; } = new();

    private static GameMain Game => GameMain.Instance;
    private static HashObject seed => GameMain.Instance.getSeed();
    private static int City => Game.getCurCityId();
    private static GDS_Troop? Table => GameMain.GdsManager.GetGds<GDS_Troop>();

    public void init(HashObject seed) => InitAfterChangeCity();

    public void InitAfterChangeCity()
    {
        InitTroopList();
        Queue.SynDataWithSeed();
    }

    /// <summary>Reads all anew, after the whole tree has been replaced.</summary>
    public void Refill()
    {
        InitTroopList();
        Queue.Refresh();
        MenuMgr.Instance?.UpdateTrainProgress();
    }

    /// <summary>Passes one second of all training.</summary>
    public void Update() => Queue.UpdateData();

    public void checkSlotForAnimation() => Queue.checkSlotForAnimation();

    /// <summary>Makes new records of all kinds. Screens that keep some fetch theirs again.</summary>
    public void InitTroopList()
    {
        troopList.Clear();
        troopListInCurCity.Clear();
        troopList.AddRange(GetUnitsList());
        troopListInCurCity.AddRange(troopList.Where(troop => CanTrainInThisCity(troop.needCityOrder, Game.getCurCityOrder())));
    }

    /// <summary>New records of all troops that the table knows, in its order.</summary>
    public static TroopInfo[] GetUnitsList() =>
        [.. (Table?.OfKind(Constant.TroopType.UNITS) ?? []).Select(row =>
        {
            var troop = Instance.GetTroopInfo(row.ID);
            (troop.needCityOrder, troop.appearTab) = (row.CITY, row.TAP);
            return troop;
        })];

    /// <summary>The text has a digit for each city in the order of their founding: 1 for yes.</summary>
    public static bool CanTrainInThisCity(string? needCityOrder, int cityOrder) => BuildRules.AllowsCity(needCityOrder ?? "", cityOrder);

    /// <summary>All kinds of troops, whether the current city can train them or not.</summary>
    public TroopInfo[] GetTroopList() => [.. troopList];

    /// <summary>The kinds that the current city may train.</summary>
    public TroopInfo[] GetTroopListInCurCity() => [.. troopListInCurCity];

    /// <summary>A record of its own, without the city's permission and the list in which it stands.</summary>
    public override TroopInfo GetTroopInfo(int typeId)
    {
        var troop = creatTroopInfo(typeId, getUnitCountForType(typeId, City));
        troop.Read(Table?.GetItemById(typeId));
        return troop;
    }

    /// <summary>A record of troops that are not the city's own: name, picture and count only.</summary>
    public TroopInfo creatTroopInfo(int typeId, long num) => new()
    {
        typeId = typeId, owned = num, troopTexturePath = "ui_" + Text(typeId),
        troopName = Datas.getArString("unitName.u" + Text(typeId)), description = Datas.getArString("unitDesc.u" + Text(typeId)),
    };

    /// <summary>The table knows a troop of that id. Wall defences are none.</summary>
    public bool isIncludedUnit(int id) => Table?.IsTroop(Constant.TroopType.UNITS, id) == true;
}
