/*
 * Plays the war chat against the test server: rows that arrive, are counted as unread and
 * forgotten, and messages that are sent, refused or held back. The constructor settles user 7 in
 * alliance 191 with the chat to all switched on. Open pushes the menu and runs sixty frames so
 * that it is drawn; after that the tests compare Shown, the texts on the screen, and Sent, the
 * messages that reached the server.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The chat of the alliances' war.</summary>
public sealed class WarChatTests : NetTest
{
    private readonly Pointer player;

    public WarChatTests()
    {
        Server.Answer = _ => """{"ok":true}""";
        MenuMgr.Instance.InitMainMenu();
        GameMain.unixtime = 1_700_000_000;
        player = new(Stage, 0.02f);
        Stage.Gui!.Recording = true;
        SampleCity.Settle("""{"avaChatSwitch": 1, "player": {"userId": 7, "title": 12}, "players": {"u7": {"n": "Rowan"}}}""");
        Datas.Instance.setTvuid(7);
        MenuMgr.Instance.InitInGameMenu();
        Alliance.Instance.SetMyAlliance(191, "Oaks", 6);
    }

    private static AvaChatMenu Chat => MenuMgr.Instance.getAvaChatMenu()!;
    private string[] Shown => [.. Stage.Gui!.Drawn.Select(it => it.Text).Where(text => text.Length > 0)];
    /// <summary>
    /// Puts the channel number before each message, 1 for all and 2 for the alliance, and gives an
    /// empty string when nothing was sent.
    /// </summary>
    private string Sent =>
        string.Join(" | ", Server.Asked
            .Where(request => request.Endpoint == "avaChat.php" && request.Fields["opt"] == "send")
            .Select(request => $"{request.Fields["chatType"]} {request.Fields["msg"]}"));

    /// <summary>
    /// The id also sets the time, so later ids are later rows: id 3 gives 1,699,999,003, still
    /// before the clock set in the constructor.
    /// </summary>
    private static string Row(int id, string text, string kind = "") =>
        $$"""["Osric","","","{{text}}","5","0",{{id}},{{1_699_999_000 + id}},191,"Oaks","{{kind}}","0#1#2#3#4#5#6#1#12#14#600","","2_1_1:img0:img0","","en"]""";

    private void Frames(int count)
    {
        for (; count > 0; count--) player.Frame();
    }

    private void Open(object? report = null)
    {
        MenuMgr.Instance.PushMenu("AvaChatMenu", new ChatVisit(Report: report as SharedReport), "trans_immediate");
        Frames(60);
    }

    [Theory]
    [InlineData(409, "Chat.NotSent")]
    [InlineData(Constant.ErrorCode.NoMember, "Error.err_1907")]
    public void WhoIsNotHeardReadsWhy(int refusal, string told)
    {
        Open();
        // Set after Open, so that the requests made while opening still succeed and the refusal
        // meets the message.
        Server.Answer = _ => $$"""{"ok":false,"error_code":{{refusal}}}""";
        Chat.SendChat("Good morning");
        Frames(30);
        Assert.Contains(Datas.getArString(told), Shown);
    }

    [Fact]
    public void AllIsForgottenWhenTheWarRests()
    {
        Chat.Know(JSONParse.ParseStatic(
            $$"""{"data":{"newChats":{"1":[{{Row(1, "To the ford!")}}],"2":[{{Row(2, "")}},{{Row(3, "I follow.")}}]},"nextNewests":{"1":3,"2":3} } }""")!);
        Open();
        Assert.Contains("To the ford!", Shown);
        // The tab to all is on show, so its row no longer counts as unread. The alliance's two
        // rows still do, the one with an empty text included.
        Assert.Equal((0, 2), (Chat.notifyBugs[0].GetCnt(), Chat.notifyBugs[1].GetCnt()));
        // Combat must leave the rows alone; the change to Frozen further down is what clears them.
        Game.Event.FireNow(this, new AvaStatusEventArgs(AvaEvent.AvaStatus.Combat));
        Assert.Equal(2, Chat.notifyBugs[1].GetCnt());
        Game.Event.FireNow(this, new AvaStatusEventArgs(AvaEvent.AvaStatus.Frozen));
        Frames(30);
        Assert.DoesNotContain("To the ford!", Shown);
        Assert.Equal(0, Chat.notifyBugs[1].GetCnt());
        Assert.Empty(Chat.generateMesForMainChrom());
        Chat.getChat(false);
        Settle();
        // The newest number, 3 from nextNewests, outlives the clearing and is sent with the next
        // request.
        Assert.Equal("3", Server.Asked.Last(request => request.Endpoint == "avaChat.php").Fields["curNewest1"]);     // what was forgotten does not come back
    }

    [Theory]
    [InlineData(ChannelChat.SheetGlobal, "1", " Hold the gate! ", "1 Hold the gate!")]
    [InlineData(ChannelChat.SheetAlliance, "1", "Hold the gate!", "2 Hold the gate!")]
    [InlineData(ChannelChat.SheetGlobal, "0", "Hold the gate!", "")]
    [InlineData(ChannelChat.SheetAlliance, "0", "Hold the gate!", "2 Hold the gate!")]
    [InlineData(ChannelChat.SheetGlobal, "1", "/Osric come", "")]
    [InlineData(ChannelChat.SheetGlobal, "1", " ", "")]
    public void NoWhispersAndNothingToAllWhileThatIsClosed(int tab, string open, string text, string sent)
    {
        // The switch is set before the menu opens. At 0 it holds back messages to all, while those
        // to the alliance still go out.
        GameMain.Instance.getSeed()["avaChatSwitch"] = new(open);
        Open();
        Chat.g_toolBar.selectedIndex = tab;
        Chat.g_messageTxt.SetText(text);
        Chat.handleBtnSend();
        Settle();
        Assert.Equal(sent, Sent);
        // The field is emptied in all these cases, even when the message was held back.
        Assert.Equal("", Chat.g_messageTxt.GetText());
    }

    [Fact]
    public void ASharedReportIsTypedShortAndReadInFull()
    {
        Open(new SharedReport("Osric", "Rowan", true, 12, 3, 9));
        Assert.Equal("Report(12)", Chat.g_messageTxt.GetText());
        Chat.SendChat("Report(12) well fought");
        Settle();
        // The server gets the short form with the player's words, while the player's own row, read
        // next, already names Rowan from the full report.
        Assert.Equal("1 Report(12) well fought", Sent);
        Assert.Contains("Rowan", _Global.GetString(Chat.generateMesForMainChrom()[0]["message"]));
        Frames(60);
        // Compares whole texts: the typed form must not be drawn as a text of its own.
        Assert.DoesNotContain("Report(12) well fought", Shown);
    }
}
