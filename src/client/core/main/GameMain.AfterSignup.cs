/*
 * Leads the start from the sign-up reply to the request for the seed. The coroutine afterSignup
 * first takes flags and theme from the reply, then waits until the asset bundles are there, and
 * only then enters the world, loads the tables and calls AskSeed. The check flags choose the road:
 * m_bNeedCheckString calls checkString before the wait, and m_bNeedCheckGDSVersion makes
 * LoadTables call checkGDSVersion instead of reading local data.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Between sign-up and seed: bundles, texts, data and tables.
public sealed partial class GameMain
{
    private bool m_bNeedCheckString, m_bNeedCheckData, m_bNeedCheckGDSVersion;
    private bool signupOver, m_protobuffSwitch;
    private HashObject? m_RaterParams;

    /// <summary>The game's data file must be fetched instead of being read locally.</summary>
    public bool NeedDownloadData { get => m_bNeedCheckData; set => m_bNeedCheckData = value; }

    /// <summary>Features that know both roads use messages, not forms.</summary>
    public bool UseProtoBuffer => m_protobuffSwitch;

    /// <summary>
    /// Needed before another sign-up: afterSignup sets only the string and GDS flags, and those
    /// only if the reply holds fteFilterGDS, so old values would otherwise stay.
    /// </summary>
    public void ResetFlags() => m_bNeedCheckString = m_bNeedCheckData = m_bNeedCheckGDSVersion = false;

    private IEnumerator<Wait?> afterSignup(HashObject reply)
    {
        TakeServerMerge(reply["serverMergeMsg"]);
        if (reply["loginTime"] is { } login)
            DailyLoginRewardMgr.Instance.UpdateLogin(_Global.INT32(login["dayInMonth"]), _Global.GetBoolean(login["firstTimeToday"]), _Global.GetBoolean(login["autoPopup"]));
        if (reply["fteFilterGDS"] is { } checks)
            (m_bNeedCheckString, m_bNeedCheckGDSVersion) = (_Global.INT32(checks["stringUpgrade"]) != 0, _Global.INT32(checks["gdsVersion"]) != 0);
        var worldId = _Global.INT32(reply.At("worldid", "a0"));
        // The switch is inverted: 0 turns messages on, any other number turns them off.
        m_protobuffSwitch = _Global.INT32(reply["protobuffswitch"]) == 0;
        m_RaterParams = reply["rateActive"];
        // Stands before checkString because a changed theme reloads the local strings, which
        // should not happen after the check has begun.
        TakeTheme(_Global.INT32(reply["theme"]));
        if (m_bNeedCheckString) checkString();

        var bundles = AssetBundleManager.Instance;
        // Both handlers are registered before the list is requested, so that a failure raised at
        // once still finds them. The loop below only polls for success.
        Game.Event.RegisterHandler((int)EventId.DownloadCheckFailure, OnDownloadCheckFailure);
        Game.Event.RegisterHandler((int)EventId.DownloadFailure, OnDownloadFailure);
        bundles.ReqResourceList();
        while (!bundles.BundleListReady || !bundles.CheckAllAssetBundlesDownloadSuccess()) yield return null;

        loading?.setLoadPercent(75);
        TextureMgr.Instance.ReInitSpt();
        VeskNet.setWorldId(worldId);
        EnterWorld(reply, worldId);
        LoadTables();
        if (!Message.Instance.CheckSqlVersion()) Datas.Instance.clearMailAndReport();
        Message.Instance.SetMessageReady();
        // A reply without logSwitcher counts as on; only a value that reads as false turns the
        // reports off.
        VeskNet.setReportNormalErrorToServer(reply["logSwitcher"] is not { } logs || _Global.GetBoolean(logs));
        signupOver = true;
        if (Datas.Instance.IsBecomeUser() && reply["mobileid"] is { } mobile) VeskNet.changeMobileId(_Global.GetString(mobile));
        TellUserStep(10001003);
        AskSeed();
        if (reply["Title"] is { } level) Datas.Instance.SetPlayerCurrentLevel(_Global.INT32(level));
        if (reply["FirstBuy"] is { } first) Datas.Instance.SetPlayerFirstBuyState(_Global.GetBoolean(first) ? 1 : 0);
        // Must come before TellAnalytics, which uses this date as the last login and in place of
        // missing moments.
        if (reply["gameNumber"] is { } now) currentGameDate = Date(now);
        TellAnalytics(reply, worldId);
    }

    private void TakeTheme(int theme)
    {
        // An unchanged theme ends here and spares the reload of the strings.
        if (theme == Datas.Instance.getGameTheme()) return;
        Datas.Instance.setGameTheme(theme);
        Datas.Instance.loadStringsFromLocal();
    }

    private static void EnterWorld(HashObject reply, int worldId)
    {
        var player = Datas.Instance;
        AndroidChat.SetBackendHeight(_Global.INT32(reply["androidHeight"]));
        player.setTvuid(_Global.INT32(reply["tvuid"]));
        player.setWorldid(worldId);
        RulersFolder.Open(_Global.GetString(reply["mailBegan"]));
        UnsentLetters.Begin();
        // Data is saved only if the reply names this player. The steps after it run in both cases.
        if (player.IsMe(reply)) player.SaveServerDataForClient(reply);
        else _GlobalLog.LogWarning("The sign-up names another player; this one stays who he is.");
        Datas.BeKnownHere();
        player.SycDataVersionFromKeepbook();
        var chests = MystryChest.Instance;
        (chests.LoadType, chests.DataType) = (_Global.INT32(reply["mystryChestLoadType"]), _Global.INT32(reply["mystryChestDataType"]));
        chests.InitWithSync();
    }

    private void LoadTables()
    {
        if (m_bNeedCheckGDSVersion)
        {
            // Nothing is read locally on this road; both local loads below are skipped.
            checkGDSVersion();
            return;
        }
        Datas.Instance.loadDataFromLocal();
        GdsManagerHelper.LoadGdsesOfCategoryFromLocal(GdsManager, GdsCategory.Default);
    }

    /// <summary>Tells the server once for each player how far his start has come.</summary>
    private static void TellUserStep(int step)
    {
        // Steps are compared by size, so they must grow along the start: with 10001003 stored,
        // that step and lower ones are not sent again, while a higher one is sent and then stored.
        if (Datas.Instance.getUserLoadBI() >= step) return;
        VeskNet.SendBI(100, 100, step);
        Datas.Instance.setUserLoadBI(step);
    }

    private void TellAnalytics(HashObject reply, int worldId)
    {
        var analytics = AnalyticsManager.Instance;
        var device = Datas.Instance.GetTADeviceId();
        analytics.SetSuperProperties(new() { ["channel"] = "google", ["server_id"] = worldId, ["userId"] = Datas.Instance.tvuid(), ["device_id"] = device });
        analytics.SetAccountID(_Global.GetString(reply["Uuid"]));
        // The device id fills in only where no distinct id exists yet; an existing one is kept.
        if (analytics.GetDistinctId() == "") analytics.SetDistinctID(device);
        analytics.SetDynamicSuperProperties(new AnalyticsManager_DynamicPlayerLevelProp());
        analytics.EnableAutoTrack(true);
        analytics.SetUserPropertyOnce(new() { ["register_time"] = Told(reply["register_time"]) });
        analytics.SetUserPropertyOnce(new() { ["role_create_time"] = Told(reply["role_create_time"]) });
        analytics.SetUserProperty(new() { ["last_login_time"] = currentGameDate });

        // A moment that reads as 0 becomes currentGameDate, so that no date is worked out from
        // zero.
        DateTime Told(HashObject? moment) => _Global.INT64(moment) == 0 ? currentGameDate : Date(moment);
    }
}
