/*
 * Shows one report inside the mailbox, or a shared one that came with a MailPage. OnPush decides
 * between the two and keeps it in g_isReportShare, which ShowHeader, DefaultBack and handleDelete
 * then follow. ShowHeader passes g_header to reportObject and sets the buttons to match, so it has
 * to run again whenever g_header changes.
 */
namespace Highmarch.Client;

/// <summary>The mailbox's page for reports. It also shows a report that somebody has shared: then there is only the way back.</summary>
public sealed class SubEmailReport : BaseSubEmail
{
    public ReportObj reportObject = null!;
    public Button btnCompose = null!, btnShare = null!;
    public Label bgBottom = null!;

    private bool g_isReportShare;

    private int MarchType => _Global.INT32(g_header?["marchtype"]);
    /// <summary>
    /// Asked both for the look of the button and again in handleShare, so a press on a button that
    /// looks disabled does nothing.
    /// </summary>
    private bool CanShare => g_type == Message.REPORT_TYPE && g_header is { } header && SharedReport.IsShareable(header);

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        reportObject.Init();
        (btnCompose.txt, btnShare.txt) = (Datas.getArString("Common.Compose"), Datas.getArString("Common.Share"));
        (btnCompose.OnClick, btnShare.OnClick) = (() => Screen.handleCompose(), handleShare);
    }

    public override void OnPush(object? param)
    {
        // Set before the base runs, so that a ShowHeader called from there already sees the right
        // mode.
        g_isReportShare = param is MailPage { Shared: not null };
        base.OnPush(param);
        if (param is not MailPage { Shared: { } shared } page) return;
        bgBottomBodyPic = null;
        // A shared report brings its own header, built from the shared data and its sender. It
        // replaces g_header, and the widgets are then filled from it.
        g_header = Message.Instance.GetReportItem(shared, page.Sender);
        ShowHeader();
    }

    protected override void ShowHeader()
    {
        reportObject.setData(g_header);
        btnShare.EnableBlueButton(CanShare);
        if (g_isReportShare) foreach (var button in (UIObject[])[btnPre, btnNext]) button.SetVisible(false);
        foreach (var button in (UIObject[])[btnDelete, bgBottom]) button.SetVisible(!g_isReportShare);
        // Reports of a MistExpedition can be neither shared nor answered from here, though they
        // can still be deleted.
        foreach (var button in (UIObject[])[btnCompose, btnShare]) button.SetVisible(!g_isReportShare && MarchType != Constant.MarchType.MistExpedition);
    }

    public override void DefaultBack(object? param)
    {
        if (g_isReportShare) Screen.PopShareReport();
        else base.DefaultBack(param);
    }

    public override void handleDelete()
    {
        // A shared report is only being looked at, so there is nothing to delete. The header is
        // kept in a local, as the notification needs it after the page is closed.
        if (g_isReportShare || g_header is not { } header) return;
        Message.Instance.DeleteReport(_Global.INT32(header["rid"]), null);
        Screen.PopSubMenu();
        sendNotification(Constant.Notice.DELETE_FUNC_ACTION, header);
    }

    /// <summary>Opens the chat with the report in its input.</summary>
    private void handleShare()
    {
        if (!CanShare || g_header is not { } header) return;
        MenuMgr.Instance.PushMenu(SharedReport.IsOfWar(header) ? "AvaChatMenu" : "ChatMenu", new ChatVisit(Report: SharedReport.Of(header)));
    }

    public override void Update() => reportObject.Update();

    public override void DrawItem()
    {
        // The report is drawn first, so that the frame, the bottom and the buttons cover what
        // scrolls beneath them.
        reportObject.Draw();
        frameTop?.Draw();                                               // what scrolls up goes below it
        bgBottom.Draw();
        btnCompose.Draw();
        btnShare.Draw();
        base.DrawItem();
    }
}
