using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>The march that the player composes: where to, with whom, and what they carry. Its screens fill it in.</summary>
public sealed partial class MarchDataManager
{
    private const int TypeOpen = -1, OwnerOpen = -1;

    public GeneralInfoVO? item_general_data;
    /// <summary>What the player has chosen on the screen of march types.</summary>
    public MarchChoice? item_type_data;
    /// <summary>What the march was begun with.</summary>
    public MarchStart? cachedData;
    public int march_type = TypeOpen, fx, fy, tx, ty, rallyId, picCampTileLevel;
    /// <summary>The player who holds the target: -1 while nobody has asked, 0 for nobody.</summary>
    public int destTilePlayer = OwnerOpen;
    public List<BarracksBase.TroopInfo> troopList = [];
    /// <summary>All troops that are there, whatever march they suit.</summary>
    private List<BarracksBase.TroopInfo> everybody = [];
    public List<GeneralInfoVO> generalList = [];
    public List<ResourceVO> resourceList = [];
    /// <summary>All heroes who could go; the ids of those who do stand in <see cref="marchHeroId"/>.</summary>
    public List<HeroInfo> heroList = [];
    public List<long> marchHeroId = [];
    public long max_troop, max_resource, carmotload_resource, march_time, select_troops, select_resources, MAXSIZE, requestId;
    public string requestName = "", oneTimeBuffs = "", oneTimeMarchSizeBuff = "";
    /// <summary>Into how many marches the troops may be split, and how many they need.</summary>
    public int VisibleMarchCount = 1, resignSelectMarchCount;
    /// <summary>For how many more troops items make room in a reassignment.</summary>
    public long extraMarchCount;
    public float roziriWeight = 1;
    /// <summary>Whether the server has said that nothing can be brought to the target.</summary>
    public bool showErrorFlag;
    private bool isDetermineExcuteMarch;

    /// <summary>Whether the march leaves for the war of the alliances.</summary>
    public bool isAVA => cachedData?.IsAtWar == true;

    public static MarchDataManager Instance => Stage.Current.One<MarchDataManager>();

    private static int City => GameMain.Instance.getCurCityId();

    public void Init()
    {
        roziriWeight = _Global.FLOAT(GameMain.Instance.getSeed()["carmotweight"]) is > 0 and var weight ? weight : 1;
        (destTilePlayer, told) = (OwnerOpen, default);
        marchHeroId.Clear();
        showErrorFlag = isDetermineExcuteMarch = false;
        cachedData = null;
        item_type_data = null;
        item_general_data = null;
        (resignSelectMarchCount, VisibleMarchCount, picCampTileLevel, extraMarchCount) = (0, 1, 0, 0);
        oneTimeBuffs = oneTimeMarchSizeBuff = "";
        // What was chosen for a march that never left must not be spent on this one.
        AddMarchSizeData.getInstance().ResetBuffListData();
    }

    /// <summary>Forgets the march: the next one begins anew.</summary>
    public void Clear() => Stage.Current.Set<MarchDataManager>(null);

    /// <summary>Begins a march, and opens the first of its screens.</summary>
    public void SetData(MarchStart? start)
    {
        if (start is { IsAtWar: true } && !GameMain.Ava.March.CheckFree()) return;
        Begin(start);
        if (BuildSetting.MarchMenu.Contains(march_type))
        {
            Open("MarchMenu", start);
            return;
        }
        GetDistTileInfo();
        switch (march_type)
        {
            case MarchType.TRANSPORT or MarchType.REASSIGN: Open("ChooseTroops"); break;
            case MarchType.ATTACK or MarchType.PVE: Open("MarchDefaultMenu"); break;
            case TypeOpen: Open("MarchTypeCon", start); break;
            default: Open("SelectKnight", start); break;
        }
    }

    /// <summary>
    /// Whether it is still that march. Something may have called the player from its page to another one, whose place and troops stand here now: with what is
    /// left of the first he would send them there. Nor does anybody march when the war's battle has ended.
    /// </summary>
    public bool Is(MarchStart? start) => ReferenceEquals(cachedData, start) && !(isAVA && GameMain.Ava.Event.CurStatus >= AvaEvent.AvaStatus.EndFrozen);

    /// <summary>Composes a new march.</summary>
    public void Begin(MarchStart? start)
    {
        Init();
        cachedData = start ?? new();        // one of its own, also from the rally point
        if (isAVA) PrepareAvaData();
        else PrepareData(start);
        CheckDisplayMarchTypeCon(start);
    }

    private static void Open(string menu, object? param = null) => MenuMgr.Instance?.PushMenu(menu, param, "trans_zoomComp");

    public void PrepareData(MarchStart? start)
    {
        max_troop = March.Instance.getTroopMax(City, null, start?.Type == MarchType.AVA_SENDTROOP);
        (select_troops, select_resources) = (0, 0);
        if (GameMain.Instance.GetCityInfo(City) is { } city) (fx, fy) = (_Global.INT32(city["a2"]), _Global.INT32(city["a3"]));
        // The rows are the barracks' own: they still know what was chosen for the last march.
        foreach (var troop in Barracks.Instance.GetTroopListWithOutZero()) troop.selectNum = 0;
        var load = start?.Goods.Sum() ?? 0;
        troopList = Barracks.Instance.GetTroopListWithOutZero(load);
        troopList.Sort(BarracksBase.TroopInfo.CompareByLevelAndType);
        if (load <= 0) troopList.Reverse();
        everybody = [.. troopList];
        picCampTileLevel = start?.CampLevel ?? 0;
        (requestId, requestName) = (start?.RequestId ?? 0, start?.RequestUser ?? "");
        generalList = General.Instance.getMarchAbleKinghtList(-1);
        resourceList = Resource.Instance.getTransPortResourceList(City, Goods(start));
        heroList = HeroManager.Instance.GetMarchHeroList(GameMain.Instance.getCurCityOrder() - 1);
    }

    /// <summary>What was asked for of each resource. Carmot goes only between great castles.</summary>
    private static long[] Goods(MarchStart? start)
    {
        var carmot = start?.CityId is { } target ? CanTransportRoziri(City, target) : Resource.Instance.GetCastleLevel() >= MarchRules.CastleForCarmot;
        var goods = new long[carmot ? 6 : 5];
        if (start?.Goods is { Length: >= 5 } asked && asked.Length <= goods.Length) asked.CopyTo(goods, 0);
        return goods;
    }

    public static bool CanTransportRoziri(int city, int target) =>
        Resource.Instance.GetCastleLevel(city) >= MarchRules.CastleForCarmot && Resource.Instance.GetCastleLevel(target) >= MarchRules.CastleForCarmot;

    public void SetMarchType(int type) => march_type = type;
    public int GetMarchType() => march_type;
    public bool IsDefaultType() => march_type is MarchType.ATTACK or MarchType.PVE;
    public void SetPictTileLevel(int level) => picCampTileLevel = level;

    public bool ContainHero(long id) => marchHeroId.Contains(id);
    public void JoinHero(long id) { if (!ContainHero(id)) marchHeroId.Add(id); }
    public void DisJoinHero(long id) => marchHeroId.Remove(id);
    public void ClearHero() => marchHeroId.Clear();
    public int GetJoinHeroCount() => marchHeroId.Count;

    public string GetNextBtnTxt() => Datas.getArString(march_type switch
    {
        MarchType.REINFORCE or AvaMarchType.REINFORCE => "Common.Reinforce",
        MarchType.ALLIANCEBOSS or AvaMarchType.ATTACK => "Common.Attack",
        MarchType.AVA_SENDTROOP => "Common.Deploy",
        AvaMarchType.RALLYATTACK => "AVA.chrome_rallyattackbtn",
        MarchType.COLLECT => "Newresource.tile_button_gather",
        _ => "Common.Next_Button",
    });
}
