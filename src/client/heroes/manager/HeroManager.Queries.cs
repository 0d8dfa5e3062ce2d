/*
 * Answers questions about the player's heroes from two stores: m_HeroList, keyed by hero id, and
 * m_HeroSlotLists, indexed by city and then by place, both from 0. Single lookups that miss give
 * null, or -1 for a city, and only GetElevateReqList treats an unknown hero as an error. The
 * collection list joins the stored heroes with ones that Stranger builds from the basic table,
 * using Beginnings for their skills and fates.
 */
using Highmarch.Client.Models;

namespace Highmarch.Client;

// Who is there, and where.
public sealed partial class HeroManager
{
    public HeroInfo? GetHeroInfo(long heroId) => m_HeroList.GetValueOrDefault(heroId);

    /// <summary>
    /// Walks the heroes one by one, because the dictionary is keyed by id and not by type; if two
    /// shared a type, the first one met would be returned.
    /// </summary>
    public HeroInfo? GetHeroInfoByType(int type)
    {
        foreach (var hero in m_HeroList.Values)
            if (hero.Type == type) return hero;
        return null;
    }

    public HeroSkill? GetHeroSkill(long heroId, int skillType) => GetHeroInfo(heroId)?.Skill.Find(skill => skill.Type == skillType);
    public HeroSkill? GetHeroFate(long heroId, int fateType) => GetHeroInfo(heroId)?.Fate.Find(fate => fate.Type == fateType);

    /// <summary>The places of the city with that number, from 0.</summary>
    public List<HeroSlot>? GetHeroSlotList(int cityIndex) => m_HeroSlotLists.ElementAtOrDefault(cityIndex);
    public HeroSlot? GetHeroSlot(int cityIndex, int slotIndex) => GetHeroSlotList(cityIndex)?.ElementAtOrDefault(slotIndex);

    /// <summary>The number of the city where he lives, -1 when he lives in none.</summary>
    public int GetHeroCityIndex(long heroId) =>
        GetHeroInfo(heroId) is { Status: HeroStatus.Assigned or HeroStatus.Marching or HeroStatus.Sleeping } hero
            ? m_HeroSlotLists.FindIndex(slots => slots.Exists(slot => slot.AssignedHero == hero)) : -1;

    /// <summary>Who can move into a city.</summary>
    public List<HeroInfo> GetUnassignedHeroList() => [.. m_HeroList.Values.Where(hero => hero.Status is HeroStatus.Unlocked or HeroStatus.Unassigned)];

    /// <summary>All heroes of the game, those of the player first; the others are as they would begin.</summary>
    public List<HeroInfo> GetCollectedHeroList() =>
    [
        .. (GameMain.GdsManager.GetGds<GDS_HeroBasic>()?.All ?? []).Select(row => GetHeroInfoByType(row.ID) ?? Stranger(row))
            .OrderBy(hero => hero.Status == HeroStatus.Locked).ThenBy(hero => hero.Type),
    ];

    /// <summary>Heroes of that city who can lead a march. Who sleeps is among them.</summary>
    public List<HeroInfo> GetMarchHeroList(int cityIndex) =>
    [
        .. (GetHeroSlotList(cityIndex) ?? []).Select(slot => slot.AssignedHero).OfType<HeroInfo>().Where(CanMarch),
    ];

    /// <summary>
    /// The status pattern ends before the &amp;&amp;, so a leading skill or fate is demanded of
    /// assigned and sleeping heroes alike. A marching hero fails on his status.
    /// </summary>
    public static bool CanMarch(HeroInfo hero) => hero.Status is HeroStatus.Assigned or HeroStatus.Sleeping && (hero.Skill.Exists(Leads) || hero.Fate.Exists(Leads));

    /// <inheritdoc cref="HeroInfo.GetElevateReqList"/>
    public List<HeroElevateReqItem>? GetElevateReqList(long heroId)
    {
        if (GetHeroInfo(heroId) is { } hero) return hero.GetElevateReqList();
        // This also drops the manager, so null goes with a reload; a known hero who is not at an
        // elevation level gives an empty list instead.
        Oops("GetElevateReqList: Can not found hero by id '{0}'.", heroId);
        return null;
    }

    private static bool Leads(HeroSkill skill) => skill is { Actived: true, EffectId: Constant.Hero.HeroMarchSkillType };

    private static HeroInfo Stranger(DataTable.HeroBasic row)
    {
        // Id 0 marks no stored hero: the object is not put into m_HeroList, so only the caller
        // holds it.
        var hero = new HeroInfo(0, 0) { Type = row.ID };
        hero.Skill.AddRange(Beginnings(row.SKILL, known => (HeroSkillConditionType.Level, known.SKILL_RENOWN)));
        hero.Fate.AddRange(Beginnings(row.FATE,
            known => known.FATE_HERO_IDS > 0 ? (HeroSkillConditionType.Hero, known.FATE_HERO_IDS) : (HeroSkillConditionType.Gear, known.FATE_EQUIP_IDS)));
        hero.ListSkins([]);
        return hero;
    }

    /// <summary>
    /// Turns a cell such as "101_0_102" into skills 101 and 102 at level 1; the condition function
    /// picks what the row demands, since skills and fates read different columns.
    /// </summary>
    private static List<HeroSkill> Beginnings(string skills, Func<DataTable.HeroSkillFate, (HeroSkillConditionType, int)> condition)
    {
        var all = new List<HeroSkill>();
        foreach (var entry in Cells.Entries(skills, '_'))
        {
            if (!int.TryParse(entry, out var id) || id < 1) continue;
            var skill = new HeroSkill(id, 1);
            // An id without a row is still listed, only without effect and condition.
            if (GameMain.GdsManager.GetGds<GDS_HeroSkillFate>()?.GetItemById(id) is { } row)
            {
                skill.EffectId = row.EFFECT;
                (skill.ConditionType, skill.ConditionParam) = condition(row);
            }
            all.Add(skill);
        }
        return all;
    }
}
