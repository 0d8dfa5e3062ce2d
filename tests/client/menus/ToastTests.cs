/*
 * Checks the short messages that appear over the menus: the toast, the scene's name, the tip
 * bubble and the notices that are menus themselves. Messages go in through MenuMgr, the Player
 * runs frames, and the tests then read the place of the toast or the last text drawn. Many
 * expectations are counted in frames, so an added or removed frame shifts the ones after it.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class ToastTests : MenuTest
{
    private static FloatMessage Toast => Menus.floatMessage!;

    /// <summary>
    /// Gives the text drawn last, which lies on top, or null if no text was drawn. It runs a frame
    /// of its own, which counts in tests that count frames.
    /// </summary>
    private string? Shown()
    {
        Stage.Gui!.Recording = true;
        Player.Frame();
        return Stage.Gui.Drawn.Select(d => d.Text).LastOrDefault(t => t.Length > 0);
    }

    [Fact]
    public void AToastRisesRestsAndSinks()
    {
        Menus.PushMessage("first");
        Menus.PushMessage("second");
        // The second message takes the place of the first, and a single toast bears it. Shown has
        // run frame 1, so the toast is at 810 in frame 10, reaches 800 in frame 11, still rests
        // there in frame 109 and is gone after frame 124.
        Assert.Equal(("second", 1), (Shown(), Toast.Object.Parent!.All<FloatMessage>().Count(t => t.txt == "second")));
        for (var i = 0; i < 9; i++) Player.Frame();
        Assert.Equal(810, Toast.rect.Y);
        Player.Frame();
        Assert.Equal(800, Toast.rect.Y);
        for (var i = 0; i < 98; i++) Player.Frame();
        Assert.Equal(800, Toast.rect.Y);
        for (var i = 0; i < 15; i++) Player.Frame();
        Assert.Null(Shown());
    }

    [Fact]
    public void TheSceneIsNamedOnlyWhereItIsSeen()
    {
        SampleCity.Settle("{}");
        Menus.PushMenu("MainChrom", null, "trans_immediate");
        Settle();
        Menus.PushScenceMessage("City", new(0, 0, 640, 140), new(0, 100, 640, 140));
        Assert.Equal("City", Shown());
        Menus.PushConfirmDialog("Really?", "", null, null);
        // The dialog now covers the city, so the name must no longer be the topmost text.
        Assert.NotEqual("City", Shown());
    }

    [Fact]
    public void ALongTextMakesItHigher()
    {
        Menus.PushMessage(string.Join('\n', Enumerable.Repeat("line", 8)), 2, false);   // lines are 20 high here
        for (var i = 0; i < 20; i++) Player.Frame();
        // Eight lines of 20 make 160, and the toast becomes 180 high. It rests at 780, so its
        // lower edge is at 960.
        Assert.Equal(new RectF(0, 780, 640, 180), Toast.rect);
        Toast.forceFinish();
        Player.Frame();
        // forceFinish cuts the rest short: the next frame already sinks by 15.
        Assert.Equal(795, Toast.rect.Y);
        Menus.PushAvaToast("down it comes");
        Player.Frame();
        // This kind comes from above, so its Y grows from 195 to 280 where the plain toast's
        // shrinks.
        Assert.Equal(195, Toast.rect.Y);
        for (var i = 0; i < 20; i++) Player.Frame();
        Assert.Equal(280, Toast.rect.Y);
    }

    [Fact]
    public void OnlyFinishedQuestsBearTheStamp()
    {
        Menus.PushQuestRewardMessage("done", 7);
        Player.Frame();
        Assert.Contains(Painted(), p => p.Contains("Quest_Completed"));
        Menus.PushMessage("plain");
        Player.Frame();
        // The plain message follows while the quest's toast is still up, so the stamp has to be
        // taken away again.
        Assert.DoesNotContain(Painted(), p => p.Contains("Quest_Completed"));

        string[] Painted()
        {
            var calls = ((RecordingPainter)Stage.Gui!.Painter).Calls;
            // Drops the calls of earlier frames, so a stamp painted before cannot be mistaken for
            // a present one.
            calls.Clear();
            Player.Frame();
            return [.. calls.Select(c => c.ToString())];
        }
    }

    /// <summary>Quests of studies show no tile, which would bring its own size.</summary>
    [Fact]
    public void APictureThatIsNoTileFitsIntoTheToast()
    {
        const string data = """{"itemlist":{},"recommendquestlist":[],"questlist":{"q2011":{"image":["999","button_icon_research"]}}}""";
        Datas.Instance.setData(null, DESHelper.DESEnCode_AES("{\"ok\":true,\"version\":\"2\",\"data\":" + data + "}"), true, false);
        Menus.PushQuestRewardMessage("done", 2011);
        Assert.Equal((96, 96, true), (Toast.image!.rect.Width, Toast.image.rect.Height, Toast.image.mystyle.Normal.Background != null));
    }

    /// <summary>
    /// At 300 the bubble begins 176.5 to the left, at 123.5. The same distance would give -156.5
    /// for 20 and 423.5 for 600, so these are held at 0 and 305; 320 wide, the latter ends at 625
    /// of 640.
    /// </summary>
    [Theory]
    [InlineData(20, 0)]
    [InlineData(600, 305)]
    [InlineData(300, 123.5f)]
    public void TheBubbleStaysInsideTheCanvasUntilTheNextPress(float at, float left)
    {
        Menus.PushTips("tip", at, 500);
        Assert.Equal(new RectF(left, 500 - 50.5f - 59 + 20.5f, 320, 59), Menus.commonTips!.bgLabel!.rect);
        Assert.Equal("tip", Shown());
        Player.Play("down 5,5");
        Assert.False(Menus.commonTips.visible);
    }

    /// <summary>Letters are 10 wide here, and a line has room for 28.</summary>
    [Theory]
    [InlineData("", 64, 2)]
    [InlineData("", 30, 0)]
    [InlineData("Chest\n", 28, 0)]
    [InlineData("Chest\n", 30, 1)]
    public void TheBubbleGrowsByItsLines(string title, int letters, int more)
    {
        Menus.PushTips(title + new string('x', letters), 300, 500);
        // The title's line counts too: 30 letters alone fit the basic 59, but below a title they
        // need one more line and make it 80.
        Assert.Equal(59 + more * 21, Menus.commonTips!.bgLabel!.rect.Height);
    }

    [Fact]
    public void ANoticeTakesItselfAway()
    {
        Menus.PushMenu("MainChrom", null, "trans_immediate");
        Settle();
        for (var time = 0; time < 2; time++)   // the same object comes again
        {
            Menus.PushMenu("NormalTipsMenu", "The gate is shut", "trans_immediate");
            for (var i = 0; i < 50; i++) Player.Frame();
            Assert.Equal(("NormalTipsMenu", "The gate is shut"), (Menus.GetCurMenuName(), Shown()));
            // No press comes here, so after 150 frames in all the notice must have closed by its
            // own clock.
            for (var i = 0; i < 100; i++) Player.Frame();
            Assert.Equal("MainChrom", Menus.GetCurMenuName());
        }
    }

    [Theory]
    [InlineData("NormalTipsMenu")]
    [InlineData("AllianceLevelUpMenu")]
    public void ANoticeTakesNoPress(string notice)
    {
        Menus.PushMenu("MainChrom", null, "trans_immediate");
        Settle();
        Menus.PushMenu(notice, "The gate is shut", "trans_immediate");
        for (var i = 0; i < 20; i++) Player.Frame();
        Player.Play("down 5,5");
        // After the press the menu below is current and enabled, yet the words can still be read.
        Assert.Equal(("MainChrom", false, "The gate is shut"), (Menus.GetCurMenuName(), Menus.Top()!.disabled, Shown()));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]         // while the notice comes
    [InlineData(30)]
    public void ANoticeTakesNoLetter(int framesBetween)
    {
        Stage.Services.Settings.Set(Datas.Instance.tvuid() + "migrateGuid", 1);
        Menus.PushMenu("MigrateMenu", null, "trans_immediate");
        Settle();
        var page = Menus.getMenu<MigrateMenu>()!;
        page.PushSubMenu(page.account, null);
        for (var i = 0; i < 60; i++) Player.Frame();
        page.account.emaileInut.openKeyboard(false);
        Player.Type("ada@example.or");
        Menus.PushMenu("NormalTipsMenu", "The gate is shut", "trans_immediate");
        for (var i = 0; i < framesBetween; i++) Player.Frame();
        // Typed at once, while the notice comes, or while it stands, the letter must still reach
        // the field below. The slash does the same once the notice has gone.
        Player.Type("g");
        for (var i = 0; i < 100; i++) Player.Frame();
        Player.Type("/");
        Player.Frame();
        Assert.Equal(("ada@example.org/", "MigrateMenu"), (page.account.emaileInut.txt, Menus.GetCurMenuName()));
    }

    /// <summary>No name leads to a question.</summary>
    [Fact]
    public void AQuestionBelowANoticeTakesThePress()
    {
        Menus.PushMenu("MainChrom", null, "trans_immediate");
        Settle();
        Menus.PushConfirmDialog("Sure?", "", null, null);
        Settle();
        Menus.PushMenu("NormalTipsMenu", "The gate is shut", "trans_immediate");
        for (var i = 0; i < 20; i++) Player.Frame();
        Press(Datas.getArString("Common.OK_Button"));
        Settle();
        // The press answered the question, which is closed, and the text of the notice lives on in
        // the toast.
        Assert.Equal(("MainChrom", "The gate is shut"), (Menus.GetCurMenuName(), Menus.floatMessage!.txt));
    }
}
