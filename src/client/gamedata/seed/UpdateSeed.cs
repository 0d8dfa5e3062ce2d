using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Keeps the player's state current: asks the server for what has changed, merges the answer, and plans the next question.
/// One question runs at a time; who asks meanwhile is served by the one under way.
/// </summary>
public sealed partial class UpdateSeed
{
    private const int UntilNext = 30, Soon = 1;
    /// <summary>Seconds between two questions for the whole state because of unsound news: a fault that stays would ask each time.</summary>
    private const double UntilWhole = 300;

    private HashObject seed = new();
    private bool updateSeedDisabled, g_update_seed_ajax_do;
    private double wholeFrom;
    private long day;
    private bool isUnsound;
    private int needCheckQuestCnt, needCheckQuestCntForMarch, needCheckQuestCntForBuilding;

    public UpdateSeed() => steps = [.. OwnParts(), .. Switches(), .. Boosts(), .. Managers()];

    public static UpdateSeed Instance => Stage.Current.One<UpdateSeed>();

    /// <summary>Takes the player's tree, into which news are merged from now on. Who asked for news before this start was ready gets no answer, and waits for none.</summary>
    public void init(HashObject seed)
    {
        this.seed = seed;
        day = Today;
        updateSeedDisabled = g_update_seed_ajax_do = false;
    }

    /// <summary>Asks for nothing more until the game starts anew.</summary>
    public bool DisableUpdateSeed { set => updateSeedDisabled = value; }

    /// <summary>The server counts late: the quests of troops are looked at after each of the next answers, so many times.</summary>
    public void followCheckQuest(int cnt) => needCheckQuestCnt = Math.Max(needCheckQuestCnt, cnt);
    public void followCheckQuestForBuiding(int cnt) => needCheckQuestCntForBuilding = Math.Max(needCheckQuestCntForBuilding, cnt);
    /// <summary>Lets the quests about marches be checked once the next answers that tell of marches have come, so many of them.</summary>
    public void followCheckQuestForMarch(int cnt) => needCheckQuestCntForMarch = Math.Max(needCheckQuestCntForMarch, cnt);

    /// <summary>News, or the whole state, have been asked for and not come yet.</summary>
    public bool IsAsking => g_update_seed_ajax_do || GameMain.Instance.IsFetchingState;

    public void update_seed_ajax() => update_seed_ajax(0, null);
    public void update_seed_ajax_Force() => update_seed_ajax(1, null);

    /// <summary>Asks for news, unless that is going on. The callback runs when they are merged; not when the server has none to tell.</summary>
    public void update_seed_ajax(int marchForceUpdateFlag, Action? updateSeedDoneCallback)
    {
        if (g_update_seed_ajax_do || updateSeedDisabled) return;
        if (GameMain.Instance.IsFetchingState)
        {
            GameMain.Instance.invokeUpdateSeedInTime(Soon);
            return;
        }
        g_update_seed_ajax_do = true;
        var orders = VeskNet.Orders;
        VeskNet.UpdateSeed(marchForceUpdateFlag, reply =>
        {
            try
            {
                if (autoUpdateResult(reply)) updateSeedDoneCallback?.Invoke();
                if (Due(ref needCheckQuestCntForBuilding)) Quests.Instance.checkForBuilding();
                if (Due(ref needCheckQuestCnt)) Quests.Instance.checkForTroop();
                MenuMgr.Instance?.mainChrom?.UpdateChromeButtonScrolls();
            }
            finally
            {
                PlanNext(orders);   // also when the merge has failed: the next news may be sound
            }
            FetchWhole();
        }, _ => PlanNext(orders));
    }

    private static long Today => GameMain.unixtime / Duration.Day;

    /// <summary>Once the server answers again, what was lost on the way is made good. A new day brings tasks and counts of which no news tell.</summary>
    private void FetchWhole()
    {
        var now = Stage.Current.Clock.Now;
        if (day != Today) (day, GameMain.isUpdateSeed) = (Today, true);
        if (isUnsound && now >= wholeFrom) (isUnsound, wholeFrom, GameMain.isUpdateSeed) = (false, now + UntilWhole, true);
        // Not while an order waits for its answer, or for "Retry": what that tells would be counted twice.
        if (MenuMgr.Instance != null && !VeskNet.IsAwaited && !ErrorMgr.Instance.IsShowError()) GameMain.Instance.updateSeed();
    }

    /// <summary>
    /// Days and events end on a beat. Then news are asked for at once, or open pages would offer for a while what is over. News that an order has crossed may
    /// be older than what it did: others follow them.
    /// </summary>
    private void PlanNext(int orders)
    {
        g_update_seed_ajax_do = false;
        var untilBeat = EventCalendar.Beat - GameMain.unixtime % EventCalendar.Beat;
        GameMain.Instance.invokeUpdateSeedInTime(VeskNet.Orders != orders ? Soon : (int)Math.Min(UntilNext, untilBeat + 1));
    }

    private static bool Due(ref int count)
    {
        if (count <= 0) return false;
        count--;
        return true;
    }
}
