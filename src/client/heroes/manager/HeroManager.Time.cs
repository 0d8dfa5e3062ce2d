namespace Highmarch.Client;

// Heroes wake, and places open.
public sealed partial class HeroManager
{
    /// <summary>The clocks of both sides differ by seconds. By more it was set back, and goes on from there.</summary>
    private const int SetBack = 60;

    private long m_LastUpdateTime = GameMain.unixtime;
    private HeroSleep? m_HeroSpeedUpData;

    /// <summary>Opens slots and passes the heroes' time, at most once a second.</summary>
    public void Update()
    {
        if (GameMain.unixtime < m_LastUpdateTime - SetBack) m_LastUpdateTime = GameMain.unixtime;
        if (!m_CheckResult || GameMain.unixtime - m_LastUpdateTime < 1) return;
        OpenSlots();
        PassTime();
    }

    /// <summary>Home again, and tired. Heroes that are not known yet are passed over.</summary>
    public void SetHeroSleepStatus(long heroId, int sleepTime, int totalTime)
    {
        if (GetHeroInfo(heroId) is not { } hero) return;
        PassTime();
        (hero.SleepTotal, hero.SleepTime, hero.Status) = (totalTime, sleepTime, HeroStatus.Sleeping);
        Tell(Constant.Hero.HeroStatusUpdated);
    }

    public void SetHeroMarchStatus(long heroId)
    {
        if (Known(heroId, "SetHeroMarchStatus") is not { } hero) return;
        hero.Status = HeroStatus.Marching;
        Tell(Constant.Hero.HeroStatusUpdated);
    }

    /// <summary>Notes that a hero is back from the alliance's war and can be sent out.</summary>
    public void SetHeroAvaDeployableStatus(long heroId) => Known(heroId, "SetHeroAvaDeployableStatus")?.Status = HeroStatus.Assigned;

    /// <summary>The next second wakes who has slept enough. Who has woken meanwhile has nothing to lose.</summary>
    public void SubtractHeroSleepTime(long heroId, long subtractTime)
    {
        if (Known(heroId, "SubtractHeroSleepTime") is { Status: HeroStatus.Sleeping } hero) hero.SleepTime = (int)Math.Max(hero.SleepTime - subtractTime, int.MinValue);
    }

    /// <summary>The sleep as a job for the screens that make jobs shorter; none when he is awake.</summary>
    public QueueItem? GetNewHeroSpeedUpData(HeroInfo? heroInfo)
    {
        if (heroInfo is not { Status: HeroStatus.Sleeping }) return null;
        var end = GameMain.unixtime + heroInfo.SleepTime;
        return m_HeroSpeedUpData = new()
        {
            heroId = heroInfo.Id, id = unchecked((int)heroInfo.Id), classType = QueueType.Hero,
            startTime = end - heroInfo.SleepTotal, endTime = end, needed = heroInfo.SleepTime, timeRemaining = heroInfo.SleepTime,
        };
    }

    /// <summary>The hero's rest that the player wanted to speed up last.</summary>
    public HeroSleep? GetLastHeroSpeedUpData() => m_HeroSpeedUpData;

    private void OpenSlots()
    {
        var (level, opened) = (GameMain.Instance.getPlayerLevel(), false);
        foreach (var slots in m_HeroSlotLists)
            foreach (var slot in slots)
            {
                if (slot.Status != HeroSlotStatus.Locked || slot.ActiveLevel > level) continue;
                slot.Status = HeroSlotStatus.Unassigned;
                opened = true;
            }
        if (opened) Tell(Constant.Hero.HeroStatusUpdated);
    }

    /// <summary>Takes the time since it was last done off all sleeps. Whoever is told of a sleep does this first: it is true from now on.</summary>
    private void PassTime()
    {
        var elapsed = (int)(GameMain.unixtime - m_LastUpdateTime);
        if (elapsed < 1) return;
        m_LastUpdateTime = GameMain.unixtime;
        var woken = 0;
        foreach (var hero in m_HeroList.Values)
        {
            hero.SleepTime -= elapsed;
            if (hero.SleepTime > 0 || hero.Status != HeroStatus.Sleeping) continue;
            (hero.SleepTime, hero.Status) = (0, HeroStatus.Assigned);
            woken++;
        }
        while (woken-- > 0) Tell(Constant.Hero.HeroStatusUpdated);      // after the walk: who hears it may ask for anything
    }

    /// <summary>Before the first list nobody is known, and news of heroes are no fault.</summary>
    private HeroInfo? Known(long heroId, string who)
    {
        if (GetHeroInfo(heroId) is { } hero) return hero;
        if (Ready) Oops(who + ": Can not found hero by id '{0}'.", heroId);
        return null;
    }

    private static void Tell(string news) => MenuMgr.Instance?.SendNotification(news, null);
}
