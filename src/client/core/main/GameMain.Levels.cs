using Highmarch.Engine;

namespace Highmarch.Client;

// The scenes of the game, each with a level of its own: one is in front, the others wait behind it or are unloaded.
public sealed partial class GameMain
{
    /// <summary>The scene file of each level.</summary>
    private static readonly string?[] Scenes =
        [
            null, null, "scenes/City", "scenes/Fields", "scenes/Map", "scenes/CampaignMap", "scenes/ChapterMap",
            "scenes/HeroExplore", "scenes/AllianceBoss", "scenes/AvaMap", "scenes/MistExpedition", "scenes/HeroDestinyFlame"];

    /// <summary>Seconds within which a scene must stand. It waits for its pictures for most of them.</summary>
    private const double MostWait = GestureController.Patience + 5;

    private readonly bool[] loadedLevel = new bool[Scenes.Length], loadingLevel = new bool[Scenes.Length];
    private readonly Dictionary<int, GestureController> mapControllerDic = [];
    internal int curScenceLevel;
    private int m_lastScenceLevel, m_curChapterId;
    /// <summary>Where the player asked to go last; 0 while a picture covers a longer way.</summary>
    private int awaitedLevel;
    private double waitsUntil;
    private float cityScaleFactor, fieldScaleFactor;

    public int curSceneLev() => curScenceLevel;
    public int getScenceLevel() => curScenceLevel;
    public int LastSceneLevel { get => m_lastScenceLevel; set => m_lastScenceLevel = value; }
    public bool IsComeFromLoading => comeFromLoading;
    public bool CheckCampaignLevel() => curScenceLevel is CAMPAIGNMAP_SCENE_LEVEL or CHAPTERMAP_SCENE_LEVEL;

    /// <summary>Whether nothing has called the player away from a scene: a menu that leads on as it closes must not take him back from where he goes.</summary>
    public bool IsBoundFor(int level) => awaitedLevel == level || awaitedLevel == 0 && !ForceTouchForbidden;     // else a long way begins

    /// <summary>The next of city, fields and world map; from anywhere else back to the city.</summary>
    public void nextLevel()
    {
        MenuMgr.Instance.forceFinishSceneMessage();
        var next = curScenceLevel + 1 < CAMPAIGNMAP_SCENE_LEVEL ? curScenceLevel + 1 : CITY_SCENCE_LEVEL;
        loadLevel(HasScene(next) ? next : CITY_SCENCE_LEVEL);
    }

    /// <summary>Brings a scene to the front, as soon as it is loaded.</summary>
    public void loadLevel(int level)
    {
        if (!HasScene(level)) return;
        awaitedLevel = level;
        if (level == curScenceLevel)
        {
            Stay();
            return;
        }
        ClosePages(level);
        if (!loadingLevel[level])
        {
            if (!loadedLevel[level]) BeginLoading(level);
            else if (Scene<SlotBuildController>(level) is { IsPainted: false } scene) Run(Return(level, scene));
            else setScenceLevel(level);
        }
        PlaySceneMusic(level);
        if (level == CAMPAIGNMAP_SCENE_LEVEL) getCampaignMapController()?.OnEnterScene();
    }

    internal bool IsOnItsWay(int level) => loadingLevel[level];

    /// <summary>Begins to load a scene. Its controller tells when it stands.</summary>
    private void BeginLoading(int level)
    {
        BeginToWait(level);
        Stage.Current.LoadSoon(Scenes[level]!);
    }

    private void BeginToWait(int level) => (loadingLevel[level], waitsUntil) = (true, Stage.Current.Clock.Now + MostWait);

    /// <summary>A scene that has not come by then has failed: the player is free again where he is, and may ask for it once more.</summary>
    private void GiveUpLate()
    {
        if (!loadingLevel[awaitedLevel] || Stage.Current.Clock.Now < waitsUntil) return;
        _GlobalLog.LogWarning($"The scene \"{Scenes[awaitedLevel]}\" has not come.");
        loadingLevel[awaitedLevel] = false;
        Stay();
    }

    /// <summary>What was ready for another scene goes.</summary>
    private void Stay()
    {
        awaitedLevel = curScenceLevel;
        LeaveOverlays(curScenceLevel);
        getCampaignMapController()?.EndWait();
        GetMistExpeditionMapController()?.EnableAllMapSlotClickEvent();
        if (NotDrawMenu) TurnBack();
    }

    /// <summary>
    /// Waits for the pictures of a scene that had made room for others, while the one in front goes on.
    /// Who asks for another one meanwhile, or to stay, gets that.
    /// </summary>
    private IEnumerator<Wait?> Return(int level, SlotBuildController scene)
    {
        BeginToWait(level);
        var clock = Stage.Current.Clock;
        for (var end = clock.Now + GestureController.Patience; scene is { Alive: true, IsPainted: false } && clock.Now < end;) yield return null;
        loadingLevel[level] = false;
        if (loadedLevel[level] && awaitedLevel == level) setScenceLevel(level);
    }

    /// <summary>A scene whose file is missing leaves the player where he is, free to go elsewhere.</summary>
    private static bool HasScene(int level)
    {
        if (Stage.Current.Objects.Has(Scenes[level]!)) return true;
        _GlobalLog.LogWarning($"There is no scene \"{Scenes[level]}\".");
        return false;
    }

    /// <summary>Brings a loaded scene to the front.</summary>
    private void setScenceLevel(int level)
    {
        m_lastScenceLevel = curScenceLevel;
        HideLoadingAnimations();
        CheckReportViewingType(level);
        checkUnloadScene(level);
        LeaveOverlays(level);
        BringToFront(level);
        curScenceLevel = level;
        Technology.Instance.ShowTechWizardMenu();
        ParticalEffectMgr.getInstance().onScenceChanged(level);
        addScenceMsg();
        MenuMgr.Instance.mainChrom?.SetView(level);
        setViewPort();
        if (level == FIELD_SCENCE_LEVEL) fteMgr?.checkNextFTE(601);
        else if (level == CITY_SCENCE_LEVEL) fteMgr?.checkNextFTE(901);
    }

    private void BringToFront(int level)
    {
        SetControllerToBack(level);
        if (level != ALLIANCE_BOSS_LEVEL) SetWeather(level is CITY_SCENCE_LEVEL or FIELD_SCENCE_LEVEL);
        switch (mapControllerDic.GetValueOrDefault(level))
        {
            case CampaignMapController campaign: campaign.SetLastSceneLevel(curScenceLevel); break;
            case MistExpeditionMapController expedition: expedition.SetLastSceneLevel(curScenceLevel); break;
            case HeroDestinyFlameController flame: flame.SetLastSceneLevel(curScenceLevel); break;
            case ChapterMapController chapter: chapter.Init(m_curChapterId); break;
        }
        TouchForbidden = false;         // a scene may have gone in the middle of a motion
        if (mapControllerDic.GetValueOrDefault(level) is { Alive: true } scene) scene.toFront();
        switch (level)
        {
            case CITY_SCENCE_LEVEL: CheckCityAnimations(); break;
            case CAMPAIGNMAP_SCENE_LEVEL: MenuMgr.Instance.sendNotification("pve_enter_campaignmap_scene", null); break;
            case CHAPTERMAP_SCENE_LEVEL: MenuMgr.Instance.sendNotification("pve_enter_chaptermap_scene", getChapterID()); break;
            case HERO_EXPLORE_LEVEL: MenuMgr.Instance.sendNotification("hero_explore_scene_loaded", null); break;
        }
    }

    private void SetWeather(bool on)
    {
        cloudMgr?.setEnable(on);
        birdMgr?.setEnable(on);
        if (!on) birdMgr?.setEagleEnable(false);
    }

    private static void CheckCityAnimations()
    {
        HealQueue.Instance.checkAnimationState();
        Barracks.Instance.checkSlotForAnimation();
        Research.Instance.checkAnimationState();
        Technology.Instance.checkAnimationState();
        MenuMgr.Instance.mainChrom?.setNeedResort(true);
    }

    /// <summary>Scenes that are far away make room for the one that is entered.</summary>
    private void checkUnloadScene(int level)
    {
        int[] near = [CITY_SCENCE_LEVEL, FIELD_SCENCE_LEVEL, WORLD_SCENCE_LEVEL, AVA_MINIMAP_LEVEL];
        switch (level)
        {
            case CITY_SCENCE_LEVEL or FIELD_SCENCE_LEVEL or WORLD_SCENCE_LEVEL or AVA_MINIMAP_LEVEL:
                if (m_lastScenceLevel == CAMPAIGNMAP_SCENE_LEVEL) unLoadScene(CAMPAIGNMAP_SCENE_LEVEL);
                break;
            case CAMPAIGNMAP_SCENE_LEVEL when m_lastScenceLevel is ALLIANCE_BOSS_LEVEL or CHAPTERMAP_SCENE_LEVEL:
                unLoadScene(m_lastScenceLevel);
                break;
            case CAMPAIGNMAP_SCENE_LEVEL or MISTEXPEDITION_LEVEL:
                TextureMgr.Instance.DestroyGearSpt();
                foreach (var one in near) unLoadScene(one);
                break;
            case CHAPTERMAP_SCENE_LEVEL or ALLIANCE_BOSS_LEVEL:
                unLoadScene(CAMPAIGNMAP_SCENE_LEVEL);
                break;
        }
    }

    private void unLoadScene(int level)
    {
        if (level is HERO_EXPLORE_LEVEL or HERO_DESTINY_FLAME || mapControllerDic.GetValueOrDefault(level) is not { Alive: true } scene) return;
        scene.Unload();
        loadedLevel[level] = false;
        scene.Object.Destroy();
        FreeRAM();
    }

    /// <summary>Tells young players where they are.</summary>
    private void addScenceMsg()
    {
        if (getPlayerLevel() > 4 || MenuMgr.Instance.mainChrom is not { } overlay) return;
        var (key, anchor) = curScenceLevel switch
        {
            CITY_SCENCE_LEVEL => ("ToastMsg.Scence_City", overlay.btnRes?.rect.Bottom ?? 0),
            FIELD_SCENCE_LEVEL => ("ToastMsg.Scence_Field", overlay.btnRes?.rect.Bottom ?? 0),
            WORLD_SCENCE_LEVEL or AVA_MINIMAP_LEVEL => ("ToastMsg.Scence_World", overlay.CoordingBarHeight),
            _ => ("", 0),
        };
        if (key == "" || Datas.getArString(key) is not { Length: > 0 } text) return;
        var end = new RectF(0, anchor * LogicHeight / _Global.ScreenHeight - 10, 640, 140);      // the overlay has a canvas of its own
        MenuMgr.Instance.PushScenceMessage(text, end with { Y = end.Y - 100 }, end);
    }
}
