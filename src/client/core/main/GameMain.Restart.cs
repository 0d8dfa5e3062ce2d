/*
 * Saves what the player should find again and ends a run so that another can begin in the same
 * process. restartGame runs saveData among its guarded steps, then resets the flags, stops
 * routines, shuts down Game, takes this object off the stage and posts Launch.Begin. It relies on
 * the scene controllers and on Datas still being there while saveData runs.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Saving, and beginning again without leaving the program.
public sealed partial class GameMain
{
    public bool IsPushMainchrome => m_isPushedMainChrome;

    /// <summary>The start is over: from here on a fault costs what it hit, not the game.</summary>
    public static bool IsPlaying => Stage.Current.Has<GameMain>() is { m_isPushedMainChrome: true };

    public void saveData()
    {
        if (curScenceLevel > 1) Datas.Instance.setScenceLevel(curScenceLevel);
        // A missing scene gives null, which fails the pattern like 0 does, so the stored scale
        // stays as it was.
        if (getCityController()?.getCurScaleFactor() is > 0 and var city) Datas.Instance.setCityScale(cityScaleFactor = city);
        if (getFieldController()?.getCurScaleFactor() is > 0 and var field) Datas.Instance.setFieldScale(fieldScaleFactor = field);
        if (USE_GHOST_MAP_2_CACHE_TILE_MOTIFS)
            foreach (var worldMap in (bool[])[true, false])
                Guarded(() =>
                {
                    GhostMap.getInstance().switchDataSet(worldMap);
                    GhostMap.getInstance().WriteToFile();
                });
        Guarded(LocalCacheDataManager.Save);
    }

    public void RestartGameLater(float delay) => After(delay, restartGame);

    /// <summary>Ends this run, from saving to the scenes, and shows the loading screen again.</summary>
    public void restartGame()
    {
        if (!Alive) return;
        var stage = Stage.Current;
        stage.Services.Settings.Set("isRestart", 1);
        stage.Services.Log.Write(LogKind.Warning, "Gamemain >> isRestart");
        StopListeningToLog();
        Cancel();
        // saveData must come before Datas.free, because it writes through Datas.Instance. Method
        // groups such as TextureMgr.Instance.Clear fetch their instance while the array is built,
        // before the first step; PopupMgr.Instance is read only when its lambda runs.
        foreach (var step in (Action[])[KeepWords, saveData, InputText.closeActiveInput, VeskNet.free, MenuMgr.free, () => GameCenterHelper.SetEnable(false), RunRestartFuncs,
            Datas.free,
            StatePopupEntranceController.ClearInstance, DailyQuestManager.ClearInstance, ToastNetHook.ClearInstance, DailyLoginRewardMgr.ClearInstance,
            PaymentOfferManager.ClearInstance, NewSocketNet.Instance.Clear, SocketAdapter.Clear, Ava.ClearAll, TextureMgr.Instance.Clear, HeroManager.Free,
            FTEMgr.restartSetFTE, () => PopupMgr.Instance.clearCurPopInfor()])
            Guarded(step);
        m_isPushedMainChrome = m_bCanEnterCampaignScene = m_bPveGDSOnReady = false;
        GameRun.Current.coldStart = false;
        VeskNet.setInLoadingScene(true);
        StopRoutines();
        stage.ForgetComing();
        Game.Shutdown();
        Object.Active = false;
        // Cleared before Launch.Begin is posted, so IsPlaying is already false when the new start
        // begins.
        stage.Set<GameMain>(null);
        stage.Post(Launch.Begin);
    }

    /// <summary>Lets go of what nothing refers to any more.</summary>
    public static void FreeRAM() => TextureMgr.Instance.unloadUnusedAssets();
}
