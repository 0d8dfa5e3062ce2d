namespace Highmarch.Client;

// Writing a mail, fetching one again, and what is attached to mails.
public sealed partial class Message
{
    private const string Mailbox = "EmailMenu";

    /// <summary>Opens the form of a letter. Who came from the mailbox writes there, and goes on there afterwards.</summary>
    public static void Write(LetterDraft letter)
    {
        var menus = MenuMgr.Instance;
        if (!menus.hasMenuByName(Mailbox))
        {
            menus.PushMenu(Mailbox, new MailboxVisit(letter));
            return;
        }
        menus.pop2Menu(Mailbox);
        (menus.getMenu(Mailbox) as ComposedMenu)?.clickCompose(letter);
    }

    /// <summary>The sent mail comes into its list with a download, which follows at once.</summary>
    public static void SendMessage(string to, string subject, string message, Action<HashObject>? resultFunc) =>
        VeskNet.reqSend([to, subject, message, "COMPOSED_MAIL"], reply =>
        {
            if (!_Global.GetBoolean(reply["ok"])) return;
            resultFunc?.Invoke(reply);
            Instance.DownLoadOutboxs(null);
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

    /// <summary>Claims what came with a mail, and tells in the end whether the server could be reached. What was claimed before brings nothing again.</summary>
    public void ReqClaimRewards(MessageDAO.PrizeItems prize, bool isSys, Action<bool>? ended) => VeskNet.reqClaimRewards(prize.emailId, _Global.Bool2INT(isSys), _ =>
    {
        var (items, counts) = (prize.items, prize.itemsCount);
        for (var i = 0; i < items.Length; i++) MyItems.Instance.AddItemWithCheckDropGear(items[i], counts[i]);
        MarkClaimed(prize, isSys);
        ended?.Invoke(true);
    }, errors =>
    {
        var code = errors.ElementAtOrDefault(1);
        if (VeskNet.RefusalOf(code) == Constant.ErrorCode.LetterIsClaimed) MarkClaimed(prize, isSys);
        ErrorMgr.Instance.PushError("", VeskNet.Why(errors));
        ended?.Invoke(code != VeskNet.NET_ERROR);
    });

    /// <summary>Claims what is attached to mails, one after the other, until the server can't be reached. Tells before the first and after each.</summary>
    public void ClaimRewards(IEnumerable<MessageDAO.PrizeItems> prizes, Action? changed)
    {
        var waiting = new Queue<MessageDAO.PrizeItems>(prizes);
        Next(true);

        void Next(bool goesOn)
        {
            changed?.Invoke();
            if (goesOn && waiting.TryDequeue(out var prize)) ReqClaimRewards(prize, false, Next);
        }
    }

    private void MarkClaimed(MessageDAO.PrizeItems prize, bool isSys)
    {
        prize.claimed = true;
        ClaimPrize(prize.emailId, isSys);
    }
}
