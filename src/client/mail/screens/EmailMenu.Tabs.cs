/*
 * Builds the four mail lists and fills them with rows, page by page. MakeTabs runs from Init and
 * gives each tab its own calls for reading, counting and deleting. From then on Update drives the
 * loading: when the tab changes or isFilled is cleared it calls Fill, fillView asks the tab for
 * its page, and Show turns the answer into rows. For this a tab keeps two numbers: Page is the
 * page wanted, Loaded how far its list reaches.
 */
namespace Highmarch.Client;

// The four lists, how many entries they have, and how their rows come.
public sealed partial class EmailMenu
{
    private void MakeTabs()
    {
        foreach (var list in (ScrollView[])[scrollInbox, scrollInbox2, scrollReport, scrollSent])
        {
            list.Init();
            list.OnDropDown = NextPage;
        }
        var mails = Message.Instance;
        // The order must match the tabs on the screen: Tab takes its entry by
        // titleTab.selectedIndex, and ShowReports counts on reports standing at 2, the value of
        // ReportTab.
        tabs =
        [
            new(Message.INBOX_TYPE, "Chat.ExceptionName", scrollInbox, MessageCacheType.sysInbox)
            {
                Read = (page, all, show) => mails.ShowList("inbox", page, (_, rows) => show(rows), false, null, true, all),
                Counts = counts => (counts.AllSysMailCount, counts.UnreadSysMailCount),
                Delete = DeleteMails, MarkRead = MarkMails, Empty = () => mails.EmptySysInboxMessages(null), ReadAll = () => mails.ReadAllSysEmail(null),
            },
            new(Message.INBOX_TYPE2, "Common.Inbox", scrollInbox2, MessageCacheType.inbox)
            {
                Read = (page, all, show) => mails.ShowList("inbox", page, (_, rows) => show(rows), false, null, false, all),
                Counts = counts => (counts.AllInboxCount, counts.UnReadInobxCount),
                Delete = DeleteMails, MarkRead = MarkMails, Empty = () => mails.EmptyInboxMessages(null), ReadAll = () => mails.ReadAllEmail(null),
            },
            new(Message.REPORT_TYPE, "Common.Report", scrollReport, MessageCacheType.report)
            {
                Read = (page, all, show) => mails.ShowReportList(page, show, null, all),
                Counts = _ => (mails.AllReportCount, mails.UnreadReportCount),
                Delete = (_, ids) => mails.DeleteReportMessages(ids, null), MarkRead = (_, ids) => mails.SetReportsRead(ids, null),
                Empty = () => mails.EmptyReportMessages(null), ReadAll = () => mails.ReadAllReport(null),
            },
            new(Message.SENT_TYPE, "Common.Sent", scrollSent, MessageCacheType.outbox)
            {
                Read = (page, all, show) => mails.ShowList("outbox", page, (_, rows) => show(rows), false, null, false, all),
                Counts = counts => (counts.AllOutBoxCount, 0),
                Delete = (_, ids) => mails.DeleteOutboxMessages(ids, null), Empty = () => mails.EmptyOutboxMessages(null),
            },
        ];

        // IdsOf has split the rows by box beforehand. A box with no row among them gets no
        // request: with only system mails 5 and 7 the second call is left out.
        void DeleteMails(int[] sysIds, int[] ids)
        {
            if (sysIds.Length > 0) mails.DeleteSysMessages(sysIds, null);
            if (ids.Length > 0) mails.DeleteInboxMessages(ids, null);
        }

        void MarkMails(int[] sysIds, int[] ids)
        {
            mails.SetSysboxsRead(sysIds, null);
            mails.SetInboxsRead(ids, null);
        }
    }

    /// <summary>Counts anew, and tells it on the tabs and below the list.</summary>
    public void resetTipAndAlert()
    {
        Last.Index = titleTab!.selectedIndex;
        // With 3 unread "(3)" follows the name; with 0 the pattern fails and the bare name stands,
        // as it does for sent mails, whose Counts give 0.
        titleTab.toolbarStrings = [.. tabs.Select(tab => tab.Count.New is > 0 and var unread ? $"{T(tab.Name)}({Text(unread)})" : T(tab.Name))];
        var (all, fresh) = Tab.Count;
        tipForMessages.txt = $"{Text(all)} {T("Common.NoMessages")}";
        tipForNewMessages.txt = Tab.MarkRead == null ? "" : $"{Text(fresh)} {T("Common.New")}";
        ShowGifts();
    }

    private void ShowGifts()
    {
        if (Tab.Key is not (Message.INBOX_TYPE or Message.INBOX_TYPE2)) return;
        var waiting = Gifts(Tab).Select(prize => prize.emailId).ToHashSet();
        // A system mail may bear the same number as a player's mail that holds a gift, so the box
        // is tested too.
        foreach (var row in Tab.Rows) row.gift.SetVisible(!row.isSysBox && waiting.Contains(row.id));
    }

    /// <summary>Loads the next page, when the list was pulled beyond its end.</summary>
    private void NextPage()
    {
        if (Tab.Page >= Tab.PageCount)
        {
            MenuMgr.Instance.PushMessage(T("Mail.Content_text1"));
            return;
        }
        // Nothing is read here: resetPageInfor ends edit mode and clears isFilled, and the next
        // Update fetches the page.
        Tab.Page++;
        resetPageInfor();
    }

    private void Fill()
    {
        (isFilled, filledTab) = (true, titleTab!.selectedIndex);
        fillView();
    }

    /// <summary>Appends the tab's page to its list, or reads all up to it when the player went back.</summary>
    private void fillView()
    {
        var tab = Tab;
        // With Loaded at 3, Page 4 appends one page, while Page 1, set when the screen is opened
        // again, clears the list and reads with all on. An equal Page, as after a change of tab,
        // is read once more, and Show skips the rows already there.
        var isBack = tab.Page < tab.Loaded;
        if (tab.Loaded == 0 || isBack) tab.List.clearUIObject();
        if (tab.Loaded == 0) tab.List.MoveToTop();
        tab.Read(tab.Page, isBack, rows => Show(tab, rows));
        tab.Loaded = tab.Page;
        g_hasEmail = tab.List.numUIObject > 0;
        resetTipAndAlert();
    }

    /// <summary>Makes a row for each entry that has none yet. One that can't be shown is left out.</summary>
    private void Show(MailTab tab, HashObject?[] headers)
    {
        var shown = tab.Rows.Select(row => (row.id, row.isSysBox)).ToHashSet();
        foreach (var header in headers)
        {
            // Add refuses a key that is in the list or came earlier in this answer. If a deletion
            // leaves 17 rows at, say, 10 a page, FillGap reads page 2 again and only entries
            // beyond those 17 become rows.
            if (header == null || !shown.Add(EmailItem.KeyOf(tab.Key, header))) continue;
            var row = Copies.Of(emailItem);
            row.Init();
            try
            {
                row.resetData(this, tab.Key, header);
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
                // A malformed number costs only its own row: the half-made copy goes before it
                // joins the list.
                _GlobalLog.LogWarning("A mail can't be shown: " + e.Message);
                TryDestroy(row);
                continue;
            }
            row.SetVisible(true);
            tab.List.SetItemAutoScale(row);
            tab.List.addUIObject(row);
        }
        tab.List.AutoLayout();
    }
}
