using System.Globalization;

namespace Highmarch.Client;

/// <summary>A further skill of a relic; id 0 is an empty place.</summary>
public readonly record struct DeputySkill(int Id, int Level)
{
    private static GDS_RelicSkill? Table => GameMain.GdsManager.GetGds<GDS_RelicSkill>();

    public float Value => Table?.getDeputySkillValue(Id, Level) ?? 0;
    public string Desc => Table?.GetItemById(Id) is { } row ? Datas.GetFormattedString(row.DESC, Shown(Value)) : "";

    /// <summary>A float as a double without the digits that it doesn't know: 0.2, not 0.19999999.</summary>
    internal static double Shown(float value) => double.Parse(value.ToString("G7", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);
}

/// <summary>A relic of the player, as an answer of the realm told it. All else follows from the tables.</summary>
public sealed class HeroRelicInfo
{
    private const int MostDeputies = 5, LastWorn = 1;

    public HeroRelicInfo(HashObject relic)
    {
        RelicId = Read("relicId");
        RelicTypeId = Read("relicTypeId");
        UserId = Read("userId");
        UserHeroId = Read("userHeroId");
        Level = Read("level");
        LockSkill = Read("lockSkill");
        TotalExp = Read("exp");
        MainSkill = Read("mainSkill");
        Tier = Read("tier");
        Status = Read("status");
        DeputySkills = [.. Enumerable.Range(1, MostDeputies)
            .Select(place => Text(place))
            .Select(place => new DeputySkill(Read("deputySkill" + place), Read($"deputySkill{place}Level")))];

        int Read(string key) => _Global.INT32(relic[key]);
    }

    private DataTable.Relic? Row => GameMain.GdsManager.GetGds<GDS_Relic>()?.GetItemById(RelicTypeId);
    private static GDS_RelicUpgrade? Levels => GameMain.GdsManager.GetGds<GDS_RelicUpgrade>();

    public int RelicId { get; }
    public int RelicTypeId { get; }
    public int UserId { get; }
    /// <summary>The id of the hero who wears the relic; 0 while it lies in the store.</summary>
    public int UserHeroId { get; set; }
    public int Level { get; }
    /// <summary>0 hides the relic's further skills.</summary>
    public int LockSkill { get; }
    /// <summary>All experience since level 1.</summary>
    public int TotalExp { get; }
    public int MainSkill { get; }
    /// <summary>The further skills. There are always five places, and some may be empty.</summary>
    public IReadOnlyList<DeputySkill> DeputySkills { get; }
    /// <summary>The relic's stars.</summary>
    public int Tier { get; }
    /// <summary>1: free; 2: locked, so that no other relic eats it.</summary>
    public int Status { get; set; }
    /// <summary>The player has ticked it in a list.</summary>
    public bool IsSelected { get; set; }

    public bool IsLocked => Status == HeroRelicManager.Locked;
    public bool IsWorn => UserHeroId != 0;
    /// <summary>Some relics are only food for others.</summary>
    public bool CanBeWorn => Type <= LastWorn;

    /// <summary>The place of a hero that it belongs to, from 1.</summary>
    public int Limit => Row?.LIMIT ?? 0;
    public int Type => Row?.TYPE ?? 0;
    public int RelicSetId => Row?.SET_ID ?? 0;
    public string IconName => Row?.PICTURE ?? "";
    public string RelicName => Datas.getArString("relicName.r" + Text(RelicTypeId));
    public float TwoSetValue => GameMain.GdsManager.GetGds<GDS_RelicSet>()?.GetTwoSetValue(RelicSetId) ?? 0;

    public float MainSkillValue => Levels?.getMainSkillValue(RelicTypeId, Level, MainSkill) ?? 0;
    public string MainSkillDesc => Datas.GetFormattedString("relicMainDesc.r" + Text(MainSkill), DeputySkill.Shown(MainSkillValue));

    public int MaxLevel => Levels?.getRelicUpgradeMaxLevel(RelicTypeId) ?? 0;
    /// <summary>What it gives to the relic that eats it.</summary>
    public int ProvideExp => Levels?.GetItemById(RelicTypeId, Level)?.PROVIDE_EXP ?? 0;
    /// <summary>The experience that the relic has earned since it came to its level.</summary>
    public int CurExp => TotalExp - GetCurLevelTotalExp(Level) + GetCurLevelTotalExp(1);

    public bool IsCanSelectUpgradeRelic() => Level < MaxLevel;

    /// <summary>The experience from that level to the next; at the last one, that which led to it.</summary>
    public int UpgradeNeedExp(int level) => GetCurLevelExp(level + 1);

    /// <summary>The experience from the level before to that one.</summary>
    public int GetCurLevelExp(int curLevel) => Levels?.getCurLevelExp(RelicTypeId, Math.Min(curLevel, MaxLevel)) ?? 0;

    /// <summary>All experience with which that level is reached.</summary>
    public int GetCurLevelTotalExp(int curLevel) =>
        Levels?.getExpList(RelicTypeId) is { Count: > 0 } levels && curLevel > 0 ? levels[Math.Min(curLevel, levels.Count) - 1] : 0;

    /// <summary>Whether the relic would rise by a level at least if it ate all of these.</summary>
    public bool IsCanUpgrade(IReadOnlyCollection<HeroRelicInfo> relicIdList) =>
        relicIdList.Count > 0 && IsCanSelectUpgradeRelic() && GetSelectTotalExp(relicIdList) >= UpgradeNeedExp(Level) - CurExp;

    /// <summary>The level to which these relics would lift it.</summary>
    public int GetCanUpgradedLevel(IReadOnlyCollection<HeroRelicInfo> relicIdList) =>
        relicIdList.Count == 0 ? Level : Levels?.LevelOf(RelicTypeId, (long)TotalExp + GetSelectTotalExp(relicIdList)) ?? 0;

    public static int GetSelectTotalExp(IEnumerable<HeroRelicInfo> relicIdList) => relicIdList.Sum(relic => relic.ProvideExp);

    /// <summary>As many of these relics, in their order, as are needed for so much experience.</summary>
    public static List<HeroRelicInfo> GetCurLevelGoToTargetLevelTotalExp(int currentLevelTotalExp, IEnumerable<HeroRelicInfo> relicIdList)
    {
        var missing = currentLevelTotalExp;
        return [.. relicIdList.TakeWhile(relic =>
        {
            var isNeeded = missing > 0;
            missing -= relic.ProvideExp;
            return isNeeded;
        })];
    }

    /// <summary>On its way up to that level it would gain a skill, or one of them would rise.</summary>
    public bool IsCanUpgradeSkill(int level) =>
        Enumerable.Range(Level + 1, Math.Max(0, Math.Min(level, MaxLevel) - Level)).Any(passed => Levels?.GetItemById(RelicTypeId, passed)?.ADD_SKILL_PR is not (null or 0));
}
