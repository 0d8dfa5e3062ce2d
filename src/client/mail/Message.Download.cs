namespace Highmarch.Client;

// The store follows the server: each request tells the highest stored id of a box, the reply brings what is newer. While the store can't be
// read, nothing is asked for: all would come again.
public sealed partial class Message
{
    private bool downloadMessageDoing, downloadAvaReportsDoing;

    /// <summary>Fetches new reports; the callback runs when that has ended, well or not. While another download runs, nothing happens.</summary>
    public void DownLoadReports(Action? callback, string expedition)
    {
        if (downloadMessageDoing || MessageStatistics is not { } known) return;
        downloadMessageDoing = true;
        RequestNormalMarchReports([_Global.ToString(known.ReportMaxId), "-1", "-1"], expedition, reply =>
        {
            try
            {
                Guarded(() => dao.InsertReportMessage(GetMessageList(reply, ReportViewingType.Default)));
            }
            finally
            {
                End();
            }
        }, _ => End());

        void End()
        {
            downloadMessageDoing = false;
            callback?.Invoke();
        }
    }

    /// <summary>The values are the highest known id, the group ("-1": all) and the lowest id.</summary>
    public static void RequestNormalMarchReports(string[] paramStrs, string expedition, OkFunc okFunc, ErrorFunc errorFunc)
    {
        var form = new Form { { "maxMailId", _Global.INT32(paramStrs[0]) } };
        if (paramStrs.Length > 2) form.Add("minMailId", _Global.INT32(paramStrs[2]));
        if (paramStrs.Length > 1 && paramStrs[1] != "-1") form.Add("group", paramStrs[1]);
        if (expedition != "") form.Add("expedition", expedition);
        VeskNet.shortRequest("getReport.php", form, okFunc, errorFunc);
    }

    public void DownloadAvaReports()
    {
        if (downloadAvaReportsDoing || MessageStatistics is not { } known) return;
        downloadAvaReportsDoing = true;
        VeskNet.shortRequest("getReport.php", new Form { { "ava", 1 }, { "maxMailId", known.AvaReportMaxId } }, OnDownloadAvaReportsOK, OnDownloadAvaReportsError);
    }

    private void OnDownloadAvaReportsOK(HashObject rawData)
    {
        try
        {
            Guarded(() => dao.InsertAvaReportMessage(GetMessageList(rawData, ReportViewingType.Ava)));
        }
        finally
        {
            downloadAvaReportsDoing = false;
        }
    }

    private void OnDownloadAvaReportsError(string[] errors) => downloadAvaReportsDoing = false;

    /// <summary>Fetches new mails of the system, or those to the player.</summary>
    public void DownLoadInboxs(bool isSys, Action? callback) =>
        DownloadMessages(isSys ? MessageCacheType.sysbox : MessageCacheType.inbox, mails => dao.InsertInboxMessage(mails, isSys), callback);

    /// <summary>Stores received mails that nobody has to fetch.</summary>
    internal void Know(bool isSys, HashObject[] mails) => dao.InsertInboxMessage(mails, isSys);

    public void DownLoadOutboxs(Action? callback) => DownloadMessages(MessageCacheType.outbox, dao.InsertOutBoxMessage, callback);

    private void DownloadMessages(MessageCacheType type, Action<HashObject[]> store, Action? callback)
    {
        if (downloadMessageDoing || MessageStatistics is not { } known) return;
        downloadMessageDoing = true;
        var highest = type switch { MessageCacheType.sysbox => known.SysMaxId, MessageCacheType.outbox => known.OutboxMaxId, _ => known.InboxMaxId };
        VeskNet.reqNewShowList(["GET_ALL_MESSAGES_FOR_USER_INBOX", type.ToString(), highest, -1], reply =>
        {
            downloadMessageDoing = false;
            if (Guarded(() => store(_Global.GetObjectValues(reply["message"])))) callback?.Invoke();
        }, _ => downloadMessageDoing = false);
    }
}
