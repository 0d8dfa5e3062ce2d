/*
 * Fills the mailbox with sample letters and opens it in a named state. Each state starts with
 * Prepare, which empties the inboxes. Most go on through Open, which stores the letters, pushes
 * the menu, selects a tab and then runs the state's own step, such as opening a mail. The empty
 * and compose states need no letters and push the menu themselves.
 */
namespace Highmarch.Client;

/// <summary>A mailbox with every kind of mail.</summary>
internal static class MailStates
{
    /// <summary>
    /// The doubled backslashes leave \n as two characters for the JSON parser to turn into a line
    /// break. A real line break within a JSON string would not be valid.
    /// </summary>
    private const string Text =
        "Two banners stand on the hill above the ford, and neither of them is yours. I would send scouts before the evening.\\n\\nMy own riders are back from the woods with full carts: if you need timber, tell me how much.";

    [ScreenState("EmailMenu", "full")]
    internal static void Inbox() => Open(1);

    [ScreenState("EmailMenu", "realm")]
    private static void Realm() => Open(0);

    [ScreenState("EmailMenu", "reports")]
    private static void Reports() => Open(2);

    [ScreenState("EmailMenu", "empty")]
    private static void Empty()
    {
        Prepare();
        MenuScreens.Menus.PushMenu("EmailMenu", null, "trans_immediate");
    }

    [ScreenState("EmailMenu", "editing")]
    private static void Editing() => Open(1, menu => menu.btnEdit.Click());

    /// <summary>
    /// The id must be one of the letters made in Open: 21 is the plain one about the ford.
    /// </summary>
    [ScreenState("EmailMenu", "mail")]
    private static void Mail() => Open(1, menu => menu.clickInbox(new MailPage(Message.INBOX_TYPE2, 21)));

    [ScreenState("EmailMenu", "gifts")]
    private static void Gifts() => Open(0, menu => menu.clickInbox(new MailPage(Message.INBOX_TYPE, 11)));

    /// <summary>
    /// Letter 10 is dated 20 days back with its gifts unclaimed, while letter 11 of the gifts state
    /// is one day old.
    /// </summary>
    [ScreenState("EmailMenu", "expired")]
    private static void Expired() => Open(0, menu => menu.clickInbox(new MailPage(Message.INBOX_TYPE, 10)));

    [ScreenState("EmailMenu", "code")]
    private static void Code() => Open(0, menu => menu.clickInbox(new MailPage(Message.INBOX_TYPE, 12)));

    /// <summary>
    /// Letter 23 has messageType 1 and is 3000 seconds old, well within the 259200 after which an
    /// invitation can no longer be answered.
    /// </summary>
    [ScreenState("EmailMenu", "invitation")]
    private static void Invitation() => Open(1, menu => menu.clickInbox(new MailPage(Message.INBOX_TYPE2, 23)));

    [ScreenState("EmailMenu", "compose")]
    private static void Compose()
    {
        Prepare();
        MenuScreens.Menus.PushMenu("EmailMenu", new MailboxVisit(new("Marwen", "Re:The ford")), "trans_immediate");
    }

    [ScreenState("EmailMenu", "reply")]
    private static void Reply() => Open(1, menu => menu.clickCompose(new LetterDraft("Marwen", "Re:The ford")));

    private static void Open(int tab, Action<EmailMenu>? then = null)
    {
        Prepare();
        // The letters' times count back from this one reading, so their ages stay the same
        // whenever the sample is opened.
        var now = GameMain.unixtime;
        var day = 86400;
        Message.Instance.Know(false,
        [
            Letter(10, 0, "Highmarch", "Thanks for your patience", now - 20 * day, """, "itemRewards": {"1": 5}, "claimStatus": 0 """),
            Letter(11, 0, "Highmarch", "Welcome to Highmarch", now - day, """, "itemRewards": {"1": 5, "3": 1, "97": 2}, "claimStatus": 0 """),
            Letter(12, 0, "Highmarch", "A code for your friends", now - 3000, ""","giftCode": "HIGH-MARCH-2041" """),
            Letter(21, 5, "Marwen", "The ford", now - 5000),
            Letter(22, 6, "Osric", "Timber for stone?", now - 4000, ""","messageRead": 1 """),
            Letter(23, 7, "Ysolde", "Join Iron Oaks", now - 3000, ""","messageType": 1, "fromAllianceId": 9 """),
            Letter(24, 8, "Hild", "The council of the week", now - 2000, ""","messageType": 2, "allianceName": "Iron Oaks" """),
        ]);
        var menus = MenuScreens.Menus;
        menus.PushMenu("EmailMenu", null, "trans_immediate");
        // EmailMenu.Instance and its tabs must exist before they are used, so the tab is selected
        // a moment after the push, and the state's own step follows after another wait.
        menus.After(0.05f, () =>
        {
            var menu = EmailMenu.Instance!;
            menu.titleTab!.SelectTab(tab);
            if (then != null) menus.After(0.1f, () => then(menu));
        });
    }

    /// <summary>
    /// What is passed as more is spliced in before the last brace, so it has to begin with a comma.
    /// It may repeat a field: letter 23 gives messageType 0 and then 1, and relies on the later one
    /// counting. Names and subjects are not escaped, so a quotation mark in them would break the
    /// JSON.
    /// </summary>
    private static HashObject Letter(int id, int from, string name, string subject, long time, string more = "") => JSONParse.ParseStatic($$"""
        {"messageId": {{id}}, "isSysbox": 0, "fromUserId": {{from}}, "displayName": "{{name}}", "subject": "{{subject}}", "unixTime": {{time}}, "messageRead": 0, "messageType": 0,
         "boxContent": {"messageBody": "{{Text}}"{{(id == 10 ? """, "destination": "shop", "displayTxt": "To the market" """ : "")}}}{{more}}}
        """)!;

    /// <summary>
    /// Both inboxes are emptied, so that letters from a state opened earlier don't show up in the
    /// next.
    /// </summary>
    private static void Prepare()
    {
        SampleCity.Settle();
        Datas.Instance.setTvuid(1);
        Datas.Instance.setWorldid(1);
        Message.Instance.SetMessageReady();
        Message.Instance.EmptySysInboxMessages(null);
        Message.Instance.EmptyInboxMessages(null);
    }
}
