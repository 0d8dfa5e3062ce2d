using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// What the map plays: a lock breaks, a monster steps out or goes on, clouds close over the way into a chapter. Events of the clips lead from step to step.
public sealed partial class CampaignMapController
{
    private const float CloudHeight = 40;

    private int m_UnlockChapterId, m_levelIDOfNextBoss, m_nextLevelIDOfNextBoss, scourceBossSlotId = -1;
    private bool m_createBossFromScratch, m_createNewBossToReplaceOnMenuPopUp;
    /// <summary>What the player has to wait for: the word about a closed chapter, or the way into an open one.</summary>
    private SceneObject? awaited;

    /// <summary>Whether something plays that the player has to wait for.</summary>
    public bool isTransitingToChapterMap() => awaited is { Alive: true };

    /// <summary>He has waited in vain, or goes elsewhere.</summary>
    internal void EndWait()
    {
        if (!isTransitingToChapterMap()) return;
        awaited!.Destroy();
        MenuMgr.Instance.netBlock = false;
    }

    public void CheckUnlockChapter()
    {
        if (Pve.nextChapterID == 0) return;
        UnlockChapter_Step1(Pve.nextChapterID);
        Pve.nextChapterID = 0;
        SoundMgr.Instance.PlayEffect("wyx_pve_unlock", TextureType.AUDIO_PVE);
    }

    public void UnlockChapter_Step1(int chapterId)
    {
        m_UnlockChapterId = chapterId;
        if (Standing(Chapters?.GetChapterSlotId(chapterId) ?? 0) is not { } slot) return;
        // A map that was built after the victory shows the chapter open already: it breaks its lock once more.
        if (slot.Child("LockedChapter") is { } locked) locked.Destroy();
        else if (slot.Child(ArtOf(chapterId)) is { } art) art.Destroy();
        CreateAnimation("UnlockChapter", Animations, slot, new(0, 1, 0), Quaternion.Identity);
    }

    public void UnlockChapter_Step2()
    {
        if (Standing(Chapters?.GetChapterSlotId(m_UnlockChapterId) ?? 0) is not { } slot || AddArt(slot, m_UnlockChapterId) == null) return;
        if (slot.Child("starNumberObj") == null) AddStars(slot);
        m_chapterGOCache[m_UnlockChapterId] = slot;
        UpdateAllChapterStarNumber();
        CheckWarnings();
    }

    public void CheckUnlockBoss()
    {
        if (Pve.nextBossInfo != null) UnlockBoss_Step1_FromScratch();
    }

    private void UnlockBoss_Step1_FromScratch()
    {
        m_createBossFromScratch = true;
        var boss = Pve.nextBossInfo!;
        boss.slotID = SlotFor(boss.curLevelID);
        Smoke(boss.slotID);
    }

    private void Smoke(int slot)
    {
        if (Object.Child(PREFIX_SLOT + Text(slot)) is { } marker) CreateAnimation("UnlockBoss", Animations, marker, new(0, 1, 0), Quaternion.Identity);
    }

    /// <summary>The beaten one goes at once; the next one comes when the player has closed what tells of the battle.</summary>
    public void UnlockBoss_Step1_Replace(int curLevelId, int nextLevelId)
    {
        (m_levelIDOfNextBoss, m_nextLevelIDOfNextBoss) = (curLevelId, nextLevelId);
        (m_createBossFromScratch, m_createNewBossToReplaceOnMenuPopUp) = (false, true);
        Standing(GetSlotIdFromBossId(curLevelId))?.Destroy();
    }

    public void onPveResultMenuPopUp()
    {
        if (!m_createNewBossToReplaceOnMenuPopUp) return;
        m_createNewBossToReplaceOnMenuPopUp = false;
        var slot = GetSlotIdFromBossId(m_levelIDOfNextBoss);
        if (Replaced?.type == Constant.PveType.SOURCEBOSS)
        {
            DeleteBossSlot(slot);
            slot = scourceBossSlotId = GetValidSlotIdForBoss(m_levelIDOfNextBoss);
        }
        Smoke(slot);
    }

    private HidenBossInfo? Replaced => Pve.GetHidenBossItemData(CampaignRules.ChapterOf(m_levelIDOfNextBoss));

    public void UnlockBoss_Step2()
    {
        if (m_createBossFromScratch)
        {
            if (Pve.nextBossInfo is not { } next) return;
            AddBoss(next.slotID, next.chapterID, next.chapterIcon, next.endTime, next.curHP, next.totalHP, next.type);
            Pve.nextBossInfo = null;
            return;
        }
        if (Replaced is not { } boss) return;
        var slot = boss.type == Constant.PveType.SOURCEBOSS ? scourceBossSlotId : GetSlotIdFromBossId(m_levelIDOfNextBoss);
        AddBoss(slot, boss.chapterID, boss.chapterIcon, boss.endTime, boss.curHP, boss.totalHP, boss.type);
        m_dicBossSlotToBossId[KeyOf(slot)] = m_nextLevelIDOfNextBoss;
    }

    private void handleChapterStartup(int chapterId, int slot)
    {
        if (isTransitingToChapterMap()) return;
        if (!Pve.IsChapterUnlock(chapterId)) SayLocked();
        else
        {
            TakePoolOf(chapterId);
            GameMain.Instance.SetCurChapterId(chapterId);
            CreateIntoChapterMapAnimation(slot);
            SoundMgr.Instance.PlayEffect("wyx_pve_chapter", TextureType.AUDIO_PVE);
        }
    }

    /// <summary>A word in the middle of the screen. Until it has gone, nothing can be tapped.</summary>
    private void SayLocked()
    {
        if (curCamera is not { } camera || CreateAnimation("black_dizi", Animations, Object, default, Quaternion.Identity) is not { } tip) return;
        var at = camera.ToWorld(CampaignWidgets.relocatePositionFromOriginalResolution(new(315, 500, 20)));
        (tip.Name, tip.Position) = ("Tips", at);
        if ((tip.Child("board/text") ?? tip.Child("text"))?.Get<Caption>() is { } text) text.Text = Datas.getArString("Campaign.ChapterLocked_Text");
        awaited = tip;
    }

    private void CreateIntoChapterMapAnimation(int slot)
    {
        if (Standing(slot) is { } chapter) awaited = CreateAnimation("IntoChapterMap", Animations, chapter, new(0, 1, 0), Quaternion.Identity);
    }

    /// <summary>Clouds close over the scene; their event leads into the chapter.</summary>
    public void CreateScreenWhiteAnimation()
    {
        if (curCamera is not { } camera) return;
        MenuMgr.Instance.netBlock = true;
        awaited = CreateAnimation("FogDisappear_2 guanbi", Animations, Object, camera.Object.Position with { Y = CloudHeight }, Quaternion.Identity);
    }

    public void CreateEnergyRecoverAnimation()
    {
        if (energyBottleObj is { Alive: true } bottle) CreateAnimation("EnergyRecover", Animations, bottle, new(0, 2, 0), Quaternion.Identity);
    }
}
