namespace Highmarch.Client;

/// <summary>One list of the bag, and how many there were of each kind when that was last noted.</summary>
public sealed class ItemShelf
{
    public List<InventoryInfo> Rows { get; set; } = [];
    public Dictionary<int, long> Noted { get; } = [];
    /// <summary>Something was found changed since it was noted.</summary>
    public bool IsChanged { get; set; }

    /// <summary>Notes how many there are of each kind now. Kinds that have left the list stay noted.</summary>
    public void saveDic()
    {
        foreach (var row in Rows) Noted[row.id] = row.quant;
    }

    /// <summary>Whether the list still is as it was noted.</summary>
    public bool checkDic() => Rows.Count == Noted.Count && Rows.TrueForAll(row => !Noted.TryGetValue(row.id, out var count) || count == row.quant);
}
