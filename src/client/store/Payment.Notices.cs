/*
 * Keeps the one notice that the store shows and ends it when its time is up. A notice comes either
 * from a server tree or from a PaymentOfferData, and a new one replaces the old. updateQueue
 * recalculates the remaining time and, once it has run out, drops the notice and tells the menus.
 */
namespace Highmarch.Client;

// What the store tells on top of its list: a sale, an offer, or how far the next chest is.
public sealed partial class Payment
{
    public const int BlueLightNotice = 8;
    private const int LastTimedNotice = 3;

    public Notice? notice { get; private set; }

    /// <summary>
    /// The type is kept apart from the notice, so it stays readable after updateQueue has dropped
    /// that.
    /// </summary>
    public static int currentNoticeType => Lasting.currentNoticeType;

    public void setCurNoticeType(int type) => Lasting.currentNoticeType = type;

    public sealed class Notice : BaseVO
    {
        public long startTime, endTime, timeRemaining;
        /// <summary>1 and 2 a sale, 3 an offer, 8 the blue light.</summary>
        public int type;
        public int isRunning, pricePointType, rewardChestId, rewardValue, rewardValuePercentage, pricePoint;
        public float WorthBonus;

        public Notice() { }

        public Notice(PaymentOfferData offer)
        {
            (startTime, endTime, type, isRunning) = (offer.StartTime, offer.EndTime, offer.Type, 1);
            (pricePoint, pricePointType, rewardChestId) = (offer.PricePoint, offer.PricePointType, offer.RewardChestId);
            (rewardValue, rewardValuePercentage, WorthBonus) = (offer.RewardChestValue, offer.RewardChestValuePercentage, offer.WorthBonus);
        }

        public override void mergeDataFrom(object? src)
        {
            base.mergeDataFrom(src);
            (startTime, endTime, type) = (getLong("startTime"), getLong("endTime"), getInt("type"));
            // The blue light counts as running whatever the tree says; the other types take the
            // tree's value.
            isRunning = type == BlueLightNotice ? 1 : getInt("isRunning");
        }

        public void calcTime()
        {
            // Types 1 to 3 count down: an end at 1000 leaves 10 at time 990. The blue light stays
            // at 1 and so never runs out, and another type keeps the value it has.
            if (type is >= 1 and <= LastTimedNotice) timeRemaining = endTime - GameMain.unixtime;
            else if (type == BlueLightNotice) timeRemaining = 1;
        }
    }

    public void updateNotice(HashObject? tree)
    {
        if (tree == null) return;
        notice = new();
        notice.mergeDataFrom(tree);
        notice.calcTime();
        setCurNoticeType(notice.type);
    }

    public void updateNotice(PaymentOfferData? offer)
    {
        // This constructor leaves timeRemaining at 0 until updateQueue calculates it.
        if (offer != null) notice = new(offer);
    }

    /// <summary>
    /// BlueLightData.init writes type 8 into this same node; if there is no node, the present
    /// notice stays.
    /// </summary>
    public void reqNotice() => updateNotice(GameMain.Instance.getSeed()["blueLight"]);

    /// <summary>Called each second: ends the notice when its time is up.</summary>
    public void updateQueue()
    {
        if (notice == null) return;
        notice.calcTime();
        // At exactly 0 the notice still stands; it ends at the first negative value.
        if (notice.timeRemaining >= 0) return;
        // Cleared before the notification, so whoever handles that already finds no notice.
        notice = null;
        MenuMgr.Instance?.sendNotification(Constant.Notice.PAYMENT_NOTICE_END, null);
    }
}
