using Highmarch.Engine;

namespace Highmarch.Client;

// The player's cities: which one shows, and what its scenes hear of taps and constructions.
public sealed partial class GameMain
{
    private const int Castle0 = 0, RoziriFrom = 21;

    /// <summary>The city that the player has chosen last.</summary>
    private int chosenCity;

    /// <summary>
    /// Leads from the menu in front into a city of the player. It stays until all is painted that he will see: every second city lies in another season.
    /// Who has closed it meanwhile stays where he is, and who has chosen another city gets that.
    /// </summary>
    public void EnterCity(int cityId)
    {
        chosenCity = cityId;
        Run(EnterPainted(cityId));
    }

    private IEnumerator<Wait?> EnterPainted(int cityId)
    {
        var (clock, menus) = (Stage.Current.Clock, MenuMgr.Instance);
        if (menus.Top() is not { } from) yield break;
        // What has come over the menu, as the gift of a new day does, is read first.
        for (var end = clock.Now + GestureController.Patience; IsWanted() && (menus.Top() != from || !IsPainted(cityId) && clock.Now < end);) yield return null;
        if (!IsWanted()) yield break;
        menus.PopMenu("");
        changeCity(cityId);
        menus.mainChrom?.priv_initLayout();
        menus.mainChrom?.Update();      // while the list goes, its head is seen above the new city already

        bool IsWanted() => chosenCity == cityId && menus.Holds(from);
    }

    /// <summary>Whether all is painted that the scene in front shows of a city; otherwise it is asked for.</summary>
    internal bool IsPainted(int cityId) => Scene<SlotBuildController>(curScenceLevel)?.IsPaintedFor(cityId) != false;

    /// <summary>Shows another city of the player, in whatever scene is in front.</summary>
    public void changeCity(int cityId)
    {
        if (cityId == curCityId || Cities().FirstOrDefault(city => city.AsCity.Id == cityId) is not { } record) return;
        Datas.Instance.saveCityId(cityId);
        Show(record);
        GiveTurns(Moment.City);
        MenuMgr.Instance.InitInGameMenuAfterChangeCity();
        MenuMgr.Instance.sendNotification("ChangeCity", null);
        var marks = BuildingDecMgr.getInstance();
        marks.resetDecoForGear();
        getCityController()?.init();
        getFieldController()?.init();
        getMapController()?.moveCityTo(mapInitCenterX, mapInitCenterY);
        Stage.Current.RenewStill();     // the page on which he chose it still stands before the old one
        marks.checkForGearSys();
        marks.checkForHospitalHaveWounded();
        HealQueue.Instance.checkAnimationState();
        Quests.Instance.updateQuestData();
        Technology.Instance.checkAnimationState();
        CitySkinDataManager.Instance.RefreshCitySkinData();
        CitySkinUpdateImmediately(CitySkinDataManager.Instance.GetCurrentUseCitySkinData().skinid);
    }

    public void CitySkinUpdateImmediately(string? skinId)
    {
        if (skinId == null || CitySkinDataManager.Instance.GetCitySkinDataByID(skinId) is not { } skin) return;
        getCityController()?.ReplacePlayerCitySkin(skin.isdefault, skinId);
        getFieldController()?.ReplacePlayerCitySkin();
        getMapController()?.ReplacePlayerCitySkinImmediately(skin.isdefault, skinId);
    }

    /// <summary>Called after each refresh of the player's state.</summary>
    public void CitySkinUpdate()
    {
        getCityController()?.ReplacePlayerCitySkin();
        getFieldController()?.ReplacePlayerCitySkin();
        getMapController()?.ReplacePlayerCitySkin();
    }

    /// <summary>"Open" or "Close" for all buildings of a type.</summary>
    public void setBuildingAnimationOfCity(int buildingType, string animationType) => getCityController()?.setAnimationWithTypeId(buildingType, animationType);

    /// <summary>A slot of the scene in front was tapped.</summary>
    public void onHitSlot(int slotId)
    {
        switch (curScenceLevel)
        {
            case CITY_SCENCE_LEVEL when slotId >= FirstFieldSlot: break;
            case FIELD_SCENCE_LEVEL when slotId < FirstFieldSlot: break;
            case FIELD_SCENCE_LEVEL when slotId == FieldsController.CASTLE_SLOT_ID: loadLevel(CITY_SCENCE_LEVEL); break;
            case CAMPAIGNMAP_SCENE_LEVEL: getCampaignMapController()?.OnHitSlot(slotId); break;
            case CHAPTERMAP_SCENE_LEVEL: getChapterMapController()?.OnHitSlot(slotId); break;
            case MISTEXPEDITION_LEVEL: GetMistExpeditionMapController()?.OnHitSlot(slotId); break;
            case HERO_DESTINY_FLAME: break;
            default: OpenBuilding(slotId); break;
        }
    }

    private void OpenBuilding(int slotId)
    {
        if (seed.At("buildings", "city" + curCityId, "pos" + slotId) is { HasChildren: true } record)
            Building.Instance.openStandardBuilding(record.AsSlot.Type, slotId);
        else Building.Instance.openCreatBuilding(slotId);
    }

    /// <summary>A construction has joined its queue.</summary>
    public void onBuildingStart(int slotId, int buildingType, int newLevel, QueueItem? queueItem = null)
    {
        if (!initOver) return;
        SlotScene(slotId)?.addBuildingAnimation(slotId, buildingType);
        if (queueItem != null) MenuMgr.Instance.OnStartBuild(queueItem);
    }

    public void buildingTechnology(int slotId, int buildingType, int level) => getCityController()?.addPrestigeAniWithBuilding(slotId, buildingType, level);

    /// <summary>A construction or a removal (new level 0) has ended.</summary>
    public void onBuildingFinish(int slotId, int buildingType, int newLevel, int lastLevel)
    {
        seedUpdateAfterQueue(true);
        UpdateSeed.Instance.followCheckQuestForBuiding(2);
        if (slotId < FirstFieldSlot && buildingType == Castle0) getFieldController()?.onCastleLevelChanged(newLevel);
        if (SlotScene(slotId) is not { } scene) return;
        if (newLevel == 0) scene.removeBuilding(slotId);
        else if (newLevel > lastLevel && GdsManager.GetGds<GDS_Building>()?.isPrestigeLevel(buildingType, lastLevel) == true)
            scene.addPrestigeAniWithBuilding(slotId, buildingType, newLevel);
        else if (newLevel > lastLevel) scene.addFinishedBuilding(slotId, buildingType, newLevel);
        else scene.addBuilding(slotId, buildingType, newLevel);
        if (buildingType == Castle0 && lastLevel == RoziriFrom && newLevel > lastLevel && !Stage.Current.Services.Settings.Has(getUserId() + "roziriGuid")) IntroduceRoziri();
    }

    private void IntroduceRoziri()
    {
        MenuMgr.Instance.PopMenu("");
        MenuMgr.Instance.PushMenu("RoziriIntroDialog", 0, "trans_pop");
        GetRoziriIntroEmail();
    }
}
