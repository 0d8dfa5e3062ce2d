using Highmarch.Engine;

namespace Highmarch.Client;

// The window is minimised, comes back, or closes for good.
public sealed partial class GameMain
{
    private const int WarmStartRetries = 3;
    private static readonly TimeSpan longAway = TimeSpan.FromMinutes(30), nap = TimeSpan.FromSeconds(30);

    /// <summary>When the player last moved the pointer or pressed a key, by the machine's clock: that of frames stands still while it sleeps.</summary>
    internal DateTime touched = DateTime.UtcNow;
    /// <summary>When the last frame came, by the same clock.</summary>
    internal DateTime seen = DateTime.UtcNow;

    /// <summary>Whole seconds that this run has spent in the background.</summary>
    private long backgroundTime;
    private int warmStartRetryCnt;

    private static double Now => Stage.Current.Clock.Real;

    /// <summary>A new game day has begun, but something is open.</summary>
    private bool awaitsNewDay;

    private void Paused(bool on)
    {
        if (on) ToBackground();
        else Back();
    }

    private void ToBackground()
    {
        cloudMgr?.reset();
        birdMgr?.reset();
        deltaTime = Now;
        if (initOver)
        {
            Guarded(() => PushPlugin.getInstance().ActivatePushNotification(PushNotification.getInstance().noticesStr));
            Guarded(saveData);
        }
        sessionTime = (long)(Now - sessionTime);
        if (signupOver)
        {
            VeskNet.sessionTime(
                [_Global.GetString(sessionTime), isFirstSession ? 1 : 0, GameRun.Current.coldStart ? 1 : 0, RecorderWaitingTime.getLoadingTimeAndClear()],
                null, null);
            getMarchesInfo();
        }
        AnalyticsManager.Instance.EndTimeTrackEvent("logout");
    }

    private void Back()
    {
        AnalyticsManager.Instance.StartTimeTrackEvent("logout");
        getMapController()?.getTilesResourceStatesInfoDic(false);
        NewSocketNet.Instance.SendHeartBeat();
        GameRun.Current.coldStart = isFirstSession = false;
        RecorderWaitingTime.onRestart();
        sessionTime = (long)Now;
        var away = (long)(Now - deltaTime);
        backgroundTime += away;
        Datas.Instance.setSessionCnt(Datas.Instance.getSessionCnt() + 1);
        if (initOver && m_isPushedMainChrome && !GoOn(away)) return;
        MenuMgr.Instance?.sendNotification("app_become_active", null);
        sendPushSettings();
        dealyCallUpdateSeed(1);
    }

    /// <summary>The clock catches up. False when a new game day has begun, and with it a new run.</summary>
    private bool GoOn(long away)
    {
        GameRun.Current.gameTime += away;
        GameRun.Current.gameDeltaTime += away;      // armies on the map go by it
        deltaTime = Now;
        if (BeginsNewDay()) return false;
        trackWarmStart();
        if (FTEMgr.isFTERuning() || NewFteMgr.Instance.IsForbidMenuEvent) return true;
        _GlobalLog.Log("Warm restart**************");
        After(1, OpenShareMenu);
        return true;
    }

    private void Quitting()
    {
        foreach (var step in (Action[])[KeepWords, saveData, NewSocketNet.Instance.Close, Ava.ClearAll]) Guarded(step);
    }

    /// <summary>Some desktops end the program without a word when the player logs out, but its window loses the keyboard before.</summary>
    private static void Focused(bool on)
    {
        if (on) UnsentLetters.GoOn();
        else Guarded(() => UnsentLetters.Secure(KeepWords));
    }

    /// <summary>Whatever ends the run, a letter that is just being written is there in the next one.</summary>
    private static void KeepWords() => MenuMgr.Instance?.KeepWords();

    /// <summary>
    /// While the machine sleeps no frame comes, and the game's clock stands still. Until the next news each job would seem to have that much longer left, and
    /// he would pay for it: so they are asked for at once.
    /// </summary>
    private void WatchSleep()
    {
        var (before, now) = (seen, DateTime.UtcNow);
        seen = now;
        if (now - before <= nap || !initOver || !m_isPushedMainChrome) return;
        if (now - before > longAway) isUpdateSeed = true;       // as at a start: what goes on while he plays has rested, too
        seedUpdate(false);
    }

    /// <summary>
    /// Who leaves the window open over night, or lets the machine sleep with it, comes back with his first touch: that begins the new game day, too.
    /// Not while a screen is open: he may have left something half written there.
    /// </summary>
    private void WatchReturn()
    {
        if (Stage.Current.Input.Events.Count == 0) return;
        var (before, now) = (touched, DateTime.UtcNow);
        touched = now;
        if ((awaitsNewDay || now - before > longAway) && initOver && m_isPushedMainChrome) BeginsNewDay();
    }

    /// <summary>
    /// A new game day begins a new run. It waits until no screen is open, for something half written may stand there, and until he is at home or on the map:
    /// nobody is called away from a war, the mist or the old road, or while his hero explores.
    /// </summary>
    private bool BeginsNewDay()
    {
        var hasBegun = needRestart();
        var isFree = MenuMgr.Instance is { } menus && menus.CanTouchMap() && curScenceLevel is CITY_SCENCE_LEVEL or FIELD_SCENCE_LEVEL or WORLD_SCENCE_LEVEL;
        awaitsNewDay = hasBegun && !isFree;
        if (!hasBegun || !isFree) return false;
        restartGame();
        return true;
    }

    /// <summary>A game day begins at 4 o'clock; the state that was loaded on an earlier one is out of date.</summary>
    public bool needRestart() => needRestart(new(Datas.Instance.getLoginTime()), DateTime.Now);

    internal static bool needRestart(DateTime loaded, DateTime now) =>
        loaded.Month != now.Month || loaded.Year != now.Year || loaded.Day != now.Day && now.Hour > 3 || loaded.AddHours(-4).Date != now.AddHours(-4).Date;

    /// <summary>Whether that moment, in ticks of the device's clock, lies on another day than today.</summary>
    public bool passOneDay(long time) => new DateTime(time).Date != DateTime.Now.Date;

    private void trackWarmStart() => VeskNet.reqWarmStart(reply =>
    {
        TakeTime(reply);
        warmStartRetryCnt = 0;
        BeginsNewDay();
    }, _ =>
    {
        if (warmStartRetryCnt++ < WarmStartRetries) trackWarmStart();
        else warmStartRetryCnt = 0;
    });
}
