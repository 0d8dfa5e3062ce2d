namespace Highmarch.Client;

// Edit mode, in which rows are ticked, deleted and marked; and what is done to a whole list.
public sealed partial class EmailMenu
{
    private bool hasSeenReadAll;

    public bool isListItemSelectAll() => btnSelectAll.selected;
    public bool isEditable() => g_isEdit;

    private IEnumerable<EmailItem> Selected => Tab.Rows.Where(row => row.isSelect);

    /// <summary>The back key ends the ticking before it closes the mailbox.</summary>
    public override bool OnBackButton()
    {
        if (!g_isEdit || isInSubMenu) return base.OnBackButton();
        SetEditing(false);
        return true;
    }

    private void SetEditing(bool on)
    {
        g_isEdit = on;
        btnEdit.txt = T(on ? "Common.Cancel_Button" : "Common.Edit");
        btnSelectAll.SetSelected(false);
        ShowTicks();
    }

    /// <summary>What is seen is what will be done: with all selected each row has its tick, and keeps it.</summary>
    private void ShowTicks()
    {
        foreach (var tab in tabs)
            foreach (var row in tab.Rows) row.Tick(btnSelectAll.selected);
    }

    public void handleDelete()
    {
        var (tab, ticked) = (Tab, Selected.Select(row => (row.id, row.isSysBox)).ToHashSet());
        var gifts = Gifts(tab);
        if (ticked.Count > 0) Message.Instance.ClaimRewards(gifts.Where(gift => ticked.Contains((gift.emailId, false))), () =>
        {
            if (Instance == this && tab == Tab) Delete(tab, ticked);
        });
    }

    /// <summary>Deletes these rows, but none that holds a gift: one that can't be claimed stays with its letter.</summary>
    private void Delete(MailTab tab, HashSet<(int Id, bool IsSys)> ticked)
    {
        var waiting = Gifts(tab).Select(gift => (gift.emailId, false)).ToHashSet();
        var rows = tab.Rows.Where(row => ticked.Contains((row.id, row.isSysBox)) && !waiting.Contains((row.id, row.isSysBox))).ToArray();
        if (rows.Length == 0) return;
        tab.Delete(IdsOf(rows, true), IdsOf(rows, false));
        tab.Remove(rows);
        FillGap(tab);
    }

    /// <summary>What waits in the mails that a tab can show. Gifts always lie in the players' box.</summary>
    private static IReadOnlyList<MessageDAO.PrizeItems> Gifts(MailTab tab) =>
        tab.Key is Message.INBOX_TYPE or Message.INBOX_TYPE2 ? Message.Instance.GetAllUnClaimedPrizeInMails() : [];

    /// <summary>Rows have moved up from later pages: the page after the last whole one is read again. Nobody has ticked what comes then.</summary>
    private void FillGap(MailTab tab)
    {
        if (btnSelectAll.selected)
        {
            btnSelectAll.SetSelected(false);
            ShowTicks();
        }
        tab.Loaded = tab.List.numUIObject / Message.GetPageSize;
        tab.Page = tab.Loaded + 1;
        fillView();
    }

    public void handleMarkAsRead()
    {
        var rows = Selected.ToArray();
        if (Tab.MarkRead is not { } mark || rows.Length == 0) return;
        mark(IdsOf(rows, true), IdsOf(rows, false));
        foreach (var row in rows) row.setReaded();
        resetTipAndAlert();
    }

    private static int[] IdsOf(EmailItem[] rows, bool isSys) => [.. rows.Where(row => row.isSysBox == isSys).Select(row => row.id)];

    /// <summary>Marks an entry as read, because a page shows it now.</summary>
    public void setEmailItemRead(int key, int id, bool isSys)
    {
        if (key != Message.SENT_TYPE) Array.Find(tabs, tab => tab.Key == key)?.Rows.FirstOrDefault(row => (row.id, row.isSysBox) == (id, isSys))?.setReaded();
    }

    /// <summary>Takes the light off all rows, when the page of the lit one has closed.</summary>
    public void resetComponentsUnclicked()
    {
        foreach (var row in Tab.Rows) row.setClicked(false);
    }

    /// <summary>Takes an entry off the list when its page has deleted it.</summary>
    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        if (type != Constant.Notice.DELETE_FUNC_ACTION || body is not HashObject header || tabs.Length == 0) return;
        var (tab, gone) = (Tab, EmailItem.KeyOf(Tab.Key, header));
        tab.Remove(tab.Rows.Where(row => (row.id, row.isSysBox) == gone));
        FillGap(tab);
    }

    /// <summary>What the one button for the whole list does: as long as something is new, or waits to be claimed, it reads, then it empties.</summary>
    private bool ReadsAll => Tab is { ReadAll: not null } tab && (tab.Count.New != 0 || tab.Key == Message.INBOX_TYPE && Message.Instance.GetAllUnClaimedPrizeInMails().Count > 0);

    private void SetEmptyButtonState()
    {
        var reads = ReadsAll;
        if (reads == hasSeenReadAll && btnEmpty.txt != "") return;
        hasSeenReadAll = reads;
        btnEmpty.txt = T(reads ? "Common.HaveRead" : "Common.Empty");
    }

    public void handleEmpty()
    {
        var (tab, reads) = (Tab, ReadsAll);
        var question = T(reads ? "Common.HaveReadConfirm" : "Common.EmptyConfirm").Replace("%1$s", reads ? "" : Text(tab.Count.All), StringComparison.Ordinal);
        MenuMgr.Instance.Ask(new(question, () =>
        {
            if (reads) ReadAll(tab);
            else if (ReadsAll) handleEmpty();       // a letter has come meanwhile: nobody throws it away unread
            else EmptyBox(tab);
        })
        {
            Shape = QuestionShape.High,
        });
    }

    private void EmptyBox(MailTab tab)
    {
        tab.Empty();
        ReadAnew();
    }

    private void ReadAll(MailTab tab)
    {
        tab.ReadAll!();
        if (tab.Key == Message.INBOX_TYPE) Message.Instance.ClaimRewards(Gifts(tab), () =>
        {
            if (Instance == this) resetTipAndAlert();
        });
        foreach (var row in tab.Rows) row.SetRead();
        resetTipAndAlert();
    }
}
