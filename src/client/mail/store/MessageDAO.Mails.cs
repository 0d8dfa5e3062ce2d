using Microsoft.Data.Sqlite;

namespace Highmarch.Client;

// Received and sent mails. A received mail is known by its id and its box: the system's box and the players' have ids of their own.
// Mails that the system sent into the players' box are listed and counted with the system's ("sysMail").
public partial class MessageDAO
{
    private const int MostMails = 500;      // of each box

    private static readonly string[] inboxColumns = ["messageid", "message", "isSys", "unixTime", "isRead", "isDel", "sysMail"];
    private static readonly string[] outboxColumns = ["messageid", "message", "unixTime", "isRead", "isDel"];

    public void InsertInboxMessage(IReadOnlyList<HashObject>? mails, bool isSys)
    {
        if (mails is { Count: > 0 }) Write(transaction => StoreInbox(transaction, mails, isSys));
    }

    /// <summary>Puts a mail in the place of the stored one. One that is incomplete or comes from the other box changes nothing.</summary>
    public bool UpdateMessage(HashObject? mail, bool isSys)
    {
        if (mail == null || mail.Contains("") || Rows([mail], InboxValues) is not [[int id and not 0, _, int box, ..]] || box != _Global.Bool2INT(isSys)) return false;
        return OpenDB() && Work(transaction =>
        {
            DeleteFromInbox(transaction, [id], isSys);
            StoreInbox(transaction, [mail], isSys);
        });
    }

    /// <summary>A page of the system's mails (1) or of the players' (0), the newest first. Keys are "id_isSys".</summary>
    public HashObject? SelectInboxMessages(int pageNo, int pageSize, int isSys) =>
        Page(inboxTable, " AND sysMail = @isSys", "unixTime DESC, messageid DESC", pageNo, pageSize, true, new SqliteParameter("@isSys", isSys));

    public void SetMessageReaded(int messageId, bool isSys)
    {
        if (isSys) SetMessagesReaded([messageId], null);
        else SetMessagesReaded(null, [messageId]);
    }

    public void SetMessagesReaded(IReadOnlyCollection<int>? sysIds, IReadOnlyCollection<int>? inboxIds) => ChangeInbox(
        $"UPDATE [inbox] SET isRead = 1 WHERE sysMail = 1 AND messageid {Among("@sysIds")} OR isSys = 0 AND messageid {Among("@inboxIds")}",
        Ids("@sysIds", sysIds), Ids("@inboxIds", inboxIds));

    public void ReadAllSysEmail() => ChangeInbox("UPDATE [inbox] SET isRead = 1 WHERE sysMail = 1");
    public void ReadAllEmail() => ChangeInbox("UPDATE [inbox] SET isRead = 1 WHERE sysMail = 0");

    public void DeleteInbox(int messageId, bool isSys)
    {
        if (isSys) DeleteInboxs(null, [messageId]);
        else DeleteInboxs([messageId], null);
    }

    public void DeleteInboxs(IReadOnlyCollection<int>? inboxIds, IReadOnlyCollection<int>? sysIds)
    {
        if (inboxIds is not { Count: > 0 } && sysIds is not { Count: > 0 }) return;
        Write(transaction =>
        {
            DeleteFromInbox(transaction, inboxIds, false);
            DeleteFromInbox(transaction, sysIds, true);
            CountInbox(transaction);
        });
    }

    /// <summary>All attachments go with the system's mails, those of players' mails too.</summary>
    public void DeleteSysInbox() => ChangeInbox("DELETE FROM [inbox] WHERE sysMail = 1; DELETE FROM [prize]");

    /// <summary>Empties the inbox, but for rewards that wait in the system's list.</summary>
    public void DeleteNormalInbox() => ChangeInbox(
        "DELETE FROM [prize] WHERE EXISTS (SELECT 1 FROM [inbox] WHERE messageid = prize.id AND isSys = prize.isSys AND sysMail = 0); DELETE FROM [inbox] WHERE sysMail = 0");

    public void DeleteAllInbox() => ChangeInbox("DELETE FROM [inbox]; DELETE FROM [prize]");

    public void InsertOutBoxMessage(IReadOnlyList<HashObject>? mails)
    {
        if (mails is not { Count: > 0 }) return;
        Write(transaction =>
        {
            Store(transaction, outboxTable, outboxColumns, Rows(mails, mail => [Need(mail, "messageId"), Bytes(mail), Time(mail), Need(mail, "messageRead"), 0]));
            Prune(transaction, outboxTable, MostMails);
            Raise(transaction, "outboxmaxid", mails, "messageId");
            CountOutbox(transaction);
        });
    }

    public HashObject? SelectOutBoxMessages(int pageNo, int pageSize) => Page(outboxTable, "", "unixTime DESC, messageid DESC", pageNo, pageSize, true);

    public void DeleteOutbox(int id) => DeleteOutboxs([id]);

    public void DeleteOutboxs(IReadOnlyCollection<int>? ids)
    {
        if (ids is { Count: > 0 }) ChangeOutbox($"DELETE FROM [outbox] WHERE messageid {Among("@ids")}", Ids("@ids", ids));
    }

    public void DeleteAllOutbox() => ChangeOutbox("DELETE FROM [outbox]");

    private void StoreInbox(SqliteTransaction transaction, IReadOnlyList<HashObject> mails, bool isSys)
    {
        var stored = new List<HashObject>();
        Store(transaction, inboxTable, inboxColumns, Rows(mails, mail =>
        {
            var values = InboxValues(mail);
            stored.Add(mail);
            return values;
        }));
        StorePrizes(transaction, stored);
        // No player pushes the system's gifts out of the box that both write to.
        SqliteParameter[] kept = [new("@isSys", _Global.Bool2INT(isSys)), new("@kept", MostMails), new("@claimable", GameMain.unixtime - PrizeItems.Lifetime)];
        const string Old = "<= (SELECT messageid FROM [inbox] WHERE isSys = @isSys ORDER BY messageid DESC LIMIT @kept, 1)",
            NoGift = "NOT IN (SELECT id FROM [prize] WHERE isSys = 0 AND @isSys = 0 AND isClaim = 0 AND CAST(createTime AS integer) >= @claimable)";
        db.ExecuteNonQuery(transaction, $"DELETE FROM [inbox] WHERE isSys = @isSys AND messageid {Old} AND messageid {NoGift}; "
            + "DELETE FROM [prize] WHERE isSys = @isSys AND id NOT IN (SELECT messageid FROM [inbox] WHERE isSys = @isSys)", kept);
        var other = isSys ? "0" : "1";      // a mail that came with the wrong box has an id of the other one
        Raise(transaction, isSys ? "sysmaxid" : "inboxmaxid", mails.Where(mail => _Global.GetString(mail["isSysbox"]) != other), "messageId");
        CountInbox(transaction);
    }

    private static object?[] InboxValues(HashObject mail)
    {
        var isSys = Need(mail, "isSysbox");
        var isFromSystem = isSys == 1 || mail["fromUserId"] is { } sender && _Global.INT64(sender) == 0;
        return [Need(mail, "messageId"), Bytes(mail), isSys, Time(mail), Need(mail, "messageRead"), 0, _Global.Bool2INT(isFromSystem)];
    }

    /// <summary>When the mail was sent, as text, which is how the lists are ordered.</summary>
    private static string Time(HashObject mail) => _Global.ToString(_Global.INT64(mail["unixTime"] ?? throw new FormatException("it has no \"unixTime\"")));

    private void DeleteFromInbox(SqliteTransaction transaction, IReadOnlyCollection<int>? ids, bool isSys) => db.ExecuteNonQuery(transaction,
        $"DELETE FROM [inbox] WHERE isSys = @isSys AND messageid {Among("@ids")}; DELETE FROM [prize] WHERE isSys = @isSys AND id {Among("@ids")}",
        Ids("@ids", ids), new SqliteParameter("@isSys", _Global.Bool2INT(isSys)));

    private void ChangeInbox(string text, params SqliteParameter[] parameters) => Write(transaction =>
    {
        db.ExecuteNonQuery(transaction, text, parameters);
        CountInbox(transaction);
    });

    private void ChangeOutbox(string text, params SqliteParameter[] parameters) => Write(transaction =>
    {
        db.ExecuteNonQuery(transaction, text, parameters);
        CountOutbox(transaction);
    });

    private void CountInbox(SqliteTransaction transaction) => Count(transaction, inboxTable,
        ("unreadInboxCount", "isRead = 0"), ("allInboxCount", ""), ("unreadSysMailCount", "isRead = 0 AND sysMail = 1"), ("allSysMailCount", "sysMail = 1"));

    private void CountOutbox(SqliteTransaction transaction) => Count(transaction, outboxTable, ("allOutboxCount", ""));
}
