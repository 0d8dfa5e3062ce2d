/*
 * Plays on the chapter's map what a battle has changed, as PveController reports it:
 * LevelFlagAnimation for stars just won, nextLevelID for a level to open. Opening takes three
 * steps that hand on the slot number: the clip starts, then the lock goes and the level answers
 * taps, then a flag is planted. Where no level waits, the camera goes to a mist that can be
 * lifted.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// After a battle: a flag falls with its stars, then the next lock breaks. Events of the clips lead from step to step.
public sealed partial class ChapterMapController
{
    public void CheckLevelStarChanged()
    {
        if (!Pve.LevelFlagAnimation || FindLevelObj(Pve.GetFlagAnimationLevelData().levelID) is not { } level) return;
        level.Child(FLAG)?.Destroy();
        SoundMgr.Instance.PlayEffect("wyx_pve_banner", TextureType.AUDIO_PVE);
        CreateLevelStarChangedAnimation(level, Pve.GetFlagAnimationLevelData().highestStar);
        UpdateAllMapFogInfo();
        ShowStars(Pve.GetChapterData(m_curChapterId));
    }

    /// <summary>Lets a level's new stars drop in. The picture answers taps as the level's flag, and the next one replaces it.</summary>
    private void CreateLevelStarChangedAnimation(SceneObject parentObj, int stars) =>
        CreateAnimation("FlagDown" + Text(stars), Animations, parentObj, new(0, 0.6f, LevelHeight), Angles.Rotation(new(270, 0, 0)))?.Name = FLAG;

    public void CheckUnlockLevel()
    {
        if (Pve.nextLevelID != 0)
        {
            UnlockLevel_Step1(Pve.nextLevelID);
            Pve.nextLevelID = 0;
            return;
        }
        // With no liftable mist the default pair has key 0, which the next line turns away.
        var opens = m_mapLockedOrFogRemovable.FirstOrDefault(fog => fog.Value).Key;
        if (opens > 0) startCameraToMapTracking(opens, false);
    }

    public void UnlockLevel_Step1(int nextLevelId) => CreateUnlockLevelAnimation(GetSlotIdFromLevelId(nextLevelId));

    private void CreateUnlockLevelAnimation(int levelSlotId)
    {
        if (FindLevelObj(m_SlotId2LevelId.GetValueOrDefault(levelSlotId)) is not { } level) return;
        SoundMgr.Instance.PlayEffect("wyx_pve_unlock", TextureType.AUDIO_PVE);
        CreateAnimation("UnlockLevel", Animations, level, new(0, 0, LevelHeight - 1), Quaternion.Identity);
    }

    public void UnlockLevel_Step2(int levelSlotId)
    {
        if (m_SlotId2LevelId.GetValueOrDefault(levelSlotId) is not (> 0 and var levelId) || FindLevelObj(levelId) is not { } level) return;
        Touchable(level);
        level.Child(LOCK)?.Destroy();
        level.Child(ANIMATION)?.Active = true;
        var map = levelId / 1000;
        // Level 100101002 lies on map 100101. A mist there that the stars cannot lift yet stops
        // the camera; a map without an entry lets it go on.
        if (m_mapLockedOrFogRemovable.TryGetValue(map, out var opens) && !opens) return;
        startCameraToMapTracking(FirstToOpen(map), false);
    }

    public void UnlockLevel_Step3(int levelSlotId)
    {
        // A flag that stands already is kept, so a repeated call adds no second one.
        if (FindLevelObj(m_SlotId2LevelId.GetValueOrDefault(levelSlotId)) is { } level && level.Child(FLAG) == null) AddCurrentFlag(level);
    }
}
