/*
 * Opens rows that the lists already hold, and records in the store what has been read. The view
 * methods pick a list and a way to mark, and Open does the rest: it finds the row, marks it and
 * hands over its content. Nothing is loaded here, so the list must have been filled first. The
 * bulk methods go straight to the store through Then, and don't touch the rows in the lists.
 */
namespace Highmarch.Client;

// Opening mails and reports, and marking them read.
public sealed partial class Message
{
    private const string Read = "1";

    /// <summary>Gives the content of a listed mail and marks it read. Boxes: "inbox" is the list of the system's mails, "sysInbox" that of the players', "outbox".</summary>
    public void view(string boxType, int messageId, Action<HashObject>? resultFunc, bool isSys)
    {
        // Another box name does nothing, and the callback doesn't run.
        switch (boxType)
        {
            case nameof(MessageCacheType.inbox): ViewInbox(messageId, resultFunc, isSys); break;
            case nameof(MessageCacheType.sysInbox): ViewInbox2(messageId, resultFunc, isSys); break;
            case nameof(MessageCacheType.outbox): ViewOutBox(messageId, resultFunc); break;
        }
    }

    /// <summary>
    /// The row's own isSys must match the argument too: with the wrong flag the mail is not found,
    /// and nothing happens.
    /// </summary>
    public void ViewInbox(int messageId, Action<HashObject>? resultFunc, bool isSys) => View(g_inboxHeaders, messageId, resultFunc, isSys);
    public void ViewInbox2(int messageId, Action<HashObject>? resultFunc, bool isSys) => View(g_inboxHeaders_2, messageId, resultFunc, isSys);
    public void ViewOutBox(int messageId, Action<HashObject>? resultFunc) => Open(g_outboxHeaders, "messageId", messageId, 0, resultFunc, null);

    /// <summary>Gives the content of a listed report and marks it read.</summary>
    public void viewMarchReport(int rid, int side, Action<HashObject>? resultFunc) => Open(g_reportHeaders, "rid", rid, 0, resultFunc, () => SetReportRead(rid));

    public void viewMarchReportWithoutSetRead(int rid, int side, Action<HashObject>? resultFunc) => Open(g_reportHeaders, "rid", rid, 0, resultFunc, null);

    public void SetReportRead(int reportId) => currentReportViewingStrategy.SetReportRead(dao, reportId);

    /// <summary>
    /// The DAO takes the ids of the system's mails first and those of the players' second; the box
    /// that is not meant gets null.
    /// </summary>
    public void SetInboxsRead(IReadOnlyCollection<int>? inboxIds, Action? callback) => Then(callback, () => dao.SetMessagesReaded(null, inboxIds));
    public void SetSysboxsRead(IReadOnlyCollection<int>? sysIds, Action? callback) => Then(callback, () => dao.SetMessagesReaded(sysIds, null));
    public void SetReportsRead(IReadOnlyCollection<int>? reportIds, Action? callback) => Then(callback, () => currentReportViewingStrategy.SetReportsRead(dao, reportIds));
    public void ReadAllSysEmail(Action? callback) => Then(callback, dao.ReadAllSysEmail);
    public void ReadAllEmail(Action? callback) => Then(callback, dao.ReadAllEmail);
    /// <summary>Marks all reports as read, those of the alliance war too.</summary>
    public void ReadAllReport(Action? callback) => Then(callback, dao.ReadAllReport);

    private void View(List<HashObject?> list, int messageId, Action<HashObject>? resultFunc, bool isSys) =>
        Open(list, "messageId", messageId, _Global.Bool2INT(isSys), resultFunc, () => dao.SetMessageReaded(messageId, isSys));

    /// <summary>
    /// A null markRead opens the row without marking it, as for sent mails.
    /// </summary>
    private static void Open(List<HashObject?> list, string idKey, int id, int isSys, Action<HashObject>? resultFunc, Action? markRead)
    {
        var at = Find(list, idKey, id, isSys);
        if (at < 0) return;
        // Not null here, since Find passes over empty entries.
        var row = list[at]!;
        // The row is marked along with the store, so the list needn't be read anew. A first
        // opening turns 0 into "1"; a second one reads 1 and skips the write.
        if (markRead != null && _Global.INT32(row["messageRead"]) == 0)
        {
            row.Add("messageRead", Read);
            markRead();
        }
        resultFunc?.Invoke(row["boxContent"] ?? new());
    }

    /// <summary>
    /// The callback runs within the same call, after the change; if the change throws, it doesn't
    /// run.
    /// </summary>
    private static void Then(Action? callback, Action change)
    {
        change();
        callback?.Invoke();
    }
}
