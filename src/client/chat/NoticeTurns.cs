namespace Highmarch.Client;

/// <summary>The realm's notices of one kind, shown one after the other.</summary>
public abstract class NoticeTurns(string node)
{
    private List<Notice>? noticeList;
    private Notice? currentNotice;
    private double displaySeconds;

    /// <summary>The urgent notice, which the overlay shows, too; null for none.</summary>
    public Notice? UrgentNotice { get; private set; }

    /// <summary>Reads the notices from the player's state.</summary>
    protected void Read()
    {
        List<Notice>? told = GameMain.Instance.getSeed()[node]?.Select(entry => Notice.Read(entry.Value)).ToList();
        UrgentNotice = told?.FindLast(notice => notice.IsUrgent);
        noticeList = told?.OrderBy(notice => notice.Sort).ToList();
    }

    /// <summary>All notices; null when the player's state has none.</summary>
    public List<Notice>? GetNoticesList()
    {
        if (noticeList == null) Read();
        return noticeList;
    }

    /// <summary>The notice to be shown now. When its time is over, the next one follows.</summary>
    public Notice? GetCurrentNotice()
    {
        if (noticeList is not { Count: > 0 })
        {
            (currentNotice, displaySeconds) = (null, 0);
            return null;
        }
        if (currentNotice != null && displaySeconds > 0) return currentNotice;
        var next = currentNotice == null ? 0 : Math.Max(0, noticeList.FindIndex(notice => notice.SaleId == currentNotice.SaleId)) + 1;
        currentNotice = noticeList[next % noticeList.Count];
        displaySeconds = currentNotice.Seconds;
        return currentNotice;
    }

    public void Update(double seconds)
    {
        if (currentNotice != null) displaySeconds -= seconds;
    }
}
