/*
 * Builds the chapters along the road for the chosen mode, and the dungeon's entrance. A mode event
 * clears both ranges of slots and runs InitChapters, which copies the prefab for the chapters of
 * that type, dresses each as locked or open, puts it on the marker of its slot and keeps it in
 * m_chapterGOCache under the chapter's ID. Star counts, bobbing and the march warning then work
 * from that cache, and reach the picture by the child name that ArtOf gives. The entrance stays
 * out of the cache and is handled by its slot alone.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The chapters along the road, and the way down to the dragon.
public sealed partial class CampaignMapController
{
    private const string Warning = "ChapterAttackWarning";
    private static readonly Vector2 artSize = new(1.9f, 1.9f), artBody = new(1.35f, 1.05f);

    private static string ArtOf(int chapter) => "Chapter_" + Text(chapter);

    private void OnCampaignModeChanged(object? sender, GameEventArgs e)
    {
        if (!Alive || e is not CampaignModeEventArgs mode) return;
        // Both ranges go, whichever mode was shown, because normal and elite chapters stand on the
        // same points of the road.
        for (var slot = MIN_CHAPTER_SLOT; slot <= MAX_CHAPTER_SLOT; slot++) Standing(slot)?.Destroy();
        for (var slot = MIN_CHAPTER_SLOT_ELIT; slot <= MAX_CHAPTER_SLOT_ELIT; slot++) Standing(slot)?.Destroy();
        InitChapters(mode.Type);
        CheckUnlockChapter();
        UpdateAllChapterStarNumber();
        CheckWarnings();
    }

    private void InitChapters(int type)
    {
        // Cleared first, so that no entry leads to a chapter of the mode shown before.
        m_chapterGOCache.Clear();
        foreach (var chapter in Chapters?.OfType(type) ?? [])
            if (chapter.SLOT_ID < MIN_BOSS_SLOT && Object.Child(PREFIX_SLOT + Text(chapter.SLOT_ID)) is { } marker && InstantiateChapter(chapter) is { } made)
            {
                // Only a chapter that was really made gets here. One without a marker or a picture
                // has no entry, and those who read the cache pass over it.
                PutOn(made, marker, chapter.SLOT_ID);
                m_chapterGOCache[chapter.ID] = made;
            }
    }

    /// <summary>
    /// The marker gives only the place. The copy hangs on the map itself and takes the slot number
    /// as its name, such as "61".
    /// </summary>
    private void PutOn(SceneObject made, SceneObject marker, int slot)
    {
        made.Attach(Object, Keep.Local);
        (made.LocalPosition, made.Name) = (marker.LocalPosition, Text(slot));
    }

    /// <summary>
    /// Gives null when there is no prefab, or when the picture is missing and NoSprite has
    /// destroyed the half-made copy. A locked chapter gets no child named by ArtOf, so
    /// CheckWarnings finds nothing to change on it.
    /// </summary>
    private SceneObject? InstantiateChapter(DataTable.PveChapter chapter)
    {
        if (prefChapter?.Copy(Object) is not { } made) return null;
        made.Active = true;
        if (!Pve.IsChapterUnlock(chapter.ID))
        {
            if (Make("Chapter_Locked", Folder, made, "LockedChapter") is not { } locked) return NoSprite(made, chapter.ID);
            Land(locked.Child("land"), chapter.ID);
            return made;
        }
        if (AddArt(made, chapter.ID) == null) return NoSprite(made, chapter.ID);
        if (made.Child("star") is { } star)
        {
            SceneSprites.Make("star", Folder, star, "star");
            star.LocalPosition = star.LocalPosition with { Y = 0.1f };
        }
        AddStars(made);
        // Elite slots start at 61, so slot 61 reads "Chapter 1" and slot 72 reads "Chapter 12", as
        // on the normal road.
        if (Make("PveLevelInfo", Folder, made, "Nameobj", new(-0.5f, 0.1f, -0.1f))?.Child("nameInfo")?.Get<Caption>() is { } name)
            name.Text = "Chapter " + Text(chapter.SLOT_ID < 60 ? chapter.SLOT_ID : chapter.SLOT_ID - 60);
        return made;
    }

    private static SceneObject? NoSprite(SceneObject made, int chapter)
    {
        made.Destroy();
        _GlobalLog.Log("this chapter has no sprite, chapterId : " + Text(chapter));
        return null;
    }

    private static SceneObject? Make(string name, string kind, SceneObject parent, string called, Vector3 at = default) => SceneSprites.Make(name, kind, parent, called, at);

    private static SceneObject? AddArt(SceneObject holder, int chapter)
    {
        // The child's name matters: the star, warning and unlock steps find this picture again
        // through ArtOf.
        if (Make("chapter_" + Text(chapter), Folder, holder, ArtOf(chapter)) is not { } art) return null;
        art.Get<Sprite>()?.Size = artSize;
        art.Add<Collider>().Size = artBody;
        art.Add<Chapter>();
        // Hidden until CheckWarnings finds a march heading for this chapter.
        Make(Warning, Folder, art, Warning)?.Active = false;
        return art;
    }

    /// <summary>What lies behind a lock shows only its outline.</summary>
    private static void Land(SceneObject? at, int chapter)
    {
        if (at?.Get<Sprite>() is { } shown) (shown.Picture, shown.Size) = (TextureMgr.Instance.FindPicture("chapter_" + Text(chapter)), artSize * 0.85f);
    }

    private static void AddStars(SceneObject holder) => Make("starNumberObj", Folder, holder, "starNumberObj", new(-0.2f, 0.1f, 0.5f));

    private static void SetStars(SceneObject holder, int current, int total)
    {
        if (holder.Child("starNumberObj/starNumber")?.Get<Caption>() is { } text) text.Text = $"{Text(current)}/{Text(total)}";
    }

    /// <summary>The last open chapter bobs while it has levels that were not won yet.</summary>
    private void UpdateAllChapterStarNumber()
    {
        (int Id, Chapter Art)? last = null;
        foreach (var chapter in Chapters?.OfType(Pve.PveType) ?? [])
        {
            // The cache holds locked chapters too, and may hold destroyed ones.
            if (m_chapterGOCache.GetValueOrDefault(chapter.ID) is not { Alive: true } made || !Pve.IsChapterUnlock(chapter.ID)) continue;
            SetStars(made, Pve.GetChapterData(chapter.ID)?.curStar ?? 0, GameMain.GdsManager.GetGds<GDS_PveLevel>()?.GetChapterTotalStars(chapter.ID) ?? 0);
            if (made.Child(ArtOf(chapter.ID))?.Get<Chapter>() is not { } art) continue;
            // Each picture is stopped here, which also sets a bobbing one back in its place. Only
            // the last one in the table's order can start again after the loop.
            art.setCanMove(false);
            last = (chapter.ID, art);
        }
        if (last is { } next && !Pve.IsChapterCompleted(next.Id)) next.Art.setCanMove(true);
    }

    /// <summary>Swords cross over the chapter that a march is heading for.</summary>
    private void CheckWarnings()
    {
        var march = Pve.GetPveMarchInfo();
        // 0 stands for no target: without a march, or once its end time is reached, the swords are
        // hidden.
        var target = march.levelID != NothingRunning && march.marchEndTime > GameMain.unixtime ? CampaignRules.ChapterOf(march.levelID) : 0;
        foreach (var (chapter, made) in m_chapterGOCache)
            if (made.Alive && made.Child(ArtOf(chapter))?.Child(Warning) is { } sign) sign.Active = chapter == target;
    }

    private void AddAllianceBoss()
    {
        // Taken away before the checks, so a repeated call leaves no second entrance, and a call
        // without an event leaves none.
        Standing(ALLIANCE_BOSS_SLOT)?.Destroy();
        if (AllianceBossController.Instance.eventEndTime == 0 || Chapters?.GetChapterItemFromSlotId(ALLIANCE_BOSS_SLOT) is not { } chapter) return;
        // The marker is looked up before the copy is made, so no copy is left over without a
        // place.
        if (Object.Child(PREFIX_SLOT + Text(ALLIANCE_BOSS_SLOT)) is not { } marker || prefAllianceBoss?.Copy(Object) is not { } made) return;
        made.Active = true;
        if (Make("AllianceBoss", Folder, made, "AllianceBoss", new(0, 1, 0)) == null) NoSprite(made, chapter.ID);
        else PutOn(made, marker, ALLIANCE_BOSS_SLOT);
        made.Get<AllianceBossSlot>()?.Tell();       // it may be drawn before its first frame
    }

    /// <summary>The event has begun or ended.</summary>
    public void UpdateAllianceBossSlot(bool show)
    {
        if (show) AddAllianceBoss();
        else Standing(ALLIANCE_BOSS_SLOT)?.Destroy();
    }
}
