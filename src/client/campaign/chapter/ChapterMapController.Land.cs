/*
 * Builds the land of a chapter and sets its levels on it. InstantiateChapterMap makes the empty
 * places: a numbered slot for each stop and a "MapSlot" for each map, where fog can be laid.
 * AddLevel then fills a slot with the level, its lock or flag, and its name plate. Objects are
 * found again by name, so the names given here and the Find methods must change together.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The land with its stops: y leads up the screen here, and what lies nearer to the viewer has a smaller z.
public sealed partial class ChapterMapController
{
    /// <summary>
    /// The smaller z of the fog puts it in front of the levels.
    /// </summary>
    private const float LevelHeight = -8, FogHeight = -11;

    private static string LandOf(int chapter) => "chapter_land_" + Text(CampaignRules.IsElite(chapter) ? CampaignRules.NormalTwin(chapter) : chapter);

    private SceneObject? InstantiateChapterMap(int chapterId)
    {
        // If the picture or the template is missing, null is returned. The picture is sought
        // first, so no copy is made without one.
        if (TextureMgr.Instance.FindPicture(LandOf(chapterId)) is not { } land || TextureMgr.Instance.loadAnimationSprite("ChapterMap", Folder)?.Copy(Object) is not { } made)
            return null;
        made.Name = "ChapterMap" + Text(chapterId);
        (made.LocalPosition, made.LocalAngles) = (default, new(90, 0, 0));
        var ground = made.Child("layer1")?.Get<Sprite>();
        ground?.Picture = land;
        CampaignMeterialColorMgr.getInstance().TakeLand(ground);
        if (_Global.IsLowEndProduct()) made.Child("layer1/shuibowen")?.Destroy();
        var layer = made.Child(LEVELLAYER) ?? SceneSprites.New(LEVELLAYER, made);
        for (var i = 0; i < RoadPlan.Stops.Count; i++)
        {
            var slot = SceneSprites.New(PREFIX_SLOT + Text(i + 1), layer);
            slot.LocalPosition = new(RoadPlan.Stops[i], 0);
            SceneSprites.New("Level", slot);
        }
        // Each map's place is the middle of its page: 0.5 pages along for the first, 1.5 for the
        // second.
        for (var map = 0; map < RoadPlan.Maps; map++) SceneSprites.New("MapSlot" + Text(map + 1), made).LocalPosition = new((map + 0.5f) * RoadPlan.Page, -SceneSize, 0);
        return made;
    }

    private static SceneObject? Put(string template, string kind, SceneObject parent, string called, Vector3 at) => SceneSprites.Make(template, kind, parent, called, at);

    private void AddLevel(int slotId, int levelId)
    {
        if (levelLayerObj?.Child(PREFIX_SLOT + Text(slotId))?.Child("Level") is not { } slot) return;
        // FindSlot looks for this new name. It also keeps a slot from being filled twice, since
        // "Level" is not found the second time.
        slot.Name = Text(slotId);
        if (InstantiateLevel(slot, slotId, levelId) is not { } level || Put("PveLevelInfo", Folder, level, "Nameobj", new(-0.27f, 0.39f, LevelHeight)) is not { } plate) return;
        // Slots above 60 count from 1 again: slot 59 is written 59, slot 61 is written 1.
        if (plate.Child("nameInfo")?.Get<Caption>() is { } name) name.Text = Datas.getArString("Common.Level") + " " + Text(slotId < 60 ? slotId : slotId - 60);
        plate.LocalAngles = new(-90, 0, 0);
    }

    private SceneObject? InstantiateLevel(SceneObject slot, int slotId, int levelId)
    {
        if (Put(_Global.IsLowEndProduct() ? "LevelStill" : "Level", Levels, slot, PREFIX_LEVEL_OBJ + Text(levelId), default) is not { } level) return null;
        Dress(level, slotId, levelId);
        // A locked level gets no collider here and is not remembered among the last active levels,
        // which the camera follows.
        if (!Pve.IsLevelUnlock(levelId))
        {
            Put("LevelLock", Levels, level, LOCK, new(0, 0, LevelHeight));
            level.Child(ANIMATION)?.Active = false;
            return level;
        }
        Touchable(level);
        var stars = Pve.GetLevelStarNumber(levelId);
        // Without stars the level is marked as the current one; with 2 stars its flag carries
        // LevelStar_2.
        if (stars < 1) AddCurrentFlag(level);
        else if (Put("LevelFlag", Levels, level, FLAG, new(0, 0.8f, LevelHeight)) is { } flag)
            Put("LevelStar_" + Text(stars), Levels, flag, "star" + Text(stars), new(0, 0.05f, -0.1f));
        (m_2ndLastActiveLevel, m_lastActiveLevel) = (m_lastActiveLevel, levelId);
        return level;
    }

    /// <summary>The camps grow along the way; at its end stands what the chapter is named for.</summary>
    private void Dress(SceneObject level, int slotId, int levelId)
    {
        if (level.Get<Sprite>() is not { } shown) return;
        var last = levelId == Pve.GetLastLevelID(m_curChapterId);
        // Slots 1 to 4 take level_1, slots 5 to 8 level_2; the chapter's last level takes the
        // chapter's own picture. Where none is found, the present one stays.
        shown.Picture = TextureMgr.Instance.FindPicture(last ? "chapter_" + Text(m_curChapterId) : "level_" + Text(1 + (slotId - 1) / 4)) ?? shown.Picture;
        if (last) shown.Size *= 1.5f;
    }

    private static void Touchable(SceneObject level)
    {
        if (level.Get<Collider>() == null) level.Add<Collider>().Size = new(1.15f, 0.95f);
    }

    private static void AddCurrentFlag(SceneObject level) => Put("FlagDownCurrent", Levels, level, FLAG, new(0, 0.6f, LevelHeight));

    private SceneObject? FindLevelObj(int levelId) => GetSlotIdFromLevelId(levelId) is > 0 and var slot ? FindSlot(slot)?.Child(PREFIX_LEVEL_OBJ + Text(levelId)) : null;
    private SceneObject? FindSlot(int slotId) => levelLayerObj?.Child(PREFIX_SLOT + Text(slotId))?.Child(Text(slotId));
    /// <summary>
    /// An unknown level gives key 0, which FindLevelObj takes as none; slots must therefore count
    /// from 1.
    /// </summary>
    private int GetSlotIdFromLevelId(int levelId) => m_SlotId2LevelId.FirstOrDefault(level => level.Value == levelId).Key;
}
