/*
 * Lays fog over the maps of a chapter that are still closed, tells what each needs, and plays its
 * removal. Fogs are children of mapObj named by map ID, and m_mapLockedOrFogRemovable keeps
 * whether the stars suffice. The land with its "MapSlot" objects must exist first, and the levels
 * too, since AddMapFogs aims the camera by the last active ones.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Mist lies over maps that the player has not opened yet.
public sealed partial class ChapterMapController
{
    private SceneObject? Fog(int mapId) => mapObj?.Child(Text(mapId));

    private void AddMapFogs()
    {
        var (k, stars) = (0, Stars);
        // The first map gets no fog. Another goes without when the stars suffice and its lifting
        // is saved: 12 stars where 10 are needed, but no saved setting, still lays a fog, one that
        // can be lifted.
        foreach (var map in Maps?.OfChapter(m_curChapterId) ?? [])
            if (++k > 1 && !(stars >= map.UNLOCK_STAR && Settings.Has(UNLOCKEDMAP + Text(map.ID)))) AddMapFog(k, map.ID, stars, map.UNLOCK_STAR);
        if (m_lastActiveLevel == None) return;
        // Level 12034 lies in map 12. If a fog that cannot be lifted yet covers that map, the
        // unlocked level before it decides.
        var target = m_lastActiveLevel / 1000;
        if (m_mapLockedOrFogRemovable.TryGetValue(target, out var opens) && !opens && m_2ndLastActiveLevel != None) target = m_2ndLastActiveLevel / 1000;
        startCameraToMapTracking(FirstToOpen(target), true);
    }

    private void AddMapFog(int k, int mapId, int cur, int need)
    {
        if (mapObj?.Child("MapSlot" + Text(k)) is not { } slot || Put("FogDisappear", Animations, mapObj, Text(mapId), slot.LocalPosition with { Z = FogHeight }) is not { } fog)
            return;
        fog.LocalScale = new(0.95f, 1, 1.15f);
        UpdateMapFogInfo(mapId, cur, need);
    }

    private void UpdateAllMapFogInfo()
    {
        // Reset first, or a flag left from the last round would hide the star count on all fogs.
        alreadyShownUnlockInfo = false;
        m_mapLockedOrFogRemovable.Clear();
        foreach (var map in Maps?.OfChapter(m_curChapterId) ?? []) UpdateMapFogInfo(map.ID, Stars, map.UNLOCK_STAR);
    }

    /// <summary>The nearest locked mist tells how many stars it wants; one that can be lifted says so.</summary>
    private void UpdateMapFogInfo(int mapId, int cur, int need)
    {
        if (Fog(mapId) is not { } fog) return;
        var opens = cur >= need;
        m_mapLockedOrFogRemovable[mapId] = opens;
        fog.Child("CollectTip")?.Active = !opens && !alreadyShownUnlockInfo;
        fog.Child("UnlockTip")?.Active = opens;
        fog.Child("pointing_up_root")?.Active = false;
        if (!opens)
        {
            alreadyShownUnlockInfo = true;
            Write("CollectTip/Tip_Head", $"{Text(cur)}/{Text(need)}");
            Write("CollectTip/Tip_Tail", Datas.getArString("Campaign.Maplock_Text1"));
            return;
        }
        Write("UnlockTip/Tip", Datas.getArString("Campaign.MapUnlock_Text1"));
        // The pointer is shown once: the setting is saved as it appears, and the next update hides
        // it.
        if (Settings.Get(Pointed, 0) != 0) return;
        Settings.Set(Pointed, 1);
        fog.Child("pointing_up_root")?.Active = true;

        void Write(string path, string text)
        {
            if (fog.Child(path)?.Get<Caption>() is { } caption) caption.Text = text;
        }
    }

    private void PlayFogDisappearAnimation(int mapId)
    {
        if (Fog(mapId) is not { } fog) return;
        if (fog.Child("UnlockTip") is { Visible: true } tip)
        {
            tip.SetActiveBelow(false);
            tip.Active = false;
            if (fog.Get<ClipPlayer>() is { } dissolves)
            {
                dissolves.Enabled = true;
                // Saved as the fog starts to dissolve; AddMapFogs reads it to leave the map clear
                // next time.
                Settings.Set(UNLOCKEDMAP + Text(mapId), 1);
                SoundMgr.Instance.PlayEffect("wyx_pve_unlockfog", TextureType.AUDIO_PVE);
            }
        }
        fog.Child("pointing_up_root")?.Active = false;
    }
}
