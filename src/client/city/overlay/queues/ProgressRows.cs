namespace Highmarch.Client;

/// <summary>The rows of a list. One whose job has left the list serves for the next job; a new one is made when all are in use.</summary>
internal sealed class ProgressRows
{
    private readonly List<ProgressSlot> rows = [];

    /// <summary>A row that shows the job and stands in no list yet.</summary>
    public ProgressSlot Take(ProgressSlot template, ProgressList list, QueueItem item)
    {
        var row = rows.Find(one => one.Alive && list.items?.Contains(one) != true);
        if (row == null) rows.Add(row = Copies.Of(template));
        row.Init(item);
        return row;
    }

    /// <summary>The row of the job with that number.</summary>
    public ProgressSlot? Find(int id) => rows.Find(row => row.getElement()?.id == id);

    /// <summary>Jobs that have ended are no longer held.</summary>
    public void FreeEnded()
    {
        foreach (var row in rows)
            if (row.getElement() != null && row.willBeRemoved()) row.clearElement();
    }

    public void Destroy()
    {
        foreach (var row in rows) UIObject.TryDestroy(row);
        rows.Clear();
    }
}
