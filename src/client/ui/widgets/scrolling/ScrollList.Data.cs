using System.Collections;

namespace Highmarch.Client;

// The data, and the rows that show a part of them.
public partial class ScrollList
{
    protected IList? m_datasList;

    /// <summary>How many data the layout was made for.</summary>
    private int dataLen;
    /// <summary>Which element the first row of the pool shows.</summary>
    private int m_startIndex;

    /// <summary>A list is bound itself, so that its later changes show; anything else is copied.</summary>
    public void SetData(IEnumerable? data) => prot_setDataWithOwnerStorage(data, true);

    /// <summary>Binds the data. Without storage they are not kept here, and the class that derives from this one answers for them.</summary>
    protected void prot_setDataWithOwnerStorage(IEnumerable? data, bool isStorage)
    {
        Fill();
        if (isStorage) m_datasList = data as IList ?? (data == null ? null : new List<object?>(data.Cast<object?>()));
        CountShown();
        var count = prot_getDataCount();
        if (count != dataLen)
        {
            EndRemoval();
            motion.m_bMoveDown = dataLen < count;
            AutoLayout();
            dataLen = count;
        }
        BindAnew();
    }

    protected virtual int prot_getDataCount() => m_datasList?.Count ?? 0;
    protected virtual object? prot_getListItem(int idx) => m_datasList?[idx];

    public int GetDataLength() => dataLen;

    /// <summary>Empties the bound list, which is the owner's own.</summary>
    public virtual void ClearData()
    {
        if (m_datasList is { IsFixedSize: false, IsReadOnly: false }) m_datasList.Clear();
        else m_datasList = null;
    }

    public void ClearData2()
    {
        ClearData();
        m_datasList = null;
    }

    /// <summary>Lets the rows read their data again. When one was used up meanwhile, its row fades out.</summary>
    public virtual void UpdateData()
    {
        var count = prot_getDataCount();
        for (var i = 0; i < Math.Min(m_itemsList.Count, count); i++) m_itemsList[i]?.UpdateData();
        if (count > dataLen) FollowData();
        else if (count < dataLen) FadeOutRow();
    }

    /// <summary>Destroys the rows; the data stay bound.</summary>
    public void Clear()
    {
        var rows = m_itemsList;
        (m_itemsList, dataLen) = ([], 0);
        foreach (var row in rows)
        {
            if (row == null) continue;
            row.OnClear();
            row.OnPopOver();
            TryDestroy(row);
        }
    }

    public ListItem? GetItem(int index) => index >= 0 && index < m_itemsList.Count ? m_itemsList[index] : null;
    public List<ListItem> GetItemLists() => m_itemsList;
    public void AddItem(ListItem item) => m_itemsList.Add(item);

    /// <summary>Goes through the rows that show data, until the answer is false.</summary>
    public void ForEachItem(Func<ListItem, bool>? predicate)
    {
        if (predicate == null) return;
        for (var i = 0; i < m_itemsList.Count && m_startIndex + i < prot_getDataCount(); i++)
            if (!predicate(m_itemsList[i])) return;
    }

    private void Fill()
    {
        if (m_itemsList.Count > 0 || m_itemTemplate is not { Alive: true }) return;
        for (var n = (LinesPerPage + 1) * PerLine; n > 0; n--)
        {
            var row = Copies.Of(m_itemTemplate);
            row.handlerDelegate = itemDelegate;
            m_itemsList.Add(row);
            row.Init();
        }
    }

    /// <summary>The data may have grown or shrunk in the owner's hands.</summary>
    private void FollowData()
    {
        var count = prot_getDataCount();
        if (count == dataLen) return;
        motion.m_bMoveDown = dataLen < count;
        dataLen = count;
        CountShown();
        if (LinesPerPage >= count) motion.m_nOffSet = m_startIndex = 0;
        AutoLayout();
        BindAnew();
    }

    /// <summary>
    /// Things may have come or gone between the others. A click that follows at once was meant for what stood in the row before, not for what has taken
    /// its place.
    /// </summary>
    private void BindAnew()
    {
        var before = m_itemsList.ConvertAll(static row => row.ID);
        Bind(0, m_itemsList.Count);
        for (var i = 0; i < before.Count; i++)
            if (before[i] != 0 && m_itemsList[i].ID != before[i]) m_itemsList[i].ComesUnderTheHand();
    }

    private void Bind(int from, int to)
    {
        var count = prot_getDataCount();
        for (var i = Math.Max(0, from); i < Math.Min(to, m_itemsList.Count); i++)
        {
            var row = m_itemsList[i];
            row.SetVisible(true);
            var index = m_startIndex + i;
            if (index >= count) continue;
            var shown = row.ID;
            row.SetRowData(prot_getListItem(index));
            if (shown != 0 && row.ID != shown) row.ForgetPress();
            row.SetIndexInList(index);
            row.SetListCount(count);
            row.JustShown();
        }
    }
}
