/*
 * Shows a report's title and date, for an entry of the player's own list or for a shared one. A
 * listed report arrives through the base page, which sets g_header and calls ShowHeader; a shared
 * one is fetched in OnPush and leaves g_header null. The flag set there decides how the page goes
 * back, whether it can delete and which buttons it draws.
 */
namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The page of a report: for now its title and when it came.</summary>
public sealed class SubEmailReport : BaseSubEmail
{
    public Label subject = null!, date = null!;

    private bool isShared;

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        isShared = param is MailPage { Shared: not null };
        if (param is MailPage { Shared: { } shared } page) Tell(Message.Instance.GetReportItem(shared, page.Sender));
    }

    protected override void ShowHeader() => Tell(g_header!);

    private void Tell(HashObject report) => (subject.txt, date.txt) = (_Global.GetString(report["subject"]), _Global.GetString(report["date"]));

    public override void DefaultBack(object? param)
    {
        if (isShared) Screen.PopShareReport();
        else base.DefaultBack(param);
    }

    public override void handleDelete()
    {
        // A shared report is in no list, so there is no row to delete.
        if (isShared || g_header is not { } header) return;
        Message.Instance.DeleteReport(_Global.INT32(header["rid"]), null);
        Screen.PopSubMenu();
        // The notice carries the row that was just deleted.
        sendNotification(Constant.Notice.DELETE_FUNC_ACTION, header);
    }

    public override void DrawItem()
    {
        subject.Draw();
        date.Draw();
        if (!isShared) base.DrawItem();
        else btnBack?.Draw();
    }
}
