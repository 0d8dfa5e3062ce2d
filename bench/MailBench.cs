using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Bench;

/// <summary>The store of mails and reports, grown to its limits.</summary>
public static class MailBench
{
    private static readonly string Words = string.Join(" ", Enumerable.Repeat("The walls hold.", 60));
    private static int next;

    private static MessageDAO New()
    {
        Stage.Current = new Stage { Services = TablesBench.Services(Directory.CreateTempSubdirectory("highmarch-bench").FullName) };
        MessageDAO.SetMessageReady();
        var store = new MessageDAO();
        store.InitDb();
        return store;
    }

    private static HashObject[] Reports(int count) => [.. Enumerable.Range(0, count).Select(_ => JSONParse.ParseStatic(
        $$"""{"marchReportId":{{++next}},"reportStatus":2,"marchType":4,"boxContent":{"text":"{{Words}}"} }""")!)];

    private static HashObject[] Mails(int count) => [.. Enumerable.Range(0, count).Select(_ => JSONParse.ParseStatic(
        $$"""{"messageId":{{++next}},"isSysbox":0,"fromUserId":5,"unixTime":{{next}},"messageRead":0,"boxContent":{"messageBody":"{{Words}}"} }""")!)];

    /// <summary>One download, with what it pushes out. The aim is 100 ms.</summary>
    public static Action Store500Mails()
    {
        var store = New();
        store.InsertInboxMessage(Mails(500), false);
        return () => store.InsertInboxMessage(Mails(500), false);
    }

    public static Action Store1000Reports()
    {
        var store = New();
        store.InsertReportMessage(Reports(1000));
        return () => store.InsertReportMessage(Reports(1000));
    }

    /// <summary>The aim is 5 ms.</summary>
    public static Action ReadPageOf10Mails()
    {
        var store = New();
        store.InsertInboxMessage(Mails(500), false);
        return () => store.SelectInboxMessages(25, 10, 0);
    }

    /// <summary>The mail screen asks each frame: no file is touched, and nothing allocated.</summary>
    public static Action AskForRewards()
    {
        var store = New();
        store.InsertInboxMessage(Mails(500), false);
        return () => store.GetAllUnClaimedPrizeInMails();
    }
}
