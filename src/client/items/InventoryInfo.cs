namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>An entry of an inventory.</summary>
public sealed class InventoryInfo
{
    public int id, category;
    public long quant;
    public bool useInList, mayDropGear, isNewGet;
    public int belongFteId = -1, fteFakeCount = -1;
    public string description = "";
    public object? customParam1;
}
