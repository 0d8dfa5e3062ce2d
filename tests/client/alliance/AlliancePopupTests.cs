/*
 * Drives the alliance's popups and tabs: description, language, member profile, applicants and
 * wall. Open puts a menu on the stack and settles it; the tests then press buttons or call the
 * menus' handlers directly, with Server.Answer giving the JSON for an endpoint. Many of them turn
 * on timing: what the player does between a request and its answer, or between closing a window
 * and opening it again. Alliance.Instance and AllianceRights are shared state, so tests that
 * depend on office or rights set them first.
 */
namespace Highmarch.Client.Tests;

/// <summary>What a leader changes about his alliance in its small windows.</summary>
public sealed class AlliancePopupTests : NetTest
{
    /// <summary>
    /// Menus are found by the name of their type. The immediate transition and the Settle mean that
    /// the menu returned has had its first answers.
    /// </summary>
    private T Open<T>(object param) where T : WYXMenu
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.PushMenu(typeof(T).Name, param, "trans_immediate");
        Settle();
        return MenuMgr.Instance.getMenu<T>()!;
    }

    [Fact]
    public void WhatIsWrittenWhileATextIsOnItsWayIsNotTakenForIt()
    {
        Server.Answer = _ => """{"ok":true}""";
        var alliance = new AllianceVO { allianceId = 12, userOfficerType = 1, description = "Old" };
        var popup = Open<AllianceDesPopup>(alliance);
        // The first click only begins the editing; the second one sends what stands in the field.
        popup.btnDone.Click();
        popup.input_des.txt = "Sent";
        popup.btnDone.Click();
        // This click, the new text and the change to the other page all happen before the answer.
        // The answer must store the text that was sent, under the page it was sent from.
        popup.btnDone.Click();
        popup.input_des.txt = "Unfinished";
        popup.m_infoTypeCtrl.indexChangedFunc!(1);
        Settle();
        Assert.Equal("Sent", alliance.description);
    }

    /// <summary>Whoever closes the window by mistake goes on where he was, until it is sent.</summary>
    [Fact]
    public void ABegunDescriptionIsNotLost()
    {
        Server.Answer = _ => """{"ok":true}""";
        var alliance = new AllianceVO { allianceId = 12, userOfficerType = 1, description = "Old", welcomeMessage = "Hello" };
        var popup = Edit();
        Assert.Equal("Old", popup.input_des.txt);
        popup.input_des.txt = "A long story";
        Leave();
        // Opening and closing without beginning to edit must leave the draft as it is.
        Leave(Open<AllianceDesPopup>(alliance));            // a look is no answer
        popup = Edit();
        Assert.Equal("A long story", popup.input_des.txt);
        // The other page holds the welcome message. Editing there shows "Hello" and not the draft,
        // so a draft belongs to its own page.
        popup.m_infoTypeCtrl.indexChangedFunc!(1);
        popup.btnDone.Click();
        Assert.Equal("Hello", popup.input_des.txt);
        popup.m_infoTypeCtrl.indexChangedFunc!(0);
        // Back on the first page this click sends the draft, which then becomes the alliance's
        // description.
        popup.btnDone.Click();
        Settle();
        Assert.Equal("A long story", alliance.description);
        Leave();
        // Once a text is sent its draft is gone, so the next editing begins with the alliance's
        // current description.
        alliance.description = "Newer";
        Assert.Equal("Newer", Edit().input_des.txt);

        AllianceDesPopup Edit()
        {
            var opened = Open<AllianceDesPopup>(alliance);
            opened.btnDone.Click();
            return opened;
        }

        // Closes the popup given, or else the one that the variable popup holds at that moment; it
        // is assigned anew during the test.
        void Leave(AllianceDesPopup? opened = null)
        {
            (opened ?? popup).close();
            Settle();
        }
    }

    /// <summary>He is made an officer while he reads.</summary>
    [Fact]
    public void WhoMayChangeTheDescriptionByNowCanDoSo()
    {
        // The server's table counts rights from 1 and the enum from 0, hence the + 1.
        AllianceRights.UpdateBySeed(JSONParse.ParseStatic($$"""{"{{Constant.Alliance.Chancellor}}": [{{(int)AllianceRights.RightsType.ChangeDescription + 1}}]}""")!);
        Alliance.Instance.SetMyOfficerType(Constant.Alliance.Member);
        var popup = Open<AllianceDesPopup>(new AllianceVO { allianceId = 12, userOfficerType = Constant.Alliance.Member, description = "Old" });
        Assert.False(popup.btnDone.isVisible());
        Alliance.Instance.SetMyOfficerType(Constant.Alliance.Chancellor);
        // The popup stays open while the office changes; the clock goes one second on, and the
        // button must appear without the popup being opened again.
        GameMain.unixtime++;
        Settle();
        Assert.Equal((true, false), (popup.btnDone.isVisible(), popup.lblTips.isVisible()));
    }

    [Fact]
    public void AnAllianceMaySpeakAnyLanguageAgain()
    {
        Server.Answer = _ => """{"ok":true,"languageId":0}""";
        var popup = Open<AllianceLanguageMenu>(AllianceLanguageMenu.Leader);
        // Nothing was chosen yet, so this click must send no request.
        popup.btn.Click();
        Settle();
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "allianceSetLanguage.php");
        // An item without any data has language 0, which the server must receive as "0" and not as
        // a missing choice.
        var any = new AllianceLanguageItem();
        popup.handleItemAction(AllianceLanguageItem.Toggled, any);
        popup.btn.Click();
        Settle();
        Assert.Equal("0", Assert.Single(Server.Asked, request => request.Endpoint == "allianceSetLanguage.php").Fields["language"]);
    }

    [Fact]
    public void AProfileShowsNothingOfTheOneBefore()
    {
        Server.Answer = _ => """{"ok":true,"userInfo":[{"userId":2,"name":"Bo","coords":[{"x":412,"y":398}]}]}""";
        var profile = Open<AllianceUserProfile>(new AllianceMemberVO { userId = 2 });
        Assert.Equal(("Bo", "(412,398)"), (profile.l_name.txt, profile.lb_cityPos[0].txt));
        profile.close();
        Settle();
        // The server still answers with member 2 although member 3 is shown. The name must stay
        // empty, and the first city must look like the fifth, which had no coordinates even for
        // Bo, and have nothing to click.
        MenuMgr.Instance.PushMenu(nameof(AllianceUserProfile), new AllianceMemberVO { userId = 3 }, "trans_immediate");
        Settle();       // a late answer about the other one
        Assert.Equal(("", profile.lb_cityPos[4].txt, null), (profile.l_name.txt, profile.lb_cityPos[0].txt, profile.lb_cityPos[0].OnClick));
    }

    /// <summary>On a slow line he looks at another member already.</summary>
    [Theory]
    [InlineData("mvp")]
    [InlineData("remove")]
    public void AnAnswerAboutAMemberIsNotTakenForTheNextOne(string order)
    {
        string Told(int id) => $$"""{"ok":true,"userInfo":[{"userId":{{id}},"name":"Number {{id}}","allianceId":12,"officerType":6,"positionType":6}]}""";
        // Office 1 gets the rights 1 to 12 and the player holds that office in alliance 12, so
        // that both buttons are his to press.
        AllianceRights.UpdateBySeed(JSONParse.ParseStatic("""{"1":[1,2,3,4,5,6,7,8,9,10,11,12]}""")!);
        Alliance.Instance.Know(JSONParse.ParseStatic("""{"ok":true,"inAlliance":true,"userOfficerType":1,"allianceInfo":{"allianceId":12}}""")!);
        Server.Answer = _ => Told(2);
        var profile = Open<AllianceUserProfile>(new AllianceMemberVO { userId = 2 });
        // As long as this task is open, the answer to the order about member 2 is held back.
        var line = new TaskCompletionSource();
        Server.Line = line.Task;
        (order == "mvp" ? profile.btn_makeMVP : profile.btn_remove).OnClick!();
        for (var i = 0; i < 3; i++) Stage.Step(0.02f);
        Server.Answer = endpoint => endpoint == "getUserGeneralInfo.php" ? Told(3) : """{"ok":true}""";
        // Later requests pass at once, while the order still waits for the old task; so the
        // answers come in the reverse order of the requests.
        Server.Line = Task.CompletedTask;
        profile.OnPush(new AllianceMemberVO { userId = 3 });
        // Waits for member 3's name for at most 500 rounds of 5 ms, while the order is still on
        // its way.
        for (var i = 0; i < 500 && profile.l_name.txt != "Number 3"; i++)
        {
            Thread.Sleep(5);
            Stage.Step(0.02f);
        }
        line.SetResult();
        Settle();
        Assert.Contains(Server.Asked, request => request.Fields.GetValueOrDefault("memberId") == "2");
        // The late answer must neither mark member 3 as MVP nor close his profile as if he had
        // been removed.
        Assert.Equal((false, true), (profile.lb_mvp.isVisible(), MenuMgr.Instance.GetCurMenuName() == nameof(AllianceUserProfile)));
    }

    /// <summary>What is drawn above a button would be heard below it.</summary>
    [Fact]
    public void NothingOfAProfileLiesOverAButton()
    {
        var profile = Open<AllianceUserProfile>(new AllianceMemberVO { userId = 2 });
        Button[] buttons = [profile.btn_send, profile.btn_position, profile.btn_makeMVP, profile.btn_remove, profile.btn_info, .. profile.lb_cityPos];
        // Every button is held against all the others, so an overlap is found whichever of the two
        // is drawn first.
        foreach (var one in buttons) Assert.DoesNotContain(buttons, other => other != one && other.rect.Overlaps(one.rect));
    }

    [Fact]
    public void NewsLeaveThePageOfApplicantsThatAnOfficerReads()
    {
        AllianceRights.UpdateBySeed(JSONParse.ParseStatic("""{"1":[5]}""")!);
        // Builds an alliance whose applicants have the ids 1 to the given number, so a higher
        // number keeps the old ones and adds new ones.
        string Told(int applicants) => """{"ok":true,"inAlliance":true,"userOfficerType":1,"allianceInfo":{"allianceId":12},"pendingApprovals":{"""
            + string.Join(',', Enumerable.Range(1, applicants).Select(id => $"\"{id}\":{{\"name\":\"Ann\"}}")) + "}}";
        Server.Answer = endpoint => endpoint == "allianceGetInfo.php" ? Told(13) : """{"ok":true}""";
        var tab = Open<AllianceMenu>(1).info2;
        tab.info2_main.info2_main.Entries.Single(entry => entry.Action == AllianceInfo2.Applicants).Entry.nextHandler!(AllianceInfo2.Applicants);
        Settle();
        // With ten rows to a page, the second page of 13 applicants has 3.
        tab.info2_pend.b4g.pageChangedHandler!(2);
        Alliance.Instance.Know(JSONParse.ParseStatic(Told(13))!);
        Assert.Equal(3, tab.info2_pend.scroll_list.GetDataLength());
        // The same 13 left the page alone; a fourteenth changes the list, which goes back to its
        // first page with 10 rows. Page two would have had 4.
        Alliance.Instance.Know(JSONParse.ParseStatic(Told(14))!);
        Assert.Equal(10, tab.info2_pend.scroll_list.GetDataLength());
    }

    [Fact]
    public void ANoticeThatWasNotSentIsNoMessage()
    {
        Server.Answer = endpoint => endpoint == "allianceGetInfo.php"
            ? """{"ok":true,"inAlliance":true,"userOfficerType":1,"allianceInfo":{"allianceId":12}}"""
            : """{"ok":true}""";
        var menu = Open<AllianceMenu>(1);
        menu.toolBar.selectedIndex = 3;
        Settle();
        var wall = menu.tab_report!.wallCon!;
        // The message is handed straight to the wall; "modify" marks it as one that may be edited.
        wall.getWallContextResult(JSONParse.ParseStatic("""{"messages":[{"messageId":1,"type":2,"message":"Old words","modify":true}]}""")!);
        Settle();
        wall.handleItemAction(AllianceWallItem.Edit, wall.wall_Scrollview.getUIObjectAt(0));
        Assert.Equal("Old words", wall.g_messageTxt.txt);
        // Leaving the tab and coming back must end the editing and empty the field. Otherwise the
        // next text would go out as a change to message 1 and not as "post".
        menu.tab_report.tab_.selectedIndex = 1;
        menu.tab_report.tab_.selectedIndex = 0;
        Assert.Equal("", wall.g_messageTxt.txt);
        wall.g_messageTxt.txt = "Hello";
        wall.g_buttonSend.Click();
        Settle();
        Assert.Equal("post", Server.Asked.Last(request => request.Endpoint == "alliancewall.php").Fields["type"]);
    }
}
