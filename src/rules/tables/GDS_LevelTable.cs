namespace Highmarch.Rules;

/// <summary>A table with a row for each id and level: its key is made of the first two columns, unless it names others.</summary>
public abstract class GDS_LevelTable<TRow> : GDS_Table<TRow> where TRow : class, IDataItem, new()
{
    protected override ReadOnlySpan<int> KeyIndies => [0, 1];

    public virtual TRow? GetItemById(int id, int level) => m_DT.GetItem<TRow>(id, level);

    /// <summary>The highest level that is reached counting up from 1 without a gap; 0 without a level 1.</summary>
    protected int TopLevel(int id) => Levels(id).Count();

    /// <summary>The rows of an id from level 1 up to the first gap.</summary>
    protected IEnumerable<TRow> Levels(int id)
    {
        for (var level = 1; GetItemById(id, level) is { } row; level++) yield return row;
    }
}
