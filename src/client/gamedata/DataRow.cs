namespace Highmarch.Client;

/// <summary>A row whose public fields are the table's columns, in the order in which they are declared.</summary>
public abstract class DataRow<TSelf> : IDataItem where TSelf : DataRow<TSelf>
{
    public void LoadFromText(string[] columns) => ColumnBinder<TSelf>.Load((TSelf)this, columns);
}
