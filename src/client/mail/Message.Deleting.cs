/*
 * Deletes mails and reports, through dao and, for chosen ids, in the header lists held in memory.
 * The methods for one id ignore ids below 1 and pass the rest to those for several, which hand
 * their work and the callback to Then. Reports go through currentReportViewingStrategy, so that
 * the kind being looked at decides what is deleted.
 */
namespace Highmarch.Client;

// Deleting. Ids of mails are those of the players' box ("inbox") or of the system's; in which list a mail stands does not matter.
public sealed partial class Message
{
    public void EmptySysInboxMessages(Action? callback) => Then(callback, dao.DeleteSysInbox);
    public void EmptyInboxMessages(Action? callback) => Then(callback, dao.DeleteNormalInbox);
    public void EmptyOutboxMessages(Action? callback) => Then(callback, dao.DeleteAllOutbox);
    /// <summary>All reports of the kind that the player looks at.</summary>
    public void EmptyReportMessages(Action? callback) => Then(callback, () => currentReportViewingStrategy.DeleteAllReports(dao));

    public void DeleteMessageInbox(int messageId, bool isSys, Action? callback)
    {
        if (messageId <= 0) return;
        // The id alone does not tell the box, so isSys picks which of the two sets of ids it
        // belongs to.
        if (isSys) DeleteSysMessages([messageId], callback);
        else DeleteInboxMessages([messageId], callback);
    }

    public void DeleteMessageOutbox(int messageId, Action? callback)
    {
        if (messageId > 0) DeleteOutboxMessages([messageId], callback);
    }

    public void DeleteReport(int messageId, Action? callback)
    {
        if (messageId > 0) DeleteReportMessages([messageId], callback);
    }

    public void DeleteInboxMessages(IReadOnlyCollection<int> messageIds, Action? callback) => Then(callback, () =>
    {
        dao.DeleteInboxs(messageIds, null);
        // Both lists are searched, as the mail may stand in either; the 0 keeps system mails with
        // the same ids.
        DeleteMessgae(messageIds, "messageId", 0, g_inboxHeaders, g_inboxHeaders_2);
    });

    public void DeleteSysMessages(IReadOnlyCollection<int> messageIds, Action? callback) => Then(callback, () =>
    {
        dao.DeleteInboxs(null, messageIds);
        DeleteMessgae(messageIds, "messageId", 1, g_inboxHeaders, g_inboxHeaders_2);
    });

    public void DeleteOutboxMessages(IReadOnlyCollection<int> messageIds, Action? callback) => Then(callback, () =>
    {
        dao.DeleteOutboxs(messageIds);
        DeleteMessgae(messageIds, "messageId", 0, g_outboxHeaders);
    });

    public void DeleteReportMessages(IReadOnlyCollection<int> messageIds, Action? callback) => Then(callback, () =>
    {
        currentReportViewingStrategy.DeleteReports(dao, messageIds);
        // Rows of reports carry their id under "rid", not "messageId".
        DeleteMessgae(messageIds, "rid", 0, g_reportHeaders);
    });

    /// <summary>The reports of every other war.</summary>
    public void DeleteAvaReportsExcludingEventId(int eventId) => dao.DeleteAvaReportsExcludingEventId(eventId);

    /// <summary>
    /// Sets matching rows to null instead of removing them, so the other rows keep their index and
    /// readers of the lists must expect gaps. For id 7 with isSys 0, rows 5, 7, 9 become 5, null,
    /// 9, while a system mail with id 7 stays.
    /// </summary>
    private static void DeleteMessgae(IReadOnlyCollection<int> ids, string idKey, int isSys, params List<HashObject?>[] lists)
    {
        var gone = ids.ToHashSet();
        foreach (var list in lists)
            for (var i = 0; i < list.Count; i++)
                if (list[i] is { } row && _Global.INT32(row["isSys"]) == isSys && gone.Contains(_Global.INT32(row[idKey]))) list[i] = null;
    }
}
