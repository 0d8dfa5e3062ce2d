/*
 * Drives the DAO through inserts, updates, reads and deletions and compares its pages and counters
 * with totals worked out by hand. Inbox mails are keyed by id and box, so 2_0 and 2_1 are
 * different mails with the same id. Pages start at 1 and run from the highest id down. The tests
 * on rewards set GameMain.unixtime themselves, since a reward's age is measured against that
 * clock.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the mail store keeps, counts and gives back.</summary>
public sealed class MessageDAOTests : IDisposable
{
    private readonly MailStore store = new();

    private MessageDAO Dao => store.Dao;
    private MessageStatistics Counts => store.Counts;

    public void Dispose() => store.Dispose();

    [Fact]
    public void EachBoxKeepsItsNewestMailsWithWhatIsAttachedToThem()
    {
        const string Gift = ""","itemRewards":{"1":5}""";
        Dao.InsertInboxMessage([MailStore.Mail(1, true, more: Gift), .. MailStore.Mails(2, 499, true)], true);
        Dao.InsertInboxMessage([MailStore.Mail(1, more: Gift), .. MailStore.Mails(2, 9)], false);
        Assert.Equal((500, 10, 2), (Counts.AllSysMailCount, Counts.AllInboxCount, Dao.CountEmailsHavingPrize()));
        // The system box is full at 500, so mail 501 pushes out mail 1 together with its gift, and
        // the gifts fall from 2 to 1. Mail 1 of the player's box has the same id and must keep its
        // own.
        Dao.InsertInboxMessage([MailStore.Mail(501, true)], true);
        Assert.Equal((500, 10, 1), (Counts.AllSysMailCount, Counts.AllInboxCount, Dao.CountEmailsHavingPrize()));
        // With one mail to a page, page 500 is the oldest that was kept, here mail 2 of the system
        // box.
        Assert.Equal("2_1", MailStore.Keys(Dao.SelectInboxMessages(500, 1, 1)));
        Assert.NotNull(Dao.GetPrizeInMail(1, false));
        Assert.Null(Dao.GetPrizeInMail(1, true));
    }

    /// <summary>What players write into the box never costs a gift that can still be claimed.</summary>
    [Fact]
    public void AGiftStaysWhileItCanBeClaimed()
    {
        const string Gift = ""","claimStatus":0,"itemRewards":{"1":5}""";
        // Mail 1 is now 864001 seconds old and past claiming, while mail 2 is exactly 864000 and
        // still counts.
        GameMain.unixtime = 1_700_000_000 + 864_000 + 2;
        Dao.InsertInboxMessage([.. Enumerable.Range(1, 3).Select(id => MailStore.Mail(id, sender: 0, more: Gift)), .. MailStore.Mails(4, 500)], false);
        Assert.Equal([2, 3], Dao.GetAllUnClaimedPrizeInMails().Select(prize => prize.emailId));
        // The 500 player mails fill their limit, and gifts 2 and 3 are kept beyond it. They come
        // from sender 0, so they are counted with the system's mails although they lie in the
        // player's box.
        Assert.Equal((500, 2, 2), (Counts.AllInboxCount, Counts.AllSysMailCount, Dao.CountEmailsHavingPrize()));
        // Once claimed, gift 3 loses its protection. The next insert drops it along with the
        // oldest player mail, which leaves 500 mails and gift 2.
        Dao.ClaimPrize(3, false);
        Dao.InsertInboxMessage([MailStore.Mail(504)], false);
        Assert.Equal((500, 1, 1), (Counts.AllInboxCount, Counts.AllSysMailCount, Dao.CountEmailsHavingPrize()));
    }

    [Fact]
    public void TheOtherTablesKeepTheirNewestToo()
    {
        Dao.InsertOutBoxMessage(MailStore.Mails(1, 501));
        Dao.InsertReportMessage(MailStore.Reports(1, 1001));
        // The two events share one limit: 250 and 251 reports make 501, so report 1 is dropped.
        Dao.InsertAvaReportMessage([.. MailStore.Reports(1, 250, 1), .. MailStore.Reports(251, 251, 2)]);
        Assert.Equal((500, 1000, 500), (Counts.AllOutBoxCount, Counts.AllReportCount, Counts.AllAvaReportCount));
        Assert.Equal((501, 1001, 501), (Counts.OutboxMaxId, Counts.ReportMaxId, Counts.AvaReportMaxId));
        Assert.Equal(("2", "2", "2"), (MailStore.Keys(Dao.SelectOutBoxMessages(500, 1)), MailStore.Keys(Dao.SelectReports(1000, 1)), MailStore.Keys(Dao.SelectAvaReports(500, 1))));
        // Event 1 is the one that is kept. It had 250 reports and lost report 1 to the limit,
        // which leaves 249.
        Dao.DeleteAvaReportsExcludingEventId(1);
        Assert.Equal(249, Counts.AllAvaReportCount);
    }

    [Fact]
    public void AGiftOfTheSystemInThePlayersBoxIsListedWithTheSystemsMails()
    {
        // Mail 2 has sender 0, and that alone moves it from the player's list to the system's; no
        // reward is attached to it here.
        Dao.InsertInboxMessage([MailStore.Mail(1), MailStore.Mail(2, sender: 0), MailStore.Mail(3)], false);
        Dao.InsertInboxMessage([MailStore.Mail(2, true)], true);
        Assert.Equal("2_0 2_1", string.Join(" ", Dao.SelectInboxMessages(1, 10, 1)!.Keys.Order()));
        Assert.Equal("3_0 1_0", MailStore.Keys(Dao.SelectInboxMessages(1, 10, 0)));
        Assert.Equal((2, 2, 2, 2, 4), (Counts.AllInboxCount, Counts.AllSysMailCount, Counts.UnReadInobxCount, Counts.UnreadSysMailCount, Counts.UnreadCount));
        // Marks both 2_0 and 2_1 as read, since the unread system mails fall from 2 to 0. The
        // deletion that follows is narrower and takes only 2_0.
        Dao.SetMessageReaded(2, true);
        Assert.Equal((2, 0), (Counts.UnReadInobxCount, Counts.UnreadSysMailCount));
        Dao.DeleteInbox(2, false);
        Assert.Equal("2_1", MailStore.Keys(Dao.SelectInboxMessages(1, 10, 1)));
        Assert.Equal(1, _Global.INT32(Dao.SelectInboxMessages(1, 10, 1)!.At("2_1", "messageRead")));
    }

    [Fact]
    public void HighestIdsNeverFall()
    {
        Dao.InsertInboxMessage(MailStore.Mails(1, 9), false);
        Dao.InsertInboxMessage(MailStore.Mails(1, 5, true), true);
        // Six mails are left but the highest id stays 9. It is stored apart from the mails, so it
        // outlives even an empty box and a restart.
        Dao.DeleteInboxs([7, 8, 9], null);
        Assert.True(Dao.UpdateMessage(MailStore.Mail(3), false));       // refreshed while newer ones are deleted
        Assert.Equal((9, 5, 6), (Counts.InboxMaxId, Counts.SysMaxId, Counts.AllInboxCount));
        Dao.DeleteAllInbox();
        store.Restart();
        Assert.Equal((9, 5, 0), (Counts.InboxMaxId, Counts.SysMaxId, Counts.AllInboxCount));
    }

    /// <summary>
    /// The second id does not fit into 32 bits, and the third record has text for its time. The
    /// last one has a usable id but no time: it is not stored, yet it raises the highest id to 9.
    /// </summary>
    [Theory]
    [InlineData("""{"isSysbox":0,"unixTime":5,"messageRead":0}""", 4)]                                  // no id
    [InlineData("""{"messageId":99999999999,"isSysbox":0,"unixTime":5,"messageRead":0}""", 4)]
    [InlineData("""{"messageId":3,"isSysbox":0,"unixTime":"soon","messageRead":0}""", 4)]
    [InlineData("""{"messageId":9,"isSysbox":0,"messageRead":0}""", 9)]                                 // never asked for again
    public void ABadRecordCostsItselfOnly(string bad, int highest)
    {
        Dao.InsertInboxMessage([MailStore.Mail(1), JSONParse.ParseStatic(bad)!, MailStore.Mail(4)], false);
        Assert.Equal("4_0 1_0", MailStore.Keys(Dao.SelectInboxMessages(1, 10, 0)));
        Assert.Equal(highest, Counts.InboxMaxId);
        Assert.False(Dao.UpdateMessage(JSONParse.ParseStatic(bad), false));
        Assert.Equal(2, Counts.AllInboxCount);
    }

    [Fact]
    public void AMailIsOnlyReplacedByOneOfItsBox()
    {
        Dao.InsertInboxMessage([MailStore.Mail(4, true)], true);
        // Mail 4 is stored in the system box, so a record that names the other box is refused even
        // when the argument says system. An id that is not stored and a null record give false as
        // well.
        Assert.False(Dao.UpdateMessage(MailStore.Mail(4), true));
        Assert.False(Dao.UpdateMessage(MailStore.Mail(0, true), true));
        Assert.False(Dao.UpdateMessage(null, true));
        Assert.True(Dao.UpdateMessage(MailStore.Mail(4, true, more: ""","subject":"new" """), true));
        Assert.Equal("new", _Global.GetString(Dao.SelectInboxMessages(1, 10, 1)!.At("4_1", "subject")));
    }

    [Fact]
    public void RecordsComeBackInTheirOrder()
    {
        // Inserted out of order on purpose: the pages must sort by id, while the keys inside
        // boxContent must keep the order in which they arrived.
        Dao.InsertReportMessage([MailStore.Report(5), MailStore.Report(11, 1), MailStore.Report(7)]);
        var page = Dao.SelectReports(1, 2)!;
        Assert.Equal("11 7", MailStore.Keys(page));
        Assert.Equal("z a s1Gear", MailStore.Keys(page.At("11", "boxContent")));
        Assert.Equal("m b", MailStore.Keys(page.At("11", "boxContent", "a")));
        // The read mark comes from reportStatus: 1 gives a read report, 2 an unread one.
        Assert.Equal((1, 0), (_Global.INT32(page.At("11", "messageRead")), _Global.INT32(page.At("7", "messageRead"))));
        // A page past the end is empty, but page 0 or a page size of 0 gives null.
        Assert.Equal(("5", "", "none", "none"),
            (MailStore.Keys(Dao.SelectReports(2, 2)), MailStore.Keys(Dao.SelectReports(3, 2)), MailStore.Keys(Dao.SelectReports(0, 2)), MailStore.Keys(Dao.SelectReports(1, 0))));
    }

    [Fact]
    public void ReadingAndDeletingReportsCountsEachKindForItself()
    {
        Dao.InsertReportMessage(MailStore.Reports(1, 5));
        Dao.InsertAvaReportMessage(MailStore.Reports(1, 4));
        // Id 77 does not exist and must not disturb the count. Reports 1 and 2 are read, then 2
        // and 3 deleted, so 1, 4 and 5 remain and two of them are unread. The ava reports with the
        // same ids are untouched.
        Dao.SetReportsRead([1, 2, 77]);
        Dao.DeleteReports([2, 3]);
        Dao.DeleteAvaReport(1);
        Assert.Equal((2, 3, 3, 3), (Counts.UnReadReportCount, Counts.AllReportCount, Counts.UnreadAvaReportCount, Counts.AllAvaReportCount));
        // Unlike the calls above, this one clears the unread count of both kinds.
        Dao.ReadAllReport();
        Assert.Equal((0, 3, 0, 3), (Counts.UnReadReportCount, Counts.AllReportCount, Counts.UnreadAvaReportCount, Counts.AllAvaReportCount));
    }

    [Fact]
    public void RewardsWaitTenDaysToBeClaimed()
    {
        // The item key x is not a number and is left out of the prize. The amount 9000000000 is
        // beyond 32 bits and must come through whole.
        const string Gifts = ""","claimStatus":0,"itemRewards":{"12":5,"x":1,"3":9000000000}""";
        var created = 1_700_000_000 + 6;
        // The clock stands exactly 864000 seconds after mail 6. Mail 5 is one second too old, mail
        // 6 is on the limit and still claimable, and one second later only mail 7 is left.
        GameMain.unixtime = created + 864_000;
        Dao.InsertInboxMessage([MailStore.Mail(5, sender: 0, more: Gifts), MailStore.Mail(6, sender: 0, more: Gifts), MailStore.Mail(7, sender: 0, more: Gifts)], false);
        Assert.Equal([6, 7], Dao.GetAllUnClaimedPrizeInMails().Select(prize => prize.emailId));
        GameMain.unixtime++;
        var left = Assert.Single(Dao.GetAllUnClaimedPrizeInMails());
        Assert.Equal("7: 12,3 = 5,9000000000", $"{left.emailId}: {string.Join(",", left.items)} = {string.Join(",", left.itemsCount)}");
        Dao.ClaimPrize(7, false);
        Assert.Empty(Dao.GetAllUnClaimedPrizeInMails());
        // A claimed prize leaves the list of open ones but can still be fetched, with the time of
        // its mail and the time of the claim.
        var prize = Dao.GetPrizeInMail(7, false)!;
        Assert.Equal((true, created + 1, GameMain.unixtime), (prize.claimed, prize.createTime, prize.claimTime));
    }

    [Fact]
    public void EmptyingThePlayersListLeavesTheSystemsRewards()
    {
        const string Gift = ""","itemRewards":{"1":5}""";
        Dao.InsertInboxMessage([MailStore.Mail(1, more: Gift), MailStore.Mail(2, sender: 0, more: Gift)], false);
        Dao.InsertInboxMessage([MailStore.Mail(1, true, more: Gift)], true);
        // Removes only mail 1 of sender 5. Mail 2 of sender 0 and the mail in the system box stay,
        // each with its gift.
        Dao.DeleteNormalInbox();
        Assert.Equal((0, 2, 2), (Counts.AllInboxCount, Counts.AllSysMailCount, Dao.CountEmailsHavingPrize()));
        Dao.DeleteSysInbox();
        Assert.Equal((0, 0), (Counts.AllSysMailCount, Dao.CountEmailsHavingPrize()));
    }

    [Fact]
    public void EventsAreNewUntilTheyWereLookedAt()
    {
        // An id given as text is accepted, and the record without an id is skipped. In the values
        // read back, 0 marks a new event and 1 one that was looked at.
        Dao.InsertEventCenterMessage([JSONParse.ParseStatic("""{"eventId":4}""")!, JSONParse.ParseStatic("""{"eventId":"5"}""")!, new()]);
        Dao.SetEventCenterRead([5]);
        Assert.Equal([new(4, 0), new(5, 1)], Dao.ReadEventCenterTable()!.Values);
        Dao.DeleteEventCenterById(4);
        Assert.Equal(1, Counts.AllEventCenterCount);
    }
}
