/*
 * Checks how PopupMgr reacts when a server reply carries a ban, maintenance or an update. Reply
 * hands it a parsed answer and returns whether that answer was taken over; the effect is then read
 * from isLockScreen and from the error dialog's text. Bans and dialogs change only while the stage
 * steps, and the optional update is offered by PopupMgr.update, so the tests drive both by hand.
 */
namespace Highmarch.Client.Tests;

public sealed class ServerPopupTests : IDisposable
{
    private readonly TestStage stage = new();

    /// <summary>
    /// The dialogs need a Gui, pictures and registered menus before the first reply. The time of
    /// 1000 is what the ends of bans and maintenance below are measured against.
    /// </summary>
    public ServerPopupTests()
    {
        stage.Stage.Gui = new(new RecordingPainter());
        ContentObjects.Prepare(stage.Stage, name => new NamedPicture(name, 10, 10));
        MenuScreens.Prepare();
        GameMain.unixtime = 1000;
    }

    public void Dispose() => stage.Dispose();

    private static bool Reply(string json, string url = "http://realm/ajax/getSeed.php") => PopupMgr.Instance.checkPointOfSeed(url, JSONParse.ParseStatic(json)!);

    private static string Shown => ErrorMgr.Instance.IsShowError() ? ErrorMgr.Instance.m_errorDialog.errorMsg!.txt! : "";

    /// <summary>
    /// A ban shows its text even when its end is past or can't be read, but locks only with an end
    /// still to come: 2000 does, 999 and "for ever" don't. It goes before maintenance. A forced
    /// update locks only when it names an address; flags 3 and "?" are ignored.
    /// </summary>
    [Theory]
    [InlineData("""{"ok":true}""", false, false, "")]
    [InlineData("""{"banned":"2000"}""", true, true, "PopUpInfor.BannedUser")]
    [InlineData("""{"banned":"2000","maintenance":"1"}""", true, true, "PopUpInfor.BannedUser")]
    [InlineData("""{"banned":"for ever"}""", true, false, "PopUpInfor.BannedUser")]
    [InlineData("""{"banned":"999"}""", true, false, "PopUpInfor.BannedUser")]
    [InlineData("""{"maintenance":"2000","worldid":[17,23]}""", true, false, "MaintenanceChat.GoToChatPrompt")]
    [InlineData("""{"maintenance":"soon","worldid":["here"]}""", true, false, "MaintenanceChat.GoToChatPrompt")]
    [InlineData("""{"upgrade_flag":2,"version":"2"}""", true, false, "PopUpInfor.HardUpdate")]
    [InlineData("""{"upgrade_flag":"?","broadcast":[]}""", false, false, "")]
    [InlineData("""{"upgrade_flag":2,"url":"https://highmarch.example","version":"2"}""", true, true, "PopUpInfor.HardUpdate")]
    [InlineData("""{"upgrade_flag":3}""", false, false, "")]
    public void SomeRepliesTakeOver(string reply, bool takes, bool locks, string text) =>
        Assert.Equal((takes, locks, text == "" ? "" : Datas.getArString(text)), (Reply(reply), PopupMgr.Instance.isLockScreen, Shown));

    /// <summary>Also when it is told before the server's time is.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABanEndsWithItsTime(bool timeIsKnown)
    {
        GameMain.unixtime = timeIsKnown ? 1000 : 0;
        // As long as the server's time is unknown, unixtime is 0, and the end has to lie three
        // seconds after the real clock instead.
        Reply($$"""{"banned":"{{(timeIsKnown ? 1000 : DateTimeOffset.UtcNow.ToUnixTimeSeconds()) + 3}}"}""");
        // At most 300 steps of a thirtieth, ten seconds on the stage's clock, for a ban of three.
        for (var i = 0; i < 300 && PopupMgr.Instance.isLockScreen; i++) stage.Stage.Step(1 / 30f);
        Assert.False(PopupMgr.Instance.isLockScreen);
    }

    [Fact]
    public void AForcedUpdateOutlivesARestart()
    {
        Reply("""{"upgrade_flag":2,"url":"https://highmarch.example","version":"2"}""");
        for (var i = 0; i < 30; i++) stage.Stage.Step(1 / 30f);         // it comes in
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        Assert.Equal("https://highmarch.example", Assert.Single(stage.Desktop.Opened));

        // Clears the popup's passing state and the dialog as a restart does. The update has to
        // come back from what PopupMgr still remembers, for no new reply is given.
        PopupMgr.Instance.clearCurPopInfor();
        ErrorMgr.Instance.Init();
        PopupMgr.Instance.update();
        Assert.Equal((true, Datas.getArString("PopUpInfor.HardUpdate")), (PopupMgr.Instance.isLockScreen, Shown));
    }

    [Fact]
    public void AnOptionalUpdateIsOfferedOnce()
    {
        // An answer from getServerTime.php is no occasion to offer an optional update; the same
        // flag from getSeed.php below is.
        Assert.False(Reply("""{"upgrade_flag":1,"url":"u"}""", "http://realm/ajax/getServerTime.php"));
        PopupMgr.Instance.update();
        stage.Stage.Step(0.1f);
        Assert.NotEqual("ConfirmDialog", MenuMgr.Instance.GetCurMenu()?.GetType().Name);

        for (var i = 0; i < 2; i++) Reply("""{"upgrade_flag":1,"url":"u"}""");
        PopupMgr.Instance.update();
        stage.Stage.Step(0.1f);
        // Two equal replies leave one menu on the stack, not two.
        Assert.Equal(1, MenuMgr.Instance.getStackNum());
    }
}
