/*
 * Plays the alliance's wall through its menu, against a server whose answers are set beforehand.
 * The wall tests begin with OpenWall; most then hand messages to getWallContextResult and let
 * frames pass before they read the rows. One text field serves both for new messages and for
 * changing the notice, so several tests ask whose words stand in it after a send, a change of page
 * or a reopening. The founding form, in the same menu, is tested for the same thing.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What members write on their alliance's wall, and what officers take away from it.</summary>
public sealed class AllianceWallTests : PlayedScreensTest
{
    private static AllianceWallCon Wall => MenuMgr.Instance.getMenu<AllianceMenu>()!.tab_report!.wallCon!;
    private static int[] Messages => [.. Wall.wall_Scrollview.getUIObject().OfType<AllianceWallItem>().Select(row => row.messageId)];

    /// <summary>
    /// The answers must be set before the menu opens, because it asks for the alliance's data at
    /// once. Other endpoints get a bare ok without messages, so a test brings its own rows. Tab 3
    /// is the wall.
    /// </summary>
    private void OpenWall()
    {
        Server.Answer = endpoint => endpoint == "allianceGetInfo.php"
            ? """{"ok":true,"inAlliance":true,"userOfficerType":1,"allianceInfo":{"allianceId":12}}"""
            : """{"ok":true}""";
        Open(nameof(AllianceMenu), 1);
        MenuMgr.Instance.getMenu<AllianceMenu>()!.toolBar.selectedIndex = 3;
        Frames();
    }

    /// <summary>
    /// It ends in a comma because Told puts it straight before the messages. Its id 0 is what
    /// Messages shows for the notice's row.
    /// </summary>
    private const string Notice = """{"messageId":0,"message":"Greet who is new.","type":2,"modify":true},""";

    /// <summary>
    /// Lists the messages in the order of the ids given. A notice needs at least one id after it,
    /// or its comma would stand last.
    /// </summary>
    private static string Told(string notice, params int[] messages) => $$"""{"ok":true,"messages":[{{notice}}{{string.Join(',',
        messages.Select(id => $$"""{"messageId":{{id}},"userId":2,"displayName":"Ann","message":"Well fought!","type":1,"delete":true}"""))}}]}""";

    /// <summary>A friend's message came between the last news and the player's own.</summary>
    [Fact]
    public void WhatOthersWroteBeforeIsNotMissed()
    {
        OpenWall();
        Wall.getWallContextResult(JSONParse.ParseStatic(Told(Notice, 4, 5))!);
        Frames(120);
        // The player's message gets id 7 while the wall knows 4 and 5, so 6 belongs to somebody
        // else and has not been seen yet.
        Server.Answer = _ => """{"ok":true,"messageId":7}""";
        Wall.g_messageTxt.txt = "Who marches with me?";
        Wall.g_buttonSend.Click();
        Frames();
        Assert.Equal([0, 7, 5, 4], Messages);
        Server.Answer = _ => Told(Notice, 4, 5, 6, 7, 8);
        // The new seed entry and the clock one second on come before the frames in which the wall
        // fetches again. Message 6 must then appear although the higher 7 is already shown, and 7
        // must not appear twice.
        GameMain.Instance.getSeed()["allianceWall"] = new("8 5 0");
        GameMain.unixtime++;
        Frames();
        Assert.Equal([0, 8, 7, 6, 5, 4], Messages);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void ABegunMessageIsThereAgainAfterTheNoticeWasChanged(bool isEmptied, bool isSent)
    {
        OpenWall();
        Wall.getWallContextResult(JSONParse.ParseStatic(Told(Notice, 4))!);
        Frames(120);
        Wall.g_messageTxt.txt = "We meet at";
        // Editing puts the notice's text into the field where the begun message stood, so that
        // message has to be kept elsewhere until the editing ends by sending or by closing the
        // input.
        Press(Text("Common.Edit"));
        Assert.Equal("Greet who is new.", Wall.g_messageTxt.txt);
        if (isEmptied) InputText.getKeyBoard()!.Text = "";
        Frames(2);
        if (isSent) Wall.g_buttonSend.Click();
        else InputText.closeActiveInput();
        Frames();
        Assert.Equal(("We meet at", Text("Common.Send_button")), (Wall.g_messageTxt.txt, Wall.g_buttonSend.txt));
    }

    /// <summary>Whoever only looks at the alliance has taken them out of the file.</summary>
    [Fact]
    public void ABegunMessageOutlastsTheRun()
    {
        UnsentLetters.Begin();
        OpenWall();
        Wall.g_messageTxt.txt = "We meet at";
        MenuMgr.Instance.KeepWords();           // as the end of a run does
        // The second Begin stands for the next run: what Take finds after it must have outlasted
        // the first.
        UnsentLetters.Begin();
        Assert.Equal("We meet at", UnsentLetters.Take(null, kind: "wall")?.Body);
    }

    /// <summary>He looks at another page before he has sent it.</summary>
    [Fact]
    public void WhatWasChangedInTheNoticeIsThereAgain()
    {
        OpenWall();
        var tabs = MenuMgr.Instance.getMenu<AllianceMenu>()!.toolBar;
        // In the first round the notice is changed but not sent. The second is handed the old
        // notice again, yet editing must find "Greet all."; its empty text means that the button
        // is clicked instead of typing.
        foreach (var (found, written) in new[] { ("Greet who is new.", "Greet all."), ("Greet all.", "") })
        {
            Wall.getWallContextResult(JSONParse.ParseStatic(Told(Notice, 4))!);
            Frames(120);
            Press(Text("Common.Edit"));
            Assert.Equal(found, Wall.g_messageTxt.txt);
            if (written != "") InputText.getKeyBoard()!.Text = written;
            else Wall.g_buttonSend.Click();
            Frames(3);
            tabs.selectedIndex = 0;
            Frames();
            tabs.selectedIndex = 3;
            Frames();
            // Back on the wall the field is free for a new message; the changed notice shows up
            // again only when editing begins.
            Assert.Equal(("", Text("Common.Send_button")), (Wall.g_messageTxt.txt, Wall.g_buttonSend.txt));
        }
        Assert.Null(UnsentLetters.Take(null, kind: "notice"));      // it was sent
    }

    /// <summary>Whoever lacks the gold for his alliance is led away, and comes back with it.</summary>
    [Fact]
    public void WhatAFounderHasWrittenIsThereAgain()
    {
        Server.Answer = _ => """{"ok":true,"inAlliance":false}""";
        Open(nameof(AllianceMenu), 1);
        // The form is fetched once and read again after both reopenings.
        var form = MenuMgr.Instance.getMenu<AllianceMenu>()!.info1;
        (form.aln_it_name.txt, form.aln_it_desc.txt) = ("Iron", "We hold the north.");
        MenuMgr.Instance.pop2Menu("MainChrom");
        Frames();
        Open(nameof(AllianceMenu), 1);
        Assert.Equal(("Iron", "We hold the north."), (form.aln_it_name.txt, form.aln_it_desc.txt));
        // The answer set above has ok in it for this request too, so the alliance counts as
        // founded and the words must be gone at the next opening.
        form.aln_btn_creat.Click();
        Frames();
        MenuMgr.Instance.pop2Menu("MainChrom");
        Frames();
        Open(nameof(AllianceMenu), 1);
        Assert.Equal(("", ""), (form.aln_it_name.txt, form.aln_it_desc.txt));
    }

    /// <summary>The next message moves up under the hand, with a cross of its own.</summary>
    [Fact]
    public void TwoClicksOnACrossTakeOneMessageAway()
    {
        OpenWall();
        Wall.getWallContextResult(JSONParse.ParseStatic(Told("", 1, 2, 3, 4))!);
        Frames(120);
        Assert.Equal([4, 3, 2, 1], Messages);
        // Row 1 holds message 3. Its place is measured once, and the later clicks go to the same
        // point, where the cross of the next message has moved by then.
        var place = Stage.Gui!.Drawn.First(it => it.Widget is Button && it.Widget == ((AllianceWallItem)Wall.wall_Scrollview.getUIObjectAt(1)!).btnDelete).Area.Center;
        var click = FormattableString.Invariant($"click {place.X:0},{place.Y:0}");
        // The second click comes 25 frames after the first and would hit message 2, but must not
        // count. After 60 more frames the same click does, and takes 2 away.
        Play($"{click} frames 25 {click}");
        Assert.Equal([4, 2, 1], Messages);
        Play($"frames 60 {click}");
        Assert.Equal([4, 1], Messages);
    }

    /// <summary>By the player's own clock, not by the realm's.</summary>
    [Fact]
    public void MessagesTellWhenTheyWereWritten()
    {
        OpenWall();
        // The answer carries a ready-made text beside the number, and the screen must show what
        // the client itself makes of the number.
        Wall.getWallContextResult(JSONParse.ParseStatic("""{"messages":[{"messageId":1,"userId":2,"message":"Well fought!","type":1,"at":1700000000,"lastUpdatedTime":"elsewhere"}]}""")!);
        Frames(120);
        Assert.Contains(_Global.DateTime(1_700_000_000), Shown);
    }

    [Fact]
    public void BegunWordsStayUntilTheyAreSent()
    {
        OpenWall();
        Wall.g_messageTxt.txt = "We meet at the mill";
        // The words must survive two closings: the first round only looks at them, the second
        // sends them after the reopening.
        foreach (var sends in (bool[])[false, true])
        {
            Close();
            OpenWall();
            Assert.Equal("We meet at the mill", Wall.g_messageTxt.txt);
            if (sends) Wall.g_buttonSend.Click();
        }
        Close();            // before the answer
        OpenWall();
        Assert.Equal("", Wall.g_messageTxt.txt);

        void Close()
        {
            MenuMgr.Instance.PopMenu("");
            Frames();
        }
    }
}
