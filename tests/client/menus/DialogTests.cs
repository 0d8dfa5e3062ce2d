/*
 * Checks the dialogs that interrupt the player: questions, done notices, the locked error and the
 * download. Most tests push a dialog, call Settle until it rests, press a button by its text and
 * then compare the stack's size. Questions also share a static count and the map's gesture switch,
 * which must return to zero and on when the last one goes. Handlers write to the Diary, and
 * reading it empties it, so each check sees only what happened since the last.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class DialogTests : MenuTest
{
    /// <summary>
    /// Puts MainChrom at the bottom, so in tests that call this a stack of one means that no dialog
    /// is open.
    /// </summary>
    private void OpenOverlay()
    {
        Menus.PushMenu("MainChrom", null, "trans_immediate");
        Settle();
    }

    [Fact]
    public void TheConfirmDialogLaysItselfOut()
    {
        var dialog = Menus.getConfirmDialog();
        Assert.Same(dialog, Menus.getConfirmDialog());
        dialog.setLayout(600, 540);
        // The dialog is centred on 640 by 960: (640 - 600) / 2 = 20 and (960 - 540) / 2 = 210.
        Assert.Equal((new RectF(20, 210, 600, 540), 66f, 332f), (dialog.rect, dialog.btnConfirm!.rect.X, dialog.btnCancel!.rect.X));
        dialog.setLayout(580, 320);
        // A width of 0 means as wide as the dialog allows with equal margins: 580 - 2 * 70 = 440.
        dialog.setContentRect(70, 80, 0, 100);
        dialog.SetCancelAble(false);
        Assert.Equal((new RectF(70, 80, 440, 100), 190f), (dialog.m_msg!.rect, dialog.btnConfirm.rect.X));
    }

    [Fact]
    public void QuestionsComeOneAfterTheOtherAndTheMapRestsMeanwhile()
    {
        Menus.PushConfirmDialog("first", "", null, null);
        Menus.PushConfirmDialog("second", "", _ => Diary.Write("ok"), null, true);
        // Both questions are counted at once, but only the first is on the stack; the second waits
        // its turn.
        Assert.Equal((1, 2), (Menus.getStackNum(), ConfirmDialog.g_mTotalDialogCount));
        Settle();
        // The waiting question is opened in a frame after the first has settled, hence a frame and
        // a second Settle.
        Player.Frame();
        Settle();
        Assert.Equal((2, false), (Menus.getStackNum(), GestureManager.Instance.Enable));
        Press(Datas.getArString("Common.OK_Button"));
        Settle();
        // The second question lay on top and was answered first. The map stays at rest because the
        // first is still open.
        Assert.Equal((1, false, "ok"), (Menus.getStackNum(), GestureManager.Instance.Enable, Diary.Read()));
        Press(Datas.getArString("Common.OK_Button"));   // a double click answers one question
        Settle();
        Assert.Equal(1, Menus.getStackNum());
        // Lets enough time pass for the next press to count as a click of its own.
        Player.Play("frames 60");
        Press(Datas.getArString("Common.OK_Button"));   // without an action the button only closes
        Settle();
        Assert.Equal((0, true, 0), (Menus.getStackNum(), GestureManager.Instance.Enable, ConfirmDialog.g_mTotalDialogCount));
    }

    [Fact]
    public void AQuestionThatMustBeAnsweredHasNoWayRoundEvenWhenItHadToWait()
    {
        Menus.PushConfirmDialog("first", "", null, null);
        var dialog = Menus.getConfirmDialog();
        Menus.PushConfirmDialog("second", "", null, null);
        // Said while the second question still waits, so it must survive the opening that comes
        // later.
        dialog.SetCloseAble(false);
        Settle();
        Player.Frame();
        Settle();
        Assert.Equal((2, false), (Menus.getStackNum(), dialog.btnClose!.visible));
    }

    [Fact]
    public void AQuestionIsAsHighAsItsTextAndKeepsTheShapeItWasGiven()
    {
        var text = string.Join(' ', Enumerable.Repeat("Shall the riders set out before the snow comes?", 12));
        // Holds for each shape: the message box is at least as high as its text and ends above the
        // confirm button.
        ConfirmDialog Ask(Question question)
        {
            var dialog = Menus.Ask(question);
            Settle();
            Assert.True(dialog.m_msg!.rect.Height >= dialog.m_msg.GetTxtHeight() && dialog.m_msg.rect.Bottom < dialog.btnConfirm!.rect.Y);
            return dialog;
        }

        // All three are measured only after the last is open, so each question needs a dialog of
        // its own. Low sets the text at 75 and a height of 320, which is a least height: the long
        // text pushes the dialog beyond it, while the brief question without a shape stays below.
        var (brief, given, grown) = (Ask(new("Go?")), Ask(new("Go?") { Shape = QuestionShape.Low }), Ask(new(text) { Shape = QuestionShape.Low }));
        Assert.Equal((320f, 75f, 75f), (given.rect.Height, given.m_msg!.rect.Y, grown.m_msg!.rect.Y));
        Assert.True(brief.rect.Height < 320 && grown.rect.Height > 320, $"{brief.rect.Height}, {grown.rect.Height}");
    }

    /// <summary>His answer is under way when a notice comes over the question.</summary>
    [Fact]
    public void AnAnsweredQuestionGoesAlsoFromBelowANotice()
    {
        OpenOverlay();
        MistExpeditionMenuManager.PopupConfirmDialog("", "", _ => { }, null);
        Settle();
        Menus.PushMenu("NormalTipsMenu", "The war begins.", "trans_immediate");
        Settle();
        // The question is now in the middle of the stack, between MainChrom and the notice.
        // Closing it must take it out from there, three becoming two, and not take the notice on
        // top.
        MistExpeditionMenuManager.CloseDialog();
        Settle();
        Assert.Equal((2, "NormalTipsMenu"), (Menus.getStackNum(), Menus.GetCurMenuName()));
        Menus.PopMenu("");
        Settle();
        // The gesture switch and the count must be right too, though the question never came to
        // the front again.
        Assert.Equal((1, "MainChrom", true, 0), (Menus.getStackNum(), Menus.GetCurMenuName(), GestureManager.Instance.Enable, ConfirmDialog.g_mTotalDialogCount));
    }

    [Fact]
    public void WhoAgreesFindsTheDialogClosedUnlessItWaitsForAnAnswer()
    {
        // With StaysOpen the button runs the action and leaves the dialog on the stack, so the
        // test has to pop it before the next question.
        Menus.Ask(new("Stay?", () => Diary.Write("yes")) { StaysOpen = true, IsChoice = false, CanClose = false });
        Settle();
        Press(Datas.getArString("Common.OK_Button"));
        Settle();
        Assert.Equal((1, "yes"), (Menus.getStackNum(), Diary.Read()));
        Menus.PopMenu("");
        Settle();
        Menus.Ask(new("Go?", () => Diary.Write("went"), () => Diary.Write("stayed")));
        Settle();
        Press(Datas.getArString("Common.Cancel"));
        Settle();
        Assert.Equal((0, "stayed"), (Menus.getStackNum(), Diary.Read()));
    }

    /// <summary>
    /// The last value is the stack's size after Enter. A question with one answer is closed by a
    /// fresh press (0); one with a choice stays (1), as does one that meets a key already held
    /// down.
    /// </summary>
    [Theory]
    [InlineData(false, false, 0)]
    [InlineData(true, false, 1)]
    [InlineData(false, true, 1)]        // held since the message before
    public void ReturnAnswersWhatHasOneAnswer(bool isChoice, bool isHeld, int open)
    {
        Menus.Ask(new("Go?") { IsChoice = isChoice });
        Settle();
        Player.Key(GuiKey.Enter, isHeld);
        for (var i = 0; i < 10; i++) Player.Frame();
        Settle();
        Assert.Equal(open, Menus.getStackNum());
    }

    [Fact]
    public void EscapeAsksWhetherToQuitAndThenTakesTheQuestionBack()
    {
        OpenOverlay();
        Player.Key(GuiKey.Escape);
        // The first press has put the question on the stack; a second that counted would have
        // taken it off again.
        Player.Key(GuiKey.Escape);   // too soon
        Assert.Equal(2, Menus.getStackNum());
        Settle();
        for (var i = 0; i < 10; i++) Player.Frame();
        // While the net block is on, Escape must not reach the question. The frames before and
        // after keep the presses far enough apart, so that only the block can explain why nothing
        // happens.
        Menus.netBlock = true;
        Player.Key(GuiKey.Escape);
        Menus.netBlock = false;
        for (var i = 0; i < 10; i++) Player.Frame();
        Assert.Equal((2, 3), (Menus.getStackNum(), Menus.getState()));
        Player.Key(GuiKey.Escape);
        Settle();
        Assert.Equal(1, Menus.getStackNum());
    }

    [Fact]
    public void ADoneNoticeShowsWhatItsOptionsTell()
    {
        Menus.InitInGameMenu();
        OpenOverlay();
        var dialog = Menus.getEventDoneDialog()!;
        dialog.rect.Width = 560;
        dialog.setIconLayout(20, 30, 100, 100);
        dialog.setextraLabeLayout(40, 200, 0, 30);
        // The width of 0 is filled in from the dialog's: 560 - 2 * 40 = 480.
        Assert.Equal(new RectF(40, 200, 480, 30), dialog.extraLabe!.rect);
        Menus.PushEventDoneDialog(new("Ready") { ResponseBackKey = false });
        Settle();
        Assert.Equal("Ready", dialog.MainMsg!.txt);
        // Options that were not given must hide their parts, or an empty button or icon would
        // remain.
        Assert.All(new UIObject?[] { dialog.btnConfirm, dialog.btnClose, dialog.icon, dialog.extraLabe }, part => Assert.False(part!.visible));
        for (var i = 0; i < 10; i++) Player.Frame();
        Player.Key(GuiKey.Escape);
        Settle();
        Assert.Equal(2, Menus.getStackNum());
        // Pushed while the first notice is open: it takes over the same dialog, so the stack stays
        // at two.
        Menus.PushEventDoneDialog(new("Again")
        {
            IsLine1Show = true, IsLine2Show = true, DecrateIcon = "light", BtnTxt = "Go", BtnHandler = () => Diary.Write("went"),
        });
        Settle();
        Assert.Equal((2, "Again", true, true), (Menus.getStackNum(), dialog.MainMsg.txt, dialog.line1!.visible, dialog.line2!.visible));
        // The light is 160 square around the icon set at 20, 30, 100, 100 above. Across, it shares
        // the icon's middle: 70 - 80 = -10. Down, its middle is 90, ten below the icon's 80.
        Assert.Equal("-10 10 160 160", $"{dialog.lighticon!.rect.X:0} {dialog.lighticon.rect.Y:0} {dialog.lighticon.rect.Width:0} {dialog.lighticon.rect.Height:0}");
        Press("Go");
        Assert.Equal("went", Diary.Read());
        Menus.sendNotification(Constant.Notice.BUILDING_PROGRESS_COMPLETE, null);
        Settle();
        Assert.Equal(1, Menus.getStackNum());
    }

    [Fact]
    public void APriceLeavesNoTraceInTheNextNotice()
    {
        Menus.InitInGameMenu();
        OpenOverlay();
        var dialog = Menus.getEventDoneDialog()!;
        // PriceButton moves the confirm button and turns the extra label white, both of which the
        // next notice has to undo.
        var price = new DoneShape(560, 360, new(68, 100, 450, 120)) { PriceButton = new(84, 212, 386, 85), ExtraLabels = [new(84, 220, 380, 70)] };
        Menus.PushEventDoneDialog(new("Finish now?") { Shape = price, BtnTxt = " ", ExtraLabels = ["25"] });
        Settle();
        Assert.Equal((new RectF(84, 212, 386, 85), FontColor.Button_White), (dialog.btnConfirm!.rect, dialog.extraLabe!.normalTxtColor));
        Menus.PushEventDoneDialog(new("He is busy.") { Shape = new(560, 420, new(60, 130, 0, 90)) { ExtraLabels = [new(0, 30, 560, 50)] }, BtnTxt = "Good", ExtraLabels = ["Error"] });
        Settle();
        // The button is back in its usual place, centred with (560 - 280) / 2 = 140, and the
        // message's width of 0 becomes 560 - 2 * 60 = 440.
        Assert.Equal((new RectF(140, 310, 280, 80), new RectF(60, 130, 440, 90)), (dialog.btnConfirm.rect, dialog.MainMsg!.rect));
        // Neither notice uses the second extra label, so its alignment serves as the measure for
        // the first.
        Assert.Equal((FontColor.SmallTitle, dialog.extraLabe2!.mystyle.Alignment), (dialog.extraLabe.normalTxtColor, dialog.extraLabe.mystyle.Alignment));
    }

    [Fact]
    public void AQuestionLeftOpenAtARestartLetsTheMapMoveAgain()
    {
        Menus.PushConfirmDialog("left open", "", null, null);
        Settle();
        Assert.False(GestureManager.Instance.Enable);
        // The count is static and outlives the menus. Unless setting up the menus anew resets it
        // and the gestures, the map would stay locked with no question left to answer.
        Menus.InitMainMenu();
        Assert.Equal((0, true), (ConfirmDialog.g_mTotalDialogCount, GestureManager.Instance.Enable));
    }

    [Fact]
    public void ALockedErrorCountsDownAndActsOnce()
    {
        GameMain.unixtime = 1000;
        var dialog = ErrorMgr.Instance.m_errorDialog;
        dialog.SetDefault();
        var width = dialog.rect.Width;
        // A width of 0 leaves the width as it was; only the height changes.
        dialog.setLayout(0, 400);
        Assert.Equal((width, 400f), (dialog.rect.Width, dialog.rect.Height));
        dialog.setAction("", () => Diary.Write("restart"));
        dialog.lockScreen(true, 1002);
        // Locking twice with the same end must not run the action twice, which would write
        // "restart" two times.
        dialog.lockScreen(true, 1002);
        var shown = new List<string>();
        for (var i = 0; i < 250; i++)
        {
            Player.Frame();
            dialog.Update();
            // Keeps a text only when it differs from the last one, so 250 frames shrink to the
            // three steps from 1000 to 1002: two, one and zero seconds left.
            if (shown.LastOrDefault() != dialog.timerLabel!.txt) shown.Add(dialog.timerLabel.txt);
        }
        Assert.Equal([_Global.timeFormatStr(2), _Global.timeFormatStr(1), _Global.timeFormatStr(0)], shown);
        Assert.Equal(("restart", false), (Diary.Read(), dialog.IsCloseVisible()));
    }

    [Fact]
    public void ADownloadTellsHowFarItIs()
    {
        // The dialog keeps hold of this object and reads it again as frames pass. The test reports
        // progress by writing to it; a missing entry shows as 0%.
        var count = new HashObject();
        Menus.PushMenu("AssetBundleDownloadDialog", count, "trans_zoomComp");
        Settle();
        var dialog = Menus.getMenu<AssetBundleDownloadDialog>()!;
        Assert.Equal("0%", dialog.progress!.txt);
        count["progress"] = new("42");
        Player.Frame();
        Assert.Equal("42%", dialog.progress.txt);
        dialog.CloseMenu();
        Settle();
        Assert.Equal(0, Menus.getStackNum());
    }
}
