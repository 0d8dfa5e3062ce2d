/*
 * Keeps a MessageDAO over a database file for player 7 in world 3 and builds the JSON records the
 * mail tests insert. The constructor puts both ids into Datas.Instance before InitDb runs, and
 * Folder and File repeat them in their paths, so the numbers must change together. Restart
 * replaces the DAO alone and leaves file and ids, which lets a test see what was really written to
 * disk.
 */
namespace Highmarch.Client.Tests;

/// <summary>The mail store of one player, and records as the server sends them.</summary>
internal sealed class MailStore : IDisposable
{
    public MailStore()
    {
        Datas.Instance.setTvuid(7);
        Datas.Instance.setWorldid(3);
        Dao = new();
        MessageDAO.SetMessageReady();
        Dao.InitDb();
    }

    public TestStage Test { get; } = new();
    public MessageDAO Dao { get; private set; }
    public MessageStatistics Counts => Dao.MessageStatistics!;
    public string Folder => Path.Combine(Test.Files.Data, "user_7", "world_3");
    public string File => Path.Combine(Folder, "msgDB.sqdb");

    public void Dispose() => Test.Dispose();

    /// <summary>The program begins anew.</summary>
    public void Restart()
    {
        Dao = new();
        Dao.InitDb();
    }

    /// <summary>
    /// Time rises with the id, so Mail(3) carries unixTime 1700000003. The text in more is pasted
    /// behind the last value and must therefore begin with a comma.
    /// </summary>
    public static HashObject Mail(int id, bool isSys = false, int sender = 5, string more = "") => JSONParse.ParseStatic(
        $$"""{"messageId":{{id}},"isSysbox":{{(isSys ? 1 : 0)}},"fromUserId":{{sender}},"unixTime":{{1_700_000_000 + id}},"messageRead":0{{more}}}""")!;

    public static HashObject[] Mails(int from, int count, bool isSys = false) => [.. Enumerable.Range(from, count).Select(id => Mail(id, isSys))];

    public static HashObject Report(int id, int status = 2, int war = 1) =>
        JSONParse.ParseStatic($$"""{"marchReportId":{{id}},"reportStatus":{{status}},"boxContent":{"z":1,"a":{"m":2,"b":3},"s1Gear":{} },"avaEventId":{{war}}}""")!;

    public static HashObject[] Reports(int from, int count, int war = 1) => [.. Enumerable.Range(from, count).Select(id => Report(id, 2, war))];

    public static string Keys(HashObject? page) => page == null ? "none" : string.Join(" ", page.Keys);
}
