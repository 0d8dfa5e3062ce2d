/*
 * Spends items to shorten a march or a hero's sleep, and carries the server's new end time into
 * local state. RequestSpeedUp sends the order, and OnSpeedUpOk takes off the items, updates what
 * the reply names and sends a notification with AvaSpeedUpData. The Of methods give marches and
 * heroes that same shape.
 */
using static Highmarch.Rules.Constant.AvaSpeedUpType;

namespace Highmarch.Client;

/// <summary>Horns that let a march arrive earlier, or a hero wake.</summary>
public sealed class AvaSpeedUp(AvaManager avaEntry) : AvaModule(avaEntry)
{
    /// <summary>What is hurried, and how long it takes.</summary>
    public sealed class AvaSpeedUpData
    {
        /// <summary>The id of the march, or the player's own id of the hero.</summary>
        public int id;
        /// <summary>
        /// For a hero a speed-up changes only the end: with start 100, end 400 and total 300, a new
        /// end of 250 leaves the total at 300.
        /// </summary>
        public int type, startTime, endTime, origTotalTime;
    }

    public const string Busy = "speed up";

    public void RequestSpeedUp(PBMsgReqAVA.SpeedUp speedUp) => WarRequests.Ask<PBMsgAvaSpeedUp>(9, 1, request => request.speedUpData = speedUp, OnSpeedUpOk, once: Busy);

    private void OnSpeedUpOk(PBMsgAvaSpeedUp? done)
    {
        if (done == null) return;
        MyItems.Instance.subtractItem(done.itemId, done.itemCount);
        // Goes out with zeros if the march or hero isn't found here, so listeners must expect an
        // id of 0.
        var data = new AvaSpeedUpData();
        if (done.type == AvaMarchSpeedUp && done.marchInfo is { } told && AvaEntry.March.GetMarchById(told.marchId) is { } march)
        {
            // Must come before Of, which copies the end time into the notification.
            march.EndTime = told.endTime;
            data = Of(march);
        }
        else if (done.type == AvaHeroSpeedUp && done.heroInfo is { } woken && AvaEntry.Units.GetRowHeroById(woken.userHeroId) is { } hero)
        {
            hero.sleepEndTime = woken.sleepEndTime;
            data = Of(hero);
            AvaEntry.Units.InitHeroInfoList();
        }
        MenuMgr.Instance?.SendNotification(Constant.Notice.AvaUseSpeedUpItemOk, data);
    }

    public static AvaSpeedUpData Of(AvaBaseMarch march) =>
        new() { id = march.MarchId, type = AvaMarchSpeedUp, startTime = (int)march.StartTime, endTime = (int)march.EndTime, origTotalTime = (int)march.OrigTotalTime };

    public static AvaSpeedUpData Of(PBMsgAVATroop.Hero hero) =>
        new() { id = hero.userHeroId, type = AvaHeroSpeedUp, startTime = hero.sleepStartTime, endTime = hero.sleepEndTime, origTotalTime = hero.sleepTotal };
}
