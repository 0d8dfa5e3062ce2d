namespace Highmarch.Client;

public static class TableLoading
{
    extension(NewGDS table)
    {
        /// <summary>How the client loads the table, and how far that is.</summary>
        public TableLoad Load => (TableLoad)(table.Loader ??= new TableLoad(table));
    }
}
