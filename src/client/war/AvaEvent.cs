namespace Highmarch.Client;

/// <summary>When there is war, and which phase of it runs now.</summary>
public sealed partial class AvaEvent(AvaManager avaEntry) : AvaModule(avaEntry)
{
    public enum AvaStatus { Idle, Prepare, Match, Frozen, Combat, EndFrozen, ClaimReward, Rewward, EndIdle }
    public enum AvaType { AVA, GW_WONDER }
    public enum GWWonderState { NotOpen, OpenAndNotJoin, OpenAndJoin }

    private const int REFRESHTICK = 60, ENDFROZENTIME = 300, TIMEINTERAL_7DAY = 604800, MatchTold = 60, ResultStands = 3;
    private const string NotApplied = "0", Plain = "0";

    private PBMsgAVAEvent m_avaEventData = new();
    private PBMsgAvaMatchMakingResult? m_MatchData;
    private int m_deltaTime;
    private bool isRequestMatchMakingResult, resultRests;

    /// <summary>Before the first answer there is no phase: nothing is announced, asked for or ended.</summary>
    public bool HasSchedule { get; private set; }
    public AvaStatus CurStatus { get; private set; }
    public AvaType CurAvaType { get; private set; }

    /// <summary>Whom the alliance fights; null until that is known.</summary>
    public PBMsgAvaMatchMakingResult? MatchResult
    {
        get => m_MatchData;
        set
        {
            m_MatchData = value;
            MenuMgr.Instance?.SendNotification(Constant.AvaNotification.MatchResultOK, null);
        }
    }

    public override void Init() => RequestAvaEvent();

    public override void Update()
    {
        if (++m_deltaTime >= REFRESHTICK)
        {
            m_deltaTime = 0;
            RequestAvaEvent();
            AvaEntry.March.RequestMarchList();
            AvaEntry.March.RequestIncommingAttackList();
        }
        UpdateStatus(false);
    }

    public void RequestAvaEvent() => WarRequests.Ask<PBMsgAVAEvent>(1, 1, null, OnAvaEventOK, WarRequests.Quiet, latest: "event");

    internal void OnAvaEventOK(PBMsgAVAEvent? schedule)
    {
        if (schedule == null) return;
        (m_avaEventData, HasSchedule, resultRests) = (schedule, true, false);
        CurAvaType = (AvaType)_Global.INT32(schedule.mode);
        Begin(schedule.actId);
        MenuMgr.Instance?.SendNotification(Constant.Notice.AvaEventOK, null);
        UpdateStatus(true);
    }

    /// <summary>What belongs to an earlier war goes. The number is kept, for a restart begins no new war.</summary>
    private void Begin(int actId)
    {
        var (settings, key) = (Engine.Stage.Current.Services.Settings, $"Ava.Event.CachedId.User_{Datas.Instance.tvuid()}.World_{Datas.Instance.worldid()}");
        if (settings.Get(key, -1) == actId) return;
        Message.Instance.DeleteAvaReportsExcludingEventId(actId);
        settings.Set(key, actId);
        settings.Set(WonderEnd, 1);
        settings.Flush();
        (m_MatchData, isRequestMatchMakingResult) = (null, false);
    }

    private AvaStatus StatusAt(long now) =>
        now < m_avaEventData.prepareTime ? AvaStatus.Idle
        : now < m_avaEventData.matchTime ? AvaStatus.Prepare
        : now < m_avaEventData.startTime ? AvaStatus.Match
        : now < m_avaEventData.frozenTime ? AvaStatus.Frozen
        : now < m_avaEventData.endTime ? AvaStatus.Combat
        : now < EndFrozenEndTime ? AvaStatus.EndFrozen
        : now < m_avaEventData.rewardTime ? AvaStatus.ClaimReward
        : m_avaEventData.isFinished == 0 ? AvaStatus.Rewward : AvaStatus.EndIdle;

    /// <param name="firstTime">The server has told the schedule: what runs already is no news to the player.</param>
    private void UpdateStatus(bool firstTime)
    {
        if (!HasSchedule) return;
        var now = GameMain.unixtime;
        var (old, status) = (CurStatus, StatusAt(now));
        TellOfWonder(now);
        if (status != old)
        {
            if (old == AvaStatus.Combat || status == AvaStatus.EndFrozen) EndCombat();
            CurStatus = status;
            if (!firstTime) TellOf(status);
            if (status == AvaStatus.EndIdle)
            {
                Engine.Stage.Current.Services.Settings.Set(WonderEnd, 1);
                if (!firstTime) RequestAvaEvent();      // the next war's times are known from now on
            }
            Game.Event?.Fire(this, new AvaStatusEventArgs(status));
            MenuMgr.Instance?.SendNotification(Constant.AvaNotification.StatusChanged, null);
        }
        else if (status == AvaStatus.Match && now >= m_avaEventData.matchTime + MatchTold && !isRequestMatchMakingResult && m_MatchData == null && IsPlaying)
        {
            isRequestMatchMakingResult = true;
            AvaEntry.RequestMatchMakingResult();
        }
        if (CurStatus >= AvaStatus.EndFrozen && GameMain.Instance.HasAvAReward && !resultRests) AskForResult();
        if (GameMain.Instance.getScenceLevel() != GameMain.AVA_MINIMAP_LEVEL) return;
        var isStranger = AvaEntry.Seed.IsStranger;
        if (CanEnterAvaMiniMap() && !isStranger) return;
        GameMain.Instance.loadLevel(GameMain.CITY_SCENCE_LEVEL);
        if (isStranger)
        {
            AvaEntry.Seed.FightsFor = 0;
            var why = Datas.getArString("AVA.FightsNoMore");
            if (ErrorMgr.Instance.IsShowError()) MenuMgr.Instance?.PushMessage(why);        // a second error would not be shown
            else ErrorMgr.Instance.PushError("", why);
        }
        resultRests = false;        // with the field goes what lay over it: a result that waits comes again
    }

    /// <summary>All armies go home, and nobody defends the outpost any more.</summary>
    private void EndCombat()
    {
        if (AvaEntry.Seed.AssignKnightId != 0)
        {
            AvaEntry.Seed.AssignKnightId = 0;
            MenuMgr.Instance?.SendNotification(Constant.AvaNotification.UnAssignKnightOK, null);
        }
        AvaEntry.March.ClearMarchList();
        AvaEntry.Units.ClearAllUnits();
        // The player's state tells who has come home, and that a result waits.
        GameMain.Instance.invokeUpdateSeedInTime(ResultStands);
    }

    /// <summary>A prize waits. When the result can't be had it is asked for again with the next schedule.</summary>
    private void AskForResult()
    {
        if (!IsPlaying || MenuMgr.Instance is not { } menus || menus.getMenu(ResultMenu) != null) return;
        WarRequests.Ask<PBMsgAVAResult>(1, 7, request => request.avaResult = new() { previous = 0 }, result =>
        {
            resultRests = true;
            if (result != null) MenuMgr.Instance?.PushMenu(ResultMenu, new WarResult(result.ToBytes(), IsNew: true), "trans_zoomComp");
        }, _ => resultRests = true, once: "result");
    }

    /// <summary>What opens by itself over the loading screen would keep the game from beginning.</summary>
    internal static bool IsPlaying => GameMain.Instance.curSceneLev() >= GameMain.CITY_SCENCE_LEVEL;

    private const string ResultMenu = "AvaResultMenu";
}
