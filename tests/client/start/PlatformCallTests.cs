/*
 * Feeds the main object with what comes from outside, such as store flags, log lines, notices and
 * broadcasts, and checks the dialogs, the blocked screen and the requests that follow. Most tests
 * call GameMain or PopupMgr directly, let Settle work off what is pending, and then read Dialog,
 * Reports or the requests collected in Server.Asked. Answers come from the fake server, whose
 * Answer function has to be set before the first request goes out.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What platform, store and log tell the main object, and what becomes of it.</summary>
public sealed class PlatformCallTests : NetTest
{
    private static GameMain Game => GameMain.Instance;

    /// <summary>
    /// Swaps the contents of the seed the game already holds, so that whoever keeps a reference to
    /// it sees the new state.
    /// </summary>
    private static void Seed(string json) => Game.getSeed().Table = JSONParse.ParseStatic(json)!.Table;

    [Theory]
    [InlineData(" TRUE ", true)]
    [InlineData("false", false)]
    [InlineData("yes", false)]
    public void TheScreenIsCoveredOnDemand(string text, bool covered)
    {
        // Case and surrounding blanks don't matter, but no other word than "true" covers the
        // screen.
        Game.LockScreen(text);
        Assert.Equal(covered, MenuMgr.Instance.netBlock);
    }

    /// <summary>Whatever the store says, the screen is free again.</summary>
    [Theory]
    [InlineData("not supported", "Error.Google_play_purchase", "")]
    [InlineData("already purchased", "MessagesModal.GoogleRestartPurchase", "")]
    [InlineData("googlelinkfailed", "Google.linkfailed", "")]
    [InlineData("something new", "", "UNKONWN")]
    public void TheStoreHasItsSay(string flag, string text, string report)
    {
        // Covered first, so that the check below shows that ShowMessage has freed it.
        MenuMgr.Instance.netBlock = true;
        Game.ShowMessage(flag);
        Settle();
        // A known flag gives a dialog and no report; an unknown one gives a report and no dialog.
        Assert.Equal((text == "" ? "" : Datas.getArString(text), report, false), (Dialog, Reports, MenuMgr.Instance.netBlock));
    }

    [Theory]
    [InlineData(LogKind.Warning, "odd", "")]
    [InlineData(LogKind.Error, "[EGL] lost", "")]
    [InlineData(LogKind.Error, "A file is wrong", "CLIENT_ERROR")]
    [InlineData(LogKind.Assert, "never", "CLIENT_ASSERT fatal")]
    [InlineData(LogKind.Exception, "IOException: full", "CLIENT_EXCEPTION")]
    [InlineData(LogKind.Fatal, "MenuMgr fails", "CLIENT_EXCEPTION fatal")]
    public void FailuresInTheLogAreReported(LogKind kind, string line, string told)
    {
        GameMain.HandleLog(line, "where", kind);
        Settle();
        // When nothing was reported, FirstOrDefault gives an empty entry whose Fields is null, and
        // the expected text is then "".
        var report = Server.Asked.FirstOrDefault(request => request.Endpoint == "clientErrLogs.php").Fields;
        // A dialog on the screen is what marks a failure as fatal here. Warnings and lines about
        // EGL are expected to leave no report at all.
        Assert.Equal(told, report == null ? "" : report["url"] + (Dialog == "" ? "" : " fatal"));
        if (report != null) Assert.Equal(line + "\nwhere", report["error_info"]);
    }

    [Theory]
    [InlineData("""{"type":4,"bi":"x"}""", "3")]
    [InlineData("""{"type":2,"bi":"x"}""", "2")]
    [InlineData("""{"type":2,"bi":""}""", "")]
    public void TheNoticeThatOpenedTheGameIsToldOnce(string notice, string type)
    {
        Settings.Set("presendBI", notice);
        Game.sendPushBI(null);
        Game.sendPushBI(null);
        Settle();
        // The request is recognised by the notice's "x". Were the notice told twice, the joined
        // text would read "2 2"; an empty "bi" sends nothing.
        Assert.Equal(type, string.Join(' ', Server.Asked.Where(request => request.Fields.ContainsValue("x")).Select(request => request.Fields["mainClass"])));
    }

    [Theory]
    [InlineData(0, 0, false, true)]
    [InlineData(0, 0, true, false)]             // asked today
    [InlineData(5, 0, false, false)]            // has an account
    [InlineData(0, 8 * Day, false, false)]    // the tutorial is long over
    public void GuestsAreAskedForAnAccount(int account, long since, bool askedToday, bool asked)
    {
        // The time at which the tutorial ended stands under "u9" and is found only if the id set
        // below is 9 too.
        Seed("""{"players":{"u9":{"fteFinishTime":1000}}}""");
        Datas.Instance.setTvuid(9);
        Datas.Instance.setTavikId(account);
        Datas.Instance.setLastTavikIdTime((askedToday ? DateTime.Now : DateTime.Now.AddDays(-1)).Ticks);
        GameMain.unixtime = 1000 + since;
        Assert.Equal(asked, Game.needPopupTavikId());
    }

    /// <summary>Many answers in a row announce the same news: they are fetched and shown once.</summary>
    [Fact]
    public void NewsForAllAreShownOnce()
    {
        // Every ordinary answer announces message 5; only broadcast.php delivers its text.
        Server.Answer = endpoint => endpoint == "broadcast.php"
            ? """{"ok":true,"messageId":5,"message":{"5":{"type":"1","messageId":5,"message":"The fair is open."}}}"""
            : """{"ok":true,"broadcast":5}""";
        // In the first round three answers announce the news before it has been fetched. In the
        // second it is already known, and its stored id has to keep it from being asked for again:
        // six announcements, one request.
        for (var round = 0; round < 2; round++)
        {
            for (var i = 0; i < 3; i++) VeskNet.shortRequest("getCity.php", new(), Ok, Error);
            Settle();
        }
        Assert.Equal("The fair is open.", Dialog);
        Assert.Single(Server.Asked, request => request.Endpoint == "broadcast.php");
        Assert.Equal(5, PopupMgr.loadMesId());
    }

    [Fact]
    public void NewsThatARestartHasCutOffAreAskedForAgain()
    {
        Server.Answer = _ => FakeServer.Hangs;
        PopupMgr.Instance.getMessage();
        // A few frames let the request set out, so that the restart cuts off one that is really
        // under way.
        for (var i = 0; i < 5; i++) Stage.Step(0.02f);
        // The routine that waits for the answer ends here and can't report back. clearCurPopInfor
        // follows so that the question doesn't count as still open.
        Stage.One<NetState>().requestHost!.StopRoutines();
        PopupMgr.Instance.clearCurPopInfor();
        Server.Answer = _ => """{"ok":true,"messageId":5,"message":{"5":{"type":"1","messageId":5,"message":"The fair is open."}}}""";
        PopupMgr.Instance.getMessage();
        Settle();
        Assert.Equal("The fair is open.", Dialog);
    }

    /// <summary>One that is missing from the game's list can't be bought, and covers nothing.</summary>
    [Fact]
    public void AnUnknownProductIsNotBought()
    {
        Game.buyAppProduct("gems", 77);
        Settle();
        Assert.Equal((false, false), (Game.isBuyAppProduct, MenuMgr.Instance.netBlock));
    }
}
