using static Highmarch.Rules.Constant.Notice;

namespace Highmarch.Client;

/// <summary>Who is at the player's outpost: troops, heroes and knights.</summary>
public sealed partial class AvaUnits(AvaManager avaEntry) : AvaModule(avaEntry)
{
    /// <summary>What a knight at the outpost does. Whoever is assigned defends it.</summary>
    public static class AvaGeneralStatus
    {
        public const int Idle = 0, Assigned = 1, Marching = 2;
    }

    private PBMsgAVATroop m_Units = new();
    private readonly List<HeroInfo> m_HeroInfoList = [];
    private readonly List<GeneralInfoVO> m_GeneralList = [];
    private int beats;

    /// <summary>The troops at the outpost. Screens sort them as they like.</summary>
    public List<BarracksBase.TroopInfo> TroopList { get; } = [];
    public List<int> HeroIDList => [.. m_Units.heros.Select(hero => hero.userHeroId)];
    public List<PBMsgAVATroop.Hero> HeroList => m_Units.heros;
    public List<PBMsgAVATroop.Knight> KnightList => m_Units.knights;

    public List<HeroInfo> GetHeroList() => m_HeroInfoList;
    public List<GeneralInfoVO> GetGeneralList() => m_GeneralList;

    /// <summary>Heroes who can march. Who sleeps is among them, for he can be woken.</summary>
    public List<HeroInfo> GetMarchHeroList() => m_HeroInfoList.FindAll(HeroManager.CanMarch);

    /// <summary>The knights who can be sent, or defend the outpost.</summary>
    public List<GeneralInfoVO> GetMarchGeneralList() => m_GeneralList.FindAll(knight => knight.knightStatus == AvaGeneralStatus.Idle);

    public HeroInfo? GetHeroInfo(long userHeroId) => m_HeroInfoList.Find(hero => hero.Id == userHeroId);
    public PBMsgAVATroop.Hero? GetRowHeroById(long userHeroId) => m_Units.heros.Find(hero => hero.userHeroId == userHeroId);
    public PBMsgAVATroop.Hero? GetRawHeroData(long userHeroId) => GetRowHeroById(userHeroId);
    public int GetHeroSleepStartTime(long id) => GetRowHeroById(id)?.sleepStartTime ?? 0;
    public int GetHeroSleepEndTime(long id) => GetRowHeroById(id)?.sleepEndTime ?? 0;
    public int GetHeroSleepTotalTime(long id) => GetRowHeroById(id)?.sleepTotal ?? 0;
    public void SetHeroSleepEndTime(long id, int endTime) => GetRowHeroById(id)?.sleepEndTime = endTime;

    public string GetKnightTextureName(int knightId) => Find(knightId) is { } knight ? General.Instance.getGeneralTextureName(knight.knightName, knight.cityOrder) : "";
    public string GetKnightShowName(int knightId) => Find(knightId) is { } knight ? General.Instance.getKnightShowName(knight.knightName, knight.cityOrder) : "";
    private PBMsgAVATroop.Knight? Find(int knightId) => m_Units.knights.Find(knight => knight.knightId == knightId);

    public override void Init()
    {
        RequestAvaUnits();
        InitHideTroopsConfig();
    }

    public override void Update()
    {
        AskForUnits();
        UpdateHeroInfoList();
        UpdateHideTroopsProgress();
    }

    public override void Clear()
    {
        TroopList.Clear();
        m_GeneralList.Clear();
        m_HeroInfoList.Clear();
    }

    public void ClearAllUnits()
    {
        Clear();
        Tell(AvaUnitsRefreshed);
    }

    /// <summary>The server may not have finished yet what makes the client ask, so it waits a second. All who ask meanwhile get the same answer.</summary>
    public void RequestAvaUnits()
    {
        if (beats == 0) beats = 2;
    }

    private void AskForUnits()
    {
        if (beats > 0 && --beats == 0) WarRequests.Ask<PBMsgAVATroop>(1, 2, null, OnGetAvaUnitsOk, WarRequests.Quiet, latest: "units");
    }

    internal void OnGetAvaUnitsOk(PBMsgAVATroop? units)
    {
        if (units == null) Clear();
        else
        {
            m_Units = units;
            UpdateTroopList();
            InitHeroInfoList();
            InitGeneralList();
        }
        Tell(AvaUnitsRefreshed);
    }

    /// <summary>An army has been ordered to march: nobody chooses the same men again before the answer comes. The next list tells who has really left.</summary>
    public void SetOut(PBMsgReqAVA.ReqMarchInfo march)
    {
        if (march.unitlist.Count == 0) return;
        foreach (var troop in march.unitlist) SubtractUnits(troop.unitId, troop.count);
        m_Units.knights.Find(knight => knight.knightId == march.knightid)?.knightStatus = AvaGeneralStatus.Marching;
        foreach (var hero in m_Units.heros.Where(hero => march.herolist.Contains(hero.userHeroId))) hero.status = (int)HeroStatus.Marching;
        OnGetAvaUnitsOk(m_Units);
        RequestAvaUnits();
    }

    /// <summary>Lowers what the server told last; lists follow at the next answer.</summary>
    public void SubtractUnits(int troopTypeId, long count)
    {
        if (m_Units.units.Find(unit => unit.unitId == troopTypeId) is { } known) known.num = Math.Max(0, known.num - count);
    }

    private void UpdateTroopList()
    {
        foreach (var unit in m_Units.units)
        {
            if (TroopList.Find(troop => troop.typeId == unit.unitId) is not { } known) TroopList.Add(known = Troop(unit.unitId));
            known.owned = unit.num;
        }
        TroopList.RemoveAll(troop => !m_Units.units.Exists(unit => unit.unitId == troop.typeId));
    }

    private static BarracksBase.TroopInfo Troop(int id)
    {
        var key = _Global.GetString(id);
        var troop = new BarracksBase.TroopInfo {
            typeId = id, troopName = Datas.getArString("unitName.u" + key),
            troopTexturePath = "ui_" + key,
            description = Datas.getArString("unitDesc.u" + key) };
        troop.Read(GameMain.GdsManager.GetGds<GDS_Troop>()?.GetItemById(id));
        return troop;
    }

    /// <summary>Copies of the player's heroes, as they are in the war.</summary>
    public void InitHeroInfoList()
    {
        m_HeroInfoList.Clear();
        foreach (var told in m_Units.heros)
        {
            if (HeroManager.Instance.GetHeroInfo(told.userHeroId) is not { } known) continue;
            var hero = known.CloneHero();
            hero.Status = told.status is >= (int)HeroStatus.Unlocked and <= (int)HeroStatus.Unassigned ? (HeroStatus)told.status : HeroStatus.Locked;
            (hero.SleepTime, hero.SleepTotal, hero.Level) = ((int)(told.sleepEndTime - GameMain.unixtime), told.sleepTotal, told.level);
            m_HeroInfoList.Add(hero);
        }
    }

    private void InitGeneralList()
    {
        m_GeneralList.Clear();
        foreach (var knight in m_Units.knights)
            m_GeneralList.Add(new()
            {
                cityOrder = knight.cityOrder, knightId = knight.knightId, knightLevel = knight.knightLevel,
                knightName = knight.knightName, knightStatus = knight.knightStatus, bAvaOnly = true,
            });
    }

    private void UpdateHeroInfoList()
    {
        foreach (var hero in m_HeroInfoList)
        {
            if (hero.Status != HeroStatus.Sleeping) continue;
            if (hero.SleepTime < 1) RequestAvaUnits();
            else hero.SleepTime--;
        }
    }

    private static void Tell(string notice) => MenuMgr.Instance?.SendNotification(notice, null);
}
