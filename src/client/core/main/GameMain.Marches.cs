namespace Highmarch.Client;

// Marches: asked for as a whole, and handed on.
public sealed partial class GameMain
{
    public void getMarchesInfo()
    {
        // Nobody waits for it: mostly the window is just being minimised, and a dialog would greet the player when he returns.
        if (seed.HasChildren) VeskNet.getMarchesInfo(getMarchesInfoSuccess, _ => { }, true);
    }

    private void getMarchesInfoSuccess(HashObject reply)
    {
        if (reply["marches"] is not { } marches) return;
        seed["outgoing_marches"] = marches;
        March.Instance.getMarchesInfo(reply);
    }

    public void changeRallyMarchItem(PBMsgMarchInfo march) => March.Instance.changeRallyMarchItem(march);
    public void checkMySelfRallyMarchIsReturn(IEnumerable<PBMsgMarchInfo> marches) => March.Instance.checkMySelfRallyMarchIsReturn(marches);
    public void syncSeedMarch(int cityId, int marchId) => March.Instance.syncSeedMarch(cityId, marchId);
    public void SetMarchData(MarchStart? start) => MarchDataManager.Instance.SetData(start);
    public string GetAvatarTextureName(string avatar) => AvatarMgr.Instance.GetAvatarTextureName(avatar);

    /// <summary>Asks for the mail that tells what carmot is.</summary>
    public void GetRoziriIntroEmail() => VeskNet.GetRoziriIntroEmail(curCityId, _ => { }, _ => { });

    public void Verify(string x, string y) => VerifyMenu.GetInstance()?.SetValue(x, y);

    /// <summary>The campaign's monsters are gone.</summary>
    public void OnPveBossSwitchClosed()
    {
        if (curScenceLevel == CAMPAIGNMAP_SCENE_LEVEL) getCampaignMapController()?.DestroyAllBoss();
    }

    public AssetBundleOTADownloader? getOTADownloader() => otaDownloader;
    /// <summary>The list of single bundles is known. Nothing waits for it.</summary>
    public void onInitialAssetBundleListAcquire() { }
    public void RefreshLocalCacheData() => RefreshMonthlyCard();
    public void CheckReportViewingType(int level) => Message.Instance.ReportViewingType = level == AVA_MINIMAP_LEVEL ? ReportViewingType.Ava : ReportViewingType.Default;

    /// <summary>The platform's key or gesture for "back".</summary>
    public void OnBackButtonClicked(string message)
    {
        _GlobalLog.Log("OnBackButtonClicked gamemain");
        MenuMgr.Instance?.UpdateAndroidBackKey();
    }

    /// <summary>Adds the player's level to everything that is counted.</summary>
    public sealed class AnalyticsManager_DynamicPlayerLevelProp : AnalyticsManager.IDynamicSuperProperties
    {
        public Dictionary<string, object> GetDynamicSuperProperties() => new() { ["level_current"] = Datas.Instance.GetPlayerCurrentLevel() };
    }
}
