namespace Highmarch.Client;

/// <summary>One of the mailbox's lists: where its rows come from, and what can be done with them.</summary>
/// <param name="key">The number of the list, as <see cref="Message.getMessageHeader"/> takes it.</param>
internal sealed class MailTab(int key, string name, ScrollView list, MessageCacheType pages)
{
    /// <summary>Reads a page, or all up to it, and gives the whole list.</summary>
    public required Action<int, bool, Action<HashObject?[]>> Read;
    /// <summary>Gets the ids of the system's box, and all others.</summary>
    public required Action<int[], int[]> Delete;
    public required Action Empty;
    /// <summary>Marks entries as read; null where nothing is ever unread.</summary>
    public Action<int[], int[]>? MarkRead;
    public Action? ReadAll;
    public required Func<MessageStatistics, (int All, int New)> Counts;

    /// <summary>The page that is shown last, and up to which the list was ever read.</summary>
    public int Page = 1, Loaded;

    public int Key => key;
    public string Name => name;
    public ScrollView List => list;
    public int PageCount => Message.Instance.CountPage((int)pages);
    public (int All, int New) Count => Message.Instance.MessageStatistics is { } counts ? Counts(counts) : default;
    public IEnumerable<EmailItem> Rows => list.getUIObject().OfType<EmailItem>();

    public void Remove(IEnumerable<EmailItem> rows)
    {
        foreach (var row in rows.ToList())
        {
            list.removeUIObject(row);
            UIObject.TryDestroy(row);
        }
        list.DragOnce();
    }
}
