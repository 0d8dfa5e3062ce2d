namespace Highmarch.Client;

/// <summary>A timed job on the server's clock. Queues, rows and speed-up screens hold the same object, so all see its times change.</summary>
public class QueueItem : BaseVO
{
    private const int HelpPause = 60;

    public int id, itemType, cityId;
    public string itemName = "";
    public long startTime, endTime, needed, timeRemaining;
    public QueueType classType;
    /// <summary>The level that the job leads to.</summary>
    public int level;
    public string titleStr = "";
    /// <summary>Uses that are left; a row that has some stays beyond its time.</summary>
    public int remainCount;
    public bool showSpeedUp = true, showTime = true, showExtraButton;
    public string btnStr = "", btnAction = "", extraBtnStr = "", extraBtnAction = "";
    public int help_cur, help_max;
    /// <summary>The button that asks the alliance for help must be looked at anew.</summary>
    public bool helpNeedCheck = true;
    /// <summary>Under which the speed-up screens remember the job's full duration.</summary>
    public string customKey = "";
    public long last_help_time;
    /// <summary>Whether help was asked for less than a minute ago.</summary>
    public bool help_tick;

    public virtual void calcRemainingTime()
    {
        needed = endTime - startTime;
        timeRemaining = endTime - GameMain.unixtime;
        if (!help_tick || GameMain.unixtime - last_help_time <= HelpPause) return;
        helpNeedCheck = true;
        help_tick = false;
    }

    /// <summary>Moves the job so that it ends at that time; its length stays.</summary>
    public virtual void speed2EndTime(long neweta)
    {
        startTime += neweta - endTime;
        endTime = neweta;
    }

    /// <summary>
    /// The record for a job that is told anew. One that is known and still runs keeps its record, with the new times: a row or
    /// an open speed-up screen would show, and pay for, the old ones.
    /// </summary>
    public static T Renewed<T>(IReadOnlyCollection<QueueItem> known, T told) where T : QueueItem
    {
        foreach (var job in known)
        {
            if (job is not T same || same.endTime <= GameMain.unixtime || !same.IsSameAs(told)) continue;
            same.Renew(told);
            return same;
        }
        return told;
    }

    /// <summary>The state came anew: rows and screens that still show a job which is no more let it go.</summary>
    public static void EndLost(IEnumerable<QueueItem> known, IEnumerable<QueueItem> running)
    {
        foreach (var job in known.Except(running))
        {
            job.endTime = 0;
            job.calcRemainingTime();
        }
    }

    protected virtual bool IsSameAs(QueueItem told) => (told.id, told.cityId, told.itemType, told.level) == (id, cityId, itemType, level);

    /// <summary>Takes over what may have changed of a running job.</summary>
    protected virtual void Renew(QueueItem told)
    {
        (startTime, endTime, needed, timeRemaining) = (told.startTime, told.endTime, told.needed, told.timeRemaining);
        if (told.help_max > 0) (help_cur, help_max) = (told.help_cur, told.help_max);
    }

    public virtual bool willBeRemoveFromBar => timeRemaining < 1;

    public bool canUseHelp() => help_cur < help_max && !help_tick;

    public void helpSended()
    {
        last_help_time = GameMain.unixtime;
        help_tick = true;
    }
}
