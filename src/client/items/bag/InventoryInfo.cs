namespace Highmarch.Client;

/// <summary>One kind of thing in the player's bag, as the lists show it.</summary>
public sealed class InventoryInfo
{
    public int id, category;
    public long quant;
    /// <summary>Whether the item can be used from a list.</summary>
    public bool useInList;
    public bool mayDropGear;
    /// <summary>The step of the tutorial that lent some of them, and how many; -1 for none.</summary>
    public int belongFteId = -1;
    public long fteFakeCount = -1;
    public string description = "";
    /// <summary>Free for screens that make rows of their own.</summary>
    public int customParam1;
    public bool isNewGet;
}
