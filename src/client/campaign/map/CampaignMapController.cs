/*
 * Runs the campaign map as a scene: it builds the map, keeps it current and passes taps on.
 * OnCreate lays a marker for each slot, then fires the mode event that has the chapters built on
 * those markers, and adds entrance, monsters and signs. toFront renews what may have changed
 * meanwhile, such as monsters, a running march and the page in view. OnFrame keeps the signs in
 * place and refreshes strength and warnings about once a second, while OnHitSlot turns a slot
 * number into a level, chapter or menu. The mode handler is given back by toBack or else by
 * OnDestroy.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The map of all chapters, two pages wide. It lives for one visit.</summary>
public sealed partial class CampaignMapController : SlotBuildController
{
    /// <summary>
    /// The slot number tells what stands there, and OnHitSlot chooses by it. Elite slots lie 60
    /// above the normal ones: 3 and 63 share a point on the road.
    /// </summary>
    public const int MIN_CHAPTER_SLOT = 1, MAX_CHAPTER_SLOT = 12, MIN_CHAPTER_SLOT_ELIT = 61, MAX_CHAPTER_SLOT_ELIT = 72, MIN_BOSS_SLOT = 101, MAX_BOSS_SLOT = 110;
    public const int TOTALSTAR_SLOT = 201, ENERGYBOTTLE_SLOT = 202, MAIL_SLOT = 204, ALLIANCE_BOSS_SLOT = 401;
    private const string PREFIX_SLOT = "PosSlot_", Folder = "Campaign", Animations = "Campaign/Animation";
    private const float Above = 1, SceneSize = 4.1f;
    /// <summary>
    /// The levelID of a march when none is under way.
    /// </summary>
    private const int NothingRunning = -1;

    /// <summary>What chapters, bosses and the dungeon's entrance hang on.</summary>
    public SceneObject? prefChapter, prefBoss, prefAllianceBoss;
    /// <summary>Lies in the middle between the map's two pages.</summary>
    public SceneObject? mapTransform;
    /// <summary>
    /// While this is false, the end of a drag neither chooses a page nor sends the camera to one.
    /// </summary>
    public bool isMoveCameraOpen = true;

    /// <summary>
    /// By chapter ID, locked chapters included. Destroying a chapter does not remove its entry, so
    /// check Alive before use.
    /// </summary>
    private readonly Dictionary<int, SceneObject> m_chapterGOCache = [];
    private readonly CampaignWidgets m_widgets = new();
    /// <summary>
    /// Stays null when the map has no camera or the sign could not be made; the recovery animation
    /// is then left out.
    /// </summary>
    private SceneObject? energyBottleObj;
    private int lastSceneLevel;
    private double m_lastUpdateTime;
    /// <summary>
    /// True once toBack has unregistered the mode handler, so that OnDestroy does not do it again.
    /// </summary>
    private bool leaving;

    private static PveController Pve => PveController.Instance;
    private static GDS_PveChapter? Chapters => GameMain.GdsManager.GetGds<GDS_PveChapter>();

    public void SetLastSceneLevel(int level) => lastSceneLevel = level;

    /// <summary>Where the player came from: city, fields or world map.</summary>
    public int GetBackToSceneLevel() =>
        lastSceneLevel is GameMain.CITY_SCENCE_LEVEL or GameMain.FIELD_SCENCE_LEVEL or GameMain.WORLD_SCENCE_LEVEL ? lastSceneLevel : GameMain.CITY_SCENCE_LEVEL;

    /// <summary>Its signs stand where the camera shows the window's edges.</summary>
    internal void PlaceSigns() => m_widgets.updatePositions();

    public void ClickTopHideBtn() => m_widgets.ClickHideButton();

    /// <summary>Tells of bosses whom the stars have unlocked since the last visit.</summary>
    public void OnEnterScene() => m_widgets.setWidgetData(CampaignWidgets.NUMBER_TYPE_BOSSES, Math.Max(0, Pve.GetNewHidenBossCount()), 0);

    protected override void OnCreate()
    {
        curCamera = Object.Child("CampaignMapCamera")?.Get<Camera>();
        // The plan's Y becomes the depth Z, and these markers lie at height 1. They must exist
        // before the mode event is fired, as InitChapters leaves out a chapter without a marker.
        foreach (var (slot, at) in Places) SceneSprites.New(PREFIX_SLOT + Text(slot), Object).LocalPosition = new(at.X, Above, at.Y);
        CampaignMeterialColorMgr.getInstance().TakeLand(Object.Child("land")?.Get<Sprite>());
        // Registered before the event is fired, because this handler is what builds the chapters.
        Game.Event.RegisterHandler((int)EventId.CampaignMode, OnCampaignModeChanged);
        Game.Event.FireNow(this, new CampaignModeEventArgs(Pve.PveType));        // not in the next frame: what stands there comes with the land
        AddAllianceBoss();
        InitAllBoss();
        initWidgets();
        Arrive(GameMain.CAMPAIGNMAP_SCENE_LEVEL, SceneSize);
    }

    /// <summary>
    /// With a single &amp;, HeadBeside.IsPainted is read even while the base is not ready, and
    /// reading it is what asks for its pictures. With &amp;&amp; they would be asked for later.
    /// </summary>
    protected override bool Painted(IReadOnlyCollection<Needed> pictures) => base.Painted(pictures) & HeadBeside.IsPainted;

    /// <summary>
    /// The chapters' points serve twice, for normal and elite slots, since one mode is shown at a
    /// time. The order in the plan sets the number: the first monster gets slot 101, the second
    /// 102.
    /// </summary>
    private static IEnumerable<(int Slot, Vector2 At)> Places =>
    [
        .. RoadPlan.Chapters.Select((at, i) => (MIN_CHAPTER_SLOT + i, at)), .. RoadPlan.Chapters.Select((at, i) => (MIN_CHAPTER_SLOT_ELIT + i, at)),
        .. RoadPlan.Monsters.Select((at, i) => (MIN_BOSS_SLOT + i, at)), (ALLIANCE_BOSS_SLOT, RoadPlan.Cave),
    ];

    private void initWidgets()
    {
        if (curCamera == null) return;
        foreach (var (template, type, slot) in ((string, int, int)[])
        [
            ("Rank", CampaignWidgets.TYPE_LEADERBOARD, CampaignSigns.RANK_SLOT),
            ("button_icon_Mail", CampaignWidgets.TYPE_MAIL, MAIL_SLOT),
            ("TotalStars", CampaignWidgets.TYPE_HIDDEN_BOSS, TOTALSTAR_SLOT),
            ("EnergyBottle", CampaignWidgets.TYPE_STAMINA_POTION, ENERGYBOTTLE_SLOT), ("PveBuff", CampaignWidgets.TYPE_PVE_BUFF, CampaignSigns.PVEBUFF_SLOT),
        ])
            if (CampaignSigns.Add(m_widgets, Object, curCamera, template, type, slot) is { } made && slot == ENERGYBOTTLE_SLOT) energyBottleObj = made;
        CampaignSigns.ShowStrength(m_widgets, CampaignWidgets.NUMBER_TYPE_STAMINA_POTION);
    }

    public override void toFront()
    {
        base.toFront();
        leaving = false;
        Stage.Current.Find("LoadingCampaign")?.Destroy();
        // Monsters are set up before the march, whose animation hangs on the one it is heading
        // for.
        InitAllBoss();
        CheckUnlockBoss();
        var march = Pve.GetPveMarchInfo();
        // The animation takes the time that is left, not the end: an end at 1000 with the clock at
        // 940 gives 60. Marches to normal chapters get none here.
        if (march.marchEndTime > GameMain.unixtime && !CampaignRules.IsNormal(CampaignRules.ChapterOf(march.levelID)))
            CreateMarchAnimation(march.levelID, march.marchEndTime - GameMain.unixtime);
        if (!GameMain.Instance.IsPveBossOpened()) DestroyAllBoss();
        onUpdateCameraPosEnd();
        // The pool in use decides the page: with the second one the camera starts on the second
        // page, otherwise it stays where it is.
        if (Pve.GetPveTotalIsNew() && curCamera != null) curCamera.Object.LocalPosition = curCamera.Object.LocalPosition with { X = cameraNewPos };
        MenuMgr.Instance.getMenuAndCall("PveMainChromMenu", menu => (menu as PveMainChromMenu)?.ResetIsClicked(1));
    }

    public override void toBack()
    {
        base.toBack();
        // Stands before the check of leaving, so that a wait is ended on a repeated call too.
        EndWait();
        if (leaving) return;
        leaving = true;
        Game.Event.UnregisterHandler((int)EventId.CampaignMode, OnCampaignModeChanged);
    }

    public override void Unload() => EndWait();

    protected override void OnDestroy()
    {
        if (!leaving) Game.Event.UnregisterHandler((int)EventId.CampaignMode, OnCampaignModeChanged);
    }

    protected override void OnFrame()
    {
        if (curCamera is not { Object.Visible: true }) return;
        base.OnFrame();
        m_widgets.updatePositions();
        // What follows runs about once a second; the signs above are placed in each frame, as the
        // camera may move.
        if (Stage.Current.Clock.Now - m_lastUpdateTime <= 1) return;
        m_lastUpdateTime = Stage.Current.Clock.Now;
        // Only with the main menu in front. Under another menu the pool stays the one that
        // TakePoolOf chose for what was opened, even if that lies on the other page.
        if (MenuMgr.Instance.GetCurMenuName() == nameof(PveMainChromMenu)) TakePoolOfPage();
        CampaignSigns.ShowStrength(m_widgets, CampaignWidgets.NUMBER_TYPE_STAMINA_POTION);
        CheckWarnings();
    }

    public void OnHitSlot(int slotId)
    {
        if (CampaignSigns.Open(slotId)) return;
        switch (slotId)
        {
            // Must come before the next case, which would open the monster's level although the
            // last fight is not over.
            case >= MIN_BOSS_SLOT and <= MAX_BOSS_SLOT when !Pve.IsTheFightOver: MenuMgr.Instance.PushMessage(Datas.getArString("Common.Returning")); break;
            case >= MIN_BOSS_SLOT and <= MAX_BOSS_SLOT:
                // The pool is switched first, so that the level opens with the strength it is paid
                // from.
                TakePoolOf(CampaignRules.ChapterOf(GetBossIdFromSlotId(slotId)));
                PveController.OpenLevel(GetBossIdFromSlotId(slotId));
                break;
            case ALLIANCE_BOSS_SLOT when Alliance.Instance.MyAllianceId() > 0:
                TakePoolOf(Chapters?.GetChapterIdFromSlotId(slotId) ?? 0);
                AllianceBossController.Instance.ReqAllianceBossInfo();
                break;
            // Reached only by a player without an alliance, as the case above takes the others.
            case ALLIANCE_BOSS_SLOT: MenuMgr.Instance.mainChrom?.openAlliance(new(IsFromDungeon: true)); break;
            case MAIL_SLOT: CampaignSigns.OpenReports(); break;
            case TOTALSTAR_SLOT:
                Pve.SetNewHidenBossCount();
                m_widgets.setWidgetData(CampaignWidgets.NUMBER_TYPE_BOSSES, 0, 0);
                MenuMgr.Instance.PushMenu("HidenBossMenu", null, "trans_zoomComp");
                break;
            case ENERGYBOTTLE_SLOT: CampaignSigns.OpenPotions(); break;
            // A slot not named above counts as a chapter; handleChapterStartup checks whether it
            // is open.
            default: handleChapterStartup(Chapters?.GetChapterIdFromSlotId(slotId) ?? 0, slotId); break;
        }
    }

    /// <summary>
    /// Creating and retiming both look up their target here. A march to the dungeon ignores the
    /// level, and the result is null when nothing stands on the slot.
    /// </summary>
    private SceneObject? MarchTarget(long levelId) => Standing(Pve.IsAllianceBossMarch ? ALLIANCE_BOSS_SLOT : GetSlotIdFromBossId((int)levelId));

    public void CreateMarchAnimation(long levelId, long marchTime) => PveMarchAnimation.Put(this, MarchTarget(levelId), new(0, 2, 0), marchTime);
    public void SetMarchAnimationTime(long levelId, long marchTime) => PveMarchAnimation.Retime(MarchTarget(levelId), marchTime);
}
