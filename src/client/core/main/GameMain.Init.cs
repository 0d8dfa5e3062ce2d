/*
 * Builds the game's state from the seed and starts the first scene. OnFTEInited runs init as a
 * routine spread over frames: it waits for tables and texts, sets up the managers that read them,
 * picks a scene and calls Enter. Enter only begins the loading, then starts the downloads and
 * opens two network lines while the scene is still on its way. Both lines take their address from
 * the seed and stay closed if it offers none.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// From the seed to the first scene.
public sealed partial class GameMain
{
    /// <summary>
    /// initOver turns true inside Enter, before the first scene has to stand; bLogin records
    /// whether the stored tavik id is other than 0.
    /// </summary>
    private bool initOver, bLogin;

    /// <summary>Called when the tutorial knows how far the player is: loads the game.</summary>
    public void OnFTEInited() => Run(OrRetry(init(), () =>
    {
        // A retry asks for the seed again instead of resuming init where it stopped.
        fteMgr?.PreInit();
        AskSeed();
    }));

    private IEnumerator<Wait?> init()
    {
        var profiler = LoadingProfiler.Instance;
        profiler.StartTimer("GameMain Init Wait GDS");
        while (!FilesAreLoaded)
        {
            yield return Wait.Seconds(0.5f);
            // Tables still missing after each half second are asked for again, so one lost
            // download doesn't hold up the loop for good.
            AskForLostTables(GdsCategory.Default);
        }
        // Passes at least one frame even when isHandingOut is already false, then waits until it
        // is.
        do yield return null;
        while (isHandingOut);
        profiler.EndTimer("GameMain Init Wait GDS");
        profiler.StartTimer("GameMain Init Other");
        Datas.Instance.setKeepbook_DATAVERSION();
        (cityScaleFactor, fieldScaleFactor) = (Datas.Instance.getCityScale(), Datas.Instance.getFieldScale());
        CityQueue.instance.init(seed);
        Guarded(HandOutSkins);
        yield return Wait.For(GiveTurnsInFrames(Moment.Seed));
        NewFteMgr.Instance.InitDatas();
        Ava.Init();
        PlayerBuffs.InitHomeBuffs(seed);
        BuildingDecMgr.getInstance().checkForGearSys();
        BuildingDecMgr.getInstance().checkForHospitalHaveWounded();
        HeroDestinyFlameManager.Free();
        fteMgr?.firstInitStep();
        // Replaces the stored scales read above, so this has to come after them and before the
        // scene is loaded.
        if (fteMgr is { isFinished: false }) cityScaleFactor = fieldScaleFactor = Datas.DefaultScale;     // what it points at is in view then
        loading?.setLoadPercent(85);
        yield return null;

        Quests.Instance.initQuestData();
        yield return null;

        MenuMgr.Instance.InitInGameMenu();
        loading?.setLoadPercent(90);
        yield return null;

        Payment.Instance.reqPaymentData();
        yield return null;

        // Only a stored level from city to world map whose scene file exists is taken up again;
        // anything else starts in the city.
        var first = Datas.Instance.scencelevel() is >= CITY_SCENCE_LEVEL and <= WORLD_SCENCE_LEVEL and var stored && HasScene(stored) ? stored : CITY_SCENCE_LEVEL;
        while (MenuMgr.Instance.getStackNum() > 0) yield return null;
        Enter(first);
        profiler.EndTimer("GameMain Init Other");
        _GlobalLog.LogWarning("GameMain.Init()");
        AnalyticsManager.Instance.EndTimeTrackEvent("loading", new() { ["loading_id"] = "1" });
    }

    /// <summary>All that the game reads its rules and texts from. Who loads them tells so also when that failed.</summary>
    private static bool FilesAreLoaded => Flags.Instance is { GM_STR_LOADED: true, GM_DATA_LOADED: true } flags
        && GdsManagerHelper.GdsesOfCategoryAreLoaded(GdsManager, GdsCategory.Default)
        && (MystryChest.Instance.LoadType != 1 || flags.MYSTRY_CHEST_CONFIG);

    private void Enter(int level)
    {
        BeginLoading(level);
        MystryChest.Instance.InitWithAsync();
        bLogin = Datas.Instance.getTavikId() != 0;
        UserSetting.Instance.initIgnoredUsers(seed);
        ChatNotices.Instance.InitChatNotices();
        saleNotices.Instance.InitsaleNotices();
        initSocketConnection();
        Datas.Instance.setSessionCnt(Datas.Instance.getSessionCnt() + 1);
        // The downloads are chained: reports first, then the inbox call with true, then the one
        // with false. An unfinished tutorial skips all three.
        if (fteMgr is null or { isFinished: true })
            Message.Instance.DownLoadReports(() => Message.Instance.DownLoadInboxs(true, () => Message.Instance.DownLoadInboxs(false, null)), "");
        initOver = true;
        GearNet.Instance.knightGearList();
        HeroRelicManager.Instance.InitHeroRelicManager();       // not before it is known whether the first tutorial still answers such questions
        OpenPushLine();
    }

    /// <summary>Test worlds tell on a line of their own what has happened to a player.</summary>
    private void initSocketConnection()
    {
        // Only the presence of a value is tested, not what it says.
        if (seed["player"] is not { } player || player["inTestWorld"]?.Value == null) return;
        var address = player["socketIp"] is { } ip ? _Global.GetString(ip) : null;
        // The id joins world and user: world 5 and user 42 give "5_42".
        SocketAdapter.Connect(address, _Global.INT32(player["socketPort"]), $$"""{"player_id": "{{Datas.Instance.worldid()}}_{{Datas.Instance.tvuid()}}"}""");
        SocketAdapter.RegisterHandler(new("job_completed", _ => seedUpdateSocket(true)));
    }

    private void OpenPushLine()
    {
        var line = NewSocketNet.Instance;
        // Switched off first, so a seed without an active line leaves it off, even if it was on
        // before.
        line.SetEnable(false);
        if (seed["newSocket"] is not { HasChildren: true } told || _Global.GetString(told["active"]) != "1") return;
        line.SetEnable(true);
        line.SetNewSocketIpAndPort(_Global.GetString(told["ip"]), _Global.INT32(told["port"]));
        line.SetOtherData(Told("heartbeatinterval", 30), Told("heartbeatcount", 3), Told("reconnectinterval", 10), Told("reconnectcount", 3));
        var player = seed["player"];
        line.SetSignUpInformation(_Global.INT32(player?["worldId"]), getUserId(), _Global.GetString(player?["name"]), _Global.INT32(player?["allianceId"]));
        line.SetToken(_Global.GetString(told["token"]));
        // Comes last, once address, timings, sign-up data and token have been handed over.
        line.Creat();

        // The fallback serves only a missing key: without "heartbeatinterval" the result is 30,
        // while a told 5 stays 5.
        int Told(string key, int none) => told[key] is { } value ? _Global.INT32(value) : none;
    }
}
