using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// The player's own marches in rallies: what the push socket tells of them counts, not the clock of their queue.
public sealed partial class March
{
    /// <summary>Seconds that a battle can be watched before the troops turn back.</summary>
    private const int delayRallyMarchReturn = 4;

    private readonly Dictionary<int, PBMsgMarchInfo> rallyMarchDic = [];

    private IEnumerable<MarchVO> MarchesHere => getQueue(GameMain.Instance.getCurCityId())?.itemList.OfType<MarchVO>() ?? [];

    public void addRallyMarchDic(PBMsgMarchInfo march)
    {
        // The list of rallies doesn't say how a battle ended: what the socket has told of the same leg stays.
        if (march.isWin == 0 && rallyMarchDic.GetValueOrDefault(march.marchId) is { } known && known.startTimeStamp == march.startTimeStamp) march.isWin = known.isWin;
        rallyMarchDic[march.marchId] = march;
    }

    public PBMsgMarchInfo? getRallyMarchById(int marchId)
    {
        if (!rallyMarchDic.TryGetValue(marchId, out var march)) _GlobalLog.LogWarning($"March.getRallyMarchById  Donot have marchId {marchId} in rallyMarchDic!");
        return march;
    }

    public void changeRallyMarchItem(PBMsgMarchInfo news)
    {
        if (Here(news.marchId) is not { marchStatus: not MarchStatus.INACTIVE } march) return;      // what comes late wakes nobody who is home
        if (news.marchStatus == MarchStatus.HALF_RETURN) news.marchStatus = MarchStatus.RETURNING;
        else if (news.marchStatus == MarchStatus.RETURNING)
        {
            if (news.marchType == MarchType.RALLY_ATTACK && news.startTimeStamp == news.endTimeStamp) march.marchStatus = MarchStatus.INACTIVE;
            else
            {
                addRallyMarchDic(news);
                TurnBack(march);
            }
            return;
        }
        addRallyMarchDic(news);
        updateRallyMarchData(news.marchId);
    }

    /// <summary>Brings the player's march up to date with the last news of its rally.</summary>
    public void updateRallyMarchData(int marchId)
    {
        if (getRallyMarchById(marchId) is not { } news || Here(marchId) is not { } march) return;
        var length = news.endTimeStamp - news.startTimeStamp;
        march.rallyId = news.rallyId;
        march.marchUnixTime = march.startTime = news.startTimeStamp;
        march.destinationUnixTime = march.endTime = news.endTimeStamp;
        march.returnUnixTime = GameMain.unixtime + 2 * length;
        march.timeRemaining = length;
        march.isSocketMarchData = true;
        (march.toXCoord, march.toYCoord, march.fromXCoord, march.fromYCoord) = (news.toX, news.toY, news.fromX, news.fromY);
        (march.marchType, march.marchTypeStr) = (news.marchType, getMarchTypeString(news.marchType));
        (march.marchStatus, march.marchStatusStr) = (news.marchStatus, getMarchStatusString(news.marchStatus));
        march.titleStr = $"{march.marchStatusStr} ( {news.toX},{news.toY})";
        march.isWinner = news.isWin;
        march.showTime = true;
        (march.showSpeedUp, march.showExtraButton) = Buttons(news);
        if (!march.ComesHome && march.rawData is { } record) Keep(news, record);
        MenuMgr.Instance?.mainChrom?.updateMarchProgress(march, marchId);
    }

    /// <summary>
    /// The queues are made anew from the records whenever another city is in front, and leave out who seems to have arrived. Of the way home the other news tell.
    /// </summary>
    private static void Keep(PBMsgMarchInfo news, HashObject record)
    {
        (record["marchStatus"], record["marchUnixTime"], record["destinationUnixTime"]) = (new(news.marchStatus), new(news.startTimeStamp), new(news.endTimeStamp));
        (record["toXCoord"], record["toYCoord"]) = (new(news.toX), new(news.toY));
    }

    /// <summary>Each second: a battle that has been seen is over.</summary>
    public void checkRallyMarchBattleAnimStatus(MarchVO march)
    {
        if (march.marchStatus == MarchStatus.WAITING_FOR_REPORT && march.InRally
            && rallyMarchDic.GetValueOrDefault(march.marchId) is { marchStatus: MarchStatus.RETURNING, IsRally: true })
            TurnBack(march);
    }

    /// <summary>A rally march has come home.</summary>
    public void removeRallyMarchDic(MarchVO march)
    {
        if (march.marchStatus == MarchStatus.RETURNING && march.InRally && rallyMarchDic.Remove(march.marchId))
            _GlobalLog.LogWarning($"March.removeRallyMarchDic marchId {march.marchId}");
    }

    /// <summary>Rally marches that the server does not name any more are over.</summary>
    public void checkMySelfRallyMarchIsReturn(IEnumerable<PBMsgMarchInfo> marches)
    {
        var named = marches.Select(march => march.marchId).ToHashSet();
        foreach (var march in MarchesHere)
            if (march.InRally && !named.Contains(march.marchId)) march.marchStatus = MarchStatus.INACTIVE;
    }

    private static (bool SpeedUp, bool Extra) Buttons(PBMsgMarchInfo news) => (news.marchType, news.marchStatus) switch
    {
        (MarchType.JION_RALLY_ATTACK, MarchStatus.OUTBOUND or MarchStatus.RETURNING) => (true, false),
        (MarchType.RALLY_ATTACK, MarchStatus.OUTBOUND or MarchStatus.RETURNING) => (true, false),
        (MarchType.RALLY_ATTACK, MarchStatus.RALLY_WAITING or MarchStatus.RALLYING) => (false, true),
        _ => (false, false),
    };

    /// <summary>Sends a rally march home, after time enough to see its battle on the map. One that has never left, or turns halfway, goes home at once.</summary>
    private void TurnBack(MarchVO march)
    {
        var fights = march.isFighting || march.marchStatus is MarchStatus.OUTBOUND or MarchStatus.WAITING_FOR_REPORT;
        if (fights && Math.Abs(GameMain.unixtime - (march.isFighting ? march.fightingTime : march.endTime)) < delayRallyMarchReturn) return;
        march.isFighting = false;
        updateRallyMarchData(march.marchId);
    }

    private MarchVO? Here(int marchId)
    {
        var march = getMarch(marchId);
        if (march == null) _GlobalLog.LogWarning($"March.changeRallyMarchItem  Donot have marchId {marchId} in marchList!");
        return march;
    }
}
