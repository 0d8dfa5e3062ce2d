/*
 * Checks how Message fetches mails and reports from the server and puts them into the local Sqlite
 * store. Each test sets the answers per endpoint, starts downloads, lets them finish with Settle,
 * and then compares the last request, the statistics and the stored rows. The highest stored id of
 * each box decides what is asked for next, so the order of the downloads within a test matters.
 */
namespace Highmarch.Client.Tests;

/// <summary>The store follows the server.</summary>
public sealed class MailDownloadTests : NewsTest
{
    private const string Names = """
        "arPlayerNames":{"p7":"Me","a7":"2_3_7","p9":"Foe"},"arAllianceNames":{"a4":"Oaks"},"arCityNames":{"c1":"Rook"},"arAvatarFrame":{"7":"img3"}
        """;

    /// <summary>
    /// The answer is looked up at each request, so a test may change an entry between two
    /// downloads. Both mail endpoints fail until a test says otherwise; other endpoints get a plain
    /// ok.
    /// </summary>
    private readonly Dictionary<string, string> answers = new() { ["getReport.php"] = FakeServer.Fails, ["getEmail.php"] = FakeServer.Fails };
    private string done = "";

    public MailDownloadTests()
    {
        // The player's id is part of the store's folder, user_7, so it is set before
        // SetMessageReady prepares the store.
        Datas.Instance.setTvuid(7);
        Server.Answer = endpoint => answers.GetValueOrDefault(endpoint, """{"ok":true}""");
        Assert.False(Mails.CheckSqlVersion());
        Mails.SetMessageReady();
        Assert.True(Mails.CheckSqlVersion());
    }

    private static Message Mails => Message.Instance;

    private void Done() => done += "!";

    private static string Mail(int id, int isSys) => $$"""{"messageId":{{id}},"isSysbox":{{isSys}},"fromUserId":5,"unixTime":{{id}},"messageRead":0}""";

    [Fact]
    public void EachBoxGoesOnFromItsHighestId()
    {
        // Both mails carry isSysbox 1, so the system box goes on from 5 while the inbox stays at
        // 0.
        answers["getEmail.php"] = $$"""{"ok":true,"message":{"4":{{Mail(4, 1)}},"5":{{Mail(5, 1)}} } }""";
        Mails.DownLoadInboxs(true, Done);
        Mails.DownLoadInboxs(false, Done);          // dropped: one download at a time
        Settle();
        Assert.Equal(("!", 5, 0), (done, Mails.MessageStatistics!.SysMaxId, Mails.MessageStatistics.InboxMaxId));
        Mails.DownLoadInboxs(true, null);
        Settle();
        Assert.Equal("requestType=GET_ALL_MESSAGES_FOR_USER_INBOX boxType=sysbox maxmailid=5 minmailid=-1", Server.Own("getEmail.php"));
        answers["getEmail.php"] = FakeServer.Fails;
        // A failed download doesn't call Done: the text stays at one mark here and gets its second
        // from the retry.
        Mails.DownLoadOutboxs(Done);
        Settle();
        Assert.Equal(("!", "requestType=GET_ALL_MESSAGES_FOR_USER_INBOX boxType=outbox maxmailid=0 minmailid=-1"), (done, Server.Own("getEmail.php")));
        answers["getEmail.php"] = """{"ok":true}""";
        Mails.DownLoadOutboxs(Done);                // the failure has freed the way
        Settle();
        Assert.Equal("!!", done);
    }

    [Fact]
    public void ReportsAreStoredWithTheNamesThatCameWithThem()
    {
        // Report 31 takes its names from the tables beside it, 32 brings a name of its own, and
        // the third has an id that is no number. Status 2 stands for unread.
        answers["getReport.php"] = $$"""
            {"ok":true,{{Names}},"arReports":{
             "1":{"marchReportId":31,"reportStatus":2,"marchType":12,"side0PlayerId":7,"side0AllianceId":4,"side0CityId":1,"side1PlayerId":9,"side1CityId":2,"new_atfAvatarFrame":"old",
                  "boxContent":{"atks":[{"playerId":9},{"playerId":0}]} },
             "2":{"marchReportId":32,"reportStatus":1,"marchType":4,"side0PlayerId":7,"s0Name":"Own","side1PlayerId":0},
             "3":{"marchReportId":"x","side0PlayerId":"y"} } }
            """;
        Mails.DownLoadReports(Done, "1");
        Settle();
        Assert.Equal("maxMailId=0 minMailId=-1 expedition=1", Server.Own("getReport.php"));
        // The third report is dropped without stopping the others: two are stored, the highest id
        // is 32, and 31 is the unread one.
        Assert.Equal(("!", 32, 1, 2), (done, Mails.MessageStatistics!.ReportMaxId, Mails.MessageStatistics.UnReadReportCount, Mails.MessageStatistics.AllReportCount));
        Assert.Contains("allinace_boss_report", Told);
        // Read through a fresh MessageDAO, so the names must have been written into the store with
        // the reports and not just kept in memory.
        var page = new MessageDAO().SelectReports(1, 10)!;
        string Of(string id) =>
            string.Join(" ", ((string[])["s0AlcName", "s0Name", "s0CityName", "new_defIcon", "new_defAvatarFrame", "s1Name", "s1CityName", "new_atfIcon", "new_atfAvatarFrame"])
            .Select(key => page.At(id)!.Contains(key) ? _Global.GetString(page.At(id, key)) : "-"));
        // Side 0 is the defender: a7 gives the icon 2_3_7 and entry 7 the frame img3. City 2 has
        // no name and stays out. Player 9 has neither icon nor frame in the tables, so the
        // defaults oldEmail and img0 are filled in, the latter over the "old" that was sent.
        Assert.Equal("Oaks Me Rook 2_3_7 img3 Foe - oldEmail img0", Of("31"));
        // The name Own is kept although p7 says Me, and player 0 gets no name, icon or frame.
        Assert.Equal("- Own - 2_3_7 img3 - - - -", Of("32"));
        Assert.Equal("Foe", _Global.GetString(page.At("31", "boxContent", "atks", "a0", "playerName")));
    }

    [Fact]
    public void TheWarsReportsHaveAWayOfTheirOwn()
    {
        answers["getReport.php"] = $$"""{"ok":true,{{Names}},"arReports":{"1":{"marchReportId":8,"reportStatus":2,"marchType":12,"avaEventId":3} } }""";
        answers["getEmail.php"] = """{"ok":true,"message":{}}""";
        // The inbox download is still under way when the war reports are asked for, and doesn't
        // hold them up. The second call for war reports is dropped while the first one runs.
        Mails.DownLoadInboxs(false, Done);
        Mails.DownloadAvaReports();
        Mails.DownloadAvaReports();
        Settle();
        Assert.Equal(("!", "ava=1 maxMailId=0", 8, 0), (done, Server.Own("getReport.php"), Mails.MessageStatistics!.AvaReportMaxId, Mails.MessageStatistics.ReportMaxId));
        Assert.Single(Server.Asked, request => request.Endpoint == "getReport.php");
        Assert.DoesNotContain("allinace_boss_report", Told);
    }

    [Fact]
    public void NothingIsAskedForWhileTheStoreCantBeRead()
    {
        var file = Path.Combine(Files.Data, "user_7", "world_0", "msgDB.sqdb");
        // Without pooling, disposing the connection really closes it and so gives up the exclusive
        // lock at the end of this block.
        using (var other = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={file};Pooling=False"))
        {
            other.Open();
            using var locked = other.CreateCommand();
            locked.CommandText = "BEGIN EXCLUSIVE";
            locked.ExecuteNonQuery();
            Mails.DownLoadInboxs(false, null);
            Mails.DownLoadReports(null, "");
            Mails.DownloadAvaReports();
        }
        Settle();
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint is "getEmail.php" or "getReport.php");
        GameMain.unixtime += 10;            // then it is tried again
        Mails.DownLoadInboxs(false, null);
        Settle();
        Assert.Contains(Server.Asked, request => request.Endpoint == "getEmail.php");
    }

    [Fact]
    public void EventsAndSeasonsAreNewOnce()
    {
        var seed = JSONParse.ParseStatic("""{"geEvent":{"events":{"a":{"eventId":4},"b":{"x":1}},"seasons":{"c":{"seasonId":9}}}}""")!;
        Mails.UpdateEventCenterTabel(seed);
        // Season 9 is marked as read between two updates with the same seed. The second update
        // must not set it back to 0, and the entry without an eventId is left out.
        new MessageDAO().SetEventCenterRead([9]);
        Mails.UpdateEventCenterTabel(seed);
        Assert.Equal([new(4, 0), new(9, 1)], Mails.ReadEventCenterTable()!.Values.OrderBy(entry => entry.eventId));
    }
}
