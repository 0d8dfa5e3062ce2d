/*
 * Shows the state of a move in one of two forms, chosen by MoveNews.Type: a wait with quit and
 * cancel buttons, or a result with a title and one button. While it waits, OnSecond restarts the
 * game once the time is past. Cancelling takes two requests: the first fetches the price, the
 * second, sent after a yes, calls the move off. A no brings the waiting dialog back with the same
 * time and origin.
 */
namespace Highmarch.Client;

/// <summary>Waits until the household is on its way, or tells how it went.</summary>
public sealed class MigrateDialog : PopMenu
{
    private const string Zoom = "trans_zoomComp";

    public Label mtitle = null!, m_message = null!, headImage = null!;
    public Label? redBack, redBackLabel;
    public Button btnConfirm = null!, btnCancle = null!;

    private MoveNews news = new(MoveNews.Waiting);
    /// <summary>
    /// Whether the automatic restart is used up for this showing. OnPush sets it afresh and
    /// OnSecond raises it, so the restart is asked for once at most.
    /// </summary>
    private bool hasLeft;

    private bool Waits => news.Type == MoveNews.Waiting;

    /// <summary>The start of the game goes on when the player turns back, so the mark goes with each new dialog.</summary>
    public static void Wait(long until, bool fromLoading) =>
        MenuMgr.Instance.PushMenu(nameof(MigrateDialog), new MoveNews(MoveNews.Waiting) { Until = until, IsFromLoading = fromLoading }, Zoom);

    public override void Init()
    {
        base.Init();
        btnConfirm.OnClick = onClick;
        btnCancle.OnClick = OnCancelClick;
        btnClose?.SetVisible(false);
        headImage.setBackground("character_Sorceress", TextureType.FTE);
        redBackLabel?.txt = Datas.getArString("BuildingTutorial.labName");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        center();
        (news, hasLeft) = (param as MoveNews ?? new(MoveNews.Waiting), false);
        // With the clock at 1000, a time of 990 sets the mark and no restart follows, which keeps
        // a game that starts into this dialog from restarting over and over. A time of 1010 leaves
        // it unset, and OnSecond will act.
        hasLeft = Waits && news.Until > 0 && news.Until <= GameMain.unixtime;      // a start has not sufficed: he decides what comes now
        btnCancle.SetVisible(Waits);
        mtitle.SetVisible(!Waits);
        btnConfirm.txt = Datas.getArString(Waits ? "Migrate.Complete_ButtonQuit" : "Common.OK_Button");
        btnCancle.txt = Datas.getArString("Migrate.Complete_ButtonCancel");
        if (Waits)
        {
            // Cancelling must go through the button and its requests; the key is given back when
            // the server has confirmed the cancellation.
            MenuMgr.Instance.AndroidBackEnable = false;
            m_message.txt = Datas.GetFormattedString("Migrate.Complete_text", $"<color=#348620>{_Global.DateTimeChatFormat2(news.Until)}</color>");
            return;
        }
        var went = news.Type == MoveNews.Success;
        mtitle.txt = Datas.getArString(went ? "Migrate.EnterGame_SuccessTitle" : "Migrate.EnterGame_FailedTitle");
        mtitle.SetNormalTxtColor(went ? FontColor.New_PopUp_Title_Green : FontColor.New_PopUp_Title_Red);
        // A full world has its own explanation, every other error code shares the general one, and
        // both name the world the player came from.
        m_message.txt = went ? Datas.GetFormattedString("Migrate.EnterGame_SuccessText", news.SourceServer, news.TargetServer, news.RenameItemCount)
            : Datas.GetFormattedString(news.ErrorCode == Constant.ErrorCode.WorldIsFull ? "Migrate.EnterGame_Failedreason1" : "Migrate.EnterGame_FailedText",
                news.SourceServer);
    }

    /// <summary>All is packed: the game begins anew, in the other world.</summary>
    protected override void OnSecond()
    {
        // A time of 0 means none is known, so nothing restarts. Otherwise more than one second
        // must have passed: for 1010 the restart comes at 1012, not at 1011.
        if (!Waits || hasLeft || news.Until == 0 || GameMain.unixtime <= news.Until + 1) return;
        hasLeft = true;
        GameMain.Instance.restartGame();
    }

    private void onClick()
    {
        // The same button quits the program during the wait and only closes the dialog after a
        // result.
        if (Waits) Highmarch.Engine.Stage.Current.Services.Desktop.Quit();
        else close();
    }

    private void OnCancelClick()
    {
        // Copied now because the question that follows outlives this dialog, and a no needs both
        // to open it again.
        var (until, fromLoading) = (news.Until, news.IsFromLoading);
        VeskNet.MigrateCancel("GetTicket", reply =>
        {
            close();
            Ask(reply, until, fromLoading);
        }, Failed);
    }

    private static void Ask(HashObject price, long until, bool fromLoading)
    {
        // Item, number spent on the move, and number that cancelling costs.
        var (item, back, cost) = (_Global.INT32(price["itemId"]), _Global.INT32(price["migrateCostItemAmt"]), _Global.INT32(price["costItemAmt"]));
        // The dialog beneath is closed already, so both answers must lead on, and CanClose is
        // false to leave no third way out.
        MenuMgr.Instance.Ask(new(Datas.GetFormattedString("Migrate.Wait_ConfirmPopUp", _Global.GetString(cost)), () => VeskNet.MigrateCancel("CancelMigrate", _ =>
        {
            MenuMgr.Instance.AndroidBackEnable = true;
            if (!fromLoading) MyItems.Instance.AddItem(item, -cost);      // they still lie in this bag
            else
            {
                // Here the count is raised by what comes back: 5 spent and a cost of 2 give 3. In
                // the branch above the 5 were never taken out, so only the 2 are subtracted.
                GameMain.Instance.changeMigrateItemCount(item, back - cost);
                // The start of the game was held up by the move and goes on from here.
                GameMain.Instance.fte_checkFTE();
            }
        }, Failed), () => Wait(until, fromLoading))
        {
            Confirm = "Common.Yes", Cancel = "Common.No", CanClose = false, Shape = QuestionShape.Middle,
        });
    }

    /// <summary>
    /// Serves both requests of the cancellation. The error's button restarts the game, so the
    /// player does not go on with a move whose state is unclear.
    /// </summary>
    private static void Failed(string[] told)
    {
        MenuMgr.Instance.PopMenu("");
        ErrorMgr.Instance.PushError("", VeskNet.Why(told), false, Datas.getArString("FTE.Restart"), GameMain.Instance.restartGame);
    }

    public override void DrawItem()
    {
        headImage.Draw();
        redBack?.Draw();
        redBackLabel?.Draw();
        mtitle.Draw();
        m_message.Draw();
        btnConfirm.Draw();
        btnCancle.Draw();
    }
}
