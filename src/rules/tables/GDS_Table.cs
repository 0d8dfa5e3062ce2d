namespace Highmarch.Rules;

/// <summary>A table over one row type, with the lookups that most tables offer. A missing row gives null.</summary>
public abstract class GDS_Table<TRow> : NewGDS where TRow : class, IDataItem, new()
{
    /// <summary>The positions of the columns that make a row's key.</summary>
    protected virtual ReadOnlySpan<int> KeyIndies => [0];

    public TRow? GetItemById(int id) => m_DT.GetItem<TRow>(id);

    /// <summary>The row whose key columns hold exactly these texts.</summary>
    public TRow? GetItemById(params string[] keys) => m_DT.GetItem<TRow>(keys);

    protected override void ReadInto(DataTable rows, string? text) => rows.UpdateItemsFromString<TRow>(text, KeyIndies);

    /// <summary>The rows 1, 2, 3 ... up to the first gap.</summary>
    protected IEnumerable<TRow> CountFrom1()
    {
        for (var id = 1; GetItemById(id) is { } row; id++) yield return row;
    }

    /// <summary>All rows in table order.</summary>
    protected IEnumerable<TRow> Rows => m_DT.GetItems().Cast<TRow>();
}
