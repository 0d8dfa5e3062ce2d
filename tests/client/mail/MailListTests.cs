/*
 * Checks the rows that Message gives to the mail screen for inbox, system mails, reports and
 * alliance reports. Most tests fill the store through MessageDAO, ask for a page and compare the
 * ids as one string, newest first, with a dash for an empty row. The lists are kept between calls,
 * so deletions and reads made in between show in the next page. The alliance's reports come from
 * the server and need Settle before the rows are there.
 */
namespace Highmarch.Client.Tests;

/// <summary>The lists of the mail screen, while mails come, are read and go.</summary>
public sealed class MailListTests : NewsTest
{
    private readonly MessageDAO store;

    public MailListTests()
    {
        Datas.Instance.setTvuid(7);
        Mails.SetMessageReady();
        // Created after the player is set and the store made ready, so that it works on the same
        // database as Message.
        store = new();
    }

    private static Message Mails => Message.Instance;

    /// <summary>
    /// Returns "none" if the callback isn't called before ShowList returns; stored pages are told
    /// at once, without Settle.
    /// </summary>
    private static string Page(int page, string box = "inbox", bool isSys = false, bool isAll = false)
    {
        var told = "none";
        Mails.ShowList(box, page, (_, rows) => told = Keys(rows, "messageId"), false, null, isSys, isAll);
        return told;
    }

    private static string Keys(HashObject?[] rows, string key) => string.Join(" ", rows.Select(row => row == null ? "-" : _Global.GetString(row[key])));

    /// <summary>
    /// Counts down with both ends included: Down(35, 26) gives "35 34 33" and so on to 26, ten ids.
    /// </summary>
    private static string Down(int from, int to) => string.Join(" ", Enumerable.Range(to, from - to + 1).Reverse());

    [Fact]
    public void PagesFollowEachOtherWithDeletionsBetweenThem()
    {
        store.InsertInboxMessage(MailStore.Mails(1, 35), false);
        Assert.Equal(Down(35, 26), Page(1));
        Mails.DeleteInboxMessages([30, 28], null);
        Mails.DeleteMessageInbox(27, false, null);
        // Page 1 held 26 to 35 and lost three. Page 2 fills the list up to 20 mails, 7 left and 13
        // more, while the deleted ones keep their places as empty rows. Counting offsets in the
        // store instead would skip 25, 24 and 23.
        Assert.Equal("35 34 33 32 31 - 29 - - 26 " + Down(25, 13), Page(2));            // nothing is skipped
        // With isAll the same 20 mails come without the gaps.
        Assert.Equal(Down(35, 31) + " 29 26 " + Down(25, 13), Page(2, isAll: true));
        // 32 mails are left, which makes four pages of ten. An unknown box type counts 0, and page
        // 0 calls nobody.
        Assert.Equal((4, 20, 0), (Mails.CountPage(0), Mails.getHeadersCount(Message.INBOX_TYPE2), Mails.getHeadersCount(9)));
        Assert.Equal("none", Page(0));
    }

    [Fact]
    public void AMailWithoutAReadableTimeStaysInItsTab()
    {
        store.InsertInboxMessage(MailStore.Mails(1, 3), false);
        var foreign = MailStore.Mail(2);
        foreign["unixTime"] = new("yesterday");
        var db = new DBAccess();
        db.OpenDB(Directory.GetFiles(Files.Data, "msgDB.sqdb", SearchOption.AllDirectories).Single());
        // The mail is changed in its table by a second connection, since the time has to be
        // unreadable in the stored bytes themselves. It then sorts behind the others.
        db.ExecuteNonQuery(null, "UPDATE inbox SET message = @mail WHERE messageid = 2",
            new Microsoft.Data.Sqlite.SqliteParameter("@mail", SerializationUtils.getInstance.HashObjectToBytes(foreign)));
        db.CloseDB();
        Assert.Equal("3 1 2", Page(1));
    }

    [Fact]
    public void MailsOfTwoBoxesWithOneNumberAreTwoMails()
    {
        // Sender 0 puts this inbox mail among the system mails, where it meets the mail 4 of the
        // system box. The last argument of view and UpdateEmailMessageCache tells the two apart.
        store.InsertInboxMessage([MailStore.Mail(4, sender: 0, more: ""","boxContent":{"t":"gift"}""")], false);
        store.InsertInboxMessage([MailStore.Mail(4, true, more: ""","boxContent":{"t":"news"}"""), MailStore.Mail(5, true)], true);
        Assert.Equal("5 4 4", Page(1, isSys: true));
        var read = "";
        Mails.view("inbox", 4, content => read = _Global.GetString(content["t"]), false);
        Assert.Equal(("gift", 2), (read, Mails.MessageStatistics!.UnreadSysMailCount));
        Assert.True(Mails.UpdateEmailMessageCache(MailStore.Mail(4, true, more: ""","boxContent":{"t":"newer"}"""), true));
        // Refused, because the mail belongs to the inbox while the call names the system box.
        Assert.False(Mails.UpdateEmailMessageCache(MailStore.Mail(4), true));
        Mails.DeleteInboxMessages([4], null);
        Mails.view("inbox", 4, content => read = _Global.GetString(content["t"]), true);
        // The inbox mail 4 is deleted, so this callback isn't called and read keeps the text of
        // the system mail.
        Mails.view("inbox", 4, _ => read = "deleted", false);
        Assert.Equal("newer", read);
    }

    [Fact]
    public void ReportsAreRowsThatCanBeReadSharedAndDeleted()
    {
        // Report 13 has a march type that is no number. It takes a place on the first page, which
        // therefore shows nine rows, and it still counts among the 14 reports and the unread ones.
        store.InsertReportMessage([.. MailStore.Reports(1, 12), JSONParse.ParseStatic("""{"marchReportId":13,"reportStatus":2,"marchType":"?"}""")!,
            JSONParse.ParseStatic(
                """{"marchReportId":14,"reportStatus":2,"marchType":3,"side0PlayerId":7,"s0Name":"Me","s1Name":"Foe","side1PlayerId":9,"boxContent":{"t":"seen"} }""")!]);
        var rows = Array.Empty<HashObject?>();
        Mails.ShowReportList(1, told => rows = told, null, false);
        Assert.Equal("14 " + Down(12, 5), Keys(rows, "rid"));       // the odd one is left out, and nothing is deleted
        // Player 7 stands on side 0, the defender's, so the own name is in defnm and the other one
        // in atknm.
        Assert.Equal((14, "Me", "Foe", "0", "unread"),
            (Mails.AllReportCount, _Global.GetString(rows[0]!["defnm"]), _Global.GetString(rows[0]!["atknm"]),
                _Global.GetString(rows[0]!["side"]), _Global.GetString(rows[0]!["reportsClass"])));
        Assert.StartsWith("(Me) ", _Global.GetString(rows[0]!["subject"]));
        var read = "";
        Mails.viewMarchReport(14, 0, content => read = _Global.GetString(content["t"]));
        Assert.Equal(("seen", 13), (read, Mails.UnreadReportCount));
        Mails.DeleteReport(12, null);
        Mails.ShowReportList(2, told => rows = told, null, false);
        // The list closes up after the deletion of 12 and ends with one empty row.
        Assert.Equal("14 " + Down(11, 1) + " -", Keys(rows, "rid"));
        Assert.Equal(("14", null), (_Global.GetString(Mails.GetMessageByRid(14)!["rid"]), Mails.GetMessageByRid(12)));
    }

    [Fact]
    public void TheDungeonsReportsAreFoundOnAllPages()
    {
        // The remainder picks 3, 23 and 43 for march type 12, so the matches lie on different
        // pages of ten and the search has to go on past the first.
        store.InsertReportMessage([.. Enumerable.Range(1, 45).Select(id => JSONParse.ParseStatic(
            $$"""{"marchReportId":{{id}},"reportStatus":2,"marchType":{{(id % 20 == 3 ? 12 : 4)}},"boxContent":{"reportUnixTime":{{id}} } }""")!)]);
        string Found(int most)
        {
            List<HashObject> found = [];
            Mails.viewAllianceBossReport(all => found = all, most);
            return string.Join(" ", found.Select(report => _Global.GetString(report["id"])));
        }
        Assert.Equal(("43 23 3", "43 23"), (Found(9), Found(2)));
        // The report time equals the id, so a start at 20 cuts off report 3.
        Grow("""{"pveAllianceBoss":{"startTime":20}}""");
        Assert.Equal("43 23", Found(9));
    }

    [Fact]
    public void TheAlliancesReportsComeFromTheServer()
    {
        Grow("""{"allianceDiplomacies":{"allianceId":4}}""");
        // The reports come out of order and must be sorted by id. In report 7 the own alliance 4
        // is on side 1, the attacker's; its player 9 gets name, icon and frame from the tables,
        // and player 0 the defaults.
        Server.Answer = _ => """
            {"ok":true,"arPlayerNames":{"p9":"Foe","a9":"2_1"},"arAvatarFrame":{"9":"img5"},"arReports":{
             "r7":{"marchReportId":7,"side1AllianceId":4,"side1PlayerId":9,"side0PlayerId":0,"marchType":4,"marchTypeState":1},"r12":{"marchReportId":12,"reportStatus":2},"r9":{"marchReportId":9}}}
            """;
        HashObject?[] rows = [];
        Mails.ShowAllianceMarchReportsList(2, "a", 0, (_, told) => rows = told, false);
        Settle();
        Assert.Equal(("pageNo=2 group=a", "12 9 7"), (Server.Own("listReports.php"), Keys(rows, "rid")));
        Assert.Equal("unread read read", Keys(rows, "reportsClass"));
        Assert.Equal("1 True Foe 2_1 img5 oldEmail img0",
            string.Join(" ", ((string[])["side", "isWin", "atknm", "new_atfIcon", "new_atfAvatarFrame", "new_defIcon", "new_defAvatarFrame"])
            .Select(key => _Global.GetString(rows[2]![key]))));
    }
}
