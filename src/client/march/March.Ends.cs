using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Each second, and what happens when a march's time is over.
public sealed partial class March
{
    private const int NewsSoon = 2, RallyNews = 5;

    private readonly List<QueueItem> round = [];
    /// <summary>Marches that have come home already: the server may tell of them once more.</summary>
    private readonly HashSet<(int City, int Id, long Time)> home = [];
    private long askForRalliesAt;
    private int rallyCity;

    public override void updateQueue()
    {
        for (var i = 0; i < queueArray.Count; i++) Update(queueArray[i]);
        FreeForgottenSlots();
        LookAtThisCity();
        if (askForRalliesAt > 0 && GameMain.unixtime >= askForRalliesAt)
        {
            askForRalliesAt = 0;
            RallyController.instance.getRallyMarchList();
        }
        BeginRunning();
    }

    /// <summary>What is told of rallies goes to the city in front; those of another were not heard.</summary>
    private void LookAtThisCity()
    {
        if (rallyCity == GameMain.Instance.getCurCityId()) return;
        rallyCity = GameMain.Instance.getCurCityId();
        if (MarchesHere.Any(march => march.InRally)) askForRalliesAt = GameMain.unixtime;
    }

    private void Update(BaseQueue queue)
    {
        round.Clear();
        round.AddRange(queue.itemList);
        foreach (var item in round)
        {
            if (item is not MarchVO march) continue;
            if (march.marchType == MarchType.AVA_SENDTROOP && GameMain.Ava.Event.IsOver(march.marchUnixTime)) EndWar(march);
            checkRallyMarchBattleAnimStatus(march);
            if (march.timeRemaining > 0) march.calcRemainingTime();
            else End(queue, march);
        }
    }

    private static void EndWar(MarchVO march)
    {
        march.timeRemaining = 0;
        march.marchStatus = MarchStatus.INACTIVE;
        if (march.rawData?["marchStatus"] is { } status) status.Value = MarchStatus.INACTIVE;
    }

    private void End(BaseQueue queue, MarchVO march)
    {
        if (march.marchStatus == MarchStatus.INACTIVE || march.ComesHome) queue.cancelItem(march);
        queueItemRemoved(march, queue.queueId);
    }

    /// <summary>A rally has waited long enough; the socket tells what becomes of it.</summary>
    public override void queueItemChanged(QueueItem qItem, int qId)
    {
        if (qItem is not MarchVO { InRally: true, marchStatus: MarchStatus.RALLY_WAITING or MarchStatus.RALLYING } march) return;
        march.marchStatus = MarchStatus.CLIENT_RALLY_WAIT;
        march.calcRemainingTime();
        AskForRallies();
    }

    /// <summary>News of a rally can be lost: the list brings them. When that is lost, too, it is asked for again.</summary>
    internal void AskForRallies() => askForRalliesAt = GameMain.unixtime + RallyNews;

    public override void queueItemRemoved(QueueItem qItem, int qId)
    {
        if (qItem is not MarchVO march) return;
        removeRallyMarchDic(march);
        switch (march.marchStatus)
        {
            case MarchStatus.DELETED: break;
            case MarchStatus.INACTIVE: Free(march, qId); break;
            case var _ when march.OffTheMap:
                march.marchStatus = MarchStatus.DELETED;
                marchHash.Remove((qId, march.id));
                getQueue(qId)?.cancelItem(march);
                AskForNews();
                ComeHome(march, qId);
                break;
            case MarchStatus.OUTBOUND: Arrive(march); break;
            case MarchStatus.RALLY_WAITING or MarchStatus.RALLYING when march.InRally: queueItemChanged(march, qId); break;
            default:
                // One that is called back waits for its new times, and has asked for them.
                if (march.EndTold == march.endTime) break;
                march.EndTold = march.endTime;
                AskForNews();
                if (march.ComesHome) ComeHome(march, qId);
                else Close(march);
                break;
        }
    }

    /// <summary>The slot is free. Where nobody was known to be, nothing has happened.</summary>
    private void Free(MarchVO march, int city)
    {
        if (!marchHash.Remove((city, march.id), out var known)) return;
        known.marchStatus = MarchStatus.INACTIVE;
        rallyMarchDic.Remove(march.marchId);        // the next march in this slot has the same number
        General.Instance.setGeneralStatus(city, march.knightId > 0 ? march.knightId : known.knightId, GeneralStatus.IDLE);
        if (ReferenceEquals(known, march)) return;
        // A slot that is told as free may tell nothing else: who was in it has ended.
        var ended = march.toXCoord == 0 && march.toYCoord == 0 ? known : march;
        if (ended.OffTheMap) ComeHome(ended, city);
        else Close(ended);
    }

    private void Arrive(MarchVO march)
    {
        march.marchStatus = march.Gathers ? MarchStatus.DEFENDING : MarchStatus.WAITING_FOR_REPORT;
        march.calcRemainingTime();
        if (!march.Gathers) march.titleStr = Datas.getArString(march.marchType switch
        {
            MarchType.TRANSPORT => "March.WaitForReportTransport",
            MarchType.REINFORCE => "March.WaitForReportReforince",
            MarchType.REASSIGN => "March.WaitForReportReassign",
            MarchType.SURVEY => "MainChrome.Loadingddd",
            _ => "March.WaitForReport",
        });
        AskForNews();
        if (march.InRally) AskForRallies();
        Close(march);
    }

    private void AskForNews() => WhenRunning(() => GameMain.Instance.dealyCallUpdateSeed(NewsSoon));

    private void ComeHome(MarchVO march, int city)
    {
        WhenRunning(() =>
        {
            if (!march.OffTheMap && home.Add((city, march.id, march.returnUnixTime)))
                foreach (var (kind, count) in march.unitReturnHash)
                    if (count > 0) Barracks.Instance.addUnitsToSeed(kind, count, city);
            General.Instance.setGeneralStatus(city, march.knightId, GeneralStatus.IDLE);
            Barracks.Instance.UpadateAllTroop();
        });
        Close(march);
    }

    private void Close(MarchVO march) => WhenRunning(() =>
    {
        if (march.marchStatus == MarchStatus.INACTIVE && march.Gathers) MyItems.Instance.AddRoziriLootItem(march.marchId);
        UpdateSeed.Instance.followCheckQuestForMarch(2);
        MenuMgr.Instance?.sendNotification(Constant.Notice.MARCH_ITEM_REMOVED, march);
        if (Stage.Current.Has<WorldBossController>() is { } bosses)
            bosses.SetBossState(march.toXCoord, march.toYCoord, WorldBossAnimationState.normal,
                WorldBOssAnimationAction.idle, WorldBossAnimationPar.frontalAttack, march.fromMarchSkinID);
    });
}
