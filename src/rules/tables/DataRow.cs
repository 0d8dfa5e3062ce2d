namespace Highmarch.Rules;

/// <summary>A row whose public fields are the table's columns, in the order in which they are declared.</summary>
public abstract class DataRow<TSelf> : IDataItem, ILineItem where TSelf : DataRow<TSelf>
{
    public void LoadFromText(string[] columns)
    {
        int[] buffer = [];
        ((ILineItem)this).Load(new(string.Join(DataTable.ColumnSplitChar, columns), ref buffer));
    }

    void ILineItem.Load(TableLine line) => ColumnBinder<TSelf>.Load((TSelf)this, line);
}
