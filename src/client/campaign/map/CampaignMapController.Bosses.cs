/*
 * Deals the map's boss slots out to monsters and builds their objects. InitAllBoss walks
 * PveController's list, drops another level of the same chapter, finds or reserves a slot, and has
 * AddBoss build the marker there. Slot entries and objects are kept apart: removing entries
 * destroys no object, and destroying objects here frees no slot. What the slot methods call a boss
 * id is a level id, whereas CampaignBoss is given the chapter's id.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Monsters step out on any free slot of theirs.
public sealed partial class CampaignMapController
{
    private const string BOSSSLOT = "BossSlot";

    /// <summary>A level's boss by his slot: it is there as long as the slot is his.</summary>
    private readonly Dictionary<string, int> m_dicBossSlotToBossId = [];

    private static string KeyOf(int slot) => BOSSSLOT + Text(slot);
    private static IEnumerable<int> BossSlots => Enumerable.Range(MIN_BOSS_SLOT, MAX_BOSS_SLOT - MIN_BOSS_SLOT + 1);

    public bool IsBoss(int slot) => slot is >= MIN_BOSS_SLOT and <= MAX_BOSS_SLOT;
    public int GetBossIdFromSlotId(int slot) => m_dicBossSlotToBossId.GetValueOrDefault(KeyOf(slot), -1);
    public bool IsBossExisted(int levelId) => m_dicBossSlotToBossId.ContainsValue(levelId);
    public int GetSlotIdFromBossId(int levelId) => BossSlots.FirstOrDefault(slot => GetBossIdFromSlotId(slot) == levelId);
    public void DeleteBossSlot(int slot) => m_dicBossSlotToBossId.Remove(KeyOf(slot));
    public void ClearBossData() => m_dicBossSlotToBossId.Clear();

    public void DeleteOldBossWithSameChapterId(int levelId)
    {
        foreach (var slot in BossSlots)
            if (GetBossIdFromSlotId(slot) is var other && other != levelId && CampaignRules.ChapterOf(other) == CampaignRules.ChapterOf(levelId)) DeleteBossSlot(slot);
    }

    public void InitAllBoss()
    {
        var all = Pve.GetHidenBossList();
        // More taken slots than known monsters means that some entries are out of date; all are
        // dropped, and those who remain draw new slots.
        if (all.Count < m_dicBossSlotToBossId.Count) ClearBossData();
        if (all.Count == 0 || !GameMain.Instance.IsPveBossOpened()) return;
        foreach (var boss in all.Values)
        {
            // A source's monster wakes at his end time, so with 500 health left he is kept after
            // it, while any other kind is passed over.
            if (boss.endTime <= GameMain.unixtime && !(boss.type == Constant.PveType.SOURCEBOSS && boss.curHP >= 1)) continue;
            if (boss.curHP < 1 || boss == Pve.nextBossInfo) continue;        // one who steps out now does so with a cloud of smoke
            // Comes before SlotFor, so that the chapter's former slot can be drawn again.
            DeleteOldBossWithSameChapterId(boss.curLevelID);
            AddBoss(SlotFor(boss.curLevelID), boss.chapterID, boss.chapterIcon, boss.endTime, boss.curHP, boss.totalHP, boss.type);
        }
    }

    private int SlotFor(int levelId) => IsBossExisted(levelId) ? GetSlotIdFromBossId(levelId) : GetValidSlotIdForBoss(levelId);

    /// <summary>Takes a free slot, upwards from a random one and then downwards; 0 when all are taken.</summary>
    public int GetValidSlotIdForBoss(int levelId)
    {
        var start = _Global.GetRandNumber(MIN_BOSS_SLOT, MAX_BOSS_SLOT);
        // With slots 1 to 5 and a start of 3 the order would be 3, 4, 5, 2, 1. TryAdd fails on a
        // taken slot and reserves a free one in the same step.
        foreach (var slot in BossSlots.Where(slot => slot >= start).Concat(BossSlots.Where(slot => slot < start).Reverse()))
            if (m_dicBossSlotToBossId.TryAdd(KeyOf(slot), levelId)) return slot;
        return 0;
    }

    public void AddBoss(int slot, int chapterId, string icon, long endTime, long leftHP, long totalHP, int type)
    {
        if (Object.Child(PREFIX_SLOT + Text(slot)) is not { } marker) return;
        Standing(slot)?.Destroy();
        if (prefBoss?.Copy(Object) is not { } made) return;
        made.Active = true;
        PutOn(made, marker, slot);
        // CampaignBoss.Init looks for this name and for the bar below it, so both must be made
        // before the call at the end.
        if (Make(icon, "Campaign/BossIcon", made, "ChapterBoss_" + Text(chapterId)) is { } art)
        {
            if (art.Get<Collider>() == null) art.Add<Collider>().Size = new(0.9f, 0.9f);
            if (type == Constant.PveType.SOURCEBOSS && art.Get<PveSourceBossIconAnimCrl>() == null) art.Add<PveSourceBossIconAnimCrl>();
            Make("BossProgressBar", Folder, art, "BossProgressBar", new(0, 0.1f, -0.55f));
        }
        made.Get<CampaignBoss>()?.Init(chapterId, slot, endTime, leftHP, totalHP, type);
    }

    /// <summary>What a fight has left of him; nothing takes him off the map.</summary>
    public void SetBossCurHP(int bossLevelId, int bossChapterId, long curHp, long totalHp)
    {
        if (GetSlotIdFromBossId(bossLevelId) is not (> 0 and var slot) || Standing(slot) is not { } made) return;
        if (curHp > 0) made.Get<CampaignBoss>()?.SetLeft(curHp, totalHp);
        else made.Destroy();
    }

    /// <summary>
    /// The slot entries stay, so InitAllBoss can put a monster back where he stood.
    /// </summary>
    public void DestroyAllBoss()
    {
        foreach (var slot in BossSlots) Standing(slot)?.Destroy();
    }
}
