namespace Highmarch.Client;

// Writing a mail, fetching one again, and what is attached to mails.
public sealed partial class Message
{
    /// <summary>The sent mail comes into its list with the next download.</summary>
    public static void SendMessage(string to, string subject, string message, Action<HashObject>? resultFunc) =>
        VeskNet.reqSend([to, subject, message, "COMPOSED_MAIL"], reply =>
        {
            if (_Global.GetBoolean(reply["ok"])) resultFunc?.Invoke(reply);
        });

    public static void DownOneEmailData(MessageCacheType type, string messageID, OkFunc? callback, ErrorFunc? error)
    {
        if (messageID != "") VeskNet.reqOneEmail([type.ToString(), messageID], callback, error);
    }

    /// <summary>Puts a mail that was fetched again in the place of the stored one, and of its row. False when it is not listed, or of the other box.</summary>
    public bool UpdateEmailMessageCache(HashObject message, bool isSys)
    {
        var updated = false;
        if (!Guarded(() => updated = dao.UpdateMessage(message, isSys)) || !updated) return false;
        message.Add("isSys", _Global.Bool2INT(isSys));
        foreach (var list in (List<HashObject?>[])[g_inboxHeaders, g_inboxHeaders_2])
            if (Find(list, "messageId", _Global.INT32(message["messageId"]), _Global.Bool2INT(isSys)) is >= 0 and var at)
            {
                list[at] = message;
                return true;
            }
        return false;
    }

    public MessageDAO.PrizeItems? GetPrizeInMail(int messageId, bool isSys) => dao.GetPrizeInMail(messageId, isSys);
    public void ClaimPrize(int messageId, bool isSys) => dao.ClaimPrize(messageId, isSys);
    public IReadOnlyList<MessageDAO.PrizeItems> GetAllUnClaimedPrizeInMails() => dao.GetAllUnClaimedPrizeInMails();
}
