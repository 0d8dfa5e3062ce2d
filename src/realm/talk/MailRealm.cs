using System.Globalization;

namespace Highmarch.Realm;

/// <summary>The rulers' letter boxes.</summary>
internal sealed class MailRealm : IArea
{
    private const int MostAtOnce = 100, LongestForm = 50_000, LongestName = 100;

    public void Open(Endpoints at)
    {
        at.Add("getEmail.php", call => call.Form.Word("requestType") switch
        {
            "GET_ALL_MESSAGES_FOR_USER_INBOX" => News(call),
            "COMPOSED_MAIL" => Write(call),
            "ACTION_ON_MESSAGES" => Act(call),
            _ => throw new Refusal(Refusal.BadRequest, "Letters can be fetched and written."),
        });
        at.Add("getEmailById.php", One);
        at.Add("claimMessageRewards.php", Claim);
        at.AddOpen("getGameTip.php", _ => Tree.Of(("data", ""), ("mailTips", 1)));      // a word of advice below a letter
        at.AddSignUp((call, reply) => reply.Set(Mail.Began(call.Turn.Player(reply.Int("tvuid"))!, call.Realm.NowMs), "mailBegan"));
        at.AddRefresh((call, reply) =>
        {
            Ledger.Deliver(call.Turn, call.Player);
            if (KnowsTheFuture(call)) Mail.BeginAnew(call.Player);
            reply.Set(Mail.Highest(call.Player, Mail.Inbox) > call.Form.Long("maxInboxId", 0), "hasNewReceiveMail");
            reply.Set(Mail.Highest(call.Player, Mail.Outbox) > call.Form.Long("maxSendId", 0), "hasNewSentMail");
        });
        at.AddStart("welcomeMail", (turn, player) => Mail.Send(turn, 0, player.Id, "Welcome to Highmarch",
            "The gates are yours, and so is the land as far as the smoke of your hearths is seen. Build, train, and choose your friends well. A small gift goes with this letter.",
            new Dictionary<int, long> { [1] = 5, [3] = 1 }));
    }

    /// <summary>
    /// Whether the client has what was never written here: the realm was put back to an earlier day, by a backup. Its numbers begin before those that the
    /// client knows, and he would get neither letters nor reports until they have passed them.
    /// </summary>
    private static bool KnowsTheFuture(Call call) => call.Form.Long("maxInboxId", 0) > Mail.Highest(call.Player, Mail.Inbox)
        || call.Form.Long("maxSendId", 0) > Mail.Highest(call.Player, Mail.Outbox) || call.Form.Long("maxReportId", 0) > ReportShelf.Last(call.Turn);

    /// <summary>What is above the highest number that the client has.</summary>
    private static HashObject News(Call call)
    {
        Ledger.Deliver(call.Turn, call.Player);
        var (known, news) = (call.Form.Int("maxmailid"), new HashObject());
        if (BoxOf(call) is { } box && Mail.Highest(call.Player, box) > known)
            foreach (var (id, letter) in Mail.Box(call.Turn, call.Player.Id, box).Children().Where(entry => entry.Value.Int("messageId") > known).Take(MostAtOnce))
                news[id] = letter;
        return Tree.Of(("message", news));
    }

    /// <summary>Replies and forwards grow, so what is too long is cut.</summary>
    private static HashObject? Write(Call call)
    {
        var to = Rulers.Named(call.Turn, call.Form.Text("emailTo", 0, LongestName).Trim()) ?? throw new Refusal(Constant.ErrorCode.NobodyNamedSo, "Nobody has this name.");
        Household.CheckIsHere(call.Turn, to.Id);
        if (!Ignores.Reads(call.Turn, to.Id, call.Player.Id)) throw new Refusal(Constant.ErrorCode.TakesNoMail, "He takes no letters from there.");
        var subject = Typed("subject", Limits.LongestSubject);
        Mail.Write(call.Turn, call.Player.Id, to, subject, Typed("message", Limits.LongestLetter));
        Answers.ToLetter(call.Turn, call.Player.Id, to.Id, subject);
        return null;

        string Typed(string field, int most)
        {
            var text = call.Form.Text(field, 0, LongestForm, lines: true);
            return text.Length <= most ? text : text[..(char.IsHighSurrogate(text[most - 1]) ? most - 1 : most)];
        }
    }

    /// <summary>Clients delete in their own stores; here only a letter's writer can be blocked.</summary>
    private static HashObject? Act(Call call)
    {
        if (call.Form.Word("selectedAction") != "blockUser") throw new Refusal(Refusal.BadRequest, "That can't be done with letters.");
        var letter = Mail.Box(call.Turn, call.Player.Id, Mail.Inbox)[call.Form.Int("selectedMessageIds").ToString(CultureInfo.InvariantCulture)];
        Ignores.Block(call.Turn, call.Player, letter.Int("fromUserId"));
        return null;
    }

    private static HashObject One(Call call)
    {
        var id = call.Form.Int("messageId").ToString(CultureInfo.InvariantCulture);
        var letter = (BoxOf(call) is { } box ? Mail.Box(call.Turn, call.Player.Id, box)[id] : null) ?? throw new Refusal(Refusal.Gone, "There is no such letter.");
        var message = new HashObject();
        message[id] = letter;
        return Tree.Of(("message", message));
    }

    /// <summary>Gives what lies in a letter.</summary>
    private static HashObject? Claim(Call call)
    {
        var id = call.Form.Int("messageId").ToString(CultureInfo.InvariantCulture);
        var letter = call.Form.Int("isSysbox") == 0 ? Mail.Box(call.Turn, call.Player.Id, Mail.Inbox)[id] : null;
        if (letter?["itemRewards"] == null || Mail.IsLate(call.Turn, letter)) throw new Refusal(Refusal.Gone, "Nothing waits there.");
        if (letter.Int("claimStatus") != 0) throw new Refusal(Constant.ErrorCode.LetterIsClaimed, "This was claimed before.");
        Mail.Claim(call.Player, letter);
        return null;
    }

    /// <summary>What the realm writes to all would lie in a third box, "sysbox"; it writes to each instead.</summary>
    private static string? BoxOf(Call call) => call.Form.Word("boxType") switch
    {
        Mail.Inbox => Mail.Inbox,
        Mail.Outbox => Mail.Outbox,
        "sysbox" => null,
        _ => throw new Refusal(Refusal.BadRequest, "There is no such box."),
    };
}
