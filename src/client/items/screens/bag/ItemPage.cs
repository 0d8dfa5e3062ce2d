namespace Highmarch.Client;

/// <summary>A page of the bag or the shop. Its list gets its rows when it is seen first, and follows what <paramref name="read"/> gives.</summary>
internal sealed class ItemPage(ScrollList list, ListItem row, IEventHandler owner, Func<IEnumerable<object>> read)
{
    private readonly List<object> shown = [];
    private bool isFilled, isOld;

    public ScrollList List => list;
    public bool IsEmpty => isFilled && shown.Count == 0;

    public void Init()
    {
        list.itemDelegate = owner;
        list.Init(row);
        Clear();
    }

    /// <summary>Empties the list. It is filled again, from the top, the next time that it is drawn.</summary>
    public void Clear()
    {
        list.Clear();
        shown.Clear();
        isFilled = false;
    }

    /// <summary>Something has changed. Several changes within one frame cost as much as one.</summary>
    public void Refresh() => isOld = true;

    public void Update()
    {
        if (!isFilled) Fill();
        else if (isOld) Follow();
        isOld = false;
        list.Update();
    }

    private void Fill()
    {
        isFilled = true;
        Take([.. read()]);
        list.SetData(shown);
        list.ResetPos();
    }

    /// <summary>A row that is used up fades out; anything else that came, went or moved binds all rows anew.</summary>
    private void Follow()
    {
        var (before, now) = (shown.ToList(), read().ToList());
        Take(now);
        var gone = before.Count == now.Count + 1 && now.TrueForAll(before.Contains);
        if (gone || before.SequenceEqual(now)) list.UpdateData();
        else list.SetData(shown);
    }

    private void Take(List<object> rows)
    {
        shown.Clear();
        shown.AddRange(rows);
    }
}
