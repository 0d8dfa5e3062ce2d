using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// What happens in every frame, and the flags that keep players from touching what is on the move.
public sealed partial class GameMain
{
    private const int TapEffect = 1;

    private Action[]? frameSteps;
    private bool m_resetViewport, m_bPveGDSOnReady, m_bCanEnterCampaignScene, isOnClick;

    /// <summary>The server's clock: seconds since 1970.</summary>
    public static long unixtime { get => GameRun.Current.gameTime; internal set => GameRun.Current.gameTime = value; }

    /// <summary>The server's clock with fractions of a second, once a refresh has told the time; until then the seconds since the start.</summary>
    public static double DeltaTime => GameRun.Current.gameDeltaTime;

    /// <summary>Sets the clock. 0 stands for an answer that tells no time, and leaves it alone.</summary>
    public static void adjustUnixtime(long t)
    {
        if (t > 0) (GameRun.Current.gameTime, GameRun.Current.gameDeltaTime) = (t, t);
    }

    /// <summary>Sets the clock by an answer on the way into the game, or back to it.</summary>
    private static void TakeTime(HashObject reply)
    {
        if ((long)_Global.parseTime(reply["restime"]) is > 0 and var now) GameRun.Current.gameTime = now;
    }

    /// <summary>Sets the clock by an answer that tells the server's time, before what is left of a job is reckoned: both sides then take the same second.</summary>
    public static void adjustUnixtime(HashObject reply)
    {
        if (reply["resmicrotime"] is { } now) adjustUnixtime(_Global.INT64(now));
    }

    /// <summary>"local": dates show the device's time; anything else: UTC.</summary>
    public static string getTimeKind() => GameRun.Current.timeKind;

    /// <summary>Buttons and scenes ignore clicks: set for a short motion by the class that makes it, and true on each long way.</summary>
    public bool TouchForbidden { get => field || ForceTouchForbidden; set; }
    /// <summary>The player is on a long way: tabs and drawn buttons don't even notice clicks.</summary>
    public bool ForceTouchForbidden => NotDrawMenu || AreCloudsThere || IsLeaving || getCampaignMapController()?.isTransitingToChapterMap() == true;
    /// <summary>A loading picture covers the menus.</summary>
    public bool NotDrawMenu => campaignLoadingCam is { Alive: true, Object.Active: true } || avaLoadingCam is { Alive: true, Object.Active: true };

    /// <summary>A button was clicked within the last second: taps on the scene below it are ignored.</summary>
    public bool IsOnClick
    {
        get => isOnClick;
        set
        {
            InvokeIsOnClick();
            isOnClick = value;
        }
    }

    public void InvokeIsOnClick()
    {
        if (!Alive) return;
        Cancel(SetIsOnClickFalse);
        After(1, SetIsOnClickFalse);
    }

    private void SetIsOnClickFalse() => isOnClick = false;

    protected override void OnFrame()
    {
        GameRun.Current.gameDeltaTime += Stage.Current.Clock.Delta;
        foreach (var step in frameSteps ??= [
            ShowFps.Update, TakeViewport, DownloadReports, WatchCampaignTables,
            NewSocketNet.Instance.Update, TakeSocketNews, SwitchMusicLogic, RouteClick, GiveUpLate, WatchSleep, WatchReturn])
            Guarded(step);
    }

    private void TakeViewport()
    {
        if (!m_resetViewport) return;
        m_resetViewport = false;
        setViewPort();
    }

    private static void TakeSocketNews()
    {
        while (SocketAdapter.HandlersQueue.TryDequeue(out var notice)) Guarded(notice.Do);
        SocketAdapter.Update(Stage.Current.Clock.Delta);
    }

    private static void DownloadReports()
    {
        var settings = Stage.Current.Services.Settings;
        if (settings.Get("loadReport", 0) != 1) return;
        settings.Set("loadReport", 0);
        Message.Instance.DownLoadReports(() => { }, "");
    }

    private void WatchCampaignTables()
    {
        if (m_bPveGDSOnReady && !m_bCanEnterCampaignScene) return;
        if (!GdsManagerHelper.GdsesOfCategoryAreLoaded(GdsManager, GdsCategory.Pve))
        {
            if (m_bCanEnterCampaignScene) AskForLostTables(GdsCategory.Pve);
            return;
        }
        if (!m_bPveGDSOnReady)
        {
            m_bPveGDSOnReady = true;
            PveController.Instance.PveGDSOnReady();
        }
        if (!m_bCanEnterCampaignScene) return;
        m_bCanEnterCampaignScene = false;
        PveController.Instance.ReqPveInfo();
    }

    /// <summary>Where scenes have no gestures of their own, a click goes to the one in front.</summary>
    private void RouteClick()
    {
        var input = Stage.Current.Input;
        if (GestureController.MouseSupport || !input.Down() || TouchForbidden) return;
        if (MenuMgr.Instance is not { mainChrom: not null } menus || !menus.CanTouchMap()) return;
        var area = curScenceLevel != ALLIANCE_BOSS_LEVEL && mapControllerDic.GetValueOrDefault(curScenceLevel) is { Alive: true } scene
            ? scene.viewRect
            : new RectF(0, 0, Stage.Current.Screen.X, Stage.Current.Screen.Y);
        ParticalEffectMgr.getInstance().playEffect(TapEffect);
        if (area.Contains(input.Pointer) && !menus.isHitUI(input.Pointer)) hitMouse(input.Pointer);
    }

    /// <summary>A click at a point of the screen, y upwards.</summary>
    public void hitMouse(Vector2 point)
    {
        if (CurrentCamera is not { } camera || Stage.Current.Cast(camera, point) is not { } hit) return;
        switch (mapControllerDic.GetValueOrDefault(curScenceLevel))
        {
            case MapController map:
                map.onTouchBegin(point);
                map.hit(point);
                break;
            case SlotBuildController slots when curScenceLevel != ALLIANCE_BOSS_LEVEL: slots.hitSlot(hit); break;
        }
    }

    protected override void OnFixedStep()
    {
        ErrorMgr.Instance.FixedUpdate();
        ParticalEffectMgr.getInstance().Update();
    }

    public override int GuiDepth => 0;

    protected override void OnGui()
    {
        _Global.setGUIMatrix();
        ShowFps.Draw();
        if (ErrorMgr.Instance.IsShowError()) ErrorMgr.Instance.Draw();
    }

    /// <summary>Moves clouds and birds; the scene in front asks for it.</summary>
    public void updateAni()
    {
        cloudMgr?.UpdateAni();
        birdMgr?.UpdateAni();
    }

    /// <summary>A rectangle of the screen in canvas units. Both coordinates are reckoned with the horizontal ratio.</summary>
    public RectF ScreenToRelativeRect(RectF rect) =>
        rect with { X = rect.X / GameRun.Current.horizRatio, Y = rect.Y / GameRun.Current.horizRatio };
}
