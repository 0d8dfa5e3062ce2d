namespace Highmarch.Rules;

/// <summary>A game-data table: its names, and its rows, which are read from the text that the server sends.</summary>
public abstract class NewGDS
{
    private string? m_fileName;

    protected DataTable m_DT = null!;

    protected NewGDS() => Init();

    public virtual GdsCategory Category => GdsCategory.Default;

    /// <summary>Names the cache file, the built-in copy and the table in a download.</summary>
    public virtual string FileName => m_fileName ??= GetType().Name.Replace("GDS_", "");

    /// <summary>Names the table in the version check and in the seed's list of versions.</summary>
    public virtual string KeyForVersionCheck => FileName;

    /// <summary>Whoever brings the texts keeps here how far the table is.</summary>
    public object? Loader { get; set; }

    protected virtual void Init() => m_DT = new DataTable();

    /// <summary>Reads the rows of a text into the table. Fails with a <see cref="TableTextException"/>; the rows before the line that can't be read stay.</summary>
    public void Read(string? text)
    {
        try
        {
            ReadInto(m_DT, text);
        }
        finally
        {
            AfterLoad();
        }
    }

    /// <summary>Reads the rows of a text aside, for <see cref="Take"/>: on any thread, for this table is not touched.</summary>
    public DataTable RowsOf(string? text)
    {
        var rows = new DataTable();
        ReadInto(rows, text);
        return rows;
    }

    /// <summary>Takes rows that were read aside.</summary>
    public void Take(DataTable rows)
    {
        m_DT.Take(rows);
        AfterLoad();
    }

    protected abstract void ReadInto(DataTable rows, string? text);

    /// <summary>Runs after each load that changed the rows.</summary>
    protected virtual void AfterLoad() { }

    public DataTable GetDT() => m_DT;
    public Dictionary<string, IDataItem>.ValueCollection GetItems() => m_DT.GetItems();
    public Dictionary<string, IDataItem> GetItemDictionary() => m_DT.GetItemDictionary();
}
