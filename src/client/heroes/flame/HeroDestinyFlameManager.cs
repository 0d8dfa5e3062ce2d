using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The flame of the hero whom the player looks at: what burns, what it gives, and what the next step takes.</summary>
public sealed class HeroDestinyFlameManager
{
    public const int HERO_EQUIPED_SKILL_MAX_COUNT = FlameRules.Skills, HERO_FLAME_POS_MAX_COUNT = FlameRules.Places;

    private const double Patience = 10;

    public HeroInfo? currentSelectedHeroInfo;

    private HeroDestinyFlameStateData? told;

    public static HeroDestinyFlameManager GetInstance() => Stage.Current.One<HeroDestinyFlameManager>();
    public static void Free() => Stage.Current.Set<HeroDestinyFlameManager>(null);

    private static GDS_HeroDestinyFlameBuff? BuffTable => GameMain.GdsManager.GetGds<GDS_HeroDestinyFlameBuff>();

    /// <summary>What the server tells of the flame. The hero follows it.</summary>
    public HashObject? CurrentHeroFlameStateData
    {
        set
        {
            told = value == null ? null : FlameRules.Read(value);
            if (value == null || currentSelectedHeroInfo is not { } hero) return;
            (hero.DestinyFlameCount, hero.DestinyFlameBuffTroopLimitBoostCount) = (GetCurrentHeroFlameLightedCount(), (long)GetCurrentHeroDestinyFlameTropLimitTotalVal());
            (hero.FlameSpeed, hero.FlameLoad) = (GetCurrentHeroDestinyFlameBuffSpeedTotalVal(), GetCurrentHeroDestinyFlameBuffLoadTotalVal());
        }
    }

    /// <summary>Asks for a hero's flame and leads the player there.</summary>
    public static void Open(HeroInfo hero)
    {
        var askedIn = GameMain.Instance.curSceneLev();
        VeskNet.reqHeroDestinyFlameDetailInfo(hero.Id, reply =>
        {
            if (!_Global.GetBoolean(reply["ok"]) || reply["heroDestinyFlameDetail"] is not { } detail || !GameMain.Instance.CanBeCalledFrom(askedIn)) return;
            var flame = GetInstance();
            flame.currentSelectedHeroInfo = hero;
            flame.CurrentHeroFlameStateData = detail;
            GameMain.Instance.loadLevel(GameMain.HERO_DESTINY_FLAME);
            GameMain.Instance.Run(Enter(MenuMgr.Instance));
        });
    }

    /// <summary>The mountain is painted first: behind its menu the city would show. Whoever is asked meanwhile who plays can answer.</summary>
    private static IEnumerator<Wait?> Enter(MenuMgr menus)
    {
        var end = Stage.Current.Clock.Now + Patience;
        menus.netBlock = true;
        while (Comes() && !VeskNet.AsksWhoPlays) yield return null;
        menus.netBlock = false;
        while (Comes() || VeskNet.AsksWhoPlays) yield return null;
        menus.PushMenu("HeroDestinyFlameMenu", null);

        bool Comes() => GameMain.Instance.curSceneLev() != GameMain.HERO_DESTINY_FLAME && Stage.Current.Clock.Now < end;
    }

    public void ClearCurrentHeroCacheData() => (currentSelectedHeroInfo, told) = (null, null);

    /// <summary>Takes an answer that has changed a hero and his flame; false when it does not tell of both. The player may look at another one's by now.</summary>
    internal bool Take(HeroInfo hero, HashObject? reply, string complaint)
    {
        if (reply == null || !_Global.GetBoolean(reply["ok"]) || reply["heroDestinyFlameDetail"] is not { } detail || reply["heroBasicInfo"] is not { } basics) return false;
        try
        {
            hero.TakeBasics(basics);
        }
        catch (Exception e)
        {
            _GlobalLog.LogWarning(complaint + e.Message);
        }
        TakeFlame(hero, detail);
        return true;
    }

    internal void TakeFlame(HeroInfo hero, HashObject detail)
    {
        if (hero.Id == currentSelectedHeroInfo?.Id) CurrentHeroFlameStateData = detail;
    }

    public HeroDestinyFlameStateData GetCurrentHeroDestinyFlameStateData() => currentSelectedHeroInfo == null || told == null ? HeroDestinyFlameStateData.Dark : told;
    public IReadOnlyList<HeroDestinyFlamePositionStateData> GetCurrentHeroFlameStateDataLst() => GetCurrentHeroDestinyFlameStateData().flamePositionStateDataLst;
    public IReadOnlyList<HeroDestinyFlameEquipedSkillStateData> GetCurrentHeroFlameEquipSkillStateDataLst() => GetCurrentHeroDestinyFlameStateData().equipedSkillStateDataLst;

    /// <summary>The state of a place of the flame, from 1 to 6; an empty one for any other number.</summary>
    public HeroDestinyFlamePositionStateData GetCurrentHeroFlamePositionStateData(int flamePostionIndex) =>
        flamePostionIndex is >= 1 and <= HERO_FLAME_POS_MAX_COUNT ? GetCurrentHeroFlameStateDataLst()[flamePostionIndex - 1] : new();
    public IReadOnlyList<HeroDestinyFlamePositionBuff> GetCurrentHeroFlamePositionBuffStateDataLst(int flamePostionIndex) =>
        GetCurrentHeroFlamePositionStateData(flamePostionIndex).buffLst;

    public HeroDestinyFlameEquipedSkillStateData? GetCurrentHeroEquipedSkillStateData(int skillIndex) =>
        GetCurrentHeroFlameEquipSkillStateDataLst().FirstOrDefault(skill => skill.skillIndex == skillIndex);

    public int GetCurrentHeroFlameLightedCount() => GetCurrentHeroDestinyFlameStateData().lightedCount;
    public int GetCurrentHeroDestinyFlameBuffRefreshedCount() => GetCurrentHeroDestinyFlameStateData().buffRefreshedCount;
    public int GetCurrentHeroDestinyFlameBuffRefreshLimitCount() => GetCurrentHeroDestinyFlameStateData().buffRefreshLimitCount;

    /// <summary>By so many levels the hero can rise further than others.</summary>
    public int GetCurrentHeroDestinyFlamePromoteLevelCount() =>
        GetCurrentHeroFlameStateDataLst().Where(place => place.isLighted).Sum(place => GetHeroFlamePositionGDSDataByPositionIndex(place.positionIndex).awaleLevel);

    /// <summary>What all lit places give together for a kind of buff: a ratio, or a number of troops.</summary>
    public float GetCurrentHeroDestinyFlameBuffTotalVal(int buffType) => FlameRules.Total(BuffTable, GetCurrentHeroDestinyFlameStateData(), (FlameBuff)buffType);
    public float GetCurrentHeroDestinyFlameBuffATKTotalVal() => Total(FlameBuff.Attack);
    public float GetCurrentHeroDestinyFlameBuffLifeTotalVal() => Total(FlameBuff.Life);
    public float GetCurrentHeroDestinyFlameTropLimitTotalVal() => Total(FlameBuff.TroopLimit);
    public float GetCurrentHeroDestinyFlameBuffLoadTotalVal() => Total(FlameBuff.Load);
    public float GetCurrentHeroDestinyFlameBuffSpeedTotalVal() => Total(FlameBuff.Speed);
    public float GetCurrentHeroDestinyFlameBuffDEATKTotalVal() => Total(FlameBuff.EnemyAttack);
    public float GetCurrentHeroDestinyFlameBuffDeLifeTotalVal() => Total(FlameBuff.EnemyLife);
    public float GetCurrentHeroDestinyFlameBuffCritTotalVal() => Total(FlameBuff.Critical);
    public float GetCurrentHeroDestinyFlameBuffCritDmgTotalVal() => Total(FlameBuff.CriticalDamage);

    public bool GetCurrentHeroDestinyFlameBuffLockState(int flamePostionIndex, int buffID) =>
        GetCurrentHeroFlamePositionBuffStateDataLst(flamePostionIndex).FirstOrDefault(buff => buff.buffID == buffID).isLock;

    /// <summary>What the table tells of a buff.</summary>
    public static DataTable.HeroDestinyFlameBuff? GetDestinyFlameBuffGDSData(int buffID) => BuffTable?.GetItemById(buffID);

    /// <summary>What the table tells of a place, from 1 to 6; nothing for any other.</summary>
    public static HeroDestinyFlamePositionGDSData GetHeroFlamePositionGDSDataByPositionIndex(int positionIndex) =>
        GameMain.GdsManager.GetGds<GDS_HeroDestinyFlame>()?.Place(positionIndex) ?? HeroDestinyFlamePositionGDSData.None;

    private float Total(FlameBuff kind) => GetCurrentHeroDestinyFlameBuffTotalVal((int)kind);
}
