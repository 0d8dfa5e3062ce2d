namespace Highmarch.Client;

// The ways that ask first whether the player may go there.
public sealed partial class MainChrom
{
    public void OpenBarrack() => OpenBuilding(Constant.Building.BARRACKS, "MainChrome.trainWarning", () => MenuAccessor.OpenBarrackWithTab(1));

    public void OpenAcademy() => OpenBuilding(Constant.Building.ACADEMY, "MainChrome.researchWarning", () => MenuAccessor.SwitchTabIndexInAcademyBuilding(1));

    private static void OpenBuilding(int type, string none, Action then)
    {
        var slot = Building.Instance.getPositionForType(type);
        if (slot == -1) Building.Instance.AskFor(type, none);
        else
        {
            Building.Instance.openStandardBuilding(type, slot);
            then();
        }
    }

    /// <summary>The castle's page of conquered land.</summary>
    public void OpenTileManager() => Open("NewCastleMenu", new BuildingPage(Building.Instance.buildingInfo(0, 0), 2));

    /// <summary>An embassy in any city is the door to an alliance. Who opens a certain page tells it.</summary>
    public void openAlliance(AllianceVisit? visit)
    {
        var embassies = 0;
        foreach (var (_, city) in GameMain.Instance.getSeed()["cities"] ?? [])
            if ((embassies = Building.Instance.getCountForType(Constant.Building.EMBASSY, city.AsCity.Id)) > 0) break;
        if (embassies == 0)
        {
            Building.Instance.AskFor(Constant.Building.EMBASSY, "Alliance.BuildAnEmbassy");
            return;
        }
        Open("AllianceMenu", (visit ?? new()) with { Embassies = embassies });
    }

    public void OpenHeroRelic()
    {
        if (HeroRelicManager.Instance.CanOpenHeroRelic()) Open("HeroRelicWarehouseMenu", null, Zoom);
        else MenuMgr.Instance.PushMessage(Datas.getArString("Relic.InventoryNone"));
    }

    /// <summary>Opens the gear screen with the first knight who is free.</summary>
    public void OpenGear()
    {
        var knights = General.Instance.getGenerals();
        if (knights.Length == 0) return;
        Engine.Stage.Current.Services.Settings.Set(GearSeen, 1);
        chromBtnOpenGear?.setPicture(GearPicture);
        if (Array.Find(knights, knight => _Global.GetString(knight["knightLocked"]) != "1") is { } free) Open("GearMenu", new object[] { _Global.INT32(free["knightId"]), "home" });
    }

    public void GotoCampaignScene()
    {
        var game = GameMain.Instance;
        if (game.curSceneLev() > GameMain.WORLD_SCENCE_LEVEL) return;       // a link may lead here from the campaign itself, or from another long way
        var closed = !game.IsPveOpened() ? "Common.Campaign_ShutDownDesc"
            : _Global.INT32(game.getSeed().At("xp", "lvl")) < PveController.Instance.GetPveMinLevel() ? "Common.Campaign_UnactiveDesc" : null;
        if (closed != null)
        {
            ErrorMgr.Instance.PushError("", Datas.GetFormattedString(closed, PveController.Instance.GetPveMinLevel()), true, "OK", null);
            return;
        }
        game.hideTileInfoPopup();
        game.getMapController()?.HiteCityDirectionRoot();
        MenuMgr.Instance.SwitchMenu("MainChrom", null);
        SetVisible(false);
        game.GotoCampaignScene();
    }
}
