namespace Highmarch.Client;

/// <summary>The width of a column or the height of a row.</summary>
public abstract class _SizeAdjust
{
    /// <summary>The length as the layout file declares it.</summary>
    public UISize tgtSize = new();
    /// <summary>The length that the frames in it need; after a layout its minimum is the length that it got.</summary>
    public UISize curSize { get; } = new();

    public void Reset() => curSize.Copy(tgtSize);
}

[UIFrameLayout("ColumnDefinition")]
public sealed class Grid_ColumnDefinition : _SizeAdjust
{
    public UISize Width { get => tgtSize; set => tgtSize = value; }
    public uint MinWidth { get => tgtSize.Min; set => tgtSize.Min = value; }
    public uint MaxWidth { get => tgtSize.Max; set => tgtSize.Max = value; }
}

[UIFrameLayout("RowDefinition")]
public sealed class Grid_RowDefinition : _SizeAdjust
{
    public UISize Height { get => tgtSize; set => tgtSize = value; }
    public uint MinHeight { get => tgtSize.Min; set => tgtSize.Min = value; }
    public uint MaxHeight { get => tgtSize.Max; set => tgtSize.Max = value; }
}

/// <summary>The columns or the rows of a grid, in order.</summary>
public abstract class _SizeAdjustContain<TItem> : IEnumerable<TItem> where TItem : _SizeAdjust, new()
{
    private readonly List<TItem> m_romItems = [];

    public int Count => m_romItems.Count;
    public int Capacity { get => m_romItems.Capacity; set => m_romItems.EnsureCapacity(value); }
    public TItem this[int pos] => m_romItems[pos];
    public TItem this[uint pos] => m_romItems[checked((int)pos)];

    /// <summary>The lengths with which one layout reckons.</summary>
    internal List<UISize> Sizes { get; } = [];

    public void AddItem(TItem item)
    {
        m_romItems.Add(item);
        Sizes.Add(item.curSize);
    }

    /// <summary>Appends automatic ones until there are so many.</summary>
    internal void Fill(int count)
    {
        m_romItems.EnsureCapacity(count);
        while (Count < count) AddItem(new());
    }

    public void Reset()
    {
        foreach (var item in m_romItems) item.Reset();
    }

    public IEnumerator<TItem> GetEnumerator() => m_romItems.GetEnumerator();
    System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();
}
