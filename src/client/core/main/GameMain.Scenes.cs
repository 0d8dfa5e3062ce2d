/*
 * Keeps one controller for each scene level in mapControllerDic and answers questions about scenes
 * through it. The typed getters go through Scene, which gives null for a level that is absent,
 * unloaded or held by another type, so callers have to allow for null. Keep enters a freshly
 * loaded scene and does its first work. The place where a map opens, mapInitCenterX and
 * mapInitCenterY, is shared with the code that chooses the city, and goes back to the current city
 * once used.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The scenes' controllers, and what is asked of them from elsewhere.
public sealed partial class GameMain
{
    /// <summary>From here on a slot lies in the fields.</summary>
    private const int FirstFieldSlot = 100;
    private const int CenterOfWarMap = 40, TipSeconds = 3;

    public CityController? getCityController() => Scene<CityController>(CITY_SCENCE_LEVEL);
    public FieldsController? getFieldController() => Scene<FieldsController>(FIELD_SCENCE_LEVEL);
    public MapController? getMapController() => Scene<MapController>(WORLD_SCENCE_LEVEL);
    public CampaignMapController? getCampaignMapController() => Scene<CampaignMapController>(CAMPAIGNMAP_SCENE_LEVEL);
    public ChapterMapController? getChapterMapController() => Scene<ChapterMapController>(CHAPTERMAP_SCENE_LEVEL);
    public HeroExploreController? getHeroExploreController() => Scene<HeroExploreController>(HERO_EXPLORE_LEVEL);
    public AllianceBoss? getAllianceBossController() => Scene<AllianceBoss>(ALLIANCE_BOSS_LEVEL);
    public MapController? getMapController2() => Scene<MapController>(AVA_MINIMAP_LEVEL);
    public MistExpeditionMapController? GetMistExpeditionMapController() => Scene<MistExpeditionMapController>(MISTEXPEDITION_LEVEL);
    public HeroDestinyFlameController? GetHeroDestinyFlameController() => Scene<HeroDestinyFlameController>(HERO_DESTINY_FLAME);

    public void setCityController(CityController scene) => AddMapCtrToDic(CITY_SCENCE_LEVEL, scene);
    public void setFieldController(FieldsController scene) => AddMapCtrToDic(FIELD_SCENCE_LEVEL, scene);
    public void setMapController(MapController scene) => AddMapCtrToDic(WORLD_SCENCE_LEVEL, scene);
    /// <summary>
    /// A second controller for the same level replaces the first.
    /// </summary>
    public void AddMapCtrToDic(int level, GestureController controller) => mapControllerDic[level] = controller;

    /// <summary>An unloaded scene counts as absent.</summary>
    private T? Scene<T>(int level) where T : GestureController => mapControllerDic.GetValueOrDefault(level) is T { Alive: true } scene ? scene : null;

    /// <summary>Keeps the controller of a scene that has just been loaded.</summary>
    private void Keep(int level, GestureController controller)
    {
        // Entered before the switch, since ShowPlace and getCampaignMapController look the
        // controller up in the dictionary.
        AddMapCtrToDic(level, controller);
        switch (level)
        {
            case CITY_SCENCE_LEVEL: HeroManager.Instance.Check(true); break;
            case WORLD_SCENCE_LEVEL:
                // The place has to be used before MapBeginsAtHome overwrites it; the other way
                // round the map would open at the current city whatever had been asked for.
                ShowPlace(mapInitCenterX, mapInitCenterY);
                MapBeginsAtHome();      // the place was meant for this time
                break;
            case AVA_MINIMAP_LEVEL:
                ShowPlace(CenterOfWarMap, CenterOfWarMap);
                MapBeginsAtHome();      // a tile of the field has led here
                break;
            case CAMPAIGNMAP_SCENE_LEVEL: getCampaignMapController()?.OnEnterScene(); break;
        }

        void ShowPlace(int x, int y)
        {
            // Does nothing when the level's controller is not a live MapController.
            if (Scene<MapController>(level) is not { } map) return;
            map.search(x, y);
            map.setTipBar(Stage.Current.Find("InfoTipsBar"), TipSeconds);
        }
    }

    /// <summary>
    /// Home follows curCityId, so this has to run again after another city is chosen.
    /// </summary>
    private void MapBeginsAtHome() => (mapInitCenterX, mapInitCenterY) = Home;
    private (int X, int Y) Home => GetCityInfo(curCityId).AsCity is var city ? (city.X, city.Y) : default;

    public void SetControllerToBack(int kept)
    {
        // Entries of unloaded scenes can still be in the dictionary, hence the test of Alive
        // before each call.
        foreach (var (level, scene) in mapControllerDic)
            if (level != kept && scene.Alive) scene.toBack();
    }

    /// <summary>
    /// Asking for the base type GestureController makes this work for whichever kind of scene the
    /// level holds.
    /// </summary>
    public Camera? GetSceneCameraBySceneLevel(int level) => Scene<GestureController>(level)?.getCurCamera();
    public Camera? CurrentCamera => GetSceneCameraBySceneLevel(curScenceLevel);

    /// <summary>0 city, 1 fields, 2 world map.</summary>
    public SceneObject? getMapViewControllerTransform(int index) => index is >= 0 and <= 2 ? Scene<GestureController>(CITY_SCENCE_LEVEL + index)?.Object : null;

    /// <summary>The chapter to show on the map of chapters.</summary>
    public int GetCurChapterId() => m_curChapterId;
    public void SetCurChapterId(int chapterId) => m_curChapterId = chapterId;
    /// <summary>
    /// Gives -1 while the map of chapters is not loaded; GetCurChapterId reads the stored field
    /// instead.
    /// </summary>
    public int getChapterID() => getChapterMapController()?.GetChapterId() ?? -1;
    public void SetCityCameraPos(float x, float y) => getCityController()?.SetCityCameraPos(new(x, y));
    /// <summary>
    /// Only city slots have a building position here: slot 99 asks the city, slot 100 gives the
    /// zero vector. getSlotScreenPos serves both kinds.
    /// </summary>
    public Vector2 getBuildingPos(int slotId) => slotId < FirstFieldSlot ? getCityController()?.getBuildingPos(slotId) ?? default : default;
    public Vector2 getSlotScreenPos(int slotId) => SlotScene(slotId)?.getSlotScreenPos(slotId) ?? default;
    /// <summary>
    /// saveData refreshes this from the live scene, so between saves it can lag behind what the
    /// player sees.
    /// </summary>
    public float getCityScaleFactor() => cityScaleFactor;
    public float getFieldScaleFactor() => fieldScaleFactor;

    private SlotBuildController? SlotScene(int slotId) => slotId < FirstFieldSlot ? getCityController() : getFieldController();
}
