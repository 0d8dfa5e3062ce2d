/*
 * Plays the mailbox as its user does: mails are put into Message, EmailMenu is opened on a tab,
 * buttons are pressed by their text, and the drawn texts, list rows and server requests are
 * compared. The constructor builds the menus and a settled city first, then sets player and world
 * before the mail store is made ready. Menus move and load over several frames, so nearly every
 * step is followed by Frames. The later tests follow unsent letters, which must outlast closed
 * menus, other letters and even a restart.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The mailbox, by its buttons.</summary>
public sealed class MailScreenTests : NetTest
{
    private readonly Pointer player;

    public MailScreenTests()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        // A fixed clock, a little more than a day after the mails made by Mail, whose times start
        // at 1,699,900,000.
        GameMain.unixtime = 1_700_000_000;
        player = new(Stage, 0.02f);
        // Shown reads the recorded drawing, so without this no test could find a text.
        Stage.Gui!.Recording = true;
        SampleCity.Settle();
        Datas.Instance.setTvuid(7);
        Datas.Instance.setWorldid(1);
        Mails.SetMessageReady();
    }

    private static Message Mails => Message.Instance;
    private static EmailMenu Screen => EmailMenu.Instance!;
    private string[] Shown => [.. Stage.Gui!.Drawn.Select(it => it.Text).Where(text => text.Length > 0)];

    /// <summary>
    /// The time grows with the id, so a higher id is a newer mail and stands further up. A box of 1
    /// makes a system mail. Text in more is put behind the last field and has to begin with a
    /// comma.
    /// </summary>
    private static HashObject Mail(int id, int from = 5, int box = 0, string more = "") => JSONParse.ParseStatic($$"""
        {"messageId": {{id}}, "isSysbox": {{box}}, "fromUserId": {{from}}, "displayName": "Marwen", "subject": "No {{id}} of {{box}}", "unixTime": {{1_699_900_000 + id}},
         "messageRead": 0, "messageType": 0, "boxContent": {"messageBody": "Body {{id}} of {{box}}"}{{more}}}
        """)!;

    /// <summary>
    /// Lets menus finish their transitions and lists rebuild; a check made right after a click
    /// could still see the old screen.
    /// </summary>
    private void Frames(int count = 60)
    {
        for (; count > 0; count--) player.Frame();
    }

    /// <summary>
    /// Tab 0 holds system mails and inbox mails from sender 0, tab 1 the letters of players, tab 2
    /// the reports. Some frames must pass before the tab is chosen, and again before its rows are
    /// read.
    /// </summary>
    private void Open(int tab)
    {
        MenuMgr.Instance.PushMenu("EmailMenu", null, "trans_immediate");
        Frames(20);
        Screen.titleTab!.SelectTab(tab);
        Frames(5);
    }

    private void Press(string text)
    {
        player.ClickOn(text);
        Frames();
    }

    /// <summary>
    /// Ids in the order of the list. Mails of the two boxes can share an id, so this suits tests
    /// with one box.
    /// </summary>
    private static int[] Rows(ScrollView list) => [.. list.getUIObject().OfType<EmailItem>().Select(row => row.id)];

    /// <summary>Who invites somebody whose mail he reads finds his mailbox again afterwards.</summary>
    [Fact]
    public void AnInvitationIsWrittenInTheOpenMailbox()
    {
        Mails.Know(false, [Mail(1)]);
        Open(1);
        // A popup lies over the mailbox when the invitation is begun. Afterwards EmailMenu must be
        // the current menu again, with the form inside it, so that Back leads to the list.
        MenuMgr.Instance.PushMenu("SimpleBuffInfo", null, "trans_zoomComp");
        Frames();
        Alliance.Instance.SetMyOfficerType(Constant.Alliance.Chancellor);
        Alliance.Instance.DoInviteUser("Marwen", 5);
        Frames();
        Assert.Equal(("EmailMenu", true), (MenuMgr.Instance.GetCurMenuName(), Shown.Contains(Datas.getArString("Alliance.InviteTitle"))));
        Press(Datas.getArString("Common.Back"));
        Assert.Contains("No 1 of 0", Shown);
    }

    /// <summary>Who came from a chat is back there with one key.</summary>
    [Fact]
    public void ASharedReportTakesTheMailboxWithIt()
    {
        MenuMgr.Instance.PushMenu("EmailMenu", null, "trans_immediate");
        // The report comes with the call and isn't in the store, and there is no list to go back
        // to. One back key therefore has to close the whole mailbox, not just the report.
        Screen.ClickShareReport(new MailPage(Message.REPORT_TYPE,
            Shared: JSONParse.ParseStatic("""{"report": {"marchReportId": 71, "marchType": 2, "boxContent": {}}}"""),
            Sender: 5));
        Frames();
        Assert.Contains(Shown, text => text.Contains("71"));
        MenuMgr.Instance.UpdateAndroidBackKey();
        Frames();
        Assert.NotEqual("EmailMenu", MenuMgr.Instance.GetCurMenuName());
    }

    /// <summary>The arrows lead to other reports: where there is none, there are no arrows.</summary>
    [Theory, InlineData(1, false), InlineData(2, true)]
    public void AReportLeadsOnToTheOthers(int count, bool leads)
    {
        var reports = Enumerable.Range(1, count).Select(id => $$"""{"marchReportId": {{id}}, "reportStatus": 2, "marchType": 2, "boxContent": {} }""");
        // The reports come as a JSON array here, not under keys, and the download has to take them
        // all the same.
        Server.Answer = endpoint => endpoint == "getReport.php" ? $$"""{"ok": true, "arReports": [{{string.Join(',', reports)}}]}""" : """{"ok": true}""";
        Mails.DownLoadReports(null, "");
        Open(2);
        Screen.clickReport(new MailPage(Message.REPORT_TYPE, 1));
        Frames();
        // Of two reports each stands at an end of the list, so two visible arrows mean that the
        // way leads around.
        Assert.Equal((leads, leads), (Screen.reportMenu.btnPre.isVisible(), Screen.reportMenu.btnNext.isVisible()));
    }

    [Fact]
    public void PagesFollowAndDeletedRowsMakeRoomForTheNext()
    {
        Mails.Know(false, [.. Enumerable.Range(1, 35).Select(id => Mail(id))]);
        Open(1);
        var list = Screen.scrollInbox2;
        Assert.Equal(Enumerable.Range(26, 10).Reverse(), Rows(list));
        Assert.Contains("35 in all", Shown);
        // Called directly in place of a drag to the end of the list; it adds the second page of
        // ten.
        list.OnDropDown!();
        Frames(5);
        Assert.Equal(20, Rows(list).Length);
        Press("Edit");
        // Ticks 35, 34 and 33. Of the 20 loaded rows 17 stay, and 15, 14 and 13 follow from the
        // store.
        foreach (var row in list.getUIObject().OfType<EmailItem>().Take(3)) row.btnNewMultiSelect.selected = true;
        Press("Delete");
        Assert.Equal(Enumerable.Range(13, 20).Reverse(), Rows(list));     // 17 were left, 3 moved up
        Assert.Equal(32, Mails.MessageStatistics!.AllInboxCount);
        // This control is hit by its place, not by a text. Mark read then takes the 20 loaded
        // rows, which leaves 32 - 20 = 12 unread.
        player.Play("click 51,911");
        Frames(5);
        Press("Mark read");
        Assert.Equal(12, Mails.MessageStatistics.UnReadInobxCount);
        Press("Cancel");
        // Unlike Mark read, this reaches the mails that aren't loaded yet. It has to come before
        // Empty, which refuses while unread mails are left.
        Press("All read");
        Press("OK");
        Assert.Equal(0, Mails.MessageStatistics.UnReadInobxCount);
        Press("Empty");
        Press("OK");
        Assert.Equal(0, Mails.MessageStatistics.AllInboxCount);
        Assert.Contains("Nothing here yet.", Shown);
        Assert.DoesNotContain("Empty", Shown);
    }

    /// <summary>He has looked further down, and is back at the top.</summary>
    [Fact]
    public void ANewLetterStandsAtTheTopOfALongList()
    {
        Mails.Know(false, [.. Enumerable.Range(1, 35).Select(id => Mail(id))]);
        Open(1);
        var list = Screen.scrollInbox2;
        list.OnDropDown!();
        Frames(5);
        list.MoveToBottom();
        Frames(5);
        Mails.Know(false, [Mail(36)]);
        Frames(5);
        // While he is further down, the rows stay as they are, or they would shift under his
        // finger; letter 36 joins them once he is at the top.
        Assert.Equal(35, Rows(list)[0]);
        list.MoveToTop();
        Frames(5);
        Assert.Equal(36, Rows(list)[0]);
    }

    [Fact]
    public void LettersOpenAfterAnotherBoxWasEmptied()
    {
        Mails.Know(false, [.. Enumerable.Range(1, 35).Select(id => Mail(id))]);
        Mails.Know(true, [Mail(9, 0, 1)]);
        Open(1);
        // Tab 1 has 20 rows loaded when the other box is emptied. Its rows must still lead to
        // their own letters afterwards, not to places in a list that was reset.
        Screen.scrollInbox2.OnDropDown!();
        Frames(5);
        Screen.titleTab!.SelectTab(0);
        Frames(5);
        foreach (var button in (string[])["All read", "OK", "Empty", "OK"]) Press(button);
        Screen.titleTab.SelectTab(1);
        Frames(5);
        Press("No 35 of 0");
        Assert.Contains("Body 35 of 0", Shown);
    }

    [Fact]
    public void ALetterThatComesWhileTheBoxIsEmptiedIsNotThrownAwayUnread()
    {
        Mails.Know(false, [Mail(3)]);
        Open(1);
        Press("All read");
        Press("OK");
        Press("Empty");
        // The letter comes between the question and its OK. What is unread must be checked again
        // at the OK: both letters stay, and the notice about unread mails is shown.
        Mails.Know(false, [Mail(4)]);
        Press("OK");
        Assert.Equal(2, Mails.MessageStatistics!.AllInboxCount);
        Assert.Contains(Datas.getArString("Common.HaveReadConfirm"), Shown);
    }

    /// <summary>With its last member an alliance ends, and he reads so.</summary>
    [Theory]
    [InlineData(1, Constant.Alliance.Chancellor, "AllianceInfo.YouAreOnlyPersonDescription")]
    [InlineData(3, Constant.Alliance.Member, "Alliance.AlreadyInAlliance")]
    public void WhoLeavesForAnotherAllianceReadsWhatEnds(int members, int office, string question)
    {
        Server.Answer = endpoint => endpoint == "allianceGetInfo.php"
            ? $$$"""{"ok":true,"inAlliance":true,"userOfficerType":{{{office}}},"allianceInfo":{"allianceId":9,"allianceName":"Iron","members":{{{members}}}}}""" : """{"ok":true}""";
        // Gives the city an embassy, and the lines below an alliance of his own, before an
        // invitation to another one, 12, is accepted.
        SampleCity.Settle($$"""{"buildings": {"city0": {"pos7": ["{{Constant.Building.EMBASSY}}", "1", "7", "9007"] } } }""");
        Alliance.Instance.SetMyAlliance(9, "Iron", office);
        Alliance.Instance.reqAllianceInfo();
        // The sender's alliance differs from his own, 9, so accepting means leaving. A lone
        // chancellor is told that the alliance ends; a member among three gets the usual question.
        Mails.Know(false, [Mail(3, more: """, "fromAllianceId": 12""")]);
        Open(1);
        Press("Marwen");
        Screen.inboxMenu.OnAccept();
        Frames();
        Assert.Contains(Datas.getArString(question), Shown);
    }

    [Fact]
    public void MailsOfBothBoxesMayHaveOneNumber()
    {
        // Number 9 exists in both boxes and all three mails stand on tab 0. Opening, deleting and
        // paging must go by box and number together, or the wrong 9 would vanish.
        Mails.Know(false, [Mail(9, 0)]);
        Mails.Know(true, [Mail(9, 0, 1), Mail(8, 0, 1)]);
        Open(0);
        Press("No 9 of 1");
        Assert.Contains("Body 9 of 1", Shown);
        Press("Delete");
        Assert.Contains("No 9 of 0", Shown);
        Assert.DoesNotContain("No 9 of 1", Shown);
        Press("No 9 of 0");
        Screen.inboxMenu.nextEmail();
        Frames(5);
        Assert.Contains("Body 8 of 1", Shown);
        Screen.inboxMenu.nextEmail();
        Frames(5);
        Assert.Contains("Body 9 of 0", Shown);                          // around, past the deleted one
    }

    /// <summary>
    /// He starts with 12 hourglasses and the mail holds 5. Code 4200 counts as claimed already, so
    /// the mail closes its claim without adding any; with 404 the gift can still be claimed.
    /// </summary>
    [Theory]
    [InlineData("""{"ok":true}""", 17, "You have claimed this.")]
    [InlineData("""{"ok":false,"error_code":4200,"msg":"late"}""", 12, "You have claimed this.")]
    [InlineData("""{"ok":false,"error_code":404,"msg":"none"}""", 12, "With this mail came, to be claimed within ten days:")]
    public void GiftsAreClaimedOnce(string answer, int hourglasses, string told)
    {
        Server.Answer = endpoint => endpoint == "claimMessageRewards.php" ? answer : """{"ok":true}""";
        Mails.Know(false, [Mail(4, 0, 0, """, "itemRewards": {"1": 5}, "claimStatus": 0 """)]);
        Open(0);
        Press("No 4 of 0");
        Press("Claim");
        Frames();
        // The box goes with the number, since the number alone could mean two mails.
        Assert.Equal("messageId=4 isSysbox=0", Server.Own("claimMessageRewards.php"));
        Assert.Equal(hourglasses, MyItems.Instance.countForItem(1));
        Assert.Contains(told, Shown);
    }

    /// <summary>Who throws letters away gets what they hold; a gift that can't be had stays, with its letter.</summary>
    [Theory]
    [InlineData("""{"ok":true}""", 17, "")]
    [InlineData("""{"ok":false,"error_code":404,"msg":"none"}""", 12, "4")]
    public void NoGiftIsThrownAway(string answer, int hourglasses, string left)
    {
        Server.Answer = endpoint => endpoint == "claimMessageRewards.php" ? answer : """{"ok":true}""";
        // Only mail 4 holds a gift. Deleting claims it first: on success both mails go, while a
        // refused claim keeps 4 and still lets 5 go.
        Mails.Know(false, [Mail(4, 0, 0, """, "itemRewards": {"1": 5}, "claimStatus": 0 """), Mail(5, 0)]);
        Open(0);
        Press("Edit");
        Screen.btnSelectAll.SetSelected(true);
        // The tick is set from code, not by a click, so its handler is called by hand to select
        // the rows.
        Screen.btnSelectAll.valueChangedFunc!(true);
        Press("Delete");
        Frames();
        Assert.Equal(hourglasses, MyItems.Instance.countForItem(1));
        Assert.Equal(left, string.Join(' ', Rows(Screen.scrollInbox)));
        // Mail 4 may still be there, but it must not stay under a ticked select-all, or the next
        // Delete would take it unasked.
        Assert.False(Screen.isListItemSelectAll());
    }

    [Fact]
    public void ALetterThatComesWhileAnotherIsReadStandsInTheListAfterwards()
    {
        Mails.Know(false, [Mail(3)]);
        Open(1);
        // A row also opens by its sender's name. The list is hidden while the next letter comes,
        // and has to be brought up to date on the way back.
        Press("Marwen");
        Mails.Know(false, [Mail(4)]);
        Frames();
        Screen.PopSubMenu();
        Frames();
        Assert.Equal([4, 3], Rows(Screen.scrollInbox2));
    }

    [Fact]
    public void TheBackKeyEndsTheTickingFirst()
    {
        Mails.Know(false, [Mail(3)]);
        Open(1);
        Press("Edit");
        // True means that the screen has used up the key, here to end the editing; false leaves it
        // to the caller, which may close the menu.
        Assert.Equal((true, false), (Screen.OnBackButton(), Screen.isEditable()));
        Assert.False(Screen.OnBackButton());
    }

    [Fact]
    public void WhoGoesBackFindsHisUnsentLetterAgain()
    {
        Mails.Know(false, [Mail(3)]);
        Open(1);
        Press("Write");
        // The form is one object that is filled anew at each opening, so this reference stays good
        // through the whole test.
        var form = Screen.composeMenu.composeObject;
        (form.inputTo.txt, form.inputMessage.Text.txt) = ("Marwen", "A long story");
        Press("Back");
        Press("Write");
        Assert.Equal(("Marwen", "A long story"), (form.inputTo.txt, form.inputMessage.Text.txt));
        Press("Back");
        Screen.clickCompose(new LetterDraft("Ada", "Re: No 3"));
        Frames();
        Press("Back");                                          // a look at the answer is no letter
        Press("Write");
        Assert.Equal(("Marwen", "A long story"), (form.inputTo.txt, form.inputMessage.Text.txt));
        Press("Back");
        // This draft and the first one both go to Marwen, but one is an answer with a subject.
        // They are kept apart, and sending one must leave the other.
        Answer("Half an answer");
        Answer(null);
        Assert.Equal("Half an answer", form.inputMessage.Text.txt);
        Press("Send");                                          // the other letter to him waits on
        Press("Write");
        Assert.Equal("A long story", form.inputMessage.Text.txt);
        // A sent letter is no draft any more, so the form opened next is empty.
        Press("Send");
        Press("Write");
        Assert.Equal("", form.inputMessage.Text.txt);

        // With null the form is opened and left open, so that the caller can look at it and send
        // it.
        void Answer(string? written)
        {
            Screen.clickCompose(new LetterDraft("Marwen", "Re: No 3"));
            Frames();
            if (written == null) return;
            form.inputMessage.Text.txt = written;
            Press("Back");
        }
    }

    /// <summary>Letters that were begun from a ruler's page, or to all members, wait for their reader.</summary>
    [Fact]
    public void ALetterBegunElsewhereIsNotLostEither()
    {
        // Outside the mailbox the letter is written in composeObject, not in the form of
        // composeMenu.
        EmailMenu.Write("Ada");
        Frames();
        Screen.composeObject.inputMessage.Text.txt = "Dear Ada";
        MenuMgr.Instance.PopMenu("");
        Frames();
        Assert.Equal("A long story", Members("A long story"));
        // Nothing is written this time, so the text returned is the one kept from the call before.
        Assert.Equal("A long story", Members(null));
        EmailMenu.Write("Berwin");
        Frames();
        // Drafts belong to their reader: Berwin must not get what was begun for Ada.
        Assert.Equal("", Screen.composeObject.inputMessage.Text.txt);
        MenuMgr.Instance.PopMenu("");
        Frames();
        EmailMenu.Write("Ada");
        Frames();
        Assert.Equal("Dear Ada", Screen.composeObject.inputMessage.Text.txt);

        string Members(string? written)
        {
            AllianceMail.Write("MembersInfo.MsgEveryone", 12, "Crimson Shields", AllianceMail.Everyone);
            Frames();
            var menu = (AllianceMail)MenuMgr.Instance.getMenu("AllianceMail")!;
            if (written != null) menu.it_message.txt = written;
            var shown = menu.it_message.txt;
            MenuMgr.Instance.PopMenu("");
            Frames();
            return shown;
        }
    }

    [Fact]
    public void AnInvitationThatWasBegunIsNotLostAndNoPlainLetter()
    {
        // The text returned is the one found at opening; the one passed in is left behind for the
        // next call. That is why the long text shows up two invitations later.
        Assert.Equal("Join us!", Invites("Join us! We have a lake."));
        EmailMenu.Write("Ada");
        Frames();
        // Ada is the reader in both cases, but an invitation must not turn up in a plain letter to
        // her.
        Assert.Equal("", Screen.composeObject.inputMessage.Text.txt);
        MenuMgr.Instance.PopMenu("");
        Frames();
        // The invitation is put back to its given text, which counts as nothing written, so the
        // next one opens with the given text again.
        Assert.Equal("Join us! We have a lake.", Invites("Join us!"));
        Assert.Equal("Join us!", Invites("Join us!"));

        string Invites(string written)
        {
            Message.Write(new("Ada", "Come", "Join us!") { IsFixed = true, Type = ComposeObj.InviteMail });
            Frames();
            // The shown text has to be read before the next line overwrites the field.
            var (field, shown) = (Screen.composeObject.inputMessage.Text, Screen.composeObject.inputMessage.Text.txt);
            field.txt = written;
            MenuMgr.Instance.PopMenu("");
            Frames();
            return shown;
        }
    }

    [Fact]
    public void WhatWasBegunForTheOfficersIsStillForThem()
    {
        Alliance.Instance.SetMyAlliance(12, "Crimson Shields", 1);
        // The seed holds the right as its enum value plus one, under the key of the office 1 that
        // he was given above.
        AllianceRights.UpdateBySeed(JSONParse.ParseStatic($$"""{"1": [{{(int)AllianceRights.RightsType.SendOfficialMessage + 1}}]}""")!);
        foreach (var isNew in new[] { true, false })
        {
            AllianceMail.Write("MembersInfo.MsgEveryone", 12, "Crimson Shields", AllianceMail.Everyone);
            Frames();
            var menu = (AllianceMail)MenuMgr.Instance.getMenu("AllianceMail")!;
            Assert.Equal((!isNew, isNew ? "" : "Shall we send Osric away?"), (menu.radio_officer.selected, menu.it_message.txt));
            // Pressed in the first round alone. In the second the choice must come back from the
            // draft, or words meant for the officers would go to everyone.
            if (isNew) Press(Datas.getArString("Common.Officers"));
            menu.it_message.txt = "Shall we send Osric away?";
            MenuMgr.Instance.PopMenu("");
            Frames();
        }
    }

    /// <summary>A new day, a lost account, the window's cross: whatever ends the run in the middle of a letter, its words are there in the next one.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALetterOutlastsTheRun(bool ofAlliance)
    {
        UnsentLetters.Begin();
        // Line break, quotes and length are there to show that the text is stored and read back
        // unchanged.
        var text = "Dear Ada,\n\"it\" is " + new string('x', 1900);
        if (ofAlliance) AllianceMail.Write("Alliance.MessageLeader", 2, "Ada");
        else EmailMenu.Write("Ada");
        Frames();
        (ofAlliance ? ((AllianceMail)MenuMgr.Instance.getMenu("AllianceMail")!).it_message : Screen.composeObject.inputMessage.Text).txt = text;
        MenuMgr.Instance.KeepWords();           // as the end of a run does
        // Drops the letters held in memory, so the following Begin has to read them from where
        // KeepWords stored them.
        Stage.Current.Set<UnsentLetters>(null);
        UnsentLetters.Begin();
        Assert.Equal(text, UnsentLetters.Take("Ada")?.Body);
        // Take hands a letter out once, and that must last as well: after another start it is
        // gone.
        UnsentLetters.Begin();
        Assert.Null(UnsentLetters.Take("Ada"));
    }

    /// <summary>A shared tile shows its place on the map, and all screens close for that.</summary>
    [Fact]
    public void ALetterOutlastsAllScreens()
    {
        MenuMgr.Instance.PushMenu("InGameHelp", new InGameHelpSetting(), "trans_immediate");
        Frames();
        Open(1);
        Press("Write");
        Screen.composeMenu.composeObject.inputMessage.Text.txt = "Come at once";
        // Closes everything above InGameHelp, the mailbox with its open form included, without a
        // press on Back that could keep the letter.
        MenuMgr.Instance.pop2Menu("InGameHelp");
        Frames();
        Open(1);
        Press("Write");
        Assert.Equal("Come at once", Screen.composeMenu.composeObject.inputMessage.Text.txt);
    }

    /// <summary>A message comes over his letter and leads him to another ruler, to whom he writes, too.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALetterOutlastsTheNextOne(bool fromMailbox)
    {
        if (fromMailbox)
        {
            Open(1);
            Press("Write");
        }
        else EmailMenu.Write("Ada");
        Frames();
        var form = fromMailbox ? Screen.composeMenu.composeObject : Screen.composeObject;
        (form.inputTo.txt, form.inputMessage.Text.txt) = ("Ada", "Come at once");
        // The form is still open with Ada's letter and is used again for Marwen. Her words have to
        // be put aside before it is filled anew.
        EmailMenu.Write("Marwen");
        Frames();
        Assert.Equal(("Marwen", ""), (form.inputTo.txt, form.inputMessage.Text.txt));
        EmailMenu.Write("Ada");
        Frames();
        Assert.Equal("Come at once", form.inputMessage.Text.txt);
        Press(Datas.getArString("Common.Back"));
        // From the mailbox, Back closes the form and shows the lists again; a letter begun
        // elsewhere closes the whole screen.
        Assert.Equal(fromMailbox, MenuMgr.Instance.GetCurMenuName() == "EmailMenu");
        Assert.False(fromMailbox && Screen.isInSubMenu);
    }

    /// <summary>The news of a victory lead to its report, also when they come over the open mailbox; not away from a letter.</summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void TheOpenMailboxTurnsToTheReports(bool writes, int tab)
    {
        Open(1);
        if (writes) Press("Write");
        MenuMgr.Instance.PushMenu("SimpleBuffInfo", null, "trans_zoomComp");
        Frames();
        // No frame passes between closing the popup and asking for the reports, so the mailbox has
        // to turn to them while the popup is still on its way out.
        MenuMgr.Instance.PopMenu("SimpleBuffInfo");
        EmailMenu.ShowReports();
        Frames();
        Assert.Equal((tab, writes), (Screen.titleTab!.selectedIndex, Screen.isInSubMenu));
    }

    /// <summary>On a slow line he is at the next letter when he hears that the first one was sent.</summary>
    [Fact]
    public void TheNextLetterIsNotClosedByTheAnswerToTheFirst()
    {
        // Holds back the server's answers until SetResult, so both first letters are still on
        // their way while the next ones are begun.
        var line = new TaskCompletionSource();
        Server.Line = line.Task;
        Open(1);
        Press("Write");
        var form = Screen.composeMenu.composeObject;
        (form.inputTo.txt, form.inputMessage.Text.txt) = ("Marwen", "Come at once");
        form.handleSend();
        MenuMgr.Instance.netBlock = false;          // as a question for news does
        Press("Back");
        Press("Write");
        (form.inputTo.txt, form.inputMessage.Text.txt) = ("Ada", "Dear Ada");
        var menu = Members("Feast", "Tonight");
        menu.btn_Send.OnClick!();
        MenuMgr.Instance.PopMenu("");
        Frames();
        // The second letter to all members has the same readers and subject as the first. The late
        // answer must be matched to the letter that was sent, not to whatever stands in the menu.
        menu = Members("Feast", "Tomorrow, and");
        line.SetResult();
        Settle();
        Assert.Equal("Tomorrow, and", menu.it_message.txt);
        Assert.Equal("AllianceMail", MenuMgr.Instance.GetCurMenuName());
        MenuMgr.Instance.PopMenu("");
        Frames();
        // Both answers have come by now: the form in the mailbox is still open and holds the words
        // for Ada.
        Assert.Equal(("Ada", "Dear Ada"), (form.inputTo.txt, form.inputMessage.Text.txt));
        Assert.Equal(Screen.composeMenu, Screen.GetTopSubMenu());

        AllianceMail Members(string subject, string message)
        {
            AllianceMail.Write("MembersInfo.MsgEveryone", 12, "Crimson Shields", AllianceMail.Everyone);
            Frames();
            var menu = (AllianceMail)MenuMgr.Instance.getMenu("AllianceMail")!;
            (menu.it_subject.txt, menu.it_message.txt) = (subject, message);
            return menu;
        }
    }

    [Fact]
    public void TheAnswerToAMailWithoutSubjectEndsInNoColon()
    {
        var mail = Mail(3);
        // With a subject the answer is headed "Re:" and that subject; without one the colon goes
        // too.
        mail["subject"] = new("");
        Mails.Know(false, [mail]);
        Open(1);
        Press("Marwen");
        Press("Reply");
        Assert.Equal("Re", Screen.composeMenu.composeObject.inputSubject.txt);
    }

    [Fact]
    public void AnAnswerGoesToTheSender()
    {
        Mails.Know(false, [Mail(3)]);
        Open(1);
        Press("No 3 of 0");
        Press("Reply");
        // The markup must reach the server as typed.
        Screen.composeMenu.composeObject.inputMessage.Text.txt = "<b>Yes</b>";
        Press("Send");
        // Sending and downloading share one endpoint: the first request carries the letter, the
        // second asks for the outbox that now holds it.
        var (letter, news) = (Asked()[0], Asked()[1]);
        Assert.Equal(("Marwen", "Re:No 3 of 0", "<b>Yes</b>", "COMPOSED_MAIL"), (letter["emailTo"], letter["subject"], letter["message"], letter["requestType"]));
        Assert.Equal("outbox", news["boxType"]);                               // where the letter lies now
        Frames();
        Assert.Contains("Body 3 of 0", Shown);
        // Forwarding leaves the reader open, so Send must not make a request, and the count stays
        // at two.
        Press("Forward");
        Press("Send");                                                      // to nobody yet
        Assert.Equal(2, Asked().Length);

        Dictionary<string, string>[] Asked() => [.. Server.Asked.Where(request => request.Endpoint == "getEmail.php").Select(request => request.Fields)];
    }
}
