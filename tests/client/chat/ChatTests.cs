/*
 * Runs the chat menu against a server whose answers are written by the tests, and reads the result
 * from the drawn texts, the balloons or the preview lines. Listen lets one round of news come in,
 * Open shows the menu on a tab, and Row and News build the answers. Time moves by hand, through
 * unixtime and counted frames, and the chat asks again when enough of it has passed. Later tests
 * follow the private conversations and the text field, where half-written lines are put away and
 * come back.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The chats: what comes, what the player says, and what the overlay shows of it.</summary>
public sealed class ChatTests : NetTest
{
    private readonly Pointer player;
    private string answer = """{"ok":true}""";

    public ChatTests()
    {
        // The function reads the field when a request comes, so a test can change the answer at
        // any moment before that. Other endpoints get a bare success.
        Server.Answer = endpoint => endpoint is "getChat.php" or "sendChat.php" ? answer : """{"ok":true}""";
        MenuMgr.Instance.InitMainMenu();
        GameMain.unixtime = 1_700_000_000;
        player = new(Stage, 0.02f);
        Stage.Gui!.Recording = true;
        SampleCity.Settle("""{"player": {"userId": 7, "title": 12}, "players": {"u7": {"n": "Rowan"}}}""");
        Datas.Instance.setTvuid(7);
        MenuMgr.Instance.InitInGameMenu();
        Alliance.Instance.SetMyAlliance(191, "Oaks", 6);
    }

    private static ChatMenu Chat => MenuMgr.Instance.getChatMenu()!;
    private string[] Shown => [.. Stage.Gui!.Drawn.Select(it => it.Text).Where(text => text.Length > 0)];

    /// <summary>
    /// Builds a line as the server sends it, a list in which the place of a value gives its
    /// meaning. The time is made from the id, so a higher id is also a later line. Sender 7 is the
    /// player himself, and 0 is the realm.
    /// </summary>
    private static string Row(int id, int from, string text, string name = "Osric", string kind = "", string extra = "") =>
        $$"""["{{name}}","","","{{text}}","{{from}}","0",{{id}},{{1_699_999_000 + id}},191,"Oaks","{{kind}}","{{extra}}","","2_1_1:img0:img0","",0,"en"]""";

    /// <summary>
    /// The cursors are fixed at 90, whatever ids the lines have; channel 5, that of the officers,
    /// stays at -1.
    /// </summary>
    private static string News(string channels) => "{\"ok\":true,\"data\":{\"newChats\":{" + channels + "},\"nextNewests\":{\"1\":90,\"2\":90,\"3\":90,\"4\":90,\"5\":-1}}}";

    private void Frames(int count)
    {
        for (; count > 0; count--) player.Frame();
    }

    /// <summary>
    /// Plays one round of news. The clock goes on by 60 seconds first, for the chat must be ready
    /// to ask; while its request is on the way it must refuse another. Settle brings the answer in.
    /// No other request may be open when this is called.
    /// </summary>
    private void Listen(string channels)
    {
        answer = News(channels);
        GameMain.unixtime += 60;
        Assert.True(Chat.whetherGetChat(false));
        Chat.getChat(true);
        Assert.False(Chat.whetherGetChat(false));        // one at a time
        Settle();
    }

    private void Open(string tab)
    {
        MenuMgr.Instance.PushMenu("ChatMenu", new ChatVisit(tab), "trans_immediate");
        Frames(150);
    }

    [Fact]
    public void WhomThePlayerIgnoresLeavesTheChat()
    {
        Listen($""" "1":[{Row(1, 5, "first")},{Row(2, 6, "second", "Ada")},{Row(3, 5, "third")}] """);
        Open("normal");
        Assert.Contains("third", Shown);
        // This merely asks the player; the lines go after the click on OK below.
        ChatMenu.ignoreUser(5, "Osric", null);
        Frames(40);
        player.ClickOn(Datas.getArString("Common.OK_Button"));
        Settle();
        Frames(40);
        Assert.Equal(["second"], Shown.Intersect(["first", "second", "third"]));
    }

    [Fact]
    public void OddLinesCostThemselvesAndTheCursorsMoveOn()
    {
        // The broken line has too few values and words for a number, and may cost no neighbour. Of
        // the four requests for help, one lacks its last part and one is the player's own, so two
        // are left. Their last part is the level: 3 asks for Storehouse at level 3, and 0 for
        // pulling the Cottage down.
        Listen($$"""
            "1":[{{Row(3, 5, "good")}},["x","","","bad","no number"],{{Row(2, 5, "<size=90>big")}}],
            "2":[{{Row(4, 5, "5,Osric,11,1,9,12", kind: "1")}},{{Row(5, 7, "7,Rowan,11,1,9,12,3", kind: "1")}},{{Row(6, 5, "5,Osric,11,1,9,12,3", kind: "1")}},{{Row(8, 5, "5,Osric,11,1,5,14,0", kind: "1")}}]
            """);
        // An empty round, made for its request: that one carries the cursors of the answer before,
        // which have moved on despite the broken line.
        Listen("");
        Assert.Equal("ctype=1 ctypeId=1 curNewest1=90 curNewest2=90 curNewest3=90 curNewest5=-1 sid=0", Server.Own("getChat.php"));
        Open("normal");
        Assert.Contains("good", Shown);
        Assert.Contains("<size=90>big", Shown);
        Assert.DoesNotContain("bad", Shown);
        Chat.g_toolBar.selectedIndex = ChatMenu.SheetAlliance;
        Frames(60);
        Assert.Equal(["Please help me to pull this down: Cottage.", "Please help me with Storehouse, level 3."],
            Shown.Where(text => text.StartsWith("Please help me", StringComparison.Ordinal)).Order(StringComparer.Ordinal));
    }

    [Theory]
    [InlineData("normal", "  hello ", "ctype=1 additionalInfo= lang=en comment=hello ctypeId=1 nm= sid=0")]
    [InlineData("alliance", "hello", "ctype=2 additionalInfo= lang=en name= comment=hello ctypeId=1 nm= sid=0")]
    [InlineData("normal", "/Osric are you there", "ctype=3 additionalInfo= lang=en name=Osric comment=are you there ctypeId=1 nm=Osric sid=0")]
    [InlineData("normal", "/Osric to (412,398)!", "ctype=3 additionalInfo= lang=en name=Osric comment=to (412,398)! ctypeId=1 nm=Osric sid=0")]
    [InlineData("normal", "@a hello", "ctype=2 additionalInfo= lang=en name=a comment=hello ctypeId=1 nm=a sid=0")]
    [InlineData("normal", "/Osric", "")]
    [InlineData("normal", "   ", "")]
    public void LinesGoWhereTheyAreMeant(string tab, string text, string sent)
    {
        Open(tab);
        // A recipient of 0 means that nobody has this name, which the player is told for a
        // whisper.
        answer = """{"ok":true,"data":{"recipientId":0}}""";
        Chat.g_messageTxt.SetText(text);
        player.ClickOn("Send");
        Frames(60);
        Assert.Equal(sent, Server.Asked.Any(request => request.Endpoint == "sendChat.php") ? Server.Own("sendChat.php") : "");
        if (sent.StartsWith("ctype=3", StringComparison.Ordinal)) Assert.Contains("Osric is nobody's name here.", Shown);
    }

    /// <summary>Each answer tells the newest line first.</summary>
    [Fact]
    public void WhatWasSaidWhileTheChatWasClosedStandsInItsOrder()
    {
        Listen($""" "1":[{Row(3, 5, "three")},{Row(2, 5, "two")},{Row(1, 5, "one")}] """);
        // The replacement sets the value behind the sender from 0 to 1. It finds its place since
        // the sender is 0 as well, and the line is then read as news of the realm: "Osric:4"
        // becomes a sentence.
        Listen($""" "1":[{Row(6, 5, "six")},{Row(5, 0, "Osric:4", "", "").Replace("\"0\",\"0\"", "\"0\",\"1\"", StringComparison.Ordinal)},{Row(4, 5, "four")}] """);
        Open("normal");
        var balloons = Chat.globalScrollView.getUIObject().OfType<MessageBalloon>().ToList();
        // the first one tells the rules
        Assert.Equal(["one", "two", "three", "four", "Osric has won Silver Hourglass", "six"], balloons.Skip(1).Select(balloon => balloon.message.txt));
        // Compares the times with their own sorted order, so that a line of the second round
        // cannot stand among those of the first.
        Assert.Equal(balloons.Select(balloon => balloon.timestamp).Order(), balloons.Select(balloon => balloon.timestamp));
    }

    /// <summary>The first answer brings requests of yesterday together with what was said since.</summary>
    [Fact]
    public void AnOldRequestIsNotTheNewestLine()
    {
        // Its time ends in 001, while the lines below end in 002 and 003, so it has to stand
        // before both, though it comes in another channel.
        var asked = $$"""{"id":1,"requestType":1,"fromUserId":5,"fromUserName":"Ada","fromCityId":501,"fromCityName":"Mill","resource2":500,"requestTime":{{1_699_999_001}}}""";
        Listen($""" "2":[{Row(2, 5, "two")},{Row(3, 5, "three")}],"4":[{asked}] """);
        Assert.StartsWith("Ada: ", _Global.GetString(Chat.generateMesForMainChrom()[0]["message"]), StringComparison.Ordinal);
        Open("alliance");
        // The request is the first balloon and is the one skipped here.
        Assert.Equal(["two", "three"], Chat.allianceScrollView.getUIObject().OfType<MessageBalloon>().Skip(1).Select(balloon => balloon.message.txt));
    }

    /// <summary>Others have sent some of it while the player has the chat open, and then the rest; or who has asked is gone.</summary>
    [Theory]
    [InlineData(0, 501)]
    [InlineData(200, 0)]
    public void ARequestOffersWhatIsStillMissing(int last, int home)
    {
        Listen($""" "4":[{Asked(500, 501)}] """);
        Open("alliance");
        // The balloon is taken once, before the changes, so they must reach the one on the screen
        // and not a new one.
        var line = Chat.allianceScrollView.getUIObject().OfType<MessageBalloon>().Last();
        foreach (var (left, city, isOver) in new[] { (200, 501, false), (last, home, true) })
        {
            // Puts the changed request in front of the other data. The first round lowers 500 to
            // 200 and leaves the button usable; the second has either nothing missing or no city,
            // and must disable it while the text goes on telling 200.
            answer = News("").Replace("\"data\":{", $"\"data\":{{\"changedRequests\":[{Asked(left, city)}],", StringComparison.Ordinal);
            Chat.getChat(true);
            Settle();
            Assert.Contains("200", line.message.txt, StringComparison.Ordinal);
            Assert.Equal(isOver, line.btnHelp.disabled);
        }

        static string Asked(int food, int city) => $$"""{"id":1,"requestType":1,"fromUserId":5,"fromUserName":"Ada","fromCityId":{{city}},"fromCityName":"Mill","resource1":{{food}},"requestTime":1699999001}""";
    }

    [Fact]
    public void TheOverlayShowsTheLastLinesOneAfterTheOther()
    {
        Listen($""" "1":[{Row(5, 5, "five")},{Row(4, 5, "four")},{Row(3, 5, "three")},{Row(2, 5, "two")}] """);
        // Each call moves the preview on by one line, and the second word of a line is its text.
        // Four lines thus give three pairs, after which isNeedUpdateMes turns false and ends the
        // loop.
        var seen = "";
        while (Chat.isNeedUpdateMes) seen += string.Concat(Chat.generateMesForMainChrom().Take(2).Select(line => _Global.GetString(line["message"]).Split(' ')[1] + " ")) + "| ";
        Assert.Equal("two three | three four | four five | ", seen);
    }

    /// <summary>What lies over an overlay shows them meanwhile, and takes them from the chat.</summary>
    [Fact]
    public void TheOverlayShowsWhatWasSaidWhileThePlayerWasFarAway()
    {
        MenuMgr.Instance.mainChrom!.Init();
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        Frames(10);
        MenuMgr.Instance.PushMenu("PveMainChromMenu", null, "trans_immediate");
        Frames(10);
        MenuMgr.Instance.PushMenu("AllianceBossListMenu", null, "trans_immediate");
        Frames(10);
        // The line comes while both overlays are covered, so neither of them can show it at this
        // moment.
        Listen($""" "1":[{Row(5, 5, "far")}] """);
        GameMain.unixtime++;
        Frames(10);
        MenuMgr.Instance.TakeAway("AllianceBossListMenu");
        // One frame has to be enough, or the player would see old lines first.
        Frames(1);
        Assert.Contains("far", MenuMgr.Instance.getMenu<PveMainChromMenu>()!.chatText1!.txt, StringComparison.Ordinal);
        MenuMgr.Instance.TakeAway("PveMainChromMenu");
        // SetView must fill in the lines by itself, as no frame follows before the check.
        MenuMgr.Instance.mainChrom.SetView(GameMain.CITY_SCENCE_LEVEL);
        Assert.Contains("far", MenuMgr.Instance.mainChrom.chatText1!.txt, StringComparison.Ordinal);
    }

    /// <summary>The overlay below may have more room for a line.</summary>
    [Fact]
    public void APreviewCutsLongLinesBeforeTheirTime()
    {
        Listen($""" "1":[{Row(5, 5, string.Concat(Enumerable.Repeat("Fog over the lakes. ", 9)))}] """);
        // The chat cuts for 2000, much more than the preview's label can hold, so the preview has
        // to cut again and keep the time at the end.
        Chat.MainChromChatTextWidth = 2000;
        var preview = Stage.Objects.Make("parts/ChatPreview")!.Get<ChatPreview>()!;
        preview.Init();
        var line = preview.chatText1;
        Assert.Matches(@"\.\.\.  \d\d:\d\d$", line.txt);
        // The lower bound shows that the line still uses its room and was not cut to a stump.
        Assert.InRange(line.GetWidth(), 300, line.rect.Width);
    }

    [Fact]
    public void WhoLeavesHisAllianceHearsNothingMoreOfIt()
    {
        Listen($""" "1":[{Row(3, 5, "open")}],"2":[{Row(4, 5, "known")}] """);
        answer = News($""" "2":[{Row(5, 5, "secret")}] """);
        GameMain.unixtime += 60;
        // The request is on its way when he leaves, and "secret" arrives in Settle after the
        // alliance's lines were cleared. It has to be dropped.
        Chat.getChat(true);
        Alliance.Instance.SetMyAlliance(0, null, 0);
        Chat.ClearAllianceChatInfo();
        Settle();
        Assert.Contains("open", _Global.GetString(Assert.Single(Chat.generateMesForMainChrom())["message"]), StringComparison.Ordinal);
        // Also proves that the dropped answer has not left the chat waiting: Listen fails if it
        // cannot ask again.
        Listen("");
    }

    [Fact]
    public void AnAllianceInWhichNobodyHasSpokenSaysSo()
    {
        const string Silence = "Nobody has said anything here yet.";
        Open("alliance");
        Assert.Contains(Silence, Shown);
        Listen($""" "2":[{Row(5, 5, "hello")}] """);
        Frames(150);
        Assert.Contains("hello", Shown);
        Assert.DoesNotContain(Silence, Shown);
        // Lines that come in on the open tab are read at once; the count needs another tab in
        // front.
        Chat.g_toolBar.SelectTab(ChannelChat.SheetGlobal);
        Listen($""" "2":[{Row(6, 5, "again")}] """);
        Assert.Equal(1, Chat.notifyBugs[ChannelChat.SheetAlliance].GetCnt());
        Chat.ClearAllianceChatInfo();
        Assert.Equal(0, Chat.notifyBugs[ChannelChat.SheetAlliance].GetCnt());
    }

    /// <summary>
    /// The same line comes twice, before and after the clearing. If he saw it the first time, "new"
    /// alone counts, which makes 1; if the chat was closed, "hello" counts too, which makes 2. His
    /// own line, from sender 7, counts in neither case.
    /// </summary>
    [Theory, InlineData(true, 1), InlineData(false, 2)]
    public void LinesOfTheAllianceThatHeHasSeenAreNoNewsWhenTheyComeAgain(bool isSeen, int news)
    {
        Open("alliance");
        if (!isSeen)
        {
            MenuMgr.Instance.PopMenu("ChatMenu");
            Frames(60);
        }
        Listen($""" "2":[{Row(5, 5, "hello")}] """);
        Frames(3);
        Chat.g_toolBar.SelectTab(ChannelChat.SheetGlobal);
        Chat.ClearAllianceChatInfo();       // all is asked for anew, as at each start
        Listen($""" "2":[{Row(5, 5, "hello")},{Row(92, 7, "mine")},{Row(93, 5, "new")}] """);
        Assert.Equal(news, Chat.notifyBugs[ChannelChat.SheetAlliance].GetCnt());
    }

    [Fact]
    public void AmongAllRulersASpeakerShowsHisFlag()
    {
        var flag = """{"curBanner":"205090","curStyle":1,"curStyleColor":"e0c040","curSymbol":5,"curSymbolColor":"ffffff"}""";
        // The flag takes the place of the empty value behind the picture in one of the two lines,
        // so exactly one balloon may show an emblem.
        Listen($""" "1":[{Row(2, 5, "with").Replace("img0\",\"\"", "img0\"," + flag, StringComparison.Ordinal)},{Row(1, 5, "without")}] """);
        Open("normal");
        Assert.Equal("with", Assert.Single(Chat.globalScrollView.getUIObject().OfType<MessageBalloon>(), balloon => balloon.alliEmblem.visible).message.txt);
    }

    /// <summary>It tells parts, and the client makes words of them.</summary>
    [Theory]
    [InlineData("worldBoss", "Osric:403,398:Chat.BeastFelled", "Osric has felled the great beast at <color=#00A0E9>(403,398)</color>!")]
    [InlineData("", "Osric:4", "Osric has won Silver Hourglass")]
    public void WhatTheRealmTellsIsReadByAll(string kind, string parts, string shown)
    {
        // The colons part the name, the place and the key of a sentence:
        // "Osric:403,398:Chat.BeastFelled" becomes a text with a coloured (403,398). With an empty
        // kind, the number 4 stands for the prize he has won.
        Listen($""" "1":[{Row(1, 0, parts, "Chat.ExceptionName", kind).Replace("\"0\",\"0\"", "\"0\",\"1\"", StringComparison.Ordinal)}] """);
        Open("normal");
        Assert.Contains(shown, Shown);
    }

    [Fact]
    public void AnOfficerWhoIsNoneAnyMoreReadsNoneOfTheirLines()
    {
        Alliance.Instance.SetMyOfficerType(1);
        Listen($""" "5":[{Row(5, 5, "secret")}] """);
        Assert.Single(Chat.generateMesForMainChrom());
        // No answer comes in between, so the office has to be looked at when the preview is made,
        // not when the line arrives.
        Alliance.Instance.SetMyOfficerType(6);
        Assert.Empty(Chat.generateMesForMainChrom());
    }

    /// <summary>The page turns to all members by itself.</summary>
    [Theory]
    [InlineData(6, "")]
    [InlineData(2, "Shall we send Osric away?")]
    public void WhatWasBegunForTheOfficersIsNotForAll(int office, string left)
    {
        Alliance.Instance.SetMyAlliance(12, "Crimson Shields", 1);
        Open("normal");
        Chat.g_toolBar.selectedIndex = 1;
        // The inner bar's second tab is the officers' page, and the text is begun there.
        Chat.allianceChatToolbar.selectedIndex = 1;
        Chat.g_messageTxt.SetText("Shall we send Osric away?");
        Alliance.Instance.SetMyOfficerType(office);
        // The change of office takes effect with this notice. Office 6 loses the page and with it
        // the draft; office 2 keeps both.
        MenuMgr.Instance.SendNotification(Constant.Notice.ALLIANCE_INFO_LOADED, null);
        Assert.Equal(left, Chat.g_messageTxt.GetText());
    }

    [Theory]
    [InlineData("", "We march at dawn", "", "We march at dawn")]
    [InlineData("Plain (400,399)", "Plain (400,399)", "Plain (400,399)", "Plain (400,399)")]
    public void WordsBegunToOneRulerWaitForHimButForWhatIsShared(string shared, string text, string forTheOther, string later)
    {
        var sheet = Chat.privateChatSheet;
        foreach (var name in new[] { "Ada", "Osric" }) sheet.AddSingleConvData(name, ChatItemData.GetChatItemData("hello"));
        MenuMgr.Instance.PushMenu("ChatMenu", new ChatVisit("private", shared), "trans_immediate");
        Frames(100);
        // With nothing shared, Ada's draft is put away when the player leaves, Osric's field is
        // empty, and her words return with her. A shared place is not bound to a ruler and stands
        // in both fields.
        Talk("Ada");
        Chat.g_messageTxt.SetText(text);
        Leave();
        Talk("Osric");
        Assert.Equal(forTheOther, Chat.g_messageTxt.GetText());
        Leave();
        Talk("Ada");
        Assert.Equal(later, Chat.g_messageTxt.GetText());

        void Talk(string name)
        {
            sheet.Open(sheet.GetSingleConvData(name)!);
            Frames(60);
        }

        void Leave()
        {
            sheet.chatDetailMenu.gotoConvListBtn.OnClick!();
            Frames(100);
        }
    }

    /// <summary>Words to the alliance stood in the field for all rulers. Only what is shared goes along, and puts nothing out of the way.</summary>
    [Fact]
    public void WhatWasBegunForSomeIsNotForAll()
    {
        Open("normal");
        Writes("", "Good mor");
        Chat.g_toolBar.selectedIndex = ChatMenu.SheetAlliance;
        Writes("", "Osric steals from");
        Chat.g_toolBar.selectedIndex = ChatMenu.SheetGlobal;
        Writes("Good mor", "Good mor");
        // Closing the menu must keep both drafts, that of the alliance and that for all rulers,
        // for the visit that follows.
        MenuMgr.Instance.PopMenu("");
        Frames(60);
        MenuMgr.Instance.PushMenu("ChatMenu", new ChatVisit(MarchShare: "Plain (400,399)"), "trans_immediate");
        Frames(60);
        Chat.g_toolBar.selectedIndex = ChatMenu.SheetAlliance;
        Writes("Plain (400,399)", "Plain (400,399)");
        // Sending the shared place uncovers the alliance's draft below it. It also uses the place
        // up, so the field for all rulers shows its own draft afterwards.
        Chat.handleBtnSend();
        Writes("Osric steals from", "");
        Chat.g_toolBar.selectedIndex = ChatMenu.SheetGlobal;
        Writes("Good mor", "");

        // Checks what the field holds, then writes over it as the player would, so each call also
        // prepares what a later one expects.
        static void Writes(string there, string text)
        {
            Assert.Equal(there, Chat.g_messageTxt.GetText());
            Chat.g_messageTxt.SetText(text);
        }
    }

    /// <summary>He has written something to the first place, and comes with a second one.</summary>
    [Fact]
    public void WhatLiesBelowTwoSharedPlacesComesBackLineByLine()
    {
        Open("normal");
        Chat.g_messageTxt.SetText("Good mor");
        foreach (var place in new[] { "Plain (400,399)", "Lake (7,8)" })
        {
            MenuMgr.Instance.PopMenu("");
            Frames(60);
            MenuMgr.Instance.PushMenu("ChatMenu", new ChatVisit(MarchShare: place), "trans_immediate");
            Frames(60);
            // The first place gets words of his own and thereby becomes a draft worth keeping; the
            // second stays as it was shared.
            Chat.g_messageTxt.SetText(place + (place[0] == 'P' ? " is ours" : ""));
        }
        // The texts lie upon each other, the latest on top, and each sending uncovers the one
        // below until the field is empty.
        foreach (var line in new[] { "Lake (7,8)", "Plain (400,399) is ours", "Good mor", "" })
        {
            Assert.Equal(line, Chat.g_messageTxt.GetText());
            Chat.handleBtnSend();
        }
    }

    [Theory]
    [InlineData("Who holds the ford?", "", "Who holds the ford?")]
    [InlineData("/Osric who holds the ford?", "", "/Osric who holds the ford?")]
    [InlineData("Who holds the ford?", "Never mind", "Never mind")]
    public void WhatIsNotSentNeedNotBeWrittenAnew(string text, string since, string left)
    {
        Open("normal");
        answer = """{"ok":false,"error_code":409,"msg":"That is too much at once."}""";
        Chat.SendChat(text);
        // Written after the sending but before the refusal arrives, so the returning line must not
        // wipe it out.
        if (since != "") Chat.g_messageTxt.SetText(since);
        Settle();
        Assert.Equal(left, Chat.g_messageTxt.GetText());
    }

    [Theory]
    [InlineData(409, "Chat.NotSent")]
    [InlineData(Constant.ErrorCode.NoMember, "Error.err_1907")]
    public void WhoIsNotHeardReadsWhy(int refusal, string told)
    {
        new Highmarch.Engine.SceneObject("Game").Add<GameMain>().Enabled = false;
        Open("alliance");
        // Both refusals are told to the player, but the one for a missing membership must also
        // fetch the player's state anew, which the last check looks for.
        answer = $$"""{"ok":false,"error_code":{{refusal}}}""";
        Chat.SendChat("Good morning");
        Frames(30);
        Assert.Contains(Datas.getArString(told), Shown);
        Frames(60);
        Assert.Equal(refusal == Constant.ErrorCode.NoMember, Server.Asked.Any(request => request.Endpoint == "updateSeed.php"));      // the screens still show him as a member
    }

    [Theory]
    [InlineData("""{"ok":true}""", "")]
    [InlineData("""{"ok":false,"error_code":409,"msg":"That is too much at once."}""", "/Osric Are you there?")]
    public void WhoWhispersInTheMiddleOfALineGoesOnWithItLater(string told, string then)
    {
        Open("normal");
        Chat.g_messageTxt.SetText("Who holds the");
        Chat.activeKeyboard("Ada");
        // The field holds a bare address to Ada now. It must not be kept as a draft, or it would
        // come back in place of the real one.
        Chat.g_messageTxt.Done();       // the next speaker's profile opens
        Chat.activeKeyboard("Osric");
        Assert.Equal("/Osric ", Chat.g_messageTxt.GetText());
        answer = told;
        Chat.SendChat("/Osric Are you there?");
        Settle();
        Assert.Equal("Who holds the", Chat.g_messageTxt.GetText());
        // The field empties at once, without waiting for the answer. If the whisper was refused,
        // it has been waiting below the older draft and appears now.
        Chat.SendChat("Who holds the ford?");
        Assert.Equal(then, Chat.g_messageTxt.GetText());
    }

    [Theory]
    [InlineData(true, "")]
    [InlineData(false, "Anybody here?")]
    public void WhatNobodyHearsWhileTheRealmRestsNeedNotBeWrittenAnew(bool isHeard, string left)
    {
        MenuMgr.Instance.PushMenu("MaintainanceChatMenu", null, "trans_immediate");
        Frames(60);
        var chat = MenuMgr.Instance.getMenu<MaintainanceChatMenu>()!;
        // The same chat outside the usual menu: its line has to come back after a refusal and stay
        // away after a success.
        Server.Answer = _ => isHeard ? """{"ok":true}""" : """{"ok":false,"error_code":409,"msg":"That is too much at once."}""";
        chat.g_messageTxt.SetText("Anybody here?");
        chat.g_buttonSend.OnClick!();
        Settle();
        Assert.Equal(left, chat.g_messageTxt.GetText());
    }

    /// <summary>The list has room for twenty, and the server forgets what leaves it.</summary>
    [Fact]
    public void WhatThePlayerHasNotReadStays()
    {
        var sheet = Chat.privateChatSheet;
        // Makes 22 conversations, two more than there is room for. None has been read, so none may
        // go, and the server must not be told to forget any.
        foreach (var id in Enumerable.Range(11, 22)) Writes(id);
        Assert.Equal(22, Known().Count());
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "privatechat.php");
        // Marks the oldest and the newest as read. When 33 comes, 11 goes but 32 stays: being read
        // is not enough to be dropped.
        sheet.GetSingleConvData(11)!.MarkReaded();
        sheet.GetSingleConvData(32)!.MarkReaded();
        Writes(33);
        Settle();
        Assert.Equal(Enumerable.Range(12, 22), Known());
        Assert.Contains("recipient0=11", Server.Own("privatechat.php"), StringComparison.Ordinal);
        // An unread conversation is protected unless its partner is ignored, so 12 goes with the
        // next message.
        UserSetting.Instance.initIgnoredUsers(JSONParse.ParseStatic("""{"ignoreList":[{"ignoreUserId":12}]}""")!);
        Writes(33);
        Assert.Equal(Enumerable.Range(13, 21), Known());        // he doesn't want to read that

        IEnumerable<int> Known() => Enumerable.Range(11, 23).Where(id => sheet.GetSingleConvData(id) != null);
        // The one number serves as the player's id, as part of his name and as the number of his
        // line.
        void Writes(int id) => sheet.Know(JSONParse.ParseStatic(
            """{"players":{"ID":{"playerName":"RID"}},"data":{"ID":{"ID":["hi","1700000000","","2_1_1","en",""]}}}""".Replace("ID", Text(id), StringComparison.Ordinal))!);
    }

    /// <summary>A late answer moves the conversations while the player chooses.</summary>
    [Fact]
    public void WhatIsTickedIsDeletedWhereverItStandsNow()
    {
        var sheet = Chat.privateChatSheet;
        sheet.Know(JSONParse.ParseStatic(
            """{"players":{"11":{"playerName":"Ada"},"12":{"playerName":"Osric"}},"data":{"11":{"11":["hi","1700000000","","2_1_1","en",""]},"12":{"12":["ho","1700000001","","2_1_1","en",""]}}}""")!);
        sheet.editBtn.OnClick!();
        sheet.conversationScrollView.getUIObject().OfType<ConversationItem>().Single(row => row.Data!.targetName == "Osric").opSelectCheckBox.SetSelected(true);
        // A new conversation changes the order of the rows after the tick. Deleting by row instead
        // of by partner would hit the wrong one.
        sheet.AddSingleConvData("Marwen", ChatItemData.GetChatItemData("hello"));
        sheet.deleteBtn.OnClick!();
        Assert.Equal((true, false, true), (sheet.GetSingleConvData("Ada") != null, sheet.GetSingleConvData("Osric") != null, sheet.GetSingleConvData("Marwen") != null));
    }

    [Theory]
    [InlineData(11, false)]
    [InlineData(12, true)]
    public void WhoWritesWhileThePlayerEmptiesTheListStays(int number, bool stays)
    {
        var sheet = Chat.privateChatSheet;
        void Writes(int id) => sheet.Know(JSONParse.ParseStatic(
            """{"players":{"31":{"playerName":"Ada"}},"data":{"31":{"NUMBER":["hi","1700000000","","2_1_1","en",""]}}}""".Replace("NUMBER", Text(id), StringComparison.Ordinal))!);
        Writes(11);
        // Opens a question, and the message comes before the player answers it. Number 11 is
        // already known and goes with the rest; 12 is new to him and saves the conversation.
        sheet.emptyBtn.OnClick!();
        Writes(number);
        Frames(60);
        player.ClickOn(Datas.getArString("Common.OK_Button"));
        Frames(60);
        Assert.Equal(stays, sheet.GetSingleConvData("Ada") != null);
    }

    /// <summary>Nobody has answered him yet.</summary>
    [Fact]
    public void WhomThePlayerHasJustWrittenToStaysWhenManyWrite()
    {
        var sheet = Chat.privateChatSheet;
        sheet.AddSingleConvData("Ada", ChatItemData.GetChatItemData("hello"));
        // Gives the conversation, so far known by its name alone, the partner's number 900 and the
        // line's number 500.
        sheet.UpdateSingleConvData("Ada", 900, 500);
        string Each(Func<int, string> one) => string.Join(',', Enumerable.Range(11, 20).Select(one));
        var (players, lines) = (Each(i => $"\"{i}\":{{\"playerName\":\"R{i}\"}}"), Each(i => $"\"{i}\":{{\"{i}\":[\"hi\",\"1700000000\",\"\",\"2_1_1\",\"en\",\"\"]}}"));
        // The first look brings twenty more conversations and makes 21. Then 11 is read, so the
        // second look has one that may go, and it must choose that one rather than Ada's.
        for (var looks = 0; looks < 2; looks++)
        {
            sheet.Know(JSONParse.ParseStatic("{\"players\":{" + players + "},\"data\":{" + lines + "}}")!);
            sheet.GetSingleConvData(11)?.MarkReaded();
        }
        Assert.Equal((true, false), (sheet.GetSingleConvData(900) != null, sheet.GetSingleConvData(11) != null));
    }

    /// <summary>A scene's overlay asks for lines before it is laid out: they are cut for it once it has its width.</summary>
    [Fact]
    public void LinesAreCutAnewWhereTheyHaveLessRoom()
    {
        Listen("\"1\":[" + Row(1, 5, "Fog over the lakes. My fishermen tell the tallest tales on such days.") + "]");
        // The label has no width yet, so the first text is cut for the chat's own 900.
        var text = new Label { rect = new(0, 0, 0, 24) };
        var lines = new ChatLines([text], [null], _ => null, Color.Black, Color.Red);
        (Chat.MainChromChatTextWidth, Chat.MainChromChatTextGUIStyle) = (900, text.mystyle);
        lines.Show();
        var wide = text.txt;
        text.rect.Width = 300;
        GameMain.unixtime++;
        Assert.True(lines.Update(Chat));
        lines.Show();
        Assert.True(text.txt.Length < wide.Length, text.txt);
        GameMain.unixtime++;
        // The clock has moved, but neither lines nor width have changed, so nothing has to be
        // shown anew.
        Assert.False(lines.Update(Chat));
        text.rect.Width = 200;                  // the player draws at the window's edge
        // The width alone must be enough here, for the clock stands still.
        Assert.True(lines.Update(Chat));
    }

    /// <summary>It would ask for nothing until the old time has come again.</summary>
    [Fact]
    public void ItListensOnWhenTheServersClockIsSetBack()
    {
        Listen("");
        Assert.False(Chat.whetherGetChat(false));
        // Five hours back, the last request seems to lie in the future; the chat must take this as
        // a reason to ask and not as one to wait.
        GameMain.unixtime -= 5 * 3600;
        Assert.True(Chat.whetherGetChat(false));
    }
}
