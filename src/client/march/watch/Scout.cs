/*
 * Keeps a queue of scouts for each city, with the city id as queue id. Rows come from the seed
 * through Refill or from the server's reply to scout(), and both build them with Item. lastItem is
 * shared by all cities and marks whose row is the current one; Newest moves it and closes the row
 * before. init must come first, since Refill reads the seed.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The player's scouts: one at a time from each city.</summary>
public sealed class Scout : BaseQueueMgr
{
    private const int NewsSoon = 2;

    private HashObject seed = new();
    private ScoutItem? lastItem;
    /// <summary>
    /// False while init refills the queues, so queueItemAdded does not announce scouts that were
    /// already on their way.
    /// </summary>
    private bool inited;

    public static Scout Instance => Stage.Current.One<Scout>();

    public sealed class ScoutItem : QueueItem
    {
        public string x = "", y = "";
        /// <summary>Whether this scout's row may go: he has come back with his report, or another one has left since.</summary>
        public bool close;
    }

    public void init(HashObject sd)
    {
        (seed, inited) = (sd, false);
        clearAll();
        Refill();
        inited = true;
    }

    /// <summary>The whole state has come anew, perhaps with a scout whose answer was lost.</summary>
    public void Refill()
    {
        var city = GameMain.Instance.getCurCityId();
        // No entry for this city, or an end that has passed, means there is no scout to show.
        if (seed.At("scouting", "city" + _Global.GetString(city)) is not { } sent || _Global.INT64(sent["scoutingUnixtime"]) <= GameMain.unixtime) return;
        var told = Item(sent["xCoord"], sent["yCoord"], sent);
        // Queues the item only if Renewed hands back this very one, so a scout already in the
        // queue is not added twice.
        if (QueueItem.Renewed(getAndCreatQueue(city).itemList, told) == told) add2Queue(told, city);
    }

    public override BaseQueue creatQueueClass(int qId) => new() { max_num = 1 };

    private static ScoutItem Item(HashObject? x, HashObject? y, HashObject told)
    {
        // The reply tells end and duration, and the start is worked out: end 1000 with duration
        // 300 gives start 700.
        var end = _Global.INT64(told["scoutingUnixtime"]);
        var item = new ScoutItem
        {
            x = _Global.GetString(x), y = _Global.GetString(y), classType = QueueType.ScoutQueue, endTime = end, startTime = end - _Global.INT64(told["scoutingDuration"]),
            cityId = GameMain.Instance.getCurCityId(),
        };
        item.titleStr = $"{Datas.getArString("Common.Scouting")} ({item.x},{item.y})";
        item.calcRemainingTime();
        return item;
    }

    public long getScoutTime(int targetX, int targetY)
    {
        var city = GameMain.Instance.GetCityInfo(GameMain.Instance.getCurCityId());
        return MarchRules.ScoutTime(_Global.INT32(city?["a2"]), _Global.INT32(city?["a3"]), targetX, targetY);
    }

    /// <summary>
    /// The price of speeding up the whole way plus a fixed extra, so it stays above the plain
    /// speed-up cost.
    /// </summary>
    public int getScoutInstantlyGems(long time) => SpeedUp.Instance.getTotalGemCost(time) + GemRules.ScoutsAtOnce;
    public int getScoutInstantlyGems(int targetX, int targetY) => getScoutInstantlyGems(getScoutTime(targetX, targetY));

    public QueueItem? getScout() => getItemAtQueue(0, GameMain.Instance.getCurCityId());

    /// <param name="holder">The ruler whom the scouts shall find there; 0 for whoever it is. Nobody pays for a look at what he has left.</param>
    public void scout(string xCoord, string yCoord, bool instant, Action<bool>? okCallback, int holder = 0)
    {
        var time = getScoutTime(_Global.INT32(xCoord), _Global.INT32(yCoord));
        var price = instant ? getScoutInstantlyGems(time) : 0;
        if (instant && !Payment.Instance.CheckGems(price)) return;
        // The city is fixed before the request, so the reply goes to the queue of the city that
        // sent the scout, even if the player has switched meanwhile.
        var (city, items) = (GameMain.Instance.getCurCityId(), instant ? SpeedUp.Instance.getItemListString(time) : "");
        if (instant) GemSpending.Confirm(price, Send);
        else Send();

        void Send() => VeskNet.reqScout(new object[] { city, xCoord, yCoord, instant ? "true" : "false", "false", price, items, holder }, reply =>
        {
            // Gems are taken off only when the reply comes; a request that fails costs nothing
            // here.
            if (instant) Payment.Instance.SubtractGems(price, !_Global.GetBoolean(reply["isWorldGem"]));
            var item = Item(reply["scoutingXCoord"], reply["scoutingYCoord"], reply);
            add2Queue(item, city);
            Newest(item);
            GameMain.Instance.seedUpdateAfterQueue(false);
            okCallback?.Invoke(instant);
        }, null);
    }

    private void Newest(QueueItem item)
    {
        // The same item can come twice, from queueItemAdded and then from Send, and must not close
        // its own row.
        if (lastItem != item) lastItem?.close = true;
        lastItem = item as ScoutItem;
    }

    public override void queueItemAdded(QueueItem qItem, int qId)
    {
        if (!inited) return;
        // Only a scout of the current city is announced, but one from any city becomes lastItem.
        if (qId == GameMain.Instance.getCurCityId()) MenuMgr.Instance?.OnStartMarch(qItem);
        Newest(qItem);
    }

    /// <summary>A scout has arrived: asks for news soon, because what he has seen comes by mail.</summary>
    public override void queueItemRemoved(QueueItem qItem, int qId)
    {
        WhenRunning(() => GameMain.Instance.dealyCallUpdateSeed(NewsSoon));
        Newest(qItem);
        qItem.titleStr = Datas.getArString("Common.Scouting");
        qItem.showSpeedUp = qItem.showTime = false;
    }

    /// <summary>
    /// Marks the row of the latest scout, whichever city it left from; without one nothing happens.
    /// </summary>
    public void closeScoutProgress() => lastItem?.close = true;
}
