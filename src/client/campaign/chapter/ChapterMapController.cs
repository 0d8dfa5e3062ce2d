/*
 * Builds the land of one chapter with a numbered slot for each level, sets the widgets around it,
 * and turns taps into menus, levels or lifted mists. Init comes first, since it fills the slot
 * table that toFront walks to show which levels are open. While the camera is visible, OnFrame
 * moves it and the widgets. A tap is traced by hitSlot to a slot number, which OnHitSlot then acts
 * on. After toBack the land is gone until the next Init.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The map of a chapter: a walk of three screens through its land, with a stop for each level.</summary>
public sealed partial class ChapterMapController : SlotBuildController
{
    public const int MINLEVELSLOT = 1, CHAPTERSTARS_SLOT = 201, MAIL_SLOT = 205, ENERGYBOTTLE_SLOT = 206, MIN_MAPSLOT = 100100;
    private const string LEVELLAYER = "layer5", PREFIX_SLOT = "LEVELSLOT_", PREFIX_LEVEL_OBJ = "Level_", ANIMATION = "Animation", LOCK = "Lock", FLAG = "Flag";
    private const string Folder = "Campaign", Levels = "Campaign/Levels", Animations = "Campaign/Animation", UNLOCKEDMAP = "UNLOCKEDMAP_", Pointed = "firstCameraToMapTracking";
    private const float SceneSize = 4.65f;
    private const int None = -1;

    /// <summary>
    /// Init destroys what stands at these slots before initWidgets makes it anew, so a widget added
    /// there needs its slot here too, or the old one would stay beside the new.
    /// </summary>
    private static readonly int[] widgets = [CampaignSigns.RANK_SLOT, CHAPTERSTARS_SLOT, CampaignSigns.PVEBUFF_SLOT, MAIL_SLOT, ENERGYBOTTLE_SLOT];

    /// <summary>
    /// Keys run from 1 in the order in which the table gives the chapter's levels; values are level
    /// IDs. Init rebuilds it for each chapter.
    /// </summary>
    private readonly Dictionary<int, int> m_SlotId2LevelId = [];
    /// <summary>The mists that lie on the map: whether the stars suffice to lift them.</summary>
    private readonly Dictionary<int, bool> m_mapLockedOrFogRemovable = [];

    private int m_curChapterId, m_lastActiveLevel = None, m_2ndLastActiveLevel = None;
    private SceneObject? mapObj, levelLayerObj, energyBottleObj;
    private CampaignWidgets m_widgets = new();
    private bool alreadyShownUnlockInfo;
    private double m_lastUpdateTime;

    private static PveController Pve => PveController.Instance;
    private static ISettings Settings => Stage.Current.Services.Settings;
    private static GDS_PveMap? Maps => GameMain.GdsManager.GetGds<GDS_PveMap>();

    private int Stars => Pve.GetChapterData(m_curChapterId)?.curStar ?? 0;

    public int GetChapterId() => m_curChapterId;
    /// <summary>
    /// Sets only the number. The land, the slots and the widgets stay as they are until Init runs.
    /// </summary>
    public void SetChapterId(int id) => m_curChapterId = id;
    public void ClickTopHideBtn() => m_widgets.ClickHideButton();
    public static Vector3 TransScreenPointFrom640_960(Vector3 point) => CampaignWidgets.relocatePositionFromOriginalResolution(point);

    protected override void OnCreate()
    {
        curCamera = Object.Child("ChapterMapCamera")?.Get<Camera>();
        Arrive(GameMain.CHAPTERMAP_SCENE_LEVEL, SceneSize);
    }

    /// <summary>The land of the chapter that is entered, so that it is painted before the clouds open.</summary>
    protected override IEnumerable<Needed> FirstPictures() =>
        [.. base.FirstPictures(), .. TextureMgr.Instance.FindPicture(LandOf(GameMain.Instance.GetCurChapterId())) is { } land ? [new(land)] : Array.Empty<Needed>()];

    /// <summary>Builds the map of a chapter in place of the one before.</summary>
    public void Init(int chapterId)
    {
        // OnHitSlot opens a level only while this is true; otherwise a tap brings just the message
        // that the army is returning.
        Pve.IsTheFightOver = true;
        Pve.nextLevelID = 0;        // the map shows it open already
        (m_lastUpdateTime, m_curChapterId, m_lastActiveLevel, m_2ndLastActiveLevel) = (0, chapterId, None, None);
        m_SlotId2LevelId.Clear();
        foreach (var slot in widgets) Standing(slot)?.Destroy();
        mapObj?.Destroy();
        mapObj = InstantiateChapterMap(chapterId);
        levelLayerObj = mapObj?.Child(LEVELLAYER);
        if (levelLayerObj == null)
        {
            // Without the land or its level layer there is nothing to hang levels on, so the map
            // closes before widgets or slots are made.
            toBack();
            return;
        }
        initWidgets(Pve.GetChapterData(chapterId));
        var slotId = 0;
        foreach (var level in GameMain.GdsManager.GetGds<GDS_PveLevel>()?.OfChapter(chapterId) ?? [])
        {
            // The number rises before it is used: three levels get slots 1, 2 and 3, in keeping
            // with MINLEVELSLOT.
            m_SlotId2LevelId[++slotId] = level.ID;
            AddLevel(slotId, level.ID);
        }
        // The hundreds of the chapter's number are its mode: 101 gives 1, and 601 gives 6.
        Game.Event.Fire(this, new CampaignModeEventArgs(chapterId / 100));
    }

    private void initWidgets(PveChapterData? chapter)
    {
        // A fresh set drops the widgets of the chapter before, even when there is no camera to
        // place new ones by.
        m_widgets = new();
        if (curCamera == null) return;
        foreach (var (template, type, slot) in ((string, int, int)[])
        [
            ("RankInChapterMap", CampaignWidgets.TYPE_LEADERBOARD_IN_CHAPTER_VIEW, CampaignSigns.RANK_SLOT),
            ("button_icon_Mail", CampaignWidgets.TYPE_MAIL_IN_CHAPTER_VIEW, MAIL_SLOT),
            ("EnergyBottle", CampaignWidgets.TYPE_STAMINA_POTION_IN_CHAPTER_VIEW, ENERGYBOTTLE_SLOT),
            ("ChapterStars", CampaignWidgets.TYPE_STARS_IN_CHPATER_VIEW, CHAPTERSTARS_SLOT),
            ("PveBuff", CampaignWidgets.TYPE_PVE_BUFF, CampaignSigns.PVEBUFF_SLOT),
        ])
            if (CampaignSigns.Add(m_widgets, Object, curCamera, template, type, slot) is { } made && slot == ENERGYBOTTLE_SLOT) energyBottleObj = made;
        CampaignSigns.ShowPool(energyBottleObj);
        ShowStars(chapter);
    }

    /// <summary>
    /// A chapter without any result has no data yet. It then shows 0 stars, out of the total that
    /// the level table gives.
    /// </summary>
    private void ShowStars(PveChapterData? chapter) =>
        m_widgets.setWidgetData(CampaignWidgets.NUMBER_TYPE_STARS_IN_CHPATER_VIEW, chapter?.curStar ?? 0,
            chapter?.totalStar ?? GameMain.GdsManager.GetGds<GDS_PveLevel>()?.GetChapterTotalStars(m_curChapterId) ?? 0);

    public override void toFront()
    {
        MenuMgr.Instance.netBlock = false;
        base.toFront();
        alreadyShownUnlockInfo = false;
        // Emptied before the mists are laid again, because the stars may have grown since and an
        // old verdict would keep a mist shut.
        m_mapLockedOrFogRemovable.Clear();
        AddMapFogs();
        if (MenuMgr.Instance.getMenu("PveMainChromMenu") is PveMainChromMenu overlay)
        {
            overlay.setResortEnabled(true);
            overlay.ResetIsClicked(2);
        }
        // Runs over the levels on every return to the front, since a battle may have opened one
        // since Init.
        foreach (var (_, level) in m_SlotId2LevelId) FindLevelObj(level)?.Child(ANIMATION)?.Active = Pve.IsLevelUnlock(level);
        if (curCamera is { } camera) CreateAnimation("FogDisappear_2 dakai", Animations, camera.Object.Position, 40);
        var march = Pve.GetPveMarchInfo();
        // Only a march still on its way, to a level of this chapter, is drawn. With an end at 1000
        // and the time at 940 it has 60 seconds left.
        if (march.levelID > 0 && GameMain.unixtime < march.marchEndTime && CampaignRules.ChapterOf(march.levelID) == m_curChapterId)
            CreateMarchAnimation(march.levelID, march.marchEndTime - GameMain.unixtime);
        CampaignSigns.ShowPool(energyBottleObj);
    }

    public override void toBack()
    {
        // Tracking ends while the land still exists; the objects are destroyed and forgotten after
        // that.
        EndTracking();
        base.toBack();
        mapObj?.Destroy();
        mapObj = levelLayerObj = null;
    }

    protected override void OnFrame()
    {
        // While the camera is missing or hidden nothing moves, not even the base class's frame.
        if (curCamera is not { Object.Visible: true }) return;
        base.OnFrame();
        updateCameraToMapTracking();
        m_widgets.updatePositions();
        // Positions follow the camera in each frame, but the strength is written only when more
        // than 1 has passed on the clock. Init sets the last time to 0, so a new map need not wait
        // for the old interval.
        if (Stage.Current.Clock.Now - m_lastUpdateTime <= 1) return;
        m_lastUpdateTime = Stage.Current.Clock.Now;
        CampaignSigns.ShowStrength(m_widgets, CampaignWidgets.NUMBER_TYPE_STAMINA_POTION_IN_CHAPTER_VIEW);
    }

    /// <summary>A flag, and the stars on it, stand for their level; a mist answers at once.</summary>
    public override void hitSlot(Hit hit)
    {
        // Climbs to the level's own object: from a flag one step up, from a star on a flag two.
        // The parent of what is found bears the slot number as its name; a name that gives no
        // positive number ends the tap.
        var shown = hit.Object.Name == FLAG ? hit.Object.Parent : hit.Object.Parent?.Name == FLAG ? hit.Object.Parent.Parent : hit.Object;
        if (shown?.Parent is not { } holder || _Global.INT32(holder.Name) is not (> 0 and var slot)) return;
        if (slot >= MIN_MAPSLOT) OnHitSlot(slot);
        else Tap(shown, slot);
    }

    /// <summary>
    /// CampaignSigns has the first say and ends the call when it returns true. What is left goes by
    /// number: fixed widgets, then mists from MIN_MAPSLOT up, then levels. A number that the slot
    /// table lacks does nothing.
    /// </summary>
    public void OnHitSlot(int slotId)
    {
        if (CampaignSigns.Open(slotId)) return;
        switch (slotId)
        {
            case CHAPTERSTARS_SLOT: MenuMgr.Instance.PushMenu("PveRuleMenu", null, "trans_zoomComp"); break;
            case MAIL_SLOT: CampaignSigns.OpenReports(); break;
            case ENERGYBOTTLE_SLOT:
                CampaignSigns.ShowPool(energyBottleObj);
                CampaignSigns.OpenPotions();
                break;
            case >= MIN_MAPSLOT: PlayFogDisappearAnimation(slotId); break;
            default:
                if (!m_SlotId2LevelId.TryGetValue(slotId, out var level)) break;
                if (Pve.IsTheFightOver) Pve.OnClickLevel(level);
                else MenuMgr.Instance.PushMessage(Datas.getArString("Common.Returning"));
                break;
        }
    }

    /// <summary>
    /// The time is what remains of the way in seconds, not the moment of arrival; toFront subtracts
    /// the present time before it calls.
    /// </summary>
    public void CreateMarchAnimation(long levelId, long marchTime)
    {
        var level = FindLevelObj((int)levelId);
        PveMarchAnimation.Put(this, level, new(0, 0.13f, -10), marchTime);
        level?.Child("210/boss_be_attacking")?.Destroy();
    }

    public void SetMarchAnimationTime(long levelId, long marchTime) => PveMarchAnimation.Retime(FindLevelObj((int)levelId), marchTime);

    /// <summary>Forgets which mists the player has lifted in the first chapters.</summary>
    public static void ClearUnlockMapData()
    {
        // Covers six chapters of four maps, so 24 keys, from UNLOCKEDMAP_100100 to
        // UNLOCKEDMAP_105103. Settings of other chapters stay.
        for (var chapter = 100; chapter <= 105; chapter++)
            for (var map = 100; map <= 103; map++) Settings.Delete(UNLOCKEDMAP + Text(chapter * 1000 + map));
    }
}
