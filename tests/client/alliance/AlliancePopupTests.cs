namespace Highmarch.Client.Tests;

/// <summary>What a leader changes about his alliance in its small windows.</summary>
public sealed class AlliancePopupTests : NetTest
{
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
        popup.btnDone.Click();
        popup.input_des.txt = "Sent";
        popup.btnDone.Click();
        popup.btnDone.Click();
        popup.input_des.txt = "Unfinished";
        popup.m_infoTypeCtrl.indexChangedFunc!(1);
        Settle();
        Assert.Equal("Sent", alliance.description);
    }

    [Fact]
    public void AnAllianceMaySpeakAnyLanguageAgain()
    {
        Server.Answer = _ => """{"ok":true,"languageId":0}""";
        var popup = Open<AllianceLanguageMenu>(AllianceLanguageMenu.Leader);
        popup.btn.Click();
        Settle();
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "allianceSetLanguage.php");
        var any = new AllianceLanguageItem();
        popup.handleItemAction(AllianceLanguageItem.Toggled, any);
        popup.btn.Click();
        Settle();
        Assert.Equal("0", Assert.Single(Server.Asked, request => request.Endpoint == "allianceSetLanguage.php").Fields["language"]);
    }
}
