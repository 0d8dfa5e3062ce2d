using Highmarch.Engine;

namespace Highmarch.Client;

// The first scene stands: the game begins.
public sealed partial class GameMain
{
    private const int AllReminders = 15;
    /// <summary>A scene that is never ready ahead, for it changes all the time, is shown then.</summary>
    private const int MostFramesAhead = 60;

    private bool m_isPushedMainChrome, isGreeted;

    /// <summary>The first scene stands. At first it does so behind the loading screen, which only fills its bar: nobody minds a pause.</summary>
    public static bool IsLoaded => Stage.Current.Has<GameMain>() is { bCanGCAuth: true };

    /// <summary>When the scene was loaded, in seconds since the program's start.</summary>
    internal double levelLoadedAt;

    /// <summary>Each scene's controller starts these steps when its scene stands.</summary>
    public IEnumerator<Wait?> onLevelLoaded(int level, GestureController controller)
    {
        LoadingProfiler.Instance.EndTimer("Load GameMain");
        levelLoadedAt = Stage.Current.Clock.Real;
        Keep(level, controller);
        if (!comeFromLoading)
        {
            // PERF: to look for the place, to set what it shows and to show it are frames of their own: together they took 50 ms.
            var frames = 0;
            do yield return null;
            while (controller.Alive && !controller.IsPrepared() && ++frames < MostFramesAhead);
            (loadedLevel[level], loadingLevel[level]) = (controller.Alive, false);
            if (controller.Alive && IsBoundFor(level)) setScenceLevel(level);       // else he has gone elsewhere meanwhile, or stays
            yield break;
        }
        (loadedLevel[level], loadingLevel[level]) = (true, false);
        loading?.setLoadPercent(100);
        bCanGCAuth = true;
        while (loading is { Alive: true } && !loading.finished()) yield return null;
        PushPlugin.getInstance().ClearLocalNotification();
        LoadingTimeTracker.Instance.EndTracking();
        if (!PrivacyPolicyMenu.IsPrivacyPolicyServiced()) MenuMgr.Instance.PushMenu("PrivacyPolicyMenu", null, "trans_zoomComp");
        while (!PrivacyPolicyMenu.IsPrivacyPolicyServiced()) yield return Wait.Seconds(1);

        Guarded(ShowOverlay, vital: true);
        // One part that fails must not keep the others, and the player, waiting.
        foreach (var step in (Action[])[
            fte_startFTE, LevelUp.Instance.check, () => PlaySceneMusic(level), TellNotices,
            InitPassMission, sendRemotePushToken, () => sendPushBI(null)])
            Guarded(step);
        Guarded(() => setScenceLevel(level), vital: true);
        Guarded(BeginPlay, vital: true);
    }

    private void ShowOverlay()
    {
        loadingCameraObj?.Destroy();
        (loadingCameraObj, loading) = (null, null);
        _GlobalLog.Log("[GameMain onLevelLoaded] Push MainChrom");
        MenuMgr.Instance.PushOverlay();
        m_isPushedMainChrome = true;
    }

    private void TellNotices()
    {
        if (_Global.INT32(seed["impeachNotice"]) == 1)
            ErrorMgr.Instance.PushError("", Datas.getArString("Alliance.Impeachprompt"), true, Datas.getArString("Common.OK"), null);
        if (isForceServerMerge() == 1) MenuMgr.Instance.mainChrom?.OpenServerMerge();
        if (_Global.GetBoolean(seed["logBack"])) ErrorMgr.Instance.PushError("", Datas.getArString("ClearingNotice.Email"), true, "", null);
    }

    private void InitPassMission()
    {
        PassMissionMapManager.Instance.InitPassMissionMap(seed);
        PassMissionMapManager.Instance.InitMapData(seed);
    }

    private void BeginPlay()
    {
        ParticalEffectMgr.getInstance().init();
        if (seed.At("serverSetting", "effectOpen") is { } effects) ParticalEffectMgr.getInstance().setEffectEnable(_Global.INT32(effects) != 0);
        comeFromLoading = false;
        Guarded(Watchtower.Instance.SynDataWithSeed);       // who was on his way already is no news: the edges redden now
        deltaTime = Stage.Current.Clock.Real - deltaTime;
        GameRun.Current.gameTime += (long)deltaTime;
        var firstTime = FTEMgr.isUserStartFTE(Datas.Instance.tvuid(), Datas.Instance.worldid()) ? 0 : 1;
        var loaded = _Global.GetString((long)Stage.Current.Clock.Real - backgroundTime);
        VeskNet.loginSuccess([Datas.Instance.getLoginCnt(), loaded, firstTime, VeskNet.GetNetState() == 1 ? 1 : 0], null, null);
        Datas.Instance.setLoginCnt(0);
        Every(1, 1, secondUpdate);
        After(10, reportSavedErrorToServer);
        After(15, PaintWays);
        FreeRAM();
    }

    private void fte_startFTE()
    {
        if (fteMgr != null) fteMgr.startFTE();
        else OnFTEComplete(false);
        MenuMgr.Instance.mainChrom?.RefreshCurrentMission();
    }

    /// <summary>
    /// The tutorial is over, in this run or long ago: news are asked for from now on, and the player is greeted. A ruler who was away for long is welcomed
    /// first; when he leaves that, this is called once more.
    /// </summary>
    public void OnFTEComplete(bool didFTE)
    {
        MapBeginsAtHome();
        invokeUpdateSeedInTime(30);
        var isNew = NewFteMgr.Instance.IsForbidMenuEvent || didFTE;
        if (IsOpenNewRecallEvent() && Datas.Instance.IsOnpenNewReacllEventMenu(DateTime.UtcNow))
        {
            Datas.Instance.SetNewLoginTime(Milliseconds(DateTime.UtcNow));
            MenuMgr.Instance.PushMenu("NewRecallEventTipsPopMenu", isNew, "trans_pop");
        }
        else if (isNew) GreetNewPlayer();
        else
        {
            After(2, OpenShareMenu);
            NativeCaller.RoleLogin(_Global.GetString(Datas.Instance.tvuid()), _Global.GetString(Datas.Instance.worldid()), WYXPlayer.Instance.getTitle());
            OfferGreetings();
        }
        if (isGreeted) return;
        isGreeted = true;
        After(2, OpenDailyLoginRewardMenuIfNeeded);
        After(3, OpenBuyPeacePopMenuIfNeeded);
        After(2, OpenServerMergeWelComeMenu);
        Shop.Instance.getShopData(successGetShopData, true);
        Store.Set(Constant.NativeDefine.ZVP_PUSH_NOTIFICATION, AllReminders);
        if (m_RaterParams != null) CheckAndOpenRaterAlert(isRaterOpen, "start");
        isRaterOpen = false;
        Quests.Instance.createDisplayInfor();
    }

    private void GreetNewPlayer()
    {
        var (player, world) = (_Global.GetString(Datas.Instance.tvuid()), _Global.GetString(Datas.Instance.worldid()));
        NativeCaller.TrackAction("FTEOver");
        NativeCaller.TrackFTEComplete();
        NativeCaller.RoleCreate(player, world);
        NativeCaller.SetRoleLevel(2, player);
        if (Datas.Instance.getTavikId() != 0)
        {
            OfferGreetings();
            return;
        }
        priv_showTavikID(1);
        After(3, FreeRAM);
        PlaySceneMusic(curScenceLevel);
        Datas.Instance.setFteEndTime(DateTime.Now.Ticks);
    }

    private void OfferGreetings()
    {
        After(2, priv_openGamble);
        if (CheckAndShowPaymentOffer()) return;
        if (needPopupTavikId()) priv_showTavikID(2);
        else GameCenterAuthor();
    }

    private void successGetShopData()
    {
        int[] categories = [2, 1, 3, 4, 5];
        var picture = categories.Any(Shop.Instance.HasDiscountItem) ? "button_icon_shop2" : "button_icon_shop";
        MenuMgr.Instance.mainChrom?.SetShopPicture(TextureMgr.Instance.LoadTexture(picture, TextureType.BUTTON));
    }
}
